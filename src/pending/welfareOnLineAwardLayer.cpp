/*
 * The create call returns null, so there is no layer to show.
 */
#include "gameUI/shop/welfare/welfareOnLineAwardLayer.h"
#include "engine/Pending.h"

PENDING welfareOnLineAwardLayer* welfareOnLineAwardLayer::create() { return nullptr; }
