/*
 * Lets a script's web socket talk to a small server within the test. HttpServer answers the
 * handshake and hands the connection to talk(), which reads and writes raw frames on another
 * thread than the game's. The test steps the director, since that is how events reach the script,
 * and reads the script's global log to see what its handler heard. The atomic cutOff is what the
 * server's side tells the test directly.
 */
#include "engine/Director.h"
#include "engine/script/Script.h"
#include "tests/support/HttpServer.h"
#include "tests/support/LogTest.h"
#include <atomic>
#include <mbedtls/base64.h>
#include <mbedtls/md.h>
#include <sys/socket.h>
#include <thread>

using namespace engine;

namespace {

// Waits for all the bytes, as a single recv may bring fewer. A closed connection gives "", as does
// a size of 0.
std::string receive(int connection, size_t size) {
	std::string bytes(size, '\0');
	return size == 0 || recv(connection, bytes.data(), size, MSG_WAITALL) == ssize_t(size) ? bytes : "";
}

// Without MSG_NOSIGNAL a send to a connection that the client has closed would end the whole test
// program by SIGPIPE.
void reply(int connection, const std::string& bytes) { send(connection, bytes.data(), bytes.size(), MSG_NOSIGNAL); }

// A frame of the client's: its first byte and what it holds.
std::string receiveFrame(int connection) {
	const std::string head = receive(connection, 2);
	if (head.empty()) return "";
	// The top bit only says that a mask follows. A length of 126 means that the real one is in the
	// next two bytes, 127 in the next eight, high byte first: 01 2C is 300.
	size_t size = uint8_t(head[1]) & 0x7F;
	if (size >= 126) {
		const std::string longer = receive(connection, size == 126 ? 2 : 8);
		size = 0;
		for (char byte : longer) size = size << 8 | uint8_t(byte);
	}
	const std::string mask = receive(connection, 4);
	std::string text = receive(connection, size);
	// A client must mask what it sends; the same XOR takes the mask off again.
	for (size_t i = 0; i < text.size(); ++i) text[i] = char(text[i] ^ mask[i % 4]);
	return head[0] + text;
}

std::atomic<bool> cutOff{false};

// Tells how long each text is, in two pieces with a ping between them. After "bye" it closes once all pings were answered.
void talk(int connection) {
	int pings = 0;
	bool ends = false;
	while (!ends || pings > 0) {
		const std::string frame = receiveFrame(connection);
		// 0x8A is a pong, and it must bring back the ping's own "hi".
		if (frame == "\x8ahi") {
			--pings;
			continue;
		}
		// 0x81 is a whole text in one frame. Anything else, such as the client's close, ends the
		// talk.
		if (frame.empty() || frame[0] != '\x81') return;
		// Announces a text of 0x7F7F7F7F7F7F7F7F bytes, which the client must refuse by its length
		// alone.
		if (frame.substr(1) == "flood") return reply(connection, "\x81\x7f" + std::string(8, '\x7f'));
		if (frame.substr(1) == "endless") {
			// 0xEA60 is 60000, the length of what follows.
			const std::string message = "\x81\x7e\xea\x60" + std::string(60000, 'x');
			while (send(connection, message.data(), message.size(), MSG_NOSIGNAL) > 0) {}
			cutOff = true;
			return;
		}
		ends = frame.substr(1) == "bye";
		if (ends) continue;
		const std::string size = std::to_string(frame.size() - 1);
		// For a text of 300 the frames are "<" as an unfinished text, the ping "hi", and "300>" as
		// the final piece with length 3 + 1. The client must join them to "<300>" although the
		// ping came between.
		reply(connection, "\x01\x01<\x89\x02hi\x80" + std::string(1, char(size.size() + 1)) + size + ">");
		++pings;
	}
	// The length byte is zero and would be lost at the end of a plain literal.
	reply(connection, "\x88" + std::string(1, '\0'));
}

struct WebSocketTest : LogTest {
	// This runs before the members are destroyed, so the scripts end while the server still
	// stands.
	~WebSocketTest() { ScriptEngine::shutDown(); }
	// What the script's handler has heard when the connection has ended.
	std::string run(const std::string& url, const std::string& script) {
		ScriptEngine* scripts = ScriptEngine::current();
		// The given script becomes the end of the handler and runs at each event, after the event
		// was logged.
		CHECK(scripts->runText("log = '' socket = WebSocket:create('" + url + "', function(event, text) log = log .. event .. text .. ' ' " + script + " end)"));
		while (scripts->globalText("log").find("close") == std::string::npos) {
			director().step(0.025f);
			std::this_thread::yield();
		}
		return scripts->globalText("log");
	}
	HttpServer server{[](const HttpServer::Request& request) -> HttpServer::Answer {
		// The handshake's answer is fixed by RFC 6455: the client's key with this constant behind
		// it, as SHA-1 in base64.
		const std::string text = request.headers.at("sec-websocket-key") + "258EAFA5-E914-47DA-95CA-C5AB0DC85B11";
		unsigned char hash[20], accepted[32];
		size_t size = 0;
		mbedtls_md(mbedtls_md_info_from_type(MBEDTLS_MD_SHA1), reinterpret_cast<const unsigned char*>(text.data()), text.size(), hash);
		// 20 bytes become 28 characters and a closing zero, which fit into 32.
		mbedtls_base64_encode(accepted, sizeof(accepted), &size, hash, sizeof(hash));
		HttpServer::Answer answer{"", request.path == "/chat?room=1" ? 101 : 404, {"Sec-WebSocket-Accept: " + std::string(reinterpret_cast<char*>(accepted), size)}};
		answer.saysLength = false;
		answer.talksOn = talk;
		return answer;
	}};
	// Cuts "http" off the server's address and puts "ws" there. It needs server, which must
	// therefore be declared first.
	std::string address = "ws" + server.url("/chat?room=1").substr(4);
};

}

TEST_CASE_FIXTURE(WebSocketTest, "web socket: a script talks to a service of its own") {
	// The lengths 5, 300 and 70000 take the three forms a frame's length can have.
	CHECK(run(address, "if event == 'open' then socket:send('hello') socket:send(('x'):rep(300)) socket:send(('x'):rep(70000)) socket:send('bye') end") == "open message<5> message<300> message<70000> closeclosed ");
	CHECK(run(address, "if event == 'open' then socket:send('flood') end") == "open closeclosed ");
	CHECK(run("ws" + server.url("/none").substr(4), "") == "closerefused ");
	CHECK(run("ws://127.0.0.1:1", "") == "closeno connection ");
	ScriptEngine* scripts = ScriptEngine::current();
	CHECK(scripts->runText("socket = WebSocket:create('http://127.0.0.1', print) log = socket and 'made' or 'none'"));
	CHECK(scripts->globalText("log") == "none");

	// Nothing comes after the script has closed it, or has gone itself.
	CHECK(scripts->runText("log = '' socket = WebSocket:create('" + address + "', function(event) log = log .. event socket:close() end) socket:send('bye')"));
	while (scripts->globalText("log").empty()) director().step(0.025f);
	CHECK(scripts->runText("WebSocket:create('" + address + "', print)"));
	ScriptEngine::replace();
	for (int i = 0; i < 10; ++i) director().step(0.025f);
	CHECK(scripts->globalText("log") == "");
}

TEST_CASE_FIXTURE(WebSocketTest, "web socket: a service that talks on while the game stands still is cut off") {
	ScriptEngine* scripts = ScriptEngine::current();
	CHECK(scripts->runText("log = '' count = 0 socket = WebSocket:create('" + address + "', function(event, text) if event == 'message' then count = count + 1 else log = log .. event .. text end end) socket:send('endless')"));
	while (!cutOff) std::this_thread::yield();
	while (scripts->globalText("log").find("close") == std::string::npos) director().step(0.025f);
	CHECK(scripts->globalText("log") == "opencloseclosed");
	// The client keeps at most about 16 MB that the game hasn't taken: 280 messages are 16800000
	// bytes, and shifted by 20 that is 16.
	const int megabytes = std::stoi(scripts->globalText("count")) * 60000 >> 20;
	CHECK(megabytes == 16);
}
