#include "engine/platform/Sound.h"
#include "engine/Log.h"
#include "engine/platform/Files.h"
#include <SDL.h>
#include <SDL_mixer.h>
#include <algorithm>
#include <cstring>
#include <unordered_map>

namespace engine::sound {

namespace {

constexpr int kChannels = 32;
constexpr size_t kMostCached = 32 << 20; // decoded effects, in bytes
// Clips come from other players: a few kilobytes may claim to last for hours, which nobody could hold in memory.
constexpr double kLongestEffect = 120; // seconds
constexpr size_t kLargestEffect = 16 << 20;

struct Mixer {
	bool wasOpened = false, isOpen = false;
	Mix_Music* music = nullptr;
	std::string musicPath, musicBytes;
	float musicVolume = 1, effectVolume = 1;
	std::unordered_map<std::string, Mix_Chunk*> effects; // by full path; null when damaged
	size_t cached = 0;
	int lastId = 0;
	int ids[kChannels] = {}; // what each channel plays, or played last
};
Mixer& mixer = *new Mixer; // the sound card may still play while the process ends

bool open() {
	if (mixer.wasOpened) return mixer.isOpen;
	mixer.wasOpened = true;
	auto openDevice = [] { return Mix_OpenAudio(44100, AUDIO_S16SYS, 2, 1024) == 0; };
	// Without a sound card the driver starts and its device doesn't. The dummy driver plays to nobody.
	mixer.isOpen = (SDL_InitSubSystem(SDL_INIT_AUDIO) == 0 && openDevice()) || (SDL_AudioInit("dummy") == 0 && openDevice());
	if (!mixer.isOpen) {
		LogError("no sound: %s", SDL_GetError());
		return false;
	}
	Mix_AllocateChannels(kChannels);
	setMusicVolume(mixer.musicVolume);
	setEffectVolume(mixer.effectVolume);
	return true;
}

int asMixerVolume(float volume) { return int(volume * MIX_MAX_VOLUME + 0.5f); }

SDL_RWops* reader(const std::string& bytes) { return SDL_RWFromConstMem(bytes.data(), int(bytes.size())); }

bool isWav(const std::string& bytes) { return bytes.compare(0, 4, "RIFF") == 0; }

// Some recorders write the head first, and 0 for the length that they don't know yet. The samples go on to the end, then.
void completeWav(std::string& bytes) {
	const size_t data = isWav(bytes) ? bytes.find(std::string("data\0\0\0\0", 8)) : std::string::npos;
	if (data == std::string::npos) return;
	const uint32_t length = uint32_t(bytes.size() - data - 8);
	std::memcpy(&bytes[data + 4], &length, sizeof(length));
}

// The length of the frame that begins here, in seconds; 0 when none does.
double mp3Frame(const std::string& bytes, size_t at) {
	static const int kRates[] = {44100, 48000, 32000, 0};
	static const int kHalvings[] = {2, 0, 1, 0}; // by version; the first one, whose number is 3, has the full rates
	if (at + 3 > bytes.size() || uint8_t(bytes[at]) != 0xff || uint8_t(bytes[at + 1]) < 0xe0) return 0;
	int version = bytes[at + 1] >> 3 & 3, layer = bytes[at + 1] >> 1 & 3, rate = kRates[bytes[at + 2] >> 2 & 3] >> kHalvings[version];
	if (version == 1 || layer == 0 || rate == 0) return 0;
	return (layer == 1 && version != 3 ? 576. : 1152.) / rate;
}

bool isMp3(const std::string& bytes) { return bytes.compare(0, 3, "ID3") == 0 || mp3Frame(bytes, 0) > 0; }

// At most this many seconds, whatever the file says about itself.
double mostSeconds(const std::string& bytes) {
	double seconds = 0;
	if (isWav(bytes)) {
		SDL_AudioSpec spec;
		Uint8* samples = nullptr;
		Uint32 size = 0;
		if (!SDL_LoadWAV_RW(reader(bytes), 1, &spec, &samples, &size)) return 0;
		seconds = double(size) / (SDL_AUDIO_BITSIZE(spec.format) / 8) / spec.channels / spec.freq;
		SDL_FreeWAV(samples);
	} else if (isMp3(bytes))
		for (size_t at = 0; at < bytes.size(); ++at) seconds += mp3Frame(bytes, at);
	return seconds;
}

bool isPlaying(const Mix_Chunk* chunk) {
	for (int channel = 0; channel < kChannels; ++channel)
		if (Mix_Playing(channel) && Mix_GetChunk(channel) == chunk) return true;
	return false;
}

template <class Condition> void unloadIf(Condition condition) {
	for (auto effect = mixer.effects.begin(); effect != mixer.effects.end();) {
		if (!condition(*effect)) {
			++effect;
			continue;
		}
		if (effect->second) mixer.cached -= effect->second->alen;
		Mix_FreeChunk(effect->second); // and stops it
		effect = mixer.effects.erase(effect);
	}
}

// Null when missing or damaged.
Mix_Chunk* load(const std::string& name) {
	std::string path = files::fullPath(name), bytes;
	auto known = mixer.effects.find(path);
	if (known != mixer.effects.end()) return known->second;
	if (!files::readText(path, bytes)) return nullptr;
	completeWav(bytes);
	if (mixer.cached > kMostCached) unloadIf([](auto& effect) { return !isPlaying(effect.second); });

	Mix_Chunk* chunk = nullptr;
	double seconds = bytes.size() <= kLargestEffect ? mostSeconds(bytes) : 0;
	if (seconds > 0 && seconds <= kLongestEffect) {
		// The mixer chooses the decoder by the first bytes, and takes what it doesn't know for a tracker's song, of which 2 KB may play
		// for hours. A tag with nothing in it says that this is the MP3 that was measured.
		static const std::string kEmptyTag("ID3\3\0\0\0\0\0\x0a\0\0\0\0\0\0\0\0\0\0", 20);
		if (!isWav(bytes)) bytes.insert(0, kEmptyTag);
		SDL_RWops* source = reader(bytes);
		chunk = Mix_LoadWAV_RW(source, 0); // it forgets to close very short ones
		SDL_RWclose(source);
	}
	if (chunk)
		mixer.cached += chunk->alen;
	else
		LogError("sound %s is damaged or too long", path.c_str());
	return mixer.effects[path] = chunk;
}

int channelOf(int id) {
	const int* found = std::find(mixer.ids, mixer.ids + kChannels, id);
	return id > 0 && found != mixer.ids + kChannels ? int(found - mixer.ids) : -1;
}

void unloadMusic() {
	if (mixer.music) Mix_FreeMusic(mixer.music); // and stops it
	mixer.music = nullptr;
	mixer.musicPath.clear();
}

}

void playMusic(const std::string& name, bool loop) {
	if (!open()) return;
	std::string path = files::fullPath(name);
	if (path != mixer.musicPath) {
		unloadMusic();
		if (!files::readText(path, mixer.musicBytes)) return;
		if (isMp3(mixer.musicBytes)) mixer.music = Mix_LoadMUSType_RW(reader(mixer.musicBytes), MUS_MP3, 1);
		if (!mixer.music) {
			LogError("music %s is damaged", path.c_str());
			return;
		}
		mixer.musicPath = path;
	}
	Mix_PlayMusic(mixer.music, loop ? -1 : 0);
}

void pauseMusic() { Mix_PauseMusic(); }
void resumeMusic() { Mix_ResumeMusic(); }
void stopMusic() { Mix_HaltMusic(); }

void setMusicVolume(float volume) {
	mixer.musicVolume = std::clamp(volume, 0.f, 1.f);
	Mix_VolumeMusic(asMixerVolume(mixer.musicVolume));
}

float musicVolume() { return mixer.musicVolume; }
bool isMusicPlaying() { return Mix_PlayingMusic() && !Mix_PausedMusic(); }

int playEffect(const std::string& name, bool loop) {
	Mix_Chunk* chunk = open() ? load(name) : nullptr;
	int channel = chunk ? Mix_PlayChannel(-1, chunk, loop ? -1 : 0) : -1;
	return channel < 0 ? 0 : mixer.ids[channel] = ++mixer.lastId;
}

void pauseEffect(int id) {
	int channel = channelOf(id);
	if (channel >= 0) Mix_Pause(channel);
}

void stopEffect(int id) {
	int channel = channelOf(id);
	if (channel >= 0) Mix_HaltChannel(channel);
}

void stopAllEffects() { Mix_HaltChannel(-1); }
void pauseAllEffects() { Mix_Pause(-1); }
void resumeAllEffects() { Mix_Resume(-1); }

void setEffectVolume(float volume) {
	mixer.effectVolume = std::clamp(volume, 0.f, 1.f);
	if (mixer.isOpen) Mix_Volume(-1, asMixerVolume(mixer.effectVolume)); // it divides by the number of channels
}

void unloadEffect(const std::string& name) {
	unloadIf([path = files::fullPath(name)](auto& effect) { return effect.first == path; });
}

void shutDown() {
	if (mixer.isOpen) {
		unloadMusic();
		unloadIf([](auto&) { return true; });
		Mix_AllocateChannels(0); // else calls that come later reach freed ones
		Mix_CloseAudio();
		SDL_QuitSubSystem(SDL_INIT_AUDIO);
	}
	mixer.wasOpened = mixer.isOpen = false;
}

}
