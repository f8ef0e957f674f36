#pragma once

class qov_Stream;

// Texts that the server shows: tips, lines that run over the screen, and boards.
namespace MsgDealMgr { // tolua_export
void QueryDengLuGongGao(int unused); // announcements // tolua_export
void QuerySysAnnounce(); // tolua_export

void DealMsgSYSTips(qov_Stream& body); // tolua_export
void DealMsgWelcomeDialog(qov_Stream& body); // tolua_export
void DealMsgSYSAnoncement(qov_Stream& body); // tolua_export
void DealMsgCommonAnnouncement(qov_Stream& body); // tolua_export
void DealMsgBehalfAnnouncement(qov_Stream& body); // tolua_export
} // tolua_export

void ShowAnnouncements(); // the board, with those of the store
