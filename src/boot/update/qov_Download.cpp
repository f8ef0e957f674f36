#include "boot/update/qov_Download.h"
#include "boot/device/CallJava.h"
#include "boot/update/ResourceUpdate.h"
#include "data/tables/DataConsts.h"
#include "engine/platform/Files.h"
#include "engine/platform/Http.h"
#include "shell/Format.h"
#include "shell/LuaMgr.h"
#include "shell/helpers/StringHelper.h"
#include <algorithm>
#include <thread>

using namespace engine;

std::atomic<int> AD_CODE{0}, onlineChatFlag{0}, payType{0};
std::atomic<int> qov_Download::regShowReal{0}, qov_Download::regShowBindPhone{0}, qov_Download::updateTextType{0};

static const char kConfig[] = "config.md", kKey[] = "ad_code =";
static const size_t kLongestConfig = 127;

static bool IsOfficial(int code) { return code == 1 || code == 301 || code == 306 || code > 799; }

static int ReadCode() {
	if (files::fullPath(kConfig) == kConfig) return 0; // asked for again, it may have come
	std::string text;
	files::readText(kConfig, text);
	text.resize(std::min(text.size(), kLongestConfig));
	const size_t at = text.find(kKey);
	const int code = at == std::string::npos ? 1 : StringHelper::StrToInt(text.substr(at + sizeof(kKey) - 1));
	const int fromJava = IsOfficial(code) ? CallJava_GetAdCode() : 0; // one package serves several official editions
	return fromJava ? fromJava : code;
}

int qov_Download::GetClientADCode() {
	static const std::thread::id mainThread = std::this_thread::get_id(); // it asks first; Java can't be asked on another
	if (AD_CODE == 0 && std::this_thread::get_id() == mainThread) AD_CODE = ReadCode();
	return AD_CODE;
}

bool qov_Download::IsChannel(std::initializer_list<int> codes) { return std::find(codes.begin(), codes.end(), GetClientADCode()) != codes.end(); }

int qov_Download::GetRegistrationCode() {
	const int code = GetClientADCode();
	return IsChannel({1, 233, 238, 309, 311, 313, 318, 320, 321, 325, 326, 327, 335, 339, 340, 342, 343}) ? code : code * 10 + 1;
}

std::string qov_Download::GetClientVerion() { return std::to_string(G_VERSION_CODE); }

bool qov_Download::IsDrovaneSDK() { return IsDrovaneKP() || IsChannel({2, 38, 39, 81, 82, 83, 84, 85, 86, 90, 93, 95, 96, 97, 304, 305}); }
bool qov_Download::IsDrovaneKP() { return IsChannel({87, 89, 91, 92, 94, 98, 99, 302, 309, 310, 315, 317, 319, 322, 323, 324, 328, 329, 330, 331, 332, 333, 334}); }
bool qov_Download::IsDrovaneIos() { return IsChannel({205, 207, 213, 216, 217, 218, 233, 238, 712}); }
bool qov_Download::IsTaiWanSdk() { return IsChannel({700, 703, 704}); }
bool qov_Download::IsKoreaSdk() { return IsChannel({705, 706, 707}); }
bool qov_Download::IsBrelmOfficial() { return IsOfficial(GetClientADCode()) || IsChannel({327, 342, 343}); }
bool qov_Download::IsCeldraSDK() { return false; }
bool qov_Download::IsSDKLogin() { return !IsChannel({-1, 1, 19, 100, 101, 102, 103, 308, 309, 311, 313, 318, 320, 321, 325, 326, 327, 335, 339, 340, 342, 343}); }
bool qov_Download::IsSDKExit() { return IsChannel({3, 4, 5, 10, 11, 23, 26, 28, 30, 31, 32, 34, 35, 37, 312, 328, 341, 601}); }
bool qov_Download::HasOwnAccounts() { return !IsSDKLogin() || IsBrelmOfficial(); }
bool qov_Download::IsAccountFirst() { return IsChannel({325, 327, 335, 339, 340, 342, 343}); }
bool qov_Download::IsNeedPopupRegisterPage() { return IsAccountFirst() || IsChannel({1, 318}); }

bool qov_Download::IsNeedNewCDNPath(int code) {
	static const int kCodes[] = {3, 4, 5, 6, 8, 9, 10, 11, 18, 23, 26, 28, 29, 31, 32, 34, 310, 315};
	return IsOfficial(code) || (code >= 317 && code <= 343 && code != 323) || std::find(std::begin(kCodes), std::end(kCodes), code) != std::end(kCodes);
}

// ---- The update server

static const char kChatSwitch[] = "onlinechat";

// No server has no files either: what is left would name another host.
static std::string At(const std::string& server, const std::string& path) { return server.empty() ? "" : server + path; }

// The addresses stand in config_ip_version.lua, each under its name: update_service = "https://…/"
std::string qov_Download::GetServer(const char* name, const std::string& path) { return At(LuaMgr::GetInstance()->executeReadString(name), path); }

std::string qov_Download::GetUrlPath() {
	if (IsNeedNewCDNPath(GetClientADCode())) return GetServer("update_service", "update/channel/");
	if (IsDrovaneIos() || IsDrovaneSDK() || IsChannel({307, 308, 311, 312, 313, 314, 316})) return GetServer("resource_cdn");
	if (IsTaiWanSdk()) return GetServer("taiwan_cdn");
	if (IsKoreaSdk()) return GetServer("korea_cdn");
	switch (GetClientADCode()) {
	case -1: return GetServer("update_service", "update/");
	case 211: return GetServer("channel211_cdn");
	case 709: return GetServer("vietnam_cdn");
	default: return GetServer("publisher_cdn");
	}
}

std::string qov_Download::GetCheckPathHead() {
	const int code = GetClientADCode();
	const std::string folder = Format("ad%d/", code), version = folder + 'v' + GetClientVerion() + '/';
	if (IsTaiWanSdk()) return "cdn_taiwan/" + version;
	if (IsKoreaSdk()) return "cdn_kr/" + version;
	if (code == 709) return "vietnam/cdn_android/" + version;
	if (IsOfficial(code) && code != 839) return "ad800/"; // they share one
	return code == -1 || IsNeedNewCDNPath(code) ? folder : "res/" + folder;
}

std::string qov_Download::GetLocalPath() {
	const std::string storage = CallJava_GetStorageDirectory();
	return storage.empty() ? "" : storage + Format("/qel2/%d/", GetClientADCode());
}

static std::string replaceSpaceChar(std::string text) {
	for (char& c : text)
		if (c == ' ' || c == '\t') c = '+';
	return text;
}

UpdateSettings qov_Download::GetUpdateSettings() {
	UpdateSettings settings;
	settings.url = At(GetUrlPath(), GetCheckPathHead());
	settings.folder = GetLocalPath();
	settings.appVersion = G_VERSION_CODE;
	settings.switches = {{kChatSwitch, &onlineChatFlag}, {"updateText", &updateTextType}, {"showReal", &regShowReal}, {"showBindPhone", &regShowBindPhone}};
	if (GetClientADCode() != 334) settings.switches.emplace_back("pay", &payType);

	const std::string device = CallJava_PhoneIMIE(), mac = CallJava_GetAndroidMacAddress();
	settings.package = CallJava_GetAPKFullPath();
	const std::string system = replaceSpaceChar(CallJava_GetAndroidVersion());
	settings.report = [start = GetServer("statistics", "zarn-ios/count_download_ios.php?"), end = Format("=%s=%d=%s=%s", mac, GetClientADCode(), device, system)](int event) {
		http::Request request;
		request.url = At(start, std::to_string(event) + end);
		http::send(request);
	};
	return settings;
}

int qov_Download::GetOnLineChatConfig() {
	static struct : Target {
		void OnAnswer(const http::Response& response) {
			onlineChatFlag = response.success ? StringHelper::StrToInt(response.body) : 0;
		}
	} asker;
	http::Request request;
	request.url = At(GetUrlPath(), GetCheckPathHead() + kChatSwitch);
	request.answered = {&asker, &decltype(asker)::OnAnswer};
	http::send(request); // the answer serves the next call: nobody waits for the network here
	return onlineChatFlag;
}

// ---- The count of installations

void qov_Download::RecordActiveAppNum(const Callback<bool>& answered) {
	static constexpr std::string_view kAcknowledgement = "activation was recorded.";
	static struct : Target {
		void OnAnswer(const http::Response& response) { answered(response.body.compare(0, kAcknowledgement.size(), kAcknowledgement) == 0); }
		Callback<bool> answered;
	} asker;
	asker.answered = answered;
	const std::string package = CallJava_GetAPKFullPath(), mac = CallJava_GetAndroidMacAddress(), system = CallJava_GetAndroidVersion();
	http::Request request;
	request.url = GetServer("activation", replaceSpaceChar(Format("kolv2/active.php?a=QEL_Version%s&b=%d&c=%s&e=%s&d=%s", GetClientVerion(), GetClientADCode(), package, mac, system)));
	request.connectSeconds = 6;
	request.answered = {&asker, &decltype(asker)::OnAnswer};
	http::send(request);
}
