#pragma once
#include "engine/draw/Transform.h"
#include <cstdint>

namespace engine {

struct Bitmap;
class Node;
class ShaderProgram;
class Texture;

struct Vertex {
	float x, y, u, v;
	uint8_t r, g, b, a;
};
struct Quad {
	Vertex corners[4]; // lower left, lower right, upper left, upper right
	// A picture's rectangle placed by `world`. Texture coordinates count from 0 to 1, from the top left.
	Quad(const Transform& world, const Rect& place, const Rect& texturePart, Color color, int opacity);
};

enum class BlendFactor : uint8_t {
	Zero,
	One,
	SourceAlpha,
	OneMinusSourceAlpha,
	DestinationAlpha,
	OneMinusDestinationAlpha,
	DestinationColor
};
// Colours arrive multiplied by their alpha: as the source's factor, One does the same as SourceAlpha.
struct Blend {
	BlendFactor source = BlendFactor::SourceAlpha, destination = BlendFactor::OneMinusSourceAlpha;
	bool operator==(const Blend& o) const { return source == o.source && destination == o.destination; }
	bool operator!=(const Blend& o) const { return !(*this == o); }
};

// Collects a frame's quads and draws them in batches of one texture, blend, shader and clip box. What would be seen is
// as if each were drawn at once. Works without a GL context too, up to the GL calls.
class Renderer {
public:
	// Without a texture it is filled with its colour.
	void add(const Quad& quad, Texture* texture, Blend blend = {}, ShaderProgram* shader = nullptr);
	void addRect(const Transform& world, const Rect& place, const Rect& texturePart, Texture* texture, Color color, int opacity, Blend blend = {}, ShaderProgram* shader = nullptr) {
		add(Quad(world, place, texturePart, color, opacity), texture, blend, shader);
	}
	bool isOutside(const Rect& windowBox) const { return !m_clip.overlaps(windowBox); } // nothing of it would be seen

	void pushClip(const Rect& windowBox); // nested boxes intersect
	void popClip();
	const Rect& clip() const { return m_clip; }
	void beginStencil(Node* shape, const Transform& parent); // only where the shape has drawn
	void endStencil();

	void beginFrame(Size window, Size framePixels, Point corner = {}); // what is beside the frame becomes black
	void endFrame();
	void flush(); // draws what was added so far
	int drawCalls() const { return m_drawCalls; } // of the last frame
	int quads() const { return m_quads; }

	// Draws into a texture, in its pixels, until endTarget(). Its rows stand upside down then.
	bool beginTarget(Texture* texture, Color color, int opacity); // false when the GPU can't
	void endTarget();

	// For the host. Phones take the GL context away while the app is in the background.
	void contextCreated(); // a new one is current
	void contextWillGo(); // the app leaves the screen: keeps what was drawn into textures
	void contextGone();
	int context() const { return m_context; } // each has its number, 0 is none

	Renderer();

private:
	friend class Texture;
	struct State;
	void drawBatches();
	bool bindCanvas();
	void leaveCanvas();
	void forget(Texture* texture);

	State* m_state;
	Rect m_clip;
	int m_drawCalls = 0, m_quads = 0;
	int m_context = 0;
};

Renderer& renderer();

// What was drawn last. Empty without a GL context.
Bitmap readFrame();

}
