#pragma once
#include "engine/Singleton.h"
#include "engine/Types.h"

namespace engine {
class Node;
}

// Screens are designed on 960 x 640 points; the window is as high, and as wide or wider. What stands near an edge keeps its
// distance to that edge, what stands in the middle its distance to the middle.
class ScreenMgr : public Singleton<ScreenMgr> { // tolua_export
public:
	static ScreenMgr* GetInstance() { return Singleton::GetInstance(); } // tolua_export
	static void FreeInstance() { Singleton::FreeInstance(); } // tolua_export

	engine::Point GetRelativePoint(engine::Point point) const; // tolua_export
	engine::Point GetRelativePoint_DefRight(engine::Point point) const; // tolua_export
	engine::Point GetRelativePoint_DefLeft(engine::Point point) const; // tolua_export
	engine::Point GetRelativePoint_DefMiddle(engine::Point point) const; // tolua_export
	float GetRelativeX_DefMiddle(float x) const; // tolua_export
	// A point of a centred 960 x 640 panel.
	engine::Point GetRelativePointByCenterUI(engine::Point point) const; // tolua_export
	// As GetRelativePoint; what stands exactly in the design's middle stays where it is.
	void ConvertNodePoint(engine::Node* node) const; // tolua_export
	void ConvertNodePoint(engine::Node* node, engine::Point point) const; // tolua_export
}; // tolua_export
