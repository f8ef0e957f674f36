#pragma once
#include "world/manor/Landmark.h"

// The tree of a manor: its guild prays there, others rob it.
class PlantGodTreeNode : public Landmark {
public:
	static PlantGodTreeNode* create();
	PlantGodTreeNode() : Landmark({-125, 0, 250, 250}) {}
	void InitData(const std::string& guildName, int level);
	void UpdateData(const std::string& guildName, int level);

	void Rob(); // the request
};
