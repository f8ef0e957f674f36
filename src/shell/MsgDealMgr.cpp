/*
 * Queues finished frames and builds new ones, for scripts in steps: QueryInitWithCMD, their own
 * writes, QueryPackAndSend.
 */
#include "shell/MsgDealMgr.h"
#include "engine/Log.h"
#include "shell/link/NetMsgMgr.h"
#include "shell/link/Request.h"

namespace MsgDealMgr {

// The size is passed along because a frame may contain zero bytes.
void QueryMsgBuffer(const char* frame, int size) { NetMsgMgr::addSendMsg({std::string(frame, size_t(size))}); }

void QueryMsgHeader(int id) { Request(id).Send(); }

void QueryInitWithCMD(int capacity, qov_Stream* stream, int id) {
	if (!stream) return LogError("QueryInitWithCMD error s is NULL");
	stream->AttachRoom({}, capacity < kFrameHeader ? 0 : uint32_t(capacity));
	stream->Seek(0);
	// First the length's place, then the id: the order in which DispatchNetMsg reads.
	stream->WriteWord(0);
	stream->WriteWord(uint16_t(id));
}

bool QueryPackAndSend(qov_Stream* stream) {
	if (!stream) {
		LogError("QueryInitWithCMD error s is NULL");
		return false;
	}
	return SendFrame(*stream);
}

}
