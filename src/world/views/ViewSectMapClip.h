#pragma once
#include "engine/Clip.h"

// A window onto the part of any scene's map around a grid point. Its place is its lower left corner.
class ViewSectMapClip : public engine::ClipBox {
public:
	static ViewSectMapClip* create(int scene, engine::Point gridPoint, engine::Size window, float scale);
	using ClipBox::init;
	bool init(int scene, engine::Point gridPoint, engine::Size window, float scale);

	void setBaoXiang(); // a chest stands on the point

private:
	engine::Point m_mark;
};
