/*
 * Runs the game within a test, with a clock of its own, a sample server in place of the network
 * and a finger that taps. Start shows the scene, Game goes on to the map without a server, and
 * Play logs in to one. Time passes through Leap: it moves the clock, lets the server act, delivers
 * what is due and then steps the director; Step, Settle and Sleep are made of such leaps. Clock,
 * peer and singletons are global, so the destructor must take them back for the next test.
 */
#include "tests/support/GameTest.h"
#include "boot/device/CallJava.h"
#include "control/effects/TipsMgr.h"
#include "control/effects/WaitAniMgr.h"
#include "data/stores/DataMgr.h"
#include "data/tables/DataConsts.h"
#include "desktop/Finger.h"
#include "engine/Director.h"
#include "engine/Label.h"
#include "engine/Menu.h"
#include "engine/NineSlice.h"
#include "engine/Touch.h"
#include "engine/platform/Clock.h"
#include "engine/platform/Files.h"
#include "engine/platform/Settings.h"
#include "engine/script/Script.h"
#include "gameUI/main/layer/GameLayer.h"
#include "sample/pictures/Pictures.h"
#include "sample/server/World.h"
#include "shell/GameScene.h"
#include "tests/support/Body.h"
#include "tests/support/GlContext.h"
#include "tests/support/SampleLink.h"
#include "tests/support/Sent.h"
#include "tests/support/TempFolder.h"
#include <algorithm>
#include <cstdlib>
#include <filesystem>

using namespace engine;

GameTest::GameTest() {
	static const TempFolder storage; // tests run side by side
	engine::files::setPackage(SamplePackage());
	engine::files::setWritablePath(storage.path());
	// Stands in for a connection: it notes the address as "ip:port; " and answers whether the
	// server is up. It holds this, so the destructor has to replace it.
	ServerLink::SetPeer([this](const std::string& ip, int port) {
		m_connections += ip + ':' + std::to_string(port) + "; ";
		if (m_link && m_isServerUp) m_link->Connect();
		return m_isServerUp;
	});
}

GameTest::~GameTest() {
	[[maybe_unused]] static const int atEnd = std::atexit(ScriptEngine::shutDown); // else what scripts still hold counts as leaked
	m_link.reset();
	if (m_isStarted) {
		director().clear();
		GameScene::FreeInstance();
		TipsMgr::FreeInstance();
		WaitAniMgr::FreeInstance();
		DataMgr::FreeInstance();
		DataConsts::FreeInstance();
		SamplePictures::Remove();
		// The clock reads m_now of this object and would otherwise outlive it.
		setWallClock({});
	}
	ForgetDevice();
	drainReleasePool();
	// Messages left in the global queues would reach the next test.
	NetMsgMgr::ClearAllMsg();
	ServerLink::SetPeer({});
}

// Liberties that the sample's server takes in each test: nothing that a player sees or gets may depend on them.
static constexpr const char* kHarmless[] = {"round before own choice", "formation before the pet's end", "texts first", "unread numbers are large", "all bosses after a victory",
	"sweep begins with its awards", "team's requests of the other kind", "arena's badge is 0", "mine's step is a kind"};

static constexpr int kReaction = 21; // frames: a little longer than anything rests

const char* GameTest::SamplePackage() { return SAMPLE_PACKAGE; }

GameScene* GameTest::Start() {
	// Later calls set nothing up again and give the current scene.
	if (std::exchange(m_isStarted, true)) return GameScene::Current();
	setWallClock([this] { return m_now; });
	settings::open("");
	SamplePictures::Install(std::getenv("SHOTS") != nullptr); // for Shot
	director().runScene(GameScene::sharedGameScene());
	return GameScene::Current();
}

// Passes over the login by setting the scene's state by hand. It makes no server, so a test
// answers the game itself with Reply.
GameLayer* GameTest::Game() {
	GameScene* scene = Start();
	if (!scene->GetGameLayer()) {
		scene->m_isInGame = true;
		scene->RemoveLoginConsole();
		scene->ShowGameLayer();
		FinishLoading();
		while (NetMsgMgr::extractSendMsg()) continue; // what every game asks for at its beginning
	}
	return scene->GetGameLayer();
}

// A second call returns the same hero and leaves prepare uncalled, so the first one in a test
// decides how he begins.
sample::Hero& GameTest::Play(Prepare prepare) {
	if (m_link) return m_link->Hero();
	GameScene* scene = Start();
	m_link = std::make_unique<SampleLink>();
	// CONTRARY replaces this list even when it is set to nothing, since getenv then gives an empty
	// string and not null.
	for (const char* liberty : kHarmless)
		if (!std::getenv("CONTRARY")) m_link->m_contrary.Take(liberty);
	// Comes before the login, so that the hero is ready when the game enters.
	if (prepare) prepare(m_link->Hero());
	m_link->LogIn();
	Settle();
	REQUIRE(scene->GetGameLayer());
	Sent(); // what every game asks for at its beginning
	Connections();
	return m_link->Hero();
}

sample::Hero& GameTest::PlayVeteran() {
	if (m_link) return m_link->Hero();
	sample::Hero& hero = Play(sample::MakeVeteran);
	sample::StartEvents(hero);
	Settle();
	Sent();
	return hero;
}

// At least one frame passes. Rest means that no map is loading and nothing is on its way from the
// server; a scene that holds messages back ends the wait, too.
void GameTest::Settle() {
	static const int kMostFrames = 2000;
	const GameScene* scene = GameScene::Current();
	for (int frame = 0; frame < kMostFrames; ++frame) {
		Step();
		const GameLayer* layer = scene->GetGameLayer();
		if (layer && (layer->m_loading || scene->GetLoadingLayer())) continue;
		if (!m_link || (m_link->IsQuiet() && m_late.empty()) || scene->HoldsMessages()) return;
	}
	const GameLayer* layer = scene->GetGameLayer();
	const bool isLoading = layer && (layer->m_loading || scene->GetLoadingLayer());
	// In the second case m_link is there: without one, the loop would have returned as soon as
	// nothing was loading.
	FAIL("the game and the server don't come to rest: ", isLoading ? "a map is still loading" : m_link->WhatIsSent());
}

// The game layer must exist by now, as it does once Game has shown it.
void GameTest::FinishLoading() {
	GameScene* scene = GameScene::Current();
	while (scene->GetGameLayer()->m_loading || scene->GetLoadingLayer()) Step();
}

// m_network, when set, sees each message first and drops it by returning false.
void GameTest::Deliver(qov_NetMsg message) {
	if (!m_network || m_network(message)) NetMsgMgr::addRecvMsg(std::move(message));
}

void GameTest::Reply(int id, const Body& body) {
	Deliver(Frame(id, body.Bytes()));
	Step();
}

void GameTest::Reply(int id) { Reply(id, {}); }

std::string GameTest::Connections() { return std::exchange(m_connections, ""); }

// Frames and touches pass through here, so that s_measure, when set, can wrap them. It has to call
// the deed itself, or nothing happens.
static void Run(const std::function<void()>& deed, bool isFrame = false) { GameTest::s_measure ? GameTest::s_measure(deed, isFrame) : deed(); }

void GameTest::Step(float seconds) {
	const float frame = director().frameInterval();
	// Half a frame of tolerance absorbs rounding: with frames of 1/60 s, 0.5 s makes 30 of them,
	// 0.01 s one and 0.005 s none.
	for (float left = seconds; left > frame / 2; left -= frame) Leap(frame);
}

void GameTest::Leap(float seconds) {
	// In microseconds: half a second adds 500000.
	m_now += int64_t(double(seconds) * 1000000);
	if (m_link)
		for (qov_NetMsg& message : m_link->Step(seconds)) m_late.emplace_back(m_now + int64_t(double(m_delay) * 1000000), std::move(message));
	// Looks only at the front, so messages keep their order even if m_delay shrinks meanwhile.
	// Without a delay they arrive before this very frame.
	for (; !m_late.empty() && m_late.front().first <= m_now; m_late.pop_front()) Deliver(std::move(m_late.front().second));
	Run([=] { director().step(seconds); }, true);
}

void GameTest::Sleep(float seconds) {
	director().pause();
	// 25 s pass as leaps of 10, 10 and 5.
	for (float left = seconds; left > 0; left -= 10) Leap(std::min(left, 10.f)); // the server wakes now and then
	director().resume();
}

std::string GameTest::Tips() const {
	std::vector<std::pair<float, std::string>> tips;
	for (const Node* child : director().scene()->children())
		if (const Node* text = dynamic_cast<const NineSlice*>(child) ? child->childByTag(1) : nullptr) // a tutorial's frame has none
			for (const Node* piece : text->children())
				if (const auto* label = dynamic_cast<const Label*>(piece)) tips.emplace_back(child->position().y, label->text());
	// The smallest y comes first; texts at the same height go by their letters.
	std::sort(tips.begin(), tips.end());
	std::string all;
	for (const auto& tip : tips) all += tip.second;
	return all;
}

void GameTest::Press(Point at) {
	// Waits while the place still rests, but no more than 21 frames; TapAtOnce leaves this out.
	for (int frame = 0; frame < kReaction && touches().rests(at); ++frame) Step();
	Run([=] { touches().began(0, m_finger = at); });
}
void GameTest::Drag(Point to) {
	Run([=] { touches().moved(0, m_finger = to); });
}
void GameTest::Release() {
	// Lifts the finger where Press or Drag last put it, so one of them must come before.
	Run([=] { touches().ended(0, m_finger); });
}

void GameTest::Tap(Point at) {
	Press(at);
	Release();
}

void GameTest::TapAtOnce(Point at) {
	Run([=] { touches().began(0, m_finger = at); });
	Release();
}

void GameTest::Tap(const Node* node) {
	REQUIRE(node);
	Tap(finger::middle(node));
}

void GameTest::Tap(const Node* page, int tag) {
	REQUIRE(page);
	const MenuItem* button = finger::findButton(page, tag);
	REQUIRE_MESSAGE(button, "no button ", tag);
	Tap(button);
}

// Does nothing unless SHOTS names a folder. Start reads it, too, when it installs the pictures, so
// it must be set before the game starts.
void GameTest::Shot(const std::string& name) {
	const char* folder = std::getenv("SHOTS");
	if (!folder) return;
	std::filesystem::create_directories(folder);
	const Size pixels = director().frameSize();
	GlContext gl(int(pixels.width), int(pixels.height));
	CHECK(savePng(std::string(folder) + '/' + name + ".png", gl.draw(director().scene(), director().windowSize())));
}
