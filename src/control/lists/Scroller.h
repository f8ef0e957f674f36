#pragma once
#include "engine/Clip.h"
#include <utility>
#include <vector>

// What all lists share: a window onto longer content that the player drags, rows that are filled when they are first seen,
// and taps. A list's place is its window's top left corner. Only the rows in the window are drawn, so thousands are no burden.
class Scroller : public engine::ClipBox { // tolua_export
public:
	int GetCellNum() const { return int(m_rows.size()); } // tolua_export
	engine::Size GetSize() const { return m_window; } // of the window
	void SetSize(engine::Size size); // tolua_export
	// Along the rows; usually their sum.
	int getMaxHeight() const { return m_length; } // tolua_export
	void setMaxHeight(int length) { m_length = length; } // tolua_export
	void SetMaxHeightReduce(float by) { m_length -= int(by); } // tolua_export

	// How far the content has moved from its beginning. Rows that come into sight are filled at once.
	float Offset() const { return Along(m_content->position()); }
	void ScrollTo(float offset);
	void GlideTo(float offset, float seconds, const engine::Callback<>& arrived = {});
	void StopGliding();
	void moveByLength(float length, bool animated); // up, or to the right; as far as the content goes // tolua_export

	void setPriority(int priority) override; // from then on, what lies below gets no touch of it // tolua_export
	void exit() override;
	void visit(engine::Renderer& renderer, const engine::Transform& parent) override;
	bool touchBegan(const engine::Touch& touch) override;
	void touchMoved(const engine::Touch& touch) override;
	void touchEnded(const engine::Touch& touch) override;
	void touchCancelled(const engine::Touch& touch) override;
	bool takesTouchOver(const engine::Touch& touch) override;

protected:
	// In what the lists differ.
	struct Manner {
		int priority = -130;
		bool sideways = false; // rows from left to right
		bool obeysGuide = true; // stands still while a tutorial points at something
		bool keepsGrip = true; // dragged past an end, it follows the finger again only from where the end was reached
		bool claimsGaps = false; // also touches on no row
		bool hidesAtLeft = false; // as soon as it has moved over the window's left edge
	};
	bool Init(engine::Size window, const Manner& manner);

	void AddRow(engine::Node* row, engine::Point place, int z, int tag = engine::kNoTag) { InsertRow(GetCellNum(), row, place, z, tag); }
	void InsertRow(int index, engine::Node* row, engine::Point place, int z, int tag); // the others stay where they are
	void RemoveRow(int row); // the others stay where they are
	void RemoveRows(); // nothing is left, and no length
	engine::Node* Row(int row) const { return row >= 0 && row < GetCellNum() ? m_rows[size_t(row)].get() : nullptr; }
	void FillShown();
	void SetOffset(float offset); // fills nothing
	float End() const; // the largest offset
	void ShowEnd();
	bool IsSideways() const { return m_manner.sideways; }
	bool IsDragged() const { return m_isDragged; }
	float Swipe() const { return Along(m_last) - Along(m_start); } // of the drag, towards the content's end

	// Where a row is touched, in the content. The row's place is its top left corner unless this says otherwise.
	virtual engine::Rect Area(const engine::Node* row) const = 0;
	virtual std::pair<int, int> Shown() const; // the rows in the window, and one past the last
	virtual void FillRow(int /*row*/) {} // it is in the window; called often
	virtual bool TakesTaps() const = 0; // else it only scrolls
	virtual bool IsStillTap(engine::Point point, engine::Point start) const; // in the content
	// A row is touched. Whatever comes of it, Released() follows, and Tapped() if the finger left it there.
	virtual void Pressed(int /*row*/) {}
	virtual void Released() {}
	virtual void Tapped(int row, engine::Point point) = 0;
	int PressedRow() const { return m_pressed; }

private:
	class Content;
	class Glide;
	engine::Rect clipArea() const override { return {0, -m_window.height, m_window.width, m_window.height}; }
	float Along(engine::Point point) const { return m_manner.sideways ? -point.x : point.y; }
	float WindowLength() const { return m_manner.sideways ? m_window.width : m_window.height; }
	bool StandsStill() const;
	int RowAt(engine::Point point) const;
	void Drag(const engine::Touch& touch);
	void EndPress();

	Manner m_manner;
	engine::Size m_window;
	engine::RefPtr<engine::Node> m_content;
	std::vector<engine::RefPtr<engine::Node>> m_rows;
	int m_length = 0;
	engine::Point m_start, m_last; // of the touch, in the content
	float m_grip = 0; // where the finger holds the content, along the rows
	int m_pressed = -1;
	bool m_isDragged = false;
}; // tolua_export
