/*
 * Sends the flying-fairy field's requests and, on a state reply, refills the one record in the
 * activity store, then passes it to the tracker and changes the hero's shape. The reply to
 * entering carries no state, so it changes none of these.
 */
#include "net/main/FairyField.h"
#include "control/Window.h"
#include "data/stores/CActivity.h"
#include "gameUI/main/tracker/TaskTrackFlyFairyLayer.h"
#include "net/Common.h"
#include "net/Replies.h"
#include "shell/link/Request.h"
#include "world/characters/qov_hero.h"
#include "world/map/GameMap.h"

namespace MsgDealMgr {

void QueryFlyFaryField(int op) { Request(Msg::kFairyField).Byte(op).Send(); }

static void ReadField(qov_Stream& body, FlyFaryFieldInfo& field) {
	field.fieldLevel = body.ReadByte();
	field.transformFlag = body.ReadByte();
	field.nextLevelValue1 = body.ReadByte();
	field.nextLevelValue2 = body.ReadByte();
	field.prevLevelValue1 = body.ReadByte();
	field.prevLevelValue2 = body.ReadByte();
	field.exp = int(body.ReadUInt());
	field.expPercent = int(body.ReadUInt());
	field.longCycle = ReadDeadline(body);
	field.shortCycle = ReadDeadline(body);
	// The record is reused from reply to reply, so without clearing, old items would pile up. The
	// two lists run in parallel: an id and its count share an index.
	field.itemIds.clear();
	field.itemCounts.clear();
	ReadList(body, body.ReadByte(), [&](int) {
		field.itemIds.push_back(body.ReadWord());
		field.itemCounts.push_back(body.ReadWord());
	});
}

void DealMsgFlyFaryField(qov_Stream& body) {
	int op = body.ReadByte();
	if (op == FairyFieldOp::kEnter) ReadResult(body);
	if (op != FairyFieldOp::kState) return;
	FlyFaryFieldInfo& field = ActivityStore().flyFary;
	ReadField(body, field);
	if (TaskTrackFlyFairyLayer* tracker = FindWindow<TaskTrackFlyFairyLayer>()) tracker->ReloadTaskInfo(field);
	// Any flag other than 1 turns the shape off again.
	if (qov_hero* hero = GameMap::MyHeroNode()) hero->SetTransformShape(field.transformFlag == 1, qov_hero::kFairyShape, "");
}

static const Replies kFairyField{{Msg::kFairyField, DealMsgFlyFaryField}};

}
