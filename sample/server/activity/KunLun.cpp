// The Kunlun event, and the rooms of all events that have some.
#include "net/activity/KunLun.h"
#include "net/activity/Activity.h"
#include "net/activity/LunDao.h"
#include "net/activity/ServerBoss.h"
#include "sample/server/Battles.h"
#include "sample/server/Npcs.h"
#include "sample/server/World.h"

namespace sample {

namespace {

// Entering the event leads to this scene, where the guide stands.
constexpr int kMountain = 121;
const char* const kMoved = "You are in that room now.";

// The figures come from the room's index alone: room 1 gets 25 of 25, room 10 gets 7 of 25.
// Nothing is stored, which is why a change of room below is just confirmed.
Body Rooms() {
	constexpr int kRooms = 10, kCapacity = 25;
	Body body = Body().Word(1).Word(kRooms);
	for (int room = 0; room < kRooms; ++room) body.Word(room + 1).UInt(kCapacity - 2 * room).UInt(kCapacity);
	return body;
}

// Follows the crowd's own order. Points drop before they are written, so the first player has 870
// and the second 740.
Body Ranking(Hero& hero) {
	const std::vector<Hero*> crowd = Crowd(*hero.server);
	Body body = Body().Byte(int(crowd.size()));
	int points = 1000;
	for (const Hero* player : crowd) body.UInt(player->id).Text(player->name).Word(points -= 130);
	return body;
}

// ---- What the hero does on the mountain

struct Climb {
	// A new climb starts partway: the first goal for rivals is already met, and the next beast
	// beaten is the eighth, which reaches the second goal.
	int points = 140, rivals = 4, beasts = 7; // beaten
};
// Goals lie at 4, 8 and 12 beaten, and bring 2000, 4000 and 6000 coins with 40, 80 and 120 points.
constexpr int kGoalStep = 4, kGoals = 3, kGoalCoins = 500, kGoalPoints = 10; // for each of the beaten

Body Info(Hero& hero) {
	constexpr int kSeconds = 1800;
	const Climb& climb = hero.State<Climb>();
	Body body = Body().Word(climb.points).Word(climb.rivals).Word(climb.beasts).Word(hero.server->LeftOf(kSeconds)).Word(kSeconds);
	// The first pair is spelled out to give the list its element type; the second can then be
	// plain braces.
	for (const auto& [foes, beaten] : {std::pair{"rivals", climb.rivals}, {"beasts", climb.beasts}}) {
		body.Byte(kGoals);
		int count = 0;
		// There must be as many names as kGoals, the count written just before.
		for (const char* name : {"First steps", "The slope", "The peak"}) {
			count += kGoalStep;
			body.Text(name).Text("Beat " + std::to_string(count) + " " + foes).Text(std::to_string(kGoalCoins * count) + " coins");
			// The last byte marks a goal as reached: with 7 beasts beaten it is 1, 0, 0.
			body.Text(std::to_string(kGoalPoints * count) + " points").Byte(beaten >= count);
		}
	}
	return body;
}

void Tell(Hero& hero, int op, const Body& body) { hero.Send(Msg::kActivity, Body().Word(ActivityOp::kKunLun).Byte(op).Add(body)); }

// Beaten points to the counter that a win raises, so rivals and beasts share the fight, the goals
// and the rewards.
template <int Climb::*Beaten> void Fight(Hero& hero, const Fighter& foe) {
	Battle battle{{foe}, "Mount Kunlun"};
	battle.onEnd = [](Hero& winner, const Outcome& outcome) {
		if (!outcome.IsWon()) return;
		Climb& climb = winner.State<Climb>();
		const int beaten = ++(climb.*Beaten);
		// The upper limit ends the rewards at 12; without it, 16 beaten would pay again. The
		// amounts match those that Info promises.
		if (beaten % kGoalStep == 0 && beaten <= kGoals * kGoalStep) {
			climb.points += kGoalPoints * beaten;
			Give(winner, kCoins, kGoalCoins * beaten);
		}
		// Sent after a win even if no goal was reached, as the count has changed.
		Tell(winner, KunLunOp::kInfo, Info(winner));
	};
	StartBattle(hero, battle);
}

void MeetRival(Hero& hero) {
	const std::vector<Hero*> crowd = Crowd(*hero.server);
	// The number of rivals beaten picks the next one, wrapping round the crowd: with 4 beaten and
	// a crowd of 3, index 1. A lost fight leaves the count alone, so the same index comes up
	// again.
	Fight<&Climb::rivals>(hero, FighterOf(*crowd[size_t(hero.State<Climb>().rivals) % crowd.size()]));
}

void MeetBeast(Hero& hero) {
	constexpr int kSnowFox = 2;
	Fight<&Climb::beasts>(hero, Monster(kSnowFox, "Snow fox", hero.level));
}

const Npcs kGuide{
	{12101, kMountain, 600, 480, 4, "Guide Nuo", "The snow hides rivals and beasts.\nWhom shall I find for you?", {{"A rival.", MeetRival}, {"A beast.", MeetBeast}, {"Nobody."}}},
};

// The first byte is the event's own operation, and replies sent through the lambda repeat it.
// Unlisted operations get no reply.
void AnswerKunLun(Hero& hero, qov_Stream& request) {
	const int op = request.ReadByte();
	const auto send = [&](const Body& body) { Tell(hero, op, body); };
	switch (op) {
	case KunLunOp::kEnter: return MoveTo(hero, kMountain, 400, 560);
	case KunLunOp::kRanking: return send(Ranking(hero));
	case KunLunOp::kInfo: return send(Info(hero));
	case KunLunOp::kRooms: return send(Rooms());
	case KunLunOp::kChangeRoom: return send(Body().Word(request.ReadWord()).Text(kMoved));
	}
}

template <int Message, int Op> void ListRooms(Hero& hero, qov_Stream&) { hero.Send(Message, Body().Byte(Op).Add(Rooms())); }

void ChangeDebateRoom(Hero& hero, qov_Stream& request) { hero.Send(Msg::kLunDao, Body().Byte(LunDaoOp::kChangeRoom).Word(request.ReadWord()).Text(kMoved)); }
// The room is read and sent back as a UInt here, but as a Word for the debate; the widths must
// stay as each message has them.
void ChangeBossRoom(Hero& hero, qov_Stream& request) { hero.Send(Msg::kCrossServerBoss, Body().Byte(ServerBossOp::kChangeRoom).UInt(request.ReadUInt()).Text(kMoved)); }

const On<EventsStarted> kOpens{[](Hero& hero) { hero.Send(Msg::kActivity, Body().Word(ActivityOp::kKunLunButton).Byte(1)); }};

const Answers kKunLun{
	{Msg::kActivity, ActivityOp::kKunLun, 0, AnswerKunLun},
	{Msg::kLunDao, LunDaoOp::kRooms, ListRooms<Msg::kLunDao, LunDaoOp::kRooms>},
	{Msg::kLunDao, LunDaoOp::kChangeRoom, ChangeDebateRoom},
	{Msg::kCrossServerBoss, ServerBossOp::kRooms, ListRooms<Msg::kCrossServerBoss, ServerBossOp::kRooms>},
	{Msg::kCrossServerBoss, ServerBossOp::kChangeRoom, ChangeBossRoom},
};

}

}
