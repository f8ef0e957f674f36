#include "shell/link/OpeningQuestions.h"
#include "engine/Log.h"
#include "net/Questions.h"
#include "shell/link/NetMsgMgr.h"
#include <algorithm>

using namespace engine;

namespace {
struct Question {
	WeakPtr<Node> page;
	std::string frame;
};
}

static std::vector<Question> s_questions;
static OpeningQuestions* s_listener = nullptr;

OpeningQuestions::OpeningQuestions() : m_outer(s_listener) { s_listener = this; }
OpeningQuestions::~OpeningQuestions() {
	s_listener = m_outer;
	for (const std::string& frame : m_frames) Hear(frame); // they belong to nobody here
}

void OpeningQuestions::AskLater(Node* page, const Callback<>& ask) {
	OpeningQuestions questions;
	questions.m_isForLater = true;
	ask();
	questions.BelongTo(page);
}

void OpeningQuestions::BelongTo(Node* page) {
	const auto isAskedAnew = [&](const std::string& old) {
		return std::any_of(m_frames.begin(), m_frames.end(), [&](const std::string& frame) { return KindOfQuestion(frame) == KindOfQuestion(old); });
	};
	const auto isOver = [&](const Question& one) { return !one.page || (one.page == page && isAskedAnew(one.frame)); };
	s_questions.erase(std::remove_if(s_questions.begin(), s_questions.end(), isOver), s_questions.end());
	for (std::string& frame : m_frames) s_questions.push_back({page, std::move(frame)});
	m_frames.clear();
}

// Much may happen while a window opens: a tutorial's step ends, a setting is saved. That mustn't happen again.
bool OpeningQuestions::Hear(const std::string& frame) {
	const int kind = KindOfQuestion(frame);
	if (kind == kNoQuestion) {
		if (s_listener) LogInfo("request %d %d isn't repeated with its window", uint8_t(frame[2]) | uint8_t(frame[3]) << 8, frame.size() > 4 ? uint8_t(frame[4]) : 0);
		return true;
	}
	if (s_listener) {
		s_listener->m_frames.push_back(frame);
		return !s_listener->m_isForLater;
	}
	// The page has gone on to another item: it is that one's answer that it can use.
	const auto last = std::find_if(s_questions.rbegin(), s_questions.rend(), [&](const Question& one) { return one.page && KindOfQuestion(one.frame) == kind; });
	if (last != s_questions.rend()) last->frame = frame;
	return true;
}

void OpeningQuestions::AskAgain() {
	for (const Question& one : s_questions)
		if (one.page && one.page->isRunning()) NetMsgMgr::addSendMsg({one.frame});
}
