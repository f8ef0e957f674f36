#include "desktop/Lockstep.h"
#include "engine/Director.h"
#include "engine/Host.h"
#include "engine/platform/Clock.h"
#include "net/main/Clock.h"
#include "shell/GameScene.h"
#include <atomic>
#include <chrono>
#include <thread>

using namespace engine;
using namespace std::chrono;

static constexpr seconds kLongestWait{60};
static constexpr milliseconds kNap{2};

static std::atomic<int64_t> s_microseconds; // the game keeps this clock to its end

Lockstep::Lockstep() {
	s_microseconds = wallMicroseconds();
	setWallClock([] { return s_microseconds.load(); });
	director().setDrawing(false);
}

bool Lockstep::Frame(float passed) {
	s_microseconds += int64_t(double(passed) * 1000000);
	return host::frame(passed);
}

bool Lockstep::Pass(float time) {
	const float frame = director().frameInterval();
	for (; time > frame / 2; time -= frame)
		if (!Frame(frame)) return false;
	director().draw();
	return true;
}

// The server answers in order, so a heartbeat's answer comes after all others.
bool Lockstep::AwaitAnswers() {
	const steady_clock::time_point end = steady_clock::now() + kLongestWait;
	GameScene& scene = *GameScene::Current();
	scene.m_heartSilence = 1;
	MsgDealMgr::QueryHeartJump();
	while (scene.m_heartSilence > 0) {
		// No answer is read while a map loads, and that takes time.
		if (steady_clock::now() > end || !Frame(scene.HoldsMessages() ? director().frameInterval() : 0)) return false;
		std::this_thread::sleep_for(kNap);
	}
	return true;
}
