#pragma once
#include "control/Window.h"
#include "data/records/Tower.h"
#include "gameUI/battle/tower/TowerPanel.h"

// The lords of the tower, whose seats the player can fight for.
class ClimbTowerBazhuLayer : public TowerPanel {
public:
	static constexpr WindowPlace kPlace{63, 10};
	static ClimbTowerBazhuLayer* create(); // it asks for the seats
	bool init() override;
	void setPriority(int priority) override { TowerPanel::setPriority(priority - 1); } // before the buttons of the panel below
	void ShowSeats(std::vector<TowerSeat> seats); // no more than TowerSeat::kCount

private:
	void ShowSeat(int seat);
	void SceneTouched(engine::Point point) override;
	void AskToTakeSeat();
	void ReskCallBack();

	std::vector<TowerSeat> m_seats;
	int m_selected = 0;
	int m_asked = 0; // new seats may come while the question is open
};
