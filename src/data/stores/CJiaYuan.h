#pragma once
#include "data/records/Plant.h"
#include "shell/helpers/AwaitedAnswer.h"
#include <string>
#include <vector>

// The home on screen.
class CJiaYuan {
public:
	int ownerId = 0;
	int coupleId = 0; // 0 and less: none
	int level = 0;
	std::string name;
	std::vector<int> guardHeroIds;
	std::vector<PlantArea> areas;
	std::vector<PlantGuard> guards;
	std::vector<HeroData> guardHeroes;
	std::vector<PlantFurniture> furniture;
	bool isDecorating = false; // furniture can be moved
	AwaitedAnswer newPlot; // tells what the next one costs

	int findGuard(int id) const;
	void UpdatePlantGuard(int id, const PlantGuard& guard);
	void insertGuard(const HeroData& hero);
	void ClearAllPlantData();
	void ClearAllFurnitureData() { furniture.clear(); }
};

CJiaYuan& Home();
