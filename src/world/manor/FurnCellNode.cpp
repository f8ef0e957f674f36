/*
 * Shows one piece of furniture at its place in the home and lets the player take it away or turn
 * it while decorating. UpdateData redraws everything from m_piece, and the buttons lead to
 * TakeAway or Turn. A piece that is only being tried out is changed here at once; for a placed one
 * a request goes to the server.
 */
#include "world/manor/FurnCellNode.h"
#include "control/kit/Items.h"
#include "data/Texts.h"
#include "data/stores/CEquip.h"
#include "data/stores/CJiaYuan.h"
#include "data/tables/DataConsts.h"
#include "net/social/Home.h"
#include "shell/helpers/ObjectHelper.h"
#include "world/manor/PlantRules.h"

using namespace engine;

// In the node's coordinates from x -210 to 310 and y 0 to 180, which takes in the buttons at x
// -100.
static const Rect kSurroundings(-210, 0, 520, 180); // a touch beyond them ends the selection
static const int kTextTakeAway = 15256, kTextTurn = 15257;

static bool IsDecorating() { return Home().isDecorating; }

FurnCellNode* FurnCellNode::create() { return Create<FurnCellNode>(); }

FurnCellNode::FurnCellNode() : MapObject({}, kBehindMenus) {}

void FurnCellNode::InitData(const PlantFurniture& piece) {
	m_piece = piece;
	// Read once, so decorating has to be switched on before this call if the node is to react to
	// touches.
	m_isEnabled = IsDecorating();
	for (const std::string sheet : {"ccb_res/cm_button", "ccb_res/furniture2"}) frames().addSheet(sheet + ".plist", sheet + ".qelp");
	AddPicture(this, "UI/home/jiaju/jiayuan_furniture_sel.qelp", {0, 10, Anchor::kBottom, 0, kMarker})->setVisible(m_isEnabled);
	AddSelection("UI/home/jiaju/jiayuan_furniture_unsel.qelp")->setScale(0.6f);
}

void FurnCellNode::UpdateData(const PlantFurniture& piece, bool withButtons) {
	m_piece = piece;
	for (int tag : {kPicture, kButtons, kName}) removeChildByTag(tag);
	if (Node* marker = IsDecorating() ? childByTag(kMarker) : nullptr) marker->setVisible(true);
	// An id of 0 or less is an empty place: the old picture, name and buttons are gone, only the
	// marker stays.
	if (m_piece.id <= 0) return;

	updataBtn(withButtons);
	if (IsDecorating()) SetShadowedText(AddLabel(this, "", {0, 50, Anchor::kCentre, 1, kName}, {Style::kSmallSize, Style::kWhite}), ItemName(m_piece.id));
	const PlantFurniture& kind = DataConsts::GetInstance()->GetVecFurnitureById(m_piece.id);
	if (kind.pic.empty()) return;
	// Shown with buttons, a piece is still being tried out; without them it counts as placed.
	m_isPlaced = !withButtons;
	ObjectHelper::CreateWithSpriteFrameName("furniture", (m_piece.isTurned ? kind.pic : kind.pic2) + ".qelp", Anchor::kBottom, {}, this, kPicture, 0, true);
}

bool FurnCellNode::touchBegan(const Touch& touch) {
	if (!m_isEnabled) return false;
	if (kSurroundings.contains(toNode(touch.location))) return MapObject::touchBegan(touch);
	SetSelectedEffect(false, false);
	updataBtn(false);
	return false;
}

void FurnCellNode::updataBtn(bool isShown) {
	// Removed first, so repeated calls don't pile up menus.
	removeChildByTag(kButtons);
	if (!isShown || m_piece.id <= 0) return;
	Menu* menu = Put(this, Menu::create(), {0, 0, Anchor::kBottomLeft, 10, kButtons});
	const auto add = [&](Button tag, int text, float y) {
		MenuItem* button = Put(menu, MenuItem::create("uis_btn_ysmall_nor.qelp", "uis_btn_ysmall_sel.qelp"), {-100, y, Anchor::kCentre, 0, tag});
		if (!button) return;
		button->setCallback({this, &FurnCellNode::FurnChangeCallBack});
		AddLabel(button, Str(text), {52, 25});
	};
	add(kTakeAway, kTextTakeAway, 150);
	add(kTurn, kTextTurn, 100);
}

void FurnCellNode::FurnChangeCallBack(Node* button) {
	// Worked out before either action, since TakeAway may set the id to 0.
	if (ItemStore().CountJiaYuanItemNumById(m_piece.id, HomeStore::kFurniture) > 0) m_isPlaced = true;
	const bool isPlaced = m_isPlaced && m_piece.id > 0;
	if (button->tag() == kTakeAway)
		TakeAway(isPlaced);
	else
		Turn(isPlaced);
	SetSelectedEffect(false, false);
}

void FurnCellNode::TakeAway(bool isPlaced) {
	if (!isPlaced) {
		// Nothing has to be sent for a piece on trial: with the id at 0, UpdateData leaves the
		// place empty.
		m_piece.id = 0;
		return UpdateData(m_piece, true);
	}
	if (const std::optional<int> part = HomePart()) MsgDealMgr::QueryJiaYuanZhongZhi(HomeOp::kRemoveFurniture, m_piece.slot, -1, -1, *part);
	updataBtn(false);
}

void FurnCellNode::Turn(bool isPlaced) {
	// Flipped first, so both the redrawing and the request carry the new side.
	m_piece.isTurned = !m_piece.isTurned;
	if (!isPlaced) return UpdateData(m_piece, true);
	if (const std::optional<int> part = HomePart()) MsgDealMgr::QueryJiaYuanZhongZhi(HomeOp::kTurnFurniture, m_piece.slot, 0, m_piece.isTurned, *part);
}
