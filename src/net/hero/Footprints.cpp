/*
 * Asks the market for the hero's footprints and for buying, wearing or taking off one, and carries
 * the answers into the item store, the hero on the map and the bag's page. The list replaces
 * whatever the store held before. A purchase that succeeds isn't added by hand but makes the whole
 * list be asked for again, while wearing or taking off changes the stored entry in place.
 */
#include "net/hero/Footprints.h"
#include "data/stores/CEquip.h"
#include "data/stores/CHero.h"
#include "data/stores/CWelfare.h"
#include "gameUI/hero/bag/FootBagPage.h"
#include "net/Common.h"
#include "net/Replies.h"
#include "net/shop/Market.h"
#include "shell/link/Request.h"
#include "world/map/GameMap.h"
#include <algorithm>

namespace MsgDealMgr {

// ---- Requests

void QueryFoodItemList() { Request(Msg::kMarket).Byte(MarketOp::kFootprints).Send(); }
void QueryBuyFoot(int id) { Request(Msg::kMarket).Byte(MarketOp::kBuyFootprint).UInt(id).Send(); }
void QueryEquipFoot(int id) { Request(Msg::kMarket).Byte(MarketOp::kWearFootprint).UInt(id).Send(); }
void QueryUnEquipFoot(int id) { Request(Msg::kMarket).Byte(MarketOp::kTakeOffFootprint).UInt(id).Send(); }

// ---- Replies

static void ShowOnHero(int id) {
	MyHero().footId = id;
	if (GameMap* map = FindWindow<GameMap>()) map->setMyHeroFootId(id);
}

void DealFootItemList(qov_Stream& body) {
	constexpr int kForEver = -1;
	std::vector<FootItem>& footprints = ItemStore().FootItemList;
	footprints.clear();
	ReadList(body, body.ReadWord(), [&](int) {
		FootItem& foot = footprints.emplace_back();
		foot.id = int(body.ReadUInt());
		foot.name = body.ReadString();
		foot.priceType = body.ReadByte();
		foot.price = int(body.ReadUInt());
		foot.state = body.ReadByte();
		// -1 is a footprint that doesn't run out, and its end stays as constructed. Other numbers
		// are seconds from now.
		if (const int seconds = ReadNumber(body); seconds != kForEver) foot.end = Deadline::In(seconds);
		foot.equipped = body.ReadByte() == 1;
		foot.desc = body.ReadString();
	});
	const auto worn = std::find_if(footprints.begin(), footprints.end(), [](const FootItem& foot) { return foot.equipped; });
	// 0 stands for no footprint, so a list without a worn one also clears what the hero had.
	ShowOnHero(worn == footprints.end() ? 0 : worn->id);
	if (FootBagPage* page = FootBagPage::Find()) page->ReLoadData(footprints);
	Welfare().ListCame();
}

static void BuyFootprint(qov_Stream& body) {
	body.ReadUInt(); // which
	if (ReadResultAndTip(body) != Result::kDone) return Welfare().purchase.Came();
	// The purchase isn't reported as come here: the list asked for next does the rest, ending in
	// ListCame().
	Welfare().isListAwaited = true;
	QueryFoodItemList();
}

static void WearFootprint(qov_Stream& body, bool isWorn) {
	const int id = int(body.ReadUInt());
	if (!ReadResult(body)) return;
	ItemStore().EquipFootId(id, isWorn);
	// Taking off shows 0, whichever id the server named.
	ShowOnHero(isWorn ? id : 0);
	if (FootBagPage* page = FootBagPage::Find()) page->equipFoot(id, isWorn);
}

bool DealFootprints(int op, qov_Stream& body) {
	switch (op) {
	case MarketOp::kFootprints: DealFootItemList(body); return true;
	case MarketOp::kBuyFootprint: BuyFootprint(body); return true;
	case MarketOp::kWearFootprint: WearFootprint(body, true); return true;
	case MarketOp::kTakeOffFootprint: WearFootprint(body, false); return true;
	}
	return false;
}

}
