/*
 * Shows the hero's core level, what each level gives and the price of the next one. init() draws
 * the rows grey and asks the server for the state; uploadYaoLingInfo() then takes the cost and
 * value and lights the rows reached. Improve() needs that cost before it can ask for a level.
 */
#include "gameUI/hero/character/HeroYaoLing.h"
#include "control/Page.h"
#include "control/kit/Digits.h"
#include "control/kit/Figures.h"
#include "control/kit/Money.h"
#include "control/text/RichText.h"
#include "data/Texts.h"
#include "data/stores/CBattleNumAni.h"
#include "data/stores/CHero.h"
#include "engine/Sprite.h"
#include "net/hero/YaoLing.h"

using namespace engine;

namespace {
enum {
	kTextHeading = 15833,
	kTextCoreLevel = 26736,
};
constexpr int kImprove = 108, kFirstStar = 11;
constexpr int kFigureTag = 100, kValueTag = 102, kHeadingTag = 103, kCostTag = 104;
}

HeroYaoLing* HeroYaoLing::create() { return Create<HeroYaoLing>(); }

bool HeroYaoLing::init() {
	static const Button<HeroYaoLing> kButtons[] = {{kImprove, &HeroYaoLing::Improve}};
	SetButtons("touchSkillMenu", kButtons);
	if (!InitWindow("ccb/hero_yaoling.ccbi", {-130, false, WindowLook::kPage})) return false;
	ShowHeroFigure(this, MyHero(), {220, 210, Anchor::kCentre, 10, kFigureTag});
	label13->setText(MyHero().name);
	for (int row = 0; row < kLevels; ++row) {
		label[row]->setFontSize(Style::kSmallSize);
		label[row]->setText(Str(kLevelTexts[row]));
		label[row]->setColor(Style::kGrey);
	}
	MsgDealMgr::QueryYaoLingImprove(YaoLingOp::kState);
	return true;
}

void HeroYaoLing::uploadYaoLingInfo(int cost, int value) {
	// The level comes from the store, not from the arguments, so the store must be up to date
	// before this is called.
	const int level = MyHero().yaoLing;
	m_improveCost = cost;
	ShowDigits(this, cost, Digits::kPlain, {label12->position(), Anchor::kCentre, 1, kCostTag});
	ShowDigits(this, value, Digits::kPower, {230, 75, Anchor::kLeft, 1, kValueTag});
	label11->setText(Str(kTextCoreLevel, level));
	title->setText("");
	ReplaceText(this, Str(kTextHeading), {240}, {540, 480}, 0, kHeadingTag);
	// Level 3 colours rows 0 to 2 and lights the stars with the tags 11 to 13. Above ten, min()
	// keeps the row within the labels.
	for (int row = 0; row < std::min(level, kLevels); ++row) {
		label[row]->setColor(Style::kDarkGreen);
		Child<Sprite>(kFirstStar + row)->setPicture("star_light.qelp");
	}
}

void HeroYaoLing::Improve() {
	// Tests whether a cost is known, not whether it is zero: a cost of 0 goes on to the
	// improvement.
	if (!m_improveCost) return MsgDealMgr::QueryYaoLingImprove(YaoLingOp::kState);
	AwaitedAnswer& answer = PowerStore().spiritCore;
	if (answer.IsDue() || !CanPayIngots(*m_improveCost)) return;
	answer.Await(AwaitedAnswer::kLongest);
	MsgDealMgr::QueryYaoLingImprove(YaoLingOp::kImprove);
}
