#include "boot/device/NativeBridge.h"
#include "boot/device/CallJava.h"
#include "data/stores/CChat.h"
#include "data/stores/DataMgr.h"
#include "engine/platform/Java.h"
#include "shell/LuaMgr.h"
#include "tests/boot/Login.h"

using namespace engine;

TEST_CASE_FIXTURE(LoginTest, "device: is asked once for what doesn't change, and again while it can't answer") {
	struct Phone : JavaTable {
		Phone() { java::setBackEnd(this); }
		~Phone() { java::setBackEnd(nullptr); }
		void Answer(const char* method, const char* signature, java::Argument answer) {
			set(method, signature, [this, answer](const java::Arguments&) { return ++questions, answer; });
		}
		int questions = 0;
	} phone;
	const char *const kText = "()Ljava/lang/String;", *const kInt = "()I";
	AD_CODE = 1;
	for (int i = 0; i < 2; ++i) CHECK(CallJava_GetStorageDirectory() == "");
	CHECK(CallJava_GetAndroidVersion() == "");
	CHECK(CallJava_GetTimeZone() == 8);
	CHECK(CallJava_GetNetConnectType() == 3);

	phone.Answer("GetStorageDirectory", kText, "/a");
	phone.Answer("GetPhoneVersion", kText, "");
	phone.Answer("getIMIE", kText, "");
	phone.Answer("GetNetConnectType", kInt, 3);
	for (int i = 0; i < 2; ++i) {
		CHECK(CallJava_GetStorageDirectory() == "/a");
		CHECK(CallJava_GetAndroidVersion() == "+");
		CHECK(CallJava_PhoneIMIE() == (i == 0 ? "" : "+"));
		CHECK(CallJava_GetNetConnectType() == 3);
	}
	CHECK(phone.questions == 5);
	phone.Answer("GetNetConnectType", kInt, 1);
	for (int i = 0; i < 2; ++i) CHECK(CallJava_GetNetConnectType() == 1);
	CHECK(phone.questions == 6);

	phone.Answer("getLoginType", kInt, 2);
	for (auto [channel, type] : {std::pair(1, 2), {839, 0}, {8, 0}}) {
		AD_CODE = channel;
		CHECK(CallJava_getLoginType() == type);
	}
	CHECK(phone.questions == 7);
}

TEST_CASE_FIXTURE(LoginTest, "channels: hear of the hero that the login names, and of the pay server") {
	JavaTable phone;
	java::Arguments heard;
	const auto hear = [&](const java::Arguments& arguments) { return (heard = arguments).front(); };
	phone.set("submitGameInfo", "(Ljava/lang/String;II)V", hear);
	phone.set("submitRoleData", "(Ljava/lang/String;IILjava/lang/String;IILjava/lang/String;IILjava/lang/String;I)V", hear);
	Game();
	java::setBackEnd(&phone);
	UserConfig::GetInstance()->SetLastSelServerId(103, false);
	AD_CODE = 30;
	Reply(233, Body().UInt(9001));
	constexpr size_t kServer = 5;
	CHECK((heard.size() > kServer && heard[kServer] == java::Argument(9001)));
	AD_CODE = 601;
	Reply(1, Body().Byte(1).Byte(0).UInt(5).UInt(9).Text("Zhao").Byte(35).Zeros(3));
	CHECK((heard == java::Arguments{"Zhao", 35, 103}));
	java::setBackEnd(nullptr);
}

TEST_CASE_FIXTURE(LoginTest, "app: shares, recordings and payments come back to the game") {
	Start();
	NativeBridge_GoBackToShare(4);
	CHECK((Sent() == "" && GameScene::Current()->m_isShared)); // claimed once the hero has entered
	for (auto [channel, text] : {std::pair(709, ""), {705, ""}, {1, "hello"}}) {
		AD_CODE = channel;
		NativeBridge_talkAysText("hello");
		CHECK(DataMgr::GetInstance()->GetChat().GetVoice_ays_text() == text);
	}
	GameScene::Current()->m_isPaying = true;
	Reply(501, LoginInfo());
	CHECK(MyAccount().servers.empty());
	NativeBridge_GoPayFinish();
	Step();
	CHECK(MyAccount().servers.size() == 3);
}

TEST_CASE_FIXTURE(LoginTest, "app: back to the login, with nothing left of the account") {
	Start();
	Type(0, "player1");
	Type(1, "secret1");
	Tap(Screen(), 102);
	Reply(501, LoginInfo());
	Reply(1, Body().Byte(1).Byte(0).UInt(5).UInt(9).Text("Li").Zeros(4));
	Game();
	Connections();
	files::addSearchPath(m_folder.path());
	m_folder.write("lua/main.lua", "runs = (runs or 0) + 1");
	LuaMgr::GetInstance()->SetReady();
	GameScene::Current()->m_isPaying = true;
	for (int i = 0; i < 2; ++i) {
		const RefPtr<LoginMainLayer> before = Console();
		NativeBridge_GoBackToLogin();
		REQUIRE(Console());
		CHECK(Console() != before);
		CHECK(Connections() == "account:7300; ");
		Step(5);
		CHECK(Connections() == "");
	}
	const UserConfig& config = *UserConfig::GetInstance();
	CHECK((config.GetUserAccount() == "" && config.GetUserPassword() == "" && config.GetLastSelServerId() == 0));
	CHECK((MyAccount().accountId == -1 && MyAccount().servers.empty() && MyAccount().user.password == ""));
	CHECK(LuaMgr::GetInstance()->executeReadString("inner_server_host") == "127.0.0.1");
	CHECK(LuaMgr::GetInstance()->executeReadInt("runs") == 1); // in a new state each time
	Reply(501, LoginInfo());
	CHECK(MyAccount().servers.size() == 3); // the next player's login is heard, also after a pay page that never reported its end
	for (const std::string& line : LogLines()) CHECK(line.find("secret1") == std::string::npos);
}
