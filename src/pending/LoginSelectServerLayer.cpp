/*
 * Ignores refreshes of the server selection screen's buttons and code timer. The two methods that
 * would show a layer open none and drop their strings.
 */
#include "boot/LoginSelectServerLayer.h"
#include "engine/Pending.h"

PENDING void LoginSelectServerLayer::updateBindPhoneBtnState() {}
PENDING void LoginSelectServerLayer::updateRealNameBtn() {}
PENDING void LoginSelectServerLayer::updateGetCheckCodeTime() {}
PENDING void LoginSelectServerLayer::showModifyPasswordLayer(const std::string&) {}
PENDING void LoginSelectServerLayer::showModifyBindVerifyPhoneCodeLayer(const std::string&, const std::string&) {}
