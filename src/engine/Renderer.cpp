/*
 * Queues textured quads, sorts them into batches and hands them to OpenGL ES with as few draw
 * calls as the overlaps allow. add() drops what can't be seen and picks a batch; flush() lays out
 * the indexes batch by batch, draws and empties the queue. Anything that changes GL state for
 * later quads, such as a stencil or another target, has to flush first, or quads already queued
 * would be drawn under the new state. Without a context the queue and the counters still work and
 * the GL calls are left out. When a context is about to go, textures that were drawn into are read
 * back to memory, since nothing else could restore them.
 */
#include "engine/Renderer.h"
#include "engine/Bitmap.h"
#include "engine/Log.h"
#include "engine/Node.h"
#include "engine/Shader.h"
#include "engine/Texture.h"
#include <GLES2/gl2.h>
#include <algorithm>
#include <cmath>
#include <cstring>
#include <unordered_set>

namespace engine {

// 16384 quads have 65536 corners, so the highest index is 65535, the last that fits.
static const int kMostQuads = 16384; // 16-bit indexes reach no further
// A row of cells is one uint32_t in Batch::covered, so more than 32 would need a wider type and
// other masks in add().
static const int kCells = 32; // of the grid that tells what may overlap, each way
static const int kBatchesBack = 32; // as far a quad looks for a batch to join

// Texture rows count from the top while y points up, so the lower corners take the bottom of the
// part. Opacity must lie in 0 to 255, as the cast keeps only the low 8 bits.
Quad::Quad(const Transform& world, const Rect& place, const Rect& part, Color color, int opacity) {
	const auto [r, g, b] = color;
	const uint8_t a = uint8_t(opacity);
	const Point corner = world.apply(place.origin());
	const float rightX = world.a * place.width, rightY = world.b * place.width, upX = world.c * place.height, upY = world.d * place.height;
	const float right = part.x + part.width, bottom = part.y + part.height;
	corners[0] = {corner.x, corner.y, part.x, bottom, r, g, b, a};
	corners[1] = {corner.x + rightX, corner.y + rightY, right, bottom, r, g, b, a};
	corners[2] = {corner.x + upX, corner.y + upY, part.x, part.y, r, g, b, a};
	corners[3] = {corner.x + rightX + upX, corner.y + rightY + upY, right, part.y, r, g, b, a};
}

namespace {

struct Batch {
	RefPtr<Texture> texture;
	RefPtr<ShaderProgram> shader;
	Blend blend;
	Rect clip;
	// In flush(), end begins as the batch's first slot and moves up by one for each quad written,
	// so afterwards the first slot is end - count.
	int count = 0, end = 0;
	uint32_t covered[kCells] = {}; // a bit for each cell of a row
};

struct Canvas {
	RefPtr<Texture> texture; // null for the screen
	// Quads and clip boxes are in window units; pixels is the size of the viewport they are scaled
	// to.
	Size window, pixels;
	Rect clip; // where it was left
};

}

struct Renderer::State {
	std::vector<Quad> quads; // in the order of adding
	// An index into batches. 16 bits are enough, as there are never more batches than the 16384
	// quads.
	std::vector<uint16_t> batchOf; // for each quad
	std::vector<Batch> batches;
	std::vector<uint16_t> indexes; // in the order of drawing
	Canvas canvas;
	std::vector<Canvas> outerCanvases;
	std::vector<Rect> outerClips;
	RefPtr<Texture> white;
	RefPtr<ShaderProgram> normal = ShaderProgram::find("ShaderPositionTextureColor"), shape = ShaderProgram::find("Shape");
	bool isDrawingShape = false;
	unsigned stencils = 0; // a bit for each that is open
	// Plain pointers that keep nothing alive, so a texture has to pass through forget() before it
	// dies.
	std::unordered_set<Texture*> drawnInto;
	bool keepsDrawn = false;
	unsigned vertexBuffer = 0, indexBuffer = 0, frameBuffer = 0;
};

Renderer& renderer() {
	static Renderer* one = new Renderer; // textures may go after everything else
	return *one;
}

Renderer::Renderer() : m_state(new State) {}

void Renderer::add(const Quad& quad, Texture* texture, Blend blend, ShaderProgram* shader) {
	State& s = *m_state;
	const Vertex* v = quad.corners;
	// With either of these destination factors, alpha 0 leaves what is there as it is. Other
	// factors may change the picture even then, so those quads stay.
	if (!(v[0].a | v[1].a | v[2].a | v[3].a) && (blend.destination == BlendFactor::OneMinusSourceAlpha || blend.destination == BlendFactor::One)) return;

	const float clipRight = m_clip.right(), clipTop = m_clip.top();
	float left = std::min(std::min(v[0].x, v[1].x), std::min(v[2].x, v[3].x)), right = std::max(std::max(v[0].x, v[1].x), std::max(v[2].x, v[3].x));
	float bottom = std::min(std::min(v[0].y, v[1].y), std::min(v[2].y, v[3].y)), top = std::max(std::max(v[0].y, v[1].y), std::max(v[2].y, v[3].y));
	// Put as a negation so that a NaN bound, for which each comparison is false, drops the quad as
	// well. Quads without an area go too.
	if (!(left < clipRight && right > m_clip.x && bottom < clipTop && top > m_clip.y && left < right && bottom < top)) return;

	// Only what a clip box cuts needs it: the rows inside a list go together with what surrounds it.
	const Size window = s.canvas.window;
	// A clip side on or beyond the window's edge cuts nothing that the window doesn't cut already.
	// With a clip from y 100 to 400 over the full width, a row from 150 to 200 gets the whole
	// window as its clip and can share a batch with quads outside the list.
	bool isCut = (left < m_clip.x && m_clip.x > 0) || (right > clipRight && clipRight < window.width) || (bottom < m_clip.y && m_clip.y > 0) || (top > clipTop && clipTop < window.height);
	const Rect clip = isCut ? m_clip : Rect({}, window);

	auto cell = [](float at, float length) { return std::clamp(int(at * kCells / length), 0, kCells - 1); };
	int firstRow = cell(std::max(bottom, m_clip.y), window.height), lastRow = cell(std::min(top, clipTop), window.height);
	// Sets the bits from the first to the last column. In a window 960 wide, x from 100 to 200
	// covers cells 3 to 6, which gives 0x78.
	uint32_t columns = (~0u << cell(std::max(left, m_clip.x), window.width)) & (~0u >> (kCells - 1 - cell(std::min(right, clipRight), window.width)));

	if (!texture && !s.white) s.white = Texture::create(1, 1, "\xff\xff\xff\xff");
	if (!texture) texture = s.white;
	// Overrides the caller's shader too, so that whatever the shape's nodes add goes into the
	// stencil the same way.
	if (s.isDrawingShape) shader = s.shape;
	if (!shader) shader = s.normal;

	// Comes before the search, as flushing empties the list that batch will point into.
	if (int(s.quads.size()) == kMostQuads) flush();
	// A quad may join an earlier batch as long as nothing drawn since then lies under it.
	Batch* batch = nullptr;
	int oldest = std::max(0, int(s.batches.size()) - kBatchesBack);
	for (int i = int(s.batches.size()) - 1; i >= oldest; --i) {
		Batch& other = s.batches[size_t(i)];
		// Tested before the overlap: quads of one batch keep their order, so this one may cover
		// those already in it.
		if (other.texture == texture && other.shader == shader && other.blend == blend && other.clip == clip) {
			batch = &other;
			break;
		}
		bool overlaps = false;
		// Cells are coarser than quads, so this may report an overlap where there is none. That
		// costs a batch but never changes the picture.
		for (int row = firstRow; row <= lastRow; ++row) overlaps |= (other.covered[row] & columns) != 0;
		if (overlaps) break;
	}
	if (!batch) {
		batch = &s.batches.emplace_back();
		batch->texture = texture;
		batch->shader = shader;
		batch->blend = blend;
		batch->clip = clip;
	}
	for (int row = firstRow; row <= lastRow; ++row) batch->covered[row] |= columns;
	++batch->count;
	s.quads.push_back(quad);
	s.batchOf.push_back(uint16_t(batch - s.batches.data()));
}

// ---- Clip boxes and stencils

void Renderer::pushClip(const Rect& windowBox) {
	// The whole former box is saved because an intersection can't be undone. Each push needs its
	// popClip().
	m_state->outerClips.push_back(m_clip);
	m_clip = m_clip.intersection(windowBox);
}

void Renderer::popClip() {
	m_clip = m_state->outerClips.back();
	m_state->outerClips.pop_back();
}

void Renderer::beginStencil(Node* shape, const Transform& parent) {
	flush();
	State& s = *m_state;
	unsigned outer = s.stencils;
	// Levels run 1, 3, 7: at the second, outer is 1, stencils is 3 and bit is 2.
	s.stencils = outer << 1 | 1; // each has a bit; one inside another needs both
	unsigned bit = s.stencils & ~outer;
	if (m_context) {
		glEnable(GL_STENCIL_TEST);
		// Clearing obeys this mask, so the bits of the outer shapes survive.
		glStencilMask(bit);
		glClear(GL_STENCIL_BUFFER_BIT);
		// Passes where all outer bits are set, and everywhere if there are none. GL_REPLACE then
		// writes 0xff through the mask, which sets just this level's bit.
		glStencilFunc(GL_EQUAL, 0xff, outer);
		glStencilOp(GL_KEEP, GL_KEEP, GL_REPLACE);
		glColorMask(false, false, false, false);
	}
	s.isDrawingShape = true;
	if (shape) shape->visit(*this, parent);
	// The shape's quads have to be drawn while colours are off and the stencil is still writable.
	flush();
	s.isDrawingShape = false;
	if (m_context) {
		glColorMask(true, true, true, true);
		// The contents are tested against the stencil but must not write to it.
		glStencilMask(0);
		glStencilFunc(GL_EQUAL, 0xff, s.stencils);
	}
}

void Renderer::endStencil() {
	flush();
	// Drops the innermost bit, 3 to 1 to 0. The bit may stay set in the buffer, as beginStencil()
	// clears it before its next use.
	m_state->stencils >>= 1;
	if (!m_context) return;
	glStencilFunc(GL_EQUAL, 0xff, m_state->stencils);
	if (!m_state->stencils) glDisable(GL_STENCIL_TEST);
}

// ---- Frames and targets

static void clear(Color color, int opacity) {
	// Colours are multiplied by their alpha, to match the blending in drawBatches().
	float alpha = float(opacity) / 255, scale = alpha / 255;
	glClearColor(float(color.r) * scale, float(color.g) * scale, float(color.b) * scale, alpha);
	// beginStencil() leaves the mask at 0, which would keep glClear() from touching the stencil.
	glStencilMask(0xff);
	glClear(GL_COLOR_BUFFER_BIT | GL_STENCIL_BUFFER_BIT);
}

void Renderer::beginFrame(Size window, Size framePixels) {
	State& s = *m_state;
	s.canvas = {nullptr, window, framePixels, {}};
	m_clip = Rect({}, window);
	m_drawCalls = m_quads = 0;
	if (!m_context) return;
	// contextWillGo() made copies in case the context was lost. Textures that still belong to the
	// current one don't need theirs; the others keep them.
	if (std::exchange(s.keepsDrawn, false))
		for (Texture* texture : s.drawnInto)
			if (texture->m_context == m_context) texture->m_pixels = {}; // the context stayed
	bindTarget();
	clear({0, 0, 0}, 255);
}

void Renderer::endFrame() { flush(); }

// Points GL at the current canvas and tells whether it can be drawn to. All texture targets share
// one framebuffer object, so the texture is attached anew each time.
bool Renderer::bindTarget() {
	const Canvas& canvas = m_state->canvas;
	glBindFramebuffer(GL_FRAMEBUFFER, canvas.texture ? m_state->frameBuffer : 0);
	glViewport(0, 0, int(canvas.pixels.width), int(canvas.pixels.height));
	if (!canvas.texture) return true;
	glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, canvas.texture->glName(), 0);
	return glCheckFramebufferStatus(GL_FRAMEBUFFER) == GL_FRAMEBUFFER_COMPLETE;
}

bool Renderer::beginTarget(Texture* texture, Color color, int opacity) {
	// What is queued still belongs to the former canvas.
	flush();
	State& s = *m_state;
	s.canvas.clip = m_clip;
	s.outerCanvases.push_back(s.canvas);
	s.canvas = {texture, texture->size(), {float(texture->m_storedWidth), float(texture->m_storedHeight)}, {}};
	m_clip = Rect({}, texture->size());
	// A copy in memory would no longer match once the texture is drawn into.
	texture->m_pixels = {};
	if (!m_context) return true;
	s.drawnInto.insert(texture);
	if (!Check(bindTarget())) {
		// Restores the former canvas, so after false the caller must not call endTarget() itself.
		endTarget();
		return false;
	}
	clear(color, opacity);
	return true;
}

void Renderer::endTarget() {
	// Has to run before the canvas changes, or the last quads would land in the outer one.
	flush();
	State& s = *m_state;
	s.canvas = std::move(s.outerCanvases.back());
	s.outerCanvases.pop_back();
	m_clip = s.canvas.clip;
	if (m_context) bindTarget();
}

static unsigned factor(BlendFactor factor) {
	switch (factor) {
	case BlendFactor::Zero: return GL_ZERO;
	case BlendFactor::One: return GL_ONE;
	case BlendFactor::SourceAlpha: return GL_SRC_ALPHA;
	case BlendFactor::OneMinusSourceAlpha: return GL_ONE_MINUS_SRC_ALPHA;
	case BlendFactor::DestinationAlpha: return GL_DST_ALPHA;
	case BlendFactor::OneMinusDestinationAlpha: return GL_ONE_MINUS_DST_ALPHA;
	case BlendFactor::DestinationColor: return GL_DST_COLOR;
	}
	return GL_ONE;
}

// A counting sort: each batch gets a run of slots as long as its count, then each quad's indexes
// go to the next free slot of its batch. Within a batch the order of adding is kept, and the
// vertices themselves don't move.
void Renderer::flush() {
	State& s = *m_state;
	if (s.quads.empty()) return;
	m_drawCalls += int(s.batches.size());
	m_quads += int(s.quads.size());

	int end = 0;
	for (Batch& batch : s.batches) {
		// Batches of 2 and 3 quads start at slots 0 and 2, and end at 2 and 5 once the loop below
		// is through.
		batch.end = end;
		end += batch.count;
	}
	s.indexes.resize(s.quads.size() * 6);
	for (size_t i = 0; i < s.quads.size(); ++i) {
		uint16_t* index = &s.indexes[size_t(s.batches[s.batchOf[i]].end++) * 6];
		// Two triangles that share the edge from corner 1 to corner 2, both wound the same way.
		for (int corner : {0, 1, 2, 1, 3, 2}) *index++ = uint16_t(int(i) * 4 + corner);
	}
	if (m_context) drawBatches();
	s.quads.clear();
	s.batchOf.clear();
	// Also lets go of the textures and shaders that the batches held until they were drawn.
	s.batches.clear();
}

void Renderer::drawBatches() {
	State& s = *m_state;
	const Size window = s.canvas.window, pixels = s.canvas.pixels;
	glBindBuffer(GL_ARRAY_BUFFER, s.vertexBuffer);
	glBufferData(GL_ARRAY_BUFFER, GLsizeiptr(s.quads.size() * sizeof(Quad)), s.quads.data(), GL_STREAM_DRAW);
	glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, s.indexBuffer);
	glBufferData(GL_ELEMENT_ARRAY_BUFFER, GLsizeiptr(s.indexes.size() * sizeof(uint16_t)), s.indexes.data(), GL_STREAM_DRAW);
	auto attribute = [](unsigned index, int count, unsigned type, bool normalized, size_t offset) {
		glEnableVertexAttribArray(index);
		glVertexAttribPointer(index, count, type, normalized, sizeof(Vertex), reinterpret_cast<const void*>(offset));
	};
	// The attribute numbers 0, 1 and 2 have to agree with those the shaders use for position,
	// colour and texture coordinates.
	attribute(0, 2, GL_FLOAT, false, offsetof(Vertex, x));
	attribute(1, 4, GL_UNSIGNED_BYTE, true, offsetof(Vertex, r));
	attribute(2, 2, GL_FLOAT, false, offsetof(Vertex, u));
	glEnable(GL_BLEND);

	for (const Batch& batch : s.batches) {
		if (!batch.shader->use(window)) continue;
		glBindTexture(GL_TEXTURE_2D, batch.texture->glName());
		// The colours already carry their alpha here, so multiplying by it again would darken soft
		// edges.
		BlendFactor source = batch.blend.source == BlendFactor::SourceAlpha ? BlendFactor::One : batch.blend.source;
		glBlendFunc(factor(source), factor(batch.blend.destination));
		if (batch.clip == Rect({}, window)) {
			glDisable(GL_SCISSOR_TEST);
		} else {
			// Edges are rounded rather than widths, so boxes that touch still touch in pixels. At
			// 960 units to 1440 pixels, an edge at 101 becomes 152 for both neighbours.
			auto pixel = [](float at, float length, float pixels) { return int(std::lround(at * pixels / length)); };
			int left = pixel(batch.clip.x, window.width, pixels.width), right = pixel(batch.clip.right(), window.width, pixels.width);
			int bottom = pixel(batch.clip.y, window.height, pixels.height), top = pixel(batch.clip.top(), window.height, pixels.height);
			glEnable(GL_SCISSOR_TEST);
			glScissor(left, bottom, right - left, top - bottom);
		}
		// The offset is in bytes: 3 quads ending at slot 5 start at slot 2, which is 2 * 6 * 2 =
		// 24.
		glDrawElements(GL_TRIANGLES, batch.count * 6, GL_UNSIGNED_SHORT, reinterpret_cast<const void*>(size_t(batch.end - batch.count) * 6 * sizeof(uint16_t)));
	}
	glDisable(GL_SCISSOR_TEST); // it would also cut what is cleared
}

// ---- The context

void Renderer::contextCreated() {
	static int contexts = 0;
	State& s = *m_state;
	// Numbers start at 1, so 0 can stand for no context, and a texture made in an earlier context
	// can be told by its number.
	m_context = ++contexts;
	glGenBuffers(1, &s.vertexBuffer);
	glGenBuffers(1, &s.indexBuffer);
	glGenFramebuffers(1, &s.frameBuffer);
}

// Has to run while the context is still current, as it reads from it.
void Renderer::contextWillGo() {
	State& s = *m_state;
	if (!m_context) return;
	s.keepsDrawn = true;
	for (Texture* texture : s.drawnInto) {
		// The canvas is borrowed so that bindTarget() attaches each texture in turn; it is set
		// back to the screen below.
		s.canvas.texture = texture;
		if (texture->m_context != m_context || !bindTarget()) continue;
		texture->m_pixels.resize(size_t(texture->m_storedWidth) * size_t(texture->m_storedHeight) * 4);
		glReadPixels(0, 0, texture->m_storedWidth, texture->m_storedHeight, GL_RGBA, GL_UNSIGNED_BYTE, texture->m_pixels.data());
	}
	s.canvas.texture = nullptr;
	bindTarget();
}

// From here on GL calls are skipped, while quads are still collected and counted.
void Renderer::contextGone() { m_context = 0; }

void Renderer::forget(Texture* texture) {
	m_state->drawnInto.erase(texture);
	// In another context the same name could belong to a different texture, so it is deleted only
	// in its own.
	if (texture->m_context && texture->m_context == m_context) glDeleteTextures(1, &texture->m_glName);
}

Bitmap readFrame() {
	if (!renderer().context()) return {};
	int area[4] = {}; // of the last frame
	// The size comes from the viewport that bindTarget() set last.
	glGetIntegerv(GL_VIEWPORT, area);
	Bitmap frame{area[2], area[3], std::string(size_t(area[2]) * size_t(area[3]) * 4, '\0')};
	glPixelStorei(GL_PACK_ALIGNMENT, 1);
	glReadPixels(0, 0, frame.width, frame.height, GL_RGBA, GL_UNSIGNED_BYTE, frame.pixels.data());
	// GL's rows come from the bottom up; what shows through the window isn't part of the picture.
	size_t row = size_t(frame.width) * 4;
	// Of 4 rows, 0 changes places with 3 and 1 with 2; with an odd number the middle row stays.
	for (size_t top = 0, bottom = size_t(frame.height) - 1; top < bottom; ++top, --bottom)
		std::swap_ranges(&frame.pixels[top * row], &frame.pixels[top * row] + row, &frame.pixels[bottom * row]);
	for (size_t i = 3; i < frame.pixels.size(); i += 4) frame.pixels[i] = '\xff';
	return frame;
}

}
