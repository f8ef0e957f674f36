#pragma once
#include "control/text/TimerLabel.h"
#include "engine/Menu.h"

// The button that has a code sent to the player's phone. For a minute after each code it is grey, and counts down where its
// caption stood.
class CodeCooldown : public engine::Target {
public:
	static void Answered(bool isSent); // the minute begins, or there is none

	// Again after each code; a page that opens within that minute calls it, too.
	void Start(engine::MenuItem* button, engine::Node* caption, engine::Color color);

private:
	void Wait(bool waits);
	void End();

	engine::RefPtr<engine::MenuItem> m_button;
	engine::RefPtr<engine::Node> m_caption;
	engine::RefPtr<TimerLabel> m_timer;
};
