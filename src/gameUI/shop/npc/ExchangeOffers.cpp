/*
 * Orders the offers of the pet exchange and works out the largest quantity and the name colours
 * for them.
 */
#include "gameUI/shop/npc/ExchangeOffers.h"
#include "data/MyPets.h"
#include "data/records/Shop.h"
#include "net/shop/PetExchange.h"
#include <algorithm>

void SortExchangeList(std::vector<Pet_Exchange>& offers) {
	for (Pet_Exchange& offer : offers) {
		const PetData* pet = offer.kind == ExchangeKind::kPet ? MyPet(offer.source) : nullptr;
		// Filled in before sorting, since the comparison reads it. Items and empty places get 0,
		// so within their kind they tie and keep their order.
		offer.qualityStar = pet ? pet->Property.qualityStar : 0;
	}
	std::stable_sort(offers.begin(), offers.end(), [](const Pet_Exchange& one, const Pet_Exchange& other) {
		return one.kind != other.kind ? one.kind > other.kind : one.qualityStar < other.qualityStar;
	});
}

int MostToHandIn(const Pet_Exchange& offer) {
	constexpr int kMostItems = 200;
	// Owning 0 gives 1, 57 gives 57 and 350 gives 200.
	return offer.kind == ExchangeKind::kItem ? std::clamp(offer.ownedCount, 1, kMostItems) : 1;
}

int GetPetNameColor(int quality) {
	// Quality 1 gives 3 and quality 8 gives 9; 0 and 9 are outside and give 7.
	constexpr int kColors[] = {3, 2, 7, 8, 4, 5, 1, 9}, kOther = 7;
	return quality >= 1 && quality <= int(std::size(kColors)) ? kColors[quality - 1] : kOther;
}

int GetItemNameColor(int itemId) { return itemId >= 2401 && itemId <= 2412 ? 7 : 8; }
