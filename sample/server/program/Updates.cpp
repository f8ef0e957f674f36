/*
 * Answers HTTP requests for a fixed set of small files held in memory. AnswerHttp cuts a peer's
 * received bytes into requests, FileFor looks each one up in kFiles and builds the reply, and the
 * replies gather in the peer's unsent bytes in the order they were asked for.
 */
#include "sample/server/program/Updates.h"
#include "sample/server/Server.h"
#include <map>

namespace sample {

// By name, whatever the edition's folder. A phone's resources are always the newest; one that has none gets an empty package.
// HOST is this server.
static const std::map<std::string, std::string> kFiles = {
	{"package_check", "version=1|md5=|path="},
	{"resource_max", "1"},
	{"next_check", "current_version=1|update=0|resource_md5=|resource_path=|total_number=0|next_version=1|next_checkpath=next_check"},
	{"resource_check", "md5=4046bd4858153b820fb110f4b7613303|res_path=http://HOST/none.res|numbers=0|resource_version=1|next_checkpath=next_check"},
	{"none.res", "\x06\xC0\x1F\xAEQEL"},
	{"pay", "0"},
	{"onlinechat", "0"},
	{"updateText", "0"},
	{"showReal", "0"},
	{"showBindPhone", "0"},
};

// What stands in a text between two others.
static std::string Between(const std::string& text, const std::string& before, const std::string& after) {
	const size_t at = text.find(before);
	// Without the first mark the result is empty. Without the second the length comes out too
	// large, and substr stops at the end of the text.
	return at == std::string::npos ? "" : text.substr(at + before.size(), text.find(after, at + before.size()) - at - before.size());
}

static std::string FileFor(const std::string& request) {
	// From /a/b/next_check?v=1 this keeps next_check?v=1, then next_check.
	const std::string path = Between(request, " ", " "), name = path.substr(path.rfind('/') + 1), file = name.substr(0, name.find('?'));
	const auto found = kFiles.find(file);
	std::string body = found == kFiles.end() ? "" : found->second;
	if (const size_t host = body.find("HOST"); host != std::string::npos) body.replace(host, 4, Between(request, "\r\nHost: ", "\r\n"));
	// The length is counted after HOST is replaced, since that changes the size of the body.
	const std::string head = std::string("HTTP/1.1 ") + (found == kFiles.end() ? "404 Not Found" : "200 OK") + "\r\nContent-Length: " + std::to_string(body.size()) + "\r\n\r\n";
	return request.compare(0, 4, "HEAD") == 0 ? head : head + body;
}

bool AnswerHttp(Peer& peer) {
	std::string& received = peer.received;
	if (received.compare(0, 5, "GET /") != 0 && received.compare(0, 6, "HEAD /") != 0) return false;
	// The two bytes past end keep the last header's line break, where the search for the Host
	// value stops. A request whose blank line hasn't come yet stays in received.
	for (size_t end; (end = received.find("\r\n\r\n")) != std::string::npos; received.erase(0, end + 4)) peer.unsent += FileFor(received.substr(0, end + 2));
	return true;
}

}
