#include "control/Window.h"
#include "gameUI/main/layer/GameLayer.h"

engine::Node* InGameLayer() { return GameLayer::Current(); }

engine::Node* WindowAt(WindowPlace place) { return FindChild<engine::Node>(InGameLayer(), place.tag); }
