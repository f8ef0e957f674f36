/*
 * Tests both directions between the game and the Java side of the Android app. Questions and
 * reports go out through the back end given to java::setBackEnd, where the tests answer, count or
 * record them. Calls to NativeBridge_ functions come in as if from Java and act on the running
 * GameScene, or wait until there is one. AD_CODE decides in many places whether something is
 * asked, reported or taken in, so it is set just before the step it is meant for.
 */
#include "boot/device/NativeBridge.h"
#include "boot/device/CallJava.h"
#include "data/records/Activity.h"
#include "data/stores/CChat.h"
#include "data/stores/CHero.h"
#include "data/stores/DataMgr.h"
#include "engine/platform/Java.h"
#include "shell/LuaMgr.h"
#include "tests/boot/Login.h"
#include "tests/support/JavaCalls.h"

using namespace engine;

TEST_CASE_FIXTURE(LoginTest, "device: is asked once for what doesn't change, and again while it can't answer") {
	struct Phone : JavaTable {
		Phone() { java::setBackEnd(this); }
		// The back end is a global pointer, and it must not outlive this local object.
		~Phone() { java::setBackEnd(nullptr); }
		// The comma expression counts the question and then returns the answer, so the totals
		// below show which values were remembered.
		void Answer(const char* method, const char* signature, java::Argument answer) {
			set(method, signature, [this, answer](const java::Arguments&) { return ++questions, answer; });
		}
		int questions = 0;
	} phone;
	const char *const kText = "()Ljava/lang/String;", *const kInt = "()I";
	AD_CODE = 1;
	// No method has an answer yet, so the fallbacks come back. They must not be remembered, or the
	// directory given below would go unnoticed.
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
	// The directory, the version and getIMIE are asked once each and the connection type twice,
	// which makes five. A type of 3 is asked for again, while the 1 that follows is kept after a
	// single question.
	CHECK(phone.questions == 5);
	phone.Answer("GetNetConnectType", kInt, 1);
	for (int i = 0; i < 2; ++i) CHECK(CallJava_GetNetConnectType() == 1);
	CHECK(phone.questions == 6);

	phone.Answer("getLoginType", kInt, 2);
	for (auto [channel, type] : {std::pair(1, 2), {839, 0}, {8, 0}}) {
		AD_CODE = channel;
		CHECK(CallJava_getLoginType() == type);
	}
	// One question more for three channels: 839 and 8 get their 0 without asking the phone.
	CHECK(phone.questions == 7);
}

TEST_CASE_FIXTURE(LoginTest, "channels: each hears of the player what it wants to know") {
	JavaCalls phone;
	phone.m_only = "submit";
	// Taking the record also empties it, so each check sees just the calls since the one before.
	const auto heard = [&] { return std::exchange(phone.m_calls, ""); };
	Start();
	UserConfig& config = *UserConfig::GetInstance();
	config.SetLastSelServerId(103, false);
	config.SetLastSelServerName("Server3", false);
	config.setCreateTime(1500000000);
	java::setBackEnd(&phone);
	AD_CODE = 33;
	Reply(501, LoginInfo()); // 77, as the account server knows the player
	CHECK(heard() == "submitRoleData enterServer 77 0  0 103 Server3 0 0  1500000000 0;");

	// Without a back end, nothing of the way into the game is recorded under the wrong channel.
	java::setBackEnd(nullptr);
	AD_CODE = 1;
	Game();
	java::setBackEnd(&phone);
	AD_CODE = 601;
	Reply(1, Body().Byte(1).Byte(0).UInt(5).UInt(9).Text("Zhao").Byte(1).Byte(2).Byte(35).Byte(4)); // 5 to the game server
	CHECK(heard() == "submitGameInfo Zhao 35 103;");
	Reply(400, Body().Byte(1).Text("10.0.0.2").UInt(80).UInt(88).Text("ticket").UInt(104)); // 88 to the one where many meet
	// The 3600 comes back as the last number of the reports below. From the answer before it,
	// neither the 88 nor the 104 does: the player stays 5 and his server 103.
	Reply(206, Body().UInt(3600));

	HeroData& me = MyHero();
	me.id = 9;
	me.name = "Zhao";
	me.level = 20;
	me.vipLevel = 0;
	me.FactionName = "Pines";
	me.DetailData.yuanbao = 60;
	// This differs from the hero's own level on purpose: a level-up is reported with 21 and as 1
	// in the field after the server's name, the other events with 20.
	DataMgr::GetInstance()->Getm_LevelUpInfo().newLevel = 21;
	const struct {
		int channel;
		RoleEvent event;
		const char* calls;
	} kCases[] = {
		{5, RoleEvent::Created, "submitRoleData createRole 5 9 Zhao 20 103 Server3 0 60 Pines 1500000000 3600;"},
		{839, RoleEvent::Created, "submitRegistration ARD_839 1;"},
		{5, RoleEvent::LevelUp, "submitRoleData levelUp 5 9 Zhao 21 103 Server3 1 60 Pines 1500000000 3600;"},
		{23, RoleEvent::LevelUp, "submitRoleData default 5 9 Zhao 21 103 Server3 1 60 Pines 1500000000 3600;"},
		{7, RoleEvent::LevelUp, ""},
	};
	for (const auto& one : kCases) {
		CAPTURE(one.channel);
		AD_CODE = one.channel;
		ReportRole(one.event);
		CHECK(heard() == one.calls);
	}
	AD_CODE = 30;
	Reply(233, Body().UInt(9001));
	// For this report the 9001 takes the place of the server's id, while the name stays that of
	// the last server.
	CHECK(heard() == "submitRoleData payServer 5 9 Zhao 20 9001 Server3 0 60 Pines 1500000000 3600;");
}

TEST_CASE_FIXTURE(LoginTest, "app: shares, recordings and payments come back to the game") {
	Start();
	NativeBridge_GoBackToShare(4);
	CHECK((Sent() == "" && GameScene::Current()->m_isShared)); // claimed once the hero has entered
	// Channel 1 has to be last: the text it stores would still be there for the two that ignore
	// what was said.
	for (auto [channel, text] : {std::pair(709, ""), {705, ""}, {1, "hello"}}) {
		AD_CODE = channel;
		NativeBridge_talkAysText("hello");
		CHECK(DataMgr::GetInstance()->GetChat().GetVoice_ays_text() == text);
	}
	GameScene::Current()->m_isPaying = true;
	Reply(501, LoginInfo());
	// While a payment is open, the login's answer waits. It is taken in a step after the payment
	// has ended, not dropped.
	CHECK(MyAccount().servers.empty());
	NativeBridge_GoPayFinish();
	Step();
	CHECK(MyAccount().servers.size() == 3);
}

TEST_CASE_FIXTURE(LoginTest, "app: what Java reports during the first scene waits for the game's") {
	UserConfig::GetInstance()->SetUserAccount("player1", false);
	NativeBridge_GoBackToLogin();
	NativeBridge_GoBackToShare(4);
	NativeBridge_talkAysText("hello");
	NativeBridge_GoPayFinish();
	REQUIRE_FALSE(GameScene::Current()); // it would read what the first scene is about to replace
	Start();
	Step();
	CHECK(UserConfig::GetInstance()->GetUserAccount() == "");
	CHECK(Console());
	CHECK(GameScene::Current()->m_isShared);
	// Going back to the login and starting the game both want the account server, yet one
	// connection is made.
	CHECK(Connections() == "account:7300; ");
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
	// The script counts its runs within one Lua state. After two returns to the login the count is
	// still 1, which it couldn't be if the state had been kept.
	m_folder.write("lua/main.lua", "runs = (runs or 0) + 1");
	m_folder.write("config_ip_version.lua", "g_version_code = 77"); // an update that names no server
	LuaMgr::GetInstance()->SetReady();
	GameScene::Current()->m_isPaying = true;
	for (int i = 0; i < 2; ++i) {
		// The old console is held so that its memory can't be used for the new one, which would
		// make the two pointers equal.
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
	CHECK((MyAccount().loginAccountId == -1 && MyAccount().servers.empty() && MyAccount().user.password == ""));
	CHECK(LuaMgr::GetInstance()->executeReadString("inner_server_host") == "127.0.0.1");
	CHECK(LuaMgr::GetInstance()->executeReadInt("g_version_code") == 77);
	CHECK(LuaMgr::GetInstance()->executeReadInt("runs") == 1); // in a new state each time
	Reply(501, LoginInfo());
	CHECK(MyAccount().servers.size() == 3); // the next player's login is heard, also after a pay page that never reported its end
	// The password was typed, sent and forgotten again, and no line of the log may have kept it.
	for (const std::string& line : LogLines()) CHECK(line.find("secret1") == std::string::npos);
}
