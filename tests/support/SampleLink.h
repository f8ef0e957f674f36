#pragma once
#include "sample/server/World.h"
#include "shell/link/NetMsgMgr.h"
#include "tests/support/Contrary.h"
#include <deque>
#include <functional>

// The sample's server, and the wire between it and the game's queues. GameTest::Play makes it.
class SampleLink {
public:
	SampleLink();
	~SampleLink();

	sample::Server& Server() { return m_server; }
	sample::Hero& Hero() { return m_login->hero; }
	sample::Hero& NextAccount(const std::string& name); // a newcomer, who is the hero from the next LogIn on
	void Cut(); // the connection breaks
	std::function<bool(const qov_NetMsg& request)> m_requests; // sees each one for the server; false loses it
	Contrary m_contrary; // the server's whims

	// ---- A second player, who has no game: the test asks and listens for it.
	sample::Hero& Join(const std::string& name, int sex = 1, int profession = 2); // into the village
	void Ask(sample::Hero& other, int id, const Body& request = {});
	std::vector<std::string> Heard(sample::Hero& other, int id); // the bodies of that message since the last call

	// ---- For GameTest
	void LogIn();
	void Connect(); // the game has made a new connection
	std::vector<qov_NetMsg> Step(float seconds); // what comes for the game
	bool IsQuiet(); // nothing is under way
	std::string WhatIsSent() const; // the last requests, for a test that doesn't come to rest

private:
	static std::optional<qov_NetMsg> NextSent();
	void TakeRequests();

	sample::Server m_server;
	std::optional<sample::Login> m_login;
	sample::Peer* m_peer = nullptr;
	std::deque<qov_NetMsg> m_sent;
};

int IdOf(const qov_NetMsg& message);
bool IsOfTheWorld(int id); // the life of the map and of the connection: no window's business
