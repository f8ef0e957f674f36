/*
 * Derives the state of a level pack or a login day purely from the values passed in, and keeps
 * none of its own.
 */
#include "gameUI/shop/welfare/AwardRules.h"
#include "data/records/Welfare.h"
#include <algorithm>

PackState StateOf(const TaocanInfo& pack, int heroLevel) {
	// While the free half can be claimed, neither m_canBuy nor the deadline counts.
	if (pack.m_canClaim) return heroLevel >= pack.m_needLevel ? PackState::Free : PackState::TooEarly;
	if (!pack.m_canBuy) return PackState::Bought;
	return pack.m_end.IsOver() ? PackState::Expired : PackState::OnSale;
}

bool IsAnyPackWaiting(const std::vector<TaocanInfo>& packs, int heroLevel) {
	return std::any_of(packs.begin(), packs.end(), [heroLevel](const TaocanInfo& pack) {
		return StateOf(pack, heroLevel) == PackState::Free || (pack.m_canBuy && !pack.m_end.IsOver());
	});
}

DayState StateOfDay(int day, int claimedDays, bool isTodayOpen) {
	// With 2 claimed days, days 0 and 1 are Claimed, day 2 is Ready if today is open, and day 3 is
	// Later.
	if (day < claimedDays) return DayState::Claimed;
	return day == claimedDays && isTodayOpen ? DayState::Ready : DayState::Later;
}
