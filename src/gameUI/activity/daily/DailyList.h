#pragma once
#include "data/records/Activity.h"
#include <array>
#include <cstdint>
#include <string>
#include <vector>

// The day's activities as the server lists them, and the rules about them. Nothing here knows a node.
struct DailyList {
	int liveness = 0; // points; at 25, 50, 75 and 100 a chest can be claimed
	std::array<int, 4> chests{}; // 1: claimed
	std::vector<DailyTaskInfo> activities;
};

// Fields end with "|", which the last one may lack. A record that is cut short is dropped.
DailyList ParseDailyList(const std::string& text);

// What the button "at once" comes to.
struct OneKey {
	enum Step {
		kOpenCards, // a privilege card would sweep it
		kNoSweepsLeft,
		kSweep,
		kLevelTooLow,
		kVipTooLow,
		kAskToPay
	};
	Step step;
	int64_t number = 0; // the level or VIP level that it takes, or the bound ingots
};
OneKey DecideOneKey(const DailyTaskInfo& activity, int level, int vipLevel);
int64_t OneKeyCost(const DailyTaskInfo& activity);
void MarkDoneAtOnce(DailyTaskInfo& activity); // the server has agreed
