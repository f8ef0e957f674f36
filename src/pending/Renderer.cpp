/*
 * Draws nothing: both sizes are ignored, and a frame's end does no work.
 */
#include "engine/Renderer.h"
#include "engine/Pending.h"

namespace engine {

PENDING Renderer& renderer() {
	static Renderer* none = nullptr;
	return *none;
}
PENDING void Renderer::beginFrame(Size, Size) {}
PENDING void Renderer::endFrame() {}

}
