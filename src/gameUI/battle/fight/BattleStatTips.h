#pragma once
#include "control/Window.h"
#include "engine/Clip.h"
#include <string>
#include <vector>

class qov_Stream;
struct BattleRewards;

// What a battle has brought, line by line.
class BattleStatTips : public engine::ClipBox {
public:
	static constexpr WindowPlace kPlace{59, 9};
	static BattleStatTips* create();
	bool init() override;

	// Lines wait until the battle is over. The first stands lowest.
	void AddLine(const std::string& line) { m_queue.push_back(line); }
	void AddRewards(const BattleRewards& rewards);
	void StartPlay();

	void AddReward(qov_Stream& body);
	void DealReward(qov_Stream& body); // the same, shown at once
	void Clear();

private:
	std::vector<std::string> m_queue;
	engine::RefPtr<engine::Node> m_holder; // of the lines that are shown
};
