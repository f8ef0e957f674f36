#include "tests/support/Copy.h"
#include <doctest/doctest.h>
#include <sys/wait.h>
#include <unistd.h>

Copy::Copy(const std::function<void(FILE* told)>& live) {
	int ends[2];
	REQUIRE(pipe(ends) == 0);
	std::fflush(stdout);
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
	close(ends[1]);
	m_told = fdopen(ends[0], "r");
}

std::string Copy::Listen() {
	std::string all;
	for (int letter; (letter = std::getc(m_told)) != EOF;) all += char(letter);
	std::fclose(m_told);
	int status = 0;
	waitpid(m_process, &status, 0);
	return status == 0 ? all : all + "It has come to a bad end.\n";
}
