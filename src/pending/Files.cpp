/*
 * Reports every read as failed and uses the working directory for writing.
 */
#include "engine/Files.h"
#include "engine/Pending.h"

namespace engine::files {
// The size is not written, so a caller must test for null before using it.
PENDING char* read(const std::string&, uint32_t*) { return nullptr; }
// Ends in a slash so that a file name can be appended directly: "./" and "a.txt" give "./a.txt".
PENDING std::string writablePath() { return "./"; }
}
