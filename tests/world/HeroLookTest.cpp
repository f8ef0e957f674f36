/*
 * Builds player, NPC and monster nodes from data records and checks what they show: which tagged
 * child nodes exist, where they stand, and their colours, sizes and frames. The fixture gives the
 * player's own hero id 7; Player fills a record, and Place puts the finished node on the game
 * layer. Tests then call setters on the node, or feed server messages through Reply, and read the
 * children again. The crowded scenes end in a Shot instead of checks, so their loops spread the
 * values over as many variants as possible.
 */
#include "data/stores/CHero.h"
#include "data/stores/DataMgr.h"
#include "engine/Label.h"
#include "engine/Layer.h"
#include "engine/Sprite.h"
#include "gameUI/main/layer/GameLayer.h"
#include "tests/support/Body.h"
#include "tests/support/GameTest.h"
#include "world/UrvaAnim.h"
#include "world/characters/MonsterNode.h"
#include "world/characters/NpcNode.h"
#include "world/characters/qov_hero.h"
#include "world/map/GameMap.h"
#include <climits>

using namespace engine;

namespace {

// Tags under which the children of a qov_hero are looked up. A medal, VIP mark or title that isn't
// due has no child at all, so those checks ask whether the child exists; a forced disguise instead
// keeps the name and VIP mark and makes them invisible.
enum {
	kMedal = -3,
	kVipMark = -5,
	kLeaderMark = -6,
	kName = -7,
	kBody = -8,
	kFactionTitle = -14,
	kMasterTitle = -17,
	kSpouseTitle = -18,
	kRealmTitle = -19,
	kServerPrefix = -20,
	kJieYiTitle = -21
};

struct HeroLookTest : GameTest {
	HeroLookTest() {
		Game();
		// Other heroes in these tests get ids such as 8 or 10, so they count as strangers; a
		// record given id 7 is treated as the player himself.
		MyHero().id = 7;
	}
	// Returned by value, so a test can go on changing its record. Changes made after the node was
	// created are handed over by another call, as with UpdateTitleShow below.
	HeroData Player(int id, int profession = 5, int sex = 0) {
		HeroData player;
		player.id = id;
		player.name = "Plum";
		player.professional = profession;
		player.sex = sex;
		player.level = 30;
		return player;
	}
	// Returns the node with its own type so that calls like Start can be chained. setVisible is
	// needed because a qov_hero is invisible after create.
	template <class T> T* Place(T* node, float x, float y) {
		node->setPosition(x, y);
		node->setVisible(true);
		Game()->addChild(node, 100);
		return node;
	}
};

// Gives the first title found, in the order of the list, as its tag and text, for example "-17
// Song's disciple", or "" if there is none. Were two titles shown at once, the later one in the
// list would go unnoticed.
std::string TitleOf(const qov_hero* hero) {
	for (int tag : {kFactionTitle, kMasterTitle, kSpouseTitle, kRealmTitle, kJieYiTitle})
		if (const auto* title = hero->childByTag<Label>(tag)) return std::to_string(tag) + ' ' + title->text();
	return "";
}

}

TEST_CASE_FIXTURE(HeroLookTest, "hero: everybody in the sample") {
	for (int i = 0; i < 6; ++i) {
		// i / 2 runs 0, 0, 1, 1, 2, 2, which makes the professions 5, 5, 1, 1, 2, 2; with i % 2 as
		// the sex, the six heroes are six different pairs.
		HeroData player = Player(10 + i, i / 2 == 0 ? 5 : i / 2, i % 2);
		player.face = i % 4 == 3 ? 6 : i % 4;
		player.equip.Write(HeroData::kWeaponSlot).m_id = i % 3 ? 50 : 0;
		player.WingsId = i == 5;
		player.vipLevel = i == 1 ? 12 : 0;
		qov_hero* hero = Place(qov_hero::create(player), 100 + float(i) * 130, 460);
		if (i == 2) hero->SetIsChoose(true);
		if (i % 2) hero->SetMoveState(8);
		// The same record now gets a mount and makes a second hero lower down, so each column
		// shows one look on foot and mounted. UseIndex 0 picks the only entry of Horse.
		player.Horse.resize(1);
		player.Horse[0].id = i == 5 ? 101 : i % 3 + 1;
		player.HorseExInfo.UseIndex = 0;
		Place(qov_hero::create(player), 100 + float(i) * 140, 280);
	}
	for (int i = 0; i < 5; ++i) {
		NPCData npc;
		npc.modelId = i + 1;
		npc.face = i == 4 ? 5 : i;
		npc.name = "Elder Song";
		npc.taskState = i;
		auto* node = Place(NpcNode::create(npc), 60 + float(i) * 90, 110);
		node->Start();
		if (i == 3) node->SetDia("The well is [c3]deep[/c], and the willow older than I am.");
		MoveMonsterData monster;
		monster.Pic = i + 3;
		monster.Face = i == 2 ? 5 : 0;
		monster.Name = "Fox";
		Place(MonsterNode::create(monster, {255, 255, 255}, false), 540 + float(i) * 95, 110)->Start();
	}
	Step(1);
	Shot("characters");
}

TEST_CASE_FIXTURE(HeroLookTest, "hero: what the player loses or takes off leaves his character too") {
	qov_hero* hero = GameMap::MyHeroNode();
	// A reference to the node's own data, so the checks below see what each Reply has changed
	// without fetching it again.
	const HeroData& looks = hero->GetHeroData();
	// Body of message 185 with mounts numbered from 1 to count. The index after the list is count
	// - 1, so the last one is ridden: 2 mounts give horse id 2, and 1 mount gives id 1. count must
	// be at least 1.
	const auto mounts = [](int count) {
		Body body = Body().Byte(1).Byte(count);
		for (int id = 1; id <= count; ++id) body.Byte(id).UInt(60).Zeros(16);
		return body.Byte(count - 1).Zeros(14);
	};
	// Body of message 180. With no wings the second byte is 255 instead of the index 0, and the
	// list after the count is left out; otherwise each entry takes 40 bytes.
	const auto wings = [](int count) {
		Body body = Body().Byte(1).Byte(count ? 0 : 255).Zeros(6).Byte(count);
		if (count) body.Byte(1);
		return body.Zeros(40 * count);
	};
	Reply(105, Body().Byte(1).Word(1).Byte(1).Byte(0).UInt(5));
	Reply(77, Body().Byte(HeroData::kWeaponSlot).Word(7).Byte(1).Byte(20).Byte(1).Byte(0));
	Reply(185, Body().Byte(5).Byte(2).Byte(1).Text("").Byte(2).UInt(30).UInt(611).Zeros(16).Byte(0).Byte(2).Text("").Byte(2).UInt(30).UInt(611).Zeros(16).Byte(0));
	Reply(185, mounts(2));
	Reply(180, wings(1));
	Reply(180, Body().Byte(3).Byte(1).Byte(1).Text(""));
	CHECK((hero->childByTag(kMedal) && looks.IsWeapon() && looks.GetHorseId() == 2 && looks.WingsId == 1));

	// From here the same four looks are taken back: the medal goes, the weapon slot gets item 0
	// instead of 7, and the mount and wing lists come one shorter.
	Reply(106, Body().Byte(1).Word(1));
	Reply(77, Body().Byte(HeroData::kWeaponSlot).Word(0));
	Reply(185, mounts(1)); // the other one's time is over
	Reply(180, wings(0));
	CHECK((!hero->childByTag(kMedal) && !looks.IsWeapon() && looks.GetHorseId() == 1 && looks.WingsId == 0));
	// The list of mounts keeps its entry for the one that was lost; just its IsGet flag is
	// cleared.
	CHECK((Heroes().serverHorses.at(0).IsGet && !Heroes().serverHorses.at(1).IsGet));
}

TEST_CASE_FIXTURE(HeroLookTest, "hero: one title, by its rank") {
	HeroData& me = MyHero();
	me.FactionId = 5;
	HeroData player = Player(8);
	player.FactionId = 5;
	player.FactionName = "Cranes ";
	player.FactionRankType = 1;
	player.showFactionName = 1;
	player.JieYiId = 3;
	player.JieYiName = "Three Pines";
	player.showJieYiName = 1;
	qov_hero* hero = Place(qov_hero::create(player), 300, 300);
	CHECK(TitleOf(hero) == ""); // until the server tells all of it
	const float nameY = hero->childByTag(kName)->position().y;

	hero->UpdateTitleShow(player);
	// The first ten characters are exactly "-14 Cranes"; the text after the faction's name isn't
	// compared.
	CHECK(TitleOf(hero).substr(0, 10) == "-14 Cranes");
	CHECK(hero->childByTag(kFactionTitle)->color() == Color{150, 255, 187});
	// The name moves by 35 to make room for the title, and must return to nameY once the last
	// title is gone.
	CHECK(hero->childByTag(kName)->position().y == nameY - 35);
	player.masterName = "Song";
	player.showMasterName = 1;
	hero->UpdateTitleShow(player);
	// The faction title is still switched on here, so this shows that the master title outranks
	// it. With both switched off below, the third one appears, which was on from the start.
	CHECK(TitleOf(hero) == "-17 Song's disciple");
	// The state colours the title as well: red for an enemy, and the same colour as the name when
	// the state is 0.
	hero->UpdateState(HeroData::kEnemy);
	CHECK(hero->childByTag(kMasterTitle)->color() == Color{255, 0, 0});
	hero->UpdateState(0);
	CHECK(hero->childByTag(kMasterTitle)->color() == Color{245, 245, 233});
	CHECK(hero->childByTag(kName)->color() == Color{245, 245, 233});

	player.showMasterName = player.showFactionName = 0;
	hero->UpdateTitleShow(player);
	CHECK(TitleOf(hero) == "-21 Three Pines");
	// Type 1 isn't the title being shown, so nothing may disappear; type 7 is the one that matches
	// it.
	hero->RemoveTitleByType(1);
	CHECK(TitleOf(hero) != "");
	hero->RemoveTitleByType(7);
	CHECK(TitleOf(hero) == "");
	CHECK(hero->childByTag(kName)->position().y == nameY);

	SUBCASE("nobody tells who he is while all wear a disguise, but the player sees his own") {
		DataMgr::GetInstance()->GetHero().sceneType = 4;
		player.showMasterName = 1;
		hero->UpdateTitleShow(player);
		CHECK(TitleOf(hero) == "");
		// The same record under the player's own id: now its title is shown in spite of the scene
		// type.
		player.id = me.id;
		qov_hero* mine = Place(qov_hero::create(player), 500, 300);
		mine->UpdateTitleShow(player);
		CHECK(TitleOf(mine) == "-17 Song's disciple");
	}
}

TEST_CASE_FIXTURE(HeroLookTest, "hero: marks stand above each other and beside the name") {
	HeroData& me = MyHero();
	me.name = "Nine";
	me.Horse.resize(1);
	me.Horse[0].id = 4;
	me.Horse[0].BasicSpeed = 30;
	me.HorseExInfo.UseIndex = 0;
	qov_hero* hero = Place(qov_hero::create(me), 300, 300);
	// BasicSpeed counts as percent on top of the 180 on foot: 180 + 180 * 30 / 100 = 234.
	CHECK(hero->GetSpeed() == 234);
	// Mounted, the head is at 220, and on foot at 140, so riding lifts the marks by 80. A medal of
	// type 1 adds 20 more.
	CHECK(hero->AdjustHeadPos() == 220);
	hero->SetMedalType(1);
	CHECK(hero->AdjustHeadPos() == 240);
	hero->SetMedalType(100000);
	CHECK(hero->childByTag(kMedal));
	// A team whose id equals the hero's own id makes him its leader, which brings the leader's
	// mark.
	hero->SetTeamId(me.id);
	CHECK(hero->AdjustHeadPos() == 300);
	CHECK(hero->childByTag(kLeaderMark)->position() == Point{0, 245});
	me.Horse[0].BasicSpeed = INT_MAX; // whatever the server says
	// Taken as percent, this value would overflow an int, so the speed has to stop at INT_MAX.
	CHECK(qov_hero::create(me)->GetSpeed() == INT_MAX);
	hero->HideRideHorse();
	CHECK(hero->GetSpeed() == 180);
	CHECK(hero->childByTag(kMedal)->position() == Point{0, 140});
	hero->SetTeamId(0);
	hero->SetMedalType(0);
	CHECK(hero->AdjustHeadPos() == 140);

	const Node* name = hero->childByTag(kName);
	// The name's position is its left edge, so minus half its width centres it. The VIP mark must
	// then end exactly where the name begins.
	CHECK(name->position().x == -name->size().width / 2);
	hero->SetVipLevel(9);
	const Node* mark = hero->childByTag(kVipMark);
	REQUIRE(mark);
	CHECK(mark->position().x + mark->size().width == name->position().x);
	hero->SetVipLevel(0);
	CHECK(!hero->childByTag(kVipMark));
}

TEST_CASE_FIXTURE(HeroLookTest, "hero: turned into something else and back") {
	HeroData player = Player(8);
	player.vipLevel = 3;
	player.TransformMonsterId = 1;
	qov_hero* hero = Place(qov_hero::create(player), 300, 300);
	// Looks the picture up on each call, since a change of shape may put another node in its
	// place.
	const auto height = [&] { return hero->GetHeroNode()->childByTag(UrvaAnim::kPartTag)->size().height; };
	const float wolf = height();
	CHECK(hero->childByTag(kVipMark)->isVisible()); // its own choice
	hero->UpdateShapeState(1);
	const float man = height();
	CHECK(man > wolf);
	hero->UpdateShapeState(0);
	CHECK(height() == wolf);

	hero->SetTransformShape(true, 2, "Fox"); // what everybody looks like there
	// Monsters 1 and 2 are equally high here, so the height tells a monster from a man but not one
	// monster from the other.
	CHECK(height() == wolf);
	CHECK(!hero->childByTag(kVipMark)->isVisible());
	CHECK(!hero->childByTag(kName)->isVisible());
	hero->SetTransformShape(false, 0, "");
	// Ending the disguise leads to the human shape, although the hero was in his own monster shape
	// just before it.
	CHECK(height() == man);
	CHECK(hero->childByTag(kVipMark)->isVisible());
	CHECK(hero->childByTag(kName)->isVisible());
}

TEST_CASE_FIXTURE(HeroLookTest, "hero: models in windows are alive whoever they show") {
	qov_hero* hero = qov_hero::create(Player(8));
	CHECK(!hero->isVisible());
	Place(hero, 300, 300);
	const auto* picture = hero->GetHeroNode()->childByTag<Sprite>(UrvaAnim::kPartTag);
	REQUIRE(picture);
	// A copy, not a reference: it has to keep the old frame while the animation goes on. Nobody
	// has called StartNow on this hero.
	const Rect before = picture->textureRect();
	Step(0.35f);
	CHECK(!(picture->textureRect() == before));

	// Left: seen from behind, and mirrored.
	hero->SetMoveState(4);
	const auto* runs = hero->GetHeroNode()->childByTag<Sprite>(UrvaAnim::kPartTag);
	CHECK(runs->flipX());
	CHECK(runs->textureRect().x >= 8 * 112);
	hero->SetMoveState(6); // up
	CHECK(!runs->flipX());
}

TEST_CASE_FIXTURE(HeroLookTest, "NPC: marks, speech, and where it is touched") {
	NPCData npc;
	npc.modelId = 7;
	npc.face = 4;
	npc.name = "Song";
	NpcNode* node = Place(NpcNode::create(npc), 400, 300);
	// Model 7 has no animation to load, yet create still returns a node with its model child,
	// merely uninitialised.
	CHECK(!node->childByTag<UrvaAnim>(100)->IsInitAnimation());
	npc.modelId = 2;
	node = Place(NpcNode::create(npc), 400, 300);
	node->Start();
	const auto* model = node->childByTag<UrvaAnim>(100);
	CHECK(model->IsInitAnimation());
	CHECK(model->childByTag<Sprite>(UrvaAnim::kPartTag)->flipX());

	node->SetState(0x12);
	const Node* mark = node->childByTag(112);
	REQUIRE(mark);
	// 0x12 and 2 agree in their low four bits, and the mark must be the very same node, not a new
	// one. State 9 has no mark.
	node->SetState(2);
	CHECK(node->childByTag(112) == mark);
	node->SetState(9);
	CHECK(!node->childByTag(112));
	MyHero().level = 10;
	// The return value tells whether the logo number is accepted, not whether it is shown: 2 is
	// accepted, but at level 10 no child 113 appears.
	CHECK(node->SetLogo(2));
	CHECK(!node->childByTag(113)); // not for beginners
	CHECK(node->SetLogo(1));
	CHECK(!node->SetLogo(3));

	struct Map : Ref {
		void OnClick(Node* sender) { clicked = sender; }
		Node* clicked = nullptr;
	};
	const auto map = RefPtr<Map>::adopt(new Map);
	node->SetClickCallback({map.get(), &Map::OnClick});
	// 41 points to the side of the node's middle is already outside its touch area; straight above
	// its feet is inside.
	Tap(Point{441, 350});
	CHECK(!map->clicked);
	Tap(Point{400, 350});
	CHECK(map->clicked == node);
}

TEST_CASE_FIXTURE(HeroLookTest, "hero: the village is full of people") {
	HeroData& me = MyHero();
	// Replaces the whole record, so name, scene, place and weapon have to be set after it and
	// before the map is built.
	me = Player(7, 2, 1);
	me.name = "Nine";
	me.sid = me.mid = 1;
	me.posx = 1250;
	me.posy = 780;
	me.equip.Write(HeroData::kWeaponSlot).m_id = 50;
	Game()->removeChildByTag(GameMap::kPlace.tag);
	GameMap* map = GameMap::create();
	Game()->addChild(map, GameMap::kPlace.z, GameMap::kPlace.tag);
	map->ResetData(1, 1);
	map->ChangeScene(me, false);
	for (int i = 0; i < 3; ++i) {
		NPCData npc;
		npc.id = npc.modelId = i + 1;
		npc.name = i == 0 ? "Elder Song" : i == 1 ? "Smith Tie"
												  : "Ferrywoman Lan";
		npc.pos = {1000 + 230 * float(i), 680 + 90 * float(i % 2)};
		npc.taskState = i + 1;
		map->AddNPC(npc);
		MoveMonsterData monster;
		monster.Id = monster.Pic = i + 1;
		monster.Name = "Fox";
		monster.Pos = {900 + 300 * float(i), 960};
		map->AddMonster(monster);
		map->MoveMonster(i + 1, {1000 + 300 * float(i), 900});
	}
	map->AddNPCEnd();
	static const char* const kNames[] = {"Little Fox", "云中鹤", "Plum", "Old Drum", "青竹"};
	for (int i = 0; i < 16; ++i) {
		HeroData player = Player(100 + i, i % 3 == 0 ? 5 : i % 3, i / 3 % 2);
		player.name = kNames[i % 5];
		player.WingsId = i % 7 == 3;
		player.Horse.resize(1);
		player.Horse[0].id = i % 2 ? 1 : 2;
		if (i % 4 == 1) player.HorseExInfo.UseIndex = 0;
		qov_hero* hero = qov_hero::create(player);
		// 5 and 16 have no common divisor, so i * 5 % 16 gives each of the 16 columns once; i = 1
		// stands at column 5, row 3, which is (1135, 683).
		const Point at{850 + 57 * float(i * 5 % 16), 560 + 41 * float(i * 3 % 11)};
		hero->setPosition(map->Flip(at));
		map->addChild(hero);
		// Has to come before AddMovePath: a hero who isn't shown yet jumps to the goal instead of
		// walking there.
		hero->StartNow();
		hero->AddMovePath(at + Point{float(i % 3 - 1) * 90, float(i % 5 - 2) * 40});
	}
	qov_hero* hero = map->GetHeroNode();
	MyEscort().MineText = "known";
	for (int i = 0; i < 3; ++i) {
		HeroData player = Player(200 + i, 1, i % 2);
		player.FactionId = 3;
		player.FactionName = "Cranes ";
		player.showFactionName = 1;
		player.vipLevel = 7;
		player.MedalId = 2;
		player.ShenQiId = 1;
		player.TeamId = i == 0 ? player.id : 0;
		player.shieldValue = i == 1;
		player.HuaHuanId = i == 2;
		player.state = i == 1 ? HeroData::kFighting : i == 2 ? HeroData::kEnemy
															 : 0;
		qov_hero* other = qov_hero::create(player);
		other->setPosition(map->Flip({950 + 200 * float(i), 1000}));
		map->addChild(other, 40);
		// Titles aren't built by create, so without this call the faction's name would be missing
		// in the picture.
		other->UpdateTitleShow(player);
		other->StartNow();
		if (i == 2) other->UpdateConvoy(player.ConvoyFollow, 1);
		if (i == 1) other->SetFishingMode(true);
	}
	hero->SetAutoPathState(true);
	hero->AddPetFllow(2, "Snow", 4);
	map->GetHeroNode()->SetDirection({1, -1});
	Step(0.35f);
	Shot("village");
}
