#pragma once

// Sends the player to a feature by its number: hints and the scripts' "where to get it" buttons name these.
class JumpControl { // tolua_export
public:
	enum Module {
		kForge = 1,
		kPets,
		kWings,
		kMounts,
		kArtifacts,
		kArena,
		kPetDungeons,
		kDungeons,
		kDailyActivities,
		kGuild,
		kConvoy,
		kMarketGoods
	};
	static JumpControl* getInstance(); // tolua_export
	void FunJumpToModule(int module); // another number does nothing // tolua_export
	void Delete() {} // it holds nothing, and a script may go on using what it has deleted // tolua_export as delete
}; // tolua_export
