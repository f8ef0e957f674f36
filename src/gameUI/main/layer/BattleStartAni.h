#pragma once
#include "control/Window.h"

// Two bands close over the map, a blade cuts the title in two, and they open on the battle. It removes itself.
class BattleStartAni : public engine::Node {
public:
	static constexpr WindowPlace kPlace{12000, 12000};
	static BattleStartAni* create();
	bool init() override;

private:
	engine::Node* AddBand(engine::Point from, engine::Point to);
	engine::Node* AddHidden(const char* picture, engine::Point at, int z);
	void Cut();
	void End() { removeFromParent(); }

	engine::RefPtr<engine::Node> m_upperBand, m_lowerBand, m_upperTitle, m_lowerTitle, m_blade;
};
