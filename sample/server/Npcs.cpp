/*
 * Keeps the table of NPCs and carries on their talks and stories with each hero. Npcs objects fill
 * the table as they are constructed. Greet remembers whom the hero spoke to and lets Talking hooks
 * alter the talk, then Say sends it and stores the choices. Choose later reads one number and
 * turns it into the next story line, a notice's answer, a stored choice or a collect. LastTalk and
 * Story are kept per hero between those requests.
 */
#include "sample/server/Npcs.h"
#include "engine/Log.h"
#include "net/main/NpcTalk.h"
#include <deque>
#include <utility>

namespace sample {

namespace {
struct LastTalk {
	// It points into the table, whose entries keep their address when others are added.
	const Npc* npc = nullptr;
	std::vector<Choice> choices;
};
struct Story {
	std::deque<Line> untold;
	void (*then)(Hero& hero) = nullptr;
};
}

static std::multimap<int, Npc>& All() {
	// Being local, the table is created on first use, so Npcs objects in any source file can fill
	// it during start-up.
	static std::multimap<int, Npc> all;
	return all;
}

Npcs::Npcs(std::initializer_list<Npc> rows) {
	for (const Npc& npc : rows) All().emplace(npc.id, npc);
}

const Npc* FindNpc(int id) {
	const auto found = All().find(id);
	return found == All().end() ? nullptr : &found->second;
}

void SendNpcs(const Hero& hero) {
	Body body;
	int count = 0;
	for (const auto& [id, npc] : All()) {
		if (npc.scene != hero.scene) continue;
		// The multimap keeps both rows of a doubled id, which is how the clash can be noticed
		// here.
		if (All().count(id) > 1) LogError("the sample's server has two NPCs %d", id);
		++count;
		body.Word(id).Text(npc.name).Byte(0).Word(npc.x).Word(npc.y).Byte(0).Byte(0).Word(npc.model).Word(id);
	}
	hero.Send(Msg::kNpcList, Body().Byte(count).Add(body));
}

// Choices are numbered upwards from here: those of NPC 104 are 1040, 1041 and so on.
static int64_t FirstChoice(const Npc& npc) { return npc.id * 10; }

void Say(Hero& hero, const std::string& text, const std::vector<Choice>& choices) {
	LastTalk& talk = hero.State<LastTalk>();
	// Without an earlier Greet there is nobody to speak, and the text is dropped.
	if (!talk.npc) return;
	const Npc& npc = *talk.npc;
	talk.choices = choices;
	if (choices.empty()) return hero.Send(Msg::kNpcTalk, Body().Byte(NpcOp::kSay).Text(npc.name).Text(text).Byte(0).Byte(0).Word(npc.model));
	Body body;
	body.Byte(NpcOp::kOptions).Text(npc.name).Text(text).Byte(0).Word(npc.model).Byte(int(choices.size()));
	for (size_t i = 0; i < choices.size(); ++i) body.UInt(FirstChoice(npc) + int64_t(i)).Text(choices[i].text);
	hero.Send(Msg::kNpcTalk, body);
}

static void TellNextLine(Hero& hero) {
	constexpr int kLastLine = 3;
	Story& story = hero.State<Story>();
	if (story.untold.empty()) {
		// The follow-up is cleared before it runs, so it happens once and may itself begin another
		// story.
		if (const auto then = std::exchange(story.then, nullptr)) then(hero);
		return;
	}
	const Line line = story.untold.front();
	story.untold.pop_front();
	Body body;
	body.Byte(NpcOp::kStoryLine).Word(line.model).Byte(line.speaker).Byte(story.untold.empty() ? kLastLine : 0);
	hero.Send(Msg::kNpcTalk, body.Text(line.speaker == Line::kHero ? hero.name : line.name).Text(line.text));
}

void Narrate(Hero& hero, const std::vector<Line>& story, void (*then)(Hero& hero)) {
	// A story still running is replaced, along with its follow-up. An empty one goes straight to
	// the follow-up.
	hero.State<Story>() = {{story.begin(), story.end()}, then};
	TellNextLine(hero);
}

static void Greet(Hero& hero, qov_Stream& request) {
	const Npc* npc = FindNpc(request.ReadWord());
	if (!npc || npc->scene != hero.scene) return;
	// This is set before the hooks run, so that one which takes over the talk can call Say.
	hero.State<LastTalk>() = {npc, {}};
	Talk talk{*npc, npc->greeting, npc->choices};
	Raise<Talking>(hero, talk);
	if (!talk.isTaken) Say(hero, talk.text, talk.choices);
}

static void Choose(Hero& hero, qov_Stream& request) {
	constexpr int kNoticeButtons = 3;
	request.ReadWord(); // one value follows, a number
	const int64_t chosen = request.ReadUInt();
	if (chosen == 0) return TellNextLine(hero);
	if (chosen <= kNoticeButtons) return Raise<Answered>(hero, int(chosen));
	LastTalk& talk = hero.State<LastTalk>();
	// A number below the first choice wraps to a huge index, so the check below catches both
	// sides. For NPC 104, 1041 gives 1.
	const size_t index = talk.npc ? size_t(chosen - FirstChoice(*talk.npc)) : 0;
	if (index >= talk.choices.size()) return Raise<Collected>(hero, int(chosen));
	// The list is emptied so that a choice works once. The chosen one is held by value because its
	// action may call Say, which replaces the list.
	const Choice choice = std::exchange(talk.choices, {})[index];
	hero.Send(Msg::kNpcClose);
	if (choice.act) choice.act(hero);
}

static const Answers kNpcs{
	{Msg::kNpcOpen, Greet},
	{Msg::kNpcTalk, NpcOp::kOptions, Choose},
};

}
