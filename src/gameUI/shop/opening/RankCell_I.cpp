#include "gameUI/shop/opening/RankCell_I.h"
#include "control/kit/Digits.h"
#include "data/Texts.h"
#include "gameUI/shop/opening/OpeningLists.h"
#include "shell/helpers/ObjectHelper.h"
#include <iterator>

using namespace engine;

namespace {

constexpr int kTextLevelCaption = 25001;
constexpr int kName = 0, kLevel = 1, kValue = 2;
constexpr int kUsualDigits = -1, kLevelIcon = -1, kPowerIcon = 1;
constexpr float kLevelCaptionX = 209, kPowerX = 169;

constexpr struct {
	const char* medal;
	Color color;
} kWinners[] = {
	{"kaifu_rank1.qelp", Style::kRed},
	{"kaifu_rank2.qelp", kOpeningBlue},
	{"kaifu_rank3.qelp", kOpeningGreen},
};

}

RankCell_I* RankCell_I::create() { return Create<RankCell_I>(); }

bool RankCell_I::init() { return InitMapPanel("ccb/huodong_kaifuhuodong2.ccbi"); }

void RankCell_I::ShowInfo(const RankHeroInfo& player, int index, bool isOfPower) {
	m_label[kName]->setText(player.name);
	text_rank->setText(std::to_string(index + 1));
	if (index < int(std::size(kWinners))) {
		AddPicture(text_rank, kWinners[index].medal, {5, 10});
		for (Label* label : std::initializer_list<Label*>{m_label[kName], m_label[kLevel], text_itemLevel}) label->setColor(kWinners[index].color);
	}

	text_itemLevel->setPosition(isOfPower ? kPowerX : kLevelCaptionX, text_itemLevel->position().y);
	if (isOfPower) {
		ObjectHelper::setLvImgNumInLabelTTF(text_itemLevel, player.score, true, kUsualDigits, kPowerIcon, {});
		m_label[kLevel]->setText("");
	} else {
		text_itemLevel->setText(Str(kTextLevelCaption));
		ObjectHelper::setLvImgNumInLabelTTF(m_label[kLevel], player.score, true, kUsualDigits, kLevelIcon, {});
	}
	ShowDigits(m_label[kValue], player.value, Digits::kGold);
}
