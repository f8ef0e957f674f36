#include "desktop/Window.h"
#include "engine/Application.h"
#include "engine/Director.h"
#include "engine/EditBox.h"
#include "engine/draw/Renderer.h"
#include "shell/GameApplication.h"
#include <SDL.h>

using namespace engine;

constexpr int kWidth = 960, kHeight = 640;

Window::Window(bool isHidden) {
	SDL_SetHint(SDL_HINT_VIDEODRIVER, isHidden ? "offscreen" : "x11,wayland"); // else SDL may find something that nobody sees
	if (isHidden) SDL_SetHint(SDL_HINT_AUDIODRIVER, "dummy");
	m_problem = isHidden ? "no picture can be drawn here" : "there is no display for a window; --headless works without one";
	if (SDL_Init(SDL_INIT_VIDEO) != 0) return;
	SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
	SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 2);
	SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
	SDL_GL_SetAttribute(SDL_GL_ALPHA_SIZE, 8);
	SDL_GL_SetAttribute(SDL_GL_STENCIL_SIZE, 8);
	m_window = SDL_CreateWindow("qov", SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, kWidth, kHeight, SDL_WINDOW_OPENGL | SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
	if (!m_window || !(m_context = SDL_GL_CreateContext(m_window))) return;
	m_problem = nullptr;
	SDL_GL_SetSwapInterval(0); // the game has its own frame rate
	SDL_StopTextInput();
	renderer().contextCreated();
	director().setDrawing(true);
	fitFrame();
	textInput().onOpen = {this, &Window::beginTyping};
	textInput().onClose = {this, &Window::endTyping};
}

Window::~Window() {
	if (m_context) {
		director().setDrawing(false);
		renderer().contextGone();
		SDL_GL_DeleteContext(m_context);
	}
	if (m_window) SDL_DestroyWindow(m_window);
	SDL_Quit();
}

void Window::show() { SDL_GL_SwapWindow(m_window); }

void Window::fitFrame() {
	int width = 0, height = 0;
	SDL_GL_GetDrawableSize(m_window, &width, &height);
	director().setFrameSize({float(width), float(height)});
	GameApplication::FitScreen();
}

void Window::touch(void (TouchDispatcher::*event)(int, Point), int x, int y) {
	int width = 1, height = 1; // on some screens a window counts several pixels as one
	SDL_GetWindowSize(m_window, &width, &height);
	director().post([=] {
		const Size frame = director().frameSize();
		(touches().*event)(0, director().toWindow({float(x) * frame.width / float(width), float(y) * frame.height / float(height)}));
	});
}

void Window::beginTyping(EditBox*) { SDL_StartTextInput(); }
void Window::endTyping(EditBox*) { SDL_StopTextInput(); }

void Window::press(int key) {
	const bool isTyping = textInput().box();
	if (key == SDLK_ESCAPE || key == SDLK_AC_BACK)
		isTyping ? textInput().done() : director().backKey();
	else if (key == SDLK_BACKSPACE)
		textInput().eraseLast();
	else if (key == SDLK_RETURN || key == SDLK_KP_ENTER)
		textInput().done();
}

bool Window::handleEvents() {
	SDL_Event event;
	while (SDL_PollEvent(&event)) {
		switch (event.type) {
		case SDL_QUIT:
			return false;
		case SDL_MOUSEBUTTONDOWN:
			if (event.button.button == SDL_BUTTON_LEFT) touch(&TouchDispatcher::began, event.button.x, event.button.y);
			break;
		case SDL_MOUSEMOTION:
			if (event.motion.state & SDL_BUTTON_LMASK) touch(&TouchDispatcher::moved, event.motion.x, event.motion.y);
			break;
		case SDL_MOUSEBUTTONUP:
			if (event.button.button == SDL_BUTTON_LEFT) touch(&TouchDispatcher::ended, event.button.x, event.button.y);
			break;
		case SDL_KEYDOWN:
			if (event.key.keysym.sym == SDLK_v && event.key.keysym.mod & KMOD_CTRL) {
				char* text = SDL_GetClipboardText();
				director().post([pasted = std::string(text)] { textInput().insert(pasted); });
				SDL_free(text);
			} else {
				director().post([this, key = event.key.keysym.sym] { press(key); });
			}
			break;
		case SDL_TEXTINPUT:
			director().post([text = std::string(event.text.text)] { textInput().insert(text); });
			break;
		case SDL_WINDOWEVENT:
			if (event.window.event == SDL_WINDOWEVENT_SIZE_CHANGED)
				fitFrame();
			else if (event.window.event == SDL_WINDOWEVENT_FOCUS_LOST)
				director().post([] { touches().cancelAll(); });
			else if (event.window.event == SDL_WINDOWEVENT_MINIMIZED)
				Application::current()->applicationDidEnterBackground();
			else if (event.window.event == SDL_WINDOWEVENT_RESTORED)
				Application::current()->applicationWillEnterForeground();
			break;
		}
	}
	return true;
}
