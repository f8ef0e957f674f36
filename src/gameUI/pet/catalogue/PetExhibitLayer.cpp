/*
 * Gathers the pets of the catalogue once and lets four tabs of the same page type each show one
 * quality of them. InitPetList has to run before ShowPage, because PageShown hands m_pets to the
 * page that opens.
 */
#include "gameUI/pet/catalogue/PetExhibitLayer.h"
#include "data/tables/DataConsts.h"
#include "gameUI/pet/catalogue/PetExhibitPage.h"

constexpr int kTextCatalogue = 23608, kTextFirstTab = 23828;
constexpr int kQualityOfFirstTab = 4; // each further one has one less
constexpr int kHiddenKinds[] = {42, 44};

PetExhibitLayer* PetExhibitLayer::create() { return engine::Create<PetExhibitLayer>(); }

bool PetExhibitLayer::init() {
	static const Tab kTabs[] = {
		{kTextFirstTab, PageOf<PetExhibitPage>},
		{kTextFirstTab + 1, PageOf<PetExhibitPage>},
		{kTextFirstTab + 2, PageOf<PetExhibitPage>},
		{kTextFirstTab + 3, PageOf<PetExhibitPage>},
	};
	TabLook look;
	look.priority = -133;
	look.pageZ = 10;
	look.pageAhead = 1;
	look.frameAhead = 2;
	if (!InitTabs(kTextCatalogue, kTabs, look)) return false;
	InitPetList();
	ShowPage(0);
	return true;
}

void PetExhibitLayer::InitPetList() {
	for (const PetData& kind : DataConsts::GetInstance()->GetVecPetDataList())
		if (kind.isExhibit && kind.id > 0 && !std::count(std::begin(kHiddenKinds), std::end(kHiddenKinds), kind.id)) m_pets.push_back(PetExhibitPage::GrownUp(kind));
}

// Tabs 0 to 3 show the qualities 4, 3, 2 and 1; the page does the filtering, so the whole list is
// passed.
void PetExhibitLayer::PageShown(int page) { OpenPage<PetExhibitPage>()->ReloadPetList(m_pets, kQualityOfFirstTab - page); }
