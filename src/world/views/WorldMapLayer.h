#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"

// The map of the whole world: a tap on a town carries the player there.
class WorldMapLayer : public LayerEx { // tolua_export
public:
	static constexpr WindowPlace kPlace{46, 10};
	static constexpr int kMarkerTag = 100;
	static WorldMapLayer* create(); // tolua_export
	bool init() override;

private:
	void Travel(int button);
	void ShowCurrentMap();
	void MarkTown(int button);

	WIDGET(Menu, m_dituMenu);
	WIDGET(Sprite, m_mapBg);
}; // tolua_export
