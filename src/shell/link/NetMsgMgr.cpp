#include "shell/link/NetMsgMgr.h"
#include "engine/platform/Clock.h"
#include "shell/link/OpenQuestions.h"
#include <deque>
#include <mutex>

namespace {

class MessageQueue {
public:
	void Add(qov_NetMsg message) {
		std::lock_guard<std::mutex> lock(m_lock);
		m_messages.push_back(std::move(message));
	}
	std::optional<qov_NetMsg> Extract() {
		std::lock_guard<std::mutex> lock(m_lock);
		if (m_messages.empty()) return {};
		std::optional<qov_NetMsg> message(std::move(m_messages.front()));
		m_messages.pop_front();
		return message;
	}
	bool IsEmpty() {
		std::lock_guard<std::mutex> lock(m_lock);
		return m_messages.empty();
	}
	void Clear() {
		std::lock_guard<std::mutex> lock(m_lock);
		m_messages.clear();
	}

private:
	std::mutex m_lock;
	std::deque<qov_NetMsg> m_messages;
};

// Never freed: the socket thread may still run when the process ends.
MessageQueue& Sending() {
	static MessageQueue* queue = new MessageQueue;
	return *queue;
}
MessageQueue& Received() {
	static MessageQueue* queue = new MessageQueue;
	return *queue;
}

}

namespace NetMsgMgr {
void addSendMsg(qov_NetMsg message) { Sending().Add(std::move(message)); }
std::optional<qov_NetMsg> extractSendMsg() { return Sending().Extract(); }
void addRecvMsg(qov_NetMsg message) {
	message.received = engine::steadyMilliseconds();
	Received().Add(std::move(message));
}
std::optional<qov_NetMsg> extractRecvMsg() { return Received().Extract(); }
bool hasRecvMsg() { return !Received().IsEmpty(); }
void ClearAllMsg() {
	OpenQuestions::Clear();
	Sending().Clear();
	Received().Clear();
}
}
