/*
 * Checks the bag's requests and two ways in which late data find their items. A definition,
 * message 101, is handed to stored items that still lack one, in the bag and in mails. Details,
 * message 16, go to a slot that must exist.
 */
#include "net/hero/Bag.h"
#include "data/stores/CEquip.h"
#include "data/stores/CHero.h"
#include "data/stores/CSocial.h"
#include "data/stores/DataMgr.h"
#include "tests/support/Body.h"
#include "tests/support/GameTest.h"
#include "tests/support/Sent.h"

using namespace MsgDealMgr;

TEST_CASE_FIXTURE(GameTest, "bag: requests") {
	// QueryItemUse returns 1 when it sends and 0 when it does not, as for 255 and -1, while 254
	// still goes out. Texts are sent as two bytes a character after their length in bytes, so "ab"
	// has the length 4.
	CheckRequests({
		{[] { CHECK(QueryItemUse(3, 1, 0) == 1); }, "15: 01 03 01 00 00"}, // the hero
		{[] { CHECK(QueryItemUse(254, 1, 1) == 1); }, "15: 01 FE 01 01"}, // a pet
		{[] { CHECK(QueryItemUse(255, 1, 0) == 0); }, ""},
		{[] { CHECK(QueryItemUse(-1, 1, 0) == 0); }, ""},
		{[] { QueryMoveBagItem(3, 7); }, "15: 02 03 07"},
		{[] { QueryUnlockItem(3, "ab"); }, "15: 05 03 04 00 61 00 62 00"},
		{[] { QueryItemServerDetail(3193); }, "101: 79 0C"},
	});
}

TEST_CASE_FIXTURE(GameTest, "bag: a definition from the server reaches all that waited for it") {
	Game();
	const int kUnknown = 65000;
	// Three items for three cases: one that waits for its definition, one with the same id that
	// already has another, and an empty one.
	PItem item;
	item.m_id = kUnknown;
	CItem other;
	PItem known = item;
	known.m_item = &other;
	CEquip& items = DataMgr::GetInstance()->GetEquip();
	items.packageList = {item, known, {}};
	MailData mail;
	mail.item = {item};
	DataMgr::GetInstance()->GetSocial().m_nrMailData = {mail};

	// The definition comes twice; the first must stay, so the name is still "Sword" afterwards.
	for (const char* name : {"Sword", "again"}) Reply(101, Body().Word(kUnknown).Byte(3).Byte(20).Byte(1).Text(name).Word(77));
	const CItem* definition = items.packageList[0].m_item;
	REQUIRE(definition);
	CHECK(definition->m_name == "Sword");
	CHECK(definition->m_pic == 77);
	CHECK(items.packageList[1].m_item == &other);
	CHECK(!items.packageList[2].m_item);
	// The mail's item points to the same definition as the bag's, not to a copy.
	CHECK(DataMgr::GetInstance()->GetSocial().m_nrMailData[0].item[0].m_item == definition);
}

TEST_CASE_FIXTURE(GameTest, "bag: an item's details land in its slot, others are dropped") {
	Game();
	CEquip& items = DataMgr::GetInstance()->GetEquip();
	// With two slots in the bag, 1 is the last that exists and 2 lies beyond it.
	items.packageList = std::vector<PItem>(2);
	items.awaitedDetails = 3;
	// Place 0 is the hero, whose slot 9 exists and 10 does not; place 1 is the bag; place 2 is
	// neither. The five messages bring awaitedDetails from 3 down to 1.
	for (auto [where, slot] : {std::pair(0, 9), {0, 10}, {1, 1}, {1, 2}, {2, 0}}) Reply(16, Body().Byte(where).Byte(slot).Word(7).Byte(1).Byte(20).Byte(1));
	CHECK(MyHero().equip[9].m_id == 7);
	CHECK(items.packageList[0].m_id == 0);
	CHECK(items.packageList[1].m_id == 7);
	CHECK(items.awaitedDetails == 1);
}
