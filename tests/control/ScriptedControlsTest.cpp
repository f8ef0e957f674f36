/*
 * Runs Lua snippets against the game's dialogs, windows and widgets, and compares what they
 * return, what they heard and what was sent. The fixture publishes the game layer as "game" and
 * defines "hear", which makes callbacks that write into one shared string. Globals set by one
 * snippet are used by later ones in the same test, so their order matters. Objects live by the
 * frame: one that nobody holds is gone after the next Step.
 */
#include "control/widgets/LongPressButton.h"
#include "control/widgets/RadioButtonConsole.h"
#include "desktop/Finger.h"
#include "engine/Menu.h"
#include "engine/Sprite.h"
#include "engine/Touch.h"
#include "gameUI/hero/bag/BagLayer.h"
#include "gameUI/main/layer/GameLayer.h"
#include "tests/support/GameTest.h"
#include "tests/support/Screen.h"
#include "tests/support/Script.h"
#include "tests/support/Sent.h"

using namespace engine;

namespace {
struct ScriptedControlsTest : GameTest {
	ScriptedControlsTest() {
		NameInScripts("game", Game());
		// Reading empties the record, so what the set-up sent doesn't count in the tests.
		Sent();
		// hear('tab') returns a callback that adds its name, a number if it was given one, and a
		// space: called with 4 it adds "tab4 ". Any other value leaves just the name.
		Script("heard = '' function hear(what) return function(value) heard = heard .. what .. (type(value) == 'number' and value or '') .. ' ' end end");
	}
	// Keeps the string in a local before emptying it, so each call returns only what came since
	// the last one.
	static std::string Heard() { return Script("local all = heard heard = '' return all"); }
};
}

TEST_CASE_FIXTURE(ScriptedControlsTest, "scripts: they press the dialogs' buttons") {
	const struct {
		const char *dialog, *handler;
		int tag;
		bool stays;
	} kCases[] = {
		{"BasicDialogLayer:create()", "onMenuItemClicked", 1, false},
		{"ConvoyNotifyDialog:createDialog(HeroData(), 5, 0)", "onTouchMenu", 101, true},
		{"DeathNoteDialog:create()", "onTouchMenu", 1, true},
		{"DialogOKCancel:create()", "touchBackButton", 101, true},
		{"NoteDialog0:create()", "MenuCallBack", 1, false},
		{"NoteDialog1:create()", "OnTouchMenu", -5, false},
		{"NoteDialog3:create()", "touchOkButton", 101, false},
		{"NoteDialog3:create()", "touchOkButton", 7, true},
		{"NoteDialog4:create()", "touchOkButton", 102, false},
		{"NotifyWorldLevelDialog:create()", "onTouchMenu", 100, false},
		{"VipBoxDetailDialog:create()", "onTouchMenu", 100, false},
		{"DialogOKCancel:create()", "touchOkButton", 101, false},
		{"NotifyLineUpDialog:create()", "onTouchMenu", 1, false},
	};
	// Each handler is called twice, first with nil and then with a button that carries the tag.
	// "stays" tells whether the dialog still has a parent after both. NoteDialog3 shows the
	// difference a tag makes: 101 closes it, 7 doesn't.
	for (const auto& one : kCases) {
		CAPTURE(one.dialog);
		const std::string press = std::string(" dialog:") + one.handler;
		// dialog is a global on purpose, since the next snippet asks it for its parent and then
		// removes it.
		CHECK(Script(std::string("dialog = ") + one.dialog + " game:addChild(dialog) button = LayerEx:create() button:setTag(" + std::to_string(one.tag) + ")" + press + "(nil)" + press + "(button)") == "");
		CHECK(Script("local stays = dialog:parent() ~= nil dialog:removeFromParent() return stays") == (one.stays ? "true" : "false"));
	}
	// All the dialogs together have sent this one message.
	CHECK(Sent() == "13: 02 01 00 01 00 00 00");

	// Created with 2 as its last argument the notice stays hidden; Init with 0 shows it. Init also
	// sets the flag again that was cleared just before.
	CHECK(Script("local notice = ConvoyNotifyDialog:createDialog(HeroData(), 5, 2) local waits = not notice:isVisible()\n"
				 "notice:SetIsFirstChangeConvoy(false) notice:Init(HeroData(), 5, 0)\n"
				 "return waits, notice:isVisible(), notice:IsFirstChangeConvoy()") == "true true true");
}

TEST_CASE_FIXTURE(ScriptedControlsTest, "scripts: a window of their own takes the touches, and one that is stronger than all others locks them") {
	// open is a global function and serves the loop further down as well. Item 100 closes the
	// window it was made for, which the callback keeps as a local.
	CHECK(Script("function open(priority, z)\n"
				 "	local window = LayerEx:create()\n"
				 "	local root = window:LoadCCBI('ccb/tishiScreen2.ccbi', window, nil, 0, 0, true, true)\n"
				 "	root:childAt(2):item(100):setScriptCallback(function() window:removeFromParent() end)\n"
				 "	window:setTouchEnabled(true)\n"
				 "	window:setPriority(priority)\n"
				 "	game:addChild(window, z, 5555)\n"
				 "end\n"
				 "open(-130, 50)") == "");
	CHECK_FALSE(DoesMapTakeTouches());
	Tap(Game()->childByTag(5555), 100);
	CHECK(DoesMapTakeTouches());

	// The lower priority number is the stronger one. At -130 the bag's close button still gets the
	// press, at -200 the scripts' window keeps it away.
	for (const bool isLock : {false, true}) {
		CAPTURE(isLock);
		Node* bag = OpenWindow<BagLayer>();
		CHECK(Script(isLock ? "open(-200, 0)" : "open(-130, 0)") == "");
		const MenuItem* close = finger::findButton(bag, 834);
		Press(finger::middle(close));
		CHECK(close->isPressed() != isLock);
		// The finger is still down while the window goes.
		Game()->removeChildByTag(5555);
		CHECK(!touches().rests(finger::middle(close))); // the same lies there as before
		// Cancelled rather than released, so that the close button gets no click and the next
		// round starts without a finger on the screen.
		touches().cancelAll();
		bag->removeFromParent();
	}
}

TEST_CASE_FIXTURE(ScriptedControlsTest, "scripts: a window that they hold lives on without a parent, until they release it or start anew") {
	// Two holds on window, none on other: after the Step only window is left.
	CHECK(Script("window = LayerEx:create() window:hold() window:hold() other = LayerEx:create()") == "");
	Step();
	// pcall returns false and then the error message; only the first is compared.
	CHECK(Script("return pcall(other.tag, other)").substr(0, 5) == "false");
	// Each round uses up one of the two holds. In the second the count runs out, yet tag() still
	// answers because the frame hasn't ended.
	for (int i = 0; i < 2; ++i) {
		CHECK(Script("game:addChild(window, 1, 5555)") == "");
		Step();
		Game()->removeChildByTag(5555);
		Step();
		CHECK(Script("window:release() return window:tag()") == "5555");
	}
	CHECK(Script("window:release() game:addChild(window)") == ""); // once too often; it can still be put back in this frame
	Step();
	CHECK(Script("return window:isRunning()") == "true");

	// A weak pointer doesn't keep the window alive, so it shows when the last hold goes. The
	// window is still found by 5555, the tag it kept from before.
	const WeakPtr<Node> window = Game()->childByTag(5555);
	CHECK(Script("window:hold() window:removeFromParent()") == "");
	Step();
	CHECK(window);
	// Shutting the scripts down drops the holds they took, and this one was the last.
	ScriptEngine::shutDown();
	CHECK_FALSE(window);
}

TEST_CASE_FIXTURE(ScriptedControlsTest, "scripts: they lay out tabs and hear them") {
	RadioButtonConsole* tabs = RadioButtonConsole::spriteWithFileName(1, "UI/Button_nor.qelp", "UI/Button_sel.qelp", {120, 55}, 6, 100);
	Game()->addChild(tabs, 100);
	NameInScripts("tabs", tabs);
	// Two labels for six tabs, and nil for the arguments the scripts leave out.
	CHECK(Script("tabs:resetByBasicLayer(nil, nil) game:resetUIByBasicLayerAndBtns(nil, tabs, {'a', 'b'}, nil) tabs:registerScriptTapHandler(hear('tab'))") == "");
	CHECK(tabs->getLabelByIdx(1));
	CHECK(tabs->getSpriteByIdx(1)->scaleX() == 1); // spread, and not stretched
	// Tab 1 stands 850 / 6 to the right of 80, at about 221.7.
	CHECK(tabs->getSpriteByIdx(1)->position().x == doctest::Approx(80 + 850 / 6.f));
	Tap(tabs->getSpriteByIdx(1));
	Script("tabs:unregisterScriptTapHandler()");
	Tap(tabs->getSpriteByIdx(2));
	// The number heard isn't the index: sprite 1 reports 4. The second tap came after the handler
	// was taken away and adds nothing.
	CHECK(Heard() == "tab4 ");
}

TEST_CASE_FIXTURE(ScriptedControlsTest, "scripts: they hear a long-press button until they have had enough") {
	LongPressButton* button = LongPressButton::create(Sprite::create("UI/Button_nor.qelp"), {}, {}, {});
	button->setPosition(400, 300);
	Game()->addChild(button, 100);
	NameInScripts("button", button);
	// One round that causes all four events: a tap, then a press held for 0.6 seconds, a move by
	// one point, and the release.
	const auto use = [&] {
		Tap({400, 300});
		Press({400, 300});
		Step(0.6f);
		Drag({401, 300});
		Release();
		return Heard();
	};
	// The names of the methods are put together from kinds, for example
	// registerScriptSingleClickHandler. kinds stays global because the same list takes the
	// handlers away again.
	CHECK(Script("kinds = {'SingleClick', 'LongTouch', 'Move', 'LongClick'}\n"
				 "button:SetPrio(-200) button:setIsUsedForScroller(true) button:setScrollerTarget(button)\n"
				 "for _, kind in ipairs(kinds) do button['registerScript' .. kind .. 'Handler'](button, hear(kind)) end") == "");
	CHECK(button->priority() == -200);
	CHECK(use() == "SingleClick LongTouch Move LongClick ");
	CHECK(Script("for _, kind in ipairs(kinds) do button['unregisterScript' .. kind .. 'Handler'](button) end") == "");
	CHECK(use() == "");
}

TEST_CASE_FIXTURE(ScriptedControlsTest, "scripts: cells, the screen and delays") {
	// The 3 passed to LoadCCBI comes back as the tag of what was loaded.
	CHECK(Script("local cell = BaseTableViewCell:create() return cell:LoadCCBI('ccb/tishiScreen2.ccbi', LayerEx:create(), nil, 3, 0, true, true):tag()") == "3");
	// Alignments outside the range, -1 and 1e9, must still leave a label with a width.
	CHECK(Script("WaitAniMgr:GetInstance():setLayerTarget(nil) local label = Label:create('ab')\n"
				 "for _, align in ipairs{-1, 3, 1e9} do label:setAlign(align, align) end return label:size().width > 0") == "true");
	CHECK(Script("ScreenMgr:FreeInstance() return ScreenMgr:GetInstance():GetRelativePoint({x = 54, y = 510}).x") == "54");

	// A delay takes either a function, which gets the node, or a target and a function. Without a
	// node nothing runs, so "never" isn't heard.
	CHECK(Script("SystemHelper:DelayRunAction(game, 1, function(node) hear(tolua.type(node))() end)\n"
				 "SystemHelper:DelayRunAction(game, 0, game, hear('soon')) SystemHelper:DelayRunAction(nil, 0, hear('never'))") == "");
	// Enough for the two calls without a delay, far too short for the one of a second.
	Step(0.1f);
	CHECK(Heard() == "soon ");
	Step(1);
	CHECK(Heard() == "GameLayer ");
}
