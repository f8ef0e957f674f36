#include "control/kit/Once.h"
#include <algorithm>
#include <utility>

using namespace engine;

namespace {

constexpr int kWatchTag = -1111;

// A child of the animation that counts the steps on its own, so that nothing that happens to the pictures can hold it up.
class Watch : public Node {
public:
	using Node::init;
	bool init(const Once& once, int steps, bool removes) {
		m_once = once;
		m_steps = steps;
		m_removes = removes;
		schedule(&Watch::Tick, steps > 0 ? std::max(once.interval, 0.f) : 0);
		return true;
	}

private:
	void Tick() {
		const RefPtr<Node> animation = parent();
		const bool isLast = ++m_done >= m_steps;
		if (isLast || m_done > m_once.step) std::exchange(m_once.stepped, {})(animation);
		if (!isLast || !isRunning()) return; // the step may have begun something new
		removeFromParent();
		m_once.ended(animation);
		if (m_removes) animation->removeFromParent();
	}

	Once m_once;
	int m_steps = 0, m_done = 0;
	bool m_removes = false;
};

void Play(UrvaAnim* animation, const Once& once, bool removes) {
	ForgetOnce(animation);
	animation->PlayAction(once.action, once.interval);
	animation->addChild(Create<Watch>(once, animation->StepCount(once.action), removes), 0, kWatchTag);
}

}

void PlayOnce(UrvaAnim* animation, const Once& once) { Play(animation, once, false); }
void ForgetOnce(UrvaAnim* animation) { animation->removeChildByTag(kWatchTag); }

UrvaAnim* PlayEffect(Node* parent, const std::string& base, const Spot& spot, const Once& once) {
	UrvaAnim* effect = Put(parent, UrvaAnim::create(), spot);
	effect->initAnimWithName(base, ".qelp", ".ani");
	Play(effect, once, true);
	return effect;
}

UrvaAnim* AddLoop(Node* parent, const std::string& base, const Spot& spot, float interval) { return Put(parent, UrvaAnim::Loop(base, interval), spot); }
