#pragma once

class qov_Stream;

// The replies of Msg::kWelfare about awards and packs, for its table (Welfare.cpp). The body stands behind the operation.
namespace Awards {

void DealOnlineState(qov_Stream& body);
void DealOnlineTaken(qov_Stream& body);

void DealDays(qov_Stream& body);
void DealDayTaken(qov_Stream& body);

void DealLevelPackState(qov_Stream& body);
void DealLevelPacks(qov_Stream& body);
void DealLevelPackTimes(qov_Stream& body);
void DealLevelPackTaken(qov_Stream& body);
void DealLevelPackBought(qov_Stream& body);

// These are only kept.
void DealLimitPacks(qov_Stream& body);
void DealLimitPackBought(qov_Stream& body);
void DealEventPacks(qov_Stream& body);
void DealEventPackBought(qov_Stream& body);

}
