// The second face of PetUpgradePage.
#include "control/kit/Digits.h"
#include "control/kit/Figures.h"
#include "control/kit/Once.h"
#include "data/Texts.h"
#include "gameUI/pet/raise/PetUpgradePage.h"
#include "gameUI/pet/window/PetLook.h"
#include "shell/helpers/ObjectHelper.h"

using namespace engine;

namespace {

// A bloodline's success borrows the kUpgraded title, so the order here has to follow the enum for
// both callbacks.
constexpr const char* kTitles[] = {"pet_pop_upSuc.qelp", "pet_pop_evoSuc.qelp", "pet_pop_transformSuc.qelp"}; // by Success

enum FrameChild {
	kTitle = 1,
	kSunshinePlace = 2,
	kSunshineTag = 1111
};
enum GrowthChild {
	kPowerCaption = 101,
	kPowerGain = 104,
	// With the step of 100, the old values stand in labels 202, 302, 402 and 502, and the new ones
	// in 204, 304, 404 and 504.
	kFirstBefore = 202, // the next attribute's are 100 more
	kFirstAfter = 204
};
enum BloodlineChild {
	kBeastPicture = 1,
	kSkillPlace = 2, // in its menu
	kSkillName = 4,
	kOldSkillLevel = 5,
	kNewSkillLevel = 6,
	kFirstValue = 7, // two lines of name, old and new value
	kEndOfValues = 13,
	kPetName = 19,
	kFirstPointLabel = 20,
	kFirstPoint = 25,
	kVerdict = 29,
	kModelTag = 900,
	kLevelTag = 901,
	kSkillTag = 902
};
enum {
	kTextSkillNeeds = 17637, // a colour's name, as the next
	kTextSkillOpened = 17638,
	kTextBelowThreshold = 17640, // the threshold
	kTextAtThreshold = 17641,
	kTextAboveThreshold = 17642,
	kTextPointClosed = 27531,
	kTextPointLit = 27532,
	kTextPointNeeds = 27533 // the threshold
};

// Indexed by bloodline, which is also the index of the pet's skill slot. ShowBloodlinePoints walks
// the whole table, so an entry has to keep its place.
constexpr struct {
	const char *picture, *point;
	int threshold; // the level that lights its point
} kBeasts[kOwnSkills] = {
	{"pet_pop_baihu.qelp", "pet_xm_Point_blue.qelp", 1},
	{"pet_pop_xuanwu.qelp", "pet_xm_Point_yellow.qelp", 5},
	{"pet_pop_zhuque.qelp", "pet_xm_Point_red.qelp", 7},
	{"pet_pop_qinglong.qelp", "pet_xm_Point_gray.qelp", 9}, // grey even when lit
};
constexpr const char* kUnlitPoint = "pet_xm_Point_gray.qelp";
constexpr int kAttributeNames[] = {27511, 27506, 27512, 27508};
constexpr int kPlusIcon = 2;
constexpr Color kClosedSkill = Style::kGrey;

}

// Swaps the first face for the second and leaves just one of the three content nodes visible, the
// one passed in. The nodes share the title and the sunshine, so a panel can show one success after
// another.
void PetUpgradePage::ShowSuccess(const char* title, Node* content, bool returns) {
	m_returns = returns;
	petshengjiNode->setVisible(false);
	SuccessMainNode->setVisible(true);
	for (Node* each : {&*EvoNode, &*TransAndUpgradeNode, &*XueMaiNode}) each->setVisible(each == content);
	ChildIn<Sprite>(SuccessMainNode, kTitle)->setPicture(title);
	// The sunshine loop stays on the node between successes. Without this return a second success
	// would lay another loop over the first.
	if (SuccessMainNode->childByTag(kSunshineTag)) return;
	AddLoop(SuccessMainNode, "UI/titlesunshine", {ChildIn(SuccessMainNode, kSunshinePlace)->position(), Anchor::kCentre, -1, kSunshineTag});
}

// ---- A level, an evolution, an illusion

void PetUpgradePage::OprSuccessCallBack(Success success, const PetGrowth& growth) {
	Node* content = success == kEvolved ? EvoNode : TransAndUpgradeNode;
	ShowSuccess(kTitles[success], content, success == kUpgraded);
	const PetData* pet = MyPet(growth.pos);
	// A pet that is no longer in the list leaves an empty reference, so the one from an earlier
	// success isn't kept.
	m_grown = pet ? *pet : PetRef();

	Sprite* caption = ChildIn<Sprite>(content, kPowerCaption);
	// The layout's own picture has to be saved before the first setPicture below. Once a fighting
	// pet has been shown, it could no longer be read back from the caption.
	if (!m_plainCaption) m_plainCaption = caption->frame();
	if (pet && pet->IsFight())
		caption->setPicture("zongzhanli.qelp");
	else if (m_plainCaption)
		caption->setPicture(m_plainCaption.get());
	ObjectHelper::setLvImgNumInLabelTTF(ChildIn<Label>(content, kPowerGain), growth.gain[0], true, -1, kPlusIcon, {});
	// Entry 0 of each group is the fight power, so attribute i is read from entry i + 1. For i =
	// 2, before[3] goes to label 402 and after[3] to label 404.
	for (int i = 0; i < 4; ++i) {
		ChildIn<Label>(content, kFirstBefore + 100 * i)->setText(std::to_string(growth.before[i + 1]));
		ChildIn<Label>(content, kFirstAfter + 100 * i)->setText(std::to_string(growth.after[i + 1]));
	}
	if (pet) updateJinhuaSucPop(*pet, growth.newSkill);
}

// Button i stands for slot i + 1: button 110 shows slot 1 and button 112 slot 3. Slot 0 has no
// button here. The callback calls this for each kind of success, provided that the pet was found.
void PetUpgradePage::updateJinhuaSucPop(const PetData& pet, int newSkill) {
	for (int i = 0; i < kSkillButtons; ++i) {
		const int slot = i + 1, skill = pet.skills[slot].id;
		MenuItem* button = ChildIn<MenuItem>(JinhuaMenu, kFirstSkillButton + i);
		button->setEnabled(skill != 0);
		SkillSlot::ShowPicture(button, skill ? SkillPicture(skill) : SkillSlot::kUnknown);
		if (!skill || IsSkillClosed(pet, slot)) SkillSlot::Veil(button, skill ? kClosedSkill : Style::kDarkGrey);

		std::string text = SkillName(skill);
		Color color = Style::kText;
		// Tested before the closed case, so the skill just won gets the orange line even if its
		// slot counts as closed. The test for a nonzero skill keeps empty slots from matching a
		// newSkill of 0.
		if (skill && skill == newSkill) {
			// Names the colour one below the one that opens the slot, while the line for a closed
			// slot names the opening colour itself.
			text = Str(kTextSkillOpened, PetColorName(QualityForSkill(slot) - 1));
			color = Style::kOrange;
		} else if (skill && IsSkillClosed(pet, slot)) {
			text = Str(kTextSkillNeeds, PetColorName(QualityForSkill(slot)));
			color = Style::kDarkGrey;
		}
		m_label[i]->setColor(color);
		SetShadowedText(m_label[i], text);
	}
}

// ---- A bloodline

void PetUpgradePage::OprSuccessCallBack(const BloodlineGrowth& growth) {
	// The face is switched before the pet is looked up, so the panel shows the bloodline node even
	// when the return below skips the details.
	ShowSuccess(kTitles[kUpgraded], XueMaiNode, false);
	const PetData* pet = MyPet(growth.pos);
	// The cast turns a negative index into a huge one, so a single comparison rejects both ends
	// before kBeasts and the skills are indexed.
	if (!pet || size_t(growth.bloodline) >= std::size(kBeasts)) return;
	const auto& beast = kBeasts[growth.bloodline];
	const int level = growth.after.level;

	Sprite* picture = ChildIn<Sprite>(XueMaiNode, kBeastPicture);
	picture->setPicture(beast.picture);
	ShowDigits(XueMaiNode, level, Digits::kPower, {picture->position() + Point{122, 0}, Anchor::kLeft, 1, kLevelTag});
	// With a threshold of 5, level 4 gives the text that names the 5, level 5 the text for
	// reaching it, and level 6 the one for being past it.
	const int verdict = level == beast.threshold ? kTextAtThreshold : kTextAboveThreshold;
	ChildIn<Label>(XueMaiNode, kVerdict)->setText(level < beast.threshold ? Str(kTextBelowThreshold, beast.threshold) : Str(verdict));
	Label* name = ChildIn<Label>(XueMaiNode, kPetName);
	name->setText(pet->name);
	ShowPetModel(XueMaiNode, pet->id, pet->Property.qualityStar, {name->position() + Point{0, 65}, Anchor::kCentre, 1, kModelTag});

	const int skill = pet->skills[growth.bloodline].id;
	AddPicture(XueMaiNode, SkillPicture(skill), {ChildIn(XueMaiMenu, kSkillPlace)->position(), Anchor::kCentre, 1, kSkillTag});
	ChildIn<Label>(XueMaiNode, kSkillName)->setText(SkillName(skill));
	ChildIn<Label>(XueMaiNode, kOldSkillLevel)->setText(Format("Lv%d", SkillLevelOfBloodline(growth.before.level)));
	ChildIn<Label>(XueMaiNode, kNewSkillLevel)->setText(Format("Lv%d", SkillLevelOfBloodline(level)));
	ShowBloodlinePoints(*pet, growth);
	ShowBloodlineValues(growth);
}

void PetUpgradePage::ShowBloodlinePoints(const PetData& pet, const BloodlineGrowth& growth) {
	for (int i = 0; i < kOwnSkills; ++i) {
		const int threshold = kBeasts[i].threshold;
		const bool isStepped = i == growth.bloodline;
		// The strengthened bloodline is judged by the level in growth, so its point doesn't depend
		// on what the pet's record says. The others need both the quality that opens their slot
		// and the level: with a threshold of 7, level 7 is lit and level 6 is not.
		const bool isLit = isStepped ? growth.after.level >= threshold : pet.Property.qualityStar >= QualityForSkill(i) && Bloodline(pet, i).level >= threshold;
		const std::string unlit = isStepped ? Str(kTextPointNeeds, threshold) : Str(kTextPointClosed);
		ChildIn<Sprite>(XueMaiNode, kFirstPoint + i)->setPicture(isLit ? kBeasts[i].point : kUnlitPoint);
		SetShadowedText(ChildIn<Label>(XueMaiNode, kFirstPointLabel + i), isLit ? Str(kTextPointLit) : unlit);
	}
}

// The first two attributes that the bloodline gives.
void PetUpgradePage::ShowBloodlineValues(const BloodlineGrowth& growth) {
	// Moves on with each write, three labels to an attribute. After-values of 0, 30, 0, 12 put the
	// second attribute in labels 7 to 9 and the fourth in 10 to 12. With a single nonzero value,
	// labels 10 to 12 get question marks.
	int label = kFirstValue;
	const auto write = [&](const std::string& text) {
		// The bound drops a third attribute, whose texts would otherwise run into the labels
		// behind the two lines.
		if (label < kEndOfValues) ChildIn<Label>(XueMaiNode, label++)->setText(text);
	};
	for (size_t i = 0; i < std::size(kAttributeNames); ++i) {
		if (growth.after.values[i] == 0) continue;
		write(Str(kAttributeNames[i]));
		write(std::to_string(growth.before.values[i]));
		write(std::to_string(growth.after.values[i]));
	}
	while (label < kEndOfValues) write("?");
}
