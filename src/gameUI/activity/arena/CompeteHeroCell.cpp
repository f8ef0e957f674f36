/*
 * Shows one player of the rank war as a card and turns its buttons into a challenge, a draw or a
 * request for that player's details. The player and index are stored before ShowPlayer reads them,
 * and ShowWhose then gives the card its look and button for the user or for a rival. Challenge and
 * DrawRival both end in the arena window's ListCallBack, which asks before a fight is requested.
 */
#include "gameUI/activity/arena/CompeteHeroCell.h"
#include "control/kit/Digits.h"
#include "control/kit/HeroPicture.h"
#include "data/Texts.h"
#include "data/stores/CChallenge.h"
#include "data/stores/CHero.h"
#include "gameUI/activity/arena/ArenaRules.h"
#include "gameUI/activity/arena/CompeteMainLayer.h"
#include "net/world/Players.h"
#include "shell/helpers/SystemHelper.h"
#include <cstdlib>

using namespace engine;

constexpr int kTextNoRival = 13600, kTextOwnRank = 27709, kTextRank = 27710;
constexpr int kRankDigits = 32;
constexpr float kRankWidth = 80;
constexpr Color kOwnColor = Style::kDarkGreen;

bool CompeteHeroCell::init(const ArenaWarInfo& player, int index) {
	static const Button<CompeteHeroCell> kButtons[] = {
		{kChallenge, &CompeteHeroCell::Challenge},
		{kDrawRival, &CompeteHeroCell::DrawRival},
		{kView, &CompeteHeroCell::View},
	};
	SetClickingButtons("touchJingjiMenu", kButtons, kNoTag);
	if (!LayerEx::init() || !LoadLayout("ccb/jingjicell.ccbi")) return false;
	setContentSize({175, 280});
	setPriority(-131);
	m_player = player;
	m_index = index;
	ShowPlayer();
	ShowWhose(player.roleId == MyHero().id);
	return true;
}

void CompeteHeroCell::ShowPlayer() {
	AddPicture(this, HeroPicture(m_player.profession, m_player.sex, HeroCut::kFace), headPosSpr->position());
	// Widened to 64 bits first, since the absolute value of the smallest int does not fit into an
	// int.
	Node* rank = ShowDigits(this, std::abs(int64_t(m_player.rank)), kRankDigits, ranklabel->position());
	// Only wide numbers shrink: one 100 wide is scaled by 0.8 to fit 80.
	if (rank->size().width > kRankWidth) rank->setScale(kRankWidth / rank->size().width);
	namelabel->setText(m_player.name);
	ShowDigits(this, std::abs(m_player.level), Digits::kPlain, lvlabel->position());
	ShowDigits(this, m_player.fightPower, Digits::kPower, {zhandouliPosSpr->position() + Point{2, 0}, Anchor::kLeft})->setScale(0.8f);
}

void CompeteHeroCell::ShowWhose(bool isOwn) {
	m_btnLabel->setPicture(isOwn ? "jingji_suijizhan.qelp" : "jingji_tiaozhan.qelp");
	backSprite->setPicture(isOwn ? "jingji_landikuang_sel.qelp" : "jingji_landikuang_nor.qelp");
	namelabel->setColor(isOwn ? kOwnColor : Style::kText);
	paiminglabel->setText(Str(isOwn ? kTextOwnRank : kTextRank));
	Item(kView)->setVisible(!isOwn);
	if (!isOwn) return;
	MenuItem* button = Item(kChallenge);
	SetButtonPicture(button, "jingji_redButton.qelp");
	// The new tag leads the same button to DrawRival through kButtons. It is set last, because the
	// button is looked up by its old tag above.
	button->setTag(kDrawRival);
}

void CompeteHeroCell::Challenge() {
	GuideStep();
	if (CompeteMainLayer* arena = FindWindow<CompeteMainLayer>()) arena->ListCallBack(m_player);
}

void CompeteHeroCell::DrawRival() {
	const std::vector<ArenaWarInfo>& players = ArenaStore().m_warRecords;
	const int count = int(players.size());
	if (count < 2) return Tip(kTextNoRival);
	// With 5 players and the own card at 2, a draw of 2 becomes 3 or 1; any other draw stands.
	const ArenaWarInfo& rival = players[size_t(RandomRival(count, m_index, SystemHelper::RandomRange(0, count - 1), SystemHelper::RandomRange(0, 1)))];
	CompeteMainLayer* arena = FindWindow<CompeteMainLayer>();
	// m_index dates from the making of the card while the list is read now, so the draw may still
	// hit an entry with this card's rank. Such a draw is dropped without a tip.
	if (arena && rival.rank != m_player.rank) arena->ListCallBack(rival);
}

void CompeteHeroCell::View() { MsgDealMgr::QueryOtherPlayerInfo(m_player.roleId, m_player.kind, 0); }
