/*
 * Finds which ware belongs to a sum of money. The amounts are kept as texts with consecutive ids
 * and are parsed again at each call, so a value set by ResetPayPriceData counts from the next
 * lookup on.
 */
#include "boot/update/qov_Download.h"
#include "data/Texts.h"
#include "data/tables/DataConsts.h"
#include "engine/Log.h"
#include "shell/helpers/StringHelper.h"
#include <algorithm>

// Wares, each with a text that holds its amount and one that holds its gift.
static const int kWares = 21;
static const int kChannelWithOwnList = 32;

static std::vector<int> ReadSlots(int firstText, int count) {
	std::vector<int> values;
	for (int i = 0; i < count; ++i) values.push_back(StringHelper::StrToInt(Str(firstText + i)));
	return values;
}

static int FindWare(const std::vector<int>& amounts, int money) {
	// Money 6 looks for the amount 60, or for 12 with the Taiwan SDK; 64 bits keep the product
	// from overflowing.
	int64_t wanted = int64_t(money) * (qov_Download::IsTaiWanSdk() ? 2 : 10);
	auto found = std::find(amounts.begin(), amounts.end(), wanted);
	// Ware ids count from 1. An amount that isn't listed gives 1 too, the same as a match on the
	// first ware.
	return found == amounts.end() ? 1 : int(found - amounts.begin()) + 1;
}

std::vector<int> DataConsts::GetPayPriceData() const { return ReadSlots(kTextPayPrice, kWares); }
std::vector<int> DataConsts::GetPayGiftData() const { return ReadSlots(kTextPayGift, kWares); }

std::vector<int> DataConsts::GetPayPriceDataByAdCode(int channelCode) const {
	if (channelCode != kChannelWithOwnList) return {};
	std::vector<int> amounts = ReadSlots(kTextPayPrice, 8);
	// Eight amounts from texts and these twelve make 20. Their order sets the ware id: 2080 stands
	// last and is ware 20, unless an earlier entry holds the same amount.
	amounts.insert(amounts.end(), {1180, 120, 180, 250, 1130, 1230, 680, 1280, 280, 1080, 450, 2080});
	return amounts;
}

int DataConsts::GetWaresidByMoney(int money) const { return FindWare(GetPayPriceData(), money); }

int DataConsts::GetWaresidByMoneyByAdCode(int money, int channelCode) const {
	return FindWare(channelCode == kChannelWithOwnList ? GetPayPriceDataByAdCode(channelCode) : GetPayPriceData(), money);
}

void DataConsts::ResetPayPriceData(int slotId, int value) { UpdateResourceStr(slotId, std::to_string(value)); }
