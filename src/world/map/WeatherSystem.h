#pragma once
#include "engine/Node.h"
#include "engine/SpriteFrame.h"
#include <vector>

// Snow over an area of a map, in a wind that changes every minute. The flakes are no nodes: this one moves and draws them all.
// Steps count per frame. A wind above 0 blows to the left.
class WeatherSystem : public engine::Node {
public:
	static constexpr int kSnow = 0; // any other kind shows nothing
	enum WindDirection {
		kAnyWind,
		kCalm,
		kFromTheRight,
		kFromTheLeft
	};
	struct Snowfall {
		int fallStep = -4;
		int flakeLimit = 600;
		int targetWind = -20;
	};
	struct Flake {
		engine::Point at;
		float scale; // the small ones are far away, and drift less
		engine::Point turn; // cosine and sine, clockwise
	};

	static WeatherSystem* create(int kind, engine::Size area);
	using Node::init;
	bool init(int kind, engine::Size area);
	void update(float) override;
	void draw(engine::Renderer& renderer, const engine::Transform& world) override;

	void SetSnowfall(const Snowfall& fall);
	void SetFixedWindDir(int direction); // from now on
	int Wind() const { return m_wind; }
	const std::vector<Flake>& Flakes() const { return m_flakes; }

	static int NextWind(int wind, int target); // a frame later

private:
	void ChangeWind();
	engine::Point StartPoint(float aboveInCalm) const;

	engine::Size m_area;
	Snowfall m_fall;
	int m_direction = kFromTheRight, m_fixedDirection = kAnyWind;
	int m_wind = 0;
	bool m_isWindHeld = false; // it stays as it is until the next change
	engine::RefPtr<engine::SpriteFrame> m_picture;
	std::vector<Flake> m_flakes;
};
