/*
 * Checks the plain records: how they turn into text and back, what they answer about themselves,
 * and how they behave with damaged or missing data. Text records write their fields with a comma
 * after each, and lists put their length first. Reading has to cope with text that ends early or
 * claims too much. Lookups by index return an empty value when out of range, and a hero's map node
 * goes along with moves but not with copies.
 */
#include "data/records/Copy.h"
#include "data/records/Figure.h"
#include "data/records/Friends.h"
#include "data/records/Hero.h"
#include "data/records/Task.h"
#include "world/UrvaAnim.h"
#include "world/characters/MonsterNode.h"
#include "world/characters/qov_hero.h"
#include <doctest/doctest.h>

static CopyAwardData Award(std::vector<int> ids, std::vector<std::string> texts) {
	CopyAwardData award;
	award.kind = 28;
	award.flag = -1;
	award.amountA = 3, award.amountB = 4, award.amountC = 5;
	award.prize = 6;
	// Copied before ids is moved from in the next line.
	award.counts = ids;
	award.ids = std::move(ids);
	award.texts = std::move(texts);
	return award;
}

TEST_CASE("records: an award keeps everything as text") {
	CopyAwardData plain;
	plain.kind = 28;
	CHECK(plain.ToStr() == "28,0,0,0,0,0,0,0,0,0,0,");
	// After kind and flag come amountB, amountC, amountA and prize, then five lists: the ids 5 and
	// 6, an empty one, the counts, another empty one and the texts.
	CHECK(Award({5, 6}, {"x"}).ToStr() == "28,-1,4,5,3,6,2,5,6,0,2,5,6,0,1,x,");

	for (const CopyAwardData& award : {plain, Award({7}, {}), Award({}, {"宠物", "", "[c4]剑[/c]"})}) {
		CopyAwardData back;
		back.FromStr(award.ToStr());
		CHECK(back.ToStr() == award.ToStr());
		CHECK(back.amountC == award.amountC);
		CHECK(back.texts == award.texts);
	}
}

TEST_CASE("records: an award's text from elsewhere") {
	CopyAwardData award = Award({5}, {"a"});
	award.FromStr("1,2,3,4,5,6,2,8,9,0,0,0,1,b,");
	// FromStr doesn't clear the lists, so a clean result needs a new record.
	CHECK(award.ids == std::vector<int>{5, 8, 9}); // added to what is there
	CHECK(award.texts == std::vector<std::string>{"a", "b"});

	CopyAwardData comma; // a comma inside a text splits it
	comma.FromStr(Award({}, {"a,b"}).ToStr());
	// The length 1 is written before the text, so reading stops after "a" and the "b" is lost.
	CHECK(comma.texts == std::vector<std::string>{"a"});

	std::string whole = Award({5, 6}, {"x", "y"}).ToStr();
	for (size_t size = 0; size < whole.size(); ++size) {
		CopyAwardData cut;
		cut.FromStr(whole.substr(0, size));
		// The whole text holds two ids, two counts and two texts; a cut one must not make up more.
		CHECK(cut.ids.size() + cut.counts.size() + cut.texts.size() <= 6);
	}
	CopyAwardData hostile;
	hostile.FromStr("1,2,3,4,5,6,2000000000,7,");
	// The list claims two billion entries but the text ends after one. Reading stops there and
	// doesn't fill up the rest.
	CHECK(hostile.ids == std::vector<int>{7});
}

TEST_CASE("records: hit points read back what they wrote") {
	UnitHitData hit;
	// The id comes first, then the x and y of the four default points.
	CHECK(hit.ToStr() == "0,0,100,0,10,0,40,0,70,");
	hit.id = 304;
	// This float needs all of its 24 bits, so writing only six digits would fail the check below.
	hit.points[2] = {0.1f, -1234567.875f};
	UnitHitData back;
	back.FromStr(hit.ToStr());
	CHECK(back.id == 304);
	CHECK(back.points[2] == hit.points[2]);
	CHECK(back.points[3] == engine::Point{0, 70});
}

TEST_CASE("records: a quest's target as text") {
	TaskTrackData task;
	task.SetTrackData("12,30,40,7");
	CHECK(task.SceneId == 12);
	CHECK(task.PosX == 30);
	CHECK(task.PosY == 40);
	CHECK(task.OpVal == 7);
	CHECK(task.State == 0);
	task.SetTrackData("-1,4");
	CHECK(task.State == TaskTrackData::kOpensWindow);
	CHECK(task.PopLayerIdx == 4);
	// A text that opens a window leaves the old scene in place; the empty text below resets it.
	CHECK(task.SceneId == 12);
	task.SetTrackData("");
	CHECK(task.SceneId == 0);
}

TEST_CASE("records: a new hero has nothing, and damaged lists stay harmless") {
	HeroData hero;
	CHECK_FALSE(hero.IsTeam());
	CHECK_FALSE(hero.IsLeader()); // though team and id are both 0
	CHECK_FALSE(hero.IsRide());
	CHECK_FALSE(hero.IsEquipChiBang());
	CHECK_FALSE(hero.IsWeapon());
	CHECK(hero.huoDongState == -1);
	CHECK(hero.LightEffect == 1);

	hero.Horse.resize(1);
	hero.Horse[0].id = 14;
	// Mounts count from 0, while the fighting pets below count from 1. An index outside the list
	// gives an id of 0.
	const int ids[][2] = {{0, 14}, {1, 0}, {-1, 0}, {255, 0}};
	for (auto [index, id] : ids) {
		hero.HorseExInfo.UseIndex = index;
		CHECK(hero.GetHorseId() == id);
	}
	hero.VecFightPet.resize(1);
	hero.VecFightPet[0].id = 7;
	const int pets[][2] = {{0, 0}, {1, 7}, {2, 0}, {-1, 0}};
	for (auto [number, id] : pets) CHECK(hero.GetVecFightPetByIndex(number).id == id);

	hero.IsFirstCharge = {1, 2, 3};
	hero.ResetIFC(true);
	// With true the old values are replaced by eight zeros, whatever the length was; with false
	// the list ends up empty.
	CHECK(hero.IsFirstCharge == std::vector<int>(8));
	hero.ResetIFC(false);
	CHECK(hero.IsFirstCharge.empty());
}

TEST_CASE("records: the node on the map belongs to one record") {
	auto node = engine::RefPtr<qov_hero>::adopt(new qov_hero);
	std::vector<HeroData> players(2);
	players[1].HeroNode = node;
	HeroData copy = players[1];
	// Only one record may own the link to the node, so a copy starts without it.
	CHECK(copy.GetHeroNode() == nullptr);
	// A vector copies its elements when it grows if their move constructor may throw, and a copy
	// would lose the node.
	players.resize(50); // moves them all
	CHECK(players[1].GetHeroNode() == node);
	players.erase(players.begin());
	CHECK(players[0].GetHeroNode() == node);
	CHECK(players[1].GetHeroNode() == nullptr);
	node = nullptr;
	// The record doesn't keep the node alive: once the last reference is dropped, it returns null.
	CHECK(players[0].GetHeroNode() == nullptr); // it has gone
}

TEST_CASE("records: what counts as equipment, by kind") {
	PItem item;
	// The kinds 1 to 5 and 31 to 52 are equipment, but an item with id 0 never is.
	const std::pair<int, bool> kinds[] = {{0, false}, {1, true}, {5, true}, {6, false}, {30, false}, {31, true}, {52, true}, {53, false}};
	for (const auto& one : kinds) {
		const auto& [kind, isEquip] = one;
		CAPTURE(one.first);
		item.m_type = kind;
		item.m_id = 0;
		CHECK_FALSE(item.IsEquip());
		item.m_id = 9;
		CHECK(item.IsEquip() == isEquip);
	}
}

TEST_CASE("records: skills and ranks of a pet") {
	PetData pet;
	int slot = 0;
	for (int id : {0, 1, 9, 10, 16, 17, 150, 151}) pet.skills[slot++].id = id;
	auto ids = [](const std::vector<SkillDetail>& skills) {
		std::vector<int> out;
		for (const SkillDetail& skill : skills) out.push_back(skill.id);
		return out;
	};
	std::vector<SkillDetail> natural(3);
	pet.GetNaturalSkills(natural);
	CHECK(ids(natural) == std::vector<int>{1, 10, 16});
	// The ids 1 to 150 count; 0 is an empty slot and 151 is past the end.
	CHECK(ids(pet.GetAttackSkills()) == std::vector<int>{1, 9, 10, 16, 17, 150});

	const struct {
		int quality, star;
		bool isXianLing, isEnd;
	} ranks[] = {{7, 2, false, false}, {7, 3, true, false}, {8, 0, true, false}, {9, 3, true, true}};
	// Quality goes before stars: 7 with three stars and 8 with none both pass, 7 with two doesn't.
	// The end is reached at 9 with three.
	for (auto& rank : ranks) {
		pet.Property.qualityStar = rank.quality;
		pet.Property.avoluteStar = rank.star;
		CHECK(pet.IsXianLingPet() == rank.isXianLing);
		CHECK(pet.IsEvoEnd() == rank.isEnd);
	}
}

TEST_CASE("records: the title of an intimacy") {
	FriendsData one;
	// The upper limit belongs to the lower title: 1000 is still 4, and 1001 is 5.
	const int titles[][2] = {{-5000, 1}, {-4999, 2}, {-1000, 2}, {0, 3}, {1, 4}, {1000, 4}, {1001, 5}, {5000, 5}, {5001, 6}};
	for (auto [intimacy, title] : titles) {
		one.QingMiDu = intimacy;
		CHECK(one.GetQinMiChengHao() == title);
	}
}
