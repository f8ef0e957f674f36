#pragma once

class qov_Stream;

// Behind ActivityOp::kSignIn.
namespace SignInOp {
enum {
	kPage = 0,
	kSign = 1,
	kDayAward = 2,
	kBigAward = 3,
};
}

namespace MsgDealMgr { // tolua_export
void QueryDailySignMsg(); // the sign-in page // tolua_export
void SendDailySignMsg(); // signs in // tolua_export
void GetDailySignAward(int day); // tolua_export
void QueryDailySignBigAward(); // tolua_export
} // tolua_export

void DealSignIn(qov_Stream& body); // behind ActivityOp::kSignIn
