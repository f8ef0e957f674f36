/*
 * Taps the game's dialogs by button tag and checks which callback ran, what went to the server and
 * whether the dialog left its parent. The fixture's callbacks append words to one string, which
 * Heard() returns and empties; Sent() does the same for messages, so a check covers what happened
 * since the last one. Both must therefore be read before the next case starts. Several tests first
 * write to the DataMgr stores or the hero, because the dialogs choose their buttons and texts from
 * that shared state.
 */
#include "control/dialogs/BasicDialogLayer.h"
#include "control/dialogs/ConvoyNotifyDialog.h"
#include "control/dialogs/DeathNoteDialog.h"
#include "control/dialogs/DialogOKCancel.h"
#include "control/dialogs/NoteDialog0.h"
#include "control/dialogs/NoteDialog1.h"
#include "control/dialogs/NoteDialog3.h"
#include "control/dialogs/NoteDialog4.h"
#include "control/dialogs/NotifyLineUpDialog.h"
#include "control/dialogs/NotifyWorldLevelDialog.h"
#include "control/dialogs/VipBoxDetailDialog.h"
#include "control/kit/AskPlayer.h"
#include "control/lists/ObjScrollView.h"
#include "data/records/Activity.h"
#include "data/records/Task.h"
#include "data/stores/CChallenge.h"
#include "data/stores/CHero.h"
#include "data/stores/CWelfare.h"
#include "data/stores/CWorld.h"
#include "data/stores/DataMgr.h"
#include "desktop/Finger.h"
#include "engine/Menu.h"
#include "engine/platform/Files.h"
#include "gameUI/hero/bag/ItemInfoDialog.h"
#include "gameUI/hero/character/HeroLayer.h"
#include "gameUI/main/layer/GameLayer.h"
#include "tests/support/GameTest.h"
#include "tests/support/Sent.h"

using namespace engine;

namespace {

// What Sent() must return when the player accepts, refuses or just reads what an NPC said. The
// three differ in a single byte: 1, 2 and 0.
constexpr const char* kAccepts = "13: 02 01 00 01 00 00 00";
constexpr const char* kRefuses = "13: 02 01 00 02 00 00 00";
constexpr const char* kReads = "13: 02 01 00 00 00 00 00";

// Gives the tests a running game and, as a Target, something the dialogs can call back. The
// callbacks add a space after each word, so two answers to one tap would show up as "ok ok ".
struct DialogTest : GameTest, Target {
	DialogTest() {
		Game();
		// Drops what starting the game has sent, so the first check of a test sees only its own
		// messages.
		Sent();
	}
	// Stops the test on null. Otherwise the dialog goes into the game layer at 100 and comes back
	// with its own type, so a test can create, show and keep it in one line.
	template <class Dialog> Dialog* Show(Dialog* dialog) {
		REQUIRE(dialog);
		Game()->addChild(dialog, 100);
		return dialog;
	}
	void OnOK() { heard += "ok "; }
	void OnCancel() { heard += "cancel "; }
	void OnTrade() { heard += "trade "; }
	void OnChoice(Node*, int choice) { heard += std::to_string(choice) + ' '; }
	// Button first, then notice: button 101 of notice 2 is heard as "101 2 ".
	void OnNotice(Node*, int button, int notice) { heard += std::to_string(button) + ' ' + std::to_string(notice) + ' '; }
	// Hands over the text and leaves the member empty, so an answer counts once. Words that a test
	// doesn't fetch would turn up in its next check.
	std::string Heard() { return std::exchange(heard, ""); }
	std::string heard;
};

// Searches depth first: a child that is a menu is asked for the item, then the search goes down
// into that child. The node passed in is not asked itself, so it has to be something above the
// menu. Returns nullptr when no item has the tag, which the tests use to show that a button is
// missing.
MenuItem* Button(const Node* node, int tag) {
	for (Node* child : node->children()) {
		if (auto* menu = dynamic_cast<Menu*>(child))
			if (MenuItem* item = menu->item(tag)) return item;
		if (MenuItem* item = Button(child, tag)) return item;
	}
	return nullptr;
}

}

TEST_CASE_FIXTURE(DialogTest, "dialogs: a question's answers go to who asked, else to the NPC") {
	enum {
		kClose = 100,
		kOK = 101,
		kCancel = 102
	};
	// Who hears which button. With just a cancel callback OK calls it too, with just an OK
	// callback cancel is silent, and with neither the answer goes to the NPC. Close calls neither:
	// even with both set it sends the refusal.
	const struct {
		bool hasOK, hasCancel;
		int button;
		const char* heard;
		const char* sent;
	} kCases[] = {
		{false, false, kOK, "", kAccepts},
		{false, false, kCancel, "", kRefuses},
		{false, false, kClose, "", kRefuses},
		{false, true, kOK, "cancel ", ""},
		{false, true, kCancel, "cancel ", ""},
		{true, false, kOK, "ok ", ""},
		{true, false, kCancel, "", ""},
		{true, true, kOK, "ok ", ""},
		{true, true, kCancel, "cancel ", ""},
		{true, true, kClose, "", kRefuses},
	};
	for (const auto& one : kCases) {
		CAPTURE(one.hasOK);
		CAPTURE(one.hasCancel);
		CAPTURE(one.button);
		DialogOKCancel* dialog = Show(DialogOKCancel::create());
		dialog->SetText("", "Leave the [c3]team[/c]?");
		if (one.hasOK) dialog->SetOKCallBack({this, &DialogTest::OnOK});
		if (one.hasCancel) dialog->SetCancelCallBack({this, &DialogTest::OnCancel});
		Tap(dialog, one.button);
		CHECK(Heard() == one.heard);
		CHECK(Sent() == one.sent);
		CHECK_FALSE(dialog->parent());
	}

	// Whoever asked may be gone: then OK does nothing, cancel's answer included.
	DialogOKCancel* dialog = Show(DialogOKCancel::create());
	{
		struct Page : Ref {
			void OnOK() {}
		};
		// The temporary RefPtr holds the only reference, so the Page is deleted at the end of this
		// statement and the dialog is left with a callback whose target is gone.
		dialog->SetOKCallBack({RefPtr<Page>::adopt(new Page).get(), &Page::OnOK});
	}
	dialog->SetCancelCallBack({this, &DialogTest::OnCancel});
	// Keeps the dialog open after OK, so the same one can serve the checks below. Close still
	// removes it, as the end of this part shows.
	dialog->SetDelayRemove(true);
	Tap(dialog, kOK);
	CHECK((Heard().empty() && Sent().empty() && dialog->parent()));

	dialog->SetButtonFont("", "Later");
	dialog->SetText("", "One");
	// Replaces the text set just before. The share button, 103, stays hidden until showTavloShare
	// is called.
	dialog->SetText("", "Share that you have reached level 50?");
	CHECK(Button(dialog, 103)->isVisible() == false);
	dialog->showTavloShare(3);
	CHECK(Button(dialog, 103)->isVisible());
	Shot("question_share");
	Tap(dialog, kClose);
	CHECK_FALSE(dialog->parent());
	CHECK(Sent() == kRefuses);

	NpcChatData question;
	question.chatText = "Will you carry this letter to the village?";
	dialog = Show(DialogOKCancel::create());
	dialog->AssignChatData(question);
	Shot("question_npc");
}

TEST_CASE_FIXTURE(DialogTest, "dialogs: a tap that was meant for something else answers no question") {
	constexpr int kOK = 101;
	// Seconds a question must have been open before a tap counts. The first two taps come at once
	// and after 0.45 s, both too early.
	constexpr float kMoment = 0.55f;
	// Held by a RefPtr, because the next question takes its place and parent() is read after that.
	// Being replaced is no answer: Heard() stays empty.
	const RefPtr<DialogOKCancel> card = Ask("Buy the card?", {this, &DialogTest::OnCancel});
	AskYesOrNo("Divorce?", {this, &DialogTest::OnOK});
	DialogOKCancel* divorce = FindWindow<DialogOKCancel>();
	CHECK_FALSE(card->parent());
	const Point ok = finger::middle(Button(divorce, kOK)); // all of them have it there
	// Goes to a point on the screen and not to a chosen button, so the tap meets whatever question
	// lies on top there.
	TapAtOnce(ok);
	Step(kMoment - 0.1f);
	TapAtOnce(ok);
	CHECK((Heard() == "" && divorce->parent()));

	// It can't be put off: what comes over it, beside it or in its place, leaves it open.
	AskToo("Trade?", 2000, {this, &DialogTest::OnTrade}, {});
	Ask("Leave?", {this, &DialogTest::OnCancel});
	Step(kMoment);
	CHECK(FindWindow<DialogOKCancel>() != divorce);
	Shot("questions");
	for (const char* answer : {"trade ", "cancel "}) {
		// The first tap answers the top question and takes it away. The second falls on the one
		// just uncovered, which must wait its moment anew although it has been open for longer.
		// The Step after the check gives it that time; without it the next round would hear
		// nothing.
		for (int doubled = 0; doubled < 2; ++doubled) TapAtOnce(ok);
		CHECK(Heard() == answer);
		Step(kMoment);
	}
	CHECK(FindWindow<DialogOKCancel>() == divorce);
	TapAtOnce(ok);
	CHECK((Heard() == "ok " && !FindWindow<DialogOKCancel>()));

	NoteDialog1* notice = Show(NoteDialog1::create());
	notice->SetMessage("Look at this!");
	// Opens a trade question over an NPC's dialog, closes it, and then closes the dialog below;
	// the steps make each ready for its tap. Closing the notice sends nothing, or the Sent() check
	// in the second call would fail. Closing the plain question sends the one refusal that is
	// checked at the end.
	const auto closeTradeOver = [&](LayerEx* npcs) {
		DialogOKCancel* trade = AskToo("Trade?", 2000, {this, &DialogTest::OnTrade}, {});
		Step(kMoment);
		Tap(trade, 100);
		Step(kMoment);
		CHECK(Sent() == ""); // the NPC still waits for his own answer
		Tap(npcs, 100);
	};
	closeTradeOver(notice);
	closeTradeOver(Show(DialogOKCancel::create()));
	CHECK(Sent() == kRefuses);

	Show(DeathNoteDialog::create());
	AskYesOrNo("Pay to get up?", {this, &DialogTest::OnOK});
	TapAtOnce(ok);
	CHECK(Heard() == "");
	CHECK(Sent() == "");

	// Nor does one that stands in a window.
	LayerEx* window = Show(LayerEx::create());
	window->setZ(3000);
	// The window has had its moment before the question is put into it, so the wait is shown to
	// count from the question's own arrival.
	Step(kMoment);
	DialogOKCancel* discard = DialogOKCancel::create();
	discard->SetOKCallBack({this, &DialogTest::OnOK});
	window->addChild(discard);
	TapAtOnce(ok);
	CHECK(Heard() == "");
	Step(kMoment);
	TapAtOnce(ok);
	CHECK(Heard() == "ok ");
}

TEST_CASE_FIXTURE(DialogTest, "dialogs: notes show a text, lines or the arena's rules") {
	NoteDialog0* note = Show(NoteDialog0::create());
	note->setTitle("");
	note->setText("A plain text that is a little longer than one line of the box.", Align::Left);
	Shot("note0_text");
	std::string text = "[c3]Coloured[/c] text. ";
	// Doubles the text four times, which makes 16 copies.
	for (int i = 0; i < 4; ++i) text += text;
	note->setScrollText(text);
	Shot("note0_scroll");
	Tap(note, 100);
	CHECK_FALSE(note->parent());

	// A bar ends a row, and what follows the last bar is no row: "a: [c0]first|second|rest" has
	// two bars and gives two rows, not three. An empty text gives none.
	const struct {
		const char* rules;
		int rows;
	} kRules[] = {{"a: [c0]first|second|rest", 2}, {"[c0]first|second|third|", 3}, {"first|second|", 2}, {"", 0}};
	for (const auto& one : kRules) {
		CAPTURE(one.rules);
		DataMgr::GetInstance()->GetChallenge().m_rulesText = one.rules;
		note = Show(NoteDialog0::create());
		note->reLoadChallengeIntroduce();
		CHECK(note->childAt(0)->childByTag<ObjScrollView>(140)->GetCellNum() == one.rows);
		if (one.rows == 3) Shot("note0_rules");
		note->removeFromParent();
	}

	// With a plain text OK just calls back. After setMessage, in the second half, it also tells
	// the server that the lines were read.
	NoteDialog3* tip = Show(NoteDialog3::create());
	tip->setOkCallBack({this, &DialogTest::OnOK});
	tip->setText("Pets that rest grow stronger.", Align::Center);
	tip->AddMovePicture(1);
	CHECK(tip->childByTag(112));
	Shot("note3_text");
	Tap(tip, 101);
	CHECK((Heard() == "ok " && Sent().empty() && !tip->parent()));
	tip = Show(NoteDialog3::create());
	tip->setOkCallBack({this, &DialogTest::OnOK});
	tip->setMessage({"The first line of what an NPC says", "The second line, which is so long that it needs more than one row of the box", "The third"});
	tip->setMode(1);
	// An empty list doesn't undo that: OK still sends kReads.
	tip->setMessage({});
	Shot("note3_lines");
	Tap(tip, 101);
	CHECK((Heard() == "ok " && Sent() == kReads));
}

TEST_CASE_FIXTURE(DialogTest, "dialogs: a question can be waved off for the future") {
	// A reference to the live array, so the checks see what the dialog writes. The first argument
	// of setText, 8, is the index into it.
	bool(&flags)[16] = DataMgr::GetInstance()->GetWorld().noteFlags;
	// The order of the rows matters, as flags[8] lives on from one to the next. OK and cancel both
	// store the tick: two taps on 103 leave it off, so the second row turns the first one's true
	// to false. The last row finds true and, without a tap on 103, stores false, so the tick
	// doesn't start from the stored flag.
	const struct {
		int checks, button;
		const char* heard;
		bool isFlagged;
	} kCases[] = {
		{1, 102, "ok ", true},
		{2, 102, "ok ", false},
		{1, 101, "cancel ", true},
		{0, 100, "cancel ", true}, // closing it says nothing about the future
		{0, 101, "cancel ", false},
	};
	for (const auto& one : kCases) {
		CAPTURE(one.button);
		NoteDialog4* question = Show(NoteDialog4::create());
		question->setText(8, "Pray at the god tree for 20 ingots?");
		question->setOkCallBack({this, &DialogTest::OnOK});
		question->setCancelCallBack({this, &DialogTest::OnCancel});
		for (int i = 0; i < one.checks; ++i) Tap(question, 103);
		if (one.checks == 1) Shot("note4");
		Tap(question, one.button);
		CHECK(Heard() == one.heard);
		CHECK(flags[8] == one.isFlagged);
		CHECK_FALSE(question->parent());
	}
}

TEST_CASE_FIXTURE(DialogTest, "dialogs: the message box offers ways to what is missing") {
	// The box may have removed itself by the time this returns, if none of the ways can be
	// offered.
	const auto open = [&](const std::vector<int>& jumps) {
		NoteDialog1* box = Show(NoteDialog1::create());
		box->SetCallBack({this, &DialogTest::OnOK});
		box->SetJumpItemInfo(jumps, "You need [c3]12 more jade[/c]. Here you can get some:");
		return box;
	};
	// At 21 neither 10 nor 19 is on offer, so the box has nothing to show and goes. At 22, further
	// down, both have their buttons.
	MyHero().level = 21;
	CHECK_FALSE(open({10, 19})->parent());
	// Without a parent the box can't be taken out yet, so it hides when it is added and goes with
	// the next step. The RefPtr holds it until parent() has been read.
	RefPtr<NoteDialog1> unseen = NoteDialog1::create();
	unseen->SetJumpItemInfo({10}, ""); // before it is added
	Show(unseen.get());
	CHECK_FALSE(unseen->isVisible());
	Step();
	CHECK_FALSE(unseen->parent());

	MyHero().level = 22;
	NoteDialog1* box = open({1, 10, 19, 2});
	for (int jump : {1, 10, 19}) CHECK(Button(box, jump));
	CHECK_FALSE(Button(box, 2));
	Shot("message_jumps");
	Tap(box, 19);
	CHECK(Sent() == "222: 11 01");
	CHECK_FALSE(box->parent());

	box = open({3}); // the tower is still closed
	Shot("message_one_jump");
	// A way that can't be taken yet leaves the box open. OK then calls back and closes it, and as
	// the box holds no NPC's message, nothing is sent.
	Tap(box, 3);
	CHECK(box->parent());
	Tap(box, 101);
	CHECK((Heard() == "ok " && Sent().empty() && !box->parent()));

	// In scene type 4 way 0 gets no button while way 1 keeps its own. The type is put back so that
	// the rest of the test runs as before.
	DataMgr::GetInstance()->GetHero().sceneType = 4;
	box = open({0, 1});
	CHECK((!Button(box, 0) && Button(box, 1)));
	DataMgr::GetInstance()->GetHero().sceneType = 0;

	// Turns the open jump box into an NPC's message, so OK now also reports that it was read. A
	// text from SetText, below, reports nothing when it is closed.
	box->SetMessage("The gate opens at noon.");
	Tap(box, 101);
	CHECK((Heard() == "ok " && Sent() == kReads));
	box = Show(NoteDialog1::create());
	box->SetText("", "The server restarts in five minutes.", 0, Style::kText);
	Shot("message");
	Tap(box, 100);
	CHECK((Heard().empty() && Sent().empty() && !box->parent()));
}

TEST_CASE_FIXTURE(DialogTest, "dialogs: the frame is filled by its opener") {
	BasicDialogLayer* frame = Show(BasicDialogLayer::create());
	frame->setPosition(282, 40);
	frame->SetTitleSprite(nullptr);
	Shot("frame");
	// The second pass sets the size on a background that already has it.
	for (int i = 0; i < 2; ++i) frame->SetBkgSize({606, 410});
	Shot("frame_sized");
	Tap(frame, 911);
	CHECK_FALSE(frame->parent());
}

TEST_CASE_FIXTURE(DialogTest, "dialogs: notices of the features") {
	DeathNoteDialog* death = Show(DeathNoteDialog::create());
	death->setCallBack({this, &DialogTest::OnChoice});
	// Of the five ways 7, the third, gets a button and 9, the fourth, does not. A later SetData
	// replaces the buttons instead of adding to them, so 7 is gone once {4} is set.
	death->SetData({2, 5, 7, 9, 1}, "You have been defeated. This makes you stronger:");
	CHECK((Button(death, 7) && !Button(death, 9)));
	Shot("death_three");
	death->SetData({4}, "");
	CHECK((Button(death, 4) && !Button(death, 7)));
	Shot("death_one");
	Tap(death, 4);
	// When the 3 s are over the dialog reports 101 without a tap, after the 4 that was tapped. It
	// stays in place all the same, so the test has to remove it.
	death->SetDelayRemoveSelf(3);
	Step(3.1f);
	CHECK((Heard() == "4 101 " && death->parent()));
	death->removeFromParent();

	WorldLevelData world;
	// isShown is left at its default here, and setData then removes the dialog at once. The second
	// half therefore needs a new dialog.
	world.level = 87;
	world.text = "Heroes below the world level gain more experience.";
	NotifyWorldLevelDialog* level = Show(NotifyWorldLevelDialog::create());
	level->setData(world);
	CHECK_FALSE(level->parent());
	world.isShown = 1;
	level = Show(NotifyWorldLevelDialog::create());
	level->setData(world);
	Shot("world_level");
	Tap(level, 100);
	CHECK_FALSE(level->parent());

	NotifyLineUpDialog* queue = Show(NotifyLineUpDialog::create());
	// Fills the dialog once, so the next call has to replace a text that is already there.
	queue->setData("Dragon Gate is full", "Old");
	queue->setData("Dragon Gate is full", "You are number 214. This takes about 9 minutes.");
	Shot("queue");
	Tap(queue, 101);
	CHECK_FALSE(queue->parent());
}

TEST_CASE_FIXTURE(DialogTest, "dialogs: an escort's notice chooses by itself while the player waits") {
	HeroData hero;
	// An empty heard means that the notice is shown and leaves the choice to the player. The
	// others stay hidden and answer within 2.2 s: notice 2 picks 101 for a cart of quality 2 but
	// 102 for quality 3, notice 3 picks 103 if the player's escort is waiting, and notice 4 picks
	// 103 without that.
	const struct {
		int notice;
		bool isWaiting;
		int quality; // of the cart
		const char* heard; // after its time
	} kCases[] = {
		{0, false, 0, ""},
		{1, false, 0, ""},
		{1, false, 3, ""},
		{2, false, 2, "101 2 "},
		{2, false, 3, "102 2 "},
		{3, false, 0, ""},
		{3, true, 0, "103 3 "},
		{4, false, 0, "103 4 "},
		{5, false, 0, ""},
	};
	for (const auto& one : kCases) {
		CAPTURE(one.notice);
		CAPTURE(one.isWaiting);
		MyEscort().IsMineWaiting = one.isWaiting;
		hero.ConvoyFollow.Quality = one.quality;
		ConvoyNotifyDialog* notice = Show(ConvoyNotifyDialog::createDialog(hero, 2, one.notice));
		notice->SetCallBack({this, &DialogTest::OnNotice});
		notice->SetText("Will you change your cart for another?");
		// True when the expected text has a first character; that of "" is the closing zero.
		const bool isAutomatic = *one.heard;
		CHECK(notice->isVisible() != isAutomatic);
		if (!isAutomatic) Shot("escort" + std::to_string(one.notice));
		Step(2.2f);
		CHECK(Heard() == one.heard);
		// A notice stays in the layer even after its own choice, so the loop takes it out before
		// the next one.
		CHECK(notice->parent());
		notice->removeFromParent();
	}
}

TEST_CASE_FIXTURE(DialogTest, "dialogs: the month card's box") {
	// References into the stores, so what is written below is what the box reads. AwardId and
	// AwardNum belong together by index.
	VIPDataInfo& vip = DataMgr::GetInstance()->GetHero().vip;
	MCAwardInfo& card = DataMgr::GetInstance()->GetWelfare().monthCard;
	card.AwardId = {501, 999999, 502};
	card.AwardNum = {3, 1, 20};
	// 101 is hidden for a card whose state for today is 1, and 108 shows with a card whose month
	// state is 1. Where both show, the test taps 108, and the byte sent follows today: 03 for 1,
	// 07 for 0.
	const struct {
		int card, today, month;
		bool canClaim, showsVip;
		const char* sent;
	} kCases[] = {
		{0, 1, 1, true, false, ""},
		{1, 1, 1, false, true, "220: 03"},
		{1, 0, 1, true, true, "220: 07"},
		{1, 0, 0, true, false, ""},
	};
	for (const auto& one : kCases) {
		vip.mcType = one.card;
		vip.mcGiftState = one.today;
		vip.mcGiftMonState = one.month;
		VipBoxDetailDialog* box = Show(VipBoxDetailDialog::create());
		box->setVipInfo(1);
		box->setCallback({this, &DialogTest::OnOK});
		CHECK(Button(box, 101)->isVisible() == one.canClaim);
		CHECK(Button(box, 108)->isVisible() == one.showsVip);
		CHECK(Button(box, 105)->childByTag(11));
		CHECK_FALSE(Button(box, 105)->childByTag(10));
		if (one.canClaim && one.showsVip) Shot("vip_box");
		// Drops anything sent while the box was opened and filled, so the check below covers the
		// taps alone.
		Sent();
		Tap(box, 104);
		auto* popup = finger::find<ItemInfoDialog>(box->parent());
		REQUIRE(popup);
		popup->removeFromParent();
		Tap(box, one.showsVip ? 108 : 101);
		CHECK(Heard() == (one.showsVip ? "" : "ok "));
		CHECK(Sent() == one.sent);
		CHECK_FALSE(box->parent());
	}
}

TEST_CASE_FIXTURE(DialogTest, "dialogs: scripts ask and hear the answer") {
	ScriptEngine* scripts = ScriptEngine::current();
	// say makes a callback that adds its text and the number of arguments it got, so "ok 0; " also
	// shows that none was passed. The layer gets the dialogs in the order question, box, check,
	// pad, and the childAt numbers below rely on that.
	REQUIRE(scripts->runText(R"(heard = ""
	local function say(text) return function(...) heard = heard .. text .. select("#", ...) .. "; " end end
	function build(layer)
		question = DialogOKCancel:create()
		question:SetText("", "Leave?")
		question:setScriptOKCallback(question, say("ok "))
		layer:addChild(question)
		box = NoteDialog1:create()
		box:SetJumpItemInfo({1, 2}, "Here:")
		box:setScriptCloseCallback(box, say("closed "))
		layer:addChild(box)
		check = NoteDialog4:create()
		check:setScriptOKCallback(check, function(dialog, isWavedOff) heard = heard .. tostring(isWavedOff) .. "; " end)
		layer:addChild(check)
		pad = InputNumDialog:create()
		pad:LoadData(2, 50, 0)
		pad:SetScriptCallback(pad, function(purpose, number) heard = heard .. purpose .. " " .. number .. "; " end)
		layer:addChild(pad)
	end)"));
	// Has to come before build, as the jump box decides by the hero's level what it can offer and
	// would close with nothing to show.
	MyHero().level = 30;
	// Pushed first, as callGlobal is told to expect one argument; build receives it as layer.
	scripts->pushAny(Game());
	REQUIRE(scripts->callGlobal("build", 1));
	const Node *question = Game()->childAt(0), *box = Game()->childAt(1), *check = Game()->childAt(2), *pad = Game()->childAt(3);
	// Types 4 and 0, then OK. 40 is within the limit of 50, so the script hears "2 40; ".
	for (int key : {104, 110, 112}) Tap(pad, key); // from the top
	// 0.6 s is longer than the 0.55 s a question needs once the dialog over it has gone.
	const auto tapNext = [&](const Node* dialog, int button) {
		Step(0.6f);
		Tap(dialog, button);
	};
	tapNext(check, 103);
	Tap(check, 102);
	tapNext(box, 2);
	RemoveWindow<HeroLayer>(); // where it leads
	tapNext(question, 101);
	CHECK(scripts->globalText("heard") == "2 40; true; closed 0; ok 0; ");
	CHECK(Sent().empty());
}
