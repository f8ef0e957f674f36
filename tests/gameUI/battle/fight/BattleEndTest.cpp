/*
 * Plays battles on the Fight fixture by handing in server messages and checks what is on the
 * screen once they are over. Message 21 opens a battle, 22 plays a round and 23 ends it; Step and
 * Until let the frames pass in between. Reward lines, tips and windows that arrive during a fight
 * are held until the map is back, so several tests look both before and after that moment. Victory
 * builds the body of a won battle, and RewardLines reads the shown lines back as one string.
 */
#include "control/text/EffectStrokeLabel.h"
#include "data/ItemMgr.h"
#include "data/Texts.h"
#include "data/records/Item.h"
#include "data/stores/CMainMenu.h"
#include "engine/draw/Texture.h"
#include "engine/platform/Files.h"
#include "gameUI/battle/fight/BattleStatTips.h"
#include "gameUI/battle/tower/ClimbTowerFirstPassLayer.h"
#include "gameUI/main/guide/FuncPushMgr.h"
#include "gameUI/social/chat/ChatMiniShowLayer.h"
#include "gameUI/social/friends/SocialMainLayer.h"
#include "shell/GameScene.h"
#include "tests/gameUI/battle/fight/Fight.h"
#include "tests/support/Pixels.h"
#include "tests/support/TempFolder.h"
#include "world/characters/qov_hero.h"
#include "world/map/GameMap.h"

using namespace engine;

// Being weak, the symbol may be absent: without a sanitizer in the build its address is null,
// which the last test asks for before it calls it.
extern "C" [[gnu::weak]] size_t __sanitizer_get_current_allocated_bytes();

// Goes by capacity, not size, because that is what the strings occupy; the extra byte is for the
// terminator. The last test takes this off the total, so that a growing log doesn't look like a
// leak.
static size_t BytesOf(const std::vector<std::string>& lines) {
	size_t bytes = lines.capacity() * sizeof(std::string);
	for (const std::string& line : lines) bytes += line.capacity() + 1;
	return bytes;
}

// From below; the parts of a line have a bar between them.
static std::string RewardLines() {
	std::string text;
	float y = 0;
	for (Node* child : FindWindow<BattleStatTips>()->childByTag(1)->children()) {
		// The same height as the child before means the same line, hence the bar. This needs the
		// parts of a line to be neighbours among the children. The first child gets no separator,
		// as the text is still empty.
		if (!text.empty()) text += child->position().y == y ? "|" : "; ";
		y = child->position().y;
		text += static_cast<CEffectStrokeLabel*>(child)->label()->text();
	}
	return text;
}

// The byte 1 marks a victory. The values are experience, event or team experience, coins, the
// pet's experience, potential and prestige, in this order; a counted list of item ids follows, by
// default an empty one.
static Body Victory(std::initializer_list<int> values, const Body& items = Body().Byte(0)) {
	Body body = Body().UInt(0).Byte(1);
	for (int value : values) body.UInt(value);
	return body.Add(items);
}

TEST_CASE_FIXTURE(Fight, "battle end: the rewards are shown on the map, the experience on top") {
	Dress();
	const std::string item = "You got " + ItemMgr::GetInstance()->getItem(501)->m_name;
	// Values of zero give no line, and the pet's share is named beside the hero's experience or
	// not at all: 30 for the pet with 0 for the hero shows nothing. The second value, 5, needs an
	// event type to appear, 4 for the team and 2 for an event. Item 65000 gets no line, and
	// neither does a lost battle.
	const struct {
		Body end;
		int event;
		std::string lines;
	} cases[] = {
		{Victory({120, 0, 0, 30, 0, 0}, Body().Byte(2).Word(501).Word(65000)), 0, item + "; Experience +120, your pet +30"},
		{Victory({0, 5, 1, 30, 2, 3}), 0, "Prestige +3; Potential +2; Coins +1"},
		{Victory({0, 5, 0, 0, 0, 0}), 4, "Team experience +5"},
		{Victory({0, 5, 0, 0, 0, 0}), 2, "Event experience +5"},
		{Body().UInt(0).Byte(0).UInt(120), 0, ""},
	};
	for (const auto& one : cases) {
		DataMgr::GetInstance()->GetMainMenu().manyTimesExpType = one.event;
		Open();
		Reply(23, one.end);
		Step(0.9f);
		CHECK(Game()->IsBattle());
		// 0.9 seconds after the message the battle is still on and nothing is shown; after 1.4 the
		// map is back, with the lines.
		CHECK(RewardLines() == "");
		Step(0.5f);
		CHECK(!Game()->IsBattle());
		CHECK(RewardLines() == one.lines);
		// Lets the lines of this case go, as the next one expects none at first.
		Step(2.5f);
	}
}

TEST_CASE_FIXTURE(Fight, "battle end: lines and tips wait for it") {
	Open();
	// A bar closes a line, so "c", which has none behind it, isn't shown.
	Reply(203, Body().Text("a|b|c"));
	Reply(207, Body().Text("1,120,30;1,0,30;3,501,5,x,5;"));
	Reply(210, Body().Text("Well fought"));
	Step(1);
	CHECK(Tips() == "");
	CHECK(RewardLines() == "");
	Reply(23);
	Step(1.8f);
	CHECK(RewardLines() == "a; b; You got experience:120, your pet 30; You got " + ItemMgr::GetInstance()->getItem(501)->m_name + "X5");
	CHECK(Tips() == "Well fought");
}

TEST_CASE_FIXTURE(Fight, "battle end: rewards in text form") {
	Dress();
	const std::string item = "You got |" + ItemMgr::GetInstance()->getItem(501)->m_name;
	// An entry counts when a semicolon closes it, so "4,5" gives nothing. Neither do an experience
	// of 0, an amount of -1, an unknown item or an item entry with too few fields. The amount is
	// added as X5, but left out when it is 1.
	const std::pair<const char*, std::string> cases[] = {
		{"1,120;1,120,30;1,0,30;", "You got experience:120; You got experience:120, your pet 30"},
		{"3,501,5,x,5;3,501,1,x,1;3,65000,1,x,1;", item + "|X5; " + item},
		{"9,4,100;7,2;2,-1;4,5", "You got coins:100; You got points:2"},
		{"3,501,5;", ""},
	};
	for (const auto& one : cases) {
		// No battle is open, so the lines are there without a Step, and the check expects those of
		// this message alone.
		Reply(207, Body().Text(one.first));
		CHECK(RewardLines() == one.second);
	}
}

// In an automatic battle a command 22 would go out about a second into the turn. After the first
// 23 neither the round nor the second 23 may bring that about, so no 22 is among what was sent.
TEST_CASE_FIXTURE(Fight, "battle end: once it has begun nothing more is played or sent") {
	Opening opening;
	opening.isAuto = true;
	opening.type = 53;
	Open(opening);
	Reply(23);
	Reply(22, Round{{AttackOn(9, 3, Blow{10}.Alone())}}.Message());
	Reply(23);
	CHECK(!Battle()->IsPlaying());
	Step(3);
	CHECK(Sent() == "204: 01; 256: 0B");
}

// Tries five kinds of ending at 125 moments of a round, from 0 to 3.1 seconds. Kind 0 is the plain
// end, 1 an end with another battle waiting, 2 a battle begun anew after a login, 3 a change of
// scene, and 4 that change with a battle waiting.
TEST_CASE_FIXTURE(Fight, "battle end: whatever comes at whatever frame, the map is played again") {
	const Body otherScene = Body().Word(2).Word(400).Word(700).Byte(0).Byte(0);
	Round round{{AttackOn(9, 3, Blow{5000}.Alone(), 4, 9)}};
	round.speeches = {Body().Byte(3).Text("Missed!")};
	Dress();
	BattleLayer::Params().m_speedUpRate = 4;
	const auto endsSoon = [&] {
		// Battle() alone isn't enough: messages still held back would mean that the map isn't
		// being played again yet.
		REQUIRE(Until([] { return !Battle() && !GameScene::Current()->HoldsMessages(); }, 0.1f));
		CHECK(!Game()->IsBattle());
	};
	const auto nextComes = [&] {
		// The first line-up has a fighter at 7 and the next one hasn't, so an empty 7 tells that
		// the second battle is the one on the screen.
		REQUIRE(Until([] { return Battle() && !On(7); }, 0.1f));
		CHECK(Game()->IsBattle());
		Reply(23);
	};
	const Body next = Opening{{HeroOn(9, kMe), MonsterOn(1)}}.Message();

	for (int frame = 0; frame < 125; ++frame)
		for (int kind = 0; kind < 5; ++kind) {
			// Kinds 3 and 4 run at 25 of the 125 moments, which makes 425 battles instead of 625.
			if (kind >= 3 && frame % 5 != 0) continue; // these load a map
			CAPTURE(frame);
			CAPTURE(kind);
			Open();
			Reply(22, round.Message());
			Step(float(frame) * 0.025f);
			// Must come before the opening below, which is then taken as this battle's new start
			// and needs no 23 for the old one.
			if (kind == 2) Battle()->AwaitRestart(); // as after a repeated login
			if (kind == 1 || kind == 2 || kind == 4) Reply(21, next);
			if (kind < 2) Reply(23);
			if (kind >= 3) Reply(10, otherScene);
			if (kind == 1 || kind == 2) nextComes();
			endsSoon();
		}
}

// Doctest runs the body anew for each subcase, so the lines, the tip, the tower window and the
// effect are waiting afresh whenever one of the endings is tried.
TEST_CASE_FIXTURE(Fight, "battle end: what waited for it comes whatever ends it, and behind the last of several") {
	Open();
	Reply(203, Body().Text("a|b|"));
	Reply(210, Body().Text("Well fought"));
	Reply(214, Body().Byte(9).Word(12).Byte(0)); // a floor of the tower is cleared
	FuncPushMgr::GetInstance()->createPushEffectByIndex(4);
	const auto hasCome = [] { return IsWindowOpen<ClimbTowerFirstPassLayer>(); };
	SUBCASE("his flight") {
		// Fighter 9 does action 9, running away, with success; no message 23 follows.
		Reply(22, Round{{Body().Byte(9).Byte(9).Byte(1)}}.Message());
		REQUIRE(Until([] { return !Battle(); }));
	}
	SUBCASE("a repeated login, after which nothing is heard of it") {
		Battle()->AwaitRestart();
		// No further message comes here, so the battle has to give up waiting by itself.
		REQUIRE(Until([] { return !Battle(); }));
	}
	SUBCASE("a map change") {
		Reply(10, Body().Word(2).Word(400).Word(700).Byte(0).Byte(0));
		Step(1.2f);
		CHECK(!Battle());
		FinishLoading();
	}
	SUBCASE("another battle waits") {
		Reply(21, Opening{{HeroOn(9, kMe), MonsterOn(1)}}.Message());
		Reply(23);
		REQUIRE(Until([] { return Battle() && !On(7); }));
		// Between two battles nothing may slip out. The inner parentheses make one value of it, as
		// doctest can't take apart an expression with && in it.
		CHECK((!hasCome() && RewardLines() == "" && !FuncPushMgr::GetInstance()->IsPlaying()));
		Reply(23);
		REQUIRE(Until([] { return !Battle(); }));
	}
	Step(0.1f);
	CHECK(hasCome());
	CHECK(FuncPushMgr::GetInstance()->IsPlaying());
	CHECK(RewardLines() == "a; b");
	Step(0.5f);
	CHECK(Tips() == "Well fought");
}

TEST_CASE_FIXTURE(Fight, "battle end: another scene ends those that wait, too") {
	const Body next = Opening{{HeroOn(9, kMe), MonsterOn(1)}}.Message();
	Open();
	Reply(21, next);
	Reply(23);
	// Stops in the gap: the first battle has gone and the one that waits hasn't opened yet.
	REQUIRE(Until([] { return !Battle(); }));
	Reply(21, next); // between the two
	Reply(10, Body().Word(2).Word(400).Word(700).Byte(0).Byte(0));
	FinishLoading();
	Step(1);
	CHECK(!GameScene::Current()->IsInBattle());
	CHECK(!Game()->IsBattle());
}

TEST_CASE_FIXTURE(Fight, "battle end: the hero stands where the server has put him last") {
	// Message 61 puts the hero of this id at x and 300. The id is looked up at the call, so a map
	// must be there.
	const auto put = [this](int x) { Reply(61, Body().UInt(FindWindow<GameMap>()->GetHeroData().id).Word(x).Word(300).Byte(0)); };
	Open();
	put(500);
	Reply(21, Opening().Message());
	Reply(23);
	REQUIRE(Until([] { return !Battle(); }));
	put(700); // between the two
	REQUIRE(Until([] { return Battle(); }));
	Reply(23);
	REQUIRE(Until([] { return !Battle(); }));
	// 500 came during the first battle and 700 before the second opened; going back to a place
	// remembered from earlier would give 500.
	CHECK(GameMap::MyHeroNode()->position().x == 700);
}

TEST_CASE_FIXTURE(Fight, "battle end: of many that were fought meanwhile only the last are shown, but all their rewards") {
	Open();
	for (int battle = 0; battle < 20; ++battle) {
		Reply(21, Opening{{HeroOn(9, kMe), MonsterOn(1)}}.Message());
		Reply(22, Round{{AttackOn(9, 1, Blow{5000}.Alone())}}.Message());
		Reply(23, Victory({1, 0, 0, 0, 0, 0}));
		// The queue stays at three messages or fewer although 60 are handed in, so older fights
		// are dropped unseen while their rewards are kept.
		CHECK(GameScene::Current()->m_fightMsgs.size() <= 3);
	}
	// Battle() is null between two battles as well, so the wait is for the end of them all.
	REQUIRE(Until([] { return !GameScene::Current()->IsInBattle(); }));
	const std::string lines = RewardLines();
	// Each victory brings one experience and thus one line with a single plus sign, which makes
	// 20.
	CHECK(std::count(lines.begin(), lines.end(), '+') == 20);
}

TEST_CASE_FIXTURE(Fight, "battle end: news that come after it are shown at once") {
	Open();
	Reply(23);
	REQUIRE(Until([] { return !Battle(); }));
	for (const char* line : {"a|", "b|"}) Reply(203, Body().Text(line));
	Step(0.2f);
	CHECK(RewardLines() == "a; b");
}

TEST_CASE_FIXTURE(Fight, "battle end: the social window that was opened over it is an ordinary one again") {
	Opening opening;
	opening.isAuto = true;
	Open(opening);
	Tap(FindWindow<ChatMiniShowLayer>(), ChatMiniShowLayer::kSocial);
	auto* window = FindWindow<SocialMainLayer>();
	REQUIRE(window);
	// While the battle is on, the window has to lie above it to be seen; after the end it must
	// return to its own height.
	CHECK(window->z() > BattleLayer::kPlace.z);
	Reply(23);
	REQUIRE(Until([] { return !Battle(); }));
	CHECK(window->z() == SocialMainLayer::kPlace.z);
	window->SelPageByIndex(SocialMainLayer::kMailPage);
	CHECK(window->GetSelectedPage() == SocialMainLayer::kMailPage);
}

TEST_CASE_FIXTURE(Fight, "battle end: the next battle finds its pictures, the next hero doesn't") {
	static const char* const kGround = "BattleUI/BattleLayerBg.qelp";
	const TempFolder folder;
	savePng(folder.write(kGround, ""), pixels::bitmap("RG\n"));
	files::addSearchPath(folder.path());
	Open();
	// A weak pointer doesn't keep the picture alive, so it shows whether anything else still does.
	const WeakPtr<Texture> ground = textures().load(kGround);
	REQUIRE(ground);
	for (int battle = 0; battle < 2; ++battle) {
		Reply(23);
		REQUIRE(Until([] { return !Battle(); }));
		Step(4); // by now what nobody uses has gone
		CHECK(ground);
		Open();
	}
	// Leaving the account gives up what was kept for the next battle, and the picture goes with
	// the unused ones.
	GameScene::Current()->LeaveAccount();
	Step(4);
	CHECK_FALSE(ground);
}

TEST_CASE_FIXTURE(Fight, "battle end: a hundred battles leave nothing behind") {
	size_t early = 0, now = 0;
	for (int battle = 0; battle < 100; ++battle) {
		Open();
		Reply(22, Round{{SkillOn(9, 5, {Struck(3, {5000}), Struck(1, {10}, 4)}), AttackOn(4, 7, Blow{5}.Alone())}}.Message());
		Reply(23, Victory({1, 0, 0, 0, 0, 0}));
		REQUIRE(Until([] { return !Battle(); }, 0.2f));
		// Empties the record of what was sent, which would otherwise grow with the battles.
		Sent();
		// Without the sanitizer this stays 0 and the check below holds by itself.
		now = __sanitizer_get_current_allocated_bytes ? __sanitizer_get_current_allocated_bytes() - BytesOf(LogLines()) : 0;
		// The measure is taken after eleven battles, so that what is allocated once and kept
		// doesn't count.
		if (battle == 10) early = now;
	}
	// 89 battles lie between the two readings, so a leak of 45 bytes in each, 4005 in all, is
	// already too much.
	CHECK(now <= early + 4000);
}
