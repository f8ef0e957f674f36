/*
 * Shows one group's ranking and slides to another when the group changes. An arrow runs
 * AskNeighbour, which sends a request; the answer reaches changeGroup, which builds a fresh list
 * with MakeList and swaps it in. m_list is the current list and m_leaving the one sliding out, so
 * a set m_leaving means that a slide is running.
 */
#include "gameUI/activity/contest/SingleImmortalGrouRank.h"
#include "control/kit/Place.h"
#include "control/lists/ObjScrollView.h"
#include "data/Texts.h"
#include "engine/Action.h"
#include "net/activity/Tournament.h"

using namespace engine;

namespace {

constexpr int kTextRank = 27867, kTextName = 27868, kTextValue = 27869;
constexpr int kPriority = -131, kIconTag = 100;
constexpr int kQualified = 4; // so many go on to the tournament; a row of its own says so
constexpr Size kListSize{370, 320}, kRowSize{370, 45};
constexpr Point kListPlace{0, kListSize.height};
constexpr float kSlideSeconds = 0.5f, kArrowScale = 1.4f;
constexpr TextLook kPlain{Style::kTextSize, Style::kWhite}, kLeading{Style::kTextSize, {40, 234, 28}};

Node* AddRow(ObjScrollView* list) {
	ObjScrollCell* cell = ObjScrollCell::spriteWithSize(kRowSize);
	// The count is taken before the new cell joins, so the second, fourth and later even cells get
	// the stripe; the extra row counts too.
	if (list->GetCellNum() % 2) AddPanel(cell, "xian_rankbg.qelp", kRowSize, {0, 0, Anchor::kTopLeft});
	list->addCell(cell);
	return cell;
}

ObjScrollView* MakeList(const std::vector<GroupRankInfo>& rows) {
	ObjScrollView* list = ObjScrollView::spriteWithSize(kListSize);
	list->setFlashSelEffect(false);
	for (const GroupRankInfo& row : rows) {
		// After four entries the count is 4, so the extra row goes in ahead of the fifth; the
		// count has then passed 4 for good. Four entries or fewer get no extra row.
		if (list->GetCellNum() == kQualified) AddPicture(AddRow(list), "xian_rankfight.qelp", {190, -23});
		const bool leads = list->GetCellNum() < kQualified;
		Node* cell = AddRow(list);
		if (leads)
			AddPicture(cell, Format("xian_rank%d.qelp", row.rank), {47, -22});
		else
			AddLabel(cell, std::to_string(row.rank), {47, -22}, kPlain);
		AddLabel(cell, row.name, {180, -22}, leads ? kLeading : kPlain);
		AddLabel(cell, std::to_string(row.value), {325, -22}, leads ? kLeading : kPlain);
	}
	return list;
}

}

SingleImmortalGrouRank* SingleImmortalGrouRank::create() { return Create<SingleImmortalGrouRank>(); }

bool SingleImmortalGrouRank::init() {
	if (!Layer::init()) return false;
	setTouchEnabled(true);
	AddPanel(this, "cm_pop_layer_back.qelp", {390, 430}, {0, 0, Anchor::kBottomLeft});
	AddPanel(this, "xian_rankbg.qelp", kRowSize, {10, 355, Anchor::kLeft});
	AddLabel(this, Str(kTextRank), {57, 355}, kPlain);
	AddLabel(this, Str(kTextName), {190, 355}, kPlain);
	AddLabel(this, Str(kTextValue), {335, 355}, kPlain);
	m_clip = Put(this, ClipBox::create(kListSize), {10, 10, Anchor::kBottomLeft, 10});

	AddKey(kClose, "bg_close_pop.qelp", {360, 400}, {this, &SingleImmortalGrouRank::CloseWindow}, 0);
	m_previous = AddKey(kPrevious, "xian_pregroup.qelp", {-20, 210}, {this, &SingleImmortalGrouRank::AskNeighbour}, -1);
	m_next = AddKey(kNext, "xian_nextgroup.qelp", {410, 210}, {this, &SingleImmortalGrouRank::AskNeighbour}, 1);
	m_previous->setScale(kArrowScale);
	m_next->setScale(kArrowScale);
	setPriority(kPriority);
	return true;
}

MenuItem* SingleImmortalGrouRank::AddKey(int tag, const char* picture, Point at, const Callback<int>& tapped, int step) {
	MenuItem* key = AddIdButton(this, picture, at, kPriority, tapped, step);
	key->setTag(tag);
	FollowPriority(key->parent());
	return key;
}

void SingleImmortalGrouRank::changeGroup(const std::vector<GroupRankInfo>& rows, int group) {
	// Going from group 3 to 4, the new list starts at x 370 and the old one leaves towards -370;
	// going down, the signs turn. This needs the old m_group, so it stands before the assignment.
	const Point aside{group >= m_group ? kListSize.width : -kListSize.width, 0};
	m_group = group;
	m_answer.Came();
	AddPicture(this, Format("xian_groupIcon%d.qelp", group), {195, 400, Anchor::kCentre, 0, kIconTag});
	m_previous->setVisible(group > 1);
	m_next->setVisible(group < GroupInfo::kGroups);

	// A slide still running is finished first, or m_leaving would lose its list while that is
	// still on screen.
	EndSlide();
	m_leaving = m_list;
	m_list = Put(m_clip, MakeList(rows), {m_leaving ? kListPlace + aside : kListPlace, Anchor::kTopLeft});
	FollowPriority(m_list);
	if (!m_leaving) return;
	m_leaving->runAction(action::moveTo(kSlideSeconds, kListPlace - aside));
	m_list->runAction(action::sequence({action::moveTo(kSlideSeconds, kListPlace), action::call(this, &SingleImmortalGrouRank::EndSlide)}));
}

// Also cuts a slide short, so it stops the movement and sets the final position itself.
void SingleImmortalGrouRank::EndSlide() {
	if (!m_leaving) return;
	m_leaving->removeFromParent();
	m_leaving = nullptr;
	m_list->stopAllActions();
	m_list->setPosition(kListPlace);
}

void SingleImmortalGrouRank::AskNeighbour(int step) {
	PlayClick();
	const int group = m_group + step;
	// Checked before Begin, so a dropped tap doesn't start a wait that no answer would end.
	if (m_leaving || group < 1 || group > GroupInfo::kGroups) return;
	if (m_answer.Begin()) MsgDealMgr::QuerySingleImmortalInfo(TournamentOp::kGroupRanking, group);
}
