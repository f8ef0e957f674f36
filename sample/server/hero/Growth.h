#pragma once

namespace sample {

struct Hero;

int CoreLevel(Hero& hero); // of the spirit core
// What the hero looks like for a while: a monster's model; 0 for himself.
int ShapeOf(const Hero& hero);
bool IsShapeHidden(Hero& hero);

}
