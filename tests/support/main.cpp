#define DOCTEST_CONFIG_IMPLEMENT_WITH_MAIN
#define DOCTEST_CONFIG_NO_POSIX_SIGNALS // the sanitizer reports crashes better, and Java needs its own handlers
#include <doctest/doctest.h>

// The GL driver is unloaded at exit, and its leaks then have no name that could be excused.
extern "C" int dlclose(void*) { return 0; }
