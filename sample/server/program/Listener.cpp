/*
 * Serves TCP clients on the loopback address through non-blocking sockets. Each Wait is one round:
 * poll, read from the peers that have something, accept at most one newcomer, then send what lies
 * in the unsent buffers. Read fills a peer's received buffer and offers it to AnswerHttp before
 * the server. The map holds only pointers to peers that the server hands out, so Disconnect must
 * be called before an entry is dropped.
 */
#include "sample/server/program/Listener.h"
#include "sample/server/program/Updates.h"
#include <algorithm>
#include <arpa/inet.h>
#include <cerrno>
#include <poll.h>
#include <sys/socket.h>
#include <unistd.h>

namespace sample {

static constexpr size_t kMaxWaiting = 1 << 20; // bytes; who reads nothing for so long, or says nothing that ends, has gone

Listener::Listener(Server& server, int port) : m_server(server) {
	m_socket = ::socket(AF_INET, SOCK_STREAM | SOCK_NONBLOCK | SOCK_CLOEXEC, 0);
	const int on = 1;
	setsockopt(m_socket, SOL_SOCKET, SO_REUSEADDR, &on, sizeof(on));
	sockaddr_in address{};
	address.sin_family = AF_INET;
	address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
	address.sin_port = htons(uint16_t(port));
	socklen_t size = sizeof(address);
	if (bind(m_socket, reinterpret_cast<sockaddr*>(&address), size) || listen(m_socket, 16)) return;
	// With port 0 the system picks a free one, so the real number is asked for after binding.
	getsockname(m_socket, reinterpret_cast<sockaddr*>(&address), &size);
	server.port = ntohs(address.sin_port);
}

Listener::~Listener() {
	for (const auto& [socket, peer] : m_peers) close(socket);
	close(m_socket);
}

void Listener::Accept() {
	const int socket = accept4(m_socket, nullptr, nullptr, SOCK_NONBLOCK | SOCK_CLOEXEC);
	if (socket >= 0) m_peers[socket] = &m_server.Connect();
}

void Listener::Read(int socket, Peer& peer) {
	char buffer[65536];
	const ssize_t count = recv(socket, buffer, sizeof(buffer), 0);
	if (count > 0)
		peer.received.append(buffer, size_t(count));
	else if (count == 0 || (errno != EAGAIN && errno != EINTR))
		peer.isGone = true;
	if (!AnswerHttp(peer)) m_server.Answer(peer);
}

void Listener::Wait(int milliseconds) {
	std::vector<pollfd> polls{{m_socket, POLLIN, 0}};
	// Watches for room to write only while something waits; an idle socket is nearly always
	// writable and would end each poll at once.
	for (const auto& [socket, peer] : m_peers) polls.push_back({socket, short(peer->unsent.empty() ? POLLIN : POLLIN | POLLOUT), 0});
	if (poll(polls.data(), polls.size(), milliseconds) <= 0) return;

	// The listening socket is entry 0, so peers start at 1.
	for (size_t i = 1; i < polls.size(); ++i)
		if (polls[i].revents & (POLLIN | POLLHUP | POLLERR)) Read(polls[i].fd, *m_peers[polls[i].fd]);
	if (polls[0].revents) Accept();

	for (auto each = m_peers.begin(); each != m_peers.end();) { // answers go to others too
		// The iterator moves on before the entry may be erased, and the pair is a copy, so socket
		// stays valid for the erasing.
		const auto [socket, peer] = *each++;
		const ssize_t count = peer->unsent.empty() ? 0 : send(socket, peer->unsent.data(), peer->unsent.size(), MSG_NOSIGNAL);
		if (count > 0) peer->unsent.erase(0, size_t(count));
		if (!peer->isGone && std::max(peer->unsent.size(), peer->received.size()) <= kMaxWaiting) continue;
		m_server.Disconnect(*peer);
		close(socket);
		m_peers.erase(socket);
	}
}

}
