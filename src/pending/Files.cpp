#include "engine/Files.h"
#include "engine/Pending.h"

PENDING bool engine::files::readText(const std::string&, std::string&) { return false; }
