/*
 * Takes bytes from connected games, cuts them into messages and hands each to the feature that
 * answers it. Answers objects fill a shared table as they are constructed, and Route looks there
 * for the most specific row. Replies gather in the peer's unsent bytes. Step moves the server's
 * clock, runs what After has put off and raises the ticks.
 */
#include "sample/server/Server.h"
#include "sample/server/World.h"
#include <cmath>

namespace sample {

static constexpr size_t kHeader = 4; // length of the body, id
static constexpr size_t kLongestPrefix = 2; // bytes of a body that a row can name

static std::multimap<std::vector<int>, Answerer>& Rows() {
	static std::multimap<std::vector<int>, Answerer> rows;
	return rows;
}

Answers::Answers(std::initializer_list<Answer> rows) {
	for (const Answer& row : rows) Rows().emplace(row.key, row.answerer);
}

std::string Answers::Doubles() {
	std::string doubles;
	for (const auto& [key, answerer] : Rows()) {
		// Both rows of a doubled key are visited, so it is named twice: "5 2 ; 5 2 ; ".
		if (Rows().count(key) == 1) continue;
		for (int number : key) doubles += std::to_string(number) + ' ';
		doubles += "; ";
	}
	return doubles;
}

static void Route(Peer& peer, int id, std::string_view body) {
	std::vector<int> key{id};
	// The longest key is tried first. Message 5 with a body of 2, 7, 9 looks for {5, 2, 7}, then
	// {5, 2}, then {5}.
	for (char byte : body.substr(0, kLongestPrefix)) key.push_back(uint8_t(byte));
	while (!key.empty() && !Rows().count(key)) key.pop_back();
	if (key.empty()) return;

	// The bytes that chose the row are removed, so an answerer reads from what follows them. The
	// key's first number is the id and not part of the body.
	body.remove_prefix(key.size() - 1);
	qov_Stream request;
	request.CreateReadStreamFromBuf(body.data(), uint32_t(body.size()), false);
	const Answerer& answerer = Rows().find(key)->second;
	if (answerer.ofPeer) answerer.ofPeer(peer, request);
	if (answerer.ofHero && peer.hero) answerer.ofHero(*peer.hero, request);
}

// The length counts the body alone, without the four bytes of the header.
void Peer::Send(int id, const Body& body) { unsent += Body().Word(int(body.Bytes().size())).Word(id).Bytes() + body.Bytes(); }

Peer& Server::Connect() { return m_peers.emplace_back(Peer{*this}); }

void Server::Disconnect(Peer& peer) {
	// The world must let go of the peer while it still exists, as the next line destroys it.
	LeaveWorld(peer);
	m_peers.remove_if([&](const Peer& each) { return &each == &peer; });
}

void Server::Answer(Peer& peer) {
	size_t done = 0;
	while (!peer.isGone && peer.received.size() - done >= kHeader) {
		qov_Stream stream;
		stream.CreateReadStreamFromBuf(peer.received.data() + done, uint32_t(peer.received.size() - done), false);
		const uint32_t length = stream.ReadWord();
		const int id = stream.ReadWord();
		// The rest of this message hasn't arrived. Its header stays in the buffer and is read
		// again next time.
		if (stream.Left() < length) break;
		Route(peer, id, {stream.Rest(), length});
		done += kHeader + length;
	}
	// Erasing waits until the loop is over because the requests read directly from this buffer.
	peer.received.erase(0, done);
}

// Rounding up makes 2.3 seconds show as 3, so 0 isn't reached early.
int Server::SecondsUntil(double time) const { return int(std::ceil(time - m_seconds)); }

void Server::After(float seconds, std::function<void()> act) { m_later.emplace(m_seconds + double(seconds), std::move(act)); }

void Server::Step(float seconds) {
	// The clock moves first. Each act due is taken out of the map before it runs, so it may call
	// After itself, and one put off by 0 seconds waits for the next step.
	m_seconds += double(seconds);
	while (!m_later.empty() && m_later.begin()->first < m_seconds) m_later.extract(m_later.begin()).mapped()();
	// A long step raises every tick that it passed, one after another.
	for (; m_nextTick <= m_seconds; m_nextTick += double(kTick)) Raise<Tick>(*this);
}

}
