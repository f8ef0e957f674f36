#pragma once
#include "engine/Callback.h"
#include "engine/Touch.h"
#include "engine/Types.h"

struct SDL_Window;
namespace engine {
class EditBox;
}

// Where the game is drawn, and where its player's hands are. What they do reaches the game as tasks of its next frame.
class Window : public engine::Target {
public:
	explicit Window(bool isHidden); // without a display
	~Window();
	const char* problem() const { return m_problem; } // why there is none, or null

	bool handleEvents(); // false: the player closes it
	void show(); // what was drawn

private:
	void fitFrame();
	void press(int key);
	void beginTyping(engine::EditBox* box);
	void endTyping(engine::EditBox* box);
	void touch(void (engine::TouchDispatcher::*event)(int, engine::Point), int x, int y);

	SDL_Window* m_window = nullptr;
	void* m_context = nullptr;
	const char* m_problem = nullptr;
};
