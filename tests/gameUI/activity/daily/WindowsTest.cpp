/*
 * Tests the daily windows that have more to show than a list: worship and its statues, the
 * treasure map, the money tree, the privilege cards and the trials. Replies change the stores and
 * the windows, and the checks look at nodes, texts and the requests sent. Repeated replies and
 * double taps are frequent here, because neither may add nodes twice or send twice. The worship
 * test uses the sample's server; the others supply the server's answers or set the store directly.
 */
#include "control/lists/ObjGridScrollView.h"
#include "data/stores/CActivity.h"
#include "data/stores/CWelfare.h"
#include "gameUI/activity/daily/CangBaotuPage.h"
#include "gameUI/activity/daily/PrivilegeCardLayer.h"
#include "gameUI/activity/daily/ShakeMoneyTree.h"
#include "gameUI/activity/daily/WorshipPage.h"
#include "gameUI/activity/daily/XiuXianLayer.h"
#include "net/activity/MoneyTree.h"
#include "sample/server/World.h"
#include "tests/gameUI/activity/daily/DailyTest.h"
#include "tests/support/Script.h"
#include "world/UrvaAnim.h"
#include "world/characters/qov_hero.h"
#include "world/manor/WorshipNode.h"
#include "world/map/GameMap.h"
#include "world/views/ViewSectMapClip.h"

using engine::Point;

// Looks at direct children only, and counts classes derived from T as well.
template <class T> static int CountChildren(const engine::Node* parent) {
	int count = 0;
	for (const engine::Node* child : parent->children()) count += dynamic_cast<const T*>(child) != nullptr;
	return count;
}

TEST_CASE_FIXTURE(GameTest, "worship: a statue opens its page, whose buttons wait for the reply") {
	sample::MoveTo(PlayVeteran(), 11, 1480, 520);
	Settle();
	GameMap* map = FindWindow<GameMap>();
	CHECK(CountChildren<WorshipNode>(map) == 3);
	Shot("statues");
	Tap(FindIn<WorshipNode>(map)->toWindow({0, 40}));
	Settle();
	WorshipPage* page = FindWindow<WorshipPage>();
	REQUIRE(page);
	CHECK(Says(page, "Old Drum"));
	Sent();
	// The second press comes before the reply, so one request is expected.
	for (int press = 0; press < 2; ++press) Tap(page, 102);
	Settle();
	CHECK(Sent(239) == "239: 04 01 00 00 00 F8 01 00 00 00");
	CHECK(Says(page, "13"));
	Tap(Point{150, 485});
	CHECK(Holds(Sent(201), Format("201: %02X", int(Play().id % 256))));

	std::vector<WorshipModel> statues(2);
	statues[0].id = 2;
	statues[1].id = 4;
	map->InitMobaiModel(statues, true);
	// The new statues replace the three from before, and of the ids 2 and 4 just the first has a
	// place.
	CHECK(CountChildren<WorshipNode>(map) == 1); // there is no fourth place
}

TEST_CASE_FIXTURE(DailyTest, "champions: those who have a place replace those before") {
	GameMap* map = FindWindow<GameMap>();
	// The map may hold figures already, so the champions are counted as the difference.
	const int before = CountChildren<qov_hero>(map);
	MyHero().serverId = 3;
	// Five champions fill the three places; the two that come next must leave two figures, not
	// five.
	for (int count : {5, 2}) {
		Body body = Body().Byte(12).Byte(1).Byte(count);
		for (int i = 0; i < count; ++i) body.UInt(100 + i).Byte(0).Text("Champion").Byte(1).Byte(0).Byte(0).Byte(1);
		Reply(336, body);
		CHECK(CountChildren<qov_hero>(map) - before == std::min(count, 3));
		for (engine::Node* child : map->children())
			if (auto* figure = dynamic_cast<qov_hero*>(child); figure && figure->GetHeroData().name == "Champion") CHECK(figure->GetHeroData().serverId == 3); // no foreigner's mark
	}
	// A statue with the default id has no place and gives no node.
	map->InitMobaiModel({WorshipModel{}}, true);
	CHECK(CountChildren<WorshipNode>(map) == 0);
}

TEST_CASE_FIXTURE(DailyTest, "treasure map: search, site and travel") {
	// A scene of 0 means that no site has been found yet; with any other the page shows its map.
	const auto state = [](int scene) { return Body().Byte(2).Byte(1).Byte(5).Byte(2).Word(scene).Word(900).Word(700).Byte(1).Byte(0).Byte(3).Byte(2).Byte(0); };
	CangBaotuPage* page = OpenWindow<CangBaotuPage>();
	Reply(244, state(0));
	CHECK(Says(page, Str(21839, 3)));
	Script("function clickSpringCangBaoTu(used) springUsed = used end");
	Tap(page, 130);
	// The button calls a global script function by name and passes it a number taken from the
	// reply.
	CHECK(Script("return springUsed") == "2");
	Tap(page, 110);
	CHECK(Sent(244) == "244: 02 00");

	Reply(244, state(2));
	Shot("treasure_site");
	CHECK(FindIn<ViewSectMapClip>(page));
	Tap(page, 120);
	CHECK(Sent(195) == "195: 02 00");
	// Once the hero is in the site's scene, the travel button gives a text instead of a request.
	MyHero().sid = 2;
	Tap(page, 120);
	CHECK(IsTipped(Str(21841)));
	Reply(244, state(0));
	CHECK(!FindIn<ViewSectMapClip>(page));
}

TEST_CASE_FIXTURE(DailyTest, "money tree: free shakes need no ingots; coins fall after a shake only, and lock it") {
	// The handler gets the operation as an argument, not from the body, so this calls it directly
	// and then has the window show the result. The reply to opening has one byte more at the
	// front.
	const auto reply = [](int op, int free, int cooldown) {
		Body body = Body().Byte(1);
		if (op == MoneyTreeOp::kOpen) body.Byte(0);
		qov_Stream stream = body.Byte(free).UInt(cooldown).UInt(10).UInt(5000).Stream();
		MsgDealMgr::DealMsgYaoQianShu(stream, op);
		ShakeMoneyTree::ShowReply();
	};
	// No ingots at all, so a price check on the free shake would stop it.
	MyHero().DetailData.yuanbao = 0;
	// Two replies to opening must give one window and no coins.
	for (int twice = 0; twice < 2; ++twice) reply(MoneyTreeOp::kOpen, 1, 0);
	ShakeMoneyTree* tree = FindWindow<ShakeMoneyTree>();
	CHECK(CountChildren<UrvaAnim>(tree) == 0);
	for (int twice = 0; twice < 2; ++twice) Tap(tree, 101);
	CHECK(Sent(222) == "222: 11 02");

	reply(MoneyTreeOp::kShake, 0, 8);
	CHECK(CountChildren<UrvaAnim>(tree) == 80);
	Step(2);
	Shot("money_tree_coins");
	// The button that closes the window is refused while the coins fall, 2 seconds into the 8 that
	// the reply sets.
	Tap(tree, 100);
	REQUIRE(FindWindow<ShakeMoneyTree>());
	// Together 8.5 seconds, just past the wait of 8; the coins have been removed by then.
	Step(6.5f);
	CHECK(CountChildren<UrvaAnim>(tree) == 0);
	CHECK(Says(tree, "10" + Str(25037)));
	Shot("money_tree_price");
	// The free shake is used up and there are no ingots for the price of 10, so nothing may be
	// sent.
	Tap(tree, 101);
	CHECK(Sent(222) == "");
}

TEST_CASE_FIXTURE(DailyTest, "privilege cards: only a listed card that isn't owned can be bought") {
	PrivilegeCardLayer* window = OpenWindow<PrivilegeCardLayer>();
	const auto isOffered = [window] { return !ButtonsOf(window->childByTag(PrivilegeCardLayer::kBuyTag)).empty(); };
	CHECK(Sent() == "220: 09");
	// No prices have come yet, so there is nothing to sell.
	CHECK(!isOffered());
	PrivilegeCard& cards = DataMgr::GetInstance()->GetWelfare().privilegeCard;
	cards.prices = {6, 30};
	// The first card is owned and the second isn't, so the button to buy may appear for the second
	// alone.
	cards.owned = {1, 0};
	cards.leftTimes = {"3 days", "never"};
	window->updateShow();
	CHECK(!isOffered());
	CHECK(Says(window, "3 days"));
	// The second card isn't owned, so its remaining time stays hidden although the store has a
	// text for it.
	CHECK(!Says(window, "never"));
	Tap(Point{276, 400});
	CHECK(!isOffered());
	CHECK(!Says(window, Str(28304)));
	// The same button claims the daily gift: with nothing to claim it gives a text, and after
	// canClaim is set it sends 08.
	Tap(window, 101);
	CHECK(IsTipped(Str(26119)));
	cards.canClaim = 1;
	window->updateShow();
	Tap(window, 101);
	CHECK(Sent(220) == "220: 08");

	Tap(Point{480, 400});
	CHECK(Says(window, Str(27016, 30)));
	Step(0.1f);
	Shot("privilege_cards_owned");
	Tap(Point{480, 311});
	CHECK(!FindWindow<PrivilegeCardLayer>());
}

static Body Chapters(int chapters, int openStages) {
	Body body = Body().Byte(1).Byte(1).Word(chapters);
	for (int stage = 1; stage <= 5 * chapters; ++stage) {
		// Every fifth stage opens a chapter, and chapters count from 0: stage 1 starts chapter 0
		// and stage 101 starts chapter 20.
		if (stage % 5 == 1) body.Word(stage / 5).Text(Format("Chapter %d", stage / 5)).Word(5);
		body.Word(stage).Text("Stage").Byte(0).Byte(0).Byte(stage > openStages).Byte(1).Word(1);
	}
	return body;
}

TEST_CASE_FIXTURE(DailyTest, "trials: a list turns to the last open stage, and a stage is never taken for a button") {
	Reply(160, Body().Byte(5));
	XiuXianLayer* window = FindWindow<XiuXianLayer>();
	CHECK(Sent() == "160: 01");
	// Stages up to 101 are open, and 101 is in chapter 20, so the list must turn there. The second
	// copy must not move it on.
	for (int twice = 0; twice < 2; ++twice) Reply(160, Chapters(22, 101));
	CHECK(Says(window, "Chapter 20"));
	Tap(window, 102);
	// Ignored, or the list would end at chapter 18 instead of 19.
	Tap(window, 102); // while it turns
	Step(2);
	CHECK(Says(window, "Chapter 19"));

	// Chapter 19 holds stages 96 to 100, so its last button is stage 100. That number is also the
	// tag of a button of the window, and the tap must still be taken for the stage (64 in the
	// request).
	const engine::Node* stage100 = ButtonsOf(FindIn<ObjGridScrollView>(window)->getCellByIndex(19)).back();
	Tap(stage100);
	CHECK(IsTipped(Str(kTextNotInTeam)));
	JoinTeam();
	Tap(stage100);
	CHECK(Sent(160) == "160: 02 64 00");

	const std::vector<XiuXianInfo>& chapters = DataMgr::GetInstance()->GetActivity().m_XiuXianList;
	const auto update = [](int unlocked) { return Body().Byte(4).Word(101).Byte(1).Byte(1).Byte(3).Word(unlocked).Byte(0).Word(0).Byte(0).Word(999).Byte(0); };
	Reply(160, update(102));
	// The update marks stage 101 and unlocks 102, the second stage of chapter 20, while the view
	// stays at the chapter the player turned to.
	CHECK(chapters[20].m_stages[0].m_mark == 1);
	CHECK(chapters[20].m_stages[1].m_locked == 0);
	CHECK(Says(window, "Chapter 19"));
	Tap(window, 100);
	Reply(160, update(103));
	// After the tap on 100 an update no longer reaches the store, so stage 103 stays locked.
	CHECK(chapters[20].m_stages[2].m_locked == 1);
}

TEST_CASE_FIXTURE(DailyTest, "trials: one reply opens the ranking, the next closes it") {
	XiuXianLayer* window = OpenWindow<XiuXianLayer>();
	Reply(160, Chapters(1, 0));
	const Body ranking = Body().Byte(3).Word(1).UInt(1).Text("Plum").UInt(9).UInt(4);
	Reply(160, ranking);
	Shot("trials_ranking");
	CHECK(Shows(window, "1|Plum|9|"));
	// The last number of the reply is the player's own place, shown apart from the rows.
	CHECK(Says(window, Str(26476, 4)));
	Reply(160, ranking);
	CHECK(!Says(window, "Plum"));
}
