/*
 * Keeps the store's record of the festival tree in step with the server and has the game menu hide
 * or reset its icon to match.
 */
#include "net/activity/FestivalTree.h"
#include "data/stores/CMainMenu.h"
#include "gameUI/main/menu/GameMenu.h"
#include "net/Common.h"
#include "net/Replies.h"

static int FestivalNpc(int kind) {
	switch (kind) {
	case ChristmasData::kNewYear: return 223;
	case ChristmasData::kSpringFestival: return 224;
	default: return 221;
	}
}

void MsgDealMgr::DealMsgChristmasTreeInfo(qov_Stream& body) {
	CMainMenu& store = MenuStore();
	GameMenu* menu = FindWindow<GameMenu>();
	ChristmasData& tree = store.christmas;
	tree.isShown = body.ReadByte() == 1;
	// A tree that is not shown ends the body here: the earlier kind, place and deadline stay in
	// the store, and christmasReplies isn't raised.
	if (!tree.isShown) {
		if (menu) menu->OpenChristmasIconButton(false);
		return;
	}
	tree.kind = body.ReadByte();
	tree.npcId = FestivalNpc(tree.kind);
	tree.count = body.ReadByte();
	tree.end = ReadDeadline(body);
	tree.sceneId = int(body.ReadUInt());
	tree.posX = int(body.ReadUInt());
	tree.posY = int(body.ReadUInt());
	// The count rises even without a menu, so the first shown reply makes it 1 and resets nothing,
	// and the second makes it 2.
	if (++store.christmasReplies > 1 && menu) menu->ResetChristmasIconButton(); // the menu begins with the first one
}

static const Replies kFestivalTree{{Msg::kFestivalTree, MsgDealMgr::DealMsgChristmasTreeInfo}};
