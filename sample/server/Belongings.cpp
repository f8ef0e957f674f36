// What a hero carries, wears and keeps as pets. What is done with it belongs to the features.
#include "data/PetDataMgr.h"
#include "data/tables/DataConsts.h"
#include "sample/server/Records.h"
#include "sample/server/Server.h"
#include "sample/server/pet/Pets.h"
#include <algorithm>

namespace sample {

// This is the limit for one slot when GiveItem fills the bag by id. It fits in the single byte
// that SlotEntry writes for the amount.
static constexpr int kLargestStack = 99;

// These numbers go out as the first byte of a kBag message.
enum SlotChange {
	kGained = 1,
	kChanged = 3
};

// ---- Items

PItem MakeItem(int id, int count) {
	// An unknown id returns the item untouched, and callers such as GiveItem recognise that by an
	// m_id of 0.
	PItem item;
	const CItem* known = DataConsts::GetInstance()->getCItemByID(id);
	if (!known) return item;
	item.m_id = id;
	item.m_num = count;
	item.m_type = known->m_type;
	item.m_roleLevel = known->m_level;
	item.m_attack = known->Attack;
	item.m_fangyu = known->Recovery;
	item.m_addQiXue = known->AddHp;
	item.m_amount = known->m_value;
	if (item.IsEquip()) item.m_naijiu = 100;
	return item;
}

static Body SlotEntry(const Hero& hero, int slot) { return Body().Byte(slot).Word(hero.bag[slot].m_id).Byte(hero.bag[slot].m_num); }

// For a slot that has just been emptied, the item record shrinks to its id of 0.
static void TellSlot(const Hero& hero, int slot, SlotChange change) { hero.Send(Msg::kBag, Body().Byte(change).Add(SlotEntry(hero, slot)).Add(ItemRecord(hero.bag[slot]))); }

void TellSlot(const Hero& hero, int slot) { TellSlot(hero, slot, kChanged); }

// The cast turns a negative slot into a huge number, so one comparison rejects both ends of the
// range.
PItem* BagItem(Hero& hero, int slot) { return size_t(slot) < hero.bag.size() && hero.bag[slot].m_id != 0 ? &hero.bag[slot] : nullptr; }

int CountItems(const Hero& hero, int id) {
	int count = 0;
	for (const PItem& item : hero.bag)
		if (item.m_id == id) count += item.m_num;
	return count;
}

// The item is copied whole, with its amount and forged lines, and is not merged with a stack of
// the same id.
bool GiveItem(Hero& hero, const PItem& item) {
	const auto empty = std::find_if(hero.bag.begin(), hero.bag.end(), [](const PItem& each) { return each.m_id == 0; });
	if (empty == hero.bag.end() || item.m_id == 0) return false;
	*empty = item;
	TellSlot(hero, int(empty - hero.bag.begin()), kGained);
	return true;
}

bool GiveItem(Hero& hero, int id, int count) {
	const PItem none = MakeItem(id, 0);
	const int stack = none.IsEquip() ? 1 : kLargestStack;
	// Room is added up before anything changes, so a refusal leaves the bag as it was. With 95 of
	// an item in one slot and one slot empty, the room is 4 + 99 = 103.
	int room = 0;
	for (const PItem& item : hero.bag)
		if (item.m_id == 0 || item.m_id == id) room += std::max(stack - item.m_num, 0);
	if (none.m_id == 0 || room < count) return false;

	for (int holding : {id, 0}) { // stacks that are begun first
		for (int slot = 0; slot < int(hero.bag.size()) && count > 0; ++slot) {
			PItem& item = hero.bag[slot];
			if (item.m_id != holding || item.m_num >= stack) continue;
			// The blank has an amount of 0, so the sum below starts from nothing. Giving 10 to a
			// slot of 95 puts 4 there and 6 into the first empty slot.
			if (item.m_id == 0) item = none;
			const int added = std::min(count, stack - item.m_num);
			item.m_num += added;
			count -= added;
			TellSlot(hero, slot, kGained);
		}
	}
	return true;
}

bool TakeFromSlot(Hero& hero, int slot, int count) {
	PItem* item = BagItem(hero, slot);
	if (!item || count < 0 || item->m_num < count) return false;
	item->m_num -= count;
	// The whole item is reset, not just its amount, because an m_id of 0 is what marks a slot as
	// empty.
	if (item->m_num == 0) *item = {};
	TellSlot(hero, slot);
	return true;
}

bool TakeItem(Hero& hero, int id, int count) {
	// Checking the total first means that a shortage takes nothing. The loop may then drain
	// several slots, and TakeFromSlot tells the game about each.
	if (CountItems(hero, id) < count) return false;
	for (int slot = 0; slot < int(hero.bag.size()) && count > 0; ++slot) {
		if (hero.bag[slot].m_id != id) continue;
		const int taken = std::min(count, hero.bag[slot].m_num);
		TakeFromSlot(hero, slot, taken);
		count -= taken;
	}
	return true;
}

Body BagList(const Hero& hero) {
	// The entries are gathered apart because their number comes first in the message and is known
	// only after the walk.
	Body entries;
	int count = 0;
	for (int slot = 0; slot < int(hero.bag.size()); ++slot) {
		if (hero.bag[slot].m_id == 0) continue;
		entries.Add(SlotEntry(hero, slot));
		++count;
	}
	return Body().Byte(count).Add(entries);
}

static void ListWorn(Hero& hero, qov_Stream&) {
	Body body;
	// Empty slots are written too, so a piece's place in the list is its slot.
	for (const PItem& item : hero.worn) body.Add(ItemRecord(item));
	hero.Send(Msg::kEquipList, body);
}

static void ShowItem(Hero& hero, qov_Stream& request) {
	const int isInBag = request.ReadByte(), slot = request.ReadByte();
	const PItem* item = isInBag ? BagItem(hero, slot) : (slot < Hero::kWornSlots ? &hero.worn[slot] : nullptr);
	// A slot without an item is still answered, with the record of an empty one.
	hero.Send(Msg::kItemDetail, Body().Byte(isInBag).Byte(slot).Add(ItemRecord(item ? *item : PItem())));
}

// ---- Pets

PetData MakePet(int kind, int level, int quality) {
	PetData pet;
	if (!PetDataMgr::GetInstance()->FindPetDataById(kind, &pet)) return pet;
	petProperty& property = pet.Property;
	property.level = level;
	if (quality > 0) property.qualityStar = quality;
	PetDataMgr::GetInstance()->ReadNatureData(pet);
	// HP is copied after ReadNatureData has run, and that call needs the level and quality already
	// set on the pet.
	property.HP = property.HPMax;
	// This leaves two places beyond the skills that the pet starts with: three skillIds give a
	// maximum of 5.
	property.maxSkillNum = int(pet.skillIds.size()) + 2;
	for (size_t slot = 0; slot < pet.skillIds.size(); ++slot) {
		pet.skills[slot].id = pet.skillIds[slot];
		pet.skills[slot].level = 1;
	}
	pet.xueMai.resize(3);
	pet.fightPos = FormationInfo::kEmptySlot;
	return pet;
}

// The pet goes to the end, so the positions of the others stay. A pointer obtained earlier from
// PetAt may dangle afterwards, as the vector can move its elements.
void GivePet(Hero& hero, const PetData& pet) {
	hero.pets.push_back(pet);
	TellPets(hero);
}

PetData* PetAt(Hero& hero, int position) { return size_t(position) < hero.pets.size() ? &hero.pets[position] : nullptr; }

void TellPets(Hero& hero) {
	// Pets are written in the order of hero.pets, so the index that PetAt takes matches the place
	// in this list.
	Body body;
	body.Byte(int(hero.pets.size()));
	for (const PetData& pet : hero.pets) body.Byte(pet.fightPos).Add(PetRecord(pet));
	hero.Send(Msg::kPetList, body);
	TellFormations(hero);
}

// Constructing this object enters its rows in the table that Route searches.
static const Answers kBelongings{
	{Msg::kEquipList, ListWorn},
	{Msg::kBagList, [](Hero& hero, qov_Stream&) { hero.Send(Msg::kBagList, BagList(hero)); }},
	{Msg::kItemDetail, ShowItem},
	{Msg::kPetList, [](Hero& hero, qov_Stream&) { TellPets(hero); }},
};

}
