/*
 * Checks chat requests and the list of owned emoticon packs. An empty text sends nothing.
 */
#include "net/social/Chat.h"
#include "data/stores/CHero.h"
#include "tests/support/Body.h"
#include "tests/support/GameTest.h"
#include "tests/support/Sent.h"

using namespace MsgDealMgr;

TEST_CASE_FIXTURE(GameTest, "chat: requests") {
	CheckRequests({
		{[] { QuerySendChatMsg(0, "a"); }, "26: 01 02 00 61 00"}, // the view of all channels
		{[] { QuerySendChatMsg(3, "a"); }, "26: 03 02 00 61 00"},
		{[] { QuerySendChatMsg(3, ""); }, ""},
		{[] { QuerySendPriateMsg(7, 20, "a"); }, "26: 07 02 00 61 00 01 14 00 00 00"},
		{[] { QuerySendPriateMsg(7, 20, ""); }, ""},
	});
	// The cut must fall between two letters and leave the receiver's id, 20, behind the text.
	QuerySendPriateMsg(7, 20, std::string(5000, 'a')); // cut, but whole
	const std::string sent = Sent();
	CHECK(sent.size() > 2000 * 3);
	CHECK(sent.substr(sent.size() - 21) == " 61 00 01 14 00 00 00");
}

TEST_CASE_FIXTURE(GameTest, "chat: owned emoticon packs") {
	Game();
	const std::vector<int>& packs = MyHero().VecownBiaoqing;
	// Kind 1 replaces the list, and two of the three announced packs are kept. Kind 2 appends,
	// even a pack that is there already.
	Reply(327, Body().Byte(1).Word(3).Word(7).Word(8)); // ends early
	CHECK(packs == std::vector<int>{7, 8});
	Reply(327, Body().Byte(2).Word(8));
	CHECK(packs == std::vector<int>{7, 8, 8});
	Reply(327, Body().Byte(1).Word(0));
	CHECK(packs.empty());
}
