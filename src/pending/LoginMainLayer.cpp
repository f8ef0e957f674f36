/*
 * Swallows the events of the login screen. A failed connection, a repeated login and a notice
 * callback all end here without a change of state or a message to the player.
 */
#include "boot/LoginMainLayer.h"
#include "engine/Pending.h"

// Null, so a caller can't go on to the server list without a test.
PENDING LoginSelectServerLayer* LoginMainLayer::getLoginSelectServerLayer() const { return nullptr; }
PENDING void LoginMainLayer::OnReLoginUpdate() {}
PENDING void LoginMainLayer::OnLoginConnectFail() {}
// Nothing is dispatched: the stream isn't read, and the checks below aren't called from here.
PENDING void LoginMainLayer::DispatchACCNetMsg(qov_Stream&) {}
PENDING void LoginMainLayer::DealMsgCheckHeroName(qov_Stream&) {}
PENDING void LoginMainLayer::DealMsgCheckAcc(qov_Stream&) {}
PENDING void LoginMainLayer::DealMsgZHMMYanZM() {}
PENDING void LoginMainLayer::onLoginNotifyCallBack(LoginNotifyLayer*, int, int) {}
