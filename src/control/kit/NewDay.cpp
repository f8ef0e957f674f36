#include "control/kit/NewDay.h"
#include "data/stores/CWorld.h"
#include "engine/Action.h"
#include "shell/link/PageRequests.h"

using namespace engine;

namespace {

int Today() { return WorldStore().clock.Day(); }

class Calendar : public Action {
public:
	explicit Calendar(const Callback<>& ask) : Action(0), m_ask(ask) {}

	float advance(float) override {
		if (Today() > m_day) { // an answer may set the clock back over midnight
			m_day = Today();
			PageRequests requests; // after a night's sleep the connection may be gone: then it is asked again after the login
			m_ask();
			requests.BelongTo(target());
		}
		return -1;
	}

private:
	Callback<> m_ask;
	int m_day = Today();
};

}

void AskEachDay(Node* window, const Callback<>& ask) {
	PageRequests::AskLater(window, ask);
	window->runAction(RefPtr<Action>::adopt(new Calendar(ask)));
}
