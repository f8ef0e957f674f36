#pragma once
#include "shell/link/ClientSocket.h"
#include <atomic>
#include <functional>
#include <string>

// The game scene's connection. On the socket's thread it moves frames between the wire and the queues (NetMsgMgr) and notes
// what happens; the scene asks for that once a frame.
class ServerLink : private ClientSocketEvent {
public:
	enum State {
		kConnecting,
		kConnected,
		kLost,
		kNone
	};

	// Ends the old connection first, and forgets what came of it or still waited for it.
	void Connect(const std::string& ip, int port);
	void Stop(); // nothing is reported of it
	void Lose(); // stops it and reports it as lost
	State GetState() const { return m_state; }
	bool LeadsTo(const std::string& ip, int port) const { return m_state <= kConnected && port == m_port && ip == m_ip; }
	bool TakeLoss(); // true once for each lost connection
	bool TakeRefusal(); // true once for each that couldn't be made

	// Stands in for the network: gets each address, and answers whether there is a server.
	// Requests then stay in NetMsgMgr for whoever plays the server.
	using Peer = std::function<bool(const std::string& ip, int port)>;
	static void SetPeer(Peer peer);

private:
	void OnConnect(ClientSocket*) override { m_state = kConnected; }
	void OnConnectFail(ClientSocket*) override { m_isRefused = true; }
	void OnSocketError(ClientSocket*) override { m_state = kLost; }
	void OnClose(ClientSocket*) override {}
	void OnData(ClientSocket* socket, const char* frame, int size) override;
	void OnRunExData(ClientSocket* socket) override;

	std::string m_ip;
	int m_port = 0;
	std::atomic<State> m_state{kNone};
	std::atomic<bool> m_isRefused{false};
	ClientSocket m_socket; // last: its thread ends before the rest does
};
