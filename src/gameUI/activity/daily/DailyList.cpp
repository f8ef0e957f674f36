#include "gameUI/activity/daily/DailyList.h"
#include <algorithm>
#include <climits>
#include <cstdlib>

namespace {

constexpr size_t kHeadFields = 6;
constexpr size_t kRecordFields = 19, kRecordFieldsBeforeCards = 18; // older servers don't say who needs a card

int Narrow(int64_t number) { return int(std::clamp<int64_t>(number, INT_MIN, INT_MAX)); }

std::vector<std::string> Split(const std::string& text, char separator) {
	std::vector<std::string> fields;
	for (size_t at = 0; at < text.size();) {
		const size_t end = std::min(text.find(separator, at), text.size());
		fields.push_back(text.substr(at, end - at));
		at = end + 1;
	}
	return fields;
}

// "2/5": done, and the day's limit.
void ReadProgress(const std::string& text, DailyTaskInfo& activity) {
	const size_t slash = text.find('/');
	const int64_t done = NumberIn(text), limit = slash == std::string::npos ? 0 : NumberIn(text.substr(slash + 1));
	activity.progress = Narrow(done - limit);
	if (limit > done) activity.remaining = std::to_string(limit - done);
}

DailyTaskInfo ReadActivity(const std::string* field, bool tellsOfCard) {
	DailyTaskInfo activity;
	activity.id = NumberIn(*field++);
	activity.name = *field++;
	activity.note = *field++;
	ReadProgress(*field++, activity);
	activity.note2 = *field++;
	activity.buttonKind = NumberIn(*field++);
	activity.countdown = *field++;
	activity.headline = *field++;
	activity.requiredLevel = NumberIn(*field++);
	activity.description = *field++;
	for (const std::string& reward : Split(*field++, ',')) activity.rewards.push_back(NumberIn(reward));
	activity.oneKeyPrice = NumberIn(*field++);
	activity.oneKeyVip = NumberIn(*field++);
	activity.oneKeyLevel = NumberIn(*field++);
	activity.cardSweep = NumberIn(*field++);
	activity.cardSweepsLeft = NumberIn(*field++);
	if (tellsOfCard) activity.needsCard = NumberIn(*field++);
	activity.finished = NumberIn(*field++) == 1;
	activity.category = NumberIn(*field);
	return activity;
}

}

int NumberIn(const std::string& text) { return Narrow(std::strtoll(text.c_str(), nullptr, 10)); }

DailyList ParseDailyList(const std::string& text) {
	const std::vector<std::string> fields = Split(text, '|');
	DailyList list;
	if (fields.size() < kHeadFields) return list;
	list.liveness = NumberIn(fields[0]);
	for (size_t chest = 0; chest < list.chests.size(); ++chest) list.chests[chest] = NumberIn(fields[1 + chest]);

	const uint64_t count = uint64_t(std::max(0, NumberIn(fields[kHeadFields - 1])));
	const size_t width = fields.size() == kHeadFields + count * kRecordFieldsBeforeCards ? kRecordFieldsBeforeCards : kRecordFields;
	for (size_t at = kHeadFields; list.activities.size() < count && at + width <= fields.size(); at += width)
		list.activities.push_back(ReadActivity(&fields[at], width == kRecordFields));
	return list;
}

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

int64_t OneKeyCost(const DailyTaskInfo& activity) { return int64_t(activity.oneKeyPrice) * NumberIn(activity.remaining); }

void MarkDoneAtOnce(DailyTaskInfo& activity) {
	int64_t left = 0;
	if (activity.cardSweep != 0) {
		left = int64_t(NumberIn(activity.remaining)) - activity.cardSweepsLeft;
		activity.remaining = std::to_string(left);
		activity.cardSweepsLeft = 0;
	}
	activity.finished = left <= 0;
	activity.progress = activity.finished ? 1 : -1;
}
