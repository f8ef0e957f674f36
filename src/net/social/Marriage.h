#pragma once

class qov_Stream;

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

// The couple, its wedding and the parade.
namespace MsgDealMgr { // tolua_export
// Many operations have no value; theirs isn't sent.
void QueryMarriageInfo(int op, int value); // tolua_export
void RequestMarriageTimeList(int op, int day); // tolua_export
void RequestReserverMarrage(int op, int weddingKind, int timeSlot); // tolua_export
void RequestMarriageItemList(); // the booked weddings // tolua_export
void ApplyMarrageCard(int op, int cardId); // tolua_export
void RequestApplyMarriageCardList(); // who wants to come to the player's wedding // tolua_export
void AgreeApplyMarrageCard(int op, int playerId, int answer); // 1 accepts, 2 refuses // tolua_export

// Where a parade began and how many steps it has made, -1 before the first: who comes back goes on from there.
void SaveMarriagePathData(int x, int y, int step); // tolua_export

void DealMsgMarriageInfo(qov_Stream& body); // tolua_export
} // tolua_export
