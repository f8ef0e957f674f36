#pragma once
#include "engine/Node.h"
#include <string>
#include <vector>

// What a window or page asks the server while it is made, it asks again when the game has logged in anew: the answer may have gone
// with the connection. Main thread only.
class PageRequests {
public:
	PageRequests(); // hears what is sent while it lives, but for what one within hears
	~PageRequests();
	PageRequests(const PageRequests&) = delete;
	void BelongTo(engine::Node* page);
	static void AskLater(engine::Node* page, const engine::Callback<>& ask); // only then: for one that has been filled without asking

	static bool Hear(const std::string& frame); // false: it isn't to be sent now
	static void AskAgain(); // those of the pages on the screen

private:
	PageRequests* m_outer;
	std::vector<std::string> m_frames;
	bool m_isForLater = false;
};
