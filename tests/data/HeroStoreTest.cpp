/*
 * Checks the rules that CHero keeps for scenes, teams, mounts, wings, the realm and medals. The
 * tests fill the store or the hero directly, call one rule and compare the order of ids or a
 * number. Some results depend on earlier calls: the scene kind is remembered between scenes, and
 * team changes build on each other.
 */
#include "data/stores/CEquip.h"
#include "data/stores/CHero.h"
#include "data/tables/DataConsts.h"
#include "tests/data/StoreTest.h"

static HeroData Hero(int id, int level = 0, int teamId = 0) {
	HeroData hero;
	hero.id = id;
	hero.level = level;
	hero.TeamId = teamId;
	return hero;
}

TEST_CASE_FIXTURE(StoreTest, "hero: the kind of a special scene") {
	const struct {
		int scene, kind;
	} walk[] = {
		{1, 0}, {45, 8}, {52, 8}, {57, 8}, // unknown scenes keep the last kind
		{56, 0}, {57, 0}, {46, 9}, {47, 7}, {51, 6}, {53, 5}, {170, 5}, {54, 3}, {55, 3}, {61, 1}, {69, 1}, {70, 13}, {71, 14}, {72, 14}, {73, 15}, {74, 16}, {75, 16}, {76, 17}, {77, 18}, {78, 1}, {120, 1}, //
		{121, 4}, {150, 4}, {161, 2}, {162, 10}, {165, 10}, {166, 2}, {173, 2}, {174, 11}, {175, 12}, {179, 12}, {201, 19}, {202, 21}, {203, 22}, {204, 23}, {207, 23}, {211, 24}, {214, 24}, {218, 25}, {14, 0}, //
	};
	// The steps share one store, so their order matters: scene 57 gives 8 after 52 but 0 after 56.
	for (auto& step : walk) {
		CAPTURE(step.scene);
		MyHero().sid = step.scene;
		CHECK(data.GetHero().IsInSpaicialScene() == (step.kind != 0));
		CHECK(data.GetHero().GetSceneType() == step.kind);
	}
}

TEST_CASE_FIXTURE(StoreTest, "hero: who is in the team") {
	CHero& store = data.GetHero();
	store.myHero = Hero(1, 30);
	// Without a team the hero's own level and record stand in for the team's.
	CHECK(store.GetTeamLevel() == 30);
	CHECK(store.GetTeamLeader().id == 1);
	CHECK_FALSE(store.IsLeader());

	store.UpdateTeamData(1, Hero(1, 30), true);
	store.UpdateTeamData(2, Hero(2, 41), true);
	store.UpdateTeamData(3, Hero(3, 50), true);
	store.UpdateTeamData(4, Hero(4, 90), true); // no room
	// Three members fill the team, so the fourth was turned away.
	CHECK(store.TeamFull());
	CHECK(store.team[1].face == 1);
	store.team[2].isAFK = true;
	// The member who is AFK is left out: (30 + 41) / 2 = 35.5, cut to 35.
	CHECK(store.GetTeamLevel() == 35);

	// The lead passes to 2 without moving anyone: 2 keeps index 1, and the former leader at index
	// 0 is marked AFK.
	store.UpdateTeam(2, 0);
	CHECK(store.GetTeamLeader().id == 2);
	CHECK(store.team[0].isAFK);
	CHECK_FALSE(store.IsLeader());
	store.UpdateTeamData(2, {}, false);
	CHECK(store.GetTeamerNum() == 2);
	CHECK_FALSE(store.TeamFull());
	store.UpdateTeamData(4, Hero(4), true); // the empty place stays
	// A member who leaves turns into an entry with id 0, so the list keeps its length and loops
	// over it can meet empty places.
	CHECK(Ids(store.team) == std::vector<int>{1, 0, 3});

	std::vector<HeroData> list{Hero(5, 0, 7), Hero(0), Hero(7, 0, 7), Hero(1, 0, 7)};
	store.SortTeam(list);
	// The own hero 1 comes first, then 7, whose id equals its team id, then the other member; the
	// empty entry goes last.
	CHECK(Ids(list) == std::vector<int>{1, 7, 5, 0});

	BrifHeroInfo applicant;
	applicant.id = 9;
	// The same call switches between adding and removing: the applicant is in, out and in again.
	for (size_t left : {1u, 0u, 1u}) {
		store.UpdateApplayList(applicant, false);
		CHECK(store.applications.size() == left);
	}
}

TEST_CASE_FIXTURE(StoreTest, "hero: a low level has no team") {
	// The text holds the lowest level and the message, divided by '|'. Level 15 itself is enough.
	DataConsts::GetInstance()->UpdateResourceStr(22638, "15|from level 15");
	MyHero().level = 14;
	data.GetHero().SetMyTeamID(7);
	CHECK(MyHero().TeamId == 0);
	MyHero().level = 15;
	data.GetHero().SetMyTeamID(7);
	CHECK(MyHero().TeamId == 7);
	// The text lies in the shared DataConsts instance, so the limit is taken out again.
	DataConsts::GetInstance()->UpdateResourceStr(22638, "");
}

TEST_CASE_FIXTURE(StoreTest, "hero: owned mounts stand first, and what they are worth") {
	CHero& store = data.GetHero();
	// The list is still empty here, and the call isn't remembered: 3 ends up among the mounts that
	// aren't owned.
	store.UpdateHorseGetState(3);
	for (int id : {5, 3, 4, 2}) store.serverHorses.emplace_back().id = id;
	store.UpdateHorseGetState(5);
	store.UpdateHorseGetState(4);
	CHECK(Ids(store.serverHorses) == std::vector<int>{4, 5, 2, 3});
	CHECK(store.FindHorse(9) == -1);

	ServerHorseList& horse = store.serverHorses[0];
	horse.BasicHP = 10, horse.BasicRecovery = 3, horse.BasicDamage = 4;
	CHECK(store.GetHorsePower(4, 0, 1) == 19);
	CHECK(store.GetHorsePower(9, 0, 1) == 0);

	ServerChiBang wings;
	wings.BasicHP = 10, wings.BasicRecovery = 3, wings.BasicAttack = 4, wings.BasicSpeed = 3, wings.BasicMimgZhong = 1, wings.BasicBaoJi = 1;
	CHECK(store.GetBattlePowerByServerChiBang(wings) == 31); // 13 + 4.5 + 2, cut; + 2; * 1.5, cut
	// With these values a plain int sum would overflow; the result has to stop at INT32_MAX
	// instead of turning negative.
	for (int* value : {&wings.BasicHP, &wings.BasicRecovery, &wings.BasicAttack, &wings.BasicShanBi, &wings.BasicBaoJi, &store.serverHorses[0].BasicRecovery, &store.serverHorses[0].BasicDamage}) *value = INT32_MAX;
	CHECK(store.GetBattlePowerByServerChiBang(wings) == INT32_MAX);
	CHECK(store.GetHorsePower(store.serverHorses[0].id, 0, 0) == INT32_MAX);
}

TEST_CASE_FIXTURE(StoreTest, "hero: the realm rises with its item in the bag") {
	JingJieInfo& realm = data.GetHero().jingJie;
	std::vector<PItem>& bag = data.GetEquip().packageList;
	bag.resize(2);
	// Both stacks count together: 2 + 2 meets the price of 4 but not that of 5.
	bag[0].m_id = bag[1].m_id = 834;
	bag[0].m_num = bag[1].m_num = 2;
	realm.itemId = 834;
	realm.itemNum = 4;
	CHECK_FALSE(data.GetHero().IsJingJieCanUpgrate()); // there is no next level
	realm.next.grade = 1;
	CHECK(data.GetHero().IsJingJieCanUpgrate());
	realm.itemNum = 5;
	CHECK_FALSE(data.GetHero().IsJingJieCanUpgrate());
	// A price of 0 with an empty bag still gives no upgrade.
	realm.itemNum = 0;
	bag.clear();
	CHECK_FALSE(data.GetHero().IsJingJieCanUpgrate());
}

TEST_CASE_FIXTURE(StoreTest, "hero: medals of one value stand as the swaps leave them") {
	std::vector<MedalInfo>& medals = data.GetHero().medals;
	for (int value : {5, 5, 9, 1}) {
		MedalInfo& medal = medals.emplace_back();
		medal.id = int(medals.size());
		medal.value = value;
	}
	data.GetHero().SortMedalList();
	// Medal 3 changes places with medal 1, which puts 1 behind 2 although both are worth 5. A
	// stable sort would give 3, 1, 2, 4 and fail.
	CHECK(Ids(medals) == std::vector<int>{3, 2, 1, 4});
}
