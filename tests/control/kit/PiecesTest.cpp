/*
 * Tries the kit's smaller pieces one by one: gates, bars, payments, help, figures, digits,
 * materials, quantities, choices and player menus. Most cases build on a bench window with one
 * empty page, put a piece on it, tap or step, and then look at the texts, the children, the tips
 * or the messages sent. The player's data are set directly in the hero's store before a piece
 * reads them. An object that writes down its calls shows which callbacks have run.
 */
#include "control/dialogs/InputNumDialog.h"
#include "control/dialogs/NoteDialog0.h"
#include "control/dialogs/NoteDialog1.h"
#include "control/dialogs/NoteDialog3.h"
#include "control/kit/Choice.h"
#include "control/kit/Digits.h"
#include "control/kit/Figures.h"
#include "control/kit/Follow.h"
#include "control/kit/Help.h"
#include "control/kit/Items.h"
#include "control/kit/Money.h"
#include "control/kit/PlayerMenu.h"
#include "control/kit/PlayerRow.h"
#include "control/kit/QuantityPicker.h"
#include "control/kit/ScrollText.h"
#include "data/stores/CHero.h"
#include "engine/script/Script.h"
#include "gameUI/hero/others/HeroInteractDialog.h"
#include "gameUI/main/layer/GameLayer.h"
#include "tests/control/kit/KitTest.h"
#include "tests/support/Sent.h"
#include "world/characters/MonsterNode.h"
#include "world/characters/qov_hero.h"
#include <cmath>

using namespace engine;

TEST_CASE_FIXTURE(KitTest, "kit: gates, and levels beyond the mortal ones") {
	SetTexts({{2, "30|Not yet"}, {3, "Later"}});
	// A gate's level may stand in its text before the bar, or in the gate itself. Text 2 asks for
	// 30, so 29 fails and 30 passes. Text 3 names no level and is open at 0, until the gate adds
	// its own 35.
	const struct {
		Gate gate;
		int level;
		bool isOpen;
	} kCases[] = {{{}, 0, true}, {{2}, 29, false}, {{2}, 30, true}, {{3}, 0, true}, {{3, 35}, 34, false}, {{3, 35}, 35, true}};
	for (const auto& one : kCases) {
		MyHero().level = one.level;
		CHECK(Passes(one.gate) == one.isOpen);
	}
	Step(1);
	CHECK(Tips().find("Not yet") != std::string::npos);
	CHECK(Tips().find("Later") != std::string::npos);
	// The level and the bar belong to the gate, and the player reads just the words after them.
	CHECK(Tips().find('|') == std::string::npos);

	// 120 is the last level written as it is; from there the count starts again, so 121 is 1.
	CHECK(LevelNumber(120) == "120");
	CHECK(LevelNumber(121) == "Ascended 1");
	CHECK(LevelText(120) == "Lv.120");
	CHECK(LevelText(121) == "Lv.Ascended 1");
}

TEST_CASE_FIXTURE(KitTest, "kit: a bar is never cut beyond its picture") {
	Sprite* bar = AddPicture(page, "bar.qelp", {100, 100});
	const float whole = bar->size().width;
	// Nothing out of nothing, a whole of 0, a negative part and NAN all give an empty bar, and 9
	// of 4 gives a full one. The large pair is beyond 32 bits and must still come out as a
	// quarter.
	const std::pair<float, float> kCases[] = {{Ratio(0, 0), 0}, {Ratio(5, 0), 0}, {Ratio(-1, 4), 0}, {Ratio(9, 4), 1}, {Ratio(3000000000, 12000000000), 0.25f}, {NAN, 0}};
	for (const auto& one : kCases) {
		// The same bar is cut again and again, so each cut has to start from the whole picture:
		// after a width of 0 it must get back to its full one.
		CutBar(bar, one.first);
		CHECK(bar->size().width == whole * one.second);
	}
}

TEST_CASE_FIXTURE(KitTest, "kit: both kinds of coins pay together, and who lacks some is told where to get them") {
	MyHero().level = 60;
	// Each sum fits a signed 32-bit number, but the two together, 4000000000, do not, so they have
	// to be added in a wider type.
	MyHero().DetailData.coin = MyHero().DetailData.lockedCoin = 2000000000;
	CHECK(CanPayCoins(4000000000));
	CHECK_FALSE(Shown<NoteDialog1>());
	CHECK_FALSE(CanPayCoins(4000000001));
	Step();
	CHECK(Shown<NoteDialog1>());
	Shot("kit_coins");

	MyHero().DetailData.yuanbao = 10;
	// Bound ingots don't help here: with 10 of the one kind and 100 of the other, 10 can be paid
	// and 11 can't.
	MyHero().DetailData.BindTongBao = 100;
	CHECK(CanPayIngots(10));
	CHECK_FALSE(CanPayIngots(11));
}

TEST_CASE_FIXTURE(KitTest, "kit: help covers its page's buttons until it is closed, and answers no NPC") {
	SetTexts({{2, "Feed a pet to make it grow."}, {3, "Pills count as [c3]food[/c] too."}});
	FindWindow<Bench>()->setPriority(-160); // as over a battle
	// The button stands ahead of its page, so the help has to go ahead of the button too, and not
	// just of the page.
	MenuItem* button = AddIdButton(page, "uis_btn_ysmall_sel.qelp", {100, 100}, page->priority() - 2, {ear.get(), &Ear::Id}, 7);
	// Reading empties the record, so the check below sees only what the help has caused.
	Sent();

	ShowHelpLines(page, kTextHelp, {2, 3});
	Tap(button);
	Shot("kit_help_lines");
	Tap(Shown<NoteDialog3>(), 101);
	CHECK(Sent() == "");
	for (auto* show : {ShowHelp, ShowRules}) {
		show(page, kTextHelp, show == ShowHelp ? 2 : 3, {260, 150});
		Tap(button);
		Shot(show == ShowHelp ? "kit_help" : "kit_rules");
		Tap(Shown<NoteDialog0>(), 100);
	}
	// Each tap so far fell while a help was open, and none may have reached the button. The next
	// one, with all of them closed, does.
	CHECK(ear->heard == "");
	Tap(button);
	CHECK(ear->heard == "7 ");
}

TEST_CASE_FIXTURE(KitTest, "kit: what is shown a second time replaces the first") {
	Node* stage = Put(page, Node::create(), {0, 0});
	MenuItem* slot = AddIdButton(page, "wupingkuang.qelp", {600, 400}, -132, {}, 0);
	const MaterialLook look{AddLabel(page, "", {600, 340})};
	HeroData other = MyHero();
	other.id += 1;
	other.TeamId = other.id;
	int inSlot = 0;
	// Both rounds use the same tags, 1 to 4, so the second has to take the place of the first and
	// leave four children on the stage.
	for (int round = 1; round <= 2; ++round) {
		const qov_hero* figure = ShowHeroFigure(stage, other, {200, 300, Anchor::kCentre, 0, 1});
		CHECK((figure->isVisible() && !figure->isTouchEnabled()));
		CHECK(ShowPetModel(stage, round, 5, {400, 300, Anchor::kCentre, 0, 2}));
		ShowDigits(stage, round * 3000000000, round == 1 ? Digits::kPlain : Digits::kPower, {200, 250, Anchor::kCentre, 0, 3});
		AddScrollText(stage, {"One [c3]rich[/c] text,", "and another."}, {220, 100}, {700, 450, Anchor::kTopLeft, 0, 4});
		ShowMaterial(slot, {500 + round, 3, 2 * round}, look);
		// Counted after the first round, since the slot may get children of its own then; the
		// second round must add none.
		if (round == 1) inSlot = slot->childCount();
	}
	CHECK(stage->childCount() == 4);
	CHECK(slot->childCount() == inSlot);
	CHECK(stage->childByTag<ImageNumConsole>(3)->text() == "6000000000");
	CHECK(look.name->text() == "Iron ore");
	// The second round has 3 and needs 2 * 2 = 4, which is too few and therefore red.
	CHECK(Below<Label>(slot)->text() == "3/4");
	CHECK(Below<Label>(slot)->color() == Style::kRed);
	Step(0.3f);
	Shot("kit_figures");

	// An unknown pet shows nothing, but the old model goes all the same: four children become
	// three.
	CHECK_FALSE(ShowPetModel(stage, 9999, 5, {400, 300, Anchor::kCentre, 0, 2}));
	CHECK(stage->childCount() == 3);
	// An empty material clears the texts and leaves the labels in place for the next one.
	ShowMaterial(slot, {}, look);
	CHECK((look.name->text().empty() && Below<Label>(slot)->text().empty()));
}

TEST_CASE_FIXTURE(KitTest, "kit: the player's figure shows a new VIP level, unless it was given none") {
	Node* stage = Put(page, Node::create(), {0, 0});
	MyHero().vipLevel = 5;
	HeroData plain = MyHero();
	plain.vipLevel = 0;
	qov_hero* marked = ShowHeroFigure(stage, MyHero(), {200, 300});
	qov_hero* bare = ShowHeroFigure(stage, plain, {400, 300});
	// The figure with a VIP level has one child more than the figure without.
	CHECK(marked->childCount() == bare->childCount() + 1);
	MyHero().vipLevel = 6;
	OwnChanged(Own::kValues);
	ShowChanges();
	// Both figures carry the hero's id. The one shown with level 5 follows him to 6, while the one
	// given 0 keeps it.
	CHECK(marked->GetHeroData().vipLevel == 6);
	CHECK(bare->GetHeroData().vipLevel == 0);
}

TEST_CASE_FIXTURE(KitTest, "kit: a quantity stays within its limits, and its total follows") {
	struct Shop : Ref {
		void Typed(int, int quantity) { picker.Set(quantity); }
		QuantityPicker picker;
	};
	const auto shop = RefPtr<Shop>::adopt(new Shop);
	QuantityPicker& picker = shop->picker;
	Label *quantity = AddLabel(page, "", {100, 300}), *total = AddLabel(page, "", {100, 250});
	const auto shown = [&] { return quantity->text() + ' ' + DigitsIn(total)->text(); };
	picker.Attach(quantity, total, 3);
	// Nothing is on offer yet, so neither the button nor the keypad may do anything.
	picker.More();
	picker.OpenKeypad(page, {shop.get(), &Shop::Typed});
	CHECK_FALSE(Shown<InputNumDialog>());
	CHECK(shown() == "0 0");

	picker.Offer(2000000000, 4000000000);
	picker.Less();
	CHECK(shown() == "1 2000000000");
	// More calls than the quantity can take: it stops at 3, and 3 * 2000000000 is a total that 32
	// bits can't hold.
	for (int i = 0; i < 5; ++i) picker.More();
	CHECK(shown() == "3 6000000000");

	picker.OpenKeypad(page, {shop.get(), &Shop::Typed});
	Tap(Shown<InputNumDialog>(), 102);
	Shot("kit_keypad");
	Tap(Shown<InputNumDialog>(), 112);
	CHECK(shown() == "2 4000000000");

	// With false only one can be taken at a time, so More leaves the quantity at 1 and says why in
	// a tip.
	picker.Offer(30, 100, false);
	picker.More();
	Step(0.5f);
	CHECK(shown() == "1 30");
	CHECK(Tips().find("one at a time") != std::string::npos);
}

TEST_CASE("kit: a choice follows its entry while the list changes") {
	struct Mail {
		int id;
	};
	std::vector<Mail> mails{{7}, {0}, {9}};
	Choice<&Mail::id> choice;
	CHECK(choice.RowIn(mails) == -1); // nothing chosen isn't id 0
	// The choice remembers the id, 9, and not the row. In the next list 9 has moved from row 2 to
	// row 0 and is found there.
	choice.ChooseRow(mails, 2);
	mails = {{9}, {7}};
	CHECK(choice.In(mails) == &mails[0]);
	mails = {{8}, {7}};
	CHECK(choice.In(mails) == nullptr);
	// 9 is gone, so the first entry, 8, becomes the new choice; the list after this one has it in
	// row 1.
	CHECK(choice.KeepOrFirst(mails) == 0);
	mails = {{7}, {8}};
	CHECK(choice.KeepOrFirst(mails) == 1);
	// Row 2 is past the end of two entries, which leaves nothing chosen.
	choice.ChooseRow(mails, 2);
	CHECK(choice.RowIn(mails) == -1);
}

TEST_CASE_FIXTURE(KitTest, "kit: a row's button and a menu's choice reach their own player") {
	SetTexts({{2, "Accept"}, {3, "View"}, {4, "Add friend"}, {5, "Expel"}});
	ObjScrollView* list = Put(page, ObjScrollView::spriteWithSize({630, 347}), {50, 490, Anchor::kTopLeft});
	std::vector<MenuItem*> buttons;
	for (int id : {100, 834, 5}) {
		PlayerRow* row = PlayerRow::create({id, "Willow", 42, id == 5 ? 5 : 1, id % 2, 12345});
		buttons.push_back(row->AddButton(2, -132, {ear.get(), &Ear::Id}));
		list->addCell(row);
	}
	// Takes out the row of player 100, so the others move up. The button of 834 must still report
	// its own id, whatever row it is in now.
	list->removeObjectWithIndex(0);
	Step();
	Tap(buttons[1]);
	CHECK(ear->heard == "834 ");

	HeroData player;
	player.id = 5;
	const std::vector<PlayerAction> actions{{3, Players::View}, {4, Players::AddFriend, false}, {5, {ear.get(), &Ear::End}}};
	// Opens a new menu for each choice, because a tap closes it even when the row is disabled.
	// What it returns is what that tap has sent.
	const auto choose = [&](int row) {
		ShowPlayerMenu(page, player, actions, {700, 10});
		if (row == 0) Shot("kit_players");
		Tap(Shown<HeroInteractDialog>(), 101 + row);
		CHECK_FALSE(Shown<HeroInteractDialog>());
		return Sent();
	};
	Sent();
	// The player's id, 5, leads the message with its low byte first.
	CHECK(choose(0) == "201: 05 00 00 00 00 00");
	CHECK(choose(1) == ""); // disabled
	// An action of the page's own sends nothing by itself; it just calls back.
	CHECK(choose(2) == "");
	CHECK(ear->heard == "834 end ");
}

TEST_CASE_FIXTURE(KitTest, "kit: scripts open a player's menu with a row left out") {
	ScriptEngine* scripts = ScriptEngine::current();
	REQUIRE(scripts->runText(R"(function build(layer, player)
		local menu = HeroInteractDialog:create()
		menu:setPriority(-140)
		menu:reLoadData(player)
		menu:InitShow({"View", "Team", "Mail"})
		menu:setEnableByVec({1, 1, 1})
		menu:adjustIdx(103, 1)
		menu:setScriptTapCallback(menu, function(row, chosen) heard = row .. " " .. tolua.cast(chosen, "HeroData"):Getid() end)
		layer:addChild(menu, 100)
	end)"));
	HeroData player;
	player.id = 77;
	// The arguments go in the order of the function's parameters, and the 2 in the call is their
	// number.
	scripts->pushAny(Game());
	scripts->pushObject(&player, "HeroData");
	REQUIRE(scripts->callGlobal("build", 2));
	Tap(Shown<HeroInteractDialog>(), 103);
	CHECK(scripts->globalText("heard") == "3 77");
}
