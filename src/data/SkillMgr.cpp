/*
 * Answers what skills cost, how many they hit, when they can be learnt and which slots a
 * profession has, mostly from tables searched by id. Descriptions are different: they are
 * requested from the server when a configured skill has none, and the answer is written into that
 * shared record. UpdateSkill ties both together, as it asks for the text and then fills cost and
 * targets from the table.
 */
#include "data/SkillMgr.h"
#include "data/Rules.h"
#include "data/records/Skill.h"
#include "data/tables/DataConsts.h"
#include "net/hero/Skills.h"
#include "shell/link/AskedOnce.h"

SkillDetail* SkillMgr::getSkillById(int id) const { return DataConsts::GetInstance()->GetSkillDetail(id); }

// ---- Descriptions

void SkillMgr::QuerySkillDescBySkillId(int id) const {
	const SkillDetail* skill = id >= 1 ? getSkillById(id) : nullptr;
	// The order matters: the id is noted as asked only after the other tests pass, so a skill that
	// needs no text isn't marked.
	if (skill && skill->desc.empty() && AskedOnce::Add(AskedOnce::kSkill, id)) MsgDealMgr::QuerySkillDesc(id);
}

void SkillMgr::SetSkillDescBySkillId(int id, const std::string& text) const {
	// Marked as answered even when the id turns out to be unknown and the text is dropped.
	AskedOnce::Answered(AskedOnce::kSkill, id);
	if (SkillDetail* skill = id >= 1 ? getSkillById(id) : nullptr) skill->desc = text;
}

// ---- Costs and targets

namespace {
// One more target with every few levels.
constexpr int kUpTo3 = -3, kUpTo5 = -5;
constexpr int kOwn = -2; // what the skill has already

// Holds two sets of numbers for the same ids, one for the skill's record and one for battle. A
// negative target count is no count but a limit for TargetsAt.
struct SkillUse {
	int first, last;
	int useUp, target; // as the skill's record has them
	int mana, targetsInBattle;
};
}

static const SkillUse kOther = {0, 0, -1, 0, -1, 0};
// The rows must ascend without overlapping, because FindRange searches by halves. An id in a gap,
// such as 26, lands on the row for 28, fails its `first` and falls back to kOther.
static const SkillUse kUses[] = {
	{1, 1, kOwn, 2, 0, 2}, {2, 2, kOwn, 5, 0, 4}, {3, 3, 30, 6, 100, 6}, //
	{4, 4, kOwn, 1, 0, 1}, {5, 5, kOwn, 3, 0, 3}, {6, 6, 30, 6, 100, 6}, //
	{7, 7, kOwn, 1, 0, 1}, {8, 8, kOwn, 3, 0, 3}, {9, 9, 30, 6, 100, 6}, //
	{10, 10, 16, 1, 16, 1}, {11, 11, kOwn, 1, 0, 1}, {12, 12, kOwn, 2, 0, 0}, //
	{13, 13, 16, 1, 16, 1}, {14, 14, kOwn, 1, 0, 1}, {15, 15, kOwn, 2, 0, 2}, //
	{16, 16, 16, 1, 16, 1}, {17, 20, 19, 4, 19, 0}, {21, 21, 19, 4, 19, 2}, //
	{22, 22, kOwn, 1, 0, 1}, {23, 23, kOwn, 2, 0, 2}, {24, 24, kOwn, 1, 0, 1}, {25, 25, kOwn, 2, 0, 2}, //
	{28, 28, -1, 0, -1, 2}, {31, 31, -1, 0, -1, 1}, //
	{51, 51, 10, 1, 10, 1}, {52, 52, 16, kUpTo5, 16, kUpTo5}, //
	{53, 53, 10, 1, 10, 1}, {54, 54, 16, kUpTo5, 16, kUpTo5}, //
	{55, 55, 10, 1, 10, 1}, {56, 56, 16, kUpTo5, 16, kUpTo5}, //
	{57, 57, 20, 1, 20, 1}, {58, 58, 25, 1, 25, 1}, {59, 59, 35, 1, 35, 1}, //
	{60, 60, 30, 1, 30, 1}, {61, 62, 30, 1, 30, 0}, {64, 64, -1, 0, -1, 1}, //
	{101, 103, 20, kUpTo3, 20, kUpTo3}, {104, 105, 23, kUpTo3, 23, kUpTo3}, //
};

static const SkillUse& UseOf(int id) {
	const SkillUse* use = FindRange(kUses, id);
	return use ? *use : kOther;
}

static int TargetsAt(int targets, int level, int levelsForOneMore) {
	// With a limit of 5 and 8 levels for one more, level 1 gives 1, level 17 gives 3, and from
	// level 33 on it stays at 5. In battle, with 15 levels for each, level 17 gives just 2.
	return targets < 0 ? std::min(-targets, (level - 1) / levelsForOneMore + 1) : targets;
}

void SkillMgr::UpdateSkill(SkillDetail& skill) const {
	// A skill that isn't learnt keeps its numbers, and its text isn't asked for.
	if (skill.level < 1) return;
	QuerySkillDescBySkillId(skill.id);
	const SkillUse& use = UseOf(skill.id);
	if (use.useUp != kOwn) skill.useUp = use.useUp;
	skill.target = TargetsAt(use.target, skill.level, 8);
}

void SkillMgr::GetSkillManaAndTarNum(int id, int level, int& mana, int& targets) const {
	// Leaves both results untouched, so the caller's own values remain.
	if (level < 0) return;
	const SkillUse& use = UseOf(id);
	mana = use.mana;
	targets = TargetsAt(use.targetsInBattle, level, 15);
}

int SkillMgr::GetSkillTargetById(int id) const { return (id >= 51 && id <= 56) || (id >= 60 && id <= 62) || id > 150; }

// ---- Learning

static const struct Learning {
	int first, last;
	int level;
	float factor; // of the cost
} kLearning[] = {
	{1, 1, 2, 4.5f}, {2, 2, 31, 5}, {3, 3, 56, 7}, {4, 4, 81, 8}, {5, 5, 21, 4}, {6, 6, 31, 5}, {7, 7, 56, 7}, {8, 8, 81, 8}, //
	{17, 17, 21, 4}, {18, 18, 31, 5}, {19, 19, 56, 7}, {20, 20, 81, 8}, {21, 22, 2, 4.5f}, {23, 24, 86, 7}, {25, 25, 21, 4}, //
	{57, 57, 71, 14.7f}, {58, 58, 76, 16.8f}, {67, 67, 61, 8.4f}, {68, 68, 66, 10.5f}, {69, 69, 71, 14.7f}, {70, 70, 76, 16.8f}, //
	{104, 104, 51, 9.6f}, {105, 105, 36, 4.8f}, {106, 106, 41, 6}, {107, 107, 46, 8.4f}, {108, 108, 51, 9.6f}, //
	{117, 117, 36, 4.8f}, {118, 118, 41, 6}, {119, 119, 46, 8.4f}, {120, 120, 51, 9.6f}, //
};

int SkillMgr::GetSkillJie(int id) const {
	// Tiers count anew from 51 and from 101, and a remainder of 0 stands for the fourth: 53 gives
	// 3, while 54 and 104 give 4.
	const int first = id <= 50 ? 0 : id <= 100 ? 50
											   : 100;
	const int tier = (id - first) % 4;
	return tier ? tier : 4;
}

int SkillMgr::GetLearnLevelById(int id) const {
	const Learning* row = FindRange(kLearning, id);
	return row ? row->level : 0;
}

int SkillMgr::GetRealSkillLevel(int id, int level) const { return GetLearnLevelById(id) + 2 * level; }

void SkillMgr::GetSkillNextLevelConsume(int id, int level, int& cost, int& secondCost, int& heroLevel) const {
	const Learning* row = FindRange(kLearning, id);
	if (!row) return;
	// One step below GetRealSkillLevel for the same level: skill 2 at level 3 gives 31 + 6 - 2 =
	// 35 here and 37 there.
	heroLevel = row->level + 2 * level - 2;
	// Squared in 64 bits, as a high level could overflow an int. Skill 1 at level 1 needs hero
	// level 2 and costs 4 * 4.5 = 18, with 6 as the second cost.
	cost = Truncate(float(int64_t(heroLevel) * heroLevel) * row->factor);
	secondCost = cost / 3;
}

int SkillMgr::SkillUpNeedHeroLevel(int id, int level) const {
	const SkillDetail* skill = getSkillById(id);
	// Starts from the level in the skill's record and adds 3 for each level, so it need not agree
	// with the learning table above.
	return skill ? skill->learnLevel + 3 * level : 0;
}

const std::vector<HeroSkillSlot>& SkillMgr::GetSkillInfo(int profession) const {
	// Static, so the returned reference stays valid after the call.
	static const std::vector<HeroSkillSlot> kNone,
		kFirst{{1, 10}, {2, 12}, {107, 16}, {3, 20}, {151, 14}, {152, 18}, {153, 22}},
		kSecond{{4, 10}, {5, 12}, {41, 16}, {6, 20}, {154, 14}, {155, 18}, {156, 22}},
		kFifth{{7, 10}, {8, 12}, {68, 16}, {9, 20}, {165, 14}, {166, 18}, {167, 22}};
	switch (profession) {
	case 1: return kFirst;
	case 2: return kSecond;
	case 5: return kFifth;
	default: return kNone;
	}
}

std::optional<std::vector<HeroSkillSlot>> SkillMgr::GetSkillInfo(int profession, int& count) const {
	constexpr int kSlots = 7;
	const std::vector<HeroSkillSlot>& slots = GetSkillInfo(profession);
	// Set before the check, so it is written even when no list comes back.
	count = kSlots;
	if (slots.empty()) return std::nullopt;
	return slots;
}

bool SkillMgr::IsPetBookSkill(int id) const {
	// These must ascend, too. An id between two rows, such as 568, is no book skill.
	static const IdRange kBooks[] = {{564, 567}, {597, 599}, {903, 903}, {912, 912}, {915, 915}, {918, 918}, {921, 921}, {924, 924}, {927, 927}, {930, 930}, {936, 936}, {939, 939}, {948, 948}, {951, 951}, {957, 957}};
	return FindRange(kBooks, id);
}
