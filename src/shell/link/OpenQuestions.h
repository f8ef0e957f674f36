#pragma once

// What the server was asked about and hasn't answered yet, so that a window which misses something in every frame asks once.
// Main thread only.
namespace OpenQuestions {
enum Subject {
	kItem,
	kSkill,
	kPayServer
};
bool Add(Subject subject, int id); // false when it is open already
void Answered(Subject subject, int id);
void Clear(); // a new connection begins, and won't answer them
int Connection(); // its number
}

// The server answers in the order in which it was asked: with a heartbeat, all that went before it, and what has no answer by then gets
// none. They count since the hero's server was asked to let him in: no other need answer them.
struct Heartbeats {
	int sent = 0, answered = 0;
	int behindLogin = 0; // the one that follows the questions of a repeated login; 0: there was none

	bool IsToldAnew() const { return answered >= behindLogin; }
};
Heartbeats& Beats(); // of this connection
