#include "boot/LoginMainLayer.h"
#include "engine/Pending.h"

PENDING void LoginMainLayer::onLoginNotifyCallBack(LoginNotifyLayer*, int, int) {}
