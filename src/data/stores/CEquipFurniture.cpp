/*
 * Builds the lists of furniture for each position of a room from what the player owns and from the
 * catalogue. Scripts decide how many positions there are and which of them take a kind; they
 * answer through globals, read right after each call. SortRoonFurniture rebuilds all lists, so
 * pointers from GetJiajuListByPos must not be kept across it.
 */
#include "data/Lists.h"
#include "data/records/Plant.h"
#include "data/stores/CEquip.h"
#include "data/tables/DataConsts.h"
#include "engine/script/Script.h"

std::vector<PItem>* CEquip::GetJiajuListByPos(int pos) {
	return pos >= 0 && pos < int(FurnitureLists.size()) ? &FurnitureLists[size_t(pos)] : nullptr;
}

int CEquip::getFurnPosById(int id) const { return DataConsts::GetInstance()->GetVecFurnitureById(id).pos; }

// Scripts know which positions of a room, from 1, take a kind of furniture.
static std::vector<int> PositionsOf(int kind) {
	engine::ScriptEngine& scripts = *engine::ScriptEngine::current();
	scripts.push(kind);
	scripts.callGlobal("GetFurniturePosByType", 1);
	return scripts.globalInts("FurnPosList");
}

void CEquip::SortRoonFurniture() {
	FurnitureLists.clear();
	engine::ScriptEngine::current()->callGlobal("GetFurnitureKindSize", 0);
	int positions = engine::ScriptEngine::current()->globalInt("FurnPosListSize");
	if (positions <= 0) return;
	FurnitureLists.resize(size_t(positions));

	auto add = [&](PItem item, int kind) {
		item.m_pos = getFurnPosById(item.m_id);
		for (int pos : PositionsOf(kind)) {
			// Position 3 of the scripts is list 2 here; one without a list is skipped.
			std::vector<PItem>* list = GetJiajuListByPos(pos - 1);
			if (!list) continue;
			// A piece stands once in each list. A catalogue piece that is also owned joins the
			// owned entry, which keeps its m_locked.
			if (PItem* known = FindPtrBy(&PItem::m_id, item.m_id, *list))
				known->m_num += item.m_num;
			else
				list->push_back(item);
		}
	};
	// What the player owns stands before the rest of the catalogue.
	for (const PItem& owned : jiaYuanLists[2]) {
		if (owned.m_id == 0) continue;
		PItem item = owned;
		item.m_locked = true;
		add(std::move(item), owned.m_item ? owned.m_item->m_type : 0);
	}
	for (const PItem& piece : DataConsts::GetInstance()->GetFurnList()) {
		PItem item;
		item.m_id = piece.m_id;
		add(std::move(item), piece.m_type);
	}
}
