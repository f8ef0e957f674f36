/*
 * Leaves the pet draw page alone: cooldown, 64-bit money amount and rule text are all discarded on
 * arrival.
 */
#include "gameUI/shop/market/MarketExtractPetPage.h"
#include "engine/Pending.h"

PENDING void MarketExtractPetPage::UpdateLayer() {}
PENDING void MarketExtractPetPage::ResetCD(int) {}
PENDING void MarketExtractPetPage::UpdateMoney(int64_t) {}
PENDING void MarketExtractPetPage::ShowChongwuchouquRule(const std::string&) {}
