/*
 * Shows the day's bosses as a row of cards and sends the player's choices to the server. init
 * builds an empty row and asks for the list. Replies enter through TaskInfoShowReg, which hands a
 * whole list to ReadChain and a single result to ReadFought. Both update m_chain, show the
 * counters and rebuild the cards through LoadTaskList. The choice is kept apart from the cards, so
 * it can be looked up again after a rebuild.
 */
#include "gameUI/activity/boss/DailyBossLayer.h"
#include "control/kit/Digits.h"
#include "data/Texts.h"
#include "data/stores/CMainMenu.h"
#include "gameUI/activity/boss/DailyBossCell.h"
#include "gameUI/activity/boss/DailyBossRewardLayer.h"
#include "gameUI/main/layer/GameLayer.h"
#include "gameUI/main/menu/GameMenu.h"
#include "gameUI/main/menu/MenuButtons.h"
#include "net/Replies.h"
#include "net/activity/DailyBoss.h"

using namespace engine;

namespace {

constexpr int kBack = 102, kOn = 103;
constexpr int kSecondCounterTag = 30, kAttemptsTag = 31, kRowTag = 111, kCardTag = 1;
constexpr int kBackArrowTag = 40, kOnArrowTag = 41;
constexpr int kTextBuy = 19401, kAwardsGuide = 29;
constexpr float kCardHeight = 387;

// Two conditions, each a text that nothing shows and whether it is met.
bool ReadReachable(qov_Stream& body) {
	body.ReadString();
	const bool isFirstMet = body.ReadByte() > 0;
	body.ReadString();
	// The byte is read before isFirstMet is tested. The other way round, an unmet first condition
	// would skip the read and shift all that follows in the message.
	return body.ReadByte() > 0 && isFirstMet;
}

}

DailyBossLayer* DailyBossLayer::create() { return Create<DailyBossLayer>(); }

bool DailyBossLayer::init() {
	static const Button<DailyBossLayer> kButtons[] = {
		{100, &DailyBossLayer::CloseWindow},
		{101, &DailyBossLayer::Challenge},
		{kBack, kOn, &DailyBossLayer::Move},
		{104, &DailyBossLayer::ShowAwards},
		{105, &DailyBossLayer::OfferAttempt},
	};
	SetClickingButtons("touchpaohuanMenu", kButtons);
	if (!InitWindow("ccb/huodong_meiripaohuan.ccbi")) return false;
	m_row = Put(Root(), ObjScrollHorView::spriteWithSize({831, 390}), {62, 504, Anchor::kTopLeft, 0, kRowTag});
	m_row->setClickHighLight(false);
	m_row->setCallBack({this, &DailyBossLayer::callBackInDex});
	FollowPriority(m_row);
	// The row lies at depth 0, so the menu and the arrows are drawn over it where they overlap.
	m_paohuanMenu->setZ(5);
	for (int arrow : {kBackArrowTag, kOnArrowTag}) Child<Node>(arrow)->setZ(6);
	m_shuziLabel1->setText("");
	m_shuziLabel2->setText("");
	MsgDealMgr::QueryDailyBossInfo(DailyBossOp::kList, 0, 0);
	MsgDealMgr::QueryDailyBossInfo(DailyBossOp::kAwards, 0, 0);
	return true;
}

// Takes the operation off the body, so that both readers start right behind it. For any other
// operation the rest stays unread.
void DailyBossLayer::TaskInfoShowReg(qov_Stream& body) {
	const int op = body.ReadByte();
	if (op == DailyBossOp::kTask1) ReadChain(body);
	if (op == DailyBossOp::kTask2) ReadFought(body);
}

void DailyBossLayer::ReadChain(qov_Stream& body) {
	m_group = body.ReadByte();
	// The old current is taken ahead of the loop, which may move it; the comparison below needs
	// the value from before.
	const int attempts = body.ReadByte(), second = body.ReadByte(), before = m_chain.current;
	body.ReadByte(); // four numbers that nothing shows
	for (int i = 0; i < 3; ++i) body.ReadWord();
	m_chain.bosses.clear();
	ReadList(body, body.ReadByte(), [&](int index) {
		ChainBoss& boss = m_chain.bosses.emplace_back();
		boss.id = body.ReadByte();
		boss.stars = body.ReadByte();
		boss.difficulty = body.ReadByte();
		boss.petId = body.ReadWord();
		boss.reward = int(body.ReadUInt());
		// The last reachable boss wins: with 0, 1 and 2 reachable, current ends at 2. When none
		// is, the old value stays.
		if (ReadReachable(body)) m_chain.current = index;
		boss.name = body.ReadString();
	});
	const bool guides = body.ReadByte();
	// The choice and the scroll position are kept only if the chosen boss is still in the list and
	// current has not moved.
	LoadTaskList(Selected() && m_chain.current == before);
	ShowCounters(attempts, second);
	StoreAttempts(attempts);
	if (GameLayer* layer = guides ? GameLayer::Current() : nullptr) layer->CreateGuideByIndex(kAwardsGuide);
}

void DailyBossLayer::ReadFought(qov_Stream& body) {
	const int second = body.ReadByte(), next = body.ReadByte(), attempts = body.ReadByte(), stars = body.ReadByte();
	const int count = int(m_chain.bosses.size());
	// next counts from 1 for the boss just fought, which makes it also the index of the one after.
	// With 5 bosses and next 2, the stars go to index 1 and current becomes 2; with next 5,
	// current stays.
	if (next >= 1 && next <= count) m_chain.bosses[size_t(next - 1)].stars = stars;
	if (next < count) m_chain.current = next; // whatever its conditions, which follow, say
	ShowCounters(attempts, second);
	LoadTaskList(false);
	StoreAttempts(attempts);
}

void DailyBossLayer::StoreAttempts(int attempts) {
	// The store is written first, as the menu is told only which button to renew and not the
	// number.
	MenuStore().dailyBossNum = attempts;
	if (GameMenu* menu = FindWindow<GameMenu>()) menu->SetGamePlayButtonNum(MenuButton::kDailyBoss);
}

void DailyBossLayer::UpdateBossTimes(int attempts) { ShowDigits(this, attempts, Digits::kPlain, {calPosToUIByOffset(m_shuziLabel1->position()), Anchor::kLeft, 1, kAttemptsTag}); }

void DailyBossLayer::ShowCounters(int attempts, int second) {
	UpdateBossTimes(attempts);
	ShowDigits(this, second, Digits::kPlain, {calPosToUIByOffset(m_shuziLabel2->position()), Anchor::kLeft, 1, kSecondCounterTag});
}

void DailyBossLayer::LoadTaskList(bool keepsChoice) {
	const int chosen = m_choice.RowIn(m_chain.bosses);
	// Taken before the row is cleared, so that the old place can be restored below.
	const float offset = m_row->Offset();
	m_row->ClearAll();
	for (int index = 0; index < int(m_chain.bosses.size()); ++index) {
		ObjScrollCell* cell = ObjScrollCell::spriteWithSize({BossChain::kCardWidth, kCardHeight});
		Put(cell, Create<DailyBossCell>(m_chain.bosses[size_t(index)], index, m_chain.IsDimmed(index)), {0, -kCardHeight, Anchor::kBottomLeft, 0, kCardTag});
		m_row->addCell(cell);
	}
	// The cards are new and know nothing of the choice, so it is made again to light one of them.
	callBackInDex(keepsChoice ? chosen : m_chain.Selection(chosen));
	m_row->moveByLength(keepsChoice ? -offset : float(m_chain.Scroll()), !keepsChoice);
}

void DailyBossLayer::callBackInDex(int index) {
	// The old card is found through m_choice, so it must lose its light before ChooseRow replaces
	// the choice. Choosing the same card again turns it off and on, and it ends lit.
	if (auto* before = FindChild<DailyBossCell>(m_row->getCellByIndex(m_choice.RowIn(m_chain.bosses)), kCardTag)) before->setHeighLightShow(false);
	m_choice.ChooseRow(m_chain.bosses, index);
	if (auto* card = FindChild<DailyBossCell>(m_row->getCellByIndex(index), kCardTag)) card->setHeighLightShow(true);
}

void DailyBossLayer::Challenge() {
	// Nothing is sent without a chosen boss, as before the list has come.
	if (const ChainBoss* boss = Selected()) MsgDealMgr::QueryDailyBossInfo(DailyBossOp::kFight, 0, boss->id);
}

void DailyBossLayer::ReskCallBack() {
	if (const ChainBoss* boss = Selected()) MsgDealMgr::QueryDailyBossInfo(DailyBossOp::kRefresh, m_group, boss->id);
}

// One tap moves the row by the width of one card, 209: a positive length goes back, a negative one
// goes on.
void DailyBossLayer::Move(int tag) { m_row->moveByLength(tag == kBack ? BossChain::kCardWidth : -BossChain::kCardWidth, true); }

void DailyBossLayer::ShowAwards() {
	GuideStep();
	OpenWindow<DailyBossRewardLayer>();
}

// No request goes out here; OnBuyBossTimes, the callback given to Ask, sends it.
void DailyBossLayer::OfferAttempt() { Ask(Str(kTextBuy), {this, &DailyBossLayer::OnBuyBossTimes}); }
void DailyBossLayer::OnBuyBossTimes() { MsgDealMgr::QueryDailyBossInfo(DailyBossOp::kBuyAttempts, 0, 0); }
