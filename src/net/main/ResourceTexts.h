#pragma once

class qov_Stream;

namespace MsgDealMgr { // tolua_export
void DealUpdateClientCST(qov_Stream& body); // replaces the client's own texts // tolua_export
} // tolua_export
