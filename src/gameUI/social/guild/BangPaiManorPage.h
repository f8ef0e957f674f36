#pragma once
#include "control/LayerEx.h"

struct FactionZoneInfo;

// How the guild's manor stands, and the way there.
class BangPaiManorPage : public LayerEx {
public:
	static constexpr int kTag = 502; // in the guild window
	static constexpr int kNotesTag = 111, kPlantsTag = 222;
	static BangPaiManorPage* create();
	bool init() override;

	void UpdateLayerInfo(const FactionZoneInfo& manor);

private:
	void Enter();

	WIDGET(Menu, m_bangpaiMenu);
};
