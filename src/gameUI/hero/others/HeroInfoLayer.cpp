/*
 * Builds the window on another player: a header, a list of his fighting pets and one large view
 * beside it. Data enters through SetData, which keeps a copy of the hero, fills the header and the
 * list from it and passes it to the hero view. After that touches are in control: the hero tab
 * brings back the hero view, a row of the list brings up the pet view. Switching only hides one
 * view and shows the other; both are found again by tag.
 */
#include "gameUI/hero/others/HeroInfoLayer.h"
#include "control/kit/Digits.h"
#include "control/kit/HeroPicture.h"
#include "control/kit/Level.h"
#include "control/lists/ListRow.h"
#include "control/lists/ScrollViewCell.h"
#include "engine/Sprite.h"
#include "gameUI/hero/others/HeroInfoDialog.h"
#include "gameUI/hero/others/PetInfoDialog.h"

using namespace engine;

namespace {
constexpr int kClose = 100, kHeroTab = 101;
constexpr int kHeroViewTag = -2, kPetViewTag = -3, kListTag = -4, kVipTag = -5, kPortraitTag = -6;
constexpr int kFirstPriority = 125; // until the opener says
constexpr int kMostPets = 50;
}

HeroInfoLayer* HeroInfoLayer::CreateWithData(const HeroData& hero) { return Create<HeroInfoLayer>(hero); }

bool HeroInfoLayer::init(const HeroData& hero) {
	static const Button<HeroInfoLayer> kButtons[] = {{kClose, &HeroInfoLayer::Close}, {kHeroTab, &HeroInfoLayer::ShowHero}};
	SetButtons("touchEquipMenu", kButtons);
	if (!InitWindow("ccb/hero_info.ccbi", {kFirstPriority, false})) return false;
	Item(kHeroTab)->clearPressAnimation();
	m_list = Put(this, ScrollViewCell::createCellList({212, 440}, ListRow::kPet, ScrollViewCell::kPick), {calPosToUIByOffset({52, 468}), Anchor::kTopLeft, 1, kListTag});
	m_list->SetCallBack(Callback<int, int>(this, &HeroInfoLayer::TouchPetCallBack));
	FollowPriority(m_list, 2); // the views take every touch
	FollowPriority(touchtaMenu, 2);
	// Without this view the window still opens, so SetData and ShowHero look it up by tag and test
	// for null.
	if (HeroInfoDialog* view = HeroInfoDialog::create()) {
		addChild(view, 1, kHeroViewTag);
		FollowPriority(view);
	}
	// Must come last: SetData uses m_list and the hero view made above.
	SetData(hero);
	return true;
}

void HeroInfoLayer::SetData(const HeroData& hero) {
	m_player = hero;
	ShowHeader();
	ListPets();
	if (auto* view = childByTag<HeroInfoDialog>(kHeroViewTag)) view->ReLoadData(m_player);
	ShowHero();
}

void HeroInfoLayer::ShowHeader() {
	const std::string portrait = HeroPicture(m_player.professional, m_player.sex);
	AddPicture(this, portrait, {calPosToUIByOffset(m_headSprite->position()), Anchor::kCentre, 0, kPortraitTag});
	m_namelabel->setText((m_player.level > kLastMortalLevel ? "" : "Lv.") + LevelNumber(m_player.level));
	m_levellabel->setText(m_player.name);
	// A refill with a player who has no VIP level has to take away the mark of the player before.
	if (m_player.vipLevel <= 0) return removeChildByTag(kVipTag);
	AddVipMark(this, m_player.vipLevel, {calPosToUIByOffset(m_namelabel->position() + Point{95, 10}), Anchor::kCentre, 2, kVipTag});
}

void HeroInfoLayer::ListPets() {
	m_pets.clear();
	for (size_t i = 0; i < m_player.VecFightPet.size(); ++i) {
		if (!m_player.VecFightPet[i].IsFight()) continue;
		PetData& pet = m_pets.emplace_back(m_player.VecFightPet[i]);
		// The place in VecFightPet, counted from 1 and noted before the sort. If the second of
		// three pets does not fight, the others get 1 and 3.
		pet.pos = int(i) + 1;
		pet.state = 0; // no marks in its row
	}
	// Stable, so pets with equal fightPos keep the order of VecFightPet. TouchPetCallBack looks
	// the touched pet up in this same order.
	std::stable_sort(m_pets.begin(), m_pets.end(), [](const PetData& one, const PetData& other) { return one.fightPos < other.fightPos; });
	const int rows = std::min(int(m_pets.size()), kMostPets);
	m_list->LoadPetCell(rows, false);
	for (int row = 0; row < rows; ++row) m_list->AddPetCell(row + 1, m_pets[size_t(row)], true, true, false);
}

void HeroInfoLayer::ShowHero() {
	Item(kHeroTab)->setPicture(MenuItem::Normal, "bg_2.png");
	m_list->ShowSelectEffect(-1, 0, false);
	if (Node* view = childByTag(kPetViewTag)) view->setVisible(false);
	if (Node* view = childByTag(kHeroViewTag)) view->setVisible(true);
}

void HeroInfoLayer::TouchPetCallBack(int index, int) {
	Item(kHeroTab)->setPicture(MenuItem::Normal, "bg_1.png");
	// A negative index becomes a huge size_t, so this one test rejects it too.
	if (size_t(index) >= m_pets.size()) return;
	// Made at the first touch of a pet, then filled again for later ones.
	auto* view = childByTag<PetInfoDialog>(kPetViewTag);
	if (!view) {
		view = PetInfoDialog::create();
		if (!view) return;
		addChild(view, 10, kPetViewTag);
		FollowPriority(view);
	}
	view->SetData(m_pets[size_t(index)], m_player);
	view->setVisible(true);
	if (Node* heroView = childByTag(kHeroViewTag)) heroView->setVisible(false);
}
