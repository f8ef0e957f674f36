/*
 * Deals the messages about the player's oath and sends the request to show or hide its name.
 * DealMsgJieYiMain picks a handler by the first byte, then shows the hero's titles again. The
 * hero's own part is kept in MyHero(), the brotherhood and its members in OathStore().
 */
#include "net/social/SwornBrothers.h"
#include "data/stores/CHero.h"
#include "data/stores/CJieYi.h"
#include "gameUI/main/menu/GameMenu.h"
#include "net/Common.h"
#include "net/Operations.h"
#include "net/Replies.h"
#include "net/hero/Titles.h"
#include "shell/link/Request.h"

void MsgDealMgr::QueryIsShowJieYiName(int isShown) { Request(Msg::kJieYi).Byte(JieYiOp::kShowName).Byte(isShown).Send(); }

namespace {

void DealBrotherhood(qov_Stream& body) {
	// These entries are read only to be passed over: a number, a string and seven bytes each.
	// Without this the flag below would be read from the wrong place.
	ReadList(body, body.ReadUInt(), [&](int) { // the others, which only scripts show
		body.ReadUInt();
		body.ReadString();
		for (int skipped = 0; skipped < 7; ++skipped) body.ReadByte();
	});
	HeroData& me = MyHero();
	JieYiInfo& info = OathStore().info = {};
	OathStore().members.clear();
	// A 0 means the hero has no oath and ends the reading. The store was emptied just before, so
	// nothing of an old brotherhood remains.
	if (body.ReadByte() == 0) {
		me.JieYiId = me.showJieYiName = 0;
		return me.JieYiName.clear();
	}
	me.JieYiId = ReadNumber(body);
	me.JieYiName = body.ReadString();
	info.level = body.ReadByte();
	info.Exp = ReadNumber(body);
	info.MaxMemberNum = body.ReadByte();
	info.memberNum = body.ReadByte();
	ReadList(body, info.memberNum, [&](int) {
		JieYiMemberInfo& member = OathStore().members.emplace_back();
		member.RoleId = ReadNumber(body);
		member.RoleName = body.ReadString();
		member.RoleProfession = body.ReadByte();
		member.RoleSex = body.ReadByte();
	});
	me.showJieYiName = body.ReadByte();
}

void DealOathTitle(qov_Stream& body) {
	const bool isDone = body.ReadByte() == Result::kDone;
	// The text comes whatever the result and must be passed over to reach the flag, which is read
	// only on success.
	body.ReadString();
	if (isDone) MyHero().showJieYiName = body.ReadByte();
}

// What it says is read by the scripts, whose window the button opens.
void DealOathInvitation(qov_Stream&) {
	if (GameMenu* menu = FindWindow<GameMenu>()) menu->TurnOnAskJieYiButton(true);
}

const Reply kOperations[] = {
	{JieYiOp::kInfo, DealBrotherhood},
	{JieYiOp::kShowName, DealOathTitle},
	{JieYiOp::kInvitation, DealOathInvitation},
};

const Replies kSwornBrothers{{Msg::kJieYi, MsgDealMgr::DealMsgJieYiMain}};

}

void MsgDealMgr::DealMsgJieYiMain(qov_Stream& body) {
	DealOperation(kOperations, body.ReadByte(), body);
	ShowMyTitles();
}
