/*
 * Types into the text dialog and the number pad and checks what comes out when OK is tapped. A
 * result reaches either the fixture's callbacks, which Heard() collects and empties, or the
 * server, which Sent() shows. The tables run one new dialog for each row, so no row inherits what
 * another has typed.
 */
#include "control/dialogs/InputMsgDialog.h"
#include "control/dialogs/InputNumDialog.h"
#include "engine/EditBox.h"
#include "engine/Menu.h"
#include "gameUI/main/layer/GameLayer.h"
#include "tests/support/GameTest.h"
#include "tests/support/Sent.h"

using namespace engine;

namespace {

struct InputTest : GameTest, Target {
	InputTest() {
		Game();
		Sent();
	}
	// Sets OnText as receiver whatever the mode, so an empty Heard() shows that the mode sends its
	// text elsewhere or drops it.
	InputMsgDialog* Open(int mode) {
		InputMsgDialog* dialog = InputMsgDialog::create();
		dialog->setMode(mode);
		dialog->setSchdule({this, &InputTest::OnText});
		Game()->addChild(dialog, 100);
		return dialog;
	}
	// The box must be opened first, as textInput() is shared and writes to the one that is open.
	// replace() swaps the whole text, and done() ends the typing.
	static void Type(const Node* dialog, int box, const std::string& text) {
		dialog->childByTag<EditBox>(box)->open();
		textInput().replace(text);
		textInput().done();
	}
	void OnText(int mode, const std::string& text) { heard += std::to_string(mode) + ' ' + text + ' '; }
	void OnNumber(int purpose, int number) { heard += std::to_string(purpose) + ' ' + std::to_string(number) + ' '; }
	std::string Heard() { return std::exchange(heard, ""); }
	std::string heard;
};

}

TEST_CASE_FIXTURE(InputTest, "input: what is typed goes where the mode says") {
	// Modes 0, 1, 4, 8 and 9 call back, 5, 6, 7 and 15 send, 11 and 99 do neither. In mode 0 the
	// box keeps six letters of "Abcdefgh" but hands over three. Mode 15 needs both fields: with
	// one it sends nothing and stays open.
	const struct {
		int mode;
		const char* first;
		const char* second;
		const char* heard;
		const char* sent;
		bool closes;
	} kCases[] = {
		{0, "Abcdefgh", "", "0 Abc ", "", true},
		{1, "12 345", "", "1 12 345 ", "", true},
		{4, "", "", "4  ", "", true},
		{5, "a", "b", "", "13: 01 02 01 02 00 61 00 01 02 00 62 00", true},
		{6, "a", "", "", "13: 01 02 01 02 00 61 00", true},
		{7, "X", "", "", "222: 08 02 00 58 00", true},
		{8, "Abcdefgh", "", "8 Abcdef ", "", true},
		{8, "Abcbadword", "", "8  ", "", true}, // the cut falls within a forbidden word
		{9, "Ab", "", "9 Ab ", "", false},
		{11, "Ab", "", "", "", true},
		{15, "1", "2", "", "330: 02 02 00 31 00 02 00 32 00", false},
		{15, "1", "", "", "", false},
		{99, "1", "", "", "", true},
	};
	for (const auto& one : kCases) {
		CAPTURE(one.mode);
		InputMsgDialog* dialog = Open(one.mode);
		if (*one.first) Type(dialog, 123, one.first);
		if (*one.second) Type(dialog, 124, one.second);
		if (one.mode <= 1 || one.mode == 9 || one.mode == 15) Shot("input" + std::to_string(one.mode));
		if (one.mode == 0) CHECK(dialog->childByTag<EditBox>(123)->text() == "Abcdef");
		if (one.mode == 1) CHECK(dialog->childByTag<EditBox>(123)->isMasked());
		Tap(dialog, 101);
		CHECK(Heard() == one.heard);
		CHECK(Sent() == one.sent);
		CHECK((dialog->parent() == nullptr) == one.closes);
		dialog->removeFromParent();
	}

	// With nothing typed, OK leads to the step with 2222 and a second OK leads back. After
	// needRemove(1, 0) the same two taps close the dialog, and still nothing is called.
	InputMsgDialog* steps = Open(9);
	Tap(steps, 101);
	CHECK(steps->childByTag(2222));
	Shot("input10");
	Tap(steps, 101);
	CHECK((!steps->childByTag(2222) && steps->parent()));
	steps->needRemove(1, 0);
	Tap(steps, 101);
	Tap(steps, 101);
	CHECK((!steps->parent() && Heard().empty()));
}

TEST_CASE_FIXTURE(InputTest, "input: a number stays within its limit") {
	enum {
		kClose = 100,
		kDelete = 111,
		kOK = 112
	};
	// What exceeds the limit becomes the limit: 7 and a 9 make 79, so 50. Delete drops the last
	// digit, 123 to 12, and stops at 0. A 9 after 2147483647 would overflow an int, yet the limit
	// must hold, and a negative limit gives 0. Purpose 3 passes its maximum of 1 and stops at six
	// digits.
	const struct {
		int purpose, maximum, start;
		std::vector<int> keys;
		const char* heard;
	} kCases[] = {
		{2, 50, 7, {9, 9, 10}, "2 50 "},
		{3, 1, 0, {1, 1, 1, 1, 1, 1, 1}, "3 111111 "},
		{0, 200, 123, {11}, "0 12 "},
		{0, 200, 123, {11, 11, 11, 11}, "0 0 "},
		{0, 5, 9, {}, "0 5 "},
		{4, 2147483647, 2147483647, {9}, "4 2147483647 "},
		{0, -1, 9, {1}, "0 0 "},
	};
	for (const auto& one : kCases) {
		CAPTURE(one.purpose);
		InputNumDialog* pad = InputNumDialog::create();
		pad->SetCallFunction({this, &InputTest::OnNumber});
		Game()->addChild(pad, 100);
		pad->LoadData(one.purpose, one.maximum, one.start);
		// Keys count from 100: 1 to 9 are the digits, 10 is the zero and 11 deletes.
		for (int key : one.keys) Tap(pad, kClose + key);
		if (one.purpose == 3) Shot("number");
		Tap(pad, kOK);
		CHECK(Heard() == one.heard);
		CHECK_FALSE(pad->parent());
	}
}
