/*
 * Plays the server to a running game: message bodies built by hand go in through Reply, and the
 * tests check what they leave behind in the stores, in the queue of notices, among the tips and in
 * the requests sent back. Game() comes first in each test, since the stores and replies need a
 * game to act on. Sent() hands over the requests gathered so far and forgets them, so a bare call
 * clears the record before the step under test. Scripts stand in where a reply has to call into
 * Lua.
 */
#include "data/records/Activity.h"
#include "data/records/Copy.h"
#include "data/stores/CGuide.h"
#include "data/stores/CPet.h"
#include "data/stores/CPopInfoQueue.h"
#include "gameUI/battle/fight/BattleLayer.h"
#include "net/activity/BaiHua.h"
#include "tests/gameUI/hero/Playing.h"
#include "tests/support/Script.h"

namespace {

// An empty queue gives -1, which lets a test prove that a message queued nothing. Otherwise the
// head is taken out, so the next call sees what came after it.
int TakeNotice(QueueData* notice = nullptr) { // its kind, or -1
	CPopInfoQueue& queue = DataMgr::GetInstance()->GetPopInfoQueue();
	QueueData head;
	if (!queue.GetHead(head)) return -1;
	queue.RemoveHead();
	if (notice) *notice = head;
	return head.kind;
}

}

TEST_CASE_FIXTURE(HeroTest, "bag list: replaces the bag, grows it, and awaits the details that it asked for") {
	Game();
	Reply(8, Body().Byte(1).Byte(3).Word(501).Byte(7));
	Sent();
	// The count says 9, but only two records follow: slot 250 with two of 611, and slot 0 with one
	// of 1015. Just these two are asked for (FA is 250) and awaited. Slot 250 makes the bag 251
	// long, and slot 3, filled by the first list, is empty again because a list replaces all that
	// was there.
	Reply(8, Body().Byte(9).Byte(250).Word(611).Byte(2).Byte(0).Word(1015).Byte(1));
	CHECK(Sent(16) == "16: 01 FA; 16: 01 00");
	CHECK(DataMgr::GetInstance()->GetEquip().awaitedDetails == 2);
	REQUIRE(Bag().size() == 251);
	CHECK(Bag()[3].m_id == 0);
	CHECK(Bag()[249].m_pos == 249);
	CHECK(Bag()[250].m_num == 2);
	CHECK(Bag()[250].m_item->m_id == 611);
}

TEST_CASE_FIXTURE(HeroTest, "bag change: only what was gained flies to the bag, and only slots of the bag change") {
	Game();
	Bag().clear();
	PutInSlot(0, 501, 5);
	CHECK(Bag().empty());
	// Before this message the bag has no slots and a change to slot 0 is dropped; after it slot 0
	// can be written.
	Reply(15, Body().Byte(6).Byte(1).Byte(1).Byte(0).Word(501).Byte(5));
	std::vector<int>& gained = BattleLayer::Params().m_award.itemIds;
	gained.clear();
	PutInSlot(0, 501, 3);
	PutInSlot(200, 501, 3, 1);
	CHECK(Bag()[0].m_num == 3);
	CHECK(gained.empty());
	PutInSlot(0, 501, 2, 1);
	PutInSlot(1, 611, 1);
	CHECK(gained == std::vector{501, 611});

	// The second function appends to what the first one sets, so "ab" comes out only if they are
	// called in this order. What triggers them here is that 3193 gives way to 611 in slot 5.
	Script("function ShowZhuanShengTiShi() order = 'a' end function ShowZhuanShengPar() order = order .. 'b' end");
	Bag()[5].m_id = 3193;
	PutInSlot(5, 611, 1);
	CHECK(Script("return order") == "ab");
	Reply(15, Body().Byte(0).Byte(1).Byte(1).Byte(0).Text(Str(16205)));
	CHECK(Tipped(16205));
}

TEST_CASE_FIXTURE(HeroTest, "skills: a second list doubles nothing, and an unknown skill leaves the others in step") {
	Game();
	CHero& store = DataMgr::GetInstance()->GetHero();
	// The records are 7, 9999 and 9, two words each. The level of the unknown 9999 must still be
	// read: if it were left, its 8 would pass for the next id and 9 would be lost. On the second
	// round 7 goes from level 2 to 5 instead of appearing twice.
	for (int level : {2, 5}) Reply(27, Body().Byte(3).Word(7).Word(level).Word(9999).Word(8).Word(9).Word(1));
	Reply(28, Body().Word(9).Word(4));
	Reply(28, Body().Word(68).Word(1));
	Reply(28, Body().Word(9999).Word(1));
	std::string skills;
	for (const SkillDetail& skill : store.skills) skills += Format("%d:%d ", skill.id, skill.level);
	CHECK(skills == "7:5 9:4 68:1 ");
}

TEST_CASE_FIXTURE(HeroTest, "level-up: is celebrated from level 6 on, unless a tutorial runs") {
	Game();
	// The body holds the old level with the powers of hero and pet, the same three after the rise,
	// one pet (300, value 4) and the number of open slots.
	const auto rise = [this](int level) { Reply(226, Body().Byte(level - 1).UInt(10).UInt(20).Byte(level).UInt(11).UInt(21).Byte(1).Word(300).Byte(4).Byte(2)); };
	const LevelUpInfo& info = DataMgr::GetInstance()->Getm_LevelUpInfo();
	rise(5);
	CHECK(TakeNotice() == -1);
	CHECK(Tipped(11613));
	for (int level : {6, 7}) {
		rise(level);
		CHECK(TakeNotice() == QueueData::kLevelUp);
	}
	// Three messages have come by now, yet the pet lists hold one entry, so each message replaces
	// what the last one left.
	CHECK(std::vector{info.oldLevel, info.heroPowerBefore, info.petPowerBefore, info.newLevel, info.heroPowerAfter, info.petPowerAfter, info.openSlots} == std::vector{6, 10, 20, 7, 11, 21, 2});
	CHECK(info.petIds == std::vector{300});
	CHECK(info.petValues == std::vector{4});
	DataMgr::GetInstance()->GetGuide().isGuiding = true;
	rise(8);
	CHECK(TakeNotice() == -1);
}

TEST_CASE_FIXTURE(HeroTest, "portrait and assisting pets follow the server") {
	Game();
	Reply(322, Body().Byte(2).Byte(1).Word(300));
	Reply(322, Body().Byte(3).Byte(1).Word(4));
	// The second byte is 0 here, so the 5 is not taken over and the picture stays 4.
	Reply(322, Body().Byte(3).Byte(0).Word(5));
	CHECK(std::pair(MyHero().headFrame, MyHero().headPic) == std::pair(300, 4));

	std::vector<PetData>& pets = DataMgr::GetInstance()->GetPet().pets;
	pets.resize(2);
	pets[0].isZhuZhan = true;
	pets[1].pos = 1;
	Script("function PetAssistLayer_ReLoadPetList() reloaded = true end");
	// Three positions follow: 1, 255 and 3. The flags are worked out anew from them: the second
	// pet stands at 1 and gains its flag, the first loses the one it had.
	Reply(260, Body().Byte(2).UInt(3).UInt(1).UInt(255).UInt(3));
	CHECK(MyHero().GetVecZhuZhanPet() == std::vector{1, 255, 3});
	CHECK(std::pair(pets[0].isZhuZhan, pets[1].isZhuZhan) == std::pair(false, true));
	CHECK(Script("return reloaded") == "true");
}

TEST_CASE_FIXTURE(HeroTest, "hundred flowers: up to eight cards are drawn, each once") {
	Game();
	long next = 0;
	// Counting up in place of chance makes the draw repeatable. The cards start as 501, 3007,
	// 3006; the values 1, 2 and 3, taken modulo the 3, 2 and 1 cards left, pick indexes 1, 0 and
	// 0, which gives 3007, 501, 3006. Neither "9,1" nor the last piece yields a card.
	const auto counting = [&] { return next++; };
	const auto award = DrawBaiHuaAward("1,501,3|9,1|2,50,7|4,60|3,70", "Peony", counting);
	REQUIRE(award);
	CHECK(award->prize == 501);
	CHECK(award->ids == std::vector{3007, 501, 3006}); // 1 of three, 2 of two, 3 of one
	CHECK(award->counts == std::vector{50, 3, 60});
	CHECK(DrawBaiHuaAward("2,1|2,2|2,3|2,4|2,5|2,6|2,7|2,8|2,9|", "", counting)->ids.size() == 8);

	Reply(199, Body().Word(11).Text("9,1||").Text("Peony"));
	CHECK(TakeNotice() == -1);
	Reply(199, Body().Word(11).Text("3,70|").Text("Peony"));
	QueueData notice;
	REQUIRE(TakeNotice(&notice) == QueueData::kCopyAward);
	CopyAwardData queued;
	// The award travels through the queue as text, so it is read back from there to see that
	// nothing was lost on the way.
	queued.FromStr(notice.text1);
	CHECK(queued.kind == 28);
	CHECK(queued.texts == std::vector<std::string>{"Peony"});
	CHECK(queued.prizeKinds == std::vector{2});
}
