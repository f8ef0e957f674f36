/*
 * Collects quads and draws them in few GL calls without changing what is seen. add() drops what is
 * invisible, picks a clip box and a batch, and moves the texture coordinates to the texture's
 * place on its page; flush() sorts the indexes by batch and draws. Stencils, targets and the end
 * of a frame flush first, since pending quads belong to the state before them. Clip boxes,
 * stencils and targets nest, so each has to be closed in reverse order. Without a context number
 * the bookkeeping goes on and the GL calls are left out.
 */
#include "engine/draw/Renderer.h"
#include "engine/Log.h"
#include "engine/Node.h"
#include "engine/draw/Bitmap.h"
#include "engine/draw/Shader.h"
#include "engine/draw/Texture.h"
#include <GLES2/gl2.h>
#include <algorithm>
#include <cmath>
#include <cstring>
#include <unordered_set>

namespace engine {

// Four corners each make 65536 vertices, numbered 0 to 65535.
static const int kMostQuads = 16384; // 16-bit indexes reach no further
// A row's columns are the bits of one uint32_t, so more than 32 would need another type in Cells
// and Batch.
static const int kCells = 32; // of the grid that tells what may overlap, each way
static const int kBatchesBack = 32; // as far a quad looks for a batch to join

Quad::Quad(const Transform& world, const Rect& place, const Rect& part, Color color, int opacity) {
	const auto [r, g, b] = color;
	const uint8_t a = uint8_t(opacity);
	// One transformed corner and two edge vectors give all four corners. Places count upwards but
	// a picture's rows downwards, so the lower corners get the bottom of `part`.
	const Point corner = world.apply(place.origin());
	const float rightX = world.a * place.width, rightY = world.b * place.width, upX = world.c * place.height, upY = world.d * place.height;
	const float right = part.x + part.width, bottom = part.y + part.height;
	corners[0] = {corner.x, corner.y, part.x, bottom, r, g, b, a};
	corners[1] = {corner.x + rightX, corner.y + rightY, right, bottom, r, g, b, a};
	corners[2] = {corner.x + upX, corner.y + upY, part.x, part.y, r, g, b, a};
	corners[3] = {corner.x + rightX + upX, corner.y + rightY + upY, right, part.y, r, g, b, a};
}

namespace {

// Which cells of the window a box touches.
struct Cells {
	int first, last; // rows
	uint32_t columns;
};

// Quads that go into one draw call. `covered` gathers the cells of all of them, so it may report
// an overlap where there is none, but not miss one.
struct Batch {
	RefPtr<TexturePage> page;
	RefPtr<ShaderProgram> shader;
	Blend blend;
	Rect clip;
	int count = 0, end = 0;
	uint32_t covered[kCells] = {}; // a row each

	bool covers(const Cells& cells) const {
		for (int row = cells.first; row <= cells.last; ++row)
			if (covered[row] & cells.columns) return true;
		return false;
	}
	void cover(const Cells& cells) {
		for (int row = cells.first; row <= cells.last; ++row) covered[row] |= cells.columns;
	}
};

// What is drawn on.
struct Canvas {
	RefPtr<Texture> texture; // null for the screen
	Size window;
	RefPtr<TexturePage> page; // null for the screen
	int x = 0, y = 0, width = 0, height = 0; // pixels of it
	Rect clip; // where it was left
};

}

struct Renderer::State {
	std::vector<Quad> quads; // in the order of adding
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
	// Textures whose picture is only on the GPU. beginTarget() enters them, contextWillGo() reads
	// them back.
	std::unordered_set<Texture*> drawnInto;
	// Set once contextWillGo() has made copies, until the next frame with a context decides
	// whether they are still needed.
	bool keepsDrawn = false;
	RefPtr<TexturePage> scratch = RefPtr<TexturePage>::adopt(new TexturePage(256, 64)); // for what goes to a shared page: that one may hold what is being drawn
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
	// With an alpha of 0 the source adds nothing, and these two factors then leave the canvas as
	// it is. Others, such as Zero, would still change it.
	if (!(v[0].a | v[1].a | v[2].a | v[3].a) && (blend.destination == BlendFactor::OneMinusSourceAlpha || blend.destination == BlendFactor::One)) return;

	float left = std::min(std::min(v[0].x, v[1].x), std::min(v[2].x, v[3].x)), right = std::max(std::max(v[0].x, v[1].x), std::max(v[2].x, v[3].x));
	float bottom = std::min(std::min(v[0].y, v[1].y), std::min(v[2].y, v[3].y)), top = std::max(std::max(v[0].y, v[1].y), std::max(v[2].y, v[3].y));
	const float clipLeft = m_clip.x, clipRight = m_clip.right(), clipBottom = m_clip.y, clipTop = m_clip.top();
	if (!(left < clipRight && right > clipLeft && bottom < clipTop && top > clipBottom && left < right && bottom < top)) return;

	// Only what a clip box cuts needs it: the rows inside a list go together with what surrounds it.
	const Size window = s.canvas.window;
	// A clip edge on the window's own edge cuts nothing. With a clip from 100 to 500 across, a
	// quad from 120 to 300 gets the whole window as its box and may share a batch with quads
	// outside the list; one from 80 to 300 keeps the clip.
	bool isCut = (left < clipLeft && clipLeft > 0) || (right > clipRight && clipRight < window.width) || (bottom < clipBottom && clipBottom > 0) || (top > clipTop && clipTop < window.height);
	const Rect clip = isCut ? m_clip : Rect({}, window);

	// A box that ends at the window's far edge would come out as cell 32; the min puts it into the
	// last one, 31.
	auto cell = [](float at, float perPoint) { return std::min(int(at * perPoint), kCells - 1); };
	const float acrossPerPoint = kCells / window.width, upPerPoint = kCells / window.height;
	const int firstColumn = cell(std::max(left, clipLeft), acrossPerPoint), lastColumn = cell(std::min(right, clipRight), acrossPerPoint);
	// For columns 3 to 5 the first mask keeps bits 3 and up and the second bits 0 to 5, together
	// 0x38.
	const Cells cells{cell(std::max(bottom, clipBottom), upPerPoint), cell(std::min(top, clipTop), upPerPoint), (~0u << firstColumn) & (~0u >> (kCells - 1 - lastColumn))};

	// White times the quad's colour is that colour, so plain rectangles take the same path as
	// pictures.
	if (!texture && !s.white) s.white = Texture::create(1, 1, "\xff\xff\xff\xff");
	if (!texture) texture = s.white;
	if (m_context && texture->m_context != m_context && !texture->fetch(s.outerCanvases.empty())) return; // what is drawn into a texture is drawn only once
	// A stencil's shape needs the shader that discards unseen pixels, whatever its nodes ask for.
	if (s.isDrawingShape) shader = s.shape;
	if (!shader) shader = s.normal;

	// Must come before a batch is chosen, as flushing empties the list that `batch` counts in.
	if (int(s.quads.size()) == kMostQuads) flush();
	// It joins the earliest batch of its kind after which nothing was drawn that lies under it.
	TexturePage* page = texture->m_place.page;
	int batch = -1;
	const int count = int(s.batches.size());
	// Goes back from the newest batch and stops at the first that shares a cell with the quad,
	// since joining an earlier one would put the quad underneath. With a text batch and then an
	// icon batch, new text that touches no icon's cell joins the first; otherwise it opens a
	// third. The covering batch itself may still be joined, because a batch keeps the order of
	// adding.
	for (int i = count - 1; i >= std::max(0, count - kBatchesBack); --i) {
		const Batch& other = s.batches[size_t(i)];
		if (other.page == page && other.shader == shader && other.blend == blend && other.clip == clip) batch = i;
		if (other.covers(cells)) break;
	}
	if (batch < 0) {
		batch = count;
		s.batches.emplace_back();
		s.batches.back().page = page;
		s.batches.back().shader = shader;
		s.batches.back().blend = blend;
		s.batches.back().clip = clip;
	}
	s.batches[size_t(batch)].cover(cells);
	++s.batches[size_t(batch)].count;
	s.batchOf.push_back(uint16_t(batch));

	s.quads.push_back(quad);
	const Rect& part = texture->m_place.part;
	// From the texture's own 0 to 1 to its part of the page: with part.x 0.25 and part.width 0.5,
	// a u of 1 becomes 0.75.
	for (int i = 0; i < 4; ++i) {
		Vertex& corner = s.quads.back().corners[i];
		corner.u = part.x + v[i].u * part.width;
		corner.v = part.y + v[i].v * part.height;
	}
}

// ---- Clip boxes and stencils

void Renderer::pushClip(const Rect& windowBox) {
	// An intersection can't be undone, so the old box is kept. No flush is needed, as batches
	// carry their own clip.
	m_state->outerClips.push_back(m_clip);
	m_clip = m_clip.intersection(windowBox);
}

void Renderer::popClip() {
	// Needs a pushClip() before it, since back() of an empty vector is undefined.
	m_clip = m_state->outerClips.back();
	m_state->outerClips.pop_back();
}

void Renderer::beginStencil(Node* shape, const Transform& parent) {
	flush();
	State& s = *m_state;
	unsigned outer = s.stencils;
	// With one stencil open, outer is 1, this gives 3, and the new bit is 2.
	s.stencils = outer << 1 | 1; // each has a bit; one inside another needs both
	unsigned bit = s.stencils & ~outer;
	if (m_context) {
		glEnable(GL_STENCIL_TEST);
		// The mask holds for the clear and for what the shape writes, so the bits of outer
		// stencils survive.
		glStencilMask(bit);
		glClear(GL_STENCIL_BUFFER_BIT);
		// Compared under the mask `outer`, a pixel passes where all outer bits are set, and
		// GL_REPLACE then sets the new bit there. With no outer stencil every pixel passes.
		glStencilFunc(GL_EQUAL, 0xff, outer);
		glStencilOp(GL_KEEP, GL_KEEP, GL_REPLACE);
		glColorMask(false, false, false, false);
	}
	s.isDrawingShape = true;
	if (shape) shape->visit(*this, parent);
	// The shape's quads have to be drawn while colours are masked off and the new bit can be
	// written.
	flush();
	s.isDrawingShape = false;
	if (m_context) {
		glColorMask(true, true, true, true);
		// GL_REPLACE stays set, so only this mask keeps the content from writing to the stencil.
		glStencilMask(0);
		glStencilFunc(GL_EQUAL, 0xff, s.stencils);
	}
}

void Renderer::endStencil() {
	// The content must be drawn while its bit is still tested. The shift then drops that bit: 3
	// becomes 1 again, and 0 ends the test.
	flush();
	m_state->stencils >>= 1;
	if (!m_context) return;
	glStencilFunc(GL_EQUAL, 0xff, m_state->stencils);
	if (!m_state->stencils) glDisable(GL_STENCIL_TEST);
}

// ---- Frames and targets

static void clear(Color color, int opacity) {
	// The canvas holds colours multiplied by alpha, so the fill is too: a red of 255 at opacity
	// 128 becomes about 0.5.
	float alpha = float(opacity) / 255, scale = alpha / 255;
	glClearColor(float(color.r) * scale, float(color.g) * scale, float(color.b) * scale, alpha);
	// A clear obeys the stencil mask, which beginStencil() leaves at 0.
	glStencilMask(0xff);
	glClear(GL_COLOR_BUFFER_BIT | GL_STENCIL_BUFFER_BIT);
}

void Renderer::beginFrame(Size window, Size framePixels, Point corner) {
	State& s = *m_state;
	s.canvas = {nullptr, window, nullptr, int(corner.x), int(corner.y), int(std::lround(framePixels.width)), int(std::lround(framePixels.height)), {}};
	m_clip = Rect({}, window);
	m_drawCalls = m_quads = 0;
	if (!m_context) return;
	// The copies were made in case the context got lost. If its number is still the same, the
	// pictures are on the GPU and the copies can go.
	if (std::exchange(s.keepsDrawn, false))
		for (Texture* texture : s.drawnInto)
			if (texture->m_context == m_context) std::string().swap(texture->m_pixels); // the context stayed
	textures().uploadArrived();
	bindCanvas();
	// A clear isn't bound by the viewport, so it also reaches what is beside the frame.
	clear({0, 0, 0}, 255);
}

void Renderer::endFrame() { flush(); }

bool Renderer::bindCanvas() {
	const Canvas& canvas = m_state->canvas;
	glBindFramebuffer(GL_FRAMEBUFFER, canvas.page ? m_state->frameBuffer : 0);
	glViewport(canvas.x, canvas.y, canvas.width, canvas.height);
	if (!canvas.page) return true;
	// One framebuffer serves all pages: the canvas's page is attached at each bind, and GL then
	// tells whether it can be drawn into.
	glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, canvas.page->glName(), 0);
	return glCheckFramebufferStatus(GL_FRAMEBUFFER) == GL_FRAMEBUFFER_COMPLETE;
}

bool Renderer::beginTarget(Texture* texture, Color color, int opacity) {
	flush();
	State& s = *m_state;
	const PagePlace& place = texture->m_place;
	const int border = place.border();
	RefPtr<TexturePage> page = place.page;
	if (place.isShared()) {
		const int width = place.width + 2, height = place.height + 2;
		// The picture gets a pixel of border on each side, hence the 2. A new scratch page is at
		// least as large as the old one: 100 by 88 turns 256 by 64 into 256 by 90.
		if (s.scratch->width() < width || s.scratch->height() < height || s.scratch->refCount() > 1) // in use by an outer target
			s.scratch = RefPtr<TexturePage>::adopt(new TexturePage(std::max(width, s.scratch->width()), std::max(height, s.scratch->height())));
		page = s.scratch;
	}
	// The clip box goes along with the outer canvas, for leaveCanvas() to bring back.
	s.canvas.clip = m_clip;
	s.outerCanvases.push_back(s.canvas);
	s.canvas = {texture, texture->size(), page, border, border, place.width, place.height, {}};
	m_clip = Rect({}, texture->size());
	// Old pixels no longer match what is about to be drawn. Taking on the present context keeps
	// add() from fetching the texture.
	std::string().swap(texture->m_pixels);
	texture->m_context = m_context;
	if (!m_context) return true;
	s.drawnInto.insert(texture);
	if (Check(bindCanvas())) {
		clear(color, opacity);
		return true;
	}
	// The outer canvas is back already, so endTarget() mustn't follow a false result.
	leaveCanvas();
	return false;
}

void Renderer::endTarget() {
	flush();
	State& s = *m_state;
	const PagePlace& place = s.canvas.texture->m_place;
	if (m_context && place.isShared()) {
		glBindTexture(GL_TEXTURE_2D, place.page->glName());
		// Copies from the framebuffer, where the scratch page is still attached, so it has to come
		// before leaveCanvas(). The place is that of the picture itself; its border begins one
		// pixel earlier.
		glCopyTexSubImage2D(GL_TEXTURE_2D, 0, place.x - 1, place.y - 1, 0, 0, place.width + 2, place.height + 2);
	}
	leaveCanvas();
}

void Renderer::leaveCanvas() {
	State& s = *m_state;
	s.canvas = s.outerCanvases.back();
	s.outerCanvases.pop_back();
	m_clip = s.canvas.clip;
	if (m_context) bindCanvas();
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

void Renderer::flush() {
	State& s = *m_state;
	if (s.quads.empty()) return;
	m_drawCalls += int(s.batches.size());
	m_quads += int(s.quads.size());

	// Each batch gets a range of its own, and each quad takes the next free slot in it, which
	// keeps the order of adding. With counts of 2 and 1 the ends start at 0 and 2 and finish at 2
	// and 3.
	int end = 0;
	for (Batch& batch : s.batches) {
		batch.end = end;
		end += batch.count;
	}
	s.indexes.resize(s.quads.size() * 6);
	for (size_t i = 0; i < s.quads.size(); ++i) {
		uint16_t* index = &s.indexes[size_t(s.batches[s.batchOf[i]].end++) * 6];
		// Two triangles that share the diagonal from lower right to upper left. The last possible
		// quad, 16383, reaches index 65535.
		for (int corner : {0, 1, 2, 1, 3, 2}) *index++ = uint16_t(int(i) * 4 + corner);
	}
	if (m_context) drawBatches();
	s.quads.clear();
	s.batchOf.clear();
	s.batches.clear();
}

void Renderer::drawBatches() {
	State& s = *m_state;
	const Canvas& canvas = s.canvas;
	const Size window = canvas.window;
	glBindBuffer(GL_ARRAY_BUFFER, s.vertexBuffer);
	glBufferData(GL_ARRAY_BUFFER, GLsizeiptr(s.quads.size() * sizeof(Quad)), s.quads.data(), GL_STREAM_DRAW);
	glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, s.indexBuffer);
	glBufferData(GL_ELEMENT_ARRAY_BUFFER, GLsizeiptr(s.indexes.size() * sizeof(uint16_t)), s.indexes.data(), GL_STREAM_DRAW);
	// Offsets count within the vertex buffer bound above, and the indexes are those that
	// ShaderProgram::build() gives to the attributes.
	auto attribute = [](unsigned index, int count, unsigned type, bool normalized, size_t offset) {
		glEnableVertexAttribArray(index);
		glVertexAttribPointer(index, count, type, normalized, sizeof(Vertex), reinterpret_cast<const void*>(offset));
	};
	attribute(0, 2, GL_FLOAT, false, offsetof(Vertex, x));
	attribute(1, 4, GL_UNSIGNED_BYTE, true, offsetof(Vertex, r));
	attribute(2, 2, GL_FLOAT, false, offsetof(Vertex, u));
	glEnable(GL_BLEND);

	for (const Batch& batch : s.batches) {
		if (!batch.shader->use(window)) continue;
		glBindTexture(GL_TEXTURE_2D, batch.page->glName());
		// SourceAlpha would apply alpha a second time: white at half opacity would add 0.25
		// instead of 0.5.
		BlendFactor source = batch.blend.source == BlendFactor::SourceAlpha ? BlendFactor::One : batch.blend.source;
		glBlendFunc(factor(source), factor(batch.blend.destination));
		if (batch.clip == Rect({}, window)) {
			glDisable(GL_SCISSOR_TEST);
		} else {
			// Edges are rounded, not sizes, so boxes that touch in points touch in pixels. With
			// 960 points on 1440 pixels, 101 to 200 becomes 152 to 300.
			auto pixel = [](float at, float length, int pixels) { return int(std::lround(at * float(pixels) / length)); };
			int left = pixel(batch.clip.x, window.width, canvas.width), right = pixel(batch.clip.right(), window.width, canvas.width);
			int bottom = pixel(batch.clip.y, window.height, canvas.height), top = pixel(batch.clip.top(), window.height, canvas.height);
			glEnable(GL_SCISSOR_TEST);
			glScissor(canvas.x + left, canvas.y + bottom, right - left, top - bottom);
		}
		// After flush() `end` stands behind the batch, so end - count is its first quad. Starting
		// at quad 2 means byte 24: 2 quads of 6 indexes of 2 bytes.
		glDrawElements(GL_TRIANGLES, batch.count * 6, GL_UNSIGNED_SHORT, reinterpret_cast<const void*>(size_t(batch.end - batch.count) * 6 * sizeof(uint16_t)));
	}
	glDisable(GL_SCISSOR_TEST); // it would also cut what is cleared
}

// ---- The context

void Renderer::contextCreated() {
	static int contexts = 0;
	State& s = *m_state;
	// Numbers aren't used twice, so textures and programs can tell that their GL names come from
	// an earlier context.
	m_context = ++contexts;
	glGenBuffers(1, &s.vertexBuffer);
	glGenBuffers(1, &s.indexBuffer);
	glGenFramebuffers(1, &s.frameBuffer);
}

void Renderer::contextWillGo() {
	State& s = *m_state;
	if (!m_context) return;
	textures().stopReading();
	s.keepsDrawn = true;
	for (Texture* texture : s.drawnInto) {
		if (texture->m_context != m_context) continue;
		const PagePlace& place = texture->m_place;
		// The canvas is borrowed to attach each page in turn and ends up on the screen, so no
		// target may be open here.
		s.canvas.page = place.page;
		if (!bindCanvas()) continue;
		texture->m_pixels.resize(place.pixels() * 4);
		const int border = place.border();
		glReadPixels(place.x - border, place.y - border, place.width + 2 * border, place.height + 2 * border, GL_RGBA, GL_UNSIGNED_BYTE, texture->m_pixels.data());
	}
	s.canvas.page = nullptr;
	bindCanvas();
}

void Renderer::contextGone() { m_context = 0; }

void Renderer::forget(Texture* texture) {
	// The set holds plain pointers, so a texture has to be out of it before it goes.
	m_state->drawnInto.erase(texture);
	// Its place may go to another picture before the quads that show it are drawn.
	for (const Batch& batch : m_state->batches)
		if (batch.page == texture->m_place.page) return flush();
}

Bitmap readFrame() {
	if (!renderer().context()) return {};
	int area[4] = {}; // of the last frame
	glGetIntegerv(GL_VIEWPORT, area);
	Bitmap frame{area[2], area[3], std::string(size_t(area[2]) * size_t(area[3]) * 4, '\0')};
	glPixelStorei(GL_PACK_ALIGNMENT, 1);
	glReadPixels(area[0], area[1], frame.width, frame.height, GL_RGBA, GL_UNSIGNED_BYTE, frame.pixels.data());
	// GL's rows come from the bottom up; what shows through the window isn't part of the picture.
	size_t row = size_t(frame.width) * 4;
	// Swaps rows from both ends towards the middle; with an odd height the middle one stays.
	for (size_t top = 0, bottom = size_t(frame.height) - 1; top < bottom; ++top, --bottom)
		std::swap_ranges(&frame.pixels[top * row], &frame.pixels[top * row] + row, &frame.pixels[bottom * row]);
	for (size_t i = 3; i < frame.pixels.size(); i += 4) frame.pixels[i] = '\xff';
	return frame;
}

}
