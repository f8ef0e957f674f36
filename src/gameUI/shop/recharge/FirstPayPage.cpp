/*
 * Adds two looping animations and a line with the rewards' worth to PayRewardPage, which does the
 * reading, showing and claiming.
 */
#include "gameUI/shop/recharge/FirstPayPage.h"
#include "control/kit/Once.h"
#include "data/Texts.h"
#include "net/shop/Welfare.h"
#include "world/UrvaAnim.h"

constexpr int kTextWorth = 25048; // behind the number
constexpr int kGlowTag = 136;
constexpr engine::Color kWorthColor = Style::kOchre;

FirstPayPage* FirstPayPage::create() { return engine::Create<FirstPayPage>(); }

bool FirstPayPage::init() {
	if (!InitRewards("ccb/shouchong.ccbi", WelfareEvent::kFirstPay)) return false;
	AddLoop(Root(), "UI/petzisebian", {kFigurePlace, Anchor::kBottomLeft, 1, kGlowTag})->setScale(1.6f);
	AddLoop(Root(), "UI/mirelta", {kFigurePlace, Anchor::kBottomLeft, 1, kFigureTag});
	return true;
}

void FirstPayPage::reLoadLayerInfo(qov_Stream& body) {
	// ReadState also advances the stream and shows the rewards, so it must run just once per body.
	m_rewardLabel->setText(std::to_string(ReadState(body)) + Str(kTextWorth));
	m_rewardLabel->setColor(kWorthColor);
}
