/*
 * Sends the mount requests and takes in the replies, which share one message number and are told
 * apart by their first byte. Owned mounts lie in MyHero().Horse, and HorseExInfo.UseIndex is a
 * position in that list, not a mount's id. DealMounts is the way in: it lets DealMsgHorseInfo
 * update the data and then has the layer and the map redraw from it.
 */
#include "net/hero/Mounts.h"
#include "data/Lists.h"
#include "data/stores/CHero.h"
#include "gameUI/main/layer/GameLayer.h"
#include "gameUI/main/menu/GameMenu.h"
#include "net/Common.h"
#include "net/Replies.h"
#include "shell/link/Request.h"
#include "world/map/GameMap.h"

namespace MsgDealMgr {

// ---- Requests

void QueryHorseInfo(int op, int sub, int first, int second) {
	Request request(Msg::kMount);
	request.Byte(op);
	// The body's length depends on the operation: strengthening adds sub, and sub 2 adds two more
	// numbers. Other operations send the op byte alone.
	if (op == MountOp::kStrengthen) request.Byte(sub);
	if (op == MountOp::kStrengthen && sub == 2) request.UInt(first).UInt(second);
	request.Send();
}

void QueryHorseRideInfo(int op, int mountId) { Request(Msg::kMount).Byte(op).Byte(mountId).Send(); }

// ---- Replies

static void DealOwned(qov_Stream& body) {
	HeroData& me = MyHero();
	// Empties the list for refilling and holds on to the old one, which KeepOwnedHorses needs once
	// the new one is complete.
	const std::vector<HorseData> before = std::exchange(me.Horse, {});
	ReadList(body, body.ReadByte(), [&](int) {
		HorseData& mount = me.Horse.emplace_back();
		mount.id = body.ReadByte();
		mount.TimeLimit = int(body.ReadUInt());
		ReadMountValues(body, mount);
	});
	Heroes().KeepOwnedHorses(before);
	HorseOthInf& riding = me.HorseExInfo;
	riding.UseIndex = body.ReadByte();
	riding.qhLevel = body.ReadByte();
	riding.PlusRate = body.ReadByte();
	riding.qhDamage = int(body.ReadUInt());
	riding.qhRecovery = int(body.ReadUInt());
	riding.qhHp = int(body.ReadUInt());
	if (GameMenu* menu = FindWindow<GameMenu>()) menu->ChectZuoQiRed();
}

// Who is refused, or asks for a mount that isn't his, goes on foot.
static void DealRide(qov_Stream& body) {
	HeroData& me = MyHero();
	const int id = body.ReadByte();
	// Set to none before the result is known, so a refusal needs no further step to put the hero
	// on foot.
	const int before = std::exchange(me.HorseExInfo.UseIndex, HorseOthInf::kNone);
	if (!ReadResult(body)) return;
	const bool dismounts = id == HorseOthInf::kNone;
	// The message names an id, while UseIndex wants a position: with ids 4 and 7 owned, riding 7
	// gives index 1. For a dismount the mount just left is used, so that its speed can be updated.
	const int index = dismounts ? before : FindBy(&HorseData::id, id, me.Horse);
	// A negative index from a failed search turns into a huge size_t, so the range check stops
	// that as well.
	if (index == HorseOthInf::kNone || size_t(index) >= me.Horse.size()) return;
	me.Horse[size_t(index)].BasicSpeed = int(body.ReadUInt());
	if (!dismounts) me.HorseExInfo.UseIndex = index;
}

static void DealCatalogue(qov_Stream& body) {
	std::vector<ServerHorseList>& catalogue = Heroes().serverHorses;
	catalogue.clear();
	ReadList(body, body.ReadByte(), [&](int) {
		ServerHorseList& mount = catalogue.emplace_back();
		mount.id = body.ReadByte();
		mount.Descrid = body.ReadString();
		mount.Getway = body.ReadByte();
		mount.NeedNum = int(body.ReadUInt());
		mount.ItemId = int(body.ReadUInt());
		ReadMountValues(body, mount);
		mount.IsGet = body.ReadByte() != 0;
	});
}

static void DealBought(qov_Stream& body) {
	const int id = body.ReadByte();
	if (ReadResultAndTip(body) == Result::kFailed) return;
	Heroes().UpdateHorseGetState(id);
	if (GameMenu* menu = FindWindow<GameMenu>()) menu->ChectZuoQiRed();
}

void DealMsgHorseInfo(engine::Node*, qov_Stream& body) {
	switch (body.ReadByte()) {
	case MountOp::kList: return DealOwned(body);
	case MountOp::kAdvance:
		// This byte stands between the result and the text, so it has to be read past for TipText
		// to start at the right place.
		if (body.ReadByte() != Result::kFailed) body.ReadByte(); // not shown
		return TipText(body);
	case MountOp::kRide: return DealRide(body);
	case MountOp::kCatalogue: return DealCatalogue(body);
	case MountOp::kBuy: return DealBought(body);
	}
}

static void DealMounts(qov_Stream& body) {
	GameLayer* layer = GameLayer::Current();
	// Without a game layer the whole message is dropped, the stored data included.
	if (!layer) return;
	DealMsgHorseInfo(layer, body);
	layer->UpdateHorseInfo();
	// Runs after any operation, since both the list and the index may have changed.
	if (GameMap* map = FindWindow<GameMap>()) map->UpdateRide(MyHero().Horse, MyHero().HorseExInfo.UseIndex);
}

static const Replies kMounts{{Msg::kMount, DealMounts}};

}
