/*
 * Answers the menu's yes-or-no questions from the stores' present values, so an answer can change
 * with the scene or the player's level.
 */
#include "gameUI/main/menu/MenuRules.h"
#include "data/stores/CAccount.h"
#include "data/stores/CJiaYuan.h"
#include "data/stores/CMainMenu.h"
#include "data/stores/CWorld.h"
#include "data/tables/DataConsts.h"
#include <algorithm>

namespace MenuRules {

// A setting that isn't in the list falls back to 0 and counts as not presented.
bool Was(Presented feature) { return DataConsts::VectorSafeVal(WorldStore().settings, feature, 0) != 0; }

bool IsSet(MenuFlag::Position flag) { return MenuStore().MenuActiveFlags[flag]; }

bool InScene(std::initializer_list<int> kinds) { return std::find(kinds.begin(), kinds.end(), MySceneType()) != kinds.end(); }
bool IsOrdinaryScene() { return MySceneType() == 0; }
bool IsManorOrHome() { return InScene({CHero::kGuildManor, CHero::kHomeYard, CHero::kHomeRoom, CHero::kContest}); }
bool IsOwnServer() { return !IsCrossServer(); }
// The scene alone isn't enough, since a player can stand in someone else's home.
bool IsInOwnHome(CHero::SceneKind part) { return InScene({part}) && Home().ownerId == MyHero().id; }
bool MayHaveGuildButton(int level) { return IsOpen(kGuildGate, level) && !IsManorOrHome(); }

}
