/*
 * Plays a user at the keyboard: taps and calls to the shared textInput() drive the boxes of a
 * Form, which writes their events into one log string. FormStage builds the form and sends the
 * keyboard's opening and closing to the same log, so one comparison checks events and order
 * together. Through onEvent a test can change or remove a box in the middle of an event.
 */
#include "engine/EditBox.h"
#include "engine/Label.h"
#include "engine/Menu.h"
#include "engine/NineSlice.h"
#include "tests/support/Stage.h"

using namespace engine;

namespace {
// Writes down what its boxes report, and does what the test wants at each event.
struct Form : Layer, EditBoxDelegate {
	static Form* create() { return Create<Form>(); }
	void editBegan(EditBox* box) override { Note("began", box); }
	void textChanged(EditBox* box, const std::string& text) override { Note("'" + text + "'", box); }
	void editEnded(EditBox* box) override { Note("ended", box); }
	void editReturned(EditBox* box) override { Note("returned:" + box->text(), box); }
	void OnOk() { log += "ok "; }
	// One handler serves both onOpen and onClose and tells them apart by box(), which has to be
	// set before the first fires and null before the second.
	void OnKeyboard(EditBox*) { log += textInput().box() ? "open " : "closed "; }
	void Note(const std::string& event, EditBox* box) {
		// The log is written first, so an event is recorded even when onEvent removes the box.
		log += event + " ";
		if (onEvent) onEvent(event, box);
	}
	std::string log;
	std::function<void(const std::string& event, EditBox* box)> onEvent;
};

struct FormStage : Stage {
	FormStage() {
		form = Form::create();
		scene->addChild(form);
		name = Add({200, 100});
		password = Add({200, 300});
		textInput().onOpen = textInput().onClose = {form.get(), &Form::OnKeyboard};
	}
	~FormStage() { textInput().onOpen = textInput().onClose = {}; }
	EditBox* Add(Point at) {
		EditBox* box = EditBox::create({200, 40}, NineSlice::create());
		box->setPosition(at);
		box->setDelegate(form.get());
		form->addChild(box);
		return box;
	}
	std::string Log() { return std::exchange(form->log, ""); }

	// This reference keeps the form usable after removeFromParent(), when the removal test reads
	// its log and adds it again.
	RefPtr<Form> form;
	EditBox *name, *password;
};
}

TEST_CASE_FIXTURE(FormStage, "edit box: reports what is typed in order, and before the press that ends it") {
	Menu* menu = Menu::create();
	MenuItem* ok = MenuItem::create("a.png");
	ok->setPosition(600, 100);
	ok->setCallback({form.get(), &Form::OnOk});
	menu->addChild(ok);
	form->addChild(menu);

	textInput().insert("nobody listens");
	Tap({200, 100});
	CHECK(name->isOpen());
	textInput().insert("中");
	textInput().insert("a\nb"); // pasted
	textInput().eraseLast();
	// Equals what the erase left, so the log shows that text only once.
	textInput().replace("中a\n");
	Tap({200, 100}); // on itself: the keyboard may have gone
	CHECK(name->isOpen());
	Tap({600, 100});
	CHECK(Log() == "began open '中' '中a\nb' '中a\n' open closed ended returned:中a\n ok ");

	// Another box takes the keyboard over.
	name->setText("");
	Tap({200, 100});
	Tap({200, 300});
	CHECK(password->isOpen());
	textInput().done();
	textInput().done();
	CHECK(Log() == "began open closed ended returned: began open closed ended returned: ");

	name->setEnabled(false);
	Tap({200, 100});
	password->setTouchEnabled(false);
	Tap({200, 300});
	CHECK(textInput().box() == nullptr);
	CHECK(Log() == "");
}

TEST_CASE_FIXTURE(FormStage, "edit box: length counts characters, and what the page sets raises no event") {
	name->setMaxLength(3);
	name->open();
	textInput().insert("中文\xF0\x9F\x98\x80字");
	// Four characters in 13 bytes; the first three stay whole.
	CHECK(name->text() == "中文\xF0\x9F\x98\x80");
	textInput().insert("x");
	// Had the x been let in, this would remove it and leave the four-byte character.
	textInput().eraseLast();
	CHECK(name->text() == "中文");
	Log();
	form->onEvent = [](const std::string& event, EditBox* box) {
		// Only textChanged puts its text in quotes. If setText() raised an event too, this would
		// call itself without end.
		if (event[0] == '\'') box->setText("set");
	};
	textInput().replace("typed");
	CHECK(name->text() == "set");
	CHECK(Log() == "'typ' ");
	name->setText("longer than typed text may be");
	// The limit binds typing only: over-long text set by the page is neither extended nor cut.
	textInput().insert("x");
	CHECK(name->text() == "longer than typed text may be");
}

TEST_CASE_FIXTURE(FormStage, "edit box: shows dots, a placeholder or what the page wants") {
	password->setPlaceholder("password");
	CHECK(password->shownText() == "password");
	password->setMasked(true);
	password->open();
	textInput().insert("a中");
	CHECK(password->shownText() == "●●");
	password->setMasked(false);
	// Temporary text hides the real one until the keyboard closes, and an empty one brings out the
	// placeholder.
	password->setTemporaryText("");
	CHECK(password->shownText() == "password");
	password->setTemporaryText("a");
	CHECK(password->shownText() == "a");
	textInput().done();
	CHECK(password->shownText() == "a中");
}

TEST_CASE_FIXTURE(FormStage, "edit box: removal closes the keyboard without a late event") {
	name->open();
	Log();
	form->removeFromParent();
	textInput().insert("late");
	textInput().done();
	CHECK(Log() == "closed ");

	scene->addChild(form);
	// The box removes itself inside a different event each time; no "returned" may reach the form
	// after that.
	for (const char* event : {"began", "'x'", "ended"}) {
		EditBox* box = Add({500, 500});
		form->onEvent = [=](const std::string& now, EditBox* sender) {
			if (now == event) sender->removeFromParent();
		};
		box->open();
		textInput().insert("x");
		textInput().done();
		Step();
		CHECK(textInput().box() == nullptr);
		std::string log = Log();
		CHECK(log.find("returned") == std::string::npos);
		CHECK(log.find(event) != std::string::npos);
	}
}
