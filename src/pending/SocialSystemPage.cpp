/*
 * Returns null, so no page can be added.
 */
#include "gameUI/social/friends/SocialSystemPage.h"
#include "engine/Pending.h"

PENDING SocialSystemPage* SocialSystemPage::create() { return nullptr; }
