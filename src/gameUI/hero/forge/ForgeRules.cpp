/*
 * Holds the forge's arithmetic and its view of worn gear and the bag, with no user interface.
 * Places (kind and position) are turned into items by ItemAt, which the list of pieces and Stack
 * build on. Stacks are remembered by position and id, so a later look at the bag can tell whether
 * the item still lies there. The previews of strengthening and of the next tier work on copies and
 * leave the player's own piece alone. Costs, recipes and qualities come from small tables searched
 * by id, type or share.
 */
#include "gameUI/hero/forge/ForgeRules.h"
#include "data/ItemMgr.h"
#include "data/stores/CEquip.h"
#include "data/stores/CHero.h"
#include "data/tables/DataConsts.h"
#include "gameUI/hero/bag/ItemRules.h"
#include <algorithm>
#include <iterator>

constexpr int kForgedSlots = 9; // of those that are worn

// The pointer leads into the live hero or bag data, not to a copy. Negative positions are turned
// away first, since the bag's index is cast to size_t.
PItem* Opr::GetPItem(int kind, int pos) {
	if (pos < 0) return nullptr;
	if (kind == Forge::kWorn && pos < HeroData::kEquipSlots) return &MyHero().equip.Write(pos);
	if (kind == Forge::kInBag && pos < int(MyBag().size())) return &MyBag()[size_t(pos)];
	return nullptr;
}

namespace Forge {

// An id of 0 marks an empty slot, so callers get null both for a slot that doesn't exist and for
// one with nothing in it.
PItem* ItemAt(const DZ_ItemInfo& place) {
	PItem* item = Opr::GetPItem(place.kind, place.pos);
	return item && item->m_id != 0 ? item : nullptr;
}

// ---- The list of pieces

static bool IsListed(ListKind kind, const DZ_ItemInfo& place) {
	const PItem* item = ItemAt(place);
	const bool isWorn = place.kind == kWorn;
	if (!item || item->m_locked || !(isWorn || item->IsEquip())) return false;
	// Worn pieces pass whatever their slot number; a bag piece must also lie below PackageOpenNum.
	if (kind == ListKind::kToStrengthen) return item->m_qhLevel < kHighestLevel && (isWorn || place.pos < MyHero().PackageOpenNum);
	if (kind != ListKind::kToUpgrade) return true;
	// The next tier of a piece is the item with the following id. A worn piece may go beyond the
	// hero's level, one in the bag may not.
	const CItem* next = ItemMgr::GetInstance()->getItem(item->m_id + 1);
	return next && (isWorn || next->m_level <= MyHero().level);
}

// Worn pieces get small ranks from the table, those in the bag keep their type as rank. A worn
// type 46 ranks 1 and a worn type 31 ranks 4, but a type 31 in the bag ranks 31 and so falls
// behind both. The place must hold an item.
static int RankOf(const DZ_ItemInfo& place) {
	static const struct {
		int first, last, rank;
	} kWornRanks[] = {{31, 33, 4}, {34, 36, 5}, {37, 39, 6}, {40, 42, 7}, {43, 45, 2}, {46, 48, 1}, {49, 51, 3}};
	const int type = ItemAt(place)->m_type;
	if (place.kind != kWorn) return type;
	const auto* row = FindRange(kWornRanks, type);
	return row ? row->rank : 0;
}

static int LevelOf(const PItem& item) { return item.m_item ? item.m_item->m_level : 0; }

// No ordering that std::sort would accept: a piece in the bag can go before a worn one of its type that goes before it.
static bool GoesBefore(const DZ_ItemInfo& later, const DZ_ItemInfo& earlier) {
	// Both places have passed IsListed by now, so neither ItemAt gives null here.
	const PItem &item = *ItemAt(later), &other = *ItemAt(earlier);
	return RankOf(later) < RankOf(earlier) || (item.m_type == other.m_type && LevelOf(item) > LevelOf(other));
}

// Inserts one piece after another in front of the first that it goes before, or at the end. A type
// 31 of level 40 in the bag thus lands before a worn type 31 of level 30, despite its rank of 31
// against 4. Ties stay in the order they were offered, so worn slots must be offered first.
std::vector<DZ_ItemInfo> ListPieces(ListKind kind) {
	std::vector<DZ_ItemInfo> pieces;
	const auto offer = [&](const DZ_ItemInfo& place) {
		if (!IsListed(kind, place)) return;
		const auto behind = std::find_if(pieces.begin(), pieces.end(), [&](const DZ_ItemInfo& earlier) { return GoesBefore(place, earlier); });
		pieces.insert(behind, place);
	};
	for (int slot = 0; slot < kForgedSlots; ++slot) offer({kWorn, slot});
	for (int pos = 0; pos < int(MyBag().size()); ++pos) offer({kInBag, pos});
	return pieces;
}

// ---- Materials

constexpr IdRange kRefiningStoneIds{801, 815};

Stack Stack::At(int pos, int count) {
	const PItem* item = ItemAt({kInBag, pos});
	return item ? Stack{pos, item->m_id, count} : Stack{};
}

// Gives 0 once the slot holds another item, which makes IsThere false and Selection empty.
int Stack::Stock() const {
	const PItem* item = SeenItem{pos, id}.InBag();
	return item ? item->m_num : 0;
}

DZ_SelItemInfo Stack::Selection() const { return IsThere() ? DZ_SelItemInfo{kInBag, pos, count} : DZ_SelItemInfo{}; }

std::vector<Stack> StacksOf(Materials materials) {
	static const struct {
		int first, last;
		Materials materials;
	} kIds[] = {
		{501, 505, Materials::kLuckyCharms},
		{610, 610, Materials::kRerollStones},
		{kRefiningStoneIds.first, kRefiningStoneIds.last, Materials::kRefiningStones},
		{2516, 2517, Materials::kRerollStones},
		{2577, 2577, Materials::kRerollStones},
	};
	std::vector<Stack> stacks;
	for (int pos = 0; pos < int(MyBag().size()); ++pos) {
		const PItem& item = MyBag()[size_t(pos)];
		const auto* ids = FindRange(kIds, item.m_id);
		if (ids && ids->materials == materials) stacks.push_back({pos, item.m_id, item.m_num});
	}
	return stacks;
}

// A stack whose binding matches ends the search at once. Otherwise the first unlocked stack of
// that id is the fallback, and kNoStack is returned when there is none.
int GetPackageItemById(int id, bool bound) {
	int first = kNoStack;
	for (int pos = 0; pos < int(MyBag().size()); ++pos) {
		const PItem& item = MyBag()[size_t(pos)];
		if (item.m_id != id || item.m_locked) continue;
		if (item.m_bangding == int(bound)) return pos;
		if (first == kNoStack) first = pos;
	}
	return first;
}

// ---- What strengthening and upgrading raise

static const Attribute kAttack{27206, 1, &PItem::m_attack, &CItem::Attack};
static const Attribute kDefence{27207, 2, &PItem::m_fangyu, &CItem::Recovery};
static const Attribute kLife{27208, 3, &PItem::m_addQiXue, &CItem::AddHp};

const Gear* GearOf(int type) {
	static const Gear kGear[] = {
		{0, 5, &kAttack, nullptr, true},
		{31, 36, &kDefence, &kLife},
		{37, 42, &kDefence},
		{43, 45, &kAttack, &kLife},
		{46, 48, &kAttack, nullptr, true},
		{49, 52, &kAttack, &kLife},
	};
	return FindRange(kGear, type);
}

// Computes from the item's base value and the level, not from the present value, so earlier
// strengthening isn't counted twice. An attribute at 0 stays at 0, as the piece doesn't have it.
PItem Strengthened(PItem item, int level) {
	item.m_qhLevel = level;
	for (const Attribute* attribute : {&kAttack, &kDefence, &kLife}) {
		int& value = item.*attribute->value;
		if (value != 0) value = Truncate(double(attribute->BaseOf(item.m_item)) + ItemMgr::GetQiangHuaVal(level, attribute->line, item.m_type));
	}
	return item;
}

// Adds just the difference of the two base values, so what strengthening gave is kept: 130 on a
// base of 100 becomes 170 on a base of 140. The old m_item is needed for that, hence it is
// replaced after the loop. next must not be null.
PItem NextTier(PItem item, CItem* next) {
	constexpr int kLevelsInTier = 10;
	if (const Gear* gear = GearOf(item.m_type))
		for (const Attribute* attribute : {gear->main, gear->second})
			if (attribute) item.*attribute->value = Truncate(double(item.*attribute->value) + attribute->BaseOf(next) - attribute->BaseOf(item.m_item));
	item.m_id = next->m_id;
	item.m_item = next;
	item.m_roleLevel += kLevelsInTier;
	return item;
}

Recipe RecipeOf(int id) {
	static const Recipe kTiers[] = {{506, 4, 2000}, {506, 12, 6000}, {507, 12, 18000}, {508, 12, 54000}, {509, 12, 162000}, {510, 12, 486000}, {510, 36, 1458000}};
	// A series has twenty ids. The first tier is its id 1; in the later series, its id 3.
	constexpr int kIdsInSeries = 20, kSeries = 24, kFirstLaterSeries = 15;
	const int series = id / kIdsInSeries;
	// Id 7 is in series 0 at tier 6, the last recipe. Id 305 is in series 15, where 5 - 3 gives
	// tier 2: 12 of item 507 and 18000 coins. Ids outside the seven tiers get an empty recipe.
	const int tier = id % kIdsInSeries - (series < kFirstLaterSeries ? 1 : 3);
	return series < kSeries && tier >= 0 && tier < int(std::size(kTiers)) ? kTiers[tier] : Recipe{};
}

// ---- Refining and re-rolling

int LineQuality(int value, int fullValue) {
	static const int kFrom[] = {50, 100, 160, 240, 340, 460, 600, 760, 940, 1001, 1051, 1101, 1151, 1201}; // per mille, from quality 1
	constexpr int kMost = 1250; // what is better counts as the worst
	if (fullValue <= 0) return 0;
	const int perMille = Truncate(float(value) / float(fullValue) * 1000);
	// upper_bound counts the thresholds that are reached: 100 of 200 is 500 per mille, which
	// passes six of them and gives quality 6. Below 50 per mille the result is 0.
	return perMille > kMost ? 0 : int(std::upper_bound(std::begin(kFrom), std::end(kFrom), perMille) - std::begin(kFrom));
}

int LineQuality(const ItemAttr& line) { return LineQuality(line.value, DataConsts::GetInstance()->GetItemAttrLimitVal(line.type - 1)); }

engine::Color QualityColor(int quality) {
	static const int kColors[] = {0, 1, 2, 3, 4, 5, 6, 6, 7};
	// Qualities are clamped to the table, so 8 and above share its last colour, and 6 and 7 share
	// one too.
	return DataConsts::GetInstance()->GetDuanzaoQualityFontColor(kColors[std::clamp(quality, 0, int(std::size(kColors)) - 1)]);
}

const char* AttributeName(int type) { return DataConsts::GetInstance()->GetItemAttrName(type - 1); }

// The price triples with each id above the first stone: two of 803 cost 1250 * 2 * 3 * 3 = 22500.
// One of 815 already costs 5978711250, which is why the sum has 64 bits.
int64_t RefiningCost(int stoneId, int count) {
	constexpr int64_t kForLeastStone = 1250, kForEachGrade = 3;
	int64_t cost = kForLeastStone * count;
	for (int id = kRefiningStoneIds.first; id < std::min(stoneId, kRefiningStoneIds.last); ++id) cost *= kForEachGrade;
	return cost;
}

}
