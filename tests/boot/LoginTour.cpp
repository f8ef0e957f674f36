/*
 * Brings up the pages around the login one by one for a tour of the game's screens. A row pairs a
 * name with a function that returns the page, and may add what has to be done before. The
 * functions reach their pages by switching the console's screen, by feeding an answer that opens
 * one, or by creating the page themselves. Those that go through Console() need a login console to
 * exist by then.
 */
#include "boot/account/FindPWNoBD.h"
#include "boot/account/FindPWYanZheng.h"
#include "boot/account/FindPasswordAcc.h"
#include "boot/account/FindPasswordReset.h"
#include "boot/account/ModifyPasswordLayer.h"
#include "boot/account/RegisterRealNameLayer.h"
#include "boot/account/VerifyPhoneLayer.h"
#include "boot/device/NluiforWebviw.h"
#include "boot/device/gameShareShowLayer.h"
#include "boot/login/LoginNotifyLayer.h"
#include "boot/login/LoginRuleLayer.h"
#include "boot/login/LoginStartLayer.h"
#include "data/stores/CAccount.h"
#include "net/account/Account.h"
#include "shell/link/Messages.h"
#include "tests/boot/Login.h"
#include "tests/support/Tour.h"

using namespace engine;

static LoginMainLayer* Console() { return LoginMainLayer::Current(); }

static void KnowsServers(GameTest& game) {
	game.Start();
	Body servers;
	LoginInfo::AddServers(servers);
	// The list is read straight from the bytes, without a login, so the servers are known while
	// the console stays on its screen.
	qov_Stream stream = servers.Stream();
	ReadServers(stream);
}

// The state is a template argument so that each screen gets a plain function that fits a row of
// the tour. The unused parameter is there for the same reason.
template <int State> static Node* Screen(GameTest&) {
	Console()->SetCurrentLayer(State);
	return Console()->Screen<Node>();
}

static Node* StartWithServer(GameTest& game) {
	Screen<LoginMainLayer::kStart>(game);
	LoginStartLayer* start = Console()->Screen<LoginStartLayer>();
	// front() must not be called on an empty list. With KnowsServers before it, this is server 1.
	if (start && !MyAccount().servers.empty()) start->showServerInfo(MyAccount().servers.front());
	return start;
}

// The page comes back with its own type, which lets NewPassword go on to call setPhoneNum on it.
template <class Page> static Page* Above(Page* page) {
	Console()->addChild(page, 100);
	return page;
}

// ---- A lost password: each step is a page on the login screen

enum {
	kRecoverButton = 105,
	// These two are the first byte of a kRecoverPassword answer and say which step it belongs to.
	kAccountChecked = 1,
	kProofChecked = 2
};

static Node* AskForAccount(GameTest& game) {
	Node* screen = Screen<LoginMainLayer::kInput>(game);
	game.Tap(screen, kRecoverButton);
	return finger::find<FindPasswordAcc>(screen);
}

// The answer alone opens the page, without the request before it. Page has to be the one which
// that answer leads to, since it is searched for by type.
template <class Page> static Node* Recovery(GameTest& game, const Body& reply) {
	Node* screen = Screen<LoginMainLayer::kInput>(game);
	game.Reply(Msg::kRecoverPassword, reply);
	return finger::find<Page>(screen);
}

// The byte before the phone says whether there is one: an empty text gives 0 and leads to
// FindPWNoBD, a number gives 1 and leads to FindPWYanZheng.
static Body BoundTo(const std::string& phone) { return Body().Byte(kAccountChecked).Text("baiyun").Byte(1).UInt(7).Byte(!phone.empty()).Text(phone); }
static Body Proven() { return Body().Byte(kProofChecked).Byte(1).UInt(7).Text("").Byte(1).Text("proof"); }

// ---- The others

static Node* NewPassword(GameTest&) {
	ModifyPasswordLayer* page = Above(ModifyPasswordLayer::create());
	page->setPhoneNum("13800000000");
	return page;
}

static Node* News(GameTest& game) {
	game.Reply(Msg::kLoginNotice, Body().Text("Welcome!|Moon Gate opens at the next full moon.|The foxes are back."));
	return finger::find<LoginNotifyLayer>(Console());
}

static Node* Board(GameTest&) {
	// The same layer as in News, but filled directly with titled entries instead of by a message.
	LoginNotifyLayer* board = Shows(LoginNotifyLayer::create());
	board->SetGameAnnounceText({{0, 0, "Festival", "Come to the [c3]festival[/c]!"}, {0, 0, "Prices", "Half price today"}}, 22);
	return board;
}

// The rows without a third entry put their page up through Shows() and don't use the console.
static const Tour kLogin{
	{"LoginStartLayer", StartWithServer, KnowsServers},
	{"LoginInputLayer", Screen<LoginMainLayer::kInput>, KnowsServers},
	{"LoginRegLayer", Screen<LoginMainLayer::kRegister>, KnowsServers},
	{"LoginSelectServerLayer", Screen<LoginMainLayer::kServers>, KnowsServers},
	{"LoginCreateHeroLayer", Screen<LoginMainLayer::kCreateHero>, KnowsServers},
	{"LoginRuleLayer", [](GameTest&) { return Above(LoginRuleLayer::create()); }, TourRow::kAtLogin},
	{"LoginNotifyLayer", News, TourRow::kAtLogin},
	{"LoginNotifyLayer_board", Board},
	{"FindPasswordAcc", AskForAccount, TourRow::kAtLogin},
	{"FindPWNoBD", [](GameTest& game) { return Recovery<FindPWNoBD>(game, BoundTo("")); }, TourRow::kAtLogin},
	{"FindPWYanZheng", [](GameTest& game) { return Recovery<FindPWYanZheng>(game, BoundTo("13800000000")); }, TourRow::kAtLogin},
	{"FindPasswordReset", [](GameTest& game) { return Recovery<FindPasswordReset>(game, Proven()); }, TourRow::kAtLogin},
	{"ModifyPasswordLayer", NewPassword, TourRow::kAtLogin},
	{"RegisterRealNameLayer", [](GameTest&) { return Console()->Require<RegisterRealNameLayer>(RegisterRealNameLayer::kAccount, LoginMainLayer::kRealNameTag); }, TourRow::kAtLogin},
	{"VerifyPhoneLayer", [](GameTest&) { return Console()->Require<VerifyPhoneLayer>(VerifyPhoneLayer::kBind, LoginMainLayer::kPhoneTag); }, TourRow::kAtLogin},
	{"gameShareShowLayer", [](GameTest&) { return Shows(gameShareShowLayer::create(gameShareShowLayer::kTowerFloor)); }},
	{"NluiforWebviw", [](GameTest&) { return Shows(NluiforWebviw::create()); }},
};
