// Runs what a benchmark measures on the tests' fixture: its test case "measure".
#define DOCTEST_CONFIG_IMPLEMENT
#include <doctest/doctest.h>

int main() {
	doctest::Context context;
	context.addFilter("test-case", "measure");
	return context.run();
}
