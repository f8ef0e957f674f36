/*
 * Sends requests about the player's home and applies the answers, which cover the yard with its
 * plots and guard, the storehouse and the furniture. DealMsgJiaYuan hands each message to a
 * handler in kOperations. The yard and decoration handlers replace the data behind Home() and then
 * rebuild the objects on the map; smaller messages change one plot, guard or item. Most of them
 * therefore build on a whole yard or store that came earlier, and check that it is there.
 */
#include "net/social/Home.h"
#include "control/Page.h"
#include "data/ItemMgr.h"
#include "data/Lists.h"
#include "data/records/Plant.h"
#include "data/stores/CEquip.h"
#include "data/stores/CHero.h"
#include "data/stores/CJiaYuan.h"
#include "data/tables/DataConsts.h"
#include "engine/Log.h"
#include "gameUI/main/menu/GameMenu.h"
#include "gameUI/social/manor/FactionGuardLayer.h"
#include "net/Common.h"
#include "net/Operations.h"
#include "net/ScriptCalls.h"
#include "shell/link/Request.h"
#include "world/manor/PlantRules.h"
#include "world/map/GameMap.h"

namespace MsgDealMgr {

void QueryOpenJiaYuan() { Request(Msg::kHome).Byte(HomeOp::kOpen).Send(); }
void QueryJiaYuan(int op) { Request(Msg::kHome).Byte(op).Send(); }
void QueryJiaYuanPlant(int) { QueryJiaYuan(HomeOp::kPlants); }
void QueryJiaYuanCangKu(int page) { Request(Msg::kHome).Byte(HomeOp::kStorehouse).Byte(page).Send(); }
void QueryJiaYuanZx(int page) { Request(Msg::kHome).Byte(HomeOp::kDecoration).Byte(page).Send(); }
void QueryJiaYuanGuardMod(int op, int homeId) { Request(Msg::kHome).Byte(op).UInt(homeId).Send(); }

// Writes the fields in the order that each operation has. In the default case -1 leaves out the
// item or the option, so that 0 can still be sent as a value: place 3 with item -1 and option 0
// sends the operation, 3 and 0.
void QueryJiaYuanZhongZhi(int op, int place, int itemId, int option, int part) {
	Request request(Msg::kHome);
	request.Byte(op);
	switch (op) {
	case HomeOp::kPlaceFurniture:
		request.Byte(part).Word(itemId).Byte(place).Byte(option);
		break;
	case HomeOp::kRemoveFurniture:
		request.Byte(part).Byte(place);
		break;
	case HomeOp::kTurnFurniture:
		request.Byte(part).Byte(place).Byte(option); // the server reads the side twice
		break;
	default:
		request.Byte(place);
		if (itemId != -1) request.Word(itemId);
	}
	// This comes after every case, so placing and turning furniture, which have written the option
	// above, send it a second time.
	if (option != -1) request.Byte(option);
	request.Send();
}

}

namespace {

constexpr int kTextHomeOpened = 28310;
constexpr int kStoreSlots = 200;
constexpr int kPost = 0; // a yard has one

// Null until a yard has been read. The pointer goes into the vector of areas, so it must not be
// kept across a new DealYard.
PlantArea* Yard() { return Home().areas.empty() ? nullptr : &Home().areas.front(); }
bool IsOwnHome() { return Home().ownerId == MyHero().id; }

// Each home has the same places, and a request to clear one names no home: it would clear the player's own.
void SetOwner(int playerId) {
	// Set first, because IsOwnHome compares this very field with the hero.
	Home().ownerId = playerId;
	if (!IsOwnHome()) Home().isDecorating = false;
}

void DealOpened(qov_Stream& body) {
	MyHero().IsOpenJiaYuan = body.ReadByte() == 1;
	if (GameMenu* menu = FindWindow<GameMenu>()) menu->CheckHomeDot();
	ToScripts::HomeOpened();
	if (MyHero().IsOpenJiaYuan) Tip(kTextHomeOpened);
}

void DealName(qov_Stream& body) {
	if (body.ReadByte() != Result::kDone) return;
	Home().name = body.ReadString();
	if (GameMap* map = FindWindow<GameMap>()) map->scheduleOnce(&GameMap::DelayShowJiaYuanUI, 1);
}

// ---- The yard. A plot's number stands in its m_areaId.

void ReadPlant(qov_Stream& body, PlantCell& cell) {
	cell.m_seedId = body.ReadWord();
	// An empty plot ends here, with no further fields in the message. The cell then keeps its
	// other values, so m_seedId has to be checked before them.
	if (cell.m_seedId == 0) return;
	cell.m_state = body.ReadByte();
	cell.m_ripe = ReadDeadline(body);
	cell.m_withers = ReadDeadline(body);
	cell.m_maxCount = body.ReadByte();
	cell.m_count = body.ReadByte();
}

void PlacePlot(const PlantCell& cell) {
	GameMap* map = FindWindow<GameMap>();
	// Some plot numbers may have no place; those are not drawn.
	const std::optional<engine::Point> place = PlotPlace(kYardArea, cell.m_areaId);
	if (!map || !place || !IsInYard()) return;
	map->AddPlantCell(cell.m_areaId, cell, *place, true);
	map->UpdatePlantCell(cell.m_areaId, cell);
}

PlantArea ReadYardArea(qov_Stream& body) {
	PlantArea area;
	area.m_areaId = kYardArea;
	area.m_openCount = body.ReadByte();
	body.ReadByte(); // nothing needs it
	area.m_cellCount = body.ReadByte();
	ReadList(body, area.m_cellCount, [&](int position) {
		PlantCell& cell = area.m_cells.emplace_back();
		// The first m_openCount cells in the order of the message are open: with 3 of 8 these are
		// positions 0 to 2. The position is not the plot's number, which is read next.
		cell.m_opened = position < area.m_openCount;
		cell.m_areaId = body.ReadByte();
		ReadPlant(body, cell);
	});
	return area;
}

void DealYard(qov_Stream& body) {
	GameMap* map = FindWindow<GameMap>();
	// Outside the yard the message is dropped whole, before anything stored is cleared.
	if (!map || !IsInYard()) return;
	CJiaYuan& home = Home();
	home.ClearAllPlantData();
	PlantGuard guard;
	guard.m_index = kPost;
	SetOwner(int(body.ReadUInt()));
	guard.m_ownerId = home.ownerId;
	home.level = body.ReadByte();
	home.name = body.ReadString();
	home.areas.push_back(ReadYardArea(body));
	// Only the guard's id comes with the yard. His name, level and the rest are asked for below,
	// once there is a guard, and arrive at DealGuard.
	guard.m_hero.id = int(body.ReadUInt());
	guard.m_end = ReadDeadline(body);
	home.coupleId = int(body.ReadUInt());
	LogInfo("coupleId=%d", home.coupleId);
	home.guardHeroIds = {guard.m_hero.id};
	home.UpdatePlantGuard(kPost, guard);
	if (guard.m_hero.id > 0) MsgDealMgr::QueryJiaYuanGuardMod(HomeOp::kGuard, home.ownerId);

	map->RemoveAllPlantObjects();
	// Yard() cannot be null here, since an area has just been added. The old objects must be gone
	// before the new ones are placed.
	for (const PlantCell& cell : Yard()->m_cells) PlacePlot(cell);
	// The guard's position depends on the home's level, which has been read by now.
	map->AddPlantGuard(false, guard, DataConsts::GetInstance()->GetJiaYuanPlantGuardPosition(kPost, home.level));
	map->scheduleOnce(&GameMap::DelayShowJiaYuanUI, 1);
	if (GameMenu* menu = FindWindow<GameMenu>()) {
		menu->TurnOnBtnJiaYuan();
		menu->TurnOnBtnJiaYuanXianLv(IsOwnHome() && home.coupleId > 0);
		menu->TuenOnBtnJiaYuanZx(IsOwnHome());
	}
}

void DealPlotOpened(qov_Stream& body) {
	// Done before the result is looked at, so that a refusal counts as an answer too.
	Home().newPlot.Came();
	if (body.ReadByte() != Result::kDone) return;
	const int openPlots = body.ReadByte();
	PlantArea* yard = Yard();
	// The number is turned into an index below, so it must lie between 1 and the number of cells:
	// 4 open plots mean that index 3 is the new one, while 0 would point outside the vector.
	if (!yard || !IsInYard() || openPlots < 1 || openPlots > int(yard->m_cells.size())) return;
	yard->m_openCount = openPlots;
	PlantCell& cell = yard->m_cells[size_t(openPlots - 1)];
	cell.m_opened = true;
	if (GameMap* map = FindWindow<GameMap>()) map->UpdatePlantCell(cell.m_areaId, cell);
}

void DealPlot(qov_Stream& body) {
	const int number = body.ReadByte();
	// Looked up by the plot's number, as its position in the list may differ.
	PlantCell* cell = Yard() ? FindPtrBy(&PlantCell::m_areaId, number, Yard()->m_cells) : nullptr;
	if (!cell) return;
	ReadPlant(body, *cell);
	PlacePlot(*cell);
}

void DealGuard(qov_Stream& body) {
	PlantGuard guard;
	HeroData& hero = guard.m_hero;
	guard.m_index = kPost;
	guard.m_ownerId = hero.id = int(body.ReadUInt());
	// An id of 0 means that nobody stands guard, and no more fields follow.
	if (hero.id != 0) {
		hero.name = body.ReadString();
		hero.sex = body.ReadByte();
		hero.professional = body.ReadByte();
		hero.level = body.ReadByte();
		hero.zhanDouLi = int(body.ReadUInt());
		guard.m_end = ReadDeadline(body);
	}
	// Stored wherever the player is; only the window and the map depend on his being in the yard.
	Home().UpdatePlantGuard(kPost, guard);
	if (!IsInYard()) return; // a manor has a post of that number too
	if (FactionGuardLayer* window = FindWindow<FactionGuardLayer>()) window->UpdateLayerInfo(guard);
	if (GameMap* map = FindWindow<GameMap>()) map->UpdatePlantGuard(guard);
}

// ---- The storehouse

void EmptyStore(std::vector<PItem>& list) {
	// Every slot exists even when empty, and its index equals its m_pos, so an item can be put in
	// by slot number alone.
	list.assign(kStoreSlots, {});
	for (int slot = 0; slot < kStoreSlots; ++slot) list[size_t(slot)].m_pos = slot;
}

void ReadStoredItem(qov_Stream& body, std::vector<PItem>& list) {
	const size_t slot = body.ReadByte();
	const int id = body.ReadWord();
	const int count = body.ReadByte();
	// All three fields are read before this check, so a slot out of range, say 230 of 200, costs
	// only that item and the next one is still read from the right byte.
	if (slot >= list.size()) return;
	PItem& item = list[slot];
	item.m_num = count;
	// A count of 0 empties the slot: the id becomes 0 and the item null, whatever id was sent.
	item.m_id = count > 0 ? id : 0;
	item.m_item = item.m_id != 0 ? ItemMgr::GetInstance()->getItem(item.m_id) : nullptr;
}

void DealStore(qov_Stream& body, bool isWhole) {
	const int type = body.ReadByte();
	if (type >= HomeStore::kLists) return;
	std::vector<PItem>& list = ItemStore().jiaYuanLists[type];
	// A single change may come before the whole list has been loaded; it then needs the empty
	// slots to be written into.
	if (isWhole || list.empty()) EmptyStore(list);
	// A whole list starts with a count; a single change has none and goes straight to its item.
	ReadList(body, isWhole ? body.ReadByte() : 1, [&](int) { ReadStoredItem(body, list); });
	if (type == HomeStore::kFurniture) ItemStore().SortRoonFurniture();
}

void DealStoredItem(qov_Stream& body) { DealStore(body, false); }

// ---- Furniture

PlantFurniture ReadFurniture(qov_Stream& body) {
	PlantFurniture piece;
	piece.slot = body.ReadByte();
	piece.id = body.ReadWord();
	piece.isTurned = body.ReadByte() != 0;
	return piece;
}

// Under which the scripts know its places.
int GroupOfHome(int level) {
	// Counts the thresholds that the level has reached and adds one: level 2 gives group 1, level
	// 3 group 2, level 7 group 3 and level 8 group 4. The thresholds can be extended without
	// touching the formula.
	constexpr int kFirstLevels[] = {3, 6, 8}; // of the groups from 2 on
	return 1 + int(std::count_if(std::begin(kFirstLevels), std::end(kFirstLevels), [&](int first) { return level >= first; }));
}

void DealDecoration(qov_Stream& body) {
	const int layout = body.ReadByte();
	GameMap* map = FindWindow<GameMap>();
	// Needs the map and a part of the home to be in; otherwise the stored furniture stays as it
	// was.
	if (!map || !HomePart()) return;
	CJiaYuan& home = Home();
	home.ClearAllFurnitureData();
	SetOwner(int(body.ReadUInt()));
	home.level = body.ReadByte();
	ReadList(body, body.ReadByte(), [&](int) { home.furniture.push_back(ReadFurniture(body)); });
	home.coupleId = int(body.ReadUInt());
	LogInfo("num=%d", int(home.furniture.size()));

	map->RemoveAllRoomObjects();
	for (const PlantFurniture& piece : home.furniture) {
		const std::optional<engine::Point> place = ToScripts::FurniturePlace(map, layout, GroupOfHome(home.level), piece.slot);
		// A piece without a place in the scripts is not drawn, but it stays in the list.
		if (!place) continue;
		map->AddFurniture(FurnitureArea(), piece, *place, false);
		map->UpdateFurnCell(FurnitureArea(), piece, false);
	}
	// Must follow the loop, so that the new pieces are covered too. SetOwner has already ended
	// decorating if the home is somebody else's.
	map->SetAllFurnEnabled(home.isDecorating);

	GameMenu* menu = FindWindow<GameMenu>();
	if (!menu) return;
	menu->TurnOnButtonByLevel(MyHero().level);
	// The buttons below are for the owner alone, while the one call above is made for visitors as
	// well.
	if (!IsOwnHome()) return;
	menu->TurnOnBtnJiaYuanDecorate();
	menu->TuenOnBtnJiaYuanZx(true);
	menu->TurnOnBtnJiaYuanXianLv(home.coupleId > 0);
}

void DealFurnitureChanged(qov_Stream& body) {
	// Not used, since FurnitureArea() tells the part, but the piece starts only after this byte.
	body.ReadByte(); // yard or room
	const PlantFurniture piece = ReadFurniture(body);
	if (GameMap* map = FindWindow<GameMap>()) map->UpdateFurnCell(FurnitureArea(), piece, false);
}

// An added item and a changed one are dealt with alike, as both overwrite one slot. The storehouse
// differs only in the flag for a whole list.
constexpr Reply kOperations[] = {
	{HomeOp::kOpen, DealOpened},
	{HomeOp::kName, DealName},
	{HomeOp::kYard, DealYard},
	{HomeOp::kOpenPlot, DealPlotOpened},
	{HomeOp::kItemAdded, DealStoredItem},
	{HomeOp::kItemChanged, DealStoredItem},
	{HomeOp::kStorehouse, [](qov_Stream& body) { DealStore(body, true); }},
	{HomeOp::kCell, DealPlot},
	{HomeOp::kGuard, DealGuard},
	{HomeOp::kDecoration, DealDecoration},
	{HomeOp::kFurnitureChanged, DealFurnitureChanged},
};

}

void MsgDealMgr::DealMsgJiaYuan(qov_Stream& body) { DealOperation(kOperations, body.ReadByte(), body); }

// Building this object at start-up ties the message to its function.
static const Replies kHome{{Msg::kHome, MsgDealMgr::DealMsgJiaYuan}};
