#include "tests/support/Watch.h"
#include <atomic>
#include <csignal>
#include <cstdio>
#include <cstdlib>
#include <unistd.h>

// The sanitizer's runtime has these, if the tests are built with one.
extern "C" {
[[gnu::weak]] int __sanitizer_install_malloc_and_free_hooks(void (*onMalloc)(const volatile void*, size_t), void (*onFree)(const volatile void*));
[[gnu::weak]] void __sanitizer_set_death_callback(void (*onDeath)());
}

static const int kLongestSeconds = 10;

static std::string s_what; // empty: nothing is watched
static std::atomic<size_t> s_allocated{0};

static void Tell() {
	if (!s_what.empty()) fprintf(stderr, "\nThis happened during %s\n", s_what.c_str());
}

static void OnHang(int) {
	Tell();
	abort();
}

Watch::Watch(const std::string& what, const std::string& bytes) {
	static const bool once = [] {
		if (__sanitizer_install_malloc_and_free_hooks) __sanitizer_install_malloc_and_free_hooks([](const volatile void*, size_t size) { s_allocated += size; }, [](const volatile void*) {});
		if (__sanitizer_set_death_callback) __sanitizer_set_death_callback(Tell);
		return signal(SIGALRM, OnHang) != SIG_ERR;
	}();
	(void)once;
	s_what = what + ":";
	char hex[4];
	for (char byte : bytes) {
		snprintf(hex, sizeof(hex), " %02X", byte & 0xFF);
		s_what += hex;
	}
	alarm(kLongestSeconds);
	s_allocated = 0;
}

Watch::~Watch() {
	alarm(0);
	s_what.clear();
}

const std::string& Watch::What() const { return s_what; }
size_t Watch::Allocated() const { return s_allocated; }
