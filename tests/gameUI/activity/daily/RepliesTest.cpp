/*
 * Feeds single replies to the message handlers, without a game around them, and checks what stays
 * behind: flags and buttons of the menu, texts shown as tips, a countdown that sends a request
 * when it ends, and the stored list of servers. The last of these goes in through a script call
 * instead of Reply().
 */
#include "data/stores/CAccount.h"
#include "tests/gameUI/activity/daily/DailyTest.h"
#include "tests/support/Script.h"

TEST_CASE_FIXTURE(DailyTest, "timed activities: only 1 switches a button on, and its flag with it") {
	using namespace MenuButton;
	MyHero().level = 90;
	const struct {
		int op, flag, button; // 0: it has further conditions
	} kCases[] = {
		{1, 2, kFlowerFairy}, {4, 1, kKunLun}, {9, 6, kEscort}, {12, 15, kDemon}, {13, 16, kFlyingFairies}, {14, 17, 0}, {18, 18, kExchange},
		{19, 19, 0}, {20, 21, 0}, {21, 22, kDebate}, {22, 22, 0}, {24, 25, kWeddingInvite}, {25, 26, kWeddingStart}, {26, 27, kWeddingAsk}};
	for (const auto& one : kCases)
		for (int value : {1, 2}) {
			CAPTURE(one.op);
			Reply(199, Body().Word(one.op).Byte(value).UInt(600));
			// The value 2 comes after 1, so it must also switch off what 1 has just switched on.
			CHECK(MenuStore().MenuActiveFlags[one.flag] == (value == 1));
			if (one.button) CHECK(HasButton(one.button) == (value == 1));
		}
	CHECK(MenuStore().marriageStart.SecondsLeft() == doctest::Approx(600).epsilon(0.01));
}

TEST_CASE_FIXTURE(DailyTest, "timed activities: texts of the server") {
	const Body kReplies[] = {Body().Word(2).Byte(0), Body().Word(3).Byte(1).Byte(0), Body().Word(3).Byte(5).Word(2), Body().Word(17).Byte(1).Byte(1), Body().Word(16).UInt(4).Byte(1)};
	int number = 0;
	for (Body reply : kReplies) {
		// Each text has its own number, so a tip left from an earlier reply can't pass for the new
		// one.
		const std::string text = Format("Text %d", ++number);
		Reply(199, reply.Text(text));
		CHECK(IsTipped(text));
	}
	CHECK(Sent(199) == "199: 0F 00");
}

TEST_CASE_FIXTURE(DailyTest, "the trial of courage: its refusal, and its countdown to the exit") {
	Reply(245, Body().Byte(1).Byte(0).Text("Closed"));
	CHECK(IsTipped("Closed"));
	// The countdown is 3 seconds: nothing is sent after 1.5, and the request to leave is out after
	// 3.5.
	Reply(245, Body().Byte(2).Word(3));
	Step(1.5f);
	CHECK(Sent(190) == "");
	Step(2);
	CHECK(Sent(190) != "");
}

TEST_CASE_FIXTURE(DailyTest, "scripts hand over a list of servers") {
	const Body list = Body().UInt(9).Word(3).Word(1).Text("East").Text("10.0.0.1").UInt(80).UInt(44).Byte(2).Byte(1).Byte(0).Word(5);
	std::string bytes;
	// Three decimal digits for each byte let zeros and quotes through a Lua string, and a digit
	// that follows can't join the escape.
	for (char byte : list.Bytes()) bytes += Format("\\%03d", int(uint8_t(byte)));
	// The length passed, 4000, is more than the string holds; still, exactly one server must come
	// out.
	CHECK(Script("MsgDealMgr:DealMsgServerList('" + bytes + "', 4000)") == "");
	const std::vector<ServerInfo>& servers = DataMgr::GetInstance()->GetAccount().servers;
	REQUIRE(servers.size() == 1);
	CHECK(servers[0].name == "East");
	CHECK(servers[0].picId == 5);
}
