#pragma once
#include <string>

// A login request, kept to be sent again while nobody answers. It may hold a password and is wiped at the end.
class LoginRetry {
public:
	~LoginRetry() { Forget(); }
	void Keep(const std::string& ip, int port, bool isGameLogin, const std::string& hexFrame);
	void Forget();
	void BeginAnew() { m_times = 0; }
	bool HasTried() const { return m_times > 0; }

	// Connects anew and sends it again, five times in all. Then a dialog tells the player, and the answer is false.
	bool Again(bool tellsNumber = true);

private:
	std::string m_ip, m_hex;
	int m_port = 0, m_times = 0;
	bool m_isGameLogin = false;
};
