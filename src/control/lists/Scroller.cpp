/*
 * Holds rows in a clipped window and turns touches into scrolling or taps. The offset is not
 * stored: it is read back from the content node's position, and ScrollTo() moves that node, then
 * fills the rows now in the window. Drawing, filling and hit-testing all take their range from
 * Shown(). A press that stops being a still tap becomes a drag and can't turn back into a tap.
 * Whatever shifts row numbers ends the press first.
 */
#include "control/lists/Scroller.h"
#include "data/stores/CGuide.h"
#include "engine/Action.h"
#include "engine/draw/Renderer.h"
#include <algorithm>
#include <cmath>
#include <iterator>

using namespace engine;

namespace {

constexpr int kContentTag = 1;
constexpr int kGlideTag = 1;
constexpr float kGlideTime = 0.5f; // of moveByLength
constexpr float kDrag = 10; // a touch on a row's button that goes farther scrolls

}

// ---- Moving

class Scroller::Content : public Node {
public:
	// What sticks out of a row beside the window is seen too.
	void visit(Renderer& renderer, const Transform& parent) override {
		if (!isVisible()) return;
		const Transform world = parent * toParent();
		const auto* list = dynamic_cast<Scroller*>(this->parent());
		if (!list || list->m_content != this) return; // a script has moved it
		const auto [first, end] = list->Shown();
		// Drawn in row order, whatever z a row was added with; a child of the content that is no
		// row isn't drawn.
		for (int row = std::max(0, first - 1); row < std::min(end + 1, list->GetCellNum()); ++row) list->Row(row)->visit(renderer, world);
	}
};

class Scroller::Glide : public Action {
public:
	Glide(float to, float seconds) : Action(seconds), m_to(to) {}
	void startWithTarget(Node* target) override {
		Action::startWithTarget(target);
		m_from = List()->Offset();
	}
	void update(float t) override { List()->ScrollTo(t < 1 ? m_from + (m_to - m_from) * t : m_to); }

private:
	Scroller* List() const { return static_cast<Scroller*>(target()); }
	float m_from = 0;
	const float m_to;
};

bool Scroller::Init(Size window, const Manner& manner) {
	if (!ClipBox::init({})) return false; // without a size of its own, an anchor doesn't move it
	m_manner = manner;
	m_window = window;
	m_content = Create<Content>();
	addChild(m_content, 0, kContentTag);
	// The base's version, since the override here would also make the list swallow touches.
	ClipBox::setPriority(manner.priority);
	setSwallowsTouches(false);
	setTouchEnabled(true);
	return true;
}

void Scroller::visit(Renderer& renderer, const Transform& parent) {
	if (!m_manner.hidesAtLeft || parent.apply(position()).x >= 0) ClipBox::visit(renderer, parent);
}

void Scroller::SetSize(Size size) {
	m_window = size;
	FillShown();
}

float Scroller::End() const { return std::max(0.f, float(m_length) - WindowLength()); }

void Scroller::ScrollTo(float offset) {
	SetOffset(offset);
	FillShown();
}

void Scroller::SetOffset(float offset) { m_content->setPosition(m_manner.sideways ? Point{-offset, 0} : Point{0, offset}); }

void Scroller::ShowEnd() {
	// Filling may raise m_length and with it End(), so one jump can fall short; the loop ends once
	// filling adds no more length.
	do ScrollTo(End());
	while (Offset() < End()); // rows that are filled only now may have grown
}

// The callback is the last step of the sequence, so a glide that is stopped or replaced never
// calls it.
void Scroller::GlideTo(float offset, float seconds, const Callback<>& arrived) {
	StopGliding();
	auto* glide = new Glide(offset, seconds);
	releaseAtFrameEnd(glide);
	runAction(action::sequence({glide, action::call(arrived)}))->setTag(kGlideTag);
}

void Scroller::StopGliding() { stopActions(kGlideTag); }

bool Scroller::StandsStill() const { return m_manner.obeysGuide && GuideStore().isGuiding; }

// A tutorial holds the list, yet lets it go to its ends.
void Scroller::moveByLength(float length, bool animated) {
	// With offset 100, End() 400 and length 500 in a column, wanted is 600 and to is 400. They
	// differ, so this move passes even while StandsStill() holds.
	const float wanted = Offset() + (m_manner.sideways ? -length : length), to = std::clamp(wanted, 0.f, End());
	if (to == wanted && StandsStill()) return;
	if (animated)
		GlideTo(to, kGlideTime);
	else
		ScrollTo(to);
}

// ---- Rows

void Scroller::InsertRow(int index, Node* row, Point place, int z, int tag) {
	// A row put before others shifts their numbers, and m_pressed would then mean another row.
	if (index < GetCellNum()) EndPress();
	row->setPosition(place);
	m_rows.insert(m_rows.begin() + index, row);
	m_content->addChild(row, z, tag);
	const Rect window = clipArea();
	if (Rect(window.origin() - m_content->position(), window.size()).overlaps(Area(row))) FillRow(index);
}

void Scroller::RemoveRow(int row) {
	EndPress();
	Row(row)->removeFromParent();
	m_rows.erase(m_rows.begin() + row);
}

void Scroller::RemoveRows() {
	EndPress();
	m_content->removeAllChildren();
	m_rows.clear();
	m_length = 0;
}

// Rows stand in their order; in a grid some of them side by side.
std::pair<int, int> Scroller::Shown() const {
	const auto start = [this](const Node* row) {
		const Rect area = Area(row);
		return m_manner.sideways ? area.x : -area.top();
	};
	const float from = Offset(), to = from + WindowLength();
	// Binary search, so rows must be kept sorted by where they start. Rows 100 high, offset 250,
	// window 300: the first search stops at row 3, the last start at or before 250 is row 2's 200,
	// and the rows starting before 550 end with row 5, which gives {2, 6}. The second search steps
	// back to the first of several rows with that same start, as in a grid.
	auto first = std::partition_point(m_rows.begin(), m_rows.end(), [&](const Node* row) { return start(row) <= from; });
	if (first != m_rows.begin()) {
		const float top = start(*std::prev(first));
		first = std::partition_point(m_rows.begin(), first, [&](const Node* row) { return start(row) < top; });
	}
	const auto end = std::partition_point(first, m_rows.end(), [&](const Node* row) { return start(row) < to; });
	return {int(first - m_rows.begin()), int(end - m_rows.begin())};
}

void Scroller::FillShown() {
	// The row count is read anew each round because FillRow() may remove rows.
	for (auto [row, end] = Shown(); row < std::min(end, GetCellNum()); ++row) FillRow(row);
}

int Scroller::RowAt(Point point) const {
	for (auto [row, end] = Shown(); row < end; ++row)
		if (Area(Row(row)).contains(point)) return row;
	return -1;
}

// ---- Touches

void Scroller::setPriority(int priority) {
	if (priority == this->priority()) return;
	ClipBox::setPriority(priority);
	setSwallowsTouches(true);
}

void Scroller::EndPress() {
	if (m_pressed < 0) return;
	// Called before m_pressed is cleared, so that PressedRow() still names the row inside
	// Released().
	Released();
	m_pressed = -1;
}

void Scroller::exit() {
	ClipBox::exit();
	EndPress();
}

bool Scroller::IsStillTap(Point point, Point) const { return Row(m_pressed) && Area(Row(m_pressed)).contains(point); }

bool Scroller::touchBegan(const Touch& touch) {
	const Point point = toNode(touch.location);
	if (!clipArea().contains(point)) return false;
	m_start = m_last = m_content->toNode(touch.location);
	m_grip = Along(point);
	m_isDragged = !TakesTaps();
	if (m_isDragged) return true;
	m_pressed = RowAt(m_start);
	if (m_pressed >= 0) Pressed(m_pressed);
	return m_pressed >= 0 || m_manner.claimsGaps;
}

void Scroller::touchMoved(const Touch& touch) {
	if (m_isDragged) return Drag(touch);
	if (m_pressed >= 0 && IsStillTap(m_content->toNode(touch.location), m_start)) return;
	EndPress();
	m_isDragged = true;
	// Without keepsGrip the way covered so far is forgotten; with it the next move catches up.
	if (!m_manner.keepsGrip) m_grip = Along(toNode(touch.location));
}

void Scroller::Drag(const Touch& touch) {
	m_last = m_content->toNode(touch.location);
	const int step = int(Along(toNode(touch.location)) - m_grip);
	if (!step || End() <= 0) return;
	const bool stands = StandsStill();
	const float wanted = Offset() + float(step), to = std::clamp(wanted, 0.f, End());
	// Only whole steps are added, so the fraction cut off by int() counts in the next move. With
	// keepsGrip, a step cut short by an end leaves the grip alone: from offset 390 with End() 400,
	// a pull of 30 stops at 400, and the content turns back only when the finger has passed the
	// old grip again.
	if (stands || !m_manner.keepsGrip || to == wanted) m_grip += float(step);
	if (stands) return;
	StopGliding();
	ScrollTo(to);
}

void Scroller::touchEnded(const Touch& touch) {
	const Point point = m_content->toNode(touch.location);
	// Settled before EndPress() clears m_pressed and before filling can change the rows.
	const int row = m_isDragged ? -1 : RowAt(point);
	const bool isTapped = row >= 0 && row == m_pressed;
	EndPress();
	FillShown();
	if (isTapped && Row(row)) Tapped(row, point); // who fills rows may have removed some
}

void Scroller::touchCancelled(const Touch&) { EndPress(); }

bool Scroller::takesTouchOver(const Touch& touch) {
	if (End() <= 0 || StandsStill() || std::abs(Along(touch.location - touch.start)) < kDrag) return false;
	// Gripped where the finger is now, not where it started, so the content doesn't jump by the
	// distance already covered.
	m_grip = Along(toNode(touch.location));
	m_start = m_last = m_content->toNode(touch.start);
	m_isDragged = true;
	return true;
}
