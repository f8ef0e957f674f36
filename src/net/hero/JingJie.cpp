/*
 * Sends the hero's realm requests and takes in the replies, all under one message number whose
 * first byte tells the operation. A reply is written to Heroes().jingJie and MyHero() first; then
 * the hero window, the menu's dot and, where the title may differ, the text over the hero are
 * refreshed from there. The table at the end ties the message to its handler.
 */
#include "net/hero/JingJie.h"
#include "control/Page.h"
#include "data/stores/CBattleNumAni.h"
#include "data/stores/CHero.h"
#include "gameUI/hero/character/HeroLayer.h"
#include "gameUI/main/menu/GameMenu.h"
#include "net/Replies.h"
#include "net/hero/Titles.h"
#include "shell/link/Request.h"

enum {
	kTextTitleHidden = 25085,
	kTextTitleShown = 25086
};

namespace MsgDealMgr {

// ---- Requests

void QueryJingJieInfo(int op, int value) {
	// Lets through 2, 3 and 4 alone; kState is 1, so it is dropped here without a tip.
	if (op < JingJieOp::kShowTitle || op > JingJieOp::kRise) return;
	Request(Msg::kJingJie).Byte(op).ByteIf(op == JingJieOp::kShowTitle, value).Send();
}

// ---- Replies

static JingJieData ReadJingJie(qov_Stream& body) {
	JingJieData level;
	level.levelCode = int(body.ReadUInt());
	level.name = body.ReadString();
	// The message carries bare numbers, so the order of this list is the order on the wire; moving
	// one entry would shift the values after it.
	for (int JingJieData::*value : {&JingJieData::grade, &JingJieData::attr1, &JingJieData::attr2, &JingJieData::attr3, &JingJieData::attr4,
			 &JingJieData::attr5, &JingJieData::attr6, &JingJieData::attr7, &JingJieData::attr8, &JingJieData::money})
		level.*value = int(body.ReadUInt());
	return level;
}

static void RefreshJingJie(bool isTitleChanged) {
	if (HeroLayer* window = FindWindow<HeroLayer>()) window->UpdateJingJieData();
	if (GameMenu* menu = FindWindow<GameMenu>()) menu->UpdateJingJieDot();
	if (isTitleChanged) ShowMyTitles();
}

void DealMsgJingJieInfo(qov_Stream& body) {
	JingJieInfo& realm = Heroes().jingJie;
	// Taken before the record is overwritten, as PowerStore is told only of a real change: code 3
	// then 4 counts, 4 then 4 doesn't.
	const int before = realm.cur.levelCode;
	HeroData& me = MyHero();
	switch (body.ReadByte()) {
	case JingJieOp::kState:
		me.showJingJie = body.ReadByte();
		realm.salaryState = body.ReadByte();
		realm.cur = ReadJingJie(body);
		if (realm.cur.levelCode != before) PowerStore().realm.Came();
		realm.itemId = int(body.ReadUInt());
		realm.itemNum = int(body.ReadUInt());
		realm.next = ReadJingJie(body);
		me.jingJieName = realm.cur.name;
		me.jingJieGrade = realm.cur.grade;
		RefreshJingJie(true);
		break;
	case JingJieOp::kShowTitle:
		me.showJingJie = body.ReadByte();
		RefreshJingJie(true);
		Tip(me.showJingJie == 1 ? kTextTitleShown : kTextTitleHidden);
		break;
	case JingJieOp::kSalary:
		realm.salaryState = body.ReadByte();
		RefreshJingJie(false);
		break;
	}
}

static const Replies kJingJie{{Msg::kJingJie, DealMsgJingJieInfo}};

}
