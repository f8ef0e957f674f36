#define DOCTEST_CONFIG_IMPLEMENT_WITH_MAIN
#define DOCTEST_CONFIG_NO_POSIX_SIGNALS // the sanitizer reports crashes better, and Java needs its own handlers
#include <doctest/doctest.h>

// The GL driver is unloaded at exit, and its leaks then have no name that could be excused.
extern "C" int dlclose(void*) { return 0; }

// The sanitizer guesses where the GL driver's thread-local memory ends. When that happens to begin 16 bytes into a page, it takes
// the allocator's own header for the answer, and its search for leaks crashes. It finds that memory without the guess, too.
// The tests with Java have options of their own.
extern "C" [[gnu::weak]] const char* __asan_default_options() { return "intercept_tls_get_addr=0"; }
