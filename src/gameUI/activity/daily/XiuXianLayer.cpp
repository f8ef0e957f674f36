/*
 * Lays out chapters as pages of a grid, each a map with stage buttons, and opens or closes a
 * ranking panel. init only sends a query: until loadScrollView has run there is no grid, which is
 * why Grid() is checked before use in several places. Turn disables the arrows and ShowPage
 * enables them again. The chapters are read from the activity store each time, while the ranking
 * is read straight from the reply.
 */
#include "gameUI/activity/daily/XiuXianLayer.h"
#include "control/kit/Digits.h"
#include "control/kit/HeroPicture.h"
#include "control/lists/ObjGridScrollView.h"
#include "control/lists/ObjScrollView.h"
#include "data/Texts.h"
#include "data/stores/CActivity.h"
#include "data/stores/CHero.h"
#include "data/tables/DataConsts.h"
#include "net/Replies.h"
#include "net/battle/XiuXian.h"
#include <iterator>

using namespace engine;

namespace {

enum {
	kClose = 100,
	kRanking,
	kPrevious,
	kNext
};
enum Text {
	kTextTitle = 23616,
	kTextOwnRank = 26476,
	kTextUnranked = 26519,
	kTextRank = 27026,
	kTextName = 27027,
	kTextStages = 27028,
};
constexpr int kGridTag = 120, kArrowTag = 123;
constexpr int kStageDigits = 34;
constexpr Size kPageSize{820, 485};
constexpr float kMapScale = 0.86f;
constexpr int kMaps[] = {2, 3, 4, 5, 10, 7, 8, 9, 1, 4}; // by chapter; then they repeat, with their stages' places

constexpr Size kRankRowSize{364, 45};
constexpr int kBlankRankRows = 5;

const std::vector<XiuXianInfo>& Chapters() { return ActivityStore().m_XiuXianList; }

std::string HeadOf(const xiuXianChapInfo& stage) {
	if (stage.m_headKind == XiuXianHead::kMonster) return Format("MonsterHead/MonsterHead%d.qelp", stage.m_monsterHeadId);
	if (stage.m_headKind == XiuXianHead::kPlayer) return HeroPicture(stage.m_headProf, stage.m_headSex);
	return "";
}

void ShowHead(Node* button, const xiuXianChapInfo& stage) {
	// A locked stage shows the lock alone, without head or result.
	if (stage.m_locked == 1) {
		AddPicture(button, "xiuxian_lock.qelp", Middle(button));
		return;
	}
	AddPicture(button, HeadOf(stage), Middle(button))->setScale(0.9f);
	if (stage.m_mark != 0) return;
	AddPicture(button, "heroheadcell1.qelp", {Middle(button), Anchor::kCentre, 4});
	// Drawn at 5 to lie above the frame at 4, and only for a stage that has this frame.
	if (stage.m_result == 0) AddPicture(button, "xiuxian_lose.qelp", {Middle(button), Anchor::kCentre, 5})->setRotation(-45);
}

Node* AddRankRow(ObjScrollView* list) {
	ObjScrollCell* row = ObjScrollCell::spriteWithSize(kRankRowSize);
	// The count is taken before the row is added and so equals its index: rows 0, 2, 4 and so on
	// get the light ground.
	if (list->GetCellNum() % 2 == 0) AddPanel(row, "xiuxian_pop_lightGray.qelp", kRankRowSize, {0, 0, Anchor::kTopLeft});
	list->addCell(row);
	return row;
}

void AddColumn(Node* parent, const std::string& text, float width, const Spot& spot, Color color = Style::kWhite) {
	AddLabel(parent, text, spot, {Style::kTextSize, color, width, Align::Center});
}

}

XiuXianLayer* XiuXianLayer::create() { return Create<XiuXianLayer>(); }

bool XiuXianLayer::init() {
	static const Button<XiuXianLayer> kButtons[] = {
		{kClose, &XiuXianLayer::CloseWindow},
		{kRanking, &XiuXianLayer::AskForRanking},
		{kPrevious, kNext, &XiuXianLayer::Turn},
	};
	SetClickingButtons("touchLayerMenu", kButtons);
	// The buttons are spread over two menus of the layout, which share one table.
	SetClickingButtons("touchScrollMenu", kButtons);
	if (!InitWindow("ccb/xiuxian_lilian.ccbi")) return false;
	AddPicture(Item(kRanking), "xiuxian_downarrow.qelp", {236, 25, Anchor::kCentre, 2, kArrowTag});
	m_scrollMenu->setZ(2);
	m_titleLabel->setText(Str(kTextTitle));
	m_titleLabel->setColor(Style::kText);
	m_titleLabel->setFontSize(Style::kTitleSize);
	MsgDealMgr::QueryXiuXianInfo(XiuXianOp::kChapters);
	return true;
}

// ---- Chapters

ObjGridScrollView* XiuXianLayer::Grid() const { return Root()->childByTag<ObjGridScrollView>(kGridTag); }

void XiuXianLayer::loadScrollView() {
	// Read before the new grid takes the old one's place, so that a reload stays on the same page.
	// The first load starts at 0.
	const int page = Grid() ? Grid()->GetCurPage() : 0;
	const std::vector<XiuXianInfo>& chapters = Chapters();
	auto* grid = Put(Root(), ObjGridScrollView::spriteWithData(kPageSize, 1, 1, int(chapters.size())), {68, 502, Anchor::kTopLeft, 0, kGridTag});
	FollowPriority(grid, -1); // behind the window: only the arrows turn its pages
	for (size_t chapter = 0; chapter < chapters.size(); ++chapter) {
		// Chapter index 12 gives 12 % 10 = 2, so map 4 and the stage places of look 2. The places
		// go by look and not by map number, as map 4 occurs twice in kMaps.
		const size_t look = chapter % std::size(kMaps);
		ObjScrollCell* cell = ObjScrollCell::spriteWithNULL();
		Node* map = AddPicture(cell, Format("map/map%d.qelj", kMaps[look]), {0, 50 - kPageSize.height, Anchor::kBottomLeft});
		map->setScale(kMapScale);
		const std::vector<xiuXianChapInfo>& stages = chapters[chapter].m_stages;
		// A chapter may have fewer stages than five; any beyond the fifth get no button.
		for (int place = 0; place < kStagesPerChapter && size_t(place) < stages.size(); ++place)
			AddStage(map, stages[size_t(place)], DataConsts::GetInstance()->GetXiuxianPos(int(look), place));
		grid->addCell(cell);
	}
	grid->setDotOffsetPos({0, 10});
	grid->ReSetPage(true);
	grid->MoveToPage(page, false);
	// Set only after the jump above; ShowPage is then called once by hand, so the title and arrows
	// fit the page even if nobody turns it.
	grid->setPageMoveCallBack({this, &XiuXianLayer::ShowPage});
	ShowPage();
}

void XiuXianLayer::AddStage(Node* map, const xiuXianChapInfo& stage, Point at) {
	// The button carries the stage id, which Fight receives and sends on.
	MenuItem* button = AddIdButton(map, "xiuxian_headKuang.qelp", at, priority() - 3, {this, &XiuXianLayer::Fight}, stage.m_stageId);
	button->setScale(kMapScale);
	ShowHead(button, stage);
	Node* plate = AddPicture(button, "xiuxian_name.qelp", {button->size().width / 2, 5, {0.5f, 1}, 1});
	AddLabel(plate, stage.m_name, {38, 23, Anchor::kLeft, 2}, {Style::kTextSize, Style::kText, 128});
	ShowDigits(plate, stage.m_stageId, kStageDigits, {18, 23});
}

void XiuXianLayer::loadScrollViewWithIdx(int stage) {
	// Stage 12 lies on page 12 / 5 = 2, the third. Before the chapters have been loaded this does
	// nothing.
	if (Grid()) Grid()->MoveToPage(stage / kStagesPerChapter, false);
}

void XiuXianLayer::ShowPage() {
	const size_t page = size_t(ChildIn<ObjGridScrollView>(Root(), kGridTag)->GetCurPage()), pages = Chapters().size();
	// With an empty chapter list even page 0 is out of range, and the title stays empty.
	chapName->setText(page < pages ? Chapters()[page].m_name : "");
	Item(kPrevious)->setVisible(page > 0);
	// Adding to page avoids pages - 1, which would wrap round for an empty list. On page 0 the
	// arrow shows even without a second page; Turn then ignores it.
	Item(kNext)->setVisible(page == 0 || page + 1 < pages);
	m_scrollMenu->setEnabled(true);
}

void XiuXianLayer::Turn(int arrow) {
	// Must come before the menu is disabled: with a single page there is no turn whose end would
	// enable it again.
	if (!Grid() || Grid()->getCellNum() < 2) return;
	m_scrollMenu->setEnabled(false); // until the page has come
	Grid()->MoveByPage(arrow == kNext ? 1 : -1, true);
}

void XiuXianLayer::Fight(int stageId) {
	PlayClick();
	// Without a team the player gets a tip and nothing is sent.
	if (!Heroes().IsTeam()) return Tip(kTextNotInTeam);
	MsgDealMgr::QueryXiuXianFight(XiuXianOp::kFight, stageId);
}

// ---- The ranking

void XiuXianLayer::AskForRanking() { MsgDealMgr::QueryXiuXianInfo(XiuXianOp::kRanking); }

void XiuXianLayer::loadRankList(qov_Stream& body) {
	// The panel itself is the state: if it is there, this reply closes it, and the rest of the
	// body stays unread.
	const bool closes = childByTag(kRankingTag);
	AddPicture(Item(kRanking), closes ? "xiuxian_uparrow.qelp" : "xiuxian_downarrow.qelp", {236, 25, Anchor::kCentre, 2, kArrowTag});
	if (closes) return removeChildByTag(kRankingTag);

	constexpr Color kHeading{0, 246, 255};
	Node* panel = AddPanel(this, "xiuxian_pop_darkgray.qelp", {374, 324}, {calPosToUIByOffset({690, 330}), Anchor::kCentre, 2, kRankingTag});
	AddColumn(panel, Str(kTextRank), 70, {45, 293}, kHeading);
	AddColumn(panel, Str(kTextName), 70, {170, 293}, kHeading);
	AddColumn(panel, Str(kTextStages), 110, {300, 293}, kHeading);
	auto* list = Put(panel, ObjScrollView::spriteWithSize({364, 225}), {5, 270, Anchor::kTopLeft, 1});
	FollowPriority(list, 4); // before the stages below it

	// Kept, because the blank rows below depend on it too.
	const int count = body.ReadWord();
	// Each row reads a number, a name and a number. They are separate statements because the reads
	// must follow the order in the stream.
	ReadList(body, count, [&](int) {
		Node* row = AddRankRow(list);
		AddColumn(row, std::to_string(body.ReadUInt()), 50, {15, -22, Anchor::kLeft});
		AddColumn(row, body.ReadString(), 190, {70, -22, Anchor::kLeft});
		AddColumn(row, std::to_string(body.ReadUInt()), 70, {260, -22, Anchor::kLeft});
	});
	// An empty ranking still gets its striped ground.
	for (int row = 0; count == 0 && row < kBlankRankRows; ++row) AddRankRow(list);
	// Follows the list in the stream, so it can be read only after all rows. Zero means unranked.
	const int64_t ownRank = body.ReadUInt();
	AddColumn(panel, ownRank == 0 ? Str(kTextUnranked) : Str(kTextOwnRank, ownRank), 200, {187, 23});
}
