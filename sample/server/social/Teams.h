#pragma once
#include "sample/server/Hero.h"

namespace sample {

uint32_t TeamOf(const Hero& hero); // its leader's id; 0: none

}
