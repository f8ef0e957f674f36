#include "net/Bag.h"
#include "shell/MsgDealMgr.h"
#include "shell/Request.h"

namespace MsgDealMgr {

// ---- Requests

void QueryPackageList() { QueryMsgHeader(8); }
void QueryPackageAdd() { Request(200).Byte(1).Send(); }

void QueryDiscardItem(int slot, int count) { Request(15).Byte(0).Byte(slot).Byte(count).Send(); }

int QueryItemUse(int slot, int count, int target) {
	if (slot < 0 || slot > 254) return 0;
	Request request(15);
	request.Byte(1).Byte(slot).Byte(count).Byte(target);
	if (target == 0) request.Byte(0);
	request.Send();
	return 1;
}

void QueryUseHuiGuiFu(int slot, int count) { Request(15).Byte(1).Byte(slot).Byte(count).Byte(0).Byte(1).Send(); }
void QueryMoveBagItem(int from, int to) { Request(15).Byte(2).Byte(from).Byte(to).Send(); }
void QueryItemSwapPos(int from, int to) { QueryMoveBagItem(from, to); }
void QueryBandItem(int slot) { Request(15).Byte(3).Byte(slot).Send(); }
void QueryLockItem(int slot) { Request(15).Byte(4).Byte(slot).Send(); }
void QueryUnlockItem(int slot, const std::string& password) { Request(15).Byte(5).Byte(slot).Text(password).Send(); }
void QuerySortPackage() { Request(15).Byte(6).Send(); }

void QueryItemDetail(int where, int slot) { Request(16).Byte(where).Byte(slot).Send(); }
void QueryItemServerDetail(int itemId) { Request(101).Word(itemId).Send(); }
void QueryPlayerPackge(int playerId, int slot) { Request(194).UInt(playerId).Byte(slot).Send(); }

void QueryFoodItemList() { Request(221).Byte(19).Send(); }
void QueryBuyFoot(int id) { Request(221).Byte(20).UInt(id).Send(); }
void QueryEquipFoot(int id) { Request(221).Byte(21).UInt(id).Send(); }
void QueryUnEquipFoot(int id) { Request(221).Byte(22).UInt(id).Send(); }

}
