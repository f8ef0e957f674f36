// Founding, joining and running a guild, and its battle. Guilds that nobody plays take whoever applies.
#include "sample/server/social/Guilds.h"
#include "net/Common.h"
#include "net/main/NpcTalk.h"
#include "net/social/Guild.h"
#include "net/social/GuildBattle.h"
#include "sample/server/World.h"
#include <algorithm>
#include <utility>

namespace sample {

// Keeps the server's guilds and answers what heroes ask about founding, joining and running them,
// and about their battle. Membership is stored twice, as a row in the guild's roster and as the
// hero's own guild field, and SetPost changes both together. Requests that need a guild go through
// OfMember, which finds it and checks the hero's post before the handler runs. An application
// waits in the guild until Decide settles it, called either by an officer's answer or by a timer.
static constexpr int kCost = 3000, kWages = 500, kAward = 20;
static constexpr int kMostMembers = 30, kExpPerLevel = 1000;
static constexpr int kBattleScene = 46;
static constexpr float kAnswerTime = 2;

namespace {
struct Guilds {
	// A list, because its elements stay in place when another guild is added: Apply's timer holds
	// a Guild pointer for two seconds, during which somebody may found one.
	std::list<Guild> all;
};
struct Favours {
	// These belong to the hero and not to the guild, so leaving one and joining another doesn't
	// change them. hidesName is stored in the negative so that a name is shown by default.
	bool hasWages = false, hasAward = false, hidesName = false;
};
}

// A copy of the hero as he is now. His contribution becomes the row's merit, and he counts as
// present, with 0 seconds away.
static GuildMember AsMember(const Hero& hero, int post) { return {hero.id, hero.name, hero.level, hero.profession, post, int(Amount(hero, kContribution)), 0}; }

// Fills the list on the first call, so go through here and not straight to the state. It needs a
// crowd of at least six: villagers 3 to 5 become members of the first guild and 0 to 2 its
// applicants.
static std::list<Guild>& AllGuilds(Server& server) {
	std::list<Guild>& all = server.State<Guilds>().all;
	if (!all.empty()) return all;
	const std::vector<Hero*> crowd = Crowd(server);
	all.push_back({1, "Willow Wardens", "Water the plants,\nand guard\n[c3]the tree[/c]!", 3, 1250,
		{AsMember(*crowd[3], GuildPost::kDeputy), AsMember(*crowd[4], GuildPost::kElder), AsMember(*crowd[5], GuildPost::kMember), {601, "Quiet Reed", 52, 2, GuildPost::kMember, 870, 600},
			{602, "Tall Pine", 47, 1, GuildPost::kMember, 410, 7500}, {603, "Ember", 33, 5, GuildPost::kMember, 90, 260000}},
		{crowd[0]->id, crowd[1]->id, crowd[2]->id}});
	// The roster alone isn't enough: the villagers in it must carry the membership too. Rows whose
	// id belongs to no hero are skipped and exist only in the roster.
	for (const GuildMember& member : all.front().members)
		if (Hero* villager = FindHero(server, member.id)) villager->guild = {all.front().id, all.front().name, member.post};
	all.push_back({2, "Red Cranes", "All are welcome.", 5, 300, {{611, "Lady Crane", 96, 1, GuildPost::kLeader, 9000, 0}, {612, "Feather", 70, 2, GuildPost::kMember, 800, 4000}}});
	all.push_back({3, "Iron Kettle", "Tea at five.", 1, 40, {{621, "Brewer Bo", 41, 5, GuildPost::kLeader, 150, 90000}}});
	return all;
}

// Ids start at 1, so the 0 of a hero without a guild finds nothing and GuildOf gives null for him.
Guild* FindGuild(Server& server, int id) {
	for (Guild& guild : AllGuilds(server))
		if (guild.id == id) return &guild;
	return nullptr;
}

static Guild* GuildOf(Hero& hero) { return FindGuild(*hero.server, hero.guild.id); }

// The result points into the members vector: adding or erasing a member makes it stale, so don't
// keep it across SetPost.
static GuildMember* FindMember(Guild& guild, uint32_t id) {
	const auto found = std::find_if(guild.members.begin(), guild.members.end(), [&](const GuildMember& member) { return member.id == id; });
	return found == guild.members.end() ? nullptr : &*found;
}

// A guild may have no leader in its roster, as the first one has none when it is set up; then the
// list shows "Nobody".
static std::string LeaderOf(const Guild& guild) {
	for (const GuildMember& member : guild.members)
		if (member.post == GuildPost::kLeader) return member.name;
	return "Nobody";
}

static void Tell(const Hero& hero, int op, const Body& body) { hero.Send(Msg::kGuild, Body().Byte(op).Add(body)); }
static Body Done() { return Body().Byte(Result::kDone); }
static Body Refusal(const std::string& why) { return Body().Byte(Result::kFailed).Text(why); }

void TellGuild(Hero& hero) {
	Body body = Body().Byte(MyGuildOp::kAll).UInt(hero.guild.id);
	// Without a guild the message ends after the id, which is then 0. That is also how a hero
	// learns that he is out.
	if (const Guild* guild = GuildOf(hero)) {
		body.Text(guild->name).Byte(guild->level).Word(int(guild->members.size())).Word(kMostMembers).Text(guild->notice);
		// The experience needed grows with the level: a guild of level 3 with 1250 shows 1250 of
		// 3000. The contribution is the hero's present amount, not the merit copied into his
		// roster row.
		body.UInt(guild->exp).UInt(guild->level * kExpPerLevel).Byte(hero.guild.post).UInt(Amount(hero, kContribution)).Byte(!hero.State<Favours>().hidesName);
	}
	hero.Send(Msg::kMyGuild, body);
}

static void TellApplicationsWait(Hero& hero) { Tell(hero, GuildOp::kHasApplications, Body().Byte(GuildOf(hero) && !GuildOf(hero)->applicants.empty())); }

// Post 0: he is no member any more.
static void SetPost(Server& server, Guild& guild, uint32_t id, int post) {
	GuildMember* member = FindMember(guild, id);
	if (member && post == 0) guild.members.erase(guild.members.begin() + (member - guild.members.data()));
	if (member && post != 0) member->post = post;
	// After an erase, member no longer points at the row it was found for, so from here on it is
	// only tested for null.
	const bool joins = !member;
	Hero* hero = FindHero(server, id);
	// A member who exists only as a row, such as 602, has been changed above, and there is nobody
	// to tell.
	if (!hero) return;
	if (joins) guild.members.push_back(AsMember(*hero, post));
	// Must agree with the roster, since OfMember and IsAbove judge the acting hero by this copy of
	// his post.
	hero->guild = post == 0 ? Membership{} : Membership{guild.id, guild.name, post};
	TellLooks(*hero);
	TellGuild(*hero);
	// Only on joining; a promotion brings no second gift.
	if (joins) GiveSeeds(*hero);
}

// ---- Founding and joining

static void ListGuilds(Hero& hero, qov_Stream&) {
	const std::list<Guild>& all = AllGuilds(*hero.server);
	Body body = Body().Word(int(all.size()));
	for (const Guild& guild : all) {
		body.Word(guild.id).UInt(guild.id).Text(guild.name).Byte(guild.level).Text(LeaderOf(guild)).Word(int(guild.members.size())).Word(kMostMembers);
		// Apply refuses a second application, so the count is 0 or 1 and serves as the flag for
		// "has applied".
		body.Word(PlantsOf(*hero.server, guild.id)).Text(guild.notice).Byte(int(std::count(guild.applicants.begin(), guild.applicants.end(), hero.id)));
	}
	Tell(hero, GuildOp::kList, body);
}

static void Found(Hero& hero, qov_Stream& request) {
	const std::string name = request.ReadString(), notice = request.ReadString();
	// Tested before Pay, so that somebody who is in a guild already isn't charged.
	if (hero.guild.id != 0) return Tell(hero, GuildOp::kCreate, Refusal("You are in a guild already."));
	if (!Pay(hero, kCoins, kCost)) return Tell(hero, GuildOp::kCreate, Refusal("You have too few coins."));
	std::list<Guild>& all = AllGuilds(*hero.server);
	// The list starts with guilds 1 to 3 and none is ever erased here, so the first one founded
	// gets 4. If guilds could vanish, size + 1 might repeat an id that is in use.
	all.push_back({int(all.size()) + 1, name, notice, 1, 0});
	// The new guild has no members, so SetPost finds no row for the founder and adds him as one
	// who joins.
	SetPost(*hero.server, all.back(), hero.id, GuildPost::kLeader);
	Tell(hero, GuildOp::kCreate, Done().Text(name + " is founded."));
	ListGuilds(hero, request);
}

// Settles one application and takes it off the list whatever the answer. An id that isn't waiting
// does nothing, so an application can't be settled twice.
static void Decide(Server& server, Guild& guild, uint32_t id, bool isAccepted) {
	const auto waiting = std::find(guild.applicants.begin(), guild.applicants.end(), id);
	if (waiting == guild.applicants.end()) return;
	guild.applicants.erase(waiting);
	const Hero* applicant = FindHero(server, id);
	// He may have left the server or entered another guild while he waited; then his application
	// just disappears.
	if (!isAccepted || !applicant || applicant->guild.id != 0 || FindMember(guild, id)) return;
	SetPost(server, guild, id, GuildPost::kMember);
	applicant->Tip("Welcome to " + guild.name + "!");
}

static void Apply(Hero& hero, qov_Stream& request) {
	const uint32_t id = request.ReadUInt();
	Server& server = *hero.server;
	Guild* guild = FindGuild(server, int(id));
	// An unknown guild and a repeated application get the same refusal.
	if (!guild || std::count(guild->applicants.begin(), guild->applicants.end(), hero.id)) return Tell(hero, GuildOp::kJoin, Body().UInt(id).Add(Refusal("Wait for their answer.")));
	guild->applicants.push_back(hero.id);
	Tell(hero, GuildOp::kJoin, Body().UInt(id).Add(Done()));
	// The first officer found among the players gets the news, and the return skips the timer: the
	// decision is his. Only a guild with no such officer accepts by itself.
	for (Hero* player : Players(server))
		if (player->guild.id == guild->id && GuildPost::IsOfficer(player->guild.post)) return Tell(*player, GuildOp::kNewApplication, Body().Byte(1));
	// The applicant is kept by id, not by pointer, so that Decide looks him up again and copes if
	// he is gone.
	server.After(kAnswerTime, [&server, guild, applicant = hero.id] { Decide(server, *guild, applicant, true); });
}

static void AnswerInvitation(Hero& hero, qov_Stream& request) {
	Guild* guild = FindGuild(*hero.server, int(request.ReadUInt()));
	// The guild's id comes before the consent, so it has been read by now. Declining is not
	// answered.
	if (request.ReadByte() != Consent::kAccept) return;
	if (!guild || hero.guild.id != 0) return Tell(hero, GuildOp::kAnswerInvitation, Refusal("That guild can't take you."));
	SetPost(*hero.server, *guild, hero.id, GuildPost::kMember);
	Tell(hero, GuildOp::kAnswerInvitation, Done());
}

// ---- What members ask. Others get silence, unless it is the officers' matter: its buttons are offered to anybody.

template <void (*Act)(Hero&, Guild&, qov_Stream&), int LowestPost = GuildPost::kMember> static void OfMember(Hero& hero, qov_Stream& request) {
	Guild* guild = GuildOf(hero);
	if (guild && hero.guild.post <= LowestPost) return Act(hero, *guild, request);
	if (LowestPost < GuildPost::kMember) hero.Tip(guild ? "Your post in the guild doesn't allow that." : "You are in no guild.");
}

static void ListMembers(Hero& hero, Guild& guild, qov_Stream&) {
	Body body = Body().Byte(int(guild.members.size()));
	for (const GuildMember& member : guild.members) body.UInt(member.id).Text(member.name).Byte(member.level).Byte(member.post).Byte(member.profession).UInt(member.merit).UInt(member.secondsAway);
	Tell(hero, GuildOp::kMembers, body);
}

static void ListApplications(Hero& hero, Guild& guild, qov_Stream&) {
	Body rows;
	int count = 0;
	for (uint32_t id : guild.applicants) {
		const Hero* one = FindHero(*hero.server, id);
		// An applicant without a hero stays on the list but isn't shown, so the rows are counted
		// here and not taken from the list's size.
		if (!one) continue;
		rows.UInt(id).Text(one->name).Byte(one->level).UInt(StatsOf(*one).power).Byte(one->profession).Byte(one->sex);
		++count;
	}
	Tell(hero, GuildOp::kApplications, Body().Byte(count).Add(rows));
}

template <bool IsForAll> static void AnswerApplications(Hero& hero, Guild& guild, qov_Stream& request) {
	const bool isAccepted = request.ReadByte() == Consent::kAccept;
	// The conditional yields a new vector in both cases, so the loop runs over a copy. Decide
	// erases from guild.applicants, which would upset a loop over the list itself. An id is read
	// only when a single application is answered.
	for (uint32_t id : IsForAll ? guild.applicants : std::vector<uint32_t>{request.ReadUInt()}) Decide(*hero.server, guild, id, isAccepted);
	TellApplicationsWait(hero);
	TellGuild(hero);
	ListMembers(hero, guild, request);
}

// A first byte of 1 means one guest, whose id follows. Otherwise the next byte is the number of
// guests: 0, 3 and then three ids invite three.
static void Invite(Hero& hero, Guild& guild, qov_Stream& request) {
	const bool isOne = request.ReadByte() == 1;
	for (int count = isOne ? 1 : request.ReadByte(); count > 0; --count) {
		const Hero* guest = FindHero(*hero.server, request.ReadUInt());
		if (!guest) continue;
		Tell(*guest, GuildOp::kInvitation, Body().UInt(guild.id).UInt(hero.id).Text(guild.name).Text(hero.name).Byte(hero.profession).Byte(hero.sex).Byte(hero.level));
		// Only the single invitation is answered. A guest without a peer has nobody to accept for
		// him, so the hero hears a refusal at once.
		if (isOne) Tell(hero, GuildOp::kInvite, Body().Byte(1).Add(guest->peer ? Done() : Refusal(guest->name + " would rather not.")));
	}
}

// Strictly above: false for an equal post, for the hero himself and for null. Hence nobody can
// expel himself or change his own post.
static bool IsAbove(const Hero& hero, const GuildMember* member) { return member && member->post > hero.guild.post; }

static void Expel(Hero& hero, Guild& guild, qov_Stream& request) {
	const uint32_t id = request.ReadUInt();
	// Worked out before SetPost, which erases the row. The answer goes out in either case, with 0
	// when it wasn't allowed.
	const bool may = IsAbove(hero, FindMember(guild, id));
	if (may) SetPost(*hero.server, guild, id, 0);
	Tell(hero, GuildOp::kExpel, Body().UInt(id).Byte(may));
}

static void ChangePost(Hero& hero, Guild& guild, qov_Stream& request) {
	const uint32_t id = request.ReadUInt();
	const int post = request.ReadByte();
	// The member must rank below the hero, and so must the new post: a deputy can't appoint
	// another deputy. Leadership therefore passes through HandOver only.
	if (!IsAbove(hero, FindMember(guild, id)) || post <= hero.guild.post || !GuildPost::Exists(post)) return Tell(hero, GuildOp::kChangePost, Refusal("That isn't up to you."));
	SetPost(*hero.server, guild, id, post);
	Tell(hero, GuildOp::kChangePost, Done().UInt(id).Byte(post));
}

static void HandOver(Hero& hero, Guild& guild, qov_Stream& request) {
	const uint32_t id = request.ReadUInt();
	if (!IsAbove(hero, FindMember(guild, id))) return Tell(hero, GuildOp::kMakeLeader, Body().UInt(id).Add(Refusal("That is no member.")));
	// The check above relies on the hero's present post, so his own step down comes last. He
	// becomes a plain member, whatever the new leader was before.
	SetPost(*hero.server, guild, id, GuildPost::kLeader);
	SetPost(*hero.server, guild, hero.id, GuildPost::kMember);
	Tell(hero, GuildOp::kMakeLeader, Body().UInt(id).Add(Done()).Text("The guild has a new leader."));
}

static void Leave(Hero& hero, Guild& guild, qov_Stream&) {
	// Sent first, so that the answer arrives ahead of the messages SetPost sends about the lost
	// membership.
	Tell(hero, GuildOp::kLeave, Done());
	SetPost(*hero.server, guild, hero.id, 0);
}

static void ChangeNotice(Hero& hero, Guild& guild, qov_Stream& request) {
	guild.notice = request.ReadString();
	Tell(hero, GuildOp::kChangeNotice, Done().Text(guild.notice));
}

static void DrawWages(Hero& hero, Guild&, qov_Stream&) {
	// exchange sets the flag and returns its old value: the first call gets false and goes on to
	// pay, the next gets true and is refused. TakeAward works the same way.
	if (std::exchange(hero.State<Favours>().hasWages, true)) return Tell(hero, GuildOp::kDrawWages, Refusal("Come again tomorrow."));
	Give(hero, kCoins, kWages);
	Tell(hero, GuildOp::kDrawWages, Done().Text("Here are your wages."));
}

static void TakeAward(Hero& hero, Guild&, qov_Stream&) {
	if (std::exchange(hero.State<Favours>().hasAward, true)) return Tell(hero, GuildOp::kTakeAward, Refusal("Come again next week."));
	Give(hero, kBoundIngots, kAward);
	Tell(hero, GuildOp::kTakeAward, Done().Text("Here is the guild's award."));
}

static void ShowName(Hero& hero, qov_Stream& request) {
	const bool isShown = request.ReadByte();
	hero.State<Favours>().hidesName = !isShown;
	Tell(hero, GuildOp::kShowName, Body().Byte(isShown).Add(Done()).Text(isShown ? "All see your guild's name." : "Your guild's name is hidden."));
}

// ---- The battle

static void ListBattle(Hero& hero, qov_Stream&) {
	// Null for a hero without a guild, who may look at the list too; each condition below tests it
	// before using it.
	const Guild* own = GuildOf(hero);
	Body body = Body().Byte(GuildBattleOp::kList);
	body.Byte(own && own->level >= 2).Text("Guild of level 2").Byte(own && own->members.size() >= 2).Text("Two members").Byte(hero.level >= 30).Text("You are level 30");
	body.Byte(own != nullptr).Text("A member for a day").Byte(AreEventsOn(hero)).Text("The battle is on").Text("Every Saturday the\nguilds fight for\nthe valley.");
	body.Word(int(AllGuilds(*hero.server).size()));
	for (const Guild& guild : AllGuilds(*hero.server)) body.UInt(guild.id).Text(guild.name).Byte(guild.level).Text(LeaderOf(guild)).UInt(guild.exp);
	hero.Send(Msg::kGuildBattle, body);
}

static void EnterBattle(Hero& hero, qov_Stream&) {
	if (!AreEventsOn(hero) || !GuildOf(hero)) return hero.Send(Msg::kGuildBattle, Body().Byte(GuildBattleOp::kEnter).Add(Refusal("The battle hasn't begun.")));
	MoveToScene(hero, kBattleScene);
}

static void TellScore(Hero& hero, qov_Stream&) {
	// The scores are constants and follow no fight. Only the list of villagers is worked out, at
	// 200 points for the first, 180 for the second and so on.
	Body body = Body().Byte(GuildBattleOp::kScore).UInt(420).UInt(2);
	body.UInt(2).UInt(1).Text("Cranes").UInt(510).UInt(2).Text("Wardens").UInt(420).UInt(75).UInt(7);
	const std::vector<Hero*> crowd = Crowd(*hero.server);
	body.UInt(int64_t(crowd.size()));
	for (int i = 0; i < int(crowd.size()); ++i) body.UInt(i + 1).Text(crowd[size_t(i)]->name).UInt(200 - 20 * i);
	hero.Send(Msg::kGuildBattle, body);
}

static const On<BecameVeteran> kLeadsGuild{[](Hero& hero) {
	// A hero whose guild field is already set may have no row in the roster. This adds one with
	// the post he holds, without the seeds and messages SetPost would bring; the FindMember test
	// prevents a second row.
	if (Guild* guild = GuildOf(hero); guild && !FindMember(*guild, hero.id)) guild->members.push_back(AsMember(hero, hero.guild.post));
}};

// Entries without OfMember also serve heroes who are in no guild, so their handlers must cope with
// a null guild themselves. The second argument of OfMember is the lowest post that may ask.
static const Answers kGuilds{
	{Msg::kMyGuild, [](Hero& hero, qov_Stream&) { TellGuild(hero); }},
	{Msg::kGuild, GuildOp::kCreateCost, [](Hero& hero, qov_Stream&) { hero.Send(Msg::kNpcTalk, Body().Byte(NpcOp::kFoundGuild).Word(kCost)); }},
	{Msg::kGuild, GuildOp::kCreate, Found},
	{Msg::kGuild, GuildOp::kList, ListGuilds},
	{Msg::kGuild, GuildOp::kJoin, Apply},
	{Msg::kGuild, GuildOp::kAnswerInvitation, AnswerInvitation},
	{Msg::kGuild, GuildOp::kHasApplications, [](Hero& hero, qov_Stream&) { TellApplicationsWait(hero); }},
	{Msg::kGuild, GuildOp::kShowName, ShowName},
	{Msg::kGuild, GuildOp::kMembers, OfMember<ListMembers>},
	{Msg::kGuild, GuildOp::kLeave, OfMember<Leave>},
	{Msg::kGuild, GuildOp::kDrawWages, OfMember<DrawWages>},
	{Msg::kGuild, GuildOp::kInvite, OfMember<Invite, GuildPost::kDeputy>},
	{Msg::kGuild, GuildOp::kApplications, OfMember<ListApplications, GuildPost::kDeputy>},
	{Msg::kGuild, GuildOp::kAnswerApplication, OfMember<AnswerApplications<false>, GuildPost::kDeputy>},
	{Msg::kGuild, GuildOp::kAnswerAllApplications, OfMember<AnswerApplications<true>, GuildPost::kDeputy>},
	{Msg::kGuild, GuildOp::kExpel, OfMember<Expel, GuildPost::kDeputy>},
	{Msg::kGuild, GuildOp::kChangePost, OfMember<ChangePost, GuildPost::kDeputy>},
	{Msg::kGuild, GuildOp::kTakeAward, OfMember<TakeAward, GuildPost::kDeputy>},
	{Msg::kGuild, GuildOp::kMakeLeader, OfMember<HandOver, GuildPost::kLeader>},
	{Msg::kGuild, GuildOp::kChangeNotice, OfMember<ChangeNotice, GuildPost::kLeader>},
	{Msg::kGuildBattle, GuildBattleOp::kList, ListBattle},
	{Msg::kGuildBattle, GuildBattleOp::kEnter, EnterBattle},
	{Msg::kGuildBattle, GuildBattleOp::kScore, TellScore},
	{Msg::kGuildBattle, GuildBattleOp::kValue, [](Hero& hero, qov_Stream&) { hero.Send(Msg::kGuildBattle, Body().Byte(GuildBattleOp::kValue).Word(100)); }},
};

}
