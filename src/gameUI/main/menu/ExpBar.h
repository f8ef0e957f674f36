#pragma once
#include "engine/Sprite.h"

// The hero's experience along the lower edge. It fills up to what he has gained, and runs through once for each new level.
class ExpBar : public engine::Sprite {
public:
	static ExpBar* create();
	bool init() override;

	void Show(int level, float fraction); // the first time at once; later after stars have flown there
	void StartFilling();

private:
	void Fill(float dt);

	int m_level = 0;
	int m_levelUps = 0; // whole fills that are still to come
	float m_shown = 0;
	float m_target = -1; // nothing is shown yet
	bool m_isAnimating = false;
};
