#pragma once

struct TaskTrackData;

// Leads the player to where a quest goes on, as QuestRules.h decides.
void FollowTappedQuest(const TaskTrackData& quest);
void FollowQuestForServer(const TaskTrackData& quest);
