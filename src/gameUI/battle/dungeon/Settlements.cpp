/*
 * Maps the kind of a result to the way it is shown, with its text and amounts or the wheel's
 * title, and draws the cells of a prize wheel from a pool.
 */
#include "gameUI/battle/dungeon/Settlements.h"
#include "data/ItemMgr.h"
#include "data/records/Item.h"
#include "net/battle/Dungeon.h"

// Pointers to members let the table name the amounts for a text before there is an award to read
// them from.
constexpr auto kA = &CopyAwardData::amountA, kB = &CopyAwardData::amountB, kC = &CopyAwardData::amountC;

static const Settlement kSettlements[] = {
	{kEventSettlement, Settlement::kPanel},
	{DungeonOp::kDrawAward, Settlement::kWheel, 0, {}, "CopyRes/CopyPetTitle.qelp"},
	{15, Settlement::kBoxThenPanel, 26804, {kA}},
	{16, Settlement::kCoinsThenPanel, 26803, {kA, kB}},
	{17, Settlement::kBoxThenPanel, 26805, {kA}},
	{18, Settlement::kBoxThenPanel, 26808, {kA, kC}},
	{25, Settlement::kBoxThenPanel, 26806, {kA}},
	{26, Settlement::kBoxThenPanel, 26807, {kA}},
	{27, Settlement::kBoxThenPanel, 26809, {kA}},
	{kBaiHuaSettlement, Settlement::kWheel, 0, {}, "CopyRes/CopyPetTitle2.qelp"},
	{32, Settlement::kBoxThenPanel, 26810, {kA}},
	{DungeonOp::kPetAwards, Settlement::kEggs},
	{34, Settlement::kBoxThenPanel, 26832, {kA}},
};

const Settlement* FindSettlement(int kind) {
	for (const Settlement& settlement : kSettlements)
		if (settlement.kind == kind) return &settlement;
	// Callers have to expect null for a kind without a row.
	return nullptr;
}

int Prize::PictureOf(int itemId) {
	const CItem* item = ItemMgr::GetInstance()->getItem(itemId);
	return item ? item->m_pic : itemId;
}

void Prize::FillWheel(CopyAwardData& award, std::vector<Cell> cells, const std::function<long()>& random) {
	// Leaving this call out would shift every later draw of the same sequence.
	random(); // the first number isn't used
	while (!cells.empty() && award.ids.size() < kCells) {
		// With 5 cells left, 12 draws index 12 % 5 = 2. The number must not be negative. Erasing
		// the cell keeps it from being drawn twice.
		const auto drawn = cells.begin() + random() % long(cells.size());
		award.ids.push_back(drawn->picture);
		award.counts.push_back(drawn->count);
		award.prizeKinds.push_back(drawn->kind);
		cells.erase(drawn);
	}
}
