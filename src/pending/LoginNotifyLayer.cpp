/*
 * Makes no notice: create returns null, and the callback isn't stored, so it can't fire from here.
 */
#include "boot/LoginNotifyLayer.h"
#include "engine/Pending.h"

PENDING LoginNotifyLayer* LoginNotifyLayer::create() { return nullptr; }
PENDING void LoginNotifyLayer::SetCallBack(const engine::Callback<LoginNotifyLayer*, int, int>&) {}
PENDING void LoginNotifyLayer::SetLogAnnounceText(const std::string&, int) {}
