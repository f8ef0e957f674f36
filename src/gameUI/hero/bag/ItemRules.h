#pragma once
#include <array>

struct PItem;

// What can be done with an item. None of this touches a node.

// An item of the bag as the player saw it. The server may put another into its slot at any time, so a request asks first.
struct SeenItem {
	int slot = -1, id = 0;

	static SeenItem At(int slot); // whatever is there now
	const PItem* InBag() const; // null for an empty slot, for none, and once it holds another item; don't keep it
	bool MayTake(int count) const; // whether a request that takes so many of it may go out
	// The same, and they count as gone from now on.
	//   if (m_seen.Take(count)) MsgDealMgr::QueryDiscardItem(m_seen.slot, count);
	bool Take(int count) const;
};

struct ItemUse {
	enum Action {
		kUseOne,
		kAskCount,
		kAskPairs, // each one consumes another item
		kWear,
		kRefuse,
		kFoundGuild,
		kRename,
		kChangeSex,
		kLoudspeaker,
	};
	Action action;
	int value = 0; // the text of a refusal, the mode of the name's dialog, or the other item of a pair

	bool operator==(const ItemUse& other) const { return action == other.action && value == other.value; }
};
ItemUse UseInBagPage(const PItem& item);
ItemUse UseInPopup(const PItem& item);

int WhyNotDiscard(const PItem& item); // a text id; 0 when nothing speaks against it

// Where an item's popup stands. Scripts pass these numbers.
struct ItemContext {
	enum Context {
		kWorn = 1,
		kBag = 2,
		kSelling = 3,
		kBuying = 4,
		kPuttingInGear = 5,
		kMail = 6,
		kView = 7,
		kShopSelling = 8,
		kPuttingIn = 9,
		kTrade = 10,
		kChat = 11,
		kReward = 12,
		kBuff = 21,
	};
};

// What a button of the popup does. Scripts pass these numbers too.
namespace ItemOption {
enum Id {
	kNone,
	kWear,
	kForge,
	kUse,
	kRepair,
	kRecord,
	kUseOnPet,
	kLearn,
	kCompose,
	kBind,
	kLock,
	kUnlock,
	kDiscard,
	kTakeOff,
	kSell,
	kBuy,
	kPutIn,
	kAttach,
	kSellToShop,
	kDisplay,
	kClaim,
	kCount
};
}
using ItemOptions = std::array<ItemOption::Id, 9>; // by button: six round ones, three with captions
ItemOptions OptionsOf(const PItem& item, int context);
