/*
 * Keeps a scrolling list of pets and the selected one for the pages built on it. A page gathers
 * its pets and gives them to ListPets, which stores a PetRef for each and queues its row; the list
 * calls back later to have a row filled. KeepSelection must follow ListPets, since it looks for
 * the selected pet among the new rows.
 */
#include "gameUI/pet/window/PetListPage.h"
#include "control/kit/Place.h"
#include "data/PetDataMgr.h"
#include "gameUI/pet/window/PetFormationCell.h"
#include "gameUI/pet/window/PetInfoCell.h"
#include <algorithm>

using namespace engine;

bool PetListPage::InitListPage(const std::string& layout, const PetListLook& look) {
	if (!InitWindow(layout, {look.priority, false})) return false;
	m_look = look;
	m_list = ScrollViewCell::createCellList(PetListLook::kSize, look.kind, ScrollViewCell::kPick);
	m_list->SetCallBack(Callback<int, int>(this, &PetListPage::RowTapped));
	m_list->setDelayCreator({this, &PetListPage::DelayCreatorCallBack});
	adaptPosToUIByOffset(m_list, PetListLook::kPlace);
	addChild(m_list, 1, look.tag);
	FollowPriority(m_list);
	return true;
}

// ---- Rows

std::vector<PetData> PetListPage::PetsFrom(int lowestQuality) {
	std::vector<PetData> pets;
	for (const PetData& pet : MyPets())
		if (pet.Property.qualityStar >= lowestQuality && pet.pos >= 0 && pet.id >= 0) pets.push_back(pet);
	return pets;
}

void PetListPage::ListPets(std::vector<PetData> pets, Order order) {
	if (order == kFightersFirst) PetDataMgr::GetInstance()->ResetPetListBattlePosPro(pets);
	if (order == kFightersLast) PetDataMgr::GetInstance()->ResetPetListBattlePosLater(pets);
	// Read the offset before the rows go. Were rows 100 high, 6 pets would leave 600 - 470 = 130
	// to scroll, so an offset of 300 becomes 130; 4 pets fit and give 0.
	const float end = std::max(float(pets.size()) * PetCell::kSize.height - PetListLook::kSize.height, 0.f);
	const float offset = std::clamp(m_list->Offset(), 0.f, end);
	m_list->RemoveAllCell();
	m_list->ScrollTo(offset);
	m_rows.assign(pets.begin(), pets.end());
	for (size_t row = 0; row < pets.size(); ++row) m_list->AddPetCellDelay(int(row), pets[row]);
}

// A negative row turns into a huge size_t, so one comparison covers both ends.
const PetData* PetListPage::PetInRow(int row) const { return size_t(row) < m_rows.size() ? m_rows[size_t(row)].Get() : nullptr; }

int PetListPage::RowOf(int pos) const {
	const auto row = std::find_if(m_rows.begin(), m_rows.end(), [&](const PetRef& pet) { return pet.Pos() == pos; });
	// A negative pos never counts as found, even if a row's pet reports the same one.
	return pos < 0 || row == m_rows.end() ? -1 : int(row - m_rows.begin());
}

void PetListPage::DelayCreatorCallBack(ListRow* cell, int row) {
	// The pet may have gone since the row was queued; then the row stays unfilled.
	if (const PetData* pet = PetInRow(row)) FillRow(cell, *pet);
}

void PetListPage::FillRow(ListRow* row, const PetData& pet) {
	if (auto* cell = dynamic_cast<PetFormationCell*>(row)) cell->InitRealy(pet);
	if (auto* cell = dynamic_cast<PetInfoCell*>(row)) cell->InitRealy(pet, m_look.showsForm, true, m_look.mark == PetListLook::kRecommended, m_look.mark != PetListLook::kNone);
}

// ---- The selected pet

bool PetListPage::KeepSelection() {
	// A lost selection gives kept = -1 and so row 0. An empty list also returns true, with nobody
	// selected.
	const int kept = RowOf(m_selected.Pos()), row = std::max(kept, 0);
	m_selected = m_rows.empty() ? PetRef() : m_rows[size_t(row)];
	m_list->SetTopShow(m_rows.empty() ? -1 : row, 0);
	return kept < 0;
}

bool PetListPage::SelectRow(int row) {
	const PetData* pet = PetInRow(row);
	if (!pet) m_list->ShowSelectEffect(RowOf(m_selected.Pos()), 0, false); // it has left; the refresh is on its way
	if (!pet || m_selected.Is(*pet)) return false;
	m_selected = *pet;
	return true;
}
