/*
 * Prepares the ring's ranking popup with its column places, heading and title; the texts and
 * pictures are set only after InitRanking has succeeded.
 */
#include "gameUI/activity/arena/qov_LeiTai_PaiHangLayer.h"
#include "control/kit/Place.h"
#include "data/Texts.h"

constexpr int kTextPoints = 27773, kTextRingRanking = 25034;
constexpr int kTitleTag = 201;

bool qov_LeiTai_PaiHangLayer::init() {
	if (!InitRanking(-132, {Anchor::kLeft, 54, 165, 310})) return false;
	m_Label2->setText(Str(kTextPoints));
	m_mingchengSprite->setPicture("leitaipaihang_font.qelp");
	engine::Label* title = Child<engine::Label>(kTitleTag);
	title->setText(Str(kTextRingRanking));
	title->setFontSize(Style::kTitleSize);
	return true;
}
