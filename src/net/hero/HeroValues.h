#pragma once

class GameLayer;
class qov_Stream;

// The hero's attributes and money, one a message.
namespace HeroValue {
enum Type {
	kPrestige = 1,
	kPotential = 6, // skill points
	kCultivation = 7,
	kExp = 8, // what he has gained
	kLife = 9,
	kMostLife = 10,
	kAttack = 13,
	kSpeed = 14,
	kDefence = 15,
	kFirstBase = 16, // what items can require
	kLastBase = 20,
	kCoins = 26,
	kIngots = 27,
	kMagic = 28,
	kHit = 29,
	kAvoid = 30,
	kCombo = 33,
	kCritical = 34,
	kCounter = 35,
	kAttackCounter = 36,
	kMagicCounter = 37,
	kMagicCritical = 38,
	kMerit = 39,
	kDuels = 40,
	kStamina = 42,
	kAttackCritical = 43,
	kBoundIngots = 46,
	kTitle = 48,
	kTitleValue = 49,
	kPower = 50,
	kBagSlots = 51,
	kBagProgress = 52, // towards the next slot of the bag
	kReflect = 53,
	kCutHurt = 54,
	kParry = 55,
	kBlock = 56,
	kTenacity = 57,
	kBoundCoins = 58,
	kShopPoints = 59, // of the arena's shop
	kEscort = 60,
	kWeaponLight = 61,
	kContribution = 62, // to the guild
};
}

namespace MsgDealMgr { // tolua_export
// What changed: 1 the level, 0 the experience alone, 6 the fight power (the difference stands in CHero::powerUpdate), -1 anything else.
int DealMsgUpdateHeroData(GameLayer* layer, qov_Stream& body); // tolua_export
} // tolua_export
