/*
 * Runs a bar that acts on one map object. A derived bar adds buttons with AddAction, or a shelf
 * with AddShelf that it fills through ShowWares; a tap on a shelf cell ends in its Choose. init
 * creates the menu that AddAction puts buttons into, so it has to succeed first. The object is
 * held weakly, so ask Object() each time and expect null.
 */
#include "gameUI/social/manor/OprBar.h"
#include "control/dialogs/DialogOKCancel.h"
#include "control/kit/Place.h"
#include "control/kit/Screen.h"
#include "data/ItemMgr.h"
#include "data/Texts.h"
#include "data/records/Item.h"
#include "engine/Action.h"

using namespace engine;

namespace {

constexpr const char* kPlate = "UI/faction_plant/plant_btn_bg_nor.qelp"; // of buttons and wares
constexpr Point kFoot{75, 30};
constexpr int kPlateTag = 100, kUnknownPicture = 99999;
// In the bar's own coordinates, it spans -210 to 310 across and 0 to 180 up; touchBegan measures
// touches against it.
const Rect kPanel(-210, 0, 520, 180);

void AddCaptionBelow(Node* plate, const std::string& text, float y) {
	constexpr float kWidest = 108; // a longer one would touch its neighbour's
	Label* caption = AddLabel(plate, "", {plate->size().width / 2, y, Anchor::kBottom, 1}, {Style::kTextSize, Style::kWhite});
	SetShadowedText(caption, text);
	// A caption 135 wide is scaled to 0.8; one that fits keeps its size.
	if (caption->size().width > kWidest) caption->setScale(kWidest / caption->size().width);
}

void ShowWare(Node* cell, const OprBar::Ware& ware) {
	// The tag is how tableCellHighlightEx finds the plate again, so each cell needs one.
	Sprite* plate = AddPicture(cell, kPlate, {57, 37, Anchor::kBottom, 0, kPlateTag});
	Sprite* picture = AddPicture(plate, ware.picture, Middle(plate));
	// The item may be known and its picture still not load; then this one stands in.
	if (!picture->hasPicture()) picture->setPicture("UI/faction_plant/plant_seed99999.qelp");
	// Id 0 stands for no item: it keeps its picture but gets no name, count or grey.
	if (ware.id == 0) return;
	AddCaptionBelow(plate, ware.name, -12);
	AddLabel(plate, std::to_string(ware.count), {plate->size().width - 10, plate->size().height - 5, Anchor::kTopRight}, {Style::kTextSize, Style::kWhite});
	if (ware.count > 0) return;
	plate->setColor(OprBar::kGrey);
	picture->setColor(OprBar::kGrey);
}

}

bool OprBar::init() {
	if (!LayerEx::init()) return false;
	setTouchEnabled(true);
	setPriority(kPriority);
	setPosition(InMiddle({Style::kDesignWidth / 2, 0}));
	// The background starts invisible and fades in when a touch lands within the panel.
	AddPicture(this, "UI/faction_plant/plant_opr_bg.qelp", {kFoot, Anchor::kBottom, 0, kBackTag})->setOpacity(0);
	FollowPriority(Put(this, Menu::create(), {kFoot, Anchor::kBottomLeft, 0, kMenuTag}));
	return true;
}

bool OprBar::touchBegan(const Touch& touch) {
	if (!kPanel.contains(toNode(touch.location))) {
		// The bar may be gone after this, so nothing of it is used before returning. False leaves
		// the touch unclaimed.
		Dismiss();
		return false;
	}
	if (Node* back = childByTag(kBackTag)) back->runAction(action::fadeTo(0.5f, 255));
	return true;
}

void OprBar::Dismiss() {
	// This has to precede the removal, since Object() reads a member of the bar.
	if (MapObject* object = Object()) object->SetSelectedEffect(false, false);
	removeFromParent();
}

MenuItem* OprBar::AddAction(int tag, float x, const std::string& caption, const std::string& picture, const Callback<Node*>& pressed) {
	MenuItem* button = Put(ChildIn(this, kMenuTag), MenuItem::create(), {x, 35, Anchor::kBottom, 0, tag});
	button->setPicture(MenuItem::Normal, kPlate);
	button->setPressAnimation();
	button->setCallback(pressed);
	AddPicture(button, picture, Middle(button));
	AddCaptionBelow(button, caption, -14);
	return button;
}

// ---- The shelf

OprBar::Ware OprBar::WareOf(int id, int count, const char* pictureFormat) {
	const CItem* item = ItemMgr::GetInstance()->getItem(id);
	// An unknown id gets an empty name and picture number 99999, so the default format gives
	// "item/equip99999.qelp".
	return {id, count, item ? item->m_name : "", Format(pictureFormat, item ? item->m_pic : kUnknownPicture)};
}

void OprBar::AddShelf(int tag) {
	m_shelf = Put(this, TableViewEx::create(this, {399, 174}), {-110, 30, Anchor::kBottomLeft, 0, tag});
	m_shelf->setHorizontal(true);
	m_shelf->setDelegateEx(this);
	FollowPriority(m_shelf);
}

void OprBar::ShowWares(std::vector<Ware> wares) {
	m_wares = std::move(wares);
	// The wares are stored before the reload, because the shelf asks cellCount and cellAt for
	// them.
	if (m_shelf) m_shelf->reload();
}

Size OprBar::cellSize(TableView*, int) { return {114, 174}; }

TableCell* OprBar::cellAt(TableView* shelf, int index) {
	// A cell that scrolled out of sight is used again if there is one, so ShowWare has to work on
	// a cell that already showed another ware.
	TableCell* cell = shelf->reuse();
	if (!cell) cell = TableCell::create();
	ShowWare(cell, m_wares[size_t(index)]);
	return cell;
}

void OprBar::tableCellTouchedEx(TableViewEx*, TableCell* cell, Point) {
	// The index is checked against the present wares, which may have become fewer since the cell
	// was made.
	if (cell->index() >= 0 && cell->index() < int(m_wares.size())) Choose(m_wares[size_t(cell->index())]);
}

void OprBar::tableCellHighlightEx(TableViewEx*, TableCell* cell, Point) {
	// The plate grows to 1.2 and returns to 1, 0.4 seconds in all.
	ChildIn(cell, kPlateTag)->runAction(action::sequence({action::scaleTo(0.2f, 1.2f), action::scaleTo(0.2f, 1)}));
}

void AskOverBar(const std::string& text, const Callback<Node*>& ok) {
	constexpr int kQuestionZ = 400;
	// This gives -152 against the bar's -150. AskToo may return null, and then there is no
	// priority to set.
	if (DialogOKCancel* question = AskToo(text, kQuestionZ, ok, {})) question->SetPriority(OprBar::kPriority - 2);
}
