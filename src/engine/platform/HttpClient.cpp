/*
 * Makes one blocking transfer at a time on a curl handle that is used again and again. read()
 * collects a short text; load() appends to a file and repeats until it is done, refused, not
 * writable or stopped. begin() sets the options anew before each transfer, and Target takes the
 * bytes. Meanwhile progress() publishes the counts and carries a stop() from another thread into
 * curl.
 */
#include "engine/platform/HttpClient.h"
#include "engine/platform/Files.h"
#include "engine/platform/HttpOptions.h"
#include <chrono>
#include <cstring>
#include <fcntl.h>
#include <functional>
#include <unistd.h>
#include <utility>

namespace engine::http {

static const size_t kLargestText = 1 << 16;
static const long kConnectSeconds = 15, kStallSeconds = 30;
static const int64_t kNoFile = -1; // in place of where a transfer began

// Where the bytes go.
struct Client::Target {
	std::string* text = nullptr;
	int file = -1;
	std::function<void()> begins{}; // called before the first byte

	static size_t receive(char* bytes, size_t, size_t size, void* self) {
		Target& target = *static_cast<Target*>(self);
		// Emptied as it is called, so it runs once per try. In load() the note of the origin is
		// thus written before the bytes that it describes.
		if (target.begins) std::exchange(target.begins, nullptr)();
		if (target.text) {
			if (target.text->size() + size > kLargestText) return 0; // ends the transfer
			target.text->append(bytes, size);
			return size;
		}
		size_t done = 0;
		while (done < size) {
			const ssize_t written = ::write(target.file, bytes + done, size - done);
			if (written <= 0) break;
			done += size_t(written);
		}
		return done;
	}
};

Client::Client() : m_curl(curl_easy_init()) {}
Client::~Client() { curl_easy_cleanup(m_curl); }

void Client::stop() {
	std::lock_guard<std::mutex> lock(m_lock);
	// Set under the lock, or rest() could check the flag, miss the change and sleep through the
	// notification.
	m_isStopped = true;
	m_wakes.notify_all();
}

bool Client::rest() {
	std::unique_lock<std::mutex> lock(m_lock);
	return !m_wakes.wait_for(lock, std::chrono::duration<float>(pause), [this] { return m_isStopped.load(); });
}

int Client::progress(void* self, int64_t total, int64_t received, int64_t, int64_t) {
	Client& client = *static_cast<Client*>(self);
	// curl counts only what this transfer brings. Resumed at 1000 with 4000 to come, the total is
	// 5000, and 250 received make 1250. read() and hasMore() leave both counts alone.
	if (client.m_offset != kNoFile) {
		if (total > 0) client.m_total = client.m_offset + total;
		client.m_received = client.m_offset + received;
	}
	return client.m_isStopped;
}

void Client::begin(const std::string& url, Target& target) {
	curl_easy_reset(m_curl); // its connections stay
	setOptions(m_curl, url, kConnectSeconds);
	curl_easy_setopt(m_curl, CURLOPT_FOLLOWLOCATION, 1L);
	// A status of 400 or more becomes an error, so the server's error page doesn't end up in the
	// file.
	curl_easy_setopt(m_curl, CURLOPT_FAILONERROR, 1L);
	curl_easy_setopt(m_curl, CURLOPT_LOW_SPEED_LIMIT, 1L);
	curl_easy_setopt(m_curl, CURLOPT_LOW_SPEED_TIME, kStallSeconds);
	curl_easy_setopt(m_curl, CURLOPT_WRITEFUNCTION, Target::receive);
	curl_easy_setopt(m_curl, CURLOPT_WRITEDATA, &target);
	curl_easy_setopt(m_curl, CURLOPT_XFERINFOFUNCTION, progress);
	curl_easy_setopt(m_curl, CURLOPT_XFERINFODATA, this);
	curl_easy_setopt(m_curl, CURLOPT_NOPROGRESS, 0L);
}

int Client::perform() { return m_isStopped ? CURLE_ABORTED_BY_CALLBACK : curl_easy_perform(m_curl); }

// Decides what load() tries again: only NotReached. A stall or a broken connection falls under the
// default, and so does a range error, which load() looks at itself.
static Client::Result resultOf(int code) {
	switch (code) {
	case CURLE_OK: return Client::Done;
	case CURLE_WRITE_ERROR: return Client::NotWritten;
	case CURLE_ABORTED_BY_CALLBACK: return Client::Stopped;
	case CURLE_HTTP_RETURNED_ERROR:
	case CURLE_TOO_MANY_REDIRECTS:
	case CURLE_UNSUPPORTED_PROTOCOL:
	case CURLE_URL_MALFORMAT:
	case CURLE_PEER_FAILED_VERIFICATION: return Client::Refused;
	default: return Client::NotReached;
	}
}

Client::Result Client::read(const std::string& url, std::string& text) {
	text.clear();
	m_received = m_total = 0;
	m_offset = kNoFile;
	Target target{&text};
	begin(url, target);
	const Result result = resultOf(perform());
	return result == NotWritten ? Refused : result; // too long for what was asked
}

// Whether the server may have more than these bytes.
bool Client::hasMore(const std::string& url, int64_t size) {
	Target nowhere;
	begin(url, nowhere);
	curl_easy_setopt(m_curl, CURLOPT_NOBODY, 1L);
	// When the question fails, the part is kept and load() tries to go on. An unknown length stays
	// -1 and counts as no more, so the file is loaded anew.
	if (perform() != CURLE_OK) return true;
	curl_off_t whole = -1;
	curl_easy_getinfo(m_curl, CURLINFO_CONTENT_LENGTH_DOWNLOAD_T, &whole);
	return whole > size;
}

// Beside a file that isn't whole yet: the address that its bytes come from, and what the server calls this version of it.
static std::string originOf(const std::string& path) { return path + ".origin"; }

void Client::drop(const std::string& path) {
	::unlink(path.c_str());
	::unlink(originOf(path).c_str());
}

// "" when the server doesn't say. A weak tag ("W/…") doesn't vouch for each byte.
static std::string versionOf(CURL* curl) {
	for (const char* name : {"ETag", "Last-Modified"}) {
		curl_header* header = nullptr;
		// A weak ETag is passed over for Last-Modified. A date such as "Wed, …" doesn't start with
		// "W/".
		if (curl_easy_header(curl, name, 0, CURLH_HEADER, -1, &header) == CURLHE_OK && std::strncmp(header->value, "W/", 2) != 0) return header->value;
	}
	return "";
}

Client::Result Client::load(const std::string& url, const std::string& path) {
	m_received = m_total = 0;
	m_offset = kNoFile;
	std::string origin;
	files::readText(originOf(path), origin);
	const std::string address = url + '\n';
	const auto keepOrigin = [&] {
		// The note is the address, a line break and the version. It is rewritten only when it
		// differs.
		const std::string now = address + versionOf(m_curl);
		if (now != origin && files::write(originOf(path), now.data(), now.size())) origin = now;
	};
	Target target{nullptr, ::open(path.c_str(), O_WRONLY | O_CREAT | O_APPEND | O_CLOEXEC, 0644)};
	if (target.file < 0) return NotWritten;
	const auto size = [&] { return int64_t(::lseek(target.file, 0, SEEK_END)); };
	bool isPart = size() == 0 || hasMore(url, size());
	Result result = NotReached;
	do {
		if (!isPart && ::ftruncate(target.file, 0) != 0) {
			result = NotWritten;
			break;
		}
		// Measured before each try, as the last one may have added bytes. The file is open for
		// appending, so writing goes on at its end, or at 0 after the truncation.
		m_offset = size();
		begin(url, target);
		target.begins = keepOrigin;
		curl_easy_setopt(m_curl, CURLOPT_RESUME_FROM_LARGE, curl_off_t(m_offset));
		// The version counts only when the part came from this same address. With If-Range, a
		// server that has another version sends the whole file instead of the rest.
		const bool hasVersion = m_offset > 0 && origin.size() > address.size() && origin.compare(0, address.size(), address) == 0;
		curl_slist* const ifSame = hasVersion ? curl_slist_append(nullptr, ("If-Range: " + origin.substr(address.size())).c_str()) : nullptr;
		curl_easy_setopt(m_curl, CURLOPT_HTTPHEADER, ifSame);
		const int code = perform();
		// curl doesn't copy the list, so it has to outlive perform(). The next begin() clears the
		// pointer to it.
		curl_slist_free_all(ifSame);
		// After a range error, the next round empties the file and starts at 0 without a pause.
		isPart = code != CURLE_RANGE_ERROR; // the server only sends whole files, or has another one by now
		result = resultOf(code);
	} while (result == NotReached && (!isPart || rest()));
	if (::close(target.file) != 0 && result == Done) result = NotWritten;
	// The note belongs to an unfinished file. After any other result it stays, so that a later
	// load() can go on.
	if (result == Done) ::unlink(originOf(path).c_str());
	return result;
}

}
