#pragma once

class qov_Stream;

// Msg::kHelp
namespace HelpOp {
enum {
	kTitles = 1,
	kText = 2, // of one title
};
}

namespace MsgDealMgr { // tolua_export
void QueryHelpInfo(int op, int id); // tolua_export

void DealMsgHelpInfo(qov_Stream& body); // tolua_export
} // tolua_export
