/*
 * Keeps a choice of up to two pets from a list and marks their rows with seals. A tap on a free
 * pet fills m_sub first and m_main second; a tap on a chosen one empties its place. A change of
 * the choice redraws the seals and calls updataUiInfo, and OnPaired follows once both places are
 * filled.
 */
#include "gameUI/pet/raise/PetPairPage.h"
#include "control/kit/Place.h"

namespace {

constexpr int kListTag = 1;
constexpr int kSealTag = 310; // in a row
constexpr int kLowestQuality = 2;
enum {
	kTextBothChosen = 17647,
	kTextInFormation = 17651
};

}

bool PetPairPage::InitPairPage(const std::string& layout) { return InitListPage(layout, {kListTag, PetListLook::kNone}); }

void PetPairPage::LoadPetList() {
	if (!m_sub) m_sub = {}; // it doesn't come back when its place holds its kind again
	if (!m_main) m_main = {};
	ListPets(PetsFrom(kLowestQuality), kFightersLast);
	updataUiInfo();
	if (m_sub && m_main) OnPaired(); // what comes of it may have changed
}

void PetPairPage::OnTouchPetList(int row) {
	const PetData* pet = PetInRow(row);
	if (!pet || !MayTouch(*pet)) return;
	if (m_sub.Is(*pet)) return ReleaseSub();
	if (m_main.Is(*pet)) return ReleaseMain();
	if (m_sub && m_main) return Tip(kTextBothChosen);
	if (pet->curForm >= 0) return Tip(kTextInFormation);
	// With m_sub filled the tapped pet would become the main one. If only m_main is left, after
	// ReleaseSub, the tapped one would become the sub, hence false.
	if (m_sub ? !MayPair(*pet, *SubPet(), true) : m_main && !MayPair(*MainPet(), *pet, false)) return;
	(m_sub ? m_main : m_sub) = *pet;
	ChoiceChanged();
	if (m_sub && m_main) OnPaired();
}

void PetPairPage::ReleaseSub() {
	m_sub = {};
	ChoiceChanged();
}

void PetPairPage::ReleaseMain() {
	m_main = {};
	ChoiceChanged();
}

void PetPairPage::ChoiceChanged() {
	// Row tags count from 1, PetInRow from 0. Rows not yet initialised are skipped, as FillRow
	// seals them.
	for (int index = 0; ListRow* row = List()->RowTagged(index + 1); ++index)
		if (const PetData* pet = row->IsAlreadyInit() ? PetInRow(index) : nullptr) ShowSeal(row, *pet);
	updataUiInfo();
}

void PetPairPage::FillRow(ListRow* row, const PetData& pet) {
	PetListPage::FillRow(row, pet);
	ShowSeal(row, pet);
}

void PetPairPage::ShowSeal(ListRow* row, const PetData& pet) const {
	if (!m_main.Is(pet) && !m_sub.Is(pet)) return row->removeChildByTag(kSealTag);
	AddPicture(row, m_main.Is(pet) ? "pet_jc_zhuchongyin.qelp" : "pet_jc_fuchongyin.qelp", {175, 30, Anchor::kCentre, 20, kSealTag})->setRotation(-30);
}
