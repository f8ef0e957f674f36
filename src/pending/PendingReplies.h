#pragma once
#include "engine/Log.h"
#include "net/Replies.h"

// The rows of messages whose handlers aren't built yet. Who builds one takes its id out of the list here.
template <int Id> void PendingReply(qov_Stream&) { LogInfo("message %d has no handler yet", Id); }
template <int... Ids> Replies PendingReplies() { return {{Ids, PendingReply<Ids>}...}; }
