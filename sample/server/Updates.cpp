/*
 * Answers plain HTTP on a connection: the last segment of a request's path picks a fixed text from
 * a small table, and the reply is appended to the bytes that the peer has yet to send.
 */
#include "sample/server/Updates.h"
#include "sample/server/Server.h"
#include <map>

// By name, whatever the edition's folder. The sample's resources are always the newest.
static const std::map<std::string, std::string> kFiles = {
	{"package_check", "version=1|md5=|path="},
	{"resource_max", "1"},
	{"next_check", "current_version=1|update=0|resource_md5=|resource_path=|total_number=0|next_version=1|next_checkpath=next_check"},
	{"pay", "0"},
	{"onlinechat", "0"},
	{"updateText", "0"},
	{"showReal", "0"},
	{"showBindPhone", "0"},
};

bool AnswerHttp(Peer& peer) {
	// False leaves the bytes for another reader; true holds even while the headers are incomplete,
	// which then wait in received.
	if (peer.received.compare(0, 5, "GET /") != 0 && peer.received.compare(0, 6, "HEAD /") != 0) return false;
	for (size_t end; (end = peer.received.find("\r\n\r\n")) != std::string::npos; peer.received.erase(0, end + 4)) {
		// "GET /a/pay?x=1" is cut to "GET /a/pay", then to "pay".
		const std::string path = peer.received.substr(0, peer.received.find_first_of(" ?\r", peer.received.find('/')));
		const auto file = kFiles.find(path.substr(path.rfind('/') + 1));
		const std::string body = file == kFiles.end() ? "" : file->second;
		peer.unsent += "HTTP/1.1 " + std::string(file == kFiles.end() ? "404 Not Found" : "200 OK") + "\r\nContent-Length: " + std::to_string(body.size()) + "\r\n\r\n";
		// HEAD gets the same length, but no body.
		if (peer.received[0] == 'G') peer.unsent += body;
	}
	return true;
}
