/*
 * Returns a null page and ignores the players found.
 */
#include "gameUI/social/friends/SerchPlayerPage.h"
#include "engine/Pending.h"

PENDING SerchPlayerPage* SerchPlayerPage::create() { return nullptr; }
PENDING void SerchPlayerPage::LoadPlayer(const std::vector<FriendsData>&) {}
