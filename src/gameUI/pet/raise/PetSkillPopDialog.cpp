/*
 * Shows one skill of a pet and, unless it is only to be looked at, buttons that act on it.
 * LoadSkillData fills the window and decides from the slot which option Choose will report; Raise
 * sends its request itself. The callback has to be set before Choose can be pressed. Show sets
 * none and hides those buttons with setNoOption.
 */
#include "gameUI/pet/raise/PetSkillPopDialog.h"
#include "control/kit/Popup.h"
#include "data/SkillMgr.h"
#include "data/Texts.h"
#include "data/tables/DataConsts.h"
#include "gameUI/pet/window/PetLook.h"
#include "net/pet/PetOperations.h"

using namespace engine;

namespace {

enum {
	kClose = 911,
	kFirstOption = 912,
	kRaise = 913,
	kSecondOption = 914
};
enum {
	kTextNeedsQuality = 17634, // a colour's name
	kTextReroll = 27534,
	kTextAfterName = 27535
};
enum Line { // of m_label
	kOfferLine,
	kCostLine,
	kSecondCostLine,
	kCaptionLine,
	kDescriptionLine
};
const Rect kArea{0, 0, 340, 470};
constexpr int kIconTag = 1, kClosedLineTag = 2;

}

PetSkillPopDialog* PetSkillPopDialog::create() { return Create<PetSkillPopDialog>(); }

bool PetSkillPopDialog::init() {
	static const Button<PetSkillPopDialog> kButtons[] = {
		{kClose, &PetSkillPopDialog::CloseWindow},
		{kFirstOption, &PetSkillPopDialog::Choose},
		{kSecondOption, &PetSkillPopDialog::Choose},
		{kRaise, &PetSkillPopDialog::Raise},
	};
	SetButtons("touchObjecPopupMenu", kButtons);
	if (!InitWindow("ccb/petSkill_pop.ccbi", {-130, false, WindowLook::kNothing})) return false;
	m_label0->setArea({});
	m_label0->setColor(Style::kOrange);
	// The loop stops before the description, which keeps its area; LoadSkillData gives the same
	// area to the line about a closed skill.
	for (int line = kOfferLine; line < kDescriptionLine; ++line) m_label[line]->setArea({});
	for (const auto& label : m_label) label->setColor(Style::kCream);
	return true;
}

PetSkillPopDialog* PetSkillPopDialog::Show(Node* opener, const PetData& pet, int slot, Point at) {
	// The range is tested first, so skills is not read outside its bounds.
	PetSkillPopDialog* popup = slot >= 0 && slot < PetData::kSkillSlots && pet.skills[slot].id > 0 ? create() : nullptr;
	if (!popup) return nullptr;
	popup->LoadSkillData(pet, pet.skills[slot].id, pet.skills[slot].level, slot);
	// Has to follow LoadSkillData, which writes the offer again.
	popup->setNoOption();
	ShowPopup(opener, popup, at);
	return popup;
}

void PetSkillPopDialog::LoadSkillData(const PetData& pet, int skillId, int level, int slot) {
	m_pet = pet;
	// For a pet with id -1 Raise returns at once: no request, and the window stays open.
	m_isPlaceholder = pet.id == -1;
	m_skill = skillId;
	// With four own skills, slot 3 gives kReroll and slot 4 gives kReplace.
	m_option = slot < kOwnSkills ? kReroll : kReplace;
	if (m_option == kReroll) m_xilian02Sprite->setText(Str(kTextReroll));

	const std::string name = SkillName(skillId);
	m_nameLabel->setText(name);
	m_levelLabel->setText(Format("Lv.%d", level));
	// The level stands 5 behind the name, so the name's text must be set first. A name at x 100
	// that is 60 wide puts it at 165.
	SetX(m_levelLabel, m_nameLabel->position().x + m_nameLabel->size().width + 5);
	m_levelLabel->setColor(Style::kOrange);
	AddPicture(m_skillSprite, SkillPicture(skillId), {Middle(m_skillSprite), Anchor::kCentre, 10, kIconTag});
	if (MenuItem* unused = m_Menu->item(kFirstOption)) unused->setVisible(false);
	m_xilian01Sprite->setVisible(false);

	Label* description = m_label[kDescriptionLine];
	description->setText(SkillMgr::GetInstance()->getSkillById(skillId) ? DataConsts::GetInstance()->GetHeroSkillDesc(skillId, level) : "");
	m_label[kOfferLine]->setText(name + Str(kTextAfterName));
	m_label[kCostLine]->setText("");
	m_label[kSecondCostLine]->setText("");

	// The window may be loaded again for another skill, and the line of the previous one must not
	// stay.
	removeChildByTag(kClosedLineTag);
	if (!IsSkillClosed(pet, slot)) return;
	// Measured from the description's position: for one that is 80 high the line lies 110 lower
	// and 30 further left.
	const Spot below{description->position() - Point{30, description->size().height + 30}, Anchor::kLeft, 0, kClosedLineTag};
	AddLabel(this, Str(kTextNeedsQuality, PetColorName(QualityForSkill(slot))), below, {Style::kSmallSize, Style::kRed})->setArea(description->area());
	// Comes last, because it has to clear the offer written above.
	setNoOption();
}

void PetSkillPopDialog::setNoOption() {
	// kClose isn't among them, so the window can still be closed. A button that the menu lacks is
	// skipped.
	for (int tag : {kFirstOption, kRaise, kSecondOption})
		if (MenuItem* button = m_Menu->item(tag)) button->setVisible(false);
	m_xilian01Sprite->setVisible(false);
	m_shengjiSprite->setVisible(false);
	m_xilian02Sprite->setVisible(false);
	m_label0->setText("");
	m_label[kOfferLine]->setText("");
	m_label[kCostLine]->setText("");
}

bool PetSkillPopDialog::touchBegan(const Touch& touch) {
	if (!kArea.contains(toNode(touch.location))) removeFromParent();
	return true;
}

void PetSkillPopDialog::Choose() {
	// Removing may destroy the popup along with m_chosen and m_option, so the callback runs first.
	m_chosen(m_option);
	removeFromParent();
}

void PetSkillPopDialog::Raise() {
	if (m_isPlaceholder) return;
	if (m_pet) MsgDealMgr::QueryPetLearnSkill(m_pet.Pos(), m_skill);
	removeFromParent();
}
