// Armour and gems of the five fighting positions.
#include "data/tables/DataConsts.h"
#include "gameUI/pet/stance/ArmourRules.h"
#include "gameUI/pet/stance/GemRules.h"
#include "net/Common.h"
#include "net/pet/PetArmour.h"
#include "net/pet/PetGems.h"
#include "sample/server/Server.h"
#include <algorithm>
#include <utility>

namespace sample {

static constexpr int kPositions = HeroDetailData::kArmourSets, kPieces = HeroDetailData::kArmourPieces;
// Must stay in ascending order for the search in OpenSlots.
static constexpr int kSlotLevels[kGemSlots] = {30, 40, 50, 70, 100};
static constexpr int kIngotsForMaterial = 3;

namespace {
// Armour and gems belong to the position, not to the pet that stands there, so they stay when pets
// change places. A gem of 0 is an empty slot.
struct Positions {
	ArmourSet armour[kPositions];
	int gems[kPositions][kGemSlots] = {}; // ids of items
};
}

// Counts the levels reached, with the boundary included: level 29 opens none, level 40 two, level
// 69 three.
static int OpenSlots(const Hero& hero) { return int(std::upper_bound(std::begin(kSlotLevels), std::end(kSlotLevels), hero.level) - kSlotLevels); }

static int GemLevels(Hero& hero, int position) {
	int sum = 0;
	for (int gem : hero.State<Positions>().gems[position]) sum += gem ? GemOfItem(gem).level : 0;
	return sum;
}

// The light is raised by one before it is doubled: a light of 2 gives a bonus of 6.
static int Bonus(Hero& hero, int position) { return 2 * (LitGemLight(GemLevels(hero, position)) + 1); }

// ---- Armour

static void ListArmour(Hero& hero, qov_Stream&) {
	Body body = Body().Byte(ArmourOp::kAll).Byte(kPositions);
	for (int position = 0; position < kPositions; ++position) {
		for (const PetKaiJiaInfo& piece : hero.State<Positions>().armour[position]) body.Byte(piece.quality).Byte(piece.level).UInt(0);
		body.UInt(Bonus(hero, position));
	}
	hero.Send(Msg::kPetArmour, body);
}

static void Strengthen(Hero& hero, qov_Stream& request) {
	const int position = request.ReadByte(), number = request.ReadByte(), buys = request.ReadByte();
	// Positions count from 0 but pieces from 1, hence the different checks and the number - 1
	// below.
	if (position >= kPositions || number < 1 || number > kPieces) return;
	Body body = Body().Byte(ArmourOp::kStrengthen).Byte(position).Byte(number).Byte(buys);
	PetKaiJiaInfo& piece = hero.State<Positions>().armour[position][number - 1];
	const ArmourStep step = NextArmourStep(piece.quality, piece.level);
	// What the bag lacks can be bought: if a step needs 10 and the hero has 7, 3 are missing, for
	// 9 ingots.
	const int missing = std::max(step.count - CountItems(hero, step.item), 0);
	const bool hasAll = missing == 0 || (buys && Amount(hero, kIngots) >= missing * kIngotsForMaterial);
	// Paying the coins is the last condition, so a refusal for rank or material costs nothing. The
	// ingots were only counted so far; they are taken once nothing can refuse any more.
	if (piece.quality >= kTopArmourRank || !hasAll || !Pay(hero, kCoins, step.coins)) return hero.Send(Msg::kPetArmour, body.Byte(Result::kFailed).Text("Something is missing."));
	Pay(hero, kIngots, missing * kIngotsForMaterial);
	// Only the part that the bag holds is taken, the rest was covered by ingots.
	TakeItem(hero, step.item, step.count - missing);
	piece.quality = step.rank;
	piece.level = step.star;
	hero.Send(Msg::kPetArmour, body.Byte(Result::kDone).Byte(step.rank).Byte(step.star).Zeros(9).Text("The armour is stronger."));
}

// ---- Gems

static void ListGems(Hero& hero, qov_Stream&) {
	Body body = Body().Byte(GemOp::kAll).Byte(Result::kDone).Byte(kPositions);
	for (int position = 0; position < kPositions; ++position) {
		body.Byte(OpenSlots(hero));
		// Closed slots are left out, so the count written before the loop has to come from the
		// same OpenSlots.
		for (int slot = 0; slot < OpenSlots(hero); ++slot) {
			const int item = hero.State<Positions>().gems[position][slot];
			const Diamond gem = item ? GemOfItem(item) : Diamond();
			body.Byte(gem.kind).Byte(gem.level).Byte(gem.attrType1).UInt(gem.attrValue1).Byte(gem.attrType2).UInt(gem.attrValue2);
		}
		// The middle figure is a whole division: gem levels of 7 in all give 2.
		body.Byte(GemLevels(hero, position)).UInt(GemLevels(hero, position) / 3).UInt(Bonus(hero, position));
	}
	hero.Send(Msg::kPetGems, body);
}

// The gem that the slot holds afterwards.
static int AfterChange(Hero& hero, int op, int gem, int offered) {
	// These chains rely on stopping at the first failure. The slot must be empty and the table
	// must know the gem under its own id before one is taken from the bag.
	if (op == GemOp::kSet) return gem == 0 && DataConsts::getDiaInfo(offered).front() == offered && TakeItem(hero, offered) ? offered : gem;
	// Two equal gems from the bag join the one in the slot, and the result has the next id.
	// MakeItem tells whether such an item exists before anything is spent.
	if (op == GemOp::kUpgrade) return gem != 0 && MakeItem(gem + 1).m_id != 0 && TakeItem(hero, gem, 2) ? gem + 1 : gem;
	const int price = DataConsts::getDiaInfo(gem).back();
	// The coins are counted first and paid last, so if the gem can't be given back it stays in the
	// slot and costs nothing.
	return gem != 0 && Amount(hero, kCoins) >= price && GiveItem(hero, gem) && Pay(hero, kCoins, price) ? 0 : gem;
}

template <int Op> static void ChangeGem(Hero& hero, qov_Stream& request) {
	// Both numbers count from 1 in the request, so a 0 turns into -1 and is turned away below.
	const int position = request.ReadByte() - 1, slot = request.ReadByte() - 1;
	if (position < 0 || position >= kPositions || slot < 0 || slot >= OpenSlots(hero)) return;
	int& gem = hero.State<Positions>().gems[position][slot];
	// A successful change gives the slot another id, so comparing it with the former one is enough
	// to tell success from failure. The number is read for each operation, though only kSet uses
	// it.
	const int before = std::exchange(gem, AfterChange(hero, Op, gem, int(request.ReadUInt())));
	hero.Send(Msg::kPetGems, Body().Byte(Op).Byte(gem != before).Text(gem != before ? "Done." : "That can't be done."));
	ListGems(hero, request);
}

static const Answers kOfPositions{
	{Msg::kPetArmour, ArmourOp::kAll, ListArmour},
	{Msg::kPetArmour, ArmourOp::kStrengthen, Strengthen},
	{Msg::kPetGems, GemOp::kAll, ListGems},
	{Msg::kPetGems, GemOp::kSet, ChangeGem<GemOp::kSet>},
	{Msg::kPetGems, GemOp::kTakeOut, ChangeGem<GemOp::kTakeOut>},
	{Msg::kPetGems, GemOp::kUpgrade, ChangeGem<GemOp::kUpgrade>},
};

static const On<BecameVeteran> kOutfit{[](Hero& hero) {
	Positions& own = hero.State<Positions>();
	for (int piece = 0; piece < kPieces; ++piece) {
		// Quality rises with every second piece and the level by two: piece 0 gets 1 and 1, piece
		// 3 gets 2 and 7.
		own.armour[0][piece].quality = 1 + piece / 2;
		own.armour[0][piece].level = 2 * piece + 1;
	}
	own.gems[0][0] = 2595;
	own.gems[0][2] = 2607;
}};

}
