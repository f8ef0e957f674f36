#pragma once
#include <string>
#include <sys/types.h>

// The sample's server, as a process that ends with this one.
class LocalServer {
public:
	LocalServer(const std::string& content, bool hasNews); // its notice board opens at a login
	~LocalServer();
	int port() const { return m_port; } // 0: it didn't start

private:
	pid_t m_process = -1;
	int m_port = 0;
};
