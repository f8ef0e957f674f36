#include "gameUI/hero/others/HeroInfoCell.h"
#include "control/kit/Place.h"
#include "data/records/Hero.h"
#include "data/tables/DataConsts.h"
#include "shell/helpers/ObjectHelper.h"

using namespace engine;

static const int kBackgroundTag = 106, kPortraitTag = 200;
static const int kHeadPicture = 3, kLevelIcon = -1;

HeroInfoCell* HeroInfoCell::create() { return Create<HeroInfoCell>(); }

bool HeroInfoCell::init() { return LayerEx::init() && LoadLayout("ccb/huodong_chuangguan02.ccbi"); }

void HeroInfoCell::reLoadData(const HeroData& player) {
	const std::string portrait = DataConsts::GetInstance()->GetHeroPicFileName(player.professional, player.sex, kHeadPicture);
	AddPicture(this, portrait, {m_kuangSprite->position(), Anchor::kCentre, 2, kPortraitTag});
	m_Ladel->setText(player.name);
	ObjectHelper::setLvImgNumInLabelTTF(m_dengjiLabel, player.level, true, -1, kLevelIcon, {-3, 0});
}

void HeroInfoCell::selCallback(int, bool isSelected) { Child<Sprite>(kBackgroundTag)->setPicture(isSelected ? "bg_2.qelp" : "bg_1.qelp"); }
