/*
 * Draws one of the day's bosses as a card, in two steps. init only stores the boss and sets a
 * delay; Reveal then fills the widgets and lets the pet's picture grow into view. The highlight is
 * apart from both, so the owner can switch it before the card is revealed.
 */
#include "gameUI/activity/boss/DailyBossCell.h"
#include "control/kit/Digits.h"
#include "data/Texts.h"
#include "data/tables/DataConsts.h"
#include "engine/Action.h"
#include <cstdlib>

using namespace engine;

constexpr int kNameColors = 4;
static const char* const kDifficulties[] = {"dayBoss_simpleLv.qelp", "dayBoss_normalLv.qelp", "dayBoss_midLv.qelp", "dayBoss_hardLv.qelp"};

bool DailyBossCell::init(const ChainBoss& boss, int index, bool isDimmed) {
	if (!LayerEx::init() || !LoadLayout("ccb/huodong_meiripaohuan1.ccbi")) return false;
	m_boss = boss;
	m_index = index;
	m_isDimmed = isDimmed;
	// Later cards wait longer: card 0 has a delay of 0.2 and card 3 one of 0.5.
	scheduleOnce(&DailyBossCell::Reveal, 0.1f * float(index) + 0.2f);
	return true;
}

void DailyBossCell::setHeighLightShow(bool isLit) { m_paohuanSprite->setPicture(isLit ? "dayBoss_dikuang_sel.qelp" : "dayBoss_dikuang_nor.qelp"); }

void DailyBossCell::Reveal() {
	// Difficulty 0 wraps to a huge size_t and fails the test, so the layout's picture stays; 2
	// takes the entry at index 1.
	if (size_t(m_boss.difficulty - 1) < std::size(kDifficulties)) m_dengjiSprite->setPicture(kDifficulties[m_boss.difficulty - 1]);
	for (int star = m_boss.stars; star < BossChain::kAllStars; ++star) m_starSprite[star]->setVisible(false);
	// Widened first, since the absolute value of the smallest int does not fit an int.
	ShowDigits(this, std::abs(int64_t(m_boss.reward)), Digits::kPlain, {m_expPos->position(), Anchor::kLeft});
	m_label->setColor(DataConsts::GetInstance()->GetPetQualityColor(m_index % kNameColors));
	SetShadowedText(m_label, m_boss.name);

	Sprite* picture = AddPicture(this, Format("Petchouqu/petname_%d.qelp", m_boss.petId), m_paohuanSprite->position());
	if (m_isDimmed) {
		picture->setColor({20, 20, 20});
		picture->setOpacity(150);
	}
	picture->setScale(0);
	picture->runAction(action::sineIn(action::scaleTo(0.2f, 0.4f)));
}
