/*
 * Answers the pet hints with no: both checks are false and the list of books is empty for any pet.
 */
#include "engine/Pending.h"
#include "gameUI/pet/raise/SkillBooks.h"
#include "gameUI/pet/stance/ArmourRules.h"

PENDING bool isCanShenJie(int, int) { return false; }
PENDING bool canPetLevelUpSkill(const PetData&, int) { return false; }
PENDING std::vector<int> UsableBooks(const std::vector<PItem>&, const PetData&, int, int) { return {}; }
