/*
 * Builds the item grid and its cells, sorts items into kinds for their descriptions, and opens the
 * window for founding a guild. A page adds the grid once, then fills each cell with a frame from
 * MakeItemFrame through SetGridCell and gets it back with GridFrame. The frame's tag ties these
 * together, as it is how a cell's content is replaced and found.
 */
#include "gameUI/hero/bag/ItemViews.h"
#include "control/Page.h"
#include "control/kit/Place.h"
#include "control/lists/ObjGridScrollView.h"
#include "data/ItemMgr.h"
#include "data/stores/CHero.h"
#include "engine/NineSlice.h"
#include "gameUI/hero/character/HeroLayer.h"
#include "gameUI/social/guild/BangPaiCreateLayer.h"
#include "shell/helpers/ObjectHelper.h"

using namespace engine;

namespace {
constexpr int kGridTag = -3, kColumns = 6;
constexpr int kFrameTag = 1, kFrameZ = -1; // below the mark of the selected cell
constexpr Size kCell{85, 85}, kFrame{75, 75};
constexpr int kEngravedStone = 615;
constexpr int kTextHasGuild = 16201;
}

ObjGridScrollView* AddItemGrid(Node* page, const Callback<int>& selected) {
	// The width is six columns of 85, which makes 510; change kColumns or kCell and this has to
	// follow.
	ObjGridScrollView* grid = ObjGridScrollView::spriteWithData({510, 380}, kColumns);
	grid->setSelEffectFile("UI/obj_sel_huang.qelp");
	grid->setSelCellSize(kFrame);
	grid->setSelCellPoint({});
	grid->setStaySelEffect(true, 0);
	grid->setCallBack(selected);
	return Put(page, grid, {ObjectHelper::calPosToUIByOffset({60, 485}), Anchor::kTopLeft, 0, kGridTag});
}

Node* MakeItemFrame() {
	NineSlice* frame = NineSlice::create("wupingkuang.qelp");
	// Without the picture an empty frame is made, so the cell's content still has a parent to
	// stand in.
	if (!frame) frame = NineSlice::create();
	frame->setContentSize(kFrame);
	frame->setAnchor(Anchor::kTopLeft);
	frame->setTag(kFrameTag);
	return frame;
}

void SetGridCell(ObjGridScrollView* grid, int index, Node* frame) {
	ObjScrollCell* cell = grid->getCellByIndex(index);
	// A new cell is added without its index, so cells have to be filled in order.
	if (!cell) {
		cell = ObjScrollCell::spriteWithSize(kCell);
		grid->addCell(cell);
	}
	ReplaceChild(cell, frame, kFrameZ, kFrameTag);
}

Node* GridFrame(const ObjGridScrollView* grid, int index) { return FindChild<Node>(grid->getCellByIndex(index), kFrameTag); }

ItemSort SortOf(const PItem& item) {
	// The order of the limits decides: among gear, type 3 is a weapon, 35 is armour and 50 a
	// jewel.
	if (item.IsEquip()) return item.m_type <= 5 ? ItemSort::kWeapon : (item.m_type <= 42 ? ItemSort::kArmour : ItemSort::kJewel);
	if (item.m_type == ItemKind::kMountGear) return ItemSort::kMountGear;
	if (item.m_type != ItemKind::kMaterial) return ItemSort::kOther;
	// The same id is a blank stone or a material, depending on whether it has an added attribute.
	return item.m_id == kEngravedStone && item._addCuiLianAttrNum == 0 ? ItemSort::kBlankStone : ItemSort::kMaterial;
}

std::optional<Color> EngravingColor(const PItem& item) {
	// Past this line the stone has an attribute, so the first entry of m_cuiLian can tell what it
	// is for.
	if (item.m_id != kEngravedStone || SortOf(item) != ItemSort::kMaterial) return {};
	return ItemMgr::GetInstance()->IsWeapon(item.m_cuiLian[0].type) ? Style::kRed : Style::kCyan;
}

bool FoundGuildByItem() {
	if (MyHero().FactionId > 0) {
		Tip(kTextHasGuild);
		return false;
	}
	// The hero window closes and the result is true even if the guild window could not be opened.
	if (BangPaiCreateLayer* window = OpenWindow<BangPaiCreateLayer>()) window->SetItemMode();
	RemoveWindow<HeroLayer>();
	return true;
}
