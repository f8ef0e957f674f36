#pragma once
#include <atomic>
#include <functional>
#include <map>
#include <mutex>
#include <string>
#include <thread>
#include <vector>

// A small HTTP server on a port that the system gives. A function of the test answers each request, on the server's threads.
class HttpServer {
public:
	struct Request {
		std::string method, path; // with the query
		std::map<std::string, std::string> headers; // names in small letters
		std::string body;
	};
	struct Answer {
		std::string body;
		int status = 200;
		std::vector<std::string> headers{}; // more lines: "Location: /b"
		int64_t cutAfter = -1; // the connection breaks after so many bytes of the body
		bool saysLength = true;
		bool takesRanges = true; // "Range: bytes=N-" gives 206 and the rest from N
		bool isSilent = false; // keeps the connection open and never answers
		std::function<void(int connection)> talksOn{}; // what follows the answer
	};
	using Handler = std::function<Answer(const Request&)>;

	explicit HttpServer(Handler handler);
	~HttpServer(); // breaks all connections
	HttpServer(const HttpServer&) = delete;

	std::string url(const std::string& path = "/") const { return "http://127.0.0.1:" + std::to_string(m_port) + path; }
	std::vector<Request> requests() const; // so far

private:
	void accept();
	void serve(int connection);
	void reply(int connection, const Request& request, Answer answer);

	Handler m_handler;
	int m_listener = -1, m_port = 0;
	std::atomic<bool> m_stops{false};
	mutable std::mutex m_lock; // of the lists
	std::vector<Request> m_requests;
	std::vector<int> m_connections;
	std::vector<std::thread> m_threads;
	std::thread m_accepting;
};
