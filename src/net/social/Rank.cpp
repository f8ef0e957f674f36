/*
 * Asks for a ranking and turns the reply into rows of text columns for the ranking window. All
 * rankings share ArenaStore().rankList, so each reply replaces the one before. ReadRankRow knows
 * the layout of each kind, and DealRanking adds the window's refresh to DealMsgRankList, which
 * only fills the store.
 */
#include "net/social/Rank.h"
#include "data/stores/CChallenge.h"
#include "data/tables/DataConsts.h"
#include "gameUI/social/rank/RankListLayer.h"
#include "net/Replies.h"
#include "shell/link/Request.h"

namespace MsgDealMgr {

void QueryRankList(int type) { Request(Msg::kRankList).Byte(type).Send(); }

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
	// The reads follow the order of the fields in the message, not of the columns: for kLevel a
	// first byte of 57 gives m_value 57 and m_col3 "57", and only then comes the profession.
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
		// For guilds the first string is already in m_name and m_col1; this second one replaces it
		// in m_rawName.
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
	// Only kinds 1 to 4 end with this byte. Reading it for others would shift every later row.
	if (kind <= RankKind::kPets) row.m_flag = body.ReadByte();
	return row;
}

void DealMsgRankList(qov_Stream& body) {
	std::vector<RankListInfo>& rows = ArenaStore().rankList;
	rows.clear();
	const int kind = body.ReadByte();
	// The range check matters because ReadRankRow would take an unknown kind for a score. Such a
	// kind leaves the list empty.
	if (kind >= RankKind::kLevel && kind <= RankKind::kHomes) ReadList(body, body.ReadByte(), [&](int) { rows.push_back(ReadRankRow(kind, body)); });
}

void DealMsgRankList_QXZB(qov_Stream& body) {
	constexpr int kContestKind = 10;
	std::vector<RankListInfo>& rows = ArenaStore().rankList;
	rows.clear();
	// Its rows have the layout of kLevel, closing flag included, but their count is a UInt instead
	// of a byte.
	if (body.ReadByte() == kContestKind) ReadList(body, body.ReadUInt(), [&](int) { rows.push_back(ReadRankRow(RankKind::kLevel, body)); });
	if (RankListLayer* window = FindWindow<RankListLayer>()) window->UpdateRankInfo();
}

static void DealRanking(qov_Stream& body) {
	DealMsgRankList(body);
	if (RankListLayer* window = FindWindow<RankListLayer>()) window->UpdateRankInfo();
}

static const Replies kRank{{Msg::kRankList, DealRanking}};

}
