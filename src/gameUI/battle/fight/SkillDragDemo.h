#pragma once
#include "engine/Node.h"

// Shows how a skill is dragged onto a fighter: a finger takes the icon from its button to a point of the field, six times.
// The guides for dragging put it over the battle, and remove it when they end.
class SkillDragDemo : public engine::Node {
public:
	static constexpr int kZ = 4101; // in the guide's layer

	// The area is that of the guide's step, the skill's button.
	static SkillDragDemo* create(int guide, const engine::Rect& area);
	using Node::init;
	bool init(int guide, const engine::Rect& area);

private:
	void RunDragSkillGuide(); // one pass
	void TakeIcon();
	void Arrive();
	void FadeIcon();
	void MarkTarget(bool shown) const;

	int m_guide = 0;
	engine::Rect m_area;
	int m_dragCount = 0;
	engine::RefPtr<engine::Node> m_finger, m_ghost, m_starLight;
};
