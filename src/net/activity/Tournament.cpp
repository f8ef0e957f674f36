/*
 * Sends the requests of the solo challenge, the bracket and their awards, and turns the replies
 * into calls on the windows that show them. DealMsgSingleImmortal reads the operation byte and
 * lets DealOperation pick the reader from kOperations; awards take their own way through
 * DealContestAwards. The readers keep no state: some open their window, others drop the reply when
 * it is closed.
 */
#include "net/activity/Tournament.h"
#include "data/stores/CHero.h"
#include "gameUI/activity/boss/QunXianZBRewardLayer.h"
#include "gameUI/activity/contest/BracketPage.h"
#include "gameUI/activity/contest/SingleImmortalLayer.h"
#include "gameUI/activity/contest/WWDXBetDialog.h"
#include "gameUI/activity/contest/WeiWoDuXianLayer.h"
#include "gameUI/main/menu/GameMenu.h"
#include "gameUI/main/tracker/TaskWWDXLayer.h"
#include "net/Common.h"
#include "net/Operations.h"
#include "net/ReadIn.h"
#include "shell/link/Request.h"

namespace MsgDealMgr {

// Series 0 asks with kBracket, any other with kLaterBracket: page 2 of series 1 goes out as the
// bytes 28 and 2.
void QueryWWDXFinalInfo(int page, int series) { Request(Msg::kTournament).Byte(series == 0 ? TournamentOp::kBracket : TournamentOp::kLaterBracket).Byte(page).Send(); }
// The series picks the operation here too and isn't sent itself: page 1, node 5 of series 0 become
// the bytes 22, 1 and 5.
void QueryWWDXNodeInfo(int page, int node, int series) { Request(Msg::kTournament).Byte(series == 0 ? TournamentOp::kNode : TournamentOp::kLaterNode).Byte(page).Byte(node).Send(); }
void QueryWWDXBet(int page, int node, int playerId) { Request(Msg::kTournament).Byte(TournamentOp::kBet).Byte(page).Byte(node).UInt(playerId).Send(); }
void QueryWWDXBattle() { Request(Msg::kTournament).Byte(TournamentOp::kWatch).Send(); }
void QueryWWDXTimer() { Request(Msg::kTournament).Byte(TournamentOp::kTimer).Send(); }
void QueryWWDXScore() { Request(Msg::kTournament).Byte(TournamentOp::kScore).Send(); }

void QuerySingleImmortalInfo(int op, int value) {
	Request request(Msg::kTournament);
	request.Byte(op);
	// For other operations the value is ignored and the message ends behind the operation byte.
	if (op == TournamentOp::kGroupRanking || op == TournamentOp::kRival) request.UInt(value);
	request.Send();
}

void QueryQunXianZBByOP(int op) { Request(Msg::kTournamentAwards).Byte(op).Send(); }
void QueryQunXianZBByOP1(int op, int index) { Request(Msg::kTournamentAwards).Byte(op).Byte(index).Send(); }

}

namespace {

// ---- The solo challenge

GroupInfo::Rival ReadRival(qov_Stream& body) {
	GroupInfo::Rival rival;
	HeroData& hero = rival.hero;
	hero.id = int(body.ReadUInt());
	hero.name = body.ReadString();
	hero.level = int(body.ReadUInt());
	hero.professional = int(body.ReadUInt());
	hero.sex = int(body.ReadUInt());
	hero.vipLevel = int(body.ReadUInt());
	hero.WingsId = int(body.ReadUInt());
	hero.SetWeaponId(uint16_t(body.ReadUInt()));
	hero.LightEffect = int(body.ReadUInt());
	hero.zhanDouLi = int(body.ReadUInt());
	rival.score = int(body.ReadUInt());
	hero.serverId = MyHero().serverId; // so that no server stands before the name
	return rival;
}

void ReadGroup(qov_Stream& body) {
	GroupInfo group;
	group.number = int(body.ReadUInt());
	for (int& counter : group.counters) counter = int(body.ReadUInt());
	group.box = int(body.ReadUInt());
	group.reward = body.ReadString();
	group.areNewRivalsFree = body.ReadByte() == 0;
	group.challengesLeft = int(body.ReadUInt());
	group.challengeLimit = int(body.ReadUInt());
	group.challengePrice = int(body.ReadUInt());
	group.cooldown = ReadDeadline(body);
	// No count stands in the message before the rivals; the number is fixed by kRivals.
	ReadList(body, GroupInfo::kRivals, [&](int) { group.rivals.push_back(ReadRival(body)); });
	// Opens the window where the smaller updates below only look for it, so a group can be shown
	// without a kOpenSolo reply before it.
	if (auto* window = OpenWindow<SingleImmortalLayer>()) window->showGroupInfo(group);
}

void ReadGroupRanking(qov_Stream& body) {
	const int group = int(body.ReadUInt());
	std::vector<GroupRankInfo> rows;
	ReadList(body, body.ReadUInt(), [&](int) {
		GroupRankInfo& row = rows.emplace_back();
		row.rank = int(body.ReadUInt());
		row.name = body.ReadString();
		row.value = int(body.ReadUInt());
	});
	auto* window = FindWindow<SingleImmortalLayer>();
	// Groups count from 1. A number outside 1 to kGroups is dropped here, before the window gets
	// to use it.
	if (window && group >= 1 && group <= GroupInfo::kGroups) window->updateGroupInfo(rows, group);
}

void ReadNewRivals(qov_Stream& body) {
	const bool areFree = body.ReadByte() != 0; // the other way round than in the group
	if (auto* window = FindWindow<SingleImmortalLayer>()) window->SetNewRivalsFree(areFree);
}

void ReadChallenges(qov_Stream& body) {
	const int left = int(body.ReadUInt());
	body.ReadUInt(); // nothing shows it
	const int price = int(body.ReadUInt());
	if (auto* window = FindWindow<SingleImmortalLayer>()) window->SetChallenges(left, price);
}

void ReadCooldown(qov_Stream& body) {
	const Deadline end = ReadDeadline(body);
	if (auto* window = FindWindow<SingleImmortalLayer>()) window->SetCooldown(end);
}

// ---- The bracket

void ReadBracket(qov_Stream& body) {
	const int page = body.ReadByte();
	auto* window = FindWindow<WeiWoDuXianLayer>();
	if (!window) {
		// The rest of this message stays unread; the new window's own request brings the data.
		OpenWindow<WeiWoDuXianLayer>(); // it asks for its first page itself
		return;
	}
	auto* shown = window->OpenPage<BracketPage>();
	// The reply may belong to a page that the player has left meanwhile, and would then be drawn
	// on the wrong one. The matches are still unread in the body, and LoadMatchData takes them
	// from there.
	if (shown && page == window->GetSelectedPage()) shown->LoadMatchData(body);
}

void ReadMatch(qov_Stream& body) {
	const int page = body.ReadByte();
	const int node = body.ReadByte();
	auto* window = FindWindow<WeiWoDuXianLayer>();
	// The result stands between the node and the match data, so it must be read before the dialog
	// gets the body. It comes first in the condition and is thus read even when the window is
	// closed.
	if (!ReadResult(body) || !window) return;
	if (WWDXBetDialog* dialog = window->GetBetDialog()) dialog->LoadBetData(body, page, node);
}

void ReadBet(qov_Stream& body) {
	const int page = body.ReadByte();
	const int node = body.ReadByte();
	const int pickId = int(body.ReadUInt());
	auto* window = FindWindow<WeiWoDuXianLayer>();
	if (!ReadResult(body) || !window) return;
	// The dialog goes first and reads on in the body; the bracket page needs only the node number,
	// and only if the bet's page is the selected one.
	if (WWDXBetDialog* dialog = window->GetBetDialog()) dialog->UpdateBetData(body, pickId);
	auto* shown = window->OpenPage<BracketPage>();
	if (shown && page == window->GetSelectedPage()) shown->UpdateNodeState(node);
}

void ReadTimer(qov_Stream& body) {
	const int unused = body.ReadByte();
	const std::string text = body.ReadString();
	// The deadline becomes a number of seconds at this moment, so the menu gets the time left as
	// of the reply's reading.
	const int seconds = ReadDeadline(body).SecondsLeft();
	const int scene = MySceneType();
	auto* menu = FindWindow<GameMenu>();
	// Outside these two scenes the timer is dropped, though the message has been read in full.
	if (menu && (scene == CHero::kTournament || scene == CHero::kServerWar)) menu->ShowWWDXTimer(unused, text, seconds);
}

// Each row pairs an operation with its reader. The later rounds differ from the first ones only in
// the operation number, so both share ReadBracket and ReadMatch; likewise a score that was asked
// for and one that has changed are read alike.
const Reply kOperations[] = {
	{TournamentOp::kOpenSolo, [](qov_Stream&) { OpenWindow<SingleImmortalLayer>(); }},
	{TournamentOp::kGroupRanking, ReadGroupRanking},
	{TournamentOp::kNewRivals, ReadNewRivals},
	{TournamentOp::kBuyChallenge, ReadChallenges},
	{TournamentOp::kEndCooldown, ReadCooldown},
	{TournamentOp::kGroup, ReadGroup},
	{TournamentOp::kBracket, ReadBracket},
	{TournamentOp::kLaterBracket, ReadBracket},
	{TournamentOp::kNode, ReadMatch},
	{TournamentOp::kLaterNode, ReadMatch},
	{TournamentOp::kBet, ReadBet},
	{TournamentOp::kWatch, [](qov_Stream& body) { ReadResult(body); }},
	{TournamentOp::kTimer, ReadTimer},
	{TournamentOp::kScore, ReadIn<TaskWWDXLayer, &TaskWWDXLayer::ReadWWDXInfo>},
	{TournamentOp::kScoreChanged, ReadIn<TaskWWDXLayer, &TaskWWDXLayer::ReadWWDXInfo>},
};

void DealContestAwards(qov_Stream& body) {
	QunXianZBRewardLayer* window = FindWindow<QunXianZBRewardLayer>();
	// Checked before anything is read: with the window closed the whole reply is ignored.
	if (!window) return;
	const int op = body.ReadByte();
	if (op == TournamentAwardOp::kList) window->DealMsgAwardInfo(body);
	if (op == TournamentAwardOp::kTake) window->DealMsgDrawResult(body);
}

// Ties the two message types to their handlers. The awards have a message of their own, so their
// operations 8 and 9 don't clash with the solo challenge's kGroup, which is 8 too.
const Replies kTournament{{Msg::kTournament, MsgDealMgr::DealMsgSingleImmortal}, {Msg::kTournamentAwards, DealContestAwards}};

}

// The operation byte is consumed before DealOperation starts, so each reader begins right behind
// it.
void MsgDealMgr::DealMsgSingleImmortal(qov_Stream& body) { DealOperation(kOperations, body.ReadByte(), body); }
