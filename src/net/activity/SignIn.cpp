/*
 * Asks for the daily sign-in page, signs in and claims awards, and reads two of the replies. Each
 * request is the activity message with the sign-in operation as a word and a SignInOp byte behind
 * it. DealSignIn expects the body to stand at that byte and hands what follows to the matching
 * reader.
 */
#include "net/activity/SignIn.h"
#include "gameUI/activity/games/DailySignInLayer.h"
#include "net/Common.h"
#include "net/Replies.h"
#include "net/activity/Activity.h"
#include "net/shop/Awards.h"
#include "shell/link/Request.h"

namespace MsgDealMgr {
void QueryDailySignMsg() { Request(Msg::kActivity).Word(ActivityOp::kSignIn).Byte(SignInOp::kPage).Send(); }
void SendDailySignMsg() { Request(Msg::kActivity).Word(ActivityOp::kSignIn).Byte(SignInOp::kSign).Send(); }
void GetDailySignAward(int day) { Request(Msg::kActivity).Word(ActivityOp::kSignIn).Byte(SignInOp::kDayAward).Byte(day).Send(); }
void QueryDailySignBigAward() { Request(Msg::kActivity).Word(ActivityOp::kSignIn).Byte(SignInOp::kBigAward).Send(); }
}

static void ReadCalendar(qov_Stream& body) {
	DailySignInfo calendar;
	calendar.isSignedToday = body.ReadByte() != 0;
	calendar.signedDays = body.ReadByte();
	ReadList(body, body.ReadByte(), [&](int) {
		DailyAwardInfo& day = calendar.days.emplace_back();
		body.ReadByte(); // nothing shows it
		day.id = int(body.ReadUInt());
		day.count = body.ReadUInt();
		day.badge = body.ReadByte();
		day.badgeValue = body.ReadByte();
	});
	// Nothing is stored here: without an open window the calendar is dropped.
	if (auto* window = FindWindow<DailySignInLayer>()) window->LoadData(calendar);
}

// After any result but kDone, the waiting mark and the window stay as they are.
static void ReadSigned(qov_Stream& body) {
	if (ReadResultAndTip(body) != Result::kDone) return;
	Awards::SetWaiting(Awards::kSignIn, false);
	if (auto* window = FindWindow<DailySignInLayer>()) window->UpdateScrollLayer();
}

void DealSignIn(qov_Stream& body) {
	const int op = body.ReadByte();
	if (op == SignInOp::kPage) ReadCalendar(body);
	if (op == SignInOp::kSign) ReadSigned(body);
}
