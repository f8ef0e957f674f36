#pragma once
#include "data/records/Shop.h"
#include "data/records/Welfare.h"
#include "shell/helpers/AwaitedAnswer.h"
#include <vector>

// Packs, cards, special shops and the means to pay.
class CWelfare {
public:
	std::vector<TaocanInfo> limitPacks; // to buy for a time
	std::vector<TaocanInfo> levelPacks;
	std::vector<TaocanInfo> eventPacks;
	MCAwardInfo monthCard;
	std::vector<MCAwardInfo> vipAwards; // by level, from 1
	PrivilegeCard privilegeCard;
	ShopMysteryInfo mystery;
	AwaitedAnswer purchase; // whatever the player buys: its own answer ends it, also a refusal
	bool isListAwaited = false; // the answer has come, but only the list that is asked for then shows what was bought
	AwaitedAnswer newMysteryGoods; // the next ones would cost again, and take the place of these
	std::vector<Pet_Exchange> petExchange;
	bool isPetExchangeSorted = false;
	int paySerId = 0; // asked for before the first purchase
	int rechargeOpen = 0; // 1: allowed

	bool GetPrivilegeShowRed() const;
	void ListCame(); // one that was asked for before the purchase doesn't end its wait
};

CWelfare& Welfare();
