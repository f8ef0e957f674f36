/*
 * Returns null for the window; list updates and the first-entry flag are ignored.
 */
#include "gameUI/social/friends/SocialMainLayer.h"
#include "engine/Pending.h"

PENDING SocialMainLayer* SocialMainLayer::create() { return nullptr; }
PENDING void SocialMainLayer::UpdateSocialList(int) {}
PENDING void SocialMainLayer::SetFirstEnter(bool) {}
