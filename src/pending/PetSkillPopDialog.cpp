/*
 * Attaches nothing to the node and returns null to the caller.
 */
#include "gameUI/pet/raise/PetSkillPopDialog.h"
#include "engine/Pending.h"

PENDING PetSkillPopDialog* PetSkillPopDialog::Show(engine::Node*, const PetData&, int, engine::Point) { return nullptr; }
