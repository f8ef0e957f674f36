/*
 * Plays through the login screens as a player would, from typing an account to naming a hero, and
 * checks what is shown and what goes to the server. Start opens the screens, Tap and Type act on
 * the current one, Step lets time pass and Reply hands in a server message. Sent and Connections
 * give what has gathered since they were last asked, so a call whose result is dropped just
 * empties the record. AD_CODE, the Java back end and UserConfig are global and outlive a screen,
 * so they carry over from one step to the next.
 */
#include "boot/login/LoginInputLayer.h"
#include "boot/login/LoginRegLayer.h"
#include "boot/login/LoginRuleLayer.h"
#include "boot/login/LoginSelectServerLayer.h"
#include "boot/login/LoginStartLayer.h"
#include "engine/platform/Java.h"
#include "tests/boot/Login.h"

using namespace engine;

TEST_CASE_FIXTURE(LoginTest, "account: only sound names and passwords are sent") {
	Start();
	const struct {
		int line;
		const char* typed;
		// What the box holds afterwards. Six Chinese characters, 18 bytes in UTF-8, come back as
		// three, 9 bytes; text that breaks a rule without being too long is left as typed and
		// merely draws a tip.
		const char* kept;
		int tip; // 0: it will do
	} kCases[] = {
		{0, "abcde", "abcde", 16412},
		{0, "abcdef", "abcdef", 0},
		{0, "abc-def", "abc-def", 16413},
		{0, "中文中文中文", "中文中", 16413}, // cut at a character's border
		{1, "12345", "12345", 16414},
		{1, "123 456", "123 456", 16415},
	};
	for (const auto& one : kCases) {
		CAPTURE(one.typed);
		Type(one.line, one.typed);
		CHECK(finger::find<EditBox>(Screen(), one.line)->text() == one.kept);
		if (one.tip != 0) CHECK(Shows(one.tip));
		// Lets the tip go before the next case; two neighbouring cases expect 16413, and a
		// leftover would satisfy the second.
		Step(3);
	}
	// Both boxes still hold the last bad values, "中文中" and "123 456", so the button must answer
	// with a tip and send nothing.
	Tap(Screen(), 102);
	CHECK(Shows(16416));
	CHECK(Sent() == "");
}

TEST_CASE_FIXTURE(LoginTest, "account: another one forgets where the last one played") {
	Start();
	UserConfig& config = *UserConfig::GetInstance();
	config.SetUserAccount("player1", false);
	config.SetUserPassword("secret1", false);
	Console()->SetCurrentLayer(LoginMainLayer::kInput);
	config.SetLastSelServerId(103, false);
	// Typing the saved account again counts as no change, so server 103 survives; a different name
	// resets both the server and the hero's level to -1.
	Type(0, "player1");
	CHECK(config.GetLastSelServerId() == 103);
	Type(0, "player2");
	CHECK((config.GetLastSelServerId() == -1 && config.GetLastHeroLevel() == -1));
}

TEST_CASE_FIXTURE(LoginTest, "account: a new one") {
	Start();
	Tap(Screen(), 101);
	auto* screen = Console()->Screen<LoginRegLayer>();
	REQUIRE(screen);
	Type(0, "abc");
	CHECK(Shows(27776));
	Type(0, "player1");
	// The name is checked as soon as it is typed. After the leading 01 comes the text's length in
	// bytes, 0E 00, which is 14 for seven UTF-16 characters, low byte first.
	CHECK(Sent() == "502: 01 0E 00 70 00 6C 00 61 00 79 00 65 00 72 00 31 00");
	Reply(502, Body().Byte(1).Text("another").Byte(1)); // typed before
	Type(1, "secret1");
	// The one answer so far was about "another", so "player1" still counts as unchecked and the
	// button gives a tip instead of registering.
	Tap(screen, 107);
	CHECK(Shows(16407));
	Reply(502, Body().Byte(1).Text("player1").Byte(0));
	CHECK(Shows(27775));
	Step();
	Shot("login_register");
	Reply(502, Body().Byte(1).Text("player1").Byte(1));

	Step(3);
	// Button 106 is a switch: the first tap turns it off and blocks the registration, the second
	// turns it on again and lets it through.
	Tap(screen, 106);
	Tap(screen, 107);
	CHECK(Shows(16409));
	CHECK(Sent() == "");
	Tap(screen, 106);
	Tap(screen, 107);
	// Fifty characters are the prefix "502: " and fifteen bytes of three characters each, which
	// ends just before the name's last letter.
	CHECK(Sent().substr(0, 50) == "502: 02 0E 00 70 00 6C 00 61 00 79 00 65 00 72 00 ");
	Reply(502, Body().Byte(2).Byte(0).Text("too many"));
	CHECK(Console()->Screen<LoginRegLayer>());
	// A successful registration answers with 2 and then the same body as a login, so the player
	// goes straight on to the servers. LoginInfo is appended byte by byte behind that 2.
	Reply(502, [] {
		Body body = Body().Byte(2);
		const Body info = LoginInfo();
		for (char byte : info.Bytes()) body.Byte(uint8_t(byte));
		return body;
	}());
	CHECK(Shows("Server1"));
	CHECK(UserConfig::GetInstance()->GetUserAccount() == "player1");
}

TEST_CASE_FIXTURE(LoginTest, "account: the terms of service") {
	Start();
	Tap(Screen(), 101);
	// This link is tapped by position, not by a button's number; the point is in the node's own
	// coordinates and has to be turned into window coordinates first.
	Tap(finger::find<Node>(Screen(), 0)->toWindow({520, 220}));
	auto* terms = finger::find<LoginRuleLayer>(Console());
	REQUIRE(terms);
	Step(0.5f);
	Shot("login_terms");
	CHECK(finger::find<ObjScrollView>(terms)->GetCellNum() == 7);
	Tap(terms, 100);
	CHECK_FALSE(finger::find<LoginRuleLayer>(Console()));
}

TEST_CASE_FIXTURE(LoginTest, "servers: the last one first, then area by area") {
	UserConfig& config = *UserConfig::GetInstance();
	Start();
	Reply(501, LoginInfo());
	MyAccount().servers[2].state = 0;
	// The saved name and id must be in place before the server screen opens, because opening it
	// puts that server first and takes it as the default choice.
	config.SetLastSelServerName("Server3", false);
	config.SetLastSelServerId(103, false);
	Console()->SetCurrentLayer(LoginMainLayer::kServers);
	auto* areas = finger::find<ObjScrollView>(Screen(), 0);
	auto* servers = finger::find<ObjScrollView>(Screen(), 1);
	CHECK((areas->GetCellNum() == 3 && servers->GetCellNum() == 3));
	Step();
	CHECK(Says(servers->getCellByIndex(0), "Server3" + Str(16436)));
	Tap(Screen(), 101); // nothing chosen: the last one
	CHECK(Connections() == "10.0.0.3:8000; ");
	// A first byte of 0 refuses the game login, and the client goes back from the game server to
	// the account server.
	Reply(1, Body().Byte(0));
	CHECK(Connections() == "account:7300; ");

	// No server in the list has this id, so opening the screen clears the saved name, and the
	// button finds nothing to enter and shows 16426.
	config.SetLastSelServerId(104, false); // gone
	Console()->SetCurrentLayer(LoginMainLayer::kServers);
	CHECK(config.GetLastSelServerName() == "");
	Tap(Screen(), 101);
	CHECK(GameScene::Current()->IsConnectedTo("account", 7300)); // where the account's pages ask
	CHECK(Shows(16426));
	Tap(Screen(), 100); // another account
	CHECK(Connections() == "");
}

TEST_CASE_FIXTURE(LoginTest, "hero: which names will do") {
	Start();
	Reply(1, Body().Byte(1).Byte(0).UInt(5).UInt(0));
	// The name arrives while the man is selected. It must not fill his box, but it is kept and
	// appears once button 104 selects the woman.
	Reply(2, Body().Byte(2).Byte(1).Byte(1).Text("Mei")); // for a woman, late
	CHECK(finger::find<EditBox>(Screen())->text() == "");
	const struct {
		const char* typed;
		// Eight characters are cut to six. A forbidden word becomes one asterisk per byte, so the
		// two characters of "坏话", three bytes each in UTF-8, turn into six.
		const char* kept;
		int reason;
	} kCases[] = {
		{"", "", 16424},
		{"一二三四五六七八", "一二三四五六", 0},
		{"SiGMa", "SiGMa", 16425},
		{"a b", "a b", 16425},
		{"坏话a", "******a", 16422},
	};
	// Drops what opening the screen has sent, so that the loop sees nothing but its own requests.
	Sent();
	for (const auto& one : kCases) {
		CAPTURE(one.typed);
		Type(0, one.typed);
		CHECK(finger::find<EditBox>(Screen())->text() == one.kept);
		Step(5);
		Tap(Screen(), 101);
		CHECK(Sent().empty() == (one.reason != 0));
		if (one.reason != 0) CHECK(Shows(one.reason));
	}
	Tap(Screen(), 104); // the woman, whose name has come
	CHECK(finger::find<EditBox>(Screen())->text() == "Mei");
	Tap(Screen(), 100);
	CHECK(Connections() == "account:7300; ");
}

TEST_CASE("edition: the channel code comes from the package, or from Java") {
	struct Phone : JavaTable {
		Phone() {
			set("GetAdCode", "()I", [this](const java::Arguments&) { return answer; });
			// The table holds lambdas that point to this object, so it has to be taken out again
			// in the destructor before the object is gone.
			java::setBackEnd(this);
		}
		~Phone() { java::setBackEnd(nullptr); }
		int answer = 0;
	} phone;
	TempFolder folder;
	files::setPackage(folder.path());
	AD_CODE = 0;
	CHECK(qov_Download::GetClientADCode() == 0);
	// A code in the package wins over Java's, but it is found only with a space before the equals
	// sign; "ad_code=35" falls through to Java, and to 1 if Java says 0. The last two cases pin
	// the length read: after 116 spaces and the ten characters of "ad_code = ", the digit 3 is
	// character 127 and the 5 is cut off.
	const struct {
		std::string file;
		int java, code;
	} kCases[] = {
		{"x\nad_code = 35\n", 7, 35},
		{"ad_code =35", 7, 35},
		{"ad_code=35", 0, 1},
		{"ad_code=35", 327, 327},
		{"ad_code = 301", 0, 301},
		{"ad_code = -1", 7, -1},
		{std::string(125, ' ') + "ad_code = 35", 0, 1},
		{std::string(116, ' ') + "ad_code = 35", 0, 3}, // no more of it is read
	};
	for (const auto& one : kCases) {
		CAPTURE(one.file);
		folder.write("config.md", one.file);
		files::setPackage(folder.path());
		phone.answer = one.java;
		// Back to no code at all, so that the result of the previous case can't answer for this
		// one.
		AD_CODE = 0;
		CHECK(qov_Download::GetClientADCode() == one.code);
	}
	// Code 35 registers as 351, while 327 stays as it is. The global is left at 1 afterwards.
	AD_CODE = 35;
	CHECK(qov_Download::GetRegistrationCode() == 351);
	AD_CODE = 327;
	CHECK(qov_Download::GetRegistrationCode() == 327);
	AD_CODE = 1;
}

// Whether a login was sent that begins so; for "", whether nothing was.
static bool Asks(const std::string& beginning) {
	// Takes one message out of the queue, so asking twice looks at two different messages. The
	// comparison starts behind the four bytes that precede a message's body.
	const std::optional<qov_NetMsg> sent = NetMsgMgr::extractSendMsg();
	return sent ? !beginning.empty() && sent->bytes.compare(4, beginning.size(), beginning) == 0 : beginning.empty();
}

namespace {
// The answers are read when the game asks, so a test can change id, token or type while a login is
// under way. The lambdas hold this object's address; a copy would still answer with the original's
// values.
struct SdkPhone : JavaTable {
	SdkPhone() {
		set("getSid", "()Ljava/lang/String;", [this](const java::Arguments&) { return id; });
		set("getToken", "()Ljava/lang/String;", [this](const java::Arguments&) { return token; });
		set("getLoginType", "()I", [this](const java::Arguments&) { return type; });
		java::setBackEnd(this);
	}
	~SdkPhone() { java::setBackEnd(nullptr); }
	std::string id, token;
	int type = 0;
};
}

TEST_CASE_FIXTURE(LoginTest, "edition: who the channel's SDK says the player is") {
	SdkPhone phone;
	AD_CODE = 8;
	Start();
	// Channels differ in what they need and where they put it: 8 waits until it has both id and
	// token, 25 is content with a token, 5 leaves the account empty, 3 sends the id as the
	// password and 601 sends no password. On channel 2 the id "uid_error" counts as no answer yet.
	const struct {
		int channel;
		const char *id, *token, *account, *password; // null: still waits
	} kCases[] = {
		{8, "", "", nullptr, nullptr},
		{8, "id", "tk", "id", "tk"},
		{8, "", "tk", nullptr, nullptr},
		{25, "", "tk", "", "tk"},
		{5, "id", "tk", "", "tk"},
		{3, "id", "tk", "", "id"},
		{601, "id", "tk", "id", ""},
		{2, "uid_error", "tk", nullptr, nullptr},
	};
	for (const auto& one : kCases) {
		CAPTURE(one.channel);
		AD_CODE = one.channel;
		phone.id = one.id;
		phone.token = one.token;
		Console()->SetCurrentLayer(LoginMainLayer::kRegister); // a fresh start screen
		Console()->SetCurrentLayer(LoginMainLayer::kStart);
		// Long enough for at least one of the once-a-second questions to fall within it.
		Step(1.6f);
		if (one.channel == 2) Shot("login_drovane");
		CHECK(Asks(one.account ? Body().Text(one.account).Text(one.password).Text("0").Word(one.channel).Bytes() : ""));
	}

	// One publisher's messenger and chat app, once more after a refusal.
	phone.id = "id";
	const std::string login = Body().Text("id").Text("tk").Text("0").Word(2).Bytes();
	Step(1);
	CHECK(Asks(login));
	Reply(501, Body().Byte(0).Text("no"));
	// After a refusal nothing is tried again by itself, even though the SDK still has an id; it
	// takes a tap on 104.
	Step(3);
	CHECK(Asks(""));
	Tap(Screen(), 104);
	Step(0.6f);
	CHECK(Asks(login));

	// The official edition's chat app. The player gives it up just before its answer comes.
	AD_CODE = 1;
	Reply(501, Body().Byte(0).Text("no")); // to the last login
	Tap(Screen(), 107);
	Step(0.3f);
	Tap(Screen(), 100);
	Step(1);
	CHECK(Asks(""));

	// He would rather have an account of the game's own, then thinks better of it.
	phone.type = 2;
	Tap(Screen(), 107);
	CHECK(Console()->Screen<LoginStartLayer>());
	Step(0.6f);
	CHECK_FALSE(Console()->Screen<LoginStartLayer>());
	phone.type = 0;
	MyAccount().user.account = "typed before";
	Tap(Screen(), 107);
	Step(0.6f);
	// The account sent is a fixed "keshg_id" and the channel 306, neither the SDK's id nor
	// AD_CODE. What was typed before must not be sent, nor saved after the answer.
	CHECK(Asks(Body().Text("keshg_id").Text("tk").Text("0").Word(306).Bytes()));
	CHECK(UserConfig::GetInstance()->GetIsThirdLogin());
	Reply(501, LoginInfo());
	CHECK(UserConfig::GetInstance()->GetUserAccount() == "");
	Console()->SetCurrentLayer(LoginMainLayer::kInput);
	Tap(Screen(), 100);
	CHECK_FALSE(UserConfig::GetInstance()->GetIsThirdLogin());
}

// The start screen asks once a second; a tap may fall anywhere between.
TEST_CASE_FIXTURE(LoginTest, "edition: whatever the player taps while the SDK's login runs, he is logged in, and once") {
	SdkPhone phone;
	AD_CODE = 8;
	Start();
	const struct {
		int channel, button;
	} kCases[] = {{8, 100}, {8, 107}, {3, 107}, {700, 107}, {705, 107}, {2, 104}};
	for (const auto& one : kCases)
		for (float wait = 0.2f; wait < 3; wait += 0.2f) {
			CAPTURE(one.channel);
			CAPTURE(wait);
			AD_CODE = one.channel;
			phone.id = phone.token = "";
			Console()->SetCurrentLayer(LoginMainLayer::kRegister); // a fresh start screen
			Console()->SetCurrentLayer(LoginMainLayer::kStart);
			Step(wait);
			Tap(Screen(), one.button);
			CHECK(Console()->Screen<LoginStartLayer>());
			phone.id = phone.token = "id";
			Step(3);
			const std::string logins = Sent(501);
			// A semicolon would separate two logins, so its absence means there was exactly one.
			CHECK((!logins.empty() && logins.find(';') == std::string::npos));
			// Ends this login with a refusal, so that the next round does not begin with one still
			// open.
			Reply(501, Body().Byte(0).Text("no"));
		}
}

TEST_CASE_FIXTURE(LoginTest, "edition: after a game login that is refused, the SDK logs the player in anew") {
	SdkPhone phone;
	AD_CODE = 8;
	Start();
	for (const int channel : {2, 8, 705})
		for (const bool isFromList : {false, true}) {
			CAPTURE(channel);
			CAPTURE(isFromList);
			AD_CODE = channel;
			phone.id = phone.token = "old";
			UserConfig::GetInstance()->SetLastSelServerId(103, false); // has no queue
			Console()->SetCurrentLayer(LoginMainLayer::kRegister); // a fresh start screen
			Console()->SetCurrentLayer(LoginMainLayer::kStart);
			Step(1.6f);
			for (int times = 0; times < 2; ++times) {
				// Fifteen characters reach to the id's first letter: 06 00 is the length of three
				// UTF-16 characters, then 6F for "old" or 6E for "new".
				CHECK(Sent(501).substr(0, 15) == (times ? "501: 06 00 6E 0" : "501: 06 00 6F 0"));
				LoginInfo info;
				info.isKorean = channel == 705;
				Reply(501, info);
				// Button 107 opens the server list, where 101 enters; without the list 100 enters
				// directly.
				if (isFromList) Tap(Screen(), 107);
				Tap(Screen(), isFromList ? 101 : 100);
				CHECK(Sent().substr(0, 3) == "1: ");
				// Forgets the connection to the game server, so that the next check sees just the
				// way back.
				Connections();
				// Changed before the refusal, so a client that reused its first login would be
				// caught sending "old" again.
				phone.id = phone.token = "new";
				Reply(1, Body().Byte(0).Text("Please log in again."));
				CHECK(Connections() == "account:7300; ");
				CHECK(Console()->Screen<LoginStartLayer>());
				Step(3);
			}
			// Drops the login that the second refusal sets off, which would otherwise be the first
			// thing the next round finds.
			Sent();
		}
}

TEST_CASE_FIXTURE(LoginTest, "edition: who came through a messenger comes back through it, and not with an older saved account") {
	enum {
		kEnter = 100,
		kMessenger = 106,
		kChatApp = 107
	};
	SdkPhone phone;
	phone.id = phone.token = "id";
	Start();
	// Leaves an ordinary account saved, the one that must not be used later in place of the
	// messenger's.
	LogIn("player1", "secret1");
	for (const int service : {kMessenger, kChatApp}) {
		CAPTURE(service);
		// Needs the input screen to be open. It matches the beginning of the login, account and
		// token, and leaves the rest unchecked.
		const auto comesThroughIt = [&] {
			REQUIRE(Console()->Screen<LoginInputLayer>());
			Tap(Screen(), service);
			Step(0.6f);
			return Asks(Body().Text(service == kMessenger ? "zeph_id" : "keshg_id").Text("id").Bytes());
		};
		Console()->SetCurrentLayer(LoginMainLayer::kInput);
		CHECK(comesThroughIt());
		UserConfig::GetInstance()->SetLastSelServerId(103, false); // has no queue
		Reply(501, LoginInfo());
		Tap(Screen(), kEnter);
		Step(0.4f);
		Reply(1, Body().Byte(1).Byte(0).UInt(5).UInt(9).Text("Li").Zeros(4));
		Reply(4, Body().Byte(1).UInt(9).Text("Li"));
		FinishLoading();

		for (int tries = 0; tries < 2; ++tries) {
			GameScene::Current()->ReStartGameLogin(false);
			Reply(1, Body().Byte(0).Text("no")); // the ticket has expired
		}
		Step();
		REQUIRE(Console());
		Sent();
		// The saved "player1" would be a tempting way back in, so three seconds must pass without
		// any login being sent.
		Step(3);
		CHECK(Sent() == "");
		Tap(Screen(), kEnter);
		Step(0.4f);
		CHECK(comesThroughIt());
		Reply(501, LoginInfo());
	}
}
