/*
 * Brings up the forge window, its pages and the stone picker for the tour, each by a function of
 * its own. They build on one another: the picker opens from the refining page, which opens from
 * the window with the veteran's dagger chosen.
 */
#include "gameUI/hero/forge/EquipCuiLianPage.h"
#include "gameUI/hero/forge/ItemLianHuaShiDialog.h"
#include "tests/gameUI/hero/forge/Dagger.h"
#include "tests/support/Tour.h"

template <int Page> static LayerEx* PageWithDagger(GameTest& game) {
	const DuanZaoLayer* forge = ForgeWithDagger(game, Page);
	// The window may have been closed while the game settled; null then stands for a page that
	// can't be shown.
	return forge ? forge->OpenPage() : nullptr;
}

static LayerEx* Refining(GameTest& game) {
	LayerEx* page = PageWithDagger<DuanZaoLayer::kRefine>(game);
	if (auto* holes = FindChild<ObjScrollView>(page, EquipCuiLianPage::kHolesTag)) holes->setSelectByIndex(0);
	return page;
}

static engine::Node* Picker(GameTest& game) {
	constexpr int kStoneSlot = 102;
	LayerEx* page = Refining(game);
	// Without a page there is no panel to tap.
	if (!page) return nullptr;
	game.Tap(page->childByTag(EquipCuiLianPage::kPanelTag), kStoneSlot);
	return page->childByTag(ItemLianHuaShiDialog::kTag);
}

static const Tour kForge{
	{"DuanZaoLayer", [](GameTest& game) { return ForgeWithDagger(game, DuanZaoLayer::kStrengthen); }},
	{"EquipUpgradePage", PageWithDagger<DuanZaoLayer::kUpgrade>},
	{"EquipCuiLianPage", Refining},
	{"EquipXiLianPage", PageWithDagger<DuanZaoLayer::kReroll>},
	{"ItemLianHuaShiDialog", Picker},
};
