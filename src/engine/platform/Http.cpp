/*
 * Runs HTTP transfers side by side on one worker thread, through a single curl multi handle.
 * send() queues a Transfer and wakes the worker, which starts it, drives it and posts its Response
 * to the main thread. There the number that travelled along leads back to the callback. The first
 * send() creates the worker; shutDown() joins it and drops the rest.
 */
#include "engine/platform/Http.h"
#include "engine/Director.h"
#include "engine/platform/Files.h"
#include "engine/platform/HttpOptions.h"
#include <atomic>
#include <mutex>
#include <thread>
#include <unordered_map>
#include <vector>

namespace engine::http {

namespace {

[[maybe_unused]] const CURLcode kSetUp = curl_global_init(CURL_GLOBAL_ALL); // as long as there is one thread

// Callbacks belong to the main thread; the worker only knows their numbers. 0: nobody waits.
std::unordered_map<int, Callback<const Response&>>& callbacks() {
	static auto* callbacks = new std::unordered_map<int, Callback<const Response&>>;
	return *callbacks;
}

void answer(int callbackId, const Response& response) {
	auto found = callbacks().find(callbackId);
	if (found == callbacks().end()) return;
	// Copied and taken out of the map before the call: the callback may itself call send() or
	// shutDown(), which change the map.
	Callback<const Response&> answered = found->second;
	callbacks().erase(found);
	answered(response);
}

struct Transfer {
	Request request; // without its callback
	int callbackId = 0;
	std::string file; // its bytes when it was asked for: the next recording takes its place while this one is sent
	bool hasFile = true; // unless it is missing
	Response response;
	CURL* curl = nullptr;
	curl_mime* form = nullptr;

	// The handle goes before the form that it refers to. It must have left the multi handle by
	// then; both calls accept null.
	~Transfer() {
		curl_easy_cleanup(curl);
		curl_mime_free(form);
	}
};

size_t receive(char* bytes, size_t, size_t size, void* target) {
	Transfer& transfer = *static_cast<Transfer*>(target);
	std::string& body = transfer.response.body;
	// Taking fewer bytes than offered makes curl fail with a write error. With a limit of 65536,
	// 65000 bytes held and 1000 more coming, the transfer ends here.
	if (body.size() + size > transfer.request.largestBody) return 0; // ends the transfer
	body.append(bytes, size);
	return size;
}

class Worker {
public:
	Worker() : m_curl(curl_multi_init()), m_thread([this] { run(); }) {}
	~Worker() {
		m_stops = true;
		// A wake-up sent before the worker polls isn't lost: the next poll returns at once. The
		// same holds for add().
		curl_multi_wakeup(m_curl);
		m_thread.join();
		curl_multi_cleanup(m_curl);
	}
	void add(std::unique_ptr<Transfer> transfer) {
		std::lock_guard<std::mutex> lock(m_lock);
		m_new.push_back(std::move(transfer));
		curl_multi_wakeup(m_curl);
	}

private:
	using Transfers = std::vector<std::unique_ptr<Transfer>>;

	void run() {
		while (!m_stops) {
			Transfers fresh;
			{
				std::lock_guard<std::mutex> lock(m_lock);
				fresh.swap(m_new);
			}
			for (auto& transfer : fresh) start(std::move(transfer));
			int count = 0;
			curl_multi_perform(m_curl, &count);
			// The handle and the result are passed as copies, since the message is no longer valid
			// once finish() has removed the handle.
			while (CURLMsg* message = curl_multi_info_read(m_curl, &count))
				if (message->msg == CURLMSG_DONE) finish(message->easy_handle, message->data.result);
			curl_multi_poll(m_curl, nullptr, 0, 60000, nullptr); // until bytes, a time limit or a wake-up come
		}
		// Handles have to leave the multi handle before ~Transfer cleans them up.
		for (auto& [curl, transfer] : m_running) curl_multi_remove_handle(m_curl, curl);
		m_running.clear();
	}

	void start(std::unique_ptr<Transfer> transfer) {
		const Request& request = transfer->request;
		CURL* curl = transfer->curl = curl_easy_init();
		setOptions(curl, request.url, request.connectSeconds);
		curl_easy_setopt(curl, CURLOPT_TIMEOUT, long(request.wholeSeconds));
		curl_easy_setopt(curl, CURLOPT_WRITEFUNCTION, receive);
		curl_easy_setopt(curl, CURLOPT_WRITEDATA, transfer.get());
		if (request.fileField.empty()) {
			curl_easy_setopt(curl, CURLOPT_FOLLOWLOCATION, 1L);
		} else if (transfer->hasFile) {
			addFile(*transfer);
		} else {
			// Never given to curl, so the status stays 0 and the answer is a failure.
			return finish(std::move(transfer), CURLE_READ_ERROR);
		}
		curl_multi_add_handle(m_curl, curl);
		m_running[curl] = std::move(transfer);
	}

	static void addFile(Transfer& transfer) {
		const Request& request = transfer.request;
		transfer.form = curl_mime_init(transfer.curl);
		curl_mimepart* part = curl_mime_addpart(transfer.form);
		curl_mime_name(part, request.fileField.c_str());
		// Without a slash, rfind gives npos, and npos + 1 is 0: the whole path is the name.
		curl_mime_filename(part, request.filePath.substr(request.filePath.rfind('/') + 1).c_str());
		curl_mime_type(part, "application/octet-stream");
		curl_mime_data(part, transfer.file.data(), transfer.file.size());
		curl_easy_setopt(transfer.curl, CURLOPT_MIMEPOST, transfer.form);
	}

	void finish(CURL* curl, CURLcode result) {
		auto found = m_running.find(curl);
		std::unique_ptr<Transfer> transfer = std::move(found->second);
		m_running.erase(found);
		curl_multi_remove_handle(m_curl, curl);
		finish(std::move(transfer), result);
	}

	static void finish(std::unique_ptr<Transfer> transfer, CURLcode result) {
		if (transfer->callbackId == 0) return;
		Response& response = transfer->response;
		long status = 0;
		curl_easy_getinfo(transfer->curl, CURLINFO_RESPONSE_CODE, &status);
		response.status = int(status);
		// Both are needed: an answer that breaks off halfway may have had status 200 already.
		response.success = result == CURLE_OK && status == 200;
		response.tag = transfer->request.tag;
		director().post([id = transfer->callbackId, response = std::move(response)] { answer(id, response); });
	}

	CURLM* m_curl;
	std::atomic<bool> m_stops{false};
	std::mutex m_lock;
	Transfers m_new;
	std::unordered_map<CURL*, std::unique_ptr<Transfer>> m_running;
	// Declared last, so that the other members exist before run() starts to use them.
	std::thread m_thread;
};

std::mutex workerLock;
Worker* worker;

}

void send(const Request& request) {
	auto transfer = std::make_unique<Transfer>();
	transfer->request = request;
	// The worker must neither copy nor destroy the callback; it stays in the map for the main
	// thread.
	transfer->request.answered = nullptr;
	transfer->hasFile = request.fileField.empty() || files::readText(request.filePath, transfer->file);
	if (request.answered) {
		static int lastId = 0;
		transfer->callbackId = ++lastId;
		callbacks()[lastId] = request.answered;
	}
	std::lock_guard<std::mutex> lock(workerLock);
	if (!worker) worker = new Worker;
	worker->add(std::move(transfer));
}

void shutDown() {
	// Answers that were posted already find no callback now. Numbers go on counting after a
	// shutdown, so a late answer can't meet the callback of a newer request.
	callbacks().clear();
	std::lock_guard<std::mutex> lock(workerLock);
	delete worker;
	worker = nullptr;
}

}
