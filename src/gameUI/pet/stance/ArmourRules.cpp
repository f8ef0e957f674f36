/*
 * Holds the tables and formulas for armour: pictures, prices, attribute values, battle power and
 * the bonus of a set. NextArmourStep first asks isCanShenJie whether a piece has stars enough for
 * a new rank, and otherwise looks up the price of one more star. The rank and star it returns can
 * go straight into ArmourValue, whose result in turn feeds GetPetBattlePower.
 */
#include "gameUI/pet/stance/ArmourRules.h"
#include "data/ItemMgr.h"
#include "data/PetDataMgr.h"
#include "data/Rules.h"
#include "data/Texts.h"
#include "data/tables/DataConsts.h"
#include <cmath>

namespace {

constexpr ArmourPiece kPieces[] = {
	{"pet_kaijia_chongkai3.qelp", 27504, 1, 1},
	{"pet_kaijia_chongkai1.qelp", 27506, 0.5, 0.5},
	{"pet_kaijia_chongkai4.qelp", 27507, 3, 3},
	{"pet_kaijia_chongkai2.qelp", 27508, 0.5, 0.6},
};
constexpr int kPieceWithBonus = 0; // that of the position's gems

// The index is the rank, so kTopArmourRank must stay that of the last row.
constexpr struct Rank {
	const char* frame;
	int stones; // for the next one
	SetBonus bonus;
} kRanks[] = {
	{"wupingkuang.qelp", 1, {0, 0}},
	{"lvse_kung.qelp", 2, {65, 390}},
	{"lanse_kung.qelp", 3, {85, 510}},
	{"zise_kung.qelp", 7, {110, 660}},
	{"huangse_kung.qelp", 14, {140, 840}},
	{"jinse_kung.qelp", 20, {180, 1080}},
	{"fense_kung.qelp", 35, {240, 1440}},
	{"hongse_kung.qelp", 0, {380, 2280}},
};

constexpr int kRankNames[] = {27537, 27538, 27539, 27540, 27541, 27542, 27543, 27544, 27258, 27277, 27278, 27279, 27280};
constexpr int kStarNames[] = {27276, 27251, 27252, 27253, 27254, 27255, 27256, 27257, 27258, 27277, 27278, 27279, 27280};
constexpr int kTextAfterRank = 27503, kTextAfterStar = 26712;

constexpr int kRowsPerRank = 13;
constexpr int kRankStone = 2319, kCoinsPerRankStone = 2500;
constexpr int kSmallestMaterial = 2310, kCoinsPerSmallest = 250;

// The cast turns a negative index into a huge one, so it gets the first row just like one past the
// end.
template <class T, size_t Count> const T& RowOrFirst(const T (&rows)[Count], int index) { return rows[size_t(index) < Count ? index : 0]; }
template <size_t Count> std::string NameOf(const int (&names)[Count], int index) { return size_t(index) < Count ? Str(names[index]) : ""; }

// A material costs as much as the smallest ones that it is made of.
int64_t CoinsForMaterial(int item, int count) {
	// With a compound number of 3, item 2312 is worth 3 to the power of 2, or 9 smallest ones:
	// 2250 coins each.
	const double smallest = std::pow(double(ItemMgr::GetInstance()->GetCompoundItemNum(item)), double(item) - kSmallestMaterial);
	return count > 0 ? Truncate(double(count) * kCoinsPerSmallest * smallest) : 0;
}

}

const ArmourPiece& PieceOfArmour(int piece) { return RowOrFirst(kPieces, piece); }
const char* ArmourFrame(int rank) { return RowOrFirst(kRanks, rank).frame; }
SetBonus BonusOfSet(int level) { return RowOrFirst(kRanks, level).bonus; }

std::string GetJieStr(int rank) { return NameOf(kRankNames, rank); }
std::string GetXingStr(int star) { return NameOf(kStarNames, star); }
std::string ArmourLevelText(int rank, int star) { return GetJieStr(rank) + Str(kTextAfterRank) + GetXingStr(star) + Str(kTextAfterStar); }

// Each rank asks for one star more: 6 at rank 0, 12 at rank 6.
bool isCanShenJie(int rank, int star) { return rank >= 0 && rank < kTopArmourRank && star > rank + 5; }

ArmourStep NextArmourStep(int rank, int star) {
	// The stars start again at 0. Going from rank 3 to 4 takes 7 stones and 17500 coins.
	if (isCanShenJie(rank, star)) return {true, rank + 1, 0, kRankStone, kRanks[rank].stones, kRanks[rank].stones * kCoinsPerRankStone};
	const DataConsts& tables = *DataConsts::GetInstance();
	const int row = rank * kRowsPerRank + star;
	const int count = tables.GetPetArmorAdvStone(row, 0), item = tables.GetPetArmorAdvStone(row, 1);
	return {false, rank, star + 1, item, count, CoinsForMaterial(item, count)};
}

int ArmourValue(int piece, int rank, int star, int bonusPercent, bool previewsRankUp) {
	const double nature = PetDataMgr::GetInstance()->GetNatureValue(rank, star);
	if (piece == kPieceWithBonus) return Truncate(nature * (bonusPercent / 100.0 + 1));
	// Only for piece 3 do the two shares differ: a nature value of 200 gives 100 now, but 120 in
	// the preview of a rank-up.
	return Truncate(nature * (previewsRankUp ? PieceOfArmour(piece).shareAtRankUp : PieceOfArmour(piece).share));
}

int GetPetBattlePower(int value, int piece) {
	// The third one divides as an integer first: a value of 100 gives 33 * 1.5, cut off to 49.
	const double powers[] = {value * 1.5, 2.0 * value * 1.5, int(value / 3) * 1.5, value * 1.5 * 1.5};
	return size_t(piece) < std::size(powers) ? Truncate(powers[piece]) : 0;
}

SetLevel LevelOfSet(const ArmourSet& pieces) {
	SetLevel set{pieces[0].quality, 0};
	// The minimum must be final before the second loop counts the pieces above it. Ranks 3, 3, 4
	// and 5 give level 3 with two above.
	for (const PetKaiJiaInfo& piece : pieces) set.level = std::min(set.level, piece.quality);
	for (const PetKaiJiaInfo& piece : pieces) set.piecesAbove += piece.quality > set.level;
	return set;
}
