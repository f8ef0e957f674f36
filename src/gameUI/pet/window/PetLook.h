#pragma once
#include "control/Widget.h"
#include "control/kit/Place.h"
#include "data/records/Pet.h"
#include <algorithm>

// How a pet looks, wherever it is shown. Qualities count from 1 to 9, types from 1 to 5.

constexpr int kPetStars = 3;
constexpr int kOwnSkills = 4; // the first slots: those a pet is born with, each with its bloodline
constexpr int kTextUnknownPetSkill = 27522, kTextPetFollowsHero = 17620;

engine::Color PetColor(int quality);
std::string PetColorName(int quality);
void ShowInPetColor(engine::Label* label, const std::string& text, int quality); // with a shadow
engine::Node* AddOutlinedPetName(engine::Node* parent, const std::string& name, int quality, const Spot& spot, int size, float outline);
std::string AptitudeText(int zizhi);

std::string PetLogo(int quality, int type);
void ShowPetLogo(engine::Sprite* logo, const PetData& pet);
void ShowPetType(engine::Sprite* mark, int type); // an unknown one changes nothing

// With a tag it replaces the one before; of an unknown kind there is none.
engine::Sprite* ShowPetHead(engine::Node* parent, int kind, const Spot& spot, bool glows = false);
inline bool HeadGlows(const PetData& pet) { return pet.Property.qualityStar > 7; }

// Three sprites of a row, from `first` on: so many are seen.
template <int Count> void ShowStars(const WidgetRow<engine::Sprite, Count>& stars, int shown, int first = 0) {
	for (int i = 0; i < kPetStars; ++i) stars[first + i]->setVisible(i < shown);
}

// Labels of a row, from `first` on.
template <int Count> void ShowNumbers(const WidgetRow<engine::Label, Count>& labels, int first, std::initializer_list<int> numbers) {
	for (int number : numbers) labels[first++]->setText(std::to_string(number));
}

bool ToggleTick(engine::Node* box, int tag); // whether it is ticked now

// ---- Skills

std::string SkillPicture(int id);
std::string SkillName(int id); // empty for an unknown one
inline int QualityForSkill(int slot) { return slot + 3; } // opens an own skill's bloodline
inline bool IsSkillClosed(const PetData& pet, int slot) { return slot >= 1 && slot < kOwnSkills && pet.Property.qualityStar < QualityForSkill(slot); }
inline PetXueMai Bloodline(const PetData& pet, int slot) { return size_t(slot) < pet.xueMai.size() ? pet.xueMai[size_t(slot)] : PetXueMai(); }
inline int SkillLevelOfBloodline(int level) { return std::min(level + 1, 21); }

// A button that shows a skill. Each of these takes away what it showed before.
namespace SkillSlot {
constexpr const char* kUnknown = "Skill/UI/skillWenhao.qelp";
constexpr const char* kLock = "Skill/UI/skillLock.qelp";

void Clear(engine::Node* slot);
engine::Sprite* ShowPicture(engine::Node* slot, const std::string& picture, float scale = 1);
void Veil(engine::Node* slot, engine::Color tint = Style::kDarkGrey, float scale = 1); // over the picture: not open yet
// One of a pet's own skills. Only with a skill the button can be pressed.
void Show(engine::MenuItem* slot, const PetData& pet, int index, float scale = 1);
}
