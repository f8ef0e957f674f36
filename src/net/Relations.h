#pragma once

// Masters and apprentices, marriages, sworn brothers.
namespace MsgDealMgr { // tolua_export
// Where a parade began and how many steps it has made, -1 before the first: who comes back goes on from there.
void SaveMarriagePathData(int x, int y, int step); // tolua_export
void SaveHYMarriagePathData(int x, int y, int step); // tolua_export // of the second kind of wedding

void QueryHideMasterName(int isShown);
void QueryMarriageInfo(int op, int value);
void QueryIsShowJieYiName(int isShown);
} // tolua_export
