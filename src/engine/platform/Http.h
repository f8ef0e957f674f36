#pragma once
#include "engine/Callback.h"
#include <memory>
#include <string>

// Small exchanges over HTTP on a thread of their own. Answers arrive on the main thread.
namespace engine::http {

struct Response {
	bool success = false; // finished with status 200
	int status = 0;
	std::string body; // any bytes
	std::string tag; // the request's
};

struct Request {
	std::string url; // none: nobody is asked, and the answer is a failure
	std::string tag;
	std::string fileField, filePath; // set for a POST of one file as multipart; else a GET, which follows redirects
	int connectSeconds = 30, wholeSeconds = 60;
	size_t largestBody = 64 << 10; // a longer answer breaks off and is no success: the main thread takes it in one go
	Callback<const Response&> answered; // may be empty: a beacon
};

void send(const Request& request); // from any thread when nobody waits for the answer
void shutDown(); // drops what is under way; nobody gets an answer any more

}
