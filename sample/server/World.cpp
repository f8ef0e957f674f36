// Walking, gates, and the other players in a scene.
#include "sample/server/World.h"
#include "data/records/Map.h"
#include "data/tables/DataConsts.h"
#include "engine/platform/Clock.h"
#include "net/Common.h"
#include "sample/server/Npcs.h"
#include "sample/server/hero/Footprints.h"
#include "sample/server/hero/Growth.h"
#include "sample/server/hero/Wings.h"
#include <algorithm>
#include <cmath>

namespace sample {

static constexpr int kFirstScene = 1;
static constexpr float kGateReach = 50, kGateHeight = 60; // its light stands upright, and is tapped anywhere
static constexpr float kBesideGate = 130; // far enough not to walk back at once

// A scene has no size of its own: its id leads to that of its map picture, which has one.
static engine::Size SceneSize(int scene) { return DataConsts::GetInstance()->GetMapSizeById(DataConsts::GetInstance()->GetMapPicIdBySid(scene)); }

static float Distance(const Hero& hero, engine::Point at) { return std::hypot(float(hero.x) - at.x, float(hero.y) - at.y); }

// Measures to the nearest point of an upright line that runs from the gate's foot to 60 above it.
// With a gate at (500, 400), a hero at (500, 300) is compared with (500, 340): 40 away, so inside.
static bool IsInGate(const Hero& hero, engine::Point gate) {
	return Distance(hero, {gate.x, std::clamp(float(hero.y), gate.y - kGateHeight, gate.y)}) < kGateReach;
}

// Beside this point, on the way to the middle of the map.
static engine::Point Beside(int scene, engine::Point at) {
	const engine::Size size = SceneSize(scene);
	// The length is at least 1, so a point in the very middle doesn't divide by zero and is
	// returned as it is. On a map of 2000 x 1200, a gate at (1000, 1100) gives (1000, 970).
	const float x = size.width / 2 - at.x, y = size.height / 2 - at.y, length = std::max(1.0f, std::hypot(x, y));
	return {at.x + x / length * kBesideGate, at.y + y / length * kBesideGate};
}

void PlaceNewcomer(Hero& hero) {
	const engine::Size size = SceneSize(kFirstScene);
	hero.scene = kFirstScene;
	hero.x = int(size.width) / 2;
	hero.y = int(size.height) / 2;
}

// Goes by the connections, so a hero whose player has left is not among them, though the object
// lives on.
std::vector<Hero*> Players(Server& server) {
	std::vector<Hero*> heroes;
	for (const Peer& peer : server.peers())
		if (peer.hero) heroes.push_back(peer.hero);
	return heroes;
}

// Those who are played come first, so both searches below prefer them to the crowd.
static std::vector<Hero*> Everybody(Server& server) {
	std::vector<Hero*> heroes = Players(server);
	for (Hero* hero : Crowd(server)) heroes.push_back(hero);
	return heroes;
}

// A hero that is neither played now nor in the crowd isn't found, so callers must expect null.
Hero* FindHero(Server& server, uint32_t id) {
	for (Hero* hero : Everybody(server))
		if (hero->id == id) return hero;
	return nullptr;
}

Hero* FindHero(Server& server, const std::string& name) {
	for (Hero* hero : Everybody(server))
		if (hero->name == name) return hero;
	return nullptr;
}

// A guild id of 0 means no guild; the last byte says so outright.
static Body GuildOf(const Hero& hero) { return Body().UInt(hero.guild.id).Byte(hero.guild.post).Text(hero.guild.name).Byte(hero.guild.id != 0); }

// The message has no field names: order and width of each value are all that tells them apart, so
// a value added or dropped here shifts everything after it.
static void SendOwnHero(Hero& hero) {
	const Stats stats = StatsOf(hero);
	Body body;
	body.Byte(Result::kDone).UInt(hero.id).Text(hero.name).Byte(0).Byte(hero.sex).Byte(hero.profession);
	body.Word(0).Word(0).Word(hero.scene).Word(hero.x).Word(hero.y).Byte(hero.level);
	body.ULongInt(hero.exp).UInt(stats.power).UInt(0); // the holy beast's fight power
	body.Zeros(5 * 2).UInt(stats.life).UInt(stats.life).Word(int(Amount(hero, kStamina)));
	body.UInt(stats.attack).UInt(stats.magic).UInt(stats.speed).UInt(stats.defence).Zeros(10 * 4); // from hit to tenacity
	for (Value value : {kBoundCoins, kIngots, kCoins, kPotential}) body.UInt(Amount(hero, value));
	body.UInt(0).Byte(0).Word(0).Word(int(Amount(hero, kPrestige))).UInt(0).Byte(0).Byte(0).UInt(0);
	body.Byte(int(hero.bag.size())).UInt(0).UInt(Amount(hero, kBoundIngots)).Text("").Byte(0).Byte(0).Byte(0);
	body.Add(GuildOf(hero));
	body.Byte(1).Byte(CoreLevel(hero)).Byte(WornWings(hero)).UInt(ShapeOf(hero)).Byte(IsShapeHidden(hero)).UInt(engine::wallSeconds()); // he may recharge
	body.Byte(0).Zeros(2 * 4).UInt(WornFootprint(hero)).UInt(0).Text("").Byte(0); // no sworn brothers
	body.Zeros(2 * 4).Byte(0).Byte(0).Zeros(2 * 4).Byte(0).Byte(0).Byte(hero.isVeteran); // he has a home
	hero.Send(Msg::kStartGame, body);
}

// As lists of players have it.
static void AddListed(Body& body, const Hero& hero) {
	// The id is left to the caller, because the arrival message puts a byte between it and this
	// part while the player list doesn't.
	body.Byte(0).UInt(0).Word(hero.x).Word(hero.y).Byte(0); // no team
	body.Text(hero.name).Byte(hero.sex).Byte(hero.profession).Byte(hero.level);
	body.Add(GuildOf(hero)).Byte(0); // nobody who follows
}

// Only heroes with a connection hear it, and never the one it is about. It compares scenes at the
// moment of the call, so callers must mind whether hero.scene is still the old one.
void TellScene(const Hero& hero, int id, const Body& body) {
	for (const Hero* other : Players(*hero.server))
		if (other->scene == hero.scene && other != &hero) other->Send(id, body);
}

void TellArrival(const Hero& hero) {
	Body body;
	// The byte after the id is 1 for coming, with the description behind it, and 0 for leaving,
	// with nothing more.
	body.UInt(hero.id).Byte(1);
	AddListed(body, hero);
	TellScene(hero, Msg::kPlayerInOut, body);
}

void TellLeaving(const Hero& hero) { TellScene(hero, Msg::kPlayerInOut, Body().UInt(hero.id).Byte(0)); }

static void ShowScene(Hero& hero) {
	SendNpcs(hero);
	// The count stands before the entries but is known only after the loop, so these are gathered
	// in a body of their own. The crowd counts too when it stands in this scene.
	Body others;
	int count = 0;
	for (const Hero* other : Everybody(*hero.server)) {
		if (other->scene != hero.scene || other == &hero) continue;
		AddListed(others.UInt(other->id), *other);
		++count;
	}
	hero.Send(Msg::kPlayerList, Body().Byte(count).Add(others));
	// The others hear of the hero only now that its own game shows the scene, not when the journey
	// began.
	TellArrival(hero);
	Raise<SceneShown>(hero);
}

namespace {
// How often this hero has entered the world; 0 tells the first time from a return.
struct Visits {
	int count = 0;
};
struct Journey {
	bool isUnderWay = false; // until the game shows the new scene; what it still says of the old one counts no more
};
}

// Ties hero and connection to each other. Both may still be tied elsewhere, so the old ties are
// undone first; otherwise two connections could claim one hero, or a hero could point to a
// connection that plays another.
void EnterWorld(Peer& peer, Hero& hero) {
	if (Peer* former = hero.peer; former && former != &peer) { // a connection that has broken off, or another game
		LeaveWorld(*former);
		// Only marks it: whoever carries its bytes still delivers the last ones before
		// disconnecting it.
		former->isGone = true;
	}
	LeaveWorld(peer); // with whom it played before
	peer.hero = &hero;
	hero.peer = &peer;
	// The former connection may have ended in the middle of a journey; Walk would then ignore
	// every step of the new one.
	hero.State<Journey>().isUnderWay = false;
	SendOwnHero(hero);
	for (Value value : {kShopPoints, kContribution}) // the hero's message has no place for them
		if (Amount(hero, value) > 0) Give(hero, value, 0);
	Raise<Entered>(hero);
	if (AreEventsOn(hero)) Raise<EventsStarted>(hero);
	// On the first entry the count is 0 and the scene waits for kSceneLoaded; from the second on
	// it is shown at once.
	if (hero.State<Visits>().count++ > 0) ShowScene(hero); // a game that stands here already forgets its NPCs, and doesn't ask
}

void LeaveWorld(Peer& peer) {
	if (!peer.hero) return;
	// The others must be told while the peer still has its hero. After that both pointers are
	// cleared together; the hero keeps its scene and state for the next entry.
	TellLeaving(*peer.hero);
	std::exchange(peer.hero, nullptr)->peer = nullptr;
}

// Leaving is told before the scene changes, since TellScene looks for listeners in hero.scene. The
// arrival follows only when the game reports kSceneLoaded.
void MoveTo(Hero& hero, int scene, int x, int y) {
	TellLeaving(hero);
	hero.scene = scene;
	hero.x = x;
	hero.y = y;
	// Without a connection nobody could report the new scene, so the journey counts as over at
	// once.
	hero.State<Journey>().isUnderWay = hero.peer;
	hero.Send(Msg::kChangeScene, Body().Word(scene).Word(x).Word(y).Byte(0).Byte(0));
}

void MoveToScene(Hero& hero, int scene) {
	const MapInfo* map = DataConsts::GetInstance()->GetMapPathDataById(scene);
	if (!map || map->gates.empty()) return hero.Tip("Nobody knows the way there.");
	// Prefers a gate that leads back to where the hero is now, the last one if there are several;
	// failing that, the first gate of the map. This needs the old hero.scene, so it must come
	// before MoveTo.
	const MapGateData* gate = &map->gates.front();
	for (const MapGateData& each : map->gates)
		if (each.targetScene == hero.scene) gate = &each;
	const engine::Point at = Beside(scene, gate->pos);
	MoveTo(hero, scene, int(at.x), int(at.y));
}

// Takes a step, tells the others, then looks for a gate. Steps sent during a journey still mean
// the old scene and are dropped.
static void Walk(Hero& hero, qov_Stream& request) {
	if (hero.State<Journey>().isUnderWay) return;
	const int x = request.ReadWord(), y = request.ReadWord();
	const engine::Size size = SceneSize(hero.scene);
	// A step beyond the map is not taken: the game gets the last accepted position back, and the
	// others hear nothing.
	if (float(x) >= size.width || float(y) >= size.height) return hero.Send(Msg::kAdjustPosition, Body().UInt(hero.id).Word(hero.x).Word(hero.y).Byte(0));
	hero.x = x;
	hero.y = y;
	TellScene(hero, Msg::kMove, Body().UInt(hero.id).Word(x).Word(y));
	if (const MapInfo* map = DataConsts::GetInstance()->GetMapPathDataById(hero.scene))
		for (const MapGateData& gate : map->gates)
			if (IsInGate(hero, gate.pos)) return MoveToScene(hero, gate.targetScene);
	Raise<Walked>(hero);
}

static void TravelFar(Hero& hero, qov_Stream& request) {
	const int scene = request.ReadWord();
	if (scene != hero.scene) MoveToScene(hero, scene);
}

// All that is worn or carried: nothing, here.
static Body LooksOf(const Hero& hero) {
	// Serves both the answer to a player who asks and the news to the whole scene, so the two
	// can't differ in layout.
	Body body;
	body.UInt(hero.id).Text(hero.name).Zeros(4 * 4).Text("");
	body.UInt(hero.guild.id).Text(hero.guild.name).Byte(hero.guild.post);
	body.Text("").Byte(0).Text("").Byte(0).Text("").UInt(0).Byte(0); // master, sworn brothers, spouse
	body.UInt(StatsOf(hero).power).Byte(hero.sex).Byte(hero.level).Byte(hero.profession);
	body.Word(0).Byte(0).Word(0).Byte(0).UInt(0).Word(0).UInt(0).Byte(0).Word(0).Byte(0);
	body.Word(0).Byte(0).Byte(0).Byte(0).Byte(0); // pet, mount
	body.Byte(0).Byte(0).Byte(0).UInt(0).Byte(0); // escort, wings, shape
	body.Byte(0).UInt(0).UInt(0).UInt(0).UInt(0).Text("").Byte(0);
	body.Byte(0).Byte(0).UInt(0).UInt(0).Byte(0).Byte(0);
	return body;
}

void TellLooks(const Hero& hero) { TellScene(hero, Msg::kPlayerInfo, LooksOf(hero)); }

static void ShowPlayer(Hero& asking, qov_Stream& request) {
	// An id that nobody has gets no answer.
	if (const Hero* hero = FindHero(*asking.server, request.ReadUInt())) asking.Send(Msg::kPlayerInfo, LooksOf(*hero));
}

static void TellTime(Peer& peer, qov_Stream&) {
	const engine::CalendarTime now = engine::localTime(engine::wallSeconds());
	// Seconds since local midnight: 13:30:05 is sent as 48605.
	peer.Send(Msg::kServerTime, Body().UInt(now.hour * 3600 + now.minute * 60 + now.second));
}

// Takes the connection rather than a hero, as TellTime does, so both also answer before anybody
// plays.
static void AnswerHeartbeat(Peer& peer, qov_Stream&) { peer.Send(Msg::kHeartbeat); }

static const Answers kWorld{
	{Msg::kMove, Walk},
	{Msg::kPlayerInfo, ShowPlayer},
	{Msg::kHeartbeat, AnswerHeartbeat},
	{Msg::kChangeCity, TravelFar},
	{Msg::kServerTime, TellTime},
	{Msg::kSceneLoaded, [](Hero& hero, qov_Stream&) {
		 // From here on Walk listens again; then the game gets the NPCs and players, and the
		 // others hear of the arrival.
		 hero.State<Journey>().isUnderWay = false;
		 ShowScene(hero);
	 }},
};

}
