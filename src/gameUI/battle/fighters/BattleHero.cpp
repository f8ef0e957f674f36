/*
 * Builds the fighter that stands for a hero: it gathers a model name, hit data, colours and anger
 * pictures into a Setup and hands that to the shared Init. Only after Init succeeds does it add
 * the weapon, the first pose and the ring. The ring follows the shieldValue of MyHero and can be
 * brought up to date again later.
 */
#include "gameUI/battle/fighters/BattleHero.h"
#include "control/kit/Level.h"
#include "control/kit/Once.h"
#include "data/stores/CHero.h"
#include "data/tables/DataConsts.h"

using namespace engine;

static constexpr Color kOwnName = Style::kGold, kRingColor{254, 239, 100};

BattleHero* BattleHero::spriteWithData(const BattleUnitData& data) { return Create<BattleHero>(data); }

bool BattleHero::init(const BattleUnitData& data) {
	static const char* const kModels[] = {"hero/M_z_0_", "hero/F_z_0_", "hero/M_f_0_", "hero/F_f_0_", "hero/M_c_0_", "hero/F_c_0_"};
	const DataConsts& consts = *DataConsts::GetInstance();
	const int figure = consts.GetHipcIdx(data.m_profession, data.m_sex);

	Setup setup;
	setup.modelName = std::string(kModels[figure]) + (data.m_level > kLastMortalLevel ? "fs_" : "");
	setup.hitData = consts.GetHeroHitByIdx(figure);
	setup.nameColor = data.m_id == MyHero().id ? kOwnName : Style::kWhite;
	setup.nameY = -20;
	setup.angerBurning = "BattleUI/battle_hero_anger_burning";
	setup.angerBoom = "BattleUI/battle_hero_anger_boom";
	if (!Init(data, setup)) return false;

	AddEffect(consts.GetEffectDataByInf(0, data.m_appearance, data.m_profession, data.m_sex, 0, true, data.m_level)); // the weapon
	PlayAnimateByState(IsAlive() ? FighterModel::kStand : FighterModel::kDeath);
	upDateZhaoZi();
	return true;
}

void BattleHero::upDateZhaoZi() {
	if (MyHero().shieldValue < 1) return removeChildByTag(kLightRingOfHero);
	// Found by its tag, so repeated calls don't stack a second ring on the first.
	if (childByTag(kLightRingOfHero)) return;
	UrvaAnim* ring = AddRing({0, -15, Anchor::kCentre, 4001, kLightRingOfHero}, 180, kRingColor);
	ring->setScale(1.3f);
}
