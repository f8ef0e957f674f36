/*
 * Asks for the flower ranking and reads it into the arena's store, from which an open ranking
 * window is refreshed.
 */
#include "net/social/Flowers.h"
#include "data/stores/CChallenge.h"
#include "gameUI/social/rank/RankListLayer.h"
#include "net/Common.h"
#include "net/Replies.h"
#include "shell/link/Request.h"

void MsgDealMgr::QueryXianHuaRankList(int op) { Request(Msg::kFlowers).Byte(op).Send(); }

void MsgDealMgr::DealMsgXianHua(qov_Stream& body) {
	if (body.ReadByte() != FlowerOp::kRanking) return;
	// The player's own place and the listed ones share this layout; only the second number
	// differs, going to value or to roleId.
	const auto read = [&](auto& place, int& second) {
		place.rank = ReadNumber(body);
		second = ReadNumber(body);
		place.name = body.ReadString();
		place.flowerNum = ReadNumber(body);
		place.titleId = ReadNumber(body);
	};
	// Emptied first, so places from an earlier reply don't stay.
	XHRankInfo& board = ArenaStore().flowerRank = {};
	read(board, board.value);
	ReadList(body, body.ReadByte(), [&](int) {
		XianHuaRankListInfo& place = board.list.emplace_back();
		read(place, place.roleId);
	});
	if (RankListLayer* window = FindWindow<RankListLayer>()) window->UpdataXHRankInfo();
}

static const Replies kFlowers{{Msg::kFlowers, MsgDealMgr::DealMsgXianHua}};
