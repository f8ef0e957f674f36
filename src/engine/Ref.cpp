#include "engine/Ref.h"
#include <vector>

namespace engine {

Target::Life* Target::watch() const {
	if (!m_life) m_life = new Life{1, const_cast<Target*>(this), counted()};
	++m_life->users;
	return m_life;
}

void Target::end(Life* life) { delete life; }

void Target::expire() {
	if (!m_life) return;
	m_life->target = nullptr;
	unwatch(std::exchange(m_life, nullptr));
}

void Ref::release() {
	if (--m_count > 0) return;
	expire(); // no callback reaches a half destroyed object
	leaveScripts(); // and no script
	delete this;
}

static std::vector<Ref*>& pool() {
	static std::vector<Ref*> objects;
	return objects;
}

void releaseAtFrameEnd(Ref* object) { pool().push_back(object); }

void drainReleasePool() {
	// What destructors hand over meanwhile goes in the same run. The two lists keep their memory from frame to frame.
	static std::vector<Ref*> going;
	while (!pool().empty()) {
		going.swap(pool());
		for (Ref* object : going) object->release();
		going.clear();
	}
}

}
