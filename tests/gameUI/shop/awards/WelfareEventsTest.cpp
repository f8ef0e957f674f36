/*
 * Feeds the client welfare messages and checks what they lead to: tips, further requests, notes,
 * menu buttons, stored packs, calls to the scripts and the beast on the map. The first byte names
 * the event and the second the operation, which together decide how the rest is read. The tables
 * run against one game, so a row can build on what earlier rows have left, and their order
 * matters.
 */
#include "control/dialogs/NoteDialog3.h"
#include "control/effects/WaitAniMgr.h"
#include "control/text/TimerLabel.h"
#include "data/stores/CWelfare.h"
#include "engine/platform/Clock.h"
#include "gameUI/main/menu/GameMenu.h"
#include "gameUI/main/menu/MenuRules.h"
#include "gameUI/social/marriage/MarriageMenu.h"
#include "net/shop/Welfare.h"
#include "shell/LuaMgr.h"
#include "tests/gameUI/hero/Playing.h"
#include "tests/support/Script.h"
#include "world/map/GameMap.h"

using namespace engine;

namespace {

Body Bytes(std::initializer_list<int> bytes) {
	Body body;
	for (int byte : bytes) body.Byte(byte);
	return body;
}

struct WelfareEventsTest : HeroTest {
	// What the start has sent is thrown away last, so the first check sees just the answers to its
	// own event.
	WelfareEventsTest() {
		Game();
		LuaMgr::GetInstance()->SetReady();
		Sent();
	}
	void Event(const Body& body) { Reply(222, body); }
	static Node* MenuButtonAt(int tag) { return FindWindow<GameMenu>()->FindButton(tag); }
};

}

TEST_CASE_FIXTURE(WelfareEventsTest, "welfare events: answers that are a tip or a request") {
	const struct {
		Body body;
		std::string tip;
		const char* sent = "";
	} cases[] = {
		{Bytes({1, 1, 1}), "", "222: 01 02"},
		{Bytes({1, 1, 0, 2}), Str(11625)},
		{Bytes({1, 1, 0, 3}), "", "222: 01 03"},
		{Bytes({1, 1, 0, 4}), ""},
		{Bytes({1, 2, 0, 1}), Str(11624)},
		{Bytes({1, 2, 0, 4}), Str(11626)},
		{Bytes({2, 2, 1, 1}), ""},
		{Bytes({2, 2, 2, 2}), Str(11631)},
		{Bytes({3, 2, 0, 4}), Str(11636)},
		{Bytes({3, 2, 2, 4}), ""},
		{Bytes({5, 2, 0, 2}), Str(11639)},
		{Bytes({5, 2, 0, 3}).Text("Full"), "Full"},
		{Bytes({6, 2, 1}), Str(11640)},
		{Bytes({6, 2, 0, 2}), Str(11641)},
		{Bytes({9, 1, 1}), "", "222: 2A 01"},
		{Bytes({9, 3, 0}).Text("Pay first"), "Pay first"},
		{Bytes({9, 3, 1}), "", "222: 2A 01"},
		{Bytes({19, 1, 0}).Text("Over"), ""},
		{Bytes({19, 2, 3, 0}).Text("Sold out"), "Sold out", "222: 13 01"},
		{Bytes({19, 2, 0, 1}), "", "222: 13 01"},
		{Bytes({94, 3, 2}).Text("Gone"), "Gone"},
		{Bytes({11, 2, 0}), ""},
	};
	for (const auto& one : cases) {
		CAPTURE(&one - cases);
		Event(one.body);
		CHECK(Sent(222) == one.sent);
		// An empty tip in the table demands that none is shown, not that it doesn't matter.
		CHECK((one.tip.empty() ? Tips().empty() : Tips().find(one.tip) != std::string::npos));
		// Lets a tip run out, so that it isn't found again in the next row.
		Step(4);
	}
}

TEST_CASE_FIXTURE(WelfareEventsTest, "welfare events: a note's OK takes what it offers, and answers no NPC") {
	for (const auto& [body, sent] : {std::pair(Bytes({2, 1, 0}), "222: 02 02"), {Bytes({3, 1, 0}), "222: 03 02"}, {Bytes({1, 2, 1}).Text("%s"), ""}}) {
		Event(body);
		// The text of the message holds %s and must appear as it stands, not be used as a format.
		if (!*sent) CHECK(Says(TheOnly<NoteDialog3>(), Str(11627) + "%s" + Str(11628)));
		Tap(TheOnly<NoteDialog3>(), kOK);
		// Sent is called without a number here, so a message of another kind would fail the check
		// as well.
		CHECK(Sent() == std::string(sent));
	}
}

TEST_CASE_FIXTURE(WelfareEventsTest, "welfare events: the main menu's buttons") {
	using namespace MenuButton;
	MyHero().level = 90;
	// The periods are built around this second. One that begins now isn't shown yet and one that
	// ends now isn't shown any more: both ends lie outside the period.
	const int64_t now = wallSeconds();
	const struct {
		Body body;
		int button;
		bool isShown;
	} cases[] = {
		{Bytes({9, 1, 0}), kFirstPay, true},
		{Bytes({10, 1, 1}), kDiscount, false}, // it waits for the first payment
		{Bytes({9, 3, 1}), kDiscount, true},
		{Bytes({10, 1, 2}), kDiscount, false},
		{Bytes({42, 1, 0}), kSecondPay, true},
		{Bytes({42, 1, 1}), kSecondPay, false},
		{Bytes({16, 3}).UInt(5), kOpeningEvents, true},
		{Bytes({74, 5, 0, 1}), kRedPacket, false},
		{Bytes({74, 5, 1, 1}), kRedPacket, true},
		{Bytes({74, 5, 1, 4}), kRedPacket, true},
		{Bytes({74, 5, 1, 3}), kRedPacket, false},
		{Bytes({105, 8, 1, 2}), kLuckyBag, true},
		{Bytes({111, 3}).UInt(now - 9).UInt(now + 9), kKeyTreasure, true},
		{Bytes({112, 4}).UInt(now).UInt(now + 9), kFlipCards, false},
		{Bytes({112, 4}).UInt(now - 9).UInt(now + 9), kFlipCards, true},
		{Bytes({120, 1}).UInt(now - 9).UInt(now), kNewServerEvents, false},
		{Bytes({120, 1}).UInt(now - 9).UInt(now + 9), kNewServerEvents, true},
		{Bytes({121, 1}).UInt(now - 9).UInt(now + 9), kSummerEvents, true},
	};
	for (const auto& one : cases) {
		CAPTURE(&one - cases);
		qov_Stream stream = one.body.Stream();
		MsgDealMgr::DealMsgKaifuHuodong(stream); // without a frame: the clock stands
		CHECK(bool(MenuButtonAt(one.button)) == one.isShown);
	}
	const size_t withoutDot = MenuButtonAt(kLuckyBag)->children().size();
	// The last byte is 1 where the table had 2, and the button gets one more child, its dot.
	Event(Bytes({105, 8, 1, 1}));
	CHECK(MenuButtonAt(kLuckyBag)->children().size() == withoutDot + 1);
	Event(Bytes({94, 9}).UInt(now - 9).UInt(now + 9));
	FindWindow<GameMenu>()->TurnOnRenShenGuo(true);
	CHECK(MenuButtonAt(kGinseng));
}

TEST_CASE_FIXTURE(WelfareEventsTest, "welfare events: lists of packs stay aligned, and a purchase marks its pack") {
	const CWelfare& store = DataMgr::GetInstance()->GetWelfare();
	const Body whole = Body().Word(60005).Add(sample::ItemRecord(sample::MakeItem(1011)));
	// After 60001 comes an empty reward, 0 with 9, and then the item with its record. The empty
	// one keeps its place, which is why the pack has three awards and the item is at index 2.
	const Body three = Body().Word(60001).Word(0).Word(9).Add(whole); // the first has no count here
	const Body pet = Body().Word(60002).Add(sample::PetRecord(sample::MakePet(6))).Word(611).Word(2).Word(60003);
	Event(Bytes({10, 2, 2, 8}).UInt(70).Byte(0).Add(three).Add(pet).Byte(5).UInt(71).Byte(0).Add(pet).Add(three));
	// Names the pack by its id: 5 is the second in the list, 8 the first.
	Event(Bytes({10, 3, 1, 5}));
	REQUIRE(store.limitPacks.size() == 2);
	CHECK((store.limitPacks[0].m_canBuy && !store.limitPacks[1].m_canBuy && store.limitPacks[1].m_packValue == 71));
	CHECK((store.limitPacks[1].m_awards.size() == 3 && store.limitPacks[1].m_awards[2].item));

	Event(Bytes({12, 1}).UInt(44).Byte(2).UInt(70).Byte(0).Add(pet).UInt(71).Byte(0).Add(three));
	// Here the pack is named by its row. Row 0 is marked, and row 2, one past the end, must change
	// nothing.
	Event(Bytes({12, 2, 1, 0}));
	Event(Bytes({12, 2, 1, 2}));
	REQUIRE(store.eventPacks.size() == 2);
	CHECK((!store.eventPacks[0].m_canBuy && store.eventPacks[1].m_canBuy && store.eventPacks[1].m_packValue == 71));
}

TEST_CASE_FIXTURE(WelfareEventsTest, "welfare events: the scripts' window gets its bodies while it is open") {
	// Each function notes its name, the first byte left in the body and the event if it is given
	// one. That byte is the operation for most, since the event has been read already.
	Script(R"(heard = ''
		for _, name in ipairs{'LevelRace', 'PewerRank', 'PetCollect', 'StrenEquip', 'DayRecharge', 'JieRiLibao', 'Activity'} do
			_G['DealMsg' .. name] = function(body, event) heard = heard .. name .. tolua.cast(body, 'qov_Stream'):ReadByte(0) .. (event or '') .. ';' end
		end
		function LoadRenShenGuoOtherPlayerInfo() heard = heard .. 'rival;' end)");
	const auto hearsOfAll = [&] {
		for (int event : {13, 14, 15, 16, 18, 20, 21}) Event(Bytes({event, 2}));
		Event(Bytes({16, 3}));
		Event(Bytes({19, 1, 7}));
		// Hands over what was heard and empties it, so the next round starts anew.
		return Script("local all = heard heard = '' return all");
	};
	CHECK(hearsOfAll() == "");
	Node* window = Create<Node>();
	// The tag 88 is what makes the client take this plain node for the scripts' window. Without it
	// nothing is passed on.
	InGameLayer()->addChild(window, 10, 88);
	const std::string all = "LevelRace2;PewerRank2;PetCollect2;StrenEquip2;DayRecharge2;Activity220;Activity221;";
	CHECK(hearsOfAll() == all);
	// The holiday packs' body goes out once the window also has a child with the tag 419.
	window->addChild(Create<Node>(), 0, 419);
	CHECK(hearsOfAll() == all + "JieRiLibao7;");

	sample::Hero rival;
	rival.name = "Rival";
	Event(Bytes({94, 3, 1}).Add(sample::HeroDetailRecord(rival)));
	CHECK(Script("return heard") == "rival;");
	CHECK(DataMgr::GetInstance()->GetHero().renShenGuoHero.name == "Rival");
}

TEST_CASE_FIXTURE(HeroTest, "welfare events: the new-year beast's life, the waits of its bar, and its end") {
	Play();
	FindWindow<GameMap>()->showNianshouMenu(true);
	const auto tell = [&](const Body& body) { Reply(222, Body().Byte(110).Add(body)); };
	// A beast with 0 of 90 life left isn't shown; the same message with 50 brings it up.
	tell(Body().Byte(4).UInt(304).Text("Nian").UInt(0).UInt(90));
	CHECK(!Says(InGameLayer(), "Nian"));
	tell(Body().Byte(4).UInt(304).Text("Nian").UInt(50).UInt(90));
	CHECK(Says(InGameLayer(), "Nian"));

	MarriageMenu* bar = FindWindow<MarriageMenu>();
	// The bar may have clocks already, so the later check counts what is added: two for the three
	// replies.
	const size_t clocks = All<TimerLabel>(bar).size();
	for (int op : {2, 3, 6}) {
		// Puts up a wait before each reply, so that there is one for the reply to end.
		WaitFor(302);
		tell(Body().Byte(op).UInt(30));
		CHECK(!WaitAniMgr::GetInstance()->IsShown());
	}
	CHECK(All<TimerLabel>(bar).size() == clocks + 2);
	// 303 isn't the number this beast came with, so it stays until the message names 304.
	tell(Body().Byte(5).Word(303));
	CHECK(Says(InGameLayer(), "Nian"));
	tell(Body().Byte(5).Word(304));
	CHECK(!Says(InGameLayer(), "Nian"));
}
