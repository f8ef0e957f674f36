// Who fights, who follows, names and locks; and the keeper who gives a newcomer his first pets.
#include "data/PetDataMgr.h"
#include "net/Common.h"
#include "net/pet/PetOperations.h"
#include "sample/server/Npcs.h"
#include "sample/server/Records.h"
#include "sample/server/pet/Pets.h"
#include <algorithm>
#include <array>
#include <utility>

namespace sample {

static constexpr int kSlots = 5, kNone = FormationInfo::kEmptySlot;
static constexpr size_t kMostPets = 100;
static constexpr int kOwnSkills = 4;
static constexpr int kKeepersKinds[] = {2, 17, 4, 21, 1, 12};
static constexpr struct {
	int kind, quality;
} kVeteransPets[] = {{17, 2}, {21, 2}, {12, 1}, {3, 4}, {4, 3}, {5, 3}, {4, 4}}; // food, and what illusions take
static constexpr struct {
	int id, count;
} kVeteransItems[] = {{834, 99}, {2370, 198}, {2371, 10}, {2372, 10}, {2581, 3}, {2920, 198}, {3174, 5}, {564, 2}, {565, 1}, {2310, 60}, {2319, 9}, {2695, 3}};

namespace {
using Slots = std::array<int, kSlots>;
// Only the formation out of use is stored; Fighters rebuilds the other from the pets. The slots
// hold positions in hero.pets, so whatever removes a pet from that list must shift them too, as
// UseUpPets does.
struct Formations {
	int current = 0;
	Slots resting{kNone, kNone, kNone, kNone, kNone}; // the other one
};
}

// ---- Pets

void Reckon(PetData& pet) {
	PetDataMgr::GetInstance()->ReadNatureData(pet);
	// Has to follow ReadNatureData, so that health is filled up to the new maximum and not the old
	// one.
	pet.Property.HP = pet.Property.HPMax;
	PetData form;
	pet.Property.TransName = PetDataMgr::GetInstance()->FindPetDataById(pet.Property.TransId, &form) ? form.name : "";
}

static void Train(PetData& pet) {
	for (int slot = 0; slot < kOwnSkills; ++slot) {
		// A filled slot keeps its skill, so training a pet again only adds to it. Quality opens
		// the slots one by one: quality 2 fills slots 0 to 2 and leaves slot 3 empty.
		if (pet.skills[slot].id != 0 || pet.Property.qualityStar < slot) continue;
		// Gives ids from 17 to 24. Pet 21 gets 17 + 23 % 8 = 24 in slot 2. Four slots in a row
		// can't repeat an id, as the remainders of 8 differ.
		pet.skills[slot].id = 17 + (pet.id + slot) % 8;
		pet.skills[slot].level = 1;
	}
	pet.xueMai.resize(kOwnSkills);
	for (PetXueMai& bloodline : pet.xueMai) bloodline.level = 1;
	// Integer division: quality 5 gives 4 + 2 = 6 skills.
	pet.Property.maxSkillNum = kOwnSkills + pet.Property.qualityStar / 2;
	pet.isCanJueXing = pet.Property.qualityStar == 6 || pet.Property.qualityStar == 7;
	Reckon(pet);
}

PetData TrainedPet(int kind, int level, int quality) {
	PetData pet = MakePet(kind, level, quality);
	Train(pet);
	return pet;
}

void TellPet(Hero& hero, int position) {
	// The position is used unchecked, so callers look the pet up with PetAt first.
	const PetData& pet = hero.pets[position];
	hero.Send(Msg::kPet, Body().Byte(PetOp::kChanged).Byte(position).Byte(pet.fightPos).Add(PetRecord(pet)));
}

void AddPet(Hero& hero, const PetData& pet) {
	// Sent before the pet is appended, because the size of the list is then the very position it
	// will get: with three pets owned, the newcomer is told as position 3.
	hero.Send(Msg::kPet, Body().Byte(PetOp::kGained).Byte(int(hero.pets.size())).Byte(kNone).Add(PetRecord(pet)));
	hero.pets.push_back(pet);
}

void PresentPet(Hero& hero, const PetData& pet) {
	AddPet(hero, pet);
	Body show;
	show.Byte(Result::kDone).Word(pet.id).Text(pet.name).Byte(pet.petType).Byte(0).Byte(pet.Property.qualityStar).Byte(pet.Property.avoluteStar);
	hero.Send(Msg::kPetShow, show.Byte(2).Word(pet.skills[0].id).Word(pet.skills[1].id));
}

int UseUpPets(Hero& hero, std::vector<int> positions, int other) {
	// Highest position first, so that an erased pet doesn't move those still to be erased. The
	// positions must be distinct and must not include the other pet.
	std::sort(positions.rbegin(), positions.rend());
	for (int gone : positions) {
		hero.pets.erase(hero.pets.begin() + gone);
		// The other pet moves down once for each pet erased before it: with positions 1 and 4
		// gone, 5 becomes 4 and then 3.
		other -= other > gone;
		// Resting slots are shifted but not emptied, so a pet in a formation must not be used up;
		// IsSpare sees to that for its callers.
		for (int& resting : hero.State<Formations>().resting) resting -= resting != kNone && resting > gone;
	}
	return other;
}

// ---- Formations

static Slots Fighters(const Hero& hero) {
	// A fresh Formations serves only as a source of five empty slots.
	Slots slots = Formations().resting;
	for (size_t position = 0; position < hero.pets.size(); ++position)
		if (const PetData& pet = hero.pets[position]; pet.IsFight() && size_t(pet.fightPos) < kSlots) slots[pet.fightPos] = int(position);
	return slots;
}

// Changes the slot and the fighting flag together, since Fighters wants both to agree. The other
// bits of the state, such as kAtLook, are kept.
static void PlacePet(PetData& pet, int slot) {
	pet.fightPos = slot;
	pet.state = slot == kNone ? pet.state & ~PetData::kFight : pet.state | PetData::kFight;
}

bool IsInFormation(Hero& hero, int position) {
	const Slots& resting = hero.State<Formations>().resting;
	return hero.pets[position].IsFight() || std::count(resting.begin(), resting.end(), position);
}

void TellFormations(Hero& hero) {
	const Formations& own = hero.State<Formations>();
	Body body;
	body.Byte(PetOp::kFormations).Byte(own.current).Byte(2).Byte(kSlots);
	// Formations go out in the order of their numbers, not with the one in use first: when current
	// is 1, the resting slots are written before the fighters.
	for (int formation = 0; formation < 2; ++formation)
		for (int position : formation == own.current ? Fighters(hero) : own.resting) body.Byte(position);
	hero.Send(Msg::kPet, body.UInt(0)); // no spirit beast
}

// Takes the slot as an argument because Leave reports the place that the pet is about to lose.
static void TellPlace(Hero& hero, int op, int position, int slot, const char* text) {
	hero.Send(Msg::kPet, Body().Byte(op).Byte(Result::kDone).Byte(position).Byte(hero.State<Formations>().current).Byte(slot).Text(hero.pets[position].name + text));
}

static void Join(Hero& hero, qov_Stream& request) {
	const int position = request.ReadByte();
	PetData* pet = PetAt(hero, position);
	const Slots slots = Fighters(hero);
	// The first gap is taken: with slots 0 and 2 filled, it is 1. Without a gap the search ends at
	// 5, which is no slot.
	const int slot = int(std::find(slots.begin(), slots.end(), kNone) - slots.begin());
	// The slot number is held against the hero's limit: where three pets may fight and slots 0 to
	// 2 are filled, slot 3 is refused.
	if (!pet || pet->IsFight() || slot >= PetDataMgr::GetInstance()->GetMaxFightPetNum(hero.level))
		return hero.Send(Msg::kPet, Body().Byte(PetOp::kJoinFormation).Byte(Result::kFailed).Text("There is no place for it."));
	PlacePet(*pet, slot);
	TellPlace(hero, PetOp::kJoinFormation, position, slot, " fights beside you.");
}

static void Leave(Hero& hero, qov_Stream& request) {
	const int position = request.ReadByte();
	PetData* pet = PetAt(hero, position);
	if (!pet || !pet->IsFight()) return hero.Send(Msg::kPet, Body().Byte(PetOp::kLeaveFormation).Byte(Result::kFailed).Text("It isn't fighting."));
	// Must come before PlacePet, which overwrites fightPos.
	TellPlace(hero, PetOp::kLeaveFormation, position, pet->fightPos, " rests.");
	PlacePet(*pet, kNone);
}

static void Switch(Hero& hero, qov_Stream& request) {
	Formations& own = hero.State<Formations>();
	if (const int wanted = request.ReadByte() != 0; wanted != own.current) {
		// Fighters has to be read while the pets still hold their old slots. The same step stores
		// them as the resting formation and hands back the one that was resting.
		const Slots next = std::exchange(own.resting, Fighters(hero));
		own.current = wanted;
		// All are cleared before any is placed. A pet can stand in both formations, as Join looks
		// only at the one in use, and it must end up with its slot in the new one.
		for (PetData& pet : hero.pets) PlacePet(pet, kNone);
		for (int slot = 0; slot < kSlots; ++slot)
			if (PetData* pet = PetAt(hero, next[slot])) PlacePet(*pet, slot);
	}
	hero.Send(Msg::kPet, Body().Byte(PetOp::kChooseFormation).Byte(own.current).Byte(Result::kDone).Text("Your pets change places."));
}

// ---- Small wishes

template <int Op> static void Change(Hero& hero, qov_Stream& request) {
	const int position = request.ReadByte();
	PetData* pet = PetAt(hero, position);
	if (!pet) return;
	if (Op == PetOp::kRename) pet->name = request.ReadString();
	if (Op == PetOp::kLock || Op == PetOp::kUnlock) pet->isLocked = Op == PetOp::kLock; // any password does
	// A name or a lock concerns one pet. Following can take the flag from another pet as well, so
	// that way goes on to send the whole list.
	if (Op != PetOp::kFollow && Op != PetOp::kStopFollowing) return TellPet(hero, position);
	// Clearing the flag on all pets first keeps at most one follower.
	for (PetData& each : hero.pets) each.state &= ~PetData::kAtLook;
	if (Op == PetOp::kFollow) pet->state |= PetData::kAtLook;
	TellPets(hero);
}

static const Answers kKeeping{
	{Msg::kPet, PetOp::kJoinFormation, Join},
	{Msg::kPet, PetOp::kLeaveFormation, Leave},
	{Msg::kPet, PetOp::kChooseFormation, Switch},
	{Msg::kPet, PetOp::kFormations, [](Hero& hero, qov_Stream&) { TellFormations(hero); }},
	{Msg::kPet, PetOp::kRecommended, [](Hero& hero, qov_Stream&) { hero.Send(Msg::kPet, Body().Byte(PetOp::kRecommended).Byte(2).Word(3).Word(7)); }},
	{Msg::kPet, PetOp::kFollow, Change<PetOp::kFollow>},
	{Msg::kPet, PetOp::kStopFollowing, Change<PetOp::kStopFollowing>},
	{Msg::kPet, PetOp::kRename, Change<PetOp::kRename>},
	{Msg::kPet, PetOp::kLock, Change<PetOp::kLock>},
	{Msg::kPet, PetOp::kUnlock, Change<PetOp::kUnlock>},
};

// ---- Where pets come from

static void Adopt(Hero& hero) {
	if (hero.pets.size() >= kMostPets) return hero.Tip("You have pets enough.");
	// The number of pets owned picks the kind, so repeated visits go through the table in turn:
	// the first pet is of kind 2, the second of kind 17, and with six pets owned it begins again
	// at 2.
	PresentPet(hero, TrainedPet(kKeepersKinds[hero.pets.size() % std::size(kKeepersKinds)], 1));
	// Depends on the order of kVeteransItems: the first entry is the level pill, 834.
	GiveItem(hero, kVeteransItems[0].id, 5);
}

static const Npcs kKeeper{
	{122, 1, 720, 745, 3, "Keeper Lan", "They all want a home.\nWill you take one along?", {{"Gladly.", Adopt}, {"Not today."}}},
};

static const On<BecameVeteran> kStable{[](Hero& hero) {
	// The pets already owned are trained before the new ones join, as TrainedPet has done that for
	// the latter. These go straight into the list, without the message of AddPet.
	for (PetData& pet : hero.pets) Train(pet);
	for (const auto& pet : kVeteransPets) hero.pets.push_back(TrainedPet(pet.kind, 8, pet.quality));
	for (const auto& item : kVeteransItems) GiveItem(hero, item.id, item.count);
}};

}
