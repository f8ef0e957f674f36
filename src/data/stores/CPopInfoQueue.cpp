/*
 * Queues notices first in, first out. GetHead copies the oldest and leaves it there, so a reader
 * must call RemoveHead to reach the next.
 */
#include "data/stores/CPopInfoQueue.h"
#include "data/stores/DataMgr.h"
#include "engine/Log.h"
#include <algorithm>

CPopInfoQueue& NoticeStore() { return DataMgr::GetInstance()->GetPopInfoQueue(); }

void CPopInfoQueue::Add(int kind, int a, int b, const std::string& text1, const std::string& text2) {
	// A new kind must stand ahead of kKinds in the enum, or it is dropped here.
	if (kind < 0 || kind >= QueueData::kKinds) return LogError("a notice of the unknown kind %d is dropped", kind);
	QueueData notice;
	notice.kind = kind;
	notice.a = a;
	notice.b = b;
	notice.text1 = text1;
	notice.text2 = text2;
	m_queue.push_back(std::move(notice));
}

bool CPopInfoQueue::GetHead(QueueData& out) const {
	// `out` keeps its old content then.
	if (m_queue.empty()) return false;
	out = m_queue.front();
	return true;
}

void CPopInfoQueue::RemoveHead() {
	if (!m_queue.empty()) m_queue.pop_front();
}

bool CPopInfoQueue::Has(int kind) const {
	return std::any_of(m_queue.begin(), m_queue.end(), [kind](const QueueData& notice) { return notice.kind == kind; });
}
