#pragma once
#include "sample/server/Events.h"
#include "sample/server/Hero.h"
#include <cstdint>
#include <functional>
#include <initializer_list>
#include <list>

// A small server to play the sample against, by hand (program/) and in tests (GameTest::Play). One thread; it forgets everything
// when it ends. Each file in the folders beside this one is a feature, and says at its end what it answers and hears.
namespace sample {

// One connection and what it has reached.
struct Peer {
	Server& server;
	uint32_t loginId = 0; // the account's, after its login
	int gameServer = 0; // the one it chose
	Hero* hero = nullptr; // once it plays

	std::string received{}, unsent{};
	bool isGone = false; // whoever carries its bytes delivers the last ones and disconnects it

	void Send(int id, const Body& body = {});
};

class Server : public States { // State<T>() is what all heroes share
public:
	static constexpr float kTick = 0.5f; // seconds

	Peer& Connect();
	void Answer(Peer& peer); // the whole requests that it has received
	void Disconnect(Peer& peer); // it is no more
	std::list<Peer>& peers() { return m_peers; }

	// Time passes only here. The date is engine::wallSeconds(), which tests step as well.
	void Step(float seconds);
	double Seconds() const { return m_seconds; } // since it began
	int LeftOf(int period) const { return period - int(m_seconds) % period; } // seconds until the next one begins
	int SecondsUntil(double time) const; // as messages tell it: negative once that has passed
	void After(float seconds, std::function<void()> act); // heroes live as long as the server: it may refer to them

	int port = 0; // what it names as its address

private:
	std::list<Peer> m_peers;
	std::multimap<double, std::function<void()>> m_later;
	double m_seconds = 0, m_nextTick = kTick;
};

// Who answers a request: a function of the hero, called only while one plays; or, for the login, one of the connection.
struct Answerer {
	template <class Function> Answerer(Function function) {
		if constexpr (std::is_invocable_v<Function, Hero&, qov_Stream&>)
			ofHero = function;
		else
			ofPeer = function;
	}
	void (*ofHero)(Hero& hero, qov_Stream& request) = nullptr;
	void (*ofPeer)(Peer& peer, qov_Stream& request) = nullptr;
};

// A row names a message, and may name its first byte, the operation, and its second too: those are then read already.
// The row that names most wins, so that several files can share a message. What no row answers gets silence.
struct Answer {
	Answer(int id, Answerer answerer) : key{id}, answerer(answerer) {}
	Answer(int id, int operation, Answerer answerer) : key{id, operation}, answerer(answerer) {}
	Answer(int id, int operation, int kind, Answerer answerer) : key{id, operation, kind}, answerer(answerer) {}
	std::vector<int> key;
	Answerer answerer;
};

//   static const Answers kMail{{Msg::kMail, MailOp::kList, ListMails}, {Msg::kMail, MailOp::kOpen, OpenMail}};
class Answers {
public:
	Answers(std::initializer_list<Answer> rows);
	static std::string Doubles(); // the rows that two files claim; a test looks
};

}
