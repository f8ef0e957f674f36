/*
 * Checks the forge's rules without its window: which pieces each list holds and in what order,
 * which stack of a material is taken, how a line's quality follows from its value, and what the
 * work costs. The tests of lists and stacks put items into the stores and read the result back.
 * The others only pass numbers to functions and need no game.
 */
#include "tests/gameUI/hero/forge/Belongings.h"
#include "tests/support/Sent.h"

using namespace Forge;

// "w4 b0": worn in slot 4, then in the bag at 0.
static std::string Listed(ListKind kind) {
	// As one string, a single comparison covers both the members of a list and their order.
	std::string text;
	for (const DZ_ItemInfo& piece : ListPieces(kind)) text += (text.empty() ? "" : " ") + std::string(piece.kind == kWorn ? "w" : "b") + std::to_string(piece.pos);
	return text;
}

TEST_CASE_FIXTURE(Belongings, "forge: each list holds the pieces that its page can work on") {
	Wear(0, kStarDagger); // the hero is too young for its next tier
	Wear(1, kStarDagger).m_qhLevel = 20;
	Wear(2, kStarDagger).m_locked = true;
	Wear(9, kStarDagger);
	Carry(0, kStarDagger);
	Carry(1, kReedDagger).m_locked = true;
	Carry(2, kOre);
	Carry(3, kReedDagger).m_qhLevel = 20;
	Carry(20, kReedDagger); // beyond the open slots
	CHECK(Listed(ListKind::kToStrengthen) == "w0 b0");
	// A star dagger is listed for upgrading when worn (w0), but the same dagger in the bag (b0) is
	// not. Level 20 ends strengthening but not upgrading, as w1 and b3 show.
	CHECK(Listed(ListKind::kToUpgrade) == "w0 w1 b3 b20");
	CHECK(Listed(ListKind::kAll) == "w0 w1 b0 b3 b20");
	CHECK(Listed(ListKind::kAllUnchosen) == Listed(ListKind::kAll));

	Sent();
	Wear(3, kDawnDagger);
	CHECK(Listed(ListKind::kToUpgrade) == "w0 w1 b3 b20");
	CHECK(Sent().find("09 00") != std::string::npos); // the server is asked for the next id

	// Worn slots end at 9 and this bag at 29, so 10 and 30 are the first positions outside. Kinds
	// 0 and 3 don't exist. Each of them must give null.
	for (const DZ_ItemInfo& nowhere : {DZ_ItemInfo{0, 0}, {kWorn, -1}, {kWorn, 10}, {kInBag, 30}, {3, 0}}) CHECK(!Opr::GetPItem(nowhere.kind, nowhere.pos));
}

TEST_CASE_FIXTURE(Belongings, "forge: worn pieces go by their rank, those in the bag by their type, and a higher tier before its like") {
	Wear(0, kBelt);
	Wear(1, kHempRobe);
	Wear(4, kAshDagger);
	Wear(5, kNecklace);
	CHECK(Listed(ListKind::kAll) == "w4 w5 w1 w0");
	Carry(0, kHempRobe);
	Carry(1, kReedDagger); // its type 2 goes before the robe's rank 4
	Carry(2, kPineDagger); // better than the worn one
	Carry(3, kHempRobe + 1);
	Carry(4, kStarDagger).m_item = nullptr;
	// The pine dagger goes right before the worn ash dagger, and the better robe right before the
	// worn one, while the robe that is only equal comes last. A piece whose m_item is null keeps
	// its place in the list.
	CHECK(Listed(ListKind::kAll) == "b2 w4 w5 b1 b4 b3 w1 w0 b0");
}

TEST_CASE_FIXTURE(Belongings, "forge: a material's stack is an unlocked one, bound as asked if there is any") {
	Carry(1, kWhetstone).m_locked = true;
	CHECK(GetPackageItemById(kWhetstone, true) == kNoStack);
	Carry(2, kWhetstone);
	Carry(3, kWhetstone);
	// No stack is bound yet, so the first unlocked one serves instead. Stack 1 is passed over
	// because it is locked.
	CHECK(GetPackageItemById(kWhetstone, true) == 2);
	Carry(4, kWhetstone).m_bangding = 1;
	CHECK(GetPackageItemById(kWhetstone, true) == 4);
	CHECK(GetPackageItemById(kWhetstone, false) == 2);
}

TEST_CASE("forge: a line's quality rises with its share of the full value, but not beyond") {
	const int kFrom[] = {50, 100, 160, 240, 340, 460, 600, 760, 940};
	int quality = 0;
	for (int value : kFrom) {
		CAPTURE(value);
		// One less than a bound still has the quality below: of 1000, 49 gives 0 and 50 gives 1.
		CHECK(LineQuality(value - 1, 1000) == quality);
		CHECK(LineQuality(value, 1000) == ++quality);
	}
	// Above the full value the steps go on up to 14, and far beyond it the quality falls back to
	// 0. A full value of 0 gives 0 too.
	const struct {
		int value, full, quality;
	} kCases[] = {{2000, 2000, 9}, {2003, 2000, 10}, {2103, 2000, 11}, {2203, 2000, 12}, {2303, 2000, 13}, {2403, 2000, 14}, {2500, 2000, 14}, {2503, 2000, 0}, {5, 0, 0}, {0, 0, 0}};
	for (const auto& one : kCases) {
		CAPTURE(one.value);
		CHECK(LineQuality(one.value, one.full) == one.quality);
	}
}

TEST_CASE("forge: what refining and upgrading cost") {
	// A stone of id 801 costs 1250 coins, and each id after it three times as much: 3750 for 802,
	// 11250 for 803. The sum for 815 doesn't fit into 32 bits.
	CHECK(RefiningCost(801, 2) == 2500);
	CHECK(RefiningCost(803, 1) == 11250);
	CHECK(RefiningCost(815, 200) == 1195742250000);

	const struct {
		int id, material, count, coins;
	} kCases[] = {{1, 506, 4, 2000}, {7, 510, 36, 1458000}, {282, 506, 12, 6000}, {303, 506, 4, 2000}, {325, 507, 12, 18000}, {469, 510, 36, 1458000},
		{0, 0, 0, 0}, {8, 0, 0, 0}, {20, 0, 0, 0}, {302, 0, 0, 0}, {470, 0, 0, 0}, {483, 0, 0, 0}, {-19, 0, 0, 0}};
	for (const auto& one : kCases) {
		CAPTURE(one.id);
		const Recipe recipe = RecipeOf(one.id);
		CHECK(std::tie(recipe.material, recipe.count, recipe.coins) == std::tie(one.material, one.count, one.coins));
	}
	// The count over a wide range of ids catches a series that begins or ends at the wrong id,
	// which the samples above could miss.
	int recipes = 0;
	for (int id = -20; id < 600; ++id) recipes += RecipeOf(id).material != 0;
	CHECK(recipes == 168);
}
