#pragma once

// The tags of what the main menu holds beside its buttons. Scripts and other windows look some of them up.
namespace MenuChild {

// Children of the menu itself.
enum {
	kMapName = -2,
	kClock = -3,
	kExpBar = -6,
	kPower = -9,
	kTrialBanner = -13,
	kTournamentBanner = -16, // each banner's countdown has the next lower tag
	kServerBossBanner = -18,
	kContestBanner = -20,
	kNearPlayerCard = -30,
	kDiceBoardTimer = 333,
	kHeroLevel = 553,
	kPetLevel = 554,
	kLockIcon = 1011,
	kLockTimer = 1012,
};

// Of its layout's root.
enum {
	kHeroHead = -4,
	kPetHead = -5,
	kRealmDot = -14,
	kPetFrame = 6001,
	kHeroFrame = 6002,
	kPetLevelRing = 6003,
	kHeroLevelRing = 6004,
};

// Of its horizontal menu.
constexpr int kWelfareBackground = 999;

// Of a button.
enum {
	kRedPoint = 21,
	kLifetime = 33, // the countdown at whose end the button goes
	kBadge = 100, // and the next two
	kCounterDot = 111,
	kStatus = 200,
	kCounter = 222,
	kTimer = 333,
	kClaim = 777,
};

}
