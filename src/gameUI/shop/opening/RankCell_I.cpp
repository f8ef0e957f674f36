/*
 * Fills one row of a race from a player's record and his place in the list. The level race and the
 * power race share the layout, so text_itemLevel holds the level's caption in one and the power's
 * digits in the other.
 */
#include "gameUI/shop/opening/RankCell_I.h"
#include "control/kit/Digits.h"
#include "data/Texts.h"
#include "gameUI/shop/opening/OpeningLists.h"
#include <iterator>

using namespace engine;

namespace {

constexpr int kTextLevelCaption = 25001;
constexpr int kName = 0, kLevel = 1, kValue = 2;
constexpr float kLevelCaptionX = 209, kPowerX = 169;

constexpr struct {
	const char* medal;
	Color color;
} kWinners[] = {
	{"kaifu_rank1.qelp", Style::kRed},
	{"kaifu_rank2.qelp", Style::kBlue},
	{"kaifu_rank3.qelp", Style::kDarkGreen},
};

}

RankCell_I* RankCell_I::create() { return Create<RankCell_I>(); }

bool RankCell_I::init() { return InitPart("ccb/huodong_kaifuhuodong2.ccbi"); }

void RankCell_I::ShowInfo(const RankHeroInfo& player, int index, bool isOfPower) {
	m_label[kName]->setText(player.name);
	text_rank->setText(std::to_string(index + 1));
	// Places 1 to 3, index 0 to 2, get a medal and its colour; the others keep the layout's
	// colours.
	if (index < int(std::size(kWinners))) {
		AddPicture(text_rank, kWinners[index].medal, {5, 10});
		for (Label* label : std::initializer_list<Label*>{m_label[kName], m_label[kLevel], text_itemLevel}) label->setColor(kWinners[index].color);
	}

	SetX(text_itemLevel, isOfPower ? kPowerX : kLevelCaptionX);
	if (isOfPower) {
		ShowPowerDigits(text_itemLevel, player.score);
		// The power stands in text_itemLevel, so the level's own label is emptied.
		m_label[kLevel]->setText("");
	} else {
		text_itemLevel->setText(Str(kTextLevelCaption));
		ShowLevelDigits(m_label[kLevel], player.score);
	}
	ShowDigits(m_label[kValue], player.value, Digits::kGold);
}
