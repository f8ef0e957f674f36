/*
 * Checks the handler that changes single values of the hero, mostly by calling it directly and
 * looking at its return value. A body is a mode, a type and a number; the type picks the field,
 * and -1 comes back when nothing was done. Gains of money and skill points are also noted in the
 * battle's award, which outlives a test and is therefore reset at the start.
 */
#include "net/hero/HeroValues.h"
#include "data/stores/CHero.h"
#include "data/stores/DataMgr.h"
#include "data/tables/DataConsts.h"
#include "gameUI/battle/fight/BattleLayer.h"
#include "tests/support/Body.h"
#include "tests/support/GameTest.h"
#include "tests/support/Sent.h"

struct HeroValuesTest : GameTest {
	HeroValuesTest() {
		Game();
		Sent();
		// Assigned in place, so the reference to the award below stays valid.
		BattleLayer::Params() = {};
	}
	// Builds the body and hands it to the handler without the message's number, which makes the
	// return value visible.
	int Change(int mode, int type, int64_t value) {
		Body body = Body().Byte(mode).Byte(type).UInt(value);
		qov_Stream stream = body.Stream();
		return MsgDealMgr::DealMsgUpdateHeroData(nullptr, stream);
	}
	// These references are bound before the constructor's body runs, so Game() must go on using
	// the same hero object.
	HeroData& me = MyHero();
	HeroDetailData& detail = me.DetailData;
	BattleAwardInfo& award = BattleLayer::Params().m_award;
};

TEST_CASE_FIXTURE(HeroValuesTest, "hero values: experience brings one level a message") {
	const DataConsts* consts = DataConsts::GetInstance();
	me.level = 1;
	// Opens the dungeons at level 3, which decides when their request is sent.
	DataConsts::GetInstance()->UpdateResourceStr(22621, "3|Dungeons");
	// The table counts from 0, so index 0 is what level 1 needs to reach level 2.
	const int64_t first = consts->GetHeroLevelUpExp(0), second = consts->GetHeroLevelUpExp(1);
	REQUIRE(first > 0);
	CHECK(Change(0, 8, first) == -1); // not gained
	CHECK(detail.exp == 0);
	CHECK(Change(1, 8, first - 1) == 0);
	// Together with the points before, this is enough for two levels, but one message brings only
	// one. The rest, second + 5, waits until the next message, even one that adds 0.
	CHECK(Change(1, 8, 1 + second + 5) == 1);
	CHECK(me.level == 2);
	CHECK(detail.exp == second + 5);
	CHECK(Change(1, 8, 0) == 1);
	CHECK(me.level == 3);
	CHECK(detail.exp == 5);
	// Each new level sends 89, and level 3 also asks for the dungeons.
	CHECK(Sent() == "89: 04; 89: 04; 190: 0D"); // the dungeons' counts from their level on

	// Without an entry in the table there is no further level, whatever is added; after both
	// changes the experience is 5 as before.
	me.level = 9999; // beyond the table
	CHECK(Change(1, 8, 1000000) == 0);
	CHECK(me.level == 9999);
	CHECK(Change(1, 8, -1000000) == 0);
	CHECK(detail.exp == 5);
}

TEST_CASE_FIXTURE(HeroValuesTest, "hero values: money and skill points are told as an award when they rise") {
	detail.coin = 100;
	detail.lockedCoin = 10;
	detail.Potential = 5;
	// Type 58 is the locked money: it rises from 10 to 30, which is told as 20.
	Change(1, 58, 30); // nothing was won before
	CHECK(award.firstGain == 20);
	// The number does not fit into a signed 32-bit integer and must still arrive whole.
	Change(1, 26, 3000000000);
	CHECK(detail.coin == 3000000000);
	Change(1, 26, 90);
	CHECK(detail.coin == 90);
	// From 90 to 150 gives 60, with nothing left of earlier gains; the 5 locked coins that follow
	// are added and make 65.
	Change(1, 26, 150);
	CHECK(award.firstGain == 60);
	Change(1, 58, 35);
	CHECK(award.firstGain == 65);
	// A fall from 5 to 4 is no award, so the second gain stays at -1, its value for none.
	Change(1, 6, 4);
	CHECK(award.secondGain == -1);
	Change(1, 6, 9);
	CHECK(award.secondGain == 9); // all of them
}

TEST_CASE_FIXTURE(HeroValuesTest, "hero values: the rest") {
	me.zhanDouLi = 500;
	// The same fight power again counts as no change; 480 returns 6 and leaves the difference of
	// -20.
	CHECK(Change(0, 50, 500) == -1);
	CHECK(Change(0, 50, 480) == 6);
	CHECK(DataMgr::GetInstance()->GetHero().powerUpdate == -20);
	me.titleText = "title";
	// The check comes before each change, so it proves that the title survives the 1; only the 0
	// clears it.
	for (int value : {1, 0}) {
		CHECK(me.titleText == "title");
		Change(0, 48, value);
	}
	CHECK(me.titleText == "");
	Change(0, 60, 1);
	CHECK(me.ConvoyState == 1);
	// Only 1 is kept as a convoy; 2 ends it and resets the quality to 255.
	Change(0, 60, 2);
	CHECK(me.ConvoyState == 0);
	CHECK(me.ConvoyFollow.Quality == 255);
	Change(0, 20, 77);
	CHECK(detail.baseAttr[4] == 77);
	// Types without a field must be refused and not fall through to another one.
	for (int type : {0, 2, 47, 63, 255}) CHECK(Change(1, type, 1) == -1);
}

TEST_CASE_FIXTURE(HeroValuesTest, "hero values: a new fight power is shown once") {
	me.zhanDouLi = 500;
	// Goes through the whole message, unlike Change(), so the difference of 20 has already been
	// taken for the tip and reads 0 right after.
	Reply(18, Body().Byte(0).Byte(50).UInt(520));
	CHECK(DataMgr::GetInstance()->GetHero().powerUpdate == 0);
	// The tip appears with a delay, so time must pass before it can be read.
	Step(0.6f);
	CHECK(Tips() == "Fight power +20");
}
