#pragma once
#include <algorithm>
#include <arpa/inet.h>
#include <doctest/doctest.h>
#include <netinet/tcp.h>
#include <poll.h>
#include <string>
#include <sys/socket.h>
#include <unistd.h>

// A server on the loopback address.
class Peer {
public:
	Peer() : m_listening(socket(AF_INET, SOCK_STREAM, 0)) {
		sockaddr_in address{};
		address.sin_family = AF_INET;
		address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
		socklen_t size = sizeof(address);
		REQUIRE(bind(m_listening, reinterpret_cast<sockaddr*>(&address), size) == 0);
		REQUIRE(listen(m_listening, 64) == 0);
		REQUIRE(getsockname(m_listening, reinterpret_cast<sockaddr*>(&address), &size) == 0);
		port = ntohs(address.sin_port);
	}
	~Peer() {
		Drop();
		if (m_listening >= 0) close(m_listening);
	}

	bool Accept() {
		Drop();
		m_client = accept(m_listening, nullptr, nullptr);
		int on = 1;
		setsockopt(m_client, IPPROTO_TCP, TCP_NODELAY, &on, sizeof(on)); // each cut travels by itself
		return m_client >= 0;
	}
	bool Send(const std::string& bytes) { return send(m_client, bytes.data(), bytes.size(), MSG_NOSIGNAL) == ssize_t(bytes.size()); }
	// Fewer only when the client has gone.
	std::string Receive(size_t count) {
		std::string bytes(count, '\0');
		ssize_t got = count ? recv(m_client, bytes.data(), count, MSG_WAITALL) : 0; // for nothing it would wait, too
		bytes.resize(size_t(std::max<ssize_t>(got, 0)));
		return bytes;
	}
	// Something has come, or the client has gone.
	bool HasInput() const {
		pollfd waiting{m_client, POLLIN, 0};
		return poll(&waiting, 1, 0) > 0;
	}
	void Drop() {
		if (m_client >= 0) close(m_client);
		m_client = -1;
	}
	void StopListening() { shutdown(m_listening, SHUT_RDWR); }

	int port = 0;

private:
	int m_listening;
	int m_client = -1;
};
