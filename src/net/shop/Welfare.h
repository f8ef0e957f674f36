#pragma once

class qov_Stream;

// The first byte of Msg::kWelfare. Each event has operations of its own.
namespace WelfareEvent {
enum {
	kStarterGift = 1,
	kSalary = 2,
	kMount = 3,
	kOnlineAward = 4,
	kSevenDays = 5,
	kPlainGift = 6, // only says how its claim went
	kLevelPacks = 7,
	kGiftCode = 8,
	kFirstPay = 9,
	kDiscount = 10,
	kLoginGift = 11,
	kEventPacks = 12,
	kLevelRace = 13,
	kPowerRace = 14,
	kPetRace = 15,
	kEquipRace = 16,
	kMoneyTree = 17,
	kDayRecharge = 18,
	kFestivalGift = 19,
	kTotalRecharge = 20,
	kTotalCost = 21,
	kSecondPay = 42,
	kRedPacket = 74,
	kKuaFuDuoBao = 90,
	kRenShenGuo = 94,
	kTangBaoCiFu = 96,
	kForScripts = 104, // asked for at the start, read by them alone
	kLuckyBag = 105,
	kNianShou = 110,
	kYaoShiDuoBao = 111,
	kFanPai = 112,
	kXinFuKaiFu = 120,
	kShuQiHuoDong = 121,
	kAll = 255,
};
}

// What the first twelve events mostly count alike.
namespace WelfareOp {
enum {
	kState = 1,
	kTake = 2,
};
}
namespace ScriptsEventOp {
enum {
	kState = 5
};
}

// Behind WelfareEvent::kLevelPacks, besides those two.
namespace LevelPackOp {
enum {
	kList = 3,
	kBuy = 4,
	kTimes = 5, // for how long each offer still holds
};
}

// Behind WelfareEvent::kDiscount.
namespace DiscountOp {
enum {
	kList = 2,
	kBuy = 3,
};
}

// The operation with which an event tells whether the main menu shows its button.
namespace ButtonOp {
enum {
	kOpeningEvents = 3, // behind kEquipRace
	kRedPacket = 5,
	kKuaFuDuoBao = 4,
	kRenShenGuo = 9,
	kTangBaoCiFu = 6,
	kLuckyBag = 8,
	kYaoShiDuoBao = 3,
	kFanPai = 4,
	kXinFuKaiFu = 1,
	kShuQiHuoDong = 1,
};
}

// The events that share Msg::kWelfare: gifts, awards, and which of them have a button in the main menu. Several have a
// header of their own. A gift's code is sent with QuerySendPassWord (net/main/NpcTalk.h).
namespace MsgDealMgr { // tolua_export
void QueryKaifuHuodong(int event, int op, int value); // a value of 0 isn't sent // tolua_export
void TakeKaifuAwad(int event, int op, int index); // tolua_export
void QueryWelFareInfo(int event, int value); // the value goes with three events only // tolua_export

// Events of which a button or a mark has to be known from the start.
void QueryFirstLoginKuaFuDuoBao(); // tolua_export
void QueryFirstRenShenGuo(); // tolua_export
void QueryFirstTangBaoCiFu(); // tolua_export
void QueryFirstYaoShiDuoBao(); // tolua_export
void QueryFirstFanpai(); // tolua_export
void QueryFirstXinFuKaiFu(); // tolua_export
void QueryFirstShuQiHuoDong(); // tolua_export
void QueryFirstBangDingShouJi(); // sends nothing; scripts call it // tolua_export

void DealMsgKaifuHuodong(qov_Stream& body); // all of the message // tolua_export
} // tolua_export
