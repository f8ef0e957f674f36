/*
 * Yields a null page, and UpdateCangbaoLayer has no effect.
 */
#include "gameUI/activity/daily/CangBaotuPage.h"
#include "engine/Pending.h"

PENDING CangBaotuPage* CangBaotuPage::create() { return nullptr; }
PENDING void CangBaotuPage::UpdateCangbaoLayer() {}
