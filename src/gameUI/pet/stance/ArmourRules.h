#pragma once
#include "data/records/Hero.h"
#include <string>

// The armour of a fighting position: four pieces, each with a rank (PetKaiJiaInfo::quality) and stars (level).

constexpr int kTopArmourRank = 7;
using ArmourSet = HeroDetailData::ArmourSet;

struct ArmourPiece {
	const char* picture;
	int attributeText;
	double share; // of the nature value, as its attribute
	double shareAtRankUp; // what the preview of a rank-up reckons with
};
const ArmourPiece& PieceOfArmour(int piece); // from 0; the first one for any other number
const char* ArmourFrame(int rank);

std::string GetJieStr(int rank); // empty without a name
std::string GetXingStr(int star);
std::string ArmourLevelText(int rank, int star);

bool isCanShenJie(int rank, int star); // its next step is a rank, not a star

// The next step of a piece below the top rank, and its price.
struct ArmourStep {
	bool isRankUp;
	int rank, star; // afterwards
	int item, count;
	int64_t coins;
};
ArmourStep NextArmourStep(int rank, int star);

int ArmourValue(int piece, int rank, int star, int bonusPercent, bool previewsRankUp = false);
int GetPetBattlePower(int value, int piece);

// A set is as good as its lowest rank.
struct SetLevel {
	int level, piecesAbove;
};
SetLevel LevelOfSet(const ArmourSet& pieces);

struct SetBonus {
	int attack, life;
};
SetBonus BonusOfSet(int level);
