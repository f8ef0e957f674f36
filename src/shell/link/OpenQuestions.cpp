/*
 * Keeps one AwaitedAnswer for each pair of subject and id, and numbers the connections. Clear has
 * to run for each new one: it drops the open questions and the heartbeats and moves the number on.
 */
#include "shell/link/OpenQuestions.h"
#include "shell/helpers/AwaitedAnswer.h"
#include <map>
#include <utility>

namespace OpenQuestions {

static int s_connection = 0;

static std::map<std::pair<Subject, int>, AwaitedAnswer>& Open() {
	static std::map<std::pair<Subject, int>, AwaitedAnswer> open;
	return open;
}

bool Add(Subject subject, int id) {
	AwaitedAnswer& answer = Open()[{subject, id}];
	// An entry that is no longer due is awaited anew, so a question can be asked again although
	// Answered never came.
	if (answer.IsDue()) return false;
	answer.Await();
	return true;
}
void Answered(Subject subject, int id) { Open().erase({subject, id}); }
void Clear() {
	Open().clear();
	Beats() = {};
	++s_connection;
}
int Connection() { return s_connection; }

}

Heartbeats& Beats() {
	static Heartbeats beats;
	return beats;
}
