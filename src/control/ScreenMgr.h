#pragma once
#include "engine/Singleton.h"
#include "engine/Types.h"

// Turns points of the 960 x 640 design into points of the window.
class ScreenMgr : public Singleton<ScreenMgr> {
public:
	engine::Point GetRelativePointByCenterUI(engine::Point point) const;
};
