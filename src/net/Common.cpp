#include "net/Common.h"
#include "boot/CallJava.h"
#include "boot/qov_Download.h"
#include "control/Page.h"
#include "shell/qov_Stream.h"

std::string DeviceId() { return qov_Download::IsDrovaneSDK() ? CallJava_getDrovaneMid() : CallJava_GetAndroidMacAddress(); }

void TipText(qov_Stream& body) { Tip(body.ReadString()); }

bool ReadResult(qov_Stream& body) {
	if (body.ReadByte() != 0) return true;
	TipText(body);
	return false;
}
