// An hour of random play, with a GL that does nothing: the frames in which a player would see a hitch, by the main thread's own work.
// A cheap phone takes some eight times as long. MINUTES=10, SEED=2: as in RandomPlayTest.cpp
#define DOCTEST_CONFIG_IMPLEMENT
#include "bench/Measure.h"
#include "engine/Director.h"
#include "engine/draw/Renderer.h"
#include "engine/draw/Texture.h"
#include "engine/platform/Files.h"
#include "gameUI/main/layer/GameLayer.h"
#include "shell/GameScene.h"
#include "shell/link/NetMsgMgr.h"
#include "tests/support/GameTest.h"
#include "tests/support/SampleLink.h"
#include "tests/support/Screen.h"
#include "tests/support/Watch.h"
#include <cstdio>
#include <cstdlib>
#include <set>

using namespace engine;

static const size_t kNamed = 10;

struct Frame {
	double milliseconds;
	std::string what;
};
static std::vector<Frame> s_frames;

static std::vector<int> WaitingMessages() {
	std::vector<qov_NetMsg> messages;
	while (auto message = NetMsgMgr::extractRecvMsg()) messages.push_back(std::move(*message));
	std::vector<int> ids;
	for (qov_NetMsg& message : messages) {
		ids.push_back(IdOf(message));
		NetMsgMgr::addRecvMsg(std::move(message));
	}
	return ids;
}

static std::set<std::string> Windows() {
	std::set<std::string> names;
	for (const Node* window : StandingWindows()) names.insert(Describe(window));
	return names;
}

static bool IsLoading() {
	const GameScene* scene = GameScene::Current();
	const GameLayer* layer = scene ? scene->GetGameLayer() : nullptr;
	return !layer || layer->m_loading || scene->GetLoadingLayer();
}

// What stands in for pictures that the sample lacks is no part of the game.
static double s_standIns = 0; // microseconds
static void LeaveOutStandIns() {
	static bool isDone = false;
	if (isDone || !files::pictureProvider().picture) return;
	isDone = true;
	files::PictureProvider counted = files::pictureProvider();
	counted.picture = [make = counted.picture](const std::string& name) {
		const double began = Microseconds();
		SpriteFrame* picture = make(name);
		s_standIns += Microseconds() - began;
		return picture;
	};
	files::setPictureProvider(counted);
}

// A touch belongs to the frame after it.
static void Measure(const std::function<void()>& deed, bool isFrame) {
	static double milliseconds = 0;
	static bool isLoading = false;
	static std::string deeds;
	static std::set<std::string> before;
	isLoading = isLoading || IsLoading();
	const std::vector<int> messages = WaitingMessages();
	if (deeds.empty()) before = Windows();
	deeds = Watch::What();

	LeaveOutStandIns();
	s_standIns = 0;
	const double began = Microseconds();
	deed();
	milliseconds += (Microseconds() - began - s_standIns) / 1000;
	if (!isFrame) return;

	if (!isLoading && !IsLoading()) {
		std::string what;
		if (milliseconds > 1) {
			what = deeds;
			const size_t handled = messages.size() - std::min(messages.size(), WaitingMessages().size());
			for (size_t i = 0; i < handled; ++i) what += (i ? " " : "; messages ") + std::to_string(messages[i]);
			for (const std::string& window : Windows())
				if (!before.count(window)) what += "; opens " + window;
		}
		s_frames.push_back({milliseconds, what});
	}
	milliseconds = 0;
	isLoading = false;
	deeds.clear();
	textures().finishReading(); // a real frame lasts long enough for the worker
}

static void Report() {
	std::sort(s_frames.begin(), s_frames.end(), [](const Frame& one, const Frame& other) { return one.milliseconds > other.milliseconds; });
	const auto above = [](double limit) { return std::count_if(s_frames.begin(), s_frames.end(), [=](const Frame& frame) { return frame.milliseconds > limit; }); };
	std::printf("%zu frames outside loading screens, the median %.3f ms\nabove 3 ms %d, above 5 ms %d, above 10 ms %d\n", s_frames.size(), s_frames[s_frames.size() / 2].milliseconds, int(above(3)), int(above(5)), int(above(10)));
	for (size_t i = 0; i < std::min(kNamed, s_frames.size()); ++i) std::printf("%6.1f ms  %s\n", s_frames[i].milliseconds, s_frames[i].what.c_str());
}

int main() {
	setenv("MINUTES", "60", false);
	setenv("SDL_AUDIODRIVER", "dummy", false);
	renderer().contextCreated();
	director().setDrawing(true);
	GameTest::s_measure = Measure;
	doctest::Context context;
	context.addFilter("test-case", "random play*");
	const int result = context.run();
	if (!s_frames.empty()) Report();
	return result;
}
