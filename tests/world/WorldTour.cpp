/*
 * Builds one file-local Tour that pairs each map layer's name with its own Opens instantiation.
 */
#include "tests/support/Tour.h"
#include "world/views/CurrentMapLayer.h"
#include "world/views/WorldMapLayer.h"

static const Tour kWorld{
	{"CurrentMapLayer", Opens<CurrentMapLayer>},
	{"WorldMapLayer", Opens<WorldMapLayer>},
};
