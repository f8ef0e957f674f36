/*
 * Plays the guild manor and the hero's own yard and room, taps what the map shows, and compares
 * the messages that leave with the nodes and windows that remain. Two cases at the top check plain
 * rules without a map; the others run on ManorTest, whose helpers enter a place and drop the
 * messages sent on the way. Answers arrive through Settle or are written by hand with Reply, and
 * both change the data that the map and its windows show. Sent hands out what was recorded and
 * forgets it, so a check covers the time since the previous Sent.
 */
#include "control/dialogs/NoteDialog4.h"
#include "control/lists/ObjScrollView.h"
#include "data/tables/DataConsts.h"
#include "gameUI/main/menu/MenuChildren.h"
#include "gameUI/social/manor/FactionGuardLayer.h"
#include "gameUI/social/manor/PlantGodTreeOprLayer.h"
#include "gameUI/social/manor/PlantOprLayer.h"
#include "gameUI/social/manor/RoomOprLayer.h"
#include "net/social/Manor.h"
#include "tests/gameUI/social/guild/Guild.h"
#include "tests/support/Screen.h"
#include "world/manor/FurnCellNode.h"
#include "world/manor/PlantCellNode.h"
#include "world/manor/WorshipNode.h"

using namespace engine;

namespace {

// Counts whatever hangs below the map, not just plots, so that a label or a mark added a second
// time shows too.
int CountNodes() {
	int count = 0;
	ForEachNode(Map(), [&](Node*) { ++count; });
	return count;
}

// Looks the plot up anew at each call, as an answer may have replaced the nodes. The manor needs
// area and index; in the yard the plot's own number goes in as the area and the index stays 0.
PlantCellNode* Plot(int area, int index = 0) { return Map()->childByTag<PlantCellNode>(PlotTag(area, index)); }

struct ManorTest : HeroTest {
	void Visit(int guildId) {
		PlayVeteran();
		EnterManor(*this, guildId);
		Sent();
	}
	void GoHome() {
		PlayVeteran();
		FindWindow<GameMenu>()->Tap(MenuButton::kHome);
		Settle();
		Sent();
	}
	// Asks for the manor's state again while a bar, a question or a timed action is still under
	// way. The closing Sent drops this query, so that a later check for silence isn't upset by it.
	void BuildAnew() {
		MsgDealMgr::QueryFactionPlantInfo();
		Settle();
		Sent();
	}
	void Press(int tag) { Tap(FindWindow<PlantOprLayer>(), tag); }
	// Wares lie 114 apart from x = -53 in the bar's own coordinates: index 0 is tapped at -53,
	// index 1 at 61.
	void TapWare(const Node* bar, int index) { Tap(bar->toWindow({-53.f + 114.f * float(index), 110})); }
};

}

TEST_CASE("manor: what a tap on a plot does") {
	enum Plant {
		kLocked,
		kEmpty,
		kGrowing,
		kRipe,
		kBare, // ripe, and all that may be stolen is gone
		kWithered
	};
	// Relies on the order of Plant: from kGrowing on there is a seed, from kRipe on the state says
	// ripe. A growing plant ripens in 9 seconds and withers in 20; a withered one has both
	// deadlines at 0. The count of 2 out of 2 is what makes kBare differ from kRipe.
	const auto plot = [](Plant plant) {
		PlantCell cell;
		cell.m_opened = plant != kLocked;
		cell.m_seedId = plant >= kGrowing;
		cell.m_ownerId = 1;
		cell.m_ripe = Deadline::In(plant == kGrowing ? 9 : 0);
		cell.m_withers = Deadline::In(plant == kWithered ? 0 : 20);
		cell.m_state = plant >= kRipe ? PlantCell::kRipe : 0;
		cell.m_maxCount = 2;
		cell.m_count = plant == kBare ? 2 : 1;
		return cell;
	};
	using A = PlotAction;
	// byPlant is indexed by Plant, and the loop runs as far as the list goes. The three manor rows
	// stop at kBare, so withering is tested for the owner and the visitor at home alone. The
	// planter and the owner carry the 1 that the cell has as m_ownerId.
	const struct {
		const char* who;
		PlotVisit visit;
		std::vector<A> byPlant;
	} cases[] = {
		{"planter", {false, true, 1}, {A::kNothing, A::kSow, A::kTend, A::kHarvest, A::kHarvest}},
		{"member", {false, true, 2}, {A::kNothing, A::kSow, A::kTend, A::kStealAtOnce, A::kStealAtOnce}},
		{"raider", {false, false, 2}, {A::kNothing, A::kNothing, A::kTend, A::kStealSlowly, A::kStealAtOnce}},
		{"owner", {true, true, 1}, {A::kBuy, A::kSow, A::kTend, A::kHarvest, A::kHarvest, A::kTend}},
		{"visitor", {true, false, 2}, {A::kNothing, A::kNothing, A::kNothing, A::kStealSlowly, A::kNothingToSteal, A::kNothing}},
	};
	for (const auto& one : cases)
		for (size_t plant = 0; plant < one.byPlant.size(); ++plant) {
			INFO(std::string(one.who), " ", plant);
			CHECK(TapOnPlot(plot(Plant(plant)), one.visit) == one.byPlant[plant]);
		}
}

TEST_CASE("home: a plant's stage, and a plot's price") {
	// Of 100 seconds in all, 50 left is still sprouting and 49 is growing, so the border lies just
	// below half. With no time left to ripen, the withering deadline decides between ripe and
	// withered.
	const struct {
		int ripens, withers; // in so many seconds
		PlantStage stage;
	} cases[] = {{50, 90, PlantStage::kSprouting}, {49, 90, PlantStage::kGrowing}, {0, 1, PlantStage::kRipe}, {0, 0, PlantStage::kWithered}};
	for (const auto& one : cases) {
		PlantCell cell;
		cell.m_ripe = Deadline::In(one.ripens);
		cell.m_withers = Deadline::In(one.withers);
		CHECK(StageInYard(cell, 100) == one.stage);
	}
	CHECK((NextPlotPrice(4)->amount == 100000 && !NextPlotPrice(4)->isIngots));
	CHECK((NextPlotPrice(10)->amount == 100 && NextPlotPrice(10)->isIngots));
	// At 12 there is no next plot, and the result is empty rather than a price of zero; callers
	// must test it before they read an amount.
	CHECK(!NextPlotPrice(12));
}

TEST_CASE_FIXTURE(ManorTest, "manor: its state is read, what doesn't exist is left out, and twice leaves no more nodes") {
	Visit(1);
	Step(1.2f);
	CHECK(FindChild<Label>(FindWindow<GameMenu>(), MenuChild::kMapName)->text() == Str(26516));
	Body state = Body().Byte(1).UInt(1).UInt(2).Text("Theirs").Byte(3).Byte(2);
	state.Byte(1).Byte(9).Byte(4).Zeros(2).Byte(5).Byte(0).Byte(2).Byte(3).Word(1201).Byte(40).Word(1201); // the map has six of its nine
	state.Byte(77).Byte(3).Byte(3).Zeros(5);
	state.Byte(6).Byte(2).Byte(2).UInt(0).UInt(9).Byte(0).Byte(1).Text("Ann").Byte(50).Byte(2);
	Reply(110, state);
	// The state of guild 2 makes the client ask on for area 1. Area 77, which the map lacks, leads
	// to no question.
	CHECK(Sent(110) == "110: 02 02 00 00 00 01 FF");
	CHECK(All<PlantCellNode>().size() == 6);
	CHECK((Plot(1, 3)->GetData().m_opened && !Plot(1, 4)->GetData().m_opened && Plot(1, 4)->GetData().m_openLevel == 5));
	CHECK(Says(Map(), Str(14609, 5)));
	CHECK(Guilds().isMagicFireBurning);
	CHECK((Guilds().plantGuards.at(1).m_hero.name == "Ann" && Guilds().plantGuards[1].m_openLevel == 5));
	const int nodes = CountNodes();
	Reply(110, state);
	CHECK(CountNodes() == nodes);

	const Body plant = Body().Word(1201).UInt(9).Text("Ann").Byte(1).Word(6).Byte(0).Byte(2).UInt(60).UInt(0).Text("Vine").Word(1).Byte(1).Word(0).UInt(0).Byte(1);
	// Brings entries for plots 0, 99 and 3. Plot 0 has seed 0 and plot 99 doesn't exist, so a
	// single cell is left, that of plot 3.
	Reply(110, Body().Byte(2).UInt(2).Byte(1).Byte(3).Byte(0).Word(0).Byte(99).Add(plant).Byte(3).Add(plant));
	CHECK(Guilds().plantAreas.at(0).m_cells.size() == 1);
	CHECK(Plot(1, 3)->childByTag(PlantCellNode::kWaterMark)->position().x == 24);
	CHECK(Plot(1, 3)->childByTag(PlantCellNode::kPestMark)->position().x == -24);
	Reply(110, Body().Byte(11).UInt(2).Byte(1).Byte(3).Word(1202).Word(1).Byte(1).Word(3).UInt(0).UInt(0).Byte(1).UInt(0).Byte(1));
	CHECK(Plot(1, 3)->GetData().m_seedId == 1201);
	CHECK(Plot(1, 3)->childByTag(PlantCellNode::kFruit));
	Reply(110, Body().Byte(11).UInt(2).Byte(1).Byte(3).Word(0));
	CHECK(!Plot(1, 3)->childByTag(PlantCellNode::kPlant));

	// The two messages number the posts differently. Post 1 in message 13 leaves Ann alone at
	// index 1, while post 1 in message 22 a few lines on removes her. Post 4 in message 22 is
	// beyond the two known ones and changes nothing.
	Reply(110, Body().Byte(22).UInt(2).Byte(4).UInt(0));
	Reply(110, Body().Byte(13).UInt(2).Byte(1).Byte(1).UInt(0));
	CHECK((Guilds().plantGuards.size() == 2 && Guilds().plantGuards[1].m_hero.id == 9));
	Reply(110, Body().Byte(22).UInt(2).Byte(1).UInt(0));
	CHECK(!Says(Map(), "Ann"));
	// Post 3 of message 13 becomes index 2 and makes the list grow to three; post 200 is dropped
	// instead of stretching the list.
	for (int post : {3, 200}) Reply(110, Body().Byte(13).UInt(2).Byte(post).Byte(1).UInt(8).Byte(0).Byte(1).Text("Bea").Byte(50).Byte(2)); // posts that the list lacked
	CHECK((Guilds().plantGuards.size() == 3 && Guilds().plantGuards[2].m_hero.name == "Bea"));

	for (int turn = 0; turn < 2; ++turn) Reply(56, Body().Byte(3).Word(1));
	CHECK(All<PlantCellNode>().size() == 60);
}

TEST_CASE_FIXTURE(ManorTest, "manor: a member sows, waters, harvests and is thanked") {
	Visit(1);
	const Point place = Plot(0, 9)->position();
	// He starts 200 away, so the tap must first make him walk. The bar opens once he is near
	// enough, and being still more than 120 away shows that he didn't go all the way to the plot.
	Map()->PlaceHero(Map()->Flip(place - Point{200, 0}));
	Tap(Plot(0, 9)->toWindow({0, 79}));
	CHECK(!FindWindow<PlantOprLayer>());
	Step(1);
	CHECK(GameMap::MyHeroNode()->position().distanceTo(place) > 120); // one step
	REQUIRE(FindWindow<PlantOprLayer>());
	PutInSlot(DataMgr::GetInstance()->GetEquip().FindPackageItemById(1201), 611, 1); // the cell acts with what it shows
	TapWare(FindWindow<PlantOprLayer>(), 0);
	// The item in the bag has become 611 since the bar opened, yet the message carries B1 04, low
	// byte first, which is 0x04B1 or 1201. After it come area 0 and plot 9.
	CHECK(Sent(110) == "110: 03 01 00 00 00 B1 04 00 09");
	Settle();

	for (int index : {9, 5}) {
		Use(*this, PlotTag(0, index));
		Press(101);
		// Watering takes time: nothing may leave after one second, and the message must be out by
		// 2.3. Both plots then count for the task, whose progress becomes 2.
		Step(1);
		CHECK(Sent(110) == "");
		Step(1.3f);
		CHECK(Sent(110) == Format("110: 04 01 00 00 00 00 %02X", index));
	}
	Settle();
	CHECK(Guilds().tasks.at(0).m_progress == 2);
	MsgDealMgr::QueryTakeFactionTaskAward(1);
	Leap(130);
	Settle();
	CHECK(Guilds().tasks.empty());
	Shot("manor_ripe");
	Sent();
	Use(*this, PlotTag(0, 9));
	// On a ripe plot the tap itself harvests, without a button in between.
	CHECK(Sent(110) == "110: 07 01 00 00 00 00 09");
}

TEST_CASE_FIXTURE(ManorTest, "manor: bars, questions and timed actions outlive their object harmlessly") {
	Visit(2);
	// Each case leaves something unfinished; BuildAnew then brings the manor's state in again, and
	// goOn finishes what still needs a tap. Cases whose action runs by itself keep the empty goOn.
	std::function<void()> goOn = [] {};
	SUBCASE("a bar") {
		Use(*this, PlotTag(0, 5));
		goOn = [&] { Press(102); };
	}
	SUBCASE("a question") {
		Use(*this, PlotTag(0, 5));
		Press(103);
		goOn = [&] { Confirm(); };
	}
	SUBCASE("stealing") { Use(*this, PlotTag(0, 1)); }
	SUBCASE("the fire") {
		Use(*this, kFireTag);
		Press(105);
	}
	SUBCASE("the tree") {
		Use(*this, kTreeTag);
		Settle();
		// In the raider's case below button 104 is grey and starts nothing. Here answer 20 comes
		// before the press, so that there is an action to interrupt.
		Reply(110, Body().Byte(20).UInt(2).Byte(1));
		Press(104);
	}
	SUBCASE("a change of the scene") {
		Use(*this, PlotTag(0, 1));
		EnterManor(*this, 2);
	}
	BuildAnew();
	goOn();
	// 22 seconds outlast the slowest action here, a theft of about 10, so one that survived the
	// rebuilding would have sent its message by now.
	for (int second = 0; second < 22; ++second) Leap(1);
	CHECK(Sent(110) == "");
	CHECK(!FindWindow<PlantOprLayer>());
}

TEST_CASE_FIXTURE(ManorTest, "manor: a raider's actions") {
	Visit(2);
	Use(*this, kTreeTag);
	Press(104); // grey
	// Both messages, 14 and 15, are the questions asked on opening the tree; the grey button adds
	// none.
	CHECK(Sent(110) == "110: 14 02 00 00 00; 110: 15 02 00 00 00");
	Use(*this, kFireTag);
	Press(105);
	Reply(110, Body().Byte(17).UInt(2).Byte(2)); // another was quicker
	Step(5.3f);
	CHECK(Sent(110) == "110: 0F 02 00 00 00");

	Use(*this, kFireTag);
	Use(*this, PlotTag(0, 1)); // beside the bar: it closes, and the plot hears it
	CHECK(!FindWindow<PlantOprLayer>());
	Step(10.3f);
	CHECK(Sent(110) == "110: 08 02 00 00 00 00 01");
}

TEST_CASE_FIXTURE(ManorTest, "manor: the tree keeps six notes, and a paid prayer is asked about") {
	Visit(1);
	Use(*this, kTreeTag);
	Settle();
	auto* window = FindWindow<PlantGodTreeOprLayer>();
	Body tree = Body().Byte(18).UInt(1).UInt(11).UInt(10).UInt(4).Zeros(2).UInt(5).Byte(1).Byte(1).Word(30).Text("Tree").Text("Gifts").Byte(8);
	for (char note = 'a'; note < 'i'; ++note) tree.Text({note});
	Reply(110, tree);
	CHECK(window->childByTag(0)->childByTag(2)->size().width == 0);
	Sent();
	Tap(window, 101);
	Tap(TheOnly<NoteDialog4>(InGameLayer()->parent()), 102);
	CHECK(Sent(110) == "110: 13 01 00 00 00 02");
	Settle();
	// Puts the notes back to the known a to h, whatever Settle brought, before one more is added.
	// The newest goes first and the list is cut at six, so f, g and h fall out.
	Reply(110, tree);
	Reply(110, Body().Byte(19).UInt(1).Byte(2).Byte(1).Byte(0).Word(60).Text("Heard").Text("new").UInt(5));
	CHECK(Guilds().godTree.m_log == std::vector<std::string>{"new", "a", "b", "c", "d", "e"});
	CHECK((Guilds().godTree.m_prayPrice == 60 && Guilds().godTree.m_level == 5));
	Step(0.5f);
	Tap(window, 101);
	CHECK(Tipped(15233));
}

TEST_CASE_FIXTURE(ManorTest, "manor: a guard's window shows its own post, or its lock") {
	Visit(1);
	Guilds().ClearFactionList(); // the player came in without looking at it
	Use(*this, kFirstPostTag + 1);
	auto* window = FindWindow<FactionGuardLayer>();
	CHECK(Says(window, Str(15212)));
	// This guard stands at post 2 and the window shows post 1, so the window must go on saying
	// that its post is empty.
	Reply(110, Body().Byte(22).UInt(1).Byte(2).UInt(9).Byte(0).Byte(1).Text("Ann").Byte(50).Byte(2));
	CHECK(Says(window, Str(15212)));
	Tap(window, 102);
	Settle();
	CHECK((Says(window, Str(26420) + MyHero().name) && Says(window, "Willow Wardens")));
	Tap(window, 101);
	Settle();
	CHECK((Guilds().plantGuards.at(1).m_hasDetail && Guilds().plantGuards[1].m_hero.name == MyHero().name));
	InGameLayer()->removeChildByTag(52);
	Tap(window, 100);

	// The post at index 4 needs level 5, which guild 1 hasn't reached. The next test taps the same
	// post at guild 2, which has that level, and finds it open.
	Use(*this, kFirstPostTag + 4);
	Shot("manor_locked_post");
	CHECK(Says(FindWindow<FactionGuardLayer>(), Str(26473) + "5" + Str(26474)));
}

TEST_CASE_FIXTURE(ManorTest, "manor: another guild's posts are open by its level, also without the list of guilds") {
	Visit(2); // of level 5
	Guilds().ClearFactionList();
	Use(*this, kFirstPostTag + 4);
	CHECK(Says(FindWindow<FactionGuardLayer>(), Str(15212)));
	CHECK_FALSE(Says(FindWindow<FactionGuardLayer>(), Str(26473)));
}

TEST_CASE_FIXTURE(ManorTest, "home: a plant is sown, sped up, ripens and withers") {
	GoHome();
	Use(*this, PlotTag(2));
	TapWare(FindWindow<PlantOprLayer>(), 1);
	// 06 10 is 0x1006, low byte first: seed 4102, for plot 2.
	CHECK(Sent(335) == "335: 1F 02 06 10");
	Settle();
	Sent();
	Use(*this, PlotTag(2));
	Press(111);
	Confirm();
	CHECK(Sent(335) == "335: 20 02 03");
	Settle();
	// The plant ripens in 180 seconds and withers in 200. The checks further down depend on both:
	// 180 seconds make it ripe, and 20 more wither it.
	const auto grow = [&](int seed) { Reply(335, Body().Byte(30).Byte(2).Word(seed).Byte(0).UInt(180).UInt(200).Byte(2).Byte(0)); };
	grow(4102);
	Use(*this, PlotTag(2));
	// The question is opened about 4102, then 4101 takes its place. Confirming must send nothing,
	// or the player would pay for a plant he wasn't asked about.
	Press(111);
	grow(4101);
	Sent();
	Confirm(); // about what grew there before
	CHECK(Sent(335) == "");

	Reply(335, Body().Byte(30).Byte(2).Word(4101).Byte(0).UInt(180).UInt(200).Byte(2).Byte(0));
	CHECK(Plot(2)->childByTag(PlantCellNode::kBarBack)->childByTag(PlantCellNode::kBar)->size().width == doctest::Approx(0.7 * 70));
	Sleep(180);
	Step(1.1f);
	CHECK(Says(Plot(2), Str(26413)));
	Leap(20);
	CHECK((Says(Plot(2), Str(28270)) && !Says(Plot(2), Str(26413))));
	Use(*this, PlotTag(2));
	CHECK(All<MenuItem>(FindWindow<PlantOprLayer>()).size() == 1);

	// Plots are bought in order: a tap on locked plot 7 offers the next one, plot 4, at the 100000
	// that NextPlotPrice(4) gives.
	Use(*this, PlotTag(7));
	CHECK(Says(TheOnly<DialogOKCancel>(), Str(28318, 100000, Str(23855))));
	Confirm();
	Settle();
	CHECK(Plot(4)->GetData().m_opened);

	Step(0.5f);
	Use(*this, PlotTag(7));
	m_network = [](const qov_NetMsg&) { return false; };
	Confirm();
	Step(2);
	Use(*this, PlotTag(7));
	CHECK(All<DialogOKCancel>().empty()); // what the next one costs, only the answer tells
	m_network = {};
	// The refusal ends the wait, and the price is still 200000 because that plot wasn't bought.
	Reply(335, Body().Byte(22).Byte(0)); // or a refusal
	Step(0.5f);
	Use(*this, PlotTag(7));
	CHECK(Says(TheOnly<DialogOKCancel>(), Str(28318, 200000, Str(23855))));
}

TEST_CASE_FIXTURE(ManorTest, "home: a visitor steals only with a home of his own") {
	PlayVeteran();
	EnterYard(*this, 501);
	for (bool hasHome : {false, true}) {
		MyHero().IsOpenJiaYuan = hasHome;
		Sent();
		Use(*this, PlotTag(0));
		Step(5.3f);
		CHECK(Sent(335) == (hasHome ? "335: 26 00" : ""));
	}
	Use(*this, kFirstPostTag);
	CHECK(!FindWindow<FactionGuardLayer>());
	for (bool isOpened : {false, true}) {
		Reply(335, Body().Byte(1).Byte(isOpened));
		CHECK(Tipped(28310) == isOpened);
	}
}

TEST_CASE_FIXTURE(ManorTest, "home: the light before its door leads in wherever it is tapped") {
	constexpr int kYard = 205, kRoom = 211;
	GoHome();
	const Point door = Map()->Flip(DataConsts::GetInstance()->GetMapPathDataById(kYard)->gates.back().pos);
	for (float height : {0.f, 50.f, 90.f}) {
		Tap(Map()->toWindow(door + Point{0, height}));
		// Gives him up to 6 seconds to walk to the door; Settle in each round lets the change of
		// scene come through.
		for (int i = 0; i < 60 && MyHero().sid == kYard; ++i) {
			Step(0.1f);
			Settle();
		}
		CHECK(MyHero().sid == kRoom);
		sample::MoveToScene(Play(), kYard);
		Settle();
		Shot("yard");
	}
}

TEST_CASE_FIXTURE(ManorTest, "home: a hired guard is asked about when his time is over") {
	GoHome();
	Use(*this, kFirstPostTag);
	auto* window = FindWindow<FactionGuardLayer>();
	Tap(window, 104);
	Settle();
	Shot("yard_hired");
	CHECK(Says(window, "Plum"));
	Tap(window, 105);
	CHECK(Tipped(28316));
	Sent();
	Sleep(3600);
	// The hour is over, and within about a second the client asks by itself; no tap is needed.
	Step(1.1f);
	CHECK(Sent(335) == "335: 23");
	Settle();
	CHECK(Says(window, Str(15212)));
}

TEST_CASE_FIXTURE(ManorTest, "home: the storehouse ignores slots and lists that don't exist") {
	Game();
	std::vector<PItem>& seeds = DataMgr::GetInstance()->GetEquip().jiaYuanLists[0];
	// The list has slots 0 to 199, so the entry for slot 200 is skipped and the one after it must
	// still be read correctly.
	Reply(335, Body().Byte(27).Byte(0).Byte(2).Byte(200).Word(4101).Byte(1).Byte(199).Word(4102).Byte(3));
	Reply(335, Body().Byte(27).Byte(3).Byte(0));
	REQUIRE(seeds.size() == 200);
	CHECK((seeds[199].m_id == 4102 && seeds[199].m_num == 3 && seeds[199].m_pos == 199));
	// The message just before names list 3, which doesn't exist; it mustn't end up in the bag.
	CHECK(Bag().size() != 200);
	Reply(335, Body().Byte(25).Byte(0).Byte(199).Word(4102).Byte(0));
	CHECK(seeds[199].m_id == 0);
}

TEST_CASE_FIXTURE(ManorTest, "home: furniture is placed when it is owned, else tried out") {
	GoHome();
	sample::MoveToScene(Play(), 211);
	Settle();
	Use(*this, kFirstFurnitureTag);
	CHECK(!FindWindow<RoomOprLayer>());
	const int nodes = int(All<FurnCellNode>().size());
	FindWindow<GameMenu>()->Tap(MenuButton::kDecorateRoom);
	Settle();
	CHECK(int(All<FurnCellNode>().size()) == nodes);
	auto* place = Map()->childByTag<FurnCellNode>(kFirstFurnitureTag);
	Sent();

	Use(*this, kFirstFurnitureTag);
	// Ware 1 isn't owned: it is shown, turned and taken away on the client alone, and no message
	// leaves. Ware 0 is owned, and placing it sends A1 0F, which is 4001.
	TapWare(FindWindow<RoomOprLayer>(), 1);
	Shot("room_tried_out");
	CHECK(place->GetData().id == 4002);
	Tap(place, FurnCellNode::kTurn);
	Tap(place, FurnCellNode::kTakeAway);
	CHECK(place->GetData().id == 0);
	CHECK(Sent(335) == "");

	Use(*this, kFirstFurnitureTag);
	TapWare(FindWindow<RoomOprLayer>(), 0);
	CHECK(Sent(335) == "335: 2E 01 A1 0F 00 00 00");
	Settle();
	Sent();
	for (int button : {FurnCellNode::kTurn, FurnCellNode::kTakeAway}) {
		Use(*this, kFirstFurnitureTag);
		Tap(place, button);
		Settle();
	}
	CHECK(Sent(335) == "335: 30 01 00 01 01; 335: 2F 01 00");

	// A piece of another home has the place of one of his own.
	Reply(335, Body().Byte(44).Byte(1).UInt(MyHero().id + 1).Byte(Home().level).Byte(1).Byte(0).Word(4001).Byte(0).UInt(0));
	Use(*this, kFirstFurnitureTag);
	CHECK(!FindWindow<RoomOprLayer>());
	// The owner's id in that message is one above the hero's, so this counts as a visit:
	// decorating ends and taps on furniture open nothing.
	CHECK(!Home().isDecorating);
}

TEST_CASE_FIXTURE(ManorTest, "worship: a statue takes the taps on it, and keeps its looks") {
	struct Visitor : Node {
		int taps = 0;
		void Count() { ++taps; }
	};
	Play();
	RefPtr<Visitor> visitor = Create<Visitor>();
	WorshipModel model;
	model.id = 2;
	model.hero.id = 9;
	model.hero.name = "Ann";
	model.hero.professional = 1;
	WorshipNode* statue = WorshipNode::create();
	statue->InitData(model);
	statue->SetClickCallback({visitor.get(), &Visitor::Count});
	statue->setPosition(GameMap::MyHeroNode()->position() + Point{120, 0});
	Map()->addChild(statue, 1);
	model.hero.name = "Bob";
	statue->UpdateData(model);
	Step();
	Shot("statue");
	// The statue takes taps up to about 40 from its middle: 39 hits, 41 misses, which makes one
	// call.
	for (float x : {39.f, 41.f}) Tap(statue->toWindow({x, 60}));
	CHECK(visitor->taps == 1);
	CHECK((Says(statue, "Ann") && statue->GetData().hero.name == "Bob"));
}
