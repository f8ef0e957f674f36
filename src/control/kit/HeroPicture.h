#pragma once
#include <string>

// How much of a hero his picture shows.
enum class HeroCut {
	kWhole,
	kBust,
	kFace,
	kHead // the small one, for frames and rows
};

//   AddPicture(frame, HeroPicture(player.professional, player.sex), Middle(frame));
std::string HeroPicture(int profession, int sex, HeroCut cut = HeroCut::kHead);
