// An hour of random play, with a GL that does nothing: the frames in which a player would see a hitch, by the main thread's own work.
// Texts are Chinese, and each picture has a file, as in the game's real content.
// A cheap phone takes some eight times as long. MINUTES=10, SEED=2: as in RandomPlayTest.cpp
#define DOCTEST_CONFIG_IMPLEMENT
#include "bench/Content.h"
#include "bench/Measure.h"
#include "data/stores/CHero.h"
#include "engine/Director.h"
#include "engine/SpriteFrame.h"
#include "engine/draw/Font.h"
#include "engine/draw/Renderer.h"
#include "engine/draw/Texture.h"
#include "engine/platform/Files.h"
#include "gameUI/battle/fight/BattleLayer.h"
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
static const Size kPhone{1620, 1080}; // pixels: on a smaller screen the letters of an hour fit into one page

enum class Mark {
	None,
	NewLetters, // a page of them
	FirstBattle, // of a hero begins
	NextBattle
};
struct Frame {
	double milliseconds;
	Mark mark;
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

// What the sample lacks is drawn when it is first asked for, which is no part of the game. To read the file is.
static double s_drawing = 0; // microseconds
static SpriteFrame* PictureFromFile(const std::string& name) {
	const double began = Microseconds();
	const std::string file = Content::MakeFile(name);
	s_drawing += Microseconds() - began;
	return file.empty() ? nullptr : SpriteFrame::create(textures().loadFile(name));
}

static void BringContent() {
	static bool isDone = false;
	if (isDone || !files::pictureProvider().picture) return;
	isDone = true;
	Content::Translate();
	files::setPictureProvider({files::pictureProvider().exists, PictureFromFile});
}

static Mark MarkOf(const BattleLayer* lastBattle, int lastPages, size_t openedWindows) {
	static std::set<int> fighters;
	const BattleLayer* battle = FindWindow<BattleLayer>();
	if (!battle || battle == lastBattle) return Font::pagesMade() > lastPages ? Mark::NewLetters : Mark::None;
	const Mark mark = fighters.insert(MyHero().id).second ? Mark::FirstBattle : Mark::NextBattle;
	return openedWindows == 1 ? mark : Mark::None; // else it isn't the battle's time alone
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

	BringContent();
	s_drawing = 0;
	const BattleLayer* battle = FindWindow<BattleLayer>();
	const int pages = Font::pagesMade();
	const double began = Microseconds();
	deed();
	milliseconds += (Microseconds() - began - s_drawing) / 1000;
	if (!isFrame) return;
	forgetProvidedPictures(); // they have files now

	if (!isLoading && !IsLoading()) {
		std::string what, opened;
		size_t windows = 0;
		for (const std::string& window : Windows())
			if (!before.count(window)) {
				opened += "; opens " + window;
				++windows;
			}
		if (milliseconds > 1) {
			what = deeds;
			const size_t handled = messages.size() - std::min(messages.size(), WaitingMessages().size());
			for (size_t i = 0; i < handled; ++i) what += (i ? " " : "; messages ") + std::to_string(messages[i]);
			what += opened;
		}
		s_frames.push_back({milliseconds, MarkOf(battle, pages, windows), what});
	}
	milliseconds = 0;
	isLoading = false;
	deeds.clear();
	textures().finishReading(); // a real frame lasts long enough for the worker
}

static void Report(const char* what, Mark mark) {
	std::vector<double> times;
	for (const Frame& frame : s_frames)
		if (frame.mark == mark) times.push_back(frame.milliseconds);
	if (times.empty())
		std::printf("%s: none\n", what);
	else
		std::printf("%s: %zu, the median %.1f ms, the slowest %.1f ms\n", what, times.size(), Median(times), Quantile(times, 1));
}

static void Report() {
	Report("new pages of letters", Mark::NewLetters);
	Report("a hero's first battle begins", Mark::FirstBattle);
	Report("his next battles begin", Mark::NextBattle);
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
	director().setFrameSize(kPhone);
	GameTest::s_measure = Measure;
	doctest::Context context;
	context.addFilter("test-case", "random play*");
	const int result = context.run();
	if (!s_frames.empty()) Report();
	return result;
}
