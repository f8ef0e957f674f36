/*
 * Reads the pieces that many replies share. Each reader takes its bytes from the stream as they
 * arrive, so callers must call them in the order of the message.
 */
#include "net/Common.h"
#include "boot/device/CallJava.h"
#include "boot/update/qov_Download.h"
#include "control/Page.h"
#include "net/Replies.h"
#include "shell/link/qov_Stream.h"

std::string DeviceId() { return qov_Download::IsDrovaneSDK() ? CallJava_getDrovaneMid() : CallJava_GetAndroidMacAddress(); }

// A value above 2147483647 turns negative, 0xFFFFFFFF into -1; ReadDeadline relies on this for
// times that have passed.
int ReadNumber(qov_Stream& body) { return int(body.ReadUInt()); }

// The braces fix the order of the two reads: the first word is x, the second y.
engine::Point ReadPoint(qov_Stream& body) { return {float(body.ReadWord()), float(body.ReadWord())}; }

Deadline ReadDeadline(qov_Stream& body) { return Deadline::In(ReadNumber(body)); }
Deadline ReadShortDeadline(qov_Stream& body) { return Deadline::In(body.ReadShort()); }

void TipText(qov_Stream& body) { Tip(body.ReadString()); }

bool ReadResult(qov_Stream& body) {
	if (body.ReadByte() != Result::kFailed) return true;
	TipText(body);
	return false;
}

bool ReadSuccess(qov_Stream& body) {
	if (body.ReadByte() == Result::kDone) return true;
	TipText(body);
	return false;
}

bool ReadDone(qov_Stream& body) {
	const int result = body.ReadByte();
	if (result == Result::kFailed) TipText(body);
	return result == Result::kDone;
}

int ReadResultAndTip(qov_Stream& body) {
	const int result = body.ReadByte();
	TipText(body);
	return result;
}

// Both lists grow together, so an id and its count share an index if the lists were equally long
// before.
void ReadItemIdCountList(qov_Stream& body, std::vector<int>& ids, std::vector<int>& counts) {
	ReadList(body, body.ReadByte(), [&](int) {
		ids.push_back(body.ReadWord());
		counts.push_back(body.ReadByte());
	});
}
