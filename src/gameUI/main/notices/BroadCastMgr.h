#pragma once
#include "control/NodeSingleton.h"
#include <deque>
#include <string>

// The band at the screen's lower edge, into which the server's announcements rise one by one.
class BroadCastMgr : public NodeSingleton<BroadCastMgr> {
public:
	static constexpr size_t kMostWaiting = 30; // what comes beyond them is dropped

	void SetParentTarget(engine::Node* scene);
	void AddRadioTips(const std::string& text);
	const std::string& ShownText() const { return m_text; } // empty while there is no band

private:
	void OpenBand();
	void ShowLine(const std::string& text);
	void LetRead();
	void ShowNextOrClose();
	void ShowNext();
	void Shrink();

	engine::RefPtr<engine::Node> m_band, m_clip, m_line;
	std::string m_text;
	std::deque<std::string> m_waiting;
	int m_shrinkSteps = 0; // still to come; above 0 the band is closing
};
