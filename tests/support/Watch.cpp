/*
 * Prints what was being done when the process aborts, hangs or is ended by the sanitizer. The
 * handlers get no context of their own, so the text and the counter are global: the first Watch
 * registers the handlers for the whole run, each one sets the text and the timer, and its
 * destructor undoes both. So one Watch must end before the next begins.
 */
#include "tests/support/Watch.h"
#include <atomic>
#include <csignal>
#include <cstdio>
#include <cstdlib>
#include <sys/time.h>

// The sanitizer's runtime has these, if the tests are built with one.
extern "C" {
[[gnu::weak]] int __sanitizer_install_malloc_and_free_hooks(void (*onMalloc)(const volatile void*, size_t), void (*onFree)(const volatile void*));
[[gnu::weak]] void __sanitizer_set_death_callback(void (*onDeath)());
[[gnu::weak]] size_t __sanitizer_get_current_allocated_bytes();
}

static const int kLongestSeconds = 20; // of its own work: other programs may keep the machine busy

static std::string s_what; // empty: nothing is watched
static std::atomic<size_t> s_allocated{0};

static void Tell() {
	if (!s_what.empty()) fprintf(stderr, "\nThis happened during %s\n", s_what.c_str());
}

static void OnAbort(int) { Tell(); }

static void OnHang(int) {
	fprintf(stderr, "\nIt hangs.");
	abort();
}

// The empty interval makes it ring once; 0 seconds stops it. ITIMER_VIRTUAL counts only the
// processor time that the program itself uses.
static void SetAlarm(int seconds) {
	const itimerval timer{{}, {seconds, 0}};
	setitimer(ITIMER_VIRTUAL, &timer, nullptr);
}

Watch::Watch(const std::string& what, const std::string& bytes) {
	static const bool once = [] {
		if (__sanitizer_install_malloc_and_free_hooks) __sanitizer_install_malloc_and_free_hooks([](const volatile void*, size_t size) { s_allocated += size; }, [](const volatile void*) {});
		if (__sanitizer_set_death_callback) __sanitizer_set_death_callback(Tell);
		signal(SIGABRT, OnAbort);
		return signal(SIGVTALRM, OnHang) != SIG_ERR;
	}();
	(void)once;
	s_what = bytes.empty() ? what : what + ":";
	// A space, two digits and the closing zero. Without the mask a negative char would print as
	// eight digits: 0x9C as FFFFFF9C.
	char hex[4];
	for (char byte : bytes) {
		snprintf(hex, sizeof(hex), " %02X", byte & 0xFF);
		s_what += hex;
	}
	SetAlarm(kLongestSeconds);
	// Last, so that building the text above isn't counted as the deed's memory.
	s_allocated = 0;
}

Watch::~Watch() {
	SetAlarm(0);
	s_what.clear();
}

const std::string& Watch::What() { return s_what; }
size_t Watch::Allocated() const { return s_allocated; }
size_t Watch::InUse() { return __sanitizer_get_current_allocated_bytes ? __sanitizer_get_current_allocated_bytes() : 0; }
