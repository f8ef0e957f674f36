/*
 * Runs snippets of script against the message functions of MsgDealMgr and checks what reaches the
 * send queue, the data store and the screen. Bodies are built in C++, written into the script as
 * quoted bytes and read there either through a stream or directly with a length. Some cases then
 * feed the same body in as a network reply, to show what the script's call leaves out.
 */
#include "control/dialogs/NotifyWorldLevelDialog.h"
#include "data/stores/CHero.h"
#include "data/stores/CWorld.h"
#include "data/stores/DataMgr.h"
#include "gameUI/main/layer/GameLayer.h"
#include "tests/support/Body.h"
#include "tests/support/GameTest.h"
#include "tests/support/Script.h"
#include "tests/support/Sent.h"

// Writes each byte as a decimal escape, so 1 and 50 become '\1\50'. The escapes need no padding,
// because a backslash or the closing quote follows each one and no digit can be drawn into it.
static std::string Quoted(const Body& bytes) {
	std::string text;
	for (unsigned char byte : bytes.Bytes()) text += '\\' + std::to_string(byte);
	return "'" + text + "'";
}

// Lines that leave these bytes in the stream `body`.
static std::string WithBody(const Body& bytes) { return "local body = qov_Stream() body:CreateReadStreamFromBuf(" + Quoted(bytes) + ", 9999) "; }

// The script type of an argument selects the overload, and the kind in the first byte decides
// whether that argument travels: kind 9 sends the text but drops the number, kind 24 does the
// reverse. A text goes out as its length in bytes and two bytes per character, so '2' is 02 00 32
// 00.
TEST_CASE_FIXTURE(GameTest, "scripts: a text picks the request that takes a text, and a number the other") {
	const struct {
		const char *call, *sent;
	} kCases[] = {
		{"QuerySendPassWord('1', '2')", "13: 01 02 01 02 00 31 00 01 02 00 32 00"},
		{"QuerySendPassWord(8, '2')", "222: 08 02 00 32 00"},
		{"QueryPetStateDeal(9, 2, '1')", "25: 09 02 02 00 31 00"},
		{"QueryPetStateDeal(9, 2, 1)", "25: 09 02"},
		{"QueryPetStateDeal(24, 2, '1')", "25: 18 02"},
		{"QueryPetStateDeal(24, 2, 1)", "25: 18 02 01"},
	};
	for (const auto& one : kCases) {
		CAPTURE(one.call);
		CHECK(Script(std::string("MsgDealMgr:") + one.call) == "");
		CHECK(Sent() == one.sent);
	}
}

TEST_CASE_FIXTURE(GameTest, "scripts: the readers that they call fill the store and leave the screen alone") {
	GameLayer* game = Game();
	// Counted before the scripts run, so that any window or layer they add would show in the
	// comparison.
	const int children = game->childCount();
	const Body level = Body().Byte(1).UInt(60).Text("More"), scene = Body().Word(2).Word(300).Word(200).Byte(1).Byte(0);
	CHECK(Script(WithBody(level) + "MsgDealMgr:DealMsgWorldLevel(body)") == "");
	CHECK(Script(WithBody(scene) + "MsgDealMgr:DealMsgChangeScene(body)") == "");
	CHECK(Script(WithBody(Body().Byte(1).UInt(10)) + "return MsgDealMgr:DealMsgOtherPlayerInfo(body, 0)") == "1");
	CHECK(DataMgr::GetInstance()->GetWorld().worldLevel.level == 60);
	CHECK(DataMgr::GetInstance()->GetHero().otherHero.id == 10);
	CHECK(MyHero().sid == 2);
	CHECK((game->childCount() == children && !game->m_loading));

	// The same bytes, arriving as a reply, do open the dialog and start the loading.
	Reply(249, level);
	CHECK(FindWindow<NotifyWorldLevelDialog>());
	Reply(10, scene);
	CHECK(game->m_loading);
}

TEST_CASE_FIXTURE(GameTest, "scripts: a challenge needs the in-game layer") {
	GameLayer* game = Game();
	NameInScripts("game", game);
	const int children = game->childCount();
	// Both snippets declare a local `body`. Joined in one script, the second declaration hides the
	// first, so each call reads its own bytes.
	const std::string duel = WithBody(Body().Byte(0).UInt(7).Text("Ann")), match = WithBody(Body().Byte(1).UInt(8).Text("Bob"));
	// A plain layer is passed first: the calls succeed but add nothing to the game.
	CHECK(Script(duel + "MsgDealMgr:DealMsgPKInfo(LayerEx:create(), body) " + match + "MsgDealMgr:DealMsgMatchInfo(LayerEx:create(), body)") == "");
	CHECK(game->childCount() == children);
	CHECK(Script(duel + "MsgDealMgr:DealMsgPKInfo(game, body) " + match + "MsgDealMgr:DealMsgMatchInfo(game, body)") == "");
	CHECK(game->childCount() == children + 2);
}

TEST_CASE_FIXTURE(GameTest, "scripts: some handlers take the bytes of a body, and read no more than there are") {
	NameInScripts("game", Game());
	const std::string power = Quoted(Body().Byte(0).Byte(50).UInt(0x10203));
	CHECK(Script("return MsgDealMgr:DealMsgUpdateHeroData(game, " + power + ", 9999)") == "6");
	CHECK(MyHero().zhanDouLi == 0x10203);
	// The body holds 1 + 1 + 4 = 6 bytes, but the length admits two. The value behind them
	// therefore reads as 0 and replaces the 0x10203 stored before.
	CHECK(Script("return MsgDealMgr:DealMsgUpdateHeroData(game, " + power + ", 2)") == "6");
	CHECK(MyHero().zhanDouLi == 0);

	CHECK(Script("MsgDealMgr:DealMsgSetttingInfo(" + Quoted(Body().Byte(1).Byte(1).UInt(77)) + ", 6)") == "");
	CHECK(DataMgr::GetInstance()->GetWorld().settings[0] == 77);
	CHECK(Script("return MsgDealMgr:DealMsgFriendEquip(" + Quoted(Body().Byte(0).UInt(9).Byte(3).Word(0)) + ", 8)") == "3");
	// The lengths passed below count these bytes: 1 + 1 + 3 * 4 = 14, and 1 + 1 = 2.
	const std::string masters = Quoted(Body().Byte(4).Byte(0).UInt(0).UInt(0).UInt(0)), left = Quoted(Body().Byte(6).Byte(1));
	CHECK(Script("return MsgDealMgr:DealMsgShituInfo(" + masters + ", 14), MsgDealMgr:DealMsgShituInfo(" + left + ", 2)") == "1 0");
	CHECK(Script("MsgDealMgr:DealMsgAddBlack(nil, " + Quoted(Body().Byte(1)) + ", 1)") == "");
	CHECK(Sent(121) == "121:");
}
