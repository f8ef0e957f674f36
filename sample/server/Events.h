#pragma once
#include <vector>

namespace sample {

class Server;
struct Hero;

// How one feature hears of what happens in another:
//   static const On<BattleWon> kCountsKills{[](Hero& hero, int monster) { … }};
//   Raise<BattleWon>(hero, monster);
// A feature declares events of its own in its own header.
template <class... Args> struct Event {
	using Hook = void (*)(Args...);
};

template <class E> struct On {
	On(typename E::Hook hook) { Hooks().push_back(hook); }
	static std::vector<typename E::Hook>& Hooks() {
		static std::vector<typename E::Hook> hooks;
		return hooks;
	}
};

template <class E, class... Args> void Raise(Args&&... args) {
	for (typename E::Hook hook : On<E>::Hooks()) hook(args...);
}

// The game has been told its hero: say now what a server says unasked. Also after each repeated login.
struct Entered : Event<Hero&> {};
// The game has built the hero's scene.
struct SceneShown : Event<Hero&> {};
// The hero has told where it is now.
struct Walked : Event<Hero&> {};
// Give it what an old hand has of your feature. It hears nothing meanwhile: it enters anew afterwards, and asks for everything.
struct BecameVeteran : Event<Hero&> {};
// All that has its hours is open to this hero (AreEventsOn): say so, as a server does when the hour comes. Also after each login.
struct EventsStarted : Event<Hero&> {};
struct LevelGained : Event<Hero&> {};
struct BattleWon : Event<Hero&, int /* monster */> {};
// Twice a second.
struct Tick : Event<Server&> {};

}
