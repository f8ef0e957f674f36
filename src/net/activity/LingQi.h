#pragma once

class qov_Stream;

// The donations of spirit.
namespace MsgDealMgr { // tolua_export
void QueryLingQiButton(int op); // kLingQi // tolua_export
void QueryAnimaInfo(int op, int amount); // kLingQi, kDonateLingQi // tolua_export
} // tolua_export

// Behind their operations of Msg::kActivity.
void DealDonations(qov_Stream& body);
void DealDonated(qov_Stream& body);
