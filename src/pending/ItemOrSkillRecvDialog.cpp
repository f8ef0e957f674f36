/*
 * Shows no received items. Besides the null from create, a reward handed over is neither displayed
 * nor queued for later.
 */
#include "gameUI/hero/bag/ItemOrSkillRecvDialog.h"
#include "engine/Pending.h"

PENDING ItemOrSkillRecvDialog* ItemOrSkillRecvDialog::create() { return nullptr; }
PENDING void ItemOrSkillRecvDialog::AddUseItemInfo(int, int) {}
PENDING void ItemOrSkillRecvDialog::createArrow() {}
PENDING void ItemOrSkillRecvDialog::MSG_DEAL_REWARD(const PItem&) {}
