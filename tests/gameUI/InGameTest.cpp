/*
 * Plays a hero's stay in the game against scripted server messages, from the first load through
 * changes of scene to walking, fighting and what stands on the map. Enter() fills the hero's data
 * and shows the game layer, Reply() hands in a message, and FinishLoading() or Step() lets time
 * pass. What the game asks for in return is read with Sent() or SentIds(). Many checks rest on the
 * order of these requests, so a test calls Sent() beforehand to drop those it doesn't care about.
 */
#include "boot/ResourceLoadLayer.h"
#include "control/dialogs/DialogOKCancel.h"
#include "data/stores/CWorld.h"
#include "data/stores/DataMgr.h"
#include "engine/draw/Texture.h"
#include "gameUI/main/layer/GameLayer.h"
#include "gameUI/main/talk/NPCChatDialog.h"
#include "shell/Format.h"
#include "shell/GameScene.h"
#include "tests/world/MapTest.h"
#include "world/paths/AutoPathMgr.h"
#include <algorithm>
#include <sstream>

using engine::Point;

namespace {

// The player enters the game in a scene of the sample.
struct InGame : GameTest {
	void Enter(int scene, Point at = {1280, 768}) {
		Start();
		// The hero's scene, map and place must be there before ShowGameLayer(), which begins to
		// load by them.
		HeroData& me = MyHero();
		me.id = 1;
		me.level = 20;
		me.sid = scene;
		me.mid = DataConsts::GetInstance()->GetMapPicIdBySid(scene);
		me.posx = at.x;
		me.posy = at.y;
		GameScene::Current()->m_isInGame = true;
		GameScene::Current()->RemoveLoginConsole();
		GameScene::Current()->ShowGameLayer();
		layer = GameLayer::Current();
	}
	void ServerMovesTo(int scene, Point at) { Reply(10, Body().Word(scene).Word(int(at.x)).Word(int(at.y)).Byte(0).Byte(0)); }
	GameMap* Map() const { return FindWindow<GameMap>(); }
	// Flip() turns the node's height around, so the result compares directly with the places in
	// the server's messages.
	Point Place() const { return Map()->Flip(Map()->GetHeroNode()->position()); }

	GameLayer* layer = nullptr;
};

// The ids of all that was sent: "8 7 37". Equal ones in a row are counted: "222x4".
std::string SentIds() {
	std::string ids, last;
	int count = 0;
	// Writes down a run of equal ids. It is called when the id changes and once more after the
	// loop, or the last run would be missing.
	auto finish = [&] {
		if (count > 0) ids += (ids.empty() ? "" : " ") + last + (count > 1 ? "x" + std::to_string(count) : "");
		count = 0;
	};
	std::istringstream all(Sent());
	for (std::string one; std::getline(all, one, ';');) {
		// The pieces between semicolons begin with a blank, except for the first: " 37: 01" gives
		// "37".
		const std::string id = one.substr(one[0] == ' ', one.find(':') - (one[0] == ' '));
		if (id != last) finish();
		last = id;
		++count;
	}
	finish();
	return ids;
}

// What the first load asks for beyond kEveryMap, which follows each load. Both end in a blank so
// that they can be joined.
const char* const kOnce = "8 7 37 89 24 27 185x2 146 128 80 199 188 220 105 307 222x4 225 233 244 229 222 109 180x3 221 220 307 258 42 222x6 321 222x2 324 222 335x3 ";
const char* const kEveryMap = "223 222 161 199 213 222x3 190 ";
const std::string kWithMenu = std::string(kEveryMap) + "222x2 "; // a new menu asks for two events

// Holds, in order: id, name, value, x, y, face, kind, model and serial number.
Body Npc(int id, int serialNum, Point at, const char* name = "Old fisher") {
	return Body().Word(id).Text(name).Byte(2).Word(int(at.x)).Word(int(at.y)).Byte(3).Byte(0).Word(4).Word(serialNum);
}
// The id takes four bytes here, so it may be 70000. Then come name, picture, level, x, y, face and
// type.
Body Monster(int id, Point at) { return Body().UInt(id).Text("Grey wolf").Word(3).Byte(12).Word(int(at.x)).Word(int(at.y)).Byte(5).Byte(1); }

}

TEST_CASE_FIXTURE(InGame, "in-game: loads behind its screen while messages wait") {
	Enter(1);
	CHECK(SentIds() == "206");
	// Comes in the middle of the load and must not get lost: the NPC is on the map once that is
	// done.
	Reply(59, Npc(7, 2, {1300, 700}));
	CHECK((layer->m_loading && GameScene::Current()->GetLoadingLayer()));
	FinishLoading();
	Step();
	CHECK(SentIds() == std::string(kOnce) + kWithMenu + "10 58 218 88");
	CHECK(Map()->GetNpcDataList().size() == 1);
	CHECK(Place() == Point{1280, 768});
	Shot("in_game");

	// A tap leads the hero away; then the server takes him to another scene. Windows don't follow.
	Tap(Map()->toWindow(Map()->Flip({1400, 830})));
	Step(2);
	// The hero stops in the middle of a square of 32: 1400 lies in column 43, and 43 * 32 + 16 is
	// 1392; 830 lies in row 25, and 25 * 32 + 16 is 816.
	CHECK(Place() == Point{1392, 816});
	Sent();
	OpenWindow<NPCChatDialog>();
	GameMap* const map = Map();
	ServerMovesTo(2, {300, 650});
	CHECK_FALSE(FindWindow<NPCChatDialog>());
	CHECK(map->GetNpcDataList().empty());
	Step(0.1f);
	ServerMovesTo(3, {400, 500}); // waits until the map stands; then the next load begins at once
	CHECK(MyHero().sid == 2);
	// Ends both loads, that of scene 2 and that of scene 3, which had to wait. The map object
	// stays the same throughout.
	FinishLoading();
	CHECK((Map() == map && MyHero().sid == 3));
	CHECK(Place() == Point{400, 500});
	Step();
	// Each of the two loads has its own requests, but 218 comes once, after the last.
	CHECK(SentIds() == kWithMenu + "10 " + kWithMenu + "10 218");
	Shot("in_game_quarry");

	// Two maps' pictures are too much for a phone.
	const auto slice = [] { return engine::textures().load(Format("map/map_image/map%d_0.qelj", MyHero().mid)); };
	// A weak pointer doesn't keep the picture and turns null when the last owner lets go. The
	// REQUIRE shows that the map holds it now, or its absence later would prove nothing.
	engine::WeakPtr<engine::Texture> last = slice();
	REQUIRE(last);
	ServerMovesTo(1, {1280, 768});
	FinishLoading();
	CHECK_FALSE(last);
	last = slice();
	ServerMovesTo(2, {300, 650});
	Step(0.2f);
	// Taken in the middle of the load of scene 2, which the hero just passes through. At the end
	// both this picture and that of scene 1 must be gone.
	const engine::WeakPtr<engine::Texture> passed = slice();
	REQUIRE(passed);
	ServerMovesTo(3, {400, 500});
	FinishLoading();
	CHECK(MyHero().sid == 3);
	CHECK_FALSE((last || passed));
	last = slice();
	GameScene::Current()->LeaveAccount();
	Step();
	Enter(1); // as another hero
	FinishLoading();
	CHECK_FALSE(last);
}

TEST_CASE_FIXTURE(InGame, "in-game: an automatic walk leads over two maps to an NPC") {
	Enter(1, {2100, 760});
	FinishLoading();
	Sent();
	// The goal is scene 3, at (900, 600). The walk must find its own way there through scene 2.
	Reply(153, Body().Byte(0).Word(3).Word(900).Word(600).Word(7)); // to talk to NPC 7 in scene 3
	// Walks until it asks for something with that id.
	auto walkUntil = [&](const std::string& id) {
		for (int i = 0; i < 1200; ++i) {
			Step();
			const std::string sent = Sent();
			// The id must stand at the beginning of a message, so "12:" isn't found within "112:".
			for (size_t at = sent.find(id); at != std::string::npos; at = sent.find(id, at + 1))
				if (at == 0 || sent[at - 1] == ' ') return sent.substr(at, sent.find(';', at) - at);
		}
		return std::string("never");
	};
	// The last two bytes are the scene behind the gate, low byte first.
	CHECK(walkUntil("189:") == "189: 00 00 00 00 02 00");
	CHECK(Place().distanceTo({2400, 700}) < 40); // at the gate
	ServerMovesTo(2, {200, 640});
	CHECK(walkUntil("189:") == "189: 00 00 00 00 03 00");
	CHECK(Place().distanceTo({2380, 760}) < 40);
	ServerMovesTo(3, {240, 500});
	FinishLoading();
	Reply(5, Body().Byte(1).Add(Npc(7, 1, {700, 560}))); // stands elsewhere now
	CHECK(walkUntil("12:") == "12: 07 00 00 00 00 00");
	// He goes to where the NPC stands now, not to the (900, 600) that the order named.
	CHECK(Place().distanceTo({700, 560}) < 120);
	CHECK_FALSE(AutoPathMgr::GetInstance()->IsValidAutoPath());
}

TEST_CASE_FIXTURE(InGame, "in-game: a load ends without its screen too") {
	Enter(1);
	Step(0.1f);
	// The load must run to its end by itself, without a screen to drive it.
	GameScene::Current()->RemoveLoadingLayer(); // as when the connection is lost
	Step(1);
	CHECK_FALSE(layer->m_loading);
}

TEST_CASE_FIXTURE(InGame, "in-game: some scenes ask for more") {
	const struct {
		int scene, team;
		const char* more;
	} kScenes[] = {
		{11, 0, "239 "}, // worship
		{47, 0, "54 110 "},
		{70, 0, "255 336x2 "},
		{204, 0, "335x2 "},
		{211, 0, "335 "},
		{218, 1, "336 "}, // for the team's leader
		{218, 2, ""},
	};
	Enter(1);
	FinishLoading();
	Sent();
	for (const auto& one : kScenes) {
		CAPTURE(one.scene);
		// Changes the scene in the hero's data alone; no map is loaded, and the requests are
		// called for directly.
		MyHero().sid = one.scene;
		MyHero().TeamId = one.team;
		layer->DealFirstLoadRqest();
		// SentIds() ends without a blank, the expected texts end with one. No 222x2 here, as there
		// is no new menu.
		CHECK(SentIds() + ' ' == std::string(kEveryMap) + one.more);
	}
}

TEST_CASE_FIXTURE(InGame, "in-game: automatic fighting follows the player's wish") {
	Enter(2);
	FinishLoading();
	// Stands 1700 - 1280 = 420 to the right of the hero, so he has to walk to it.
	Reply(184, Body().Byte(2).Add(Monster(5, {1700, 768})));
	Sent();
	CWorld& world = DataMgr::GetInstance()->GetWorld();
	CHECK(layer->CheckCanHook());
	// Without the player's wish in isHook nothing begins.
	layer->CheckHook(false);
	CHECK_FALSE(layer->IsHooking());
	world.isHook = true;
	layer->CheckHook(true);
	CHECK(layer->IsHooking());
	CHECK(Sent().find("204: 03") != std::string::npos);
	const Point from = Place();
	Step(1);
	CHECK(Place().distanceTo(from) > 32);

	ServerMovesTo(1, {1280, 768}); // another map ends it
	// Both end as soon as the message comes, before the new map has loaded.
	CHECK_FALSE((layer->IsHooking() || world.isHook));
	CHECK(world.hookTarget == -1);
	FinishLoading();
	MyHero().sid = 11;
	CHECK_FALSE(layer->CheckCanHook()); // a town
}

TEST_CASE_FIXTURE(InGame, "in-game: NPCs, monsters and gates come by message") {
	Enter(1);
	FinishLoading();
	// Two NPCs share the id 7 and differ by serial number. The x of 65535 would be -1 if it were
	// read as a signed number.
	Reply(5, Body().Byte(2).Add(Npc(7, 1, {1300, 700})).Add(Npc(7, 2, {65535, 900}, "Miller")));
	// A reference, so the checks below see what later messages do to the list.
	const std::vector<NPCData>& npcs = Map()->GetNpcDataList();
	REQUIRE(npcs.size() == 2);
	CHECK((npcs[0].id == 7 && npcs[0].name == "Old fisher" && npcs[0].value == 2 && npcs[0].pos == Point{1300, 700}));
	CHECK((npcs[0].face == 3 && npcs[0].kind == 0 && npcs[0].modelId == 4 && npcs[0].serialNum == 1));
	CHECK(npcs[1].pos.x == 65535);
	// Takes away the one that has both this id and this serial number; the other 7 stays.
	Reply(60, Body().Word(7).Word(1));
	CHECK((npcs.size() == 1 && npcs[0].serialNum == 2));

	// The first byte tells what happens: 1 brings a list with its length, 2 in the fighting test a
	// single monster, 3 takes one away by its id.
	Reply(184, Body().Byte(1).Byte(2).Add(Monster(70000, {1200, 800})).Add(Monster(2, {60, 60})));
	const std::vector<MoveMonsterData>& monsters = Map()->GetMonsterDataList();
	REQUIRE(monsters.size() == 2);
	CHECK((monsters[0].Id == 70000 && monsters[0].Name == "Grey wolf" && monsters[0].Pic == 3 && monsters[0].Level == 12));
	// The speed of 100 isn't in the message.
	CHECK((monsters[0].Pos == Point{1200, 800} && monsters[0].Face == 5 && monsters[0].Type == 1 && monsters[0].Speed == 100));
	Reply(183, Body().UInt(2).Word(80).Word(90));
	CHECK(monsters[1].Pos == Point{80, 90});
	// An unknown id takes nothing away.
	Reply(184, Body().Byte(3).UInt(3));
	CHECK(monsters.size() == 2);
	Reply(184, Body().Byte(3).UInt(70000));
	CHECK(monsters.size() == 1);

	const int before = Map()->childCount();
	Reply(107, Body().Byte(1).Word(900).Word(700));
	CHECK(Map()->childCount() == before);
	Reply(107, Body().Byte(0).Word(900).Word(700));
	CHECK(Map()->childCount() == before + 1);
	Reply(12, Body().Byte(1));

	// Without a map they are void.
	Map()->removeFromParent();
	// There is nothing to compare: the messages just have to pass without a crash. The zeros give
	// each of them enough bytes to read.
	for (int id : {5, 59, 60, 107, 183, 184, 326}) Reply(id, Body().Byte(1).Zeros(30));
}
