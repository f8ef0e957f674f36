#define DOCTEST_CONFIG_IMPLEMENT_WITH_MAIN
#include <doctest/doctest.h>

// The GL driver is unloaded at exit, and its leaks then have no name that could be excused.
extern "C" int dlclose(void*) { return 0; }
