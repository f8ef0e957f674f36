#include "sample/server/Server.h"
#include "sample/server/Updates.h"
#include "sample/server/World.h"
#include <algorithm>
#include <arpa/inet.h>
#include <cerrno>
#include <poll.h>
#include <sys/socket.h>
#include <unistd.h>

static constexpr size_t kHeader = 4; // length of the body, id
static constexpr size_t kMaxWaiting = 1 << 20; // bytes; who reads nothing for so long, or says nothing that ends, has gone

static std::map<int, Answer>& All() {
	static std::map<int, Answer> all;
	return all;
}

Answers::Answers(std::initializer_list<std::pair<const int, Answer>> rows) { All().insert(rows); }

const Answer* Answers::Find(int id) {
	const auto found = All().find(id);
	return found == All().end() ? nullptr : &found->second;
}

void Peer::Send(int id, const Body& body) { unsent += Body().Word(int(body.Bytes().size())).Word(id).Bytes() + body.Bytes(); }

void Peer::Tip(const std::string& text) { Send(Msg::kTip, Body().Text(text)); }

Server::Server(int port) {
	m_socket = ::socket(AF_INET, SOCK_STREAM | SOCK_NONBLOCK | SOCK_CLOEXEC, 0);
	const int on = 1;
	setsockopt(m_socket, SOL_SOCKET, SO_REUSEADDR, &on, sizeof(on));
	sockaddr_in address{};
	address.sin_family = AF_INET;
	address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
	address.sin_port = htons(uint16_t(port));
	socklen_t size = sizeof(address);
	if (bind(m_socket, reinterpret_cast<sockaddr*>(&address), size) || listen(m_socket, 16)) return;
	getsockname(m_socket, reinterpret_cast<sockaddr*>(&address), &size);
	m_port = ntohs(address.sin_port);
}

Server::~Server() {
	for (const auto& peer : m_peers) close(peer->socket);
	close(m_socket);
}

void Server::Accept() {
	const int socket = accept4(m_socket, nullptr, nullptr, SOCK_NONBLOCK | SOCK_CLOEXEC);
	if (socket < 0) return;
	m_peers.push_back(std::make_unique<Peer>());
	m_peers.back()->socket = socket;
}

void Server::Read(Peer& peer) {
	char buffer[65536];
	const ssize_t count = recv(peer.socket, buffer, sizeof(buffer), 0);
	if (count > 0)
		peer.received.append(buffer, size_t(count));
	else if (count == 0 || (errno != EAGAIN && errno != EINTR))
		peer.isGone = true;
}

void Server::Answer(Peer& peer) {
	if (AnswerHttp(peer)) return;
	size_t done = 0;
	while (peer.received.size() - done >= kHeader) {
		qov_Stream stream;
		stream.CreateReadStreamFromBuf(peer.received.data() + done, uint32_t(peer.received.size() - done), false);
		const uint32_t length = stream.ReadWord();
		const int id = stream.ReadWord();
		if (stream.Left() < length) break;
		qov_Stream body;
		body.CreateReadStreamFromBuf(stream.Rest(), length, false);
		if (const ::Answer* answer = Answers::Find(id)) (*answer)(*this, peer, body);
		done += kHeader + length;
	}
	peer.received.erase(0, done);
}

void Server::Wait(int milliseconds) {
	std::vector<pollfd> polls{{m_socket, POLLIN, 0}};
	for (const auto& peer : m_peers) polls.push_back({peer->socket, short(peer->unsent.empty() ? POLLIN : POLLIN | POLLOUT), 0});
	if (poll(polls.data(), polls.size(), milliseconds) <= 0) return;

	for (size_t i = 1; i < polls.size(); ++i) {
		Peer& peer = *m_peers[i - 1];
		if (polls[i].revents & (POLLIN | POLLHUP | POLLERR)) {
			Read(peer);
			Answer(peer);
		}
	}
	if (polls[0].revents) Accept();

	for (const auto& peer : m_peers) { // answers go to others too
		const ssize_t count = peer->unsent.empty() ? 0 : send(peer->socket, peer->unsent.data(), peer->unsent.size(), MSG_NOSIGNAL);
		if (count > 0) peer->unsent.erase(0, size_t(count));
		if (std::max(peer->unsent.size(), peer->received.size()) > kMaxWaiting) peer->isGone = true;
	}
	for (const auto& peer : m_peers)
		if (peer->isGone) LeaveWorld(*this, *peer);
	const auto gone = std::stable_partition(m_peers.begin(), m_peers.end(), [](const auto& peer) { return !peer->isGone; });
	std::for_each(gone, m_peers.end(), [](const auto& peer) { close(peer->socket); });
	m_peers.erase(gone, m_peers.end());
}
