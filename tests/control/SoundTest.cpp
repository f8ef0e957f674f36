/*
 * Checks music and effects with real playback of tones that the tests write into a temporary
 * folder. As only the files a test writes there are added, whether something plays tells which
 * file was asked for. Where no sound is needed, an unknown id is played instead: each attempt
 * opens a message box, and the fixture collects the texts of those boxes. The managers are shared,
 * so the fixture frees them after each test.
 */
#include "engine/platform/Sound.h"
#include "control/effects/SoundMgr.h"
#include "engine/Director.h"
#include "engine/platform/Files.h"
#include "engine/platform/Platform.h"
#include "gameUI/main/layer/GameLayer.h"
#include "gameUI/shop/npc/ShopLayer.h"
#include "shell/GameScene.h"
#include "shell/UserConfig.h"
#include "tests/support/GameTest.h"
#include "tests/support/TempFolder.h"
#include "tests/support/Tone.h"
#include <SDL_mixer.h>

namespace sound = engine::sound;

namespace {

struct SoundMgrTest : GameTest {
	SoundMgrTest() {
		Game();
		engine::files::addSearchPath(folder.path());
		engine::platform::install({[this](const std::string& title, const std::string& text) { boxes += title + text + " "; }, {}});
	}
	~SoundMgrTest() {
		SoundMgr::FreeInstance();
		UserConfig::FreeInstance();
		// The installed handler captures this fixture, so it's replaced before boxes is destroyed.
		engine::platform::install({});
		sound::shutDown();
	}
	TempFolder folder;
	std::string boxes;
};

}

TEST_CASE_FIXTURE(SoundMgrTest, "sounds: every map has its music, switched off it starts paused") {
	folder.write("sound/KunLunYuXu.mp3", tone());
	SoundMgr* sounds = SoundMgr::GetInstance();
	// Only one track has a file, so music plays just for the maps that use it. The numbers sit on
	// both sides of the changes: 150 and 151, then 169, 170 and 171.
	const struct {
		int map;
		bool isKunLun;
	} kCases[] = {{9, true}, {11, false}, {121, true}, {150, true}, {151, false}, {169, false}, {170, true}, {171, false}};
	for (const auto& one : kCases) {
		// Otherwise the music of the previous map could still be playing and count for this one.
		sounds->StopBGMusic();
		sounds->PlayBGMusicByMapId(one.map);
		CHECK(sound::isMusicPlaying() == one.isKunLun);
	}
	UserConfig::GetInstance()->SetMusicVolume(0.5f);
	UserConfig::GetInstance()->SetIsMusicClosed(true);
	// Succeeds although music is switched off: the track is loaded but paused, and resuming has no
	// effect until music is switched on again.
	CHECK(sounds->PlayBGMusic(11));
	CHECK_FALSE(sound::isMusicPlaying());
	sounds->ResumeBGMusic();
	CHECK_FALSE(sound::isMusicPlaying());
	UserConfig::GetInstance()->SetIsMusicClosed(false);
	sounds->ResumeBGMusic();
	CHECK(sound::isMusicPlaying());
	CHECK(sounds->GetMusicVolume() == doctest::Approx(0.5f).epsilon(0.02));
	CHECK_FALSE(sounds->PlayBGMusic(94));
	CHECK(boxes == "SoundMgr::PlayBGMusic idx=94 Not Found ");
}

TEST_CASE_FIXTURE(SoundMgrTest, "sounds: a button clicks once, and the one that closes only with its own sound") {
	constexpr const char* kClick = "sound/GameMusicEff/BtnClick.mp3";
	folder.write(kClick, tone());
	folder.write("sound/GameMusicEff/EffGuanBiAnNiu.mp3", tone());
	int last = sound::playEffect(kClick);
	REQUIRE(last > 0);
	// Ids count up by one with each effect, so the gap between two probes gives the number played
	// in between. If the last probe was 5, the click 6 and this probe 7, then 7 - 5 - 1 = 1.
	const auto played = [&] {
		sound::stopAllEffects();
		const int id = sound::playEffect(kClick);
		return id - std::exchange(last, id) - 1;
	};
	const ShopLayer* shop = OpenWindow<ShopLayer>();
	for (int button : {103, 100}) {
		Tap(shop, button);
		CHECK(played() == 1);
	}
	CHECK(!FindWindow<ShopLayer>());
}

TEST_CASE_FIXTURE(SoundMgrTest, "sounds: effects once, at most once in a while, and again and again") {
	SoundMgr* sounds = SoundMgr::GetInstance();
	CHECK(sounds->PlayEffect(27));
	CHECK_FALSE(sounds->PlayEffect(94));
	CHECK(boxes == "SoundMgr::PlayEffect idx=94 Not Found ");
	sounds->PauseAllEffects();
	CHECK_FALSE(sounds->PlayEffect(27));
	sounds->ResumeAllEffects();
	CHECK(sounds->PlayEffect(27));

	// An unknown id tells when something would play.
	const auto played = [&] { return std::exchange(boxes, "").size() / std::string("SoundMgr::PlayEffect idx=99 Not Found ").size(); };
	played();
	// The lock lasts 0.5 seconds: the call at 0.4 is dropped, the one at 0.6 goes through.
	sounds->PlayEffectLock(99, 0.5f);
	Step(0.4f);
	sounds->PlayEffectLock(99, 0.5f);
	CHECK(played() == 1);
	Step(0.2f);
	sounds->PlayEffectLock(99, 0.5f);
	CHECK(played() == 1);

	sounds->PlayEffectLoop(99, 0.5f);
	sounds->setParentLayer(Game());
	Step(0.4f);
	CHECK(played() == 0);
	// 1.6 seconds in all, with attempts at 0.5, 1.0 and 1.5.
	Step(1.2f);
	CHECK(played() == 3);
	// With effects switched off, neither the loop nor the locked effect makes an attempt.
	UserConfig::GetInstance()->SetIsEffectClosed(true);
	sounds->PlayEffectLoop(-1, 0.1f);
	sounds->PlayEffectLock(99, 0.5f);
	sounds->StopEffectLoop();
	Step(2);
	CHECK(played() == 0);
}

TEST_CASE_FIXTURE(SoundMgrTest, "sounds: of what a hero heard, a logout leaves nothing; the first screens have their music") {
	for (const char* file : {"sound/BackGroundSign.mp3", "sound/GameMusicEff/EffCaiJi.mp3"}) folder.write(file, tone());
	SoundMgr* sounds = SoundMgr::GetInstance();
	sounds->PlayEffect(30, true); // he collects
	// -1 asks SDL_mixer for the number of channels that are playing.
	CHECK(Mix_Playing(-1) == 1);
	sounds->PlayEffectLoop(99, 0.5f);
	sounds->PauseBGMusic(); // for a voice message
	GameScene::Current()->LeaveAccount();
	CHECK(Mix_Playing(-1) == 0);
	CHECK(sound::isMusicPlaying());
	Game();
	// Twice the interval of the loop: had it survived the logout, its unknown id would have opened
	// a box.
	Step(1);
	CHECK(boxes == "");
}
