#pragma once
#include <cstdint>
#include <string>
#include <string_view>

class RequestBase;
class qov_Stream;
struct ServerInfo;

// Msg::kRegister
namespace RegisterOp {
enum {
	kCheckName = 1,
	kRegister = 2,
};
}

// The account server: log in, register, play as a guest, and the servers where the account can play. None of these texts is ever logged.
namespace MsgDealMgr { // tolua_export
// Some answer the frame in hexadecimal: it is sent again when the connection is lost.
std::string QueryACLogin(const std::string& account, const std::string& password, const std::string& clientVersion, int channel, const std::string& imei); // tolua_export
void QueryACCheckNickName(const std::string& account); // tolua_export
void QueryACReg(const std::string& account, const std::string& password, const std::string& clientVersion, int channel, const std::string& osVersion, const std::string& screenRatio, const std::string& mac, int firstAccount, int unused, const std::string& imei, int extraFlag, const std::string& realName, const std::string& idNumber, const std::string& phone, const std::string& code); // tolua_export
void QueryACFastRegAndLogin(const std::string& clientVersion, int channel, const std::string& osVersion, int packageNumber, const std::string& mac, int firstAccount, const std::string& imei); // tolua_export
std::string QueryLineUpServer(int serverId); // tolua_export
void QueryDelAccount(); // tolua_export

int DealMsgLineUpServer(qov_Stream& body); // the place in the queue; -1: none // tolua_export
void DealMsgServerList(std::string_view bytes, uint32_t length); // one that scripts have fetched // tolua_export
} // tolua_export

std::string SendAsHex(RequestBase& request); // empty when it could not be sent

// What the account server answers to a login, read into the account store. The login console goes on from there.
void ReadServer(qov_Stream& body, ServerInfo& server); // as every list of servers begins
void ReadServers(qov_Stream& body); // where the account can play
void ReadLoginInfo(qov_Stream& body); // of a login or a new account
void ReadGuestAccount(qov_Stream& body); // with the name and password that the server made up
void ReadServerHeroes(qov_Stream& body);
