/*
 * Starts the server from its arguments, prints the address it got, then takes turns without end
 * between answering requests and moving the game's time on. The content folder has to be set
 * before the tables are loaded from it.
 */
#include "data/tables/DataConsts.h"
#include "engine/platform/Files.h"
#include "sample/server/main/News.h"
#include "sample/server/program/Listener.h"
#include <chrono>
#include <cstdio>
#include <cstdlib>
#include <cstring>

// qov_server [--port N] [--content FOLDER] [--news 0|1]
int main(int count, char** arguments) {
	int port = 7300;
	bool hasNews = true;
	const char* content = SAMPLE_PACKAGE;
	// Arguments go in pairs, so a last one without its value is ignored.
	for (int i = 1; i + 1 < count; i += 2) {
		if (!std::strcmp(arguments[i], "--port")) port = std::atoi(arguments[i + 1]);
		if (!std::strcmp(arguments[i], "--content")) content = arguments[i + 1];
		if (!std::strcmp(arguments[i], "--news")) hasNews = std::atoi(arguments[i + 1]) != 0;
	}
	engine::files::setPackage(content);
	DataConsts::GetInstance()->LoadFromFile(); // the game and its server agree on where the gates are

	sample::Server server;
	server.State<sample::NoticeBoard>().isPosted = hasNews;
	sample::Listener listener(server, port);
	if (!server.port) {
		std::fprintf(stderr, "server: port %d of this machine is taken\n", port);
		return 1;
	}
	std::printf("127.0.0.1:%d\n", server.port); // whoever started it reads this
	// Output to a pipe is held back until flushed, and the loop below never ends.
	std::fflush(stdout);

	using Clock = std::chrono::steady_clock;
	constexpr int kLongestWait = 50; // milliseconds
	for (Clock::time_point last = Clock::now();;) {
		listener.Wait(kLongestWait);
		const Clock::time_point now = Clock::now();
		// The exchange returns the previous time and stores this one, so the time spent answering
		// counts in the next step.
		server.Step(std::chrono::duration<float>(now - std::exchange(last, now)).count());
	}
}
