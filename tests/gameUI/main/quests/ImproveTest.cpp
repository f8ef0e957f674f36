/*
 * Sets up a hero, a bag, pets or a mount, runs the improvement checks on them and compares the
 * position found, or kNothing, with the expected one. The results stay in the CheckImproveMgr
 * singleton between checks, so the order of the steps within a case matters. The menu's button and
 * the rows of ImproveDialog are then compared with those results. The last two cases turn to
 * LevelUpDialog: which feature it announces, and when it closes.
 */
#include "control/lists/ObjGridScrollView.h"
#include "data/ItemMgr.h"
#include "data/SkillMgr.h"
#include "data/stores/CEquip.h"
#include "data/stores/CPet.h"
#include "data/tables/DataConsts.h"
#include "gameUI/main/improve/CheckImproveMgr.h"
#include "gameUI/main/improve/ImproveDialog.h"
#include "gameUI/main/improve/LevelUpDialog.h"
#include "gameUI/main/improve/qov_BeStrongLayer.h"
#include "gameUI/main/layer/GameLayer.h"
#include "gameUI/main/menu/GameMenu.h"
#include "gameUI/main/menu/MenuButtons.h"
#include "gameUI/main/tracker/TaskTrackLayer.h"
#include "shell/GameScene.h"
#include "tests/gameUI/main/quests/Quests.h"
#include "tests/support/GameTest.h"
#include "tests/support/Script.h"

using namespace Improvement;

namespace {

// Starts at level 60 with ten open bag places and plenty of coins, so that a case can fail one
// condition by lowering just that one.
struct ImproveTest : GameTest {
	ImproveTest() {
		Game();
		m_me.level = 60;
		m_me.professional = 1;
		FindWindow<GameMenu>()->TurnOnButtonByLevel(m_me.level);
		m_me.PackageOpenNum = 10;
		m_me.DetailData.coin = m_me.DetailData.lockedCoin = 500000;
	}
	static CheckImproveMgr& Hints() { return *CheckImproveMgr::getInstance(); }
	// Runs one check and then reads what the manager has stored. A check that leaves early without
	// storing anything therefore gives the earlier result again.
	static int Find(Kind kind) {
		Hints().CheckImproveItemByIdx(kind);
		return Hints().Found(kind);
	}
	static bool IsLit() {
		const engine::Node* button = FindWindow<GameMenu>()->FindButton(MenuButton::kImprove);
		return button && button->isVisible();
	}

	// The table entry is looked up here, so an id made up by a case has to go through Define
	// before an Item is built from it.
	static PItem Item(int id, int count = 1, int type = 13) {
		PItem item;
		item.m_id = id, item.m_num = count, item.m_type = type;
		item.m_item = DataConsts::GetInstance()->getCItemByID(id);
		return item;
	}
	// The tables take over ownership of the new entry.
	static void Define(int id, int level) {
		auto item = std::make_unique<CItem>();
		item->m_id = id, item->m_level = level, item->m_ok = true;
		DataConsts::GetInstance()->AddItem(std::move(item));
	}
	// Use the reference at once: it points into the store's own list, which the next call makes
	// longer.
	PetData& AddPet(int level, int quality, bool fights) {
		PetData& pet = DataMgr::GetInstance()->GetPet().pets.emplace_back();
		pet.Property.level = level, pet.Property.qualityStar = quality, pet.state = fights ? PetData::kFight : 0;
		return pet;
	}

	HeroData& m_me = MyHero();
	// A reference to the store's list, so assigning to it changes the bag that the checks read.
	std::vector<PItem>& m_bag = DataMgr::GetInstance()->GetEquip().packageList;
};

}

TEST_CASE_FIXTURE(ImproveTest, "hints: skills") {
	const int second = SkillMgr::GetInstance()->GetSkillInfo(1).at(1).skillId;
	SkillDetail& learnt = DataMgr::GetInstance()->GetHero().skills.emplace_back();
	learnt.id = second, learnt.level = 1;
	// One point short of the cost of level 2, so nothing is found; the increment below reaches the
	// cost exactly, and that is enough.
	m_me.DetailData.Potential = DataConsts::GetInstance()->GetSkillLevelUpInfo(second, 2)->skillPoint - 1;
	CHECK(Find(kRaiseSkill) == kNothing);
	++m_me.DetailData.Potential;
	CHECK(Find(kRaiseSkill) == 1);
	FindWindow<GameMenu>()->TurnOnButtonByLevel(m_me.level); // as a level-up does, and a repeated login
	CHECK(IsLit());
	CHECK(Script("CheckImproveMgr:getInstance():_ReadSkillLearnInfo(" + std::to_string(second) + ", 2)") == "");
	CHECK(Hints().Found(kLearnSkill) == 0);

	m_me.level = 1; // below the gate, only the check of all forgets them
	CHECK(Find(kRaiseSkill) == 1);
	// Goes through the second accessor on purpose of comparison: the result is read from
	// getInstance() below, so both have to lead to the same state.
	CHECK(Script("CheckImproveMgr:getInstanceCpy():CheckAllImproveItem()") == "");
	CHECK(Hints().Found(kLearnSkill) == kNothing);
}

TEST_CASE_FIXTURE(ImproveTest, "hints: equipment") {
	Define(21, 1), Define(22, 60);
	// The piece lies at position 1, between two stacks of item 506 that hold four together.
	m_bag = {Item(506, 3), Item(21, 1, 1), Item(506), Item(610)};
	CHECK(Find(kUpgradeEquip) == 1);
	// With the same piece also worn in slot 3, the answer moves from the bag's position 1 to 3.
	m_me.equip.Write(3) = m_bag[1];
	CHECK(Find(kUpgradeEquip) == 3);
	m_me.level = 59; // no piece to look at: what was found stays
	CHECK(Find(kUpgradeEquip) == 3);
	m_me.level = 60;
	// Overwriting the single 506 leaves three of the four, and the hint goes.
	m_bag[2] = m_bag[1];
	CHECK(Find(kUpgradeEquip) == kNothing);

	// One piece is worn in slot 3 and two lie in the bag at 1 and 2. Once the worn one has qhLevel
	// 15 it no longer counts, and the answer is 2.
	CHECK(Find(kStrengthenEquip) == 3);
	m_me.equip.Write(3).m_qhLevel = 15;
	CHECK(Find(kStrengthenEquip) == 2);
	CHECK(!IsLit()); // this kind is never shown
	m_me.level = 1;
	CHECK(Find(kStrengthenEquip) == kNothing);
}

TEST_CASE_FIXTURE(ImproveTest, "hints: mounts, armour and medals") {
	const DataConsts& tables = *DataConsts::GetInstance();
	m_me.Horse.resize(2);
	m_me.Horse[1].id = m_me.HorseExInfo.UseIndex = 1;
	// Both stacks hold exactly the amount the tables ask for. The stones are those of level 3, so
	// they don't help until qhLevel is 2.
	m_bag = {Item(2301, tables.GetHorseAdvPill(0)), Item(tables.GetHorseStrenStone(3, 0), tables.GetHorseStrenStone(3, 1))};
	// The order of the pairs matters: 0 comes once after a find and once after a miss, and both
	// times the result before it stays.
	for (const auto& [inUse, found] : {std::pair{1, 1}, {0, 1}, {255, 1}, {2, -1}, {0, -1}}) {
		m_me.HorseExInfo.UseIndex = inUse;
		const int expected = found;
		CHECK(Find(kAdvanceMount) == expected);
	}
	CHECK(Find(kStrengthenMount) == kNothing);
	m_me.HorseExInfo.qhLevel = 2;
	CHECK(Find(kStrengthenMount) == 1);
	// The stones lie in the second place, which is now closed, so they don't count.
	m_me.PackageOpenNum = 1;
	CHECK(Find(kStrengthenMount) == kNothing);

	m_bag = {Item(2319, 200)};
	m_me.DetailData.petArmour.Write(0)[0] = {};
	m_me.DetailData.petArmour.Write(0)[0].quality = 7;
	m_me.DetailData.petArmour.Write(0)[0].level = 13;
	CHECK(Find(kPetArmour) == kNothing);

	std::vector<MedalInfo>& medals = DataMgr::GetInstance()->GetHero().medals;
	medals.resize(6);
	// Ticks one of six medals after each round. The button is lit with six down to two left
	// unticked, and goes dark with one left. The check of all in between must not put it out.
	for (size_t ticked = 0; ticked < 5; ++ticked) {
		Hints().UpdateMedal();
		CHECK(IsLit());
		Hints().CheckAllImproveItem();
		CHECK(IsLit());
		medals[ticked].ticked = 1;
	}
	Hints().UpdateMedal();
	CHECK(!IsLit());
}

TEST_CASE_FIXTURE(ImproveTest, "hints: pets; the dialog follows them, and a logout forgets them") {
	AddPet(5, 2, false).curForm = -1;
	AddPet(60, 3, true);
	AddPet(5, 3, true);
	m_bag = {Item(834), Item(2370, DataConsts::GetInstance()->GetPetSplitExp(0))};
	// Tried with three and with four pets. The fifth, added at the end of the second round, brings
	// the "Send a pet" row seen below.
	for (int more = 0; more < 2; ++more) {
		CHECK(Find(kFightingPet) == kNothing); // fewer than places
		AddPet(1, 2, false);
	}
	Hints().CheckAllImproveItem();
	// The pet at position 2 fights and is at level 5; the other fighting one already has the
	// hero's level, 60.
	CHECK(Hints().Found(kPetLevel) == 2);
	FindWindow<GameMenu>()->Tap(MenuButton::kImprove);
	CHECK(TextsOf(FindWindow<ImproveDialog>()) == "Grow|Pet level|Send a pet|Evolve a pet|");

	// Taking away item 834 ends the pet level hint. The dialog is open already, so a single check
	// has to refresh its rows.
	m_bag[0] = {};
	Find(kPetLevel);
	CHECK(TextsOf(FindWindow<ImproveDialog>()) == "Grow|Send a pet|Evolve a pet|");
	GameScene::Current()->LeaveAccount();
	CHECK(Hints().Found(kPetLevel) == kNothing);
}

TEST_CASE_FIXTURE(ImproveTest, "hints: a row of the dialog or of the advice leads to its window") {
	// Replaces the script functions that open the windows, so that a tap leaves a word in a
	// variable instead.
	Script("function ShowHorseLayer() opened = 'mounts' end function ShowDailyTaskLayer() opened = 'daily' end");
	m_me.HorseExInfo.qhLevel = 2;
	m_bag = {Item(DataConsts::GetInstance()->GetHorseStrenStone(3, 0), 200)};
	Find(kStrengthenMount);
	FindWindow<GameMenu>()->Tap(MenuButton::kImprove);
	Tap(FindWindow<ImproveDialog>()->toWindow({100, 220}));
	CHECK(Script("return opened") == "mounts");
	Tap(FindWindow<ImproveDialog>()->toWindow({151, 304}));
	CHECK(!FindWindow<ImproveDialog>());

	// Opens the page from script, with the calls a script makes to set it up.
	CHECK(Script("local page = OpenNativeWindow('qov_BeStrongLayer', 6001) page:setTitleSprite('levelup_title.qelp') page:setPriority(-135) page:reLoadStrongItem()") == "");
	m_me.level = 21;
	Tap({300, 260});
	Step(0.5f);
	CHECK(Tips() == "Daily tasks open at level 22");
	m_me.level = 22;
	Tap({300, 260});
	CHECK(Script("return opened") == "daily");
	CHECK(LastChild<qov_BeStrongLayer>(Game())->childByTag<ObjGridScrollView>(qov_BeStrongLayer::kListTag)->GetCellNum() == 5);
}

TEST_CASE("level: the next feature") {
	// Each row holds the level asked about, the level of the feature announced and its number of
	// icons. From 32 the next one is at 36, while 29 announces its own. Levels 5 and 53 fall back
	// to 8 with no icons.
	const std::vector<int> cases[] = {{5, 8, 0}, {6, 8, 1}, {21, 21, 1}, {22, 22, 1}, {29, 29, 3}, {32, 36, 2}, {52, 52, 1}, {53, 8, 0}};
	for (const auto& one : cases) {
		const LevelUpDialog::NextFeature next = LevelUpDialog::addOpenFunc(one[0]);
		CHECK(std::vector{one[0], next.level, int(next.icons.size())} == one);
	}
}

TEST_CASE_FIXTURE(ImproveTest, "level: the dialog shows the last level, and closes") {
	LevelUpDialog* dialog = OpenWindow<LevelUpDialog>();
	dialog->setData(LevelUp(21, 2, {1}));
	CHECK(Shows(dialog, "Now 21"));
	CHECK(DataMgr::GetInstance()->Getm_LevelUpInfo().oldLevel == -1);
	Step(5);
	// New data restarts the countdown: nine seconds later the dialog is still there, 14 after the
	// first data, and it closes once ten have passed.
	dialog->setData(LevelUp(53, 200, {1, 2, 3, 4, 5, 6, 7}));
	CHECK(!Shows(dialog, "Now 21"));
	// Seven pets are given, but five rows are the most it shows.
	CHECK(Shows(dialog, "|Ready|Ready|Ready|Ready|Ready|More is on its way.|"));
	CHECK(!Shows(dialog, "Ready|Ready|Ready|Ready|Ready|Ready"));
	Shot("level_53");
	Step(9);
	CHECK(FindWindow<LevelUpDialog>());
	Step(1.1f);
	CHECK(!FindWindow<LevelUpDialog>());

	TaskTrackLayer* tracker = FindWindow<TaskTrackLayer>();
	// Closing the dialog brings the guiding finger at level 19 but not at 20. The old finger is
	// removed first, so that it can't be taken for a new one.
	for (int level : {20, 19}) {
		m_me.level = level;
		tracker->RemoveGuideFinger();
		Tap(OpenWindow<LevelUpDialog>(), 100);
		CHECK(!FindWindow<LevelUpDialog>());
		CHECK(bool(tracker->childByTag(TaskTrackLayer::kFingerTag)) == (level == 19));
	}
}
