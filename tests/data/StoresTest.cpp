/*
 * Checks the rules by which the game's stores keep their records: what replaces what, what is
 * refused and what is left after a reset. Each test changes one store through its own calls and
 * then looks at its public lists. Entries often carry the list's size at the time they were added,
 * which shows later whether the first or the last of two equal ids was kept. Freeing the store
 * empties it, but references and pointers taken earlier must stay readable.
 */
#include "data/stores/CActivity.h"
#include "data/stores/CChallenge.h"
#include "data/stores/CCopy.h"
#include "data/stores/CFaction.h"
#include "data/stores/CHero.h"
#include "data/stores/CMainMenu.h"
#include "data/stores/CPopInfoQueue.h"
#include "data/stores/CShenQi.h"
#include "data/stores/CTask.h"
#include "data/stores/CWelfare.h"
#include "tests/data/StoreTest.h"

TEST_CASE_FIXTURE(StoreTest, "store: freed, it knows nothing of before, and who kept a part of it sees that") {
	CHero& kept = data.GetHero();
	std::vector<int> settings(101);
	// The end is exclusive, so positions 36 to 39 hold 50 and the other 97 hold 0.
	std::fill(settings.begin() + 36, settings.begin() + 40, 50);
	// The second round repeats the checks through the same references after everything was changed
	// and freed, so a value that survives the reset fails there. Freeing twice in a row must do no
	// harm.
	for (int round = 0; round < 2; ++round) {
		CHECK(data.GetsettingData() == settings);
		CHECK(data.GetActivity().fishingRoomId == -1);
		CHECK(kept.myHero.id == 0);
		CHECK(kept.team.empty());
		CHECK(kept.MaxNearNum == 20);

		data.GetsettingData()[46] = 1;
		data.GetActivity().fishingRoomId = 3;
		MyHero().id = 7;
		kept.team.resize(3);
		kept.MaxNearNum = 0;
		DataMgr::FreeInstance();
		DataMgr::FreeInstance();
	}
}

TEST_CASE_FIXTURE(StoreTest, "store: an award lights the privilege card's dot") {
	PrivilegeCard& card = data.GetWelfare().privilegeCard;
	CHECK_FALSE(data.GetPrivilegeShowRed());
	card.canClaim = 1;
	// A 1 in first place doesn't light the dot, while one in third place does, and then just as
	// long as canClaim is set.
	card.owned = {1};
	CHECK_FALSE(data.GetPrivilegeShowRed());
	card.owned = {0, 0, 1};
	CHECK(data.GetPrivilegeShowRed());
	card.canClaim = 0;
	CHECK_FALSE(data.GetPrivilegeShowRed());
}

TEST_CASE_FIXTURE(StoreTest, "store: guild tasks, areas and cells are kept by id") {
	CFaction& faction = data.GetFaction();
	FactionTaskInfo task;
	task.m_taskId = 4;
	// A done task that isn't listed adds nothing, an open one is added, and done removes it. The
	// second done finds nothing to remove.
	for (bool isDone : {true, false, true, true}) { // the list names those that are done at each visit
		task.m_done = isDone;
		faction.UpdateTaskInfo(4, task);
		CHECK(faction.tasks.size() == (isDone ? 0 : 1));
	}
	CHECK(faction.GetFactionTaskInfo(0) == nullptr);
	CHECK(faction.GetFactionTaskInfo(-1) == nullptr);

	for (int id : {1, 2, 1}) {
		PlantArea area;
		area.m_areaId = id;
		// The levels are 0, 1 and 2, the list's size before each call. Area 1 ends up with level
		// 2, so its later version has replaced the first.
		area.m_openLevel = int(faction.plantAreas.size());
		faction.AddPlantArea(area);
	}
	REQUIRE(faction.plantAreas.size() == 2);
	CHECK(faction.FindPlantArea(1) == 1); // the newest stands last
	CHECK(faction.plantAreas[1].m_openLevel == 2);
	// The argument refers into the list that the call changes, so it must be copied before the old
	// entry is removed.
	faction.AddPlantArea(faction.plantAreas[0]); // from the list itself
	CHECK(faction.FindPlantArea(2) == 1);

	PlantCell cell;
	cell.m_cellIndex = 5;
	cell.m_seedId = 300;
	faction.UpdatePlantCell(9, cell);
	CHECK(faction.GetPlantCellPtr(9, 5) == nullptr);
	faction.UpdatePlantCell(2, cell);
	REQUIRE(faction.GetPlantCellPtr(2, 5));
	CHECK(faction.GetPlantCellPtr(2, 5)->m_seedId == 300);

	// Both ids are 0 here, and that must not count as the same guild.
	CHECK_FALSE(faction.IsSameFactionToMe(0)); // the player has none
	faction.info.id = faction.plantFactionId = 8;
	CHECK(faction.IsPlantFactionBelongMe());
	faction.ClearAllPlantData();
	CHECK_FALSE(faction.IsPlantFactionBelongMe());
	CHECK(faction.plantAreas.empty());
}

TEST_CASE_FIXTURE(StoreTest, "store: artifacts own their goals, however they are ordered") {
	CShenQi& shenQi = data.GetShenQi();
	shenQi.AddUnit()->UnitName = "one";
	SingleStageTarget* first = shenQi.AddTarget();
	SingleStageTarget* second = shenQi.AddTarget();
	first->TargetName = "first";

	SingleStageTarget foreign;
	// The list given sets the order but makes no goals: a foreign object, a repeat and a null
	// pointer are all dropped.
	shenQi.SetAllTarget({first, &foreign, first, nullptr});
	CHECK(shenQi.GetAllTarget() == std::vector<SingleStageTarget*>{first});
	shenQi.SetAllTarget({second, first}); // what was left out is still there
	CHECK(shenQi.GetAllTarget() == std::vector<SingleStageTarget*>{second, first});
	CHECK((first->TargetName == "first" && second->TargetName.empty()));
	// The old goals are blanked but stay in memory, because a script may still hold a pointer to
	// one.
	shenQi.ClearGoals();
	CHECK(shenQi.GetAllUnit().empty());
	SingleStageTarget* next = shenQi.AddTarget();
	CHECK(next->TargetName.empty());
	shenQi.SetAllTarget({second, next}); // a script has kept one: it can be read, but is no goal any more
	CHECK((second->TargetName.empty() && shenQi.GetAllTarget() == std::vector<SingleStageTarget*>{next}));
}

TEST_CASE_FIXTURE(StoreTest, "store: notices wait in line, unknown ones don't block it") {
	CPopInfoQueue& queue = data.GetPopInfoQueue();
	QueueData head;
	head.a = 5;
	CHECK_FALSE(queue.GetHead(head));
	CHECK(head.a == 5);
	queue.RemoveHead();

	// Announced beforehand, since the next call reports this error. The unknown notice isn't
	// queued, so the first head is the one with a == 1.
	ExpectError("unknown kind 11");
	queue.Add(11, 0, 0, "", "");
	queue.Add(QueueData::kTrackerGuide, 1, 0, "", "");
	queue.Add(QueueData::kMsBossRevive, 2, 0, "", "");
	for (int a : {1, 2}) {
		REQUIRE(queue.GetHead(head));
		CHECK(head.a == a);
		queue.RemoveHead();
	}
	CHECK_FALSE(queue.GetHead(head));
}

TEST_CASE_FIXTURE(StoreTest, "store: positions outside a list change nothing") {
	CMainMenu& menu = data.GetMainMenu();
	// 42 is the last valid position: -1 and 43 lie just outside the array and must set nothing.
	for (int pos : {-1, 42, 43}) menu.setActive(true, pos);
	CHECK(std::count(menu.MenuActiveFlags, menu.MenuActiveFlags + CMainMenu::kFlags, true) == 1);
	CHECK(menu.MenuActiveFlags[42]);

	CChallenge& challenge = data.GetChallenge();
	WorshipModel model;
	// Positions count from 1. 6 is beyond the end, so it is appended as the second entry, and
	// position 2 then replaces that one.
	for (int pos : {0, 1, 6, 2}) { // ignored, appended, appended, replaced
		model.id = pos;
		challenge.UpdateMbModelInfo(model, pos);
	}
	REQUIRE(challenge.worshipModels.size() == 2);
	CHECK(challenge.worshipModels[1].id == 2);
}

TEST_CASE_FIXTURE(StoreTest, "store: drops and offered quests") {
	CCopy& copy = data.GetCopy();
	CopyDropAward drop;
	for (int id : {3, 4, 3}) {
		drop.id = id;
		// The second drop with id 3 would carry quality 2. Finding 0 shows that it was turned
		// away, unlike the plant areas, where the later one wins.
		drop.quality = int(copy.drops.size());
		copy.ADDDropData(id, drop);
	}
	CHECK(copy.drops.size() == 2);
	CHECK(copy.drops[0].quality == 0); // the first one of an id stays
	copy.DelDropData(3);
	copy.DelDropData(3);
	CHECK(copy.FindDropData(4) == 0);

	CTask& task = data.GetTask();
	CHECK_FALSE(task.IsUngetTaskInfo());
	task.ungetList.resize(2);
	// With types 1 and 1 the answer is yes. One entry changed to 0 turns it to no, though the
	// other still has type 1.
	task.ungetList[0].TaskType = task.ungetList[1].TaskType = 1;
	CHECK(task.IsUngetTaskInfo());
	task.ungetList[1].TaskType = 0;
	CHECK_FALSE(task.IsUngetTaskInfo());
}
