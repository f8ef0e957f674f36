/*
 * Plays a server that keeps its own truth about fifty people and compares the game with it after
 * each random event. An event first changes the truth, then tells the game what this player may
 * hear of it. Answer reads what the game sends back, above all the player's own steps, into the
 * truth. Wrong then looks for the first difference and puts it in words, and an empty text means
 * that both agree. The choices come from one seeded generator, and the events are kept as a story
 * that is printed on failure.
 */
#include "data/stores/CWorld.h"
#include "data/stores/DataMgr.h"
#include "gameUI/main/layer/GameLayer.h"
#include "net/social/Team.h"
#include "shell/link/Messages.h"
#include "tests/support/Contrary.h"
#include "tests/support/Environment.h"
#include "tests/world/MapTest.h"
#include "world/characters/MonsterNode.h"
#include <algorithm>
#include <cstdlib>
#include <random>

using engine::Point;

// A small server, honest but for HearsLies, and contrary with every second seed. Players come and go, walk, and form teams at random;
// it tells in order what this player may know of it, and after each event the game has to agree.
//   SEED=7 EVENTS=500 ./test -R Teams
namespace {

// A team has no object of its own: it is all those with the same leader's id in team, and the
// leader is the one who has his own id there. Who follows shares isHere and place with his leader;
// who is away keeps his own.
struct Person {
	int id = 0;
	bool isHere = false; // on the player's map
	Point place;
	int team = 0; // the leader's id
	bool isAway = false, isFighting = false, isEscort = false;

	bool Leads() const { return team == id; }
	bool Follows() const { return team != 0 && !Leads() && !isAway; }
};

struct Teams : MapTest {
	static constexpr int kPeople = 50, kTeamSize = 3, kMostSeen = 20;
	static constexpr int kMayStay = 5; // who has lost his cart, or left the player's team, doesn't vanish for that
	static constexpr float kEdge = 250, kNear = 400; // those who walk in a row aren't all where their leader is
	static constexpr int kBattleMark = -9, kGuildTitle = -14;
	using Happening = bool (Teams::*)(Person&); // false: it can't happen to him now

	explicit Teams(int seed) : random(unsigned(seed)) {
		for (const char* liberty : {"whole team listed", "lists twice"})
			if (seed % 2 == 0) contrary.Take(liberty);
		// The player is always here, the others in three cases of four. Values in braces are
		// worked out from left to right, so the draws come in a fixed order.
		for (int id = 1; id <= kPeople; ++id) people.push_back({id, id == 1 || !OneIn(4), AnyPlace()});
		events.push_back("SEED=" + std::to_string(seed));
		IsPut(me());
		// No message tells of this team by itself; the game has to learn of it from the list that
		// follows.
		if (OneIn(2)) me().team = 1; // from before the login
		ListAll(me());
	}

	// ---- What is true

	int Below(int count) { return int(random() % unsigned(count)); }
	bool OneIn(int count) { return Below(count) == 0; }
	// A quarter of the places lie around x 500, the others around 2060, each up to 100 off. The
	// sides are thus more than 1300 apart, and the screen is 960 wide. It draws again until the
	// cell can be walked on.
	Point AnyPlace() { // from one side nobody sees the other
		const Point place = Point{OneIn(4) ? 500.f : 2060.f, 768} + Point{float(Below(200) - 100), float(Below(200) - 100)};
		return CanStand(place) ? place : AnyPlace();
	}
	bool CanStand(Point place) const { return map->IsCanWalk(int(place.x / GameMap::kCellSize), int(place.y / GameMap::kCellSize)); }
	// Whether he is on the screen, or above it; at the edges it may be either.
	bool IsInView(const Person& who, float edge) const {
		const Point place = map->Flip(who.place) - map->GetCameraLeftDownPoint(Place());
		return engine::Rect(-edge, -edge, 960 + 2 * edge, 880 + 2 * edge).contains(place);
	}
	static std::string At(Point place) { return std::to_string(int(place.x)) + ',' + std::to_string(int(place.y)); }
	// Ids start at 1 and people are stored in their order, so 1 is at index 0. An id of 0 must not
	// come here.
	Person& Find(int id) { return people[size_t(id - 1)]; }
	Person& me() { return Find(1); }
	// If the player has a team, it is himself in a quarter of the cases, a member in three
	// eighths, which may be himself again, and anybody in the rest.
	Person& Somebody() { // mostly one of those around the player
		const std::vector<Person*> mates = Members(me().team);
		return OneIn(4) ? me() : !mates.empty() && OneIn(2) ? *mates[size_t(Below(int(mates.size())))]
															: people[size_t(Below(kPeople))];
	}
	// The pointers stay good because people doesn't grow after the constructor. Leaves relies on
	// the order: it takes the second as the new leader. Team 0 gives an empty list, not all those
	// without a team.
	std::vector<Person*> Members(int team) { // the leader first
		std::vector<Person*> members;
		for (Person& one : people)
			if (team != 0 && one.team == team) members.insert(one.Leads() ? members.begin() : members.end(), &one);
		return members;
	}
	std::vector<Person*> Followers(int leader) {
		std::vector<Person*> members = Members(leader);
		members.erase(std::remove_if(members.begin(), members.end(), [](const Person* one) { return !one->Follows(); }), members.end());
		return members;
	}
	// Those who walk behind him; from a contrary server, also who has stepped away and is known.
	std::vector<Person*> Listed(int leader, bool isKnown) {
		std::vector<Person*> members = Followers(leader);
		if (contrary.Takes("whole team listed"))
			for (Person* one : Members(leader))
				if (one->isAway && (one == &me() || (isKnown && one->isHere))) members.push_back(one);
		return members;
	}
	// Keeps followers where their leader is, while who is away stays behind. Events that move
	// somebody therefore turn followers down: moved alone, he would be parted from his leader in
	// the truth itself.
	void MoveTo(Person& who, bool isHere, Point place) {
		for (Person* one : Followers(who.id)) one->isHere = isHere, one->place = place;
		who.isHere = isHere;
		who.place = place;
	}

	// ---- What is told

	void Tell(const std::string& what, int message, const Body& body) {
		// While the player is cut off, the event goes into the story in parentheses and isn't
		// sent. The truth has changed all the same, and the next login tells it.
		events.push_back(isCutOff ? '(' + what + ')' : what);
		if (isCutOff) return;
		Reply(message, body);
		// Hearing the same again must change nothing. A login is not repeated.
		if (message != Msg::kStartGame && contrary.Takes("lists twice")) Reply(message, body);
	}
	// To those who see one of them, and to the members wherever they are.
	void TellTeam(const std::string& what, int change, const Person& leader, const Person* member, const Body& rest = {}) {
		// Asks for the members as they are now. An event that breaks up a team or changes its
		// leader must therefore tell first and change the teams afterwards, or some who should
		// count here would be missed. As the player is always here, news of his own team always
		// reaches him.
		const std::vector<Person*> members = Members(leader.id);
		const bool isHeard = leader.isHere || (member && member->isHere) || std::any_of(members.begin(), members.end(), [](const Person* one) { return one->isHere; });
		Body body = Body().Byte(change).UInt(leader.id);
		if (member) body.UInt(member->id);
		if (isHeard) Tell(std::to_string(leader.id) + "'s team: " + (member ? std::to_string(member->id) + ' ' : "") + what, Msg::kTeamUpdate, body.Add(rest));
	}
	static Body Stand(const Person& who) { return Body().Word(int(who.place.x)).Word(int(who.place.y)).Byte(0); }
	static Body Looks() { return Body().Text("P").Byte(1).Byte(2).Byte(30).UInt(3).Byte(1).Text("Cranes").Byte(1); }
	// Followers have no record of their own but stand in that of their leader, by id and looks
	// without a place. This is why lists and arrivals leave them out.
	Body Record(const Person& who, bool isKnown = false) { // after his id
		const std::vector<Person*> followers = Listed(who.id, isKnown);
		Body body = Body().Byte(who.Leads()).UInt(who.team).Add(Stand(who)).Add(Looks()).Byte(int(followers.size()));
		for (const Person* one : followers) body.UInt(one->id).Add(Looks());
		return body;
	}
	static Body State(const Person& who, bool isFull) {
		Body body = Body().UInt(who.id);
		if (isFull) body.Text("P");
		body.Zeros(4 * 4);
		if (isFull) body.Text("");
		body.UInt(3).Text("Cranes").Byte(1);
		if (!isFull) body.Byte(1);
		body.Text("").Byte(0).Text("").Byte(0).Text("").UInt(0).Byte(0);
		if (isFull) body.UInt(999).Byte(1).Byte(30).Byte(2);
		// The zeros must fill exactly the fields that are passed over, since the two flags are
		// found only by their place in the message.
		return body.Zeros(2 + 1 + 2 + 1).UInt(who.isFighting).Zeros(2 + 4 + 1 + 2 + 1 + 2 + 1 + 2 + 1).Byte(who.isEscort).Zeros(80);
	}
	void Answer() {
		while (std::optional<qov_NetMsg> message = g_nextSent()) {
			qov_Stream body;
			body.CreateReadStreamFromBuf(message->bytes.data(), uint32_t(message->bytes.size()), false);
			body.ReadWord();
			// While cut off, the id stays 0, so that whatever the game has sent is taken from the
			// queue and lost.
			const int id = isCutOff ? 0 : body.ReadWord();
			if (id == Msg::kMove) {
				// Steps count even from a follower, because Happens and WrongWalk have to notice
				// those he shouldn't take. They move the truth only if he walks on his own, and
				// then his followers come along.
				++steps;
				const float x = body.ReadWord(), y = body.ReadWord();
				if (!me().Follows()) MoveTo(me(), true, {x, y});
			}
			if (id == Msg::kPlayerInfo) Reply(id, State(Find(int(body.ReadUInt())), true));
			// The second half is read only from a team message; any other body stays untouched.
			if (id != Msg::kTeam || body.ReadByte() != TeamOp::kInfo) continue;
			const std::vector<Person*> members = Members(me().team);
			Body list = Body().Byte(TeamOp::kInfo).Byte(1).Byte(255).Byte(int(members.size()));
			for (const Person* one : members) list.UInt(one->id).Byte(!one->isAway).Text("P").Byte(30).Byte(2).Byte(1).UInt(9).Word(0).UInt(0).Word(0);
			Reply(id, list);
		}
	}

	// ---- What happens

	bool Comes(Person& who) {
		if (who.isHere || who.Follows()) return false;
		// The truth moves first, so that Record already has the new place and his followers count
		// as here.
		MoveTo(who, true, AnyPlace());
		Tell(std::to_string(who.id) + " comes", Msg::kPlayerInOut, Body().UInt(who.id).Byte(1).Add(Record(who, true)));
		return true;
	}
	bool Goes(Person& who) {
		// The leader of the player can't go while the player follows, as that would take the
		// player off his own map.
		if (!who.isHere || who.Follows() || &who == &me() || (me().Follows() && me().team == who.id)) return false;
		MoveTo(who, false, who.place);
		Tell(std::to_string(who.id) + " goes", Msg::kPlayerInOut, Body().UInt(who.id).Byte(0));
		return true;
	}
	bool Walks(Person& who) {
		constexpr int kReports = 40;
		if (!who.isHere || who.Follows() || &who == &me()) return false;
		const Point from = who.place;
		// The truth is at the goal at once, while the game hears of the way in forty equal parts.
		// From x 500 to 2060 that is 39 for each report. The leaps afterwards give his character
		// time to arrive.
		MoveTo(who, true, AnyPlace());
		events.push_back(std::to_string(who.id) + " walks");
		if (isCutOff) return true; // unseen
		for (int i = 1; i <= kReports; ++i) {
			const Point at = from + (who.place - from) * (float(i) / kReports);
			Reply(Msg::kMove, Body().UInt(who.id).Word(int(at.x)).Word(int(at.y)));
		}
		for (int i = 0; i < 100; ++i) Leap(0.1f);
		return true;
	}
	bool IsPut(Person& who) {
		if (!who.isHere || who.Follows()) return false;
		// Steps still waiting to be read would otherwise come after the new place and put the
		// truth back to the old one.
		Answer(); // where I have walked until now
		MoveTo(who, true, AnyPlace());
		Tell(std::to_string(who.id) + " is put elsewhere", Msg::kAdjustPosition, Body().UInt(who.id).Add(Stand(who)));
		return true;
	}
	bool Changes(Person& who) {
		if (!who.isHere || &who == &me()) return false;
		who.isFighting = OneIn(2);
		who.isEscort = OneIn(3);
		Tell(std::to_string(who.id) + (who.isFighting ? " fights" : " is at peace") + (who.isEscort ? ", with a cart" : ""), Msg::kPlayerState, State(who, false));
		return true;
	}
	// The connection breaks, and much happens until he is back.
	bool ComesBackOnline(Person&) {
		Answer();
		events.push_back("(I am cut off");
		isCutOff = true;
		// He may try to walk while cut off. The server hears nothing of it, so the login must
		// bring him back to where the truth has him.
		if (OneIn(2)) map->setAutoMove(GameMap::CellOf(AnyPlace()));
		// Up to seven events, drawn without those of the player's own list, so that neither a
		// second break nor a round of lies starts inside this one.
		for (int i = Below(8); i > 0; --i) {
			while (!Event(false)) continue;
			Leap(0.3f);
		}
		// Has to come before isCutOff is cleared, or the steps taken offline would be read as real
		// ones.
		Answer();
		isCutOff = false;
		Tell("I log in again at " + At(me().place) + ")", Msg::kStartGame,
			Body().Byte(1).UInt(1).Text("Me").Byte(0).Byte(1).Byte(2).Word(0).Word(0).Word(1).Word(int(me().place.x)).Word(int(me().place.y)).Byte(30));
		if (Game()->m_loading) FinishLoading();
		return ListAll(me());
	}
	// Whatever a server says of whom, nobody comes to walk behind himself. What is true is told with the next login.
	bool HearsLies(Person& who) {
		static constexpr int kLies[] = {TeamChange::kJoined, TeamChange::kJoined, TeamChange::kCameBack, TeamChange::kPromoted, TeamChange::kSteppedAway, TeamChange::kLeft};
		const int victims[] = {me().id, who.id, Somebody().id};
		const auto any = [&](const auto& all) { return all[Below(int(std::size(all)))]; };
		// Leader and member are drawn from the same three, and may be the same one, so that
		// somebody following himself, or two following each other, comes up soon. The truth isn't
		// touched by any of it, and the login at the end must set everything right.
		for (int i = 0; i < 20; ++i) {
			const int leader = any(victims), member = any(victims), lie = any(kLies);
			Tell("(a lie of " + std::to_string(leader) + " and " + std::to_string(member) + ": " + std::to_string(lie) + ')', Msg::kTeamUpdate, Body().Byte(lie).UInt(leader).UInt(member).Add(Stand(who)));
			Reply(Msg::kAdjustPosition, Body().UInt(member).Add(Stand(who)));
			Leap(0.1f);
		}
		return ComesBackOnline(me());
	}
	bool Hide(Person&) {
		isHiding = !isHiding;
		DataMgr::GetInstance()->GetWorld().settings[CWorld::kSettingHidePlayers] = isHiding;
		events.push_back(isHiding ? "I hide players" : "I show players");
		map->StopNearPleayerShow(isHiding);
		return true;
	}
	bool ListAll(Person&) {
		Body all;
		int count = 0;
		for (const Person& one : people)
			if (one.isHere && !one.Follows()) all.UInt(one.id).Add(Record(one)), ++count;
		Tell("all are listed", Msg::kPlayerList, Body().Byte(count).Add(all));
		return true;
	}

	bool Founds(Person& who) {
		if (who.team) return false;
		who.team = who.id;
		TellTeam("is founded", TeamChange::kCreated, who, nullptr);
		return true;
	}
	bool Joins(Person& who) {
		// One time in three the player's own team is chosen, if he has one; among fifty people it
		// would seldom be met by chance.
		Person& leader = OneIn(3) && me().team ? Find(me().team) : people[size_t(Below(kPeople))];
		if (who.team || &who == &leader || !leader.Leads() || Members(leader.id).size() >= kTeamSize) return false;
		who.team = leader.id;
		// The player can't be fetched to a leader on another map, so there he can only join as one
		// who stays away.
		who.isAway = (&who == &me() && !leader.isHere) || OneIn(4);
		if (who.isAway)
			TellTeam("joins, but stays away", TeamChange::kJoinedAway, leader, &who, Stand(who));
		else
			Fetch(who, leader, TeamChange::kJoined, "joins");
		return true;
	}
	bool ComesBack(Person& who) {
		if (!who.isAway || (&who == &me() && !Find(who.team).isHere)) return false;
		who.isAway = false;
		Fetch(who, Find(who.team), TeamChange::kCameBack, "comes back");
		return true;
	}
	void Fetch(Person& who, const Person& leader, int change, const std::string& what) { // to where his leader is
		// The old value decides what is told. Who leaves the map is first said to go, and then the
		// change in the team is told. Who was here, or stays elsewhere, needs just the change.
		// Only who arrives from another map gets past the return below: the game doesn't know him,
		// so his looks and those of the team are sent along.
		const bool wasHere = std::exchange(who.isHere, leader.isHere);
		who.place = leader.place;
		if (wasHere && !who.isHere) Tell(std::to_string(who.id) + " is fetched away", Msg::kPlayerInOut, Body().UInt(who.id).Byte(0));
		if (wasHere || !who.isHere) return TellTeam(what, change, leader, &who, change == TeamChange::kJoined ? Body() : Stand(who));
		const Body looks = Body().Byte(0).Text("P").Byte(1).Byte(2);
		Body others;
		int count = 0;
		for (const Person* one : Listed(leader.id, true))
			if (one != &who) others.UInt(one->id).Add(looks), ++count;
		Tell(std::to_string(leader.id) + "'s team: " + std::to_string(who.id) + ' ' + what + " from another map", Msg::kTeamUpdate,
			Body().Byte(TeamChange::kJoinedUnknown).UInt(leader.id).Word(int(leader.place.x)).Word(int(leader.place.y)).Add(looks).Byte(count).Add(others).UInt(who.id).Add(looks));
	}
	bool StepsAway(Person& who) {
		if (!who.Follows()) return false;
		who.isAway = true;
		TellTeam("steps away", TeamChange::kSteppedAway, Find(who.team), &who, Stand(who));
		return true;
	}
	bool Leaves(Person& who) {
		const std::vector<Person*> members = Members(who.team);
		if (members.size() < 2) return false;
		// A leader hands over before he leaves. SetLeader makes him an ordinary member of the
		// second one's team, and the message then names the new leader, not him.
		if (who.Leads()) SetLeader(*members[1], members);
		TellTeam("leaves", TeamChange::kLeft, Find(who.team), &who, Stand(who));
		who.team = 0;
		who.isAway = false;
		return true;
	}
	bool Ends(Person& who) {
		if (!who.Leads()) return false;
		TellTeam("ends", TeamChange::kEnded, who, nullptr, Stand(who));
		for (Person* one : Members(who.id)) one->team = 0, one->isAway = false;
		return true;
	}
	// The others stand where they are until they are told to follow him.
	static void SetLeader(const Person& leader, const std::vector<Person*>& members) {
		// Marking the others as away unties them in the truth; each has to come back by an event
		// of his own.
		for (Person* one : members) {
			one->team = leader.id;
			one->isAway = one != &leader;
		}
	}
	// In one message: who walked in front walks behind from now on.
	bool ChangesPlaces(Person& who) {
		// With exactly two, no third is left whose team would still name the old leader. Neither
		// is marked as away, unlike in SetLeader, so the old leader must follow at once.
		if (!who.Follows() || Members(who.team).size() != 2) return false;
		Person& last = Find(who.team);
		who.team = last.team = who.id;
		TellTeam("joins, who has led until now", TeamChange::kJoined, who, &last);
		return true;
	}
	bool TakesOver(Person& who) {
		if (who.team == 0 || who.Leads()) return false;
		const Person& last = Find(who.team);
		const std::vector<Person*> members = Members(last.id);
		// The short message names only the new leader, not his old team. It makes sense only if
		// the game already knows who he is; otherwise the promotion is told, which names both.
		const bool isKnown = who.isHere || me().team == last.id;
		switch (Below(3)) {
		case 0:
			if (isKnown) {
				Tell(std::to_string(last.id) + "'s team: " + std::to_string(who.id) + " leads now", Msg::kTeamUpdate, Body().Byte(TeamChange::kNewLeader).UInt(who.id).Add(Stand(who)));
				break;
			}
			[[fallthrough]];
		case 1: TellTeam("is promoted", TeamChange::kPromoted, last, &who); break;
		case 2: {
			Body places;
			for (const Person* one : members) places.UInt(one->id).Add(Stand(*one));
			TellTeam("leads instead of the lost leader", TeamChange::kLeaderLost, last, &who, Body().Byte(int(members.size())).Add(places));
		}
		}
		// Comes after the message, which still needs the team under its old leader.
		SetLeader(who, members);
		return true;
	}

	// ---- What the player sees. These say what is wrong with somebody who is here, or nothing.

	qov_hero* CharacterOf(int id) const {
		if (id == 1) return map->GetHeroNode();
		return Near(id) ? Near(id)->GetHeroNode() : nullptr;
	}
	static bool IsSeen(const qov_hero* character) { return character && !character->IsHidden(); }
	Point PlaceOf(const qov_hero* character) const { return map->Flip(character->position()); }

	// At any time.
	std::string WrongTeam(const Person& who) {
		const HeroData* record = &who == &me() ? &MyHero() : Near(who.id);
		if (!record) return "isn't known";
		const auto agrees = [&](const HeroData& data) { return data.TeamId == who.team && data.isAFK == who.isAway; };
		if (!agrees(*record)) return "is in team " + std::to_string(record->TeamId) + (record->isAFK ? ", away" : "");

		qov_hero *character = CharacterOf(who.id), *leader = who.Follows() ? CharacterOf(who.team) : nullptr;
		// A missing character counts as not seen, so a follower may lack one as long as his leader
		// isn't seen either.
		if (who.Follows() && IsSeen(character) != IsSeen(leader)) return IsSeen(character) ? "is seen without his leader" : "isn't seen behind his leader";
		if (!character) return "";
		if (!agrees(character->GetHeroData())) return "has a character of another opinion";
		// For who doesn't follow, leader is null, so this also finds somebody still tied to a
		// leader he has left.
		if (character->getLeader() != leader) return "follows somebody else";
		// Two flags tell of hiding, and they must not disagree.
		if (IsSeen(character) != character->isVisible()) return "is half hidden";
		if (leader && IsSeen(leader) && PlaceOf(character).distanceTo(PlaceOf(leader)) > kNear) return "is far from his leader";
		return "";
	}

	// After some time: characters are built one by one.
	std::string WrongView(const Person& who, bool hasRoom) {
		const qov_hero* character = CharacterOf(who.id);
		// Without the first half, two people with no team would both have 0 and pass for mates.
		const bool isMate = who.team != 0 && who.team == me().team;
		if (!IsSeen(character)) {
			// Mates must be seen whatever the setting. Others must be only if players aren't
			// hidden and there is room, or he has a cart. A follower is left to WrongTeam, which
			// compares him with his leader.
			const bool isWanted = isMate || (!who.Follows() && !isHiding && (who.isEscort || hasRoom));
			return isWanted && IsInView(who, -kEdge) ? "isn't seen at " + At(who.place) : "";
		}
		if (PlaceOf(character).distanceTo(who.place) > kNear) return "stands at " + At(PlaceOf(character)) + " instead of " + At(who.place);
		if (&who == &me()) return "";
		if (!who.Follows() && !IsInView(who, kEdge)) return "is shown out of sight, at " + At(who.place);
		if (isHiding && !isMate) return "is shown though players are hidden";
		if (Near(who.id)->showFactionName && !character->childByTag(kGuildTitle)) return "has no title";
		// The left side is true if the mark is missing. Equal to isFighting, it means a fight
		// without a mark or a mark without a fight.
		return !character->childByTag(kBattleMark) == who.isFighting ? "has a wrong battle mark" : "";
	}

	bool HasOwner(const MonsterNode& cart) {
		return std::any_of(people.begin(), people.end(), [&](const Person& who) {
			const qov_hero* character = who.isEscort ? CharacterOf(who.id) : nullptr;
			return IsSeen(character) && character->position().distanceTo(cart.position()) < kNear;
		});
	}

	// What must hold at any moment is checked each time. With isLast, also what needs time: who is
	// in view, his marks, and the carts.
	std::string Wrong(bool isLast) {
		if (DataMgr::GetInstance()->GetHero().team.size() != Members(me().team).size()) return "my team's list is wrong";
		int seen = 0, strangers = 0;
		for (const Person& who : people) {
			if (&who == &me() || !IsSeen(CharacterOf(who.id))) continue;
			++seen;
			strangers += !who.Follows() && !who.isEscort && (who.team == 0 || who.team != me().team);
		}
		// Followers, escorts and mates don't count against the limit of 20. Five more are let pass
		// for those who have just become strangers, so 26 is the first number that is wrong.
		if (strangers > kMostSeen + kMayStay) return std::to_string(strangers) + " strangers are seen";
		for (const Person& who : people) {
			std::string wrong;
			if (!who.isHere)
				wrong = Near(who.id) ? "has gone, but is still known" : "";
			else if (wrong = WrongTeam(who); wrong.empty() && isLast)
				wrong = WrongView(who, seen < kMostSeen);
			if (!wrong.empty()) return std::to_string(who.id) + ' ' + wrong;
		}
		for (const engine::Node* child : map->children())
			if (const auto* cart = dynamic_cast<const MonsterNode*>(child); isLast && cart && cart->isVisible() && !HasOwner(*cart)) return "a cart stands alone";
		return "";
	}

	// He takes a few steps, if he may.
	std::string WrongWalk() {
		// Empties the queue before the count starts at 0, so that earlier steps aren't taken for
		// these.
		Answer();
		steps = 0;
		const Point cell = GameMap::CellOf(Place());
		map->setAutoMove(map->CalcPointNearestDest(cell, GameMap::CellOf({500, 768}), 2, nullptr));
		for (int i = 0; i < 10; ++i) Leap(0.1f);
		Answer();
		// Right is a free player who has moved or a follower who hasn't. Only then do the two
		// sides differ.
		if ((steps > 0) != me().Follows()) return "";
		return steps > 0 ? "I walk away from my leader" : "I can't walk";
	}

	bool Event(bool isMine) {
		// Who is listed more often happens more often: Joins has three of the sixteen places. An
		// event that returns false has done nothing, and the callers draw again, with another
		// event and another person.
		static constexpr Happening kMine[] = {&Teams::Hide, &Teams::ListAll, &Teams::ComesBackOnline, &Teams::HearsLies};
		static constexpr Happening kEvents[] = {&Teams::Comes, &Teams::Comes, &Teams::Goes, &Teams::Walks, &Teams::IsPut, &Teams::Changes, &Teams::Founds, &Teams::Joins, &Teams::Joins, &Teams::Joins,
			&Teams::ComesBack, &Teams::StepsAway, &Teams::Leaves, &Teams::Ends, &Teams::ChangesPlaces, &Teams::TakesOver};
		return (this->*(isMine ? kMine[Below(int(std::size(kMine)))] : kEvents[Below(int(std::size(kEvents)))]))(Somebody());
	}

	std::string Happens() {
		// Often sets him walking first, so that the event meets him on his way.
		if (OneIn(3) && !me().Follows()) map->setAutoMove(GameMap::CellOf(AnyPlace()));
		while (!Event(OneIn(15))) continue;
		Answer();
		// Only steps told after the event count; those before it may have been his right.
		steps = 0;
		std::string wrong = Wrong(false);
		for (int i = 0; i < 4 && wrong.empty(); ++i) {
			Leap(0.25f);
			Answer();
			wrong = Wrong(false);
		}
		if (wrong.empty() && steps > 0 && me().Follows()) return "I walk on though I follow";
		map->GetHeroNode()->StopMove();
		// Characters come one at a time, so a difference in the view isn't wrong yet. It gets up
		// to 100 leaps of half a unit, two for each person, and the wait ends as soon as all
		// agree.
		for (int i = 0; i < 2 * kPeople && wrong.empty() && !Wrong(true).empty(); ++i) {
			Leap(0.5f);
			Answer();
		}
		if (wrong.empty()) wrong = Wrong(true);
		return wrong.empty() ? WrongWalk() : wrong;
	}

	std::mt19937 random;
	Contrary contrary;
	std::vector<Person> people;
	std::vector<std::string> events;
	bool isHiding = false, isCutOff = false;
	int steps = 0; // that the player has told of
};

}

TEST_CASE("teams: whatever happens, all stand, follow and are seen as the server says") {
	// A given SEED runs alone. Otherwise seeds 1 to 4 are played, of which 2 and 4 are contrary.
	const int first = FromEnvironment("SEED", 1), count = std::getenv("SEED") ? 1 : 4;
	for (int seed = first; seed < first + count; ++seed) {
		Teams game(seed);
		std::string wrong;
		for (int i = FromEnvironment("EVENTS", 100); i > 0 && wrong.empty(); --i) wrong = game.Happens();
		if (wrong.empty()) continue;
		std::string story;
		for (const std::string& event : game.events) story += event + "\n";
		// Goes on with the next seed after a failure. The story starts with its seed, which is
		// what is needed to play it again.
		FAIL_CHECK(story, "=> ", wrong);
	}
}
