#pragma once
#include "engine/Node.h"
#include <string>

// A character on the map.
class qov_hero : public engine::Node {
public:
	void UpdateGender(int sex);
	void UpdateHeroName();
	void UpdateFactionName(const std::string& name, int rankType, int heroId, int factionId);

	void SetTeamId(int id);
	void SetLeader(qov_hero* leader);
	void RemoveAllFollow();
	void BreakConvoyCheck(); // offers to stop another player's escort
};
