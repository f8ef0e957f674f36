#pragma once
#include "sample/server/Body.h"
#include "shell/link/Messages.h"
#include <cstdint>
#include <functional>
#include <initializer_list>
#include <map>
#include <memory>
#include <string>
#include <vector>

// A small server to play the sample against. One thread; it forgets everything when it ends.
// Each file beside this one answers the requests of one feature, and says at its end which.

struct Hero {
	uint32_t id = 0;
	std::string name;
	int sex = 0;
	int profession = 0;
	int scene = 1;
	int x = 0, y = 0; // from the map's upper left corner
};

// One connection and what it has reached.
struct Peer {
	uint32_t account = 0; // after its login
	int server = 0; // the game server it chose
	Hero* hero = nullptr; // once it plays

	int socket = -1;
	std::string received, unsent;
	bool isGone = false;

	void Send(int id, const Body& body = {});
	void Tip(const std::string& text); // shown in the middle of the screen
};

class Server {
public:
	// Port 0 takes a free one. Only programs on this machine reach it.
	explicit Server(int port);
	~Server();
	int port() const { return m_port; } // 0: it couldn't be opened

	void Wait(int milliseconds); // for requests, and answers them
	const std::vector<std::unique_ptr<Peer>>& peers() const { return m_peers; }

private:
	void Accept();
	void Read(Peer& peer);
	void Answer(Peer& peer);

	int m_socket = -1;
	int m_port = 0;
	std::vector<std::unique_ptr<Peer>> m_peers;
};

using Answer = std::function<void(Server&, Peer&, qov_Stream& request)>;

// What a file answers, by message id. A message that nobody answers gets silence, as from a busy server.
class Answers {
public:
	Answers(std::initializer_list<std::pair<const int, Answer>> rows);
	static const Answer* Find(int id);
};
