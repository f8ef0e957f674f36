#pragma once
#include "shell/helpers/Deadline.h"

// A question that the server may pass over without a word, and that mustn't be open twice, however slow the network is.
class PatientQuestion {
public:
	void Sent();
	void Came() { m_isOpen = false; }
	bool IsOpen(); // ask it every second: after a few it sends a heartbeat, whose answer tells

private:
	Deadline m_patience;
	int m_connection = 0, m_beat = 0;
	bool m_isOpen = false;
};

// The server answers in order: what was asked before an answered heartbeat, and has no answer yet, gets none.
struct Heartbeats {
	int connection = 0, sent = 0, answered = 0;
};
Heartbeats& Beats(); // of this connection
