// Walking, gates, and the other players in a scene.
#include "sample/server/World.h"
#include "data/records/Map.h"
#include "data/tables/DataConsts.h"
#include <cmath>
#include <ctime>

static constexpr int kFirstScene = 1;
static constexpr float kGateReach = 50;
static constexpr float kBesideGate = 130; // far enough not to walk back at once

static engine::Size SceneSize(int scene) { return DataConsts::GetInstance()->GetMapSizeById(DataConsts::GetInstance()->GetMapPicIdBySid(scene)); }

static float Distance(const Hero& hero, engine::Point at) { return std::hypot(float(hero.x) - at.x, float(hero.y) - at.y); }

// Beside this point, on the way to the middle of the map.
static void PlaceBeside(Hero& hero, engine::Point at) {
	const engine::Size size = SceneSize(hero.scene);
	const float x = size.width / 2 - at.x, y = size.height / 2 - at.y, length = std::max(1.0f, std::hypot(x, y));
	hero.x = int(at.x + x / length * kBesideGate);
	hero.y = int(at.y + y / length * kBesideGate);
}

void PlaceNewcomer(Hero& hero) {
	const engine::Size size = SceneSize(kFirstScene);
	hero.scene = kFirstScene;
	hero.x = int(size.width) / 2;
	hero.y = int(size.height) / 2;
}

void SendOwnHero(Peer& peer) {
	const Hero& hero = *peer.hero;
	Body body;
	body.Byte(1).UInt(hero.id).Text(hero.name).Byte(0).Byte(hero.sex).Byte(hero.profession);
	body.Word(0).Word(0).Word(hero.scene).Word(hero.x).Word(hero.y).Byte(kHeroLevel);
	body.ULongInt(0).UInt(1200).UInt(0); // experience, fight power, that of the holy beast
	body.Zeros(5 * 2).UInt(600).UInt(600).Word(100); // health, stamina
	body.Zeros(15 * 4).UInt(100).UInt(5000); // attributes; ingots and coins
	body.UInt(0).UInt(0).Byte(0).Word(0).Word(0).UInt(0).Byte(0).Byte(0).UInt(0);
	body.Byte(40).UInt(0).UInt(0).Text("").Byte(0).Byte(0).Byte(0); // open bag slots
	body.UInt(0).Byte(0).Text("").Byte(0); // no guild
	body.Byte(0).Byte(0).Byte(0).UInt(0).Byte(0).UInt(time(nullptr));
	body.Byte(0).Zeros(3 * 4).UInt(0).Text("").Byte(0); // no sworn brothers
	body.Zeros(2 * 4).Byte(0).Byte(0).Zeros(2 * 4).Byte(0).Byte(0).Byte(0);
	peer.Send(Msg::kStartGame, body);
}

// As lists of players have it.
static void AddPlayer(Body& body, const Hero& hero) {
	body.Byte(0).UInt(0).Word(hero.x).Word(hero.y).Byte(0); // no team
	body.Text(hero.name).Byte(hero.sex).Byte(hero.profession).Byte(kHeroLevel);
	body.UInt(0).Byte(0).Text("").Byte(0).Byte(0); // no guild, nobody who follows
}

void TellScene(Server& server, int scene, int id, const Body& body, const Peer* butNot) {
	for (const auto& peer : server.peers())
		if (peer->hero && peer->hero->scene == scene && peer.get() != butNot) peer->Send(id, body);
}

void TellArrival(Server& server, const Hero& hero, const Peer* butNot) {
	Body body;
	body.UInt(hero.id).Byte(1);
	AddPlayer(body, hero);
	TellScene(server, hero.scene, Msg::kPlayerInOut, body, butNot);
}

void TellLeaving(Server& server, const Hero& hero, const Peer* butNot) { TellScene(server, hero.scene, Msg::kPlayerInOut, Body().UInt(hero.id).Byte(0), butNot); }

void LeaveWorld(Server& server, Peer& peer) {
	if (!peer.hero) return;
	TellLeaving(server, *peer.hero, &peer);
	peer.hero = nullptr;
}

void MoveToScene(Server& server, Peer& peer, int scene) {
	const MapInfo* map = DataConsts::GetInstance()->GetMapPathDataById(scene);
	if (!map || map->gates.empty()) return peer.Tip("Nobody knows the way there.");
	Hero& hero = *peer.hero;
	TellLeaving(server, hero, &peer);
	const int from = hero.scene;
	const MapGateData* gate = &map->gates.front();
	for (const MapGateData& each : map->gates)
		if (each.targetScene == from) gate = &each;
	hero.scene = scene;
	PlaceBeside(hero, gate->pos);
	peer.Send(Msg::kChangeScene, Body().Word(hero.scene).Word(hero.x).Word(hero.y).Byte(0).Byte(0));
}

// The game has built the scene.
static void ShowScene(Server& server, Peer& peer, qov_Stream&) {
	if (!peer.hero) return;
	SendPeople(peer);
	std::vector<const Hero*> others;
	for (const auto& other : server.peers())
		if (other->hero && other->hero->scene == peer.hero->scene && other.get() != &peer) others.push_back(other->hero);
	for (const Hero* each : Crowd())
		if (each->scene == peer.hero->scene) others.push_back(each);
	Body body;
	body.Byte(int(others.size()));
	for (const Hero* hero : others) {
		body.UInt(hero->id);
		AddPlayer(body, *hero);
	}
	peer.Send(Msg::kPlayerList, body);
	TellArrival(server, *peer.hero, &peer);
}

static void Walk(Server& server, Peer& peer, qov_Stream& request) {
	if (!peer.hero) return;
	Hero& hero = *peer.hero;
	const int x = request.ReadWord(), y = request.ReadWord();
	const engine::Size size = SceneSize(hero.scene);
	if (float(x) >= size.width || float(y) >= size.height) return peer.Send(Msg::kAdjustPosition, Body().UInt(hero.id).Word(hero.x).Word(hero.y).Byte(0));
	hero.x = x;
	hero.y = y;
	TellScene(server, hero.scene, Msg::kMove, Body().UInt(hero.id).Word(x).Word(y), &peer);
	if (const MapInfo* map = DataConsts::GetInstance()->GetMapPathDataById(hero.scene))
		for (const MapGateData& gate : map->gates)
			if (Distance(hero, gate.pos) < kGateReach) return MoveToScene(server, peer, gate.targetScene);
}

static void TravelFar(Server& server, Peer& peer, qov_Stream& request) {
	const int scene = request.ReadWord();
	if (peer.hero && scene != peer.hero->scene) MoveToScene(server, peer, scene);
}

static const Hero* FindPlayer(Server& server, uint32_t id) {
	for (const auto& peer : server.peers())
		if (peer->hero && peer->hero->id == id) return peer->hero;
	for (const Hero* hero : Crowd())
		if (hero->id == id) return hero;
	return nullptr;
}

// All that is worn or carried: nothing, here.
static void ShowPlayer(Server& server, Peer& peer, qov_Stream& request) {
	const Hero* hero = FindPlayer(server, request.ReadUInt());
	if (!hero) return;
	Body body;
	body.UInt(hero->id).Text(hero->name).Zeros(4 * 4).Text("");
	body.UInt(0).Text("").Byte(0); // guild
	body.Text("").Byte(0).Text("").Byte(0).Text("").UInt(0).Byte(0); // master, sworn brothers, spouse
	body.UInt(1200).Byte(hero->sex).Byte(kHeroLevel).Byte(hero->profession);
	body.Word(0).Byte(0).Word(0).Byte(0).UInt(0).Word(0).UInt(0).Byte(0).Word(0).Byte(0);
	body.Word(0).Byte(0).Byte(0).Byte(0).Byte(0); // pet, mount
	body.Byte(0).Byte(0).Byte(0).UInt(0).Byte(0); // escort, wings, shape
	body.Byte(0).UInt(0).UInt(0).UInt(0).UInt(0).Text("").Byte(0);
	body.Byte(0).Byte(0).UInt(0).UInt(0).Byte(0).Byte(0);
	peer.Send(Msg::kPlayerInfo, body);
}

static void TellTime(Server&, Peer& peer, qov_Stream&) {
	const time_t now = time(nullptr);
	tm local{};
	localtime_r(&now, &local);
	peer.Send(Msg::kServerTime, Body().UInt(local.tm_hour * 3600 + local.tm_min * 60 + local.tm_sec));
}

static void AnswerHeartbeat(Server&, Peer& peer, qov_Stream&) { peer.Send(Msg::kHeartbeat); }

static const Answers kWorld{
	{Msg::kMove, Walk},
	{Msg::kPlayerInfo, ShowPlayer},
	{Msg::kHeartbeat, AnswerHeartbeat},
	{Msg::kChangeCity, TravelFar},
	{Msg::kServerTime, TellTime},
	{Msg::kSceneLoaded, ShowScene},
};
