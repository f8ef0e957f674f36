#pragma once
#include <string>

// What it costs to end so many seconds of cool-down, in ingots.
int CoolDownPrice(int seconds);
// The index of a rival among so many players. Who draws himself takes a neighbour, or the list's other end.
int RandomRival(int count, int ownIndex, int drawn, bool takesNext);
// What stands before the record of a fight that was so long ago.
std::string TimeAgo(int seconds);
