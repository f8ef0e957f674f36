/*
 * Runs the whole application through launch, background and return, once for each screen size and
 * music setting. A table of Java methods stands in for the phone, and a counter in it shows
 * whether a recording is still running.
 */
#include "data/Texts.h"
#include "data/tables/DataConsts.h"
#include "engine/Director.h"
#include "engine/platform/Files.h"
#include "engine/platform/Java.h"
#include "engine/platform/Settings.h"
#include "engine/platform/Sound.h"
#include "gameUI/social/chat/Channels.h"
#include "gameUI/social/chat/ChatVoice.h"
#include "shell/GameApplication.h"
#include "shell/UserConfig.h"
#include "tests/support/GameTest.h"
#include "tests/support/TempFolder.h"
#include "tests/support/Tone.h"

using engine::director;
using engine::Size;

TEST_CASE_FIXTURE(GameTest, "application: fits the screen, plays its music as the player wants, and sleeps in the background") {
	TempFolder folder;
	folder.write("sound/BackGroundSign.mp3", tone());
	engine::files::addSearchPath(folder.path());
	engine::settings::open("");
	// Up at each start and down at each stop, so 1 means that exactly one recording runs.
	int recorders = 0;
	engine::JavaTable phone;
	phone.set("onStartListening", "()V", [&](const engine::java::Arguments&) { return ++recorders; });
	phone.set("GetStorageDirectory", "()Ljava/lang/String;", [&](const engine::java::Arguments&) { return folder.path(); });
	phone.set("onStopListening", "()V", [&](const engine::java::Arguments&) {
		folder.write("upVoice.wav", "clip"); // else the next press would wait for it
		return --recorders;
	});
	engine::java::setBackEnd(&phone);
	// The window keeps a height of 640 and widens with the screen: 1280x720 gives about 1138x640.
	// 1024x768 is narrower than 3:2 and still gets 960x640.
	const struct {
		Size screen, window;
		bool isMusicClosed;
	} kCases[] = {
		{{1280, 720}, {640 * 1280 / 720.f, 640}, false},
		{{960, 640}, {960, 640}, true},
		{{1024, 768}, {960, 640}, false},
	};
	for (const auto& one : kCases) {
		// Size and music setting must be in place before the launch, which reads them.
		director().setFrameSize(one.screen);
		UserConfig::GetInstance()->SetIsMusicClosed(one.isMusicClosed);
		GameApplication game;
		REQUIRE(game.applicationDidFinishLaunching());
		CHECK(director().windowSize() == one.window);
		CHECK(director().scene());
		CHECK_FALSE(Str(kTextWait).empty());
		CHECK(SERVER_PORT != 0);
		CHECK(engine::sound::isMusicPlaying() == !one.isMusicClosed);
		ChatVoice::GetInstance()->StartPress(Channel::kPrivate);
		CHECK(recorders == 1);
		game.applicationDidEnterBackground();
		CHECK(recorders == 0); // nobody holds the button any more
		CHECK(director().isPaused());
		CHECK_FALSE(engine::sound::isMusicPlaying());
		game.applicationWillEnterForeground();
		CHECK_FALSE(director().isPaused());
		CHECK(engine::sound::isMusicPlaying() == !one.isMusicClosed);
	}
	// The table is a local, so the engine must let go of it before it is destroyed. The frame size
	// is reset too, as the director is shared with other tests.
	engine::java::setBackEnd(nullptr);
	engine::sound::shutDown();
	director().setFrameSize({960, 640});
}
