#include "gameUI/hero/forge/EquipCuiLianPage.h"
#include "gameUI/hero/forge/ItemLianHuaShiDialog.h"
#include "tests/gameUI/hero/forge/Staff.h"
#include "tests/support/Tour.h"

static LayerEx* Refining(GameTest& game) {
	LayerEx* page = ForgeWithStaff(game, DuanZaoLayer::kRefine)->OpenPage();
	page->childByTag<ObjScrollView>(EquipCuiLianPage::kHolesTag)->setSelectByIndex(0);
	return page;
}

static engine::Node* Picker(GameTest& game) {
	constexpr int kStoneSlot = 102;
	LayerEx* page = Refining(game);
	game.Tap(page->childByTag(EquipCuiLianPage::kPanelTag), kStoneSlot);
	return page->childByTag(ItemLianHuaShiDialog::kTag);
}

static const Tour kForge{
	{"DuanZaoLayer", [](GameTest& game) { return ForgeWithStaff(game, DuanZaoLayer::kStrengthen); }},
	{"EquipUpgradePage", [](GameTest& game) { return ForgeWithStaff(game, DuanZaoLayer::kUpgrade)->OpenPage(); }},
	{"EquipCuiLianPage", Refining},
	{"EquipXiLianPage", [](GameTest& game) { return ForgeWithStaff(game, DuanZaoLayer::kReroll)->OpenPage(); }},
	{"ItemLianHuaShiDialog", Picker},
};
