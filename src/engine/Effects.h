#pragma once
#include "engine/Action.h"
#include "engine/Sprite.h"

// What few screens draw with.
namespace engine {

// A picture shown by percentage: a bar that grows from `midpoint` along `change`, or a pie that begins at the top.
class Progress : public Node {
public:
	static Progress* create(Sprite* picture);
	using Node::init;
	bool init(Sprite* picture);
	void setBar(Point midpoint, Point change); // such as (0, 0), (1, 0): from the left
	void setRadial(bool reversed); // else it grows clockwise
	float percent() const { return m_percent; }
	void setPercent(float percent); // clamped to 0..100
	Sprite* picture() const { return m_picture; }
	void setOpacity(int opacity) override;
	void setColor(Color color) override;
	void setGrey(bool grey) override { m_picture->setGrey(grey); }
	void draw(Renderer& renderer, const Transform& world) override;

private:
	RefPtr<Sprite> m_picture;
	Point m_midpoint, m_change{1, 0};
	float m_percent = 0;
	bool m_radial = false, m_reversed = false;
};

// Draws nodes into a picture, which then is a node of its own, placed by its middle.
// As another sprite's texture the picture stands upside down.
class RenderTexture : public Node {
public:
	static RenderTexture* create(int width, int height); // null when it can't be made
	using Node::init;
	bool init(int width, int height);
	void begin(Color color = {0, 0, 0}, int opacity = 0); // clears
	void add(Node* node); // as placed in this node's space
	void end();
	Texture* texture() const { return m_texture; }
	void draw(Renderer& renderer, const Transform& world) override;

private:
	RefPtr<Texture> m_texture;
	bool m_isOpen = false;
};

// Thick segments with round ends.
class DrawNode : public Node {
public:
	static DrawNode* create();
	void addSegment(Point from, Point to, float radius, Color color, int opacity = 255);
	void clear() { m_segments.clear(); }
	void draw(Renderer& renderer, const Transform& world) override;

private:
	struct Segment {
		Point from, to;
		float radius;
		Color color;
		int opacity;
	};
	std::vector<Segment> m_segments;
};

// Colours have four parts (RGBA) from 0 to 1; what is above counts as 1. A spread is the most that a value may differ by.
struct ParticleStyle {
	int count = 120; // at the same time
	float duration = -1; // of the emitter; below 0: for ever
	float life = 1, lifeSpread = 0;
	float startSize = 10, startSizeSpread = 0, endSize = -1, endSizeSpread = 0; // below 0: as it began
	float speed = 0, speedSpread = 0;
	float angle = 90, angleSpread = 0; // 90 is up
	Point spread; // of the place where they begin
	Point gravity;
	float outwards = 0, sideways = 0; // acceleration, as seen from that place
	float startColor[4] = {1, 1, 1, 1}, startColorSpread[4] = {};
	float endColor[4] = {1, 1, 1, 0}, endColorSpread[4] = {};
	bool additive = false;
};

// An emitter. What it has sent out stays behind when it moves.
class Particles : public Node {
public:
	static Particles* create(const ParticleStyle& style, const std::string& picture = ""); // without a picture: soft dots
	static Particles* create(const std::string& plist); // null when it can't be read
	static Particles* createSnow(); // falls from the window's whole width
	static Particles* createSun(); // a burst in all directions
	using Node::init;
	bool init(const ParticleStyle& style, Texture* texture);
	ParticleStyle& style() { return m_style; } // may be changed at any time
	void setTexture(Texture* texture) { m_texture = texture; }
	void setRemovedWhenFinished(bool removed) { m_removedWhenFinished = removed; }
	int alive() const { return int(m_particles.size()); }
	void update(float dt) override;
	void draw(Renderer& renderer, const Transform& world) override;

private:
	struct Particle {
		Point position, start, speed;
		float life, size, sizeStep; // steps are per second
		float color[4], colorStep[4];
	};
	void emit();

	ParticleStyle m_style;
	std::vector<Particle> m_particles;
	RefPtr<Texture> m_texture;
	float m_due = 0, m_elapsed = 0;
	bool m_removedWhenFinished = false;
};

// The turning page of the first scene's covers: one fades away, or comes back.
inline Action* turnPage(float time, bool back) { return back ? action::fadeIn(time) : action::fadeOut(time); }

}
