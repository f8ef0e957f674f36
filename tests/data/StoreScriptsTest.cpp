/*
 * Runs Lua snippets against the stores and tables and compares the text they return. Much of it is
 * about lifetime: scripts may hold a store, a record or a part of one after the game has freed or
 * replaced it, and such a handle must then read as empty or raise a Lua error. Other snippets
 * check ownership when a script makes an object and hands it over. The furniture test goes the
 * other way, with C++ calling Lua functions that answer through globals.
 */
#include "data/stores/CEquip.h"
#include "data/stores/CFaction.h"
#include "data/stores/CHero.h"
#include "data/stores/CPopInfoQueue.h"
#include "data/stores/CSocial.h"
#include "data/tables/DataConsts.h"
#include "engine/platform/Files.h"
#include "engine/script/Script.h"
#include "tests/data/StoreTest.h"
#include "tests/support/Body.h"
#include "tests/support/Script.h"
#include "tests/support/TempFolder.h"

namespace {
class StoreScriptsTest : public StoreTest {
public:
	StoreScriptsTest() { engine::ScriptEngine::replace(); }
	// Runs before the base class's destructor, so the script engine is gone before the store is
	// freed.
	~StoreScriptsTest() { engine::ScriptEngine::shutDown(); }
	engine::ScriptEngine& scripts = *engine::ScriptEngine::current();
};
}

TEST_CASE_FIXTURE(StoreScriptsTest, "scripts: what they read and change in the stores") {
	MyHero().level = 42;
	MyHero().name = "Lin";
	data.GetHero().team.resize(2);
	data.GetHero().team[1].id = 7;
	data.GetEquip().packageList.resize(3);
	data.GetEquip().packageList[2].m_id = 15;
	data.GetSocial().m_friendData.resize(1);
	data.GetPopInfoQueue().Add(QueueData::kDailyBoss, 3, 4, "boss", "");

	// Lists count from 1 in Lua, so team[1] is read as [2]. FindPackageItemById still returns the
	// C++ position, 2. Called with the range 10 to 20 it returns a table keyed by item id, hence
	// [15].
	CHECK(scripts.runText("local data = DataMgr:GetInstance()\n"
						  "local hero, bag, note = data:GetHero(), data:GetEquip(), QueueData()\n"
						  "data:GetPopInfoQueue():GetHead(note)\n"
						  "seen = table.concat({hero:GetMyHeroInfo():Getname(), hero:GetMyLevel(), hero:GetMyTeam()[2]:Getid(),\n"
						  "	bag:FindPackageItemById(15), bag:FindPackageItemById(10, 20)[15], #data:GetSocial():GetFriendData(), note.text1}, ' ')\n"
						  "hero:SetMyTeamID(9)\n"
						  "kept = hero"));
	CHECK(scripts.globalText("seen") == "Lin 42 7 2 2 1 boss");
	data.GetFaction().plantAreas.resize(1);
	data.GetFaction().plantAreas[0].m_info3 = 5;
	CHECK(scripts.runText("local area = DataMgr:GetInstance():GetFaction():GetPlantAreaList()[1] seen = area.m_info1 .. area.m_info2 .. area.m_info3"));
	CHECK(scripts.globalText("seen") == "005");
	CHECK(MyHero().TeamId == 9);

	// The global named kept still refers to the hero store. Its level must read 0 now, not 42.
	DataMgr::FreeInstance(); // scripts may have kept a store
	CHECK(scripts.runText("level = kept:GetMyLevel()"));
	CHECK(scripts.globalText("level") == "0");
}

TEST_CASE_FIXTURE(StoreScriptsTest, "scripts: they tell where in a home furniture can stand") {
	TempFolder package;
	Body furniture;
	furniture.Word(2);
	// The 20 zero bytes are the fields between the id and the two texts.
	for (int id : {70, 71}) furniture.Word(id).Zeros(5 * 4).Text("a").Text("b");
	package.write("ConfigData/furniture.dat", furniture.Bytes());
	package.write("lua/str/CppString.lua", "");
	engine::files::setPackage(package.path());
	DataConsts::FreeInstance();
	DataConsts::GetInstance()->LoadFromFile();

	CItem config;
	config.m_type = 60;
	std::vector<PItem>& stored = data.GetEquip().GetPackageJiaYuanList(2);
	stored.resize(3);
	// The two stacks of item 70 hold 2 and 4 pieces and must be added up to 6. The slot between
	// them stays empty and must not show up.
	for (int at : {0, 2}) {
		stored[size_t(at)].m_id = 70;
		stored[size_t(at)].m_num = 2 + at;
		stored[size_t(at)].m_item = &config;
	}
	// The two functions return nothing and leave their answers in globals. Positions count from 1;
	// with a size of 3, the 9 and the 0 fit no list and must be dropped.
	CHECK(scripts.runText("function GetFurnitureKindSize() FurnPosListSize = 3 end\n"
						  "function GetFurniturePosByType(kind) FurnPosList = kind == 60 and {1, 3} or {2, 3, 9, 0} end"));
	data.GetEquip().SortRoonFurniture();

	std::string shown;
	for (const std::vector<PItem>& list : data.GetEquip().FurnitureLists) {
		for (const PItem& item : list) shown += std::to_string(item.m_id) + (item.m_locked ? " owned " : " ") + std::to_string(item.m_num) + ", ";
		shown += "| ";
	}
	// The owned item has type 60 and goes to places 1 and 3. The catalogue's 70 and 71 have no
	// item record in this package, so they count as another type and go to 2 and 3. In the third
	// list 70 already stands as owned and isn't added again.
	CHECK(shown == "70 owned 6, | 70 0, 71 0, | 70 owned 6, 71 0, | ");
	DataConsts::FreeInstance();
}

TEST_CASE_FIXTURE(StoreScriptsTest, "scripts: what they make, keep and hand over") {
	MyHero().level = 42;
	DataConsts::FreeInstance();
	DataConsts::GetInstance()->LoadFromFile();
	// Several snippets call collectgarbage() between getting a part and reading it, so the part
	// must keep its owner alive. After AddItem the table owns the item, and a second one with the
	// same id 0 is refused. The last snippet frees the tables, so it has to stay last: those
	// before it need them loaded.
	const struct {
		const char *lines, *told;
	} kCases[] = {
		{"local part = DataMgr:GetInstance():GetHero():GetMyHeroInfoCopy():GetDetailData() collectgarbage() return part:GetSpeed()", "0"},
		{"local part = PetData:new():GetProperty() collectgarbage() return part:Getzhandouli()", "0"},
		{"local own = DataMgr:new() local hero = own:GetHero() own:delete() collectgarbage() return hero:GetMyLevel(), DataMgr:GetInstance():GetHero():GetMyLevel()", "0 42"},
		{"local own = DataConsts:new() local count = #own:GetItemList() own:delete() return count, #consts:GetItemList() > 0", "0 true"},
		{"local taken = consts:AddItem(CItem:new()) collectgarbage() return taken, consts:GetItemList()[1]:Getm_id(), consts:AddItem(CItem:new())", "true 0 false"},
		{"local hero = tolua.cast(DataMgr:GetInstance():GetHero(), 'DataMgr::CHero') return DataMgr.CHero.GetMyLevel(hero), DataMgr.CGuide == CGuide", "42 true"},
		{"return tolua.type(DataMgr.CPopInfoQueue.QueueData())", "QueueData"},
		{"return DataMgr:GetInstance():GetHero():UpdateMyJieYiZhanDuiData(1, 'a', {})", ""},
		{"local scene = consts:GetMapPathInfoList()[1] return consts:GetMapPathDataById(scene.id).name == consts:GetMapNameById(scene.id), type(scene.gates[1].pos.x)", "true number"},
		{"local monster = MoveMonsterData:new() monster.Pic = 4 return monster:GetPic(), monster:GetSpeed()", "4 100"},
		{"return HelpInfo:new(1, 2, 'title', 'text'):Gettitle(), HelpInfo():Getid()", "title 0"},
		{"local places = PetDataMgr:GetInstance():GetAllFightPetList({PetData(), PetData()}, {}) return #places", "0"},
		{"local item = consts:GetItemList()[1] DataConsts:FreeInstance() return item:Getm_id(), #consts:GetItemList()", "0 0"},
	};
	for (const auto& one : kCases) {
		CAPTURE(one.lines);
		CHECK(Script(std::string("local consts = DataConsts:GetInstance() ") + one.lines) == one.told);
	}

	DataConsts::FreeInstance(); // a script's own never becomes the game's
	// No instance exists when the script makes its own, which is the moment when it could be
	// mistaken for the shared one.
	CHECK(Script("own = DataConsts:new() return own == DataConsts:GetInstance()") == "false");
	DataConsts::FreeInstance();
}

TEST_CASE_FIXTURE(StoreScriptsTest, "scripts: what they have looked up outlives its list, and they make the records that windows take") {
	CHero& hero = data.GetHero();
	SkillDetail& skill = hero.skills.emplace_back();
	skill.id = 3;
	skill.level = 9;
	CHECK(scripts.runText("local hero = DataMgr:GetInstance():GetHero()\n"
						  "found, listed, missing = hero:GetSkillDetailById(3), hero:GetHeroSkills()[1], hero:GetSkillDetailById(4)"));
	// Assigning a new vector gives up the old storage as well. The skill found by id must survive
	// this with level 9, while the entry taken from the list must raise an error, which pcall
	// turns into false.
	hero.skills = std::vector<SkillDetail>();

	CHECK(scripts.runText("local wings, quest = WindsAdditionData(), TaskTrackData:new()\n"
						  "wings.values = {5, 6}\n"
						  "quest:SetTrackData('12,30,40,7')\n"
						  "seen = table.concat({found:getlevel(), tostring((pcall(listed.getlevel, listed))), tostring(missing), wings.values[2], quest:GetSceneId()}, ' ')"));
	CHECK(scripts.globalText("seen") == "9 false nil 6 12");
}
