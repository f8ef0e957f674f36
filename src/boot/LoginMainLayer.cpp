#include "boot/LoginMainLayer.h"

LoginMainLayer* LoginMainLayer::create() { return engine::Create<LoginMainLayer>(); }
