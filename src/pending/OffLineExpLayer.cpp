#include "gameUI/shop/welfare/OffLineExpLayer.h"
#include "engine/Pending.h"

PENDING OffLineExpLayer* OffLineExpLayer::create() { return nullptr; }
