/*
 * Answers questions about the player's hero, team, mounts, wings and scene, and keeps those lists
 * in order. `team` may hold empty places with id 0, so members are counted by id and not by the
 * vector's size. For the player, the values in `myHero` win over the copy in `team`. Which mounts
 * and wings are owned is marked in the server's lists by comparing ids with the hero's record. The
 * scene's kind is looked up again on each call, and the last known one is remembered.
 */
#include "data/stores/CHero.h"
#include "control/kit/Gates.h"
#include "data/Lists.h"
#include "data/Rules.h"
#include "data/Texts.h"
#include "data/records/Faction.h"
#include "data/records/Marriage.h"
#include "data/stores/CEquip.h"
#include "data/stores/DataMgr.h"
#include "data/tables/DataConsts.h"
#include <algorithm>
#include <cmath>

CHero& Heroes() { return DataMgr::GetInstance()->GetHero(); }
HeroData& MyHero() { return Heroes().myHero; }
VIPDataInfo& MyVip() { return Heroes().vip; }
EscortProgress& MyEscort() { return Heroes().escort; }
int MySceneType() { return Heroes().GetSceneType(); }

// ---- Team

int CHero::GetTeamerNum() const {
	return int(std::count_if(team.begin(), team.end(), [](const HeroData& one) { return one.id != 0; }));
}
bool CHero::IsTeam() const { return GetTeamerNum() > 0; }
bool CHero::TeamFull() const { return GetTeamerNum() >= kTeamSize; }

// Gives `myHero` itself, not the team's copy, when the player leads and also when no leader is
// found. That is why IsLeader asks IsTeam first: without a team this would name the player.
HeroData& CHero::GetTeamLeader() {
	auto leader = std::find_if(team.begin(), team.end(), [](const HeroData& one) { return one.IsLeader(); });
	return leader == team.end() || leader->id == myHero.id ? myHero : *leader;
}

std::vector<HeroData>& CHero::GetMyTeam() {
	// Id 0 would match an empty place, so without a hero nothing is copied.
	if (HeroData* me = myHero.id != 0 ? FindPtrBy(&HeroData::id, myHero.id, team) : nullptr) {
		me->name = myHero.name;
		me->level = myHero.level;
		me->sex = myHero.sex;
	}
	return team;
}

bool CHero::IsLeader() { return IsTeam() && GetTeamLeader().id == myHero.id; }

// The average level of those present, rounded down: with 40 and 45 present and 50 away it is 85 /
// 2 = 42. If nobody counts, it is the player's own level.
int CHero::GetTeamLevel() const {
	int64_t sum = 0;
	int count = 0;
	for (const HeroData& one : team)
		if (one.id != 0 && !one.isAFK) sum += one.id == myHero.id ? myHero.level : one.level, ++count;
	return count ? int(sum / count) : myHero.level;
}

void CHero::UpdateTeam(int teamId, int) {
	for (HeroData& one : team) {
		if (one.id == 0) continue;
		one.TeamId = teamId;
		// The entry whose hero id equals the team's id is present, all others are away.
		one.isAFK = one.id != teamId;
	}
}

void CHero::UpdateTeamData(int id, const HeroData& hero, bool add) {
	HeroData* known = FindPtrBy(&HeroData::id, add ? hero.id : id, team);
	if (!add) {
		// The place is emptied, not erased, so the others keep their positions.
		if (known) *known = {};
		return;
	}
	// Id 0 would match an empty place and is appended as one more instead. A known hero is
	// overwritten where he stands.
	if (hero.id == 0 || !known) {
		if (team.size() >= kTeamSize) return;
		team.push_back(hero);
		known = &team.back();
	} else {
		*known = hero;
	}
	// The team's windows draw everyone in the same pose and on foot.
	known->face = 1;
	known->HorseExInfo.UseIndex = HorseOthInf::kNone;
}

// Brings the player to the front and the leader next; the rest keep their order, since rotate
// shifts them by one instead of swapping. With A, the leader B and the player C, the list becomes
// C, A, B and then C, B, A. If the player leads himself, the second search starts behind him and
// finds no other leader.
void CHero::SortTeam(std::vector<HeroData>& list) const {
	auto moveTo = [&](std::vector<HeroData>::iterator place, auto isIt) {
		auto found = std::find_if(place, list.end(), isIt);
		if (found == list.end()) return place;
		std::rotate(place, found, found + 1);
		return place + 1;
	};
	auto next = moveTo(list.begin(), [this](const HeroData& one) { return one.id == myHero.id; });
	moveTo(next, [](const HeroData& one) { return one.IsLeader(); });
}

void CHero::SetMyTeamID(int id) {
	std::string message;
	// Only the yes or no counts here; the message is dropped.
	myHero.TeamId = DataConsts::IsLimitedLevel(Str(kTeamGate.text), myHero.level, message) ? 0 : id;
}

void CHero::UpdateApplayList(const BrifHeroInfo& entry, bool clear) {
	if (clear) return applications.clear();
	if (const int known = FindBy(&BrifHeroInfo::id, entry.id, applications); known >= 0) // who asks twice takes it back
		applications.erase(applications.begin() + known);
	else
		applications.push_back(entry);
}

// ---- Titles. They stand in the hero's record; scripts also ask those who give them.

int FactionInfo::GetisShowBPName() const { return MyHero().showFactionName; }
int JieYiInfo::GetJieyiId() const { return MyHero().JieYiId; }
const std::string& JieYiInfo::GetJieYiName() const { return MyHero().JieYiName; }
int JieYiInfo::GetIsShowJieYiNamee() const { return MyHero().showJieYiName; }
void JieYiInfo::SetJieYiName(const std::string& value) { MyHero().JieYiName = value; }
bool CoupleData::GetIsShowName() const { return MyHero().showSpouseName == 1; }

// ---- Skills and medals

SkillDetail* CHero::GetSkillDetailById(int id) { return FindPtrBy(&SkillDetail::id, id, skills); }

// Not a stable sort: medals of one value stand as these swaps leave them.
void CHero::SortMedalList() {
	// Highest value first: 1, 3, 2 becomes 3, 1, 2 and then 3, 2, 1.
	for (auto one = medals.begin(); one != medals.end(); ++one)
		for (auto later = one + 1; later != medals.end(); ++later)
			if (one->value < later->value) std::iter_swap(one, later);
}

// ---- Mounts and wings

int CHero::FindHorse(int id) const { return FindBy(&ServerHorseList::id, id, serverHorses); }
int CHero::FindChiBang(int id) const { return FindBy(&ServerChiBang::Id, id, serverChiBangs); }

// `before` holds the mounts he had ahead of the change. One owned now is marked, one that was in
// `before` and is gone loses its mark, and one in neither list keeps the mark it had.
void CHero::KeepOwnedHorses(const std::vector<HorseData>& before) {
	for (ServerHorseList& horse : serverHorses) {
		const bool isOwned = FindBy(&HorseData::id, horse.id, myHero.Horse) >= 0;
		if (isOwned || FindBy(&HorseData::id, horse.id, before) >= 0) horse.IsGet = isOwned;
	}
	SortHorseList();
}

void CHero::UpdateHorseGetState(int id) {
	if (ServerHorseList* horse = FindPtrBy(&ServerHorseList::id, id, serverHorses)) horse->IsGet = true;
	SortHorseList();
}

void CHero::SortHorseList() {
	std::stable_sort(serverHorses.begin(), serverHorses.end(), [](const ServerHorseList& a, const ServerHorseList& b) {
		// Owned ones first, each group by rising id.
		return a.IsGet != b.IsGet ? a.IsGet : a.id < b.id;
	});
}

void CHero::KeepOwnedChiBangs() {
	for (ServerChiBang& wings : serverChiBangs) wings.IsGet = FindBy(&ChiBangData::Id, wings.Id, myHero.MyChiBangVec) >= 0;
	SortChiBangList();
}

// Unlike UpdateHorseGetState this doesn't sort; SortChiBangList brings the wings to the front.
void CHero::UpdateChiBangGetState(int id) {
	if (ServerChiBang* wings = FindPtrBy(&ServerChiBang::Id, id, serverChiBangs)) wings->IsGet = true;
}

void CHero::SortChiBangList() {
	// Within both groups the former order stays; ids play no part.
	std::stable_partition(serverChiBangs.begin(), serverChiBangs.end(), [](const ServerChiBang& one) { return one.IsGet; });
}

// Mode 0 counts the mount's own values and the bonus of the level, mode 1 only the former, any
// other mode only the latter. Values of 300, 50 and 100 for BasicHP, BasicRecovery and BasicDamage
// make 100 + 100 + 100 = 300, and 450 in mode 1. An unknown mount gives 0.
int CHero::GetHorsePower(int id, int level, int mode) const {
	int index = FindHorse(id);
	if (index < 0) return 0;
	const ServerHorseList& horse = serverHorses[size_t(index)];
	const DataConsts& consts = *DataConsts::GetInstance();
	int64_t base = horse.BasicHP / 3 + 2 * int64_t(horse.BasicRecovery) + horse.BasicDamage;
	int64_t bonus = consts.GetHorseHpAdd(level) / 3 + 2 * int64_t(consts.GetHorseDefenseAdd(level)) + consts.GetHorseHurtAdd(level);
	if (mode == 1)
		bonus = 0;
	else if (mode != 0)
		base = 0;
	return Truncate(1.5 * double(base + bonus));
}

int CHero::GetBattlePowerByServerChiBang(const ServerChiBang& wing) const {
	// Only this part is cut to a whole number before the rest is added: a sum of 183.5 counts as
	// 183, and a BasicBaoJi of 4 then makes it 191.
	double power = std::trunc(wing.BasicHP / 3 + 2.0 * wing.BasicRecovery + wing.BasicAttack + 1.5 * wing.BasicSpeed + 2.0 * wing.BasicMimgZhong);
	for (int value : {wing.BasicShanBi, wing.BasicRenXing, wing.BasicBaoJi, wing.BasicFanShang, wing.BasicJianShang}) power += 2.0 * value;
	return Truncate(1.5 * power);
}

// ---- Realm

bool CHero::IsJingJieCanUpgrate() const {
	if (jingJie.next.grade == 0 || jingJie.itemId <= 0) return false;
	// A price of 0 or less still asks for one item.
	return DataMgr::GetInstance()->GetEquip().CountItemNumById(jingJie.itemId) >= std::max(jingJie.itemNum, 1);
}

// ---- Scenes

// The kind of each special scene; the first range that holds the scene counts.
static const struct {
	// Both ends belong to a range. Some ranges overlap, so the narrow ones must stand ahead of the
	// wide: 71 is found as kDebate before 61 to 120 is reached, while 80 gets kind 1. In the same
	// way 162 to 165 and 170 precede 161 to 173.
	int first, last, kind;
} kScenes[] = {
	{1, 14, CHero::kOrdinary},
	{56, 56, CHero::kOrdinary},
	{45, 45, CHero::kGuildBattleLobby},
	{46, 46, CHero::kGuildBattle},
	{47, 47, CHero::kGuildManor},
	{51, 51, CHero::kArena},
	{53, 53, CHero::kLocked},
	{170, 170, CHero::kLocked},
	{54, 55, CHero::kFishing},
	{70, 70, CHero::kServerWar},
	{71, 72, CHero::kDebate},
	{73, 73, CHero::kTournament},
	{74, 75, CHero::kServerField},
	{76, 76, CHero::kServerGuildBattleLobby},
	{77, 77, CHero::kServerGuildBattle},
	{61, 120, 1},
	{121, 150, CHero::kDisguised},
	{162, 165, CHero::kTower},
	{161, 173, CHero::kDungeon},
	{174, 174, CHero::kTrial},
	{175, 179, CHero::kFlyingFairies},
	{201, 201, 19},
	{202, 202, 21},
	{203, 203, CHero::kAprilFool},
	{204, 207, CHero::kHomeYard},
	{211, 214, CHero::kHomeRoom},
	{218, 218, CHero::kContest},
};

int CHero::KindOfScene(int sceneId) {
	for (const auto& scenes : kScenes)
		if (sceneId >= scenes.first && sceneId <= scenes.last) return scenes.kind;
	return kUnknown;
}

int CHero::GetSceneType() {
	// After scene 47, an id that the table lacks still gives kGuildManor.
	if (const int kind = KindOfScene(myHero.sid); kind != kUnknown) sceneType = kind;
	return sceneType;
}

bool CHero::IsInSpaicialScene() { return GetSceneType() != 0; }
