#include "gameUI/hero/others/HeroInfoCell.h"
#include "control/kit/Place.h"
#include "data/records/Hero.h"
#include "data/tables/DataConsts.h"
#include "shell/helpers/ObjectHelper.h"

using namespace engine;

static constexpr int kGroundTag = 106, kPortraitTag = 200;
static constexpr int kSmallHead = 3; // among a hero's pictures

HeroInfoCell* HeroInfoCell::create() { return Create<HeroInfoCell>(); }

bool HeroInfoCell::init() { return Layer::init() && LoadLayout("ccb/huodong_chuangguan02.ccbi"); }

void HeroInfoCell::reLoadData(const HeroData& player) {
	const std::string head = DataConsts::GetInstance()->GetHeroPicFileName(player.professional, player.sex, kSmallHead);
	AddPicture(this, head, {m_kuangSprite->position(), Anchor::kCentre, 2, kPortraitTag});
	m_Ladel->setText(player.name);
	ObjectHelper::setLvImgNumInLabelTTF(m_dengjiLabel, player.level, true, -1, -1, {-3, 0});
}

void HeroInfoCell::selCallback(int, bool isSelected) { Child<NineSlice>(kGroundTag)->setPicture(isSelected ? "bg_2.qelp" : "bg_1.qelp"); }
