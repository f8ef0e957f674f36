/*
 * Turns small numbers such as qualities and types into font colours. The colour getters each hand
 * At a fixed list and a colour of their own for numbers outside it. Medals take another way: their
 * id picks a digit from a string, which is an index and not yet a colour.
 */
#include "data/tables/DataConsts.h"
#include "engine/Label.h"

using Colors = std::vector<engine::Color>;

// kWhite has no numbers here, so it is whatever a default engine::Color is.
static constexpr engine::Color kBrown{116, 59, 21}, kGreen{10, 146, 0}, kBlue{0, 97, 171}, kPurple{91, 0, 241}, kOrange{241, 130, 0}, kYellow{220, 171, 0},
	kPink{255, 76, 207}, kRed{255, 0, 0}, kGray{119, 118, 118}, kWhite, kBlack{0, 0, 0};
static constexpr engine::Color kBrightGreen{41, 247, 0}, kBrightBlue{0, 216, 255}, kBrightPurple{185, 122, 255}; // on dark ground

// The index has 64 bits so that the realm getters can subtract 1 from any int without overflow.
static engine::Color At(const Colors& colors, int64_t index, engine::Color otherwise) { return index >= 0 && size_t(index) < colors.size() ? colors[size_t(index)] : otherwise; }

engine::Color DataConsts::GetPlantSeedQualityFontColor(int quality) const {
	static const Colors colors{kWhite, kGreen, kBlue, kPurple, kOrange, kYellow, kPink, kRed};
	return At(colors, quality, kBlack);
}

engine::Color DataConsts::GetDuanzaoQualityFontColor(int quality) const {
	static const Colors colors{kBrown, kGreen, kBlue, kPurple, kOrange, kYellow, kPink, kRed};
	return At(colors, quality, kBlack);
}

engine::Color DataConsts::GetPetQualityColor(int index) const {
	static const Colors colors{kBrightGreen, kBrightBlue, kBrightPurple, {255, 197, 86}, {255, 234, 0}, kPink, kRed, {128, 0, 0}, {70, 88, 255}};
	return At(colors, index, kBrown);
}

engine::Color DataConsts::GetMedalQualityColor(int index) const {
	static const Colors colors{kRed, kBlue, kGreen, kYellow, kPink, kGray, kPurple, kOrange, kBrown};
	return At(colors, index, kGray);
}

// Realms have the types 1 to 4.
static const Colors& RealmColors() {
	static const Colors colors{kGreen, kBlue, kPurple, kPink};
	return colors;
}

engine::Color DataConsts::getJingJieColor(int type) const { return At(RealmColors(), int64_t(type) - 1, kBrown); }

engine::Color DataConsts::getJingJieColor_Stroke(int type) const {
	// Runs parallel to RealmColors: a further type needs an entry in both lists and a wider check
	// in setJingJieLabelColor.
	static const Colors colors{kBrightGreen, kBrightBlue, kBrightPurple, kPink};
	return At(colors, int64_t(type) - 1, kWhite);
}

void DataConsts::setJingJieLabelColor(engine::Label* label, int type) const {
	// Any other type leaves the label's colour as it was, where getJingJieColor alone would answer
	// brown.
	if (label && type >= 1 && type <= 4) label->setColor(getJingJieColor(type));
}

int DataConsts::GetMedalColorIdx(int medalId) const {
	static const char kColors[] = "666666666111222761761761761761761761677772222222222224466731"; // of the medals from 12 on
	// sizeof also counts the closing zero, hence the 2. Medal 12 reads the first digit and gives
	// 6, medal 11 gives 7.
	static const int kFirst = 12, kLast = kFirst + int(sizeof(kColors)) - 2;
	return medalId >= kFirst && medalId <= kLast ? kColors[medalId - kFirst] - '0' : 7;
}
