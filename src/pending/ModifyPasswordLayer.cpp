/*
 * Returns a null layer; a phone number set here isn't stored.
 */
#include "boot/ModifyPasswordLayer.h"
#include "engine/Pending.h"

PENDING ModifyPasswordLayer* ModifyPasswordLayer::create() { return nullptr; }
PENDING void ModifyPasswordLayer::setPhoneNum(const std::string&) {}
