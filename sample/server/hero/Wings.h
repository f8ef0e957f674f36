#pragma once

namespace sample {

struct Hero;

int WornWings(Hero& hero); // their id; 0

}
