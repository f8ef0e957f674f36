#pragma once
#include "world/map/MapObject.h"

// What the manor's tree and its fire have in common: a picture with a name on it.
class Landmark : public MapObject {
public:
	static constexpr int kNameTag = 3;

protected:
	explicit Landmark(engine::Rect area) : MapObject(area, kBehindMenus) {}
	engine::Node* AddBody(const std::string& picture);
	void ShowName(const std::string& name, float y, int z);
};
