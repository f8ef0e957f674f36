// What a player does with his items: use, lock, sort, throw away, make one of several, wear.
#include "net/Bag.h"
#include "data/ItemMgr.h"
#include "net/Common.h"
#include "net/Equipment.h"
#include "sample/server/Events.h"
#include "sample/server/Hero.h"
#include "sample/server/Records.h"
#include "sample/server/Server.h"
#include "sample/server/hero/Gear.h"
#include <algorithm>

namespace sample {

static constexpr int kGiftBox = 1903, kStrap = 2928;
static constexpr int kMostSlots = 200, kSlotPrice = 10;
static constexpr int kOpenSlots = 51; // of a hero's values
static constexpr int kWeaponSlot = 4, kFirstRing = 7, kSecondRing = 8;

// ---- The bag

static void OpenSlots(Hero& hero, int count) {
	hero.bag.resize(size_t(std::min(int(hero.bag.size()) + count, kMostSlots)));
	hero.Send(Msg::kHeroValue, Body().Byte(0).Byte(kOpenSlots).UInt(int(hero.bag.size())));
}

static void BuySlot(Hero& hero, qov_Stream&) {
	const int slot = int(hero.bag.size());
	if (slot >= kMostSlots || !Pay(hero, kIngots, kSlotPrice)) return hero.Send(Msg::kBagExtend, Body().Byte(1).Byte(Result::kFailed).Text("No slot can be opened."));
	OpenSlots(hero, 1);
	hero.Send(Msg::kBagExtend, Body().Byte(1).Byte(Result::kDone).Byte(slot));
}

static void Use(Hero& hero, qov_Stream& request) {
	const int slot = request.ReadByte(), count = request.ReadByte();
	const PItem* item = BagItem(hero, slot);
	if (!item || count == 0) return;
	const int id = item->m_id;
	if (id != kGiftBox && id != kStrap) return hero.Tip("Nothing happens.");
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
	if (!GiveItem(hero, rules.GetCompoundItemTargetId(*item))) return hero.Tip("Nothing can be made of them now.");
	TakeFromSlot(hero, slot, need);
}

// ---- What is worn

static int PlaceOf(const Hero& hero, const PItem& piece) {
	static constexpr int kPlaces[] = {0, 1, 2, 3, 5, kFirstRing, 6, 6}; // from kind 31 on, three kinds each
	if (piece.m_type <= 5) return kWeaponSlot;
	const int place = kPlaces[(piece.m_type - 31) / 3];
	return place == kFirstRing && hero.worn[kFirstRing].m_id != 0 && hero.worn[kSecondRing].m_id == 0 ? kSecondRing : place;
}

static bool Suits(const Hero& hero, const PItem& piece) {
	static constexpr int kProfessions[] = {1, 2, 5}, kForAll = 52;
	return piece.m_type == kForAll || hero.profession == (piece.m_type <= 5 ? piece.m_type : kProfessions[(piece.m_type - 31) % 3]);
}

static void Swap(Hero& hero, int place, int slot) {
	std::swap(hero.worn[place], hero.bag[size_t(slot)]);
	hero.Send(Msg::kEquipUpdate, Body().Byte(place).Add(ItemRecord(hero.worn[place])));
	TellSlot(hero, slot);
	TellStats(hero);
}

static void PutOn(Hero& hero, qov_Stream& request) {
	const int slot = request.ReadByte();
	const PItem* piece = BagItem(hero, slot);
	if (!piece || !piece->IsEquip()) return;
	const int place = PlaceOf(hero, *piece);
	Body body = Body().Byte(WearOp::kPutOn).Byte(slot).Byte(place);
	if (!Suits(hero, *piece) || piece->m_roleLevel > hero.level) return hero.Send(Msg::kWearEquip, body.Byte(Result::kFailed).Text("That isn't made for you."));
	Swap(hero, place, slot);
	hero.Send(Msg::kWearEquip, body.Byte(Result::kDone));
}

static void TakeOff(Hero& hero, qov_Stream& request) {
	const int place = request.ReadByte();
	if (place >= Hero::kWornSlots || hero.worn[place].m_id == 0) return;
	const int slot = int(std::find_if(hero.bag.begin(), hero.bag.end(), [](const PItem& item) { return item.m_id == 0; }) - hero.bag.begin());
	Body body = Body().Byte(WearOp::kTakeOff).Byte(place);
	if (slot == int(hero.bag.size())) return hero.Send(Msg::kWearEquip, body.Byte(Result::kFailed).Text("Your bag is full."));
	Swap(hero, place, slot);
	hero.Send(Msg::kWearEquip, body.Byte(Result::kDone).Byte(slot));
}

// Better than the pieces in a veteran's bag, so that none of those is suggested.
void Dress(Hero& hero) {
	constexpr int kStrengthened = 7;
	const int kind = hero.profession == 5 ? 2 : (hero.profession == 2 ? 1 : 0);
	for (int id : {1010 + hero.profession, 1031 + kind, 1034 + kind, 1037 + kind, 1040 + kind, 1043 + kind, 1046 + kind, 1046 + kind, 1049 + kind}) {
		PItem piece = MakeItem(id);
		piece.m_qhLevel = kStrengthened;
		if (PItem& worn = hero.worn[PlaceOf(hero, piece)]; worn.m_id == 0) worn = piece;
	}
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
	{Msg::kWearEquip, WearOp::kPutOn, PutOn},
	{Msg::kWearEquip, WearOp::kTakeOff, TakeOff},
};

}
