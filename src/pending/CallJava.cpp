/*
 * Bridges C++ to Java methods called by name through engine::java. Text queries go through Ask,
 * numeric ones use callInt, and actions use callVoid; each query turns a missing result into a
 * default, so callers get a plain value and can't tell a failed call from a real answer equal to
 * that default. The remaining functions return at once without calling Java.
 */
#include "boot/CallJava.h"
#include "engine/Java.h"
#include "engine/Pending.h"

// The method name must match the Java side exactly, since it is looked up at run time. An absent
// result becomes an empty string.
static std::string Ask(const char* method) { return engine::java::callText("", method).value_or(""); }

PENDING std::string CallJava_GetAndroidVersion() { return Ask("GetPhoneVersion"); }
PENDING std::string CallJava_GetAndroidPanelRatio() { return Ask("GetPhonePanelRatio"); }
PENDING std::string CallJava_GetAndroidMacAddress() { return Ask("GetPhoneMacAddress"); }
PENDING std::string CallJava_getDrovaneMid() { return Ask("getDrovaneMid"); }
PENDING std::string CallJava_PhoneIMIE() { return Ask("getIMIE"); }
PENDING std::string CallJava_GetNetworkInfo() { return Ask("getNetworkInfo"); }
// The event is dropped here and no Java call is made.
PENDING void ReportRole(RoleEvent) {}
PENDING void CallJava_goTaiWanLoginSuc(int) {}
PENDING void CallJava_goFuloExit() {}
PENDING void CallJava_goSABORLogout() {}
PENDING void CallJava_TavloShare(int, int) {}
PENDING void CallJava_zephShare(int, int) {}
PENDING void CallJava_goSDKExit() {}
PENDING std::string CallJava_GetAPKFullPath() { return Ask("GetAPKFullPath"); }
PENDING std::string CallJava_GetStorageDirectory() { return Ask("GetStorageDirectory"); }
// A failed query reads as 0, the same as a full storage.
PENDING int CallJava_GetStorageAvailableSize() { return engine::java::callInt("", "GetStorageAvailaleSize").value_or(0); }
// The fallback is 3, not 0 as in the other integer queries, so a failed call looks the same as a
// Java answer of 3.
PENDING int CallJava_GetNetConnectType() { return engine::java::callInt("", "GetNetConnectType").value_or(3); }
PENDING void CallJava_InstallApp() { engine::java::callVoid("", "StartInstall"); }
PENDING int CallJava_GetAdCode() { return engine::java::callInt("", "GetAdCode").value_or(0); }
// The JNI signature (I)V means one int argument and no return value; it must agree with the single
// page passed in the braces.
PENDING void CallJava_goWeb(int page) { engine::java::callVoid("", "openWebview", "(I)V", {page}); }
PENDING void CallJava_exitWebView() { engine::java::callVoid("", "goRemoveWebView"); }
PENDING void CallJava_goSDKInit() {}
PENDING void CallJava_goSDKLogin() {}
PENDING int CallJava_getLoginType() { return engine::java::callInt("", "getLoginType").value_or(0); }
PENDING std::string CallJava_GetSid() { return Ask("getSid"); }
PENDING std::string CallJava_GetToken() { return Ask("getToken"); }
PENDING void CallJava_goOfficalZephLogin() { engine::java::callVoid("", "zephLogin"); }
PENDING void CallJava_goOfficalKeshLogin() { engine::java::callVoid("", "keshLogin"); }
PENDING void CallJava_goDrovaneZephLogin() { engine::java::callVoid("", "goZephlogin"); }
PENDING void CallJava_goDrovaneKeshLogin() { engine::java::callVoid("", "goKeshlogin"); }
PENDING void CallJava_goAdbrixAnalys(int, const std::string&) {}
PENDING void CallJava_goRuoEvent() {}
