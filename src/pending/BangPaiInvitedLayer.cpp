/*
 * Yields a null layer, and both LoadData overloads, for invitations and for heroes, ignore the
 * list they receive.
 */
#include "gameUI/social/team/BangPaiInvitedLayer.h"
#include "engine/Pending.h"

PENDING BangPaiInvitedLayer* BangPaiInvitedLayer::create() { return nullptr; }
PENDING void BangPaiInvitedLayer::LoadData(const std::vector<FactionInviteInfo>&) {}
PENDING void BangPaiInvitedLayer::LoadData(const std::vector<BrifHeroInfo>&) {}
