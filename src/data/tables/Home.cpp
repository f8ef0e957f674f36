/*
 * Loads seeds and furniture from two files into tables keyed by id, and looks them up there. The
 * furniture getters for single values all go through GetVecFurnitureById, so they share its empty
 * record for an unknown id. GetFurnList joins the furniture with what ItemMgr knows about the same
 * ids.
 */
#include "data/ItemMgr.h"
#include "data/tables/DataConsts.h"
#include "data/tables/DataFile.h"
#include "data/tables/Tables.h"

void LoadSeeds(Tables& tables) {
	if (!tables.seeds.IsEmpty()) return;
	DataFile file("home_seed.dat");
	// The row count comes first, then the fields without any names, so the reads must keep exactly
	// this order and these widths.
	file.Rows(file.Word(), [&] {
		JiaYuanSeedInfo seed;
		seed.id = file.Word();
		seed.name = file.Text();
		for (int i = 0; i < 3; ++i) seed.stagePics.push_back(file.UInt());
		seed.growTime = file.UInt();
		tables.seeds.Add(seed.id, std::move(seed));
	});
}

void LoadFurniture(Tables& tables) {
	if (!tables.furniture.IsEmpty()) return;
	DataFile file("furniture.dat");
	file.Rows(file.Word(), [&] {
		PlantFurniture piece;
		piece.id = file.Word();
		piece.xl = file.UInt();
		for (int i = 0; i < 3; ++i) {
			// There are three materials even when the file ends early; their numbers are then 0.
			PItem& material = piece.materials.emplace_back();
			material.m_id = file.Word();
			material.reqAttrVal = file.Word();
		}
		piece.money = file.UInt();
		piece.pic = file.Text();
		piece.pic2 = file.Text();
		tables.furniture.Add(piece.id, std::move(piece));
	});
}

const JiaYuanSeedInfo& DataConsts::GetJiaYuanSeedInfo(int seedId) const { return m_tables->seeds.Get(seedId); }
const PlantFurniture& DataConsts::GetVecFurnitureById(int furnitureId) const { return m_tables->furniture.Get(furnitureId); }
int DataConsts::GetFurnSyntheticMoney(int furnitureId) const { return GetVecFurnitureById(furnitureId).money; }
int DataConsts::GetFurnSyntheticXL(int furnitureId) const { return GetVecFurnitureById(furnitureId).xl; }
const std::vector<PItem>& DataConsts::GetFurnSyntheticItemList(int furnitureId) const { return GetVecFurnitureById(furnitureId).materials; }
std::string DataConsts::GetFurnPic(int furnitureId) const { return GetVecFurnitureById(furnitureId).pic; }

const std::vector<PItem>& DataConsts::GetFurnList() {
	std::vector<PItem>& items = m_tables->furnitureItems;
	// One list serves all calls and is rebuilt each time. References to its elements from an
	// earlier call must not be used after the next one.
	items.clear();
	for (const PlantFurniture& piece : m_tables->furniture.Rows()) {
		const CItem* known = ItemMgr::GetInstance()->getItem(piece.id);
		PItem& item = items.emplace_back();
		item.m_id = piece.id;
		// The item manager may not know the piece, which then has type 0.
		item.m_type = known ? known->m_type : 0;
		// The lock field carries the furniture's isTurned here.
		item.m_locked = piece.isTurned;
	}
	return items;
}
