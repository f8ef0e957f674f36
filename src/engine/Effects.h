#pragma once
#include "engine/Layer.h"
#include "engine/Sprite.h"

// What few screens draw with.
namespace engine {

// A picture shown by percentage: a bar that grows from `midpoint` along `change`, or a pie.
class Progress : public Node {
public:
	static Progress* create(Sprite* picture);
	bool init(Sprite* picture);
	void setBar(Point midpoint, Point change); // such as (0, 0), (1, 0): from the left
	void setRadial(bool reversed);
	float percent() const { return m_percent; }
	void setPercent(float percent); // clamped to 0..100
	Sprite* picture() const { return m_picture; }
	void setOpacity(int opacity) override;
	void setColor(Color color) override;
	void draw(Renderer& renderer, const Transform& world) override;

private:
	RefPtr<Sprite> m_picture;
	Point m_midpoint, m_change{1, 0};
	float m_percent = 0;
	bool m_radial = false, m_reversed = false;
};

// Draws nodes into a picture. The result is premultiplied and stands upside down as a sprite's texture.
class RenderTexture : public Node {
public:
	static RenderTexture* create(int width, int height); // null when it can't be made
	bool init(int width, int height);
	void begin(Color color = {0, 0, 0}, int opacity = 0); // clears
	void add(Node* node); // drawn at once, as placed in this node's space
	void end();
	Texture* texture() const { return m_texture; }
	Sprite* sprite() const { return m_sprite; }
	void draw(Renderer& renderer, const Transform& world) override;
	~RenderTexture() override;

private:
	RefPtr<Texture> m_texture;
	RefPtr<Sprite> m_sprite;
	unsigned m_frameBuffer = 0;
};

// Thick segments with round ends.
class DrawNode : public Node {
public:
	static DrawNode* create();
	void addSegment(Point from, Point to, float radius, Color color, int opacity = 255);
	void clear();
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

struct ParticleStyle {
	int count = 120;
	float life = 1, lifeSpread = 0;
	float startSize = 10, startSizeSpread = 0, endSize = -1; // below 0: as it began
	float speed = 0, speedSpread = 0;
	float angle = 90, angleSpread = 0;
	Point spread, gravity;
	float rate = 0; // particles a second; 0 means count / life
	float duration = -1; // below 0: for ever
	float startColor[4] = {1, 1, 1, 1}, startColorSpread[4] = {}; // clamped to 0..1 when drawn
	float endColor[4] = {1, 1, 1, 0}, endColorSpread[4] = {};
	bool additive = false;
};

class Particles : public Node {
public:
	static Particles* create(const ParticleStyle& style, const std::string& picture);
	static Particles* createSnow();
	static Particles* createSun();
	static Particles* create(const std::string& plist); // null when it can't be read
	bool init(const ParticleStyle& style, const std::string& picture);
	ParticleStyle& style() { return m_style; } // may be changed at any time
	void setPicture(const std::string& picture);
	void setTexture(Texture* texture) { m_texture = texture; }
	void setRemovedWhenFinished(bool removed) { m_removedWhenFinished = removed; }
	void stopEmitting();
	int alive() const { return int(m_particles.size()); }
	void update(float dt) override;
	void draw(Renderer& renderer, const Transform& world) override;

private:
	struct Particle {
		Point position, speed;
		float life, age, size, sizeStep;
		float color[4], colorStep[4];
	};
	ParticleStyle m_style;
	std::vector<Particle> m_particles;
	RefPtr<Texture> m_texture;
	float m_due = 0, m_elapsed = 0;
	bool m_removedWhenFinished = false, m_emitting = true;
};

// Turns a page away (or, reversed, back) in `time`.
Action* turnPage(float time, bool back);

// Programs by name: "ShaderPositionTextureColor" (the normal one), "ShaderPositionTextureGray".
class ShaderProgram : public Ref {
public:
	static ShaderProgram* find(const std::string& name);
	// The standard vertex shader with a fragment shader of the game's own; null when it doesn't compile.
	static ShaderProgram* create(const std::string& fragmentSource);
	void setFloat(const std::string& uniform, float value);
	unsigned glName() const { return m_glName; }
	~ShaderProgram() override;

private:
	friend class Renderer;
	unsigned m_glName = 0;
};
unsigned takeGlError(); // the pending one, 0 for none

}
