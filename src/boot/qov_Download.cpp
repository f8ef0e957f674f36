/*
 * Finds out the channel code of this build and answers questions about the edition from it.
 * GetClientADCode reads the code once and keeps it in AD_CODE, where 0 means not known yet. The
 * other checks compare that code with fixed lists, so a new channel has to be entered in each list
 * that concerns it.
 */
#include "boot/qov_Download.h"
#include "boot/CallJava.h"
#include "data/tables/DataConsts.h"
#include "engine/Files.h"
#include "shell/StringHelper.h"
#include <algorithm>
#include <thread>

std::atomic<int> AD_CODE{0}, onlineChatFlag{0};
std::atomic<int> qov_Download::regShowReal{0}, qov_Download::regShowBindPhone{0};

static const char kConfig[] = "config.md", kKey[] = "ad_code =";
static const size_t kLongestConfig = 127;

static bool IsOfficial(int code) { return code == 1 || code == 301 || code == 306 || code > 799; }

static int ReadCode() {
	// A path that comes back unchanged means the file wasn't found. The 0 isn't kept as an answer,
	// so the next call on the main thread tries again.
	if (engine::files::fullPath(kConfig) == kConfig) return 0; // asked for again, it may have come
	std::string text;
	engine::files::readText(kConfig, text);
	const size_t at = text.substr(0, kLongestConfig).find(kKey);
	// The number follows the key within the first 127 bytes: "ad_code =205" gives 205. A file
	// without the key counts as channel 1. The -1 leaves out the key's closing zero byte.
	const int code = at == std::string::npos ? 1 : StringHelper::StrToInt(text.substr(at + sizeof(kKey) - 1, kLongestConfig - at));
	const int fromJava = IsOfficial(code) ? CallJava_GetAdCode() : 0; // one package serves several official editions
	return fromJava ? fromJava : code;
}

int qov_Download::GetClientADCode() {
	static const std::thread::id mainThread = std::this_thread::get_id(); // it asks first; Java can't be asked on another
	// Other threads get 0 until the main thread has read the code.
	if (AD_CODE == 0 && std::this_thread::get_id() == mainThread) AD_CODE = ReadCode();
	return AD_CODE;
}

bool qov_Download::IsChannel(std::initializer_list<int> codes) { return std::find(codes.begin(), codes.end(), GetClientADCode()) != codes.end(); }

int qov_Download::GetRegistrationCode() {
	const int code = GetClientADCode();
	// The listed channels register under their own code, the others with a 1 behind it: 205
	// becomes 2051.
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
// Lists the exceptions, so an unlisted code, even the 0 of an unread one, counts as an SDK login.
bool qov_Download::IsSDKLogin() { return !IsChannel({-1, 1, 19, 100, 101, 102, 103, 308, 309, 311, 313, 318, 320, 321, 325, 326, 327, 335, 339, 340, 342, 343}); }
bool qov_Download::IsSDKExit() { return IsChannel({3, 4, 5, 10, 11, 23, 26, 28, 30, 31, 32, 34, 35, 37, 312, 328, 341, 601}); }
// The second half matters for codes such as 301 or 800, which IsSDKLogin also accepts.
bool qov_Download::HasOwnAccounts() { return !IsSDKLogin() || IsBrelmOfficial(); }
bool qov_Download::IsNeedPopupRegisterPage() { return IsChannel({1, 318, 325, 327, 335, 339, 340, 342, 343}); }
