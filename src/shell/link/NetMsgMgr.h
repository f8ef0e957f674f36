#pragma once
#include <cstdint>
#include <optional>
#include <string>

// One whole frame: u16 length of the body, u16 id, body.
struct qov_NetMsg {
	std::string bytes;
	int64_t received = 0; // steady milliseconds
};

// Frames on their way between the main thread and the socket thread. From any thread; they come out in the order they went in.
namespace NetMsgMgr {
void addSendMsg(qov_NetMsg message);
std::optional<qov_NetMsg> extractSendMsg(); // empty when none waits
bool addRecvMsg(qov_NetMsg message); // false when the game has left too much waiting: nothing can come any more
std::optional<qov_NetMsg> extractRecvMsg();
bool hasRecvMsg();
void ClearAllMsg(); // on the main thread, once the old connection is stopped: nothing of it reaches the new one
}
