#pragma once
#include <string>

// Music (.mp3) and effects (.mp3, .wav). Missing and damaged files are silent, and so is a device without a sound card.
// Main thread only.
namespace engine::sound {

void playMusic(const std::string& path, bool loop); // in place of the running one
void pauseMusic();
void resumeMusic();
void stopMusic(); // without unloading
void setMusicVolume(float volume); // 0 to 1
float musicVolume();
bool isMusicPlaying();

int playEffect(const std::string& path, bool loop = false); // an id, 0 when nothing plays
void pauseEffect(int id);
void stopEffect(int id);
void stopAllEffects();
void pauseAllEffects();
void resumeAllEffects();
void setEffectVolume(float volume); // 0 to 1, of running ones too
void unloadEffect(const std::string& path); // so that a new file there is read

void shutDown(); // unloads all; playing starts anew

}
