#include "gameUI/activity/WorshipPage.h"
#include "engine/Pending.h"

PENDING void WorshipPage::UpdateLayer(const WorshipPageInfo&) {}
