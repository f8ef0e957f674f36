/*
 * Builds records byte by byte, reads them with the game's readers and compares the fields. A mark
 * follows each whole record, since one byte too many or too few would shift everything behind it
 * in a real message. The same objects are read into repeatedly, to show that nothing of an earlier
 * record stays. In the end the hero's record is cut at each possible length.
 */
#include "net/RecordReaders.h"
#include "data/records/Hero.h"
#include "tests/support/Body.h"
#include "tests/support/GameTest.h"

// An item up to its kind.
static Body Item(int id, int kind) { return Body().Word(id).Byte(1).Byte(kind); }
static const int kMark = 99; // follows each record: whoever reads too much or too little misses it

TEST_CASE_FIXTURE(GameTest, "records: every kind of item is read to its last byte") {
	// The part that all gear shares. The words are 500 and 501, so the table below can tell which
	// field each kind puts them in. Some kinds have one more word, the 40, which the table adds
	// itself.
	auto gear = [](Body body, int words) {
		body.Byte(20);
		for (int i = 0; i < words; ++i) body.Word(500 + i);
		body.Byte(7).Byte(2).Byte(3).Byte(1).UInt(123456);
		// All eleven must be read, or the rest would shift, but only nine are kept: that is the 9
		// in the last column of the table.
		body.Byte(11); // more lines than the record has room for
		for (int i = 1; i <= 11; ++i) body.Byte(i).Word(i * 10);
		body.Byte(5);
		for (int i = 1; i <= 5; ++i) body.Byte(i).Word(i).Byte(i + 1).Word(i + 2);
		return body;
	};
	Body mountGear = Item(7, 22).Byte(20).Word(500).Word(600).Byte(7).Byte(3).Byte(1).Byte(2).Byte(1).Word(5).Byte(0).Word(0).Byte(1).Byte(9).Word(8).Byte(0).Word(40);
	struct Case {
		Body body;
		int fangyu, qiXue, attack, naijiu, lines;
	};
	// The first case is an empty place: an id of zero ends the record at once. For kind 17 the 40
	// is the low half of 0x50028. Kind 19 keeps its 40 for id 1809 but not for id 7, though the
	// bytes after the id are the same.
	const Case cases[] = {
		{Body().Word(0), 0, 0, 0, 0, 0},
		{gear(Item(7, 3), 1).Word(40), 0, 0, 500, 40, 9},
		{gear(Item(7, 46), 1), 0, 0, 500, 0, 9},
		{gear(Item(7, 33), 2).Word(40), 500, 501, 0, 40, 9},
		{gear(Item(7, 40), 1).Word(40), 500, 0, 0, 40, 9},
		{gear(Item(7, 51), 2), 0, 501, 500, 0, 9},
		{Item(7, 13).Byte(4).Word(5).Byte(1).Byte(1), 0, 0, 0, 0, 1},
		{Item(7, 16).Byte(4).Word(5).Word(6).Byte(1), 0, 5, 0, 0, 0},
		{Item(7, 17).Byte(4).UInt(0x50028), 0, 0, 0, 40, 0},
		{Item(1809, 19).UInt(40).Byte(1).Text("x"), 0, 0, 0, 40, 0},
		{Item(7, 19).UInt(40).Byte(1).Text("x"), 0, 0, 0, 0, 0},
		{Item(7, 21).Byte(1), 0, 0, 0, 0, 0},
		{mountGear, 500, 0, 0, 40, 2},
		{Item(7, 60), 0, 0, 0, 0, 0},
	};
	PItem item; // the same one, as in a bag: nothing of the one before may stay
	item.m_pos = 12;
	item.m_num = 3;
	// A copy, because the mark is added to it and the table is constant.
	for (Case one : cases) {
		one.body.Byte(kMark);
		qov_Stream body = one.body.Stream();
		MsgDealMgr::ReadItemData(&item, body);
		CAPTURE(item.m_type);
		CHECK(body.ReadByte() == kMark);
		CHECK(body.Left() == 0);
		// The place and the number belong to the bag and not to this record, so the reader must
		// leave them alone.
		CHECK(item.m_pos == 12);
		CHECK(item.m_num == 3);
		CHECK(item.m_fangyu == one.fangyu);
		CHECK(item.m_addQiXue == one.qiXue);
		CHECK(item.m_attack == one.attack);
		CHECK(item.m_naijiu == one.naijiu);
		CHECK(item._addCuiLianAttrNum == one.lines);
	}
}

TEST_CASE_FIXTURE(GameTest, "records: a whole hero with pets, mount and additions") {
	Body pet;
	pet.Byte(2).Word(31).Byte(1).Text("Pet").Byte(0).Byte(3).Byte(2).Byte(0).Byte(9).UInt(50).UInt(60).UInt(70);
	// The values are out of order on purpose: the 5 comes third, and the check of the speed below
	// finds it there.
	for (int value : {1, 2, 5, 3, 4}) pet.UInt(value);
	pet.Byte(8).Byte(0).Zeros(10).Byte(3).UInt(0).Word(0).Word(1).Text("Next").Word(4).Byte(1).Byte(6).Byte(7);
	pet.Byte(4).Byte(1).Byte(200).Word(5).Byte(1).Byte(1).Byte(0).Word(5); // a slot beyond the room

	Body body;
	body.UInt(77).Byte(3).Byte(1).Text("Hero").Byte(50).Byte(2).UInt(4).Text("Rank").UInt(5).Word(6).Byte(0).UInt(9000);
	for (int i = 1; i <= 16; ++i) body.UInt(i);
	// Two zero bytes, an id of zero, stand for each empty place. The 1 after them counts the pets
	// and must match the one appended next.
	body.Zeros(2 * HeroData::kEquipSlots).Byte(1);
	std::string bytes = body.Bytes() + pet.Bytes();
	Body rest;
	rest.Byte(8).Byte(3).UInt(1).UInt(2).UInt(3).UInt(4).UInt(5).UInt(6).UInt(7); // mount
	// The sixth set has to be read past without being stored, or the fields behind it would be
	// wrong.
	rest.Byte(6).Zeros(6 * 4 * 11); // one armour set more than there is room for
	rest.Word(12);
	for (int i = 1; i <= 9; ++i) rest.UInt(i);
	rest.UInt(0).Byte(5).Byte(1).Byte(2).UInt(3).UInt(4).UInt(5).Text("Title").UInt(88).Byte(kMark);
	bytes += rest.Bytes();

	qov_Stream stream;
	stream.CreateReadStreamFromBuf(bytes.data(), uint32_t(bytes.size()), false);
	HeroData hero;
	MsgDealMgr::ReadHeroDetailData(stream, hero);
	CHECK(stream.ReadByte() == kMark);
	CHECK(hero.name == "Hero");
	CHECK(hero.DetailData.GongName == "Rank");
	// The last of the sixteen numbers: it is right only if none before it was skipped.
	CHECK(hero.DetailData.Tenacity == 16);
	REQUIRE(hero.VecFightPet.size() == 1);
	CHECK(hero.VecFightPet[0].name == "Pet");
	CHECK(hero.VecFightPet[0].fightPos == 2);
	CHECK(hero.VecFightPet[0].Property.ability.speed == 5);
	CHECK(hero.VecFightPet[0].isCanJueXing);
	CHECK(hero.Horse.at(0).id == 8);
	CHECK(hero.MedalAdditionInfo.addHp == 1);
	CHECK(hero.MedalAdditionInfo.zhandouli == 9);
	CHECK(hero.coupleRing == std::vector<int>{1, 2, 3, 4, 5});
	CHECK(hero.TransformMonsterId == 88);

	// The next player who is looked at has no armour, and doesn't inherit any.
	hero.DetailData.petArmour.Write(4)[3].level = 7;
	// An empty stream into the hero that was just filled: the reader has to clear the old armour
	// even when there is nothing to read.
	qov_Stream nobody;
	MsgDealMgr::ReadHeroDetailData(nobody, hero);
	CHECK(hero.DetailData.petArmour[4][3].level == 0);

	// Cut off anywhere, it ends (the sanitizers watch).
	for (size_t size = 0; size < bytes.size(); ++size) {
		// A new stream and hero for each length, from nothing up to one byte less than the whole.
		// A count whose pets are cut off must not make more than one.
		qov_Stream cut;
		cut.CreateReadStreamFromBuf(bytes.data(), uint32_t(size), false);
		HeroData part;
		MsgDealMgr::ReadHeroDetailData(cut, part);
		CHECK(part.VecFightPet.size() <= 1);
	}
}
