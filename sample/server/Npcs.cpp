// Who stands in the scenes, and what they say.
#include "sample/server/World.h"

struct Choice {
	const char* text;
	const char* answer; // null: the talk ends
	int travelTo; // a scene, or 0
};

struct Npc {
	int id; // also the serial number: each stands in one place
	int scene;
	int x, y;
	int model;
	const char* name;
	const char* greeting;
	std::vector<Choice> choices;
};

static const std::vector<Npc>& Npcs() {
	static const std::vector<Npc> npcs{
		{101, 1, 1120, 660, 1, "Elder Song", "Welcome to Willow village! 欢迎！\nTap the ground to walk.\nThe gate in the east leads to the bamboo path.",
			{{"What is there to see?", "The well, the old willow, and the quarry behind the bamboo.\nMind the foxes.", 0}, {"Thank you.", nullptr, 0}}},
		{102, 1, 1500, 900, 2, "Smith Tie", "My hammer is hot. Come back when you have some ore.", {{"I will.", nullptr, 0}}},
		{103, 1, 1700, 560, 3, "Ferrywoman Lan", "Lotus lake is at its best today. Shall I take you there?", {{"Yes, please.", nullptr, 54}, {"Another time.", nullptr, 0}}},
		{201, 2, 900, 700, 2, "Hunter Mu", "Be quiet, or you will scare them all away.", {{"(Nod)", nullptr, 0}}},
		{301, 3, 900, 640, 1, "Mason Gu", "Nobody has cut a stone here for thirty years.", {{"Why not?", "The last one talked back.", 0}, {"I see.", nullptr, 0}}},
		{541, 54, 960, 700, 3, "Ferrywoman Lan", "Back to the village?", {{"Yes, please.", nullptr, 1}, {"Not yet.", nullptr, 0}}},
	};
	return npcs;
}

void SendPeople(Peer& peer) {
	Body body;
	int count = 0;
	for (const Npc& npc : Npcs()) {
		if (npc.scene != peer.hero->scene) continue;
		++count;
		body.Word(npc.id).Text(npc.name).Byte(0).Word(npc.x).Word(npc.y).Byte(0).Byte(0).Word(npc.model).Word(npc.id);
	}
	peer.Send(Msg::kNpcList, Body().Byte(count).Add(body));
}

static const Npc* FindNpc(const Peer& peer, int id) {
	for (const Npc& npc : Npcs())
		if (peer.hero && npc.id == id && npc.scene == peer.hero->scene) return &npc;
	return nullptr;
}

static void Talk(Server&, Peer& peer, qov_Stream& request) {
	const Npc* npc = FindNpc(peer, request.ReadWord());
	if (!npc) return;
	Body body;
	body.Byte(2).Text(npc->name).Text(npc->greeting).Byte(0).Word(npc->model).Byte(int(npc->choices.size()));
	for (size_t i = 0; i < npc->choices.size(); ++i) body.UInt(npc->id * 10 + int64_t(i)).Text(npc->choices[i].text);
	peer.Send(Msg::kNpcTalk, body);
}

static void Choose(Server& server, Peer& peer, qov_Stream& request) {
	for (int i = 0; i < 3; ++i) request.ReadByte(); // the kind of choice: here there is one
	const uint32_t choice = request.ReadUInt();
	const Npc* npc = FindNpc(peer, int(choice / 10));
	if (!npc || choice % 10 >= npc->choices.size()) return;
	const Choice& chosen = npc->choices[choice % 10];
	if (chosen.answer) return peer.Send(Msg::kNpcTalk, Body().Byte(1).Text(npc->name).Text(chosen.answer).Byte(0).Byte(0).Word(npc->model));
	peer.Send(Msg::kNpcClose);
	if (chosen.travelTo) MoveToScene(server, peer, chosen.travelTo);
}

static void TellState(Server&, Peer& peer, qov_Stream& request) { peer.Send(Msg::kNpcState, Body().Word(request.ReadWord()).Word(0).Byte(0)); } // no quests

static const Answers kNpcs{
	{Msg::kNpcOpen, Talk},
	{Msg::kNpcTalk, Choose},
	{Msg::kNpcState, TellState},
};
