#pragma once
#include "control/kit/Place.h"

class MonsterNode;
class qov_hero;
struct HeroData;

// Characters that stand in a window. The spot is the point between their feet; with a tag they replace the one before.
// They take no touches.

struct FigureLook {
	bool showsName = false; // with titles and shadow
	bool rides = false;
	int face = 0; // towards the player
};
// It stands without the marks of team and battle.
qov_hero* ShowHeroFigure(engine::Node* parent, const HeroData& hero, const Spot& spot, const FigureLook& look = {});

// With the glow of its quality. Of an unknown kind there is none: null, and the one before goes all the same.
MonsterNode* ShowPetModel(engine::Node* parent, int kind, int quality, const Spot& spot, bool isHolyBeast = false, int face = 0);
