// A hero's amounts, level and strength.
#include "data/ItemMgr.h"
#include "data/PetDataMgr.h"
#include "data/tables/DataConsts.h"
#include "sample/server/Server.h"
#include <algorithm>

namespace sample {

enum { // of a hero's values, besides the amounts
	kExp = 8,
	kLife = 9,
	kMostLife = 10,
	kAttack = 13,
	kSpeed = 14,
	kDefence = 15,
	kMagic = 28,
	kPower = 50
};

void Hero::Send(int message, const Body& body) const {
	// Heroes that nobody plays have no peer, and features may call this for them without checking.
	if (peer) peer->Send(message, body);
}

void Hero::Tip(const std::string& text) const { Send(Msg::kTip, Body().Text(text)); }

static void TellValue(const Hero& hero, int type, int64_t amount) { hero.Send(Msg::kHeroValue, Body().Byte(type == kExp).Byte(type).UInt(amount)); } // experience is added, all else set

int64_t Amount(const Hero& hero, Value value) {
	// A lookup with find leaves the map alone, where operator[] would add an entry for each value
	// asked about.
	const auto found = hero.values.find(value);
	return found == hero.values.end() ? 0 : found->second;
}

void Give(Hero& hero, Value value, int64_t amount) {
	// The sum is kept between 0 and INT32_MAX, so a large gift stops at the ceiling and a large
	// loss at 0. The game is then told the new total, not the difference.
	hero.values[value] = std::clamp<int64_t>(Amount(hero, value) + amount, 0, INT32_MAX);
	TellValue(hero, value, hero.values[value]);
}

bool Pay(Hero& hero, Value value, int64_t amount) {
	// A negative price is refused because subtracting it would add to the hero's amount.
	if (amount < 0 || Amount(hero, value) < amount) return false;
	Give(hero, value, -amount);
	return true;
}

static int Power(const Stats& stats) { return stats.life / 2 + 3 * stats.attack + 3 * stats.defence + 2 * stats.speed; }

static void AddLine(Stats& stats, int attribute, int value) {
	enum { // of those that the forge gives
		kDefenceLine = 6,
		kAttackLine = 7,
		kLifeLine = 8
	};
	// Any other attribute is ignored. An attack line raises magic by the same value, as a worn
	// piece's own attack does in StatsOf.
	if (attribute == kDefenceLine) stats.defence += value;
	if (attribute == kLifeLine) stats.life += value;
	if (attribute != kAttackLine) return;
	stats.attack += value;
	stats.magic += value;
}

// A piece is worth what the game thinks it is: that is how it picks those that it recommends.
Stats StatsOf(const Hero& hero) {
	Stats stats{200 + 20 * hero.level, 20 + 8 * hero.level, 20 + 8 * hero.level, 10 + 2 * hero.level, 10 + 4 * hero.level, 0};
	// Power is taken from the bare hero before the loop, since each piece adds its own through
	// CalcFTP and would otherwise count twice. At level 20 this is 600 / 2 + 3 * 180 + 3 * 90 + 2
	// * 50 = 1210.
	stats.power = Power(stats);
	for (const PItem& item : hero.worn) {
		if (item.m_id == 0) continue;
		stats.life += item.m_addQiXue;
		stats.attack += item.m_attack;
		stats.magic += item.m_attack;
		stats.defence += item.m_fangyu;
		for (int line = 0; line < item._addCuiLianAttrNum; ++line) AddLine(stats, item.m_cuiLian[line].type, item.m_cuiLian[line].value);
		for (int line = 0; line < item._addXiLianAttrNum; ++line) AddLine(stats, item.m_xiLian[line].type, item.m_xiLian[line].value);
		stats.power += ItemMgr::GetInstance()->CalcFTP(item);
	}
	return stats;
}

void TellStats(const Hero& hero) {
	const Stats stats = StatsOf(hero);
	// The greatest life goes out before the present one, and both get the same figure, so this
	// also heals the hero on the game's side.
	const std::pair<int, int> values[] = {{kMostLife, stats.life}, {kLife, stats.life}, {kAttack, stats.attack}, {kMagic, stats.magic},
		{kSpeed, stats.speed}, {kDefence, stats.defence}, {kPower, stats.power}};
	for (const auto& [type, amount] : values) TellValue(hero, type, amount);
}

static bool GainLevel(Hero& hero) {
	const int64_t needed = DataConsts::GetInstance()->GetHeroLevelUpExp(hero.level - 1);
	// A need of 0 or less means that there is no further level, which also ends the loop in
	// GiveExp.
	if (needed <= 0 || hero.exp < needed) return false;
	hero.exp -= needed;
	++hero.level;
	return true;
}

void GiveExp(Hero& hero, int amount) {
	const int levelBefore = hero.level;
	// The strength before must be taken here, as StatsOf reads the level that GainLevel changes.
	const Stats before = StatsOf(hero);
	hero.exp += amount;
	TellValue(hero, kExp, amount);
	// The message above already stands for the first level. Rising three levels therefore sends
	// the amount once and then two messages of 0.
	if (!GainLevel(hero)) return;
	while (GainLevel(hero)) TellValue(hero, kExp, 0); // the game climbs one level with each message

	const Stats after = StatsOf(hero);
	// Nothing here alters the pets, so the same power is written for before and after.
	const int petPower = PetDataMgr::GetInstance()->GetFightPetBattlePower(hero.pets);
	Body heads;
	int count = 0;
	for (const PetData& pet : hero.pets) {
		if (!pet.IsFight()) continue;
		heads.Word(pet.id).Byte(pet.Property.level);
		++count;
	}
	Body body;
	body.Byte(levelBefore).UInt(before.power).UInt(petPower).Byte(hero.level).UInt(after.power).UInt(petPower);
	hero.Send(Msg::kLevelUp, body.Byte(count).Add(heads).Byte(PetDataMgr::GetInstance()->GetMaxFightPetNum(hero.level)));
	TellStats(hero);
	// Hooks run once however many levels were gained, and after the game has been told of them.
	Raise<LevelGained>(hero);
}

}
