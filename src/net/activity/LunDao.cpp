/*
 * Sends the debate's requests and shares out its replies by their operation, through a table of
 * readers. The ranking and the state go to their windows, the rooms to the reader that Kunlun has,
 * and a task to the tracker.
 */
#include "net/activity/LunDao.h"
#include "gameUI/main/menu/ScoreRankDialog.h"
#include "gameUI/main/tracker/TaskLunDaoLayer.h"
#include "net/Common.h"
#include "net/Operations.h"
#include "net/ReadIn.h"
#include "net/activity/KunLun.h"
#include "shell/link/Request.h"

void MsgDealMgr::QueryLunDaoInfo(int op, int value) {
	Request request(Msg::kLunDao);
	request.Byte(op);
	// The value is left out for the other operations, whatever the caller passes.
	if (op == LunDaoOp::kChangeRoom) request.Word(value);
	request.Send();
}

namespace {

void ReadDebateRoomChanged(qov_Stream& body) {
	body.ReadWord(); // the room
	TipText(body);
}

void ReadDebateTask(qov_Stream& body) {
	const int kind = body.ReadByte();
	const int value = int(body.ReadUInt());
	const int task = body.ReadByte();
	// The three fields come in this order; without a tracker they are dropped and not kept
	// anywhere.
	if (auto* tracker = FindWindow<TaskLunDaoLayer>()) tracker->updateTask(kind, value, task);
}

const Reply kDebateOperations[] = {
	{LunDaoOp::kEnter, [](qov_Stream& body) { ReadResult(body); }},
	{LunDaoOp::kRanking, ReadIn<ScoreRankDialog, &ScoreRankDialog::ReadLunDaoRank>},
	{LunDaoOp::kInfo, ReadIn<TaskLunDaoLayer, &TaskLunDaoLayer::ReadLunDaoInfo>},
	{LunDaoOp::kRooms, MsgDealMgr::ReadRoomInfo},
	{LunDaoOp::kChangeRoom, ReadDebateRoomChanged},
	{LunDaoOp::kTask, ReadDebateTask},
};

// Reading the operation's byte here means that each reader in the table starts right behind it.
const Replies kLunDao{{Msg::kLunDao, [](qov_Stream& body) { DealOperation(kDebateOperations, body.ReadByte(), body); }}};

}
