/*
 * Builds the requests to the account server and reads its answers into the account store. The
 * table at the end passes the login, registration, guest, hero and queue answers to
 * LoginMainLayer, while the readers here take the fields. They go strictly by the order of the
 * message, so a field left out or added shifts whatever follows it. A list of servers is built
 * aside and replaces the stored one whole.
 */
#include "net/account/Account.h"
#include "boot/device/CallJava.h"
#include "boot/login/LoginMainLayer.h"
#include "boot/update/qov_Download.h"
#include "control/Window.h"
#include "data/Texts.h"
#include "data/stores/CAccount.h"
#include "gameUI/main/settings/SysSetLayer.h"
#include "net/Common.h"
#include "net/ReadIn.h"
#include "net/Replies.h"
#include "shell/UserConfig.h"
#include "shell/helpers/StringHelper.h"
#include "shell/helpers/SystemHelper.h"
#include "shell/link/Request.h"

// The stream's position after sending is taken as the frame's length. The bytes are copied with
// that length, because a frame may hold zero bytes at which a plain C string would end.
std::string SendAsHex(RequestBase& request) {
	if (!request.Send()) return "";
	const int size = int(request.Stream().Position());
	return SystemHelper::GetHexString(std::string(request.Stream().Data(), size_t(size)), size, false);
}

namespace MsgDealMgr {

std::string QueryACLogin(const std::string& account, const std::string& password, const std::string& clientVersion, int channel, const std::string& imei) {
	RequestOf<2048> request(Msg::kAccountLogin);
	request.Text(account).Text(password).Text(clientVersion).Word(channel);
	// 1 as long as the stored first-login text is empty, otherwise 0.
	request.Byte(UserConfig::GetInstance()->GetIsFirstLogin().empty());
	request.Text(CallJava_GetAndroidVersion()).Text(CallJava_GetAndroidPanelRatio()).Text(DeviceId()).Text("").Text(imei).Text(CallJava_GetNetworkInfo());
	return SendAsHex(request);
}

void QueryACCheckNickName(const std::string& account) { Request(Msg::kRegister).Byte(RegisterOp::kCheckName).Text(account).Send(); }

// The int without a name is ignored; it only keeps the callers' argument list valid. The message
// has its own order: firstAccount goes before mac, though the call has them the other way round.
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

void QueryDelAccount() { Request(Msg::kDeleteAccount).Send(); }

// Only a first byte of 0 is followed by a place; with another value nothing more is read.
int DealMsgLineUpServer(qov_Stream& body) { return body.ReadByte() == 0 ? int(body.ReadUInt()) : -1; }

}

// ---- Servers

enum {
	kTextClosed = 16400,
	kTextFirstReason = 28263 // of six why a server is closed
};

// Holds just the fields that both kinds of list share. ReadServers takes four more for each server
// after this call, so a change here alters both formats.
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

// The reason is either a finished text or a single digit from 1 to 6 that picks one of six
// consecutive texts: "3" gives 28263 + 2 = 28265. An empty reason gives the general text, and
// anything else, such as "7" or "12", is shown as it came.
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
	// Swapped in after the whole list has been read, so servers of the old list never mix with new
	// ones.
	MyAccount().servers = std::move(servers);
}

// The length is cut to the bytes that are really there: 500 announced with 300 held reads 300.
// These entries end with picId, so the closing tip and the queue fields keep the values of a new
// ServerInfo.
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
	// Makes it exactly four parts, so the copy below always has three to take. Missing ones become
	// empty and surplus ones are dropped: "a&b" leaves "a" in loginExtra and "b" in the first of
	// the extra parts.
	parts.resize(4);
	account.loginExtra = parts[0];
	std::copy(parts.begin() + 1, parts.end(), account.loginExtraParts);
}

void ReadLoginInfo(qov_Stream& body) {
	CAccount& account = MyAccount();
	account.loginAccountId = int(body.ReadUInt());
	account.loginTicket = body.ReadString();
	// Only the Korean SDK's message has these two fields. Reading them for another one would take
	// bytes from the list of servers.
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

// The name and password stay in account.user until DealStartGame empties it.
void ReadGuestAccount(qov_Stream& body) {
	CAccount& account = MyAccount();
	account.user.account = body.ReadString();
	account.user.password = body.ReadString();
	account.loginAccountId = int(body.ReadUInt());
	account.loginTicket = body.ReadString();
	ReadServers(body);
}

// Hands the heroes over one at a time and doesn't empty the stored list first.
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

static void DealDeleted(qov_Stream& body) {
	if (!ReadSuccess(body)) return;
	// The player may have closed the settings before the answer came; then nothing is shown.
	if (SysSetLayer* settings = FindWindow<SysSetLayer>()) settings->showDelSucc();
}

static const Replies kAccount{
	{Msg::kDeleteAccount, DealDeleted},
	{Msg::kAccountLogin, ReadInLayer<LoginMainLayer, &LoginMainLayer::DealMsgAcLogining>},
	{Msg::kRegister, ReadInLayer<LoginMainLayer, &LoginMainLayer::DealMsgAcLoginReg>},
	{Msg::kAccountUnused, [](qov_Stream&) {}},
	{Msg::kServerHeroes, ReadInLayer<LoginMainLayer, &LoginMainLayer::DealMsgServerHeroes>},
	{Msg::kGuestLogin, ReadInLayer<LoginMainLayer, &LoginMainLayer::DealMsgAcLoginFast>},
	{Msg::kLoginQueue, ReadInLayer<LoginMainLayer, &LoginMainLayer::DealMsgLineUp>},
};
