/*
 * A ranking window with categories on one side and a single board's page beside them.
 * SetIsShowMeiliRank must build the rows before any can be chosen, and it fills m_boards in step
 * with them, so that a row number finds its board. A press goes through RadioCallBack, or through
 * Unfold and PageCallBack for the last row, and ends in ShowBoard. Updates are passed to the page
 * only if they suit the board it shows.
 */
#include "gameUI/social/rank/RankListLayer.h"
#include "control/kit/Place.h"
#include "control/lists/ObjectScrollViewPage.h"
#include "data/Texts.h"
#include "data/stores/CAccount.h"
#include "gameUI/hero/others/HeroInfoLayer.h"
#include "gameUI/social/rank/RankListPage.h"
#include <algorithm>
#include <climits>

using namespace engine;

namespace {

enum {
	kTextTitle = 23610,
	kTextTitleAcrossServers = 23617
};
enum {
	kButtonTag = 10,
	kPageTag = 111,
	kArrowTag = 200,
	kLayoutTag = 222,
	kListTag = 333
};
constexpr Size kRowSize{205, 85}, kSubRowSize{190, 65};
constexpr char kSheet[] = "ccb_res/paihangbang.plist";
constexpr char kButton[] = "UI/Button_PaiHang_B_nor.qelp", kChosenButton[] = "UI/Button_PaiHang_S_sel.qelp";

struct Category {
	int text, board;
};
// The last entry must stay the one that unfolds, because RadioCallBack knows it by its place
// alone.
constexpr Category kCategories[] = {{23832, Board::kLevel}, {23833, Board::kPower}, {28324, Board::kHomes}, {27391, Board::kFlowers},
	{23834, Board::kWealth}, {23835, Board::kPets}, {23836, Board::kGuilds}, {23837, Board::kScore1}};
constexpr Category kSubRows[] = {{23838, Board::kScore1}, {23839, Board::kScore2}};

}

RankListLayer* RankListLayer::create() { return Create<RankListLayer>(); }
// The sheet is added before init runs, and the destructor removes it again.
RankListLayer::RankListLayer() { frames().addSheet(kSheet); }
RankListLayer::~RankListLayer() { frames().removeSheet(kSheet); }

bool RankListLayer::init() {
	// The range takes in all ids, so any item of this menu closes the window.
	static const Button<RankListLayer> kButtons[] = {{INT_MIN, INT_MAX, &RankListLayer::CloseWindow}};
	SetButtons("touchLayerMenu", kButtons);
	WindowLook look;
	look.tag = kLayoutTag;
	if (!InitWindow("ccb/basicLayer.ccbi", look)) return false;
	text_title->setText(Str(IsCrossServer() ? kTextTitleAcrossServers : kTextTitle));
	text_title->setFontSize(Style::kTitleSize);
	text_title->setColor(Style::kText);
	m_list = Put(Root(), ObjectScrollViewPage::spriteWithSize({210, 515}), {50, 563, Anchor::kTopLeft, 1, kListTag});
	m_list->setFlashSelEffect(false);
	m_list->setCallBack({this, &RankListLayer::RadioCallBack});
	m_list->setSubCallBack({this, &RankListLayer::PageCallBack});
	FollowPriority(m_list);
	return true;
}

// The hero window opened over the rankings is closed along with them.
void RankListLayer::CloseWindow() {
	RemoveWindow<HeroInfoLayer>();
	LayerEx::CloseWindow();
}

// ---- Categories

void RankListLayer::SetIsShowMeiliRank(bool shown) {
	m_list->ClearAll();
	m_boards.clear();
	Sprite* button = nullptr;
	for (const auto& category : kCategories) {
		// Leaving out a row moves the later ones up, which is why boards are looked up in m_boards
		// and not in kCategories.
		if (category.board == Board::kFlowers && !shown) continue;
		ObjScrollCell* cell = ObjScrollCell::spriteWithSize(kRowSize);
		button = AddPicture(cell, kButton, {2, 0, Anchor::kTopLeft, 10, kButtonTag});
		AddCaption(button, Str(category.text), {Style::kTitleSize});
		m_list->addCell(cell);
		m_boards.push_back(category.board);
	}
	// After the loop, button is the last row's, so the arrow lands on the row that unfolds.
	AddPicture(button, "rank_down.qelp", {button->size().width * 0.865f, button->size().height / 2, Anchor::kCentre, 1, kArrowTag});
	// m_row is cleared first, or RadioCallBack would take the row as already chosen and show
	// nothing. The old row is cut to the last one: with seven rows, row 7 becomes 6.
	RadioCallBack(std::min(std::exchange(m_row, -1), int(m_boards.size()) - 1));
}

void RankListLayer::RadioCallBack(int row) {
	if (row < 0 || row >= int(m_boards.size())) return;
	// Tested before the chosen row is, since pressing the last row again must still fold it.
	if (row == int(m_boards.size()) - 1) return Unfold(row);
	if (row == m_row) return;
	Mark(row);
	ShowBoard(m_boards[size_t(row)]);
}

// Or folds it; its board stays then.
void RankListLayer::Unfold(int row) {
	const ObjScrollCell* cell = m_list->getCellByIndex(row);
	if (!cell) return;
	// The sub-rows are made at the first press, and later presses only switch them.
	if (m_list->getStateCellByIndex(row)) {
		m_list->setSubCellVisible(row);
	} else {
		m_list->addSubNode(row, {10, cell->position().y - kRowSize.height + 2}, "UI/Button_nor_btn.qelp", "UI/Button_sel_btn.qelp", kSubRowSize, int(std::size(kSubRows)));
		for (size_t sub = 0; sub < std::size(kSubRows); ++sub) AddCaption(m_list->getStateCellByIndex(row)->buttons[sub], Str(kSubRows[sub].text), {Style::kTitleSize});
	}
	const bool isUnfolded = m_list->getStateCellByIndex(row)->isExpanded;
	ChildIn<Sprite>(cell->childByTag(kButtonTag), kArrowTag)->setPicture(isUnfolded ? "rank_up.png" : "rank_down.png");
	// Folding a row that is not the chosen one still opens its first board, so a press on another
	// category never leaves the old board up.
	if (isUnfolded || row != m_row) PageCallBack(0, row);
}

void RankListLayer::PageCallBack(int subRow, int row) {
	if (subRow < 0 || subRow >= int(std::size(kSubRows))) return;
	Mark(row);
	m_list->setSelectIdx(row, subRow);
	ShowBoard(kSubRows[subRow].board);
}

// Lights the row's button and puts out the others. Unfolded sub-rows of other categories lose
// their choice too, or two boards would look chosen.
void RankListLayer::Mark(int row) {
	m_row = row;
	for (int each = 0; each < m_list->GetCellNum(); ++each) {
		ChildIn<Sprite>(m_list->getCellByIndex(each), kButtonTag)->setPicture(each == row ? kChosenButton : kButton);
		nodeInfo* subRows = each == row ? nullptr : m_list->getStateCellByIndex(each);
		if (!subRows) continue;
		subRows->selected = -1;
		for (Sprite* button : subRows->buttons) button->setPicture(subRows->normal);
	}
}

// ---- The board

RankListPage* RankListLayer::Page() const { return childByTag<RankListPage>(kPageTag); }

// Each choice makes a new page under the same tag, which is how Page finds it. The board is set
// after the page has joined the window.
void RankListLayer::ShowBoard(int board) {
	RankListPage* page = RankListPage::create();
	ReplaceChild(this, page, 1, kPageTag);
	if (!page) return;
	FollowPriority(page, 0);
	page->setRankType(board);
}

// The flowers board has its own update below, so each of the two leaves the other's page alone.
void RankListLayer::UpdateRankInfo() {
	if (RankListPage* page = Page(); page && page->GetRankType() != Board::kFlowers) page->reLoadRankList();
}

void RankListLayer::UpdataXHRankInfo() {
	if (RankListPage* page = Page(); page && page->GetRankType() == Board::kFlowers) page->reLoadXianHuaRankList();
}
