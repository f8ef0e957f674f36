#pragma once
#include <vector>

class qov_Stream;
struct HelpInfo;

// Msg::kShiTu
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

// Msg::kMarriage
namespace MarriageOp {
enum {
	kInfo = 1, // the request raises the ring so many times
	kVows = 2,
	kProposal = 3,
	kShowName = 4,
	kTasks = 5,
	kDivorce = 7,
	kWeddingKinds = 8,
	kWeddingTimes = 9,
	kBook = 10,
	kWeddings = 11, // that are booked
	kApplyForCard = 12,
	kApplications = 13, // who wants to come
	kAnswerApplication = 14,
	kCard = 15,
	kLoveFlag = 16,
	kFireworks = 17,
	kLove = 18,
	kWish = 19,
	kGuestFireworks = 20,
	kCandy = 21,
	kAskToBegin = 22,
	kBegin = 23,
	kParadeStart = 24,
	kParadeEnd = 25,
	kFlowers = 26,
	kHappiness = 27,
	kHappier = 28,
	kCar = 29,
	kPosition = 30,
	kMenu = 31,
	kTrial = 32,
	kEnterTrial = 33,
	kUnused = 34, // no window sends it
	kGift = 35,
};
}

// Behind MarriageOp::kVows.
namespace VowOp {
enum {
	kState = 1,
	kClaimFirst = 2,
	kClaimSecond = 3,
};
}

// Msg::kHYMarriage
namespace ParadeOp {
enum {
	kStart = 1,
	kLove = 2,
	kCandy = 3,
	kWish = 4,
	kGuestFireworks = 5,
	kHappiness = 6,
	kCar = 7,
	kPosition = 8,
	kEnd = 9,
	kLoveFlag = 10,
	kFireworks = 11,
	kFlowers = 12,
	kMenu = 13,
};
}

// Msg::kJieYi
namespace JieYiOp {
enum {
	kInfo = 2,
	kShowName = 10,
	kInvitation = 11,
};
}

std::vector<HelpInfo> ReadRelationTasks(qov_Stream& body); // of an apprentice or a couple
void DealParade(int op, qov_Stream& body); // a ParadeOp

// The two kinds of wedding ask for the same things under different messages and numbers.
struct ParadeRequest {
	int op; // a MarriageOp
	int secondKindOp; // a ParadeOp
};
void QueryParade(bool isSecondKind, ParadeRequest request);

// Masters and apprentices, marriages, sworn brothers.
namespace MsgDealMgr { // tolua_export
void QueryShituList(); // masters and apprentices // tolua_export
void QueryBeShitu(int answer); // 1 accepts the other // tolua_export
// The id is an apprentice or a task.
void QueryDealShitu(int op, int id); // tolua_export
void QueryHideMasterName(int isShown); // over the hero's head // tolua_export

// Many operations have no value; theirs isn't sent.
void QueryMarriageInfo(int op, int value); // tolua_export
void RequestMarriageTimeList(int op, int day); // tolua_export
void RequestReserverMarrage(int op, int weddingKind, int timeSlot); // tolua_export
void RequestMarriageItemList(); // the booked weddings // tolua_export
void ApplyMarrageCard(int op, int cardId); // tolua_export
void RequestApplyMarriageCardList(); // who wants to come to the player's wedding // tolua_export
void AgreeApplyMarrageCard(int op, int playerId, int answer); // 1 accepts, 2 refuses // tolua_export

// Parades of the second kind of wedding.
void QueryHYMarriageInfo(int op, int unused); // tolua_export

// Where a parade began and how many steps it has made, -1 before the first: who comes back goes on from there.
void SaveMarriagePathData(int x, int y, int step); // tolua_export
void SaveHYMarriagePathData(int x, int y, int step); // of the second kind of wedding // tolua_export

void QueryIsShowJieYiName(int isShown); // of the sworn brothers // tolua_export

int DealMsgShituInfo(qov_Stream& body); // 1 after the list of master and apprentices, else 0 // tolua_export
void DealMsgJieYiMain(qov_Stream& body); // tolua_export
void DealMsgXianHua(qov_Stream& body); // the flowers' ranking // tolua_export
void DealMsgMarriageInfo(qov_Stream& body); // tolua_export
void DealMsgHYMarriageInfo(qov_Stream& body); // tolua_export
} // tolua_export
