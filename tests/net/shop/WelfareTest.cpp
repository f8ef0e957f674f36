/*
 * Checks the welfare requests and the sending of a gift code. QuerySendPassWord() has two forms:
 * with a number first it sends request 222, with a text first the NPC request 13. Scripts must
 * reach the right one too.
 */
#include "net/shop/Welfare.h"
#include "data/Texts.h"
#include "engine/script/Script.h"
#include "net/main/NpcTalk.h"
#include "net/shop/OfflineExp.h"
#include "tests/support/GameTest.h"
#include "tests/support/Sent.h"

using namespace MsgDealMgr;

TEST_CASE_FIXTURE(GameTest, "welfare: requests") {
	CheckRequests({
		{[] { QueryKaifuHuodong(19, 2, 3); }, "222: 13 02 03"},
		{[] { QueryKaifuHuodong(19, 2, 0); }, "222: 13 02"},
		{[] { TakeKaifuAwad(15, 2, 0); }, "222: 0F 02 00"},
		{[] { QueryWelFareInfo(14, 1); }, "222: 0E"},
		{[] { QueryWelFareInfo(18, 1); }, "222: 12 01"},
		{[] { QueryOfflineExp(1, 2); }, "219: 01"},
		{[] { QueryOfflineExp(2, 2); }, "219: 02 02"},
		{[] { QueryOfflineExp(3, 2); }, "219:"},
	});
}

TEST_CASE_FIXTURE(GameTest, "welfare: the code of a gift") {
	Game();
	Sent();
	QuerySendPassWord(8, "abc");
	CHECK(Sent() == "222: 08 06 00 61 00 62 00 63 00");
	// The number 8 picks the first form; '8a' is a string and picks the second.
	engine::ScriptEngine::current()->runText("MsgDealMgr:QuerySendPassWord(8, 'abc') MsgDealMgr:QuerySendPassWord('8a', 'b')");
	CHECK(Sent() == "222: 08 06 00 61 00 62 00 63 00; 13: 01 02 01 04 00 38 00 61 00 01 02 00 62 00");
	for (const char* code : {"", "a b", " "}) {
		CAPTURE(code);
		// Lets the last tip go, so that the next is read alone. An empty code gives text 11642,
		// one with a space 11643.
		Step(3);
		QuerySendPassWord(8, code);
		CHECK(Tips() == Str(*code ? 11643 : 11642));
	}
	// 60 letters are the most that fit; the 61st makes the request fail and nothing is sent.
	QuerySendPassWord(8, std::string(60, 'x'));
	CHECK(Sent().size() > 360);
	ExpectError("request 222 doesn't fit");
	QuerySendPassWord(8, std::string(61, 'x'));
	CHECK(Sent() == "");
}
