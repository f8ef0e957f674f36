#pragma once
#include "sample/server/Body.h"
#include "shell/link/NetMsgMgr.h"

// The whole message, as it comes from the socket.
inline qov_NetMsg Frame(int id, const std::string& body = "") { return {Body().Word(int(body.size())).Word(id).Bytes() + body}; }
