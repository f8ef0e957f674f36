#pragma once
#include "engine/Transform.h"
#include <cstdint>
#include <string>

namespace engine {

class Node;
class ShaderProgram;
class Texture;

struct Vertex {
	float x, y, u, v;
	uint8_t r, g, b, a;
};
struct Quad {
	Vertex corners[4]; // lower left, lower right, upper left, upper right
};

enum class BlendFactor : uint8_t { Zero,
	One,
	SourceAlpha,
	OneMinusSourceAlpha,
	DestinationAlpha,
	OneMinusDestinationAlpha,
	DestinationColor };
struct Blend {
	BlendFactor source = BlendFactor::SourceAlpha, destination = BlendFactor::OneMinusSourceAlpha;
	bool operator==(const Blend& o) const { return source == o.source && destination == o.destination; }
	bool operator!=(const Blend& o) const { return !(*this == o); }
};

// Collects a frame's quads and draws them in batches of one texture, blend, shader and clip box.
// Filling works without a GL context; flush then draws nothing.
class Renderer {
public:
	void add(const Quad& quad, Texture* texture, Blend blend = {}, ShaderProgram* shader = nullptr);
	// A picture's rectangle placed by `world`. Texture coordinates count from 0 to 1, from the top left.
	void addRect(const Transform& world, const Rect& place, const Rect& texturePart, Texture* texture, Color color, int opacity, Blend blend = {}, ShaderProgram* shader = nullptr);
	bool isOutside(const Rect& windowBox) const; // nothing of it would be seen

	void pushClip(const Rect& windowBox); // nested boxes intersect
	void popClip();
	const Rect& clip() const { return m_clip; }
	void beginStencil(Node* shape, const Transform& parent); // only where the shape has drawn
	void endStencil();

	void beginFrame(Size window, Size framePixels);
	void endFrame();
	int drawCalls() const { return m_drawCalls; } // of the last frame
	int quads() const { return m_quads; }

	Renderer();
	~Renderer();

private:
	friend class RenderTexture;
	struct State;
	State* m_state;
	Rect m_clip;
	int m_drawCalls = 0, m_quads = 0;
};

Renderer& renderer();

// What was drawn last, rows from top to bottom, 4 bytes (RGBA) a pixel. Empty without a GL context.
std::string readFrame(int& width, int& height);
bool savePng(const std::string& path, const std::string& rgba, int width, int height);

}
