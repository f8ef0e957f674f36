/*
 * Checks the account requests byte for byte, the reading of the queue's answer, and that secrets
 * stay out of the log. Requests are compared with bodies built by hand, which pass through the
 * same send queue and are printed in the same way. A scripted phone supplies the device's answers,
 * so the texts in a frame can be foretold. The last case plays through login, registration,
 * recovery and a change of server, then searches the whole log.
 */
#include "net/account/Account.h"
#include "boot/update/qov_Download.h"
#include "data/stores/CAccount.h"
#include "engine/platform/Java.h"
#include "net/account/CreateHero.h"
#include "net/account/EnterGame.h"
#include "net/account/Security.h"
#include "shell/GameScene.h"
#include "shell/UserConfig.h"
#include "shell/helpers/SystemHelper.h"
#include "tests/support/Body.h"
#include "tests/support/GameTest.h"
#include "tests/support/Sent.h"

using namespace MsgDealMgr;

// A phone with short answers: each of them stands for itself in a frame.
struct Phone : engine::JavaTable {
	Phone() {
		// Each method answers with its own name, so an expected body shows which method filled
		// which field, and two swapped calls would be noticed.
		for (const char* method : {"GetPhoneVersion", "GetPhonePanelRatio", "GetPhoneMacAddress", "getIMIE", "getNetworkInfo", "getDrovaneMid"})
			set(method, "()Ljava/lang/String;", [method](const engine::java::Arguments&) { return std::string(method); });
		// The engine is handed a bare pointer to this object, so the phone must outlive every
		// request that asks it something.
		engine::java::setBackEnd(this);
	}
	// Takes the pointer back before the object goes, or the next call into Java would reach a
	// destroyed phone.
	~Phone() { engine::java::setBackEnd(nullptr); }
};

// Frames the expected body, queues it and prints it like a real request. The queue has to be empty
// beforehand, or what was left in it would be printed too.
static std::string AsSent(int id, const Body& body) {
	NetMsgMgr::addSendMsg(Frame(id, body.Bytes()));
	return Sent();
}

TEST_CASE_FIXTURE(GameTest, "account: what the servers are asked") {
	Phone phone;
	// The byte after the channel word in the login depends on this setting: it is 1 here, and 0
	// once "false" has been stored further down.
	UserConfig::GetInstance()->SetIsFirstLogin("", false);
	// The calls are plain function pointers, so the lambdas can't capture anything and each row
	// carries its own values. Numbers such as 70000 need more than 16 bits and would expose a
	// field that is written too narrow. QueryCheckHeroName has three rows because its kind decides
	// what follows: the name, one byte or nothing.
	const struct {
		void (*call)();
		int id;
		Body body;
	} kCases[] = {
		{[] { QueryACLogin("me", "secret", "103", 11, "imei"); }, 501, Body().Text("me").Text("secret").Text("103").Word(11).Byte(1).Text("GetPhoneVersion").Text("GetPhonePanelRatio").Text("GetPhoneMacAddress").Word(0).Text("imei").Text("getNetworkInfo")},
		{[] { QueryACCheckNickName("me"); }, 502, Body().Byte(1).Text("me")},
		{[] { QueryACReg("me", "secret", "103", 11, "os", "ratio", "mac", 1, 7, "imei", 0, "name", "number", "phone", "code"); }, 502, Body().Byte(2).Text("me").Text("secret").Text("103").Word(11).Text("os").Text("ratio").Byte(1).Text("mac").Text("imei").Byte(0).Text("name").Text("number").Text("getNetworkInfo").Text("phone").Text("code")},
		{[] { QueryACFastRegAndLogin("103", 11, "os", 5, "mac", 1, "imei"); }, 508, Body().Text("103").Word(11).Text("os").Word(5).Byte(1).Text("mac").Text("imei")},
		{[] { QueryLineUpServer(70000); }, 600, Body().UInt(70000)},
		{[] { QueryModifyPassword("new"); }, 504, Body().Byte(1).Text("new")},
		{[] { QueryBindPhone("phone", "code"); }, 504, Body().Byte(2).Text("phone").Text("code")},
		{[] { QueryModifyBindPhone("a", "b", "c", "d"); }, 504, Body().Byte(3).Text("a").Text("b").Text("c").Text("d")},
		{[] { QueryBindRealName("name", "number"); }, 504, Body().Byte(4).Text("name").Text("number")},
		{[] { QueryCheckRealName("name", "number"); }, 504, Body().Byte(5).Text("name").Text("number")},
		{[] { QueryPhoneCheckCode("phone", 3); }, 510, Body().Text("phone").UInt(3)},
		{[] { VerifyPhoneCheckCode("phone", "code"); }, 511, Body().Text("phone").Text("code")},
		{[] { QueryCheckAccount(1, "me"); }, 512, Body().Byte(1).Text("me")},
		{[] { QueryFindPWYZM(2, 4, 5, "x"); }, 512, Body().Byte(2).Byte(4).UInt(5).Text("x")},
		{[] { QueryFindPWMiMaReset(3, 5, 4, "a", "b", "c"); }, 512, Body().Byte(3).UInt(5).Byte(4).Text("a").Text("b").Text("c")},

		{[] { QueryGameLogin(9, "ticket", "103", 12, "extra"); }, 1, Body().UInt(9).Text("ticket").Text("103").UInt(12).Text("getNetworkInfo").Text("GetPhoneMacAddress").Text("getIMIE").Text("extra")},
		{[] { QueryCheckHeroName(2, 1, 1, "abc"); }, 2, Body().Byte(1).Text("abc")},
		{[] { QueryCheckHeroName(2, 2, 1, "abc"); }, 2, Body().Byte(2).Byte(1)},
		{[] { QueryCheckHeroName(2, 3, 1, "abc"); }, 2, Body().Byte(3)},
		{[] { QueryCreateHero(3, "abc", 1, 0, 5, 1, 1); }, 3, Body().Text("abc").Byte(1).Byte(0).Byte(5).Byte(1).Byte(1)},
		{[] { QueryStartGame(4, 70000); }, 4, Body().UInt(70000)},
		{[] { QueryChangeName(2503, "abc"); }, 47, Body().Word(2503).Text("abc")},
		{[] { QueryChangeGender(2571); }, 47, Body().Word(2571)},
		{[] { QueryDelAccount(); }, 308, {}},
		{[] { QueryMarketShiMing(255); }, 221, Body().Byte(255)},
		{[] { QueryMarketSMAndBD(2, "a", "b"); }, 330, Body().Byte(2).Text("a").Text("b")},
	};
	for (const auto& one : kCases) {
		one.call();
		// Taken into a variable first: AsSent uses the same queue, and C++ doesn't fix which side
		// of a comparison is evaluated first.
		const std::string sent = Sent();
		CHECK(sent == AsSent(one.id, one.body));
	}

	AD_CODE = 2; // a publisher whose SDK names the device
	// With this publisher the answer of getDrovaneMid stands where the MAC address stood, here and
	// in the game login; the other fields keep their places.
	QueryACLogin("id", "token", "103", 2, "imei");
	const std::string login = Sent();
	CHECK(login == AsSent(501, Body().Text("id").Text("token").Text("103").Word(2).Byte(1).Text("GetPhoneVersion").Text("GetPhonePanelRatio").Text("getDrovaneMid").Word(0).Text("imei").Text("getNetworkInfo")));
	QueryGameLogin(9, "ticket", "103", 12, "extra");
	const std::string gameLogin = Sent();
	CHECK(gameLogin == AsSent(1, Body().UInt(9).Text("ticket").Text("103").UInt(12).Text("getNetworkInfo").Text("getDrovaneMid").Text("getIMIE").Text("extra")));
	// AD_CODE is global and would otherwise change the requests of whatever runs next.
	AD_CODE = 1;

	// A later start says so, and the login can be sent again from what was answered.
	UserConfig::GetInstance()->SetIsFirstLogin("false", false);
	const std::string hex = QueryACLogin("me", "secret", "103", 11, "imei");
	const qov_NetMsg sent = *NetMsgMgr::extractSendMsg();
	// Four bytes precede the body, then "me" takes 2 + 4 bytes, "secret" 2 + 12, "103" 2 + 6 and
	// the word 2. The byte at index 34 is thus the one that tells a first start.
	CHECK(sent.bytes[4 + 6 + 14 + 8 + 2] == 0);
	// The returned text covers the whole frame, header included, not just the body.
	CHECK(hex == SystemHelper::GetHexString(sent.bytes, int(sent.bytes.size()), false));

	// Nobody's password is cut to fit.
	ExpectError("request 504 doesn't fit");
	QueryModifyPassword(std::string(80, 'x'));
	CHECK(Sent().empty());
}

// Needs no game, as the reader only takes a stream: after a 0 it returns the number that follows,
// and after a 1 it returns -1.
TEST_CASE("account: the place in the queue") {
	Body queue = Body().Byte(0).UInt(7), entered = Body().Byte(1);
	qov_Stream waits = queue.Stream(), enters = entered.Stream();
	CHECK(DealMsgLineUpServer(waits) == 7);
	CHECK(DealMsgLineUpServer(enters) == -1);
}

// Logs in, registers and recovers a password, with everything that can go wrong on the way. Frames are kept in hexadecimal,
// and could be logged so.
TEST_CASE_FIXTURE(GameTest, "account: no password, ticket or code reaches the log") {
	// The long text repeats one letter, so that a search for "qqqq" finds even a fragment of it.
	static const std::string kSecret = "q8Zk3x", kLong(200, 'q');
	GameScene* scene = Start();
	CAccount& account = MyAccount();
	account.loginAccountId = 9;
	account.loginTicket = account.loginExtra = account.user.password = kSecret;
	// Written and read back, so that both ways through the stored settings have had their chance
	// to log it.
	UserConfig::GetInstance()->SetUserPassword(kSecret, true);
	UserConfig::GetInstance()->GetUserPassword();

	scene->ReconnectServer("10.0.0.1", 80);
	QueryACLogin("me", kSecret, "1", 1, "");
	QueryACReg("me", kSecret, "1", 1, "", "", "", 1, 0, "", 0, kSecret, kSecret, kSecret, kSecret);
	// The first round fits and is sent. The second carries 206 characters, and every request in it
	// is expected to be refused with an error, which must name the request without quoting its
	// content.
	for (const std::string& text : {kSecret, kSecret + kLong}) {
		if (text != kSecret)
			for (int id : {504, 511, 512, 330}) ExpectError("request " + std::to_string(id) + " doesn't fit");
		QueryModifyPassword(text);
		QueryBindPhone("1", text);
		VerifyPhoneCheckCode("1", text);
		QueryFindPWMiMaReset(3, 1, 1, "me", text, text);
		QueryMarketSMAndBD(2, "1", text);
	}
	for (const Body& body : {Body().Byte(1).Byte(1).Text("ok"), Body().Byte(2).Byte(1).Text("ok").Text(kSecret), Body().Byte(5).Text(kSecret).Text(kSecret).Byte(1)}) Reply(504, body);
	Reply(511, Body().Text(kSecret).Text(kSecret).Byte(1));

	// In the game: to another server, which refuses, again and again.
	Game();
	m_isServerUp = false;
	Reply(400, Body().Byte(1).Text("10.0.0.2").UInt(80).UInt(9).Text(kSecret).UInt(1));
	Step(400);
	scene->LeaveAccount();

	std::string wide;
	// Puts the secret into the form it has inside a frame, two bytes per character with the low
	// one first: 'q' becomes 71 00. Only then can its hexadecimal text be found in a logged frame.
	for (char c : kSecret) wide += std::string{c, '\0'};
	const std::string hex = SystemHelper::GetHexString(wide, int(wide.size()), false);
	for (const std::string& line : LogLines())
		for (const std::string& secret : {kSecret, hex, std::string("qqqq")}) CHECK(line.find(secret) == line.npos);
}
