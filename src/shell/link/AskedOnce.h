#pragma once

// What the server was asked about and hasn't answered yet, so that a window which misses something in every frame asks once.
// Main thread only.
namespace AskedOnce {
enum Subject {
	kItem,
	kSkill,
	kPayServer,
	kServerTime // behind all that a repeated login asks
};
bool Add(Subject subject, int id); // false when it is open already
void Answered(Subject subject, int id);
void Clear(); // a new connection begins, and won't answer them
int Connection(); // its number
bool IsToldAnew(); // the server has answered what a repeated login asks, or should have by now
}
