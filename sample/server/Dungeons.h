#pragma once
#include "sample/server/Server.h"

namespace sample {

// The hero has pressed "leave" in a scene that isn't an ordinary one. Afterwards it is taken to the village.
struct LeftScene : Event<Hero&> {};

}
