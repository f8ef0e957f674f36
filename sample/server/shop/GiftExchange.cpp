// The event in which materials are exchanged for gifts.
#include "net/Common.h"
#include "net/activity/Activity.h"
#include "sample/server/Server.h"
#include <iterator>

namespace sample {

namespace {

constexpr int kIronOre = 502, kSilverThread = 508, kRedKoi = 581, kSpiritStone = 611, kWhetstone = 851, kChime = 2378, kGrowthPill = 2507;

struct Stack {
	int id, count;
};
// A material may stand only once in a recipe, because Exchange compares each stack with the bag on
// its own. The allowed numbers add up to 10, which is what the last chest needs, so that one opens
// only when every recipe is used up.
const struct Recipe {
	Stack result;
	std::vector<Stack> materials;
	int allowed;
} kRecipes[] = {
	{{kWhetstone, 2}, {{kIronOre, 2}}, 5},
	{{kSpiritStone, 3}, {{kIronOre, 1}, {kSilverThread, 1}}, 3},
	{{kChime, 1}, {{kIronOre, 2}, {kSilverThread, 2}, {kRedKoi, 1}}, 1},
	{{kGrowthPill, 1}, {{kRedKoi, 2}}, 1},
};
constexpr int kFirstId = 7001;

constexpr struct {
	int needed, item;
} kChests[] = {{3, kSpiritStone}, {6, kGrowthPill}, {10, kChime}};

// The arrays follow the order of kRecipes and kChests. Progress goes up by one for each exchange,
// whatever the recipe, and opening a chest doesn't use it up.
struct Exchanges {
	int used[std::size(kRecipes)] = {};
	bool isClaimed[std::size(kChests)] = {};
	int progress = 0;
};

void List(Hero& hero, qov_Stream&) {
	constexpr int kDay = 2, kSecondsLeft = 4 * 86400 + 7 * 3600 + 900;
	const Exchanges& state = hero.State<Exchanges>();
	Body body = Body().Word(ActivityOp::kGiftList).Word(kDay).UInt(kSecondsLeft).Byte(int(std::size(kRecipes)));
	for (size_t i = 0; i < std::size(kRecipes); ++i) {
		const Recipe& recipe = kRecipes[i];
		body.UInt(kFirstId + int(i)).UInt(recipe.result.id).UInt(recipe.result.count).Byte(int(recipe.materials.size()));
		for (const Stack& material : recipe.materials) body.UInt(material.id).UInt(material.count);
		body.Byte(state.used[i]).Byte(recipe.allowed);
	}
	// The last chest sets the end of the progress bar, so kChests has to stay in rising order.
	body.Byte(state.progress).Byte(std::rbegin(kChests)->needed).Byte(int(std::size(kChests)));
	for (size_t i = 0; i < std::size(kChests); ++i) body.Byte(kChests[i].needed).UInt(kChests[i].item).Byte(state.isClaimed[i]);
	body.Byte(int(std::size(kChests)));
	// The chests go out a second time as plain stacks of one item each.
	for (const auto& chest : kChests) body.UInt(chest.item).UInt(1);
	hero.Send(Msg::kActivity, body);
}

void Exchange(Hero& hero, qov_Stream& request) {
	Exchanges& state = hero.State<Exchanges>();
	// The subtraction is unsigned: 7002 gives row 1, while an id below 7001 wraps round to a huge
	// number and fails the same test as one that is too high.
	const uint32_t id = request.ReadUInt(), index = id - kFirstId;
	const auto answer = [&](int result, const char* text) { hero.Send(Msg::kActivity, Body().Word(ActivityOp::kExchangeGift).UInt(id).Byte(result).Text(text)); };
	if (index >= std::size(kRecipes) || state.used[index] == kRecipes[index].allowed) return answer(Result::kFailed, "This exchange is used up.");
	const Recipe& recipe = kRecipes[index];
	for (const Stack& material : recipe.materials)
		if (CountItems(hero, material.id) < material.count) return answer(Result::kFailed, "You lack the materials.");
	// The gift goes in before the materials come out, so a full bag refuses the exchange with
	// nothing lost. The materials have all been counted by now, so taking them needs no further
	// test.
	if (!GiveItem(hero, recipe.result.id, recipe.result.count)) return answer(Result::kFailed, "Your bag is full.");
	for (const Stack& material : recipe.materials) TakeItem(hero, material.id, material.count);
	++state.used[index];
	++state.progress;
	answer(Result::kDone, "Exchanged.");
}

void OpenChest(Hero& hero, qov_Stream& request) {
	Exchanges& state = hero.State<Exchanges>();
	const int needed = request.ReadByte();
	bool isGiven = false;
	for (size_t i = 0; i < std::size(kChests); ++i)
		if (kChests[i].needed == needed && state.progress >= needed && !state.isClaimed[i]) isGiven = state.isClaimed[i] = GiveItem(hero, kChests[i].item);
	hero.Send(Msg::kActivity, Body().Word(ActivityOp::kTakeGift).Byte(needed).Byte(isGiven).Text(isGiven ? "The chest is yours." : "You can't open this chest."));
}

void ShowButton(Hero& hero) { hero.Send(Msg::kActivity, Body().Word(ActivityOp::kGiftButton).Byte(1)); }

const On<EventsStarted> kBegins{ShowButton};

const Answers kGiftExchange{
	{Msg::kActivity, ActivityOp::kGiftList, 0, List},
	{Msg::kActivity, ActivityOp::kExchangeGift, 0, Exchange},
	{Msg::kActivity, ActivityOp::kTakeGift, 0, OpenChest},
};

}

}
