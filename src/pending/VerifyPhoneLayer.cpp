/*
 * Creation yields null, and the setters drop what they get: type, registration data, name and
 * code, close button and waiting time.
 */
#include "boot/VerifyPhoneLayer.h"
#include "engine/Pending.h"

PENDING VerifyPhoneLayer* VerifyPhoneLayer::create() { return nullptr; }
PENDING void VerifyPhoneLayer::setType(int) {}
PENDING void VerifyPhoneLayer::setRegData(const RegisterData&) {}
PENDING void VerifyPhoneLayer::setRealNameAndIDCode(const std::string&, const std::string&) {}
PENDING void VerifyPhoneLayer::SetCloseVisible(bool) {}
PENDING void VerifyPhoneLayer::setCDTime() {}
