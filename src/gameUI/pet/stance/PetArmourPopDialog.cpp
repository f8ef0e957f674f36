/*
 * Lists the attribute of each piece of a position's armour, and their battle power together.
 * SetArmourInfo must come after create, since the labels and zhandoulipos belong to the window
 * that init loads. It reads the hero's data once and follows no later change, so an open dialog
 * keeps its numbers until it is filled again.
 */
#include "gameUI/pet/stance/PetArmourPopDialog.h"
#include "control/kit/Digits.h"
#include "data/PetDataMgr.h"
#include "data/Texts.h"
#include "data/stores/CHero.h"
#include "gameUI/pet/stance/ArmourRules.h"
#include "gameUI/pet/window/PetLook.h"
#include <climits>

constexpr int kFirstValue = 5; // of m_Label
constexpr int kPowerTag = 1;
constexpr int kTextAfterPosition = 26703;

PetArmourPopDialog* PetArmourPopDialog::create() { return engine::Create<PetArmourPopDialog>(); }

bool PetArmourPopDialog::init() {
	// The full range of int lets every button of this menu close the dialog.
	static const Button<PetArmourPopDialog> kButtons[] = {{INT_MIN, INT_MAX, &PetArmourPopDialog::Close}};
	SetButtons("touchObjecPopupMenu", kButtons);
	if (!InitWindow("ccb/petkaijia_pop.ccbi", {-150, false, WindowLook::kNothing})) return false;
	for (int label = 0; label < kFirstValue; ++label) m_Label[label]->setColor(Style::kCream);
	m_titleLabel->setColor(Style::kCream);
	m_titleLabel1->setColor(Style::kCream);
	return true;
}

// Without the bonus of the gems.
void PetArmourPopDialog::SetArmourInfo(int position) {
	// A position out of range leaves the labels as they were.
	if (position < 0 || position >= HeroDetailData::kArmourSets) return;
	const PetDataMgr& rules = *PetDataMgr::GetInstance();
	int64_t power = 0;
	for (int i = 0; i < HeroDetailData::kArmourPieces; ++i) {
		const PetKaiJiaInfo& piece = MyHero().DetailData.petArmour[position][i];
		power += rules.GetNAturePower(rules.GetNatureValue(piece.quality, piece.level), i);
		// The percentage of 0 matters for piece 0 alone, as ArmourValue ignores it for the others.
		m_Label[kFirstValue + i]->setText(Format("+%d", ArmourValue(i, piece.quality, piece.level, 0)));
	}
	m_Label[0]->setText(std::to_string(position + 1) + Str(kTextAfterPosition));
	ShowDigits(this, power, Digits::kPower, {zhandoulipos->position(), Anchor::kCentre, 0, kPowerTag});
}
