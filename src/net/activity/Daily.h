#pragma once

class qov_Stream;

namespace MsgDealMgr { // tolua_export
void DealMsgXJDH(qov_Stream& body); // the sword contest's clock and champions // tolua_export
} // tolua_export
