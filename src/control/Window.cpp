#include "control/Window.h"
#include "gameUI/main/GameLayer.h"

engine::Node* InGameLayer() { return GameLayer::Current(); }
