#pragma once
#include "control/kit/Gates.h"
#include "data/stores/CHero.h"
#include "gameUI/main/menu/MenuButtons.h"
#include <initializer_list>

// What the main menu asks before it shows a button.
namespace MenuRules {

constexpr Gate kGuildGate{22601}, kFlowerFairyGate{22619}, kPetDungeonGate{22620};
constexpr Gate kImproveGate{22622}, kHookGate{22623}, kArenaGate{22624}, kRingGate{22625}, kDonationGate{22626};
constexpr Gate kOfflineExpGate{22630}, kArtifactGate{22631}, kWelfareGate{22634};
constexpr Gate kSevenDaysGate{22639}, kLevelRewardGate{22640}, kExchangeGate{22641}, kSignInGate{22642}, kStageGoalGate{22644};
constexpr Gate kFestivalGate{22650}, kCardsGate{22651}, kSpiritBeastGate{22654}, kAssistPetGate{22655}, kSwornGate{22656};

// The server's settings that say that a feature has been presented to the player. It is his from then on, whatever its gate says.
enum Presented {
	kMountsPresented = 50,
	kHookPresented = 51,
	kArenaPresented = 52,
	kDungeonsPresented = 53,
	kForgePresented = 54,
	kPetDungeonsPresented = 57,
	kDailyActivitiesPresented = 58,
	kWelfarePresented = 59
};
bool Was(Presented feature);

constexpr int kChannelWithForum = 336;

bool IsSet(MenuFlag::Position flag);

bool InScene(std::initializer_list<int> kinds); // CHero::SceneKind
bool IsOrdinaryScene();
bool IsManorOrHome(); // or the contest's ground
bool IsOwnServer();
bool IsInOwnHome(CHero::SceneKind part);
bool MayHaveGuildButton(int level);

}
