#pragma once
#include <string>

class qov_Stream;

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

// Msg::kMarketIdentity
namespace IdentityOp {
enum {
	kRealName = 1,
	kPhone = 2,
};
}

// The account's password, phone and real name, and what the market asks for before trading. None of these texts is ever logged.
namespace MsgDealMgr { // tolua_export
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
void QueryMarketShiMing(int op); // tolua_export
void QueryMarketSMAndBD(int op, const std::string& nameOrPhone, const std::string& proof); // the proof: an id number, or the code that was sent // tolua_export

void DealMsgMarketShiMing(qov_Stream& body); // tolua_export
} // tolua_export

// Password, phone and real name: these replies are read in every state and aren't in the table.
// False when nobody else may see the message.
bool DealAccountSecurity(int id, qov_Stream& body);
