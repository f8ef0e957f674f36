#pragma once
#include "engine/Node.h"
#include "world/views/MapOverview.h"

namespace engine {
class DrawNode;
class Label;
}

// The small picture of the player's map with its marks, seen through a window. He drags it, or taps where he wants to walk.
// Its place is the frame's lower left corner; the window begins a margin further in.
class CurrentMapClip : public engine::Node {
public:
	static constexpr int kPictureTag = 2013, kMarkerTag = 100, kLineTag = 300; // the picture holds the other two
	static constexpr float kMargin = 8;
	enum Direction {
		kUpright = 1,
		kAcross
	};
	// Where more of the picture lies: upright above and below, across at the left and at the right.
	using Arrows = engine::Callback<int, bool, bool>;

	static CurrentMapClip* create(engine::Size window, const std::vector<MapSight>& sights, const Arrows& arrows);
	using Node::init;
	bool init(engine::Size window, const std::vector<MapSight>& sights, const Arrows& arrows);
	void visit(engine::Renderer& renderer, const engine::Transform& parent) override;

	void scheduleRunOrNot(bool runs); // the marker goes with the player
	void getEndPosFromCurrWorld(bool drawsLine, engine::Point gridPoint); // his target
	void UpdateHeroPos(engine::Point cell);

	bool touchBegan(const engine::Touch& touch) override;
	void touchMoved(const engine::Touch& touch) override;
	void touchEnded(const engine::Touch& touch) override;
	void touchCancelled(const engine::Touch&) override;

private:
	// The picture in one direction, from the left or from below.
	struct Axis {
		Direction direction;
		float engine::Point::*of;
		float window, picture; // lengths
		float End() const { return window - picture + kMargin; } // the picture's place when its end is shown
	};

	void AddMark(const MapSight& sight);
	void realTimeHeroPos();
	void PlaceMarker();
	void drawLine();
	void Centre(const Axis& axis);
	void Follow(const Axis& axis);
	void Slide(const Axis& axis, float to, bool hasMoreBefore, bool hasMoreBehind);
	void ShowArrows(const Axis& axis, bool hasMoreBefore, bool hasMoreBehind);
	void WalkTo(engine::Point picturePoint);

	MapScale m_scale;
	Axis m_axes[2] = {};
	Arrows m_arrows;
	engine::RefPtr<engine::Node> m_picture, m_marker; // null without picture or map
	engine::RefPtr<engine::DrawNode> m_line;
	engine::RefPtr<engine::Label> m_coordinates; // hidden
	engine::Point m_target; // on the picture
	engine::Point m_lastTouch; // in the window
	bool m_drawsLine = false;
	bool m_isPressed = false;
	bool m_isTap = true; // the last touch; after a drag the picture stays where the player has put it
};
