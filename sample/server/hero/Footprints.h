#pragma once

namespace sample {

struct Hero;

int WornFootprint(Hero& hero); // its id; 0

}
