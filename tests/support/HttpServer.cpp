/*
 * Answers HTTP requests over real loopback sockets, so that a test can drive a client against a
 * handler of its own. One thread accepts connections and starts another for each, which reads a
 * single request, records it, asks the handler and writes the answer, with whatever breakage the
 * answer orders. The recorded requests are shared under the lock; the lists of connections and
 * threads belong to the accepting thread until the destructor has joined it.
 */
#include "tests/support/HttpServer.h"
#include <algorithm>
#include <arpa/inet.h>
#include <cstdlib>
#include <netinet/in.h>
#include <sys/socket.h>
#include <unistd.h>

HttpServer::HttpServer(Handler handler) : m_handler(std::move(handler)) {
	// A proxy set in the environment could draw away requests that are meant for the loopback
	// address.
	for (const char* proxy : {"http_proxy", "all_proxy", "ALL_PROXY"}) unsetenv(proxy);
	m_listener = socket(AF_INET, SOCK_STREAM | SOCK_CLOEXEC, 0);
	sockaddr_in address{};
	address.sin_family = AF_INET;
	address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
	socklen_t size = sizeof(address);
	// The port in the address is still 0, which lets the system choose a free one; getsockname
	// then reads back which it was.
	if (bind(m_listener, reinterpret_cast<sockaddr*>(&address), size) != 0 || listen(m_listener, 16) != 0 || getsockname(m_listener, reinterpret_cast<sockaddr*>(&address), &size) != 0) abort();
	m_port = ntohs(address.sin_port);
	m_accepting = std::thread([this] { accept(); });
}

// The order matters. The flag is set before the shutdown that wakes accept4, and the accepting
// thread is joined before its lists are read. Shutting the connections down wakes threads that
// wait in recv, but they are closed only after the joins, since a closed number could be given out
// again while a thread still uses it. A handler that doesn't return holds all this up.
HttpServer::~HttpServer() {
	m_stops = true;
	shutdown(m_listener, SHUT_RDWR);
	m_accepting.join();
	for (int connection : m_connections) shutdown(connection, SHUT_RDWR);
	for (std::thread& thread : m_threads) thread.join();
	for (int connection : m_connections) close(connection);
	close(m_listener);
}

std::vector<HttpServer::Request> HttpServer::requests() const {
	std::lock_guard<std::mutex> lock(m_lock);
	return m_requests;
}

void HttpServer::accept() {
	for (;;) {
		int connection = accept4(m_listener, nullptr, nullptr, SOCK_CLOEXEC);
		// A client may get in just as the destructor sets the flag; it is in no list yet, so it is
		// closed here.
		if (m_stops || connection < 0) {
			if (connection >= 0) close(connection);
			return;
		}
		m_connections.push_back(connection);
		m_threads.emplace_back([this, connection] { serve(connection); });
	}
}

// One request a connection.
void HttpServer::serve(int connection) {
	std::string bytes;
	char piece[16384];
	auto receive = [&] {
		ssize_t got = recv(connection, piece, sizeof(piece), 0);
		if (got > 0) bytes.append(piece, size_t(got));
		return got > 0;
	};
	size_t headEnd;
	while ((headEnd = bytes.find("\r\n\r\n")) == std::string::npos)
		if (!receive()) return;

	Request request;
	size_t line = bytes.find("\r\n"), space = bytes.find(' ');
	request.method = bytes.substr(0, space);
	request.path = bytes.substr(space + 1, bytes.find(' ', space + 1) - space - 1);
	// Here line is the line break before the next header, and the last header ends at headEnd
	// itself, which stops the loop. A value starts two past its colon, so one space is expected
	// there.
	while (line < headEnd) {
		size_t start = line + 2, colon = bytes.find(':', start);
		line = bytes.find("\r\n", start);
		std::string name = bytes.substr(start, colon - start);
		std::transform(name.begin(), name.end(), name.begin(), [](char c) { return char(std::tolower(c)); });
		request.headers[name] = bytes.substr(colon + 2, line - colon - 2);
	}
	// Without that header the lookup adds an empty one, which reads as 0: no body. Part of the
	// body may already have come with the head, so the loop below counts all bytes.
	size_t bodySize = size_t(std::atoll(request.headers["content-length"].c_str()));
	while (bytes.size() < headEnd + 4 + bodySize)
		if (!receive()) return;
	request.body = bytes.substr(headEnd + 4, bodySize);
	{
		std::lock_guard<std::mutex> lock(m_lock);
		m_requests.push_back(request);
	}
	reply(connection, request, m_handler(request));
}

void HttpServer::reply(int connection, const Request& request, Answer answer) {
	if (answer.isSilent) return;
	auto range = request.headers.find("range");
	auto version = request.headers.find("if-range");
	// A client that resumes names the version it has; when the answer carries another ETag, or
	// none, it gets the whole body with 200.
	const bool isSame = version == request.headers.end() || std::count(answer.headers.begin(), answer.headers.end(), "ETag: " + version->second) > 0;
	if (range != request.headers.end() && answer.takesRanges && isSame && answer.status == 200) {
		size_t whole = answer.body.size(), from = std::min(whole, size_t(std::atoll(range->second.substr(6).c_str())));
		answer.status = from < whole ? 206 : 416;
		answer.headers.push_back("Content-Range: bytes " + (from < whole ? std::to_string(from) + '-' + std::to_string(whole - 1) : "*") + '/' + std::to_string(whole));
		answer.body.erase(0, from);
	}
	std::string bytes = "HTTP/1.1 " + std::to_string(answer.status) + " Answer\r\nConnection: close\r\n";
	if (answer.saysLength) bytes += "Content-Length: " + std::to_string(answer.body.size()) + "\r\n";
	for (const std::string& header : answer.headers) bytes += header + "\r\n";
	bytes += "\r\n";
	// The length was written above from the uncut body, so the client is promised more than it
	// gets.
	if (answer.cutAfter >= 0) answer.body.resize(std::min(answer.body.size(), size_t(answer.cutAfter)));
	if (request.method != "HEAD") bytes += answer.body;
	for (size_t at = 0; at < bytes.size();) {
		ssize_t sent = send(connection, bytes.data() + at, bytes.size() - at, MSG_NOSIGNAL);
		if (sent <= 0) return;
		at += size_t(sent);
	}
	if (answer.talksOn) answer.talksOn(connection);
	// Ends the answer for the client; the descriptor itself stays open for the destructor to
	// close.
	shutdown(connection, SHUT_WR);
}
