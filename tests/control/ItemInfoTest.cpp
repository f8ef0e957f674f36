/*
 * Fills the item panel with made-up items and compares its text rows with their expected places.
 * The fixture owns one item and the record it points to; a test changes these, and Rows() fills
 * the panel again and lists the labels as lines of text. Has() then looks for a whole line in that
 * list.
 */
#include "control/dialogs/ShowItemInfoDialog.h"
#include "control/lists/ScrollViewNode.h"
#include "data/records/Item.h"
#include "data/stores/CHero.h"
#include "engine/Label.h"
#include "gameUI/main/layer/GameLayer.h"
#include "shell/Format.h"
#include "tests/support/GameTest.h"

using namespace engine;

namespace {

struct ItemInfoTest : GameTest {
	ItemInfoTest() {
		Game()->addChild(ColorLayer::create({60, 40, 30}, 255));
		panel = ShowItemInfoDialog::spriteWithNULL({265, 235});
		panel->setPosition(300, 200);
		Game()->addChild(panel);
		MyHero().professional = 1;
		// The item only points to config, so both have to be set for a full panel, and a change to
		// config counts from the next SetItem.
		item.m_item = &config;
		config.Attack = 100;
		config.Recovery = 30;
		config.AddHp = 500;
		item.m_price = 1200;
		config.m_desc = "Made by the smiths of the eastern mountains for those who guard the pass.";
		config.m_from = "Dungeons";
	}
	// Each text with its place, "x,y text".
	std::string Rows(bool showsPrice = true) {
		CHECK(panel->SetItem(&item, showsPrice));
		std::string rows;
		// Goes down to the node that holds the rows in the scroll view. Children that aren't
		// labels are left out, and places are cut to whole numbers.
		for (Node* row : panel->childAt(0)->childByTag(1)->childAt(0)->children())
			if (auto* label = dynamic_cast<Label*>(row)) rows += Format("%d,%d %s\n", int(label->position().x), int(label->position().y), label->text());
		return rows;
	}
	// The line breaks on both sides make it match whole rows: "0,0 Level 2" is not found in "0,0
	// Level 20", nor in a row that merely ends with it.
	bool Has(const std::string& rows, const std::string& row) { return ("\n" + rows).find("\n" + row + "\n") != std::string::npos; }

	ShowItemInfoDialog* panel;
	CItem config;
	PItem item;
};

}

TEST_CASE_FIXTURE(ItemInfoTest, "item panel: a weapon's rows, and what doesn't fit scrolls") {
	item.m_type = 1;
	item.m_qhLevel = 3;
	// 60 more than the record's 100, which the panel shows as "+60" beside "Attack 100".
	item.m_attack = 160;
	item._addCuiLianAttrNum = 200; // more than there can be
	// Fills nine entries with types 1 to 4 in turn. Rows are 22 apart, so nine of them run from
	// -154 to -330, and the next title stands two steps further, at -374.
	for (int i = 0; i < 9; ++i) item.m_cuiLian[i] = {i % 4 + 1, 10 + i};
	item._addXiLianAttrNum = 2;
	item.m_xiLian[1] = {2, 7, 0, 0};
	const std::string rows = Rows();
	INFO(rows);
	CHECK(Has(rows, "0,-22 Class: Mage"));
	CHECK(Has(rows, "147,-44 Price: 1200"));
	CHECK(Has(rows, "0,-88 Attack 100"));
	CHECK(rows.find(",-88 +60\n") != std::string::npos);
	CHECK(Has(rows, "-8,-132 【Attributes】"));
	CHECK(rows.find("0,-154 ") != std::string::npos);
	CHECK(Has(rows, "-8,-374 【Reforged】"));
	Shot("item_weapon");
	Press({400, 300});
	// Drags 600 in steps of 30, beyond the end of the text. The offset must stop at the full
	// height less the 235 that the panel shows.
	for (int i = 1; i <= 20; ++i) Drag({400, 300 + 30.f * float(i)});
	Release();
	Shot("item_weapon_end");
	const auto* view = panel->childByTag<ScrollViewNode>(300);
	CHECK(view->Offset() == float(view->getMaxHeight() - 235));
	// No item is a valid call: it returns false and leaves the list empty.
	CHECK_FALSE(panel->SetItem(nullptr, 1));
	CHECK(view->GetCellNum() == 0);
}

TEST_CASE_FIXTURE(ItemInfoTest, "item panel: each kind has its rows") {
	const struct {
		const char* name;
		int kind, id;
		std::vector<const char*> rows;
	} kCases[] = {
		{"item_armour", 32, 0, {"0,-22 Class: Assassin", "147,-22 Price: 1200", "0,-66 Defence 30", "0,-88 Health 500"}},
		{nullptr, 37, 0, {"0,-22 Class: Mage", "0,-66 Defence 30"}},
		{nullptr, 45, 0, {"0,-22 Class: Warrior", "0,-44 Price: 1200", "0,-88 Attack 100", "0,-110 Health 500"}},
		{nullptr, 52, 0, {"0,-22 Price: 1200", "0,-66 Attack 100"}},
		{"item_gem", 13, 615, {"0,0 Level 2", "147,0 Price: 1200", "0,-66 For weapons"}},
		{nullptr, 13, 2077, {"147,0 Price: 1200", "0,0 2 stars, worth 9 points"}},
		{"item_book", 17, 1500, {"0,0 Price: 1200"}},
		{nullptr, 15, 1102, {"0,0 Durability 40", "147,0 Price: 1200"}},
		{nullptr, 19, 1804, {"147,0 Price: 1200", "0,-44 Holds 5000000000"}},
		{"item_saddle", 22, 0, {"147,-22 Price: 1200", "0,-66 Defence 30", "0,-88 Speed 12", "0,-154 Empty green socket", "0,-176 Empty blue socket", "0,-198 Empty brown socket"}},
	};
	item.m_naijiu = 40;
	// More than 32 bits can hold; the row for kind 19 must show it in full.
	item.m_amount = 5000000000;
	item.m_addSpeed = 12;
	item.slotCount1 = 2;
	item.slotCount2 = item.slotCount3 = 1;
	item.m_cuiLian[0] = {2, 9};
	for (const auto& one : kCases) {
		CAPTURE(one.kind);
		item.m_type = one.kind;
		item.m_id = config.m_id = one.id;
		// Kinds are told apart further by id: both 615 and 2077 are kind 13 with level 2, but one
		// shows "Level 2" and the other "2 stars, worth 9 points", the 9 coming from m_cuiLian[0].
		item.m_qhLevel = one.kind == 13 ? 2 : 0;
		item.m_cuiLian[0].type = 2;
		item._addCuiLianAttrNum = one.kind == 13;
		const std::string rows = Rows();
		INFO(rows);
		for (const char* row : one.rows) CHECK(Has(rows, row));
		// Both sides must agree: the description is missing for id 2077 and present for the
		// others.
		CHECK((rows.find("Made by") == std::string::npos) == (one.id == 2077));
		if (one.name) Shot(one.name);
		CHECK(Rows(false).find("Price") == std::string::npos);
	}

	// 9 and 10, and 89 and 90, stand on either side of a change of colour. 120 still has the
	// colour of 90.
	const struct {
		int level;
		Color color;
	} kColors[] = {{9, {249, 234, 213}}, {10, {41, 247, 0}}, {35, {185, 122, 255}}, {79, {255, 76, 207}}, {89, {255, 0, 0}}, {90, {128, 0, 0}}, {120, {128, 0, 0}}};
	for (const auto& one : kColors) CHECK(ShowItemInfoDialog::getItemColorByLevel(one.level) == one.color);
}
