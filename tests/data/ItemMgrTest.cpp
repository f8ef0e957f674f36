/*
 * Checks the item rules of ItemMgr against the sample's tables: lookup, fight power,
 * strengthening, stacking, use, compounding and tidying of the bag. Lookups and moves in the bag
 * may send requests, so several tests compare the result here with the messages that Sent()
 * returns. Sent() gives only what was sent since its last call, so its calls split a test into
 * steps. The rules about stacks return in the tidying tests, where moved items merge.
 */
#include "data/ItemMgr.h"
#include "data/stores/CEquip.h"
#include "data/stores/CHero.h"
#include "tests/data/RulesTest.h"
#include "tests/support/Sent.h"

static const ItemMgr& Items() { return *ItemMgr::GetInstance(); }

static PItem Item(int id, int type = 0, int num = 1) {
	PItem item;
	item.m_id = id;
	item.m_type = type;
	item.m_num = num;
	return item;
}

TEST_CASE_FIXTURE(RulesTest, "items: an unknown one is asked from the server, unless only its place is wanted") {
	const int kOre = 501, kUnknown = 4000;
	CHECK(Items().getItem(kOre)->m_id == kOre);
	// findItem returns an index into the item list, not an id, and -1 when there is none.
	CHECK(DataConsts::GetInstance()->GetItemList()[size_t(Items().findItem(kOre))]->m_id == kOre);
	CHECK(Items().findItem(kUnknown) == -1);
	CHECK(Items().GetItemPicFileName(kOre) == "item/equip501.qelp");
	// Nothing was asked so far, although findItem was called with the unknown id.
	CHECK(Sent() == "");

	CHECK(!Items().getItem(kUnknown));
	CHECK(Items().GetItemPicFileName(kUnknown) == "item/equip99999.qelp");
	CHECK_FALSE(Items().IsItemCanPile(kUnknown));
	PItem item = Item(7);
	CHECK(!Items().ShowItemInfoLayer(kUnknown, item, {}, nullptr, 0, 0));
	// A failed lookup leaves the caller's item as it was.
	CHECK(item.m_id == 7);
	// The bytes A0 0F are 4000 with the low byte first. Several calls above needed the item, but
	// one request is enough.
	CHECK(Sent() == "101: A0 0F"); // once
	// Clearing the messages also forgets which ids were asked for, so the next lookup sends the
	// request again.
	NetMsgMgr::ClearAllMsg(); // for each connection
	CHECK(!Items().getItem(kUnknown));
	CHECK(Sent() == "101: A0 0F");
}

TEST_CASE("items: what their fight power counts") {
	// All kinds get the same three values, but the kind decides which of them count: for kind 3
	// only the attack does, 70 * 1.5 = 105, and for kind 20 none.
	const std::pair<int, int> kinds[] = {{3, 105}, {33, 174}, {38, 150}, {44, 129}, {47, 105}, {52, 129}, {20, 0}};
	for (const auto& one : kinds) {
		const auto& [kind, power] = one;
		// CAPTURE wraps its argument in a lambda, and before C++20 a lambda can't capture a
		// structured binding; hence one.first instead of kind.
		CAPTURE(one.first);
		PItem item;
		item.m_type = kind;
		item.m_attack = 70, item.m_fangyu = 50, item.m_addQiXue = 50;
		CHECK(ItemMgr::GetInstance()->CalcFTP(item) == power);
	}
	PItem item;
	item._addCuiLianAttrNum = 200; // from a damaged message
	item.m_cuiLian[0] = {20, 10}, item.m_cuiLian[1] = {48, 1000}, item.m_cuiLian[8] = {47, 1};
	item._addXiLianAttrNum = 1;
	item.m_xiLian[0].type = 8, item.m_xiLian[0].value = 100, item.m_xiLian[1].value = 5000;
	// Only one m_xiLian line is in use, so the 5000 in the second adds nothing. The sum is 120.16,
	// and 180.24 is cut to 180.
	CHECK(ItemMgr::GetInstance()->CalcFTP(item) == 180); // 1.5 * (80 + 7.16 + 33)
}

TEST_CASE("items: what strengthening adds") {
	const struct {
		int level, line, kind, value;
	} cases[] = {
		{3, 1, 1, 156}, {3, 2, 1, 127}, {3, 1, 2, 142}, {3, 1, 5, 127}, {3, 3, 5, 156}, // weapons of three professions
		{3, 2, 31, 32}, {3, 1, 31, 0}, {1, 3, 32, 99}, {1, 3, 33, 108}, {3, 2, 36, 39}, //
		{2, 1, 38, 51}, {2, 3, 42, 56}, {5, 1, 44, 47}, {5, 2, 43, 0}, {5, 3, 44, 711}, //
		{40, 3, 46, 10199}, {30, 3, 46, 10199}, {1, 1, 52, 7}, {30, 1, 50, 1889}, //
		{0, 1, 1, 0}, {-1, 1, 1, 0}, {3, 0, 1, 0}, {3, 4, 1, 0}, {3, 1, 6, 0}, {3, 1, 30, 0}, {3, 1, 53, 0}, //
	};
	// Level 40 gives the same 10199 as level 30, so high levels are capped. Level 0 or less, a
	// line outside 1 to 3 and a kind without strengthening give 0.
	for (const auto& one : cases) {
		CAPTURE(one.kind);
		CAPTURE(one.line);
		CHECK(ItemMgr::GetQiangHuaVal(one.level, one.line, one.kind) == one.value);
	}
}

TEST_CASE_FIXTURE(RulesTest, "items: which of them join a stack") {
	const std::pair<int, bool> ids[] = {{501, true}, {1901, true}, {1902, true}, {1804, false}, {1822, false}, {1903, false}, {1001, false}};
	for (const auto& one : ids) {
		const auto& [id, piles] = one;
		CAPTURE(one.first);
		CHECK(Items().IsItemCanPile(id) == piles);
	}

	// A stack holds 200: one more fits on 199 but not on 200.
	PItem item = Item(501), stack = Item(501, 0, 199);
	CHECK(Items().IsItemCanPile(item, stack));
	stack.m_num = 200;
	CHECK_FALSE(Items().IsItemCanPile(item, stack));
	CHECK_FALSE(Items().IsItemCanPile(item, Item(502)));

	// Strengthening stones of one level, engraved ones with one attribute.
	item = stack = Item(611);
	item.m_qhLevel = 2;
	CHECK_FALSE(Items().IsItemCanPile(item, stack));
	stack.m_qhLevel = 2;
	CHECK(Items().IsItemCanPile(item, stack));
	item = stack = Item(615);
	item.m_cuiLian[0] = {3, 20};
	CHECK(Items().IsItemCanPile(item, stack)); // no line is in use
	item._addCuiLianAttrNum = 1;
	CHECK_FALSE(Items().IsItemCanPile(item, stack));
	stack._addCuiLianAttrNum = 1;
	// Both now have one line in use, but the lines differ: {3, 20} against an empty one.
	CHECK_FALSE(Items().IsItemCanPile(item, stack));
	stack.m_cuiLian[0] = item.m_cuiLian[0];
	CHECK(Items().IsItemCanPile(item, stack));
}

TEST_CASE("items: what can be done with them") {
	const struct {
		int id, type;
		bool use, discard;
	} cases[] = {{631, 13, true, true}, {632, 13, false, true}, {2077, 13, true, true}, {2378, 13, true, true}, {5, 14, false, true}, {5, 15, true, true}, //
		{1534, 17, false, true}, {1535, 18, true, true}, {1826, 19, true, true}, {1829, 19, false, true}, {1832, 19, true, true}, {5, 20, false, false}, {5, 21, false, true}, {5, 1, false, false}};
	// The type alone doesn't decide: 631 and 632 are both of type 13, but only 631 can be used.
	for (const auto& one : cases) {
		CAPTURE(one.id);
		CAPTURE(one.type);
		CHECK(Items().CanUse(Item(one.id, one.type)) == one.use);
		CHECK(Items().CanDiscard(Item(one.id, one.type)) == one.discard);
	}
	for (int id : {2340, 2803, 3202}) CHECK_FALSE(Items().isNeedShowInputNumDialog(id));
	for (int id : {0, 2341, 2806}) CHECK(Items().isNeedShowInputNumDialog(id));
}

TEST_CASE("items: how many make one of what") {
	const struct {
		int id, count, target; // count 0: none
	} cases[] = {{500, 0, 501}, {501, 5, 502}, {505, 0, 506}, {517, 3, 518}, {838, 10, 834}, {2401, 10, 2478}, {2410, 20, 2476}, {2411, 20, 2475}, {2412, 20, 2477}, {2424, 35, 2462}, //
		{2520, 0, 2521}, {2521, 15, 2463}, {2532, 27, 2474}, {2533, 27, 2534}, {2547, 27, 2546}, {2595, 3, 2596}, {2602, 3, 2603}, {2722, 3, 2723}, {2911, 35, 2912}};
	for (const auto& one : cases) {
		CAPTURE(one.id);
		CHECK(Items().GetCompoundItemNum(one.id) == one.count);
		CHECK(Items().IsCompoundItem(Item(one.id)) == (one.count > 0));
		// A target comes back even where nothing can be made: 500 names 501 with a count of 0.
		// Callers have to ask IsCompoundItem first.
		CHECK(Items().GetCompoundItemTargetId(Item(one.id)) == one.target);
	}
	CHECK_FALSE(Items().IsCompoundItem(Item(2603))); // the finest gem of its kind
}

namespace {
// The bag as "id x count", 0 for an empty slot.
class TidyTest : public RulesTest {
public:
	void Fill(std::initializer_list<std::pair<int, int>> items, int open) {
		bag.clear();
		for (auto [id, num] : items) {
			bag.push_back(Item(id, 0, num));
			bag.back().m_pos = int(bag.size()) - 1;
			// An empty slot isn't looked up, because a lookup of an unknown id sends a request
			// that would show up in Sent().
			bag.back().m_item = id ? Items().getItem(id) : nullptr;
		}
		MyHero().PackageOpenNum = open;
	}
	std::string Shown() const {
		std::string text;
		for (size_t slot = 0; slot < bag.size(); ++slot) {
			// Each move has to update m_pos as well, so this is checked whenever the bag is shown.
			CHECK(bag[slot].m_pos == int(slot));
			text += std::to_string(bag[slot].m_id) + (bag[slot].m_id ? "x" + std::to_string(bag[slot].m_num) : "") + ' ';
		}
		return text;
	}
	std::vector<PItem>& bag = data.GetEquip().packageList;
};
}

TEST_CASE_FIXTURE(TidyTest, "bag: tidied up here, each move is asked from the server") {
	Fill({{501, 150}, {501, 150}}, 2);
	Items().ResetBagItem();
	CHECK(Shown() == "501x200 501x100 ");
	// The bytes after 02 are the slot moved from and the slot moved to. 150 + 150 fills slot 0 to
	// 200 and leaves 100 in slot 1.
	CHECK(Sent() == "15: 02 01 00");

	// The last items fill the gaps; stacks join wherever they come to lie. What isn't open stays as it is.
	Fill({{0, 0}, {501, 190}, {1001, 1}, {0, 0}, {501, 30}, {1001, 1}, {501, 5}, {501, 7}}, 7);
	Items().ResetBagItem();
	CHECK(Shown() == "501x200 1001x1 1001x1 501x25 0 0 0 501x7 ");
	// Slot 6 fills slot 0 with 5, and the 190 of slot 1 join to make 195. Slot 5 goes to 1 and
	// slot 4 to 3; then those 30 join slot 0, which takes 5 and leaves 25. Slot 7 isn't open and
	// keeps its 7.
	CHECK(Sent() == "15: 02 06 00; 15: 02 01 00; 15: 02 05 01; 15: 02 04 03; 15: 02 03 00");

	Fill({{0, 0}, {501, 1}}, 3); // the bag hasn't come yet
	Items().ResetBagItem();
	CHECK(Shown() == "0 501x1 ");
	// The list has two entries for three open slots, so nothing is moved or sent.
	CHECK(Sent() == "");
}

TEST_CASE_FIXTURE(TidyTest, "bag: sorted by the life that items give, then by id") {
	Fill({{0, 0}, {1901, 1}, {1031, 1}, {0, 0}, {502, 1}, {501, 1}, {0, 0}, {501, 2}}, 7);
	Items().sortItemList();
	CHECK(Shown() == "501x1 502x1 1031x1 1901x1 0 0 0 501x2 ");
	// Unlike tidying, sorting sends no moves. The closed slot 7 stays out of it too.
	CHECK(Sent() == "");
}
