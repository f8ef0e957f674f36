#pragma once
#include <vector>

class qov_Stream;
struct HelpInfo;

// Msg::kShiTu: masters and apprentices
namespace ShiTuOp {
enum {
	kAskMaster = 1,
	kAskApprentice = 2,
	kAnswer = 3,
	kList = 4,
	kDismiss = 5,
	kLeave = 6,
	kGraduate = 7,
	kBond = 8,
	kClaimBond = 9,
	kTasks = 10,
	kTrial = 11,
	kShowName = 12,
	kAward = 13, // one waits, or no more
	kOpenPage = 14,
};
}

std::vector<HelpInfo> ReadRelationTasks(qov_Stream& body); // of an apprentice or a couple

namespace MsgDealMgr { // tolua_export
void QueryShituList(); // tolua_export
void QueryBeShitu(int answer); // 1 accepts the other // tolua_export
// The id is an apprentice or a task.
void QueryDealShitu(int op, int id); // tolua_export
void QueryHideMasterName(int isShown); // over the hero's head // tolua_export

int DealMsgShituInfo(qov_Stream& body); // 1 after the list of master and apprentices, else 0 // tolua_export
} // tolua_export
