/*
 * Turns a pet's numbers into colours, texts and pictures, so that its pages show them alike.
 * Qualities and types count from 1 while the tables here start at 0, hence the steps of one.
 * Pictures that change are put under fixed tags, by which the next call finds and removes them.
 */
#include "gameUI/pet/window/PetLook.h"
#include "control/text/EffectStrokeLabel.h"
#include "data/PetDataMgr.h"
#include "data/SkillMgr.h"
#include "data/Texts.h"
#include "data/tables/DataConsts.h"

using namespace engine;

namespace {

constexpr const char* kLogoColors[] = {"lv", "lan", "zi", "cheng", "jin", "fen", "hong", "hong", "hong"}; // by quality
constexpr struct {
	const char *mark, *logoSuffix;
} kTypes[] = {
	{"pet_wugong.qelp", ""},
	{"pet_fagong.qelp", "4"},
	{"pet_fangyu.qelp", "1"},
	{"pet_qixue.qelp", "2"},
	{"pet_sudu.qelp", "3"},
};
constexpr float kHeadScale = 0.9f;

enum SlotChild {
	kVeilTag = 3,
	kPictureTag = 10
};
constexpr int kPictureZ = 1, kVeilZ = 1000;
constexpr int kVeilOpacity = 200, kUnknownOpacity = 125;

bool IsType(int type) { return type >= 1 && type <= int(std::size(kTypes)); }

}

// The colour is asked for with one less than the quality, the name with the quality itself:
// quality 4 asks for colour 3 but name 4.
Color PetColor(int quality) { return DataConsts::GetInstance()->GetPetQualityColor(quality - 1); }
std::string PetColorName(int quality) { return DataConsts::GetInstance()->GetColorNameByIndex(quality); }

void ShowInPetColor(Label* label, const std::string& text, int quality) {
	label->setColor(PetColor(quality));
	SetShadowedText(label, text);
}

Node* AddOutlinedPetName(Node* parent, const std::string& name, int quality, const Spot& spot, int size, float outline) {
	return Put(parent, CEffectStrokeLabel::create(name, GetGlobalFontName(), size, outline, PetColor(quality), Style::kBlack), spot);
}

// An aptitude of 100 gives 201000. The product is made in 64 bits, as an int would overflow from
// 10363 on.
std::string AptitudeText(int zizhi) { return std::to_string(int64_t(zizhi) * zizhi * 20 + 1000); }

std::string PetLogo(int quality, int type) {
	// One bad value resets both. Quality 4 with type 2 gives pet_chengdian4.qelp; quality 0 gives
	// pet_lvdian.qelp whatever the type.
	if (quality < 1 || quality > int(std::size(kLogoColors)) || !IsType(type)) quality = type = 1;
	return Format("pet_%sdian%s.qelp", kLogoColors[quality - 1], kTypes[type - 1].logoSuffix);
}

void ShowPetLogo(Sprite* logo, const PetData& pet) { logo->setPicture(PetLogo(pet.Property.qualityStar, pet.petType)); }

void ShowPetType(Sprite* mark, int type) {
	if (IsType(type)) mark->setPicture(kTypes[type - 1].mark);
}

Sprite* ShowPetHead(Node* parent, int kind, const Spot& spot, bool glows) {
	return Put(parent, PetDataMgr::GetInstance()->CreatePetHead(kind, kHeadScale, false, glows), spot);
}

bool ToggleTick(Node* box, int tag) {
	// The tick itself is the state: nothing else records it, so the tag must belong to the tick
	// alone within the box.
	const bool wasTicked = box->childByTag(tag);
	if (wasTicked)
		box->removeChildByTag(tag);
	else
		AddPicture(box, "ok.qelp", {Middle(box), Anchor::kCentre, 10, tag});
	return !wasTicked;
}

// ---- Skills

std::string SkillPicture(int id) { return Format("Skill/UI/skill_%d.qelp", id); }

std::string SkillName(int id) {
	const SkillDetail* skill = SkillMgr::GetInstance()->getSkillById(id);
	return skill ? skill->name : "";
}

void SkillSlot::Clear(Node* slot) {
	slot->removeChildByTag(kVeilTag);
	slot->removeChildByTag(kPictureTag);
}

Sprite* SkillSlot::ShowPicture(Node* slot, const std::string& picture, float scale) {
	// This takes the veil away too, so Veil has to come after ShowPicture.
	Clear(slot);
	Sprite* shown = AddPicture(slot, picture, {Middle(slot), Anchor::kCentre, kPictureZ, kPictureTag});
	shown->setScale(scale);
	return shown;
}

void SkillSlot::Veil(Node* slot, Color tint, float scale) {
	Sprite* veil = AddPicture(slot, "UI/white_diguang.qelp", {Middle(slot), Anchor::kCentre, kVeilZ, kVeilTag});
	veil->setColor(tint);
	veil->setOpacity(kVeilOpacity);
	veil->setScale(scale);
}

void SkillSlot::Show(MenuItem* slot, const PetData& pet, int index, float scale) {
	const int skill = pet.skills[index].id;
	slot->setEnabled(skill != 0);
	// Skill 0 means an empty slot: a faint question mark on a button that can't be pressed.
	if (skill == 0) return ShowPicture(slot, kUnknown, scale)->setOpacity(kUnknownOpacity);
	ShowPicture(slot, SkillPicture(skill), scale);
	// Slot 0 is never closed; slots 1 to 3 open at qualities 4 to 6. A veiled button can still be
	// pressed.
	if (IsSkillClosed(pet, index)) Veil(slot, Style::kDarkGrey, scale);
}
