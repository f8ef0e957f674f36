/*
 * Whatever number it is given, create returns null.
 */
#include "boot/gameShareShowLayer.h"
#include "engine/Pending.h"

PENDING gameShareShowLayer* gameShareShowLayer::create(int) { return nullptr; }
