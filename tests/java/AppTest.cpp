/*
 * Runs the whole game the way a phone does, through calls to a Java view, from the first frame
 * over the login to the exit. The fixture supplies a folder for storage, a small web server for
 * updates and statistics, and a GL surface that can be lost. Calls to the view stand for touches,
 * keyboard, resizing and leaving, and Frame lets the game act on them. The one test is a single
 * long story: each part starts from the state the part before has left.
 */
#include "boot/login/LoginInputLayer.h"
#include "boot/login/LoginMainLayer.h"
#include "desktop/Finger.h"
#include "engine/Director.h"
#include "engine/EditBox.h"
#include "engine/Host.h"
#include "engine/Menu.h"
#include "engine/platform/Files.h"
#include "engine/platform/Platform.h"
#include "engine/platform/Settings.h"
#include "sample/pictures/Pictures.h"
#include "shell/GameScene.h"
#include "tests/java/JniTest.h"
#include "tests/support/GlContext.h"
#include "tests/support/HttpServer.h"
#include "tests/support/Sent.h"
#include "tests/support/TempFolder.h"

using namespace engine;

namespace {

// Java alone runs the game here (TestView.java). The test is the player's eyes, the phone's GL surface and the servers.
struct AppTest : JniTest {
	static constexpr int kWidth = 568, kHeight = 320; // half as many pixels as points
	static constexpr char kView[] = "qov/test/TestView";

	AppTest() { SamplePictures::Install(); }
	// The game ends first, while the pictures and the members it uses still exist: a destructor's
	// body runs before members are destroyed. The global settings, the writable path and the frame
	// size then go back, for the tests that follow.
	~AppTest() {
		host::end();
		SamplePictures::Remove();
		settings::open("");
		files::setWritablePath("");
		director().setFrameSize({960, 640});
	}

	static void View(const char* method, const java::Arguments& arguments = {}) { REQUIRE(java::callVoid(kView, method, arguments)); }
	// True while the game wants to go on. A call that fails gives no number and so counts as false
	// too.
	static bool Frame(int milliseconds = 0) { return java::callInt(kView, "frame", {milliseconds}) == 1; }
	// Halves the points and turns y round, since pixels count from the top: a node at (568, 480)
	// is touched at (284, 80).
	static java::Arguments PixelOf(const Node* node) {
		REQUIRE(node);
		const Point at = finger::middle(node);
		return {int(at.x / 2), kHeight - int(at.y / 2)};
	}
	static void TapOn(const Node* node) {
		const java::Arguments pixel = PixelOf(node);
		// Each half of the tap gets a frame of its own, so that the game sees the press before the
		// release.
		for (const char* move : {"press", "release"}) {
			View(move, pixel);
			Frame();
		}
	}
	static Node* LoginScreen() { return LoginMainLayer::Current() ? LoginMainLayer::Current()->Screen<LoginInputLayer>() : nullptr; }

	// Goes by the last part of the path alone, so the folders before it don't matter. Other names,
	// those of the statistics among them, get a 404, which the start has to survive.
	static HttpServer::Answer NothingNew(const HttpServer::Request& request) {
		const std::string name = request.path.substr(request.path.rfind('/') + 1);
		if (name == "package_check") return {"version=0|md5=|path=none"};
		if (name == "resource_max") return {"1"};
		return {"", 404};
	}

	// Destroyed from the bottom up: the surface goes first, and the folder last.
	const TempFolder storage;
	const HttpServer updates{NothingNew};
	GlContext surface{kWidth, kHeight};
};

}

TEST_CASE_FIXTURE(AppTest, "app: Java starts the game, logs in, leaves it and comes back, and ends it") {
	// Closes the quotes and the line, as it is put into a small script of two settings.
	const std::string address = '"' + updates.url() + "\"\n";
	View("open", {SamplePackage(), "update_service = " + address + "statistics = " + address, storage.path(), kHeight, kWidth});
	REQUIRE(Frame());
	View("resize", {kWidth, kHeight}); // the phone was still upright
	// The limit ends the test if the login never appears, and the REQUIRE if the game stops by
	// itself.
	for (int frames = 0; frames < 5000 && !LoginScreen(); ++frames) REQUIRE(Frame(500));
	REQUIRE(LoginScreen());
	CHECK(director().windowSize() == Size{1136, 640});
	Frame();
	CHECK(renderer().quads() > 0);
	// Throws away what was called during the start, so that the next question hears of the typing
	// alone.
	Calls();

	INFO("typing");
	EditBox *account = finger::find<EditBox>(LoginScreen(), 0), *password = finger::find<EditBox>(LoginScreen(), 1);
	const MenuItem* logIn = finger::findButton(LoginScreen(), 102);
	TapOn(account);
	View("type", {"player1"});
	Frame();
	CHECK(account->text() == "player1");
	TapOn(password);
	// Between the name and the number stands the text that the box already holds, here none. The
	// first box closes before the second opens.
	CHECK(Calls() == "showKeyboard  0\nhideKeyboard\nshowKeyboard  1\n");
	View("back"); // closes the keyboard, and not the game
	CHECK(Frame());
	CHECK_FALSE(password->isOpen());

	INFO("in the background nothing runs, all is saved, and the phone may take the context");
	settings::setText("note", "not saved yet");
	// Pressed but never released: leaving must drop the press, which is checked after the return.
	View("press", PixelOf(logIn));
	View("leave");
	// Leaving twice must do no harm, and one return is enough after it.
	View("leave");
	const int frame = director().frame();
	CHECK(Frame());
	CHECK(director().frame() == frame);
	CHECK(storage.read("settings").find("not saved yet") != std::string::npos);
	// Everything on the graphics card is gone with the old context. The frame after the return has
	// to draw in the new one without a GL error.
	surface.lose();
	surface.create();
	View("comeBack");
	CHECK(Frame());
	CHECK(director().frame() == frame + 1);
	CHECK(takeGlError() == 0);
	CHECK(account->text() == "player1");
	CHECK_FALSE(logIn->isPressed());

	INFO("a press while it comes back counts: the player may be faster than the game's thread");
	View("leave");
	View("press", PixelOf(logIn));
	View("comeBack");
	Frame();
	CHECK(logIn->isPressed());
	View("cancel");
	Frame();
	CHECK_FALSE(logIn->isPressed());

	INFO("the keyboard pushes the scene up, and not away from under the finger that closes it");
	TapOn(account);
	// 240 of 320 pixels, which are 480 points: the scene moves until the open box stands right on
	// the keyboard.
	View("keyboard", {kHeight * 3 / 4});
	Frame();
	CHECK(account->windowBox().y == doctest::Approx(480));
	TapOn(password); // the keyboard stays, and so doesn't tell its height again
	CHECK(password->windowBox().y == doctest::Approx(480));
	// Two texts arrive while the password box is open. The late one must not reach the account
	// box, which is closed, and the box that is open ends with the second.
	View("fillLate", {"player2"});
	View("fill", {"hidden1"});
	Frame();
	CHECK(account->text() == "player1");
	CHECK(password->text() == "hidden1");
	View("press", {1, 1});
	View("pressSecond", {1, 1}); // beside the box: it closes
	Frame();
	View("release", {1, 1});
	Frame();
	CHECK(password->windowBox().y == doctest::Approx(480)); // the other finger is still there
	View("cancel");
	Frame(); // in which it is told
	Frame();
	CHECK(director().scene()->position() == Point());
	TapOn(password);
	CHECK(password->windowBox().y == doctest::Approx(480));
	// The game stays 320 high in the middle of 360, so 20 pixels of the keyboard's 240 cover the
	// bar below it. The other 220 are 440 points. No frame is needed for it to take effect.
	View("resize", {kWidth, kHeight + 40}); // 20 more below the game
	CHECK(password->windowBox().y == doctest::Approx(440));
	View("resize", {kWidth, kHeight});
	CHECK(password->windowBox().y == doctest::Approx(480));

	INFO("a keyboard that went by itself comes back with a tap on the same box");
	View("keyboard", {0});
	Frame();
	Frame();
	CHECK(director().scene()->position() == Point());
	Calls();
	TapOn(password);
	CHECK(Calls() == "showKeyboard hidden1 1\n");
	View("keyboard", {kHeight * 3 / 4});
	Frame();
	TapOn(logIn);
	Frame();
	// A text goes out with its length in bytes before it, two bytes a character: the 7 of player1
	// make 14, or 0E 00, and 70 is the p. The comparison stops there, before the password.
	CHECK(Sent().substr(0, 14) == "501: 0E 00 70 ");
	CHECK(director().scene()->position() == Point());

	INFO("on a surface of another shape all keeps its place, between bars");
	// The width decides: 400 / 1136 makes the 640 points about 225 pixels high, with a bar of some
	// 37 above and below. The middle of the surface is therefore still the middle of the game, at
	// 320.
	View("resize", {400, 300});
	CHECK(director().windowSize().width == doctest::Approx(1136));
	CHECK(director().frameSize().width == doctest::Approx(400));
	CHECK(director().toWindow({200, 150}).y == doctest::Approx(320));
	Calls();
	platform::messageBox("title", "text");
	platform::reportLevelUp("7", 12);
	CHECK(Calls() == "showMessageBox title text\nreportEvent levelUp 7\n12\n\n");

	INFO("an exit after which no frame has come is forgotten by the next start");
	View("leave");
	java::callVoid(kApp, "exit");
	View("comeBack");
	CHECK(Frame());

	// No keyboard is open this time, so back ends the game, and the frame that follows says so.
	View("back");
	CHECK_FALSE(Frame());
	CHECK_FALSE(host::isStarted());
	CHECK_FALSE(director().scene());
}
