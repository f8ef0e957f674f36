#pragma once

class qov_Stream;

// The game's protocol: every request and every reply. Each feature adds its functions in its header in net/;
// scripts see them all as one class. Here are the frames that everything else is sent in.
namespace MsgDealMgr { // tolua_export
void QueryMsgBuffer(const char* frame, int size); // queues a copy of a finished frame
void QueryMsgHeader(int id); // tolua_export

// How scripts build a request: the first gives the stream a buffer and writes the header, the second sends what was written since.
void QueryInitWithCMD(int capacity, qov_Stream* stream, int id); // tolua_export
bool QueryPackAndSend(qov_Stream* stream); // tolua_export
} // tolua_export
