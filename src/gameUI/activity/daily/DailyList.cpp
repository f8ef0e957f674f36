/*
 * Reads the server's text into a list of activities and holds the rules for finishing one at once.
 * ParseDailyList takes the head, works out how wide a record is and hands each complete one to
 * ReadActivity. DecideOneKey only tells what the button leads to and changes nothing;
 * MarkDoneAtOnce then updates the record after the server's consent.
 */
#include "gameUI/activity/daily/DailyList.h"
#include "shell/helpers/StringHelper.h"
#include <algorithm>
#include <climits>

using StringHelper::StrToInt;

namespace {

// The liveness, four chests and the number of activities.
constexpr size_t kHeadFields = 6;
constexpr size_t kRecordFields = 19, kRecordFieldsBeforeCards = 18; // older servers don't say who needs a card

// "2/5": done, and the day's limit.
void ReadProgress(const std::string& text, DailyTaskInfo& activity) {
	// Progress is done minus limit, so it is negative while runs are left: "2/5" gives -3 with "3"
	// remaining, "5/5" gives 0 and leaves remaining untouched. Without a slash the limit counts as
	// 0. The difference is taken in 64 bits and clamped, since two ints can differ by more than an
	// int holds.
	const size_t slash = text.find('/');
	const int64_t done = StrToInt(text), limit = slash == std::string::npos ? 0 : StrToInt(text.substr(slash + 1));
	activity.progress = int(std::clamp<int64_t>(done - limit, INT_MIN, INT_MAX));
	if (limit > done) activity.remaining = std::to_string(limit - done);
}

// The order of these reads is the order on the wire. The caller must have checked that a whole
// record follows, for nothing here looks at the end.
DailyTaskInfo ReadActivity(const std::string* field, bool tellsOfCard) {
	DailyTaskInfo activity;
	activity.id = StrToInt(*field++);
	activity.name = *field++;
	activity.note = *field++;
	ReadProgress(*field++, activity);
	activity.note2 = *field++;
	activity.buttonKind = StrToInt(*field++);
	activity.opening = Deadline::In(StrToInt(*field++));
	activity.headline = *field++;
	activity.requiredLevel = StrToInt(*field++);
	activity.description = *field++;
	std::vector<std::string> rewards;
	StringHelper::splitStr(rewards, *field++, ',');
	for (const std::string& reward : rewards) activity.rewards.push_back(StrToInt(reward));
	activity.oneKeyPrice = StrToInt(*field++);
	activity.oneKeyVip = StrToInt(*field++);
	activity.oneKeyLevel = StrToInt(*field++);
	activity.cardSweep = StrToInt(*field++);
	activity.cardSweepsLeft = StrToInt(*field++);
	// Stands in the middle of the record: reading it from a narrow one would take the finished
	// flag for it and shift the category too.
	if (tellsOfCard) activity.needsCard = StrToInt(*field++);
	activity.finished = StrToInt(*field++) == 1;
	activity.category = StrToInt(*field);
	return activity;
}

}

DailyList ParseDailyList(const std::string& text) {
	std::vector<std::string> fields;
	StringHelper::splitStr(fields, text, '|');
	DailyList list;
	if (fields.size() < kHeadFields) return list;
	list.liveness = StrToInt(fields[0]);
	for (size_t chest = 0; chest < list.chests.size(); ++chest) list.chests[chest] = StrToInt(fields[1 + chest]);

	// A negative count becomes 0. The 64-bit type keeps the multiplication below from overflowing
	// on a huge count.
	const uint64_t count = uint64_t(std::max(0, StrToInt(fields[kHeadFields - 1])));
	// Only the total tells the two widths apart. For 2 activities, 42 fields mean 18 each; any
	// other total, such as 44, is read as 19 each.
	const size_t width = fields.size() == kHeadFields + count * kRecordFieldsBeforeCards ? kRecordFieldsBeforeCards : kRecordFields;
	for (size_t at = kHeadFields; list.activities.size() < count && at + width <= fields.size(); at += width)
		list.activities.push_back(ReadActivity(&fields[at], width == kRecordFields));
	return list;
}

// The card's sweep goes first and skips the level and VIP checks. A negative number of sweeps left
// matches none of its cases and falls through to paying, where the level is checked before the VIP
// level.
OneKey DecideOneKey(const DailyTaskInfo& activity, int level, int vipLevel) {
	if (activity.cardSweep == 1) {
		if (activity.needsCard == 1) return {OneKey::kOpenCards};
		if (activity.cardSweepsLeft == 0) return {OneKey::kNoSweepsLeft};
		if (activity.cardSweepsLeft > 0) return {OneKey::kSweep};
	}
	if (level < activity.oneKeyLevel) return {OneKey::kLevelTooLow, activity.oneKeyLevel};
	if (vipLevel < activity.oneKeyVip) return {OneKey::kVipTooLow, activity.oneKeyVip};
	return {OneKey::kAskToPay, OneKeyCost(activity)};
}

int64_t OneKeyCost(const DailyTaskInfo& activity) { return int64_t(activity.oneKeyPrice) * StrToInt(activity.remaining); }

void MarkDoneAtOnce(DailyTaskInfo& activity) {
	// Paying finishes the activity, so nothing is left. A sweep covers only the sweeps that were
	// left: 5 remaining with 3 sweeps leaves "2", not finished, with progress at -1.
	int64_t left = 0;
	if (activity.cardSweep != 0) {
		left = int64_t(StrToInt(activity.remaining)) - activity.cardSweepsLeft;
		activity.remaining = std::to_string(left);
		activity.cardSweepsLeft = 0;
	}
	activity.finished = left <= 0;
	activity.progress = activity.finished ? 1 : -1;
}
