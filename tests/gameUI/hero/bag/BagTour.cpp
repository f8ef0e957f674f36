/*
 * Lists the bag's pages and popups for the tour: a row of kBag joins a name to a function that
 * opens one window, brings it into a fixed state and returns the node to look at. Items are found
 * by id through SlotOf, so the hero who is playing must own the ore, the sword and the gift box.
 */
#include "control/kit/Items.h"
#include "control/lists/ObjGridScrollView.h"
#include "data/stores/CEquip.h"
#include "data/stores/DataMgr.h"
#include "gameUI/hero/bag/BagLayer.h"
#include "gameUI/hero/bag/FootBagPage.h"
#include "gameUI/hero/bag/HeroBagPage.h"
#include "gameUI/hero/bag/ItemBriefInfoDialog.h"
#include "gameUI/hero/bag/ItemInfoDialog.h"
#include "gameUI/hero/bag/ItemOrSkillRecvDialog.h"
#include "tests/support/Tour.h"

using namespace engine;

static const int kGridTag = -3, kOre = 501, kSword = 1015, kGiftBox = 1903;

static int SlotOf(int id) { return DataMgr::GetInstance()->GetEquip().FindPackageItemById(id); }

// The cell comes as a function because the slot is looked up only after the page has opened and
// settled; the grid is fetched by its tag at that point too.
static Node* BagPage(GameTest& game, int page, int (*cell)()) {
	BagLayer* window = OpenWindow<BagLayer>();
	window->SelPageByIndex(page);
	game.Settle();
	game.Step(0.25f);
	window->OpenPage()->childByTag<ObjGridScrollView>(kGridTag)->setSelectByIndex(cell());
	return window->OpenPage();
}

// The popup first opens from the id alone; the second filling, with the slot and the context that
// decide its buttons, happens only if the bag holds such an item.
static Node* Popup(int id, int context) {
	ItemInfoDialog* popup = ShowItemPopup(InGameLayer(), id, {243, 100});
	if (const PItem* item = SeenItem::At(SlotOf(id)).InBag()) popup->reLoadData(*item, SlotOf(id), context, -1, -1);
	return popup;
}

static Node* Suggestion(GameTest&) {
	ItemOrSkillRecvDialog* dialog = OpenWindow<ItemOrSkillRecvDialog>();
	dialog->setPosition(700, 65);
	dialog->AddUseItemInfo(kGiftBox, 1);
	return dialog;
}

static Node* RewardTip(GameTest&) {
	ItemBriefInfoDialog* tip = Shows(ItemBriefInfoDialog::create());
	tip->setPosition(300, 180);
	tip->reLoadData(-5);
	return tip;
}

static const Tour kBag{
	{"HeroBagPage", [](GameTest& game) { return BagPage(game, BagLayer::kItems, [] { return SlotOf(kOre); }); }},
	{"FootBagPage", [](GameTest& game) { return BagPage(game, BagLayer::kFootprints, [] { return 1; }); }},
	{"ItemInfoDialog", [](GameTest&) { return Popup(kGiftBox, ItemContext::kBag); }},
	{"ItemInfoDialog_gear", [](GameTest&) { return Popup(kSword, ItemContext::kSelling); }},
	TourRow{"ItemOrSkillRecvDialog", Suggestion}.Keeps("", "it goes with other news"),
	{"ItemBriefInfoDialog", RewardTip},
};
