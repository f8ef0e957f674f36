/*
 * Holds the fixed table of team targets and makes the texts for their level range and for player
 * names across servers.
 */
#include "gameUI/social/team/TeamRules.h"
#include "data/Texts.h"
#include "data/stores/CAccount.h"
#include "data/stores/CHero.h"

static constexpr int kTextAnyLevel = 26721;
static constexpr int kNearLevels = 10;

const TeamTarget& TeamTarget::Of(int target) {
	static constexpr TeamTarget kTargets[kCount] = {{25019, 27113, false}, {25020, 27114, true}, {25021, 27115, false}, {25022, 27116, false}};
	// A number outside 0 to 3, such as -1 or 4, falls back to the first target.
	return kTargets[target >= 0 && target < kCount ? target : 0];
}

// For a target that wants near levels, level 50 gives "40--60".
std::string TeamTarget::Levels(int level) const { return wantsNearLevels ? Format("%d--%d", level - kNearLevels, level + kNearLevels) : Str(kTextAnyLevel); }

std::string NameWithServer(const HeroData& player) {
	// serverId decides whether the player is a guest, but serverNum is the number shown.
	const bool isGuest = IsCrossServer() && player.serverId != MyHero().serverId;
	return isGuest ? Format("s%d.%s", player.serverNum, player.name) : player.name;
}
