/*
 * Keeps a deadline for each open question: Add sets it, Answered removes it, and once it has
 * passed the same question may be asked again.
 */
#include "shell/link/AskedOnce.h"
#include "shell/helpers/Deadline.h"
#include <map>
#include <utility>

namespace AskedOnce {

static const int kLongest = 10; // seconds; an answer may get lost
static int s_connection = 0;

static std::map<std::pair<Subject, int>, Deadline>& Open() {
	static std::map<std::pair<Subject, int>, Deadline> open;
	return open;
}

bool Add(Subject subject, int id) {
	const Deadline::Counting fromNow(0);
	Deadline& end = Open()[{subject, id}];
	if (!end.IsOver()) return false;
	end = Deadline::In(kLongest);
	return true;
}
void Answered(Subject subject, int id) { Open().erase({subject, id}); }
void Clear() {
	Open().clear();
	++s_connection;
}
int Connection() { return s_connection; }
// The lookup leaves an entry behind when there was none.
bool IsToldAnew() { return Open()[{kServerTime, 0}].IsOver(); }

}
