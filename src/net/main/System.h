#pragma once

class qov_Stream;

// Msg::kHelp
namespace HelpOp {
enum {
	kTitles = 1,
	kText = 2, // of one title
};
}

// The server's clock, settings and texts, and the game's help.
namespace MsgDealMgr { // tolua_export
void QuerySYSTime(); // tolua_export
void QueryHeartJump(); // tolua_export
void QueryDengLuGongGao(int unused); // announcements // tolua_export
void QuerySysAnnounce(); // tolua_export
void QuerySettingInfo(); // tolua_export
// Keeps the value here too, when the key is one of the settings'.
void DealMsgSaveSettingInfo(int key, int value); // tolua_export
void QueryWorldLevel(); // tolua_export
void QueryHelpInfo(int op, int id); // tolua_export

void DealMsgSYSTime(qov_Stream& body); // tolua_export
void DealMsgWelcomeDialog(qov_Stream& body); // tolua_export
void DealMsgSYSTips(qov_Stream& body); // tolua_export
void DealMsgSYSAnoncement(qov_Stream& body); // tolua_export
void DealMsgSetttingInfo(qov_Stream& body); // tolua_export
void DealMsgWorldLevel(qov_Stream& body); // tolua_export
void DealUpdateClientCST(qov_Stream& body); // resource texts // tolua_export
void DealMsgCommonAnnouncement(qov_Stream& body); // tolua_export
void DealMsgBehalfAnnouncement(qov_Stream& body); // tolua_export
void DealMsgHelpInfo(qov_Stream& body); // tolua_export
} // tolua_export

void ShowAnnouncements(); // the board, with those of the store
