#pragma once
#include "control/Window.h"

struct HeroData;
struct PlantGuard;

// The map and everybody on it. Positions count from its top.
class GameMap : public engine::Node {
public:
	static constexpr WindowPlace kPlace{11, 1};

	bool CanHideNearPlayer() const; // the scene always shows them
	void CheckHeroWeaponEffect();
	float FindNearestPath(engine::Point around, engine::Point& cell) const; // the nearest free cell beside that point, in cells
	void SetNpcLogo(int npcId, int logo);
	void SetNpcState(int npcId, int state);
	void StopNearPleayerShow(bool hide);
	void UpdateJiaYuanGuard(const HeroData& hero);
	void UpdatePlantGuard(const PlantGuard& guard);
};
