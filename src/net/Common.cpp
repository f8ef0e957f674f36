#include "net/Common.h"
#include "control/Page.h"
#include "shell/qov_Stream.h"

void TipText(qov_Stream& body) { Tip(body.ReadString()); }

bool ReadResult(qov_Stream& body) {
	if (body.ReadByte() != 0) return true;
	TipText(body);
	return false;
}
