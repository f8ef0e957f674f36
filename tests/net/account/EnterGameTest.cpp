/*
 * Feeds the server's description of the hero into the client and follows the way from the game
 * login to the map. StartGame builds the long record; the first test checks where its fields land,
 * the second which requests and layers each step brings, including a login repeated during play.
 */
#include "data/stores/CAccount.h"
#include "data/stores/CFaction.h"
#include "data/stores/CHero.h"
#include "data/stores/CJieYi.h"
#include "data/stores/CWelfare.h"
#include "data/stores/DataMgr.h"
#include "gameUI/main/layer/GameLayer.h"
#include "shell/GameScene.h"
#include "shell/UserConfig.h"
#include "tests/support/Body.h"
#include "tests/support/GameTest.h"
#include "tests/support/Sent.h"

// The player's hero as the server describes him. Each number says which field it is.
struct StartGame {
	// The fields that a test varies. Their defaults follow the numbering too, so a wrong value in
	// the store tells which field was read in its place.
	int factionId = 56, jieYiId = 72, hyId1 = 79;
	bool isMultiServer = false;

	// Lets a StartGame be passed wherever a Body is expected. The order of the calls is the layout
	// of the message; a field left out or of another width would shift all that follow.
	operator Body() const {
		Body body;
		body.Byte(1).UInt(1).Text("Li").Byte(3).Byte(1).Byte(5).Word(6).Word(7).Word(11).Word(9).Word(10).Byte(11).ULongInt(12000000000).UInt(13).UInt(14);
		for (int i = 15; i <= 19; ++i) body.Word(i);
		body.UInt(20).UInt(21).Word(22);
		for (int i = 23; i <= 41; ++i) body.UInt(i);
		body.Byte(42).Word(43).Word(44).UInt(45).Byte(46).Byte(47).UInt(48).Byte(49).UInt(50).UInt(51).Text("52").Byte(2).Byte(4).Byte(55);
		body.UInt(factionId).Byte(57).Text("Guild").Byte(1).Byte(60).Byte(61).Byte(62);
		// Present only for players of several servers. A reader that missed them would take 63 for
		// the TransformMonsterId, which has to be 65.
		if (isMultiServer) body.UInt(63).UInt(64);
		body.UInt(65).Byte(66).UInt(67).Byte(68).UInt(69).UInt(70).UInt(71).UInt(jieYiId).Text("Sworn").Byte(1).UInt(75).UInt(76);
		return body.Byte(77).Byte(78).UInt(hyId1).UInt(80).Byte(0).Byte(82).Byte(1);
	}
};

TEST_CASE_FIXTURE(GameTest, "enter: the hero's record is read to its end") {
	Game();
	const HeroData& me = MyHero();
	Reply(4, StartGame());
	FinishLoading();
	CHECK(me.id == 1);
	CHECK(me.name == "Li");
	CHECK((me.headPic == 7 && me.headFrame == 6));
	CHECK((me.sid == 11 && me.posx == 9 && me.posy == 10 && me.level == 11));
	// More than 32 bits can hold, so a shortened read would show.
	CHECK(me.DetailData.exp == 12000000000);
	CHECK((me.DetailData.Ad == 23 && me.DetailData.Tenacity == 36 && me.DetailData.lockedCoin == 37 && me.DetailData.yuanbao == 38 && me.DetailData.coin == 39));
	CHECK((me.DetailData.BindTongBao == 51 && me.PackageOpenNum == 49 && me.WingsId == 62));
	CHECK((me.serverId == 0 && me.TransformMonsterId == 65 && me.createTime == 67));
	CHECK(UserConfig::GetInstance()->getCreateTime() == 67); // for the reports, whoever was played before
	CHECK((me.marriageId1 == 79 && me.marriageId2 == 80));
	// The last of these is also the last byte of the record, so it proves that nothing before it
	// was misread in length.
	CHECK((me.HuaHuanId == 82 && me.IsOpenJiaYuan));
	DataMgr& data = *DataMgr::GetInstance();
	CHECK((data.GetFaction().info.id == 56 && data.GetFaction().info.name == "Guild" && data.GetFaction().info.GetisShowBPName() == 1));
	CHECK(me.JieYiName == "Sworn");
	CHECK(data.GetWelfare().rechargeOpen == 60);

	// Without a guild there is no name to show; players of several servers carry theirs; half a second couple is none.
	data.GetAccount().multiServerFlag = 1;
	StartGame other;
	other.factionId = other.jieYiId = other.hyId1 = 0;
	other.isMultiServer = true;
	Reply(4, other);
	CHECK((me.showFactionName == 0 && me.showJieYiName == 0));
	CHECK((me.serverId == 63 && me.serverNum == 64 && me.TransformMonsterId == 65));
	// With hyId1 at 0 the second pair is ignored, although its other half is still 80, and the ids
	// come from the first pair, 69 and 70.
	CHECK((me.marriageId1 == 69 && me.marriageId2 == 70));
	CHECK(me.IsOpenJiaYuan);
}

TEST_CASE_FIXTURE(GameTest, "enter: from the game login to the map") {
	GameScene* scene = Start();
	CAccount& account = DataMgr::GetInstance()->GetAccount();
	account.user.password = "secret";
	Reply(7); // nothing but the login passes yet
	Reply(1, Body().Byte(0).Text("full"));
	CHECK(Sent() == "");
	Reply(1, Body().Byte(1).Byte(0).UInt(5).UInt(70000).Text("Li").Byte(1).Byte(2).Byte(3).Byte(4));
	CHECK(account.data.heroValues[3] == 4);
	// The hero's id from the login is sent back as the start request: 70000 is 0x11170, hence 70
	// 11 01 00.
	CHECK(Sent() == "4: 70 11 01 00");

	Reply(4, Body().Byte(0).Text("not now"));
	// A refused start leaves the player at the login, from where the next reply can still let him
	// in.
	CHECK_FALSE(scene->m_isInGame);
	CHECK(scene->GetLoginConsole());
	Reply(4, StartGame());
	CHECK(Sent() == "327: 01; 206: 09");
	CHECK_FALSE(scene->GetLoginConsole());
	CHECK(scene->GetGameLayer());
	CHECK(account.user.password.empty());

	// The login was repeated while playing: the layer stays, and asks for everything again.
	GameLayer* layer = scene->GetGameLayer();
	FinishLoading();
	// A result of 0 from find means that the requests begin with these, in this order.
	CHECK(Sent().find("8:; 7:; 37:; ") == 0);
	Reply(4, StartGame());
	CHECK(scene->GetGameLayer() == layer);
	CHECK(Sent().find("327: 01; 8:; 7:; 37:; ") == 0);
}
