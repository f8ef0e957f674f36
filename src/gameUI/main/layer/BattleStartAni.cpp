/*
 * Plays the curtain before a battle: two bands close over the screen, two titles pop up, and a
 * blade appears as the bands part. init starts the closing and the titles, and the lower title's
 * sequence calls Cut, which starts the second half. The whole runs for about 1.85 seconds, 0.8 up
 * to Cut and 1.05 after it, and then End is called.
 */
#include "gameUI/main/layer/BattleStartAni.h"
#include "control/kit/Place.h"
#include "engine/Action.h"
#include "gameUI/battle/fight/BattleLayer.h"

using namespace engine;
using namespace engine::action;

static const Size kBandSize{800, 240};
static const Point kBelow{0, -240}, kAbove{0, 480}, kFarAbove{0, 720};
static const Point kTitleSlide{40, 8};
static const float kClosing = 0.5f, kHolding = 0.8f; // seconds
static const int kTitleZ = 1, kBladeZ = 2;

BattleStartAni* BattleStartAni::create() { return Create<BattleStartAni>(); }

bool BattleStartAni::init() {
	m_lowerBand = AddBand(kBelow, {0, 0});
	// Starts at 720 and stops at 240, just above the lower band; together they cover a height of
	// 480.
	m_upperBand = AddBand(kFarAbove, {0, kBandSize.height});
	m_upperTitle = AddHidden("BattleUI/BattleStart1.qelp", {400, 320}, kTitleZ);
	m_lowerTitle = AddHidden("BattleUI/BattleStart2.qelp", {440, 245}, kTitleZ);
	m_blade = AddHidden("BattleUI/Battledao.qelp", {400, 280}, kBladeZ);
	// A new sequence is made for each title. Both wait out the 0.5 seconds in which the bands
	// close.
	const auto appear = [] { return sequence({delay(kClosing), action::setOpacity(255), scaleTo(0.2f, 1.2f), scaleTo(0.1f, 1)}); };
	m_upperTitle->runAction(appear());
	m_lowerTitle->runAction(sequence({appear(), call(this, &BattleStartAni::Cut)}));
	return true;
}

Node* BattleStartAni::AddBand(Point from, Point to) {
	Node* band = AddPanel(this, "UI/PlotBkg.qelj", kBandSize, {from, Anchor::kBottomLeft});
	band->runAction(moveTo(kClosing, to));
	return band;
}

Node* BattleStartAni::AddHidden(const char* picture, Point at, int z) {
	Node* sprite = AddPicture(this, picture, {at, Anchor::kCentre, z});
	sprite->setOpacity(0);
	sprite->setScale(0.1f);
	return sprite;
}

void BattleStartAni::Cut() {
	const auto slide = [](Point by) { return sequence({delay(kHolding), together({sineIn(moveBy(0.15f, by)), fadeOut(0.25f)})}); };
	m_upperTitle->runAction(slide(kTitleSlide));
	m_lowerTitle->runAction(slide(kTitleSlide * -1));
	m_blade->runAction(fadeIn(0.1f));
	// Lasts 0.6 + 0.15 + 0.1 + 0.2 = 1.05 seconds. The bands are gone after 1.0, so End comes
	// after them; longer band times need a longer blade.
	m_blade->runAction(sequence({delay(0.6f), scaleTo(0.15f, 1.4f), scaleTo(0.1f, 1), fadeOut(0.2f), call(this, &BattleStartAni::End)}));
	m_upperBand->runAction(sequence({delay(kHolding), moveTo(0.2f, kAbove)}));
	m_lowerBand->runAction(sequence({delay(kHolding), moveTo(0.2f, kBelow)}));
	// The battle is shown while the closed bands still cover it, 0.8 seconds before they part.
	if (Node* battle = WindowAt(BattleLayer::kPlace)) battle->setVisible(true);
}
