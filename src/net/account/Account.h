#pragma once
#include <cstdint>
#include <string>
#include <string_view>

class GameLayer;
class qov_Stream;
struct ServerInfo;

// Msg::kRegister
namespace RegisterOp {
enum {
	kCheckName = 1,
	kRegister = 2,
};
}

// Msg::kAccountSecurity
namespace SecurityOp {
enum {
	kPassword = 1,
	kBindPhone = 2,
	kChangePhone = 3,
	kRealName = 4,
	kCheckRealName = 5,
};
}

// Msg::kRecoverPassword: its three steps.
namespace RecoverOp {
enum {
	kAccount = 1,
	kProof = 2,
	kNewPassword = 3,
};
}

// Msg::kHeroName
namespace HeroNameOp {
enum {
	kCheck = 1, // is this one free
	kSuggest = 2,
};
}

// Msg::kMarketIdentity
namespace IdentityOp {
enum {
	kRealName = 1,
	kPhone = 2,
};
}

// The account: log in, register, get a password back, bind a phone; then the game server's login, the hero's creation and
// the move to another server. None of these texts is ever logged.
namespace MsgDealMgr { // tolua_export
// ---- To the account server. Some answer the frame in hexadecimal: it is sent again when the connection is lost.
std::string QueryACLogin(const std::string& account, const std::string& password, const std::string& clientVersion, int channel, const std::string& imei); // tolua_export
void QueryACCheckNickName(const std::string& account); // tolua_export
void QueryACReg(const std::string& account, const std::string& password, const std::string& clientVersion, int channel, const std::string& osVersion, const std::string& screenRatio, const std::string& mac, int firstAccount, int unused, const std::string& imei, int extraFlag, const std::string& realName, const std::string& idNumber, const std::string& phone, const std::string& code); // tolua_export
void QueryACFastRegAndLogin(const std::string& clientVersion, int channel, const std::string& osVersion, int packageNumber, const std::string& mac, int firstAccount, const std::string& imei); // tolua_export
std::string QueryLineUpServer(int serverId); // tolua_export
void QueryModifyPassword(const std::string& password); // tolua_export
void QueryBindPhone(const std::string& phone, const std::string& code); // tolua_export
void QueryModifyBindPhone(const std::string& name, const std::string& idNumber, const std::string& phone, const std::string& code); // tolua_export
void QueryBindRealName(const std::string& name, const std::string& idNumber); // tolua_export
void QueryCheckRealName(const std::string& name, const std::string& idNumber); // tolua_export
void QueryPhoneCheckCode(const std::string& phone, int purpose); // tolua_export
void VerifyPhoneCheckCode(const std::string& phone, const std::string& code); // tolua_export
void QueryCheckAccount(int op, const std::string& account); // tolua_export
void QueryFindPWYZM(int op, int kind, int recoveryId, const std::string& text); // tolua_export
void QueryFindPWMiMaReset(int op, int recoveryId, int kind, const std::string& proof, const std::string& password, const std::string& repeated); // tolua_export

// ---- To the game server.
std::string QueryGameLogin(int accountId, const std::string& ticket, const std::string& clientVersion, int serverId, const std::string& extra); // tolua_export
void QueryCheckHeroName(int id, int mode, int sex, const std::string& name); // the mode is a HeroNameOp // tolua_export
void QueryCreateHero(int id, const std::string& name, int first, int sex, int profession, int fourth, int fifth); // the unnamed values are always 1; their meaning is unknown // tolua_export
void QueryChangeName(int itemId, const std::string& name); // tolua_export
void QueryChangeGender(int itemId); // tolua_export
void QueryDelAccount(); // tolua_export
void QueryLockTime(); // tolua_export
void QueryMarketShiMing(int op); // tolua_export
void QueryMarketSMAndBD(int op, const std::string& nameOrPhone, const std::string& proof); // the proof: an id number, or the code that was sent // tolua_export

// ---- Replies
int DealMsgLineUpServer(qov_Stream& body); // the place in the queue; -1: none // tolua_export
void DealMsgServerList(std::string_view bytes, uint32_t length); // one that scripts have fetched // tolua_export
void DealMsgChangeName(qov_Stream& body); // tolua_export
void DealLockTimeInfo(GameLayer* unused, qov_Stream& body); // tolua_export
void DealMsgMarketShiMing(qov_Stream& body); // tolua_export
void DealMsgCrossServer(qov_Stream& body); // tolua_export
} // tolua_export

// Password, phone and real name: these replies are read in every state and aren't in the table.
// False when nobody else may see the message.
bool DealAccountSecurity(int id, qov_Stream& body);

// What the account server answers to a login, read into the account store. The login console goes on from there.
void ReadServer(qov_Stream& body, ServerInfo& server); // as every list of servers begins
void ReadServers(qov_Stream& body); // where the account can play
void ReadLoginInfo(qov_Stream& body); // of a login or a new account
void ReadGuestAccount(qov_Stream& body); // with the name and password that the server made up
void ReadServerHeroes(qov_Stream& body);
