#pragma once
#include "data/records/Item.h"

namespace sample {

struct Hero;

void Dress(Hero& hero); // a strengthened piece for each empty place; the game isn't told
int PlainWeapon(const Hero& hero); // of its profession
PItem AtLevel(PItem item, int level); // strengthened, with the values that this gives

}
