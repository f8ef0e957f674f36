/*
 * Fills a row with the picture and name of a skill and its description at level 1. A press of the
 * learn button goes to the row's callback, with the row's z as the second number.
 */
#include "gameUI/pet/raise/PetSkillCell.h"
#include "data/tables/DataConsts.h"
#include "gameUI/pet/window/PetLook.h"

constexpr int kIconSlot = 100, kLearn = 101;

PetSkillCell* PetSkillCell::create() { return engine::Create<PetSkillCell>(); }

bool PetSkillCell::init() {
	static const Button<PetSkillCell> kButtons[] = {{kLearn, &PetSkillCell::onTouchMenu}};
	SetButtons("learnSkill", kButtons);
	if (!InitPart("ccb/pet_jinengCell.ccbi")) return false;
	setContentSize({320, 97});
	return true;
}

void PetSkillCell::ShowSkill(int skillId) {
	SkillSlot::ShowPicture(Item(kIconSlot), SkillPicture(skillId));
	m_jinengmincheng->setText(SkillName(skillId));
	m_shuoming->setText(DataConsts::GetInstance()->GetHeroSkillDesc(skillId, 1));
}
