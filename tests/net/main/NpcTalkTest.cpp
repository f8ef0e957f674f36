/*
 * Checks talks with NPCs: the requests 13 and what the kinds of reply 13 bring up. The first byte
 * of the reply picks a question, a notice, an input window, a queued guide or quest, a shop's
 * goods or a talk. Windows are looked up after the replies, since a later one may take the place
 * of an earlier one.
 */
#include "net/main/NpcTalk.h"
#include "control/dialogs/DialogOKCancel.h"
#include "control/dialogs/InputMsgDialog.h"
#include "control/dialogs/NoteDialog1.h"
#include "data/stores/CEquip.h"
#include "data/stores/CGuide.h"
#include "data/stores/CPopInfoQueue.h"
#include "data/stores/DataMgr.h"
#include "gameUI/main/layer/GameLayer.h"
#include "gameUI/main/talk/NPCChatDialog.h"
#include "tests/support/Body.h"
#include "tests/support/GameTest.h"
#include "tests/support/Reading.h"
#include "tests/support/Sent.h"

using namespace MsgDealMgr;

// A text goes as its length in bytes and then two bytes a letter, so "a" is 02 00 61 00. An empty
// second text is still sent, as length 0, unlike one that isn't given. The option 70000 is
// 0x11170, low byte first.
TEST_CASE_FIXTURE(GameTest, "npc requests") {
	CheckRequests({
		{[] { QueryNpcChatOption(70000); }, "13: 02 01 00 70 11 01 00"},
		{[] { QuerySendPassWord("a"); }, "13: 01 02 01 02 00 61 00"},
		{[] { QuerySendPassWord("a", ""); }, "13: 01 02 01 02 00 61 00 01 00 00"},
	});
}

TEST_CASE_FIXTURE(GameTest, "npc replies: questions, notices and what the player is to type") {
	Game();
	Reply(13, Body().Byte(43).Text("Miller").Text("Flour?").Byte(2).UInt(1).Text("Yes").UInt(2).Text("No"));
	DialogOKCancel* question = FindWindow<DialogOKCancel>();
	REQUIRE(question);
	// The button 101 answers with the number of the first option, here 1.
	Tap(question, 101);
	CHECK(Sent() == "13: 02 01 00 01 00 00 00");
	Reply(13, Body().Byte(43).Text("").Text("Again?").Byte(0));
	// The notice is found under the question's tag, which is how the two share one place.
	Reply(13, Body().Byte(5).Text("Come back later.").Byte(0)); // takes the question's place
	CHECK_FALSE(FindWindow<DialogOKCancel>());
	CHECK(FindChild<NoteDialog1>(Game(), DialogOKCancel::kPlace.tag));

	// A prompt may be plain or have parts set apart by "|"; in all three forms "Name" is what the
	// player reads.
	for (const char* prompt : {"Name", "1|Name|Why?", "7|Name|"}) {
		CAPTURE(prompt);
		Reply(13, Body().Byte(32).Text(prompt));
		REQUIRE(FindWindow<InputMsgDialog>());
		CHECK(Says(FindWindow<InputMsgDialog>(), "Name"));
	}
	Reply(13, Body().Byte(9).Text("The answer?"));
	CHECK(Says(FindWindow<InputMsgDialog>(), "The answer?"));
}

TEST_CASE_FIXTURE(GameTest, "npc replies: quests wait in the queue, and a talk ends") {
	Game();
	CPopInfoQueue& queue = DataMgr::GetInstance()->GetPopInfoQueue();
	QueueData head;
	// The quest's bytes are kept as lower-case hex text, so 0A FF 00 becomes "0aff00".
	Reply(13, Body().Byte(38).Byte(0x0A).Byte(0xFF).Byte(0));
	REQUIRE(queue.GetHead(head));
	CHECK((head.kind == QueueData::kNpcTask && head.text1 == "0aff00"));
	// Without this the quest would still be the head when the guide is looked for.
	queue.RemoveHead();
	Reply(13, Body().Byte(41).Byte(4));
	REQUIRE(queue.GetHead(head));
	CHECK((head.kind == QueueData::kTrackerGuide && head.a == 4));
	queue.RemoveHead();

	const Body talk = Body().Byte(1).Text("Miller").Text("Hello.").Byte(0).Byte(0).Word(3);
	Reply(13, talk);
	CHECK(FindWindow<NPCChatDialog>());
	Reply(14);
	CHECK_FALSE(FindWindow<NPCChatDialog>());
	// The same talk opened a window above; with the flag set it opens none.
	DataMgr::GetInstance()->GetGuide().isGuiding = true; // nothing may come between
	Reply(13, talk);
	CHECK_FALSE(FindWindow<NPCChatDialog>());
}

TEST_CASE_FIXTURE(GameTest, "npc replies: a shop's goods") {
	Game();
	// Three goods are announced and two come, and those two are kept. Their positions are counted
	// from 0 in the order they arrive. Id 0 has no details, so the price type follows at once.
	Reply(13, Body().Byte(4).Byte(1).Byte(3).Word(0).Byte(2).UInt(70000).Word(0).Byte(1).UInt(5)); // ends early
	const std::vector<PItem>& goods = DataMgr::GetInstance()->GetEquip().ShopItemList;
	REQUIRE(goods.size() == 2);
	CHECK((goods[0].m_pos == 0 && goods[0].m_priceType == 2 && goods[0].m_price == 70000));
	CHECK((goods[1].m_pos == 1 && goods[1].m_priceType == 1 && goods[1].m_price == 5));

	Sent();
	// An item with an id has three more bytes before its price type. 64999 is 0xFDE7, hence E7 FD
	// in the request.
	Reply(13, Body().Byte(4).Byte(1).Byte(1).Word(64999).Byte(0).Byte(20).Byte(0).Byte(2).UInt(5).Word(0));
	CHECK(Sent() == "101: E7 FD"); // what an unknown item is, is asked once
}
