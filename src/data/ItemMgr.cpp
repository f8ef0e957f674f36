/*
 * Answers what an item is and what may be done with it, mostly from its id and type. Definitions
 * come from DataConsts, and the special cases stand in small tables of id ranges that FindRange
 * searches. An item whose definition isn't there yet gets a cautious answer, such as a substitute
 * picture or no stacking, while getItem asks the server for it.
 */
#include "data/ItemMgr.h"
#include "data/Rules.h"
#include "data/records/Item.h"
#include "data/tables/DataConsts.h"
#include "data/tables/Gems.h"
#include "gameUI/hero/bag/ItemInfoDialog.h"
#include "net/hero/Bag.h"
#include "shell/Format.h"
#include "shell/helpers/ObjectHelper.h"
#include "shell/link/AskedOnce.h"

// ---- Configuration

static const int kUnknownPicture = 99999;

int ItemMgr::findItem(int id) const { return DataConsts::GetInstance()->GetItemPlace(id); }

CItem* ItemMgr::getItem(int id) const {
	CItem* item = DataConsts::GetInstance()->getCItemByID(id);
	// The caller gets null this time even though the request goes out, and has to ask again later.
	if (!item && AskedOnce::Add(AskedOnce::kItem, id)) MsgDealMgr::QueryItemServerDetail(id);
	return item;
}

std::string ItemMgr::GetItemPicFileName(int id) const {
	const CItem* item = getItem(id);
	return PictureFile(item ? item->m_pic : kUnknownPicture);
}

std::string ItemMgr::PictureFile(int picture) { return Format("item/equip%d.qelp", picture); }

ItemInfoDialog* ItemMgr::ShowItemInfoLayer(int id, PItem& item, engine::Point point, engine::Node* parent, int priority, int z) const {
	CItem* known = getItem(id);
	if (!known || !parent) return nullptr;
	// The caller's item is changed: its definition, id and type are filled in before the dialog
	// reads them. An unknown id or a missing parent leaves it untouched.
	item.m_item = known;
	item.m_id = known->m_id;
	item.m_type = known->m_type;
	ItemInfoDialog* dialog = ItemInfoDialog::create();
	if (!dialog) return nullptr;
	dialog->setPriority(priority);
	ObjectHelper::adaptPosToUIByOffset(dialog, point);
	dialog->reLoadData(item, -1, ItemInfoDialog::kView, -1, -1);
	parent->addChild(dialog, z);
	return dialog;
}

// ---- What can be done with an item

static const int kStrengthened = 611, kEngraved = 615; // stones that keep their level or their attribute

bool ItemMgr::IsItemCanPile(int id) const {
	static const IdRange kSingleTokens[] = {{1804, 1805}, {1809, 1809}, {1815, 1815}, {1822, 1825}, {1827, 1829}};
	const CItem* item = getItem(id);
	if (!item) return false;
	switch (item->m_type) {
	case 13:
	case 14:
	case 16: return true;
	// Type 19 stacks unless its id is listed: 1805 doesn't, 1806 does.
	case 19: return !FindRange(kSingleTokens, id);
	default: return false;
	}
}

// Tells whether two piles match, not whether their kind stacks at all; ResetBagItem asks the other
// overload for that first. A stack of 199 still accepts a pile of 50, of which JoinStack then
// moves one.
bool ItemMgr::IsItemCanPile(const PItem& item, const PItem& stack) const {
	if (item.m_id != stack.m_id || stack.m_num >= kMostInStack) return false;
	// This comes before the checks of level and attribute, which therefore count only between
	// items with the same m_bangding.
	if (item.m_bangding != stack.m_bangding) return true; // the server decides what becomes of them
	if (item.m_id == kStrengthened) return item.m_qhLevel == stack.m_qhLevel;
	if (item.m_id != kEngraved) return true;
	const ItemAttr &attribute = item.m_cuiLian[0], &other = stack.m_cuiLian[0];
	// The first attribute is compared only when there is one; with a count of 0 on both sides its
	// contents don't matter.
	return item._addCuiLianAttrNum == stack._addCuiLianAttrNum &&
		(item._addCuiLianAttrNum == 0 || (attribute.type == other.type && attribute.value == other.value));
}

bool ItemMgr::CanUse(const PItem& item) const {
	static const IdRange kUsable[] = {{631, 631}, {2076, 2078}, {2375, 2378}}; // of the materials
	// Goes by the m_type stored in the item, not by the definition, so that has to be filled in.
	// Of type 13, id 2077 can be used and 2079 can't.
	switch (item.m_type) {
	case 13: return FindRange(kUsable, item.m_id);
	case 15: return true;
	case 17:
	case 18: return item.m_id != 1534;
	case 19: return item.m_id < 1827 || item.m_id > 1831;
	default: return false;
	}
}

// Type 20 is left out between the two parts.
bool ItemMgr::CanDiscard(const PItem& item) const { return (item.m_type >= 13 && item.m_type <= 19) || item.m_type == 21; }

bool ItemMgr::isNeedShowInputNumDialog(int id) const {
	static const IdRange kOneByOne[] = {{2340, 2340}, {2386, 2386}, {2576, 2576}, {2800, 2805}, {3202, 3202}};
	// An id that isn't listed gives true, even an unknown one.
	return !FindRange(kOneByOne, id);
}

bool ItemMgr::IsBattleBloodItem(int id) const { return id == 1804 || id == 1822; }

bool ItemMgr::IsWeapon(int id) const {
	static const IdRange kWeapons[] = {{1, 2}, {7, 7}, {13, 16}, {20, 23}, {28, 30}, {46, 46}};
	return FindRange(kWeapons, id);
}

engine::Color ItemMgr::DecideItemClassColor(int itemClass) const {
	switch (itemClass) {
	case 0: return {255, 255, 255};
	case 1: return {0, 150, 255};
	case 2: return {0, 192, 18};
	// Class 3 and whatever else isn't listed share this colour.
	default: return {255, 0, 234};
	}
}

// ---- Several make one

int ItemMgr::GetCompoundItemNum(int id) const {
	static const struct {
		int first, last, count;
	} kCounts[] = {
		{501, 504, 5}, {506, 509, 3}, {511, 514, 3}, {516, 517, 3}, {520, 521, 3}, {801, 814, 3}, {838, 838, 10}, {851, 856, 5}, {1099, 1099, 5}, //
		{2251, 2253, 5}, {2310, 2312, 3}, {2354, 2356, 5}, {2401, 2404, 10}, {2405, 2409, 15}, {2410, 2412, 20}, {2413, 2416, 15}, {2417, 2421, 25}, {2422, 2424, 35}, //
		{2519, 2519, 35}, {2521, 2524, 15}, {2525, 2529, 20}, {2530, 2533, 27}, {2544, 2544, 35}, {2547, 2547, 27}, {2563, 2563, 35}, {2565, 2565, 27}, {2567, 2567, 35}, {2569, 2569, 32}, //
		{Gems::kItems.first, Gems::kItems.last - 1, 3}, {2798, 2798, 5}, {2824, 2824, 35}, {2826, 2826, 32}, {2909, 2909, 35}, {2911, 2911, 35}, //
	};
	const auto* row = FindRange(kCounts, id);
	// No row means 0, which IsCompoundItem takes as "can't be combined".
	return row ? row->count : 0;
}

bool ItemMgr::IsCompoundItem(const PItem& item) const {
	// The table of counts goes by id and knows no gem levels, so a gem of the highest level has to
	// be ruled out here.
	const bool isFinestGem = Gems::IsGem(item.m_id) && Gems::LevelOf(item.m_id) == Gems::kLevels;
	return !isFinestGem && GetCompoundItemNum(item.m_id) > 0;
}

int ItemMgr::GetCompoundItemTargetId(const PItem& item) const {
	static const struct {
		int first, last, step;
	} kSteps[] = {{838, 838, -4}, {2401, 2409, 77}, {2410, 2410, 66}, {2411, 2411, 64}, {2412, 2412, 65}, {2413, 2424, 38}, {2521, 2532, -58}, {2547, 2547, -1}};
	const auto* row = FindRange(kSteps, item.m_id);
	// Without a row the result is simply the next id: 501 becomes 502, while 2405 becomes 2482 and
	// 838 becomes 834. An item that can't be combined gets a number too, so IsCompoundItem has to
	// be asked first.
	return item.m_id + (row ? row->step : 1);
}
