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
#include "net/Account.h"
#include "shell/link/Messages.h"
#include "tests/boot/Login.h"
#include "tests/support/Tour.h"

using namespace engine;

static LoginMainLayer* Console() { return LoginMainLayer::Current(); }

static void KnowsServers(GameTest& game) {
	game.Start();
	Body servers;
	LoginInfo::AddServers(servers);
	qov_Stream stream = servers.Stream();
	ReadServers(stream);
}

template <int State> static Node* Screen(GameTest&) {
	Console()->SetCurrentLayer(State);
	return Console()->Screen<Node>();
}

template <class Page> static Page* Above(Page* page) {
	Console()->addChild(page, 100);
	return page;
}

template <class Page> static Node* Plain(GameTest&) { return Above(Page::create()); }

static Node* Proof(GameTest& game) {
	Console()->SetCurrentLayer(LoginMainLayer::kInput);
	game.Reply(Msg::kRecoverPassword, Body().Byte(1).Text("baiyun").Byte(1).UInt(7).Byte(1).Text("13800000000"));
	return finger::find<FindPWYanZheng>(Console()->Screen<Node>());
}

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
	LoginNotifyLayer* board = Shows(LoginNotifyLayer::create());
	board->SetGameAnnounceText({{0, 0, "Festival", "Come to the [c3]festival[/c]!"}, {0, 0, "Prices", "Half price today"}}, 22);
	return board;
}

static const Tour kLogin{
	{"LoginStartLayer", Screen<LoginMainLayer::kStart>, KnowsServers},
	{"LoginInputLayer", Screen<LoginMainLayer::kInput>, KnowsServers},
	{"LoginRegLayer", Screen<LoginMainLayer::kRegister>, KnowsServers},
	{"LoginSelectServerLayer", Screen<LoginMainLayer::kServers>, KnowsServers},
	{"LoginCreateHeroLayer", Screen<LoginMainLayer::kCreateHero>, KnowsServers},
	{"LoginRuleLayer", Plain<LoginRuleLayer>, TourRow::kAtLogin},
	{"LoginNotifyLayer", News, TourRow::kAtLogin},
	{"LoginNotifyLayer_board", Board},
	{"FindPasswordAcc", Plain<FindPasswordAcc>, TourRow::kAtLogin},
	{"FindPWNoBD", Plain<FindPWNoBD>, TourRow::kAtLogin},
	{"FindPWYanZheng", Proof, TourRow::kAtLogin},
	{"FindPasswordReset", Plain<FindPasswordReset>, TourRow::kAtLogin},
	{"ModifyPasswordLayer", NewPassword, TourRow::kAtLogin},
	{"RegisterRealNameLayer", [](GameTest&) { return Console()->Require<RegisterRealNameLayer>(RegisterRealNameLayer::kAccount, LoginMainLayer::kRealNameTag); }, TourRow::kAtLogin},
	{"VerifyPhoneLayer", [](GameTest&) { return Console()->Require<VerifyPhoneLayer>(VerifyPhoneLayer::kBind, LoginMainLayer::kPhoneTag); }, TourRow::kAtLogin},
	{"gameShareShowLayer", [](GameTest&) { return Shows(gameShareShowLayer::create(gameShareShowLayer::kTowerFloor)); }},
	{"NluiforWebviw", [](GameTest&) { return Shows(NluiforWebviw::create()); }},
};
