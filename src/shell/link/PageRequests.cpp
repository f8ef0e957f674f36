#include "shell/link/PageRequests.h"
#include "engine/Log.h"
#include "net/RepeatableRequests.h"
#include "shell/link/NetMsgMgr.h"
#include <algorithm>

using namespace engine;

namespace {
struct PageRequest {
	WeakPtr<Node> page;
	std::string frame;
};
}

static std::vector<PageRequest> s_requests;
static PageRequests* s_listener = nullptr;

PageRequests::PageRequests() : m_outer(s_listener) { s_listener = this; }
PageRequests::~PageRequests() {
	s_listener = m_outer;
	for (const std::string& frame : m_frames) Hear(frame); // they belong to nobody here
}

void PageRequests::AskLater(Node* page, const Callback<>& ask) {
	PageRequests requests;
	requests.m_isForLater = true;
	ask();
	requests.BelongTo(page);
}

void PageRequests::BelongTo(Node* page) {
	const auto isAskedAnew = [&](const std::string& old) {
		return std::any_of(m_frames.begin(), m_frames.end(), [&](const std::string& frame) { return KindOfRepeatable(frame) == KindOfRepeatable(old); });
	};
	const auto isOver = [&](const PageRequest& one) { return !one.page || (one.page == page && isAskedAnew(one.frame)); };
	s_requests.erase(std::remove_if(s_requests.begin(), s_requests.end(), isOver), s_requests.end());
	for (std::string& frame : m_frames) s_requests.push_back({page, std::move(frame)});
	m_frames.clear();
}

// Much may happen while a window opens: a tutorial's step ends, a setting is saved. That mustn't happen again.
bool PageRequests::Hear(const std::string& frame) {
	const int kind = KindOfRepeatable(frame);
	if (kind == kNotRepeatable) {
		if (s_listener) LogInfo("request %d %d isn't repeated with its window", uint8_t(frame[2]) | uint8_t(frame[3]) << 8, frame.size() > 4 ? uint8_t(frame[4]) : 0);
		return true;
	}
	if (s_listener) {
		s_listener->m_frames.push_back(frame);
		return !s_listener->m_isForLater;
	}
	// The page has gone on to another item: it is that one's answer that it can use.
	const auto last = std::find_if(s_requests.rbegin(), s_requests.rend(), [&](const PageRequest& one) { return one.page && KindOfRepeatable(one.frame) == kind; });
	if (last != s_requests.rend()) last->frame = frame;
	return true;
}

void PageRequests::AskAgain() {
	for (const PageRequest& one : s_requests)
		if (one.page && one.page->isRunning()) NetMsgMgr::addSendMsg({one.frame});
}
