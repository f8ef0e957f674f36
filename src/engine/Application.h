#pragma once

namespace engine {

// The game derives its application object from this. It lives to the end of the process.
class Application {
public:
	Application();
	virtual ~Application();
	static Application* current();

	virtual bool applicationDidFinishLaunching() = 0; // once, before the first frame; false ends the program
	virtual void applicationDidEnterBackground() = 0;
	virtual void applicationWillEnterForeground() = 0;
	virtual void applicationDidChangeFrame() = 0; // the surface has another size than at the launch
};

}
