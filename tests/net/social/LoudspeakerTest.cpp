/*
 * Checks the request for a loudspeaker line and how packet 254 becomes a coloured line in the chat
 * store.
 */
#include "net/social/Loudspeaker.h"
#include "data/Texts.h"
#include "data/stores/CChat.h"
#include "data/stores/DataMgr.h"
#include "gameUI/main/notices/AllServerBanner.h"
#include "tests/support/Body.h"
#include "tests/support/GameTest.h"
#include "tests/support/Sent.h"

using namespace MsgDealMgr;

TEST_CASE_FIXTURE(GameTest, "loudspeaker: requests") {
	// Text goes as two-byte characters after its length in bytes, so "a" is 02 00 61 00. An empty
	// text sends nothing.
	CheckRequests({
		{[] { QueryAcrossSerChatMsg(300, "a", 1, 2); }, "47: 2C 01 02 00 61 00 01 02"},
		{[] { QueryAcrossSerChatMsg(300, "", 1, 2); }, ""},
	});
}

TEST_CASE_FIXTURE(GameTest, "loudspeaker: a line names its player and his server") {
	Game();
	RemoveWindow<AllServerBanner>(); // else it takes the lines
	for (int server : {0, 3}) Reply(254, Body().UInt(5).Text("Ann").Byte(server).Text("%s 坏话").Byte(2).Byte(1));
	// An empty text adds no line, hence two lines after three replies.
	Reply(254, Body().UInt(5).Text("Ann").Byte(0).Text(""));
	const std::vector<AllSerMsgInfo>& lines = DataMgr::GetInstance()->GetChat().CrossServerMsgList;
	REQUIRE(lines.size() == 2);
	// Server 0 adds no server name. The %s must come through as plain text, while the filtered
	// word turns into asterisks.
	CHECK(lines[0].showText == "[c4]Ann[/c]:%s ******");
	CHECK(lines[1].showText == "[c4]" + Str(26608) + "3 Ann:[/c]%s ******");
	CHECK((lines[1].colorKind == 2 && lines[1].bannerStyle == 1));
}
