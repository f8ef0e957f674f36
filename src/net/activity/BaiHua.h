#pragma once
#include "data/records/Copy.h"
#include <functional>
#include <optional>
#include <string>

class qov_Stream;

// The cards of the Hundred Flowers: the first candidate is what the player has won, and up to eight are shown in any order.
// Candidates are "1,item,count|" or "currency,count|". Nothing without a usable one.
std::optional<CopyAwardData> DrawBaiHuaAward(const std::string& candidates, const std::string& title, const std::function<long()>& random);

namespace MsgDealMgr { // tolua_export
void QueryEnterBaihua(); // tolua_export
void DealMsgBaiHuaAward(qov_Stream& body); // behind its operation // tolua_export
} // tolua_export
