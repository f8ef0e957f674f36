#pragma once

#include "gameUI/main/menu/MenuButtons.h"

class qov_Stream;

// The replies of Msg::kWelfare about awards and packs, for its table (Welfare.cpp). The body stands behind the operation.
namespace Awards {

// Awards of which all are taken leave the menu's welfare panel, until there are new ones.
void SetAllTaken(MenuFlag::Position flag, bool isAllTaken);

// Those that the menu's dots stand for, as places of CMainMenu::welfareAwards.
enum Award {
	kSevenDays,
	kLevelPacks,
	kSignIn
};
void SetWaiting(Award award, bool waits);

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
