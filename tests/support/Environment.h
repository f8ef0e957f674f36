#pragma once
#include <cstdlib>

// A number that whoever runs the tests may set: SEED=3 ./test -R RandomPlay
inline int FromEnvironment(const char* name, int usual) {
	const char* value = std::getenv(name);
	return value ? std::atoi(value) : usual;
}
