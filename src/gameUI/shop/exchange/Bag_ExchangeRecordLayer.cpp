/*
 * Asks for the player's trade records when the page opens and shows them as two scrolling texts
 * once loadListInfo is called with them. Both lists pass through Lines, which sorts them and sets
 * a local date above each text. init has to run first, since it reads the time zone that the dates
 * depend on.
 */
#include "gameUI/shop/exchange/Bag_ExchangeRecordLayer.h"
#include "boot/device/CallJava.h"
#include "control/kit/ScrollText.h"
#include "engine/platform/Clock.h"
#include "net/shop/IngotExchange.h"
#include "shell/Format.h"
#include <algorithm>

using namespace engine;

constexpr Size kListSize{394, 380};
constexpr float kLineWidth = 360;
constexpr Color kHintColor = Style::kDarkGrey;

static std::string DateText(int64_t seconds) {
	const CalendarTime at = utcTime(seconds);
	return Format("%04d/%02d/%02d %02d:%02d:%02d", at.year, at.month, at.day, at.hour, at.minute, at.second);
}

Bag_ExchangeRecordLayer* Bag_ExchangeRecordLayer::create() { return Create<Bag_ExchangeRecordLayer>(); }

bool Bag_ExchangeRecordLayer::init() {
	if (!InitWindow("ccb/bag_exchange_record.ccbi", {-130, false, WindowLook::kPage})) return false;
	m_timeZone = CallJava_GetTimeZone();
	m_tips->setColor(kHintColor);
	m_tips->setFontSize(Style::kSmallSize);
	MsgDealMgr::QueryExchangeYuanbaoInfo(IngotOp::kRecords, 0, 0);
	return true;
}

std::vector<std::string> Bag_ExchangeRecordLayer::Lines(std::vector<TradeRecord> records, int timeZone) {
	// The records come by value, so the caller's order stays as it was. Trades of the same second
	// keep the order they came in.
	std::stable_sort(records.begin(), records.end(), [](const TradeRecord& left, const TradeRecord& right) { return left.time < right.time; });
	std::vector<std::string> lines;
	// The shift comes before the split into a date, so the day turns over too: 20:00 UTC with a
	// zone of 8 reads 04:00 on the next day.
	for (const TradeRecord& record : records) lines.push_back(DateText(record.time + int64_t(timeZone) * 3600) + '\n' + record.text);
	return lines;
}

void Bag_ExchangeRecordLayer::loadListInfo(const std::vector<TradeRecord>& first, const std::vector<TradeRecord>& second) {
	FollowPriority(AddScrollText(this, Lines(first, m_timeZone), kListSize, {65, 450, Anchor::kTopLeft, 1, kFirstListTag}, {kLineWidth}));
	FollowPriority(AddScrollText(this, Lines(second, m_timeZone), kListSize, {492, 450, Anchor::kTopLeft, 1, kSecondListTag}, {kLineWidth}));
}
