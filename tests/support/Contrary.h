#pragma once
#include "shell/link/NetMsgMgr.h"
#include <random>
#include <string>
#include <utility>
#include <vector>

// The sample's server agrees with whatever the game believes. A real one may say the same in another order, twice or not at all, and
// write what it likes where nothing reads it. This stands between the two and takes such liberties: each is a row of the table in
// Contrary.cpp. GameTest::Play takes some always. A test takes others by name, or any at random; whoever runs the tests does so, too:
//   CONTRARY="round before own choice" ./test -R SampleBattle      this alone
//   CONTRARY=any SEED=3 ./test -R Pet
//   CONTRARY= ./test                                               none
class Contrary {
public:
	using Messages = std::vector<qov_NetMsg>;
	// What a liberty may change.
	struct Wire {
		Messages messages; // on their way to the game, in order
		qov_NetMsg battle; // the last one that began before these
		std::vector<std::pair<float, qov_NetMsg>> late{}; // those that come after so many seconds
		Messages requests{}; // what the server is asked for besides, in the game's name
	};

	Contrary(); // as the environment says
	void Take(const std::string& liberty); // from now on, and with those taken before
	void TakeAny(unsigned seed); // each now and then
	void TakeNone();
	bool Takes(const std::string& liberty); // for those that only a test's own server can take

	Messages Bend(Messages messages, float seconds, std::string& server); // what comes for the game in that time; the server gets the requests
	bool Ignores(const qov_NetMsg& request);
	bool IsQuiet() const; // nothing is late
	void Forget(); // the connection has broken, and what was late with it

private:
	bool IsTaken(size_t row);

	std::vector<char> m_taken; // by row
	bool m_isRandom = false;
	std::mt19937 m_random;
	std::vector<std::pair<float, qov_NetMsg>> m_late;
	qov_NetMsg m_battle;
};
