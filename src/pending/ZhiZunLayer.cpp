/*
 * The create call returns null, so test it before adding the layer.
 */
#include "gameUI/shop/vip/ZhiZunLayer.h"
#include "engine/Pending.h"

PENDING ZhiZunLayer* ZhiZunLayer::create() { return nullptr; }
