#include "shell/link/OpenQuestions.h"
#include <set>
#include <utility>

namespace OpenQuestions {

static std::set<std::pair<Subject, int>>& Open() {
	static std::set<std::pair<Subject, int>> open;
	return open;
}

bool Add(Subject subject, int id) { return Open().insert({subject, id}).second; }
void Answered(Subject subject, int id) { Open().erase({subject, id}); }
void Clear() { Open().clear(); }

}
