#pragma once
#include "engine/Types.h"
#include "shell/link/NetMsgMgr.h"
#include "tests/support/LogTest.h"
#include <cstdint>
#include <deque>
#include <functional>
#include <memory>
#include <utility>

class Body;
class GameLayer;
class GameScene;
class SampleLink;
namespace sample {
struct Hero;
}
namespace engine {
class Node;
}

// A whole game without a display, stepped by hand:
//   TEST_CASE_FIXTURE(GameTest, "mail: …") { … }
class GameTest : public LogTest {
public:
	GameTest();
	~GameTest();

	// Where the packed sample content lies: the package that the game reads from.
	static const char* SamplePackage();

	// The player is in the game, on the sample's content. The first call starts it; the rest of this class needs it.
	GameLayer* Game();
	void FinishLoading(); // the map that is being loaded; messages wait for it
	// Lets time pass, frame by frame. The wall clock goes with it.
	void Step(float seconds = 0.025f);
	void Leap(float seconds); // the same in one long frame: for hours and minutes
	void Sleep(float seconds); // the same without any frame: the app is in the background, and the connection lives

	// ---- The sample's server, in place of Game(). It answers as the test steps; Sent() and Reply() work as without it.
	// These give the server's record of the hero (sample/server/Hero.h): GiveItem(Play(), 611, 5); Settle();
	using Prepare = void (*)(sample::Hero& hero); // before it enters
	sample::Hero& Play(Prepare prepare = nullptr); // a newcomer, logged in and on the map; later calls only give the hero
	sample::Hero& PlayVeteran(); // with the timed events started
	void Settle(); // steps until all that was asked is answered and handled, and no map loads
	SampleLink& Link() { return *m_link; } // for a second player (SampleLink.h)
	bool IsPlaying() const { return bool(m_link); }
	std::function<bool(const qov_NetMsg& message)> m_network; // sees each message for the game; false loses it
	float m_delay = 0; // seconds until an answer comes

	// ---- The server, played by the test. What the game sends is read with Sent() (Sent.h).
	GameScene* Start(); // starts the game at its login console, with nobody in it
	void Reply(int id, const Body& body); // a message from the server, handled before this returns unless something holds it back
	void Reply(int id);
	std::string Connections(); // the addresses asked for since the last call: "10.0.0.1:80; "
	bool m_isServerUp = true; // else no connection is made

	std::string Tips() const; // what the tips on the screen say, the lowest first

	// ---- The player
	void Press(engine::Point at); // once he can have seen what is there
	void Drag(engine::Point to);
	void Release();
	void Tap(engine::Point at);
	void TapAtOnce(engine::Point at); // whatever has just come to lie there
	void Tap(const engine::Node* node); // in its middle
	void Tap(const engine::Node* page, int tag); // the page's button with that tag

	// Each touch and each frame runs through it, when it is set: what the game does by itself, without the test and the server.
	static inline void (*s_measure)(const std::function<void()>& deed, bool isFrame) = nullptr;

	// Saves a picture of the window when the environment names a folder: SHOTS=/tmp ./test -R mail
	void Shot(const std::string& name);

private:
	void Deliver(qov_NetMsg message);

	std::unique_ptr<SampleLink> m_link;
	std::deque<std::pair<int64_t, qov_NetMsg>> m_late; // and when they come
	engine::Point m_finger;
	int64_t m_now = 1600000000000000; // microseconds since 1970
	std::string m_connections;
	bool m_isStarted = false;
};
