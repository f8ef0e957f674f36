#pragma once

// Master and apprentices, marriage, sworn brothers.
namespace MsgDealMgr {
void QueryHideMasterName(int isShown);
void QueryMarriageInfo(int op, int value);
void QueryIsShowJieYiName(int isShown);
}
