#pragma once
#include <string>

// Music and effects. Missing files are silent.
namespace engine::sound {

void playMusic(const std::string& path, bool loop);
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
void setEffectVolume(float volume);
float effectVolume();
void unloadEffect(const std::string& path); // so that a new file there is read

void shutDown();

}
