/*
 * Simulates and draws a particle emitter whose numbers come from a ParticleStyle, either a
 * built-in one or one read from a property list. emit() rolls a particle's starting values and its
 * change per second once, update() then only adds those steps, removes the dead and emits what is
 * due, and draw() turns the living into centred squares. A particle keeps the emitter's position
 * at its birth, so it stays behind when the emitter moves on.
 */
#include "engine/Director.h"
#include "engine/Effects.h"
#include "engine/platform/Files.h"
#include <algorithm>
#include <cmath>
#include <random>

namespace engine {

static const int kMostParticles = 2000;

// Spreads evenly over middle ± spread: random(20, 5) lies between 15 and 25. The generator has its
// default seed, so each run gets the same sequence.
static float random(float middle, float spread) {
	static std::minstd_rand numbers; // the game's own random numbers stay what they are
	return middle + spread * std::uniform_real_distribution<float>(-1, 1)(numbers);
}

// White throughout, with alpha falling in a straight line from the centre at 7.5, 7.5. Pixel (7,
// 7) gets 230, the corners are clamped to 0. The static RefPtr keeps the texture past the frame
// that made it.
static Texture* softDot() {
	static RefPtr<Texture> dot;
	if (dot) return dot;
	const int kSide = 16;
	uint8_t pixels[kSide * kSide * 4];
	for (int i = 0; i < kSide * kSide; ++i) {
		float distance = Point{float(i % kSide) - 7.5f, float(i / kSide) - 7.5f}.length() / 7.5f;
		std::fill_n(pixels + i * 4, 3, uint8_t(255));
		pixels[i * 4 + 3] = uint8_t(255 * std::clamp(1 - distance, 0.f, 1.f));
	}
	return dot = Texture::create(kSide, kSide, pixels);
}

Particles* Particles::create(const ParticleStyle& style, const std::string& picture) { return Create<Particles>(style, picture.empty() ? nullptr : textures().load(picture)); }

Particles* Particles::createSnow() {
	ParticleStyle style;
	style.count = 200;
	style.life = 20;
	style.lifeSpread = 5;
	style.startSize = 10;
	style.startSizeSpread = 5;
	style.speed = 35;
	style.speedSpread = 10;
	style.angle = -90;
	style.angleSpread = 10;
	style.spread = {director().windowSize().width / 2, 0};
	style.endColor[3] = 1;
	return create(style);
}

Particles* Particles::createSun() {
	ParticleStyle style;
	style.count = 150;
	style.lifeSpread = 0.5f;
	style.startSize = 30;
	style.startSizeSpread = 10;
	style.speed = 20;
	style.speedSpread = 5;
	// 180 either way covers the full circle, whatever the middle angle is.
	style.angleSpread = 180;
	style.additive = true;
	return create(style);
}

// An infinite or NaN number counts as missing too, so that it can't spread through the simulation.
static float orElse(const PropertyList& value, float other) {
	float number = float(value.number());
	return value && std::isfinite(number) ? number : other;
}

Particles* Particles::create(const std::string& plist) {
	const PropertyList list = PropertyList::load(plist);
	if (!list) return nullptr;
	ParticleStyle style;
	const struct {
		const char* key;
		float* value;
	} kNumbers[] = {
		{"duration", &style.duration},
		{"particleLifespan", &style.life},
		{"particleLifespanVariance", &style.lifeSpread},
		{"startParticleSize", &style.startSize},
		{"startParticleSizeVariance", &style.startSizeSpread},
		{"finishParticleSize", &style.endSize},
		{"finishParticleSizeVariance", &style.endSizeSpread},
		{"speed", &style.speed},
		{"speedVariance", &style.speedSpread},
		{"angle", &style.angle},
		{"angleVariance", &style.angleSpread},
		{"sourcePositionVariancex", &style.spread.x},
		{"sourcePositionVariancey", &style.spread.y},
		{"gravityx", &style.gravity.x},
		{"gravityy", &style.gravity.y},
		{"radialAcceleration", &style.outwards},
		{"tangentialAcceleration", &style.sideways},
	};
	// The style's present value is the fallback, so a missing key leaves the default as it is.
	for (const auto& [key, value] : kNumbers) *value = orElse(list[key], *value);
	const char* kParts[] = {"Red", "Green", "Blue", "Alpha"};
	for (int i = 0; i < 4; ++i) {
		const std::string part = kParts[i];
		style.startColor[i] = orElse(list["startColor" + part], 1);
		style.startColorSpread[i] = orElse(list["startColorVariance" + part], 0);
		style.endColor[i] = orElse(list["finishColor" + part], 0);
		style.endColorSpread[i] = orElse(list["finishColorVariance" + part], 0);
	}
	// Clamped while still a float, so a huge or negative number can't overflow the int: 5000 gives
	// 2000. Without the key there are no particles.
	style.count = int(std::clamp(orElse(list["maxParticles"], 0), 0.f, float(kMostParticles)));
	style.additive = orElse(list["blendFuncDestination"], 0) == 1; // the GPU's number for "one"
	// The picture is looked up beside the list: "fx/fire.plist" gives "fx/". Without a slash,
	// rfind() returns npos, npos + 1 is 0 and the folder is empty.
	return create(style, plist.substr(0, plist.rfind('/') + 1) + list["textureFileName"].text());
}

bool Particles::init(const ParticleStyle& style, Texture* texture) {
	m_style = style;
	m_texture = texture;
	scheduleUpdate();
	return Node::init();
}

void Particles::emit() {
	const ParticleStyle& s = m_style;
	Particle p;
	// Never 0, since the steps below divide by it.
	p.life = std::max(random(s.life, s.lifeSpread), 0.01f);
	p.start = position();
	p.position = {random(0, s.spread.x), random(0, s.spread.y)};
	float angle = random(s.angle, s.angleSpread) * 3.14159265f / 180, speed = random(s.speed, s.speedSpread);
	p.speed = {std::cos(angle) * speed, std::sin(angle) * speed};
	p.size = std::max(random(s.startSize, s.startSizeSpread), 0.f);
	// A negative end size means that the size stays. Otherwise 10 growing to 30 over 5 seconds
	// gives a step of 4.
	p.sizeStep = s.endSize < 0 ? 0 : (std::max(random(s.endSize, s.endSizeSpread), 0.f) - p.size) / p.life;
	for (int i = 0; i < 4; ++i) {
		p.color[i] = std::clamp(random(s.startColor[i], s.startColorSpread[i]), 0.f, 1.f);
		p.colorStep[i] = (std::clamp(random(s.endColor[i], s.endColorSpread[i]), 0.f, 1.f) - p.color[i]) / p.life;
	}
	m_particles.push_back(p);
}

void Particles::update(float dt) {
	for (size_t i = 0; i < m_particles.size();) {
		Particle& p = m_particles[i];
		p.life -= dt;
		if (p.life <= 0) {
			// The last one fills the gap and i stays, so that it gets its own turn in this update.
			p = m_particles.back();
			m_particles.pop_back();
			continue;
		}
		float distance = p.position.length();
		// Right at the birth point there is no direction, and dividing by 0 would give NaN.
		Point outwards = distance > 0 ? p.position * (1 / distance) : Point{};
		p.speed = p.speed + (m_style.gravity + outwards * m_style.outwards + Point{-outwards.y, outwards.x} * m_style.sideways) * dt;
		p.position = p.position + p.speed * dt;
		p.size = std::max(p.size + p.sizeStep * dt, 0.f);
		for (int part = 0; part < 4; ++part) p.color[part] += p.colorStep[part] * dt;
		++i;
	}

	m_elapsed += dt;
	bool isEmitting = m_style.duration < 0 || m_elapsed <= m_style.duration;
	int room = std::clamp(m_style.count, 0, kMostParticles) - alive();
	if (isEmitting && room > 0) {
		// Fractions carry over between frames: 200 particles living 20 seconds make 10 a second,
		// so one every sixth frame at 60 frames a second. The cap at room keeps a long frame from
		// exceeding the count.
		m_due = std::min(m_due + dt * float(m_style.count) / std::max(m_style.life, 0.01f), float(room));
		for (; m_due >= 1; --m_due) emit();
	}
	// Stays last, as leaving the parent may drop the last hold on this object.
	if (!isEmitting && m_particles.empty() && m_removedWhenFinished) removeFromParent();
}

void Particles::draw(Renderer& renderer, const Transform& world) {
	Texture* texture = m_texture ? m_texture.get() : softDot();
	const Blend blend{BlendFactor::SourceAlpha, m_style.additive ? BlendFactor::One : BlendFactor::OneMinusSourceAlpha};
	// Takes the birth place from the parent's coordinates into the emitter's own, because
	// addRect() applies world to it. If the emitter has merely shifted from x 100 to 130, a start
	// at 100 becomes -30 and world brings it back to 100.
	const Transform fromParent = toParent().inverse();
	for (const Particle& p : m_particles) {
		uint8_t parts[4];
		for (int i = 0; i < 4; ++i) parts[i] = uint8_t(std::clamp(p.color[i], 0.f, 1.f) * 255);
		Point middle = fromParent.apply(p.start) + p.position;
		renderer.addRect(world, {middle.x - p.size / 2, middle.y - p.size / 2, p.size, p.size}, {0, 0, 1, 1}, texture, {parts[0], parts[1], parts[2]}, parts[3] * opacity() / 255, blend);
	}
}

}
