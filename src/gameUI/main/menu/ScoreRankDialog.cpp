/*
 * Shows two rankings side by side in one dialog. One of two readers parses a reply into m_left and
 * m_right, then LoadRankList lays the window out by a Look and sets up a list whose rows
 * CreateCell fills on demand from the same two sides and m_look. Those three must therefore keep
 * matching the list as long as rows can still be made.
 */
#include "gameUI/main/menu/ScoreRankDialog.h"
#include "control/kit/LazyRows.h"
#include "control/kit/Place.h"
#include "control/kit/ShortNumber.h"
#include "control/lists/ObjScrollCell.h"
#include "control/lists/ObjScrollView.h"
#include "data/Texts.h"
#include "net/Replies.h"
#include <algorithm>

using namespace engine;

// The boss's scores are larger numbers, in a wider dialog.
struct ScoreRankDialog::Look {
	struct Column {
		int heading;
		float headingX;
		float rankX, nameX, scoreX; // in a row
	};
	int title; // with the own two scores
	float width;
	float listX, closeX;
	Column left, right;
};

namespace {

enum {
	kTextOwnRank = 27845,
	kTextGuildRank = 27851,
	kTextNotListed = 27852,
};
enum {
	kListTag = -2,
	kCloseTag = 100,
	kBackgroundTag = 222,
};

// LoadRankList keeps the address of one of these in m_look, so they must outlive the dialog.
constexpr ScoreRankDialog::Look kDebate{27844, 480, 270, 694, {27853, 360, 15, 103, 190}, {27846, 592, 255, 340, 430}};
constexpr ScoreRankDialog::Look kServerBoss{27910, 640, 190, 774, {27912, 320, 15, 123, 250}, {27913, 632, 335, 440, 570}};
constexpr float kRowHeight = 43, kListMargin = 10;
constexpr Color kRankColor{40, 234, 28};

void ShowOwnRank(Label* label, int text, int rank, float x) {
	// Rank 0 stands for not being listed and shows a text in place of the number.
	label->setText(Str(text) + (rank == 0 ? Str(kTextNotListed) : std::to_string(rank)));
	label->setColor(Style::kWhite);
	label->setPosition(x, 186);
}

void ShowHeading(Label* label, const ScoreRankDialog::Look::Column& column) {
	label->setText(Str(column.heading));
	label->setPosition(column.headingX, 450);
}

}

ScoreRankDialog* ScoreRankDialog::create() { return Create<ScoreRankDialog>(); }

bool ScoreRankDialog::init() {
	static const Button<ScoreRankDialog> kButtons[] = {{kCloseTag, &ScoreRankDialog::CloseWindow}};
	SetButtons("m_touchmenu", kButtons);
	if (!InitPage("ccb/bangpai_battlescore.ccbi")) return false;
	Root()->setPosition(Root()->position() + Point{25, 0});
	// Until a reply comes the headings are those of the debate; LoadRankList sets them again for
	// either kind.
	m_selfscoretitle->setText(Str(kDebate.left.heading));
	m_jifentitle->setText(Str(kDebate.right.heading));
	return true;
}

void ScoreRankDialog::ReadLunDaoRank(qov_Stream& body) {
	if (body.Left() == 0) return;
	// The reply holds the whole left side first, then the right. Clearing each list lets a later
	// reply replace the rows instead of adding to them.
	for (Side* side : {&m_left, &m_right}) {
		side->ownScore = body.ReadUInt();
		side->ownRank = body.ReadWord();
		side->list.clear();
		ReadList(body, body.ReadWord(), [&](int) {
			RankData& entry = side->list.emplace_back();
			entry.rank = body.ReadWord();
			// Has to be read all the same, or the name would be taken from the id's bytes.
			body.ReadUInt(); // the id; nothing shows it
			entry.name = body.ReadString();
			entry.score = body.ReadUInt();
		});
	}
	LoadRankList(kDebate);
}

// Differs from ReadLunDaoRank in more than the Look: counts and ranks are read with ReadUInt
// instead of ReadWord, each own rank follows its list, and both own scores come at the very end.
void ScoreRankDialog::ReadMiJingRank(qov_Stream& body) {
	if (body.Left() == 0) return;
	for (Side* side : {&m_left, &m_right}) {
		side->list.clear();
		ReadList(body, body.ReadUInt(), [&](int) {
			RankData& entry = side->list.emplace_back();
			entry.rank = int(body.ReadUInt());
			entry.name = body.ReadString();
			entry.score = body.ReadUInt();
		});
		side->ownRank = int(body.ReadUInt());
	}
	m_left.ownScore = body.ReadUInt();
	m_right.ownScore = body.ReadUInt();
	LoadRankList(kServerBoss);
}

void ScoreRankDialog::LoadRankList(const Look& look) {
	// Must be set before the list is filled, as CreateCell takes its columns from it.
	m_look = &look;
	m_title->setText(Str(look.title, ShortNumber(m_left.ownScore), ShortNumber(m_right.ownScore)));
	ShowHeading(m_selfscoretitle, look.left);
	ShowHeading(m_jifentitle, look.right);
	ShowOwnRank(m_selfrank, kTextOwnRank, m_left.ownRank, look.left.headingX);
	ShowOwnRank(m_bprank, kTextGuildRank, m_right.ownRank, look.right.headingX);
	Child<Node>(kBackgroundTag)->setContentSize({look.width, 320});
	Item(kCloseTag)->setPosition(look.closeX, 455);

	const float width = look.width - kListMargin;
	auto* list = AddScrollList({width, 220}, {look.listX, 427}, 9, kListTag);
	list->setFlashSelEffect(false);
	list->setDelayCreator({this, &ScoreRankDialog::CreateCell});
	// The longer side decides: with 3 entries on the left and 5 on the right there are 5 rows, and
	// CreateCell leaves the left half of the last two empty.
	ResetLazyRows(list, std::max(m_left.list.size(), m_right.list.size()), {width, kRowHeight});
}

void ScoreRankDialog::CreateCell(ObjScrollCell* cell, int index) {
	if (index % 2 == 0) AddPanel(cell, "bangpai_battlecell.png", cell->getSize(), {0, 0, Anchor::kTopLeft});
	const auto addEntry = [&](const Side& side, const Look::Column& column) {
		if (index >= int(side.list.size())) return;
		const RankData& entry = side.list[size_t(index)];
		// Measured down from the top edge of the row, so the middle of a height of 43 is at -21.5.
		constexpr float y = -kRowHeight / 2;
		AddLabel(cell, std::to_string(entry.rank), {column.rankX, y}, {Style::kTextSize, kRankColor});
		AddLabel(cell, entry.name, {column.nameX, y}, {Style::kTextSize, Style::kWhite});
		AddLabel(cell, ShortNumber(entry.score), {column.scoreX, y}, {Style::kTextSize, Style::kWhite});
	};
	addEntry(m_left, m_look->left);
	addEntry(m_right, m_look->right);
	cell->SetDelay(false);
}
