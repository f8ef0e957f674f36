/*
 * Asks for guild battles and the city war's plan, and shows what the server sends about battles.
 * DealMsgBangPaiBattle sorts the messages by their first byte; a battle on one server and one
 * between servers mostly share a branch. The battle list and the scores are read into a local
 * record, moved into the store behind Guilds() and then shown from there, while timer and value go
 * straight to the menu.
 */
#include "net/social/GuildBattle.h"
#include "data/records/Plant.h"
#include "data/stores/CFaction.h"
#include "data/tables/DataConsts.h"
#include "gameUI/activity/events/MultiSerBangPaiLayer.h"
#include "gameUI/activity/events/MultiSerBangPaiPageLayer.h"
#include "gameUI/main/menu/GameMenu.h"
#include "gameUI/social/guild/BangPaiBattlePage.h"
#include "gameUI/social/guild/BangPaiBattleScorePage.h"
#include "gameUI/social/guild/BangPaiLayer.h"
#include "net/Common.h"
#include "net/Replies.h"
#include "shell/link/Request.h"
#include "world/map/GameMap.h"

static const int kCityWarPlan = 4;
// The index is the area and the entry its number of cells, 60 in all. EmptyManor also takes the
// number of areas from the length of this array.
static const int kManorCells[] = {18, 6, 8, 12, 16}; // by area

namespace MsgDealMgr {

void QueryFactionBattleInfo(int op) { Request(Msg::kGuildBattle).Byte(op).Send(); }
void QueryFactionBattle(int playerId, int op) { Request(Msg::kGuildBattle).Byte(op).UInt(playerId).Send(); }
void QueryShowChengZhanJiHua() { Request(Msg::kCityWar).Byte(kCityWarPlan).Send(); }

static void DealBattleList(qov_Stream& body, bool betweenServers) {
	// Filled apart and moved over the stored one at the end, so rows of an earlier battle cannot
	// mix with the new ones.
	FactionBattleInfo battle;
	// The number of conditions is fixed by the record and is not sent.
	for (FactionBattleCondition& condition : battle.conditions) {
		condition.met = body.ReadByte();
		condition.text = body.ReadString();
	}
	battle.desc = body.ReadString();
	ReadList(body, body.ReadWord(), [&](int) {
		// One guild is spread over these vectors at the same index, so each entry must add to all
		// of them. The groups are the exception: they stay empty unless the battle is between
		// servers.
		battle.ids.push_back(int(body.ReadUInt()));
		battle.names.push_back(body.ReadString());
		battle.values.push_back(body.ReadByte());
		battle.texts.push_back(body.ReadString());
		battle.amounts.push_back(int(body.ReadUInt()));
		if (betweenServers) battle.groups.push_back(body.ReadByte());
	});

	FactionBattleInfo& stored = Guilds().battle;
	// The local record is spent after the move, so the pages below must be given the stored one.
	stored = std::move(battle);
	if (betweenServers) {
		if (auto* page = FindChild<MultiSerBangPaiPageLayer>(FindWindow<MultiSerBangPaiLayer>(), MultiSerBangPaiPageLayer::kTag)) page->loadMultiSerInfo(stored);
	} else {
		if (auto* page = FindChild<BangPaiBattlePage>(FindWindow<BangPaiLayer>(), BangPaiBattlePage::kTag)) page->loadbpBattleList(stored);
	}
}

static void ReadRanks(qov_Stream& body, std::vector<int>& ranks, std::vector<std::string>& names, std::vector<int>& scores) {
	// Rank, name and score of one row share an index in the three vectors. The count has four
	// bytes' worth of type here, where the battle list uses a word.
	ReadList(body, body.ReadUInt(), [&](int) {
		ranks.push_back(int(body.ReadUInt()));
		names.push_back(body.ReadString());
		scores.push_back(int(body.ReadUInt()));
	});
}

static void DealBattleScore(qov_Stream& body) {
	FactionBattleScoreInfo score;
	score.firstValue1 = int(body.ReadUInt());
	score.firstValue2 = int(body.ReadUInt());
	ReadRanks(body, score.firstRanks, score.firstNames, score.firstScores);
	score.secondValue1 = int(body.ReadUInt());
	score.secondValue2 = int(body.ReadUInt());
	ReadRanks(body, score.secondRanks, score.secondNames, score.secondScores);

	FactionBattleScoreInfo& stored = Guilds().battleScore;
	stored = std::move(score);
	if (BangPaiBattleScorePage* page = FindWindow<BangPaiBattleScorePage>()) page->loadbpBattleScoreList(stored);
}

// The battle is fought where the manor's plants are: they make room.
static void EmptyManor() {
	GameMap* map = FindWindow<GameMap>();
	if (!map) return;
	for (int area = 0; area < int(std::size(kManorCells)); ++area) {
		for (int i = 0; i < kManorCells[area]; ++i) {
			// A fresh cell with nothing but its place set overwrites whatever the map shows there.
			PlantCell cell;
			cell.m_areaId = area;
			cell.m_cellIndex = i;
			map->AddPlantCell(area, cell, DataConsts::GetInstance()->GetPlantCellPosition(area, i), false);
			map->UpdatePlantCell(area, cell);
		}
	}
}

void DealMsgBangPaiBattle(qov_Stream& body) {
	int op = body.ReadByte();
	switch (op) {
	case GuildBattleOp::kList:
	case GuildBattleOp::kCrossList:
	case GuildBattleOp::kCrossList2:
		// Both lists between servers carry one more byte per guild, the group. A wrong flag here
		// would shift all the fields after the first entry.
		DealBattleList(body, op != GuildBattleOp::kList);
		break;
	case GuildBattleOp::kTimer:
	case GuildBattleOp::kCrossTimer: {
		// The time is read as a deadline and turned back into seconds, as the menu wants what is
		// left.
		const int seconds = ReadDeadline(body).SecondsLeft();
		if (GameMenu* menu = FindWindow<GameMenu>()) menu->UpdateFactionWarTimer(seconds);
		break;
	}
	case GuildBattleOp::kValue:
	case GuildBattleOp::kCrossValue: {
		int value = body.ReadWord();
		if (GameMenu* menu = FindWindow<GameMenu>()) menu->UpdateFactionWarVal(value);
		EmptyManor();
		break;
	}
	case GuildBattleOp::kScore:
	case GuildBattleOp::kCrossScore:
		DealBattleScore(body);
		break;
	case GuildBattleOp::kAttack:
	case GuildBattleOp::kCrossAttack:
		// These two are not used, but the text to show comes after them.
		body.ReadUInt();
		body.ReadByte();
		TipText(body);
		break;
	case GuildBattleOp::kEnter:
	case GuildBattleOp::kCrossEnter:
	case GuildBattleOp::kCrossEnter2:
		ReadResult(body);
		break;
	}
}

static const Replies kGuildBattles{{Msg::kGuildBattle, DealMsgBangPaiBattle}};

}
