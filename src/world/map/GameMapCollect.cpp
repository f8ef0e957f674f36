/*
 * Runs the timed collecting and shows a dungeon's drops. A collect lives in m_collect from
 * StartCommonCollect until EndCollect, the one way out whether it is finished, stopped or
 * replaced; the timer runs just as long. Collecting from an NPC is built on top of this and
 * reports its outcome to the server. Drops are child nodes found again by a tag made from their
 * id, and a tap leads to a request, after a question if the drop is locked.
 */
#include "control/Page.h"
#include "control/effects/SoundMgr.h"
#include "control/kit/Items.h"
#include "data/Texts.h"
#include "gameUI/main/layer/GameLayer.h"
#include "net/battle/Dungeon.h"
#include "net/main/NpcTalk.h"
#include "net/world/MapObjects.h"
#include "world/characters/NpcNode.h"
#include "world/map/CopyDropAwardNode.h"
#include "world/map/GameMap.h"
#include <iterator>
#include <utility>

// ---- Collecting

static const int kSoundCollect = 30;
static const float kCollectTick = 0.1f, kUsualCollectTime = 2;
static const int kTextCollectCaptions[] = {14600, 14610, 14611, 14612}; // by kind, from 1

void GameMap::StartCommonCollect(float seconds, Node* target, const std::string& caption, const Collected& done, const Collected& stopped) {
	// Without an argument neither callback of the former collect is called. It has to come before
	// the new record is stored, or it would clear that one.
	EndCollect();
	m_collect = Collect{target, done, stopped, seconds, seconds};
	if (GameLayer* layer = GameLayer::Current()) layer->AddCollectBar(true, 0, caption);
	schedule(&GameMap::OnCollectUpdate, kCollectTick);
	SoundMgr::GetInstance()->PlayEffect(kSoundCollect, true);
}

void GameMap::OnCollectUpdate(float seconds) {
	// The record is there whenever the timer fires, because EndCollect clears both together.
	Collect& collect = *m_collect;
	collect.left -= seconds;
	// A vanished target ends the collect here too, and EndCollect then calls nobody. The return
	// matters: the reference is dead afterwards, and a total of 0 doesn't reach the division. With
	// 0.5 of 2 seconds left the bar stands at 0.75.
	if (!collect.target || collect.left <= 0) return EndCollect(&Collect::done);
	if (GameLayer* layer = GameLayer::Current()) layer->AddCollectBar(false, 1 - collect.left / collect.total);
}

void GameMap::StopCommonCollect() { EndCollect(&Collect::stopped); }

// The starter is told last: he may begin the next one.
void GameMap::EndCollect(Collected Collect::*tell) {
	if (!m_collect) return;
	// The record is moved out first, so a callback that starts another collect fills an empty
	// m_collect and doesn't destroy the callback being run.
	const Collect ended = *std::exchange(m_collect, std::nullopt);
	unschedule(&GameMap::OnCollectUpdate);
	if (GameLayer* layer = GameLayer::Current()) layer->RemoveCollectBar();
	SoundMgr::GetInstance()->StopAllEffects();
	// The target must still exist and be running; `tell` picks which of the two callbacks gets it.
	if (tell && ended.target && ended.target->isRunning()) (ended.*tell)(ended.target);
}

void GameMap::StartNPCCollect(int kind, int npcId, int serialNum, int seconds) {
	const int index = FindNPCInd(npcId, serialNum);
	if (index < 0) return;
	NpcNode* npc = m_npcs[size_t(index)].node;
	// A repeated start for the same NPC lets the running bar go on instead of beginning again.
	if (!npc || (m_collect && m_collect->target.get() == npc)) return;
	ResetSelectedNPC(index);
	// Kinds 1 to 4 have a caption, so kind 2 takes entry 1; others get an empty one.
	const bool hasCaption = kind >= 1 && kind <= int(std::size(kTextCollectCaptions));
	StartCommonCollect(seconds < 1 ? kUsualCollectTime : float(seconds), npc, hasCaption ? Str(kTextCollectCaptions[kind - 1]) : "",
		{this, &GameMap::OnNpcCollected}, {this, &GameMap::OnNpcCollectStopped});
}

// The cast holds because StartNPCCollect, which passes an NpcNode as the target, is what hands out
// this callback and the next.
void GameMap::OnNpcCollected(Node* npc) { MsgDealMgr::QueryNpcChatOption(static_cast<NpcNode*>(npc)->GetNPCData().serialNum); }

void GameMap::OnNpcCollectStopped(Node* npc) {
	const NPCData& data = static_cast<NpcNode*>(npc)->GetNPCData();
	MsgDealMgr::QueryStopNpcCollectPro(data.id, data.serialNum);
}

// ---- Drops

static const int kDropTag = 10000; // and the drop's id
static const int kMostDrops = 5;
static const engine::Point kDropRow{720, 150}; // its middle
static const float kDropGap = 120, kDropScale = 0.8f;
static const int kTextUnlockDrop = 14608, kTextDropCoins = 26442;
static const int kQuestionZ = 100;

void GameMap::UpdateCopyDropItem(int id, const CopyDropAward& drop, int index, int count) {
	// A second call with the same id works as a removal, whatever the new data says.
	if (auto* shown = childByTag<CopyDropAwardNode>(kDropTag + id)) return shown->removeFromParent();
	const bool isEmpty = drop.id == 0 && drop.kind == 0; // it was to be taken away
	// A row of more than five isn't shown at all, rather than cut short.
	if (isEmpty || index < 0 || index >= count || count > kMostDrops) return;
	CopyDropAwardNode* node = CopyDropAwardNode::create();
	node->SetData(drop);
	// Centres the row: three drops stand at 600, 720 and 840, two at 660 and 780.
	node->setPosition(kDropRow.x + kDropGap * (float(index) - float(count - 1) / 2), kDropRow.y);
	node->SetClickCallback({this, &GameMap::OnCopyDropClick});
	node->setScale(kDropScale);
	addChild(node, 1, kDropTag + id);
}

static std::string PriceName(const CopyDropAward& drop) {
	enum {
		kCoins = 1,
		kIngots,
		kItem
	};
	switch (drop.priceKind) {
	case kCoins: return Str(kTextDropCoins);
	case kIngots: return Str(kTextIngots);
	case kItem: return ItemName(drop.priceItemId);
	default: return "";
	}
}

void GameMap::OnCopyDropClick(MapObject* node, engine::Point) {
	const CopyDropAward& drop = static_cast<CopyDropAwardNode*>(node)->GetData();
	// Id and lock are copied because the answer may come after the node has gone.
	m_tappedDrop = drop.id;
	m_isTappedDropLocked = drop.isLocked;
	if (!drop.isLocked) return OnUnlockDropItem();
	AskToo(Str(kTextUnlockDrop, drop.price, PriceName(drop)), kQuestionZ, {this, &GameMap::OnUnlockDropItem}, {});
}

// Serves both ways, the direct tap and the confirmed question; the flag tells the server which it
// was.
void GameMap::OnUnlockDropItem() { MsgDealMgr::QueryTakeCopyDrop(m_tappedDrop, m_isTappedDropLocked); }
