#include "desktop/Device.h"
#include "desktop/LocalServer.h"
#include "desktop/Window.h"
#include "engine/Bitmap.h"
#include "engine/Director.h"
#include "engine/Renderer.h"
#include "shell/GameApplication.h"
#include <chrono>
#include <cstdio>
#include <cstdlib>
#include <cstring>
#include <string>
#include <thread>

using namespace engine;

struct Options {
	bool isHeadless = false;
	double seconds = 0; // 0: until the player leaves
	std::string shot;
};

static bool Read(int count, char** arguments, Options& options) {
	for (int i = 1; i < count; ++i) {
		const bool hasValue = i + 1 < count;
		if (!std::strcmp(arguments[i], "--headless"))
			options.isHeadless = true;
		else if (!std::strcmp(arguments[i], "--seconds") && hasValue)
			options.seconds = std::atof(arguments[++i]);
		else if (!std::strcmp(arguments[i], "--shot") && hasValue)
			options.shot = arguments[++i];
		else
			return false;
	}
	return true;
}

static void Play(Window& window, double seconds) {
	using Clock = std::chrono::steady_clock;
	const Clock::time_point start = Clock::now();
	Clock::time_point last = start;
	while (window.handleEvents() && !director().hasEnded()) {
		const Clock::time_point now = Clock::now();
		if (seconds > 0 && now - start >= std::chrono::duration<double>(seconds)) return;
		director().step(std::chrono::duration<float>(now - last).count());
		window.show();
		last = now;
		std::this_thread::sleep_until(now + std::chrono::duration_cast<Clock::duration>(std::chrono::duration<float>(director().frameInterval())));
	}
}

int main(int count, char** arguments) {
	Options options;
	if (!Read(count, arguments, options)) {
		std::fprintf(stderr, "run: takes --headless, --seconds N and --shot picture.png\n");
		return 2;
	}
	const LocalServer server(SAMPLE_PACKAGE);
	Window window(options.isHeadless);
	if (window.problem()) {
		std::fprintf(stderr, "run: %s\n", window.problem());
		return 1;
	}
	Device device(!options.isHeadless);
	server.announce();
	GameApplication game;
	bool isGood = game.applicationDidFinishLaunching();
	if (isGood) Play(window, options.seconds);
	if (isGood && !options.shot.empty()) {
		director().draw();
		isGood = savePng(options.shot, readFrame());
	}
	director().clear();
	return isGood ? 0 : 1;
}
