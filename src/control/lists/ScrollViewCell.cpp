/*
 * Stacks rows below one another, fills lazy ones when they are needed and reports taps in the way
 * that m_mode and m_kind ask for. Rows go in through Append, which makes the list longer and then
 * puts the row at its new lower end. Most functions find a row by its tag, since LoadRows can
 * leave rows out and places then differ from tags. Several of the adding functions set m_mode,
 * which decides how large a row counts, how a selection looks and what a tap does. m_selected
 * outlives the drawing of the mark, so that FillRow can mark a row that is filled later.
 */
#include "control/lists/ScrollViewCell.h"
#include "data/MyPets.h"
#include "engine/Log.h"
#include "engine/platform/Clock.h"
#include <algorithm>

using namespace engine;

namespace {

constexpr int kButton = 100, kLearnButton = 101;
constexpr float kTapDistance = 20; // a finger that stays so near taps wherever it is
constexpr int64_t kBetweenTaps = 500; // in lists of formations: the server has to follow
constexpr int kFirstRows = 4; // these are seen without scrolling
constexpr float kGuideTime = 0.8f;
constexpr int kNearEnd = 264; // a reloaded list that was scrolled so close to its end goes back a little
constexpr int kRowPriority = -130;
constexpr int kMostRows = 1000; // scripts ask for them by number

}

ScrollViewCell* ScrollViewCell::createCellList(Size size, int kind, int mode) { return Create<ScrollViewCell>(size, kind, mode); }

bool ScrollViewCell::init(Size size, int kind, int mode) {
	m_kind = kind;
	m_mode = mode;
	Manner manner;
	manner.keepsGrip = false;
	return Init(size, manner);
}

void ScrollViewCell::setScriptCallback(Node* list, const ScriptHandler& handler) {
	if (dynamic_cast<ScrollViewCell*>(list)) m_tapped = handler;
}

void ScrollViewCell::setScriptCallbackI(Node* list, const ScriptHandler& handler) {
	if (dynamic_cast<ScrollViewCell*>(list)) m_petTapped = handler;
}

void ScrollViewCell::setScriptDelayCreator(Node* list, const ScriptHandler& handler) {
	if (dynamic_cast<ScrollViewCell*>(list)) m_scriptCreator = handler;
}

// ---- Rows. Their place is their lower left corner.

Size ScrollViewCell::RowSize(const Node* row) const {
	if (m_mode == kNodes) return m_nodeSize;
	// Formation rows to pick from count only as wide as they are; others can be touched in the
	// whole width of the list.
	return {m_mode == kPick && m_kind == ListRow::kFormation ? row->size().width : GetSize().width, row->size().height};
}

Rect ScrollViewCell::Area(const Node* row) const { return {row->position(), RowSize(row)}; }

Node* ScrollViewCell::Tagged(int tag) const {
	// Right at once when no row was left out: tag 5 is at place 4. If tag 2 is missing, tag 3 is
	// at place 1 and the search below finds it.
	Node* row = Row(tag - 1);
	if (row && row->tag() == tag) return row;
	for (int i = 0; (row = Row(i)); ++i)
		if (row->tag() == tag) return row;
	return nullptr;
}

bool ScrollViewCell::Append(Node* row, int z, int tag) {
	if (!row) return false;
	// The height grows first because a row's place is its lower left corner: of two rows of 100,
	// the first is put at -100 and the second at -200. RowSize depends on the mode, so callers set
	// that before.
	setMaxHeight(getMaxHeight() + int(RowSize(row).height));
	AddRow(row, {0, float(-getMaxHeight())}, z, tag ? tag : GetCellNum() + 1);
	return true;
}

void ScrollViewCell::FillRow(int row) {
	auto* pet = dynamic_cast<ListRow*>(Row(row));
	if (!pet || pet->IsAlreadyInit()) return;
	// The creators get the index from the tag, not the place, so it still names the right pet when
	// rows were left out.
	const int index = pet->tag() - 1;
	m_creator(pet, index);
	m_scriptCreator(pet, index, 0);
	// ShowSelectEffect passes over rows that aren't filled yet, so the mark is made up for here,
	// once a creator has really filled the row.
	if (m_mode == kPick && index == m_selected && pet->IsAlreadyInit()) pet->SetItemSelected(true);
}

void ScrollViewCell::RemoveAllCell() {
	RemoveRows();
	m_selected = -1;
}

void ScrollViewCell::pop_backcell() {
	const int last = GetCellNum() - 1;
	if (last < 0) return;
	// The size is read from the row itself, so this comes before its removal.
	setMaxHeight(getMaxHeight() - int(RowSize(Row(last)).height));
	RemoveRow(last);
}

// Takes rows from the end, so the places of the others stay; a negative number empties the list.
void ScrollViewCell::SetTagSize(int rows) {
	while (GetCellNum() > std::max(rows, 0)) pop_backcell();
}

// ---- Pets and heroes

void ScrollViewCell::LoadPetCell(int count, bool hidesStars) { LoadRows(count, hidesStars, false, true); }
void ScrollViewCell::reLoadHorseCell(int count, bool hidesStars, bool hidesType) { LoadRows(count, hidesStars, hidesType, false); }

void ScrollViewCell::LoadRows(int count, bool hidesStars, bool hidesType, bool onlyOwned) {
	RemoveAllCell();
	count = std::min(count, kMostRows);
	const std::vector<PetData>& pets = MyPets();
	const bool isFormation = m_kind == ListRow::kFormation;
	// For any other kind the list stays empty.
	if (!isFormation && m_kind != ListRow::kPet) return;
	for (int i = 0; i < count; ++i) {
		// Rows without a pet, or whose pet has a negative pos, are left out, but the others keep
		// their numbers: if only pets 0 and 2 qualify, places 0 and 1 carry the tags 1 and 3.
		if (isFormation && onlyOwned && (i >= int(pets.size()) || pets[size_t(i)].pos < 0)) continue;
		ListRow* row = ListRow::Make(ListRow::Kind(m_kind));
		if (!Append(row, 1, i + 1)) return;
		if (hidesStars) row->hideStar();
		if (hidesType) row->hidePetType();
	}
	if (!isFormation && GetCellNum() > 0) ShowSelectEffect(0, 0, false);
	float offset = Offset();
	// With a height of 1000 this applies from an offset of 736 on; for a count of 10 it goes back
	// by 100 divided by the kind. The test of count also keeps the division from failing.
	if (count > 0 && offset > 0 && offset >= float(getMaxHeight() - kNearEnd)) offset -= float(getMaxHeight() / count / m_kind);
	// The new list may be shorter than the old one, and the step back may lead above the top.
	ScrollTo(std::clamp(offset, 0.f, End()));
}

void ScrollViewCell::AddPetCellDelay(int index, const PetData&) { Append(ListRow::Make(m_kind == ListRow::kPet ? ListRow::kPet : ListRow::kFormation, true), 1, index + 1); }

void ScrollViewCell::AddPetCell(int tag, const PetData& pet, bool showsForm, bool showsStars, bool isRecommended) {
	if (ListRow* row = RowTagged(tag)) row->ReloadData(pet, showsForm, showsStars, isRecommended, true);
}

void ScrollViewCell::AddHeroCell(int tag, const HeroData& hero, bool canMove) {
	if (ListRow* row = RowTagged(tag)) row->ReloadData(hero, canMove);
}

void ScrollViewCell::LockPetCell(int tag, const std::string& text, bool isLocked) {
	if (ListRow* row = RowTagged(tag)) row->LockCell(text, isLocked);
}

// ---- Items

void ScrollViewCell::LoadDzCell(int count, int, bool nameShadow) {
	SetTagSize(count);
	// Only the difference is made: going from 5 rows to 8 adds three, while going from 8 to 5 has
	// already dropped three above.
	while (GetCellNum() < std::min(count, kMostRows) && Append(ListRow::Make(ListRow::kItem))) {}
	for (int tag = 1; ListRow* row = RowTagged(tag); ++tag) row->SetNameShadow(nameShadow);
	// Fewer rows may have moved the end above the old offset.
	ScrollTo(std::min(Offset(), End()));
}

void ScrollViewCell::AddDzCell(int kind, int pos, int index, int mode, bool nameShadow) {
	m_mode = kItems;
	// A row with this tag is used again; otherwise one is added at the end, whatever the index is.
	if (!Tagged(index + 1)) Append(ListRow::Make(ListRow::kItem), 1, index + 1);
	ListRow* row = RowTagged(index + 1);
	if (!row) return;
	row->SetNameShadow(nameShadow);
	row->ClearItemData();
	row->LoadData(kind, pos, mode);
}

void ScrollViewCell::UpdateDZCell(int index, int kind, int pos) {
	if (ListRow* row = RowTagged(index + 1)) row->ResetItemInfo(kind, pos);
}

void ScrollViewCell::AddHeChengListCell(ListRow* row) {
	m_mode = kItems;
	Append(row);
}

void ScrollViewCell::AddShenQiCell() {
	m_mode = kItems;
	ListRow* row = ListRow::Make(ListRow::kArtifact);
	// The row may only be used when Append has accepted it, as that also tests for null.
	if (Append(row)) row->setPriority(kRowPriority);
}

void ScrollViewCell::AddPetLearnSkillCell(ListRow* row, int z) {
	m_mode = kLearn;
	Append(row, z);
}

void ScrollViewCell::AddDailyJiangLiCell(ListRow* row, int z) {
	m_mode = kAwards;
	Append(row, z);
}

void ScrollViewCell::AddNodeCell(Node* node, Size size) {
	m_mode = kNodes;
	// Append reads this through RowSize, so the mode and the size must be set before it.
	m_nodeSize = size;
	Append(node);
}

// ---- The selected row. One that hasn't been seen yet is marked when it is filled.

void ScrollViewCell::ShowSelectEffect(int index, int, bool notifies) {
	if (m_mode == kItems) {
		for (int i = 0; Node* node = Row(i); ++i)
			if (auto* row = dynamic_cast<ListRow*>(node)) row->SetItemSelected(row->tag() - 1 == index);
	} else if (m_mode == kPick) {
		// Off before on, so that selecting the same row again leaves it marked. Only these two
		// rows are touched, unlike with kItems, where each row is set.
		if (ListRow* row = RowTagged(m_selected + 1); row && row->IsAlreadyInit()) row->SetItemSelected(false);
		if (ListRow* row = RowTagged(index + 1); row && row->IsAlreadyInit()) row->SetItemSelected(true);
	}
	// Stored before the report, so that a listener who selects another row has the last word.
	m_selected = index;
	if (notifies && GetCellNum() > 0) m_tapped(index, 1);
}

void ScrollViewCell::SetTopShow(int index, int unused) {
	ShowSelectEffect(index, unused, false);
	// Puts the row at the top of the window as far as the end allows: with rows of 100, index 6
	// scrolls to 600.
	ScrollTo(index < kFirstRows ? 0 : std::min(float(index) * RowHeight(), End()));
}

void ScrollViewCell::SetGuideShow(int index) {
	// Makes the row the last of the four in view instead: with rows of 100, index 6 glides to (6 -
	// 4 + 1) * 100 = 300, where rows 3 to 6 are seen.
	if (index < kFirstRows)
		ScrollTo(0);
	else
		GlideTo(std::min(float(index - kFirstRows + 1) * RowHeight(), End()), kGuideTime);
}

// ---- Taps

bool ScrollViewCell::IsStillTap(Point point, Point start) const { return point.distanceTo(start) <= kTapDistance || Scroller::IsStillTap(point, start); }

void ScrollViewCell::touchMoved(const Touch& touch) {
	// Movement ends the waiting time, so it holds back only quick touches that stay in place.
	m_lastRelease = 0;
	Scroller::touchMoved(touch);
}

void ScrollViewCell::touchEnded(const Touch& touch) {
	if (m_mode == kPick && m_kind == ListRow::kFormation) {
		const int64_t now = steadyMilliseconds();
		// A release that comes too early is handed on as a cancelled touch, so the base class
		// still gets an end to it. The time isn't renewed: after a tap at 1000, one at 1400 is
		// dropped and one at 1500 counts.
		if (now - m_lastRelease < kBetweenTaps) return touchCancelled(touch);
		m_lastRelease = now;
	}
	Scroller::touchEnded(touch);
}

void ScrollViewCell::Tapped(int place, Point point) {
	const RefPtr<Node> node(Row(place)); // the list may be filled anew by who hears of it
	auto* row = dynamic_cast<ListRow*>(node.get());
	const int index = node->tag() - 1;
	const Node* content = node->parent();
	// The point is in the content's coordinates, but IsOnButton is asked with window coordinates.
	const Point touched = content ? content->toWindow(point) : Point();

	// m_petTapped is heard only while m_tapped isn't set, and only for a row to pick whose pet has
	// an id above 0.
	if (!m_tapped) {
		PetData pet = m_mode == kPick && row ? row->getPetData() : PetData();
		if (pet.id > 0) m_petTapped(-1, pet);
	} else if (m_mode == kLearn) {
		if (row && row->IsOnButton(kLearnButton, touched)) m_tapped(index, row->z());
	} else if (m_mode == kAwards) {
		for (int button : {kButton, kLearnButton})
			if (row && row->IsOnButton(button, touched)) m_tapped(index, button);
	} else if (m_mode != kPick || m_kind == ListRow::kPet || (row && m_kind == ListRow::kFormation && row->getPetData().id > 0)) {
		// Rows in kItems and kNodes get here, and in kPick pet rows and formation rows that hold a
		// pet. The report carries 1 as its second number, not the mode passed here.
		ShowSelectEffect(index, m_mode, true);
	}
}
