/*
 * Shows the scores of a guild battle as two rankings side by side. init asks for the scores that
 * suit the present scene. loadbpBattleScoreList keeps the answer, writes the headings and sets up
 * the list, whose rows CreateCell fills from the kept copy.
 */
#include "gameUI/social/guild/BangPaiBattleScorePage.h"
#include "control/kit/LazyRows.h"
#include "data/Texts.h"
#include "data/stores/CHero.h"
#include "gameUI/social/guild/GuildLook.h"
#include "net/social/Guild.h"
#include <algorithm>

using namespace engine;

namespace {

enum {
	kTextScores = 26475,
	kTextOwnRank = 26476,
	kTextGuildRank = 26477,
};
constexpr Size kRowSize{470, 43};

// Horizontal places of one ranking's three columns; each half of a row has its own set.
struct Places {
	float rank, name, score;
};

void AddEntry(ObjScrollCell* row, const Places& places, int rank, const std::string& name, int score) {
	AddColumnText(row, std::to_string(rank), places.rank, Style::kWhite);
	AddColumnText(row, name, places.name, Style::kWhite);
	AddColumnText(row, std::to_string(score), places.score, Style::kWhite);
}

}

BangPaiBattleScorePage* BangPaiBattleScorePage::create() { return Create<BangPaiBattleScorePage>(); }

bool BangPaiBattleScorePage::init() {
	static const Button<BangPaiBattleScorePage> kButtons[] = {{100, &BangPaiBattleScorePage::Close}};
	SetButtons("m_touchmenu", kButtons);
	WindowLook look;
	look.dims = look.labelMode = false;
	if (!InitWindow("ccb/bangpai_battlescore.ccbi", look)) return false;
	// A battle between servers has its own score request, so the kind of scene decides which one
	// is sent.
	MsgDealMgr::QueryFactionBattleInfo(MySceneType() == CHero::kServerGuildBattle ? GuildBattleOp::kCrossScore : GuildBattleOp::kScore);
	return true;
}

void BangPaiBattleScorePage::loadbpBattleScoreList(const FactionBattleScoreInfo& score) {
	// Rows are made through a callback that gets only an index, so the data must be kept here for
	// them.
	m_score = score;
	// The second side comes first, as it does in the rows, where it fills the left half.
	m_title->setText(Str(kTextScores, score.secondValue1, score.firstValue1));
	m_selfrank->setText(Str(kTextOwnRank, score.secondValue2));
	m_bprank->setText(Str(kTextGuildRank, score.firstValue2));
	m_selfrank->setColor(Style::kWhite);
	m_bprank->setColor(Style::kWhite);

	ObjScrollView* list = AddList(this, {kRowSize.width, 220}, {245, 427}, 9, kListTag);
	FollowPriority(list);
	// The creator has to be known to the list before ResetLazyRows gives it rows to make.
	list->setDelayCreator({this, &BangPaiBattleScorePage::CreateCell});
	// The longer ranking sets the count: with 12 and 5 entries there are 12 rows, and the last 7
	// are filled on one side only.
	ResetLazyRows(list, std::max(score.firstRanks.size(), score.secondRanks.size()), kRowSize);
}

void BangPaiBattleScorePage::CreateCell(ObjScrollCell* row, int index) {
	row->SetDelay(false);
	// Every other row has a stripe, beginning with the first: 0, 2, 4.
	if (index % 2 == 0) ShowStripe(row, "bangpai_battlecell.png");
	const size_t i = size_t(index);
	// Each half checks its own length, since the rankings may differ. Ranks, names and scores of
	// one side are read at the same index and must be equally long.
	if (i < m_score.secondRanks.size()) AddEntry(row, {20, 93, 190}, m_score.secondRanks[i], m_score.secondNames[i], m_score.secondScores[i]);
	if (i < m_score.firstRanks.size()) AddEntry(row, {260, 330, 430}, m_score.firstRanks[i], m_score.firstNames[i], m_score.firstScores[i]);
}
