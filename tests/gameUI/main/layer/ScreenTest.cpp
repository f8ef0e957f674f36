/*
 * Checks the main screen as a whole: effects and bars, the modes that change the map and hold the
 * hero, automatic checks, guides, and the server's unasked messages. Most tests use LayerTest,
 * where the test itself plays the server: they feed in replies or call the layer, then look at the
 * children, their z and tags, and at the messages sent. Sent() and Tips() are read after each
 * step, so that what one step leaves behind doesn't count for the next. The help test plays
 * against the sample server instead.
 */
#include "control/text/AysLabel.h"
#include "data/Texts.h"
#include "data/stores/CEquip.h"
#include "data/stores/CGuide.h"
#include "data/stores/CMainMenu.h"
#include "data/stores/CPet.h"
#include "data/stores/CWorld.h"
#include "gameUI/battle/fight/BattleLayer.h"
#include "gameUI/main/layer/BattleStartAni.h"
#include "gameUI/main/layer/BossHpBar.h"
#include "gameUI/main/settings/HelpLayer.h"
#include "tests/gameUI/main/layer/LayerTest.h"
#include <algorithm>

TEST_CASE("boss: its life is three bars, those below the current one full") {
	// Each bar is a third of the maximum. With 15000 of 30000 a bar is worth 10000: the first is
	// full, the second has 5000 of 10000 and the third is empty. The text counts in whole ten
	// thousands above 10000, so 15000 reads "1 W" while 10000 is written out. A life below zero
	// leaves the bars empty, and the last maximum is so near the limit of int that multiplying it
	// by 3 there would overflow.
	const struct {
		int hp, hpMax;
		std::array<float, 3> fills;
		const char* text;
	} cases[] = {
		{0, 300, {0, 0, 0}, "0/300"},
		{50, 300, {0.5f, 0, 0}, "50/300"},
		{200, 300, {1, 1, 0}, "200/300"},
		{10000, 10000, {1, 1, 1}, "10000/10000"},
		{15000, 30000, {1, 0.5f, 0}, "1 W/3 W"},
		{1, 2, {1, 1, 1}, "1/2"},
		{0, 0, {0, 0, 0}, "0/0"},
		{-2000000000, 2100000000, {0, 0, 0}, "-2000000000/210000 W"},
	};
	for (const auto& one : cases) {
		CAPTURE(one.text);
		CHECK(BossHpBar::Fills(one.hp, one.hpMax) == one.fills);
		CHECK(BossHpBar::LifeText(one.hp, one.hpMax) == one.text);
	}
}

TEST_CASE_FIXTURE(LayerTest, "effects: bars follow their values, and all of them go, also in the middle of a map change") {
	const int before = layer->childCount();
	// Most of these are called twice, because the second call must change what is there and not
	// add another. The string is run again further down, where a map change cuts it short.
	const char* const show = "layer:AddCollectBar(true, 0, 'Digging') layer:AddCollectBar(false, 0.5, '')"
							 "layer:ShowMsBossHpBar(true, 1, 'Wolf', 300, 300, 5, 0, {}) layer:ShowMsBossHpBar(true, 1, 'Wolf', 150, 300, 6, 0, {})"
							 "layer:ShowMsBossBuffIcon(true, {4, 9}) layer:ShowVoiceMac(true) layer:ShowVoiceMac(true) layer:ShowLevelUpEffect() layer:PlayBattleStartAni()";
	engine::Node* battle = PutWindow(kBattle);
	battle->setVisible(false);
	REQUIRE(Script(show) == "");
	CHECK(layer->childByTag(26)->size().width == 285);
	const engine::Node* boss = FindWindow<BossHpBar>();
	// The z of 6 comes from the second call, so it reached the bar that the first had made.
	CHECK(boss->z() == 6);
	// With 150 of 300 each bar is worth 100: the first, child 3, is full and the next, child 4,
	// has 50 of 100.
	CHECK(boss->childByTag(4)->size().width == boss->childByTag(3)->size().width / 2);
	CHECK(boss->childByTag(7)->childByTag(9));
	Step(0.7f);
	// The opening animation brings the hidden battle into view itself, after 0.7 and before 1.0
	// seconds. Until then nothing may show it.
	CHECK(!battle->isVisible());
	Step(0.3f);
	CHECK(battle->isVisible());
	Shot("battle_start");
	Step(1.2f);
	layer->RemoveBattleLayer();
	Shot("bars");
	CHECK(!layer->IsExistExtraLayer());
	Script("layer:RemoveCollectBar() layer:ShowMsBossHpBar(false, 0, '', 0, 0, 0, 0, {}) layer:ShowVoiceMac(false)");
	// Back to the count from the start: the animations have removed themselves, and the rest went
	// when asked to.
	CHECK(layer->childCount() == before);

	Script(show);
	Step(0.6f);
	// The opening animation is in full swing at this moment. The two seconds afterwards give
	// anything it left behind the time to come up.
	MoveTo(11);
	Step(2);
	CHECK((!FindWindow<BattleStartAni>() && !FindWindow<BossHpBar>() && !layer->childByTag(26)));
}

TEST_CASE_FIXTURE(LayerTest, "modes: a cutscene raises the map and holds the hero, until it ends in whatever way") {
	const GameMap* map = FindWindow<GameMap>();
	layer->SetPlotMode(true);
	CHECK(map->z() == 100);
	CHECK(!CanHeroWalk());
	// The map stands at z 1 as a rule, at 100 in a cutscene and at 112 in a battle. The battle
	// wins when both are on, so starting the cutscene again must not bring the map down to 100.
	layer->SetBattleMode(true);
	layer->SetPlotMode(true);
	CHECK(map->z() == 112);
	SUBCASE("after the battle") {
		layer->SetBattleMode(false);
		CHECK(map->z() == 100);
		CHECK(!CanHeroWalk());
		layer->SetPlotMode(false);
	}
	SUBCASE("during the battle") {
		layer->SetPlotMode(false);
		CHECK(map->z() == 112);
		layer->SetBattleMode(false);
	}
	SUBCASE("by a map change") {
		layer->SetBattleMode(false);
		// Here nobody ends the cutscene; the new map alone has to bring back the z and let the
		// hero walk.
		MoveTo(1);
	}
	CHECK(map->z() == 1);
	CHECK(CanHeroWalk());
}

TEST_CASE_FIXTURE(LayerTest, "modes: only at home the player can furnish") {
	engine::Node* tracker = PutWindow(15);
	// Away from home the call does nothing. With scene 47 the same call hides the tracker and the
	// hero, and closing brings both back.
	layer->showHomeBuZhi();
	CHECK(tracker->isVisible());
	MyHero().sid = 47;
	layer->showHomeBuZhi();
	CHECK((!tracker->isVisible() && !GameMap::MyHeroNode()->isVisible()));
	layer->closeHomeBuZhi();
	CHECK((tracker->isVisible() && GameMap::MyHeroNode()->isVisible()));
}

TEST_CASE_FIXTURE(LayerTest, "gains: they fly one after the other, when nothing holds them back") {
	BattleAwardInfo& gains = BattleLayer::Params().m_award;
	gains.firstGain = gains.secondGain = 5;
	gains.itemIds = {611, 612};
	// What flies is known by its z of 90; no other child of the layer may use that.
	const auto flying = [&] { return std::count_if(layer->children().begin(), layer->children().end(), [](engine::Node* one) { return one->z() == 90; }); };
	layer->StartGetItemOrMoneyCheck();
	// Each subcase sets one of three obstacles, and each alone must be enough. They are all lifted
	// afterwards, whichever was set.
	SUBCASE("a battle") { PutWindow(kBattle); }
	SUBCASE("the scripts") { Script("G_ISPAUSE_ITEMTOBAG_ANI = true"); }
	SUBCASE("the scene") { MyHero().sid = 166; }
	Step(2);
	CHECK((flying() == 0 && gains.firstGain == 5));
	layer->RemoveBattleLayer();
	Script("G_ISPAUSE_ITEMTOBAG_ANI = false");
	MyHero().sid = 164;
	Step(1.1f);
	// In scene 164 the two gains fly, but the items stay in their list. They follow after the
	// change to another map, which shows that they were held back and not lost.
	CHECK(flying() == 2);
	Step(2);
	CHECK((flying() == 0 && gains.itemIds.size() == 2));
	MoveTo(11);
	Step(1.1f);
	CHECK((flying() == 2 && gains.itemIds.empty()));
}

TEST_CASE_FIXTURE(LayerTest, "checks: a suggestion stays while its item is in the bag; the fighting pet is fed when the player wants it") {
	DataMgr& data = *DataMgr::GetInstance();
	std::vector<PItem>& bag = data.GetEquip().GetPackageList();
	bag.assign(3, PItem());
	// Index 0 is left empty on purpose: the search has to pass over an item without an id.
	bag[1].m_id = 2375;
	bag[2].m_id = 750;
	PutWindow(25);
	layer->StartAutoUseItemCheck();
	Leap(16);
	CHECK(layer->childByTag(25));
	MyHero().level = 30; // too old for that one
	Leap(16);
	CHECK(!layer->childByTag(25));

	std::vector<PetData>& pets = data.GetPet().pets;
	pets.resize(2);
	pets[1].pos = 4;
	pets[1].state = PetData::kFight;
	const auto feeds = [&](int setting, int loyalty) {
		data.GetWorld().settings[34] = setting;
		pets[1].Property.loyal = loyalty;
		Script("layer:AutoUseFood()");
		return Sent(25).substr(0, 12);
	};
	CHECK(feeds(0, 69) == "");
	CHECK(feeds(1, 70) == "");
	// The second byte is the pet's pos, 4, and not its index in the list, 1. Loyalty 70 is still
	// enough, so the pet is fed from 69 downwards, and only with the setting on.
	CHECK(feeds(1, 69) == "25: 06 04 02");
}

TEST_CASE_FIXTURE(LayerTest, "guides: windows close by their place, but for the guide's own") {
	const int tags[] = {9, 25, 33, 34, 35, 36, 39, 41, 42, 44, 45, 46, 47, 48, 49, 55, 60, 61, 63, 67, 69, 75, 91, 105};
	// Opens all the places anew before each call, then lists those that are still open in the
	// order of tags. 105 survives each of the calls below, and a guide with a window of its own
	// keeps that one too: 15 keeps 35 and 6 keeps 69.
	const auto staying = [&](int guide) {
		for (int tag : tags) PutWindow(tag);
		layer->ChooseLayer(guide);
		std::string open;
		for (int tag : tags)
			if (layer->childByTag(tag)) open += std::to_string(tag) + ' ';
		return open;
	};
	CHECK(staying(-1) == "105 ");
	CHECK(staying(0) == "105 ");
	CHECK(staying(15) == "35 105 ");
	CHECK(staying(6) == "69 105 ");
	CHECK(layer->IsExistExtraLayer());
	// With this window there the answer is no, although others are still open.
	PutWindow(5004);
	CHECK(!layer->IsExistExtraLayer());
	DataMgr::GetInstance()->GetGuide().isGuiding = true;
	// While a guide runs, 9 and 25 close but the places from 33 on stay.
	CHECK(staying(-1).substr(0, 9) == "33 34 35 ");
}

TEST_CASE_FIXTURE(LayerTest, "guides: the server starts them now, or for later") {
	CGuide& guides = DataMgr::GetInstance()->GetGuide();
	const auto start = [&](int index) {
		Reply(191, Body().Word(index));
		return Sent(145);
	};
	// The message that sets the guide back to none. The number follows the 2F with its low byte
	// first, so guide 24 is sent as 18 and 25 as 19.
	const std::string none = "145: 2F 00 00 00 00";
	CHECK(start(37) == "");
	CHECK((layer->GetGuideNum() == 37 && !BattleLayer::Params().m_autoMode));
	// A locked auto mode stays on, while the same guide switched an unlocked one off.
	BattleLayer::Params().m_autoMode = BattleLayer::Params().m_autoLocked = true;
	start(37);
	CHECK(BattleLayer::Params().m_autoMode);
	BattleLayer::Params() = {};
	CHECK(start(105) == "");
	CHECK(start(8) == none);
	CHECK(start(24) == none + "; 145: 2F 18 00 00 00");
	CHECK(!guides.isGuiding);

	// The first call only notes guide 25 for later and sends nothing; the second finds it noted
	// and starts it.
	CHECK(start(25) == "");
	CHECK((guides.isPending && guides.pendingIndex == 25));
	CHECK(start(25) == none + "; 145: 2F 19 00 00 00");
	CHECK((guides.isGuiding && guides.guideIndex == 25));

	// In a battle a guide is noted but not started. Once the battle is over, 31 starts and takes
	// the place of the 38 that was waiting.
	PutWindow(kBattle);
	CHECK(start(38) == none);
	CHECK((!guides.isGuiding && guides.pendingIndex == 38));
	layer->RemoveBattleLayer();
	start(31);
	CHECK((guides.isGuiding && guides.guideIndex == 31 && guides.pendingIndex == 31));

	Reply(191, Body().Word(109));
	CHECK(Sent(222) == "222: 05 01");
	MyHero().level = 1;
	Reply(191, Body().Word(1004));
	CHECK(Tips() == Str(22638).substr(Str(22638).find('|') + 1));
}

TEST_CASE_FIXTURE(LayerTest, "main screen: what the server says unasked") {
	DataMgr& data = *DataMgr::GetInstance();
	Reply(132, Body().Byte(1).Text("Fine"));
	Reply(132, Body().Byte(0).Text("Too far"));
	// Only the refusal is told; the text of the success before it is swallowed.
	CHECK(Tips() == "Too far");

	Reply(230, Body().Byte(1).UInt(600).Word(2));
	CHECK((data.GetMainMenu().GetManyTimesExpResetTime() == 600 && data.GetMainMenu().GetManyTimesExpShowType() == 2));
	Reply(230, Body().Byte(2));
	CHECK(data.GetMainMenu().GetManyTimesExpResetTime() == 0);

	// This takes the dialog's place first. The two below have to be added beside it, which the
	// count of two more proves, and must not push it out.
	layer->TipsYuanBao();
	const int before = layer->childCount();
	Reply(230, Body().Byte(3).Text("The server rests tonight."));
	layer->ChallengeBaZhu("Lord Wu");
	CHECK(layer->childCount() == before + 2);
	CHECK(layer->childByTag(kDialog));

	Reply(240, Body().Byte(1));
	CHECK(layer->IsHooking());
	Reply(240, Body().Byte(0));
	CHECK(!layer->IsHooking());
	Reply(240, Body().Byte(1));
	// Moving the stick ends the hooking, both on the layer and in the stored data.
	layer->RockerCallBack({1, 0});
	CHECK((!layer->IsHooking() && !data.GetWorld().isHook));
}

TEST_CASE_FIXTURE(LayerTest, "players: the actions on one nearby") {
	HeroData other;
	other.id = 9;
	const auto act = [&](int action) {
		layer->SelNearPlayerCallBack(action, other);
		return Sent();
	};
	CHECK(act(GameLayer::kLookAt).substr(0, 4) == "201:");
	const std::string invitation = act(GameLayer::kTeamUp);
	// The invitation depends on whether the other is in a team already, so the same action now
	// sends something else.
	other.TeamId = 9;
	CHECK(act(GameLayer::kTeamUp) != invitation);
	CHECK(act(GameLayer::kSpar).substr(0, 3) == "33:");
	// In this scene sparring is refused with a tip, and nothing goes to the server. Action 8 is
	// unknown and does nothing at all.
	MyHero().sid = 51;
	CHECK(act(GameLayer::kSpar) == "");
	CHECK(Tips() == Str(14400));
	CHECK(act(8) == "");
	Listen("SetEnterJiaYuanPlayerId EnterJiaYuanScene");
	act(GameLayer::kVisitHome);
	// The order matters: the scripts have to know whose home it is before the scene is entered.
	CHECK(Heard() == "SetEnterJiaYuanPlayerId(9) EnterJiaYuanScene()");
}

TEST_CASE_FIXTURE(GameTest, "help: the server's topics, and the text of the tapped one") {
	Play();
	HelpLayer* help = OpenWindow<HelpLayer>();
	const auto* titles = help->childByTag<ObjScrollView>(HelpLayer::kTitlesTag);
	const auto* text = help->childByTag<ObjScrollView>(HelpLayer::kTextTag);
	// The window opens at once, while the topics come from the server, so both lists are empty
	// until the reply has been handled.
	CHECK((titles->GetCellNum() == 0 && text->GetCellNum() == 0));
	Settle();
	REQUIRE(titles->GetCellNum() == 6);
	const float threeLines = text->getCellByIndex(0)->getSize().height - 10;
	Tap(titles->getCellByIndex(1)->childByTag(100));
	// The first topic is shown unasked and has three lines; the second has two. Without the margin
	// of 10 the height goes with the lines, so 60 would become about 40, give or take a tenth.
	CHECK(text->getCellByIndex(0)->getSize().height - 10 == doctest::Approx(threeLines * 2 / 3).epsilon(0.1));
	Tap(help, 101);
	CHECK(!FindWindow<HelpLayer>());
}
