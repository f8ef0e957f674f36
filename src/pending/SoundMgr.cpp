#include "control/SoundMgr.h"
#include "engine/Pending.h"

PENDING SoundMgr::~SoundMgr() {}
PENDING bool SoundMgr::PlayEffect(int, bool) { return false; }
