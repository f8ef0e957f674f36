#pragma once
#include <atomic>
#include <condition_variable>
#include <cstdint>
#include <mutex>
#include <string>

namespace engine::http {

// Transfers that a worker waits for, over one connection as long as it holds. The main thread uses Http.h.
class Client {
public:
	enum Result {
		Done,
		NotReached, // or the connection broke
		Refused, // the server has no such file
		NotWritten, // the disk is full
		Stopped
	};

	Client();
	~Client();
	Client(const Client&) = delete;

	Result read(const std::string& url, std::string& text); // a small one
	// Goes on behind the part of the file that is there already, and tries again until all has come. A part of what was another
	// file by then is loaded anew, as far as the server can tell: compare checksums.
	Result load(const std::string& url, const std::string& path);
	static void drop(const std::string& path); // also one that isn't whole

	// ---- From any thread
	void stop(); // what is under way ends soon, and nothing more begins
	bool isStopped() const { return m_isStopped; }
	int64_t received() const { return m_received; } // bytes of the file, with what was there before
	int64_t total() const { return m_total; } // 0 until the server has said it

	float pause = 1; // seconds between two tries

private:
	struct Target;
	void begin(const std::string& url, Target& target);
	int perform(); // the library's code
	bool hasMore(const std::string& url, int64_t size);
	bool rest();
	static int progress(void* client, int64_t total, int64_t received, int64_t, int64_t);

	void* m_curl;
	int64_t m_offset = 0; // where the transfer began
	std::atomic<int64_t> m_received{0}, m_total{0};
	std::atomic<bool> m_isStopped{false};
	std::mutex m_lock;
	std::condition_variable m_wakes;
};

}
