/*
 * Two locked queues carry frames between threads, one for what is to be sent and one for what has
 * come. A lock is held just while a queue is changed or looked at, so nobody waits here for the
 * network. The incoming side alone is bounded, and a frame gets its time of arrival before it goes
 * in.
 */
#include "shell/link/NetMsgMgr.h"
#include "engine/platform/Clock.h"
#include "shell/link/AskedOnce.h"
#include <deque>
#include <mutex>
#include <utility>

namespace {

class MessageQueue {
public:
	bool Add(qov_NetMsg message, size_t mostBytes = SIZE_MAX) {
		std::lock_guard<std::mutex> lock(m_lock);
		// Asked before the new message is counted, so the total may pass the limit by one message:
		// with one byte less than 16 MB waiting, a frame is still taken, and the next is refused.
		if (m_bytes >= mostBytes) return false;
		m_bytes += SizeOf(message);
		m_messages.push_back(std::move(message));
		return true;
	}
	std::optional<qov_NetMsg> Extract() {
		std::lock_guard<std::mutex> lock(m_lock);
		if (m_messages.empty()) return {};
		std::optional<qov_NetMsg> message(std::move(m_messages.front()));
		m_messages.pop_front();
		// Counted from the message taken out, since the move emptied the one in the queue. It has
		// to be the same size that Add counted, or the total would drift.
		m_bytes -= SizeOf(*message);
		return message;
	}
	bool IsEmpty() {
		std::lock_guard<std::mutex> lock(m_lock);
		return m_messages.empty();
	}
	void Clear() {
		std::lock_guard<std::mutex> lock(m_lock);
		m_messages.clear();
		m_bytes = 0;
	}

private:
	// A short one takes its place in the queue all the same.
	static size_t SizeOf(const qov_NetMsg& message) { return sizeof(message) + message.bytes.size(); }

	std::mutex m_lock;
	std::deque<qov_NetMsg> m_messages;
	size_t m_bytes = 0;
};

constexpr size_t kMostWaiting = 16 << 20; // bytes that the game hasn't taken yet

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
bool addRecvMsg(qov_NetMsg message) {
	message.received = engine::steadyMilliseconds();
	return Received().Add(std::move(message), kMostWaiting);
}
std::optional<qov_NetMsg> extractRecvMsg() { return Received().Extract(); }
bool hasRecvMsg() { return !Received().IsEmpty(); }
void ClearAllMsg() {
	AskedOnce::Clear();
	Sending().Clear();
	Received().Clear();
}
}
