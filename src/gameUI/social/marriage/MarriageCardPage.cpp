#include "gameUI/social/marriage/MarriageCardPage.h"
#include "control/kit/AnyButton.h"
#include "control/kit/HeroPicture.h"
#include "data/records/Marriage.h"
#include "engine/Label.h"
#include "engine/Sprite.h"

using namespace engine;

constexpr int kHusband = 0, kWife = 1; // as heads, and as sexes
constexpr float kNarrow = 0.85f;

MarriageCardPage* MarriageCardPage::create() { return Create<MarriageCardPage>(); }

bool MarriageCardPage::init() {
	SetButtons("onClickCloseBtn", kAnyButton<MarriageCardPage, &MarriageCardPage::Close>);
	if (!InitWindow("ccb/marriage_card_page.ccbi", {-140})) return false;
	m_pSpriteHead[kHusband]->setPosition(m_pSpriteHead[kHusband]->position() + Point{-10, 50});
	m_pSpriteHead[kWife]->setPosition(m_pSpriteHead[kWife]->position() + Point{30, 30});
	return true;
}

void MarriageCardPage::setData(const MarriageCardData& card) {
	m_pSpriteHead[kHusband]->setPicture(HeroPicture(card.husbandProf, kHusband, HeroCut::kBust));
	m_pSpriteHead[kHusband]->setScale(kNarrow, 1);
	m_pSpriteHead[kWife]->setPicture(HeroPicture(card.wifeProf, kWife, HeroCut::kBust));
	m_pSpriteHead[kWife]->setScale(-kNarrow, 1); // she faces him
	m_pLabelHusbandName->setText(card.husbandName);
	m_pLabelWifeName->setText(card.wifeName);
	m_pLabelTime->setText(card.timeText);
}
