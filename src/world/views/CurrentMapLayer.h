#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"
#include "world/views/MapOverview.h"

class CurrentMapClip;
class ObjScrollCell;

// The small map of the player's scene, and a list of who is there. A tap on either makes him walk.
class CurrentMapLayer : public LayerEx { // tolua_export
public:
	static constexpr WindowPlace kPlace{45, 10};
	enum Piece { // tags
		kArrowUp = 1,
		kArrowDown,
		kArrowLeft,
		kArrowRight,
		kList
	};
	static CurrentMapLayer* create(); // tolua_export
	bool init() override;

	CurrentMapClip* getCurClip() const;
	void UpdateHeroPos(engine::Point cell);
	void DisableWorldMap(); // in scenes that can't be left that way

private:
	void AddArrows(engine::Point corner, engine::Size window);
	void arrowShow(int direction, bool upOrLeft, bool downOrRight);
	void AddList();
	void FillRow(ObjScrollCell* row, int index);
	void rightListCallBack(int index);
	void ShowWorldMap();

	WIDGET(Menu, m_dituMenu);
	WIDGET(Node, m_ditubg);
	WIDGET(Node, m_mapbg);
	std::vector<MapSight> m_sights;
}; // tolua_export
