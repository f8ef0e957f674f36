/*
 * Handles the shapes that the hero takes for a while: asks for an operation and applies the reply
 * by its first byte. MyHero() holds the lasting state; the hero's node on the map and the
 * equipment page follow it if they exist.
 */
#include "net/hero/Transform.h"
#include "data/stores/CHero.h"
#include "engine/Log.h"
#include "gameUI/hero/character/HeroEquipPage.h"
#include "net/Common.h"
#include "net/Replies.h"
#include "shell/link/Request.h"
#include "world/characters/qov_hero.h"
#include "world/map/GameMap.h"

namespace MsgDealMgr {

void QueryTransform(int op) { Request(Msg::kTransform).Byte(op).Send(); }

static void DealTransform(qov_Stream& body) {
	HeroData& me = MyHero();
	qov_hero* hero = GameMap::MyHeroNode();
	int op = body.ReadByte();
	if (op == TransformOp::kInfo) {
		// The order matters: the shape's number precedes the deadline in the body, and declarators
		// are evaluated from left to right.
		const int shapeId = ReadNumber(body), seconds = ReadDeadline(body).SecondsLeft();
		me.ShapeState = body.ReadByte();
		if (HeroEquipPage* page = HeroEquipPage::Find()) page->ShowTransformTips(shapeId, seconds);
	} else if (op == TransformOp::kChanged) {
		me.TransformMonsterId = int(body.ReadUInt());
		me.ShapeState = body.ReadByte();
		LogInfo("monsterId = %d", me.TransformMonsterId);
		LogInfo("shapeState = %d", me.ShapeState);
		// MyHero() is already up to date here, so a missing node loses only the drawing.
		if (!hero) return;
		hero->GetHeroData().TransformMonsterId = me.TransformMonsterId;
		hero->GetHeroData().ShapeState = me.ShapeState;
		// A monster id of 0 passes false, that is, no transformed shape.
		hero->SetTransformShape(me.TransformMonsterId > 0, me.TransformMonsterId, "");
	} else if (op == TransformOp::kShow || op == TransformOp::kHide) {
		int result = body.ReadByte();
		// Read before the result is judged, so a refusal shows its text too.
		TipText(body);
		if (result != Result::kDone) return;
		// Becomes 1 for hiding and 0 for showing.
		me.ShapeState = op == TransformOp::kHide;
		if (hero) hero->UpdateShapeState(me.ShapeState);
		if (HeroEquipPage* page = HeroEquipPage::Find()) page->setShapeState(me.ShapeState);
	}
}

static const Replies kTransform{{Msg::kTransform, DealTransform}};

}
