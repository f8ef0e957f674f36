/*
 * Builds the fighter for monsters, pets and holy beasts: the kind chooses the picture names, and a
 * shared Init does the rest from a Setup. The marks and stars hang on the HP frame, so they are
 * added only once Init has succeeded.
 */
#include "gameUI/battle/fighters/BattleMonster.h"
#include "control/kit/Once.h"
#include "data/tables/DataConsts.h"
#include "shell/Format.h"

using namespace engine;

BattleMonster* BattleMonster::spriteWithData(const BattleUnitData& data, Color nameColor, int stars) { return Create<BattleMonster>(data, nameColor, stars); }

bool BattleMonster::init(const BattleUnitData& data, Color nameColor, int stars) {
	Setup setup;
	setup.modelName = Format(data.m_kind == BattleUnitData::kHolyBeast ? "HolyBeast/bthb%d_" : "Monster/btm%d_", data.m_id);
	setup.hitData = DataConsts::GetInstance()->GetMonsterHitById(data.m_id);
	setup.nameColor = nameColor;
	setup.nameY = -40;
	setup.hasLevel = data.m_kind == BattleUnitData::kMonster;
	setup.angerBurning = "BattleUI/battle_pet_anger_burning";
	setup.angerBoom = "BattleUI/battle_pet_anger_boom";
	if (!Init(data, setup)) return false;
	AddPetMarks();
	AddStars(stars);
	return true;
}

void BattleMonster::AddPetMarks() {
	static const char* const kMarks[] = {"BattleUI/baihu", "BattleUI/xuanwu", "BattleUI/zhuque", "BattleUI/qinglong"};
	const std::vector<int>& skills = getBattleUnitData().m_skills;
	// An index outside the four marks is skipped, a negative one too since it becomes a huge
	// size_t, but its place stays empty: skills {2, 9, 0} give marks at x = 0 and x = 40.
	for (size_t i = 0; i < skills.size(); ++i)
		if (size_t(skills[i]) < std::size(kMarks)) AddLoop(HpFrame(), kMarks[skills[i]], {20 * float(i), 20, Anchor::kCentre, 2});
}

void BattleMonster::AddStars(int count) {
	constexpr float kScale = 0.5f;
	for (int i = 0; i < count; ++i) {
		Sprite* star = AddPicture(HpFrame(), "BattleUI/BattleStar.qelp", {0, 0, Anchor::kBottomLeft, 3});
		star->setScale(kScale);
		star->setPosition(float(i) * star->size().width * kScale, HpFrame()->size().height / 2 + 5);
	}
}
