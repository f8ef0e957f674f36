#pragma once
#include "engine/Ref.h"
#include "engine/Singleton.h"
#include <cstdint>

namespace engine {
class Node;
}

// Every sound of the game by its id (the table in the .cpp), as the player's switches and volumes allow.
class SoundMgr : public Singleton<SoundMgr>, public engine::Target { // tolua_export
public:
	static SoundMgr* GetInstance() { return Singleton::GetInstance(); } // tolua_export
	~SoundMgr() override;
	void BeginAnew(); // nothing but the music of the first screens

	bool PlayEffect(int id, bool loop = false); // tolua_export
	void PlayEffectLock(int id, float seconds); // at most one sound in that time, whatever its id // tolua_export
	void PlayEffectLoop(int id, float seconds); // again and again, first after that time // tolua_export
	void StopEffectLoop(); // tolua_export
	void setParentLayer(engine::Node* layer); // on whose time the repeated effect runs

	bool PlayBGMusic(int id); // tolua_export
	void PlayBGMusicByMapId(int mapId); // tolua_export
	void PauseBGMusic(); // tolua_export
	void ResumeBGMusic(); // tolua_export
	void StopBGMusic(); // tolua_export
	void StopAllVoices(); // the music; the effects have their own // tolua_export
	void PauseAllEffects(); // none plays until they are resumed // tolua_export
	void StopAllEffects(); // tolua_export
	void ResumeAllEffects(); // tolua_export

	// As stored in the settings, or given.
	void SetMusicVolume(); // tolua_export
	void SetEffectVolume(); // tolua_export
	void SetMusicVolumeDirect(float volume); // tolua_export
	void SetEffectVolumeDirect(float volume); // tolua_export
	float GetMusicVolume() const; // tolua_export

private:
	void PlayLoopId();

	engine::WeakPtr<engine::Node> m_layer;
	int64_t m_lockedUntil = 0; // steady milliseconds
	float m_loopSeconds = 0;
	int m_loopId = -1; // none
	bool m_isEnabled = true;
}; // tolua_export
