#include "gameUI/pet/window/QunXianZBPetFormationPage.h"
#include "net/ScriptCalls.h"
#include <algorithm>

namespace {

constexpr int kTextNotHere = 22933;
constexpr int kEmpty = FormationInfo::kEmptySlot;

void TakeOut(int pos) { CallScript("QunXianZB_SendMsg_down", pos, kEmpty); }
void PutIn(int pos, int slot) { CallScript("QunXianZB_SendMsg_up", pos, slot); }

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
	for (size_t i = 0; i < std::min(lineup.offered.size(), lineup.blocked.size()); ++i) {
		m_offered.push_back(lineup.offered[i]);
		if (lineup.blocked[i] == 1) m_blocked.push_back(lineup.offered[i]);
	}
	m_slots = EmptySlots();
	for (size_t i = 0; i < std::min(lineup.slots.size(), lineup.fighters.size()); ++i)
		if (const size_t slot = size_t(lineup.slots[i]); slot < m_slots.size()) m_slots[slot] = lineup.fighters[i];
	LoadPetList();
	ShowSlots(m_slots);
}

void QunXianZBPetFormationPage::LoadPetList() {
	std::vector<PetData> pets;
	for (int pos : m_offered)
		if (const PetData* pet = MyPet(pos); pet && pet->Property.qualityStar >= kLowestQuality) pets.push_back(*pet);
	ListPets(std::move(pets), kAsGiven);
}

bool QunXianZBPetFormationPage::IsInLineup(int pos) const { return std::count(m_slots.begin(), m_slots.end(), pos); }
bool QunXianZBPetFormationPage::IsBlocked(int pos) const { return std::count(m_blocked.begin(), m_blocked.end(), pos); }

void QunXianZBPetFormationPage::FillRow(ListRow* row, const PetData& pet) {
	PetData marked = pet;
	marked.isTourList = true;
	marked.isTourBlocked = IsBlocked(pet.pos);
	marked.inTourLineup = IsInLineup(pet.pos);
	PetFieldPage::FillRow(row, marked);
}

void QunXianZBPetFormationPage::OnTouchPetList(int row) {
	GuideStep();
	const PetData* pet = PetInRow(row);
	if (!pet || IsBlocked(pet->pos)) return;
	if (IsInLineup(pet->pos)) return TakeOut(pet->pos);
	const auto free = std::find(m_slots.begin(), m_slots.end(), kEmpty);
	if (free != m_slots.end()) PutIn(pet->pos, int(free - m_slots.begin()));
}

void QunXianZBPetFormationPage::OnTouchSlot(int slot) {
	if (m_slots[size_t(slot)] != kEmpty) TakeOut(m_slots[size_t(slot)]);
}

void QunXianZBPetFormationPage::OnMenuClick() { Tip(kTextNotHere); }
