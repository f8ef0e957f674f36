#include "boot/ResourceLoadLayer.h"
#include "engine/Pending.h"

PENDING ResourceLoadLayer* ResourceLoadLayer::create() { return nullptr; }
