/*
 * Finds the player's pets by position and keeps what refers to them right when some leave. A
 * removal yields the ascending list of positions that were really there, and PositionWithout turns
 * that list into the new position of whatever stays. Every PetRef links itself into one list from
 * construction to destruction, which is how RemoveMyPets reaches those that pages hold. References
 * to a mere place are passed over there and go through MovePlaces instead.
 */
#include "data/MyPets.h"
#include "data/Lists.h"
#include "data/stores/CPet.h"
#include <algorithm>
#include <utility>

static PetRef* g_firstRef = nullptr;

std::vector<PetData>& MyPets() { return PetStore().pets; }

PetData* MyPet(int pos) { return pos < 0 ? nullptr : FindPtrBy(&PetData::pos, pos, MyPets()); }

const std::vector<PetRef>& CurrentFormation() {
	static const std::vector<PetRef> kNone;
	const FormationInfo& all = PetStore().formation;
	// A negative `current` becomes a huge size_t, so it also ends at the empty formation.
	return size_t(all.current) < all.formations.size() ? all.formations[size_t(all.current)] : kNone;
}

int SlotOf(int pos, const std::vector<PetRef>& formation) {
	const auto slot = std::find_if(formation.begin(), formation.end(), [&](const PetRef& pet) { return pet.Pos() == pos; });
	return pos < 0 || slot == formation.end() ? -1 : int(slot - formation.begin());
}

int FormationOf(int pos) {
	const auto& all = PetStore().formation.formations;
	const auto found = std::find_if(all.begin(), all.end(), [&](const std::vector<PetRef>& formation) { return SlotOf(pos, formation) >= 0; });
	return found == all.end() ? -1 : int(found - all.begin());
}

// ---- Pets that leave

static int PositionWithout(const std::vector<int>& gone, int pos) {
	// Needs `gone` ascending, and subtracts how many left from below. With {2, 5} gone, 3 becomes
	// 2, 7 becomes 5, and 5 itself becomes -1.
	const auto notBelow = std::lower_bound(gone.begin(), gone.end(), pos);
	return notBelow != gone.end() && *notBelow == pos ? -1 : pos - int(notBelow - gone.begin());
}

std::vector<int> RemovePets(std::vector<PetData>& pets, std::vector<int> positions) {
	std::sort(positions.begin(), positions.end());
	positions.erase(std::unique(positions.begin(), positions.end()), positions.end());
	std::vector<int> gone;
	// All positions are meant as they were before the removal, so the pets are renumbered only
	// after this loop. Doing it inside would make the later positions hit the wrong pets.
	for (int pos : positions) {
		const int index = FindBy(&PetData::pos, pos, pets);
		if (index < 0) continue;
		pets.erase(pets.begin() + index);
		gone.push_back(pos);
	}
	for (PetData& pet : pets) pet.pos = PositionWithout(gone, pet.pos);
	return gone;
}

std::vector<int> RemoveMyPets(const std::vector<int>& positions) {
	const std::vector<int> gone = RemovePets(MyPets(), positions);
	for (PetRef* ref = g_firstRef; ref; ref = ref->m_next)
		if (ref->m_kind != PetRef::kAnyKind) ref->m_pos = PositionWithout(gone, ref->m_pos);
	return gone;
}

void MovePlaces(std::vector<PetRef>& places, const std::vector<int>& gone) {
	// Building from a position alone leaves the kind open, so the result is again a place and not
	// a certain pet.
	for (PetRef& place : places) place = PetRef(PositionWithout(gone, place.Pos()));
}

// ---- PetRef

PetRef::PetRef() : m_next(std::exchange(g_firstRef, this)) {
	if (m_next) m_next->m_previous = this;
}

PetRef::PetRef(const PetData& pet) : PetRef() {
	m_pos = pet.pos;
	m_kind = pet.id;
}

PetRef::PetRef(int pos) : PetRef() { m_pos = pos == kNobody ? -1 : pos; }

PetRef::PetRef(const PetRef& other) : PetRef() { *this = other; }

PetRef& PetRef::operator=(const PetRef& other) {
	// The links are left out on purpose: each object keeps its own spot in the list, whatever it
	// is assigned.
	m_pos = other.m_pos;
	m_kind = other.m_kind;
	return *this;
}

// Unlinks itself, moving the head along when it was the first; otherwise RemoveMyPets would walk
// into a destroyed object.
PetRef::~PetRef() {
	(m_previous ? m_previous->m_next : g_firstRef) = m_next;
	if (m_next) m_next->m_previous = m_previous;
}

const PetData* PetRef::Get() const {
	const PetData* pet = MyPet(m_pos);
	return pet && Is(*pet) ? pet : nullptr;
}

bool PetRef::Is(const PetData& pet) const { return m_pos == pet.pos && (m_kind == kAnyKind || m_kind == pet.id); }

// When others have left, its own marks are right until the formations come anew; if these came first, they are.
static bool IsBusy(const PetData& pet) {
	// Looks through all formations, not just the current one.
	return pet.IsFight() || pet.curForm >= 0 || pet.isZhuZhan || FormationOf(pet.pos) >= 0;
}

bool IsSpare(const PetData& pet, const std::vector<PetRef>& chosen) {
	return pet.id >= 0 && !IsBusy(pet) && std::none_of(chosen.begin(), chosen.end(), [&](const PetRef& one) { return one.Is(pet); });
}

void DropBusyPets(std::vector<PetRef>& chosen) {
	// The test for nobody must come first, as Get() gives null for a pet that has left.
	chosen.erase(std::remove_if(chosen.begin(), chosen.end(), [](const PetRef& one) { return !one || IsBusy(*one.Get()); }), chosen.end());
}
