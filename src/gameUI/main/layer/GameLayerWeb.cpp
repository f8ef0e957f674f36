/*
 * Opens and closes the web page through the Java bridge and sends two HTTP requests whose answers
 * come back later to methods of the game layer. Both requests are built by To, which pairs the
 * address with the method that takes the answer. One answer can raise m_showWebLayer, the other is
 * written as a picture file into the download folder. A failed request changes nothing in either
 * case.
 */
#include "boot/device/CallJava.h"
#include "boot/update/qov_Download.h"
#include "engine/Log.h"
#include "engine/platform/Files.h"
#include "engine/platform/Http.h"
#include "gameUI/main/layer/GameLayer.h"
#include "shell/Format.h"
#include "shell/LuaMgr.h"
#include "shell/UserConfig.h"
#include "shell/helpers/SystemHelper.h"
#include <json/json.h>

using namespace engine;

// 8 << 20 is 8 * 1,048,576 = 8,388,608 bytes. It bounds the picture's body; requestHttpData sets
// no bound of its own.
static const size_t kLargestPicture = 8 << 20;

static http::Request To(const std::string& url, const Callback<const http::Response&>& answered) {
	http::Request request;
	request.url = url;
	request.answered = answered;
	return request;
}

// ---- The web page

void GameLayer::goWeb(const std::string& address, int mode) { CallJava_goWebView(address, mode); }
void GameLayer::exitWebView(const std::string&) { CallJava_exitWebView(); }
void GameLayer::requestHttpData(const std::string& address) { http::send(To(address, {this, &GameLayer::requestCallBack})); }

// {"status": "success"}
static bool SaysSuccess(const std::string& text) {
	const std::unique_ptr<Json::CharReader> reader(Json::CharReaderBuilder().newCharReader());
	Json::Value answer;
	try {
		// isObject must come before the lookup, because JsonCpp does not allow a lookup by name in
		// an array or a number. An object without "status" gives a null value, which differs from
		// "success", so the result is false.
		return reader->parse(text.data(), text.data() + text.size(), &answer, nullptr) && answer.isObject() && answer["status"] == "success";
	} catch (const Json::Exception&) { // too deep
		return false;
	}
}

void GameLayer::requestCallBack(const http::Response& answer) {
	LogInfo("requestCallBack:%d", answer.success);
	// Any other answer leaves the flag as it was; it is not set back to false here.
	if (answer.success && SaysSuccess(answer.body)) m_showWebLayer = true;
}

// ---- The server's picture

// Where it lies stands in config_ip_version.lua: picture_host = "https://…/". An edition without one has no picture.
void GameLayer::requestPicHttp() {
	const std::string host = LuaMgr::GetInstance()->executeReadString("picture_host");
	if (host.empty()) return;
	const std::string tick = std::to_string(int64_t(SystemHelper::GetCurTick())); // gets past caches
	// For server 7 the path ends in download/taozhuang7.png? followed by the tick.
	http::Request request = To(host + Format("download/taozhuang%d.png?", UserConfig::GetInstance()->GetLastSelServerId()) + tick, {this, &GameLayer::requestPicCallBack});
	request.largestBody = kLargestPicture;
	http::send(request);
}

void GameLayer::requestPicCallBack(const http::Response& answer) {
	const std::string folder = qov_Download::GetLocalPath();
	// An empty folder would turn the path into a relative one, so nothing is written then.
	if (answer.success && !folder.empty()) files::write(folder + "UI/download_image.qelp", answer.body.data(), answer.body.size());
}
