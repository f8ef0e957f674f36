/*
 * Fills the tables of cards, chapters, beasts and shapes from data files, and answers lookups in
 * them. A loader does nothing once its main table has rows; the getters load nothing, so the
 * loaders have to run before them. Files are read strictly forward, beginning with the number of
 * rows: the order of the reads is the file's layout, and a field left out or swapped would shift
 * what follows.
 */
#include "data/tables/DataConsts.h"
#include "data/tables/DataFile.h"
#include "data/tables/Tables.h"

// Numbers that follow each other in a file.
template <class... Ints> static void ReadInts(DataFile& file, Ints&... values) { ((values = file.UInt()), ...); }

void LoadXianYuan(Tables& tables) {
	// The cards stand for both tables here: chapters are read only in a call that found no cards
	// yet.
	if (!tables.cards.IsEmpty()) return;
	DataFile cards("xianyuan_card.dat");
	cards.Rows(cards.Word(), [&] {
		XianYuanCard card;
		card.id = cards.UInt();
		card.name = cards.Text();
		ReadInts(cards, card.pic, card.quality, card.xy_value);
		card.des = cards.Text();
		card.chapter_info = cards.Text();
		tables.cards.Add(card.id, std::move(card));
	});
	// Chapters are left out when reading the cards has failed.
	if (!cards || !tables.chapters.IsEmpty()) return;
	DataFile chapters("xianyuan_chapter.dat");
	chapters.Rows(chapters.Word(), [&] {
		XianYuanChapter chapter;
		chapter.id = chapters.UInt();
		chapter.name = chapters.Text();
		ReadInts(chapters, chapter.need_card1, chapter.need_card2, chapter.need_card3, chapter.need_card4, chapter.need_card5);
		ReadInts(chapters, chapter.attr_type1, chapter.attr_value1, chapter.attr_type2, chapter.attr_value2);
		ReadInts(chapters, chapter.attr_type3, chapter.attr_value3, chapter.attr_type4, chapter.attr_value4);
		chapter.des = chapters.Text();
		tables.chapters.Add(chapter.id, std::move(chapter));
	});
}

void LoadLingShou(Tables& tables) {
	if (!tables.lingShou.IsEmpty()) return;
	DataFile beasts("lingshou.dat");
	// Leaves before the levels are cleared, so a beast file that can't be read doesn't cost the
	// levels that are there.
	if (!beasts) return;
	beasts.Rows(beasts.Word(), [&] {
		LingShouConfigData beast;
		beast.id = beasts.UInt();
		beast.name = beasts.Text();
		ReadInts(beasts, beast.need_item_id, beast.active_item_num, beast.one_star_item_num, beast.two_star_item_num, beast.three_star_item_num);
		ReadInts(beasts, beast.dam, beast.def, beast.hp, beast.bang, beast.renxing, beast.fanji, beast.zhaojia, beast.fanshang, beast.gedang, beast.speed);
		// The length of the array decides how many numbers are taken from the file.
		for (int& value : beast.values) value = beasts.UInt();
		tables.lingShou.AddOver(beast.id, std::move(beast));
	});
	// Beasts and levels are loaded together; what an earlier call left here goes first, so that
	// only rows of this reading remain.
	tables.lingShouLevels.Clear();
	DataFile levels("lingshou_level_attr.dat");
	levels.Rows(levels.Word(), [&] {
		LingShouLevelAddData add;
		ReadInts(levels, add.id, add.level, add.dam, add.def, add.hp, add.bang, add.renxing, add.fanji, add.zhaojia, add.fanshang, add.gedang, add.speed);
		// Beast and level together make the key. GetLingShouLevelAdByIDLevel has to build it with
		// the same LevelId.
		tables.lingShouLevels.AddOver(LevelId(add.id, add.level), add);
	});
}

void LoadHuaXing(Tables& tables) {
	if (!tables.huaXing.IsEmpty()) return;
	DataFile file("transform.dat");
	file.Rows(file.Word(), [&] {
		HuaXingConfigData shape;
		shape.id = file.UInt();
		shape.name = file.Text();
		ReadInts(file, shape.quality, shape.last_time, shape.target_type, shape.monster_id);
		shape.monster_name = file.Text();
		// Type and value alternate in the file, eight pairs in a row, so they can't be read as two
		// separate arrays.
		for (int i = 0; i < 8; ++i) ReadInts(file, shape.attrTypes[i], shape.attrValues[i]);
		tables.huaXing.AddOver(shape.id, std::move(shape));
	});
}

const XianYuanCard& DataConsts::getXianYuanCardByID(int id) const { return m_tables->cards.Get(id); }
// This and the other lists are the tables' own rows, not copies.
const std::vector<XianYuanCard>& DataConsts::GetVecXianYuanCards() const { return m_tables->cards.Rows(); }
const XianYuanChapter& DataConsts::getXianYuanChapterByID(int id) const { return m_tables->chapters.Get(id); }
const std::vector<XianYuanChapter>& DataConsts::GetVecXianYuanChapters() const { return m_tables->chapters.Rows(); }
const HuaXingConfigData& DataConsts::GetHuaXingConfigDataByID(int id) const { return m_tables->huaXing.Get(id); }
const std::vector<HuaXingConfigData>& DataConsts::GetVecHuaXingDatas() const { return m_tables->huaXing.Rows(); }

const LingShouConfigData& DataConsts::GetLingShouDataByID(int id) const { return m_tables->lingShou.Get(id); }
const std::vector<LingShouConfigData>& DataConsts::GetVecLingShouDatas() const { return m_tables->lingShou.Rows(); }

static int Attribute(const LingShouLevelAddData& add, int attribute) {
	using Row = LingShouLevelAddData;
	// The position is the attribute's number less one: 1 is dam, 3 is hp, 10 is speed. Callers
	// pass these numbers, so new members belong at the end, with the limit below raised. Other
	// numbers give 0.
	static int Row::*const kAttributes[] = {&Row::dam, &Row::def, &Row::hp, &Row::bang, &Row::renxing, &Row::fanji, &Row::zhaojia, &Row::fanshang, &Row::gedang, &Row::speed};
	return attribute >= 1 && attribute <= 10 ? add.*kAttributes[attribute - 1] : 0;
}

const LingShouLevelAddData& DataConsts::GetLingShouLevelAdByIDLevel(int id, int level) const { return m_tables->lingShouLevels.Get(LevelId(id, level)); }
// What this one level adds, without those below it; countLingShouAddedValue gives the total.
int DataConsts::getLingShouAddValueByLevel(int id, int level, int attribute) const { return Attribute(GetLingShouLevelAdByIDLevel(id, level), attribute); }

int DataConsts::countLingShouAddedValue(int id, int level, int attribute) const {
	int64_t sum = 0;
	// Goes through the rows of all beasts and adds up those of this one to the given level,
	// inclusive. If levels 1 to 3 add 5, 7 and 9, level 2 gives 12 and level 3 gives 21. Levels
	// without a row add nothing, so a level above the last gives the full total.
	for (const LingShouLevelAddData& add : m_tables->lingShouLevels.Rows())
		if (add.id == id && add.level <= level) sum += Attribute(add, attribute);
	return int(sum);
}
