#pragma once
#include "data/records/Copy.h"
#include <functional>
#include <vector>

// A kind of settlement: how the server sends it, and how it is shown.
struct Settlement {
	enum Show {
		kPanel, // of the awards, at once
		kBoxThenPanel,
		kCoinsThenPanel,
		kWheel,
		kEggs // and then the pets
	};
	int kind; // mostly its operation in Msg::kDungeon
	Show show;
	int title = 0; // of the panel
	int CopyAwardData::*amounts[2] = {}; // before its list of awards. None: it isn't sent as such a list.
	const char* wheelTitle = nullptr;
};
const Settlement* FindSettlement(int kind); // null

// What the wheel has.
namespace Prize {
enum {
	kPet = 1,
	kItem = 2
};
constexpr int kCells = 8;

struct Cell {
	int kind, picture, count;
};
int PictureOf(int itemId); // the wheel knows items by their pictures. One that the tables lack keeps its id.
void FillWheel(CopyAwardData& award, std::vector<Cell> cells, const std::function<long()>& random); // in any order, until it is full
}
constexpr int kEventSettlement = 3; // it says whether the event was won
constexpr int kBaiHuaSettlement = 28; // the game's own: the server means something else by this number
