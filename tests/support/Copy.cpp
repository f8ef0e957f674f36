/*
 * Runs a deed in a forked child and brings back through a pipe what it tells; the lap built on
 * this starts one game for neighbouring rows and forks it for each of them.
 */
#include "tests/support/Copy.h"
#include "engine/platform/Sound.h"
#include "tests/support/Tour.h"
#include <doctest/doctest.h>
#include <optional>
#include <sys/wait.h>
#include <unistd.h>
#include <utility>

Copy::Copy(const std::function<void(FILE* told)>& live) {
	int ends[2];
	REQUIRE(pipe(ends) == 0);
	// What waits in the buffer would be copied along and printed twice.
	std::fflush(stdout);
	engine::sound::shutDown(); // its thread doesn't come along, and a lock that it holds just then would never open in the copy
	m_process = fork();
	if (m_process == 0) {
		FILE* told = fdopen(ends[1], "w");
		try {
			live(told);
			std::fclose(told);
		} catch (...) { // a check has failed, and said so
			std::fflush(stdout);
			_exit(1);
		}
		_exit(0);
	}
	// While this end stays open here, Listen would never see the end of the pipe.
	close(ends[1]);
	m_told = fdopen(ends[0], "r");
}

std::string Copy::Listen() {
	// Reads before it waits: a child whose pipe is full would block and never exit.
	std::string all;
	for (int letter; (letter = std::getc(m_told)) != EOF;) all += char(letter);
	std::fclose(m_told);
	int status = 0;
	waitpid(m_process, &status, 0);
	return status == 0 ? all : all + "It has come to a bad end.\n";
}

void WalkInCopies(const std::vector<TourRow>& rows, const std::string& fault, const std::function<void(const TourRow& row, GameTest& game, FILE* told)>& live) {
	std::optional<GameTest> game;
	TourRow::Act start = nullptr;
	for (const TourRow& row : rows) {
		if (std::exchange(start, row.start) != row.start) {
			game.reset();
			row.start(game.emplace());
			game->Step();
		}
		const std::string told = Copy([&](FILE* out) { live(row, *game, out); }).Listen();
		if (!told.empty()) FAIL_CHECK(std::string(row.name), fault, told);
	}
}
