/*
 * Checks how the configuration tables are read and looked up, with small binary, text and XML
 * files that the tests write themselves. A test builds the bytes with Body, puts them into a
 * temporary package, loads the tables and asks for records, paying most attention to ids that are
 * missing, doubled or out of range. Texts and files count at the moment of loading, so they have
 * to be in place before Load(). Later tests cover tables that are built into the program and need
 * no file.
 */
#include "data/Texts.h"
#include "data/records/Collection.h"
#include "data/records/Config.h"
#include "data/records/Figure.h"
#include "data/records/Item.h"
#include "data/records/Map.h"
#include "data/records/Pet.h"
#include "data/records/Plant.h"
#include "data/records/Skill.h"
#include "data/stores/CHero.h"
#include "data/stores/DataMgr.h"
#include "data/tables/DataConsts.h"
#include "engine/platform/Files.h"
#include "tests/support/Body.h"
#include "tests/support/GameTest.h"
#include "tests/support/Script.h"
#include "tests/support/TempFolder.h"
#include <cstring>

using engine::Color;
using engine::Point;

namespace {

// The configuration alone, from files that the test writes.
class TablesTest : public GameTest {
public:
	// The folder is a member, so it exists before this body runs. Freeing first makes the next
	// GetInstance() start without tables from another test.
	TablesTest() {
		DataConsts::FreeInstance();
		engine::files::setPackage(package.path());
		package.write("lua/str/CppString.lua", "enumStr, enumT = {}, {}"); // texts come from the tests
	}
	// The body runs before the members go, so the tables are freed while their folder still
	// exists.
	~TablesTest() { DataConsts::FreeInstance(); }

	void Write(const std::string& name, const Body& bytes) { package.write("ConfigData/" + name, bytes.Bytes()); }
	// Loads into the instance that exists. A test that wants to start from nothing has to free it
	// first.
	DataConsts& Load() {
		DataConsts::GetInstance()->LoadFromFile();
		return *DataConsts::GetInstance();
	}

	TempFolder package;
};

// Gives the bit pattern of a double, so that Body can write it as a 64-bit integer and the loader
// reads back the same number.
int64_t Bits(double value) {
	int64_t bits;
	std::memcpy(&bits, &value, sizeof(bits));
	return bits;
}

// Writes x and then y as the raw bits of 32-bit floats, and returns the body so that calls can be
// nested or chained.
Body& AddPoint(Body& body, float x, float y) {
	for (float value : {x, y}) {
		uint32_t bits;
		std::memcpy(&bits, &value, sizeof(bits));
		body.UInt(bits);
	}
	return body;
}

Body& AddItem(Body& body, int id) { return body.Word(id).Byte(13).Byte(200).Byte(1).Text("item").Word(id).UInt(1).UInt(2).UInt(3).Text("").Text("shop").UInt(4); }

}

TEST_CASE_FIXTURE(TablesTest, "tables: without files everything answers as missing, and loading again adds nothing") {
	// The second round loads into the same instance. The 9 lists and 75 medals are there without
	// files, and their number must not double.
	for (int time = 0; time < 2; ++time) {
		DataConsts& consts = Load();
		CHECK(consts.GetPlists().size() == 9);
		CHECK(consts.GetMedalNum() == 75);
		CHECK(consts.GetBuffInfoById(1002).id == 1002);
		CHECK(consts.GetItemList().empty());
		CHECK(consts.GetItemMaxNum() == 0);
	}
	const DataConsts& consts = *DataConsts::GetInstance();
	CHECK(consts.GetMapPathDataById(1) == nullptr);
	CHECK(consts.GetMapPicIdBySid(1) == -1);
	CHECK(consts.GetMapNameById(1) == "");
	CHECK(consts.GetMapSizeById(1) == engine::Size{});
	CHECK(consts.getXianYuanCardByID(7).id == 221);
	CHECK(consts.getXianYuanChapterByID(7).id == 221);
	CHECK(consts.GetHuanHuaPetType(40).empty());
	CHECK(consts.GetFurnSyntheticItemList(1).empty());
	CHECK(consts.GetXueMaiCostItem(3) == std::pair<int, int>{});
	CHECK(consts.GetBuffInfoById(5).id == 0);
	CHECK(consts.GetNpcHeight(5) == 135);
	CHECK(consts.GetRidePbAffix(5) == "zd");
}

TEST_CASE("tables: a list gives 0 past its end, the others their default") {
	// The first three lines show that the int list falls back to the given 1 before its start, but
	// to a fixed 0 past its end. The list of 64-bit numbers uses the given default there.
	CHECK(DataConsts::VectorSafeVal(std::vector<int>{5, 6}, 1, 1) == 6);
	CHECK(DataConsts::VectorSafeVal(std::vector<int>{5, 6}, -1, 1) == 1);
	CHECK(DataConsts::VectorSafeVal(std::vector<int>{5, 6}, 2, 1) == 0);
	CHECK(DataConsts::VectorSafeVal(std::vector<int64_t>{5, 6}, 2, 1) == 1);
	CHECK(DataConsts::VectorSafeVal({{5, 6}}, 0, 2, 1) == 1);
	CHECK(DataConsts::VectorSafeVal({{5, 6}}, 1, 0, 1) == 1);
}

TEST_CASE_FIXTURE(TablesTest, "growth: sections come in any order and may come twice") {
	Body file;
	// A section is its number, the count of its values and the values. This one holds 100 to 111,
	// so a value found later tells its own position.
	file.UInt(23).UInt(12);
	for (int value = 0; value < 12; ++value) file.UInt(100 + value);
	// This section has values of 64 bits, and 1 << 40 wouldn't survive in an int.
	file.UInt(1).UInt(2).ULongInt(5).ULongInt(int64_t(1) << 40);
	// The count alone lets the reader step over a section it doesn't know; otherwise all that
	// follows would be read out of place.
	file.UInt(99).UInt(1).UInt(7); // unknown
	// The second section 17 continues the first, so the values are 3 and 4 and position 1 gives 4.
	file.UInt(17).UInt(1).UInt(3).UInt(17).UInt(1).UInt(4);
	file.UInt(7).UInt(5).UInt(611).UInt(1).UInt(612).UInt(2).UInt(0); // half a pair too much
	// Pairs of id and height: for the same id the later one holds, so 8 gives 160.
	file.UInt(21).UInt(4).UInt(8).UInt(150).UInt(8).UInt(160);
	// Two rows of 18 values. The first 72 bytes fill one row with zeros; the second starts with
	// the pair 2 and 3 that FindXmIdx looks for and ends with 1 to 16.
	file.UInt(19).UInt(36).Zeros(36 * 4 - 72).UInt(2).UInt(3);
	for (int value = 1; value <= 16; ++value) file.UInt(value);
	file.UInt(20).UInt(4).UInt(1).UInt(2).UInt(3).UInt(4);
	Write("configData.dat", file);
	DataConsts& consts = Load();

	CHECK(consts.GetHeroLevelUpExp(1) == int64_t(1) << 40);
	CHECK(consts.GetHeroLevelUpExp(2) == 0);
	CHECK(consts.GetStrenStoneNum(-1) == 1);
	CHECK(consts.GetStrenStoneNum(1) == 4);
	CHECK(consts.GetStrenStoneNum(2) == 0);
	CHECK(consts.GetHorseStrenStone(1, 0) == 612);
	CHECK(consts.GetHorseStrenStone(2, 0) == 0);
	CHECK(consts.GetNpcHeight(8) == 160);
	// With two columns, row 4 begins at value 8, which is 108. The next line reads row 0, column
	// 1, and so 101. 6 lies before the table and gives 0.
	CHECK(consts.GetPetAdvExp(8, 3, 0) == 108); // row 4
	CHECK(consts.GetPetAdvExp(7, 3, 1) == 101);
	CHECK(consts.GetPetAdvExp(6, 3, 0) == 0);
	CHECK(consts.FindXmIdx(2, 3) == 1);
	CHECK(consts.FindXmIdx(9, 9) == 0);
	CHECK(consts.GetXueMaiData(1).lines[3].value2 == 16);
	CHECK(consts.GetXueMaiData(7).level == 0); // the first row
	CHECK(consts.GetXueMaiCostItem(1) == std::pair(3, 4));
	// An unknown row gets the first pair, 1 and 2. Without the file the same call gives a pair of
	// zeros.
	CHECK(consts.GetXueMaiCostItem(9) == std::pair(1, 2));
	CHECK(consts.GetPetSplitExpI(2504) == 0);
	CHECK(consts.GetPetSplitExpI(2511) == 1500);
	CHECK(consts.GetPetSplitExpI(2512) == 0);
}

TEST_CASE_FIXTURE(TablesTest, "maps: scenes, sizes and the gates of auto-walk") {
	// Two scenes share the id 5. The first has picture 33 and one gate at 10, 20 that leads to
	// scene 7; the second has no gate.
	Write("map_scene.dat", Body().Byte(2).Word(5).Word(33).Text("Lake").Byte(1).Word(10).Word(20).Word(7).Word(5).Word(34).Text("Twin").Byte(0));
	Write("map_size.dat", Body().Word(1).Word(33).Word(2560).Word(1536));
	// Three gates, each with a flag byte, its scene, x, y and the target. Those of scene 5 stand
	// apart in the file but must end up together, with the scenes in the order of their first
	// gate. The flag is 2, and anything but 0 counts as set.
	Write("map_path.dat", Body().Word(3).Byte(2).Word(5).Word(1).Word(2).Word(7).Byte(0).Word(9).Word(3).Word(4).Word(5).Byte(0).Word(5).Word(5).Word(6).Word(9));
	DataConsts& consts = Load();

	REQUIRE(consts.GetMapPathDataById(5));
	CHECK(consts.GetMapPathDataById(5)->gates[0].pos == Point{10, 20});
	CHECK(consts.GetMapPathDataById(5)->gates[0].targetScene == 7);
	CHECK(consts.GetMapPicIdBySid(5) == 33); // the first of two
	CHECK(consts.GetMapNameById(5) == "Lake");
	CHECK(consts.GetMapPathDataById(9) == nullptr); // only a place on the way
	// Sizes are kept by picture, so the key is 33 and not the scene's 5.
	CHECK(consts.GetMapSizeById(33) == engine::Size{2560, 1536});
	const std::vector<MapInfo>& path = consts.GetMapPathInfoList();
	REQUIRE(path.size() == 2);
	CHECK(path[0].id == 5);
	CHECK(path[1].id == 9);
	REQUIRE(path[0].gates.size() == 2);
	CHECK(path[0].gates[0].flag);
	CHECK(path[0].gates[1].targetScene == 9);

	// 1024 is filled by two slices and one pixel more needs a third. Empty and negative sizes
	// still give 1, so a caller gets at least one slice.
	const struct {
		int width, height, slices;
	} kCases[] = {{1024, 512, 2}, {1025, 512, 3}, {0, 0, 1}, {-100, 512, 1}};
	for (const auto& one : kCases) CHECK(consts.GetMapSliceMaxCount(one.width, one.height) == one.slices);
}

TEST_CASE_FIXTURE(TablesTest, "battle: hit points, skills and how they are shown") {
	// Four points from 1, 1.5 to 4, 4.5, all different, so that a change in their order shows.
	auto hit = [](int id) {
		Body body;
		body.UInt(id);
		for (int i = 1; i <= 4; ++i) AddPoint(body, float(i), float(i) + 0.5f);
		return body.Bytes();
	};
	// The fifth letter tells the files of m and f apart and gives id 1 to the f ones. The heroes'
	// files hold the record without a count, while the monsters' file starts with one.
	for (const char* name : {"hit_m_z.dat", "hit_f_z.dat", "hit_m_f.dat", "hit_f_f.dat", "hit_m_c.dat"}) package.write(std::string("ConfigData/") + name, hit(name[4] == 'f'));
	DataConsts* consts = &Load();
	CHECK(consts->GetHeroHitByIdx(0) == nullptr); // nobody has any without the monsters' file

	package.write("ConfigData/hit_monster.dat", Body().UInt(1).Bytes() + hit(7));
	package.write("ConfigData/BattleSkillXML.xml", "<plist><dict><key>12</key><array><string>2</string><string>99</string><string>3</string><string>4</string>"
												   "<string>80</string><string>1</string><string>1500</string><string>250</string><string>1</string><string>5</string><string>6</string><string>7</string>"
												   "<string>8</string><string>2</string><string>1</string></array><key>13</key><array><string>1</string></array><key>EndKey</key><string/></dict></plist>");
	Write("skill_detail.dat", Body().Word(1).Word(12).Text("Leap").Byte(20).Byte(5).Byte(3).Text("High."));
	// Two levels of skill 12, each with two numbers. Coin is the second, so level 2 costs 40.
	Write("skill_levelup.dat", Body().Word(2).Word(12).Byte(1).UInt(10).UInt(20).Word(12).Byte(2).UInt(30).UInt(40));
	engine::files::setPackage(package.path()); // forgets what was missing
	consts = &Load();
	REQUIRE(consts->GetMonsterHitById(7));
	const Point* points = consts->GetMonsterHitById(7)->points;
	// The first point keeps its place and the other three are stored in reverse, so the file's 1,
	// 2, 3, 4 becomes 1, 4, 3, 2.
	CHECK(points[0] == Point{1, 1.5f});
	CHECK(points[1] == Point{4, 4.5f});
	CHECK(points[2] == Point{3, 3.5f});
	CHECK(points[3] == Point{2, 2.5f});
	CHECK(consts->GetHeroHitByIdx(1));

	const SkillActionParam* action = consts->GetSkillActionParam(12);
	REQUIRE(action);
	CHECK(action->actionCode == 99);
	CHECK(action->ghost);
	// The file has thousandths: 1500 becomes 1.5 here, and 250 becomes 0.25 as the move time.
	CHECK(action->ghostValue == 1.5f);
	CHECK(action->moveTime == 0.25f);
	CHECK(action->launchOffset == Point{5, 6});
	CHECK(action->destOffset == Point{7, 8});
	CHECK_FALSE(action->preEffect); // only a 1 counts
	CHECK(action->flies);
	// The list counts from 1 in Lua, so [2] is the second record, while the action is looked up by
	// its skill id.
	CHECK(Script("local consts = DataConsts:GetInstance() return consts:GetSkillActionParam(12).actionCode, consts:GetSkillLevelUpInfoList()[2].coin") == "99 40");
	CHECK(consts->GetSkillActionParam(13)->moveKind == 1); // what it lacks is 0
	// The EndKey entry of the XML is no number and must not turn up as skill 0.
	CHECK(consts->GetSkillActionParam(0) == nullptr);

	REQUIRE(consts->GetSkillDetail(12));
	CHECK(consts->GetSkillDetail(12)->learnProf == 5);
	CHECK(consts->GetSkillDetail(12)->desc == "High.");
	CHECK(consts->GetSkillLevelUpInfo(12, 2)->coin == 40);
	CHECK(consts->GetSkillLevelUpInfo(12, 3) == nullptr);

	// Professions 5, 1 and 2 take places 0, 1 and 2. Twice the place plus the sex gives the index,
	// so profession 2 with sex 1 is 4 + 1 = 5. Others, even with sex 1, get index 0.
	const struct {
		int profession, sex, index;
	} kFigures[] = {{5, 0, 0}, {1, 1, 3}, {2, 1, 5}, {3, 0, 0}, {-1, 1, 0}};
	for (const auto& one : kFigures) CHECK(consts->GetHipcIdx(one.profession, one.sex) == one.index);
}

TEST_CASE_FIXTURE(TablesTest, "items: new ones go in by their id, once, as long as there is room") {
	Body file;
	file.Word(2);
	AddItem(AddItem(file, 9), 5); // out of order
	Write("item.dat", file);
	DataConsts& consts = Load();
	REQUIRE(consts.getCItemByID(5));
	// 200 is stored in one byte, so it must be read as unsigned.
	CHECK(consts.getCItemByID(5)->m_level == 200);
	CHECK(consts.getCItemByID(5)->AddHp == 3);
	CHECK(consts.getCItemByID(5)->isOK());
	// The two items from the file plus room for 200 more.
	CHECK(consts.GetItemMaxNum() == 202);

	auto add = [&](int id) {
		auto item = std::make_unique<CItem>();
		item->m_id = id;
		const CItem* made = item.get();
		bool taken = consts.AddItem(std::move(item));
		// If the item is taken, the table holds this very object. If it is refused, the caller's
		// pointer must still own it, so AddItem may move from its argument only when it succeeds.
		CHECK((taken ? consts.getCItemByID(id) : item.get()) == made);
		return taken;
	};
	CHECK(add(7));
	CHECK(add(12));
	CHECK_FALSE(add(9));
	std::vector<int> ids;
	for (const CItem* item : consts.GetItemList()) ids.push_back(item->m_id);
	// The list stays sorted by id, though the file had 9 before 5 and the new ones came later.
	CHECK(ids == std::vector<int>{5, 7, 9, 12});
	// Four items are in the table by now, so 198 more fill it up to 202 and the next one is
	// refused.
	for (int i = 0; i < 198; ++i) CHECK(add(100 + i));
	CHECK_FALSE(add(1000));
	CHECK_FALSE(consts.AddItem(nullptr));
}

TEST_CASE_FIXTURE(TablesTest, "pets: lists may end without a bar, and illusions take up to three others or more") {
	// The ten doubles are 0.25, 0.5 and so on up to 2.5. Checking the first and the last of them
	// shows that none was skipped or read with the wrong width.
	auto pet = [](Body& body, int id, const char* skills, const char* needs) {
		body.Word(id).Text("pet").Byte(1).Word(77).Byte(2).Word(4).Word(8).Byte(3).Byte(9);
		for (int i = 1; i <= 10; ++i) body.ULongInt(Bits(i / 4.0));
		body.Text(skills).Text(needs);
	};
	Body file;
	file.Word(4);
	// Skill ids that aren't above 0 are dropped, and the last one counts without a closing bar.
	// The second text holds pairs of a pet and a quality: 11 with 2 and 12 with 3.
	pet(file, 40, "3|0|-2|8", "11|2|12|3");
	pet(file, 41, "", "");
	pet(file, 42, "x|6|", "1|2|3|4|5|6|7|8|9|10|");
	// The same id again. Both records stay in the list, and the template comes from this later
	// one, while the illusions below still come from the first.
	pet(file, 40, "5|", "1|1|");
	Write("pet_monsters.dat", file);
	DataConsts& consts = Load();

	REQUIRE(consts.GetVecPetDataList().size() == 4);
	const PetData& first = consts.GetVecPetDataList()[0];
	CHECK(first.skillIds == std::vector<int>{3, 8});
	CHECK(first.nextPetId == 77);
	CHECK(first.fourthXueMai);
	CHECK(first.Property.hpmaxRatio == 0.25);
	CHECK(first.Property.speedStepRatio == 2.5);
	CHECK(consts.GetPetTemplate(40)->skillIds == std::vector<int>{5}); // the later one
	// The pet itself stands first, and a list with fewer than three others is filled up with 0.
	CHECK(consts.GetHuanHuaPetType(40) == std::vector<int>{40, 11, 12, 0});
	CHECK(consts.GetHuanHuaPetQuality(40) == std::vector<int>{40, 2, 3, 0});
	CHECK(consts.GetHuanHuaPetType(41) == std::vector<int>{41, 0, 0, 0});
	// Three is the least and not a limit: five pairs give five others.
	CHECK(consts.GetHuanHuaPetType(42) == std::vector<int>{42, 1, 3, 5, 7, 9});
}

TEST_CASE_FIXTURE(TablesTest, "mounts and the names of models") {
	const auto mount = [](int id, int type, int flags, const std::string& name) {
		return Body().Word(id).Word(type).Word(flags).Text(name).Text("p" + std::to_string(id) + "_").Text("a" + std::to_string(id) + "_").Word(flags).Bytes();
	};
	package.write("ConfigData/mount.dat", Body().Word(4).Bytes() + mount(3, 0, 0, "Horse") + mount(9, 2, 1, "Tiger") + mount(5, 0, 0, "Ox") + mount(0, 0, 0, "On foot"));
	DataConsts& consts = Load();
	// 9 is the highest id, but that mount has type 2 and flag 1, so the highest of the plain ones
	// is the answer.
	CHECK(consts.GetTopAdvanceId() == 5);
	CHECK(consts.IsSoldHorse(9));
	CHECK_FALSE(consts.IsSoldHorse(3));
	// This is the position in the file, counted from 0, where the order is 3, 9, 5, 0.
	CHECK(consts.IsFindHorse(5) == 2);
	CHECK(consts.IsFindHorse(4) == -1);
	CHECK(consts.GetRidePbAffix(3) == "pb");
	CHECK(consts.GetRidePbAffix(9) == "zd");

	std::string picture = "?", animation = "?";
	// An unknown mount leaves both names as the caller had them.
	consts.GetWingAffix(true, 4, picture, animation, 0);
	CHECK(picture + animation == "??");
	consts.GetWingAffix(true, 9, picture, animation, 0);
	CHECK(picture + " " + animation == "zl_qczd a9_zd");
	consts.GetWingAffix(false, 9, picture, animation, 0);
	CHECK(picture + " " + animation == "zd zd");

	// The rows follow how a path is put together: folder, sex as M or F, a letter for the
	// profession, then the id. Profession 4 has no letter, so the front part is missing. Level 121
	// switches to the fs figure and 120 doesn't yet. A rider's path ends with the mount's own
	// picture and animation names.
	const struct {
		int kind, id, profession, sex, horse, level;
		const char* names;
	} kCases[] = {
		{0, 3, 5, 0, 0, 100, "hero/M_z_3_d_ hero/M_z_3_d_"},
		{0, 7, 2, 1, 0, 121, "hero/F_c_1_fs_d_ hero/F_c_1_fs_d_"},
		{0, 7, 2, 1, 0, 120, "hero/F_c_7_d_ hero/F_c_7_d_"},
		{0, 3, 1, 0, 9, 100, "Ride/M_f_3_d_p9_ Ride/M_f_3_d_a9_"},
		{0, 3, 4, 0, 0, 100, "3_d_ 3_d_"},
		{1, 0, 5, 0, 0, 100, ""},
		{1, 4, 5, 1, 0, 100, "Wings/W_4_ Wings/F_z_W_4_"},
		{2, 9, 5, 1, 0, 100, "Ride/R_a9_ Ride/R_a9_"},
		{2, 8, 5, 1, 0, 100, "Ride/R_ Ride/R_"},
		{3, 4, 5, 0, 0, 100, "Lights/W_4_ Lights/M_z_W_4_"},
		{4, 4, 5, 0, 0, 100, ""},
	};
	for (const auto& one : kCases) {
		HeroEffectData effect = consts.GetEffectDataByInf(one.kind, one.id, one.profession, one.sex, one.horse, true, one.level);
		// Both lists are expected to be filled together, so one check for empty covers the two.
		std::string names = effect.pngFileNameVec.empty() ? "" : effect.pngFileNameVec[0] + " " + effect.aniFileNameVec[0];
		CHECK(names == one.names);
		// A kind that yields no file is reported as type 0, as for kind 1 with id 0 and for the
		// unknown kind 4.
		CHECK(effect.type == (names.empty() ? 0 : one.kind));
	}
	CHECK(consts.GetHeroPicFileName(5, 0, 2) == "UI/heroImage/zhanshi_nan_touxiang.qelp");
	CHECK(consts.GetHeroPicFileName(3, 0, 0) == "UI/error.qelp");
	CHECK(consts.GetHeroPicFileName(1, 1, 4) == "UI/error.qelp");
}

TEST_CASE_FIXTURE(TablesTest, "home and collections") {
	Write("home_seed.dat", Body().Word(1).Word(8).Text("Rice").UInt(4).UInt(5).UInt(6).UInt(600));
	// Pairs of an item and its number follow the first field: 501 twice, 502 three times and an
	// empty pair. The money comes after them.
	Write("furniture.dat", Body().Word(1).Word(70).UInt(9).Word(501).Word(2).Word(502).Word(3).Word(0).Word(0).UInt(1000).Text("a").Text("b"));
	Write("xianyuan_chapter.dat", Body().Word(1).UInt(1));
	Body levels;
	levels.Word(3);
	// The first of ten values is 10, 15 and 20 at levels 1 to 3, and the other nine are 0.
	for (int level = 1; level <= 3; ++level) levels.UInt(7).UInt(level).UInt(5 + 5 * level).Zeros(9 * 4);
	Write("lingshou_level_attr.dat", levels);
	DataConsts* consts = &Load();
	CHECK(consts->GetVecXianYuanChapters().empty()); // read only with its cards
	CHECK(consts->countLingShouAddedValue(7, 3, 1) == 0); // and only with its beasts
	CHECK(consts->GetJiaYuanSeedInfo(8).stagePics == std::vector<int>{4, 5, 6});
	CHECK(consts->GetJiaYuanSeedInfo(9).growTime == 0);
	CHECK(consts->GetFurnSyntheticMoney(70) == 1000);
	CHECK(consts->GetFurnSyntheticItemList(70)[1].reqAttrVal == 3);
	// Asked twice, because the getter must not add to the list that it returns.
	for (int time = 0; time < 2; ++time) CHECK(consts->GetFurnList().size() == 1);

	Write("xianyuan_card.dat", Body().Word(1).UInt(1).Text("Smith"));
	Write("lingshou.dat", Body().Word(1).UInt(7).Text("Tiger").Zeros(19 * 4));
	Body shape;
	shape.Word(1).UInt(3).Text("Wolf").UInt(1).UInt(2).UInt(3).UInt(4).Text("wolf");
	// Eight pairs of a type and a value, from 1 with 0 to 8 with 70.
	for (int i = 0; i < 8; ++i) shape.UInt(i + 1).UInt(10 * i);
	Write("transform.dat", shape);
	engine::files::setPackage(package.path());
	consts = &Load();
	CHECK(consts->GetVecXianYuanChapters().size() == 1);
	CHECK(consts->getXianYuanCardByID(1).name == "Smith");
	// Counts all levels up to this one, 10 + 15 = 25, while the next line gives level 2 alone, 15.
	// Attributes count from 1 to 10, so 11 gives 0.
	CHECK(consts->countLingShouAddedValue(7, 2, 1) == 25);
	CHECK(consts->getLingShouAddValueByLevel(7, 2, 1) == 15);
	CHECK(consts->countLingShouAddedValue(7, 2, 11) == 0);
	CHECK(consts->getLingShouAddValueByLevel(7, 4, 1) == 0);
	CHECK(consts->GetHuaXingConfigDataByID(3).attrValues.at(7) == 70);
	// The attribute getters count from 0 in Lua too: 2 is the third type and 7 the last value, and
	// 8 is already outside.
	CHECK(Script("local shape = DataConsts:GetInstance():GetHuaXingConfigDataByID(3) return shape:GetAttrType(2), shape:getAttrValue(7), shape:getAttrType(8)") == "3 70 0");
}

TEST_CASE_FIXTURE(TablesTest, "medals: records end with a carriage return alone") {
	const std::string one = "x|One|first|||||||||120.5", two = "x|Two|second|||||||||7";
	// With a line feed after the carriage return, the feed becomes the start of the next record,
	// which then doesn't count. A last record without an end does count, even if most of its
	// fields are missing. An empty file means no medals at all, whereas without a file the 75
	// built-in ones are used.
	const struct {
		std::string file;
		int count;
		const char* secondName;
	} kCases[] = {
		{one + "\r" + two + "\r", 2, "Two"},
		{one + "\r\n" + two + "\r\n", 1, "One"}, // an id that is out of range gives the first medal
		{one + "\r\r" + two + "\r", 2, ""}, // the second keeps its place, which is the third
		{one + "\rx|Short", 2, "Short"},
		{"", 0, ""},
	};
	for (const auto& one : kCases) {
		package.write("ConfigData/medal.dat", one.file);
		DataConsts::FreeInstance();
		DataConsts& consts = Load();
		CHECK(consts.GetMedalNum() == one.count);
		CHECK(consts.GetMedalNote(2, 0) == one.secondName);
		// The 120.5 of the file is cut to a whole number.
		CHECK(consts.GetPowerFight(1) == (one.count ? 120 : 0));
	}
}

TEST_CASE_FIXTURE(TablesTest, "medals: the built-in ones are worded when they are loaded") {
	DataConsts& consts = *DataConsts::GetInstance();
	// These texts must be set before Load(), which copies them into the medals. The change to text
	// 28005 below comes too late to show.
	consts.UpdateResourceStr(28005, "Fifth");
	consts.UpdateResourceStr(28101, "For the first");
	for (int column = 2; column <= 9; ++column) consts.UpdateResourceStr(26711 + column, std::to_string(column) + ": +%d");
	Load();
	consts.UpdateResourceStr(28005, "Changed");
	// A column that doesn't exist gives the medal's name. In the two lines after it, a medal
	// number outside 1 to 75 gives the first medal.
	CHECK(consts.GetMedalNote(5, 12) == "Fifth");
	CHECK(consts.GetMedalNote(0, 1) == "For the first");
	CHECK(consts.GetMedalNote(76, 1) == "For the first");
	CHECK(consts.GetPowerFight(48) == 866);
	// A bonus the medal doesn't have stays an empty text instead of a +0, and the last column is
	// the fight power.
	CHECK(consts.GetMedalInfo(53) == std::vector<std::string>{"", "", "2: +121", "3: +121", "4: +121", "", "", "", "", "", "1200"});
	CHECK(consts.GetMedalNote(50, 6) == "4: +1500");
}

TEST_CASE_FIXTURE(TablesTest, "texts: gates lock below their level") {
	// The number before the first bar is the level needed, and all after it is the message, so
	// 12|a|b says a|b. A rule without a bar locks nothing and leaves the message alone. An x reads
	// as 0, and level 0 isn't below that.
	const struct {
		const char* rule;
		int level;
		bool locked;
		const char* message;
	} kCases[] = {{"30|too low", 29, true, "too low"}, {"30|too low", 30, false, "too low"}, {"30", 1, false, "?"}, {"12|a|b", 1, true, "a|b"}, {"x|y", 0, false, "y"}, {"", 0, false, "?"}};
	for (const auto& one : kCases) {
		std::string message = "?";
		CHECK(DataConsts::IsLimitedLevel(one.rule, one.level, message) == one.locked);
		CHECK(message == one.message);
		// Scripts get the message just when the gate is locked, so an empty text means open.
		CHECK(DataConsts::GetLimitedMsg_Lua(one.rule, one.level) == (one.locked ? one.message : ""));
	}
	CHECK(DataConsts::GetLimitLevel("12|a|b") == 12);
	CHECK(DataConsts::GetLimitLevel("12") == 0);
}

TEST_CASE_FIXTURE(TablesTest, "texts: what is looked up by small numbers") {
	DataConsts& consts = *DataConsts::GetInstance();
	CHECK(Str(5) == "");
	// Each text is its own number, so a result tells which one was looked up. Text 0 gets other
	// words, so a lookup that wrongly falls back to it shows.
	for (int id = 21000; id < 29000; ++id) consts.UpdateResourceStr(id, std::to_string(id));
	consts.UpdateResourceStr(0, "not a name");

	std::vector<std::string> rights{"old"};
	// An empty right is skipped and leaves no gap. The earlier content of the list goes each time,
	// even when the level has no rights.
	consts.UpdateResourceStr(23399, "");
	consts.GetVipRightByLevel(16, rights);
	CHECK(rights == std::vector<std::string>{"23398", "23400", "23401"});
	consts.GetVipRightByLevel(17, rights);
	CHECK(rights.empty());

	using Look = std::string (DataConsts::*)(int) const;
	// The rows lie at and just past the ends of each list. Some lookups answer with their first
	// text there, such as 22417, and others with an empty one.
	const struct {
		Look look;
		int number;
		const char* text;
	} kCases[] = {
		{&DataConsts::GetPetCopyDescById, 3, "22425"},
		{&DataConsts::GetPetCopyDescById, -1, "22417"},
		{&DataConsts::GetPetCopyDescById, 8, "22417"},
		{&DataConsts::GetMineDescById, 3, "22401"},
		{&DataConsts::GetMineDescById, 102, "22406"},
		{&DataConsts::getDiamondStr, 0, ""},
		{&DataConsts::getDiamondStr, 15, "27907"},
		{&DataConsts::getDiamondStr, 16, ""},
		{&DataConsts::GetColorNameByIndex, -1, "26219"},
		{&DataConsts::GetColorNameByIndex, 9, "28328"},
		{&DataConsts::TransPetQualityName, 0, ""},
		{&DataConsts::TransPetQualityName, 8, "26941"},
		{&DataConsts::GetProfNameBy5BaseIndex, 3, ""},
		{&DataConsts::GetProfNameBy5BaseIndex, 5, "27827"},
		{&DataConsts::GetVipNameByType, 0, "27796"},
		{&DataConsts::GetVipNameByType, 3, "21609"},
		{&DataConsts::GetFactionRankTypeName, 1, "26402"},
		{&DataConsts::GetFactionRankTypeName, 5, ""},
		{&DataConsts::getChannelName, 6, ""},
	};
	for (const auto& one : kCases) CHECK((consts.*one.look)(one.number) == one.text);
	CHECK(std::string(consts.GetItemAttrName(45)) == "27907");
	CHECK(std::string(consts.GetItemAttrName(47)) == "");
	CHECK(consts.getChannelName(87) != "");

	consts.UpdateResourceStr(26402, "later");
	CHECK(consts.GetFactionRankTypeName(1) == "26402");
}

TEST_CASE_FIXTURE(TablesTest, "texts: skills are described with the numbers of their level") {
	DataConsts& consts = *DataConsts::GetInstance();
	// Each text has room for four numbers. What remains as %.2f shows how many the skill supplies:
	// three for skill 1, none for 68.
	for (int id = 22821; id <= 22934; ++id) consts.UpdateResourceStr(id, std::to_string(id) + " %.2f %.2f %.2f %.2f");
	const struct {
		int skill, level;
		const char* text;
	} kCases[] = {
		{1, 9, "22843 2.00 74.52 235.00 %.2f"},
		{3, 1, "22845 62.40 20.00 %.2f %.2f"},
		{8, 1, "22850 75.00 26.00 40.50 20.00"},
		{74, 2, "22896 40.98 6.00 %.2f %.2f"},
		{151, 0, "22855 61.00 %.2f %.2f %.2f"},
		{151, 99, "22855 5156.00 %.2f %.2f %.2f"},
		{177, 21, "22823 50.00 %.2f %.2f %.2f"},
		{68, 3, "22854 %.2f %.2f %.2f %.2f"},
		{999, 1, "22916 %.2f %.2f %.2f %.2f"},
	};
	for (const auto& one : kCases) CHECK(consts.GetHeroSkillDesc(one.skill, one.level) == one.text);
}

TEST_CASE_FIXTURE(TablesTest, "recharge: wares are found by their amount") {
	DataConsts& consts = *DataConsts::GetInstance();
	// 300 stands twice, at the second and fourth ware, to see which one is found.
	const int kAmounts[] = {60, 300, 980, 300};
	for (int i = 0; i < 4; ++i) consts.ResetPayPriceData(23501 + i, kAmounts[i]);
	CHECK(consts.GetPayPriceData().size() == 21);
	CHECK(consts.GetPayPriceData()[4] == 0);
	// The prices are ten times the money asked for: 30 looks for 300 and finds the second ware,
	// not the fourth. An amount without a ware gives 1, also when ten times the amount doesn't fit
	// into an int.
	CHECK(consts.GetWaresidByMoney(30) == 2);
	CHECK(consts.GetWaresidByMoney(7) == 1);
	CHECK(consts.GetWaresidByMoney(INT32_MAX) == 1);
	CHECK(consts.GetWaresidByMoneyByAdCode(12, 32) == 10);
	CHECK(consts.GetWaresidByMoneyByAdCode(98, 5) == 3);
	CHECK(consts.GetPayPriceDataByAdCode(5).empty());
	// Setting a price writes the text with the same number too.
	CHECK(Str(23502) == "300");
}

TEST_CASE_FIXTURE(TablesTest, "built-in tables: gems, books, places and colours") {
	DataConsts& consts = *DataConsts::GetInstance();
	CHECK(DataConsts::getDiamondId(11, 5) == 2699);
	CHECK(DataConsts::getDiamondId(14, 1) == 0);
	CHECK(DataConsts::getDiaTypeById(2700) == 11);
	CHECK(DataConsts::getDiaTypeById(2604) == 1); // between two kinds
	// The list starts with the gem's id, kind and level. The last value begins at 200 and triples
	// with each level: 600 at level 2, and 200 * 3^8 = 1312200 at level 9.
	CHECK(DataConsts::getDiaInfo(2723) == std::vector<int>{2723, 13, 9, 7, 5837, 5, 2560, 0, 1312200});
	CHECK(DataConsts::getDiaInfo(2696) == std::vector<int>{2696, 11, 2, 15, 60, 0, 0, 0, 600});
	CHECK(DataConsts::getDiaInfo(1) == std::vector<int>{2595, 1, 1, 1, 78, 14, 10, 0, 200});

	const struct {
		int book, skill;
	} kBooks[] = {{540, 17}, {573, 10}, {957, 234}, {546, 0}, {580, 0}, {1, 0}, {9999, 0}};
	for (const auto& one : kBooks) CHECK(DataConsts::GetPetSkillIdByBookId(one.book) == one.skill);
	CHECK(consts.GetPetSkillBookSize() == 113);
	// 112 is the last of the 113 books, and one further gives 0.
	CHECK(consts.GetPetSkillBookOpt(112, 0) == 957);
	CHECK(consts.GetPetSkillBookOpt(113, 0) == 0);

	int value = 1;
	// An attribute without a maximum leaves the caller's value untouched.
	consts.GetItemAttrMaxValue(48, value);
	CHECK(value == 1);
	consts.GetItemAttrMaxValue(8, value);
	CHECK(value == 13050);

	HeroData& hero = DataMgr::GetInstance()->GetHero().myHero;
	// The cells' places depend on the scene the hero is in, so sid has to be set before asking:
	// the same cell lies elsewhere in scene 207.
	hero.sid = 100;
	CHECK(consts.GetPlantCellPosition(5, 0) == Point{522, 692});
	hero.sid = 207;
	CHECK(consts.GetPlantCellPosition(5, 0) == Point{970, 780});
	CHECK(consts.GetPlantCellPosition(4, 15) == Point{928, 817});
	CHECK(consts.GetPlantCellPosition(4, 16) == Point{});
	CHECK(consts.GetPlantCellPosition(8, 0) == Point{});
	CHECK(consts.GetXiuxianPos(9, 4) == Point{539, 333});
	CHECK(consts.GetXiuxianPos(9, 5) == Point{});
	CHECK(consts.GetMobaiHeroPosition(1) == Point{1497, 1242});
	CHECK(consts.GetMobaiHeroPosition(0) == Point{});
	CHECK(consts.GetJiaYuanPlantGuardPosition(0, 5) == Point{560, 346});
	CHECK(consts.GetJiaYuanPlantGuardPosition(0, 6) == Point{710, 500});
	CHECK(consts.GetJiaYuanPlantGuardPosition(1, 6) == Point{});

	CHECK(consts.GetPetQualityColor(8) == Color{70, 88, 255});
	// A quality past the table still gets a colour, the same one that level 0 gets below. The
	// medals have a different one for this.
	CHECK(consts.GetPetQualityColor(9) == Color{116, 59, 21});
	CHECK(consts.GetMedalQualityColor(-1) == Color{119, 118, 118});
	CHECK(consts.getJingJieColor(4) == Color{255, 76, 207});
	CHECK(consts.getJingJieColor(0) == Color{116, 59, 21});
	// Most rows stand in pairs where the colour changes, such as 27, 28 and 29 with 7, 6 and 1.
	// Numbers outside the medals, -5 and 99, give 7 as well.
	const struct {
		int medal, color;
	} kMedals[] = {{-5, 7}, {11, 7}, {12, 6}, {24, 2}, {27, 7}, {28, 6}, {29, 1}, {46, 6}, {47, 1}, {48, 6}, {52, 7}, {53, 2}, {64, 2}, {65, 4}, {68, 6}, {70, 3}, {71, 1}, {72, 7}, {99, 7}};
	for (const auto& one : kMedals) CHECK(consts.GetMedalColorIdx(one.medal) == one.color);
}
