/*
 * Checks the replies about friends, blacklist and couple, and a look at another player's
 * equipment. The friend list is merged into what is there, because private chats hang on its
 * entries, while blacklist and couple are replaced. Accepted changes to friends and blacklist make
 * the client ask for the list again.
 */
#include "net/social/Friends.h"
#include "data/Texts.h"
#include "data/stores/CHero.h"
#include "data/stores/CSocial.h"
#include "data/stores/DataMgr.h"
#include "tests/support/Body.h"
#include "tests/support/GameTest.h"
#include "tests/support/Sent.h"

static Body Friend(int id, const std::string& name, int map) {
	return Body().UInt(id).Text(name).Byte(30).Byte(2).Byte(1).UInt(5000).Word(map).Word(3).UInt(8).UInt(9).UInt(10);
}

TEST_CASE_FIXTURE(GameTest, "friends: a refresh keeps the private chat and removes nobody") {
	Game();
	CSocial& social = DataMgr::GetInstance()->GetSocial();
	// Id 0 goes to the list of temporary chats, the other three to the friends. Bob was sent last
	// but stands second, before the friend without a name.
	Reply(42, Body().Byte(4).Add(Friend(0, "Service", 0)).Add(Friend(20, "Ann", 5)).Add(Friend(21, "", 5)).Add(Friend(22, "Bob", 6)));
	REQUIRE(social.m_friendData.size() == 3);
	REQUIRE(social.m_tmpChatFriend.size() == 1);
	CHECK(social.m_tmpChatFriend[0].name == "Service");
	// A reference into the list: it still shows Bob after the refresh because his entry is updated
	// in place.
	const FriendsData& bob = social.m_friendData[1];
	CHECK(bob.id == 22);
	CHECK(bob.prof == 2);
	CHECK(bob.QingMiDu == 10);

	PcChatMsg line;
	line.sendId = 22;
	social.AddPcChatMsg(22, 1, line);
	// Nine are announced and two come. Ann and 21 are missing but stay, Bob moves to map 7 with
	// his chat line kept, and the service entry isn't doubled.
	Reply(42, Body().Byte(9).Add(Friend(0, "Service", 0)).Add(Friend(22, "Bob", 7))); // ends early
	CHECK(social.m_friendData.size() == 3);
	CHECK(bob.mapId == 7);
	CHECK(bob.GetmsgList().size() == 1);
	CHECK(bob.msgUread);
	CHECK(social.m_tmpChatFriend.size() == 1);
	CHECK(social.m_tmpChatFriend[0].roleType == 0);
}

TEST_CASE_FIXTURE(GameTest, "friends: the blacklist and the couple are replaced") {
	Game();
	CSocial& social = DataMgr::GetInstance()->GetSocial();
	// The second entry breaks off after its name and still counts.
	Reply(121, Body().Byte(2).UInt(20).Text("Ann").Byte(30).Byte(2).Byte(1).UInt(5000).Word(5).Word(3).UInt(22).Text("Bob"));
	CHECK(social.m_blackList.size() == 2);
	CHECK(social.m_blackList[0].fightPower == 5000);
	Reply(121, Body().Byte(0));
	CHECK(social.m_blackList.empty());

	// The couple's entry lacks the byte that the blacklist has before the power.
	Reply(117, Body().Byte(1).UInt(20).Text("Ann").Byte(30).Byte(2).UInt(5000).Word(5).Word(3));
	REQUIRE(social.m_coupleData.size() == 1);
	CHECK(social.m_coupleData[0].mapId == 5);
	Reply(117, Body().Byte(0));
	CHECK(social.m_coupleData.empty());
}

TEST_CASE_FIXTURE(GameTest, "friends: answers") {
	Game();
	const struct {
		int id;
		Body body;
		std::string tip;
		const char* sent;
	} cases[] = {
		{43, Body().Byte(1), Str(11615), "42:"},
		{43, Body().Byte(0).Text("full"), "full", ""},
		{122, Body().Byte(1), Str(11617), "121:"},
		{122, Body().Byte(2).Text("full"), "full", ""},
		{248, Body().Byte(1).Byte(0), Str(18802), ""},
		{248, Body().Byte(2).Byte(0).Text("later"), "later", ""},
	};
	for (const auto& one : cases) {
		CAPTURE(one.id);
		Step(3); // the last tip has gone
		// Forgets earlier requests, so that the last check sees just what this answer caused.
		Sent();
		Reply(one.id, one.body);
		CHECK(Tips() == one.tip);
		CHECK(Sent() == one.sent);
	}
}

TEST_CASE_FIXTURE(GameTest, "friends: a piece of another player's equipment") {
	HeroData& other = DataMgr::GetInstance()->GetHero().otherHero;
	other.SetWeaponId(55); // as the map shows him
	const Body sword = Body().Word(7).Byte(1).Byte(20).Byte(1);
	const struct {
		int result, slot, answer;
	} cases[] = {{0, 9, 9}, {0, 10, -1}, {1, 3, -1}};
	// Here the result 0 means success. Slot 9 is taken and returned; slot 10 is out of range and
	// result 1 a refusal, and both give -1.
	for (const auto& one : cases) {
		CAPTURE(one.slot);
		const Body body = Body().Byte(one.result).UInt(100 + one.slot).Byte(one.slot).Add(sword);
		qov_Stream stream = body.Stream();
		CHECK(MsgDealMgr::DealMsgFriendEquip(stream) == one.answer);
	}
	// 109 is 100 + 9, so the two rejected replies, with 110 and 103, left the id alone.
	CHECK(other.id == 109);
	CHECK(other.equip[9].m_id == 7);
	CHECK(other.equip[3].m_id == 0);
	// The weapon set before the replies must not change when a piece of equipment arrives.
	CHECK(other.GetWeaponId() == 55);
}
