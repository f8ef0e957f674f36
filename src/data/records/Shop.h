#pragma once
#include "data/records/Item.h"
#include "data/records/Pet.h"
#include "shell/helpers/Deadline.h"
#include <string>
#include <vector>

struct MarketGoodsInfo {
	int itemId = 0;
	int price = 0;
	int oldPrice = 0; // shown when above 0
	int hotFlag = 0;
	int num = 0; // left of a limited offer; of one for real money, how many it holds
	Deadline end; // of a timed one, or over
};

// One slot of the mystery shop.
struct SMItemInfo final : __BaseStruct { // tolua_export
	int goodsId = -1; // sent back when buying; -1 locked
	int itemId = -1;
	int leftNum = 0;
	int vipLevel = 0; // needed
	int price = 0;
}; // tolua_export

struct ShopMysteryInfo final : __BaseStruct { // tolua_export
	Deadline refresh; // the server picks new goods
	std::vector<SMItemInfo> items;
}; // tolua_export

// One thing in a box of the discount shop.
struct discountBoxItemsInfo final : __BaseStruct {
	enum Kind {
		kItem = 1,
		kPet,
		kEgg,
		kSurprise
	};
	int kind = 0;
	itemInfoStr item;
	PetData pet;
	int eggId = 0;
};

struct discountShopData final : __BaseStruct {
	int boxId = 0; // sent back when buying
	std::string name;
	std::string desc;
	int oldPrice = 0;
	int price = 0;
	int discount = 0; // percent of the old price
	int leftNum = 0;
	int vipLevel = 0; // needed
	std::vector<discountBoxItemsInfo> contents;
};

struct discountShopInfo final : __BaseStruct {
	bool timed = false;
	Deadline end; // of a timed one
	std::vector<discountShopData> boxes;
};
