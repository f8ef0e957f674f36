#pragma once
#include <string>
#include <sys/types.h>

// The sample's server, as a process that ends with this one.
class LocalServer {
public:
	explicit LocalServer(const std::string& content);
	~LocalServer();
	void announce() const; // in the game's configuration, before the game starts

private:
	pid_t m_process = -1;
	int m_port = 0; // 0: it didn't start
};
