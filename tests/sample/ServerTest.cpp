/*
 * Talks to the sample's server over real loopback sockets. The test itself gives the server its
 * turns: a Player sends a framed request, lets the listener work, then takes whatever has arrived
 * without blocking. The cases cover refusals, a hero that a second connection takes over, and
 * malformed input.
 */
#include "sample/server/program/Listener.h"
#include "tests/support/Body.h"
#include "tests/support/GameTest.h"
#include <algorithm>
#include <arpa/inet.h>
#include <doctest/doctest.h>
#include <random>
#include <sys/socket.h>
#include <unistd.h>

namespace {

// The listener is built from the rules, so they must stand before it: members are made in this
// order and destroyed in reverse.
struct Server {
	void Wait() { listener.Wait(0); }
	sample::Server rules;
	sample::Listener listener{rules, 0};
};

// Valid as long as the bytes.
qov_Stream Reader(const std::string& bytes) {
	qov_Stream stream;
	stream.CreateReadStreamFromBuf(bytes.data(), uint32_t(bytes.size()), false);
	return stream;
}

// A player's end of the connection.
struct Player {
	explicit Player(Server& server) : server(server), socket(::socket(AF_INET, SOCK_STREAM, 0)) {
		sockaddr_in address{};
		address.sin_family = AF_INET;
		address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
		address.sin_port = htons(uint16_t(server.rules.port));
		REQUIRE(connect(socket, reinterpret_cast<sockaddr*>(&address), sizeof(address)) == 0);
		// The kernel completes the connect by itself; this turn lets the server notice the new
		// player.
		server.Wait();
	}
	~Player() { close(socket); }

	void Send(const std::string& bytes) {
		// The server may have closed this connection already. MSG_NOSIGNAL makes that an error
		// instead of a SIGPIPE, which would end the whole test run.
		send(socket, bytes.data(), bytes.size(), MSG_NOSIGNAL);
		server.Wait();
	}
	// The body of the answer that has the request's id; empty: there is none.
	std::string Ask(int id, const Body& body = {}) {
		Send(Frame(id, body.Bytes()).bytes);
		std::string answer;
		char buffer[65536];
		// Stops at -1, when nothing more is waiting, and at 0, when the server has closed.
		for (ssize_t count; (count = recv(socket, buffer, sizeof(buffer), MSG_DONTWAIT)) > 0;) received.append(buffer, size_t(count));
		while (received.size() >= 4) {
			// Made anew for each frame, since the erase below moves the bytes. The header is two
			// words, length and id, so a body of 3 bytes removes 7. Frames with other ids are
			// dropped; of several with this id the last counts.
			qov_Stream stream = Reader(received);
			const size_t length = stream.ReadWord();
			const int answered = stream.ReadWord();
			REQUIRE(stream.Left() >= length);
			if (answered == id) answer = received.substr(4, length);
			received.erase(0, 4 + length);
		}
		return answer;
	}
	void Enter(const std::string& name) {
		const std::string login = Ask(501, Body().Text(name).Text("secret1"));
		qov_Stream stream = Reader(login);
		REQUIRE(stream.ReadByte() == 1);
		const uint32_t account = stream.ReadUInt();
		const std::string ticket = stream.ReadString();
		// An empty answer reads as '\0' here, so silence fails the check just as a refusal does.
		REQUIRE(Ask(1, Body().UInt(account).Text(ticket).Text("1").UInt(101))[0] == 1);
	}

	Server& server;
	int socket;
	std::string received;
};

Body NewHero(const std::string& name, int sex = 0, int profession = 1) { return Body().Text(name).Byte(1).Byte(sex).Byte(profession); }

}

TEST_CASE_FIXTURE(GameTest, "the sample's server says why it refuses") {
	Start();
	Server server;
	Player stranger(server), player(server);
	player.Enter("refused");
	// The last row costs the stranger its connection, so none of the stranger's other rows may
	// come after it.
	const struct {
		Player& from;
		int id;
		Body request;
		const char* reason;
	} kCases[] = {
		{stranger, 3, NewHero("Nobody"), "Please log in again."},
		{stranger, 4, Body().UInt(1001), "This hero isn't yours."},
		{stranger, 501, Body().Text("").Text("secret1"), "Enter a name and a password."},
		{stranger, 501, Body().Text("refused").Text("secret2"), "This name has another password."},
		{player, 3, NewHero(std::string(5000, 'x')), "This name is taken."},
		{player, 3, NewHero("Odd", 0, 77), "There is no such hero."},
		{player, 4, Body().UInt(1001), "This hero isn't yours."},
		{player, 504, Body().Byte(5).Text("Anna").Text("123456"), "This server knows no phones and no real names."},
		{stranger, 512, Body().Byte(1).Text("refused"), "This server knows no phones and no real names."},
		{stranger, 1, Body().UInt(1).Text("a guess").Text("1").UInt(101), "Please log in again."},
	};
	for (const auto& one : kCases) {
		INFO(one.id, " ", std::string(one.reason));
		// Only the ends are compared: an answer of 30 bytes is cut at 10 for a refusal of 20. The
		// min keeps substr in range when the answer is shorter, which then simply doesn't match.
		const std::string answer = one.from.Ask(one.id, one.request), refusal = Body().Byte(0).Text(one.reason).Bytes();
		CHECK(answer.substr(answer.size() - std::min(answer.size(), refusal.size())) == refusal); // some repeat the request first
	}
	char byte;
	CHECK(recv(stranger.socket, &byte, 1, MSG_DONTWAIT) == 0); // turned away at the last one
}

TEST_CASE_FIXTURE(GameTest, "the sample's server ends a game when its hero is played elsewhere") {
	Start();
	Server server;
	Player first(server), second(server);
	first.Enter("twice");
	const std::string created = first.Ask(3, NewHero("Twin"));
	qov_Stream stream = Reader(created);
	stream.ReadByte();
	const Body hero = Body().UInt(stream.ReadUInt());
	first.Ask(4, hero);
	second.Enter("twice");
	REQUIRE(second.Ask(4, hero)[0] == 1);
	// Also reads off what still lay in the first socket, so that the recv below meets the end of
	// the stream.
	first.Ask(5);
	char byte;
	CHECK(recv(first.socket, &byte, 1, MSG_DONTWAIT) == 0);
	CHECK(second.Ask(201, Body().UInt(501).Byte(0)) != ""); // the second one plays
}

TEST_CASE_FIXTURE(GameTest, "the sample's server outlives whatever it is sent") {
	Start();
	Server server;
	std::mt19937 random(1);
	for (int round = 0; round < 20; ++round) {
		Player player(server);
		// Odd rounds send their noise with a hero in play, even ones without a login.
		if (round % 2) {
			player.Enter("hostile" + std::to_string(round));
			const std::string hero = player.Ask(3, NewHero("Rogue" + std::to_string(round)));
			qov_Stream stream = Reader(hero);
			REQUIRE(stream.ReadByte() == 1);
			REQUIRE(player.Ask(4, Body().UInt(stream.ReadUInt()))[0] == 1);
		}
		for (int id = 2; id < 620; ++id) { // 1 would end the connection
			std::string body(random() % 24, '\0');
			// About two of three bytes lie between 0 and 7, the rest anywhere.
			for (char& byte : body) byte = char(random() % 3 ? random() % 8 : random());
			player.Send(Frame(id, body).bytes);
		}
		// Seven bytes are the header and 3 of the 7 bytes it announces; the player then closes, so
		// the rest never comes.
		player.Send(round % 3 ? "GET /%%\r\n\r\nnothing\r\n\r\n" : Frame(501, "cut off").bytes.substr(0, 7));
	}
	Player newcomer(server);
	newcomer.Enter("afterwards");
	CHECK(newcomer.Ask(3, NewHero("Calm"))[0] == 1);
}
