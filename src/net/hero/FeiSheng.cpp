/*
 * Handles the hero's ascension: whether its menu button shows, and which of two looks he has. Both
 * are stored with the hero's data first, and his figure and the equipment page are then redrawn
 * from it.
 */
#include "net/hero/FeiSheng.h"
#include "control/Page.h"
#include "data/stores/CHero.h"
#include "gameUI/hero/character/HeroEquipPage.h"
#include "gameUI/main/menu/GameMenu.h"
#include "net/Replies.h"
#include "shell/link/Request.h"
#include "world/characters/qov_hero.h"
#include "world/map/GameMap.h"

enum {
	kTextAscendedLook = 28299,
	kTextPlainLook = 28300
};

namespace MsgDealMgr {

void QueryShowFeiSheng() { Request(Msg::kFeiSheng).Byte(FeiShengOp::kDoor).Send(); }
void QueryFsQieHuanModel(int model) { Request(Msg::kFeiSheng).Byte(FeiShengOp::kSwitchLook).Byte(model).Send(); }

static void DealFeiSheng(qov_Stream& body) {
	HeroData& me = MyHero();
	int op = body.ReadByte();
	if (op == FeiShengOp::kDoor) {
		int state = body.ReadByte();
		me.isFeiSheng = state == 1;
		// State 0 hides the button. State 1 shows it and marks him as ascended; any other shows it
		// without that mark.
		if (GameMenu* menu = FindWindow<GameMenu>()) menu->TurnOnFeiShengButton(state != 0);
	} else if (op == FeiShengOp::kSwitchLook || op == FeiShengOp::kLook) {
		me.isFeiShengModel = body.ReadByte() == 1;
		if (qov_hero* hero = GameMap::MyHeroNode()) hero->UpdateFsModel(me);
		// Only the answer to a switch gets a tip; kLook changes the look silently.
		if (op == FeiShengOp::kSwitchLook) Tip(me.isFeiShengModel ? kTextAscendedLook : kTextPlainLook);
		if (HeroEquipPage* page = HeroEquipPage::Find()) page->updateFsModel();
	}
}

static const Replies kFeiSheng{{Msg::kFeiSheng, DealFeiSheng}};

}
