#include "shell/MsgDealMgr.h"
#include "engine/Log.h"
#include "shell/link/NetMsgMgr.h"
#include "shell/link/Request.h"

static const int kHeaderSize = 4;
static const int kTooLong = 0xFFFC; // a whole frame has to fit into 65,535 bytes

namespace MsgDealMgr {

void QueryMsgBuffer(const char* frame, int size) { NetMsgMgr::addSendMsg({std::string(frame, size_t(size))}); }

void QueryMsgHeader(int id) { Request(id).Send(); }

void QueryInitWithCMD(int capacity, qov_Stream* stream, int id) {
	if (!stream) return LogError("QueryInitWithCMD error s is NULL");
	stream->AttachRoom({}, capacity < kHeaderSize ? 0 : uint32_t(capacity));
	stream->Seek(0);
	stream->WriteWord(0);
	stream->WriteWord(uint16_t(id));
}

bool QueryPackAndSend(qov_Stream* stream) {
	if (!stream) {
		LogError("QueryInitWithCMD error s is NULL");
		return false;
	}
	int end = int(stream->Position());
	if (stream->HasOverflowed() || end < kHeaderSize || stream->Position() > stream->Size()) {
		stream->Seek(2);
		LogError("request %d doesn't fit its buffer and isn't sent", stream->ReadWord());
		return false;
	}
	int length = end - kHeaderSize < kTooLong ? end - kHeaderSize : 0; // the server then sees an empty request
	stream->Seek(0);
	stream->WriteWord(uint16_t(length));
	stream->Seek(length + kHeaderSize);
	QueryMsgBuffer(stream->Data(), length + kHeaderSize);
	return true;
}

}
