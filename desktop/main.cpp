/*
 * Starts the game on a desktop: it reads the options, finds or starts a server, opens the window,
 * plays, and saves a last picture if asked to. With a display a player plays until the window
 * closes or the time is up. Without one, Play lets the Road tap its way into the game in real time
 * and then hands over to Hurry, which runs the rest in Lockstep with the server. The exit code is
 * 0 if all went well, 1 if something failed and 2 for wrong arguments.
 */
#include "desktop/Device.h"
#include "desktop/LocalServer.h"
#include "desktop/Lockstep.h"
#include "desktop/Road.h"
#include "desktop/Window.h"
#include "engine/Director.h"
#include "engine/Host.h"
#include "engine/draw/Bitmap.h"
#include "engine/draw/Renderer.h"
#include "engine/draw/Texture.h"
#include "engine/platform/HttpOptions.h"
#include "engine/script/Script.h"
#include <chrono>
#include <cstdio>
#include <cstdlib>
#include <filesystem>
#include <functional>
#include <optional>
#include <string>
#include <thread>
#include <utility>

using namespace engine;

struct Options {
	bool isHeadless = false;
	double seconds = 0; // 0: until the player leaves; without a display, until the road's end
	std::string shot, script, content = SAMPLE_PACKAGE;
	std::string host; // empty: a server of our own
	int port = 0;
};

static const double kScriptSeconds = 2; // what a script opens is there by then

static const char kTriedInVain[] = "no tap leads there; --shot saves what is on the screen", kEnded[] = "the game ended before";
static const char kUsage[] = "takes --headless, --seconds N, --shot PICTURE.png, --connect HOST:PORT, --content FOLDER and --script FILE.lua";

static bool Read(int count, char** arguments, Options& options) {
	for (int i = 1; i < count; ++i) {
		const std::string name = arguments[i];
		if (name == "--headless") {
			options.isHeadless = true;
			continue;
		}
		// All options but --headless take the next argument as their value; one without a value
		// ends the reading with false.
		if (++i == count) return false;
		const std::string value = arguments[i];
		if (name == "--seconds")
			options.seconds = std::atof(value.c_str());
		else if (name == "--shot")
			options.shot = value;
		else if (name == "--script")
			options.script = std::filesystem::absolute(value);
		else if (name == "--content")
			options.content = std::filesystem::absolute(value);
		else if (const size_t colon = value.rfind(':'); name == "--connect" && colon != std::string::npos) {
			// Split at the last colon: "localhost:8080" gives "localhost" and 8080. A value
			// without a colon is refused like an unknown option.
			options.host = value.substr(0, colon);
			options.port = std::atoi(value.c_str() + colon + 1);
		} else
			return false;
	}
	return true;
}

static bool Listens(const std::string& host, int port) {
	static const long kPatience = 10; // seconds
	CURL* curl = curl_easy_init();
	http::setOptions(curl, "http://" + host + ':' + std::to_string(port), kPatience);
	// A proxy set in the environment would otherwise be connected to in place of the server.
	curl_easy_setopt(curl, CURLOPT_NOPROXY, "*");
	// curl stops once the connection stands and sends no request, so the server needn't speak
	// HTTP.
	curl_easy_setopt(curl, CURLOPT_CONNECT_ONLY, 1L);
	const bool isThere = curl_easy_perform(curl) == CURLE_OK;
	curl_easy_cleanup(curl);
	return isThere;
}

// Returns false so that callers can report and fail in one statement. The road mustn't be at its
// end, where Next has no station to name.
static bool Report(const Road& road, const char* why) {
	std::fprintf(stderr, "run: \"%s\" wasn't reached: %s\n", road.Next(), why);
	return false;
}

// The rest of the road, from when the hero is in the game.
static bool Hurry(Road& road, const std::function<bool()>& goesOn) {
	Lockstep game;
	// The order matters: a second of the game passes, the server answers what was sent, and only
	// then does the road look, so it judges by a state that has caught up.
	while (!road.IsAtEnd()) {
		if (road.IsLost()) return Report(road, kTriedInVain);
		if (!goesOn() || !game.Pass(Road::kPause)) return Report(road, kEnded);
		if (!game.AwaitAnswers()) return Report(road, "the server doesn't answer");
		road.Step(Road::kPause);
	}
	return true;
}

// Whether the game went as it should: without a display, that is to the end of the road.
static bool Play(Window& window, const Options& options) {
	using Clock = std::chrono::steady_clock;
	const Clock::time_point start = Clock::now();
	Clock::time_point last = start;
	Road road;
	bool hasRunScript = options.script.empty(), isGood = true;
	double seconds = options.seconds;
	// Measured on the steady clock, so --seconds means real seconds even after Lockstep has taken
	// over the game's wall clock.
	const auto played = [&] { return std::chrono::duration<double>(Clock::now() - start).count(); };
	const auto goesOn = [&] { return window.handleEvents() && (seconds <= 0 || played() < seconds); };
	while (goesOn()) {
		const Clock::time_point now = Clock::now();
		// std::exchange stores this frame's time and yields the former one, so `passed` spans from
		// frame to frame.
		const float passed = std::chrono::duration<float>(now - std::exchange(last, now)).count();
		if (!host::frame(passed)) break;
		window.show();
		if (options.isHeadless && !road.IsInGame()) road.Step(passed);
		if (road.IsLost()) return Report(road, kTriedInVain);
		// Only a run without a display steps the road, so with a display this is never true. A
		// script keeps the run in real time instead.
		if (road.IsInGame() && options.script.empty()) return Hurry(road, goesOn);
		if (!hasRunScript && Road::HasLoaded()) {
			hasRunScript = true;
			isGood = ScriptEngine::current()->runFile(options.script);
			// With no limit given, the run now gets one: a script that is done at 12.5 seconds
			// ends it at 14.5.
			if (options.isHeadless && seconds <= 0) seconds = played() + kScriptSeconds;
		}
		// Counted from the frame's start, so the time spent on the frame is part of the interval,
		// and a late frame doesn't sleep at all.
		std::this_thread::sleep_until(now + std::chrono::duration_cast<Clock::duration>(std::chrono::duration<float>(director().frameInterval())));
	}
	// The loop has ended without Hurry. That is fine with a display or after a script has run;
	// otherwise the road's end wasn't reached.
	if (!options.isHeadless || (!options.script.empty() && hasRunScript)) return isGood;
	return Report(road, kEnded);
}

int main(int count, char** arguments) {
	Options options;
	if (!Read(count, arguments, options)) {
		std::fprintf(stderr, "run: %s\n", kUsage);
		return 2;
	}
	if (!std::filesystem::is_directory(options.content)) {
		std::fprintf(stderr, "run: there is no folder %s\n", options.content.c_str());
		return 2;
	}
	// Declared before the window and the device, so it is destroyed after them and the server
	// outlives the game's use of it.
	std::optional<LocalServer> server;
	if (options.host.empty()) {
		server.emplace(options.content, !options.isHeadless);
		options.host = "127.0.0.1";
		options.port = server->port();
		if (!options.port) {
			std::fprintf(stderr, "run: the sample's server doesn't start\n");
			return 1;
		}
	} else if (!Listens(options.host, options.port)) {
		std::fprintf(stderr, "run: no server listens at %s:%d\n", options.host.c_str(), options.port);
		return 1;
	}
	Window window(options.isHeadless);
	if (window.problem()) {
		std::fprintf(stderr, "run: %s\n", window.problem());
		return 1;
	}
	Device device(!options.isHeadless, options.content);
	device.announce(options.host, options.port);
	bool isGood = Play(window, options);
	if (!options.shot.empty()) {
		textures().setExact(true);
		// The swap leaves the back buffer undefined, so the picture is drawn once more before it
		// is read.
		director().draw();
		// savePng stands first, so the picture is saved even when the game went wrong.
		isGood = savePng(options.shot, readFrame()) && isGood;
	}
	return isGood ? 0 : 1;
}
