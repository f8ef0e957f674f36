/*
 * Builds the message bodies and records that the quest tests share, and finds or feeds the
 * trackers that show them. The order and width of the fields written here have to match what the
 * client reads.
 */
#pragma once
#include "data/records/Activity.h"
#include "data/records/Faction.h"
#include "data/stores/CHero.h"
#include "data/stores/DataMgr.h"
#include "engine/Label.h"
#include "net/main/FairyField.h"
#include "tests/support/Body.h"
#include "tests/support/Reading.h"

// What the tests of quests and guidance feed and look at.

template <class T> T* LastChild(const engine::Node* parent) {
	// The last match wins, so with several windows of one type the one added latest is returned,
	// or null if there is none.
	T* last = nullptr;
	for (engine::Node* child : parent->children())
		if (auto* found = dynamic_cast<T*>(child)) last = found;
	return last;
}

// Calls the tracker's own reader directly, without a message passing through the network code.
template <class Tracker> void Feed(Tracker* tracker, void (Tracker::*read)(qov_Stream&), const Body& body) {
	qov_Stream stream = body.Stream();
	(tracker->*read)(stream);
}

// The heading is "name|text|state". The last field is the time of acceptance, so a higher id
// counts as newer: quest 7 gets 1007. With state 2 the scene field carries the number of a window
// instead.
inline Body Track(int id, int type, const char* heading, int scene, int x, int y, int operation, int value, bool walks = false) {
	return Body().Word(id).Byte(walks).Byte(type).Text(heading).Word(scene).UInt(x).UInt(y).Byte(operation).Byte(2).Word(value).Word(999).UInt(1000 + id);
}

// Both times are in seconds; the items follow their count, five of each.
inline Body FairyField(int level, int longLeft, int shortLeft, const std::vector<int>& items) {
	Body body;
	body.Byte(FairyFieldOp::kState).Byte(level).Byte(0).Byte(1).Byte(3).Byte(0).Byte(2).UInt(4200).UInt(120).UInt(longLeft).UInt(shortLeft).Byte(int(items.size()));
	for (int item : items) body.Word(item).Word(5);
	return body;
}

// The fixed 7 and 12 appear as the rivals and the monsters. Each group is preceded by its own
// length.
inline Body Debate(int left, int total, const std::vector<int>& firstDone, const std::vector<int>& secondDone) {
	Body body;
	body.UInt(0).Word(7).Word(12).Word(left).Word(total);
	for (const std::vector<int>* group : {&firstDone, &secondDone}) {
		body.Byte(int(group->size()));
		for (int isDone : *group) body.Text("Task").Text("Beat five").Text("100 coins").Byte(isDone);
	}
	return body;
}

inline FactionTaskInfo ManorTask(int id, const char* name, int goal, int progress) {
	FactionTaskInfo task;
	task.m_taskId = id;
	task.m_name = name;
	task.m_goal = goal;
	task.m_progress = progress;
	return task;
}

// The old level keeps its default; the hero's power rises by 300 and the pets' by 50.
inline LevelUpInfo LevelUp(int level, int openSlots, const std::vector<int>& pets) {
	LevelUpInfo info;
	info.newLevel = level;
	info.heroPowerBefore = 5000, info.heroPowerAfter = 5300, info.petPowerBefore = 1200, info.petPowerAfter = 1250;
	info.openSlots = openSlots;
	info.petIds = pets;
	return info;
}

// An empty place, Meili (id 77, away), and the player, who leads.
inline std::vector<HeroData>& LeadTeam() {
	HeroData me, other;
	// The player's own id serves as the team's id, which is what makes him its leader.
	me.id = me.TeamId = other.TeamId = MyHero().TeamId = MyHero().id;
	me.name = MyHero().name, me.level = MyHero().level, me.professional = 1;
	other.id = 77, other.name = "Meili", other.level = 33, other.professional = 2, other.sex = 1, other.isAFK = true;
	// Returns the store's own list, so a caller can change members in place.
	return DataMgr::GetInstance()->GetHero().team = {HeroData(), other, me};
}
