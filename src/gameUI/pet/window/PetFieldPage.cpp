/*
 * Draws a field with five pet slots, the hero and a spirit beast beside a pet list, and turns
 * touches on the field into slot numbers. InitField sets up the parts that stay; ShowSlots can
 * then be called again and again with the pets to show. m_shown remembers what each slot displays:
 * ShowSlot compares against it to avoid needless new models, and PetInSlot and the touch handling
 * answer from the same record.
 */
#include "gameUI/pet/window/PetFieldPage.h"
#include "control/kit/Figures.h"
#include "control/kit/Level.h"
#include "data/PetDataMgr.h"
#include "data/records/Collection.h"
#include "data/stores/CHero.h"
#include "data/stores/CPet.h"
#include "data/tables/DataConsts.h"
#include "gameUI/pet/window/PetLook.h"
#include "shell/Format.h"
#include "world/characters/qov_hero.h"
#include <utility>

using namespace engine;

namespace {

// Children of the layout. Each has a child for each slot, from 1 on.
enum Group {
	kAnchors = 4,
	kNumbers = 5,
	kOccupiedMarks = 6,
	kNames = 7
};
constexpr int kHeroAnchor = 6, kBeastAnchor = 7, kBeastName = 6, kBeastPicture = 7;
constexpr int kFirstModelTag = 100, kBeastTag = 107;
constexpr int kModelZ[PetFieldPage::kSlots] = {17, 20, 14, 16, 17};
// Among the models the hero's 18 lies above slots 0, 2, 3 and 4 and below slot 1, which has 20.
// The beast's 21 is above them all.
constexpr int kMarksZ = 12, kNamesZ = 13, kHeroZ = 18, kBeastZ = 21;
constexpr int kFace = 4; // towards the enemy
constexpr float kDigitsInStrip = 10;
constexpr Gate kSecondFormationGate{22635};

}

// Looks up the group's node in the layout first and the numbered child in it second. Numbers start
// at 1, so callers with a slot pass slot + 1.
template <class T> T* PetFieldPage::OfSlot(int group, int number) const { return ChildIn<T>(Child<Node>(group), number); }

bool PetFieldPage::InitField() {
	PetListLook look;
	look.kind = ListRow::kFormation;
	if (!InitListPage("ccb/pet_formation.ccbi", look)) return false;
	// The two refine parts are set either way, but the switch button and the formation's name are
	// only turned on here. With the gate closed they stay as the layout has them.
	const bool isAdvanced = IsOpen(kSecondFormationGate);
	Item(kRefineButton)->setVisible(isAdvanced);
	Child<Node>(kRefineCaption)->setVisible(isAdvanced);
	if (isAdvanced) {
		Item(kSwitchButton)->setVisible(true);
		Child<Node>(kFormationName)->setVisible(true);
	}
	Child<Node>(kOccupiedMarks)->setZ(kMarksZ);
	Child<Node>(kNames)->setZ(kNamesZ);
	ShowSlotNumbers();
	ShowSpiritBeast();
	ShowHero();
	return true;
}

// Open slots show their number, the next one the level that opens it, the others a lock.
void PetFieldPage::ShowSlotNumbers() {
	const PetDataMgr& rules = *PetDataMgr::GetInstance();
	// This is a count, so with 3 open, slots 0 to 2 get their numbers, slot 3 the level and slot 4
	// a lock.
	const int open = rules.GetMaxFightPetNum(MyHero().level);
	for (int slot = 0; slot < kSlots; ++slot) {
		Sprite* number = OfSlot<Sprite>(kNumbers, slot + 1);
		if (slot > open) {
			number->setPicture("lock.qelp");
		} else if (slot == open) {
			const std::string level = Format("level_%d.qelp", rules.PetFightPosOpenLevel(slot));
			// A level without a picture of its own leaves the sprite as it was.
			if (pictureExists(level)) number->setPicture(level);
		} else if (number->setPicture("BattleUI/BattleUnitPosNum.qelp")) {
			// The picture is a strip of ten equal cells. If it were 200 wide, slot 2 would get a
			// cell 20 wide that starts 40 from the left.
			Rect cell = number->textureRect();
			cell.width /= kDigitsInStrip;
			cell.x += cell.width * float(slot);
			number->setTextureRect(cell);
		}
	}
}

void PetFieldPage::ShowSpiritBeast() {
	OfSlot<Sprite>(kNumbers, kBeastPicture)->setPicture("lingshou_name.qelp");
	const int kind = PetStore().formation.beastKind;
	if (kind <= 0) return;
	ShowPetModel(Root(), kind, 0, {OfSlot(kAnchors, kBeastAnchor)->position(), Anchor::kCentre, kBeastZ, kBeastTag}, true, kFace);
	Label* name = OfSlot<Label>(kNames, kBeastName);
	name->setColor(Style::kWhite);
	SetShadowedText(name, DataConsts::GetInstance()->GetLingShouDataByID(kind).name);
}

void PetFieldPage::ShowHero() {
	// A copy, so that blanking the extras for this figure leaves the player's own data alone.
	HeroData hero = MyHero();
	hero.vipLevel = hero.showSpouseName = hero.showJingJie = 0;
	qov_hero* figure = ShowHeroFigure(Root(), hero, {OfSlot(kAnchors, kHeroAnchor)->position(), Anchor::kCentre, kHeroZ});
	figure->SetDirection({-1, 1});
	figure->StopMove();
}

// ---- Slots

void PetFieldPage::ShowSlots(const Slots& slots) {
	Child<Node>(kSecondFormationMark)->setVisible(false);
	Child<Node>(kFirstFormationMark)->setVisible(false);
	for (int slot = 0; slot < kSlots; ++slot) ShowSlot(slot, slots[size_t(slot)].Get());
}

void PetFieldPage::ShowSlot(int slot, const PetData* pet) {
	const Shown now = pet ? Shown{*pet, pet->id, pet->Property.qualityStar} : Shown();
	// Stores the new record and returns the old one in one step. From here on PetInSlot answers
	// with the new pet. An empty slot is recorded with kind and quality 0.
	const Shown before = std::exchange(m_shown[size_t(slot)], now);
	OfSlot(kOccupiedMarks, slot + 1)->setVisible(pet);
	ShowInPetColor(OfSlot<Label>(kNames, slot + 1), pet ? pet->name : "", now.quality);
	// The mark and the name are already up to date at this point, so a pet replaced by another of
	// the same kind and quality needs nothing more.
	if (now.kind == before.kind && now.quality == before.quality) return; // its model goes on moving
	ShowPetModel(Root(), now.kind, now.quality, {OfSlot(kAnchors, slot + 1)->position(), Anchor::kCentre, kModelZ[slot], kFirstModelTag + slot}, false, kFace);
}

// A slot is touched from its anchor up to twice its height, where the pet stands. Of two that overlap, one with a pet counts.
void PetFieldPage::touchEnded(const Touch& touch) {
	int touched = -1;
	for (int slot = 0; slot < kSlots; ++slot) {
		Rect area = OfSlot(kAnchors, slot + 1)->windowBox();
		area.height *= 2;
		// A hit is replaced by a later slot only while it has no pet. Of two slots with pets the
		// lower number wins, of two empty ones the higher.
		if (area.contains(touch.location) && (touched < 0 || !PetInSlot(touched))) touched = slot;
	}
	if (touched < 0) return;
	GuideStep();
	OnTouchSlot(touched);
}
