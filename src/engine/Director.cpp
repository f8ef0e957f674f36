/*
 * Runs the game frame by frame and converts screen pixels to window coordinates. Within a step the
 * posted tasks come first, then touches, timers, actions and drawing; scenes change only before
 * and after these, so code running in a frame keeps its scene to the end. The release pool is
 * emptied last, when nothing in the frame needs the objects any more. Only the task list is
 * guarded by the lock.
 */
#include "engine/Director.h"
#include "engine/Layer.h"
#include "engine/Touch.h"
#include "engine/draw/FrameWork.h"
#include "engine/draw/Renderer.h"
#include <algorithm>
#include <mutex>
#include <vector>

namespace engine {

static constexpr float kLongFrame = 0.1f; // what it shows is seen only when it is over

struct Director::State {
	RefPtr<Scene> scene, next;
	bool hasNext = false;
	std::vector<Layer*> backKeys; // the newest last
	std::mutex lock;
	std::vector<std::function<void()>> tasks, running;

	void changeScene() {
		// A flag of its own is needed because null is a valid next scene: clear uses it to end the
		// current one.
		if (!hasNext) return;
		hasNext = false;
		RefPtr<Scene> old = std::move(scene);
		scene = std::move(next);
		next = nullptr;
		if (old) {
			old->exit();
			old->cleanup();
		}
		if (scene) scene->enter();
	}
};

Director& director() {
	static Director* one = new Director; // threads may still post while the process ends
	return *one;
}

Director::Director() : m_state(new State) {}
Director::~Director() { delete m_state; }

static Size windowFor(Size frame, Size design, SizePolicy policy) {
	if (policy == SizePolicy::ExactFit || frame.height <= 0) return design;
	// The design height stays and the width follows the screen: a 960 x 640 design on 1920 x 1080
	// pixels gives about 1138 x 640.
	return {design.height * frame.width / frame.height, design.height};
}

void Director::setFrameSize(Size pixels, Point corner) {
	m_frameSize = pixels;
	m_frameCorner = corner;
	setDesignSize(m_designSize, m_policy);
}

void Director::setDesignSize(Size size, SizePolicy policy) {
	m_designSize = size;
	m_policy = policy;
	m_windowSize = m_visibleSize = windowFor(m_frameSize, size, policy);
}

Point Director::toWindow(Point pixel) const {
	if (m_frameSize.width <= 0 || m_frameSize.height <= 0) return {};
	const Point inFrame = pixel - m_frameCorner;
	// Pixels count down from the top, window coordinates up from the bottom: with 1080 pixels for
	// a height of 640, pixel 270 becomes 640 - 160 = 480.
	return {inFrame.x * m_windowSize.width / m_frameSize.width, m_windowSize.height - inFrame.y * m_windowSize.height / m_frameSize.height};
}

void Director::runScene(Scene* scene) {
	m_state->next = scene;
	m_state->hasNext = true;
	// Only the first scene, set outside a frame, starts at once. Otherwise a later call before the
	// change replaces the scene asked for.
	if (!m_inFrame && !m_state->scene) m_state->changeScene();
}

Scene* Director::scene() const { return m_state->scene; }
void Director::end() { m_ended = true; }

void Director::pause() { m_paused = true; }
void Director::resume() {
	m_justResumed = m_justResumed || m_paused;
	m_paused = false;
}

void Director::step(float dt) {
	if (m_paused || m_inFrame) return;
	m_state->changeScene();
	++m_frame;
	m_inFrame = true;
	if (std::exchange(m_justResumed, false)) {
		// Keeps the length of the pause from reaching timers and actions as one huge step.
		dt = std::min(dt, m_frameInterval);
		touches().cancelAll(); // fingers that were lifted meanwhile
	}
	{
		std::lock_guard<std::mutex> guard(m_state->lock);
		// Swapped out so that the tasks run without the lock. A task may then post another, which
		// waits for the next frame.
		m_state->running.swap(m_state->tasks);
	}
	for (const std::function<void()>& task : m_state->running) task();
	m_state->running.clear();
	// The clock, in milliseconds, gains at most 100 a frame, while timers and actions below get
	// the whole dt.
	m_time += double(std::min(dt, kLongFrame)) * 1000;
	touches().askResting();
	frameWork().runTimers(dt);
	frameWork().runActions(dt);
	if (m_draws) draw();
	m_state->changeScene();
	drainReleasePool();
	m_inFrame = false;
}

void Director::draw() {
	renderer().beginFrame(m_windowSize, m_frameSize, m_frameCorner);
	if (m_state->scene) m_state->scene->visit(renderer(), {});
	renderer().endFrame();
}

void Director::post(std::function<void()> task) {
	std::lock_guard<std::mutex> guard(m_state->lock);
	m_state->tasks.push_back(std::move(task));
}

void Director::backKey() {
	// A copy, newest first, that keeps the layers alive, since a handler may change the list. The
	// search below skips layers that stopped listening meanwhile; the first to answer true ends
	// the round.
	std::vector<RefPtr<Layer>> layers(m_state->backKeys.rbegin(), m_state->backKeys.rend());
	for (const RefPtr<Layer>& layer : layers)
		if (std::find(m_state->backKeys.begin(), m_state->backKeys.end(), layer.get()) != m_state->backKeys.end() && layer->keyBackClicked()) return;
}

void Director::clear() {
	runScene(nullptr);
	m_state->changeScene();
	{
		// Declared before the guard and so destroyed after it: what the tasks hold is let go
		// without the lock, and a destructor may post.
		std::vector<std::function<void()>> dropped;
		std::lock_guard<std::mutex> guard(m_state->lock);
		dropped.swap(m_state->tasks);
	}
	drainReleasePool();
	touches().cancelAll();
	m_paused = m_ended = false;
}

void Director::listenToBackKey(Layer* layer, bool listens) {
	std::vector<Layer*>& layers = m_state->backKeys;
	// Removing first means a layer is never listed twice, and listening again makes it the newest.
	layers.erase(std::remove(layers.begin(), layers.end(), layer), layers.end());
	if (listens) layers.push_back(layer);
}

}
