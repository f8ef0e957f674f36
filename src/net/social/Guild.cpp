#include "net/social/Guild.h"
#include "data/records/Plant.h"
#include "data/stores/CFaction.h"
#include "data/stores/CHero.h"
#include "data/stores/DataMgr.h"
#include "data/tables/DataConsts.h"
#include "gameUI/activity/events/MultiSerBangPaiLayer.h"
#include "gameUI/activity/events/MultiSerBangPaiPageLayer.h"
#include "gameUI/main/menu/GameMenu.h"
#include "gameUI/social/chat/ChatMiniShowLayer.h"
#include "gameUI/social/guild/BangPaiBattlePage.h"
#include "gameUI/social/guild/BangPaiBattleScorePage.h"
#include "gameUI/social/guild/BangPaiLayer.h"
#include "net/Common.h"
#include "net/Replies.h"
#include "net/activity/Activity.h"
#include "net/main/NpcTalk.h"
#include "net/social/Manor.h"
#include "shell/link/Request.h"
#include "world/map/GameMap.h"

static const size_t kInvitationsPerFrame = 254;
static const int kOnePlayer = 1, kSeveralPlayers = 2; // whom an invitation is for
static const int kCityWarPlan = 4;
static const int kManorCells[] = {18, 6, 8, 12, 16}; // by area

namespace MsgDealMgr {

// ---- Requests

static void Send(int op) { Request(Msg::kGuild).Byte(op).Send(); }
static void Send(int op, int value) { Request(Msg::kGuild).Byte(op).UInt(value).Send(); }

void QueryFactionInfo() { Request(Msg::kMyGuild).Byte(MyGuildOp::kAll).Send(); }
void QueryFactionList() { Send(GuildOp::kList); }
void QueryFactionMemberList() { Send(GuildOp::kMembers); }

void QueryBangPaiCreateCost() { Send(GuildOp::kCreateCost); }
void QueryBangPaiCreateByMoney(const std::string& name, const std::string& notice) { RequestOf<2048>(Msg::kGuild).Byte(GuildOp::kCreate).Text(name).FreeText(notice).Send(); }
void QueryFactionCreateByToken(const std::string& name, const std::string& notice) { QueryBangPaiCreateByMoney(name, notice); }
void QueryFactionCreateByMoney(const std::string& name, const std::string& notice) {
	RequestOf<2048> request(Msg::kNpcTalk);
	request.Byte(NpcOp::kQuestion).Byte(2).Byte(NpcValue::kText).Text(name).Byte(NpcValue::kText).FreeText(notice).Send();
}

void QueryBangPaiJoin(int guildId) { Send(GuildOp::kJoin, guildId); }
void QueryFactionApplyList() { Send(GuildOp::kApplications); }
void QueryIsExitApply() { Send(GuildOp::kHasApplications); }
void QueryFactionDealApply(int answer, int playerId) { Request(Msg::kGuild).Byte(GuildOp::kAnswerApplication).Byte(answer).UInt(playerId).Send(); }
void QueryFactionDealAllApply(int answer) { Request(Msg::kGuild).Byte(GuildOp::kAnswerAllApplications).Byte(answer).Send(); }
void QueryFactionInvite(int playerId) { Request(Msg::kGuild).Byte(GuildOp::kInvite).Byte(kOnePlayer).UInt(playerId).Send(); }

void QueryFactionInvite(const std::vector<ApplayInfo>& players) {
	InFrames(players, kInvitationsPerFrame, [](auto first, auto last) {
		RequestOf<1024> request(Msg::kGuild);
		request.Byte(GuildOp::kInvite).Byte(kSeveralPlayers).Byte(int(last - first));
		for (; first != last; ++first) request.UInt(first->id);
		request.Send();
	});
}

void QueryFactionDealInvite(int answer, int guildId) { Request(Msg::kGuild).Byte(GuildOp::kAnswerInvitation).UInt(guildId).Byte(answer).Send(); }

void QueryFactionFireMember(int playerId) { Send(GuildOp::kExpel, playerId); }
void QueryFactionExit() { Send(GuildOp::kLeave); }
void QueryNominateFactionBoss(int playerId) { Send(GuildOp::kMakeLeader, playerId); }
void QueryFactionChangePostIndex(int playerId, int post) { Request(Msg::kGuild).Byte(GuildOp::kChangePost).UInt(playerId).Byte(post).Send(); }
void QueryFactionChangeAnnoucement(const std::string& notice) { Request(Msg::kGuild).Byte(GuildOp::kChangeNotice).FreeText(notice).Send(); }
void QueryIsShowBPName(int isShown) { Request(Msg::kGuild).Byte(GuildOp::kShowName).Byte(isShown).Send(); }

void QueryFactionDrawWages() { Send(GuildOp::kDrawWages); }
void QueryFactionContribution(int amount) { Send(GuildOp::kContribute, amount); }
void QueryTakeFactionAward() { Request(Msg::kGuild).Word(GuildOp::kTakeAward).Send(); } // the only operation of two bytes
void QueryTakeFactionTaskAward(int taskId) { Request(Msg::kManor).Byte(ManorOp::kTakeTaskAward).Byte(taskId).Send(); }

void QueryBangPaiEnterZone(int guildId) { Send(GuildOp::kEnterManor, guildId); }
void QueryFactionZoneInfo() { Send(GuildOp::kManorInfo); }

void QueryFactionBattleInfo(int op) { Request(Msg::kGuildBattle).Byte(op).Send(); }
void QueryFactionBattle(int playerId, int op) { Request(Msg::kGuildBattle).Byte(op).UInt(playerId).Send(); }

void QueryShowChengZhanJiHua() { Request(Msg::kCityWar).Byte(kCityWarPlan).Send(); }
void QueryChanlengeLingmo() { Request(Msg::kActivity).Word(ActivityOp::kLingMo).Send(); }
void QueryXianHuaRankList(int op) { Request(Msg::kFlowers).Byte(op).Send(); }

// ---- The player's guild

static void ReadGuild(qov_Stream& body) {
	FactionInfo& guild = DataMgr::GetInstance()->GetFaction().info;
	HeroData& me = MyHero();
	me.FactionId = guild.id = int(body.ReadUInt());
	if (guild.id <= 0) return;
	me.FactionName = guild.name = body.ReadString();
	guild.level = body.ReadByte();
	guild.memberNum = body.ReadWord();
	guild.MaxMemberNum = body.ReadWord();
	guild.gongGao = body.ReadString();
	guild.Exp = int(body.ReadUInt());
	guild.MaxExp = int(body.ReadUInt());
	me.FactionRankType = guild.selfRank = body.ReadByte();
	guild.selfBangGong = int(body.ReadUInt());
	me.showFactionName = guild.isShowBPName = body.ReadByte();
}

void DealMsgBangPai(qov_Stream& body) {
	switch (body.ReadByte()) {
	case MyGuildOp::kAll:
		ReadGuild(body);
		break;
	case MyGuildOp::kContribution: {
		FactionInfo& guild = DataMgr::GetInstance()->GetFaction().info;
		int guildId = int(body.ReadUInt());
		int contribution = int(body.ReadUInt());
		if (guildId != guild.id) return;
		guild.selfBangGong = contribution;
		break;
	}
	}
	if (BangPaiLayer* window = FindWindow<BangPaiLayer>()) window->UpdateMyFactionInfo();
	ShowMyTitles();
}

// ---- Battles

static void DealBattleList(qov_Stream& body, bool betweenServers) {
	FactionBattleInfo battle;
	for (FactionBattleCondition& condition : battle.conditions) {
		condition.met = body.ReadByte();
		condition.text = body.ReadString();
	}
	battle.desc = body.ReadString();
	ReadList(body, body.ReadWord(), [&](int) {
		battle.ids.push_back(int(body.ReadUInt()));
		battle.names.push_back(body.ReadString());
		battle.values.push_back(body.ReadByte());
		battle.texts.push_back(body.ReadString());
		battle.amounts.push_back(int(body.ReadUInt()));
		if (betweenServers) battle.groups.push_back(body.ReadByte());
	});

	FactionBattleInfo& stored = DataMgr::GetInstance()->GetFaction().battle;
	stored = std::move(battle);
	if (betweenServers) {
		if (auto* page = FindChild<MultiSerBangPaiPageLayer>(FindWindow<MultiSerBangPaiLayer>(), MultiSerBangPaiPageLayer::kTag)) page->loadMultiSerInfo(stored);
	} else {
		if (auto* page = FindChild<BangPaiBattlePage>(FindWindow<BangPaiLayer>(), BangPaiBattlePage::kTag)) page->loadbpBattleList(stored);
	}
}

static void ReadRanks(qov_Stream& body, std::vector<int>& ranks, std::vector<std::string>& names, std::vector<int>& scores) {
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

	FactionBattleScoreInfo& stored = DataMgr::GetInstance()->GetFaction().battleScore;
	stored = std::move(score);
	if (BangPaiBattleScorePage* page = FindWindow<BangPaiBattleScorePage>()) page->loadbpBattleScoreList(stored);
}

// The battle is fought where the manor's plants are: they make room.
static void EmptyManor() {
	GameMap* map = FindWindow<GameMap>();
	if (!map) return;
	for (int area = 0; area < int(std::size(kManorCells)); ++area) {
		for (int i = 0; i < kManorCells[area]; ++i) {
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
		DealBattleList(body, op != GuildBattleOp::kList);
		break;
	case GuildBattleOp::kTimer:
	case GuildBattleOp::kCrossTimer: {
		int seconds = int(body.ReadUInt());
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

static const Replies kGuild{
	{Msg::kGuildBattle, DealMsgBangPaiBattle},
	{Msg::kMyGuild, [](qov_Stream& body) {
		 DealMsgBangPai(body);
		 if (ChatMiniShowLayer* strip = FindWindow<ChatMiniShowLayer>()) strip->SetFactionBtnVisible(DataMgr::GetInstance()->GetFaction().info.id != 0);
	 }},
};

}
