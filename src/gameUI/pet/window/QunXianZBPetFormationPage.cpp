/*
 * Shows a lineup given by the scripts and reports taps back to them. A tap only sends a call: the
 * slots here change in setPetList alone, so the screen follows when the scripts pass a new lineup.
 * Pets are held as PetRefs and looked up again for each refresh.
 */
#include "gameUI/pet/window/QunXianZBPetFormationPage.h"
#include "net/ScriptCalls.h"
#include <algorithm>

namespace {

constexpr int kTextNotHere = 22933;

void TakeOut(int pos) { CallScript("QunXianZB_SendMsg_down", pos, FormationInfo::kEmptySlot); }
void PutIn(int pos, int slot) { CallScript("QunXianZB_SendMsg_up", pos, slot); }

template <class Pets> bool Holds(const Pets& pets, const PetData& pet) {
	return std::any_of(pets.begin(), pets.end(), [&](const PetRef& one) { return one.Is(pet); });
}

}

QunXianZBPetFormationPage* QunXianZBPetFormationPage::create() { return engine::Create<QunXianZBPetFormationPage>(); }

bool QunXianZBPetFormationPage::init() {
	static const Button<QunXianZBPetFormationPage> kButtons[] = {{kSwitchButton, kInheritButton, &QunXianZBPetFormationPage::OnMenuClick}};
	SetButtons("onMenuClick", kButtons);
	return InitField();
}

void QunXianZBPetFormationPage::setPetList(const TournamentLineup& lineup) {
	m_offered.clear();
	m_blocked.clear();
	// Stops at the shorter list: three offered pets with two marks give two pets. A blocked pet
	// stays in the offered list, so it is still shown.
	for (size_t i = 0; i < std::min(lineup.offered.size(), lineup.blocked.size()); ++i) {
		m_offered.emplace_back(lineup.offered[i]);
		if (lineup.blocked[i] == 1) m_blocked.emplace_back(lineup.offered[i]);
	}
	m_slots = {};
	for (size_t i = 0; i < std::min(lineup.slots.size(), lineup.fighters.size()); ++i)
		if (const size_t slot = size_t(lineup.slots[i]); slot < m_slots.size()) m_slots[slot] = PetRef(lineup.fighters[i]);
	// The slots must be set by now, since FillRow marks the rows by them.
	LoadPetList();
	ShowSlots(m_slots);
}

void QunXianZBPetFormationPage::LoadPetList() {
	std::vector<PetData> pets;
	for (const PetRef& offered : m_offered)
		if (const PetData* pet = offered.Get(); pet && pet->Property.qualityStar >= kLowestQuality) pets.push_back(*pet);
	ListPets(std::move(pets), kAsGiven);
}

void QunXianZBPetFormationPage::FillRow(ListRow* row, const PetData& pet) {
	// The marks go onto a copy, leaving the pet that was passed in as it is.
	PetData marked = pet;
	marked.isTourList = true;
	marked.isTourBlocked = Holds(m_blocked, pet);
	marked.inTourLineup = Holds(m_slots, pet);
	PetFieldPage::FillRow(row, marked);
}

void QunXianZBPetFormationPage::OnTouchPetList(int row) {
	GuideStep();
	const PetData* pet = PetInRow(row);
	// The order decides: a blocked pet is ignored even if it fights, a fighting one is taken out,
	// and another goes to the first free slot. With no slot free nothing is sent.
	if (!pet || Holds(m_blocked, *pet)) return;
	if (Holds(m_slots, *pet)) return TakeOut(pet->pos);
	const auto free = std::find_if(m_slots.begin(), m_slots.end(), [](const PetRef& one) { return one.Pos() < 0; });
	if (free != m_slots.end()) PutIn(pet->pos, int(free - m_slots.begin()));
}

void QunXianZBPetFormationPage::OnTouchSlot(int slot) {
	if (const int pos = m_slots[size_t(slot)].Pos(); pos >= 0) TakeOut(pos);
}

void QunXianZBPetFormationPage::OnMenuClick() { Tip(kTextNotHere); }
