/*
 * Keeps the game silent: no sound is loaded, started or stopped, and no parent node is kept.
 * Pause, resume and stop may come in any order, as there is no playing state to upset.
 */
#include "control/SoundMgr.h"
#include "engine/Pending.h"

PENDING SoundMgr::~SoundMgr() {}
// False for any id, as with PlayBGMusic, so callers see that nothing started.
PENDING bool SoundMgr::PlayEffect(int, bool) { return false; }
PENDING void SoundMgr::PlayEffectLock(int, float) {}
PENDING void SoundMgr::PlayEffectLoop(int, float) {}
PENDING void SoundMgr::StopEffectLoop() {}
PENDING void SoundMgr::setParentLayer(engine::Node*) {}
PENDING bool SoundMgr::PlayBGMusic(int) { return false; }
PENDING void SoundMgr::PlayBGMusicByMapId(int) {}
PENDING void SoundMgr::PauseBGMusic() {}
PENDING void SoundMgr::ResumeBGMusic() {}
PENDING void SoundMgr::StopBGMusic() {}
PENDING void SoundMgr::StopAllVoices() {}
PENDING void SoundMgr::PauseAllEffects() {}
PENDING void SoundMgr::StopAllEffects() {}
PENDING void SoundMgr::ResumeAllEffects() {}
PENDING void SoundMgr::SetMusicVolume() {}
PENDING void SoundMgr::SetEffectVolume() {}
PENDING void SoundMgr::SetMusicVolumeDirect(float) {}
PENDING void SoundMgr::SetEffectVolumeDirect(float) {}
// A fixed 1, even after SetMusicVolumeDirect(0.5), which stores nothing.
PENDING float SoundMgr::GetMusicVolume() const { return 1; }
PENDING void SoundMgr::PlayLoopId() {}
