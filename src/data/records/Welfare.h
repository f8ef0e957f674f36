#pragma once
#include "data/records/Item.h"
#include "data/records/Pet.h"
#include "data/records/Reward.h"
#include "shell/helpers/Deadline.h"
#include <string>
#include <vector>

// A pack: a free award by level, and one to buy.
struct TaocanInfo final : __BaseStruct { // tolua_export
	int m_pos = 0; // place in its list
	int m_packId = 0; // sent back
	int m_packValue = 0; // of the packs that only the scripts show
	bool m_canBuy = false;
	int m_needLevel = 0;
	std::vector<Reward> m_awards;
	bool m_canClaim = false;
	std::vector<Reward> m_buyAwards;
	int m_price = 0;
	int m_discount = 0;
	Deadline m_end; // of the sale
}; // tolua_export

// A month card, or what a VIP level gives.
struct MCAwardInfo final : __BaseStruct { // tolua_export
	int CardPrice = 0; // points that a level needs
	int AwardPerDay = 0;
	std::vector<int> AwardId;
	std::vector<int> AwardNum;
	std::vector<PetData> AwardPet;
	std::vector<std::string> Vipright;

	int GetCardPrice() const { return CardPrice; } // tolua_export
	int GetAwardPerDay() const { return AwardPerDay; } // tolua_export
	const std::vector<int>& GetAwardId() const { return AwardId; } // tolua_export
	const std::vector<int>& GetAwardNum() const { return AwardNum; } // tolua_export
	const std::vector<PetData>& GetAwardPet() const { return AwardPet; } // tolua_export
	const std::vector<std::string>& GetVipright() const { return Vipright; } // tolua_export
}; // tolua_export

// The privilege cards, one entry of each list for a card.
struct PrivilegeCard final : __BaseStruct { // tolua_export
	std::vector<int> kinds;
	std::vector<int> prices;
	std::vector<int> owned;
	std::vector<std::string> leftTimes;
	std::string text;
	int canClaim = 0; // today's award
	int amount = 0;

	int GetHaveSize() const { return int(owned.size()); } // tolua_export
}; // tolua_export
