/*
 * Drives a GameMap through its life: loading block and picture files, following the player with
 * the camera, leading him by taps, and keeping NPCs, monsters and automatic walks in order when
 * scenes change. Tests enter scenes with Enter and call the map as the server's messages or a
 * script would, then let time pass with Step. Results are read from Place, from the map's children
 * and from the messages in Sent. Places are map points with y growing downwards; Flip turns them
 * into node positions and OnScreen into points to tap.
 */
#include "tests/world/MapTest.h"
#include "data/stores/CActivity.h"
#include "data/stores/CTask.h"
#include "data/stores/CWorld.h"
#include "data/stores/DataMgr.h"
#include "desktop/Finger.h"
#include "engine/Director.h"
#include "engine/Sprite.h"
#include "engine/platform/Files.h"
#include "gameUI/hero/bag/ItemOrSkillRecvDialog.h"
#include "gameUI/main/layer/GameLayer.h"
#include "gameUI/main/menu/GameMenu.h"
#include "gameUI/main/menu/MenuChildren.h"
#include "gameUI/social/chat/ChatMiniShowLayer.h"
#include "gameUI/social/marriage/MarriageMenu.h"
#include "tests/support/Script.h"
#include "tests/support/TempFolder.h"
#include "world/characters/MonsterNode.h"
#include "world/characters/NpcNode.h"
#include "world/paths/AutoPathMgr.h"

using engine::Point;

// ---- The scene

TEST_CASE_FIXTURE(MapTest, "map: the block file tells where one can walk and where one shines through") {
	TempFolder folder;
	engine::files::addSearchPath(folder.path());
	// Goes to scene 1 in between, because entering the scene one is already in doesn't load its
	// map again.
	const auto load = [&](const Body& file) {
		folder.write("map/map_block/map23.map", file.Bytes());
		Enter(1, {1280, 768});
		Enter(3, {900, 640});
	};
	// 9 cells take two bytes, lowest bit first: 5 blocks cells 0 and 2, the 1 after it blocks cell
	// 8. Then follow pairs of column and row for cells that shine through, here (1, 2) and (200,
	// 0).
	load(Body().Word(3).Word(3).Byte(5).Byte(1).Byte(1).Byte(2).Byte(200).Byte(0)); // the last pair lies outside
	const char* const kGrid[] = {"#.#", "...", "..#"};
	for (int y = 0; y < 3; ++y)
		for (int x = 0; x < 3; ++x) CHECK(map->IsCanWalk(x, y) == (kGrid[y][x] == '.'));
	// Cells just outside the grid count as blocked, on the right, below and on the left.
	for (auto [x, y] : {std::pair{3, 0}, {0, 3}, {-1, 0}}) CHECK_FALSE(map->IsCanWalk(x, y));
	CHECK(map->IsOpacity({1, 2}));
	for (Point cell : {Point{2, 1}, {-0.5f, 2}, {60, 0}, {0, 40}}) CHECK_FALSE(map->IsOpacity(cell));

	// The bits take columns * rows / 8 + 1 bytes, which is 2 even for 8 cells. The 0xFF must be
	// skipped, or the pair (4, 4) would be read wrongly.
	load(Body().Word(8).Word(1).Byte(0x80).Byte(0xFF).Byte(4).Byte(4)); // the second byte is spare
	CHECK((map->IsCanWalk(6, 0) && !map->IsCanWalk(7, 0) && map->IsOpacity({4, 4}) && !map->IsOpacity({1, 2})));

	load(Body().Word(100).Word(50).Byte(1)); // cut short: free
	CHECK((!map->IsCanWalk(0, 0) && map->IsCanWalk(99, 49)));

	load(Body().Word(60000).Word(60000)); // like a missing one: the grid stays, and there is no picture
	CHECK((map->IsCanWalk(40, 24) && !map->IsCanWalk(99, 49) && !map->childByTag(100)));
}

TEST_CASE_FIXTURE(MapTest, "map: its picture has no gaps, also where a slice is missing") {
	const auto slice = [&](int i) { return map->childByTag<engine::Sprite>(100 + i); };
	// Slices are tagged from 100 and lie five to a row, each 512 points wide and high.
	for (int i = 0; i < 15; ++i) CHECK(slice(i)->box() == engine::Rect(float(i % 5 * 512), float(i / 5 * 512), 512, 512));
	Enter(3, {900, 640}); // 1920 x 1280
	// Rows count from the bottom. The last column gets the rest of the width, 1920 - 3 * 512 =
	// 384, and the bottom row the rest of the height, 1280 - 2 * 512 = 256.
	CHECK((slice(3)->box() == engine::Rect(1536, 0, 384, 256) && slice(11)->box() == engine::Rect(1536, 768, 384, 512)));

	TempFolder folder; // a home, 1600 x 1100: of its 12 slices two are there
	engine::files::addSearchPath(folder.path());
	std::string picture;
	REQUIRE(engine::files::readText("map/map_image/map23_0.qelj", picture));
	for (int i : {0, 2}) folder.write("map/map_image/map304_" + std::to_string(i) + ".qelj", picture);
	folder.write("map/map_block/map304.map", Body().Word(50).Word(34).Bytes());
	// Must be announced before Enter, since the missing slices are reported while the map loads.
	ExpectError("LoadMapPathAndImage:map=304 width=1600 height=1100 count=12");
	Enter(204, {800, 500});
	// Slice 2 stays at 2 * 512 = 1024 although slice 1 is missing; the gap isn't closed.
	CHECK((slice(0) && !slice(1) && slice(2)->position() == Point{1024, 0}));
}

TEST_CASE_FIXTURE(MapTest, "map: the player enters scenes, comes back to the same one, and fights") {
	// 768 / 32 is row 24, and the player's own hero stands 5 above his row: 29.
	CHECK((Place() == Point{1280, 768} && map->GetHeroNode()->z() == 29));
	CHECK((map->childByTag(1000) && map->childByTag(1000)->position() == map->Flip({2400, 700})));
	const qov_hero* hero = map->GetHeroNode();
	Sent();
	Enter(1, {300, 400}); // back from a battle
	// Coming back to the same scene keeps the hero's node and just moves it, and message 10 is the
	// only one sent.
	CHECK((map->GetHeroNode() == hero && Place() == Point{300, 400}));
	CHECK(Sent() == "10:");
	Enter(2, {300, 640});
	CHECK((map->childByTag(1001) && map->GetHeroData().sid == 2));
	map->ResetData(1, 1); // the server sends him on and back again before the map is loaded
	Enter(2, {300, 640});
	CHECK((map->childByTag(1001) && map->childByTag(100)));

	map->SetFightMode(true);
	// In a fight the map and its picture both rise from -1 to 100.
	CHECK((map->z() == 100 && map->childByTag(100)->z() == 100));
	map->SetFightMode(false);
	CHECK((map->z() == -1 && map->childByTag(100)->z() == -1));

	const struct {
		float y;
		int type, z;
	} depths[] = {{95.9f, GameMap::kNpc, 8}, {95.9f, GameMap::kMyHero, 7}, {-40, GameMap::kMonster, 3}, {95, 7, 0}};
	for (const auto& one : depths) CHECK(map->CalcCreatureZOrder(one.y, one.type) == one.z);
}

TEST_CASE_FIXTURE(MapTest, "map: the camera follows, and stops at the edges") {
	const struct {
		Point at, corner;
	} cases[] = {{{1280, 768}, {800, 448}}, {{100, 100}, {0, 896}}, {{2500, 1500}, {1600, 0}}, {{480, 1216}, {0, 0}}};
	for (const auto& one : cases) {
		map->SetCameraPos(one.at);
		CHECK(map->position() == Point{} - one.corner);
	}
	engine::director().setFrameSize({2700, 640}); // the map is narrower
	// A frame of 2700 is wider than the map's 2560, so x stays 0 wherever the player is.
	for (float x : {100.f, 1340.f, 1360.f, 2500.f}) CHECK(map->GetCameraLeftDownPoint({x, 768}) == Point{0, 448});
	engine::director().setFrameSize({1136, 640});
	CHECK(map->GetCameraLeftDownPoint({1280, 768}) == Point{712, 448});
	CHECK(map->GetCameraLeftDownPoint({2500, 768}) == Point{1424, 448});
}

TEST_CASE_FIXTURE(MapTest, "map: in layout mode the player drags the topmost decoration, or the map") {
	RemoveWindow<ChatMiniShowLayer>();
	map->AddHomeThing(1, 480, 320);
	map->AddHomeThing(2, 490, 320);
	const auto thing = [&](int id) { return map->childByTag(id)->position(); };
	const Point first = thing(1), second = thing(2), corner = map->position();
	map->SetLayoutMode(true);
	// The point lies on both decorations; just the one added later may move, by the same (40, 30)
	// as the finger.
	Press({485, 320});
	Drag({525, 350});
	Release();
	CHECK((thing(1) == first && thing(2) == second + Point{40, 30} && map->position() == corner));
	Press({100, 100});
	Drag({140, 90});
	CHECK(map->position() == corner + Point{40, -10});
	// Wild pulling must not leave a gap at the left edge, so the map's x may never be above 0.
	for (int x = 0; x < 30; ++x) Drag({float(x % 2 * 900), 100});
	Drag({5000, 100});
	Release();
	CHECK(map->position().x <= 0);
	engine::director().setFrameSize({2700, 640}); // the map is narrower, and stays
	Press({100, 100});
	Drag({60, 100});
	CHECK(map->position().x == 0);
	Release();
	engine::director().setFrameSize({960, 640});
	map->SetLayoutMode(false);
	Press({300, 100});
	Drag({340, 100});
	Release();
	// Outside layout mode the same gesture is an order to walk.
	Step(0.025f);
	CHECK(map->GetHeroNode()->IsPathMoving()); // walks again
}

TEST_CASE_FIXTURE(MapTest, "map: whoever stands at a treasure may dig") {
	CangBaotuData& treasure = DataMgr::GetInstance()->GetActivity().baoZang;
	treasure.siteScene = 1;
	treasure.siteX = 1280;
	treasure.siteY = 768;
	// The treasure is at y = 768, so 819 is 51 points away and 818 is 50, the last distance at
	// which the dialog opens.
	map->UpdateUnitWithCamera({1280, 819}); // 51 points away: only told
	CHECK_FALSE(InGameLayer()->childByTag(10));
	map->UpdateUnitWithCamera({1280, 818});
	const engine::Node* dialog = InGameLayer()->childByTag(10);
	REQUIRE(dialog);
	Sent();
	Tap(dialog, 101);
	CHECK(Sent() == "244: 03 00");
}

// ---- Walking

TEST_CASE_FIXTURE(MapTest, "map: a tap leads the player around what stands in the way") {
	Sent();
	// The point is in cell (36, 21), whose middle is (36 * 32 + 16, 21 * 32 + 16) = (1168, 688).
	// The mark 1111 shows the goal until he arrives.
	Tap(OnScreen({1160, 700})); // the well stands between
	CHECK(map->childByTag(1111));
	Step(0.5f);
	CHECK(Sent().substr(0, 2) == "9:");
	Step(2);
	CHECK(Place() == Point{1168, 688}); // the middle of the cell
	Shot("map_walk");
	CHECK_FALSE(map->childByTag(1111));
	// The tapped cell is blocked, and he stays where he is instead of going to a cell beside it.
	Tap(OnScreen({1168, 784})); // into the well
	Step(1);
	CHECK(Place() == Point{1168, 688});

	MyHero().level = 1; // a newcomer's first fight
	MyHero().sid = 170;
	Tap(OnScreen({1300, 700}));
	Step(1);
	CHECK(Place() == Point{1168, 688});
}

TEST_CASE("map: directions") {
	const struct {
		Point from, to, way;
	} cases[] = {{{10, 10}, {20, 10}, {1, 0}}, {{10, 10}, {10, 10}, {0, 0}}, {{0, 0}, {100, -70}, {1, -1}}, {{0, 0}, {100, 10}, {1, 0}}, {{5, 5}, {3, 9}, {-1, 1}}};
	for (const auto& one : cases) CHECK(GameMap::CalcMoveDirection(one.from, one.to) == one.way);
}

// Several NPCs may share an id; the serial number tells them apart.
static NPCData Npc(int id, int serial, Point at) {
	NPCData npc;
	npc.id = id;
	npc.serialNum = serial;
	npc.pos = at;
	npc.modelId = 1;
	npc.name = "Elder Song";
	return npc;
}

TEST_CASE_FIXTURE(MapTest, "map: NPCs are talked to from nearby, and walked to from afar") {
	map->AddNPC(Npc(101, 7, {1380, 768}));
	map->AddNPC(Npc(101, 8, {1500, 768}));
	map->AddNPC(Npc(102, 9, {100, 100})); // out of sight
	// Adding an NPC asks the server about it: 65 00 is id 101 and 07 00 the serial number, low
	// byte first.
	CHECK(Sent().find("58: 65 00 07 00") != std::string::npos);
	map->AddNPCEnd();
	const auto node = [&](int i) -> NpcNode* { return map->GetNpcDataList()[size_t(i)].node; };
	// The third NPC is out of sight, so it has a record in the list but no node yet.
	REQUIRE((node(0) && node(1) && !node(2)));
	Shot("map_npcs");
	CHECK((map->FindNPC(101, true)->serialNum == 7 && !map->FindNPC(5, false)));

	// Taps 40 points above the feet, where the body is; y grows downwards, hence the minus.
	const auto tap = [&](int i) { Tap(OnScreen(map->GetNpcDataList()[size_t(i)].pos - Point{0, 40})); };
	Sent();
	tap(0);
	CHECK(Sent() == "12: 65 00 07 00 00 00");
	// The second tap comes before he has reached the first NPC, and must cancel that talk as well
	// as the walk.
	tap(1);
	tap(0); // changes his mind: only this one is talked to
	Step(3);
	const std::string talks = Sent();
	CHECK((talks.find("12: 65 00 07") != std::string::npos && talks.find("12: 65 00 08") == std::string::npos));
	map->PlaceHero({1280, 768});
	const auto isChosen = [&](int i) { return node(i)->childByTag(111) != nullptr; };
	CHECK((isChosen(0) && !isChosen(1)));
	tap(1);
	CHECK((!isChosen(0) && isChosen(1)));
	Step(3);
	const std::string sent = Sent();
	// Looks at the last message: the talk comes after those about the walk.
	CHECK(sent.substr(sent.rfind("; ")) == "; 12: 65 00 08 00 00 00");
	CHECK(Place().distanceTo({1500, 768}) < 100);

	tap(1);
	// Removing this entry moves the selected NPC from index 1 to 0, so the selection must not hold
	// on to the old index.
	map->RemoveNPCById(101, 7); // the one before the selected one
	Sent();
	map->SetNpcState(101, 2);
	map->SetNpcLogo(101, 3);
	// The new record replaces the one with the same id and serial number as a whole, so the logo 3
	// set above is back to 0.
	map->AddNPC(Npc(101, 8, {1400, 700})); // again: it replaces the first
	CHECK((map->GetNpcDataList().size() == 2 && map->GetNpcDataList()[0].logo == 0));
	map->ClearAllNPC();
	// Lets time pass after the NPC he was walking to has gone.
	Step(1);
}

TEST_CASE_FIXTURE(MapTest, "map: whoever comes to stand behind a script's panel doesn't get its taps") {
	NameInScripts("game", InGameLayer());
	// Each subcase gives the panel another owner or priority; the rest of the test is the same for
	// the three.
	const char* owner = "owner = panel";
	SUBCASE("on a layer of its own") {}
	SUBCASE("on one that the script has given a weak number") { owner = "owner = panel panel:setPriority(-1)"; }
	SUBCASE("on the screen itself") { owner = "owner = game"; }
	REQUIRE(Script("panel = LayerEx:create() game:addChild(panel, 0, 5555)") == "");
	REQUIRE(Script(owner) == "");
	REQUIRE(Script("root = panel:LoadCCBI('ccb/tishiScreen2.ccbi', owner, nil, 5556, 0, true, true)\n"
				   "root:childAt(2):item(100):setScriptCallback(function() isTapped = true end)") == "");
	// Depending on the owner, the panel's content hangs on the panel or on the layer itself.
	engine::Node* root = InGameLayer()->childByTag(5555)->childByTag(5556);
	if (!root) root = InGameLayer()->childByTag(5556);
	const Point button = finger::middle(finger::findButton(root, 100));
	// Added after the panel on purpose: a node that came later must not get its taps first.
	map->AddNPC(Npc(101, 7, {1380, 768}));
	map->AddNPCEnd();
	// Moves the panel so that its button covers the spot where the NPC would be tapped.
	root->setPosition(root->position() + OnScreen({1380, 728}) - button);
	Sent();
	Tap(root, 100);
	CHECK(Sent(12) == "");
	CHECK(Script("return isTapped") == "true");
}

TEST_CASE_FIXTURE(MapTest, "map: a quest's item is offered where it is wanted") {
	TaskTrackData far, near;
	far.Op = near.Op = TaskTrackData::kUseItem;
	far.SceneId = near.SceneId = 1;
	// Far enough that its squared distance doesn't fit into an int; this entry must not pass for a
	// near one.
	far.PosX = 2000000000;
	near.PosX = near.PosY = 320;
	DataMgr::GetInstance()->GetTask().useItemList = {near, far};
	auto* offer = engine::Create<ItemOrSkillRecvDialog>();
	InGameLayer()->addChild(offer, ItemOrSkillRecvDialog::kPlace.z, ItemOrSkillRecvDialog::kPlace.tag);
	// The argument is in cells: 420 / 32 is x = 420, 100 points from the item's place at 320. At
	// 421 the open offer is closed.
	map->UseTaskItemCallBack({420 / 32.f, 10});
	CHECK(FindWindow<ItemOrSkillRecvDialog>() == offer);
	map->UseTaskItemCallBack({421 / 32.f, 10});
	CHECK_FALSE(FindWindow<ItemOrSkillRecvDialog>());
}

TEST_CASE_FIXTURE(MapTest, "map: an automatic walk leads to the gate, then to the NPC of the last map") {
	// Connects the map with the automatic walk; the tests of such walks call it before they start
	// one.
	map->BindAutoMoveCallBack();
	TaskTrackData target;
	target.Op = TaskTrackData::kTalk;
	target.OpVal = 201;
	target.TaskId = 5;
	target.SceneId = 2;
	target.PosX = 900;
	target.PosY = 700;
	Enter(1, {2200, 700});
	map->AutoPath(target, false);
	Sent();
	Step(3);
	std::string sent = Sent();
	// At the gate the last message asks for scene 2. The test then plays the server's part with
	// Enter.
	CHECK(sent.substr(sent.rfind("; ")) == "; 189: 00 00 00 00 02 00"); // asks to go on
	Shot("map_gate");
	CHECK(Place().distanceTo({2400, 700}) < 32);

	Enter(2, {250, 640});
	Step(0.5f);
	// The NPC becomes known when the walk in the new scene has already begun, and must still be
	// talked to at its end.
	map->AddNPC(Npc(201, 1, {900, 700}));
	map->AddNPCEnd();
	Step(8);
	sent = Sent();
	// C9 is 201, the NPC's id, and 05 is the task's.
	CHECK(sent.find("12: C9 00 00 00 05 00") != std::string::npos);
	CHECK_FALSE(AutoPathMgr::GetInstance()->IsValidAutoPath());
}

TEST_CASE_FIXTURE(MapTest, "map: an automatic walk ends when its gate stays closed, and the next one doesn't") {
	AutoPathMgr& walk = *AutoPathMgr::GetInstance();
	map->BindAutoMoveCallBack();
	TaskTrackData target = AutoPathMgr::TalkTo(201, 2, 900, 700);
	Enter(1, {2350, 700});
	map->AutoPath(target, false);
	Step(3);
	CHECK(!Sent(189).empty());
	CHECK(walk.IsValidAutoPath());
	Step(5);
	// Starts the wait afresh: 5 seconds later, 13 after the first start, the walk is still valid,
	// and after 6 more it has been given up.
	map->AutoPath(target, false); // once more
	Step(5);
	CHECK(walk.IsValidAutoPath());
	Step(6);
	CHECK_FALSE(walk.IsValidAutoPath());
	// Reaching the scene the old walk wanted must not set it going again.
	Enter(2, {250, 640}); // much later, by another way
	Step(2);
	CHECK(Place() == Point{250, 640});
}

TEST_CASE_FIXTURE(MapTest, "map: a walk that begins with a journey begins where that has led") {
	map->BindAutoMoveCallBack();
	TaskTrackData target = AutoPathMgr::TalkTo(201, 2, 900, 700);
	map->AutoPath(target, true);
	Step(0.2f);
	// The scene changes before he has taken a step, so the way has to be found from (250, 640) in
	// scene 2, not from where he stood.
	Enter(2, {250, 640}); // before the first step
	Step(8);
	CHECK(Place().distanceTo({900, 700}) < 64);
	CHECK(Sent(12) == "12: C9 00 00 00 00 00");
}

TEST_CASE_FIXTURE(MapTest, "map: a walk through a gate is over behind it") {
	map->BindAutoMoveCallBack();
	TaskTrackData quest;
	quest.Op = TaskTrackData::kUseItem;
	quest.SceneId = 2;
	quest.PosX = 250;
	quest.PosY = 640;
	DataMgr::GetInstance()->GetTask().useItemList = {quest};
	// No target place and nothing to do there: the walk should end as soon as the gate is behind
	// him.
	AutoPathMgr::GetInstance()->CreatePath(1, 2, {-1, -1}, TaskTrackData::kNone, false, 0); // as the small map's list does
	Step(0.1f);
	Enter(2, {250, 640});
	map->setAutoMove({9, 20});
	Step(1);
	// The quest's item is offered, so the finished walk no longer stands in its way.
	CHECK(FindWindow<ItemOrSkillRecvDialog>());

	Enter(1, {1280, 768}); // by the world map
	Step(1);
	CHECK(Place() == Point{1280, 768});
}

TEST_CASE_FIXTURE(MapTest, "map: what belongs to one scene or one hero doesn't reach the next") {
	SUBCASE("the server carries the player off while he furnishes") {
		// The layout mode and the hidden pendants belong to the scene he is taken from; in the
		// next one he must walk and see the chat again.
		map->SetLayoutMode(true);
		GameLayer::Current()->setPendantVisible(false);
		Enter(2, {250, 640});
		Tap(OnScreen({400, 640}));
		CHECK(map->GetHeroNode()->IsPathMoving());
		CHECK(FindWindow<ChatMiniShowLayer>()->isVisible());
	}
	SUBCASE("another hero logs in at the same place") {
		MyHero().id = 2;
		// Same scene and same place, but another id: the map may not keep the node of the hero
		// before.
		Enter(1, {1280, 768});
		const Body body = Body().UInt(2).Word(1200).Word(700).Byte(0);
		qov_Stream stream = body.Stream();
		map->DealMsgAdjustPlayerPos(stream);
		CHECK(map->GetHeroNode()->GetHeroData().id == 2);
		CHECK(Place() == Point{1200, 700});
	}
}

TEST_CASE_FIXTURE(MapTest, "map: a fairy stays one when the scene is built anew") {
	const int kFairyMark = -13;
	for (int flag : {1, 0}) {
		DataMgr::GetInstance()->GetActivity().flyFary.transformFlag = flag;
		// A different scene for each flag, so the hero's node is built anew both times, and the
		// mark must follow the flag.
		MyHero().sid = 175 + flag;
		map->ResetData(MyHero().sid, MyHero().mid);
		map->ChangeScene(MyHero(), false);
		CHECK((map->GetHeroNode()->childByTag(kFairyMark) != nullptr) == (flag == 1));
	}
}

// ---- Monsters

static MoveMonsterData Monster(int id, int picture, Point at, int type = 0) {
	MoveMonsterData monster;
	monster.Id = id;
	monster.Pic = picture;
	monster.Pos = at;
	monster.Type = type;
	return monster;
}

TEST_CASE_FIXTURE(MapTest, "map: monsters live while they are seen") {
	map->AddMonster(Monster(1, 5, {1300, 700}));
	map->AddMonster(Monster(2, 5, {100, 100}));
	const auto monster = [&](int i) -> const MoveMonsterData& { return map->GetMonsterDataList()[size_t(i)]; };
	REQUIRE((monster(0).Monster && !monster(1).Monster));
	map->MoveMonster(1, {1400, 700});
	map->MoveMonster(2, {1500, 700});
	// Nobody has the id 3; the call must leave the list as it is.
	map->MoveMonster(3, {1500, 700});
	CHECK((monster(0).Pos == Point{1400, 700} && monster(1).Pos == Point{1500, 700}));
	// Nodes are made when the camera passes: monster 2 was moved into sight above but gets its
	// node here.
	map->UpdateUnitWithCamera({1280, 768});
	CHECK((monster(1).Monster && monster(1).Monster->position() == map->Flip({1500, 700})));
	map->UpdateUnitWithCamera({300, 300});
	// Out of sight the node is kept and hidden.
	CHECK_FALSE(monster(0).Monster->isVisible());
	map->AddMonster(Monster(1, 6, {100, 100}));
	// A record with the same id replaces the old one, and its node goes too, since the new place
	// is out of sight.
	CHECK((map->GetMonsterDataList().size() == 2 && monster(0).Pic == 6 && !monster(0).Monster));
	map->RemoveMonsterById(1);
	CHECK((map->GetMonsterDataList().size() == 1 && monster(0).Id == 2));
}

TEST_CASE_FIXTURE(MapTest, "map: the main menu is back when the new-year beast has gone, unless a parade passes") {
	const GameMenu* menu = OpenWindow<GameMenu>();
	// A monster with picture 304 hides part of the main menu. The subcases are the ways in which
	// it can go, and each must bring the menu back.
	map->AddMonster(Monster(1, 304, {1300, 700}));
	REQUIRE_FALSE(menu->childByTag(MenuChild::kMapName)->isVisible());
	bool isParade = false;
	SUBCASE("out of sight") { map->UpdateUnitWithCamera({300, 300}); }
	SUBCASE("removed") { map->RemoveMonsterById(1); }
	SUBCASE("forgotten at a new login") { map->ClearAllMonster(); }
	SUBCASE("during a parade") {
		isParade = true;
		FindWindow<MarriageMenu>()->setData(false, false);
		map->UpdateUnitWithCamera({300, 300});
	}
	CHECK_FALSE(FindWindow<MarriageMenu>()->IsBeastShown());
	CHECK(menu->childByTag(MenuChild::kMapName)->isVisible() == !isParade);
}

TEST_CASE_FIXTURE(MapTest, "map: automatic fighting runs to and fro between the monsters of one kind") {
	CWorld& world = DataMgr::GetInstance()->GetWorld();
	map->AddMonster(Monster(1, 5, {1290, 768}, 1));
	map->AddMonster(Monster(2, 5, {1500, 700}));
	map->AddMonster(Monster(3, 5, {1060, 900}));
	map->AddMonster(Monster(4, 9, {900, 700}));
	map->SearchMonster(false);
	// The farther of the two is chosen, 257 points against 230. Monster 4 is farther still, 386,
	// but has another picture, and monster 1 with its type 1 isn't chosen.
	CHECK((world.hookTarget == 5 && world.hookPos == map->Flip({1060, 900})));
	Step(3);
	CHECK(Place().distanceTo({1060, 900}) < 32);
	map->SearchMonster(false);
	// From the new place monster 2 is the farther one, which is what makes him run to and fro.
	CHECK(world.hookPos == map->Flip({1500, 700}));
	world.isHook = true;
	GameLayer::Current()->CheckHook(true);
	// A tap ends the automatic fighting, or it would lead him back to the monsters.
	Tap(OnScreen({1168, 880})); // the player wants to go elsewhere
	Step(2);
	CHECK((!world.isHook && Place() == Point{1168, 880}));
	map->SetFightMode(true);
	world.hookPos = {-1, -1};
	map->SearchMonster(false);
	// In a fight the search does nothing and leaves the target as it was.
	CHECK(world.hookPos == Point{-1, -1});
}

TEST_CASE_FIXTURE(MapTest, "map: scripts read its NPCs") {
	NPCData smith;
	smith.id = 77;
	smith.name = "Smith";
	smith.pos = {40, 50};
	map->AddNPC(smith);
	NameInScripts("map", map);
	// An empty list passed to InitNpc must not remove the NPC added above.
	CHECK(Script("map:InitNpc({}, 1) map:removeAction() local npc = map:FindNPC(77, false) return npc.id, npc.name, npc.pos.y") == "77 Smith 50");
}

TEST_CASE_FIXTURE(MapTest, "map: scripts bring monsters, read who is there, and make the player walk") {
	Arrives(7, {1300, 700});
	NameInScripts("map", map);
	// The second InitMonster gets the map's own list, so the map must not empty it before reading
	// it. Lists in scripts count from 1.
	CHECK(Script("local wolf = MoveMonsterData:new_local() wolf.Id = 4 wolf.Pic = 5 wolf:SetName('Wolf') wolf:SetPos(map:GetCameraLeftDownPoint(map:GetHeroNode():GetLogicPoint()))"
				 "map:InitMonster({wolf}) map:InitMonster(map:GetMonsterDataList())"
				 "local one = map:GetMonsterDataList()[1] one:GetMonster():Start() return one:GetName(), one:GetMonster():GetData():GetPic()") == "Wolf 5");
	CHECK(Script("return map:getNearPlayer()[1]:Getid(), map:GetHeroData():Getid(), map:IsCanWalk(-1, 0)") == "7 1 false");
	// MoveToPosition takes a node position, so the script turns y over itself: the map's height
	// less 880.
	CHECK(Script("local at = map:GetHeroNode():GetLogicPoint() at.x, at.y = 1168, map:GetMapSize().height - 880 map:MoveToPosition(at)").empty());
	Step(2);
	CHECK(Place() == Point{1168, 880});
}
