/*
 * Shows a ranked hero's figure on a glowing ring. The looks are built once in InitData, and a
 * later UpdateData changes the stored record alone.
 */
#include "world/manor/WorshipNode.h"
#include "control/kit/Figures.h"
#include "control/kit/Once.h"
#include "world/UrvaAnim.h"
#include "world/characters/qov_hero.h"
#include <iterator>

using namespace engine;

static const Color kRingColors[] = {{254, 239, 100}, {230, 105, 255}, {123, 173, 254}}; // by rank, from 1
static const int kMedalBeforeFirst = 4;

WorshipNode* WorshipNode::create() { return Create<WorshipNode>(); }

WorshipNode::WorshipNode() : MapObject({-40, -20, 80, 150}, kMenuPriority) {}

void WorshipNode::InitData(const WorshipModel& statue) {
	m_statue = statue;
	UrvaAnim* ring = AddLoop(this, "UI/mb_light_ring", {0, -15, Anchor::kCentre, 0, kRingTag}, 0.2f);
	ring->setOpacity(180);
	// Rank 1 takes the colour at index 0. A rank outside 1 to 3 keeps the ring's own colour.
	if (statue.id >= 1 && statue.id <= int(std::size(kRingColors))) ring->setColor(kRingColors[statue.id - 1]);
	// The medal follows from the rank too: rank 1 gives 4 + 1 = 5.
	ShowHeroFigure(this, statue.hero, {0, 0, Anchor::kCentre, 0, kFigureTag}, {true, true})->SetMedalType(kMedalBeforeFirst + statue.id);
}
