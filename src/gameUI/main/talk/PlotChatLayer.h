#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"
#include "data/records/Task.h"
#include <deque>

// What is said in a story, line by line, between two black bars. Each tap shows the next line, or asks the server for it.
class PlotChatLayer : public LayerEx {
public:
	static constexpr WindowPlace kPlace{37, 111};
	static constexpr int kLastLine = 3; // NpcChatData::lineFlag
	enum Tag {
		kTopBar = 10,
		kBottomBar = 11,
		kPortrait = 100,
		kName = 101, // on its plate
		kText = 102,
		kNamePlate = 103,
		kContinueMark = 1111
	};
	static PlotChatLayer* create();
	bool init() override;
	void exit() override;

	void LoadData(const NpcChatData& line); // one more

private:
	void Slide(float topBarY, float bottomBarY);
	void AnimatePlayEnd();
	void UpdateINF();
	bool touchBegan(const engine::Touch& touch) override;
	void ClickToNext();
	void RequestChatData();
	void GiveUp() { removeFromParent(); }

	std::deque<NpcChatData> m_lines; // the first is on screen
	bool m_isAnimating = true; // the bars slide
	bool m_isOpen = true; // until the last line was passed
};
