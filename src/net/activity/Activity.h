#pragma once

class qov_Stream;

// Msg::kActivity; two bytes. A `Button` says whether the main menu shows the event's button.
namespace ActivityOp {
enum {
	kBaiHuaButton = 1, // as a request: which events run
	kEnterBaiHua = 2,
	kKunLun = 3, // a KunLunOp follows
	kKunLunButton = 4,
	kKunLunUpdate = 5,
	kLingQi = 6, // the donations of spirit
	kDonateLingQi = 7,
	kSignIn = 8, // a SignInOp follows
	kEscortButton = 9,
	kEscortCarts = 10,
	kBaiHuaAward = 11,
	kLingMo = 12,
	kFairyFieldButton = 13,
	kXunChaShi = 14,
	kGiftList = 15,
	kExchangeGift = 16,
	kTakeGift = 17,
	kGiftButton = 18,
	kDiceBoardButton = 19,
	kGuildBattleButton = 20,
	kLunDaoButton = 21,
	kLunDaoButton2 = 22,
	kWeddingCardButton = 24,
	kWeddingButton = 25,
	kWeddingApplicationsButton = 26,
};
}

// Behind ActivityOp::kSignIn.
namespace SignInOp {
enum {
	kPage = 0,
	kSign = 1,
	kDayAward = 2,
	kBigAward = 3,
};
}

// Msg::kQuiz
namespace QuizOp {
enum {
	kBegin = 1, // and each further question
	kAnswer = 2,
	kGiveUp = 3,
	kOpens = 4,
	kCloses = 5,
};
}

// Msg::kDailyActivities
namespace DailyOp {
enum {
	kList = 1,
	kPreviewAward = 2,
	kTakeAward = 3,
	kDoAtOnce = 4,
};
}

// Msg::kDiceBoard
namespace DiceOp {
enum {
	kOpen = 1,
	kPlayers = 2,
	kRoll = 3,
	kArrived = 4,
	kTip = 5,
	kFingerGuess = 6, // a DuelStep follows
	kPlayUsed = 7,
	kNewDay = 8,
	kEndCooldown = 9,
	kReport = 10,
	kBox = 11, // the player's Consent follows, or the server's EncounterStep
	kThief = 12, // likewise
	kCooldown = 13,
	kCount = 14, // for the main menu
};
}

namespace DuelStep {
enum {
	kOffer = 1,
	kPlay = 2,
	kCheat = 3,
	kOutcome = 4,
	kDecline = 5,
};
}

namespace EncounterStep {
enum {
	kOffer = 2,
	kOutcome = 3,
};
}

// Msg::kTreasureMap
namespace TreasureOp {
enum {
	kState = 1,
	kSearch = 2,
	kDig = 3,
};
}

// Msg::kOfflineExp
namespace OfflineExpOp {
enum {
	kPage = 1,
	kTake = 2,
};
}

// Msg::kFishing
namespace FishingOp {
enum {
	kRooms = 1,
	kEnter = 2,
	kPlayers = 3,
	kBasket = 4,
	kCast = 5,
	kCatch = 6,
	kOtherBasket = 7, // picks from it
	kStop = 10,
	kTime = 11,
	kOpens = 12,
	kCloses = 13,
	kPlayerInOut = 14,
};
}

// Behind WelfareEvent::kMoneyTree.
namespace MoneyTreeOp {
enum {
	kOpen = 1,
	kShake = 2,
};
}

// The day's activities.
namespace MsgDealMgr { // tolua_export
// The timed events.
void QueryHuoDongInfo(); // which of them run // tolua_export
void QueryEnterBaihua(); // Hundred Flowers // tolua_export
void QueryLingQiButton(int op); // kLingQi // tolua_export
void QueryAnimaInfo(int op, int amount); // kLingQi, kDonateLingQi // tolua_export
void QueryDailySignMsg(); // the sign-in page // tolua_export
void SendDailySignMsg(); // signs in // tolua_export
void GetDailySignAward(int day); // tolua_export
void QueryDailySignBigAward(); // tolua_export
void QueryXunChaShiInfo(); // tolua_export
void QueryExCangeInfo(); // what can be exchanged for gifts // tolua_export
void QueryExChangeById(int id); // tolua_export
void QueryTakeChangeGift(int value); // tolua_export

void QueryQuestion(int op); // the quiz // tolua_export
void QueryDailyActivityList(int op, int value); // tolua_export
void QueryRushGateInfo(int op, int value); // the dice board; the value is the player's choice // tolua_export
void QueryCangBaotuInfo(int op); // the treasure map // tolua_export
void QueryOfflineExp(int op, int kind); // kinds: 0 free, 1 paid, 2 VIP // tolua_export
// The id is a room or a player.
void QueryFishingInfo(int op, int id, int value); // tolua_export
void QueryShakeMoneyTree(int event, int op); // tolua_export

void DealMsgCangBaotuInfo(qov_Stream& body); // tolua_export
void DealMsgYaoQianShu(qov_Stream& body, int op); // the money tree // tolua_export
} // tolua_export
