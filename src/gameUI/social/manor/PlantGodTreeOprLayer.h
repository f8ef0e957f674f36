#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"
#include "shell/helpers/AwaitedAnswer.h"

struct PlantGodTree;

// The tree of the player's own manor: how it grows, who has prayed, and the two prayers.
class PlantGodTreeOprLayer : public LayerEx {
public:
	static constexpr WindowPlace kPlace{201, 10};
	static PlantGodTreeOprLayer* create();
	bool init() override;

	void UpdateLayerInfo(const PlantGodTree& tree);
	void PrayerAnswered() { m_prayer.Came(); }

private:
	void ShowGrowth(float ratio);
	void Close() { removeFromParent(); }
	void AskToPray();
	void PrayGodTree(); // the paid way
	void PrayForFree();

	WIDGET(Menu, m_anjianMenu);
	int m_paidPrayers = 0, m_price = 0;
	AwaitedAnswer m_prayer; // the next one has another price
};
