// Public and private lines, item links, stickers and the loudspeaker. Villagers answer who talks to them, or to nobody.
#include "net/social/Chat.h"
#include "engine/platform/Clock.h"
#include "gameUI/social/chat/Channels.h"
#include "net/Common.h"
#include "sample/server/Records.h"
#include "sample/server/social/Friends.h"
#include "sample/server/social/Teams.h"

namespace sample {

static constexpr float kThinkingTime = 1.5f;
static constexpr int kPlainLoudspeaker = 2815, kGoldenLoudspeaker = 3234;
static constexpr const char* kAnswers[] = {"Well said! [E3]", "Have you met the storyteller? He knows a short cut.", "Mind the foxes on the bamboo path.",
	"[F2]", "If you need a team, invite me.", "The fish bite at Lotus lake today. [E8]"};

namespace {
struct Gossip {
	// Shared by the whole server, for public and private answers alike. It picks both the next
	// answer and the villager who gives it.
	size_t told = 0;
};
}

// Goes through the answers in turn and starts over after the sixth. The count moves on when the
// answer is spoken, not when it is planned.
static const char* NextAnswer(Server& server) { return kAnswers[server.State<Gossip>().told++ % std::size(kAnswers)]; }

static void Refuse(Hero& hero, const std::string& why) { hero.Send(Msg::kChat, Body().Byte(Channel::kResult).Byte(0).Byte(Result::kFailed).Text(why)); }

static bool Hears(Hero& listener, Hero& speaker, int channel) {
	// Blocking comes before any channel, so even the world channel doesn't carry a blocked
	// speaker's lines to this listener.
	if (Blocks(listener, speaker)) return false;
	switch (channel) {
	case Channel::kWorld: return true;
	case Channel::kScene: return listener.scene == speaker.scene;
	// Team 0 means no team. Without the first test, all who have none would hear each other as if
	// they were one team; the guild below has the same guard.
	case Channel::kTeam: return TeamOf(speaker) != 0 && TeamOf(listener) == TeamOf(speaker);
	case Channel::kGuild: return speaker.guild.id != 0 && listener.guild.id == speaker.guild.id;
	}
	// A channel not named above is heard by nobody, which SayInPublic then turns into a refusal.
	return false;
}

// How many players have heard it.
static int Say(Hero& speaker, int channel, const std::string& text) {
	// The line is built once and the same body goes to each player who hears it.
	const Body line = Body().Byte(channel).UInt(speaker.id).Text(speaker.name).Byte(0).Byte(speaker.profession).Byte(speaker.sex).Zeros(3 * 2).Text(text);
	int listeners = 0;
	for (Hero* player : Players(*speaker.server))
		if (Hears(*player, speaker, channel)) player->Send(Msg::kChat, line), ++listeners;
	return listeners;
}

static void SayInPublic(Hero& hero, qov_Stream& request) {
	const int channel = request.ReadByte();
	const int listeners = Say(hero, channel, request.ReadString());
	// A speaker who is a player counts among his own listeners, so 0 means the channel isn't open
	// to him, for example the team channel without a team.
	if (listeners == 0) return Refuse(hero, "Nobody hears you there.");
	std::vector<Hero*> villagers;
	// Hearing is tested towards the villager and blocking also the other way, so a villager whom
	// the hero has blocked doesn't speak up.
	for (Hero* villager : Crowd(*hero.server))
		if (Hears(*villager, hero, channel) && !Blocks(hero, *villager)) villagers.push_back(villager);
	// More than one listener means another player heard the line, and then the villagers keep
	// quiet.
	if (listeners > 1 || villagers.empty()) return;
	// The count is only read here. With 7 answers told and 3 villagers, 7 % 3 = 1 picks the
	// second.
	Hero* villager = villagers[hero.server->State<Gossip>().told % villagers.size()];
	// The answer goes through Say and not through SayInPublic, so villagers don't set off further
	// answers.
	hero.server->After(kThinkingTime, [=] { Say(*villager, channel, NextAnswer(*villager->server)); });
}

static void Whisper(Hero& from, Hero& to, const std::string& text) {
	Body line;
	line.Byte(Channel::kPrivate).UInt(from.id).Text(from.name).Byte(0).Byte(from.profession).Byte(from.sex).Byte(from.level);
	line.UInt(TeamOf(from)).UInt(from.guild.id).UInt(to.id).UInt(engine::wallSeconds()).Text(text);
	// The sender sees his own line in any case. When the other has blocked him, only the second
	// copy is left out, and he isn't told.
	from.Send(Msg::kChat, line);
	if (!Blocks(to, from)) to.Send(Msg::kChat, line);
}

static void SayInPrivate(Hero& hero, qov_Stream& request) {
	const std::string text = request.ReadString();
	// This byte isn't used, but it lies before the id and has to be read to reach it.
	request.ReadByte();
	Hero* other = FindHero(*hero.server, request.ReadUInt());
	if (!other || other == &hero) return Refuse(hero, "That player isn't here.");
	Whisper(hero, *other, text);
	// The roles are swapped for the answer, so it passes through the same blocking test: a hero
	// who has blocked the villager gets none.
	if (IsVillager(*other)) hero.server->After(kThinkingTime, [other, &hero] { Whisper(*other, hero, NextAnswer(*hero.server)); });
}

static void ShowItem(Hero& hero, qov_Stream& request) {
	const uint32_t ownerId = request.ReadUInt();
	const int slot = request.ReadByte();
	Hero* owner = FindHero(*hero.server, ownerId);
	// A link names only an owner and a slot. The item is looked up when somebody opens the link,
	// so it shows what lies in that slot now, and fails when the owner or the item is gone.
	const PItem* item = owner ? BagItem(*owner, slot) : nullptr;
	Body body = Body().UInt(ownerId).Byte(slot);
	hero.Send(Msg::kShownItem, item ? body.Byte(Result::kDone).Add(ItemRecord(*item)) : body.Byte(Result::kFailed).Text("It isn't there any more."));
}

template <int Item> static void Shout(Hero& hero, qov_Stream& request) {
	const std::string text = request.ReadString();
	// The loudspeaker is used up first, and without one nothing is said. The line then takes the
	// way of any world line, with blocking, and wears its colour tags as part of the text.
	if (TakeItem(hero, Item)) Say(hero, Channel::kWorld, "[c15]" + text + "[/c]"); // there are no other servers
}

static void TellStickers(Hero& hero, qov_Stream&) {
	if (hero.isVeteran) hero.Send(Msg::kEmoticons, Body().Byte(EmoticonOp::kAll).Word(2).Word(21).Word(22));
}

static const On<BecameVeteran> kHasLoudspeakers{[](Hero& hero) {
	GiveItem(hero, kPlainLoudspeaker, 5);
	GiveItem(hero, kGoldenLoudspeaker, 5);
}};

// A loudspeaker's id is split into two bytes, the low one first: 2815 gives 255 and 10, as 10 *
// 256 + 255 = 2815. The private channel is part of its key, while SayInPublic reads the channel
// itself.
static const Answers kChat{
	{Msg::kChat, SayInPublic},
	{Msg::kChat, Channel::kPrivate, SayInPrivate},
	{Msg::kShownItem, ShowItem},
	{Msg::kEmoticons, EmoticonOp::kAll, TellStickers},
	{Msg::kUseCard, kPlainLoudspeaker % 256, kPlainLoudspeaker / 256, Shout<kPlainLoudspeaker>},
	{Msg::kUseCard, kGoldenLoudspeaker % 256, kGoldenLoudspeaker / 256, Shout<kGoldenLoudspeaker>},
};

}
