/*
 * Checks the rules for items without starting a game: what using an item means on the bag page and
 * in the popup, and which options the popup's buttons get. Both follow from the item's id, type,
 * count and lock, the options also from the context in which it is shown. Items are made by hand
 * with just these four values.
 */
#include "gameUI/hero/bag/ItemRules.h"
#include "data/records/Item.h"
#include "tests/support/GameTest.h"

namespace {

PItem Item(int id, int type, int count = 1, bool isLocked = false) {
	PItem item;
	item.m_id = id;
	item.m_type = type;
	item.m_num = count;
	item.m_locked = isLocked;
	return item;
}

// "3:10 6:1": each button that has an option.
std::string Options(const PItem& item, int context) {
	std::string text;
	// The index is the button and the value its option; 0 means that the button has none and is
	// left out of the text.
	const ItemOptions options = OptionsOf(item, context);
	for (size_t button = 0; button < options.size(); ++button)
		if (options[button]) text += (text.empty() ? "" : " ") + std::to_string(button) + ':' + std::to_string(options[button]);
	return text;
}

}

TEST_CASE("items: the page and the popup each have their own way to use one") {
	const struct {
		// The two columns differ on purpose: a locked sword can be worn from the page but is
		// refused by the popup, and nine of 860 are asked about on the page but used singly in the
		// popup. The number beside a kind is its detail, such as text 16200 for a refusal.
		PItem item;
		ItemUse page, popup;
	} cases[] = {
		{Item(1903, 15), {ItemUse::kUseOne}, {ItemUse::kUseOne}},
		{Item(1903, 15, 2), {ItemUse::kAskCount}, {ItemUse::kAskCount}},
		{Item(1903, 15, 2, true), {ItemUse::kRefuse, 16200}, {ItemUse::kRefuse, 16200}},
		{Item(1015, 5, 1, true), {ItemUse::kWear}, {ItemUse::kRefuse, 16200}},
		{Item(1105, 19, 9), {ItemUse::kUseOne}, {ItemUse::kAskCount}},
		{Item(860, 19, 9), {ItemUse::kAskCount}, {ItemUse::kUseOne}},
		{Item(2340, 19, 9), {ItemUse::kUseOne}, {ItemUse::kAskCount}},
		{Item(1816, 19), {ItemUse::kFoundGuild}, {ItemUse::kFoundGuild}},
		{Item(2504, 19), {ItemUse::kRename, 12}, {ItemUse::kUseOne}},
		{Item(2551, 19), {ItemUse::kAskPairs, 2555}, {ItemUse::kUseOne}},
		{Item(3234, 19, 5), {ItemUse::kLoudspeaker}, {ItemUse::kAskCount}},
	};
	for (const auto& one : cases) {
		CAPTURE(one.item.m_id);
		CHECK(UseInBagPage(one.item) == one.page);
		CHECK(UseInPopup(one.item) == one.popup);
	}
}

TEST_CASE("items: the popup's options follow from the item and from where it stands") {
	CHECK(Options(Item(1015, 5), ItemContext::kBag) == "3:10 4:9 6:1");
	// Compared with the sword above, button 3 changes from 10 to 11 because the item is locked,
	// and button 5 appears, which gear doesn't get.
	CHECK(Options(Item(1903, 15, 1, true), ItemContext::kBag) == "3:11 4:9 5:12 6:3");
	CHECK(Options(Item(501, 13), ItemContext::kBag) == "3:10 4:9 5:12 6:8");
	CHECK(Options(Item(1815, 19), ItemContext::kBag) == "3:10 4:9 5:12 6:3 8:5");
	CHECK(Options(Item(1827, 19), ItemContext::kBag) == "3:10 4:9 5:12 6:4");
	CHECK(Options(Item(2002, 21), ItemContext::kBag) == "3:10 4:9 5:12 6:7");
	CHECK(Options(Item(1015, 5), ItemContext::kWorn) == "6:13");
	CHECK(Options(Item(1042, 42), ItemContext::kPuttingInGear) == "6:16");
	// Type 42 may be put in as gear, type 43 may not, so no button is left.
	CHECK(Options(Item(1043, 43), ItemContext::kPuttingInGear) == "");
	CHECK(Options(Item(1015, 5), ItemContext::kView) == "");
}
