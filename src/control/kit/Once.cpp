#include "control/kit/Once.h"
#include "world/UrvaAnim.h"
#include <algorithm>
#include <utility>

using namespace engine;

namespace {

constexpr int kWatchTag = -1111;

// A child of the animation that counts the steps on its own, so that nothing that happens to the pictures can hold it up.
class Watch : public Node {
public:
	using Node::init;
	bool init(const Once& once, int steps) {
		m_once = once;
		m_steps = steps;
		schedule(&Watch::Tick, steps > 0 ? std::max(once.interval, 0.f) : 0);
		return true;
	}

private:
	void Tick() {
		const RefPtr<Node> animation = parent();
		const bool isLast = ++m_done >= m_steps;
		if (isLast || m_done > m_once.step) std::exchange(m_once.stepped, {})(animation);
		if (!isLast || !isRunning()) return; // the step may have removed the animation
		removeFromParent();
		m_once.ended(animation);
		animation->removeFromParent();
	}

	Once m_once;
	int m_steps = 0, m_done = 0;
};

}

UrvaAnim* PlayOnce(Node* parent, const std::string& base, const Spot& spot, const Once& once) {
	UrvaAnim* effect = Put(parent, UrvaAnim::create(), spot);
	effect->initAnimWithName(base, ".qelp", ".ani");
	effect->PlayAction(once.action, once.interval);
	effect->addChild(Create<Watch>(once, effect->StepCount(once.action)), 0, kWatchTag);
	return effect;
}

UrvaAnim* AddLoop(Node* parent, const std::string& base, const Spot& spot, float interval) { return Put(parent, UrvaAnim::Loop(base, interval), spot); }
