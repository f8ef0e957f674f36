#pragma once
#include "control/Window.h"
#include "engine/Label.h"
#include "engine/Sprite.h"
#include <array>
#include <vector>

// A world boss on top of the screen: head, name, life and buffs. Its life is three bars on one another, a third each.
class BossHpBar : public engine::Sprite {
public:
	static constexpr WindowPlace kPlace{217, 0}; // who shows it gives it its z
	static BossHpBar* create();
	bool init() override;

	void ShowBoss(int head, const std::string& name);
	void ShowLife(int hp, int hpMax);
	void ShowBuffs(const std::vector<int>& buffs);

	static constexpr size_t kBars = 3;
	static std::array<float, kBars> Fills(int hp, int hpMax); // the lowest first
	static std::string LifeText(int hp, int hpMax);

private:
	void OnClickBuffCallBack(engine::Node* button);

	engine::RefPtr<engine::Sprite> m_bars[kBars];
	engine::RefPtr<engine::Label> m_name, m_life;
	int m_head = -1;
};
