#pragma once
#include <cstdint>
#include <string>
#include <vector>

// What the player can spend.
int64_t Coins(); // bound and free ones together
int64_t Ingots();
int64_t BoundIngots();

// Whether that is enough; if not, a box says where to get more.
//   if (CanPayCoins(m_cost)) MsgDealMgr::QueryLearnHeroSkill(m_skill);
bool CanPayCoins(int64_t cost);
bool CanPayIngots(int64_t cost);

// That box for anything else that is missing. The jumps are those of NoteDialog1Jumps.cpp.
void ShowWhereToGet(int text, const std::vector<int>& jumps);
void ShowWhereToGet(const std::string& text, const std::vector<int>& jumps);
