// A hero begins with the skills that he fights with, and learns and raises all of his profession's.
#include "data/SkillMgr.h"
#include "data/records/Skill.h"
#include "data/tables/DataConsts.h"
#include "net/Common.h"
#include "sample/server/Hero.h"
#include "sample/server/Server.h"

namespace sample {

// Lists a hero's skills and raises them one level at a time. Both handlers go through Levels,
// which fills in the skills of his profession before it hands out the map. Level 0 means that a
// skill can be learned but isn't yet, so learning and raising are the same step.
static constexpr size_t kFightingSkills = 4; // the first of a profession

namespace {
struct Skills {
	std::map<int, int> levels; // of all that he can learn, by id
};
}

static std::map<int, int>& Levels(Hero& hero) {
	std::map<int, int>& levels = hero.State<Skills>().levels;
	const std::vector<HeroSkillSlot>& slots = SkillMgr::GetInstance()->GetSkillInfo(hero.profession);
	// emplace leaves an id that is already there alone, so repeated calls keep the levels that
	// were earned. Only new ids get 1 or 0.
	for (size_t slot = 0; slot < slots.size(); ++slot) levels.emplace(slots[slot].skillId, slot < kFightingSkills ? 1 : 0);
	return levels;
}

static void List(Hero& hero, qov_Stream&) {
	// Gathered apart because the count is sent first and is known only after the loop.
	Body entries;
	int count = 0;
	for (const HeroSkillSlot& slot : SkillMgr::GetInstance()->GetSkillInfo(hero.profession)) {
		const int level = Levels(hero)[slot.skillId];
		if (level == 0) continue;
		entries.Word(slot.skillId).Word(level);
		++count;
	}
	hero.Send(Msg::kSkillList, Body().Byte(count).Add(entries));
}

static void Learn(Hero& hero, qov_Stream& request) {
	const auto refuse = [&](const char* why) { hero.Send(Msg::kLearnSkill, Body().Byte(Result::kFailed).Text(why)); };
	const auto skill = Levels(hero).find(request.ReadWord());
	if (skill == Levels(hero).end()) return refuse("That isn't taught to you.");
	// A reference into the map, so ++level below is what stores the new level.
	auto& [id, level] = *skill;
	const SkillLevelUpInfo* cost = DataConsts::GetInstance()->GetSkillLevelUpInfo(id, level + 1);
	if (!cost) return refuse("Nobody here can teach you more.");
	if (hero.level < SkillMgr::GetInstance()->SkillUpNeedHeroLevel(id, level)) return refuse("You aren't ready for it.");
	// Potential is checked before the coins are paid; otherwise a hero short of it would lose his
	// coins and learn nothing.
	if (Amount(hero, kPotential) < cost->skillPoint || !Pay(hero, kCoins, cost->coin)) return refuse("You can't afford it.");
	Pay(hero, kPotential, cost->skillPoint);
	hero.Send(Msg::kSkillUpdate, Body().Word(id).Word(++level));
	hero.Send(Msg::kLearnSkill, Body().Byte(Result::kDone).Text("Your skill has grown."));
}

static const Answers kSkills{{Msg::kSkillList, List}, {Msg::kLearnSkill, Learn}};

}
