#include "net/activity/Arena.h"
#include "control/dialogs/NoteDialog0.h"
#include "data/stores/CChallenge.h"
#include "data/stores/CMainMenu.h"
#include "data/tables/DataConsts.h"
#include "gameUI/activity/arena/CompeteMainLayer.h"
#include "gameUI/activity/arena/CompeteRankWarPage.h"
#include "gameUI/main/menu/GameMenu.h"
#include "gameUI/main/menu/MenuButtons.h"
#include "net/Common.h"
#include "net/Refusal.h"
#include "net/Replies.h"
#include "shell/helpers/ObjectHelper.h"
#include "shell/link/Messages.h"
#include "shell/link/Request.h"

namespace MsgDealMgr {

void QueryArenaList(int op) { Request(Msg::kArena).Byte(op).ByteIf(op == ArenaOp::kOpen, 1).Send(); }

void QueryArenaChallenge(int op, int playerId, int rank, int extra) { Request(Msg::kArena).Byte(op).UInt(playerId).Byte(rank).Byte(extra).Send(); }

}

namespace {

CompeteRankWarPage* RankWarPage() { return FindChild<CompeteRankWarPage>(FindWindow<CompeteMainLayer>(), CompeteMainLayer::kPageTag); }

void ShowInMenu(int count) {
	MenuStore().arenaNum = count;
	if (GameMenu* menu = FindWindow<GameMenu>()) menu->SetGamePlayButtonNum(MenuButton::kArena);
}

// Without a challenge there is nothing to wait for.
void SetChallenges(int count) {
	ArenaStore().m_challengeCount = count;
	if (count < 1) ArenaStore().m_coolDown = {};
	ShowInMenu(count);
}

void ReadRankWar(qov_Stream& body) {
	CChallenge& store = ArenaStore();
	store.m_warRecords.clear();
	store.m_coolDown = {};
	body.ReadByte(); // the request's second byte
	if (!ReadSuccess(body)) return;
	ReadList(body, body.ReadByte(), [&](int) {
		ArenaWarInfo& player = store.m_warRecords.emplace_back();
		player.name = body.ReadString();
		player.roleId = int(body.ReadUInt());
		player.kind = body.ReadByte();
		player.level = int16_t(body.ReadWord());
		player.profession = body.ReadByte();
		player.rank = int(body.ReadUInt());
		player.fightPower = int(body.ReadUInt());
		player.sex = body.ReadByte();
	});
	store.m_coolDown = ReadDeadline(body);
	body.ReadUInt(); // nothing shows it, nor the two numbers behind the count
	SetChallenges(body.ReadByte());
	OpenWindow<CompeteMainLayer>();
}

void ReadStanding(qov_Stream& body) {
	if (body.ReadByte() != Result::kDone) return; // why not isn't shown
	ArenaStore().m_myRank = int(body.ReadUInt());
	ShowInMenu(int16_t(body.ReadWord()));
	body.ReadUInt(); // three numbers that nothing shows
	body.ReadWord();
	body.ReadUInt();
	ArenaStore().m_myText = body.ReadString();
}

void ReadHeroes(qov_Stream& body) {
	if (!ReadSuccess(body)) return;
	ArenaStore().m_rivals.clear();
	ReadList(body, body.ReadByte(), [&](int) {
		ArenaHeroInfo& hero = ArenaStore().m_rivals.emplace_back();
		hero.name = body.ReadString();
		hero.roleId = int(body.ReadUInt());
		hero.kind = body.ReadByte();
		hero.level = int16_t(body.ReadWord());
		hero.value1 = body.ReadByte();
		hero.profession = DataConsts::GetInstance()->GetProfNameBy5BaseIndex(body.ReadByte());
		hero.fightPower = int(body.ReadUInt());
		hero.value2 = body.ReadByte();
		hero.value3 = body.ReadByte();
		hero.vipLevel = body.ReadByte();
	});
}

void ReadRecords(qov_Stream& body) {
	if (!ReadSuccess(body)) return;
	CChallenge& store = ArenaStore();
	store.m_regList.clear();
	store.m_regOtherList.clear();
	ReadList(body, body.ReadByte(), [&](int) {
		ArenaRegInfo& fight = store.m_regList.emplace_back();
		fight.text = body.ReadString();
		fight.value = int(body.ReadUInt());
		fight.passedTime = int(body.ReadUInt());
	});
	ReadList(body, body.ReadByte(), [&](int) {
		ArenaRegisterOthInfo& fight = store.m_regOtherList.emplace_back();
		fight.text = body.ReadString();
		fight.value1 = int(body.ReadUInt());
		fight.value2 = int(body.ReadUInt());
	});
}

void ReadChallenge(qov_Stream& body) {
	if (body.ReadByte() != Result::kDone) return ReadRefusal(body);
	MsgDealMgr::QueryArenaList(ArenaOp::kOpen);
	MsgDealMgr::QueryArenaList(ArenaOp::kStanding);
}

// The next three tell whether they have shown all that there is to show.

bool ShowRules(qov_Stream& body) {
	constexpr int kRulesZ = 2000;
	ArenaStore().m_rulesText = body.ReadString();
	NoteDialog0* box = InGameLayer() ? NoteDialog0::create() : nullptr;
	if (!box) return false;
	box->reLoadChallengeIntroduce();
	InGameLayer()->addChild(box, kRulesZ);
	ObjectHelper::adaptPosToUIByOffset(box, {260, 170});
	return true;
}

bool ShowReset(qov_Stream& body) {
	const int result = body.ReadByte();
	if (result == Result::kFailed) TipText(body);
	if (result != Result::kDone) return result == Result::kFailed;
	ArenaStore().m_coolDown = {};
	CompeteRankWarPage* page = RankWarPage();
	if (page) page->ResetColdTime();
	return page;
}

bool ShowPurchase(qov_Stream& body) {
	const int result = body.ReadByte();
	if (result == Result::kFailed) ReadRefusal(body);
	return result == Result::kDone ? ShowArenaChallenges(body.ReadByte()) : result == Result::kFailed;
}

void DealArena(qov_Stream& body) {
	if (!MsgDealMgr::DealMsgArenaInfo(body)) return;
	if (CompeteMainLayer* window = FindWindow<CompeteMainLayer>()) window->UpdateArenaInfo();
}

const Replies kArena{{Msg::kArena, DealArena}};

}

bool ShowArenaChallenges(int count) {
	SetChallenges(count);
	CompeteRankWarPage* page = RankWarPage();
	if (page) page->ShowChallenges();
	return page;
}

bool MsgDealMgr::DealMsgArenaInfo(qov_Stream& body) {
	switch (body.ReadByte()) {
	case ArenaOp::kOpen: ReadRankWar(body); break;
	case ArenaOp::kStanding: ReadStanding(body); break;
	case ArenaOp::kHeroes: ReadHeroes(body); break;
	case ArenaOp::kRecords: ReadRecords(body); break;
	case ArenaOp::kChallenge: ReadChallenge(body); break;
	case ArenaOp::kCount: ShowInMenu(body.ReadByte()); break;
	case ArenaOp::kRules: return !ShowRules(body);
	case ArenaOp::kClearCooldown: return !ShowReset(body);
	case ArenaOp::kBuyChallenges: return !ShowPurchase(body);
	}
	return true;
}
