#pragma once
#include "sample/server/Server.h"

// Who stands in the scenes, and what they say. A feature brings its own, and may add to the talk of others.
namespace sample {

struct Choice {
	std::string text;
	std::function<void(Hero& hero)> act{}; // the talk has ended by then; Say goes on with it
};

struct Npc {
	int id; // 100 times the scene and a number; also the serial number, as each stands in one place. The game itself looks for some others
	int scene;
	int x, y;
	int model;
	const char* name;
	const char* greeting;
	std::vector<Choice> choices;
};

//   static const Npcs kTrader{{104, 1, 1300, 520, 2, "Trader Qian", "Have a look!", {{"Show me.", OpenShop}, {"No."}}}};
struct Npcs {
	Npcs(std::initializer_list<Npc> rows);
};

// What an NPC is about to say to a hero who has come to it.
struct Talk {
	const Npc& npc;
	std::string text;
	std::vector<Choice> choices;
	bool isTaken = false; // a hook has answered in its own way

	void Offer(const Choice& choice) { choices.insert(choices.begin(), choice); } // before the farewell
};
//   static const On<Talking> kOffer{[](Hero&, Talk& talk) { if (talk.npc.id == kSmith) talk.Offer({"Mend it.", Mend}); }};
struct Talking : Event<Hero&, Talk&> {};
// The bar of a collect at this NPC is full, or so the game says (NpcOp::kCollect begins one).
struct Collected : Event<Hero&, int /* NPC */> {};
// The player has pressed the first, second or third button of a notice that has no request of its own.
struct Answered : Event<Hero&, int /* from 1 */> {};

// A line of a story.
struct Line {
	enum Speaker {
		kNpc,
		kHero, // needs no model and no name
		kMonster
	};
	Speaker speaker;
	int model;
	const char *name, *text;
};
void Narrate(Hero& hero, const std::vector<Line>& story, void (*then)(Hero& hero)); // a line each time that the game asks

const Npc* FindNpc(int id); // null
void Say(Hero& hero, const std::string& text, const std::vector<Choice>& choices = {}); // the NPC that the hero came to last
void SendNpcs(const Hero& hero); // those of its scene

}
