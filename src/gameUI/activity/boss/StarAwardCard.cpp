/*
 * Draws one star award with its number, plate, prize and button. init stores the award and the
 * look before it calls the Show methods, which read both. A tap sends the award's key through the
 * look's claim function but leaves the card's state alone. That changes in MarkClaimed, which sets
 * the flags and runs ShowState again.
 */
#include "gameUI/activity/boss/StarAwardCard.h"
#include "control/kit/Digits.h"
#include "control/kit/Figures.h"
#include "control/kit/RewardIcon.h"
#include "data/records/Pet.h"
#include "data/tables/DataConsts.h"

using namespace engine;

constexpr int kClaim = 100;
constexpr int kNumberPlaceTag = 1, kPlateTag = 3; // in plateNode

bool StarAwardCard::init(const StarAward& award, const StarAwardLook& look) {
	static const Button<StarAwardCard> kButtons[] = {{kClaim, &StarAwardCard::Claim}};
	SetClickingButtons("touchanjianMenu", kButtons, kNoTag);
	if (!LayerEx::init() || !LoadLayout(look.card)) return false;
	setPriority(-135);
	m_award = award;
	m_look = &look;
	ShowDigits(this, award.number, Digits::kPlain, {desclabel->position(), Anchor::kLeft});
	ShowPlateNumber();
	ShowPrize();
	ShowState();
	return true;
}

void StarAwardCard::ShowPlateNumber() {
	const char* strip = m_award.isReached ? "UI/starawardnum.qelp" : m_look->lockedDigits;
	const Node* place = plateNode->childByTag(kNumberPlaceTag);
	const Sprite* digits = Sprite::create(strip);
	// The strip holds the ten digits side by side, so one digit takes a tenth of its width: 200
	// gives 20.
	if (place && digits) Put(plateNode, DigitLabel::create(std::to_string(m_award.plate), strip, int(digits->size().width / 10), int(digits->size().height)), place->position());
}

void StarAwardCard::ShowPrize() {
	const Reward& reward = m_award.reward;
	// With nothing to draw, the card still has its number, plate and button.
	if (reward.id == 0) return;
	RewardLook look;
	look.popupPlace = {300, 120};
	look.frame = "UI/objectFrame_hui.qelp";
	look.countsAll = m_look->countsAll;
	if (look.countsAll) look.currencies = RewardLook::WithoutNumbered();
	RewardIcon* icon = AddReward(this, reward, {awardmodpos->position(), Anchor::kCentre, 1}, priority() - 1, look);
	namelabel->setText(icon->name());
	// Any other reward is complete with its icon and name; a pet gets a model and a coloured name
	// as well.
	if (!reward.pet) return;
	// The pet stands there itself; the button over it only takes the taps.
	icon->setVisible(false);
	icon->parent()->setOpacity(0);
	const int quality = reward.pet->Property.qualityStar;
	ShowPetModel(this, reward.pet->id, quality, {awardmodpos->position() - Point{0, 30}, Anchor::kCentre, 1});
	// Quality counts from 1 and the colours from 0, so quality 3 takes colour 2.
	namelabel->setColor(DataConsts::GetInstance()->GetPetQualityColor(quality - 1));
	SetShadowedText(namelabel, icon->name());
}

void StarAwardCard::ShowState() {
	MenuItem* button = Item(kClaim);
	button->setVisible(!m_award.isClaimed);
	// An award not yet reached shows a button that can't be tapped, a reached one a button that
	// can, and a claimed one none.
	button->setEnabled(m_award.isReached);
	// All three states get the same picture. Disabled needs it too, as that is the state of an
	// award not yet reached.
	if (const char* picture = m_award.isReached ? m_look->reachedButton : m_look->lockedButton)
		for (MenuItem::State state : {MenuItem::Normal, MenuItem::Selected, MenuItem::Disabled}) button->setPicture(state, picture);
	lingqufontSpr->setPicture(m_award.isClaimed ? "dayBoss_yiLingQu.qelp" : "dayBoss_lingquBtn.qelp");
	Sprite* plate = plateNode->childByTag<Sprite>(kPlateTag);
	const char* picture = m_award.isReached ? m_look->reachedPlate : m_look->lockedPlate;
	if (plate && picture) plate->setPicture(picture);
}

void StarAwardCard::MarkClaimed() {
	// A claimed award counts as reached, so ShowState picks the reached pictures for it.
	m_award.isReached = m_award.isClaimed = true;
	ShowState();
}

void StarAwardCard::Claim() {
	GuideStep();
	m_look->claim(m_award.key);
}
