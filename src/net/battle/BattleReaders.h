#pragma once
#include "data/records/BattleRound.h"

class qov_Stream;

// From the messages of a battle to records. They know no node and no store, and check no slot.
void ReadBattleParams(qov_Stream& body, BattleParams& params); // the beginning of a battle's start
BattleLineUp ReadLineUp(qov_Stream& body); // and its rest
BattleRound ReadBattleRound(qov_Stream& body);
BattleChoice ReadBattleChoice(qov_Stream& body);
BattleRewards ReadBattleEnd(qov_Stream& body);
void ReadStrikeChain(qov_Stream& body, std::vector<BattleHit>& hits);
std::vector<RewardInfo> ParseRewards(const std::string& text); // "1,120,30;3,1001,5,x,5;"
