/*
 * Supplies the trackers of timed activities with a panel that holds a list of a single cell.
 * InitActivity or InitContest must come first, since it sets the tag by which List finds the list.
 * NewCell then has to make the cell before Write, AddBar or ShowTime can put anything on it.
 */
#include "gameUI/main/tracker/ActivityTracker.h"
#include "control/kit/Countdown.h"
#include "control/lists/ObjScrollView.h"

using namespace engine;

static constexpr int kPriority = -130, kOrnamentTag = 212, kContestListTag = -2;
static constexpr int kBarZ = 1, kTextZ = 2;

bool ActivityTracker::InitActivity(int listTag) {
	if (!InitPanel(kSceneHead, kPriority, {0, 0, 276, 285})) return false;
	for (int tab : {kFirstTab, kTeamTab}) PanelButton(tab)->setVisible(false);
	m_listTag = listTag;
	AddList(kHeight, listTag);
	return true;
}

bool ActivityTracker::InitContest(const char* title) {
	if (!InitActivity(kContestListTag)) return false;
	AddPicture(SceneHead(), title, {1, 195, Anchor::kBottomLeft})->setScale(0.94f, 1);
	MoveButton(kSlideOut, 4);
	Node* ornament = Ornament();
	ornament->setVisible(true);
	ornament->setPosition(ornament->position() + Point{5, 0});
	return true;
}

Node* ActivityTracker::Ornament() const {
	Node* ornament = SceneHead()->childByTag(kOrnamentTag);
	// Without an ornament the caller gets a loose node, so it can be moved or shown without a null
	// check and nothing is seen.
	return ornament ? ornament : Node::create();
}

ObjScrollView* ActivityTracker::List() const { return ChildIn<ObjScrollView>(this, m_listTag); }
Node* ActivityTracker::Cell() const { return List()->getCellByIndex(0); }

Node* ActivityTracker::NewCell(float height, bool hasGround) {
	// Clearing first keeps the new row at index 0, where Cell looks.
	List()->ClearAll();
	return AddRow(List(), {kWidth, height}, hasGround ? 2 : height);
}

Label* ActivityTracker::Write(int tag, const std::string& text, Point at, Color color, Point anchor) {
	return AddLabel(Cell(), text, {at, anchor, kTextZ, tag}, {Style::kTextSize, color});
}

void ActivityTracker::Rewrite(int tag, const std::string& text) {
	if (auto* label = FindChild<Label>(Cell(), tag)) label->setText(text);
}

Sprite* ActivityTracker::AddBar(int tag, Point left) {
	CutBar(AddPicture(Cell(), "renwuzz_bar.qelp", {left + Point{1, 0}, Anchor::kLeft, kBarZ, tag}), 0);
	return AddPicture(Cell(), "renwuzz_barbg.qelp", {left, Anchor::kLeft});
}

void ActivityTracker::ShowTime(int barTag, int clockTag, Deadline end, int total) {
	auto* clock = FindChild<Label>(Cell(), clockTag);
	// The clock's label must be written before this call, or no countdown starts.
	if (!clock) return;
	ShowCountdown(clock, end, [=](int left) {
		// The bar is looked up by tag at each update and not captured, so a missing one is simply
		// passed over.
		if (auto* bar = FindChild<Sprite>(Cell(), barTag)) CutBar(bar, Ratio(left, total));
		return HoursClock(left);
	});
}
