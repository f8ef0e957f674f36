/*
 * Asks about the spirit beasts and takes three kinds of reply: the owned list and a newly gained
 * beast add to the same stored collection, and a power change is added to the hero's figure. The
 * menu is refreshed last, after the data is in.
 */
#include "net/pet/LingShou.h"
#include "control/Window.h"
#include "control/effects/BattleNumChangeAni.h"
#include "data/stores/CHero.h"
#include "data/stores/CPet.h"
#include "gameUI/main/menu/GameMenu.h"
#include "net/Replies.h"
#include "shell/link/Request.h"

namespace MsgDealMgr {

void QueryLingShouInfo(int op) { Request(Msg::kLingShou).Byte(op).Send(); }

static void DealLingShou(qov_Stream& body) {
	auto own = [&] { PetStore().spiritBeasts.insert(int(body.ReadUInt())); };
	GameMenu* menu = FindWindow<GameMenu>();
	int op = body.ReadByte();
	if (op == LingShouOp::kOwned) {
		// Three values are skipped to reach the count of the list.
		for (int i = 0; i < 3; ++i) body.ReadUInt();
		ReadList(body, body.ReadUInt(), [&](int) {
			own();
			for (int i = 0; i < 6; ++i) body.ReadUInt(); // its values: the window asks for them itself
		});
	} else if (op == LingShouOp::kGained) {
		own();
	} else if (op == LingShouOp::kPower) {
		uint32_t before = body.ReadUInt();
		// Unsigned subtraction wraps, so 500 before and 450 after still become -50 as an int.
		int change = int(body.ReadUInt() - before);
		MyHero().HolyBeastZdl = int(uint32_t(MyHero().HolyBeastZdl) + uint32_t(change));
		if (change != 0) BattleNumChangeAni::GetInstance()->DelayShowBattlePowerChange(change, 0.5f);
		if (menu) menu->UpDataShow();
	}
	if (menu && (op == LingShouOp::kOwned || op == LingShouOp::kGained)) menu->ChectLingShouRed();
}

static const Replies kLingShou{{Msg::kLingShou, DealLingShou}};

}
