#pragma once
#include "engine/Types.h"

struct SDL_Window;

// Where the game is drawn, and where its player's hands are. It tells the game as a phone's view does (engine/Host.h).
class Window {
public:
	explicit Window(bool isHidden); // without a display
	~Window();
	const char* problem() const { return m_problem; } // why there is none, or null

	bool handleEvents(); // false: the player closes it
	void show(); // what was drawn

private:
	void reportSize();
	void change(int event);
	engine::Point toPixels(int x, int y) const;

	SDL_Window* m_window = nullptr;
	void* m_context = nullptr;
	const char* m_problem = nullptr;
};
