/*
 * Runs the game's very first scene against a local web server and a made-up phone, from copying
 * the package's files through the update checks to the game scene or a question. The fixture
 * points the update and statistics addresses at its own server, whose answers a test sets by name
 * with Put and Drop. Open shows the scene and StepOn runs it until a note asks something or the
 * game has come; Asks then compares the note's text. Files copied and flags saved last beyond a
 * scene, so a second Open in the same test is not a first start unless both are removed.
 */
#include "boot/device/CallJava.h"
#include "boot/update/qov_Download.h"
#include "boot/update/qov_check_version.h"
#include "engine/Effects.h"
#include "engine/platform/Http.h"
#include "engine/platform/Java.h"
#include "shell/LuaMgr.h"
#include "tests/boot/Login.h"
#include "tests/boot/Package.h"
#include "tests/support/HttpServer.h"
#include <mutex>
#include <thread>

using namespace engine;

namespace {

// A phone on which the game starts for the first time, and an update server.
struct FirstSceneTest : LoginTest {
	FirstSceneTest() {
		// Without the separator at its end, which the folder's own path has.
		phone.set("GetStorageDirectory", "()Ljava/lang/String;", [this](const java::Arguments&) { return folder.substr(0, folder.size() - 1); });
		phone.set("GetAPKFullPath", "()Ljava/lang/String;", [](const java::Arguments&) { return SamplePackage() + std::string(".apk"); });
		phone.set("GetNetConnectType", "()I", [this](const java::Arguments&) { return network; });
		phone.set("GetStorageAvailaleSize", "()I", [this](const java::Arguments&) { return megabytes; });
		phone.set("StartInstall", "()V", [this](const java::Arguments&) { return ++installs; });
		phone.set("GetPhoneMacAddress", "()Ljava/lang/String;", [](const java::Arguments&) { return "secret-mac"; });
		phone.set("getIMIE", "()Ljava/lang/String;", [](const java::Arguments&) { return "secret-imei"; });
		java::setBackEnd(&phone);
		Start();
		// Both addresses lead to the local server, which has to be listening already; it is a
		// member, so it is up before this body runs.
		const std::string address = "\"" + server.url() + "\"\n";
		LuaMgr::GetInstance()->executeScriptFile(m_folder.write("addresses.lua", "update_service = " + address + "statistics = " + address));
		// The plain case: no newer package and no update, so a scene that is opened now goes
		// through to the game.
		Put("package_check", "version=0|md5=|path=none");
		Put("resource_max", "3");
		Put("next_check", "current_version=1|update=0|resource_md5=|resource_path=|total_number=0|next_version=1|next_checkpath=next_check");
	}
	~FirstSceneTest() {
		// The scene goes first, while the downloads and the phone it uses are still there; then
		// the downloads stop, and the phone is taken out before its table is destroyed.
		director().clear();
		http::shutDown();
		java::setBackEnd(nullptr);
		qov_Download::updateTextType = 0;
		// Runs after every test of this fixture, so any log line that shows the phone's address or
		// number fails it.
		for (const std::string& line : LogLines()) CHECK(line.find("secret") == std::string::npos); // the statistics' addresses hold both
	}

	void Put(const std::string& name, const std::string& text) {
		// The server reads the answers while the test changes them, so both sides take the lock.
		std::lock_guard<std::mutex> held(lock);
		answers[name] = text;
	}
	void Drop(const std::string& name) {
		std::lock_guard<std::mutex> held(lock);
		answers.erase(name);
	}
	// An update from one version to the next; its checksum is given because the packages never change.
	void PutStep(int version, const std::string& name, const char* md5) {
		// Three million spaces make the download large enough to be broken off and watched; with
		// the name they come to 2.86 MB. The same file in both updates shows which one was applied
		// last.
		Put(name + ".res", Package().Folder("lua").File("step.txt", name + std::string(3000000, ' ')).bytes);
		// The updates form a chain: version 1 is described by next_check, which names c2 as the
		// next file, version 2 by c2, which names c3, and so on. The chain needs a last file with
		// update=0.
		Put(version == 1 ? "next_check" : "c" + std::to_string(version), "current_version=" + std::to_string(version) + "|update=1|resource_md5=" + md5 + "|resource_path=" + server.url("/" + name + ".res") + "|total_number=1|next_version=" + std::to_string(version + 1) + "|next_checkpath=c" + std::to_string(version + 1));
	}

	void Open() {
		director().runScene(qov_check_version::scene());
		Step();
		// Forgets the connections made so far, so that a test sees those the scene makes.
		Connections();
	}
	// Null once another scene has taken over, since the cast then fails; this is how the tests
	// tell that the first scene is finished.
	qov_check_version* First() { return dynamic_cast<qov_check_version*>(director().scene()->childAt(0)); }
	Node* Note() { return First() ? First()->childByTag(200) : nullptr; }
	// Runs frames until a note asks something, or the game scene has come.
	void StepOn() {
		// Steps at least once, so that a tap just made can take effect before the note is looked
		// for. It has no time limit: a scene that neither asks nor ends keeps the test running.
		do {
			Step(0.5f);
			std::this_thread::yield();
		} while (First() && !Note());
	}
	// The note may break a text elsewhere than the string table does, so spaces and bars are
	// removed from both before they are compared.
	static std::string Letters(const std::string& text) { // however its lines are broken
		std::string letters;
		for (char c : text)
			if (c != ' ' && c != '|') letters += c;
		return letters;
	}
	bool Asks(int textId) { return Letters(TextsOf(Note())).find(Letters(Str(textId))) != std::string::npos; }

	const TempFolder storage;
	const std::string folder = storage.path();
	JavaTable phone;
	int network = 1, megabytes = 500, installs = 0;
	std::mutex lock;
	std::map<std::string, std::string> answers; // by the last part of the path
	int64_t cutAfter = -1; // the next package breaks off there
	// Declared last and so destroyed first, while the lock and the answers its handler uses still
	// exist.
	HttpServer server{[this](const HttpServer::Request& request) {
		std::lock_guard<std::mutex> held(lock);
		const std::string path = request.path.substr(0, request.path.find('?'));
		// The folder and the query play no part: "/update/channel/ad800/next_check?x" is looked up
		// as "next_check". A name without an answer gives 404.
		const auto found = answers.find(path.substr(path.rfind('/') + 1));
		if (found == answers.end()) return HttpServer::Answer{"", 404};
		HttpServer::Answer answer{found->second};
		// The exchange sets the limit back to -1, so one download is cut and its next try runs to
		// the end. A request other than GET does not use it up.
		if (request.method == "GET" && path.find(".res") != std::string::npos) answer.cutAfter = std::exchange(cutAfter, -1);
		return answer;
	}};
};

}

TEST_CASE_FIXTURE(FirstSceneTest, "first scene: copies what the package holds, looks for updates and enters the game") {
	Open();
	Shot("first_start");
	StepOn();
	CHECK(director().scene() == GameScene::Current());
	CHECK(Connections() == "account:7300; ");
	std::string text;
	CHECK(files::readText("copied/readme.txt", text)); // the game reads what was copied
	CHECK(UserConfig::GetInstance()->GetCopyResoureFlag() == "CopyResoureFlag");
	// Both of the phone's numbers travel in this address, which is why the destructor searches the
	// log for them.
	CHECK(server.requests().front().path.find("/count_download_ios.php?1=secret-mac=1=secret-imei=") != std::string::npos);
	for (const HttpServer::Request& request : server.requests())
		if (request.path.find("count") == std::string::npos) CHECK(request.path.find("/update/channel/ad800/") == 0);

	// Deletes a copied file but not the saved flag; if the scene copied again, the file would be
	// back.
	std::filesystem::remove(folder + "qel2/1/copied/readme.txt");
	Open(); // nothing is copied again
	StepOn();
	CHECK(director().scene() == GameScene::Current());
	CHECK_FALSE(std::filesystem::exists(folder + "qel2/1/copied/readme.txt"));
}

TEST_CASE_FIXTURE(FirstSceneTest, "first scene: asks before the first update, and loads the next ones without a question") {
	PutStep(1, "one", "2c9b2ac0ad1a9d8b47f2e0bd5b9b6a1f");
	Open();
	StepOn();
	CHECK(Asks(22215));
	Shot("first_offer");
	// One mebibyte, which the progress line shows as 1.00MB of 2.86MB while the scene waits to try
	// again.
	cutAfter = 1 << 20;
	ExpectError("Check MD5 Error!");
	Tap(Note(), 101);
	while (!::Shows(First(), "1.00MB/2.86MB, 10KB/s")) Step(0.5f); // until the next try
	Shot("first_loading");
	StepOn();
	CHECK(Asks(22231)); // that checksum was wrong
	// The same package with its right checksum, followed by a second update and the end of the
	// chain. After the one tap no further question may stop StepOn before the game.
	PutStep(1, "one", "d6710defda5e20cba434ff90e92eb8b8");
	PutStep(2, "two", "dc4de9f09017f71255bc4beee84179b8");
	Put("c3", "current_version=3|update=0|resource_md5=|resource_path=|total_number=0|next_version=3|next_checkpath=c3");
	Tap(Note(), 101);
	StepOn();
	CHECK(director().scene() == GameScene::Current());
	std::string text;
	CHECK(files::readText("lua/step.txt", text));
	CHECK(text.substr(0, 3) == "two");
}

TEST_CASE_FIXTURE(FirstSceneTest, "first scene: says why it can't go on") {
	const struct {
		int network, megabytes;
		const char* missing; // on the server
		int wording, text;
	} kCases[] = {
		{3, 500, "", 0, 22201},
		{1, 119, "", 0, 22207},
		{1, 500, "resource_max", 0, 22219},
		{2, 500, "", 0, 22244},
		{2, 500, "", 1, 22245},
		{1, 500, "package_check", 0, 22219},
	};
	for (const auto& one : kCases) {
		CAPTURE(one.text);
		// Makes this a first start again: both the copied files and what the device remembers have
		// to go.
		std::filesystem::remove_all(folder + "qel2");
		ForgetDevice();
		network = one.network;
		megabytes = one.megabytes;
		Put("updateText", std::to_string(one.wording));
		// The cases that drop nothing are offered package version 100, which leads to the
		// questions for network 2. Those with a missing file get version 0, so that the missing
		// file is what stops them.
		Put("package_check", *one.missing ? "version=0|md5=|path=none" : "version=100|md5=|path=none");
		// Comes after the Put, which would otherwise bring package_check back; an empty name
		// removes nothing. A dropped resource_max stays away for the later cases too.
		Drop(one.missing);
		Open();
		StepOn();
		CHECK(Asks(one.text));
		director().backKey();
		CHECK_FALSE(First()->childByTag(100)); // the note comes first
	}
	// Puts back what the cases took away. The last case left network 1 and 500 megabytes, so the
	// new try can succeed.
	Put("package_check", "version=0|md5=|path=none");
	Put("resource_max", "3");
	Tap(Note(), 101); // tries again
	director().backKey();
	Step();
	CHECK(First()->childByTag(100));
	Shot("first_leave");
	// The question about leaving does not hold up the scene, which goes on to the game behind it.
	StepOn();
	CHECK_FALSE(First());
}

TEST_CASE_FIXTURE(FirstSceneTest, "first scene: a check file that goes bad after the offer is a failed download") {
	PutStep(1, "one", "d6710defda5e20cba434ff90e92eb8b8");
	Open();
	StepOn();
	// The scene reads the check file again once the offer is accepted, so the bad text is met then
	// and reported as a failed download.
	Put("next_check", "nonsense");
	ExpectError("SplitLine error");
	Tap(Note(), 101);
	StepOn();
	CHECK(Asks(22229));
}

TEST_CASE_FIXTURE(FirstSceneTest, "first scene: an updated copy of the configuration tells the version, unless the app is newer") {
	for (const auto& [updated, expected] : {std::pair(6, 6), {4, 5}}) {
		// Set anew for each round, as the scene may have raised it: 6 in the copy beats the app's
		// 5, but 4 does not.
		G_VERSION_CODE = 5;
		storage.write("qel2/1/config_ip_version.lua", "g_version_code = " + std::to_string(updated));
		Open();
		StepOn();
		const std::string version = std::to_string(expected);
		CHECK(qov_Download::GetClientVerion() == version);
	}
	G_VERSION_CODE = 0;
}

TEST_CASE_FIXTURE(FirstSceneTest, "update server: the chat's switch is the one fetched last, and off after a failure") {
	Put("onlinechat", "1");
	// The call returns the value known so far and starts a fetch whose result arrives later in
	// onlineChatFlag. So it still says 0 here, and still 1 after the answer has been removed.
	CHECK(qov_Download::GetOnLineChatConfig() == 0);
	while (onlineChatFlag == 0) Step();
	Drop("onlinechat");
	CHECK(qov_Download::GetOnLineChatConfig() == 1);
	while (onlineChatFlag == 1) Step();
}

TEST_CASE_FIXTURE(FirstSceneTest, "activation: counted only when the server says so") {
	struct Listener : Target {
		void OnAnswer(bool counted) { answer = counted; }
		// Empty until the callback has come, which keeps "not yet" apart from "not counted".
		std::optional<bool> answer;
	};
	LuaMgr::GetInstance()->executeScriptFile(m_folder.write("activation.lua", "activation = '" + server.url() + "'"));
	phone.set("GetPhoneVersion", "()Ljava/lang/String;", [](const java::Arguments&) { return "9 b"; });
	for (const bool isCounted : {true, false}) {
		Put("active.php", isCounted ? "activation was recorded. Thanks" : "activation");
		Listener listener;
		qov_Download::RecordActiveAppNum({&listener, &Listener::OnAnswer});
		while (!listener.answer) Step();
		CHECK(listener.answer == isCounted);
	}
	CHECK(server.requests().back().path == "/kolv2/active.php?a=QEL_Version" + qov_Download::GetClientVerion() + "&b=1&c=" + SamplePackage() + ".apk&e=secret-mac&d=9+b");
}

TEST_CASE("edition: where its updates lie") {
	const TempFolder folder;
	std::string addresses;
	// Gives each address its own name as its value, so the start of a result shows which one was
	// chosen.
	for (const char* name : {"update_service", "resource_cdn", "taiwan_cdn", "korea_cdn", "channel211_cdn", "vietnam_cdn"}) addresses += std::string(name) + "=\"" + name + "/\"\n";
	LuaMgr::GetInstance()->executeScriptFile(folder.write("addresses.lua", addresses));
	files::setPackage(folder.path()); // without a channel code of its own, for 0
	const int version = std::exchange(G_VERSION_CODE, 12);
	// Codes 1 and 800 share the folder ad800, and codes 0 and 35 have no address at all. The
	// version, 12 here, is part of the path for 700, 706 and 709.
	const struct {
		int code;
		const char* url;
	} kCases[] = {
		{1, "update_service/update/channel/ad800/"},
		{34, "update_service/update/channel/ad34/"},
		{327, "update_service/update/channel/ad327/"},
		{800, "update_service/update/channel/ad800/"},
		{839, "update_service/update/channel/ad839/"},
		{-1, "update_service/update/ad-1/"},
		{205, "resource_cdn/res/ad205/"},
		{308, "resource_cdn/res/ad308/"},
		{312, "resource_cdn/res/ad312/"},
		{323, "resource_cdn/res/ad323/"},
		{700, "taiwan_cdn/cdn_taiwan/ad700/v12/"},
		{706, "korea_cdn/cdn_kr/ad706/v12/"},
		{211, "channel211_cdn/res/ad211/"},
		{709, "vietnam_cdn/vietnam/cdn_android/ad709/v12/"},
		{35, ""},
		{0, ""},
	};
	for (const auto& one : kCases) {
		CAPTURE(one.code);
		AD_CODE = one.code;
		CHECK(qov_Download::GetUpdateSettings().url == one.url);
	}
	AD_CODE = 1;
	G_VERSION_CODE = version;
}
