/*
 * Checks the mount requests and the kinds of reply 185, which is told apart by its first byte: 5
 * fills the catalogue, 3 gives a tip, 4 answers riding or getting off, 6 answers for a single
 * mount. Owned() builds the reply that lists the hero's mounts and the ridden one. Replies name a
 * mount by its id, while `UseIndex` is a position in `Horse`, with 255 for none.
 */
#include "net/hero/Mounts.h"
#include "data/stores/CHero.h"
#include "data/stores/DataMgr.h"
#include "tests/support/Body.h"
#include "tests/support/GameTest.h"
#include "tests/support/Script.h"
#include "tests/support/Sent.h"
#include <doctest/doctest.h>

using namespace MsgDealMgr;

// Four numbers in a row, so that a mixed-up field shows: Values(10) is damage 10, recovery 11, HP
// 12 and speed 13.
static Body Values(int first) { return Body().UInt(first).UInt(first + 1).UInt(first + 2).UInt(first + 3); }

// Mounts 1 and 3 are owned and 2 isn't, so position and id differ: id 3 is at position 1.
static Body Owned(int ridden) {
	Body body;
	body.Byte(1).Byte(2).Byte(1).UInt(60).Add(Values(10)).Byte(3).UInt(70).Add(Values(20));
	return body.Byte(ridden).Byte(4).Byte(5).UInt(6).UInt(7).UInt(8);
}

TEST_CASE_FIXTURE(GameTest, "mounts: requests") {
	CheckRequests({
		{[] { QueryHorseInfo(1, 2, 3, 4); }, "185: 01"},
		{[] { QueryHorseInfo(2, 255, 3, 4); }, "185: 02 FF"},
		{[] { QueryHorseInfo(2, 2, 3, 4); }, "185: 02 02 03 00 00 00 04 00 00 00"},
	});
}

TEST_CASE_FIXTURE(GameTest, "mounts: the catalogue and those that are owned") {
	Game();
	Script("updates = 0 function UpdateHorseInfo() updates = updates + 1 end");
	Body list;
	list.Byte(5).Byte(3);
	for (int id : {1, 2, 3}) list.Byte(id).Text("Swift").Byte(2).UInt(30).UInt(611).Add(Values(40)).Byte(0);
	Reply(185, list);
	Reply(185, Owned(1));
	const std::vector<ServerHorseList>& catalogue = DataMgr::GetInstance()->GetHero().serverHorses;
	// The owned mounts 1 and 3 come first, which leaves id 2 at position 2 although it was sent
	// second.
	const ServerHorseList& unowned = catalogue.at(2);
	CHECK(std::vector{unowned.id, unowned.Getway, unowned.NeedNum, unowned.ItemId, unowned.BasicDamage, unowned.BasicSpeed, int(unowned.IsGet)} == std::vector{2, 2, 30, 611, 40, 43, 0});
	const HorseData& mount = MyHero().Horse.at(1);
	CHECK(std::vector{mount.id, mount.TimeLimit, mount.BasicDamage, mount.BasicRecovery, mount.BasicHP, mount.BasicSpeed} == std::vector{3, 70, 20, 21, 22, 23});
	const HorseOthInf& riding = MyHero().HorseExInfo;
	CHECK(std::vector{riding.UseIndex, riding.qhLevel, riding.PlusRate, riding.qhDamage, riding.qhRecovery, riding.qhHp} == std::vector{1, 4, 5, 6, 7, 8});

	Reply(185, Body().Byte(6).Byte(2).Byte(0).Text(""));
	CHECK(!catalogue.at(2).IsGet);
	Reply(185, Body().Byte(6).Byte(2).Byte(1).Text(""));
	// This list names mounts 1 and 3 again; it must not take back the flag that the answer before
	// it set for mount 2.
	Reply(185, Owned(1)); // without the new one
	CHECK(catalogue.at(2).IsGet);
	Reply(185, Body().Byte(3).Byte(1).Byte(9).Text("Advanced"));
	CHECK(Tips() == "Advanced");
	// Six replies 185 came in, the refusal among them, and they add up to six calls of the script.
	CHECK(Script("return updates") == "6");
}

TEST_CASE_FIXTURE(GameTest, "mounts: riding and getting off") {
	Game();
	// `before` and `after` are positions, `mount` is an id. In the first row id 3 is position 1,
	// so that mount gets the new speed 99; in the fourth the speed goes to position 0, which he
	// just left. Position 7 doesn't exist, so no speed changes.
	const struct {
		int before, mount, result;
		int after, firstSpeed, secondSpeed;
	} kCases[] = {
		{255, 3, 1, 1, 13, 99},
		{1, 2, 1, 255, 13, 23}, // not his
		{1, 1, 0, 255, 13, 23},
		{0, 255, 1, 255, 99, 23},
		{255, 255, 1, 255, 13, 23},
		{7, 255, 1, 255, 13, 23},
	};
	for (const auto& one : kCases) {
		CAPTURE(&one - kCases);
		Reply(185, Owned(one.before));
		// On success a speed follows the result, on refusal a text.
		Reply(185, Body().Byte(4).Byte(one.mount).Byte(one.result).Add(one.result ? Body().UInt(99) : Body().Text("No")));
		const HeroData& me = MyHero();
		CHECK(std::vector{me.HorseExInfo.UseIndex, me.Horse.at(0).BasicSpeed, me.Horse.at(1).BasicSpeed} == std::vector{one.after, one.firstSpeed, one.secondSpeed});
	}
}
