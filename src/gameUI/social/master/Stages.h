#pragma once
#include <string>

struct FriendsData;

// Masters and apprentices rise through stages, from 0. One that the tables lack has no picture and no name.
enum class Side {
	Master,
	Apprentice
};
constexpr int kMasterStages = 3, kApprenticeStages = 4;

std::string StagePicture(Side side, int stage);
std::string StageName(Side side, int stage);

FriendsData* FindApprentice(int playerId); // in the store; null
