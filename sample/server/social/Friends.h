#pragma once
#include "sample/server/World.h"

namespace sample {

bool IsVillager(const Hero& hero); // one of the crowd: the server answers for him
bool Blocks(Hero& hero, const Hero& other); // has him on his blacklist

}
