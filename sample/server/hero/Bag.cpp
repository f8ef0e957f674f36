// What a player does with his items: use, lock, sort, throw away, make one of several, wear.
#include "net/hero/Bag.h"
#include "data/ItemMgr.h"
#include "net/Common.h"
#include "net/hero/Equipment.h"
#include "net/hero/Forge.h"
#include "sample/server/Events.h"
#include "sample/server/Hero.h"
#include "sample/server/Records.h"
#include "sample/server/Server.h"
#include "sample/server/hero/Gear.h"
#include "sample/server/pet/Pets.h"
#include <algorithm>

namespace sample {

// Carries out what a player asks for his bag and his worn gear, and dresses veterans. The handlers
// look up the slot, check the request, change hero.bag or hero.worn and tell the game. Requests to
// put something on are gathered first and carried out together by PutOn. PlaceOf and Suits read
// place and profession from the kind of a piece, and Swap serves both putting on and taking off.
static constexpr int kGiftBox = 1903, kStrap = 2928;
static constexpr int kMostSlots = 200, kSlotPrice = 10;
static constexpr int kWeaponSlot = 4, kFirstRing = 7, kSecondRing = 8;

// ---- The bag

static void OpenSlots(Hero& hero, int count) {
	// Slots beyond the limit are lost: 195 and 10 more make 200. The game is told the new size,
	// not the increase.
	hero.bag.resize(size_t(std::min(int(hero.bag.size()) + count, kMostSlots)));
	hero.Send(Msg::kHeroValue, Body().Byte(0).Byte(HeroValue::kBagSlots).UInt(int(hero.bag.size())));
}

static void BuySlot(Hero& hero, qov_Stream&) {
	const int slot = int(hero.bag.size());
	// The size is tested before Pay, so a full bag costs no ingots.
	if (slot >= kMostSlots || !Pay(hero, kIngots, kSlotPrice)) return hero.Send(Msg::kBagExtend, Body().Byte(1).Byte(Result::kFailed).Text("No slot can be opened."));
	OpenSlots(hero, 1);
	hero.Send(Msg::kBagExtend, Body().Byte(1).Byte(Result::kDone).Byte(slot));
}

static void Use(Hero& hero, qov_Stream& request) {
	const int slot = request.ReadByte(), count = request.ReadByte();
	const PItem* item = BagItem(hero, slot);
	if (!item || count == 0) return;
	const int id = item->m_id;
	if (RingBell(hero, id)) return;
	if (id != kGiftBox && id != kStrap) return hero.Tip("Nothing happens.");
	// Taken before anything is given, so asking for more than the slot holds has no effect. The id
	// was copied above because the slot may be empty after this.
	if (!TakeFromSlot(hero, slot, count)) return;
	id == kStrap ? OpenSlots(hero, count) : Give(hero, kCoins, 1000 * count);
}

static void Discard(Hero& hero, qov_Stream& request) {
	const int slot = request.ReadByte(), count = request.ReadByte();
	Body body = Body().Byte(BagNews::kDiscarded).Byte(slot).Byte(count);
	hero.Send(Msg::kBag, TakeFromSlot(hero, slot, count) ? body.Byte(Result::kDone) : body.Byte(Result::kFailed).Text("You don't have so many."));
}

template <bool Locks> static void Lock(Hero& hero, qov_Stream& request) {
	const int slot = request.ReadByte();
	PItem* item = BagItem(hero, slot);
	if (!item) return;
	item->m_locked = Locks; // any password will do
	TellSlot(hero, slot);
}

static void Sort(Hero& hero, qov_Stream&) {
	// Orders by id with the empty slots, id 0, at the end. Two empty slots are equal, as the
	// sorting needs.
	const auto isBefore = [](const PItem& one, const PItem& other) { return one.m_id != 0 && (other.m_id == 0 || one.m_id < other.m_id); };
	if (std::is_sorted(hero.bag.begin(), hero.bag.end(), isBefore)) return hero.Send(Msg::kBag, Body().Byte(BagNews::kSorted).Byte(0));
	std::stable_sort(hero.bag.begin(), hero.bag.end(), isBefore);
	hero.Send(Msg::kBag, Body().Byte(BagNews::kSorted).Byte(1).Add(BagList(hero)));
}

static void Compose(Hero& hero, qov_Stream& request) {
	const ItemMgr& rules = *ItemMgr::GetInstance();
	const int slot = request.ReadByte();
	const PItem* item = BagItem(hero, slot);
	if (!item || !rules.IsCompoundItem(*item)) return;
	const int need = rules.GetCompoundItemNum(item->m_id);
	if (item->m_num < need) return hero.Tip("You have too few of them.");
	// The product is given before the parts are taken, so a failure here costs the player nothing.
	if (!GiveItem(hero, rules.GetCompoundItemTargetId(*item))) return hero.Tip("Nothing can be made of them now.");
	TakeFromSlot(hero, slot, need);
}

// ---- What is worn

static int PowerOf(const PItem& piece) { return piece.m_id == 0 ? -1 : ItemMgr::GetInstance()->CalcFTP(piece); }

static int PlaceOf(const Hero& hero, const PItem& piece) {
	static constexpr int kPlaces[] = {0, 1, 2, 3, 5, kFirstRing, 6, 6}; // from kind 31 on, three kinds each
	if (piece.m_type <= 5) return kWeaponSlot;
	// Expects kinds from 31 to 54 here: kind 38 gives 7 / 3 = 2, so place 2. Kinds 46 to 48 are
	// rings, which go to the second place only if what is there is weaker than the first.
	const int place = kPlaces[(piece.m_type - 31) / 3];
	return place == kFirstRing && PowerOf(hero.worn[kSecondRing]) < PowerOf(hero.worn[kFirstRing]) ? kSecondRing : place;
}

static constexpr int kProfessions[] = {1, 2, 5}; // in this order stand the kinds of gear

static bool Suits(const Hero& hero, const PItem& piece) {
	static constexpr int kForAll = 52;
	// A weapon's kind is the number of its profession. Other gear goes by the remainder: kind 38
	// gives 7 % 3 = 1, which is profession 2.
	const bool isOfProfession = piece.m_type == kForAll || hero.profession == (piece.m_type <= 5 ? piece.m_type : kProfessions[(piece.m_type - 31) % 3]);
	return isOfProfession && piece.m_roleLevel <= hero.level;
}

static void Swap(Hero& hero, int place, int slot) {
	// The old piece lands in the slot that the new one leaves, so changing gear needs no free
	// slot.
	std::swap(hero.worn[place], hero.bag[size_t(slot)]);
	hero.Send(Msg::kEquipUpdate, Body().Byte(place).Add(ItemRecord(hero.worn[place])));
	TellSlot(hero, slot);
	TellStats(hero);
}

namespace {
struct Dressing {
	std::vector<int> slots; // asked for since the last step
};
}

// One piece is the player's wish. Several are all that he carries: the game wants the best of them.
static void PutOn(Hero& hero) {
	// Emptying the list lets the next request schedule a new step.
	const std::vector<int> slots = std::exchange(hero.State<Dressing>().slots, {});
	for (int slot : slots) {
		const PItem* piece = BagItem(hero, slot);
		if (!piece || !piece->IsEquip()) continue;
		const int place = PlaceOf(hero, *piece);
		const bool suits = Suits(hero, *piece);
		// Compared with what is worn at this moment, so of several pieces for one place the best
		// stays on. Those passed over get no answer, while a single piece is put on even if it is
		// weaker.
		if (slots.size() > 1 && !(suits && PowerOf(*piece) > PowerOf(hero.worn[place]))) continue;
		Body body = Body().Byte(WearOp::kPutOn).Byte(slot).Byte(place);
		if (suits) Swap(hero, place, slot);
		hero.Send(Msg::kWearEquip, suits ? body.Byte(Result::kDone) : body.Byte(Result::kFailed).Text("That isn't made for you."));
	}
}

static void AskToPutOn(Hero& hero, qov_Stream& request) {
	std::vector<int>& slots = hero.State<Dressing>().slots;
	// Only the first request schedules PutOn, so the test has to come before the slot is added.
	if (slots.empty()) hero.server->After(0, [&hero] { PutOn(hero); });
	slots.push_back(request.ReadByte());
}

static void TakeOff(Hero& hero, qov_Stream& request) {
	const int place = request.ReadByte();
	if (place >= Hero::kWornSlots || hero.worn[place].m_id == 0) return;
	// With no empty slot the search ends at the size of the bag, which the test below takes as
	// full.
	const int slot = int(std::find_if(hero.bag.begin(), hero.bag.end(), [](const PItem& item) { return item.m_id == 0; }) - hero.bag.begin());
	Body body = Body().Byte(WearOp::kTakeOff).Byte(place);
	if (slot == int(hero.bag.size())) return hero.Send(Msg::kWearEquip, body.Byte(Result::kFailed).Text("Your bag is full."));
	Swap(hero, place, slot);
	hero.Send(Msg::kWearEquip, body.Byte(Result::kDone).Byte(slot));
}

// The search stops before the last entry, so an unknown profession counts as the last kind and the
// index stays within the tables.
static int KindOf(const Hero& hero) { return int(std::find(std::begin(kProfessions), std::end(kProfessions) - 1, hero.profession) - std::begin(kProfessions)); }

// Better than the pieces in a veteran's bag, so that none of those is suggested.
void Dress(Hero& hero) {
	constexpr int kStrengthened = 7, kFineWeapons[] = {1011, 1018, 1015}, kFirstPieces[] = {1031, 1037, 1043, 1049, 1055, 1061, 1061, 1067}; // two rings
	const int kind = KindOf(hero);
	std::vector<int> ids{kFineWeapons[kind]};
	// The kinds lie two ids apart: for kind 1, 1031 becomes 1033.
	for (int first : kFirstPieces) ids.push_back(first + 2 * kind);
	for (int id : ids) {
		const PItem piece = AtLevel(MakeItem(id), kStrengthened);
		// Fills empty places and leaves worn pieces alone. The second ring goes to the other place
		// because PlaceOf now finds that one weaker.
		if (PItem& worn = hero.worn[PlaceOf(hero, piece)]; worn.m_id == 0) worn = piece;
	}
}

int PlainWeapon(const Hero& hero) {
	constexpr int kPlainWeapons[] = {1001, 1008, 1005};
	return kPlainWeapons[KindOf(hero)];
}

static const On<BecameVeteran> kDresses{Dress};

static const Answers kBag{
	{Msg::kBag, BagOp::kDiscard, Discard},
	{Msg::kBag, BagOp::kUse, Use},
	{Msg::kBag, BagOp::kLock, Lock<true>},
	{Msg::kBag, BagOp::kUnlock, Lock<false>},
	{Msg::kBag, BagOp::kSort, Sort},
	{Msg::kBagExtend, BuySlot},
	{Msg::kForgeCompose, ComposeOp::kCompose, Compose},
	{Msg::kWearEquip, WearOp::kPutOn, AskToPutOn},
	{Msg::kWearEquip, WearOp::kTakeOff, TakeOff},
};

}
