/*
 * An update changes nothing: the page information it receives is ignored.
 */
#include "gameUI/activity/daily/WorshipPage.h"
#include "engine/Pending.h"

PENDING void WorshipPage::UpdateLayer(const WorshipPageInfo&) {}
