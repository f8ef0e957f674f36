/*
 * Runs the sample server as a child process, reads from its output the port it got, and kills it
 * in the destructor.
 */
#include "desktop/LocalServer.h"
#include <csignal>
#include <cstdio>
#include <sys/prctl.h>
#include <sys/wait.h>
#include <unistd.h>

LocalServer::LocalServer(const std::string& content, bool hasNews) {
	int said[2];
	if (pipe(said)) return;
	const pid_t parent = getpid();
	m_process = fork();
	if (m_process == 0) {
		prctl(PR_SET_PDEATHSIG, SIGKILL);
		// If the parent died before prctl, no signal will come.
		if (getppid() != parent) _exit(1);
		dup2(said[1], STDOUT_FILENO);
		close(said[0]);
		close(said[1]);
		execl(SAMPLE_SERVER, SAMPLE_SERVER, "--port", "0", "--content", content.c_str(), "--news", hasNews ? "1" : "0", nullptr);
		_exit(1);
	}
	// With this end open, reading wouldn't finish when the server ends silently.
	close(said[1]);
	if (FILE* line = fdopen(said[0], "r")) { // its address, or nothing when it ended
		if (std::fscanf(line, "127.0.0.1:%d", &m_port) != 1) m_port = 0;
		std::fclose(line);
	}
}

LocalServer::~LocalServer() {
	if (m_process <= 0) return;
	kill(m_process, SIGKILL);
	waitpid(m_process, nullptr, 0);
}
