/*
 * Checks what the social, chat and report stores keep in memory and what they put into the device
 * settings. Chat lines pass through two calls: AddPcChatMsg files a line with a friend, then
 * UpdateTmpChatList brings the recent contacts up to date. Mails and reports are written to the
 * settings at once, but show in the store's lists after a read call. Who the player is decides
 * much of this, so the tests set MyHero().id before they send lines or save reports.
 */
#include "boot/update/qov_Download.h"
#include "data/stores/CChat.h"
#include "data/stores/CHero.h"
#include "data/stores/CSocial.h"
#include "data/stores/CWarReport.h"
#include "data/tables/DataConsts.h"
#include "tests/data/StoreTest.h"

static PcChatMsg Line(int from, int to, const char* text = "hello") {
	PcChatMsg line;
	line.sendId = from;
	line.revId = to;
	line.sendName = "hero" + std::to_string(from);
	line.msg = text;
	return line;
}

TEST_CASE_FIXTURE(StoreTest, "social: recent contacts, with and without the service") {
	for (bool isTaiWan : {false, true}) {
		CAPTURE(isTaiWan);
		// The store is freed after the code has changed, so that the lists are built anew under
		// it. With 700 there is no service entry, which elsewhere has id 0 and stands first.
		AD_CODE = isTaiWan ? 700 : 1;
		DataMgr::FreeInstance();
		DataConsts::GetInstance()->UpdateResourceStr(23609, "service");
		CSocial& social = DataMgr::GetInstance()->GetSocial();
		std::vector<FriendsData>& recent = social.m_tmpChatFriend;
		MyHero().id = 1;
		MyHero().mid = 4;

		social.UpdateTmpChatList(1, Line(1, 20)); // to a stranger who isn't in the list
		CHECK(recent.size() == (isTaiWan ? 0 : 1));
		social.UpdateTmpChatList(20, Line(20, 1));
		CHECK(Ids(recent) == (isTaiWan ? std::vector<int>{20} : std::vector<int>{0, 20}));
		CHECK(recent.back().name == "hero20");
		// The contact takes the map from the player's own mid, which is 4.
		CHECK(recent.back().mapId == 4);
		CHECK(recent.back().msgUread);
		// 2 stands for an unread line from somebody who is no friend. The next test gets 1 for a
		// friend and 0 once he is answered.
		CHECK(social.IsUnReadMsg() == 2);
		social.UpdateTmpChatList(1, Line(1, 20)); // the answer
		CHECK(recent.back().GetmsgList().size() == 2);
		if (!isTaiWan) CHECK(recent.front().name == "service");
		recent.back().mapId = 0; // as a friend he was offline
		social.UpdateTmpChatList(20, Line(20, 1));
		CHECK(recent.back().mapId == 4);

		FriendsData service;
		social.UpdateFriendList(0, service);
		CHECK(social.m_friendData.size() == (isTaiWan ? 0 : 1));
	}
	// Both values outlive the store, so they are put back for later tests. The loop uses CHECK
	// alone, which goes on after a failure, so this is reached.
	AD_CODE = 1;
	DataConsts::GetInstance()->UpdateResourceStr(23609, "");
}

TEST_CASE_FIXTURE(StoreTest, "social: friends keep their lines, and contacts follow them") {
	CSocial& social = data.GetSocial();
	MyHero().id = 1;
	for (int id : {0, 30, 31, 32}) {
		FriendsData one;
		one.id = id;
		one.mapId = id == 31 ? 9 : 0;
		social.UpdateFriendList(id, one);
	}
	CHECK(Ids(social.m_friendData) == std::vector<int>{0, 31, 30, 32}); // on a map before offline

	// Both calls see the same line, yet the contact must hold it once. The list then has two
	// entries, the service at 0 and friend 32 at 1.
	social.AddPcChatMsg(32, 1, Line(32, 1));
	social.UpdateTmpChatList(32, Line(32, 1));
	CHECK(social.IsUnReadMsg() == 1);
	REQUIRE(social.m_tmpChatFriend.size() == 2);
	CHECK(social.m_tmpChatFriend[1].GetmsgList().size() == 1);
	CHECK(social.m_tmpChatFriend[1].roleType == 0);

	social.AddPcChatMsg(1, 30, Line(1, 30));
	social.UpdateTmpChatList(1, Line(1, 30)); // a friend isn't added by the player's own line
	CHECK(social.m_tmpChatFriend.size() == 2);
	social.AddPcChatMsg(1, 32, Line(1, 32));
	social.UpdateTmpChatList(1, Line(1, 32));
	CHECK(social.m_tmpChatFriend[1].GetmsgList().size() == 2);
	CHECK(social.IsUnReadMsg() == 0);
	// Neither side is the player or a friend; the call just has to come back.
	social.AddPcChatMsg(77, 78, Line(77, 78));

	social.UpdateTmpChatList(40, Line(40, 1)); // a stranger becomes a friend, and the talk goes on
	FriendsData stranger;
	stranger.id = 40;
	social.UpdateFriendList(40, stranger);
	social.AddPcChatMsg(40, 1, Line(40, 1, "friends"));
	social.UpdateTmpChatList(40, Line(40, 1, "friends"));
	// The talk that began in the contacts must be found in both lists, in the order in which it
	// was said.
	for (std::vector<FriendsData>* list : {&social.m_friendData, &social.m_tmpChatFriend}) {
		const std::vector<PcChatMsg>& talk = (*list)[size_t(social.FindFriend(40, *list))].GetmsgList();
		REQUIRE(talk.size() == 2);
		CHECK(talk[0].msg + talk[1].msg == "hellofriends");
	}
}

TEST_CASE_FIXTURE(StoreTest, "social: read mails stay on the device") {
	CSocial& social = data.GetSocial();
	MailData mail;
	mail.from_id = 20;
	mail.from_name = "王|五";
	mail.message = "one|two\r\n<three>";
	// Mail 11 is saved twice but named once in the index. The index separates ids with bars, so
	// the bars and line breaks in the mail's own texts must not disturb it. Each part has a key
	// made of the list's key, the id and a suffix: 700, 11 and FromId.
	for (int id : {11, 1, 11}) social.SaveMail(0, 700, id, mail);
	CHECK(engine::settings::getText("700", "") == "11|1|");
	CHECK(engine::settings::getText("70011FromId", "") == "20");

	auto read = [&](int key) {
		social.ReadMail(key);
		return Ids(social.m_drMailData);
	};
	CHECK(read(701).empty());
	CHECK(read(700) == std::vector<int>{11, 1});
	CHECK(social.m_drMailData[0].from_name == mail.from_name);
	CHECK(social.m_drMailData[0].message == mail.message);
	CHECK(social.m_drMailData[0].from_id == 20);

	social.DeleteMail(700, 1);
	social.DeleteMail(700, 1);
	CHECK(read(700) == std::vector<int>{11});
	// A mail saved again goes to the end of the index, so once 11 is deleted 1 alone is left.
	social.SaveMail(0, 700, 1, mail); // again, as new
	social.DeleteMail(700, 11);
	CHECK(read(700) == std::vector<int>{1});
	CHECK(social.m_drMailData[0].message == mail.message);
	social.SaveMail(0, 700, 12, mail);
	CHECK(read(700) == std::vector<int>{1, 12});
	// The loop walks the list that ReadMail filled, so DeleteMail may change the settings but not
	// this list.
	for (const MailData& old : social.m_drMailData) social.DeleteMail(700, old.id); // as scripts do
	CHECK(read(700).empty());
	// The index names two mails without any parts, and they are listed all the same. The empty
	// parts belong to mail 4, which the index doesn't name, and they too must be gone at the end.
	engine::settings::setText("700", "5|6|");
	for (const char* part : {"7004FromId", "7004Name", "7004Text"}) engine::settings::setText(part, ""); // as earlier versions left them
	social.ReadMail(701);
	CHECK(read(700) == std::vector<int>{5, 6});
	social.DeleteAll(700);
	CHECK(read(700).empty());
	CHECK(engine::settings::keysWithPrefix("700").empty()); // nothing of all this stays
}

TEST_CASE_FIXTURE(StoreTest, "chat: the last lines stay") {
	CChat& chat = data.GetChat();
	for (int i = 0; i < 30; ++i) {
		ChatMsgNode line;
		line.sendId = i;
		chat.AddChatMsg(line);
	}
	REQUIRE(chat.history.size() == 25);
	CHECK(chat.history.front().sendId == 5);
	CHECK(chat.history.back().sendId == 29);
	// The count of 8 includes channels that are open from the start, as these three calls could
	// open three at most. Position -1 must be ignored, since it lies before the array.
	for (int channel : {-1, 5, 10}) chat.setChannelOpenState(channel, true);
	CHECK(std::count(chat.ChannelOpenState, chat.ChannelOpenState + CChat::kChannels, true) == 8);
}

TEST_CASE_FIXTURE(StoreTest, "reports: each hero's own, on the device") {
	CWarReport& reports = data.GetWarReport();
	MyHero().id = 1;
	reports.SaveWarCast(2, "won");
	reports.SaveWarCast(3, "");
	CHECK(reports.reports.empty());
	// A record that breaks off before its end is left out, so two of three are read. The key ends
	// with the hero's id, which is why hero 2 then finds nothing.
	engine::settings::setText("WarCast1", engine::settings::getText("WarCast1", "") + "4|cut off");
	reports.ReadWardCast();
	REQUIRE(reports.reports.size() == 2);
	CHECK(reports.reports[0].text == "won");
	CHECK(reports.reports[1].id == 3);
	MyHero().id = 2;
	reports.ReadWardCast();
	CHECK(reports.reports.empty());
	MyHero().id = 1;
	reports.DelAllWarCast();
	reports.ReadWardCast();
	CHECK(reports.reports.empty());
}
