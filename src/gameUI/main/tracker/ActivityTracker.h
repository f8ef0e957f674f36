#pragma once
#include "control/kit/Place.h"
#include "gameUI/main/tracker/TrackerPanel.h"
#include "shell/helpers/Deadline.h"

// The tracker of a timed activity: a title, and below it one cell.
class ActivityTracker : public TrackerPanel {
public:
	engine::Node* Cell() const; // null until the server has told anything

protected:
	static constexpr float kHeight = 278;
	static constexpr engine::Color kGold{255, 204, 0};
	bool InitActivity(int listTag);
	bool InitContest(const char* title); // the look that the debate and the tournament share
	engine::Node* Ornament() const; // of the head

	engine::Node* NewCell(float height, bool hasGround = true); // in place of the one before
	engine::Label* Write(int tag, const std::string& text, engine::Point at, engine::Color color, engine::Point anchor = Anchor::kLeft); // on the cell, in place of the text before
	void Rewrite(int tag, const std::string& text);
	engine::Sprite* AddBar(int tag, engine::Point left); // empty, on its ground, which is given back
	void ShowTime(int barTag, int clockTag, Deadline end, int total); // of so many seconds; from now on

private:
	ObjScrollView* List() const;
	int m_listTag = 0;
};
