#include "gameUI/social/manor/RoomOprLayer.h"
#include "data/records/Plant.h"
#include "data/stores/CEquip.h"
#include "net/social/Home.h"
#include "world/manor/PlantRules.h"
#include "world/map/GameMap.h"

RoomOprLayer* RoomOprLayer::create() { return engine::Create<RoomOprLayer>(); }

void RoomOprLayer::SetData(MapObject* place, int displayType) {
	SetObject(place);
	if (displayType == kFurniture)
		AddShelf(kShelfTag);
	else
		removeChildByTag(kBackTag);
}

void RoomOprLayer::SetSeedList(const std::vector<int>& entries) {
	const std::vector<PItem>* list = ItemStore().GetJiajuListByPos(m_slot);
	std::vector<Ware> pieces;
	for (int entry : entries)
		if (list && entry >= 0 && entry < int(list->size())) pieces.push_back(WareOf((*list)[size_t(entry)].m_id, (*list)[size_t(entry)].m_num));
	ShowWares(std::move(pieces));
}

void RoomOprLayer::Choose(const Ware& piece) {
	removeFromParent();
	if (piece.id == 0 || !Object()) return;
	if (piece.count < 1) return TryOut(piece.id);
	if (const std::optional<int> part = HomePart()) MsgDealMgr::QueryJiaYuanZhongZhi(HomeOp::kPlaceFurniture, m_slot, piece.id, 0, *part);
}

void RoomOprLayer::TryOut(int id) const {
	PlantFurniture piece;
	piece.slot = m_slot;
	piece.id = id;
	if (GameMap* map = FindWindow<GameMap>()) map->UpdateFurnCell(FurnitureArea(), piece, true);
}
