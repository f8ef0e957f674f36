#include "control/lists/ObjScrollView.h"
#include "gameUI/hero/forge/DuanZaoLayer.h"
#include "gameUI/hero/forge/EquipCuiLianPage.h"
#include "gameUI/hero/forge/ItemLianHuaShiDialog.h"
#include "gameUI/main/layer/GameLayer.h"
#include "tests/support/Tour.h"

using namespace engine;

static DuanZaoLayer* ForgeAt(GameTest& game, int page) {
	GameLayer::Current()->showDuanZaoLayerByIndex(page);
	game.Settle();
	return FindWindow<DuanZaoLayer>();
}

static LayerEx* Refining(GameTest& game) {
	LayerEx* page = ForgeAt(game, DuanZaoLayer::kRefine)->OpenPage();
	page->childByTag<ObjScrollView>(EquipCuiLianPage::kHolesTag)->setSelectByIndex(0);
	return page;
}

static Node* Rerolling(GameTest& game) {
	DuanZaoLayer* forge = ForgeAt(game, DuanZaoLayer::kReroll);
	forge->GetItemTouchIndex(0, 1);
	return forge->OpenPage();
}

static Node* Picker(GameTest& game) {
	LayerEx* page = Refining(game);
	game.Tap(page->childByTag(EquipCuiLianPage::kPanelTag), 102);
	return page->childByTag(ItemLianHuaShiDialog::kTag);
}

static const Tour kForge{
	{"DuanZaoLayer", [](GameTest& game) { return ForgeAt(game, DuanZaoLayer::kStrengthen); }},
	{"EquipUpgradePage", [](GameTest& game) { return ForgeAt(game, DuanZaoLayer::kUpgrade)->OpenPage(); }},
	{"EquipCuiLianPage", Refining},
	{"EquipXiLianPage", Rerolling},
	{"ItemLianHuaShiDialog", Picker},
};
