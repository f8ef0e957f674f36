#pragma once
#include <atomic>
#include <memory>
#include <string>

class ClientSocket;

// What happens on a connection. All calls come from the connection's own thread, OnClose from the one that closes.
// None comes for an attempt that was stopped or replaced.
class ClientSocketEvent {
public:
	virtual void OnConnect(ClientSocket* socket) = 0;
	virtual void OnConnectFail(ClientSocket* socket) = 0;
	virtual void OnSocketError(ClientSocket* socket) = 0; // a connection that was up has failed, or the server closed it
	virtual void OnClose(ClientSocket* socket) = 0; // a connection that was up was closed from this side
	virtual void OnData(ClientSocket* socket, const char* frame, int size) = 0; // one whole frame, valid during the call
	virtual void OnRunExData(ClientSocket* socket) = 0; // every 100 ms at least, and after each receive: send what waits

protected:
	~ClientSocketEvent() = default;
};

// The connection to the server. Each attempt runs on a thread of its own, which cuts what it receives into whole frames.
// The owner's thread starts and stops it; a listener may call the rest, Stop included, while it is being called.
class ClientSocket {
public:
	~ClientSocket() { Stop(); }

	void SetServerIP(const std::string& ip, int port) { // a dotted address or a name
		m_ip = ip;
		m_port = port;
	}
	void SetListener(ClientSocketEvent* listener) { m_listener = listener; }
	int Start(); // stops what still runs; 0, or an error number when there is no thread to be had
	// Once it returns, no call is running and none will come. A listener that is still set hears OnClose if the connection was up.
	void Stop();

	int Send(const char* data, int size); // blocks; the number of bytes sent
	bool IsConnected() const;
	const char* StatusText() const; // the last step of a running attempt, for the log

private:
	struct Connection;
	std::string m_ip;
	int m_port = 0;
	std::atomic<ClientSocketEvent*> m_listener{nullptr};
	std::weak_ptr<Connection> m_connection; // its thread keeps it, and the descriptor goes with it
};
