#pragma once

class qov_Stream;

// The player's settings, which the server keeps.
namespace MsgDealMgr { // tolua_export
void QuerySettingInfo(); // tolua_export
// Keeps the value here too, when the key is one of the settings'.
void DealMsgSaveSettingInfo(int key, int value); // tolua_export

void DealMsgSetttingInfo(qov_Stream& body); // tolua_export
} // tolua_export
