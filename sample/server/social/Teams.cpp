// Teams of three. Villagers accept every invitation, and leave the lead to the player.
#include "sample/server/social/Teams.h"
#include "net/Common.h"
#include "net/social/Team.h"
#include "sample/server/social/Friends.h"
#include <set>

namespace sample {

static constexpr size_t kSize = 3;
static constexpr int kNotPublished = 255;
static constexpr float kThinkingTime = 1;
static constexpr int kHeroPlace = 1, kPetPlace = 2; // kinds of the formation

namespace {
// The members are never empty: Found starts a team with its leader, and Leave removes the whole
// team when the leader goes. Leader() relies on that. The leader is never among those away, as
// StepAway refuses him and MakeLeader first brings the next one back.
struct Team {
	std::vector<Hero*> members; // the leader first
	std::set<Hero*> away{};
	int target = kNotPublished;

	Hero& Leader() const { return *members.front(); }
};
// A list, so that a team keeps its address while others come and go. Find hands out pointers into
// it, and teams are told apart by address.
struct Teams {
	std::list<Team> all;
};
// Kept with the hero who was asked. Ids rather than pointers, so the asker is looked up anew when
// the answer comes.
struct Requests {
	std::set<uint32_t> from; // who waits for his answer
};
}

static Team* Find(const Hero& hero) {
	// A hero is in one team at most, because Found and Join look here before they add him. The
	// first hit is therefore the only one.
	for (Team& team : hero.server->State<Teams>().all)
		if (std::find(team.members.begin(), team.members.end(), &hero) != team.members.end()) return &team;
	return nullptr;
}

// Null for followers as well as for heroes without a team, so handlers for leaders need just this
// one check.
static Team* LedBy(const Hero& hero) { return TeamOf(hero) == hero.id ? Find(hero) : nullptr; }
uint32_t TeamOf(const Hero& hero) { return Find(hero) ? Find(hero)->Leader().id : 0; }

// ---- What is told

static const PetData* FirstPet(const Hero& hero) {
	for (const PetData& pet : hero.pets)
		if (pet.state & PetData::kFight) return &pet;
	return nullptr;
}

static Body PetLook(const PetData& pet) { return Body().Text(pet.name).Byte(pet.Property.qualityStar).Byte(pet.Property.avoluteStar).Byte(pet.Property.level); }

static void TellMembers(Hero& hero) {
	const Team* team = Find(hero);
	Body body;
	// Without a team this header is the whole message, with target 255 and size 0.
	body.Byte(TeamOp::kInfo).Byte(Result::kDone).Byte(team ? team->target : kNotPublished).Byte(team ? int(kSize) : 0);
	if (!team) return hero.Send(Msg::kTeam, body);
	for (Hero* member : team->members) {
		body.UInt(member->id).Byte(!team->away.count(member)).Text(member->name).Byte(member->level).Byte(member->profession).Byte(member->sex);
		body.UInt(StatsOf(*member).power).Word(0).UInt(0);
		const PetData* pet = FirstPet(*member);
		// Without a fighting pet a zero word stands in place of the id, and neither look nor power
		// follows it.
		pet ? body.Word(pet->id).Add(PetLook(*pet)).UInt(pet->Property.zhandouli) : body.Word(0);
	}
	// Free places are filled with zeros: a team of two asks for 4 * (3 - 2) = 4.
	hero.Send(Msg::kTeam, body.Zeros(4 * int(kSize - team->members.size())));
}

static void TellFormation(Hero& hero, qov_Stream&) {
	const Team* team = Find(hero);
	if (!team) return hero.Send(Msg::kTeam, Body().Byte(TeamOp::kFormation).Byte(Result::kFailed).Text("You are not in a team."));
	// Built apart because the count goes before the places and is known only after both loops.
	// Three members with two fighting pets give five places: heroes 0 to 2, pets 3 and 4.
	Body places;
	int count = 0;
	for (Hero* member : team->members)
		places.Byte(count++).Byte(kHeroPlace).UInt(member->id).UInt(team->away.count(member) > 0).Text(member->name).Byte(member->profession).Byte(member->sex).Byte(member->level).UInt(0);
	for (const Hero* member : team->members)
		if (const PetData* pet = FirstPet(*member)) places.Byte(count++).Byte(kPetPlace).Word(pet->id).UInt(1).Add(PetLook(*pet));
	hero.Send(Msg::kTeam, Body().Byte(TeamOp::kFormation).Byte(Result::kDone).Byte(count).Add(places));
}

// To the members wherever they are, and to those who see the leader. Members ask for their list when they hear it.
static void TellChange(const Team& team, const Body& change) {
	// The team is compared by address, so callers have to pass the one in the list, not a copy. It
	// must also still hold the members who are to hear of the change.
	for (Hero* player : Players(*team.Leader().server))
		if (player->scene == team.Leader().scene || Find(*player) == &team) player->Send(Msg::kTeamUpdate, change);
}

// Carries the member's position as it is now, so whoever moves him has to do it before this is
// built.
static Body Change(int change, const Team& team, const Hero& member) { return Body().Byte(change).UInt(team.Leader().id).UInt(member.id).Word(member.x).Word(member.y).Byte(0); }

// ---- Coming and going

static void Fetch(const Team& team, Hero& member) {
	const Hero& leader = team.Leader();
	member.x = leader.x;
	member.y = leader.y;
	// Within the same scene only the coordinates change, and nothing is sent from here.
	if (member.scene == leader.scene) return;
	MoveTo(member, leader.scene, leader.x, leader.y);
	if (IsVillager(member)) TellArrival(member);
}

// Gives back the team that the hero is already in, even as a follower; callers check that first.
// Otherwise it starts one and announces it.
static Team& Found(Hero& leader) {
	if (Team* team = Find(leader)) return *team;
	Team& team = leader.server->State<Teams>().all.emplace_back(Team{{&leader}});
	TellChange(team, Body().Byte(TeamChange::kCreated).UInt(leader.id));
	return team;
}

static bool Join(Hero& leader, Hero& member) {
	// Nothing is changed on refusal: the member has a team, both are the same hero, or the leader
	// is himself a follower or has no place left. A leader without a team is fine, since Found
	// makes one.
	if (Find(member) || &leader == &member || (Find(leader) && (!LedBy(leader) || Find(leader)->members.size() >= kSize))) return false;
	Team& team = Found(leader);
	team.members.push_back(&member);
	// Before the change is told, since that message carries the member's position.
	Fetch(team, member);
	TellChange(team, Change(TeamChange::kJoined, team, member));
	// Whatever the new member was asked before is void. A late reply finds no request in Reply and
	// does nothing.
	member.State<Requests>().from.clear();
	member.Send(Msg::kTeam, Body().Byte(TeamOp::kRequestsVoid).Byte(Result::kDone));
	return true;
}

static void SendHome(Hero& villager) {
	constexpr int kVillage = 1;
	// Players stay where they are when they leave a team; only villagers outside scene 1 are taken
	// away.
	if (!IsVillager(villager) || villager.scene == kVillage) return;
	// Told while the villager's scene is still the one he leaves.
	TellLeaving(villager);
	villager.scene = kNowhere;
}

// Without its leader the team ends.
static void Leave(Hero& hero) {
	Team* team = Find(hero);
	if (!team) return;
	if (&team->Leader() == &hero) {
		// Told before the team is removed, because TellChange finds members in other scenes
		// through the list.
		TellChange(*team, Body().Byte(TeamChange::kEnded).UInt(hero.id).Word(hero.x).Word(hero.y).Byte(0));
		for (Hero* member : team->members) SendHome(*member);
		// This destroys the team that the pointer leads to, so it has to be the last step.
		return hero.server->State<Teams>().all.remove_if([=](const Team& one) { return &one == team; });
	}
	// Told before the hero is taken out, so that he hears it too, even from another scene.
	TellChange(*team, Change(TeamChange::kLeft, *team, hero));
	team->members.erase(std::find(team->members.begin(), team->members.end(), &hero));
	// Otherwise the team would still hold a pointer to someone who is no longer a member.
	team->away.erase(&hero);
	SendHome(hero);
}

static void Create(Hero& hero, qov_Stream&) {
	if (Find(hero)) return;
	Found(hero);
	hero.Send(Msg::kTeam, Body().Byte(TeamOp::kCreate).UInt(hero.id));
}

static void Ask(Hero& from, Hero& to, int answerOp) {
	// The insertion succeeds only for a new id, so asking again sends nothing until the first
	// request is answered or voided.
	if (to.State<Requests>().from.insert(from.id).second)
		to.Send(Msg::kTeam, Body().Byte(answerOp).UInt(from.id).Text(from.name).Byte(from.profession).Byte(from.sex).Byte(from.level));
}

static void Invite(Hero& hero, qov_Stream& request) {
	Hero* other = FindHero(*hero.server, request.ReadUInt());
	if (!other || other == &hero || Find(*other)) return hero.Tip("That player can't join you.");
	if (!IsVillager(*other)) return Ask(hero, *other, TeamOp::kAnswerInvitation);
	// Join checks everything again when the time is up, as either of the two may have found a team
	// meanwhile. Its result is dropped, so a refusal stays silent.
	hero.server->After(kThinkingTime, [&hero, other] { Join(hero, *other); });
}

static void Apply(Hero& hero, qov_Stream& request) {
	const Hero* other = FindHero(*hero.server, request.ReadUInt());
	const Team* team = other ? Find(*other) : nullptr;
	// The application goes to the leader, whichever member was named.
	team ? Ask(hero, team->Leader(), TeamOp::kAnswerApplication) : hero.Tip("That player has no team.");
}

// Who has no team of his own joins the other's, whichever way it was asked.
static void Reply(Hero& hero, qov_Stream& request) {
	const bool accepts = request.ReadByte() == Consent::kAccept;
	Hero* other = FindHero(*hero.server, request.ReadUInt());
	// Erasing is check and removal in one: a reply to someone who never asked does nothing, and a
	// request can be answered only once.
	if (!other || !hero.State<Requests>().from.erase(other->id)) return;
	if (!accepts) return other->Tip(hero.name + " says no.");
	// The asker joins if the one who replies leads a team or the asker is a villager. Otherwise
	// the one who replies joins the asker. Join still refuses if that side has a team or the other
	// has no place.
	if (!(LedBy(hero) || IsVillager(*other) ? Join(hero, *other) : Join(*other, hero))) hero.Tip("That isn't possible any more.");
}

// ---- Within the team

static Hero* Follower(Hero& leader, qov_Stream& request) {
	const uint32_t id = request.ReadUInt();
	// Finds nobody unless the sender leads a team and the id is another member's. Expel and
	// MakeLeader rest on this: a leader can't expel himself or hand the lead to himself.
	if (const Team* team = LedBy(leader))
		for (Hero* member : team->members)
			if (member->id == id && member != &leader) return member;
	return nullptr;
}

static void Expel(Hero& hero, qov_Stream& request) {
	if (Hero* member = Follower(hero, request)) Leave(*member);
}

static void ComeBack(Team& team, Hero& member) {
	// Does nothing for a member who isn't away, so CallBack can go through the whole team, leader
	// included.
	if (!team.away.erase(&member)) return;
	Fetch(team, member);
	TellChange(team, Change(TeamChange::kCameBack, team, member));
}

static void MakeLeader(Hero& hero, qov_Stream& request) {
	Hero* next = Follower(hero, request);
	if (!next) return;
	if (IsVillager(*next)) return hero.Tip(next->name + " would rather follow.");
	// Follower found someone, so the hero leads a team and Find can't return null here.
	Team& team = *Find(hero);
	// Before the swap, while the old leader is still the one to be fetched to. It also keeps the
	// new leader out of those away.
	ComeBack(team, *next);
	// The two change places: from A, B, C with C chosen comes C, B, A.
	std::iter_swap(team.members.begin(), std::find(team.members.begin(), team.members.end(), next));
	TellChange(team, Body().Byte(TeamChange::kNewLeader).UInt(next->id).Word(next->x).Word(next->y).Byte(0));
	// The others are told again as joined, now under the new leader's id. Those away are left out.
	for (Hero* member : team.members)
		if (member != next && !team.away.count(member)) TellChange(team, Change(TeamChange::kJoined, team, *member));
}

static void StepAway(Hero& hero, qov_Stream&) {
	// The leader can't step away, and a second request from a follower who is away already tells
	// nothing.
	if (Team* team = Find(hero); team && !LedBy(hero) && team->away.insert(&hero).second) TellChange(*team, Change(TeamChange::kSteppedAway, *team, hero));
}

static void CallBack(Hero& hero, qov_Stream&) {
	if (Team* team = LedBy(hero))
		for (Hero* member : team->members) ComeBack(*team, *member);
}

static void Reorder(Hero& hero, qov_Stream& request) {
	Team* team = LedBy(hero);
	if (!team) return;
	// The request's content isn't read; the followers just change order, A, B, C becoming A, C, B.
	// The leader has to stay in front, as the first place is what makes him leader.
	std::reverse(team->members.begin() + 1, team->members.end());
	TellFormation(hero, request);
}

// ---- The finder. Every villager without a team stands in all its lists.

static std::vector<Hero*> Listed(Hero& hero, int target) {
	// Teams come first and villagers without a team last. JoinAny takes the front and so prefers a
	// team, while Publish looks for a villager at the back.
	std::vector<Hero*> leaders;
	for (const Team& team : hero.server->State<Teams>().all)
		if (team.target == target && team.members.size() < kSize) leaders.push_back(&team.Leader());
	for (Hero* villager : Crowd(*hero.server))
		if (!Find(*villager)) leaders.push_back(villager);
	return leaders;
}

// Serves publishing and withdrawing alike: Op goes back in the answer and decides whether the
// target is kept or cleared.
template <int Op> static void Publish(Hero& hero, qov_Stream& request) {
	const int target = request.ReadByte();
	Team* team = LedBy(hero);
	Body body = Body().Byte(Op).Byte(target).UInt(hero.id).Byte(team != nullptr);
	if (!team) return hero.Send(Msg::kTeam, body.Text("Only a leader can do that."));
	team->target = Op == TeamOp::kPublish ? target : kNotPublished;
	hero.Send(Msg::kTeam, body.Text(Op == TeamOp::kPublish ? "Your team is listed." : "Your team is listed no more."));
	const std::vector<Hero*> listed = Listed(hero, target);
	// The last one listed is a villager if any of them is free; it may also be the hero's own
	// team. The villager applies three seconds later, and the hero's reply is handled by Reply.
	if (Op == TeamOp::kPublish && !listed.empty() && IsVillager(*listed.back()))
		hero.server->After(3 * kThinkingTime, [&hero, villager = listed.back()] { Ask(*villager, hero, TeamOp::kAnswerApplication); });
}

static void List(Hero& hero, qov_Stream& request) {
	const int target = request.ReadByte();
	const std::vector<Hero*> leaders = Listed(hero, target);
	const size_t most = request.ReadByte();
	size_t start = request.ReadWord();
	// A start beyond the end begins again at the front, which also keeps the subtraction below
	// from wrapping. With 12 leaders, start 10 and at most 5 wanted, min(5, 2) = 2 are sent.
	if (start >= leaders.size()) start = 0;
	const size_t count = std::min(most, leaders.size() - start);
	Body body = Body().Byte(TeamOp::kList).Byte(target).Word(int(start)).Byte(int(count));
	for (size_t i = start; i < start + count; ++i) {
		const Hero& leader = *leaders[i];
		// A villager without a team counts as a team of one.
		body.UInt(leader.id).Text(leader.name).Byte(leader.profession).Byte(leader.level).Byte(Find(leader) ? int(Find(leader)->members.size()) : 1);
	}
	hero.Send(Msg::kTeam, body);
}

// A villager joins the hero, who then leads; with a player it is the hero who joins.
static bool JoinListed(Hero& hero, Hero& leader) { return !Find(hero) && (IsVillager(leader) ? Join(hero, leader) : Join(leader, hero)); }

static void JoinOne(Hero& hero, qov_Stream& request) {
	const std::vector<Hero*> leaders = Listed(hero, request.ReadByte());
	// Looked up in a list made just now, so a team that has filled up or been withdrawn since the
	// player saw it isn't found.
	const auto leader = std::find(leaders.begin(), leaders.end(), FindHero(*hero.server, request.ReadUInt()));
	hero.Tip(leader != leaders.end() && JoinListed(hero, **leader) ? "You have found a team." : "That team takes nobody.");
}

static void JoinAny(Hero& hero, qov_Stream& request) {
	const int target = request.ReadByte();
	const std::vector<Hero*> leaders = Listed(hero, target);
	Body body = Body().Byte(TeamOp::kJoinAny).Byte(target);
	hero.Send(Msg::kTeam, !leaders.empty() && JoinListed(hero, *leaders.front()) ? body.Byte(Result::kDone) : body.Byte(Result::kFailed).Text("No team was found."));
}

// ---- Members go where their leader goes

static void FetchFollowers(Hero& hero) {
	// Does nothing for a hero who leads no team. Members away stay where they are.
	if (Team* team = LedBy(hero))
		for (Hero* member : team->members)
			if (member != &hero && !team->away.count(member)) Fetch(*team, *member);
}

static const On<Walked> kFollow{FetchFollowers};

static const On<SceneShown> kShowTeams{[](Hero& hero) {
	// First, so that the positions told below are those in the new scene.
	FetchFollowers(hero);
	for (Team& team : hero.server->State<Teams>().all) {
		const bool isOwn = Find(hero) == &team;
		if (!isOwn && team.Leader().scene != hero.scene) continue;
		// News of the hero's own team goes to everyone concerned, as the others here may see it
		// for the first time. Other teams are told to him alone.
		const auto tell = [&](const Body& change) { isOwn ? TellChange(team, change) : hero.Send(Msg::kTeamUpdate, change); };
		tell(Body().Byte(TeamChange::kCreated).UInt(team.Leader().id));
		for (Hero* member : team.members)
			if (member != &team.Leader()) tell(Change(team.away.count(member) ? TeamChange::kJoinedAway : TeamChange::kJoined, team, *member));
	}
}};

static const On<Tick> kDropAbsent{[](Server& server) {
	// Gathered first, because Leave changes the lists that these loops walk through. If leader and
	// follower are both absent, the leader's going ends the team, and Leave then finds nothing to
	// do for the follower.
	std::vector<Hero*> absent;
	for (const Team& team : server.State<Teams>().all)
		for (Hero* member : team.members)
			if (!member->peer && !IsVillager(*member)) absent.push_back(member);
	for (Hero* member : absent) Leave(*member);
}};

static void ReturnToLeader(Hero& hero, qov_Stream&) {
	if (Team* team = Find(hero)) ComeBack(*team, hero);
}

static const Answers kTeams{
	{Msg::kTeam, TeamOp::kCreate, Create},
	{Msg::kTeam, TeamOp::kApply, Apply},
	{Msg::kTeam, TeamOp::kInvite, Invite},
	{Msg::kTeam, TeamOp::kAnswerApplication, Reply},
	{Msg::kTeam, TeamOp::kAnswerInvitation, Reply},
	{Msg::kTeam, TeamOp::kLeave, [](Hero& hero, qov_Stream&) { Leave(hero); }},
	{Msg::kTeam, TeamOp::kExpel, Expel},
	{Msg::kTeam, TeamOp::kMakeLeader, MakeLeader},
	{Msg::kTeam, TeamOp::kStepAway, StepAway},
	{Msg::kTeam, TeamOp::kComeBack, ReturnToLeader},
	{Msg::kTeam, TeamOp::kCallBack, CallBack},
	{Msg::kTeam, TeamOp::kInfo, [](Hero& hero, qov_Stream&) { TellMembers(hero); }},
	{Msg::kTeam, TeamOp::kFormation, TellFormation},
	{Msg::kTeam, TeamOp::kSaveFormation, Reorder},
	{Msg::kTeam, TeamOp::kPublish, Publish<TeamOp::kPublish>},
	{Msg::kTeam, TeamOp::kWithdraw, Publish<TeamOp::kWithdraw>},
	{Msg::kTeam, TeamOp::kList, List},
	{Msg::kTeam, TeamOp::kJoinListed, JoinOne},
	{Msg::kTeam, TeamOp::kJoinAny, JoinAny},
};

}
