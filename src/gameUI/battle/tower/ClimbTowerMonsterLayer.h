#pragma once
#include "control/Window.h"
#include "gameUI/battle/tower/TowerPanel.h"

struct TowerFloor;

// A floor of the tower: its monster, and the next one's above it.
class ClimbTowerMonsterLayer : public TowerPanel {
public:
	static constexpr WindowPlace kPlace{67, 10};
	static ClimbTowerMonsterLayer* create(); // it asks for the floor
	bool init() override;
	void ShowFloor(const TowerFloor& floor);

private:
	void ShowMonsters(const TowerFloor& floor);
	void SelMonster(int monster);
	void SceneTouched(engine::Point point) override;

	void OpenLords();
	void Challenge();
	void OnLeftTimeCallback() { m_isJustChallenged = false; }
	void AskToReset();
	void ResetCallback();
	void SecondAction();

	int m_floor = 0, m_attemptsLeft = 0, m_monsters = 0;
	int m_selected = 0;
	bool m_isJustChallenged = false;
};
