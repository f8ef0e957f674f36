#include "control/Window.h"
#include "gameUI/main/layer/GameLayer.h"

engine::Node* InGameLayer() { return GameLayer::Current(); }
