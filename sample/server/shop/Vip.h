#pragma once
#include "sample/server/Hero.h"

namespace sample {

// Nobody pays real money here: a veteran has a level, and everybody else none.
inline int VipLevel(const Hero& hero) { return hero.isVeteran ? 5 : 0; }

}
