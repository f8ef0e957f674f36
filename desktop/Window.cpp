/*
 * Opens an SDL window with an OpenGL ES 2.0 context and passes what happens to it on to the
 * engine's host functions. The constructor stops at the first failure and leaves the reason in
 * m_problem, which must be asked before anything else is called. After that, handleEvents empties
 * the queue before a frame and show swaps the buffers after it. Sizes and touches reach the game
 * in pixels of the drawable, not in the window's units.
 */
#include "desktop/Window.h"
#include "engine/Host.h"
#include <SDL.h>

using namespace engine;

constexpr int kWidth = 960, kHeight = 640;
constexpr int kOpenBox = 0;

Window::Window(bool isHidden) {
	SDL_SetHint(SDL_HINT_VIDEODRIVER, isHidden ? "offscreen" : "x11,wayland"); // else SDL may find something that nobody sees
	if (isHidden) SDL_SetHint(SDL_HINT_AUDIODRIVER, "dummy");
	// Set before anything is tried, so that each early return below leaves a reason behind.
	m_problem = isHidden ? "no picture can be drawn here" : "there is no display for a window; --headless works without one";
	if (SDL_Init(SDL_INIT_VIDEO) != 0) return;
	// SDL reads these attributes when it creates the window and the context, so they must be set
	// before both.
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
	host::surfaceCreated();
	reportSize();
}

// Also right after a constructor that stopped half-way. The context goes before its window, and
// SDL itself last.
Window::~Window() {
	if (m_context) SDL_GL_DeleteContext(m_context);
	if (m_window) SDL_DestroyWindow(m_window);
	SDL_Quit();
}

void Window::show() { SDL_GL_SwapWindow(m_window); }

void Window::reportSize() {
	int width = 0, height = 0;
	SDL_GL_GetDrawableSize(m_window, &width, &height);
	host::surfaceChanged({float(width), float(height)});
}

// On some screens a window counts several pixels as one.
Point Window::toPixels(int x, int y) const {
	int width = 1, height = 1, pixelsWide = 1, pixelsHigh = 1;
	SDL_GetWindowSize(m_window, &width, &height);
	SDL_GL_GetDrawableSize(m_window, &pixelsWide, &pixelsHigh);
	// With two pixels to a unit, a window 960 wide has 1920 pixels, and x = 100 becomes 100 * 1920
	// / 960 = 200.
	return {float(x * pixelsWide) / float(width), float(y * pixelsHigh) / float(height)};
}

static void Press(const SDL_Keysym& key) {
	if (key.sym == SDLK_ESCAPE || key.sym == SDLK_AC_BACK) host::backKey();
	if (key.sym == SDLK_BACKSPACE) host::eraseLast(kOpenBox);
	if (key.sym == SDLK_RETURN || key.sym == SDLK_KP_ENTER) host::typingDone(kOpenBox);
	if (key.sym == SDLK_v && key.mod & KMOD_CTRL) {
		// SDL allocates this copy, and SDL_free must release it.
		char* text = SDL_GetClipboardText();
		host::insertText(kOpenBox, text);
		SDL_free(text);
	}
}

void Window::change(int event) {
	switch (event) {
	case SDL_WINDOWEVENT_SIZE_CHANGED: return reportSize();
	// A button released over another window may not be reported here, so a touch must not outlast
	// the focus.
	case SDL_WINDOWEVENT_FOCUS_LOST: return host::touchesCancelled();
	case SDL_WINDOWEVENT_MINIMIZED: return host::pause();
	case SDL_WINDOWEVENT_MAXIMIZED:
	case SDL_WINDOWEVENT_RESTORED: return host::resume();
	}
}

bool Window::handleEvents() {
	constexpr int kFinger = 0;
	SDL_Event event;
	while (SDL_PollEvent(&event)) {
		switch (event.type) {
		case SDL_QUIT:
			return false;
		case SDL_MOUSEBUTTONDOWN:
			if (event.button.button == SDL_BUTTON_LEFT) host::touchBegan(kFinger, toPixels(event.button.x, event.button.y));
			break;
		case SDL_MOUSEMOTION:
			if (event.motion.state & SDL_BUTTON_LMASK) host::touchMoved(kFinger, toPixels(event.motion.x, event.motion.y));
			break;
		case SDL_MOUSEBUTTONUP:
			if (event.button.button == SDL_BUTTON_LEFT) host::touchEnded(kFinger, toPixels(event.button.x, event.button.y));
			break;
		case SDL_KEYDOWN:
			Press(event.key.keysym);
			break;
		case SDL_TEXTINPUT:
			host::insertText(kOpenBox, event.text.text);
			break;
		case SDL_WINDOWEVENT:
			change(event.window.event);
			break;
		}
	}
	return true;
}
