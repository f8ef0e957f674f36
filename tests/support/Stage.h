#pragma once
#include "engine/Director.h"
#include "engine/Layer.h"
#include "engine/SpriteFrame.h"
#include "engine/Touch.h"
#include "engine/platform/Files.h"
#include "tests/support/GameTest.h"

// A scene of its own in place of the game's. Every picture whose name doesn't begin with "missing" is 100 x 40.
struct Stage : GameTest {
	Stage() {
		scene = engine::Scene::create();
		engine::director().runScene(scene);
		engine::files::setPictureProvider({[](const std::string& name) { return name.rfind("missing", 0) != 0; },
			[](const std::string& name) { return name.rfind("missing", 0) == 0 ? nullptr : engine::SpriteFrame::create(engine::Texture::create(100, 40, nullptr)); }});
	}
	~Stage() {
		engine::files::setPictureProvider({});
		engine::director().clear();
	}

	void Step(int frames = 1, float dt = 0.025f) {
		while (frames-- > 0) engine::director().step(dt);
	}

	engine::Scene* scene;
};
