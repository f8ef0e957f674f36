#pragma once

// The windows that a quest opens instead of leading to a place, by TaskTrackData::PopLayerIdx.
namespace QuestEntries {

bool IsDungeon(int entry);
void Open(int entry); // nothing for an unknown one

}
