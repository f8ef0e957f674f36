/*
 * File reads, texture creation and picture lookups give null here, and drawing a rectangle or
 * updating a texture does nothing.
 */
#include "engine/Files.h"
#include "engine/Pending.h"
#include "engine/Renderer.h"
#include "engine/SpriteFrame.h"

namespace engine {

// The size behind the pointer stays untouched, so test the result before reading it.
PENDING char* files::read(const std::string&, uint32_t*) { return nullptr; }
// No rectangle counts as outside, so this test culls nothing.
PENDING bool Renderer::isOutside(const Rect&) const { return false; }
PENDING void Renderer::addRect(const Transform&, const Rect&, const Rect&, Texture*, Color, int, Blend, ShaderProgram*) {}
PENDING Texture::~Texture() {}
PENDING Texture* Texture::create(int, int, const void*) { return nullptr; }
PENDING void Texture::update(int, int, int, int, const void*) {}
PENDING SpriteFrame* findPicture(const std::string&) { return nullptr; }

}
