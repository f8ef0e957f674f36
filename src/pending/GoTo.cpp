/*
 * Turns requests to open a window or walk somewhere into no-ops. The openers that return a LayerEx
 * give null whatever index they get, and the void ones leave the current screen as it is.
 */
#include "gameUI/main/menu/GoTo.h"
#include "data/records/Task.h"
#include "engine/Pending.h"

PENDING LayerEx* GoTo::Hero(int) { return nullptr; }
PENDING LayerEx* GoTo::Bag(int) { return nullptr; }
PENDING LayerEx* GoTo::Pets(int) { return nullptr; }
PENDING LayerEx* GoTo::Market(int) { return nullptr; }
PENDING LayerEx* GoTo::Guild(int) { return nullptr; }
PENDING LayerEx* GoTo::Dungeons(DungeonKind, int) { return nullptr; }
// The answer is yes without any check, though Dungeons itself still returns null.
PENDING bool GoTo::MayListDungeons() { return true; }
PENDING void GoTo::Ranking() {}
PENDING void GoTo::Map() {}
PENDING void GoTo::Forge(int) {}
PENDING void GoTo::Mounts(int) {}
PENDING void GoTo::Wings() {}
PENDING void GoTo::Artifacts() {}
PENDING void GoTo::DailyActivities(int) {}
PENDING void GoTo::Recharge() {}
PENDING void GoTo::HomeOf(int, const char*) {}
PENDING void GoTo::Arena() {}
PENDING void GoTo::DiceBoard() {}
PENDING void GoTo::Quiz() {}
PENDING void GoTo::SevenDays() {}
PENDING void GoTo::MoneyTree() {}
PENDING void GoTo::Trial() {}
PENDING void GoTo::FlyingFairies() {}
PENDING void GoTo::Walk(const Npc&) {}
// The track data comes by value, so this definition needs its complete type, unlike the Npc
// reference above.
PENDING void GoTo::Walk(TaskTrackData) {}
PENDING void GoTo::Convoy() {}
