/*
 * Sends requests to a small server in the same process and checks what comes back. Answers reach
 * the asker while the director runs frames, so a test sends first and then steps until enough have
 * come. A request that was given up or couldn't start must be answered too, or that wait would not
 * end.
 */
#include "engine/platform/Http.h"
#include "engine/Director.h"
#include "tests/support/HttpServer.h"
#include "tests/support/LogTest.h"
#include "tests/support/TempFolder.h"
#include <memory>
#include <thread>

using namespace engine;

namespace {

// Keeps a copy of each response in the order of arrival. As a Target it may be destroyed while a
// request is under way, and its answer is then dropped.
struct Asker : Target {
	void OnAnswer(const http::Response& response) { responses.push_back(response); }
	std::vector<http::Response> responses;
};

struct HttpTest : LogTest {
	// Runs before the members are destroyed, so requests are stopped while the server and the
	// asker still exist.
	~HttpTest() { http::shutDown(); }
	http::Request request(const std::string& path) {
		http::Request request;
		request.url = server.url(path);
		request.tag = path;
		request.answered = {asker.get(), &Asker::OnAnswer};
		return request;
	}
	// Runs frames until so many answers have come.
	const std::vector<http::Response>& answers(size_t count) {
		while (asker->responses.size() < count) {
			director().step(0.025f);
			std::this_thread::yield();
		}
		return asker->responses;
	}
	// Waits for one answer more than there are now and takes the last. This fits only when no
	// earlier request is still open, since its answer would be taken for this one.
	http::Response ask(const http::Request& request) {
		http::send(request);
		return answers(asker->responses.size() + 1).back();
	}

	std::unique_ptr<Asker> asker = std::make_unique<Asker>();
	HttpServer server{[](const HttpServer::Request& request) -> HttpServer::Answer {
		// The length is given because the text holds a zero byte, at which a plain C string would
		// end.
		if (request.path == "/bytes") return {std::string("a\0\xff", 3)};
		if (request.path == "/moved") return {"", 302, {"Location: /bytes"}};
		if (request.path == "/round") return {"", 302, {"Location: /round"}};
		if (request.path == "/file") return {"", 302, {"Location: file:///etc/hostname"}};
		// Only 4 of the 14 bytes are sent, so the client sees status 200 and "half", but not a
		// whole answer.
		if (request.path == "/cut") return {"half an answer", 200, {}, 4};
		if (request.path == "/long") return {std::string(200000, 'x')};
		if (request.path == "/silent") return {"", 200, {}, -1, true, true, true};
		if (request.path == "/upload") return {"{\"fid\":\"7\"}"};
		return {"none", 404};
	}};
};

}

TEST_CASE_FIXTURE(HttpTest, "http: an answer is a success only when it came whole and with status 200") {
	// The redirect in a circle and the one to a file both end with the 302 itself: the first is
	// given up, the second isn't followed.
	struct {
		const char* path;
		bool success;
		int status;
		std::string body;
	} cases[] = {
		{"/bytes", true, 200, std::string("a\0\xff", 3)},
		{"/moved", true, 200, std::string("a\0\xff", 3)},
		{"/none", false, 404, "none"},
		{"/round", false, 302, ""},
		{"/file", false, 302, ""},
		{"/cut", false, 200, "half"},
	};
	for (auto& one : cases) {
		CAPTURE(one.path);
		http::Response response = ask(request(one.path));
		CHECK(response.success == one.success);
		CHECK(response.status == one.status);
		CHECK(response.body == one.body);
		CHECK(response.tag == one.path);
	}
	http::Request longer = request("/long");
	CHECK_FALSE(ask(longer).success);
	// The limit is inclusive: a body of exactly 200000 bytes passes, while the same one was too
	// long for the default.
	longer.largestBody = 200000;
	CHECK(ask(longer).body.size() == 200000);

	http::Request late = request("/silent");
	late.wholeSeconds = 1;
	// Status 0 means that no answer came within the one second allowed.
	CHECK(ask(late).status == 0);
	for (const char* url : {"no address", ""}) {
		http::Request nowhere = request("/");
		nowhere.url = url;
		CHECK_FALSE(ask(nowhere).success);
	}
}

TEST_CASE_FIXTURE(HttpTest, "http: one file is sent as a form") {
	TempFolder folder;
	// The zero byte, the line break and the dashes look like an end of text or a separator, so the
	// file has to be sent by its length, unaltered.
	const std::string clip("RIFF\0\r\n--x", 10);
	http::Request upload = request("/upload");
	upload.fileField = "file";
	upload.filePath = folder.write("upVoice.wav", clip);
	CHECK(ask(upload).body == "{\"fid\":\"7\"}");

	HttpServer::Request sent = server.requests().back();
	CHECK(sent.method == "POST");
	std::string type = sent.headers["content-type"];
	REQUIRE(type.find("multipart/form-data; boundary=") == 0);
	// Parts are separated by two dashes and the boundary; the last separator has two more dashes
	// behind it.
	std::string line = "--" + type.substr(type.find('=') + 1);
	CHECK(sent.body == line + "\r\nContent-Disposition: form-data; name=\"file\"; filename=\"upVoice.wav\"\r\nContent-Type: application/octet-stream\r\n\r\n" + clip + "\r\n" + line + "--\r\n");

	upload.filePath = folder / "none.wav";
	CHECK_FALSE(ask(upload).success);
	// Still the one request from before: a file that can't be read fails without reaching the
	// server.
	CHECK(server.requests().size() == 1);
}

TEST_CASE_FIXTURE(HttpTest, "http: nobody has to wait for an answer") {
	http::Request beacon = request("/bytes");
	beacon.answered = nullptr;
	std::thread([&] { http::send(beacon); }).join();

	http::send(request("/bytes"));
	// Destroys the first Asker while its request may be open. Its answer must not turn up in the
	// new one.
	asker = std::make_unique<Asker>(); // the first one's window was closed
	for (int i = 0; i < 20; ++i) http::send(request("/bytes"));
	CHECK(answers(20).size() == 20);
	while (server.requests().size() < 22) std::this_thread::yield();

	// The beacon, the lost request and the twenty make 22, so the 23rd to reach the server is this
	// one, which is then surely under way at the shutdown.
	http::send(request("/silent"));
	while (server.requests().size() < 23) std::this_thread::yield();
	http::shutDown(); // doesn't wait for it
	director().step(0.025f);
	CHECK(asker->responses.size() == 20);
}
