#include "gameUI/battle/dungeon/Settlements.h"
#include "net/battle/Dungeon.h"

constexpr auto kA = &CopyAwardData::amountA, kB = &CopyAwardData::amountB, kC = &CopyAwardData::amountC;
constexpr int kScriptsWheel = 28; // the server means something else by this number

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
	{kScriptsWheel, Settlement::kWheel, 0, {}, "CopyRes/CopyPetTitle2.qelp"},
	{32, Settlement::kBoxThenPanel, 26810, {kA}},
	{DungeonOp::kPetAwards, Settlement::kEggs},
	{34, Settlement::kBoxThenPanel, 26832, {kA}},
};

const Settlement* FindSettlement(int kind) {
	for (const Settlement& settlement : kSettlements)
		if (settlement.kind == kind) return &settlement;
	return nullptr;
}
