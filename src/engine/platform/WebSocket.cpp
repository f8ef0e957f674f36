/*
 * Speaks the client's side of the WebSocket protocol over connections that libcurl opens. Each
 * socket has a Line, whose thread connects, shakes hands and then sends and receives in turn;
 * send() leaves finished frames for it under a lock. Events go back through the director with the
 * socket's number, which report() looks up in openSockets(). That map also keeps a socket alive
 * until it is closed, and events that come later find nothing there.
 */
#include "engine/platform/WebSocket.h"
#include "engine/Director.h"
#include "engine/platform/HttpOptions.h"
#include <atomic>
#include <cstring>
#include <map>
#include <mbedtls/base64.h>
#include <mbedtls/md.h>
#include <mutex>
#include <random>
#include <thread>

namespace engine {

static const size_t kLargestMessage = 4 << 20, kLongestAnswer = 16 << 10;
static const size_t kMostWaiting = 16 << 20, kEventSize = 128; // bytes that the game hasn't taken yet, and what an event takes besides its text

enum Opcode {
	kMore,
	kText,
	kBytes,
	kClose = 8,
	kPing,
	kPong
};

static std::string randomBytes(size_t count) {
	static thread_local std::random_device device;
	std::string bytes;
	while (bytes.size() < count) bytes += char(device());
	return bytes;
}

static std::string base64(const std::string& bytes) {
	unsigned char text[64];
	size_t size = 0;
	// The callers pass 16 and 20 bytes, which give 24 and 28 characters. More than 45 would not
	// fit together with the closing null.
	mbedtls_base64_encode(text, sizeof(text), &size, reinterpret_cast<const unsigned char*>(bytes.data()), bytes.size());
	return {reinterpret_cast<char*>(text), size};
}

// What the server answers to a key: so we know that it speaks this protocol.
static std::string answerTo(const std::string& key) {
	const std::string text = key + "258EAFA5-E914-47DA-95CA-C5AB0DC85B11";
	std::string hash(20, '\0');
	mbedtls_md(mbedtls_md_info_from_type(MBEDTLS_MD_SHA1), reinterpret_cast<const unsigned char*>(text.data()), text.size(), reinterpret_cast<unsigned char*>(hash.data()));
	return base64(hash);
}

// Clients must mask what they send.
static std::string frame(Opcode opcode, const std::string& body) {
	const uint64_t size = body.size();
	int sizeBytes = size < 126 ? 0 : size <= UINT16_MAX ? 2
														: 8;
	// The first byte marks a last piece, the second a masked one. A body of 5 bytes has its size
	// right there; one of 300 has 126 there and then 01 2C, high byte first.
	std::string bytes{char(0x80 | opcode), char(0x80 | (sizeBytes == 0 ? size : sizeBytes == 2 ? 126
																							   : 127))};
	while (sizeBytes-- > 0) bytes += char(size >> (8 * sizeBytes));
	const std::string mask = randomBytes(4);
	bytes += mask;
	for (size_t i = 0; i < body.size(); ++i) bytes += char(body[i] ^ mask[i % 4]);
	return bytes;
}

// The connection itself, on a thread of its own.
class WebSocket::Line {
public:
	Line(int number, const std::string& url) : m_number(number), m_url(url), m_wakeUp(curl_multi_init()), m_thread([this] { run(); }) {}
	~Line() {
		// The flag comes before the wake-up, so the thread sees it when its poll returns. A
		// wake-up that comes before the poll isn't lost: the next poll returns at once. The handle
		// is freed only after the join, as the thread uses it to the end.
		m_ends = true;
		curl_multi_wakeup(m_wakeUp);
		m_thread.join();
		curl_multi_cleanup(m_wakeUp);
	}
	void send(const std::string& bytes) {
		std::lock_guard<std::mutex> lock(m_lock);
		m_waiting += bytes;
		curl_multi_wakeup(m_wakeUp);
	}

private:
	void tell(const char* event, const std::string& text) {
		const size_t size = kEventSize + text.size();
		*m_untold += size;
		// This may run after the Line is gone, so it shares the counter and copies the number. The
		// event is only a pointer and must be a literal.
		director().post([number = m_number, event, text, size, untold = m_untold] {
			*untold -= size;
			report(number, event, text);
		});
	}

	void run() {
		CURL* curl = curl_easy_init();
		std::string reason = connect(curl) ? talk(curl) : "no connection";
		curl_multi_remove_handle(m_wakeUp, curl);
		curl_easy_cleanup(curl);
		tell("close", reason);
	}

	bool connect(CURL* curl) {
		http::setOptions(curl, "http" + m_url.substr(2), 30); // ws is http, wss is https
		// curl stops after connecting, TLS included, and leaves the bytes to curl_easy_send and
		// curl_easy_recv.
		curl_easy_setopt(curl, CURLOPT_CONNECT_ONLY, 1L);
		curl_multi_add_handle(m_wakeUp, curl);
		for (int running = 1; running > 0;) {
			if (m_ends) return false;
			curl_multi_perform(m_wakeUp, &running);
			if (running > 0) curl_multi_poll(m_wakeUp, nullptr, 0, 1000, nullptr);
		}
		int left = 0;
		const CURLMsg* message = curl_multi_info_read(m_wakeUp, &left);
		return message && message->data.result == CURLE_OK;
	}

	// Answers why it ended.
	std::string talk(CURL* curl) {
		const std::string key = base64(randomBytes(16));
		m_sending = request(key);
		curl_waitfd socket{};
		curl_easy_getinfo(curl, CURLINFO_ACTIVESOCKET, &socket.fd);
		std::string received;
		bool isOpen = false;
		char piece[16384];
		while (!m_ends) {
			// Until the server has agreed, messages stay in m_waiting, for frames may not precede
			// its answer.
			if (isOpen) {
				std::lock_guard<std::mutex> lock(m_lock);
				m_sending += std::exchange(m_waiting, "");
			}
			size_t count = 0;
			CURLcode result = m_sending.empty() ? CURLE_AGAIN : curl_easy_send(curl, m_sending.data(), m_sending.size(), &count);
			if (result != CURLE_OK && result != CURLE_AGAIN) return "broken";
			// A send may take only a part; the rest is tried again in the next round.
			m_sending.erase(0, count);
			result = curl_easy_recv(curl, piece, sizeof(piece), &count);
			if (result == CURLE_AGAIN) {
				// Room for writing is asked for only when something is left to send. A socket is
				// nearly always writable, so the poll would otherwise return at once, again and
				// again. It is reached only after a read gave CURLE_AGAIN, as curl may hold
				// decrypted bytes that the socket no longer shows.
				socket.events = short(m_sending.empty() ? CURL_WAIT_POLLIN : CURL_WAIT_POLLIN | CURL_WAIT_POLLOUT);
				curl_multi_poll(m_wakeUp, &socket, 1, 60000, nullptr);
				continue;
			}
			if (result != CURLE_OK || count == 0) return "broken";
			received.append(piece, count);
			if (!isOpen) {
				const size_t end = received.find("\r\n\r\n");
				if (end == std::string::npos && received.size() < kLongestAnswer) continue;
				// The key's answer must be inside the head: a missing one gives npos, which is
				// greater than end too.
				if (end == std::string::npos || received.compare(0, 12, "HTTP/1.1 101") != 0 || received.find(answerTo(key)) > end) return "refused";
				// Frames may have come together with the head, so what follows it stays and is
				// taken below.
				received.erase(0, end + 4);
				isOpen = true;
				tell("open", "");
			}
			if (!takeFrames(received)) return "closed";
		}
		size_t count = 0;
		// What is left may be the rest of a frame, and a close frame in its middle would be read
		// as part of that body.
		if (m_sending.empty()) m_sending = frame(kClose, "");
		curl_easy_send(curl, m_sending.data(), m_sending.size(), &count); // as far as it goes at once
		return "";
	}

	std::string request(const std::string& key) const {
		const size_t host = m_url.find("://") + 3, path = std::min(m_url.find_first_of("/?", host), m_url.size());
		const std::string target = m_url.substr(path, m_url.find('#', path) - path);
		return "GET " + (target.empty() || target[0] == '?' ? "/" + target : target) + " HTTP/1.1\r\nHost: " + m_url.substr(host, path - host) +
			"\r\nUpgrade: websocket\r\nConnection: Upgrade\r\nSec-WebSocket-Version: 13\r\nSec-WebSocket-Key: " + key + "\r\n\r\n";
	}

	// What has come whole. False when the other side closes, breaks the rules or says more than the game takes.
	bool takeFrames(std::string& bytes) {
		size_t at = 0;
		while (bytes.size() - at >= 2) {
			auto byte = [&](size_t i) { return uint8_t(bytes[at + i]); };
			const int opcode = byte(0) & 0x0F;
			uint64_t size = byte(1);
			const size_t head = size < 126 ? 2 : size == 126 ? 4
															 : 10;
			// Above 127 the mask bit is set, which servers may not do.
			if (size > 127 || opcode == kClose) return false;
			if (bytes.size() - at < head) break;
			if (head > 2) size = 0;
			for (size_t i = 2; i < head; ++i) size = size << 8 | byte(i);
			// Checked before the body is there, so a frame that is too long isn't gathered first.
			// m_message never exceeds the limit, so the subtraction can't wrap.
			if (size > kLargestMessage - m_message.size()) return false;
			if (bytes.size() - at - head < size) break;
			const bool isLast = byte(0) & 0x80;
			const std::string body = bytes.substr(at + head, size_t(size));
			at += head + size_t(size);
			if (opcode == kPing) m_sending += frame(kPong, body);
			// Pings and pongs may come between the pieces of a message, so they leave m_message
			// alone.
			if (opcode > kBytes) continue;
			m_message += body;
			if (isLast) tell("message", std::exchange(m_message, ""));
			if (*m_untold > kMostWaiting) return false; // the game may stand still for hours
		}
		bytes.erase(0, at);
		return true;
	}

	const int m_number;
	const std::string m_url;
	CURLM* const m_wakeUp;
	std::atomic<bool> m_ends{false};
	const std::shared_ptr<std::atomic<size_t>> m_untold = std::make_shared<std::atomic<size_t>>(0);
	std::mutex m_lock;
	std::string m_waiting; // for the thread to send
	std::string m_sending, m_message; // the thread's own
	std::thread m_thread; // the last member: it uses the others
};

static std::map<int, RefPtr<WebSocket>>& openSockets() {
	// Never deleted, so the end of the process doesn't destroy open sockets and wait for their
	// threads.
	static auto* sockets = new std::map<int, RefPtr<WebSocket>>;
	return *sockets;
}

WebSocket* WebSocket::create(const std::string& url, const ScriptHandler& handler) { return Create<WebSocket>(url, handler); }

bool WebSocket::init(const std::string& url, const ScriptHandler& handler) {
	const bool isAddress = url.rfind("ws://", 0) == 0 || url.rfind("wss://", 0) == 0;
	// The URL goes into the request as it is, where a blank or a line break would end the line's
	// part too early.
	if (!isAddress || url.find_first_of(" \t\r\n") != std::string::npos) return false;
	static int lastNumber = 0;
	// Numbers aren't used twice, so a late event can't reach a newer socket.
	m_number = ++lastNumber;
	m_handler = handler;
	openSockets()[m_number] = this;
	m_line = std::make_shared<Line>(m_number, url);
	return true;
}

void WebSocket::send(const std::string& text) {
	if (m_line) m_line->send(frame(kText, text));
}

void WebSocket::close() {
	// The map may hold the last reference, and m_line is still needed after the erase. Dropping
	// the Line waits for its thread to end.
	RefPtr<WebSocket> held(this);
	openSockets().erase(m_number);
	m_line = nullptr;
}

void WebSocket::closeAll() {
	while (!openSockets().empty()) openSockets().begin()->second->close();
}

void WebSocket::report(int number, const char* event, const std::string& text) {
	const auto found = openSockets().find(number);
	if (found == openSockets().end()) return;
	RefPtr<WebSocket> socket = found->second;
	// Closed before the handler hears of it, so a send() from there does nothing. The reference
	// above keeps the socket alive until the handler returns.
	if (std::strcmp(event, "close") == 0) socket->close();
	socket->m_handler(event, text);
}

}
