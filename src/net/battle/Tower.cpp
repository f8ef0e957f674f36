/*
 * Handles the tower: its floors, the seats of its lords, the attempts left and the awards of a
 * first pass. Replies that only confirm an action or announce a change make the client ask for the
 * floor or the lords again, so what is shown comes from the server and isn't worked out here. The
 * attempts go to the menu store and its button, whichever of the two pages' replies brought them,
 * while seats and floors go straight to their open panels.
 */
#include "net/battle/Tower.h"
#include "control/kit/Gates.h"
#include "data/records/Item.h"
#include "data/records/Tower.h"
#include "data/stores/CClimbTower.h"
#include "data/stores/CMainMenu.h"
#include "gameUI/battle/tower/ClimbTowerBazhuLayer.h"
#include "gameUI/battle/tower/ClimbTowerMonsterLayer.h"
#include "gameUI/main/menu/GameMenu.h"
#include "gameUI/main/menu/MenuButtons.h"
#include "net/Common.h"
#include "net/Replies.h"
#include "net/main/NpcTalk.h"
#include "shell/link/Request.h"
#include <algorithm>

namespace MsgDealMgr {

// ---- Requests

void QueryTowerInfo(int op, int value) { Request(Msg::kTower).Byte(op).ByteIf(op == TowerOp::kTakeSeat, value).Send(); }
void QuerryShowTowerBtn() {}
void QueryChallengeBazhu() { Request(Msg::kNpcTalk).Byte(NpcOp::kChallengeLord).Byte(1).Byte(NpcValue::kNumber).UInt(1).Send(); }

// ---- Replies

static void ReadAttempts(TowerFloor& floor, qov_Stream& body) {
	floor.usedAttempts = body.ReadByte();
	floor.attempts = body.ReadByte();
}

// The values that aren't used must still be read, or the two lists behind them would start at the
// wrong byte.
static TowerFloor ReadFloor(qov_Stream& body) {
	TowerFloor floor;
	ReadAttempts(floor, body);
	floor.floor = body.ReadWord();
	body.ReadWord(); // nothing shows these four
	body.ReadWord();
	body.ReadULongInt();
	body.ReadByte();
	ReadList(body, body.ReadByte(), [&](int) { floor.awardIds.push_back(body.ReadWord()); });
	// Braces evaluate from left to right, so the text is read before the number, as it is sent.
	ReadList(body, body.ReadByte(), [&](int) { floor.monsters.push_back({body.ReadString(), int(body.ReadUInt())}); });
	return floor;
}

static TowerSeat ReadSeat(qov_Stream& body) {
	TowerSeat seat;
	seat.floor = body.ReadWord();
	ReadItemIdCountList(body, seat.awardIds, seat.awardCounts);
	HeroData& holder = seat.holder;
	holder.id = int(body.ReadUInt());
	// Id 0 is an empty seat, and nothing more is sent for it. Reading on would eat into the next
	// seat.
	if (holder.id == 0) return seat;
	holder.name = body.ReadString();
	holder.sex = body.ReadByte();
	holder.professional = body.ReadByte();
	holder.SetWeaponId(body.ReadWord());
	holder.WingsId = body.ReadByte();
	return seat;
}

// A closed gate counts as 0 attempts, which also clears the menu flag.
static void StoreAttempts(const TowerFloor& floor) {
	CMainMenu& store = MenuStore();
	store.towerNum = IsOpen(kTowerGate) ? floor.AttemptsLeft() : 0;
	store.setActive(store.towerNum > 0, MenuFlag::kTower);
	if (GameMenu* menu = FindWindow<GameMenu>()) menu->SetGamePlayButtonNum(MenuButton::kTower);
}

static void DealLords(qov_Stream& body) {
	TowerFloor attempts;
	ReadAttempts(attempts, body);
	ClimbTowerBazhuLayer* panel = FindWindow<ClimbTowerBazhuLayer>();
	if (!panel) return StoreAttempts(attempts); // before the lords they mean nothing
	body.ReadWord();
	std::vector<TowerSeat> seats;
	// A count above kCount is cut down to it. The seats beyond stay unread, which does no harm as
	// nothing is read after them.
	ReadList(body, std::min<int>(body.ReadByte(), TowerSeat::kCount), [&](int) { seats.push_back(ReadSeat(body)); });
	panel->ShowSeats(std::move(seats));
}

static void DealFloor(qov_Stream& body) {
	ClimbTowerMonsterLayer* panel = FindWindow<ClimbTowerMonsterLayer>();
	// Without the panel the reply is dropped whole, its attempts included.
	if (!panel) return;
	const TowerFloor floor = ReadFloor(body);
	StoreAttempts(floor);
	panel->ShowFloor(floor);
}

// They are shown when the battle is over.
static void DealFirstAwards(qov_Stream& body) {
	CClimbTower& store = TowerStore();
	store.isFirstPass = true;
	store.floor = body.ReadWord();
	store.awards.clear();
	ReadList(body, body.ReadByte(), [&](int) {
		itemInfoStr& award = store.awards.emplace_back();
		award.itemId = body.ReadWord();
		award.count = body.ReadByte();
	});
}

static void DealMsgTower(qov_Stream& body) {
	switch (body.ReadByte()) {
	case TowerOp::kLords: return DealLords(body);
	case TowerOp::kChallenge:
	case TowerOp::kFloorAction:
	case TowerOp::kTakeSeat:
		// Asks for the floor anew after a success, which brings the attempts up to date as well.
		if (ReadSuccess(body)) QueryTowerInfo(TowerOp::kFloor, 0);
		return;
	case TowerOp::kFloor: return DealFloor(body);
	case TowerOp::kLordsChanged: return QueryTowerInfo(TowerOp::kLords, 0);
	case TowerOp::kAwards: return DealFirstAwards(body);
	case TowerOp::kReset: ReadSuccess(body); return;
	}
}

static const Replies kTower{{Msg::kTower, DealMsgTower}};

}
