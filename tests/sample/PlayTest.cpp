/*
 * Plays the game against the sample server, from single gains to whole fights, weddings and new
 * logins. Play and PlayVeteran return the server's Hero, while MyHero() and the stores hold what
 * the game has learnt of him. A test changes the server's hero, sends a request or taps a window,
 * and calls Settle so that the messages are dealt with before it compares the two sides. Where
 * something takes game time, it steps on second by second up to a limit.
 */
#include "control/Window.h"
#include "control/dialogs/DialogOKCancel.h"
#include "control/dialogs/NoteDialog1.h"
#include "data/records/Map.h"
#include "data/records/Task.h"
#include "data/stores/CAccount.h"
#include "data/stores/CChallenge.h"
#include "data/stores/CCopy.h"
#include "data/stores/CEquip.h"
#include "data/stores/CFaction.h"
#include "data/stores/CHero.h"
#include "data/stores/CPet.h"
#include "data/stores/CSocial.h"
#include "data/stores/DataMgr.h"
#include "data/tables/DataConsts.h"
#include "desktop/Finger.h"
#include "gameUI/activity/goals/ShenQiLayer.h"
#include "gameUI/battle/dungeon/CopySweepLayer.h"
#include "gameUI/battle/fight/BattleLayer.h"
#include "gameUI/battle/fight/BattleMainMenu.h"
#include "gameUI/main/menu/GameMenu.h"
#include "gameUI/main/menu/GoTo.h"
#include "gameUI/main/menu/MenuButtons.h"
#include "gameUI/main/talk/NPCChatDialog.h"
#include "gameUI/social/marriage/MarriageSelectPage.h"
#include "net/Common.h"
#include "net/RecordReaders.h"
#include "net/ScriptCalls.h"
#include "net/activity/Arena.h"
#include "net/activity/DailyActivities.h"
#include "net/activity/DiceBoard.h"
#include "net/activity/ShenQi.h"
#include "net/battle/Duels.h"
#include "net/battle/Dungeon.h"
#include "net/hero/Bag.h"
#include "net/hero/Equipment.h"
#include "net/hero/Footprints.h"
#include "net/hero/Transform.h"
#include "net/hero/YaoLing.h"
#include "net/main/NpcTalk.h"
#include "net/pet/PetOperations.h"
#include "net/social/Guild.h"
#include "net/social/Marriage.h"
#include "net/world/Scenes.h"
#include "sample/server/Records.h"
#include "sample/server/activity/Daily.h"
#include "sample/server/hero/Gear.h"
#include "shell/GameScene.h"
#include "shell/LuaMgr.h"
#include "tests/gameUI/hero/Playing.h"
#include "tests/support/GameTest.h"
#include "tests/support/SampleLink.h"
#include "tests/support/Sent.h"
#include "world/map/GameMap.h"
#include "world/paths/AutoPathMgr.h"

using namespace sample;

TEST_CASE("sample: no request is answered by two files") { CHECK(Answers::Doubles() == ""); }

TEST_CASE_FIXTURE(GameTest, "sample: the game follows the server's hero through gains and levels") {
	Hero& hero = Play();
	CHECK(MyHero().name == hero.name);
	// He has 100 ingots, so 101 is refused and takes none of them; after the 30 the game shows 70.
	CHECK(!Pay(hero, kIngots, 101));
	CHECK(Pay(hero, kIngots, 30));
	GiveExp(hero, 300000);
	Settle();
	CHECK(MyHero().DetailData.yuanbao == 70);
	CHECK(hero.level == 23);
	CHECK(MyHero().level == hero.level);
	CHECK(MyHero().DetailData.exp == hero.exp);
	CHECK(MyHero().zhanDouLi == StatsOf(hero).power);
}

TEST_CASE_FIXTURE(GameTest, "sample: the bag stacks, and gives or takes all or nothing") {
	Hero& hero = Play([](Hero& poor) { poor.bag.resize(3); });
	// The 120 take two slots of the three. Two of item 1001 don't fit in the one that is left, and
	// then not even one may be put there, as the check of slot 2 shows.
	CHECK(GiveItem(hero, 611, 120));
	CHECK(!GiveItem(hero, 1001, 2));
	CHECK(GiveItem(hero, 611, 78));
	CHECK(!BagItem(hero, 2));
	// The bag holds 120 + 78 = 198, so asking for 199 takes nothing. The 100 then empty the first
	// slot and leave 98.
	CHECK(!TakeItem(hero, 611, 199));
	CHECK(TakeItem(hero, 611, 100));
	CHECK(!BagItem(hero, 0));
	CHECK(CountItems(hero, 611) == 98);
}

TEST_CASE_FIXTURE(GameTest, "sample: the game reads each record to its last byte") {
	const auto isReadWhole = [](Body record, auto read) {
		// The byte added here shows errors both ways. A right reader leaves exactly this one; one
		// that reads too far eats it, and one that stops early leaves more.
		qov_Stream stream = record.Byte(0).Stream();
		read(stream);
		return stream.Left() == 1;
	};
	Hero& hero = PlayVeteran();
	for (const CItem* known : DataConsts::GetInstance()->GetItemList()) {
		CAPTURE(known->m_id);
		PItem item;
		CHECK(isReadWhole(ItemRecord(MakeItem(known->m_id)), [&](qov_Stream& body) { MsgDealMgr::ReadItemData(&item, body); }));
	}
	// Both readers fill the same HeroData, the basic part first, as the game holds them in one
	// record.
	HeroData read;
	CHECK(isReadWhole(HeroBasicRecord(hero), [&](qov_Stream& body) { MsgDealMgr::ReadHeroBasicData(body, read); }));
	CHECK(isReadWhole(HeroDetailRecord(hero), [&](qov_Stream& body) { MsgDealMgr::ReadHeroDetailData(body, read); }));
	REQUIRE(read.VecFightPet.size() == 3);
	CHECK(read.VecFightPet[2].name == "Stone turtle");
}

// The first answer of an NPC, and of the question that follows.
static void Ask(GameTest& game, int npc, int choice = 0) {
	MsgDealMgr::QueryNpcChatOpen(npc, npc, 0);
	// The number of an option is made of the NPC and the choice: choice 1 of NPC 132 is 1321.
	MsgDealMgr::QueryNpcChatOption(10 * npc + choice);
	game.Settle();
	// Not every answer asks back, so the dialog may be missing. Its button sends a further
	// request, which needs the second Settle.
	if (DialogOKCancel* question = finger::find<DialogOKCancel>(InGameLayer())) game.Tap(question, 101);
	game.Settle();
}

TEST_CASE_FIXTURE(GameTest, "sample: the storyteller makes a veteran, who then finds an apprentice, a spouse and an hour for the wedding") {
	constexpr int kGao = 100, kWen = 131, kHong = 132;
	Play();
	// A new hero gets neither an apprentice nor a spouse from them, so what they do for him later
	// is due to the storyteller.
	for (int npc : {kWen, kHong}) Ask(*this, npc);
	const CSocial& social = DataMgr::GetInstance()->GetSocial();
	CHECK((social.m_TeachAndStuData.empty() && !social.couple.IsMarried));

	Ask(*this, kGao);
	CHECK(MyHero().level == 90);
	CHECK(MyHero().FactionName == "Willow Wardens");
	// The game's pets are counted against those of the server's hero.
	CHECK(DataMgr::GetInstance()->GetPet().pets.size() == Play().pets.size());
	Shot("veteran");
	for (int npc : {kWen, kHong}) Ask(*this, npc);
	CHECK((social.m_TeachAndStuData.size() == 1 && social.couple.IsMarried));
	Ask(*this, kHong, 1);
	CHECK(FindWindow<MarriageSelectPage>());
	Shot("wedding_hours");

	// The menu's button shows whether an hour is booked: it must come with the booking and go with
	// the divorce.
	const auto hasBooked = [] { return FindWindow<GameMenu>()->FindButton(MenuButton::kWeddingStart) != nullptr; };
	MsgDealMgr::RequestReserverMarrage(MarriageOp::kBook, 2, 10);
	Settle();
	CHECK(hasBooked());
	Ask(*this, kHong); // now for a divorce
	CHECK_FALSE(hasBooked());
}

TEST_CASE_FIXTURE(GameTest, "sample: 'Wear' puts on only what is better, and scolds nobody") {
	Hero& hero = PlayVeteran();
	const int power = StatsOf(hero).power;
	// Tries every piece in the bag. The veteran already wears the best he has, so one wrong swap
	// would change his power, and a refusal would show as a tip.
	for (size_t slot = 0; slot < hero.bag.size(); ++slot)
		if (hero.bag[slot].IsEquip()) MsgDealMgr::QueryPutOnEquip(int(slot));
	Settle();
	CHECK(StatsOf(hero).power == power);
	CHECK(Tips() == "");

	const int worn = hero.worn[HeroData::kWeaponSlot].m_id;
	hero.bag[0] = MakeItem(PlainWeapon(hero)); // alone it is what the player wants
	MsgDealMgr::QueryPutOnEquip(0);
	Settle();
	// It is an exchange: the weapon he wore comes to lie in the slot that the new one left.
	CHECK((hero.worn[HeroData::kWeaponSlot].m_id == PlainWeapon(hero) && hero.bag[0].m_id == worn));
}

TEST_CASE_FIXTURE(GameTest, "sample: what the game recommends makes the hero stronger") {
	constexpr int kSword = 5, kFirstRobeOfWarriors = 123;
	Hero& hero = Play([](Hero& warrior) {
		// The profession comes first, since the bag of the veteran must hold the warriors' robe
		// that is looked for below.
		warrior.profession = kSword;
		MakeVeteran(warrior);
	});
	const auto recommended = std::find_if(hero.bag.begin(), hero.bag.end(), [](const PItem& item) { return item.m_id == kFirstRobeOfWarriors; });
	REQUIRE(recommended != hero.bag.end()); // its lines make it worth more than the better cloth that is worn
	// Taken before the request, because hero is the server's own record and changes with it.
	const int power = StatsOf(hero).power;
	MsgDealMgr::QueryPutOnEquip(int(recommended - hero.bag.begin()));
	Settle();
	CHECK(StatsOf(hero).power > power);
}

TEST_CASE_FIXTURE(GameTest, "sample: bells call their pets from the bag, too") {
	Hero& hero = Play();
	for (const auto& [bell, calls] : {std::pair{2376, 1}, {2377, 1}, {2378, 10}}) {
		const size_t pets = hero.pets.size();
		GiveItem(hero, bell);
		// The next line looks for the bell in the game's bag, where it isn't until the server's
		// message has been read.
		Settle();
		MsgDealMgr::QueryItemUse(ItemStore().FindPackageItemById(bell), 1, UseOn::kHero);
		Settle();
		// The first two bells call one pet each, the third ten at once.
		CHECK(hero.pets.size() == pets + size_t(calls));
		CHECK(CountItems(hero, bell) == 0);
	}
}

TEST_CASE_FIXTURE(GameTest, "sample: automatic walks know each gate that stands on a map") {
	Play();
	const DataConsts& consts = *DataConsts::GetInstance();
	// An int, as a uint8_t could never pass UINT8_MAX and the loop wouldn't end. Numbers without a
	// map are skipped below.
	for (int scene = 0; scene <= UINT8_MAX; ++scene) {
		const MapInfo* map = consts.GetMapPathDataById(scene);
		if (!map) continue;
		for (const MapGateData& gate : map->gates) {
			CAPTURE(scene);
			CAPTURE(gate.targetScene);
			const int known = consts.FindMapInfoBySceneID(scene);
			REQUIRE(known >= 0);
			const auto& gates = consts.GetMapPathInfoList()[size_t(known)].gates;
			// A gate counts as known if both its position and its target are in the list that the
			// automatic walks use.
			CHECK(std::any_of(gates.begin(), gates.end(), [&](const MapGateData& one) { return one.pos == gate.pos && one.targetScene == gate.targetScene; }));
		}
	}
}

TEST_CASE_FIXTURE(GameTest, "sample: steps that are still under way when the scene changes don't count in the new one") {
	Hero& hero = Play();
	// There is no Settle after this, so the game still believes in the old scene when it sends the
	// step below. If the server took the step for scene 2, the hero would stand in a gate.
	MoveToScene(hero, 2);
	const int x = hero.x, y = hero.y;
	MsgDealMgr::QueryHeroMove(Msg::kMove, 2380, 760); // a gate there
	Settle();
	CHECK((hero.scene == 2 && hero.x == x && hero.y == y));
}

TEST_CASE_FIXTURE(GameTest, "sample: who hunts by himself goes from fight to fight, and each is fought as the one before") {
	Hero& hero = Play([](Hero& strong) { strong.level = 40; });
	MoveToScene(hero, 2);
	Settle();
	Tap(FindWindow<GameMenu>()->FindButton(MenuButton::kHook));
	int fights = 0;
	for (int second = 0; second < 240 && fights < 4; ++second) {
		// A fight is counted when its window appears, not for each second that it lasts.
		const bool wasFighting = FindWindow<BattleLayer>();
		Step(1);
		if (wasFighting || !FindWindow<BattleLayer>()) continue;
		Settle();
		// Auto is tapped in the first fight alone. The check after it runs in all four, so the
		// later ones must have kept the mode by themselves.
		if (++fights == 1) Tap(FindWindow<BattleLayer>()->GetBattleMainMenu()->GetAutoModeBtn());
		CHECK(BattleLayer::Params().GetAutoMode());
	}
	CHECK(fights == 4);
}

TEST_CASE_FIXTURE(GameTest, "sample: who has fought one battle on Auto begins the next by hand") {
	MoveToScene(Play([](Hero& strong) { strong.level = 40; }), 2);
	Settle();
	for (const auto& [x, y] : {std::pair{560, 700}, {688, 1008}}) { // two packs of snow foxes
		MsgDealMgr::QueryHeroMove(Msg::kMove, x, y);
		Settle();
		REQUIRE(FindWindow<BattleLayer>());
		// In the second round this proves that the tap in the first fight had no lasting effect.
		CHECK(!BattleLayer::Params().GetAutoMode());
		Tap(FindWindow<BattleLayer>()->GetBattleMainMenu()->GetAutoModeBtn());
		// The limit keeps a fight that never ends from hanging the test; the REQUIRE of the next
		// round would then judge what is left.
		for (int second = 0; second < 120 && FindWindow<BattleLayer>(); ++second) Step(1);
		Step(2);
	}
}

TEST_CASE_FIXTURE(GameTest, "sample: a sweep that has ended doesn't take another dungeon's place") {
	PlayVeteran();
	MsgDealMgr::QueryCopySweep(DungeonOp::kSweep, 2, 1);
	Settle();
	RemoveWindow<CopySweepLayer>();
	// Time for the sweep of dungeon 2 to run out while its window is closed. The question about
	// dungeon 3 must then be answered for 3.
	Step(30);
	MsgDealMgr::QueryCopyMsg(DungeonOp::kSweepInfo, 3);
	Settle();
	CHECK(DungeonStore().sweepCopyId == 3);
}

TEST_CASE_FIXTURE(GameTest, "sample: who taps on pays no more than was said") {
	constexpr int kCard = 2929, kStone = 611;
	Hero& hero = PlayVeteran();
	// With five cards there are enough for a second invitation, so a change of -1 can't come from
	// a lack of them.
	GiveItem(hero, kCard, 5);
	MsgDealMgr::QueryMarriageInfo(MarriageOp::kProposal, 1);
	MsgDealMgr::RequestReserverMarrage(MarriageOp::kBook, 2, 10);
	Settle();
	int loves = 0;
	// Love leaves nothing in the bag to count, so its messages are counted on their way to the
	// game, by packet and by the operation at byte 4.
	m_network = [&](const qov_NetMsg& message) {
		loves += IdOf(message) == Msg::kMarriage && message.bytes[4] == MarriageOp::kLoveFlag;
		return true;
	};
	const struct {
		std::string what;
		std::function<void()> press;
		std::function<int64_t()> count;
		// The change after all six taps together, not after each.
		int64_t change;
	} kCases[] = {
		{"one dig is swept", [] { MsgDealMgr::QueryDailyActivityList(DailyOp::kDoAtOnce, int(Daily::kTreasure)); }, [&] { return PlaysLeft(hero, Daily::kTreasure); }, -1},
		{"a guest gets one card", [&] { MsgDealMgr::AgreeApplyMarrageCard(MarriageOp::kAnswerApplication, int(Crowd(*hero.server)[0]->id), 1); }, [&] { return CountItems(hero, kCard); }, -1},
		{"love takes its time", [] { MsgDealMgr::QueryMarriageInfo(MarriageOp::kLove, 0); }, [&] { return loves; }, 1},
		{"the ring has a last grade", [] { MsgDealMgr::QueryMarriageInfo(MarriageOp::kInfo, 10); }, [&] { return CountItems(hero, kStone); }, -50},
	};
	for (const auto& one : kCases) {
		CAPTURE(one.what);
		const int64_t before = one.count();
		// No Settle between the taps, so the later ones are made before the game knows what the
		// first has done.
		for (int taps = 0; taps < 6; ++taps) one.press();
		Settle();
		CHECK(one.count() - before == one.change);
	}
}

TEST_CASE_FIXTURE(GameTest, "sample: a wait that is over costs nothing to end") {
	PlayVeteran().vipLevel = 0; // in the arena others never wait
	// Both waits run out in this time, so the requests to end them must pass without a tip.
	Step(30);
	MsgDealMgr::QueryRushGateInfo(DiceOp::kEndCooldown, 0);
	MsgDealMgr::QueryArenaList(ArenaOp::kClearCooldown);
	Settle();
	CHECK(Tips() == "");
}

TEST_CASE_FIXTURE(GameTest, "sample: who has too few skill points earns some in the hall of his profession") {
	Hero& hero = Play();
	const int64_t points = Amount(hero, kPotential);
	GoTo::Walk(AutoPathMgr::GetTaskTrackShifu(hero.profession));
	// The walk takes game time; the teacher's dialog opens when the hero gets there.
	for (int second = 0; second < 60 && !FindWindow<NPCChatDialog>(); ++second) Step(1);
	Tap(FindWindow<NPCChatDialog>(), 101);
	Settle();
	REQUIRE(FindWindow<BattleLayer>());
	Tap(FindWindow<BattleLayer>()->GetBattleMainMenu()->GetAutoModeBtn());
	for (int second = 0; second < 120 && FindWindow<BattleLayer>(); ++second) Step(1);
	// The points come with the fight, so they are compared after its window has gone.
	CHECK(Amount(hero, kPotential) > points);
}

// It takes the next id for the next tier.
TEST_CASE_FIXTURE(GameTest, "sample: the forge turns no piece into one of another kind") {
	// The tables are enough here, so nobody logs in.
	Start();
	const DataConsts& consts = *DataConsts::GetInstance();
	for (const CItem* piece : consts.GetItemList()) {
		// There may be no item with the next number, and then there is nothing to compare. Items
		// that can't be worn are passed over as well.
		const CItem* next = consts.getCItemByID(piece->m_id + 1);
		CAPTURE(piece->m_id);
		if (next && MakeItem(piece->m_id).IsEquip()) CHECK(next->m_type == piece->m_type);
	}
}

TEST_CASE_FIXTURE(GameTest, "sample: a veteran's pet gains a star from the pills and the essence that he has") {
	Hero& hero = PlayVeteran();
	// A copy, since the evolution changes the server's pet itself.
	const petProperty before = hero.pets[0].Property;
	MsgDealMgr::QueryPetEvolution(PetOp::kEvolve, 0, {2506, 2506, 2506, 2506});
	Settle();
	CHECK(hero.pets[0].Property.avoluteStar == before.avoluteStar + 1);
}

TEST_CASE_FIXTURE(GameTest, "sample: the arena's records begin with the fight just won") {
	Hero& hero = PlayVeteran();
	// The last of the crowd is the Nine whom the record below names.
	MsgDealMgr::QueryArenaChallenge(ArenaOp::kChallenge, int(Crowd(*hero.server).back()->id), 7, 0);
	Settle();
	REQUIRE(FindWindow<BattleLayer>());
	Tap(FindWindow<BattleLayer>()->GetBattleMainMenu()->GetAutoModeBtn());
	for (int second = 0; second < 120 && FindWindow<BattleLayer>(); ++second) Step(1);
	Settle();
	MsgDealMgr::QueryArenaList(ArenaOp::kRecords);
	Settle();
	// The newest record must stand first, before those that the list had already.
	CHECK(DataMgr::GetInstance()->GetChallenge().m_regList.front().text == "You have beaten Nine.");
}

TEST_CASE_FIXTURE(GameTest, "sample: villagers spar, and what a button can't do is told") {
	Hero& hero = PlayVeteran();
	// With this post he may not invite, which the first button needs for its reason.
	hero.guild.post = GuildPost::kMember;
	static const struct {
		void (*press)();
		const char* reason;
	} kButtons[] = {
		{[] { MsgDealMgr::QueryFactionInvite(1); }, "Your post in the guild doesn't allow that."},
		{[] { MsgDealMgr::QueryMatchWithPlayer(MatchOp::kChallenge, 1, 1); }, "Only villagers spar here."},
		{[] { CallScript("ShowXunFangGongShiLayer"); }, "The table of odds belongs to the game's scripts."},
	};
	for (const auto& button : kButtons) {
		button.press();
		Settle();
		CHECK_MESSAGE(Tips().find(button.reason) != std::string::npos, Tips());
		Step(3); // the next tip waits for this one
	}
	// The same request as the second button's, but with the id of a villager instead of 1, so now
	// it leads to a fight.
	MsgDealMgr::QueryMatchWithPlayer(MatchOp::kChallenge, 1, int(Crowd(*hero.server)[0]->id));
	Settle();
	CHECK(FindWindow<BattleLayer>());
}

TEST_CASE_FIXTURE(GameTest, "sample: a won artifact follows at a tap, also after a new login, and rests at the next") {
	constexpr int kFollow = 103;
	PlayVeteran();
	// The goals are taken before the chapter that they belong to, as its artifact is the prize for
	// them.
	for (int goal : {1, 2}) MsgDealMgr::QueryStageGoalInfo_L(GoalOp::kTakeGoal, 1, goal);
	MsgDealMgr::QueryStageGoalInfo_L(GoalOp::kTakeChapter, 1, 0);
	// The same button is tapped in both rounds, so it must switch: to artifact 1 first, then to 0
	// for none. Each state has to outlast a new login.
	for (int following : {1, 0}) {
		OpenWindow<ShenQiLayer>();
		Settle();
		Tap(FindWindow<ShenQiLayer>(), kFollow);
		Settle();
		CHECK(MyHero().ShenQiId == following);
		GameScene::Current()->ReStartGameLogin(false);
		Settle();
		CHECK(MyHero().ShenQiId == following);
	}
}

TEST_CASE_FIXTURE(GameTest, "sample: villagers who are in the hero's guild are seen to be") {
	PlayVeteran();
	const auto members = [] {
		const std::vector<HeroData>& near = FindWindow<GameMap>()->getNearPlayer();
		// Compares what the game knows of the villagers around with its own hero, so it fails if
		// news of a guild doesn't reach the map.
		return std::count_if(near.begin(), near.end(), [](const HeroData& villager) { return villager.FactionId == MyHero().FactionId; });
	};
	CHECK(members() == 3);
	// Accepting everyone who has applied adds three of the villagers nearby, who must change their
	// guild where they stand.
	MsgDealMgr::QueryFactionDealAllApply(Consent::kAccept);
	Settle();
	CHECK(members() == 6);
}

TEST_CASE_FIXTURE(GameTest, "sample: who founds a guild has seeds for its empty manor") {
	constexpr int kCoinVine = 1201;
	Hero& hero = Play();
	MsgDealMgr::QueryBangPaiCreateByMoney("Night Owls", "");
	// Sent before the first request has been answered; the manor that comes back must be that of
	// the guild just founded.
	MsgDealMgr::QueryFactionZoneInfo();
	Settle();
	CHECK(CountItems(hero, kCoinVine) > 0);
	const FactionZoneInfo& manor = DataMgr::GetInstance()->GetFaction().manorInfo;
	CHECK((manor.level == 1 && manor.value1 == 0 && manor.notes.empty()));
}

TEST_CASE_FIXTURE(GameTest, "sample: the events' buttons are there again after a new login") {
	PlayVeteran();
	Step(1); // the game has looked what can be improved, which has a button too
	// Counts every menu item inside the game menu, so a button that is missing or there twice
	// after the login changes the number.
	const auto buttons = [] { return All<engine::MenuItem>(FindWindow<GameMenu>()).size(); };
	const size_t before = buttons();
	GameScene::Current()->ReStartGameLogin(false);
	Settle();
	CHECK(buttons() == before);
}

TEST_CASE_FIXTURE(GameTest, "sample: a new login finds the spirit core, the shape and the footprints as they were") {
	constexpr int kFoxPaws = 1;
	PlayVeteran();
	// All three are set through requests, so the server must have stored them itself to give them
	// back after the login.
	MsgDealMgr::QueryYaoLingImprove(YaoLingOp::kImprove);
	MsgDealMgr::QueryTransform(TransformOp::kShow);
	MsgDealMgr::QueryEquipFoot(kFoxPaws);
	Settle();
	GameScene::Current()->ReStartGameLogin(false);
	Settle();
	CHECK(MyHero().yaoLing == 1);
	CHECK((MyHero().TransformMonsterId > 0 && MyHero().ShapeState == 0));
	CHECK(MyHero().footId == kFoxPaws);
}

TEST_CASE_FIXTURE(GameTest, "sample: a second player sees the first one leave") {
	Hero& hero = Play();
	Hero& other = Link().Join("Meili");
	MoveToScene(hero, 2);
	Settle();
	CHECK(MyHero().sid == 2);
	// The other player must hear packet 11 exactly once, with the hero's id and a 0 after it.
	CHECK(Link().Heard(other, 11) == std::vector{Body().UInt(hero.id).Byte(0).Bytes()});
}

TEST_CASE_FIXTURE(GameTest, "sample: after a repeated login the villagers are there again; who is played elsewhere gets a dialog, and from there to the login") {
	Play();
	const size_t villagers = FindWindow<GameMap>()->GetNpcDataList().size();
	REQUIRE(villagers > 0);
	for (bool hasMoved : {false, true}) {
		// In the second round the server's hero stands 200 further on, while the game still has
		// him at the old place.
		if (hasMoved) Play().x += 200;
		GameScene::Current()->ReStartGameLogin(false);
		Settle();
		CHECK(FindWindow<GameMap>()->GetNpcDataList().size() == villagers);
	}
	DataMgr::GetInstance()->GetAccount().loginTicket = "stale"; // somebody else has logged in to the account, and plays the hero
	// A second connection enters with the same hero, which throws the first one out.
	EnterWorld(Link().Server().Connect(), Play());
	Step(5);
	const auto* dialog = finger::find<NoteDialog1>(GameScene::Current());
	REQUIRE(dialog);
	Shot("played_elsewhere");
	for (int tries = 0; tries < 2; ++tries) { // his ticket is worth nothing any more
		// The dialog is looked up again in each round, as the one tapped before may be gone. After
		// the second tap the login must be open.
		Tap(finger::find<NoteDialog1>(GameScene::Current()), 101);
		Step(1);
	}
	CHECK(GameScene::Current()->GetLoginConsole());
	CHECK(Tips().find("Please log in again.") != std::string::npos);
	Shot("login_after_elsewhere");
}

TEST_CASE_FIXTURE(GameTest, "sample: its script opens a native window in place of its own, or says that it lacks it") {
	Play();
	LuaMgr::GetInstance()->executeGlobalFunction("ShowMinggeSys");
	Step();
	CHECK(Tips().find("Fate belongs to the game's scripts.") != std::string::npos);
	Shot("lacking");
	// The window is asked for twice with the same tag; the second call must not open another, so
	// there is none at index 1 below.
	REQUIRE(engine::ScriptEngine::current()->runText("for i = 1, 2 do OpenNativeWindow('NoteDialog1', 4711) end"));
	CHECK(InGameLayer()->childByTag<NoteDialog1>(4711));
	CHECK(!finger::find<NoteDialog1>(InGameLayer(), 1));
}
