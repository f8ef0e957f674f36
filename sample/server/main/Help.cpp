// The topics of the game's help.
#include "net/main/Help.h"
#include "sample/server/Server.h"
#include <iterator>

namespace sample {

// A topic's id is its place here, from 1. A bar begins a new line.
static constexpr struct {
	const char *title, *text;
} kTopics[] = {
	{"Walking", "Tap the ground, and your hero walks there.|Tap a villager to talk to him.|Gates lead on to the next scene."},
	{"Quests", "The list at the left edge shows your quests.|Tap one, and your hero finds the way alone."},
	{"Battles", "Monsters wait outside the towns.|Choose a skill each round, or let [c3]Auto[/c] fight.|After a defeat, a note tells you how to grow."},
	{"Pets", "Pets fight beside you.|Feed them, raise them, and teach them skills."},
	{"Forging", "Stones strengthen what you wear.|Dungeons are full of them."},
	{"Friends", "Tap another player to greet him, to spar,|or to ask him into your team."},
};

static void ListTitles(Hero& hero, qov_Stream&) {
	Body body = Body().Byte(HelpOp::kTitles).Byte(int(std::size(kTopics)));
	int id = 0;
	// Counts up before writing, so the ids run from 1 to 6, as TellText expects them.
	for (const auto& topic : kTopics) body.Byte(++id).Text(topic.title);
	hero.Send(Msg::kHelp, body);
}

// The byte after the operation says whether a topic follows. An id of 0 or 7 gets a 0 and nothing
// more; an id of 1 gets a 1, the id again and the text of kTopics[0].
static void TellText(Hero& hero, qov_Stream& request) {
	const int id = request.ReadByte();
	// The check also keeps the index id - 1 inside the table.
	if (id < 1 || id > int(std::size(kTopics))) return hero.Send(Msg::kHelp, Body().Byte(HelpOp::kText).Byte(0));
	hero.Send(Msg::kHelp, Body().Byte(HelpOp::kText).Byte(1).Byte(id).Text(kTopics[id - 1].text));
}

static const Answers kHelp{
	{Msg::kHelp, HelpOp::kTitles, ListTitles},
	{Msg::kHelp, HelpOp::kText, TellText},
};

}
