/*
 * Accepts the start-up, login and token calls and does nothing with them, so no callback or
 * listener passed here is kept or called.
 */
#include "boot/GameProxy.h"
#include "engine/Pending.h"

PENDING void GameProxy::Init(InitCallBack*) {}
PENDING void GameProxy::SetUserListener(JorvUserListener*) {}
PENDING void GameProxy::Login(const char*) {}
PENDING void GameProxy::releaseResource() {}
PENDING void SetQUIBUidAndToken(const std::string&, const std::string&) {}
