#pragma once

// Chat.
namespace MsgDealMgr { // tolua_export
void QuerryBiaoqingbao(); // the emoticon packs // tolua_export
} // tolua_export
