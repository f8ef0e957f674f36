#pragma once
#include "engine/Node.h"
#include "engine/draw/Bitmap.h"
#include "engine/draw/Renderer.h"
#include "engine/draw/Shader.h"
#include "engine/draw/Texture.h"
#include <SDL.h>
#include <doctest/doctest.h>

// A GL context without a display, while it lives. The frame is as large as the design unless told otherwise. It lacks no picture.
class GlContext {
public:
	explicit GlContext(int width = 960, int height = 640) : m_pixels{float(width), float(height)} {
		REQUIRE_MESSAGE(SDL_InitSubSystem(SDL_INIT_VIDEO) == 0, SDL_GetError());
		SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
		SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 2);
		SDL_GL_SetAttribute(SDL_GL_ALPHA_SIZE, 8);
		SDL_GL_SetAttribute(SDL_GL_STENCIL_SIZE, 8);
		m_window = SDL_CreateWindow("", 0, 0, width, height, SDL_WINDOW_OPENGL | SDL_WINDOW_HIDDEN);
		REQUIRE_MESSAGE(m_window, SDL_GetError());
		engine::textures().setExact(true);
		create();
	}
	~GlContext() {
		lose();
		engine::textures().setExact(false);
		SDL_DestroyWindow(m_window);
		SDL_QuitSubSystem(SDL_INIT_VIDEO);
	}
	GlContext(const GlContext&) = delete;

	// What a phone does to an app in the background.
	void lose() {
		engine::renderer().contextGone();
		SDL_GL_DeleteContext(m_context);
	}
	void create() {
		m_context = SDL_GL_CreateContext(m_window);
		REQUIRE_MESSAGE(m_context, SDL_GetError());
		engine::renderer().contextCreated();
	}

	// One frame with only this node in it.
	engine::Bitmap draw(engine::Node* node, engine::Size window) {
		engine::renderer().beginFrame(window, m_pixels);
		node->visit(engine::renderer(), {});
		engine::renderer().endFrame();
		CHECK(engine::takeGlError() == 0);
		return engine::readFrame();
	}
	engine::Bitmap draw(engine::Node* node) { return draw(node, m_pixels); }

private:
	engine::Size m_pixels;
	SDL_Window* m_window = nullptr;
	SDL_GLContext m_context = nullptr;
};
