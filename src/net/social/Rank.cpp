#include "net/social/Rank.h"
#include "data/stores/CChallenge.h"
#include "data/stores/DataMgr.h"
#include "data/tables/DataConsts.h"
#include "gameUI/activity/daily/WorshipPage.h"
#include "gameUI/social/rank/RankListLayer.h"
#include "net/Common.h"
#include "net/Replies.h"
#include "net/activity/Arena.h"
#include "shell/link/Request.h"
#include "world/map/GameMap.h"

namespace MsgDealMgr {

// ---- Requests

void QueryRankList(int type) { Request(Msg::kRankList).Byte(type).Send(); }

void QueryArenaList(int op) { Request(Msg::kArena).Byte(op).ByteIf(op == ArenaOp::kOpen, 1).Send(); }

void QueryArenaChallenge(int op, int playerId, int rank, int extra) { Request(Msg::kArena).Byte(op).UInt(playerId).Byte(rank).Byte(extra).Send(); }

void QueryMobaiInfo(int op) { Request(Msg::kWorship).Byte(op).Send(); }

void QueryWorshipInfo(int op, int statue, int playerId, int roleType) {
	Request request(Msg::kWorship);
	request.Byte(op).UInt(statue);
	if (op != WorshipOp::kPage) request.UInt(playerId).Byte(roleType);
	request.Send();
}

void QueryLunDaoInfo(int op, int value) {
	Request request(Msg::kLunDao);
	request.Byte(op);
	if (op == LunDaoOp::kChangeRoom) request.Word(value);
	request.Send();
}

void QueryWWDXFinalInfo(int page, int series) { Request(Msg::kTournament).Byte(series == 0 ? TournamentOp::kBracket : TournamentOp::kLaterBracket).Byte(page).Send(); }
void QueryWWDXNodeInfo(int page, int node, int series) { Request(Msg::kTournament).Byte(series == 0 ? TournamentOp::kNode : TournamentOp::kLaterNode).Byte(page).Byte(node).Send(); }
void QueryWWDXBet(int page, int node, int playerId) { Request(Msg::kTournament).Byte(TournamentOp::kBet).Byte(page).Byte(node).UInt(playerId).Send(); }
void QueryWWDXBattle() { Request(Msg::kTournament).Byte(TournamentOp::kWatch).Send(); }
void QueryWWDXTimer() { Request(Msg::kTournament).Byte(TournamentOp::kTimer).Send(); }
void QueryWWDXScore() { Request(Msg::kTournament).Byte(TournamentOp::kScore).Send(); }

void QuerySingleImmortalInfo(int op, int value) {
	Request request(Msg::kTournament);
	request.Byte(op);
	if (op == TournamentOp::kGroupRanking || op == TournamentOp::kRival) request.UInt(value);
	request.Send();
}

void QueryQunXianZBByOP(int op) { Request(Msg::kTournamentAwards).Byte(op).Send(); }
void QueryQunXianZBByOP1(int op, int index) { Request(Msg::kTournamentAwards).Byte(op).Byte(index).Send(); }
void QueryXJDHTimer(int kind) { Request(Msg::kChampions).Byte(ChampionsOp::kTimer).Byte(kind).Send(); }
void QueryXJDHchampion() { Request(Msg::kChampions).Byte(ChampionsOp::kList).Send(); }

// ---- Rankings

static RankListInfo ReadRankRow(int kind, qov_Stream& body) {
	constexpr int kNone = -1;
	RankListInfo row;
	const auto readProfession = [&] {
		row.m_prof = body.ReadByte();
		row.m_col1 = DataConsts::GetInstance()->GetProfNameBy5BaseIndex(row.m_prof);
	};
	const auto readNumber = [&] { return std::to_string(body.ReadUInt()); };
	row.m_roleId = int(body.ReadUInt());
	row.m_rawName = row.m_name = body.ReadString();
	switch (kind) {
	case RankKind::kLevel:
		row.m_value = body.ReadByte();
		row.m_col3 = std::to_string(row.m_value);
		readProfession();
		row.m_col2 = body.ReadString();
		break;
	case RankKind::kPower:
	case RankKind::kWealth:
		row.m_value = kNone;
		readProfession();
		row.m_col2 = body.ReadString();
		row.m_col3 = readNumber();
		break;
	case RankKind::kPets:
		row.m_prof = kNone;
		row.m_col1 = DataConsts::GetInstance()->TransPetQualityName(body.ReadByte());
		row.m_value = int(body.ReadUInt());
		row.m_col2 = std::to_string(row.m_value);
		row.m_col3 = readNumber();
		break;
	case RankKind::kGuilds:
		row.m_prof = row.m_value = kNone;
		row.m_col1 = row.m_name;
		row.m_col3 = std::to_string(body.ReadByte());
		row.m_rawName = body.ReadString();
		row.m_col2 = readNumber();
		break;
	case RankKind::kHomes:
		row.m_col1 = body.ReadString();
		row.m_col3 = std::to_string(body.ReadByte());
		break;
	default:
		readProfession();
		(kind == RankKind::kScore3 ? row.m_col2 : row.m_col3) = readNumber();
	}
	if (kind <= RankKind::kPets) row.m_flag = body.ReadByte();
	return row;
}

void DealMsgRankList(qov_Stream& body) {
	std::vector<RankListInfo>& rows = DataMgr::GetInstance()->GetChallenge().rankList;
	rows.clear();
	const int kind = body.ReadByte();
	if (kind >= RankKind::kLevel && kind <= RankKind::kHomes) ReadList(body, body.ReadByte(), [&](int) { rows.push_back(ReadRankRow(kind, body)); });
}

void DealMsgRankList_QXZB(qov_Stream& body) {
	constexpr int kContestKind = 10;
	std::vector<RankListInfo>& rows = DataMgr::GetInstance()->GetChallenge().rankList;
	rows.clear();
	if (body.ReadByte() == kContestKind) ReadList(body, body.ReadUInt(), [&](int) { rows.push_back(ReadRankRow(RankKind::kLevel, body)); });
	if (RankListLayer* window = FindWindow<RankListLayer>()) window->UpdateRankInfo();
}

static void DealRanking(qov_Stream& body) {
	DealMsgRankList(body);
	if (RankListLayer* window = FindWindow<RankListLayer>()) window->UpdateRankInfo();
}

// ---- Worship

static void DealStatues(qov_Stream& body) {
	std::vector<WorshipModel> statues;
	ReadList(body, body.ReadByte(), [&](int) {
		WorshipModel statue;
		HeroData& hero = statue.hero;
		statue.id = int(body.ReadUInt());
		hero.id = int(body.ReadUInt());
		if (hero.id == 0) return; // nobody stands there: the place keeps what it has
		hero.roleType = body.ReadByte();
		hero.name = body.ReadString();
		hero.professional = body.ReadByte();
		hero.level = body.ReadWord();
		hero.sex = body.ReadByte();
		hero.LightEffect = body.ReadByte();
		hero.DetailData.GongName = body.ReadString();
		hero.equip[HeroData::kWeaponSlot].m_id = HeroData::kAnyWeapon;
		hero.WingsId = body.ReadByte();
		statues.push_back(std::move(statue));
	});

	CChallenge& store = DataMgr::GetInstance()->GetChallenge();
	for (const WorshipModel& statue : statues) store.UpdateMbModelInfo(statue, statue.id);
	if (GameMap* map = FindWindow<GameMap>()) map->InitMobaiModel(store.worshipModels, true);
}

static void KeepPage(WorshipPageInfo& page) {
	page.logTexts.resize(std::min<size_t>(page.logTexts.size(), WorshipPageInfo::kLogLines));
	page.logRoleIds.resize(page.logTexts.size());
	CChallenge& store = DataMgr::GetInstance()->GetChallenge();
	store.UpdateWorshipInfo(page);
	if (WorshipPage* window = FindWindow<WorshipPage>()) window->UpdateLayer(store.worship);
}

static void DealWorshipPage(qov_Stream& body) {
	WorshipPageInfo page;
	page.statueIndex = int(body.ReadUInt());
	page.roleId = int(body.ReadUInt());
	if (page.roleId != 0) {
		page.roleType = body.ReadByte();
		page.name = body.ReadString();
		page.profession = body.ReadByte();
		page.level = body.ReadWord();
		page.sex = body.ReadByte();
		page.text = body.ReadString();
		page.praiseNum = int(body.ReadUInt());
		page.despiseNum = int(body.ReadUInt());
	}
	page.value1 = body.ReadByte();
	page.value2 = body.ReadByte();
	page.value3 = body.ReadByte();
	body.ReadUInt();
	int lines = body.ReadByte();
	ReadList(body, lines, [&](int) {
		page.logRoleIds.push_back(int(body.ReadUInt()));
		page.logTexts.push_back(body.ReadString());
	});
	KeepPage(page);
}

static void DealWorshipResult(qov_Stream& body, int WorshipPageInfo::*counter) {
	WorshipPageInfo page = DataMgr::GetInstance()->GetChallenge().worship;
	page.statueIndex = int(body.ReadUInt());
	page.roleId = int(body.ReadUInt());
	page.roleType = body.ReadByte();
	if (body.ReadByte() == Result::kDone) {
		page.*counter = int(body.ReadUInt());
		page.logRoleIds.insert(page.logRoleIds.begin(), int(body.ReadUInt()));
		page.logTexts.insert(page.logTexts.begin(), body.ReadString());
	}
	TipText(body);
	KeepPage(page);
}

void DealMsgMobaiInfo(qov_Stream& body) {
	switch (body.ReadByte()) {
	case WorshipOp::kStatues: return DealStatues(body);
	case WorshipOp::kPage: return DealWorshipPage(body);
	case WorshipOp::kDespise: return DealWorshipResult(body, &WorshipPageInfo::despiseNum);
	case WorshipOp::kPraise: return DealWorshipResult(body, &WorshipPageInfo::praiseNum);
	}
}

static const Replies kRank{{Msg::kRankList, DealRanking}, {Msg::kWorship, DealMsgMobaiInfo}};

}
