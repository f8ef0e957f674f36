#pragma once

namespace sample {

struct Hero;

void Dress(Hero& hero); // a strengthened piece for each empty place; the game isn't told

}
