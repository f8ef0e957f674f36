#pragma once
#include "engine/Node.h"
#include "engine/script/Handler.h"
#include <cstdint>
#include <string>

class CEffectStrokeLabel;
namespace engine {
class Label;
}

// How a count of seconds is written. Types that aren't listed are as kClock.
std::string CountdownText(int seconds, int displayType);

// Counts seconds down and says when they are over. The text stands around the label's place.
class TimerLabel : public engine::Node { // tolua_export
public:
	enum DisplayType {
		kSeconds = 0,
		kClock = 1, // minutes and seconds, with hours from one hour on
		kUnits = 6, // two numbers with their units
		kMinutes = 8, // minutes and seconds up to a day
		kDays = 10,
		kRedOrGreen = 13, // green from a day on
		kLongClock = 14, // always with hours
	};

	// An outline width of 0 gives a plain text.
	static TimerLabel* CreateTimer(float seconds, int displayType, int fontSize, engine::Color color, float strokeWidth); // tolua_export
	using Node::init;
	bool init(float seconds, int displayType, int fontSize, engine::Color color, float strokeWidth);

	void StartTiming(int tag, float interval); // tolua_export
	void RestTime(int seconds, int displayType); // stops and shows it; 0 ends it at once // tolua_export
	// What the end reports to: the display type and the tag.
	void SetCallBack(const engine::Callback<int, int>& callback) { m_ended = callback; }
	void setScriptCallback(engine::Node* /*label*/, const engine::ScriptHandler& handler) { m_ended = handler; } // tolua_export
	void SetColor(engine::Color color); // tolua_export
	void SetStrokeWidth(float width); // of a text with an outline // tolua_export
	void IsColorChanged(bool changes) { m_isRedOrGreen = changes; } // the ticks show kRedOrGreen // tolua_export
	float GetTime() const { return float(m_seconds); } // tolua_export
	bool IsTimeEnd() const { return m_isStopped; } // tolua_export

	std::string m_suffix; // behind a plain text

private:
	void UpdateTime();
	void Show(int seconds);
	void ShowRedOrGreen();

	engine::RefPtr<engine::Label> m_plain;
	engine::RefPtr<CEffectStrokeLabel> m_outlined;
	engine::Handler<int, int> m_ended;
	int64_t m_end = 0, m_interval = 1000; // steady milliseconds; each interval takes a second off
	int m_seconds = 0, m_displayType = 0, m_tag = 0;
	bool m_isStopped = true, m_isRedOrGreen = false;
}; // tolua_export
