/*
 * Tests the client's connection against a peer that the test plays on loopback. Listener records
 * the callbacks under a lock and wakes the test, which waits for events or frames. Frames travel
 * through the queues of NetMsgMgr, which all connections share, so a test must start with them
 * empty. The last case mixes stops and drops at random moments to show that connections don't get
 * mixed up.
 */
#include "shell/link/ClientSocket.h"
#include "engine/Log.h"
#include "shell/link/NetMsgMgr.h"
#include "shell/link/ServerLink.h"
#include "tests/support/Environment.h"
#include "tests/support/Peer.h"
#include <algorithm>
#include <condition_variable>
#include <cstring>
#include <doctest/doctest.h>
#include <functional>
#include <mutex>
#include <random>
#include <thread>

using namespace std::string_literals;

namespace {

// Does with the queues what the game scene does, and remembers what else it heard.
struct Listener : ClientSocketEvent {
	void OnConnect(ClientSocket* socket) override {
		Add("connected");
		if (stopsAtOnce) socket->Stop();
	}
	void OnConnectFail(ClientSocket* socket) override { Add("failed: "s + socket->StatusText()); }
	void OnSocketError(ClientSocket* socket) override { Add("error: "s + socket->StatusText()); }
	void OnClose(ClientSocket*) override { Add("closed"); }
	void OnData(ClientSocket*, const char* frame, int size) override {
		// Queued before Add takes the lock and notifies: a waiter either finds the frame when it
		// checks, or is already asleep and gets woken.
		NetMsgMgr::addRecvMsg({std::string(frame, size_t(size))});
		Add("");
	}
	void OnRunExData(ClientSocket* socket) override {
		while (auto message = NetMsgMgr::extractSendMsg()) socket->Send(message->bytes.data(), int(message->bytes.size()));
	}

	// Atomic, as the test sets it while the callback may read it on another thread.
	std::atomic<bool> stopsAtOnce{false};

	void Add(const std::string& event) {
		std::lock_guard<std::mutex> lock(m_lock);
		if (!event.empty()) m_events += event + ";";
		// Only "failed: " and "error: " contain a colon and a space, so "connected" and "closed"
		// don't count as ends.
		m_ends += event.find(": ") != std::string::npos;
		m_news.notify_all();
	}
	std::string Events() {
		std::lock_guard<std::mutex> lock(m_lock);
		return m_events;
	}
	bool WaitFor(const std::function<bool()>& arrived) {
		std::unique_lock<std::mutex> lock(m_lock);
		// The condition runs with the lock held, so it may read the members directly but must not
		// call Events or Ends, which would lock again. After 60 seconds a hang becomes a failed
		// check.
		return m_news.wait_for(lock, std::chrono::seconds(60), arrived);
	}
	// The next frame, or none once the connection has ended.
	std::optional<qov_NetMsg> NextFrameOrEnd(int endsBefore) {
		std::optional<qov_NetMsg> message;
		// The condition itself takes the frame out of the queue. endsBefore is counted before the
		// start, so the end of an earlier connection doesn't cut this wait short.
		WaitFor([&] { return (message = NetMsgMgr::extractRecvMsg()).has_value() || m_ends > endsBefore; });
		return message ? std::move(message) : NetMsgMgr::extractRecvMsg(); // what came right before the end
	}
	int Ends() {
		std::lock_guard<std::mutex> lock(m_lock);
		return m_ends;
	}
	bool WaitFor(const std::string& events) {
		// Compares the whole history, so one event too many fails as well.
		return WaitFor([&] { return m_events == events; });
	}
	std::string NextFrame() {
		std::optional<qov_NetMsg> message;
		WaitFor([&] { return (message = NetMsgMgr::extractRecvMsg()).has_value(); });
		return message ? message->bytes : "nothing";
	}

private:
	std::mutex m_lock;
	std::condition_variable m_news;
	std::string m_events;
	int m_ends = 0; // failed or error
};

struct SocketTest {
	SocketTest() {
		SetLogSink([](LogLevel, const char*, const char*) {});
		NetMsgMgr::ClearAllMsg();
		socket.SetListener(&listener);
		socket.SetServerIP("127.0.0.1", peer.port);
	}
	~SocketTest() {
		// Stopped while all the members still live, and before the silent log sink is taken away.
		socket.Stop();
		SetLogSink({});
	}
	void Connect() {
		CHECK(socket.Start() == 0);
		REQUIRE(peer.Accept());
	}

	Listener listener; // outlives the socket
	Peer peer;
	ClientSocket socket;
};

std::string Frame(int id, const std::string& body) {
	// Length and id, low byte first; the length leaves out the header. 60000 is 0xEA60 and goes
	// out as 60 EA. A body may have at most 65535 bytes.
	const char header[] = {char(body.size()), char(body.size() >> 8), char(id), char(id >> 8)};
	return std::string(header, sizeof(header)) + body;
}

}

TEST_CASE_FIXTURE(SocketTest, "socket: frames arrive whole and in order however they were cut") {
	Connect();
	const std::vector<std::string> kFrames = {Frame(1, "a"), Frame(2, ""), Frame(3, std::string(60000, 'c')), Frame(4, "dd"), Frame(5, "e")};
	const std::string small = kFrames[0] + kFrames[1] + kFrames[3];
	for (char byte : small) REQUIRE(peer.Send({byte}));
	for (int i : {0, 1, 3}) CHECK(listener.NextFrame() == kFrames[size_t(i)]);

	const std::string all = kFrames[0] + kFrames[1] + kFrames[2] + kFrames[3] + kFrames[4];
	// The frames take 5, 4, 60004, 6 and 5 bytes. The cuts fall in the first header, the second
	// header, the long body, one byte before the fourth frame ends, and in the last header.
	for (size_t cut : {size_t(2), size_t(7), size_t(30000), all.size() - 6, all.size() - 3}) {
		REQUIRE(peer.Send(all.substr(0, cut)));
		if (cut >= kFrames[0].size()) CHECK(listener.NextFrame() == kFrames[0]); // the first part has arrived
		REQUIRE(peer.Send(all.substr(cut)));
		// Starts at 1 when the first frame was already taken above, which is so for each cut but
		// 2.
		for (size_t i = cut >= kFrames[0].size(); i < kFrames.size(); ++i) CHECK(listener.NextFrame() == kFrames[i]);
	}
	CHECK(listener.Events() == "connected;");
}

TEST_CASE_FIXTURE(SocketTest, "socket: requests leave whole, in the order they were queued") {
	std::string all;
	for (int i = 0; i < 300; ++i) {
		all += Frame(i, std::string(size_t(i) * 40, char(i)));
		// Queues just the frame appended last: its body of i * 40 bytes and 4 of header.
		NetMsgMgr::addSendMsg({all.substr(all.size() - size_t(i) * 40 - 4)});
	}
	Connect();
	CHECK(peer.Receive(all.size()) == all);
}

TEST_CASE_FIXTURE(SocketTest, "socket: each end is told once") {
	SUBCASE("the server closes") {
		Connect();
		peer.Drop();
		CHECK(listener.WaitFor("connected;error: OnRecvDataLen == 0;"));
	}
	SUBCASE("a frame that can't be held") {
		Connect();
		// The header reads as a length of 65535, a frame of 65539 bytes. The listener hears the
		// same words as when the server closes.
		peer.Send(std::string(70000, '\xFF'));
		CHECK(listener.WaitFor("connected;error: OnRecvDataLen == 0;"));
	}
	SUBCASE("nobody listens") {
		peer.StopListening();
		socket.Start();
		CHECK(listener.WaitFor("failed: connRet == -1;"));
	}
	SUBCASE("no such address") {
		socket.SetServerIP("no such host", 1);
		socket.Start();
		CHECK(listener.WaitFor("failed: connRet == -1;"));
	}
	SUBCASE("stopped by its owner") {
		Connect();
		REQUIRE(listener.WaitFor("connected;"));
		CHECK(socket.IsConnected());
		socket.Stop();
		// Checked without waiting: "closed" must have been told by the time Stop returns.
		CHECK(listener.Events() == "connected;closed;");
		CHECK_FALSE(socket.IsConnected());
		CHECK(peer.Receive(1).empty());
	}
	SUBCASE("stopped by its listener") {
		listener.stopsAtOnce = true;
		Connect();
		CHECK(listener.WaitFor("connected;closed;"));
	}
	SUBCASE("stopped by an owner who no longer listens") {
		Connect();
		REQUIRE(listener.WaitFor("connected;"));
		socket.SetListener(nullptr);
		socket.Stop();
		CHECK(listener.Events() == "connected;");
	}
	// Runs after each subcase: however the connection ended, another Stop adds no event and Send
	// takes nothing.
	const std::string events = listener.Events();
	socket.Stop();
	CHECK(listener.Events() == events);
	CHECK(socket.Send("x", 1) == 0);
}

TEST_CASE_FIXTURE(SocketTest, "socket: a send that the server doesn't take ends with the connection") {
	Connect();
	// 64 MiB is far more than the socket buffers hold, so the send is stuck when the end comes.
	NetMsgMgr::addSendMsg({std::string(64 << 20, 'x')});
	CHECK(peer.Receive(1) == "x"); // it is sending now, and the peer takes no more
	SUBCASE("the owner stops") { socket.Stop(); }
	SUBCASE("the server drops") {
		peer.Drop();
		CHECK(listener.WaitFor("connected;error: sendBytes != dataLen;"));
	}
}

TEST_CASE_FIXTURE(SocketTest, "socket: a server that says more than the game takes is cut off, and can be reached again") {
	ServerLink link;
	link.Connect("127.0.0.1", peer.port);
	REQUIRE(peer.Accept());
	SUBCASE("long messages") {
		// Goes on until the client cuts the connection and the send fails.
		while (peer.Send(Frame(1, std::string(60000, 'x')))) {}
	}
	SUBCASE("short ones") {
		std::string many;
		// Each has 4 bytes, so the limit must also count the message objects, as the sum below
		// does.
		for (int i = 0; i < 10000; ++i) many += Frame(1, "");
		while (peer.Send(many)) {}
	}
	while (link.GetState() != ServerLink::kLost) std::this_thread::yield();
	CHECK(link.TakeLoss());
	size_t waiting = 0;
	while (const auto message = NetMsgMgr::extractRecvMsg()) waiting += sizeof(*message) + message->bytes.size();
	// What came before the cut stays queued: between 16 and 17 MiB. The loop above has emptied the
	// queue, so the next frame can only be from the new connection.
	CHECK((waiting > 16 << 20 && waiting < 17 << 20));

	link.Connect("127.0.0.1", peer.port);
	REQUIRE(peer.Accept());
	REQUIRE(peer.Send(Frame(2, "again")));
	while (!NetMsgMgr::hasRecvMsg()) std::this_thread::yield();
	CHECK(NetMsgMgr::extractRecvMsg()->bytes == Frame(2, "again"));
}

// Stops and drops at any moment: while connecting, receiving and sending. SOCKET_ROUNDS=10000 makes it a long run.
TEST_CASE_FIXTURE(SocketTest, "socket: nothing of an old connection reaches the new one, and nothing of that is lost") {
	const int rounds = FromEnvironment("SOCKET_ROUNDS", 500);
	const int kFrames = 20;
	std::vector<std::atomic<int>> sent(static_cast<size_t>(rounds));

	// Greets, learns the number of the round from the first request, and sends frames with that number in odd cuts.
	std::thread server([&] {
		std::mt19937 random(1);
		while (peer.Accept()) {
			peer.Send(Frame(0, ""));
			const std::string hello = peer.Receive(8);
			if (hello.size() < 8) continue;
			int round;
			std::memcpy(&round, hello.data() + 4, sizeof(round));
			std::string bytes;
			int frames = random() % 4 ? kFrames : int(random() % kFrames); // some are dropped in the middle
			for (int i = 0; i < frames; ++i) bytes += Frame(i, hello.substr(4) + std::string(random() % 200, 'x'));
			// The whole frame would have 15 bytes and at most 14 are sent, so the client must
			// never deliver it.
			if (frames < kFrames) bytes += Frame(frames, "never whole").substr(0, random() % 15);
			// Set before the first byte leaves, so the client finds the right count once it sees
			// the end.
			sent[size_t(round)] = frames;
			for (size_t done = 0, size; done < bytes.size(); done += size) {
				size = std::min<size_t>(1 + random() % 900, bytes.size() - done);
				if (!peer.Send(bytes.substr(done, size))) break;
			}
			if (frames == kFrames) peer.Receive(1 << 20); // until the client goes
		}
	});

	std::mt19937 random(2);
	int whole = 0, dropped = 0;
	for (int round = 0; round < rounds; ++round) {
		socket.Stop();
		// Only after Stop, or the old connection could still add a frame to the cleared queue.
		NetMsgMgr::ClearAllMsg();
		const std::string number(reinterpret_cast<const char*>(&round), sizeof(round));
		NetMsgMgr::addSendMsg({Frame(99, number)});
		const int ends = listener.Ends();
		socket.Start();
		const int stopAt = int(random() % (kFrames * 2)) - 5; // below 0: at once, -1: after the greeting
		// stopAt runs from -5 to 34: below 0 nothing is read, 0 reads just the greeting, and 20 or
		// more reads all 20 frames.
		for (int frame = -1; frame < std::min(stopAt, kFrames); ++frame) {
			std::optional<qov_NetMsg> message = listener.NextFrameOrEnd(ends);
			if (!message) {
				// With 7 frames sent, 0 to 6 arrive and the end must come in place of frame 7.
				REQUIRE(frame == sent[size_t(round)]);
				++dropped;
				break;
			}
			// The id and the round's number, which a frame of an older connection would have
			// wrong. The greeting has no body, so only its two id bytes remain.
			REQUIRE(message->bytes.substr(2, 6) == (frame < 0 ? "\0\0"s : std::string{char(frame), 0} + number));
			whole += frame == kFrames - 1;
		}
	}
	socket.Stop();
	// Makes sure that the random stops really reached both outcomes: with 500 rounds, more than 62
	// whole and more than 25 dropped.
	CHECK(whole > rounds / 8);
	CHECK(dropped > rounds / 20);
	// The client has gone, which frees the thread from Receive; this ends its Accept, without
	// which join would wait forever.
	peer.StopListening();
	server.join();
}
