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

// What the timed activities share: their buttons in the main menu, and the message that each has a part of.
namespace MsgDealMgr { // tolua_export
void QueryHuoDongInfo(); // which of them run // tolua_export
void QueryXunChaShiInfo(); // tolua_export
void QueryChanlengeLingmo(); // the demon that guilds challenge // tolua_export
} // tolua_export
