/*
 * Lists the owned or the missing medals, details the selected one, previews it on the hero's
 * figure and adds up the ticked ones. A press on a list's button goes through Toggle and ShowList
 * to FillList, which rebuilds m_rowIds and selects a row; the selection then refreshes notes,
 * buttons and figure. Rows are filled later by index, so m_rowIds must stay in step with the list.
 * Tick and Wear just send requests, and the marks are redrawn from the store once showSelect or
 * WearMedal is called.
 */
#include "gameUI/hero/character/HeroMedalPage.h"
#include "control/Page.h"
#include "control/kit/Digits.h"
#include "control/kit/Figures.h"
#include "control/kit/Help.h"
#include "control/kit/LazyRows.h"
#include "control/kit/Level.h"
#include "control/lists/ObjScrollView.h"
#include "data/Lists.h"
#include "data/Texts.h"
#include "data/stores/CHero.h"
#include "data/tables/DataConsts.h"
#include "gameUI/battle/tower/ClimbTowerMonsterLayer.h"
#include "gameUI/hero/character/HeroRules.h"
#include "gameUI/hero/character/HeroStatePage.h"
#include "gameUI/main/layer/GameLayer.h"
#include "gameUI/main/menu/GoTo.h"
#include "net/hero/Medals.h"
#include "world/characters/qov_hero.h"
#include <algorithm>

using namespace engine;

namespace {

enum {
	kTextNotOwned = 15002,
	kTextRules = 15012,
	kTextWear = 23842,
	kTextTakeOff = 23843,
	kTextFirstSum = 26713,
	kTextHelpTitle = 26747,
};
constexpr Gate kMedalsTowerGate{22603};

constexpr int kNameColumn = 0, kSourceColumn = 1;
constexpr int kListTag = -2, kFigureTag = -3, kScorePlaceTag = 111, kScoreTag = 999;
constexpr int kWornTag = 222, kTickTag = 500, kBoxTag = 700; // in a row
constexpr Size kRow{203, 60};
constexpr Point kBoxPlace{170, -30};
constexpr float kListX = 147, kOwnedTop = 435, kMissingTop = 355;
constexpr float kOwnedHeight = 275; // the second list's button makes so much room for the first list

std::vector<MedalInfo>& Medals() { return Heroes().medals; }
// Points into the store's own vector, so the result should not be kept beyond the call that asked
// for it. It is null for a medal that the hero lacks.
const MedalInfo* Owned(int id) { return FindPtrBy(&MedalInfo::id, id, Medals()); }
std::string Note(int id, int column) { return DataConsts::GetInstance()->GetMedalNote(id, column); }

}

HeroMedalPage* HeroMedalPage::create() { return Create<HeroMedalPage>(); }
HeroMedalPage* HeroMedalPage::Find() { return FindChild<HeroMedalPage>(HeroStatePage::Find(), kTag); }

bool HeroMedalPage::init() {
	static const Button<HeroMedalPage> kButtons[] = {{kHelp, kGoTo, &HeroMedalPage::Press}};
	SetButtons("touchfubenMenu", kButtons);
	SetButtons("btn_go", kButtons);
	if (!InitWindow("ccb/hero_medal.ccbi", {-130, false, WindowLook::kNothing})) return false;
	for (int list : {kOwned, kMissing}) Item(list)->clearPressAnimation();

	m_list = Put(this, ObjScrollView::spriteWithSize({205, 263}), {kListX, kOwnedTop, Anchor::kTopLeft, 1, kListTag});
	m_list->setStaySelEffect(true);
	m_list->setSelEffectFile("hm_item_huang.qelp");
	m_list->setCallBack({this, &HeroMedalPage::ShowMedalDetail});
	m_list->setDelayCreator({this, &HeroMedalPage::FillRow});
	FollowPriority(m_list);

	ShowHeroFigure(this, MyHero(), {heroUrvaspr->position(), Anchor::kCentre, 10, kFigureTag}, {true});
	ShowNotes();
	ShowButtons();
	return true;
}

// The buttons of the two lists end up in the default case, where their tags double as the names of
// the lists.
void HeroMedalPage::Press(int tag) {
	PlayClick();
	switch (tag) {
	case kHelp: return ShowHelp(this, kTextHelpTitle, kTextRules);
	case kClose: return removeFromParent();
	case kWear: return Wear();
	case kGoTo: return GoToSource();
	default: return Toggle(tag);
	}
}

// ---- The lists

void HeroMedalPage::SetDefaultMedal() {
	// With both lists folded this opens one, and a hero without medals gets the missing ones.
	if (!m_open) return Press(Medals().empty() ? kMissing : kOwned);
	// Saved first because refilling the list selects another row. The medal is then sought by id,
	// as its row may have moved: with 6 selected in {1, 4, 6}, losing 4 moves it from row 2 to row
	// 1. If it is gone, the choice made by FillList stands.
	const int selectedId = m_selectedId;
	ShowList();
	const auto selected = std::find(m_rowIds.begin(), m_rowIds.end(), selectedId);
	if (selected != m_rowIds.end()) m_list->setSelectByIndex(int(selected - m_rowIds.begin()));
}

void HeroMedalPage::Toggle(int list) {
	// Pressing the open list's button folds it, which leaves 0. Pressing the other one switches
	// straight over.
	const int before = std::exchange(m_open, m_open == list ? 0 : list);
	// The second button moves only when the first list opens or folds. Opening it gives 0 - 1, a
	// move of -275; folding it or switching to the missing medals gives +275; opening the missing
	// medals from a folded state gives 0.
	const Point move{0, kOwnedHeight * float((before == kOwned) - (m_open == kOwned))};
	for (Node* node : std::initializer_list<Node*>{Item(kMissing), text_btnget2, ArrowSpr_2}) node->setPosition(node->position() + move);
	ArrowSpr_1->setPicture(m_open == kOwned ? "hum_down.qelp" : "hm_up.qelp");
	ArrowSpr_2->setPicture(m_open == kMissing ? "hum_down.qelp" : "hm_up.qelp");
	for (int button : {kOwned, kMissing})
		for (auto state : {MenuItem::Normal, MenuItem::Selected, MenuItem::Disabled}) Item(button)->setPicture(state, button == list ? "hm_huang.qelp" : "hm_hui.qelp");
	ShowList();
}

void HeroMedalPage::ShowList() {
	m_list->ClearAll();
	m_rowIds.clear();
	// Folding keeps the selected medal and its notes. The buttons are still refreshed, since the
	// one that leads to a source belongs to the open list of missing medals.
	m_open ? FillList() : ShowButtons();
}

void HeroMedalPage::FillList() {
	int selected = 0;
	if (m_open == kMissing) {
		m_rowIds = MissingMedals(Medals(), DataConsts::GetInstance()->GetMedalNum());
	} else {
		for (const MedalInfo& medal : Medals()) m_rowIds.push_back(medal.id);
		// The search gives a negative index when no medal is worn, and the first row is taken
		// then.
		selected = std::max(FindBy(&MedalInfo::worn, 1, Medals()), 0);
	}
	m_list->setPosition(kListX, m_open == kOwned ? kOwnedTop : kMissingTop);
	AddLazyRows(m_list, m_rowIds.size(), kRow);
	m_list->ScrollTo(0);
	updateMedalShow();
	// An empty list has no row to select, so the details are cleared by hand with -1.
	m_rowIds.empty() ? ShowMedalDetail(-1) : m_list->setSelectByIndex(selected);
}

void HeroMedalPage::FillRow(ObjScrollCell* row, int index) {
	const DataConsts& consts = *DataConsts::GetInstance();
	const int id = m_rowIds[size_t(index)];
	// Marks the row as filled. ShowMarks relies on this to tell which rows can be redrawn.
	row->SetDelay(false);
	AddPanel(row, "hm_item_hui.qelp", kRow, {0, 0, Anchor::kTopLeft, -2});
	SetShadowedText(AddLabel(row, "", {104, -31, Anchor::kCentre, 5}, {Style::kTextSize, consts.GetMedalQualityColor(consts.GetMedalColorIdx(id))}), Note(id, kNameColumn));
	if (m_open != kOwned) return;
	// The box carries the medal's id rather than its row, so a tick still means the same medal
	// after the list has changed.
	AddIdButton(row, "inputFrame.qelp", {kBoxPlace, Anchor::kCentre, 5, kBoxTag}, priority() - 2, {this, &HeroMedalPage::Tick}, id);
	MarkRow(row, id);
}

// Works on new and on filled rows alike: both marks are taken off first and put back as the store
// says. A medal that has left the store ends up without any.
void HeroMedalPage::MarkRow(ObjScrollCell* row, int id) {
	const MedalInfo* medal = Owned(id);
	row->removeChildByTag(kTickTag);
	row->removeChildByTag(kWornTag);
	if (medal && medal->ticked) AddPicture(row, "input_lvgou.qelp", {kBoxPlace, Anchor::kCentre, 10, kTickTag});
	if (medal && medal->worn) AddPicture(row, "hm_show.qelp", {40, -30, Anchor::kCentre, 100, kWornTag})->setScale(0.8f);
}

void HeroMedalPage::ShowMarks() {
	if (m_open != kOwned) return;
	// Rows not yet filled are passed over. They read the store when FillRow reaches them, so they
	// cannot show old marks.
	for (int index = 0; index < m_list->GetCellNum(); ++index)
		if (ObjScrollCell* row = m_list->getCellByIndex(index); !row->IsDelay()) MarkRow(row, m_rowIds[size_t(index)]);
}

// ---- The selected medal

void HeroMedalPage::ShowMedalDetail(int index) {
	// As a size_t, -1 becomes the largest number, so one comparison catches both a negative index
	// and one past the end. An id of 0 then stands for no medal.
	m_selectedId = size_t(index) < m_rowIds.size() ? m_rowIds[size_t(index)] : 0;
	ShowNotes();
	ShowButtons();
	ShowOnFigure(m_selectedId);
}

void HeroMedalPage::ShowOnFigure(int id) {
	if (qov_hero* figure = childByTag<qov_hero>(kFigureTag)) figure->SetMedalType(id);
}

void HeroMedalPage::ShowNotes() {
	m_Label4->setText(m_selectedId ? Note(m_selectedId, kSourceColumn) : "");
	m_Label4->setColor(Style::kText);
	std::vector<std::string> notes;
	// Empty columns are dropped, so the remaining notes move up without gaps. With no medal
	// selected the loop does not run and the labels are hidden.
	for (int attribute = 0; m_selectedId && attribute < kMedalAttributes; ++attribute)
		if (std::string note = Note(m_selectedId, kFirstMedalAttribute + attribute); !note.empty()) notes.push_back(std::move(note));
	for (size_t line = 0; line < std::size(m_notes); ++line) {
		m_notes[line]->setVisible(line < notes.size());
		if (line < notes.size()) m_notes[line]->setText(notes[line]);
	}

	// One or two notes stand in the middle at 425, a single one slightly lower than the first of a
	// pair. From three on, the second label moves up beside the first to form two columns.
	const bool hasTwoColumns = notes.size() > 2;
	m_notes[0]->setPosition(hasTwoColumns ? 380 : 425, notes.size() == 1 ? 223 : 233);
	m_notes[1]->setPosition(hasTwoColumns ? Point{493, 233} : Point{425, 203});
}

void HeroMedalPage::ShowButtons() {
	const MedalInfo* medal = Owned(m_selectedId);
	text_btnLabel->setText(Str(medal && medal->worn ? kTextTakeOff : kTextWear));
	const bool leadsThere = m_open == kMissing && SourceOf(m_selectedId) != MedalSource::kNone;
	Item(kGoTo)->setVisible(leadsThere);
	m_Label5->setVisible(leadsThere);
}

void HeroMedalPage::updateMedalShow() {
	ShowDigits(this, MedalScore(Medals()), Digits::kPower, {Child<Node>(kScorePlaceTag)->position() - Point{10, 0}, Anchor::kLeft, 10, kScoreTag});
	for (const auto& label : m_sums) label->setText("");
	const auto sums = MedalSums(Medals(), Note);
	size_t line = 0;
	// The text's number follows the attribute, while the line advances for nonzero sums alone.
	// Sums of 0, 50, 0 and 20 put texts 26714 and 26716 on the first two lines. There are as many
	// labels as attributes, so the lines cannot run out.
	for (size_t attribute = 0; attribute < sums.size(); ++attribute)
		if (sums[attribute] != 0) m_sums[line++]->setText(Str(kTextFirstSum + int(attribute), sums[attribute]));
}

// ---- Requests, and what comes of them

void HeroMedalPage::Tick(int id) {
	// Asks for the opposite of what the store holds now. The box does not change until showSelect
	// is called.
	if (const MedalInfo* medal = Owned(id)) MsgDealMgr::QueryShowMedal(MedalOp::kTick, id, !medal->ticked);
}

void HeroMedalPage::showSelect(int, int) { ShowMarks(); }

void HeroMedalPage::Wear() {
	const MedalInfo* medal = Owned(m_selectedId);
	medal ? MsgDealMgr::QueryShowMedal(MedalOp::kWear, medal->id, !medal->worn) : Tip(kTextNotOwned);
}

// Goes over all rows, since putting one medal on may take the mark from another.
void HeroMedalPage::WearMedal(int id, int) {
	ShowMarks();
	ShowButtons();
	ShowOnFigure(id);
}

void HeroMedalPage::GoToSource() {
	// Returning leaves the page open, as when there is no source or the tower's gate is closed.
	// The cases that break close the page at the end.
	switch (SourceOf(m_selectedId)) {
	case MedalSource::kNone: return;
	case MedalSource::kArena: GoTo::Arena(); break;
	case MedalSource::kTower:
		if (!Passes(kMedalsTowerGate)) return;
		OpenWindow<ClimbTowerMonsterLayer>();
		break;
	case MedalSource::kVip:
		if (GameLayer* layer = GameLayer::Current()) layer->showVipLayerFunc();
		break;
	}
	removeFromParent();
}
