/*
 * Starts, pauses and ends the game on behalf of the device. Launching fits the screen, starts the
 * sound, loads the texts and constants, and then runs the version check's scene, which leads on to
 * the game scene. Going to the background and back stops and resumes sound and director, and a
 * changed frame is fitted anew. The destructor takes the singletons down, the scenes before the
 * stores.
 */
#include "shell/GameApplication.h"
#include "boot/device/SaborSdk.h"
#include "boot/update/qov_Download.h"
#include "boot/update/qov_check_version.h"
#include "control/ScreenMgr.h"
#include "control/Style.h"
#include "control/effects/SoundMgr.h"
#include "data/stores/DataMgr.h"
#include "data/tables/DataConsts.h"
#include "engine/Director.h"
#include "engine/Layer.h"
#include "engine/Log.h"
#include "engine/platform/Clock.h"
#include "gameUI/social/chat/ChatVoice.h"
#include "shell/GameScene.h"
#include "shell/UserConfig.h"
#include <cstdlib>

using namespace engine;

static const float kFrameInterval = 0.025f;

GameApplication::GameApplication() { LogInfo("GameApplication begins"); }

GameApplication::~GameApplication() {
	// First, so that the director lets go of its scenes: GameScene is counted by reference, and
	// its destructor runs only when the last holder is gone.
	director().clear();
	GameScene::FreeInstance();
	DataMgr::FreeInstance();
	UserConfig::FreeInstance();
	ScreenMgr::FreeInstance();
	SoundMgr::FreeInstance();
	LogInfo("GameApplication ends");
}

// Screens are as high as the design and as wide as the device allows. On one that is narrower than the design, all of it is
// squeezed to fit.
static void FitScreen() {
	const Size frame = director().frameSize();
	// Compares the two aspect ratios by cross-multiplying, without a division. If the design were
	// 5:3, a 16:9 frame would be wide (48 >= 45) and a 4:3 one not (12 < 15).
	const bool isWide = frame.width * Style::kDesignHeight >= frame.height * Style::kDesignWidth;
	director().setDesignSize({Style::kDesignWidth, Style::kDesignHeight}, isWide ? SizePolicy::FixedHeight : SizePolicy::ExactFit);
}

bool GameApplication::applicationDidFinishLaunching() {
	LogInfo("GameApplication launches");
	// The seed is in whole seconds, so two launches within the same second draw the same numbers.
	srand48(long(wallSeconds()));
	FitScreen();
	director().setFrameInterval(kFrameInterval);
	SoundMgr::GetInstance()->BeginAnew();
	DataConsts::GetInstance()->LoadResourceStr("lua/str/ExCppString.lua"); // every text from here on, the first scene's too
	DataConsts::ReadIpAndClientVersion();
	if (qov_Download::GetClientADCode() == kSaborChannel) StartSabor();
	director().runScene(qov_check_version::scene());
	return true;
}

void GameApplication::applicationDidEnterBackground() {
	// HasInstance is asked first, so that going to the background doesn't need a voice chat that
	// nobody has used.
	if (ChatVoice::HasInstance()) ChatVoice::GetInstance()->CancelTalk();
	SoundMgr::GetInstance()->PauseBGMusic();
	director().pause();
}

void GameApplication::applicationWillEnterForeground() {
	SoundMgr::GetInstance()->ResumeBGMusic();
	SoundMgr::GetInstance()->ResumeAllEffects();
	director().resume();
}

// FitScreen reads the frame size afresh, so nothing has to be passed on.
void GameApplication::applicationDidChangeFrame() { FitScreen(); }

void GameApplication::EndGame() {
	director().end();
	SoundMgr::GetInstance()->StopAllVoices();
}
