/*
 * Runs the game on a PC by playing the phone's side. The constructor picks a data folder, starts
 * the host with the game's application, fills one table with an answer for each Java method by
 * name and signature, and then makes that table the back end of the Java calls. From there a call
 * of the game ends in one of these lambdas, and some of them post a native callback in return.
 * announce needs the writable path and so comes after the constructor; the destructor takes
 * everything down again.
 */
#include "desktop/Device.h"
#include "boot/device/NativeBridge.h"
#include "engine/Director.h"
#include "engine/Host.h"
#include "engine/Log.h"
#include "engine/platform/Files.h"
#include "engine/platform/Java.h"
#include "engine/platform/Platform.h"
#include "sample/pictures/Pictures.h"
#include "shell/GameApplication.h"
#include <SDL.h>
#include <ctime>
#include <filesystem>

using namespace engine;

// The user's data folder, or one that is forgotten where there is none.
static std::string DataFolder() {
	// SDL allocates this string, so it is copied and then given back with SDL_free. It ends with a
	// separator, like the folder used in its place; the constructor relies on that.
	char* path = SDL_GetPrefPath(nullptr, "qov");
	std::string folder = path ? path : std::filesystem::temp_directory_path() / "qov/";
	SDL_free(path);
	return folder;
}

static int FreeMegabytes(const std::string& folder) {
	std::error_code problem;
	const auto space = std::filesystem::space(folder, problem);
	// The shift turns bytes into megabytes: 5368709120 becomes 5120. The upper bound keeps the
	// result within an int, and a folder that can't be queried counts as full.
	return problem ? 0 : int(std::min<uintmax_t>(space.available >> 20, 1 << 30));
}

static int HoursFromUtc() {
	const time_t now = time(nullptr);
	tm local{};
	localtime_r(&now, &local);
	// tm_gmtoff is in seconds east of UTC, and the division drops part hours towards zero: 19800
	// (5:30) gives 5, -12600 gives -3.
	return int(local.tm_gmtoff / 3600);
}

static JavaTable& Java() {
	static JavaTable table;
	return table;
}

// Returns 0 so that a handler can end with this call; each handler has to return a value, even for
// a method that is void in Java.
static int Show(const std::string& text) {
	platform::messageBox("Device", text);
	return 0;
}

// What the app's view does for the game.
static void AddView(bool hasScreen) {
	const char* const kTwoTexts = "(Ljava/lang/String;Ljava/lang/String;)V";
	Java().set("showKeyboard", "(ILjava/lang/String;IIIII)V", [](const java::Arguments&) {
		SDL_StartTextInput();
		return 0;
	});
	Java().set("hideKeyboard", "()V", [](const java::Arguments&) {
		SDL_StopTextInput();
		return 0;
	});
	Java().set("reportEvent", kTwoTexts, [](const java::Arguments& arguments) {
		LogInfo("analytics: %s", std::get<std::string>(arguments[0]).c_str());
		return 0;
	});
	// The box below blocks until somebody closes it, so it is registered only where there is a
	// screen.
	if (!hasScreen) return;
	Java().set("showMessageBox", kTwoTexts, [](const java::Arguments& arguments) {
		const std::string &title = std::get<std::string>(arguments[0]), &text = std::get<std::string>(arguments[1]);
		return SDL_ShowSimpleMessageBox(SDL_MESSAGEBOX_INFORMATION, title.c_str(), text.c_str(), nullptr);
	});
}

// What the player would do in other apps. There he always agrees.
static void AddOtherApps() {
	// Empty until one of the login methods is called; getSid and getToken then both return it.
	// Being static, it can be used by lambdas that capture nothing.
	static std::string s_player; // logged in there
	const char *const kText = "()Ljava/lang/String;", *const kNothing = "()V";
	for (const char* method : {"keshLogin", "zephLogin", "goKeshlogin", "goZephlogin", "goSDKLogin"})
		Java().set(method, kNothing, [](const java::Arguments&) { return s_player = "player"; });
	for (const char* method : {"getSid", "getToken"})
		Java().set(method, kText, [](const java::Arguments&) { return s_player; });
	for (const char* method : {"shareToZeph", "shareTextToTavlo", "showBitmapToTavlo"})
		Java().set(method, "(II)V", [](const java::Arguments& arguments) {
			// Posted, so that the game gets the answer after its own call has returned, as it
			// would from another app. The kind is copied because the arguments may be gone by
			// then.
			director().post([kind = std::get<int>(arguments[1])] { NativeBridge_GoBackToShare(kind); });
			return 0;
		});
	// Serves both signatures below, since the third argument is an int in each.
	const auto pay = [](const java::Arguments& arguments) {
		Show("Here you would pay " + std::to_string(std::get<int>(arguments[2])) + '.');
		director().post(NativeBridge_GoPayFinish);
		return 0;
	};
	for (const char* method : {"goDunsaPay", "goKeshPay"}) Java().set(method, "(IIILjava/lang/String;Ljava/lang/String;)V", pay);
	Java().set("goDrovanePay", "(III)V", pay);

	Java().set("goWebview", "(Ljava/lang/String;I)V", [](const java::Arguments& arguments) { return Show("Web page " + std::get<std::string>(arguments[0])); });
	Java().set("openWebview", "(I)V", [](const java::Arguments& arguments) { return Show("Web page " + std::to_string(std::get<int>(arguments[0]))); });
	Java().set("StartInstall", kNothing, [](const java::Arguments&) { return Show("Here the new version would be installed."); });
}

static std::string NewFolder() {
	// mkdtemp writes the unique letters over the six X in the string's own buffer, so path holds
	// the real name afterwards.
	std::string path = std::filesystem::temp_directory_path() / "qov-XXXXXX";
	return mkdtemp(path.data()) ? path + '/' : path;
}

Device::Device(bool hasScreen, const std::string& content) : m_forgotten(hasScreen ? "" : NewFolder()) {
	const std::string folder = hasScreen ? DataFolder() : m_forgotten;
	host::start(std::make_unique<GameApplication>(), content, folder);
	SamplePictures::Install();

	const auto answer = [](const char* method, const char* signature, java::Argument value) {
		Java().set(method, signature, [value](const java::Arguments&) { return value; });
	};
	const char *const kText = "()Ljava/lang/String;", *const kInt = "()I";
	// Drops the separator at the end, which the other uses of folder need.
	answer("GetStorageDirectory", kText, folder.substr(0, folder.size() - 1));
	answer("GetAPKFullPath", kText, content + ".apk");
	answer("GetPhoneVersion", kText, std::string("PC"));
	answer("GetPhoneMacAddress", kText, std::string("02:00:00:00:00:01"));
	answer("GetPhonePanelRatio", kText, std::string("960*640"));
	answer("getIMIE", kText, std::string("PC"));
	answer("getNetworkInfo", kText, std::string("WIFI"));
	answer("GetNetConnectType", kInt, 1); // Wi-Fi
	answer("getTimeZone", kInt, HoursFromUtc());
	// Worked out at each call, unlike the fixed answers above, because the free space changes
	// while the game writes.
	Java().set("GetStorageAvailaleSize", kInt, [folder](const java::Arguments&) { return FreeMegabytes(folder); });
	AddView(hasScreen);
	AddOtherApps();
	// Comes last, so that no call meets a half-filled table.
	java::setBackEnd(&Java());
}

void Device::announce(const std::string& host, int port) const {
	static const char kConfig[] = "config_ip_version.lua";
	std::string config;
	files::readText(kConfig, config);
	// The new lines go after the original text: in Lua a later assignment to the same name
	// replaces the earlier one, and settings not named here keep their values.
	config += "\nis_inner_server_ip = true\ninner_server_host = \"" + host + "\"\ninner_server_port = " + std::to_string(port) + '\n';
	for (const char* service : {"update_service", "resource_cdn", "taiwan_cdn", "korea_cdn", "channel211_cdn", "vietnam_cdn", "publisher_cdn", "statistics", "voice_service"})
		config += std::string(service) + " = \"http://" + host + ':' + std::to_string(port) + "/\"\n";
	const std::string folder = files::writablePath() + "server/";
	// The folder joins the search path only when the copy was written, so a failed write leaves
	// the search as it was.
	if (files::write(folder + kConfig, config.data(), config.size())) files::addSearchPath(folder);
}

Device::~Device() {
	// The game ends first, while the Java answers and the pictures are still there for it. Its
	// folder goes last, and the error code keeps a failed removal from throwing out of the
	// destructor.
	host::end();
	java::setBackEnd(nullptr);
	SamplePictures::Remove();
	std::error_code problem;
	if (!m_forgotten.empty()) std::filesystem::remove_all(m_forgotten, problem);
}
