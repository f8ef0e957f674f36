#pragma once
#include "control/Window.h"

class qov_hero;
struct HeroData;
struct PlantGuard;
struct TaskTrackData;

// The map and everybody on it. Positions count from its top.
class GameMap : public engine::Node {
public:
	static constexpr WindowPlace kPlace{11, 1};

	static qov_hero* MyHeroNode(); // the player's own character; null without a map

	const HeroData& GetHeroData() const; // the player, as he was when he came here
	void PlaceHero(engine::Point at); // at once; his followers and the camera go with him
	void AutoPath(TaskTrackData& target, bool changeCity);
	void ClearAllMonster();
	void ClearAllNPC();
	void SetFightMode(bool on);
	void UpdataFollowPet();
	bool CanHideNearPlayer() const; // the scene always shows them
	void CheckHeroWeaponEffect();
	float FindNearestPath(engine::Point around, engine::Point& cell) const; // the nearest free cell beside that point, in cells
	void SetNpcLogo(int npcId, int logo);
	void SetNpcState(int npcId, int state);
	void StopNearPleayerShow(bool hide);
	void UpdateJiaYuanGuard(const HeroData& hero);
	void UpdatePlantGuard(const PlantGuard& guard);
};
