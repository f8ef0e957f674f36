#pragma once

class qov_Stream;

namespace MsgDealMgr { // tolua_export
void DealMsgUpgrade(qov_Stream& body); // the hero has gained a level // tolua_export
} // tolua_export
