/*
 * Searches the quests on offer; FindUngetTaskData's result points into ungetList, so don't keep it
 * across changes to that list.
 */
#include "data/stores/CTask.h"
#include "data/Lists.h"
#include "data/stores/DataMgr.h"

CTask& QuestStore() { return DataMgr::GetInstance()->GetTask(); }

TaskTrackData* CTask::FindUngetTaskData(int id) { return FindPtrBy(&TaskTrackData::TaskId, id, ungetList); }
bool CTask::IsUngetTaskInfo() const { return !ungetList.empty() && FindBy(&TaskTrackData::TaskType, 0, ungetList) < 0; }
