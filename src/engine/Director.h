#pragma once
#include "engine/Types.h"
#include <cstdint>
#include <functional>

namespace engine {

class Layer;
class Renderer;
class Scene;

enum class SizePolicy {
	FixedHeight, // the window is as high as the design; its width follows the screen
	ExactFit, // the design fills the screen, each axis stretched by itself
};

// Runs the frames. The order in one: posted tasks, timers, actions, drawing, and last the release pool.
// Hosts (the app, the desktop program, tests) call setFrameSize, step and touches(); all game code runs inside step.
class Director {
public:
	// Device pixels. The corner is where the frame begins on a larger surface.
	void setFrameSize(Size pixels, Point corner = {});
	Size frameSize() const { return m_frameSize; }
	void setDesignSize(Size size, SizePolicy policy);
	Size windowSize() const { return m_windowSize; } // design points
	Size visibleSize() const { return m_visibleSize; } // the part of the window on the screen
	Point toWindow(Point pixel) const; // a pixel from the surface's top left corner to a window point

	void setFrameInterval(float seconds) { m_frameInterval = seconds; }
	float frameInterval() const { return m_frameInterval; }

	// Takes effect after the current frame.
	void runScene(Scene* scene);
	Scene* scene() const; // the one on stage
	void end(); // the host ends the program
	bool hasEnded() const { return m_ended; }

	// While paused nothing runs: no timer, action or posted task. The first frame afterwards gets an ordinary small step,
	// and touches that were claimed before are cancelled.
	void pause();
	void resume();
	bool isPaused() const { return m_paused; }

	void step(float dt); // one frame
	void setDrawing(bool draws) { m_draws = draws; } // the host has a GL context; without one nothing is drawn
	void draw(); // the picture alone
	int frame() const { return m_frame; } // counts the steps
	uint32_t time() const { return uint32_t(int64_t(m_time)); } // milliseconds of all frames so far, of each at most a tenth of a second; what a frame itself takes is counted in the next
	bool isInFrame() const { return m_inFrame; }

	// From any thread: runs on the main thread at the start of the next frame, in the order posted.
	void post(std::function<void()> task);
	void backKey(); // the host reports a press
	void clear(); // leaves the scene and drops all tasks: the program's end, and between tests

	Director();
	~Director();

private:
	friend class Layer;
	void listenToBackKey(Layer* layer, bool listens);

	struct State;
	State* m_state;
	Size m_frameSize{960, 640}, m_designSize{960, 640}, m_windowSize{960, 640}, m_visibleSize{960, 640};
	Point m_frameCorner;
	SizePolicy m_policy = SizePolicy::FixedHeight;
	float m_frameInterval = 0.025f;
	int m_frame = 0;
	double m_time = 0;
	bool m_paused = false, m_ended = false, m_draws = false, m_inFrame = false, m_justResumed = false;
};

Director& director();

}
