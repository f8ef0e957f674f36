/*
 * Turns small numbers into names, mostly by looking up a text id in a local table and asking Str
 * for its text. Name asks anew at each call, so it follows changes to the texts, while LastingName
 * copies a whole table at first use and keeps that wording. Channel names, the font and the flower
 * pictures are built without the text table.
 */
#include "data/Texts.h"
#include "data/tables/DataConsts.h"
#include "data/tables/Tables.h"
#include <algorithm>
#include <iterator>

// The text of a small number; 0 has none.
template <size_t Count> static std::string Name(const int (&texts)[Count], int number, int otherwise = 0) {
	// The fallback serves numbers outside the table. A 0 inside the table still gives an empty
	// name, as for professions 3 and 4.
	int text = number >= 0 && size_t(number) < Count ? texts[number] : otherwise;
	return text ? Str(text) : "";
}

std::string DataConsts::getDiamondStr(int kind) const {
	static const int kTexts[] = {0, 26752, 27519, 27512, 27320, 27882, 27879, 27521, 27883, 27321, 27880, 27881, 27318, 27885, 27884, 27907};
	return Name(kTexts, kind);
}

std::string DataConsts::GetColorNameByIndex(int index) const {
	static const int kTexts[] = {26219, 26209, 26210, 26211, 26212, 26214, 26213, 26217, 26218, 28328};
	// Unknown colours are named like colour 0 instead of staying empty; GetVipNameByType does
	// likewise.
	return Name(kTexts, index, kTexts[0]);
}

std::string DataConsts::TransPetQualityName(int quality) const {
	static const int kTexts[] = {0, 26932, 26933, 26934, 26935, 26936, 26937, 26938, 26941, 26942};
	return Name(kTexts, quality);
}

std::string DataConsts::GetProfNameBy5BaseIndex(int profession) const {
	static const int kTexts[] = {0, 25035, 27826, 0, 0, 27827};
	return Name(kTexts, profession);
}

std::string DataConsts::GetVipNameByType(int type) const {
	static const int kTexts[] = {27796, 21607, 21608, 21609};
	return Name(kTexts, type, kTexts[0]);
}

// Names that keep the wording of their first use, whatever the server changes later.
template <size_t Count> static const std::string& LastingName(std::vector<std::string>& names, const int (&texts)[Count], int64_t index) {
	static const std::string none;
	// Fills all names in one go, so a vector must serve a single table: a second table passed with
	// it would get the names of the first.
	if (names.empty()) std::transform(texts, texts + Count, std::back_inserter(names), [](int text) { return Str(text); });
	return index >= 0 && size_t(index) < Count ? names[size_t(index)] : none;
}

std::string DataConsts::GetFactionRankTypeName(int type) const {
	static const int kTexts[] = {26402, 26403, 26404, 26405};
	// Types count from 1. The subtraction is done in 64 bits because the lowest int minus 1 would
	// overflow.
	return LastingName(m_tables->factionRankNames, kTexts, int64_t(type) - 1);
}

const char* DataConsts::GetItemAttrName(int index) const {
	static const int kTexts[] = {27829, 27831, 27832, 27828, 27830, 27519, 26752, 27520, 27521, 27879, 27880, 27881, 27882, 27883, 27884, 27318,
		27885, 27320, 27321, 27886, 27887, 27351, 26756, 27888, 27889, 27890, 26757, 27891, 26758, 27892, 27893, 27894, 27895, 26759, 27896, 27897,
		27898, 27899, 27900, 27901, 27902, 27903, 27904, 27905, 27906, 27907, 27908};
	// The pointer outlives the call because the string lives in m_tables, or is the static empty
	// one. A temporary string here would leave it dangling.
	return LastingName(m_tables->attributeNames, kTexts, index).c_str();
}

std::string DataConsts::getChannelName(int channelCode) const {
	// Must stay in ascending order, since the binary search below relies on it.
	static const int kChannels[] = {1, 2, 3, 4, 5, 7, 10, 11, 12, 13, 14, 15, 16, 18, 19, 20, 21, 22, 23, 24, 25, 26, 28, 29, 30, 31, 32, 33, 38, 39, 81, 82,
		83, 84, 85, 86, 87, 97, 101, 102, 103, 200, 201, 202, 203, 204, 205, 207, 208, 209, 212, 215, 216, 217, 233, 238, 308, 311, 312, 313, 328, 341, 601,
		700, 702, 703, 705, 706, 707, 712, 839, 10999998, 10999999};
	static_assert(std::size(kChannels) == 73);
	if (!std::binary_search(std::begin(kChannels), std::end(kChannels), channelCode)) return "";
	if (channelCode > 10000000) return Format("TEST_%d", channelCode);
	// 205 becomes "IOS_205" and 81 becomes "ARD_81"; 712 lies outside the range and is named on
	// its own.
	bool ios = (channelCode >= 200 && channelCode <= 238) || channelCode == 712;
	return Format(ios ? "IOS_%d" : "ARD_%d", channelCode);
}

const std::string& GetGlobalFontName() {
	static const std::string name = "Microsoft Yahei";
	return name;
}
// The leading colons pick the free function; without them the method would call itself without
// end.
std::string DataConsts::GetGlobalFontName() const { return ::GetGlobalFontName(); }

std::vector<std::string> DataConsts::GetFlowerFallingImage() const {
	std::vector<std::string> pictures;
	// The zero is part of the pattern, so the names run from 01 to 09 and a tenth would come out
	// as 010.
	for (int i = 1; i <= 9; ++i) pictures.push_back(Format("LogUI/huanpai_0%d.qelp", i));
	return pictures;
}
