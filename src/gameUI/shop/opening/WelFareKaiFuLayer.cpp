/*
 * Lists the events at the left and shows the selected one at the right. RadioCallBack turns a row
 * into an event, clears the page when the event changes and asks the server; the DealMsg methods
 * take the answers and drop lists whose event isn't m_event. For races, goals and ladders the
 * answer is stored first, then ShowRows makes a list whose Fill methods build rows from the stored
 * records. The festival's packs and the daily gift have pages of their own, added as children.
 * ClearPage removes list, pages and records together.
 */
#include "gameUI/shop/opening/WelFareKaiFuLayer.h"
#include "control/kit/Countdown.h"
#include "control/kit/Digits.h"
#include "control/kit/LazyRows.h"
#include "control/kit/Level.h"
#include "control/lists/ObjScrollView.h"
#include "data/stores/CHero.h"
#include "gameUI/main/improve/qov_BeStrongLayer.h"
#include "gameUI/main/layer/GameLayer.h"
#include "gameUI/main/menu/GoTo.h"
#include "gameUI/shop/market/MarketLayer.h"
#include "gameUI/shop/opening/JieRiLibaoLayer.h"
#include "gameUI/shop/opening/RankCell_I.h"
#include "gameUI/shop/opening/RankCell_II.h"
#include "gameUI/shop/opening/RankCell_III.h"
#include "gameUI/shop/opening/WelfareEveryDayRechargeLayer.h"
#include "gameUI/shop/welfare/TimeLeft.h"
#include "net/Common.h"
#include "net/shop/OpeningEvents.h"
#include "net/shop/Welfare.h"
#include "shell/link/qov_Stream.h"
#include <iterator>

using namespace engine;

namespace {

using DailyGiftPage = WelfareEveryDayRechargeLayer;

constexpr int kClose = 100, kGo = 101;
constexpr int kAmountGroundTag = 1000, kAmountIconTag = 1001, kAmountTag = 1002, kAmountZ = 2;
constexpr int kRowTag = 1; // in a cell of the list
constexpr int kFestivalZ = 5, kImprovementZ = 10;

enum {
	kTextMyPower = 25003,
	kTextMyLevel = 25004,
	kTextTimeLeft = 26902,
	kTextMyRank = 26903,
	kTextRules = 26906,
	kTextUnranked = 26930
};

void AskList(int event) { MsgDealMgr::QueryWelFareInfo(event, OpeningOp::kList); }

struct EventKind {
	int event;
	int title;
	void (*ask)(int event);
};
// A kind's number is its place here, counted from 1, so the order must match the enum Kind. The
// requests differ in message and operation, hence a function in each entry.
constexpr EventKind kKinds[] = {
	{WelfareEvent::kDayRecharge, 25014, AskList},
	{WelfareEvent::kFestivalGift, 25013, [](int event) { MsgDealMgr::QueryKaifuHuodong(event, OpeningOp::kList, 0); }},
	{WelfareEvent::kTotalRecharge, 25009, [](int event) { MsgDealMgr::QueryTotalRechar(event, LadderOp::kList); }},
	{WelfareEvent::kTotalCost, 25010, [](int event) { MsgDealMgr::QueryTotalCost(event, LadderOp::kList); }},
	{WelfareEvent::kLevelRace, 25008, AskList},
	{WelfareEvent::kPowerRace, 25007, AskList},
	{WelfareEvent::kPetRace, 25006, AskList},
	{WelfareEvent::kEquipRace, 25005, AskList},
};

// Kind 1 gives the first entry and 8 the last; 0 or 9 gives null, which the callers handle.
const EventKind* FindKind(int kind) { return kind >= 1 && kind <= int(std::size(kKinds)) ? &kKinds[kind - 1] : nullptr; }

struct LadderLook {
	int totalText, hintText;
	const char* goButton;
};
constexpr LadderLook kRechargeLadder{26904, 25011, "usi_btn_red_nor.qelp"}, kSpendingLadder{26905, 25012, "usi_btn_goshop.qelp"};

// The right list, by its top left corner.
const Rect kRaceArea{280, 460, 610, 380}, kGoalsArea{280, 561, 610, 380}, kLadderArea{280, 455, 610, 375};
constexpr float kRowWidth = 520, kPlayerHeight = 108, kAwardHeight = 115;

// An unknown kind still gets a row, with an empty title, so that row numbers go on matching places
// in m_kinds.
ObjScrollCell* KindRow(int kind) {
	constexpr Point kMiddle{102, -40};
	const EventKind* known = FindKind(kind);
	ObjScrollCell* row = ObjScrollCell::spriteWithSize({204, 88});
	AddPicture(row, "UI/taocananjian_nor.qelp", kMiddle);
	AddLabel(row, known ? Str(known->title) : "", {kMiddle, Anchor::kCentre, 10}, {Style::kTitleSize});
	return row;
}

}

WelFareKaiFuLayer* WelFareKaiFuLayer::create() { return Create<WelFareKaiFuLayer>(); }

bool WelFareKaiFuLayer::init() {
	static const Button<WelFareKaiFuLayer> kButtons[] = {{kClose, &WelFareKaiFuLayer::CloseWindow}, {kGo, &WelFareKaiFuLayer::Go}};
	SetClickingButtons("touchanjianMenu", kButtons);
	if (!InitWindow("ccb/huodong_kaifuhuodong.ccbi")) return false;
	// Kept now because a ladder turns this label green, and ShowOwnStanding needs the layout's
	// colour back.
	m_rankColor = m_label1->color();
	ClearPage();
	return true;
}

// ---- The kinds

void WelFareKaiFuLayer::ShowUIByData(const std::vector<int>& kinds) {
	if (kinds.empty()) return;
	m_kinds = kinds;
	auto* list = AddScrollList({210, 535}, {53, 560}, 1, kKindsTag);
	list->setStaySelEffect(true);
	list->setSelEffectFile("UI/taocananjian_sel.qelp");
	list->setSelCellSize({204, 80});
	list->setCallBack({this, &WelFareKaiFuLayer::RadioCallBack});
	for (int kind : kinds) list->addCell(KindRow(kind));
	list->selCell(0, true);
	RadioCallBack(0);
}

void WelFareKaiFuLayer::RadioCallBack(int index) {
	if (index < 0 || index >= int(m_kinds.size())) return;
	const EventKind* kind = FindKind(m_kinds[size_t(index)]);
	// With kinds 5 and 3, row 1 is kind 3 and so the total recharge. An unknown kind gives event
	// 0: nothing is asked, and a page of another event is cleared.
	const int event = kind ? kind->event : 0;
	// Selecting the same event again keeps its page on show until the fresh answer comes.
	if (event != m_event) ClearPage();
	m_event = event;
	// Made before the request, because none of the methods here creates this page when the packs
	// arrive.
	if (event == WelfareEvent::kFestivalGift && !childByTag(JieRiLibaoLayer::kTag)) {
		JieRiLibaoLayer* page = JieRiLibaoLayer::create();
		ReplaceChild(this, page, kFestivalZ, JieRiLibaoLayer::kTag);
		FollowPriority(page, 0);
	}
	if (kind) kind->ask(event);
}

// ---- What the pages share

void WelFareKaiFuLayer::ClearPage() {
	// The list goes before the records are cleared, since its rows are filled from them by index.
	for (int tag : {kListTag, JieRiLibaoLayer::kTag, DailyGiftPage::kTag, kAmountGroundTag, kAmountIconTag, kAmountTag}) removeChildByTag(tag);
	StopCountdown(m_label2);
	StopCountdown(m_label4);
	m_label4->setVisible(false);
	text_sprite6->setVisible(false);
	ShowHeader(false);
	m_race.clear();
	m_goals.clear();
	m_ladder = {};
}

// Races and ladders have one above their list.
void WelFareKaiFuLayer::ShowHeader(bool isShown) {
	const std::initializer_list<Node*> header = {m_label1, m_label2, m_label3, text_lefttime, text_rank, text_level, text_levelvalue, img_tan, text_wybq, Item(kGo)};
	// The value of the level or power is emptied below even when the header is shown, so a race
	// writes it after this call.
	for (Node* node : header) node->setVisible(isShown);
	text_levelvalue->removeAllChildren(); // its digits
	text_levelvalue->setText("");
}

void WelFareKaiFuLayer::ShowGoButton(const char* picture, float x) {
	MenuItem* button = Item(kGo);
	SetButtonPicture(button, picture);
	SetX(button, x);
}

void WelFareKaiFuLayer::ShowRows(size_t count, Rect area, float rowHeight, void (WelFareKaiFuLayer::*fill)(ObjScrollCell*, int)) {
	// A list that is there belongs to the selected event, because ClearPage removes it on a
	// change. It keeps its area and fill method and just gets new rows.
	auto* list = childByTag<ObjScrollView>(kListTag);
	if (!list) {
		const Spot spot{calPosToUIByOffset({area.x, area.y}), Anchor::kTopLeft, 1, kListTag};
		list = Put(this, ObjScrollView::spriteWithSize({area.width, area.height}), spot);
		list->setFlashSelEffect(false);
		list->setDelayCreator({this, fill});
		FollowPriority(list);
	}
	ResetLazyRows(list, count, {kRowWidth, rowHeight});
}

void WelFareKaiFuLayer::AddRow(ObjScrollCell* cell, LayerEx* row, float depth) {
	cell->SetDelay(false);
	if (!row) return;
	row->setPosition(0, -depth);
	// MarkClaimed finds the row by this tag.
	cell->addChild(row, 0, kRowTag);
	FollowPriority(row);
}

// A row that hasn't been seen yet learns it from its record.
void WelFareKaiFuLayer::MarkClaimed(int index) {
	// At least one of the two records is empty here, as ClearPage empties both and an answer fills
	// just the selected event's. Index 2 of five goals thus marks the third goal and leaves the
	// ladder alone.
	if (index < int(m_goals.size())) m_goals[size_t(index)].isClaimed = true;
	if (index < int(m_ladder.awards.size())) m_ladder.awards[size_t(index)].isClaimed = true;
	const auto* list = childByTag<ObjScrollView>(kListTag);
	if (auto* row = list ? FindChild<ClaimRow>(list->getCellByIndex(index), kRowTag) : nullptr) row->SetButtonVicible(false);
}

void WelFareKaiFuLayer::Go() {
	GameLayer* layer = GameLayer::Current();
	if (!layer || m_kinds.empty()) return;
	if (m_event == WelfareEvent::kTotalRecharge) {
		layer->showPayViewFunc();
	} else if (m_event == WelfareEvent::kTotalCost) {
		GoTo::Market(MarketLayer::kGoods);
	} else {
		qov_BeStrongLayer* improvement = qov_BeStrongLayer::create();
		if (!improvement) return;
		layer->addChild(improvement, kImprovementZ);
	}
	// Comes last, since it may end this object's life.
	removeFromParent();
}

// ---- Races

void WelFareKaiFuLayer::DealMsgLevelRace(qov_Stream& body) { DealRace(body, WelfareEvent::kLevelRace); }
void WelFareKaiFuLayer::DealMsgPewerRank(qov_Stream& body) { DealRace(body, WelfareEvent::kPowerRace); }

void WelFareKaiFuLayer::DealRace(qov_Stream& body, int event) {
	// A race's body has no operation byte; it begins with the deadline.
	if (event != m_event) return;
	const Deadline end = ReadDeadline(body);
	m_race = ReadRace(body, event == WelfareEvent::kPowerRace);

	ShowRows(m_race.size(), kRaceArea, kPlayerHeight, &WelFareKaiFuLayer::FillPlayer);
	// Has to come before ShowOwnStanding, as it empties text_levelvalue, where the player's own
	// level or power is drawn.
	ShowHeader(true);
	text_lefttime->setText(Str(kTextTimeLeft));
	SetX(text_lefttime, 658);
	ShowCountdown(m_label2, end, DaysHoursMinutes);
	ShowGoButton("cm_competeBtn.qelp", 819);
	ShowOwnStanding();
}

void WelFareKaiFuLayer::ShowOwnStanding() {
	const HeroData& hero = MyHero();
	const auto own = std::find_if(m_race.begin(), m_race.end(), [&](const RankHeroInfo& player) { return player.id == hero.id; });
	text_rank->setText(Str(kTextMyRank));
	// The place in the list is the rank: the third entry is 2 away from the beginning and shows 3.
	m_label1->setText(own == m_race.end() ? Str(kTextUnranked) : std::to_string(own - m_race.begin() + 1));
	m_label1->setColor(m_rankColor);

	const bool isOfPower = m_event == WelfareEvent::kPowerRace;
	text_level->setText(Str(isOfPower ? kTextMyPower : kTextMyLevel));
	SetX(text_levelvalue, isOfPower ? 304 : 374);
	// Levels up to kLastMortalLevel are drawn as digits; higher ones are set as text from
	// LevelNumber.
	if (isOfPower)
		ShowPowerDigits(text_levelvalue, hero.zhanDouLi);
	else if (hero.level <= kLastMortalLevel)
		ShowLevelDigits(text_levelvalue, hero.level);
	else
		text_levelvalue->setText(LevelNumber(hero.level));
}

// Runs when the list wants the cell, not when the answer comes, so m_race must still hold the
// players that the rows were counted from.
void WelFareKaiFuLayer::FillPlayer(ObjScrollCell* cell, int index) {
	RankCell_I* row = RankCell_I::create();
	if (row) row->ShowInfo(m_race[size_t(index)], index, m_event == WelfareEvent::kPowerRace);
	AddRow(cell, row, 110);
}

// ---- Pets and gear

void WelFareKaiFuLayer::DealMsgPetCollect(qov_Stream& body) { DealGoals(body, WelfareEvent::kPetRace); }
void WelFareKaiFuLayer::DealMsgStrenEquip(qov_Stream& body) { DealGoals(body, WelfareEvent::kEquipRace); }

void WelFareKaiFuLayer::DealGoals(qov_Stream& body, int event) {
	const int op = body.ReadByte();
	// Here the index follows the result and is read on success; in DealMsgActivity it comes first.
	if (op == OpeningOp::kTake && ReadSuccess(body) && event == m_event) MarkClaimed(body.ReadByte());
	if (op != OpeningOp::kList || event != m_event) return;
	const Deadline end = ReadDeadline(body);
	m_goals = ReadGoals(body);

	ShowRows(m_goals.size(), kGoalsArea, kAwardHeight, &WelFareKaiFuLayer::FillGoal);
	text_sprite6->setVisible(true);
	m_label4->setVisible(true);
	ShowCountdown(m_label4, end, DaysHoursMinutes);
}

void WelFareKaiFuLayer::FillGoal(ObjScrollCell* cell, int index) {
	RankCell_II* row = RankCell_II::create();
	if (row) row->InitShowInfo(m_goals[size_t(index)], m_event, index);
	AddRow(cell, row, 110);
}

// ---- Ladders

void WelFareKaiFuLayer::DealMsgActivity(qov_Stream& body, int event) {
	const int op = body.ReadByte();
	if (op == LadderOp::kTake) {
		// Read before the result, even for a failed claim, because the result stands behind it.
		const int index = body.ReadByte();
		if (ReadSuccess(body) && event == m_event) MarkClaimed(index);
	} else if (op == LadderOp::kList && event == m_event) {
		m_ladder = ReadLadder(body);
		ShowLadder();
	}
}

void WelFareKaiFuLayer::ShowLadder() {
	const LadderLook& look = m_event == WelfareEvent::kTotalRecharge ? kRechargeLadder : kSpendingLadder;
	ShowRows(m_ladder.awards.size(), kLadderArea, kAwardHeight, &WelFareKaiFuLayer::FillRung);
	ShowHeader(true);
	// ShowHeader has just shown the whole header; a ladder comes without an end time, so the
	// countdown's label is hidden again.
	m_label2->setVisible(false);
	text_wybq->setVisible(false); // these buttons' pictures have words
	ShowGoButton(look.goButton, 785);
	text_rank->setText(Str(kTextRules));
	m_label1->setText(m_ladder.text);
	m_label1->setColor(Style::kDarkGreen);
	text_level->setText(Str(look.hintText));

	text_lefttime->setText(Str(look.totalText));
	SetX(text_lefttime, 678);
	// The tags of these three let ClearPage take them away when the event changes.
	AddPanel(this, "bg_money.qelp", {110, 26}, {calPosToUIByOffset({765, 536}), Anchor::kLeft, kAmountZ, kAmountGroundTag});
	AddPicture(this, "moneyIcon_nor.qelp", {calPosToUIByOffset({765, 538}), Anchor::kCentre, kAmountZ, kAmountIconTag});
	ShowDigits(this, m_ladder.amount, Digits::kPlain, {calPosToUIByOffset({795, 535}), Anchor::kLeft, kAmountZ + 1, kAmountTag});
}

void WelFareKaiFuLayer::FillRung(ObjScrollCell* cell, int index) {
	RankCell_III* row = RankCell_III::create();
	if (row) row->InitShowInfo(m_ladder.awards[size_t(index)], m_event, m_ladder.amount);
	AddRow(cell, row, 100);
}

// ---- The daily gift

void WelFareKaiFuLayer::DealMsgDayRecharge(qov_Stream& body) {
	const int op = body.ReadByte();
	// The operation is tested first, so the result is read just for a list or a claim.
	if ((op != OpeningOp::kList && op != OpeningOp::kTake) || !ReadSuccess(body) || m_event != WelfareEvent::kDayRecharge) return;
	auto* page = FindChild<DailyGiftPage>(this, DailyGiftPage::kTag);
	// A claim's answer matters just to a page that is there; a list creates the page when it is
	// missing.
	if (op == OpeningOp::kTake) {
		if (page) page->getRewardSuc();
		return;
	}
	if (!page) {
		page = DailyGiftPage::create();
		if (!page) return;
		page->setPosition(245, 0);
		addChild(page, 1, DailyGiftPage::kTag);
		FollowPriority(page, 0);
	}
	page->setReward(ReadDailyGift(body));
}

void WelFareKaiFuLayer::DealMsgDayFirstRecharge(qov_Stream&) {
	// Nothing is read and no event is compared: the page's presence tells that the daily gift is
	// on show.
	if (auto* page = FindChild<DailyGiftPage>(this, DailyGiftPage::kTag)) page->setRechargeSuc();
}
