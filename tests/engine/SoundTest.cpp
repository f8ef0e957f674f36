/*
 * Plays small generated clips through the sound module and judges them by what is actually mixed.
 * The fixture hooks into SDL_mixer, which hands each finished piece to listen() on the audio
 * thread; loudness() waits there for a fresh piece and returns its peak. Ids, volumes, pausing and
 * unloading are checked this way, by silence or sound. The last cases feed in misleading and
 * broken files, which must neither play too long nor stop the program.
 */
#include "engine/platform/Sound.h"
#include "engine/platform/Files.h"
#include "tests/support/LogTest.h"
#include "tests/support/TempFolder.h"
#include "tests/support/Tone.h"
#include <SDL_mixer.h>
#include <condition_variable>
#include <mutex>
#include <random>

using namespace engine;

namespace {

// Appends the value's bytes in the machine's own order, which suits a WAV file only on a
// little-endian machine.
template <class T> void put(std::string& out, T value) { out.append(reinterpret_cast<const char*>(&value), sizeof(value)); }

// 8 bits, one channel; a rectangular wave.
std::string wav(int rate, size_t samples) {
	std::string out = "RIFF";
	// The head has 44 bytes and this size leaves out the first 8, so 4000 samples of one byte give
	// 4036.
	put(out, uint32_t(36 + samples));
	out += "WAVEfmt ";
	put(out, uint32_t(16));
	for (int value : {1, 1}) put(out, uint16_t(value));
	// The second number is bytes per second, equal to the rate because a sample is one byte.
	for (int value : {rate, rate}) put(out, uint32_t(value));
	for (int value : {1, 8}) put(out, uint16_t(value));
	out += "data";
	put(out, uint32_t(samples));
	// Eight samples above the middle of 128 and eight below, 32 away each: at 8000 a second that
	// is a tone of 500 Hz.
	for (size_t i = 0; i < samples; ++i) out += char(i / 8 % 2 ? 0x60 : 0xa0);
	return out;
}

// Hears what the sound card gets.
struct SoundTest : LogTest {
	SoundTest() {
		files::setPackage(folder.path());
		folder.write("tone.mp3", tone());
		folder.write("clip.wav", wav(8000, 4000));
		sound::playEffect("clip.wav"); // opens the device
		sound::stopAllEffects();
		// Comes after the effect that opens the device.
		Mix_SetPostMix(&SoundTest::listen, this);
	}
	~SoundTest() {
		// Comes first, while the lock and the condition that listen() uses still exist.
		sound::shutDown();
		sound::setMusicVolume(1);
		sound::setEffectVolume(1);
	}
	static void listen(void* self, Uint8* bytes, int size) {
		auto test = static_cast<SoundTest*>(self);
		auto samples = reinterpret_cast<const int16_t*>(bytes);
		std::lock_guard<std::mutex> guard(test->lock);
		// Starts again for each piece, so the peak never carries over from an earlier sound.
		test->loudest = 0;
		for (int i = 0; i < size / 2; ++i) test->loudest = std::max<int>(test->loudest, std::abs(samples[i]));
		++test->pieces;
		test->heard.notify_all();
	}
	// Of a piece that is mixed wholly after the call.
	int loudness() {
		std::unique_lock<std::mutex> guard(lock);
		// The next piece to finish may have been begun before the call. With 10 done, the 11th may
		// be half old, so it waits for the 12th.
		int next = pieces + 2;
		heard.wait(guard, [&] { return pieces >= next; });
		return loudest;
	}

	TempFolder folder;
	std::mutex lock;
	std::condition_variable heard;
	int loudest = 0, pieces = 0;
};

}

TEST_CASE_FIXTURE(SoundTest, "sound: music plays, pauses, resumes and follows its volume") {
	sound::setMusicVolume(0.5f);
	sound::playMusic("tone.mp3", true);
	sound::pauseMusic();
	CHECK_FALSE(sound::isMusicPlaying());
	CHECK(loudness() == 0);
	sound::resumeMusic();
	CHECK(sound::isMusicPlaying());
	int half = loudness();
	CHECK(half > 100);
	sound::setMusicVolume(2);
	CHECK(sound::musicVolume() == 1);
	// From half to full volume the peak should about double; 1.5 leaves room for where in the tone
	// a piece falls.
	CHECK(loudness() > half * 1.5);
	sound::stopMusic();
	CHECK(loudness() == 0);
	sound::resumeMusic();
	CHECK_FALSE(sound::isMusicPlaying());
	sound::playMusic("tone.mp3", true);
	CHECK(loudness() > 100);
	sound::playMusic("none.mp3", true);
	CHECK(loudness() == 0);
}

TEST_CASE_FIXTURE(SoundTest, "sound: effects have ids of their own") {
	int first = sound::playEffect("tone.mp3", true);
	int second = sound::playEffect(folder / "clip.wav", true);
	CHECK(first > 0);
	CHECK(second > first);
	int both = loudness();
	sound::stopEffect(first);
	int one = loudness();
	CHECK(one > 100);
	CHECK(both > one);
	sound::setEffectVolume(0);
	CHECK(loudness() == 0);
	sound::setEffectVolume(1);
	sound::pauseEffect(second);
	sound::stopEffect(first); // long gone
	CHECK(loudness() == 0);
	// Hearing the second effect again shows that stopping the old id didn't touch it.
	sound::resumeAllEffects();
	CHECK(loudness() > 100);
	sound::pauseAllEffects();
	CHECK(loudness() == 0);
	sound::resumeAllEffects();
	sound::stopAllEffects();
	CHECK(loudness() == 0);
	CHECK(sound::playEffect("none.mp3") == 0);
}

TEST_CASE_FIXTURE(SoundTest, "sound: a clip that was unloaded is read anew") {
	sound::playEffect("clip.wav", true);
	folder.write("clip.wav", tone());
	sound::playEffect("clip.wav");
	std::filesystem::remove(folder / "clip.wav");
	// The file was overwritten and then deleted, so this can only come from the clip loaded first.
	// After unloading, the same call depends on the file again.
	CHECK(sound::playEffect("clip.wav") > 0);
	sound::unloadEffect("clip.wav");
	CHECK(loudness() == 0); // unloading stops it
	CHECK(sound::playEffect("clip.wav") == 0);
	folder.write("clip.wav", tone());
	CHECK(sound::playEffect("clip.wav") > 0);
}

TEST_CASE_FIXTURE(SoundTest, "sound: a recording whose head says 0 for its length plays to the end") {
	std::string clip = wav(8000, 4000);
	// The two sizes in the head: that of the whole file at 4 and that of the samples at 40.
	for (size_t length : {4, 40}) clip.replace(length, 4, 4, '\0');
	folder.write("recorded.wav", clip);
	sound::playEffect("recorded.wav", true);
	CHECK(loudness() > 100);
}

// A tracker's song that lasts 7 seconds. Its title looks like the head of an MP3 frame.
static std::string disguisedSong() {
	std::string song("\xff\xfd\x94\x04", 4);
	// A title of 20 bytes comes first, then 31 instruments of 30 bytes, each beginning with a name
	// of 22. The pattern at the end takes 64 rows * 4 channels * 4 bytes = 1024.
	song.resize(20 + 22, 0);
	song += std::string("\0\2\0\x40\0\0\0\1", 8); // the only instrument's length, volume and loop
	song.resize(20 + 31 * 30, 0);
	song += std::string("\1\x7f", 2) + std::string(128, 0) + "M.K.";
	return song + std::string(1024 + 64, 0); // a pattern, and the instrument
}

TEST_CASE_FIXTURE(SoundTest, "sound: a clip is never longer than what was measured" * doctest::skip(kForThreads)) {
	folder.write("song", disguisedSong());
	sound::playEffect("song");
	TakeErrors(); // it may find nothing to play
	// Asking for -1 channels changes nothing and returns how many there are. alen counts bytes,
	// and 44100 of them are 22050 samples of 16 bits, far short of seven seconds.
	for (int channel = 0; channel < Mix_AllocateChannels(-1); ++channel)
		if (Mix_Playing(channel)) CHECK(Mix_GetChunk(channel)->alen < 44100);
}

TEST_CASE_FIXTURE(SoundTest, "sound: a damaged file is silent and takes no more memory than a sound one" * doctest::skip(kForThreads)) {
	ExpectError("damaged");
	auto play = [&](const std::string& bytes) {
		folder.write("damaged", bytes);
		// Without this the clip kept under the same name would play instead of the new bytes.
		sound::unloadEffect("damaged");
		int id = sound::playEffect("damaged");
		sound::playMusic("damaged", false);
		return id;
	};
	// The low rates make small files enormously long: 100000 samples at 1 a second last over 27
	// hours.
	for (const std::string& bytes : {std::string(), std::string("RIFF"), wav(1, 100000), wav(100, 100000), tone().substr(0, 3), "IMPM" + std::string(5000, 1)}) {
		CAPTURE(bytes.size());
		CHECK(play(bytes) == 0);
	}
	std::string hours; // in half a megabyte
	for (int i = 0; i < 7000; ++i) hours += std::string("\xff\xe3\x18\xc4", 4) + std::string(68, 0);
	CHECK(play(hours) == 0);
	CHECK(play(wav(8000, 100)) > 0);

	// A fixed seed, so each run tries the same files.
	std::mt19937 random(1);
	for (const std::string& whole : {wav(8000, 400), tone(), "ID3" + tone()})
		for (int i = 0; i < 300; ++i) {
			// Every other file is also cut short, and up to four of the first 60 bytes, where the
			// heads are, get random values. Some results may still play, so the id isn't checked;
			// coming through all of them is the test.
			std::string bytes = whole.substr(0, i % 2 ? whole.size() : random() % whole.size());
			for (int k = 0; k < 4 && !bytes.empty(); ++k) bytes[random() % std::min<size_t>(bytes.size(), 60)] = char(random());
			play(bytes);
		}
}
