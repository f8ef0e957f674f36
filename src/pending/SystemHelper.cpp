#include "engine/Pending.h"
#include <string>

namespace engine {
class Node;
}
namespace SystemHelper {
PENDING void RecursiveSetFontName(engine::Node*, const std::string&) {}
PENDING void RecursiveSetLabel(engine::Node*, const std::string&) {}
PENDING void RecursiveSetMenuClickAnimate(engine::Node*) {}
}
