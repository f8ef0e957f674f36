#include "control/dialogs/NoteDialog1.h"
#include "data/stores/CAccount.h"
#include "data/stores/CHero.h"
#include "data/stores/CPet.h"
#include "data/stores/DataMgr.h"
#include "data/tables/DataConsts.h"
#include "desktop/Finger.h"
#include "net/NpcTalk.h"
#include "net/RecordReaders.h"
#include "sample/server/Records.h"
#include "shell/GameScene.h"
#include "shell/LuaMgr.h"
#include "tests/support/GameTest.h"
#include "tests/support/SampleLink.h"
#include "tests/support/Sent.h"
#include "world/map/GameMap.h"

using namespace sample;

TEST_CASE("sample: no request is answered by two files") { CHECK(Answers::Doubles() == ""); }

TEST_CASE_FIXTURE(GameTest, "sample: the game follows the server's hero through gains and levels") {
	Hero& hero = Play();
	CHECK(MyHero().name == hero.name);
	CHECK(!Pay(hero, kIngots, 101));
	CHECK(Pay(hero, kIngots, 30));
	GiveExp(hero, 300000);
	Settle();
	CHECK(MyHero().DetailData.yuanbao == 70);
	CHECK(hero.level == 23);
	CHECK(MyHero().level == hero.level);
	CHECK(MyHero().DetailData.exp == hero.exp);
	CHECK(MyHero().zhanDouLi == StatsOf(hero).power);
}

TEST_CASE_FIXTURE(GameTest, "sample: the bag stacks, and gives or takes all or nothing") {
	Hero& hero = Play([](Hero& poor) { poor.bag.resize(3); });
	CHECK(GiveItem(hero, 611, 120));
	CHECK(!GiveItem(hero, 1001, 2));
	CHECK(GiveItem(hero, 611, 78));
	CHECK(!BagItem(hero, 2));
	CHECK(!TakeItem(hero, 611, 199));
	CHECK(TakeItem(hero, 611, 100));
	CHECK(!BagItem(hero, 0));
	CHECK(CountItems(hero, 611) == 98);
}

TEST_CASE_FIXTURE(GameTest, "sample: the game reads each record to its last byte") {
	const auto isReadWhole = [](Body record, auto read) {
		qov_Stream stream = record.Byte(0).Stream();
		read(stream);
		return stream.Left() == 1;
	};
	Hero& hero = PlayVeteran();
	for (const CItem* known : DataConsts::GetInstance()->GetItemList()) {
		CAPTURE(known->m_id);
		PItem item;
		CHECK(isReadWhole(ItemRecord(MakeItem(known->m_id)), [&](qov_Stream& body) { MsgDealMgr::ReadItemData(&item, body); }));
	}
	HeroData read;
	CHECK(isReadWhole(HeroBasicRecord(hero), [&](qov_Stream& body) { MsgDealMgr::ReadHeroBasicData(body, read); }));
	CHECK(isReadWhole(HeroDetailRecord(hero), [&](qov_Stream& body) { MsgDealMgr::ReadHeroDetailData(body, read); }));
	REQUIRE(read.VecFightPet.size() == 3);
	CHECK(read.VecFightPet[2].name == "Stone turtle");
}

TEST_CASE_FIXTURE(GameTest, "sample: the storyteller makes a veteran") {
	Play();
	MsgDealMgr::QueryNpcChatOpen(100, 100, 0);
	CHECK(Sent(12) == "12: 64 00 64 00 00 00"); // the server gets it all the same
	MsgDealMgr::QueryNpcChatOption(1000);
	Settle();
	CHECK(MyHero().level == 90);
	CHECK(MyHero().FactionName == "Willow Wardens");
	CHECK(DataMgr::GetInstance()->GetPet().pets.size() == Play().pets.size());
	Shot("veteran");
}

TEST_CASE_FIXTURE(GameTest, "sample: a second player sees the first one leave") {
	Hero& hero = Play();
	Hero& other = Link().Join("Meili");
	MoveToScene(hero, 2);
	Settle();
	CHECK(MyHero().sid == 2);
	CHECK(Link().Heard(other, 11) == std::vector{Body().UInt(hero.id).Byte(0).Bytes()});
}

TEST_CASE_FIXTURE(GameTest, "sample: after a repeated login the villagers are there again; a refused one ends at the login screen") {
	Play();
	const size_t villagers = FindWindow<GameMap>()->GetNpcDataList().size();
	REQUIRE(villagers > 0);
	for (bool hasMoved : {false, true}) {
		if (hasMoved) Play().x += 200;
		GameScene::Current()->ReStartGameLogin(false);
		Settle();
		CHECK(FindWindow<GameMap>()->GetNpcDataList().size() == villagers);
	}
	DataMgr::GetInstance()->GetAccount().loginTicket = "stale";
	GameScene::Current()->ReStartGameLogin(false);
	Step(1);
	CHECK(GameScene::Current()->GetLoginConsole());
	CHECK(Tips().find("Please log in again.") != std::string::npos);
}

TEST_CASE_FIXTURE(GameTest, "sample: its script opens a native window in place of its own, or says that it lacks it") {
	Play();
	LuaMgr::GetInstance()->executeGlobalFunction("ShowMinggeSys");
	Step();
	CHECK(Tips().find("Fate belongs to the game's scripts.") != std::string::npos);
	Shot("lacking");
	REQUIRE(engine::ScriptEngine::current()->runText("for i = 1, 2 do OpenNativeWindow('NoteDialog1', 4711) end"));
	CHECK(InGameLayer()->childByTag<NoteDialog1>(4711));
	CHECK(!finger::find<NoteDialog1>(InGameLayer(), 1));
}
