#include "data/Texts.h"
#include "data/tables/DataConsts.h"
#include "engine/Director.h"
#include "engine/platform/Files.h"
#include "engine/platform/Settings.h"
#include "engine/platform/Sound.h"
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
	const struct {
		Size screen, window;
		bool isMusicClosed;
	} kCases[] = {
		{{1280, 720}, {640 * 1280 / 720.f, 640}, false},
		{{960, 640}, {960, 640}, true},
		{{1024, 768}, {960, 640}, false},
	};
	for (const auto& one : kCases) {
		director().setFrameSize(one.screen);
		UserConfig::GetInstance()->SetIsMusicClosed(one.isMusicClosed);
		GameApplication game;
		REQUIRE(game.applicationDidFinishLaunching());
		CHECK(director().windowSize() == one.window);
		CHECK(director().scene());
		CHECK_FALSE(Str(kTextWait).empty());
		CHECK(SERVER_PORT != 0);
		CHECK(engine::sound::isMusicPlaying() == !one.isMusicClosed);
		game.applicationDidEnterBackground();
		CHECK(director().isPaused());
		CHECK_FALSE(engine::sound::isMusicPlaying());
		game.applicationWillEnterForeground();
		CHECK_FALSE(director().isPaused());
		CHECK(engine::sound::isMusicPlaying() == !one.isMusicClosed);
	}
	engine::sound::shutDown();
	director().setFrameSize({960, 640});
}
