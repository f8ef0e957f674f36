#pragma once
#include "sample/server/Hero.h"

namespace sample {

void TellVip(Hero& hero); // after a change

}
