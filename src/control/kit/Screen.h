#pragma once
#include "control/ScreenMgr.h"

// A point of the 960 x 640 design, on the window (ScreenMgr.h).
inline engine::Point OnScreen(engine::Point design) { return ScreenMgr::GetInstance()->GetRelativePoint(design); } // goes with the nearer edge
inline engine::Point AtLeft(engine::Point design) { return ScreenMgr::GetInstance()->GetRelativePoint_DefLeft(design); }
inline engine::Point AtRight(engine::Point design) { return ScreenMgr::GetInstance()->GetRelativePoint_DefRight(design); }
inline engine::Point InMiddle(engine::Point design) { return ScreenMgr::GetInstance()->GetRelativePoint_DefMiddle(design); }
