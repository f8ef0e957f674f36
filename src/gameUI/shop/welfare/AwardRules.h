#pragma once
#include <vector>

struct TaocanInfo;

// A level pack is free at first. Once that is taken, its second half is on sale for a time.
enum class PackState {
	TooEarly, // the hero lacks its level
	Free,
	OnSale,
	Bought,
	Expired
};
PackState StateOf(const TaocanInfo& pack, int heroLevel);
bool IsAnyPackWaiting(const std::vector<TaocanInfo>& packs, int heroLevel); // to be taken or bought

enum class DayState {
	Claimed,
	Ready,
	Later
};
DayState StateOfDay(int day, int claimedDays, bool isTodayOpen); // days count from 0
