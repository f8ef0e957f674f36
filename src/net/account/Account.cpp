#include "net/account/Account.h"
#include "boot/account/CodeCooldown.h"
#include "boot/account/YouKeSMBDControl.h"
#include "boot/device/CallJava.h"
#include "boot/login/LoginMainLayer.h"
#include "boot/login/LoginSelectServerLayer.h"
#include "boot/update/qov_Download.h"
#include "control/Page.h"
#include "control/Window.h"
#include "control/effects/WaitAniMgr.h"
#include "data/Texts.h"
#include "data/stores/CAccount.h"
#include "data/stores/CChat.h"
#include "data/stores/CHero.h"
#include "data/stores/CSocial.h"
#include "data/stores/CTask.h"
#include "data/stores/DataMgr.h"
#include "engine/Director.h"
#include "engine/platform/Clock.h"
#include "gameUI/main/menu/GameMenu.h"
#include "gameUI/main/settings/SysSetLayer.h"
#include "net/Common.h"
#include "net/Replies.h"
#include "net/account/EnterGame.h"
#include "shell/GameScene.h"
#include "shell/UserConfig.h"
#include "shell/helpers/StringHelper.h"
#include "shell/helpers/SystemHelper.h"
#include "shell/link/Request.h"
#include "world/characters/qov_hero.h"
#include "world/map/GameMap.h"

static LoginMainLayer* Console() { return GameScene::sharedGameScene()->GetLoginConsole(); }

// ---- Requests

static std::string SendAsHex(RequestBase& request) {
	if (!request.Send()) return "";
	const int size = int(request.Stream().Position());
	return SystemHelper::GetHexString(std::string(request.Stream().Data(), size_t(size)), size, false);
}

namespace MsgDealMgr {

std::string QueryACLogin(const std::string& account, const std::string& password, const std::string& clientVersion, int channel, const std::string& imei) {
	RequestOf<2048> request(Msg::kAccountLogin);
	request.Text(account).Text(password).Text(clientVersion).Word(channel);
	request.Byte(UserConfig::GetInstance()->GetIsFirstLogin().empty());
	request.Text(CallJava_GetAndroidVersion()).Text(CallJava_GetAndroidPanelRatio()).Text(DeviceId()).Text("").Text(imei).Text(CallJava_GetNetworkInfo());
	return SendAsHex(request);
}

void QueryACCheckNickName(const std::string& account) { Request(Msg::kRegister).Byte(RegisterOp::kCheckName).Text(account).Send(); }

void QueryACReg(const std::string& account, const std::string& password, const std::string& clientVersion, int channel, const std::string& osVersion,
	const std::string& screenRatio, const std::string& mac, int firstAccount, int, const std::string& imei, int extraFlag,
	const std::string& realName, const std::string& idNumber, const std::string& phone, const std::string& code) {
	RequestOf<1024> request(Msg::kRegister);
	request.Byte(RegisterOp::kRegister).Text(account).Text(password).Text(clientVersion).Word(channel).Text(osVersion).Text(screenRatio).Byte(firstAccount);
	request.Text(mac).Text(imei).Byte(extraFlag).Text(realName).Text(idNumber).Text(CallJava_GetNetworkInfo()).Text(phone).Text(code).Send();
}

void QueryACFastRegAndLogin(const std::string& clientVersion, int channel, const std::string& osVersion, int packageNumber, const std::string& mac, int firstAccount, const std::string& imei) {
	RequestOf<1024>(Msg::kGuestLogin).Text(clientVersion).Word(channel).Text(osVersion).Word(packageNumber).Byte(firstAccount).Text(mac).Text(imei).Send();
}

std::string QueryLineUpServer(int serverId) {
	Request request(Msg::kLoginQueue);
	request.UInt(serverId);
	return SendAsHex(request);
}

void QueryModifyPassword(const std::string& password) { Request(Msg::kAccountSecurity).Byte(SecurityOp::kPassword).Text(password).Send(); }
void QueryBindPhone(const std::string& phone, const std::string& code) { Request(Msg::kAccountSecurity).Byte(SecurityOp::kBindPhone).Text(phone).Text(code).Send(); }
void QueryModifyBindPhone(const std::string& name, const std::string& idNumber, const std::string& phone, const std::string& code) {
	Request(Msg::kAccountSecurity).Byte(SecurityOp::kChangePhone).Text(name).Text(idNumber).Text(phone).Text(code).Send();
}
void QueryBindRealName(const std::string& name, const std::string& idNumber) { Request(Msg::kAccountSecurity).Byte(SecurityOp::kRealName).Text(name).Text(idNumber).Send(); }
void QueryCheckRealName(const std::string& name, const std::string& idNumber) { Request(Msg::kAccountSecurity).Byte(SecurityOp::kCheckRealName).Text(name).Text(idNumber).Send(); }
void QueryPhoneCheckCode(const std::string& phone, int purpose) { Request(Msg::kSendPhoneCode).Text(phone).UInt(purpose).Send(); }
void VerifyPhoneCheckCode(const std::string& phone, const std::string& code) { Request(Msg::kVerifyPhoneCode).Text(phone).Text(code).Send(); }
void QueryCheckAccount(int op, const std::string& account) { Request(Msg::kRecoverPassword).Byte(op).Text(account).Send(); }
void QueryFindPWYZM(int op, int kind, int recoveryId, const std::string& text) { Request(Msg::kRecoverPassword).Byte(op).Byte(kind).UInt(recoveryId).Text(text).Send(); }
void QueryFindPWMiMaReset(int op, int recoveryId, int kind, const std::string& proof, const std::string& password, const std::string& repeated) {
	Request(Msg::kRecoverPassword).Byte(op).UInt(recoveryId).Byte(kind).Text(proof).Text(password).Text(repeated).Send();
}

std::string QueryGameLogin(int accountId, const std::string& ticket, const std::string& clientVersion, int serverId, const std::string& extra) {
	RequestOf<1024> request(Msg::kGameLogin);
	request.UInt(accountId).Text(ticket).Text(clientVersion).UInt(serverId);
	request.Text(CallJava_GetNetworkInfo()).Text(DeviceId()).Text(CallJava_PhoneIMIE()).Text(extra);
	return SendAsHex(request);
}

void QueryCheckHeroName(int id, int mode, int sex, const std::string& name) {
	RequestOf<1024> request(id);
	request.Byte(mode);
	if (mode == HeroNameOp::kCheck) request.Text(name);
	if (mode == HeroNameOp::kSuggest) request.Byte(sex);
	request.Send();
}

void QueryCreateHero(int id, const std::string& name, int first, int sex, int profession, int fourth, int fifth) {
	RequestOf<1024>(id).Text(name).Byte(first).Byte(sex).Byte(profession).Byte(fourth).Byte(fifth).Send();
}
void QueryChangeName(int itemId, const std::string& name) { Request(Msg::kUseCard).Word(itemId).Text(name).Send(); }
void QueryChangeGender(int itemId) { Request(Msg::kUseCard).Word(itemId).Send(); }
void QueryDelAccount() { Request(Msg::kDeleteAccount).Send(); }
void QueryLockTime() { Request(Msg::kLockTime).Send(); }
void QueryMarketShiMing(int op) { Request(Msg::kMarket).Byte(op).Send(); }
void QueryMarketSMAndBD(int op, const std::string& nameOrPhone, const std::string& proof) { Request(Msg::kMarketIdentity).Byte(op).Text(nameOrPhone).Text(proof).Send(); }

// ---- Replies

int DealMsgLineUpServer(qov_Stream& body) { return body.ReadByte() == 0 ? int(body.ReadUInt()) : -1; }

void DealMsgChangeName(qov_Stream& body) {
	enum {
		kGenderCard = 2571,
		kHeroNameCard = 2503,
		kLoudspeaker = 2815,
		kCrossLoudspeaker = 3234
	};
	HeroData& me = MyHero();
	qov_hero* hero = GameMap::MyHeroNode();
	const int item = body.ReadWord();
	if (item == kLoudspeaker || item == kCrossLoudspeaker) {
		body.ReadByte();
	} else if (item == kGenderCard) {
		if (body.ReadByte() == Result::kDone) {
			me.sex = body.ReadByte();
			if (hero) hero->UpdateGender(me.sex);
			if (GameMenu* menu = FindWindow<GameMenu>()) menu->UpDataShow();
		}
	} else { // a new name for the hero or for the guild
		const std::string name = body.ReadString();
		if (body.ReadByte() != Result::kFailed) {
			(item == kHeroNameCard ? me.name : me.FactionName) = name;
			if (hero && item == kHeroNameCard) hero->UpdateHeroName(name);
			if (hero && item != kHeroNameCard) hero->UpdateFactionName(name, me.FactionRankType, me.id, me.FactionId);
		}
	}
	TipText(body);
}

void DealLockTimeInfo(GameLayer*, qov_Stream& body) {
	const int seconds = int(body.ReadUInt());
	GameMenu* menu = FindWindow<GameMenu>();
	if (seconds > 0 && menu) menu->setLockTime(true, seconds);
}

void DealMsgMarketShiMing(qov_Stream& body) {
	const int op = body.ReadByte();
	if (op != IdentityOp::kRealName && op != IdentityOp::kPhone) return;
	const std::string first = body.ReadString(), second = body.ReadString();
	if (!ReadResult(body)) return;
	if (op == IdentityOp::kPhone) return YouKeSMBDControl::getInstance()->DealBindSuccess({first, second});
	MyAccount().IsRealName = 1;
	YouKeSMBDControl::getInstance()->DealShiMingSuccess({first, second});
}

void DealMsgCrossServer(qov_Stream& body) {
	enum {
		kGo = 1,
		kComeBack = 2
	};
	const int kind = body.ReadByte();
	if (kind != kGo && kind != kComeBack) return;
	DataMgr& data = *DataMgr::GetInstance();
	if (kind == kGo) {
		const std::string ip = body.ReadString();
		const int port = int(body.ReadUInt());
		MyAccount().loginAccountId = int(body.ReadUInt());
		MyAccount().loginTicket = body.ReadString();
		UserConfig& config = *UserConfig::GetInstance();
		config.SetCrossServerIp(ip, false);
		config.SetCrossServerPort(port, false);
		config.SetCrossServerId(int(body.ReadUInt()), true);
		data.GetHero().team.clear();
		data.GetHero().applications.clear();
		data.GetSocial().m_friendData.clear();
		data.GetSocial().m_tmpChatFriend.clear();
		data.GetChat().history.clear();
	}
	data.GetTask().trackList.clear();
	GameScene::sharedGameScene()->ReStartGameLogin(kind == kGo);
}

}

// ---- The account and its servers

enum {
	kTextClosed = 16400,
	kTextFirstReason = 28263 // of six why a server is closed
};

void ReadServer(qov_Stream& body, ServerInfo& server) {
	server.serverNum = body.ReadWord();
	server.page = body.ReadWord();
	server.name = body.ReadString();
	server.ip = body.ReadString();
	server.port = int(body.ReadUInt());
	server.serverId = int(body.ReadUInt());
	server.state = body.ReadByte();
	server.onlineState = body.ReadByte();
	server.closed = body.ReadByte();
	server.picId = body.ReadWord();
}

static std::string CloseTip(const std::string& reason) {
	if (reason.empty()) return Str(kTextClosed);
	const bool isNumber = reason.size() == 1 && reason[0] >= '1' && reason[0] <= '6';
	return isNumber ? Str(kTextFirstReason + reason[0] - '1') : reason;
}

void ReadServers(qov_Stream& body) {
	std::vector<ServerInfo> servers;
	ReadList(body, body.ReadUInt(), [&](int) {
		ServerInfo& server = servers.emplace_back();
		ReadServer(body, server);
		server.closeTip = CloseTip(body.ReadString());
		server.needLineUp = body.ReadByte() == 1;
		server.lineUpIp = body.ReadString();
		server.lineUpPort = int(body.ReadUInt());
	});
	MyAccount().servers = std::move(servers);
}

void MsgDealMgr::DealMsgServerList(std::string_view bytes, uint32_t length) {
	qov_Stream body;
	body.CreateReadStreamFromBuf(bytes.data(), std::min(length, uint32_t(bytes.size())), false);
	std::vector<ServerInfo> servers;
	ReadList(body, body.ReadUInt(), [&](int) { ReadServer(body, servers.emplace_back()); });
	MyAccount().servers = std::move(servers);
}

static void ReadExtra(qov_Stream& body) {
	constexpr int kInFourParts = 34; // the channel whose SDK wants the last three
	CAccount& account = MyAccount();
	account.loginExtra = body.ReadString();
	if (qov_Download::GetClientADCode() != kInFourParts) return;
	std::vector<std::string> parts;
	StringHelper::splitStr(parts, account.loginExtra, '&');
	parts.resize(4);
	account.loginExtra = parts[0];
	std::copy(parts.begin() + 1, parts.end(), account.loginExtraParts);
}

void ReadLoginInfo(qov_Stream& body) {
	CAccount& account = MyAccount();
	account.loginAccountId = int(body.ReadUInt());
	account.loginTicket = body.ReadString();
	if (qov_Download::IsKoreaSdk()) {
		account.deletionTime = body.ReadUInt();
		account.deletionState = body.ReadByte();
	}
	ReadServers(body);
	body.ReadByte();
	ReadExtra(body);
	account.IsBindPhone = body.ReadByte();
	account.PhoneNum = body.ReadString();
	account.IsRealName = body.ReadByte();
}

void ReadGuestAccount(qov_Stream& body) {
	CAccount& account = MyAccount();
	account.user.account = body.ReadString();
	account.user.password = body.ReadString();
	account.loginAccountId = int(body.ReadUInt());
	account.loginTicket = body.ReadString();
	ReadServers(body);
}

void ReadServerHeroes(qov_Stream& body) {
	ReadList(body, body.ReadWord(), [&](int) {
		ServerHeroInfo hero;
		hero.serverNum = body.ReadWord();
		hero.heroName = body.ReadString();
		hero.sex = body.ReadByte();
		hero.profession = body.ReadByte();
		hero.level = body.ReadByte();
		MyAccount().UpdateServerHeroList(hero);
	});
}

// ---- Into the game

// The ticket may have expired: the way on leads through a new account login.
static void DealGameLoginRefused(const std::string& reason) {
	if (LoginMainLayer* console = Console()) {
		Tip(reason);
		return console->DealMsgGameLoginRefused();
	}
	engine::director().post([reason] {
		GameScene::sharedGameScene()->GoBackToLogin();
		Tip(reason);
	});
}

static void DealGameLogin(qov_Stream& body) {
	GameScene* scene = GameScene::sharedGameScene();
	LoginMainLayer* console = Console();
	WaitAniMgr::GetInstance()->ForceRemoveWaitAnimation();
	if (console)
		console->unschedule(&LoginMainLayer::OnReLoginUpdate);
	else
		scene->unschedule(&GameScene::OnReLoginUpdate);
	if (body.ReadByte() != Result::kDone) return DealGameLoginRefused(body.ReadString());
	scene->m_isBackToLogin = false;
	MsgDealMgr::DealmsgAccountInfo(body);
	if (console)
		console->DealMsgAccountData(MyAccount().data);
	else
		scene->DealMsgAccountData(MyAccount().data);
	ReportRole(RoleEvent::LoggedIn);
}

static void DealCreateHero(qov_Stream& body) {
	if (!ReadResult(body)) return;
	HeroData& me = MyHero();
	DataMgr::GetInstance()->GetHero().isJustCreated = true;
	me.id = int(body.ReadUInt());
	me.name = body.ReadString();
	for (int i = 0; i < 3; ++i) body.ReadByte();
	me.createTime = body.ReadUInt();
	UserConfig::GetInstance()->setCreateTime(me.createTime);
	MsgDealMgr::QueryStartGame(Msg::kStartGame, me.id);
	ReportRole(RoleEvent::Created);
}

// For the console alone; without one nobody waits for it.
template <void (LoginMainLayer::*Deal)(qov_Stream& body)> static void ToConsole(qov_Stream& body) {
	if (LoginMainLayer* console = Console()) (console->*Deal)(body);
}

static void DealDeleted(qov_Stream& body) {
	if (!ReadSuccess(body)) return;
	if (SysSetLayer* settings = FindWindow<SysSetLayer>()) settings->showDelSucc();
}

static const Replies kAccount{
	{Msg::kGameLogin, DealGameLogin},
	{Msg::kHeroName, ToConsole<&LoginMainLayer::DealMsgCheckHeroName>},
	{Msg::kCreateHero, DealCreateHero},
	{Msg::kUseCard, MsgDealMgr::DealMsgChangeName},
	{Msg::kDeleteAccount, DealDeleted},
	{Msg::kLockTime, [](qov_Stream& body) { MsgDealMgr::DealLockTimeInfo(nullptr, body); }},
	{Msg::kMarketIdentity, MsgDealMgr::DealMsgMarketShiMing},
	{Msg::kCrossServer, MsgDealMgr::DealMsgCrossServer},
	{Msg::kAccountLogin, ToConsole<&LoginMainLayer::DealMsgAcLogining>},
	{Msg::kRegister, ToConsole<&LoginMainLayer::DealMsgAcLoginReg>},
	{Msg::kAccountUnused, [](qov_Stream&) {}},
	{Msg::kServerHeroes, ToConsole<&LoginMainLayer::DealMsgServerHeroes>},
	{Msg::kGuestLogin, ToConsole<&LoginMainLayer::DealMsgAcLoginFast>},
	{Msg::kLoginQueue, ToConsole<&LoginMainLayer::DealMsgLineUp>},
};

// ---- Account security

static LoginSelectServerLayer* ServerList() {
	LoginMainLayer* console = Console();
	return console ? console->getLoginSelectServerLayer() : nullptr;
}

static void Close(engine::Node* parent, int tag) {
	if (parent) parent->removeChildByTag(tag);
}

static void DealSecurityChange(qov_Stream& body) {
	LoginSelectServerLayer* list = ServerList();
	const int op = body.ReadByte();
	if (op < SecurityOp::kPassword || op > SecurityOp::kCheckRealName) return;
	std::string name, idNumber;
	if (op >= SecurityOp::kRealName) {
		name = body.ReadString();
		idNumber = body.ReadString();
	}
	const bool done = body.ReadByte() == Result::kDone;
	if (op != SecurityOp::kCheckRealName || !done) TipText(body);
	if (!done) return;
	if (op == SecurityOp::kPassword) Close(list, LoginSelectServerLayer::kPasswordPage);
	if (op == SecurityOp::kBindPhone || op == SecurityOp::kChangePhone) {
		MyAccount().IsBindPhone = 1;
		MyAccount().PhoneNum = body.ReadString();
		Close(Console(), LoginMainLayer::kPhoneTag);
		Close(list, LoginSelectServerLayer::kPhonePage);
	}
	if (op == SecurityOp::kRealName) {
		MyAccount().IsRealName = 1;
		Close(Console(), LoginMainLayer::kGuestRealNameTag);
	}
	if (op >= SecurityOp::kRealName) Close(list, LoginSelectServerLayer::kRealNamePage);
	if (!list) return;
	if (op == SecurityOp::kCheckRealName) return list->showModifyBindVerifyPhoneCodeLayer(name, idNumber);
	if (op != SecurityOp::kPassword) list->updateBindPhoneBtnState();
	if (op == SecurityOp::kRealName) list->updateRealNameBtn();
}

static bool DealCodeSent(qov_Stream& body) {
	body.ReadString(); // the phone
	body.ReadUInt();
	if (!ReadResult(body)) return false;
	CodeCooldown::CodeSent();
	if (LoginSelectServerLayer* list = ServerList()) list->updateGetCheckCodeTime();
	if (LoginMainLayer* console = Console()) console->DealMsgZHMMYanZM();
	return true;
}

static void DealCodeVerified(qov_Stream& body) {
	body.ReadString();
	body.ReadString();
	if (!ReadResult(body)) return;
	LoginSelectServerLayer* list = ServerList();
	if (!list) return;
	Close(list, LoginSelectServerLayer::kPhonePage);
	list->showModifyPasswordLayer(MyAccount().PhoneNum);
}

bool DealAccountSecurity(int id, qov_Stream& body) {
	switch (id) {
	case Msg::kAccountSecurity: DealSecurityChange(body); break;
	case Msg::kSendPhoneCode: return DealCodeSent(body);
	case Msg::kVerifyPhoneCode: DealCodeVerified(body); break;
	case Msg::kRecoverPassword:
		if (LoginMainLayer* console = Console()) console->DealMsgCheckAcc(body);
		break;
	}
	return true;
}
