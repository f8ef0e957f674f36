#include "shell/link/ClientSocket.h"
#include "engine/Log.h"
#include <cerrno>
#include <cstdint>
#include <cstring>
#include <fcntl.h>
#include <mutex>
#include <netdb.h>
#include <netinet/in.h>
#include <netinet/tcp.h>
#include <poll.h>
#include <sys/socket.h>
#include <system_error>
#include <thread>
#include <unistd.h>

static const int kWait = 100; // milliseconds, between two looks at what is to be sent
static const int kLongestConnect = 10000;
static const int kHeaderSize = 4;

// One attempt. The state changes hands atomically, so that each end is reported once and by one thread; a call to the
// listener is made under the lock and only while the state allows it, so that whoever has ended the attempt and then
// takes the lock knows that it has gone silent.
struct ClientSocket::Connection {
	enum class State {
		Connecting,
		Up,
		Ended
	};

	ClientSocket* owner = nullptr; // valid until the attempt has ended
	std::string ip;
	int port = 0;
	std::atomic<int> descriptor{-1};
	std::atomic<State> state{State::Connecting};
	std::atomic<const char*> status{""};
	std::recursive_mutex calling; // a listener may stop the connection
	int buffered = 0;
	char buffer[65536];

	~Connection() {
		if (descriptor >= 0 && close(descriptor) != 0) LogInfo("ClientSocket::close socket error ret = %d,errno = %d", -1, errno);
	}

	// Something has happened on a connection that is up.
	template <class... Arguments> void Report(void (ClientSocketEvent::*event)(ClientSocket*, Arguments...), Arguments... arguments) {
		std::lock_guard<std::recursive_mutex> lock(calling);
		if (state == State::Up) Tell(event, arguments...);
	}
	// Moves on, unless someone else was faster.
	void Change(State from, State to, void (ClientSocketEvent::*event)(ClientSocket*), const char* text) {
		std::lock_guard<std::recursive_mutex> lock(calling);
		if (!state.compare_exchange_strong(from, to)) return;
		status = text;
		LogInfo("------------>ClientSocket::%s", text);
		Tell(event);
	}
	void Fail(const char* text) { Change(State::Up, State::Ended, &ClientSocketEvent::OnSocketError, text); }
	template <class... Arguments> void Tell(void (ClientSocketEvent::*event)(ClientSocket*, Arguments...), Arguments... arguments) {
		if (ClientSocketEvent* listener = owner->m_listener) (listener->*event)(owner, arguments...);
	}

	void Run();
	bool Connect();
	void Receive();
	int Send(const char* data, int size);
};

void ClientSocket::Connection::Run() {
	if (!Connect()) return Change(State::Connecting, State::Ended, &ClientSocketEvent::OnConnectFail, "connRet == -1");
	Change(State::Connecting, State::Up, &ClientSocketEvent::OnConnect, "connected");
	while (state == State::Up) {
		pollfd waiting{descriptor, POLLIN, 0};
		int ready = poll(&waiting, 1, kWait);
		if (ready < 0 && errno != EINTR) return Fail("select(maxfd, &fds, NULL, NULL, &timeout) == -1");
		if (ready > 0) Receive();
		Report(&ClientSocketEvent::OnRunExData);
	}
}

bool ClientSocket::Connection::Connect() {
	addrinfo wanted{}, *found = nullptr;
	wanted.ai_family = AF_INET;
	wanted.ai_socktype = SOCK_STREAM;
	if (getaddrinfo(ip.c_str(), std::to_string(port).c_str(), &wanted, &found) != 0) return false;
	std::unique_ptr<addrinfo, void (*)(addrinfo*)> address(found, freeaddrinfo);

	int made = socket(AF_INET, SOCK_STREAM | SOCK_NONBLOCK | SOCK_CLOEXEC, 0);
	if (made < 0) return false;
	descriptor = made;
	if (connect(made, address->ai_addr, address->ai_addrlen) != 0) {
		if (errno != EINPROGRESS) return false;
		pollfd waiting{made, POLLOUT, 0};
		for (int waited = 0; poll(&waiting, 1, kWait) <= 0; waited += kWait)
			if (waited >= kLongestConnect || state != State::Connecting) return false;
		int error = 0;
		socklen_t size = sizeof(error);
		if (getsockopt(made, SOL_SOCKET, SO_ERROR, &error, &size) != 0 || error != 0) return false;
	}
	int on = 1;
	setsockopt(made, IPPROTO_TCP, TCP_NODELAY, &on, sizeof(on)); // requests are small and wait for no others
	fcntl(made, F_SETFL, fcntl(made, F_GETFL) & ~O_NONBLOCK);
	return true;
}

void ClientSocket::Connection::Receive() {
	// A frame longer than the buffer never ends: the room is then 0 and the answer too.
	ssize_t count = recv(descriptor, buffer + buffered, sizeof(buffer) - size_t(buffered), MSG_DONTWAIT);
	if (count == 0) return Fail("OnRecvDataLen == 0");
	if (count < 0) {
		if (errno != EAGAIN && errno != EINTR && errno != ETIMEDOUT) Fail("OnRecvDataLen < 0");
		return;
	}
	buffered += int(count);
	int done = 0;
	while (buffered - done >= kHeaderSize) {
		uint16_t length; // little-endian, like the phones
		std::memcpy(&length, buffer + done, sizeof(length));
		int size = length + kHeaderSize;
		if (buffered - done < size) break;
		Report<const char*, int>(&ClientSocketEvent::OnData, buffer + done, size);
		done += size;
	}
	buffered -= done;
	if (done && buffered) std::memmove(buffer, buffer + done, size_t(buffered));
}

int ClientSocket::Connection::Send(const char* data, int size) {
	int sent = 0;
	while (sent < size) {
		ssize_t count = send(descriptor, data + sent, size_t(size - sent), MSG_NOSIGNAL);
		if (count < 0 && errno == EINTR) continue;
		if (count <= 0) {
			Fail("sendBytes != dataLen");
			break;
		}
		sent += int(count);
	}
	return sent;
}

int ClientSocket::Start() {
	Stop();
	LogInfo("------------>ClientSocket::ConnectServer IP=%s Port=%d", m_ip.c_str(), m_port);
	auto connection = std::make_shared<Connection>();
	connection->owner = this;
	connection->ip = m_ip;
	connection->port = m_port;
	m_connection = connection;
	try {
		std::thread([connection] { connection->Run(); }).detach();
	} catch (const std::system_error& error) {
		return error.code().value();
	}
	return 0;
}

void ClientSocket::Stop() {
	std::shared_ptr<Connection> connection = m_connection.lock();
	if (!connection) return;
	Connection::State before = connection->state.exchange(Connection::State::Ended);
	// Wakes the thread, also out of a send that waits for a server that has gone.
	if (connection->descriptor >= 0) shutdown(connection->descriptor, SHUT_RDWR);
	std::lock_guard<std::recursive_mutex> lock(connection->calling);
	if (before != Connection::State::Up) return;
	connection->Tell(&ClientSocketEvent::OnClose);
	LogInfo("------------>ClientSocket::close");
}

int ClientSocket::Send(const char* data, int size) {
	std::shared_ptr<Connection> connection = m_connection.lock();
	return connection && connection->state == Connection::State::Up ? connection->Send(data, size) : 0;
}

bool ClientSocket::IsConnected() const {
	std::shared_ptr<Connection> connection = m_connection.lock();
	return connection && connection->state == Connection::State::Up;
}

const char* ClientSocket::StatusText() const {
	std::shared_ptr<Connection> connection = m_connection.lock();
	return connection ? connection->status.load() : "";
}
