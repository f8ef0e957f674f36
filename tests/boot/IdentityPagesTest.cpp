/*
 * Checks the pages that ask for a real name or a phone number, the share page, and the notice that
 * sends guests to those pages. A page's type decides which message its OK button sends, so several
 * tests keep one page and switch its type. During a registration the name page sends nothing and
 * hands its entries to the phone page, which sends the whole form. The wait between two codes and
 * the guests' state live outside the pages and so survive when a page is closed or replaced.
 */
#include "boot/account/RegisterRealNameLayer.h"
#include "boot/account/VerifyPhoneLayer.h"
#include "boot/account/YouKeSMBDControl.h"
#include "boot/device/gameShareShowLayer.h"
#include "control/dialogs/DialogOKCancel.h"
#include "control/text/AysLabel.h"
#include "engine/platform/Java.h"
#include "gameUI/main/layer/GameLayer.h"
#include "tests/boot/Login.h"

using namespace engine;

namespace {

struct IdentityTest : LoginTest {
	template <class Page> Page* Open(int type) {
		// Whatever its class, the page gets the phone page's tag, and the wanted type is handed
		// over with it.
		auto* page = Console()->Require<Page>(type, LoginMainLayer::kPhoneTag);
		REQUIRE(page);
		Step();
		return page;
	}
	static void Fill(Node* page, const std::string& first, const std::string& second) {
		finger::type(finger::find<EditBox>(page, 0), first);
		finger::type(finger::find<EditBox>(page, 1), second);
	}
	static constexpr int kOK = 107, kSendCode = 109;
	// Eighteen digits; a test shortens it by one to get a number that is refused.
	const std::string number = "110101199003070012";
};

}

TEST_CASE_FIXTURE(IdentityTest, "identity: the real name goes where it is asked for") {
	director().setFrameSize({1136, 640});
	Start();
	auto* page = Open<RegisterRealNameLayer>(RegisterRealNameLayer::kAccount);
	Shot("identity_name");
	const struct {
		std::string name, number;
		int tip;
	} kCases[] = {{"", number, 28201}, {"Li", "", 28202}, {"Li", number.substr(1), 28237}};
	for (const auto& one : kCases) {
		Fill(page, one.name, one.number);
		Tap(page, kOK);
		CHECK(Shows(one.tip));
		Step(3);
	}
	CHECK(Sent() == "");

	// The shortest name and a plain run of 18 digits will do here. In the message 24 00 is 36, the
	// length in bytes of 18 UTF-16 characters.
	Fill(page, "L", "123456789012345678");
	const std::string texts = " 02 00 4C 00 24 00 31 00 32 00 33 00 34 00 35 00 36 00 37 00 38 00 39 00 30 00 31 00 32 00 33 00 34 00 35 00 36 00 37 00 38 00";
	// The two texts are the same for all three types; the message number and the byte before them
	// tell the purpose.
	for (auto [type, start] : {std::pair(RegisterRealNameLayer::kAccount, "504: 04"), {RegisterRealNameLayer::kCheck, "504: 05"}, {RegisterRealNameLayer::kMarket, "330: 01"}}) {
		page->setType(type);
		Tap(page, kOK);
		CHECK(Sent() == start + texts);
	}
	CHECK(page->parent());
	// With this set the button closes the page; before, the page stayed open after sending.
	page->SetClientCheckRealName(1);
	// Keeps the page alive after it is closed, so that its parent can still be asked for.
	const RefPtr<Node> closed = page;
	Tap(page, kOK);
	CHECK_FALSE(closed->parent());
}

TEST_CASE_FIXTURE(IdentityTest, "identity: a registration goes on to the phone, which sends it") {
	// Both steps are switched on before the screens start, so the register button leads to the
	// name page and not straight to the request.
	qov_Download::regShowReal = qov_Download::regShowBindPhone = 1;
	Start();
	Tap(Screen(), 101);
	Type(0, "player1");
	Reply(502, Body().Byte(1).Text("player1").Byte(1));
	Type(1, "secret1");
	Tap(Screen(), 107);
	Sent();
	Node* name = Console()->childByTag(LoginMainLayer::kRealNameTag);
	REQUIRE(name);
	Fill(name, "Li", number);
	Tap(name, kOK);
	CHECK(Sent() == "");
	CHECK_FALSE(Console()->childByTag(LoginMainLayer::kRealNameTag));

	Node* phone = Console()->childByTag(LoginMainLayer::kPhoneTag);
	REQUIRE(phone);
	Step();
	Shot("identity_phone");
	Fill(phone, "555", "4711");
	Tap(phone, kOK);
	const std::optional<qov_NetMsg> sent = NetMsgMgr::extractSendMsg();
	REQUIRE(sent);
	// The whole registration in one message: account and password from the first screen, name and
	// number from the second, phone and code from the third. An entry lost on the way would show
	// as an empty text.
	const std::string form = Body().Byte(2).Text("player1").Text("secret1").Text("0").Word(1).Text("").Text("").Byte(1).Text("").Text("").Byte(0).Text("Li").Text(number).Text("").Text("555").Text("4711").Bytes();
	CHECK(sent->bytes.substr(4) == form);
	// The password, the code, the phone and the start of the identity number must not appear in
	// the log.
	for (const std::string& line : LogLines())
		for (const char* secret : {"secret1", "4711", "555", "110101"}) CHECK(line.find(secret) == std::string::npos);
}

TEST_CASE_FIXTURE(IdentityTest, "identity: a phone is bound, proved and replaced by a code, one a minute") {
	Start();
	auto* page = Open<VerifyPhoneLayer>(VerifyPhoneLayer::kBind);
	Tap(page, kSendCode);
	CHECK(Shows(28204));
	Fill(page, "5", "6");
	Tap(page, kSendCode);
	CHECK(Sent() == "510: 02 00 35 00 00 00 00 00");
	// A refusal lifts the wait, so the next tap sends again at once. That second request gets no
	// answer, and its minute runs on.
	Reply(510, Body().Text("5").UInt(0).Byte(0).Text("No such phone"));
	Tap(page, kSendCode); // at once
	CHECK(Sent() == "510: 02 00 35 00 00 00 00 00");
	Step(30);
	Shot("identity_wait");
	Tap(page, kSendCode);
	CHECK(Sent() == "");
	// Thirty of the sixty seconds are left. The new page shows the same, so the wait does not
	// belong to the page.
	CHECK(Shows("30"));
	page = Open<VerifyPhoneLayer>(VerifyPhoneLayer::kReplace); // another one within that minute
	CHECK(Shows("30"));
	// Together with the thirty before, 61 seconds have passed, just over the minute.
	Step(31);
	Fill(page, "5", "6");
	Tap(page, kSendCode);
	CHECK(Sent() == "510: 02 00 35 00 00 00 00 00");

	page->setRealNameAndIDCode("L", "1");
	MyAccount().IsBindPhone = 1;
	MyAccount().PhoneNum = "77";
	// The phone is "5" and the code "6"; replacing a phone also sends the name "L" and the number
	// "1" set above. Verifying sends an empty text, 00 00, in place of the phone.
	const struct {
		int type;
		const char* sent;
	} kCases[] = {
		{VerifyPhoneLayer::kBind, "504: 02 02 00 35 00 02 00 36 00"},
		{VerifyPhoneLayer::kReplace, "504: 03 02 00 4C 00 02 00 31 00 02 00 35 00 02 00 36 00"},
		{VerifyPhoneLayer::kShow, ""},
		{VerifyPhoneLayer::kVerify, "511: 00 00 02 00 36 00"}, // the server knows the phone
	};
	for (const auto& one : kCases) {
		page->setType(one.type);
		Tap(page, kOK);
		CHECK(Sent() == one.sent);
	}
	// The last type was kVerify, which shows the bound phone "77" and does not let it be changed.
	CHECK(finger::find<EditBox>(page)->text() == "77");
	CHECK_FALSE(finger::find<EditBox>(page)->isEnabled());
	// The code sent before the cases started a minute that has to be over first.
	Step(61);
	Tap(page, kSendCode);
	CHECK(Sent() == "510: 00 00 00 00 00 00");
	CHECK(MyAccount().phoneCodePause.IsOver()); // the server says when it was sent
}

TEST_CASE_FIXTURE(IdentityTest, "share: offers both apps, as often as the player likes") {
	struct Phone : JavaTable {
		Phone() {
			for (const char* method : {"shareTextToTavlo", "showBitmapToTavlo", "shareToZeph"})
				set(method, "(II)V", [this, method](const java::Arguments& arguments) {
					shares += (std::string(method) == "shareToZeph" ? "zeph " : "tavlo ") + std::to_string(std::get<int>(arguments[0])) + ' ' + std::to_string(std::get<int>(arguments[1])) + "; ";
					return 0;
				});
			java::setBackEnd(this);
		}
		~Phone() { java::setBackEnd(nullptr); }
		std::string shares;
	} phone;
	Start();
	gameShareShowLayer* page = gameShareShowLayer::create(gameShareShowLayer::kTowerFloor);
	REQUIRE(page);
	Console()->addChild(page, 100);
	Step();
	Shot("share");
	CHECK(finger::find<AysLabel>(page));
	// The last button comes twice, and both taps must be passed on.
	for (int button : {101, 102, 103, 104, 104}) Tap(page, button);
	CHECK(phone.shares == "tavlo 1 5; tavlo 2 5; zeph 1 5; zeph 2 5; zeph 2 5; ");
	Tap(page, 100);
	CHECK_FALSE(finger::find<gameShareShowLayer>(Console()));
	page = gameShareShowLayer::create(gameShareShowLayer::kEquipment);
	Console()->addChild(page, 100);
	CHECK_FALSE(finger::find<AysLabel>(page));
	Step();
	Shot("share_short");
}

TEST_CASE_FIXTURE(IdentityTest, "guests: the notice leads to what is missing, and leaves once nothing is") {
	GameLayer* layer = Game();
	YouKeSMBDControl& control = *YouKeSMBDControl::getInstance();
	// Someone who is no guest needs nothing, with or without a name. A guest gets 1 while the name
	// is missing and 2 once it is there.
	for (auto [guest, name, expected] : {std::tuple(1, 0, 1), {1, 1, 2}, {0, 0, 0}, {0, 1, 0}}) {
		control.DealShiMingMsg({guest, name, 1});
		CHECK(control.IsShowWenWangWen() == expected);
	}
	// The last round left a state of 0, so no notice may appear.
	control.ShowShiMingTip();
	CHECK_FALSE(layer->childByTag(5007));
	control.DealShiMingMsg({1, 0, 0});
	control.ShowShiMingTip();
	const RefPtr<Node> notice = layer->childByTag(5007);
	// Asking again must leave the notice that is already open in place, neither replaced nor
	// doubled.
	control.ShowShiMingTip();
	CHECK((notice && notice == layer->childByTag(5007)));
	Step();
	Shot("guest_notice");
	Tap(notice, 101);
	CHECK(notice->parent());
	auto* name = layer->childByTag<RegisterRealNameLayer>(5008);
	REQUIRE(name);
	Fill(name, "Li", number);
	Tap(name, kOK);
	CHECK(Sent().substr(0, 8) == "330: 01 ");
	Step();
	Shot("guest_name");

	// The accepted name moves the state from 1 to 2, which closes the name page and opens the
	// phone page without a tap.
	Reply(330, Body().Byte(1).Text("Li").Text(number).Byte(1));
	CHECK(control.IsShowWenWangWen() == 2);
	CHECK_FALSE(layer->childByTag(5008));
	CHECK(layer->childByTag(54));
	Step();
	Shot("guest_phone");
	// With the phone bound nothing is missing, so the notice goes together with the phone page.
	Reply(330, Body().Byte(2).Text("555").Text("4711").Byte(1));
	CHECK((control.IsShowWenWangWen() == 0 && control.GetIsBindPhone() == 1));
	CHECK_FALSE((notice->parent() || layer->childByTag(54)));

	// Whoever would rather not, leaves the market.
	control.DealShiMingMsg({1, 0, 0});
	control.setModuleType(YouKeSMBDControl::kMarket);
	// Both ways of declining close the notice and the market, which stands here as an empty node
	// with the tag 69.
	for (int button : {100, 102}) {
		Node* market = Node::create();
		layer->addChild(market, 10, 69);
		control.ShowShiMingTip();
		Tap(layer->childByTag(5007), button);
		CHECK_FALSE((layer->childByTag(5007) || layer->childByTag(69)));
	}
	// The control is a single shared object, so its state is emptied for whatever runs next.
	control.DealShiMingMsg({});
}
