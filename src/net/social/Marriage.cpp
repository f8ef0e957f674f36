/*
 * Sends the requests of marriage and takes in the replies, from the proposal and the couple's ring
 * to booking a wedding, its invitation cards and the parade. DealMsgMarriageInfo reads the
 * operation, lets the handler from kOperations read the rest, and then refreshes the marriage page
 * and the player's titles. The couple's own figures are kept in Couple() and MyHero(), while lists
 * go straight to their page and are not stored here. What both kinds of wedding share is passed on
 * to DealParade.
 */
#include "net/social/Marriage.h"
#include "control/kit/AskPlayer.h"
#include "data/stores/CHero.h"
#include "data/stores/CSocial.h"
#include "data/stores/CWelfare.h"
#include "gameUI/main/layer/GameLayer.h"
#include "gameUI/social/friends/SocialMainLayer.h"
#include "gameUI/social/marriage/ApplyMarriageCardListPage.h"
#include "gameUI/social/marriage/ChangxiangSishou.h"
#include "gameUI/social/marriage/MarriageCardPage.h"
#include "gameUI/social/marriage/MarriageListPage.h"
#include "gameUI/social/marriage/MarriageMenu.h"
#include "gameUI/social/marriage/MarriagePage.h"
#include "gameUI/social/marriage/MarriageSelectPage.h"
#include "gameUI/social/marriage/MarriageTrialPage.h"
#include "net/Common.h"
#include "net/Operations.h"
#include "net/Replies.h"
#include "net/hero/Titles.h"
#include "net/social/Masters.h"
#include "net/social/Parade.h"
#include "shell/link/Request.h"
#include "world/map/GameMap.h"

namespace MsgDealMgr {

// Tells whether an operation's request ends with a value. Those listed go out bare, all others
// with one byte, so a new operation without a value needs a case here or QueryMarriageInfo sends a
// byte too many.
static bool HasValue(int op) {
	switch (op) {
	case MarriageOp::kTasks:
	case MarriageOp::kWeddings:
	case MarriageOp::kApplications:
	case MarriageOp::kLove:
	case MarriageOp::kWish:
	case MarriageOp::kGuestFireworks:
	case MarriageOp::kCandy:
	case MarriageOp::kAskToBegin:
	case MarriageOp::kBegin:
	case MarriageOp::kParadeEnd:
	case MarriageOp::kHappiness:
	case MarriageOp::kCar:
	case MarriageOp::kMenu:
	case MarriageOp::kTrial:
	case MarriageOp::kEnterTrial:
	case MarriageOp::kUnused:
		return false;
	}
	return true;
}

void QueryMarriageInfo(int op, int value) { Request(Msg::kMarriage).Byte(op).ByteIf(HasValue(op), value).Send(); }

void RequestMarriageTimeList(int op, int day) { Request(Msg::kMarriage).Byte(op).Word(day).Send(); }
// The kind and the time slot go as two words, and DealBooked gets them back in front of its
// result.
void RequestReserverMarrage(int op, int weddingKind, int timeSlot) { Request(Msg::kMarriage).Byte(op).Word(weddingKind).Word(timeSlot).Send(); }
void RequestMarriageItemList() { Request(Msg::kMarriage).Byte(MarriageOp::kWeddings).Send(); }
void ApplyMarrageCard(int op, int cardId) { Request(Msg::kMarriage).Byte(op).Word(cardId).Send(); }
void RequestApplyMarriageCardList() { Request(Msg::kMarriage).Byte(MarriageOp::kApplications).Send(); }
void AgreeApplyMarrageCard(int op, int playerId, int answer) { Request(Msg::kMarriage).Byte(op).UInt(playerId).Byte(answer).Send(); }
void SaveMarriagePathData(int x, int y, int step) { Request(Msg::kMarriage).Byte(MarriageOp::kPosition).UInt(x).UInt(y).UInt(step).Send(); }

}

namespace {

// Null while the page is closed; the handlers use that to tell whether the player is looking at
// it.
MarriagePage* Page() { return FindChild<MarriagePage>(FindWindow<SocialMainLayer>(), MarriagePage::kTag); }

// Reads a count of one byte and then that many records. The callback fills a fresh record in place
// and must read exactly one, or those behind it go wrong.
template <class Record, class Read> std::vector<Record> ReadRecords(qov_Stream& body, Read read) {
	std::vector<Record> records;
	ReadList(body, body.ReadByte(), [&](int) { read(records.emplace_back()); });
	return records;
}

void DealRefusal(qov_Stream& body) { ReadResult(body); }

// ---- The couple

void DealTitle(qov_Stream& body) { MyHero().showSpouseName = body.ReadByte(); }

void DealCouple(qov_Stream& body) {
	if (Page()) Welfare().purchase.Came(); // else the spouse has raised the ring, and the player may be buying something
	CoupleData& couple = Couple();
	couple.IsMarried = body.ReadByte() == 1;
	// The name is kept twice, for the hero and for the couple, and both must change together.
	MyHero().spouseName = couple.roleName = body.ReadString();
	// The same byte also comes alone as kShowName, so its handler is used for this part of the
	// message.
	DealTitle(body);
	couple.ringQuality = body.ReadByte();
	// The order of the list is the order of the message: the current value before the greatest for
	// each of the three, then the material and the money.
	for (int* value : {&couple.CurHp, &couple.MaxHp, &couple.CurAttack, &couple.MaxAttack, &couple.CurDef, &couple.MaxDef, &couple.MaterialItemNum, &couple.Money}) *value = ReadNumber(body);
	couple.ringPic = body.ReadWord();
	couple.happyValue = ReadNumber(body);
}

void DealVows(qov_Stream& body) {
	CoupleVows vows;
	vows.level = body.ReadByte();
	vows.value = ReadNumber(body);
	// The message gives no count; as many vows are read as CoupleVows holds, so its size must
	// agree with the server's.
	for (CoupleVows::Vow& vow : vows.vows) {
		vow.isMet = body.ReadByte() != 0;
		vow.reward = ReadNumber(body);
		vow.state = body.ReadByte();
	}
	// The vows are not stored: with the popup closed they are read and dropped.
	if (auto* popup = FindChild<ChangxiangSishou>(Page(), ChangxiangSishou::kTag)) popup->onLoadData(vows);
}

template <void (GameLayer::*Yes)(), void (GameLayer::*No)()> void DealQuestion(qov_Stream& body) {
	// The two answers are template arguments so that each question becomes a plain handler for the
	// table. Without a game layer there is nobody to take the answer, and the question isn't
	// asked.
	if (GameLayer* layer = GameLayer::Current()) AskYesOrNo(body.ReadString(), {layer, Yes}, {layer, No});
}

void DealTasks(qov_Stream& body) {
	std::vector<HelpInfo> tasks;
	// After any other result the level and the tasks are not read, and the page gets an empty list
	// in place of the old one.
	if (body.ReadByte() == Result::kDone) {
		Couple().roleLv = body.ReadByte();
		tasks = ReadRelationTasks(body);
	}
	if (MarriagePage* page = Page()) page->LoadTaskList(std::move(tasks));
}

void DealTrial(qov_Stream& body) {
	const int partnerId = ReadNumber(body);
	const std::string conditions = body.ReadString();
	const auto items = ReadRecords<int>(body, [&](int& item) { item = ReadNumber(body); });
	// Only a page that is already open is filled. The partner comes first in the message but last
	// in the call.
	if (auto* page = FindWindow<MarriageTrialPage>()) page->setData(conditions, items, partnerId);
}

// The gifts behind the happiness are for the scripts' page.
void DealGift(qov_Stream& body) {
	// The new happiness follows any result but a failure, in the place where a failure has its
	// text. That text is shown only while the marriage page is open.
	if (body.ReadByte() != Result::kFailed)
		Couple().happyValue = ReadNumber(body);
	else if (Page())
		TipText(body);
}

// ---- Booking, and the cards

void DealKinds(qov_Stream& body) {
	const bool isLeader = body.ReadByte() == 1;
	auto types = ReadRecords<MarriageTypeData>(body, [&](MarriageTypeData& type) {
		type.typeId = body.ReadShort();
		type.ringPic = ReadNumber(body);
		type.awardItemId = ReadNumber(body);
		type.desc = body.ReadString();
	});
	if (auto* page = OpenWindow<MarriageSelectPage>()) page->setMarriageTypeList(isLeader, std::move(types));
}

void DealTimes(qov_Stream& body) {
	// The kind comes back with its times, so that the page knows which of the kinds from DealKinds
	// they belong to.
	const int type = body.ReadShort();
	const auto times = ReadRecords<MarriageTypeTimeData>(body, [&](MarriageTypeTimeData& time) {
		time.timeId = body.ReadShort();
		time.state = body.ReadByte();
		time.text = body.ReadString();
	});
	if (auto* page = OpenWindow<MarriageSelectPage>()) page->setMarriageTimeList(type, times);
}

void DealBooked(qov_Stream& body) {
	body.ReadUInt(); // kind and hour
	body.ReadByte(); // a refusal closes the page too
	TipText(body);
	RemoveWindow<MarriageSelectPage>();
}

void DealWeddings(qov_Stream& body) {
	auto weddings = ReadRecords<MarriageItemData>(body, [&](MarriageItemData& wedding) {
		wedding.marriageId = body.ReadShort();
		wedding.value = body.ReadByte();
		wedding.coupleText = body.ReadString();
		wedding.state = body.ReadByte();
	});
	if (auto* page = OpenWindow<MarriageListPage>()) page->setData(std::move(weddings));
}

void DealApplied(qov_Stream& body) {
	const int weddingId = body.ReadWord();
	// The result is read whether or not the list is open, so the tip is shown either way. The
	// wedding's row changes only on success.
	const bool isDone = ReadResultAndTip(body) == Result::kDone;
	if (auto* page = isDone ? FindWindow<MarriageListPage>() : nullptr) page->updateCellData(weddingId);
}

void DealApplications(qov_Stream& body) {
	auto applicants = ReadRecords<ApplyMarriageItemData>(body, [&](ApplyMarriageItemData& applicant) {
		applicant.roleId = ReadNumber(body);
		applicant.name = body.ReadString();
		applicant.level = body.ReadShort();
		applicant.profession = body.ReadByte();
		applicant.sex = body.ReadByte();
	});
	if (auto* page = OpenWindow<ApplyMarriageCardListPage>()) page->setData(std::move(applicants));
}

void DealAnswered(qov_Stream& body) {
	const int playerId = ReadNumber(body);
	body.ReadByte(); // the answer
	// Whichever answer was given, the applicant leaves the list once the server has accepted it;
	// after a refusal the row stays and can be answered again.
	if (auto* page = ReadDone(body) ? FindWindow<ApplyMarriageCardListPage>() : nullptr) page->removeCell(playerId);
}

void DealCard(qov_Stream& body) {
	MarriageCardData card;
	// The card has no use for the ids, but they stand before the names and must be read to get
	// there.
	ReadNumber(body); // his id
	card.husbandName = body.ReadString();
	card.husbandProf = body.ReadByte();
	ReadNumber(body); // hers
	card.wifeName = body.ReadString();
	card.wifeProf = body.ReadByte();
	card.timeText = body.ReadString();
	if (auto* page = OpenWindow<MarriageCardPage>()) page->setData(card);
}

// ---- The parade

void DealAskToBegin(qov_Stream& body) {
	// Only a success has the question behind it.
	if (ReadResult(body)) DealQuestion<&GameLayer::StartMarriageOkCallBack, &GameLayer::StartMarriageCancelCallBack>(body);
}

void DealStart(qov_Stream& body) {
	const int type = body.ReadByte();
	const int leaderId = ReadNumber(body);
	const int partnerId = ReadNumber(body);
	if (GameMap* map = FindWindow<GameMap>()) map->startMarriage(type, leaderId, partnerId);
}

// A refused one makes the couple wait too.
void DealLove(qov_Stream& body) {
	const int result = body.ReadByte();
	// The wait stands between the result and the text, so it is read before the tip, whatever the
	// result.
	const Deadline wait = ReadDeadline(body);
	if (result == Result::kFailed) TipText(body);
	MarriageMenu* bar = FindWindow<MarriageMenu>();
	if (bar) bar->setCDTime(MarriageMenu::kLove, wait);
	// The wait is set in both cases, but a use is taken off only for one that was accepted.
	if (bar && result == Result::kDone) bar->UseOne(MarriageMenu::kLove);
}

void DealCandy(qov_Stream& body) {
	// Unlike DealLove, a refusal leaves the wait as it was, and nothing more is read.
	MarriageMenu* bar = ReadResult(body) ? FindWindow<MarriageMenu>() : nullptr;
	if (!bar) return;
	// The number of uses comes from the server and is set, not counted here as for love.
	bar->SetUses(MarriageMenu::kCandy, body.ReadWord());
	bar->setCDTime(MarriageMenu::kCandy, ReadDeadline(body));
}

// Both kinds of wedding say these alike, under other numbers.
template <int Op> void AsSecondKind(qov_Stream& body) { DealParade(Op, body); }

void DealHappiness(qov_Stream& body) {
	// Goes to the map alone; Couple().happyValue is left as it is.
	if (GameMap* map = FindWindow<GameMap>()) map->showMarriageHappyValue(ReadNumber(body), false);
}

// Each row needs a plain function, so the shared handlers come in as template instances, with
// their answers or their ParadeOp fixed.
const Reply kOperations[] = {
	{MarriageOp::kInfo, DealCouple},
	{MarriageOp::kVows, DealVows},
	{MarriageOp::kProposal, DealQuestion<&GameLayer::MarriageOkCallBack, &GameLayer::MarriageCancelCallBack>},
	{MarriageOp::kShowName, DealTitle},
	{MarriageOp::kTasks, DealTasks},
	{MarriageOp::kDivorce, DealQuestion<&GameLayer::DivorceOkCallBack, &GameLayer::DivorceCancelCallBack>},
	{MarriageOp::kWeddingKinds, DealKinds},
	{MarriageOp::kWeddingTimes, DealTimes},
	{MarriageOp::kBook, DealBooked},
	{MarriageOp::kWeddings, DealWeddings},
	{MarriageOp::kApplyForCard, DealApplied},
	{MarriageOp::kApplications, DealApplications},
	{MarriageOp::kAnswerApplication, DealAnswered},
	{MarriageOp::kCard, DealCard},
	{MarriageOp::kLoveFlag, AsSecondKind<ParadeOp::kLoveFlag>},
	{MarriageOp::kFireworks, AsSecondKind<ParadeOp::kFireworks>},
	{MarriageOp::kLove, DealLove},
	{MarriageOp::kWish, AsSecondKind<ParadeOp::kWish>},
	{MarriageOp::kGuestFireworks, AsSecondKind<ParadeOp::kGuestFireworks>},
	{MarriageOp::kCandy, DealCandy},
	{MarriageOp::kAskToBegin, DealAskToBegin},
	{MarriageOp::kBegin, DealRefusal},
	{MarriageOp::kParadeStart, DealStart},
	{MarriageOp::kParadeEnd, AsSecondKind<ParadeOp::kEnd>},
	{MarriageOp::kFlowers, AsSecondKind<ParadeOp::kFlowers>},
	{MarriageOp::kHappiness, DealHappiness},
	{MarriageOp::kHappier, DealHappiness},
	{MarriageOp::kCar, AsSecondKind<ParadeOp::kCar>},
	{MarriageOp::kMenu, AsSecondKind<ParadeOp::kMenu>},
	{MarriageOp::kTrial, DealTrial},
	{MarriageOp::kEnterTrial, DealRefusal},
	{MarriageOp::kGift, DealGift},
};

const Replies kMarriage{{Msg::kMarriage, MsgDealMgr::DealMsgMarriageInfo}};

}

void MsgDealMgr::DealMsgMarriageInfo(qov_Stream& body) {
	DealOperation(kOperations, body.ReadByte(), body);
	// Comes after the handler, as the page has to show what the handler has just stored. It runs
	// for every operation, so handlers needn't refresh the page themselves.
	if (MarriagePage* page = Page()) page->UpdateLayerInfo();
	// The spouse's name and whether it is shown may have changed in DealCouple or DealTitle.
	ShowMyTitles();
}
