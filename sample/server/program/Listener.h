#pragma once
#include "sample/server/Server.h"

namespace sample {

// Carries bytes between sockets and the server.
class Listener {
public:
	// Port 0 takes a free one. Only programs on this machine reach it. The server's port stays 0 when it can't be opened.
	Listener(Server& server, int port);
	~Listener();
	Listener(const Listener&) = delete;

	void Wait(int milliseconds); // for requests, and has them answered

private:
	void Accept();
	void Read(int socket, Peer& peer);

	Server& m_server;
	int m_socket = -1;
	std::map<int, Peer*> m_peers; // by socket
};

}
