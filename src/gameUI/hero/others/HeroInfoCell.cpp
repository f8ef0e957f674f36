/*
 * Shows a player's head, name and level on a card whose layout is loaded by init. reLoadData fills
 * it from the given data and keeps no reference to them.
 */
#include "gameUI/hero/others/HeroInfoCell.h"
#include "control/kit/Digits.h"
#include "control/kit/HeroPicture.h"
#include "control/kit/Place.h"
#include "data/records/Hero.h"

using namespace engine;

static const int kBackgroundTag = 106, kPortraitTag = 200;

HeroInfoCell* HeroInfoCell::create() { return Create<HeroInfoCell>(); }

bool HeroInfoCell::init() { return LayerEx::init() && LoadLayout("ccb/huodong_chuangguan02.ccbi"); }

void HeroInfoCell::reLoadData(const HeroData& player) {
	// The head depends on profession and sex, and stands where the layout has its frame sprite.
	const std::string portrait = HeroPicture(player.professional, player.sex);
	AddPicture(this, portrait, {m_kuangSprite->position(), Anchor::kCentre, 2, kPortraitTag});
	m_Ladel->setText(player.name);
	ShowLevelDigits(m_dengjiLabel, player.level, {-3, 0});
}

// Swaps the background's picture to mark the card; the first argument is unused.
void HeroInfoCell::selCallback(int, bool isSelected) { Child<Sprite>(kBackgroundTag)->setPicture(isSelected ? "bg_2.qelp" : "bg_1.qelp"); }
