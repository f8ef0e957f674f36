/*
 * Counts each call of the global operator new below, so that two readings of allocations() give a
 * difference.
 */
#include "bench/Allocations.h"
#include <atomic>
#include <cstdlib>
#include <new>

static std::atomic<int64_t> s_count;

int64_t allocations() { return s_count; }

void* operator new(size_t size) {
	++s_count;
	return std::malloc(size);
}
void operator delete(void* memory) noexcept { std::free(memory); }
void operator delete(void* memory, size_t) noexcept { std::free(memory); }
