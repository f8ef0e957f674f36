// What a fighter shows of its HP, and the words that rise from it.
#include "control/Page.h"
#include "control/kit/Place.h"
#include "control/text/AysLabel.h"
#include "gameUI/battle/fight/BattleRules.h"
#include "gameUI/battle/fighters/BattleSkillAni.h"
#include "gameUI/battle/fighters/BattleUnitNode.h"
#include <algorithm>
#include <cmath>

using namespace engine;

namespace {

constexpr Size kBar{60, 7};
constexpr int kNumberCells = 11, kNumberZ = 1001, kBalloonZ = 100;
constexpr int kReviveEffect = 75;
constexpr float kTextRise = 30;

// A hurt number starts at scale 0 and grows to 1; a big one shoots up to 3 and settles at 1.5. A
// healing number already has scale 1, so a small Pop leaves its size alone.
Action* Pop(bool isBig) {
	if (!isBig) return action::scaleTo(Paced(0.1f), 1);
	return action::sequence({action::scaleTo(Paced(0.3f), 3), action::scaleTo(Paced(0.1f), 1.5f)});
}

Action* ShowAWhile() { return action::sequence({action::fadeIn(Paced(0.3f)), action::delay(Paced(2)), action::fadeOut(Paced(0.3f))}); }

}

// ---- HP

void BattleUnitNode::HpChangeEffect(int64_t change, bool isBig) {
	// While this is set a number is being shown, and ResetIsPlayDamage clears it after a paced
	// second. m_data must hold the new HP by now, as the bar heads for that and not for the HP
	// after this one number.
	m_playingDamage = true;
	scheduleOnce(&BattleUnitNode::ResetIsPlayDamage, Paced(1));
	m_hpRatio = Ratio(m_data.m_hp, m_data.m_maxHp);
	schedule(&BattleUnitNode::HpEffectUpdate, 0.01f);
	// A change of 0 moves the bar without a number.
	if (change == 0 || !parent()) return;

	const char* digits = change < 0 ? "BattleUI/battle_hurt_num.qelp" : "BattleUI/battle_blood_add_num.qelp";
	// The sign is dropped, as the choice of picture tells hurt from healing. ':' follows '9' in
	// ASCII and with the ten digits makes 11 characters, as many as kNumberCells.
	Node* number = Put(parent(), MakeDigits(':' + std::to_string(std::abs(change)), digits, kNumberCells), {OnField(OverHead(15)), {0.5f, 0}, kNumberZ});
	if (!number) return;
	if (change < 0) number->setScale(0);
	number->runAction(action::sequence({Pop(isBig), action::delay(Paced(0.8f)), Glide(Paced(0.3f), OnField({0, HitPoint(0).y + 95})), action::removeSelf()}));
	number->runAction(Later(Paced(0.8f) + (isBig ? 0.4f : 0.1f), action::fadeOut(Paced(0.3f))));
}

void BattleUnitNode::ResetIsPlayDamage() {
	m_playingDamage = false;
	if (m_pendingDamages.empty()) return;
	// The queue holds damages, so the sign turns: 30 becomes -30, a healing of -50 becomes 50.
	// Widening comes before negating, since the lowest int has no positive counterpart.
	const int64_t change = -int64_t(m_pendingDamages.front());
	m_pendingDamages.pop_front();
	// Healing as large as the HP it now has means it had none before: with 500 HP, an entry of
	// -500 is taken for a revival.
	const bool isRevival = change == m_data.m_hp;
	if (isRevival) BattleSkillAni::Launch(parent(), kReviveEffect, position(), position(), BattleSkillAni::kHit);
	// This sets the flag and the timer again, so the queue empties one number at a time.
	HpChangeEffect(change, false);
}

void BattleUnitNode::SkipNumbers() {
	if (m_pendingDamages.empty()) return;
	m_pendingDamages.clear();
	HpChangeEffect(0, false);
}

void BattleUnitNode::HpEffectUpdate() {
	ShowHpRatio(BattleRules::NextBarRatio(m_shownHpRatio, m_hpRatio, m_alive));
	// The bar's steps have to land exactly on m_hpRatio, as nothing else here ends the schedule.
	if (m_shownHpRatio == m_hpRatio) unschedule(&BattleUnitNode::HpEffectUpdate);
}

void BattleUnitNode::ShowHpRatio(float ratio) {
	m_shownHpRatio = ratio;
	// The fill is cropped, not squeezed: a ratio of 0.5 shows the left 30 of 60. Without a frame
	// only the ratio is remembered.
	if (m_hpFill->frame()) m_hpFill->setTextureRect({m_hpFill->frame()->rect().origin(), {kBar.width * ratio, kBar.height}});
}

// ---- Dodged, blocked, critical

void BattleUnitNode::ShowBeAttackActionExText(const char* picture) {
	if (m_textShowing)
		m_pendingText = picture;
	else
		CreateText(picture);
}

void BattleUnitNode::CreateText(const char* picture) {
	if (!parent()) return;
	m_textShowing = true;
	// Beside the fighter on its own side of the field: to the left for the left side, to the right
	// for the right.
	const Point at = OnField(OverHead(-50) + Point{BySide(-50.f, 50.f) * m_modelScale, 0}) + Point{0, 20};
	Sprite* text = AddPicture(parent(), picture, {at, Anchor::kCentre, z() + 1});
	text->runAction(action::sequence({action::moveBy(Paced(0.1f), {0, kTextRise}), action::moveBy(Paced(0.1f), {0, -10}), action::call(this, &BattleUnitNode::OnNextActionText)}));
	text->runAction(Later(Paced(0.8f) + 0.2f, action::fadeOut(Paced(0.3f))));
	text->runAction(ThenRemove(Later(Paced(0.8f), action::easeIn(action::moveBy(Paced(0.3f), {0, kTextRise})))));
}

// All make room for the next.
void BattleUnitNode::OnNextActionText(Node* text) {
	// Texts that have removed themselves leave null weak pointers, which must go before the loop
	// runs an action on each. The new text is added first, so it rises with the older ones.
	m_texts.erase(std::remove(m_texts.begin(), m_texts.end(), static_cast<Node*>(nullptr)), m_texts.end());
	m_texts.emplace_back(text);
	for (Node* shown : m_texts) shown->runAction(action::moveBy(0.3f, {0, kTextRise}));
	// Cleared before CreateText, which sets it again for the next text. The exchange empties the
	// waiting place, so a text isn't shown twice.
	m_textShowing = false;
	if (const char* next = std::exchange(m_pendingText, nullptr)) CreateText(next);
}

// ---- Speech

float BattleUnitNode::SpeakMsg(const std::string& text) {
	if (!parent()) return 0;
	AysLabel* label = AysLabel::create(text, {165, Style::kTextSize, Style::kWhite});
	const float height = label->textRect().height;
	NineSlice* balloon = NineSlice::create("UI/BattleSpeakBkg.qelp", {5, 27, 130, 50});
	// If the picture is missing, an empty balloon still carries the text.
	if (!balloon) balloon = NineSlice::create();
	balloon->setContentSize({190, height + 20});
	PutNode(parent(), balloon, {OnField({0, HitPoint(0).y + height - 15}), Anchor::kCentre, kBalloonZ});
	PutNode(balloon, label, {7, balloon->size().height, Anchor::kTopLeft});

	label->setOpacity(0);
	balloon->setOpacity(0);
	// Label and balloon fade by the same steps, 0.3, 2 and 0.3 seconds before pacing. The label
	// goes with the balloon, its parent, whose duration is what the caller gets.
	label->runAction(ShowAWhile());
	return balloon->runAction(ThenRemove(ShowAWhile()))->duration();
}
