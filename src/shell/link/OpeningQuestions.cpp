#include "shell/link/OpeningQuestions.h"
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

void OpeningQuestions::BelongTo(Node* page) {
	const auto isOver = [&](const Question& one) { return !one.page || (one.page == page && std::count(m_frames.begin(), m_frames.end(), one.frame)); };
	s_questions.erase(std::remove_if(s_questions.begin(), s_questions.end(), isOver), s_questions.end());
	for (std::string& frame : m_frames) s_questions.push_back({page, std::move(frame)});
	m_frames.clear();
}

void OpeningQuestions::Hear(const std::string& frame) {
	if (s_listener) s_listener->m_frames.push_back(frame);
}

void OpeningQuestions::AskAgain() {
	for (const Question& one : s_questions)
		if (one.page && one.page->isRunning()) NetMsgMgr::addSendMsg({one.frame});
}
