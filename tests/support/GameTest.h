#pragma once
#include "engine/Types.h"
#include "tests/support/LogTest.h"
#include <cstdint>

class Body;
class GameLayer;
class GameScene;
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

	// ---- The server, played by the test. What the game sends is read with Sent() (Sent.h).
	GameScene* Start(); // starts the game at its login console, with nobody in it
	void Reply(int id, const Body& body); // a message from the server, handled before this returns unless something holds it back
	void Reply(int id);
	std::string Connections(); // the addresses asked for since the last call: "10.0.0.1:80; "
	bool m_isServerUp = true; // else no connection is made

	std::string Tips() const; // what the tips on the screen say, the lowest first

	// ---- The player
	void Press(engine::Point at);
	void Drag(engine::Point to);
	void Release();
	void Tap(engine::Point at);
	void Tap(const engine::Node* node); // in its middle
	void Tap(const engine::Node* page, int tag); // the page's button with that tag

	// Saves a picture of the window when the environment names a folder: SHOTS=/tmp ./test -R mail
	void Shot(const std::string& name);

private:
	engine::Point m_finger;
	int64_t m_now = 1600000000000000; // microseconds since 1970
	std::string m_connections;
	bool m_isStarted = false;
};
