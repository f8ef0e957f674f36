/*
 * Keeps the list of the exchange, where pets and items are given for others. A list from the
 * server rebuilds Welfare().petExchange and shows it in the window. A finished exchange is worked
 * out on the same cells without asking again: what was given is taken off, and the changed cell is
 * redrawn and selected. Both ways pad the cells, so the grid has at least twelve.
 */
#include "net/shop/PetExchange.h"
#include "control/lists/ObjGridScrollView.h"
#include "data/Texts.h"
#include "data/stores/CWelfare.h"
#include "gameUI/shop/npc/PetExchangeLayer.h"
#include "net/Common.h"
#include "net/Replies.h"
#include "shell/link/Request.h"
#include <algorithm>

void MsgDealMgr::QueryExchangeInfo(int op, int kind, int value, int count) {
	Request request(Msg::kMarket);
	request.Byte(op).Byte(kind);
	// What follows depends on the kind: a pet needs one byte, an item a word and a count, and any
	// other kind nothing.
	if (kind == ExchangeKind::kPet) request.Byte(value);
	if (kind == ExchangeKind::kItem) request.Word(value).Byte(count);
	request.SendAndWait(kTextWait);
}

static constexpr size_t kLeastExchangeCells = 12;

// Adds empty cells but never drops one: 5 offers become 12 cells, 15 stay 15.
static void PadExchange(std::vector<Pet_Exchange>& cells) { cells.resize(std::max(cells.size(), kLeastExchangeCells)); }

void DealPetExchangeList(qov_Stream& body) {
	std::vector<Pet_Exchange>& cells = Welfare().petExchange;
	cells.clear();
	Welfare().isPetExchangeSorted = false;
	ReadList(body, body.ReadByte(), [&](int) {
		Pet_Exchange cell;
		cell.kind = body.ReadByte();
		if (cell.kind == ExchangeKind::kPet) {
			cell.source = body.ReadByte();
		} else if (cell.kind == ExchangeKind::kItem) {
			cell.source = body.ReadShort();
			cell.ownedCount = ReadNumber(body);
			cell.costPerExchange = body.ReadByte();
		} else {
			// Nothing more is read for another kind, and it leaves no cell.
			return;
		}
		cell.rewardItemId = body.ReadShort();
		cell.rewardCount = body.ReadShort();
		cells.push_back(cell);
	});
	PadExchange(cells);
	if (PetExchangeLayer* open = FindWindow<PetExchangeLayer>()) return open->ReLoadData();
	OpenWindow<PetExchangeLayer>();
}

// These two give the cell that has changed, or else the first.
static int GivePet(std::vector<Pet_Exchange>& cells, int position) {
	const auto given = std::find_if(cells.begin(), cells.end(), [=](const Pet_Exchange& cell) { return cell.kind == ExchangeKind::kPet && cell.source == position; });
	if (given == cells.end()) return 0;
	*given = {};
	// With pets at 1, 3 and 4, giving the one at 3 turns 4 into 3, so later replies still find it
	// by its position. The emptied cell is no pet any more and is passed over.
	for (Pet_Exchange& cell : cells)
		if (cell.kind == ExchangeKind::kPet && cell.source > position) --cell.source; // the pets behind it move up
	return int(given - cells.begin());
}

// Several cells can name the same item, so all are updated; the last one changed is returned.
static int GiveItems(std::vector<Pet_Exchange>& cells, int itemId, int count) {
	int changed = 0;
	for (Pet_Exchange& cell : cells) {
		if (cell.kind != ExchangeKind::kItem || cell.source != itemId) continue;
		changed = int(&cell - cells.data());
		// Of 5 owned, giving 2 leaves 3; giving all 5 empties the cell.
		if (cell.ownedCount > count)
			cell.ownedCount -= count;
		else
			cell = {};
	}
	return changed;
}

void DealPetExchanged(qov_Stream& body) {
	// The cells may stay outdated while the window is closed, because the list that opens it
	// replaces them all.
	if (!IsWindowOpen<PetExchangeLayer>()) return;
	const bool isPet = body.ReadByte() == ExchangeKind::kPet;
	const int source = isPet ? body.ReadByte() : body.ReadShort();
	const int count = isPet ? 1 : body.ReadByte();
	const bool isDone = ReadResultAndTip(body) != Result::kFailed;

	std::vector<Pet_Exchange>& cells = Welfare().petExchange;
	int changed = 0;
	if (isDone) changed = isPet ? GivePet(cells, source) : GiveItems(cells, source, count);
	PadExchange(cells);
	PetExchangeLayer* window = FindWindow<PetExchangeLayer>();
	if (window) window->updateCellByIndex(changed);
	if (auto* grid = FindChild<ObjGridScrollView>(window, PetExchangeLayer::kGridTag)) grid->setSelectByIndex(changed);
}
