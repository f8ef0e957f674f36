#include "boot/device/CallJava.h"
#include "boot/device/JavaSide.h"
#include "boot/device/SaborSdk.h"
#include "boot/update/qov_Download.h"
#include "engine/Log.h"
#include <cstdlib>
#include <map>
#include <string_view>

using namespace engine;

// ---- Calls and their lines in the log

static bool Call(const std::string& classPath, const char* method, const java::Arguments& arguments) {
	LogInfo(">> Call java %s()", method);
	const bool isThere = java::callVoid(classPath, method, arguments);
	LogInfo(">> Call java %s() %s", method, isThere ? "end" : "failed");
	return isThere;
}

bool CallSdkApi(const char* method, const java::Arguments& arguments) { return Call(GetSdkApiClassPath(), method, arguments); }
bool CallActivity(const char* method, const java::Arguments& arguments) { return Call(GetActivityClassPath(), method, arguments); }

static int AskNumber(const std::string& classPath, const char* method, int otherwise) {
	LogInfo(">> Call java %s()", method);
	const std::optional<int> answer = java::callInt(classPath, method);
	if (answer)
		LogInfo(">> Call java %s() end res=%d", method, *answer);
	else
		LogInfo(">> Call java %s() failed", method);
	return answer.value_or(otherwise);
}

// With these anybody could log in as the player, or as a guest on this device.
static bool IsSecret(std::string_view method) {
	for (std::string_view secret : {"getSid", "getToken", "getIMIE", "GetPhoneMacAddress", "getDrovaneMid"})
		if (method == secret) return true;
	return false;
}

static std::optional<std::string> AskText(const std::string& classPath, const char* method) {
	LogInfo(">> Call java %s()", method);
	const std::optional<std::string> answer = java::callText(classPath, method);
	if (!answer)
		LogInfo(">> Call java %s() failed", method);
	else if (IsSecret(method))
		LogInfo(">> Call java %s() success", method);
	else
		LogInfo(">> Call java %s() success  dir = %s", method, answer->c_str());
	return answer;
}

// ---- The device

static const int kNoNetwork = 3, kDefaultTimeZone = 8;
static const char kUnknown[] = "+"; // to the servers, too

static struct {
	std::map<std::string, std::string> texts; // by method
	int network = kNoNetwork;
} s_known;

void ForgetDevice() { s_known = {}; }

// A device that answers with nothing isn't asked again where there is something to say instead.
static std::string AskOnce(std::string (*classPath)(), const char* method, const char* insteadOfNothing = "") {
	std::string& text = s_known.texts[method];
	if (!text.empty()) return text;
	const std::optional<std::string> answer = AskText(classPath(), method);
	if (answer) text = answer->empty() ? insteadOfNothing : *answer;
	return answer.value_or("");
}

std::string CallJava_GetStorageDirectory() { return AskOnce(GetActivityClassPath, "GetStorageDirectory"); }
int CallJava_GetStorageAvailableSize() { return AskNumber(GetActivityClassPath(), "GetStorageAvailaleSize", 0); }

int CallJava_GetNetConnectType() {
	if (s_known.network == kNoNetwork) s_known.network = AskNumber(GetActivityClassPath(), "GetNetConnectType", kNoNetwork);
	return s_known.network;
}

std::string CallJava_GetAndroidVersion() {
	AskOnce(GetActivityClassPath, "GetPhoneVersion", kUnknown);
	return s_known.texts["GetPhoneVersion"];
}

std::string CallJava_GetAndroidPanelRatio() { return AskOnce(GetActivityClassPath, "GetPhonePanelRatio"); }
std::string CallJava_GetAndroidMacAddress() { return AskOnce(GetActivityClassPath, "GetPhoneMacAddress"); }
std::string CallJava_getDrovaneMid() { return AskText(GetSdkApiClassPath(), "getDrovaneMid").value_or(""); }
std::string CallJava_PhoneIMIE() { return AskOnce(GetSdkApiClassPath, "getIMIE", kUnknown); } // the first answer counts as it is
std::string CallJava_GetNetworkInfo() { return AskOnce(GetSdkApiClassPath, "getNetworkInfo"); }
std::string CallJava_GetAPKFullPath() { return AskOnce(GetActivityClassPath, "GetAPKFullPath"); }
int CallJava_GetTimeZone() { return AskNumber(GetActivityClassPath(), "getTimeZone", kDefaultTimeZone); }
int CallJava_GetAvailleMemory() { return AskNumber(GetActivityClassPath(), "getAvailMemory", 0); }
int CallJava_GetTotalMemory() { return AskNumber(GetActivityClassPath(), "getTotalMemory", 0); }
int CallJava_GetAdCode() { return AskNumber(kOfficialActivity, "GetAdCode", 0); }

// ---- What it does for the player

void CallJava_OnStartTalk() { CallActivity("onStartListening"); }
void CallJava_OnStopTalk() { CallActivity("onStopListening"); }
std::string CallJava_GetVoicePath() { return AskText(GetActivityClassPath(), "onGetVideoPath").value_or(""); }
void CallJava_ClearData() { CallActivity("onClearData"); }
void CallJava_InstallApp() { CallActivity("StartInstall"); }
void CallJava_goWebView(const std::string& address, int mode) { CallActivity("goWebview", {address, mode}); }
void CallJava_goWeb(int page) { CallActivity("openWebview", {page}); }
void CallJava_exitWebView() { CallActivity("goRemoveWebView"); }

// Some see a text, some a picture.
void CallJava_TavloShare(int target, int kind) {
	const bool isText = target == 1 || lrand48() % 2 == 0;
	CallSdkApi(isText ? "shareTextToTavlo" : "showBitmapToTavlo", {target, kind});
}

void CallJava_zephShare(int target, int kind) { CallSdkApi("shareToZeph", {target, kind}); }

// ---- Who the player is

int CallJava_getLoginType() {
	const bool hasChoice = qov_Download::IsBrelmOfficial() && !qov_Download::IsChannel({839});
	return hasChoice ? AskNumber(GetSdkApiClassPath(), "getLoginType", 0) : 0;
}

std::string CallJava_GetSid() {
	if (qov_Download::IsChannel({kSaborChannel})) return GetSaborUser().id;
	return AskText(GetSdkApiClassPath(), "getSid").value_or("");
}

std::string CallJava_GetToken() {
	if (qov_Download::IsChannel({kSaborChannel})) return GetSaborUser().token;
	return AskText(GetSdkApiClassPath(), "getToken").value_or("");
}

void CallJava_goOfficalZephLogin() { CallSdkApi("zephLogin"); }
void CallJava_goOfficalKeshLogin() { CallSdkApi("keshLogin"); }
void CallJava_goDrovaneZephLogin() { CallSdkApi("goZephlogin"); }
void CallJava_goDrovaneKeshLogin() { CallSdkApi("goKeshlogin"); }
void CallJava_goDrovaneLoginOut() { CallSdkApi("goDrovaneLoginOut"); }
