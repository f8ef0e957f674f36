// The forge. What the game leaves to its scripts, lua/forge.lua reads.
#include "net/hero/Forge.h"
#include "data/tables/DataConsts.h"
#include "gameUI/hero/forge/ForgeRules.h"
#include "sample/server/Records.h"
#include "sample/server/Server.h"
#include "sample/server/hero/Gear.h"
#include <algorithm>
#include <bitset>
#include <random>

namespace sample {

// Strengthens, upgrades, refines and re-rolls a piece of equipment that a hero wears or carries. A
// handler finds the piece through Piece, checks the request, takes payment and materials, and then
// changes the item in place and tells the game. Refusals come before payment, because nothing is
// given back afterwards. A re-roll is done in two steps: Reroll stores the drawn lines beside the
// old ones, and KeepDrawnLines puts them in their place.
static constexpr int kFirstCharm = 501, kLastCharm = 505, kRerollStone = 610, kLockItem = 611, kRefiningAid = 612;
static constexpr int kFirstRefiningStone = 801, kLastRefiningStone = 815;
static constexpr int kIngotsForMaterial = 5; // for each that is missing, when the box is checked
static constexpr int kRerollCost = 5000;
static constexpr int kAttributes[] = {7, 6, 8, 1}; // attack, defence, life, strength

namespace {

// Kept in the hero's state, so the dice go on from request to request. The generator has its
// default seed, so each hero's sequence starts alike. Below gives 0 to limit - 1, and limit must
// be above 0.
struct Luck {
	std::minstd_rand dice;
	int Below(int limit) { return int(dice() % unsigned(limit)); }
};

// The piece that a request names.
struct Piece {
	// The item points into the hero's own gear or bag, so a change through it is a change to the
	// hero. An item that isn't equipment counts as none, and callers have only null to check.
	Piece(Hero& hero, int kind, int pos) : isWorn(kind == Forge::kWorn), pos(pos) {
		item = isWorn ? (pos < Hero::kWornSlots ? &hero.worn[pos] : nullptr) : BagItem(hero, pos);
		if (item && !item->IsEquip()) item = nullptr;
	}
	static Piece Read(Hero& hero, qov_Stream& request) {
		const int kind = request.ReadByte();
		return {hero, kind, request.ReadByte()};
	}
	// The item must not be null for a worn piece. Worn gear counts towards the hero's stats, so
	// these are sent too.
	void Tell(const Hero& hero) const {
		if (!isWorn) return TellSlot(hero, pos);
		hero.Send(Msg::kEquipUpdate, Body().Byte(pos).Add(ItemRecord(*item)));
		TellStats(hero);
	}

	PItem* item; // null: none
	bool isWorn;
	int pos;
};

}

static int64_t CoinsOf(const Hero& hero) { return Amount(hero, kCoins) + Amount(hero, kBoundCoins); }

// Bound coins go first. Nothing is taken unless both are there.
static bool PayBoth(Hero& hero, int64_t coins, int ingots = 0) {
	if (CoinsOf(hero) < coins || Amount(hero, kIngots) < ingots) return false;
	// With 1000 bound coins, a price of 1500 takes those 1000 and 500 plain coins.
	const int64_t bound = std::min(coins, Amount(hero, kBoundCoins));
	return Pay(hero, kBoundCoins, bound) && Pay(hero, kCoins, coins - bound) && Pay(hero, kIngots, ingots);
}

// So many of a stack whose id lies between these; else 0.
static int Offered(Hero& hero, int slot, int count, int firstId, int lastId) {
	// It is all or nothing: 5 asked of a stack of 3 gives 0, not 3. Callers can therefore take the
	// result from the slot without another check.
	const PItem* stack = BagItem(hero, slot);
	return stack && stack->m_id >= firstId && stack->m_id <= lastId && stack->m_num >= count ? count : 0;
}

// ---- Strengthening

PItem AtLevel(PItem item, int level) {
	// Strengthened gets the item with its table entry attached; the pointer is cleared again
	// before the item is handed back. The entry is found by id, so a changed id must be set before
	// the call.
	item.m_item = DataConsts::GetInstance()->getCItemByID(item.m_id);
	item = Forge::Strengthened(item, std::min(level, Forge::kHighestLevel));
	item.m_item = nullptr;
	return item;
}

// Up to +3 it is certain without charms. At +10 it is 115 - 50 = 65, and three charms make it 80.
static int ChanceOf(const PItem& item, int charms) { return std::clamp(115 - 5 * item.m_qhLevel + 5 * charms, 0, 100); }
static int CostOf(const PItem& item) { return 500 * (item.m_qhLevel + 1); }

static void PreviewStrengthening(Hero& hero, qov_Stream& request) {
	const PItem* item = Piece::Read(hero, request).item;
	// Strengthen reads the whetstones' slot here. The preview has no use for it but must step over
	// it to reach the charms.
	request.ReadByte();
	const int charmSlot = request.ReadByte();
	const int charms = Offered(hero, charmSlot, request.ReadByte(), kFirstCharm, kLastCharm);
	if (!item) return;
	const PItem next = AtLevel(*item, item->m_qhLevel + 1);
	// GearOf names the main value of this type of gear as a pointer to a member, so one line
	// serves every type.
	const int main = next.*Forge::GearOf(next.m_type)->main->value;
	hero.Send(Msg::kForgeEnforceInfo, Body().Byte(ChanceOf(*item, charms)).Word(main).Word(next.m_addQiXue).UInt(CostOf(*item)));
}

static void Strengthen(Hero& hero, qov_Stream& request) {
	const auto answer = [&](bool isDone, const std::string& text) { hero.Send(Msg::kForgeEnforce, Body().Byte(isDone).Text(text)); };
	const Piece piece = Piece::Read(hero, request);
	const int stoneSlot = request.ReadByte(), charmSlot = request.ReadByte();
	const int charms = Offered(hero, charmSlot, request.ReadByte(), kFirstCharm, kLastCharm);
	const bool buysStones = request.ReadByte();
	if (!piece.item || piece.item->m_qhLevel >= Forge::kHighestLevel) return answer(false, "This can't be strengthened.");

	PItem& item = *piece.item;
	const DataConsts& consts = *DataConsts::GetInstance();
	const int stone = consts.GetStrenStoneID(item.m_qhLevel), needed = consts.GetStrenStoneNum(item.m_qhLevel);
	// Too small a stack counts as none. If 4 are needed and 3 lie there, a buyer pays 4 * 5 = 20
	// ingots and keeps the 3.
	const int stones = Offered(hero, stoneSlot, needed, stone, stone);
	if (stones < needed && !buysStones) return answer(false, "You have too few whetstones.");
	if (!PayBoth(hero, CostOf(item), (needed - stones) * kIngotsForMaterial)) return answer(false, "You can't pay for it.");
	if (stones > 0) TakeFromSlot(hero, stoneSlot, stones);
	if (charms > 0) TakeFromSlot(hero, charmSlot, charms);
	// Payment, stones and charms are gone by now, whatever the dice say; a failure leaves the
	// level as it was. With a chance of 65, rolls 0 to 64 succeed and 65 to 99 fail.
	if (hero.State<Luck>().Below(100) >= ChanceOf(item, charms)) return answer(false, "It has failed.");
	item = AtLevel(item, item.m_qhLevel + 1);
	piece.Tell(hero);
	answer(true, "Strengthened to +" + std::to_string(item.m_qhLevel) + "!");
}

// ---- Upgrading

// From the second tier on, each opens a socket and a line.
static void OpenLines(PItem& item) {
	// Role level 20 gives one line and 30 gives two; below 20 there is none.
	const int lines = std::clamp(item.m_roleLevel / 10 - 1, 0, Forge::kLines);
	// Starts after the lines that are already open, so an upgrade doesn't wipe what was refined or
	// re-rolled.
	for (int line = item._addCuiLianAttrNum; line < lines; ++line) {
		const int type = kAttributes[line], full = DataConsts::GetInstance()->GetItemAttrLimitVal(type - 1);
		// With a limit of 900 and two lines opened at once, the sockets start at 100 and 200, the
		// other lines at 150 and 75.
		item.m_cuiLian[line] = {type, full * (line + 1) / 9};
		item.m_xiLian[line] = {type, full * (lines - line) / 12};
	}
	item._addCuiLianAttrNum = item._addXiLianAttrNum = lines;
}

static void Upgrade(Hero& hero, qov_Stream& request) {
	const auto answer = [&](bool isDone, const char* text) { hero.Send(Msg::kForgeCompose, Body().Byte(ComposeOp::kUpgrade).Byte(isDone).Text(text)); };
	const int kind = request.ReadWord();
	// Kind and position come as words here, not as the bytes that Piece::Read expects.
	const Piece piece(hero, kind, request.ReadWord());
	const bool buysMaterials = request.ReadByte();
	const Forge::Recipe recipe = piece.item ? Forge::RecipeOf(piece.item->m_id) : Forge::Recipe{};
	// The next tier is the item with the following id. Without a recipe the empty item stays, and
	// its id 0 leads to the refusal.
	const PItem next = recipe.material ? MakeItem(piece.item->m_id + 1) : PItem();
	if (next.m_id == 0) return answer(false, "This has no next tier.");

	// Unlike whetstones, a part of the materials counts: with 7 of 10, the 7 are taken and 3 * 5 =
	// 15 ingots pay for the rest.
	const int owned = std::min(CountItems(hero, recipe.material), recipe.count);
	if (owned < recipe.count && !buysMaterials) return answer(false, "You have too few materials.");
	if (!PayBoth(hero, recipe.coins, (recipe.count - owned) * kIngotsForMaterial)) return answer(false, "You can't pay for it.");
	TakeItem(hero, recipe.material, owned);
	PItem& item = *piece.item;
	// Only id and role level come from the next tier, so the piece keeps its strengthening and its
	// lines. Both must be set first: AtLevel works out the values by id, OpenLines counts by role
	// level.
	item.m_id = next.m_id;
	item.m_roleLevel = next.m_roleLevel;
	item = AtLevel(item, item.m_qhLevel);
	OpenLines(item);
	piece.Tell(hero);
	answer(true, "Upgraded!");
}

// ---- Refining and re-rolling

static void Refuse(const Hero& hero, const std::string& text) { hero.Send(Msg::kForgeRefine, Body().Byte(false).Text(text)); }

static void Finish(const Hero& hero, const Piece& piece, const std::string& text) {
	piece.Tell(hero);
	hero.Send(Msg::kForgeRefine, Body().Byte(true).Text(text));
}

// Three stones of id 802 give 20 * 2 * 3 = 120.
static int GainOf(int stone, int count) { return 20 * std::max(stone - kFirstRefiningStone + 1, 0) * count; }

static void CountRefinings(Hero& hero, qov_Stream&) { Refuse(hero, ""); } // the sample's scripts show none

static void PreviewRefining(Hero& hero, qov_Stream& request) {
	Piece::Read(hero, request);
	request.ReadByte(); // the socket
	const int stone = request.ReadWord();
	// Sent through Refuse because nothing has changed: the text is shown and no piece is updated.
	Refuse(hero, "These would add " + std::to_string(GainOf(stone, request.ReadByte())) + ".");
}

static void Refine(Hero& hero, qov_Stream& request) {
	const Piece piece = Piece::Read(hero, request);
	const int hole = request.ReadByte();
	request.ReadByte();
	const int slot = request.ReadByte();
	const int count = Offered(hero, slot, request.ReadByte(), kFirstRefiningStone, kLastRefiningStone);
	if (!piece.item || hole >= piece.item->_addCuiLianAttrNum) return Refuse(hero, "There is no such socket.");
	if (count == 0) return Refuse(hero, "Pick the stones first.");
	if (CountItems(hero, kRefiningAid) < count) return Refuse(hero, "Each needs a tempering stone.");
	// Read before the stack is taken, which may empty the slot. A count above 0 has shown that the
	// slot holds refining stones.
	const int stone = hero.bag[size_t(slot)].m_id;
	if (!PayBoth(hero, Forge::RefiningCost(stone, count))) return Refuse(hero, "You can't pay for it.");
	TakeFromSlot(hero, slot, count);
	TakeItem(hero, kRefiningAid, count);
	ItemAttr& line = piece.item->m_cuiLian[hole];
	// The gain stops at the attribute's limit: 950 + 120 under a limit of 1000 gives 1000, and all
	// the stones are spent. Attribute types count from 1, the limits from 0.
	line.value = std::min(line.value + GainOf(stone, count), DataConsts::GetInstance()->GetItemAttrLimitVal(line.type - 1));
	Finish(hero, piece, "Refined!");
}

static void Reroll(Hero& hero, qov_Stream& request) {
	const Piece piece = Piece::Read(hero, request);
	// Bit i locks line i, and each set bit costs one kLockItem.
	const std::bitset<Forge::kLines> locks = request.ReadByte();
	const int slot = request.ReadByte();
	if (!piece.item || piece.item->_addXiLianAttrNum == 0) return Refuse(hero, "This has no lines.");
	if (!BagItem(hero, slot) || CountItems(hero, kLockItem) < int(locks.count())) return Refuse(hero, "You have too few stones.");
	if (!PayBoth(hero, kRerollCost)) return Refuse(hero, "You can't pay for it.");
	const int leastPercent = hero.bag[size_t(slot)].m_id == kRerollStone ? 1 : 50;
	TakeFromSlot(hero, slot);
	TakeItem(hero, kLockItem, int(locks.count()));
	for (int i = 0; i < piece.item->_addXiLianAttrNum; ++i) {
		ItemXiLianAttr& line = piece.item->m_xiLian[i];
		// From 1, the draw covers 1 to 50 percent of the limit; from 50, it covers 50 to 99.
		const int percent = leastPercent + hero.State<Luck>().Below(50);
		line.newType = line.type;
		// A locked line draws its own value, so keeping the result doesn't alter it.
		line.newValue = locks[size_t(i)] ? line.value : DataConsts::GetInstance()->GetItemAttrLimitVal(line.type - 1) * percent / 100;
	}
	Finish(hero, piece, "");
}

static void KeepDrawnLines(Hero& hero, qov_Stream& request) {
	const Piece piece = Piece::Read(hero, request);
	// Reroll fills the lines from the first on, so looking at the first is enough.
	if (!piece.item || piece.item->m_xiLian[0].newType == 0) return Refuse(hero, "Nothing was drawn yet.");
	for (ItemXiLianAttr& line : piece.item->m_xiLian) line = {line.newType, line.newValue};
	Finish(hero, piece, "The new lines are yours.");
}

// ---- What an old hand has. The pieces are of other professions than the first, whom the game would urge to wear them.

static const On<BecameVeteran> kSmithy{[](Hero& hero) {
	constexpr int kJadeDagger = 4, kSilkRobe = 123;
	for (int id : {kJadeDagger, kSilkRobe}) {
		PItem piece = AtLevel(MakeItem(id), 2);
		OpenLines(piece);
		GiveItem(hero, piece);
	}
	for (int id : {507, 508, 801, 802, 851, 852, 853, 2516}) GiveItem(hero, id, 30);
}};

static const Answers kForge{
	{Msg::kForgeEnforceInfo, PreviewStrengthening},
	{Msg::kForgeEnforce, Strengthen},
	{Msg::kForgeCompose, ComposeOp::kUpgrade, Upgrade},
	{Msg::kForgeRefine, RefineOp::kCuiLianCount, CountRefinings},
	{Msg::kForgeRefine, RefineOp::kStonePreview, PreviewRefining},
	{Msg::kForgeRefine, RefineOp::kCuiLian, Refine},
	{Msg::kForgeRefine, RefineOp::kXiLian, Reroll},
	{Msg::kForgeRefine, RefineOp::kKeepXiLian, KeepDrawnLines},
};

}
