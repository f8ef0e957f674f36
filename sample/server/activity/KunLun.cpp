// The Kunlun event, and the rooms of all events that have some.
#include "net/activity/KunLun.h"
#include "net/activity/Activity.h"
#include "net/activity/LunDao.h"
#include "net/activity/ServerBoss.h"
#include "sample/server/World.h"

namespace sample {

namespace {

constexpr int kMountain = 121;
const char* const kMoved = "You are in that room now.";

Body Rooms() {
	constexpr int kRooms = 10, kCapacity = 25;
	Body body = Body().Word(1).Word(kRooms);
	for (int room = 0; room < kRooms; ++room) body.Word(room + 1).UInt(kCapacity - 2 * room).UInt(kCapacity);
	return body;
}

Body Ranking(Hero& hero) {
	const std::vector<Hero*> crowd = Crowd(*hero.server);
	Body body = Body().Byte(int(crowd.size()));
	int points = 1000;
	for (const Hero* player : crowd) body.UInt(player->id).Text(player->name).Word(points -= 130);
	return body;
}

Body Info() {
	Body body = Body().Word(140).Word(4).Word(7).Word(1290).Word(1800);
	for (const std::string foes : {"rivals", "beasts"}) {
		body.Byte(3);
		int count = 0;
		for (const char* name : {"First steps", "The slope", "The peak"}) {
			count += 4;
			body.Text(name).Text("Beat " + std::to_string(count) + " " + foes).Text(std::to_string(500 * count) + " coins");
			body.Text(std::to_string(10 * count) + " points").Byte(count == 4);
		}
	}
	return body;
}

void AnswerKunLun(Hero& hero, qov_Stream& request) {
	const int op = request.ReadByte();
	const auto send = [&](const Body& body) { hero.Send(Msg::kActivity, Body().Word(ActivityOp::kKunLun).Byte(op).Add(body)); };
	switch (op) {
	case KunLunOp::kEnter: return MoveTo(hero, kMountain, 400, 560);
	case KunLunOp::kRanking: return send(Ranking(hero));
	case KunLunOp::kInfo: return send(Info());
	case KunLunOp::kRooms: return send(Rooms());
	case KunLunOp::kChangeRoom: return send(Body().Word(request.ReadWord()).Text(kMoved));
	}
}

template <int Message, int Op> void ListRooms(Hero& hero, qov_Stream&) { hero.Send(Message, Body().Byte(Op).Add(Rooms())); }

void ChangeDebateRoom(Hero& hero, qov_Stream& request) { hero.Send(Msg::kLunDao, Body().Byte(LunDaoOp::kChangeRoom).Word(request.ReadWord()).Text(kMoved)); }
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
