#pragma once
#include "engine/Node.h"
#include <string>

// A thing on the map that can be tapped: a plot, a piece of furniture, a guard, a statue, a dungeon's drop.
class MapObject : public engine::Node {
public:
	static constexpr int kSelectionTag = 2;

	// It gets the object, and the tapped point in the object's own space.
	void SetClickCallback(const engine::Callback<MapObject*, engine::Point>& callback) { m_clicked = callback; }
	void SetSelectedEffect(bool isShown, bool isForever); // its selection picture pulses, if it has one
	bool touchBegan(const engine::Touch& touch) override;

protected:
	static constexpr int kBehindMenus = -126; // a priority
	MapObject(engine::Rect area, int priority);

	virtual bool IsHit(engine::Point point) const { return m_area.contains(point); }
	static bool IsOnTile(engine::Point point); // the rhombus of ground that a plot or a piece of furniture stands on
	engine::Node* AddSelection(const std::string& picture); // hidden

private:
	engine::Rect m_area;
	engine::Callback<MapObject*, engine::Point> m_clicked;
};
