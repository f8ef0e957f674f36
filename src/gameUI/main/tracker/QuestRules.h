#pragma once
#include "data/records/Task.h"
#include <vector>

class CTask;

// How the tracker orders quests, and what becomes of a tap on one.
namespace QuestRules {

enum Group { // TaskTrackData::_getState
	kOffered,
	kAccepted,
	kSpecial
};
enum State { // TaskTrackData::State, besides kOpensWindow
	kUnderWay,
	kReached
};
constexpr int kMainQuest = 1; // TaskTrackData::TaskType

// The most important kind leads; behind it the special entry, the accepted quests from the newest on, and those on offer.
using Rows = std::vector<const TaskTrackData*>; // in the store
Rows InOrder(const CTask& quests);

struct Situation {
	int scene = 0;
	int sceneKind = 0; // CHero::SceneKind
	int level = 0;
	bool isBesideNpc = false; // the quest's
	bool followsLeader = false;
};
enum Tap {
	kRefuse,
	kOpenWindow,
	kTalk,
	kStayWithLeader,
	kWalk,
	kChangeCity // and walk from there
};
Tap OnTap(const TaskTrackData& quest, const Situation& situation);
Tap OnServersCall(const TaskTrackData& quest, const Situation& situation); // it sends the hero on his way

bool TapSeeksNpc(const TaskTrackData& quest); // it names no place: the walk goes to wherever its NPC stands

}
