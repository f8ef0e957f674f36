#include "boot/CallJava.h"
#include "engine/Java.h"
#include "engine/Pending.h"

static std::string Ask(const char* method) { return engine::java::callText("", method).value_or(""); }

PENDING std::string CallJava_GetAndroidVersion() { return Ask("GetPhoneVersion"); }
PENDING std::string CallJava_GetAndroidPanelRatio() { return Ask("GetPhonePanelRatio"); }
PENDING std::string CallJava_GetAndroidMacAddress() { return Ask("GetPhoneMacAddress"); }
PENDING std::string CallJava_getDrovaneMid() { return Ask("getDrovaneMid"); }
PENDING std::string CallJava_PhoneIMIE() { return Ask("getIMIE"); }
PENDING std::string CallJava_GetNetworkInfo() { return Ask("getNetworkInfo"); }
PENDING void ReportRole(RoleEvent) {}
PENDING void CallJava_goTaiWanLoginSuc(int) {}
PENDING void CallJava_goFuloExit() {}
PENDING void CallJava_goSABORLogout() {}
PENDING void CallJava_goSDKExit() {}
PENDING void CallJava_TavloShare(int, int) {}
PENDING void CallJava_zephShare(int, int) {}
