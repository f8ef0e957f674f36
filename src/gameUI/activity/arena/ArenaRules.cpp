/*
 * Three calculations for the arena that keep no state.
 */
#include "gameUI/activity/arena/ArenaRules.h"
#include "data/Texts.h"

int CoolDownPrice(int seconds) {
	constexpr int kPeriod = 600;
	constexpr float kPeriodPrice = 100;
	// The added 1 rounds a broken period up before the cast drops the fraction: 600 seconds cost
	// 100, 601 cost 101.
	return int(float(seconds) / kPeriod * kPeriodPrice + (seconds % kPeriod ? 1.f : 0.f)); // in single precision, as the server does
}

int RandomRival(int count, int ownIndex, int drawn, bool takesNext) {
	if (drawn != ownIndex) return drawn;
	// Needs at least two players: with one, this yields index 0, the player himself.
	if (ownIndex == 0) return count - 1;
	if (ownIndex == count - 1) return 0;
	return takesNext ? drawn + 1 : drawn - 1;
}

std::string TimeAgo(int seconds) {
	constexpr int kTextDaysAgo = 27711, kTextHoursAgo = 27712, kTextMinutesAgo = 27713, kTextSecondsAgo = 27714;
	// Each remainder feeds the next smaller unit: 3725 seconds are 1 hour, 2 minutes and 5
	// seconds.
	const int days = seconds / 86400, hours = seconds % 86400 / 3600, minutes = seconds % 3600 / 60, rest = seconds % 60;
	if (days > 0) return Str(kTextDaysAgo, days, hours, minutes, rest);
	if (hours > 0) return Str(kTextHoursAgo, hours, minutes, rest);
	if (minutes > 0) return Str(kTextMinutesAgo, minutes, rest);
	return rest > 0 ? Str(kTextSecondsAgo, rest) : "";
}
