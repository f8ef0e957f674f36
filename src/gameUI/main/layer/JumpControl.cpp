/*
 * Turns a module's number into a walk through a table, whose matching row calls the GoTo function
 * for that feature.
 */
#include "gameUI/main/layer/JumpControl.h"
#include "gameUI/main/menu/GoTo.h"

static const int kGoodsPage = 1; // of the market

static void ListDungeons(GoTo::DungeonKind kind) {
	// The permission is asked at the moment of the jump; without it the call ends with no window.
	if (GoTo::MayListDungeons()) GoTo::Dungeons(kind);
}

// Rows are matched by the number they hold, not by their position, so their order is free.
static const struct {
	JumpControl::Module module;
	Destination go;
} kModules[] = {
	{JumpControl::kForge, [] { GoTo::Forge(); }},
	{JumpControl::kPets, [] { GoTo::Pets(); }},
	{JumpControl::kWings, GoTo::Wings},
	{JumpControl::kMounts, [] { GoTo::Mounts(); }},
	{JumpControl::kArtifacts, GoTo::Artifacts},
	{JumpControl::kArena, GoTo::Arena},
	{JumpControl::kPetDungeons, [] { ListDungeons(GoTo::kPetDungeons); }},
	{JumpControl::kDungeons, [] { ListDungeons(GoTo::kHeroDungeons); }},
	{JumpControl::kDailyActivities, [] { GoTo::DailyActivities(); }},
	{JumpControl::kGuild, [] { GoTo::Guild(); }},
	{JumpControl::kConvoy, GoTo::Convoy},
	{JumpControl::kMarketGoods, [] { GoTo::Market(kGoodsPage); }},
};

JumpControl* JumpControl::getInstance() {
	static JumpControl one;
	return &one;
}

void JumpControl::FunJumpToModule(int module) {
	// The first matching row ends the search, so a second row for the same module would not be
	// reached.
	for (const auto& row : kModules)
		if (row.module == module) return row.go();
}
