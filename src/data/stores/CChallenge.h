#pragma once
#include "data/records/Arena.h"
#include "data/records/Rank.h"
#include "shell/helpers/Deadline.h"
#include <string>
#include <vector>

// The arena, the rankings and the worshipped players.
class CChallenge { // tolua_export
public:
	std::vector<ArenaWarInfo> m_warRecords; // the rank war; the player is among them
	Deadline m_coolDown; // before the next challenge
	int m_challengeCount = 0; // left today
	int m_myRank = 0;
	std::string m_myText;
	std::vector<ArenaHeroInfo> m_rivals; // the heroes' ranking
	std::vector<ArenaRegInfo> m_regList; // the player's fights
	std::vector<ArenaRegisterOthInfo> m_regOtherList;
	std::string m_rulesText;
	WorshipPageInfo worship;
	std::vector<WorshipModel> worshipModels;
	std::vector<RankListInfo> rankList; // the last ranking
	XHRankInfo flowerRank;

	// The position counts from 1; a statue beyond the end is appended.
	void UpdateMbModelInfo(const WorshipModel& model, int pos); // tolua_export

	WorshipPageInfo& GetWorshipInfo() { return worship; } // tolua_export
	void UpdateWorshipInfo(const WorshipPageInfo& value) { worship = value; } // tolua_export
	std::vector<WorshipModel>& GetMbModelList() { return worshipModels; } // tolua_export
}; // tolua_export

CChallenge& ArenaStore();
