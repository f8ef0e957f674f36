/*
 * Drives the item popup, the suggestion to use or wear something, and the reward tip by taps and
 * typed numbers, and checks the bytes they send. PopupTest starts from an empty bag with 30 open
 * slots, and its Open puts an item in slot 2 and shows the popup for it. A theme runs through the
 * tests: a window keeps a slot or an item while the bag may change beneath it, so the bag has to
 * be looked at again at the moment of sending. Message 15 carries uses, locks and discards, 17
 * wearing, 13 selling and 221 buying in the market.
 */
#include "control/dialogs/InputMsgDialog.h"
#include "control/kit/Items.h"
#include "data/ItemMgr.h"
#include "gameUI/hero/bag/ItemBriefInfoDialog.h"
#include "gameUI/hero/bag/ItemInfoDialog.h"
#include "gameUI/hero/bag/ItemOrSkillRecvDialog.h"
#include "gameUI/main/layer/GameLayer.h"
#include "gameUI/main/settings/SysSetLayer.h"
#include "sample/server/Records.h"
#include "tests/gameUI/hero/Playing.h"
#include "tests/support/Script.h"
#include "world/map/GameMap.h"

using namespace engine;

namespace {

constexpr int kStone = 611, kSword = 1015, kRobe = 1031, kPotion = 1901, kGiftBox = 1903;
constexpr int kLock = 915, kDiscard = 917, kMain = 918;

struct PopupTest : HeroTest {
	// Weak, because the popup closes itself after a successful request and the tests ask about it
	// afterwards.
	WeakPtr<ItemInfoDialog> popup;

	PopupTest() {
		Game();
		MyHero().PackageOpenNum = 30;
		Reply(8, Body().Byte(0));
	}

	// The item itself goes into slot 2 in any case; slot is merely what the popup is told. The
	// values 0x1234 and 7 matter to the market, where they come back in the request as "34 12 00
	// 00" and "07". The last line drops what opening has sent.
	void Open(const PItem& item, int context, int slot = 2) {
		PutInSlot(2, item);
		popup = ShowItemPopup(InGameLayer(), item.m_id, {243, 100});
		popup->reLoadData(Bag()[2], slot, context, 0x1234, 7);
		Sent();
	}

	bool IsOpen() { return popup && popup->parent(); }
};

PItem Locked(PItem item) {
	item.m_locked = true;
	return item;
}

}

TEST_CASE_FIXTURE(PopupTest, "item popup: each option sends its request, and none for a slot that has changed") {
	using sample::MakeItem;
	const struct {
		PItem item;
		int context, button;
		int count; // 0: it isn't asked
		const char* sent;
	} cases[] = {
		{MakeItem(kSword), ItemContext::kBag, kMain, 0, "17: 01 02"},
		{MakeItem(kSword), ItemContext::kBag, kLock, 0, "15: 04 02"},
		{MakeItem(kGiftBox), ItemContext::kBag, kMain, 0, "15: 01 02 01 00 00"},
		{MakeItem(kGiftBox, 9), ItemContext::kBag, kMain, 4, "15: 01 02 04 00 00"},
		{MakeItem(kPotion, 12), ItemContext::kBag, kDiscard, 5, "15: 00 02 05"},
		{MakeItem(kPotion, 12), ItemContext::kSelling, kMain, 3, "13: 01 03 00 01 00 00 00 00 02 00 00 00 00 03 00 00 00"},
	};
	// Each case runs twice, the second time with another item put into slot 2 just before the last
	// step. Where a count is asked for, the first tap only opens the input; a discard needs a
	// confirmation on top of that. Nothing may have been sent up to that last step.
	for (const auto& one : cases)
		for (bool changes : {false, true}) {
			CAPTURE(one.sent);
			Open(one.item, one.context);
			if (one.count) Tap(popup.get(), one.button);
			if (one.button == kDiscard) Enter(one.count);
			if (changes) PutInSlot(2, kStone, 20);
			CHECK(Sent() == "");
			if (one.button == kDiscard)
				Confirm();
			else
				one.count ? Enter(one.count) : Tap(popup.get(), one.button);
			CHECK(Sent() == (changes ? "" : one.sent));
			if (!changes) CHECK_FALSE(IsOpen());
			// After a changed slot the popup may still be open, and it has to go before the next
			// round opens its own.
			if (IsOpen()) popup->removeFromParent();
		}
}

TEST_CASE_FIXTURE(PopupTest, "item popup: what is locked is neither sold nor thrown away, and a password opens only that item") {
	Open(Locked(sample::MakeItem(kPotion, 3)), ItemContext::kBag);
	Tap(popup.get(), kDiscard);
	CHECK(Tipped(16206));
	Tap(popup.get(), kLock);
	Shot("popup_password");
	CHECK(All<InputMsgDialog>().size() == 1);
	popup->onGetPassword(1, "a");
	// After the slot comes the password as a length of 2, the letter 0x61 and a closing zero; the
	// zero counts towards the length.
	CHECK(Sent(15) == "15: 05 02 02 00 61 00");

	Open(Locked(sample::MakeItem(kPotion, 3)), ItemContext::kSelling);
	Tap(popup.get(), kMain);
	CHECK(Tipped(16207));
	// The password was meant for the potion. Slot 2 now holds 611, so answering the question must
	// send nothing.
	PutInSlot(2, kStone, 1);
	popup->onGetPassword(1, "a");
	CHECK(Sent(15) == "");
}

TEST_CASE_FIXTURE(PopupTest, "item popup: buys in the market unless the bag is full") {
	Open(sample::MakeItem(kPotion), ItemContext::kBuying, ItemInfoDialog::kMarketSlot);
	// With no open slots the bag counts as full. The refusal comes after the number has been
	// entered, and the same popup can buy once there is room again.
	MyHero().PackageOpenNum = 0;
	Tap(popup.get(), kMain);
	Enter(3);
	CHECK(Tipped(11635));
	MyHero().PackageOpenNum = 30;
	Tap(popup.get(), kMain);
	Enter(3);
	CHECK(Sent(221) == "221: 02 07 34 12 00 00 03");
}

TEST_CASE_FIXTURE(PopupTest, "item popup: a second filling leaves nothing of the first; only a touch beside it closes it") {
	PItem sword = sample::MakeItem(kSword);
	sword.m_qhLevel = 3;
	Open(sword, ItemContext::kBag);
	CHECK(Says(popup.get(), "+3Bronze sword"));
	PutInSlot(3, kPotion, 1);
	// Slot 500 doesn't exist, although the item shown does. The tap on the main button below must
	// therefore send no sale.
	popup->reLoadData(Bag()[3], 500, ItemContext::kSelling, -1, -1);
	CHECK_FALSE(Says(popup.get(), "+3Bronze sword"));
	CHECK(All<MenuItem>(popup.get()).size() == 2);
	Tap(popup.get(), kMain); // there is no such slot
	// The popup's edge lies between these two points, given in its own coordinates: 370 is still
	// inside and leaves it open, 390 is beside it and closes it.
	Tap(popup->toWindow(Point{370, 100}));
	CHECK(IsOpen());
	Tap(popup->toWindow(Point{390, 100}));
	CHECK_FALSE(IsOpen());
	CHECK(Sent(13) == "");
}

TEST_CASE_FIXTURE(PopupTest, "item popup: scripts fill it and hear what is put in") {
	PutInSlot(2, kPotion, 4);
	// Lua counts from 1, so entry 3 of the list is slot 2. The context 9 turns the main button
	// into putting in, and the callback compares the node it gets with the popup it was set on.
	CHECK(Script(R"(
		local popup = ItemInfoDialog:create()
		GameScene:sharedGameScene():GetGameLayer():addChild(popup, 100)
		popup:setPriority(-160)
		popup:reLoadData(DataMgr:GetInstance():GetEquip():GetPackageList()[3], 2, 9, -1, -1)
		popup:setScriptPutInCallback(popup, function(node) putIn = node == popup end)
		popup:SendUseItemToPet(2))") == "");
	CHECK(Sent(15) == "15: 01 02 02 01");
	Tap(TheOnly<ItemInfoDialog>(), kMain);
	CHECK(Script("return putIn") == "true");
}

TEST_CASE_FIXTURE(PopupTest, "item popup: scripts hear of a trade and of a sale to their shop") {
	PutInSlot(2, kPotion, 4);
	Bag()[2].m_price = 90;
	CHECK(Script(R"(heard = ''
		function Offer(context)
			local layer, popup = GameScene:sharedGameScene():GetGameLayer(), ItemInfoDialog:create()
			layer:addChild(popup, 100)
			popup:reLoadData(DataMgr:GetInstance():GetEquip():GetPackageList()[3], 2, context, -1, -1)
			popup:setPutInCallBack(layer, function() heard = heard .. 'put in;' end)
			popup:setSaveTradeCallBack(layer, function() heard = heard .. 'trade;' end)
			popup:setSellCallBack(layer, function(slot, count, price) heard = heard .. slot .. ' ' .. count .. ' ' .. price end)
		end)") == "");
	// All three callbacks are set each time, and the context alone decides which one is called: 9
	// puts in, 10 trades, 8 sells. Only the sale asks further, first for the count and then for
	// the price, hence the two entries after the loop.
	for (const char* offer : {"Offer(9)", "Offer(10)", "Offer(8)"}) {
		CHECK(Script(offer) == "");
		Tap(TheOnly<ItemInfoDialog>(), kMain);
	}
	Enter(3);
	Enter(75);
	CHECK(Script("return heard") == "put in;trade;2 3 75");
}

TEST_CASE_FIXTURE(PopupTest, "item suggestion: wears all pieces, and uses an item wherever it lies by then") {
	const auto suggest = [] {
		ItemOrSkillRecvDialog* dialog = OpenWindow<ItemOrSkillRecvDialog>();
		dialog->setPosition(400, 200);
		return dialog;
	};
	PutInSlot(1, kRobe, 1);
	PutInSlot(2, kGiftBox, 3);
	PutInSlot(4, kSword, 1);
	// Only the sword is handed over, but the robe in slot 1 is worn as well. The gift box between
	// them is left alone.
	suggest()->MSG_DEAL_REWARD(Bag()[4]);
	Tap(suggest(), ItemOrSkillRecvDialog::kAct);
	CHECK(Sent(17) == "17: 01 01; 17: 01 04");

	// In the first round the box moves from slot 2 to slot 7 after it was suggested, and the
	// request names slot 7. In the second it is still in 7 when suggested and then gone
	// altogether: nothing is sent, and the window closes all the same.
	for (const char* sent : {"15: 01 07 03 00 00", ""}) {
		suggest()->AddUseItemInfo(kGiftBox, 3);
		PutInSlot(2, kStone, 3);
		PutInSlot(7, *sent ? kGiftBox : kStone, 3);
		Tap(suggest(), ItemOrSkillRecvDialog::kAct);
		CHECK(Sent(15) == sent);
		CHECK_FALSE(IsWindowOpen<ItemOrSkillRecvDialog>());
	}
}

TEST_CASE_FIXTURE(PopupTest, "item suggestion: a name of any length fits, or stops shrinking") {
	// Defines an item whose name of 900 letters can't fit at any size, so the shrinking has to
	// stop at 1. The sword's name afterwards shows that the size starts afresh for each item
	// instead of staying at 1.
	Reply(101, Body().Word(60001).Byte(19).Byte(1).Byte(0).Text(std::string(900, 'W')).Word(1));
	ItemOrSkillRecvDialog* dialog = OpenWindow<ItemOrSkillRecvDialog>();
	dialog->AddUseItemInfo(60001, 1);
	CHECK(All<Label>(dialog)[0]->fontSize() == 1);
	dialog->AddUseItemInfo(kSword, 1);
	CHECK(All<Label>(dialog)[0]->fontSize() > 10);
	CHECK(All<Label>(dialog)[0]->size().width <= 145);
}

TEST_CASE_FIXTURE(PopupTest, "reward tip: has names before any was opened, and leaves for an item's id") {
	CHECK(Script("local info = ItemInfo() ItemBriefInfoDialog:getItemData(-8, info) return info.id, info.name, info.icon") == "-7 " + Str(26918) + " item/equip3012.qelp");
	ItemInfo info;
	// None of these ids belongs to a reward, and the id becomes -1 each time. The same record is
	// used throughout, so nothing from an earlier call may shine through.
	for (int id : {-4, 5, -12}) {
		ItemBriefInfoDialog::getItemData(id, info);
		CHECK(info.id == -1);
	}
	ItemBriefInfoDialog* tip = ItemBriefInfoDialog::create();
	InGameLayer()->addChild(tip);
	tip->reLoadData(1);
	CHECK(tip->parent() == nullptr);
}

TEST_CASE_FIXTURE(PopupTest, "item suggestion: one item takes two seconds to use, and an interruption ends it") {
	constexpr int kCollected = 1003;
	Reply(101, Body().Word(kCollected).Byte(20).Byte(1).Byte(0).Text("Incense").Word(1));
	Bag()[3].m_id = kCollected;
	for (bool isInterrupted : {false, true}) {
		ItemOrSkillRecvDialog* dialog = OpenWindow<ItemOrSkillRecvDialog>();
		dialog->setPosition(400, 200);
		dialog->AddUseItemInfo(kCollected, 1);
		Tap(dialog, ItemOrSkillRecvDialog::kAct);
		// At 1.5 seconds the window is hidden but the item not yet used; the next step passes the
		// two seconds. Stopping everything on the map in between means that no request follows,
		// and the window is gone either way.
		Step(1.5f);
		CHECK_FALSE(dialog->isVisible());
		CHECK(Sent(15) == "");
		if (isInterrupted) FindWindow<GameMap>()->StopALL();
		Step(1);
		CHECK(Sent(15) == (isInterrupted ? "" : "15: 01 03 01 00 00"));
		CHECK_FALSE(IsWindowOpen<ItemOrSkillRecvDialog>());
	}
}

TEST_CASE_FIXTURE(PopupTest, "item suggestion: a better piece waits for open windows to close, and later ones cover it") {
	MyHero().professional = 5;
	MyHero().level = 100;
	PutInSlot(2, sample::MakeItem(kSword));
	// Opened before the check starts, so the better sword has to wait. It is offered within a
	// second of this window closing.
	OpenWindow<SysSetLayer>();
	GameLayer::Current()->StartAutoUseItemCheck();
	Step(1);
	CHECK(!IsWindowOpen<ItemOrSkillRecvDialog>());
	RemoveWindow<SysSetLayer>();
	NameInScripts("game", InGameLayer());
	Script("game:addChild(LayerEx:create(), 50, 5555)"); // covers nothing
	Step(1);
	const auto* offer = FindWindow<ItemOrSkillRecvDialog>();
	REQUIRE(offer);
	const Node* button = FindIn<Menu>(offer)->item(ItemOrSkillRecvDialog::kAct);
	OpenWindow<SysSetLayer>();
	Sent();
	// The offer stays in place beneath the window opened later, but a tap at its button must not
	// reach it. The same button works again once that window is gone.
	Tap(button);
	CHECK(Sent(17) == "");
	RemoveWindow<SysSetLayer>();
	Tap(button);
	CHECK(Sent(17) == "17: 01 02");
}

TEST_CASE_FIXTURE(PopupTest, "item suggestion: what the player has put on himself is offered no more") {
	MyHero().professional = 5;
	MyHero().level = 100;
	const PItem sword = sample::MakeItem(kSword);
	PutInSlot(2, sword);
	GameLayer::Current()->StartAutoUseItemCheck();
	REQUIRE(IsWindowOpen<ItemOrSkillRecvDialog>());
	OpenWindow<SysSetLayer>();
	// The server reports the sword as worn while the offer lies covered. Slot 2 still holds a
	// sword, so it is the worn piece, not an empty slot, that withdraws the offer.
	Reply(Msg::kEquipUpdate, Body().Byte(HeroData::kWeaponSlot).Add(sample::ItemRecord(sword)));
	RemoveWindow<SysSetLayer>();
	Step(1);
	CHECK(!IsWindowOpen<ItemOrSkillRecvDialog>());
}
