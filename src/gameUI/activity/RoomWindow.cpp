/*
 * Lays rooms out as a list of rows with up to four cells each and turns a tap on a cell into
 * EnterRoom with that room's index. InitRooms has to succeed before ShowRooms, since it makes the
 * list that ShowRooms clears and fills. Each cell judges by itself whether a touch is still a tap,
 * because the list takes the same finger for scrolling.
 */
#include "gameUI/activity/RoomWindow.h"
#include "control/kit/Digits.h"
#include "data/Texts.h"
#include "engine/Touch.h"
#include <algorithm>
#include <cmath>
#include <utility>

using namespace engine;

namespace {

constexpr int kTitleTag = 211;
constexpr int kTextPlayers = 25028;
constexpr int kRoomDigits = 29;
constexpr Size kRowSize{655, 108}, kCellSize{160, 103};
constexpr float kColumnWidth = 165;
constexpr float kTapReach = 20; // a finger that goes farther drags the list
constexpr Color kCountColor = Style::kDarkGreen;
const char* const kRestingPicture = "bg_3x.qelp";
const char* const kPressedPicture = "bg_4.qelp";

// Its place is its top left corner. It lets its touches through to the list.
class RoomCell : public Node {
public:
	using Node::init;
	bool init(const RoomInfo& room, int index, const Callback<int>& tapped) {
		m_index = index;
		m_tapped = tapped;
		m_ground = AddPanel(this, kRestingPicture, kCellSize, {0, 0, Anchor::kTopLeft});
		ShowDigits(AddPicture(this, "UI/diaoyu_fangjian.qelp", {80, -35, Anchor::kCentre, 10}), room.id, kRoomDigits, {22, 16});
		Node* box = AddPanel(this, "bg_r.qelp", {138, 36}, {80, -75});
		AddLabel(box, Str(kTextPlayers), {35, 18}, {Style::kSmallSize});
		AddLabel(box, Format("%d/%d", room.players, room.capacity), {95, 18}, {Style::kSmallSize, kCountColor});
		AddPicture(this, room.players < room.capacity ? "UI/dot_nor.qelp" : "UI/dot_sel.qelp", {18, -17});
		setSwallowsTouches(false);
		setTouchEnabled(true);
		return true;
	}

	bool touchBegan(const Touch& touch) override {
		ShowPressed(m_ground->windowBox().contains(touch.location));
		return m_isPressed;
	}
	void touchMoved(const Touch& touch) override {
		// The straight distance from the first contact counts: 12 across and 16 down make exactly
		// 20 and still leave a tap. Once released here, the cell is not pressed again when the
		// finger comes back.
		if (std::hypot(touch.location.x - touch.start.x, touch.location.y - touch.start.y) > kTapReach) ShowPressed(false);
	}
	void touchEnded(const Touch& touch) override {
		// Read before the next line clears m_isPressed, otherwise no touch would ever count as a
		// tap.
		const bool isTap = m_isPressed && m_ground->windowBox().contains(touch.location);
		ShowPressed(false);
		if (isTap) m_tapped(m_index);
	}
	void touchCancelled(const Touch&) override { ShowPressed(false); }

private:
	void ShowPressed(bool isPressed) {
		// std::exchange stores the new state and returns the old one, so the picture is set only
		// on a change, however often touchMoved calls.
		if (std::exchange(m_isPressed, isPressed) != isPressed) m_ground->setPicture(isPressed ? kPressedPicture : kRestingPicture);
	}

	RefPtr<NineSlice> m_ground;
	Callback<int> m_tapped;
	int m_index = 0;
	bool m_isPressed = false;
};

}

bool RoomWindow::InitRooms(int title, const WindowLook& look) {
	static const Button<RoomWindow> kButtons[] = {{100, &RoomWindow::CloseWindow}};
	SetButtons("touchDituMenu", kButtons);
	if (!InitWindow("ccb/huodong_kunlunfangjian.ccbi", look)) return false;
	Child<Label>(kTitleTag)->setText(Str(title));
	m_list = AddScrollList({660, 430}, {145, 532}, 0, kListTag);
	return true;
}

void RoomWindow::ShowRooms(const std::vector<RoomInfo>& rooms, int leastRows) {
	m_list->ClearAll();
	const int count = int(rooms.size());
	// Runs to the larger of rooms and wanted places, so missing rows are added empty: 5 rooms with
	// leastRows 3 give max(5, 12), hence rows starting at 0, 4 and 8, the last without cells.
	for (int first = 0; first < std::max(count, leastRows * kColumns); first += kColumns) {
		ObjScrollCell* row = ObjScrollCell::spriteWithSize(kRowSize);
		for (int index = first; index < std::min(count, first + kColumns); ++index) {
			// The cell gets the position in the vector, not the room's id; EnterRoom has to look
			// the room up in the same order.
			Node* cell = Create<RoomCell>(rooms[size_t(index)], index, Callback<int>(this, &RoomWindow::EnterRoom));
			cell->setPriority(m_list->priority() - 1);
			Put(row, cell, {kColumnWidth * float(index - first), 0});
		}
		m_list->addCell(row);
	}
}
