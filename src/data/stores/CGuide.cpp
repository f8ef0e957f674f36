/*
 * Reaches the guide store through DataMgr; the static getter needs no object.
 */
#include "data/stores/CGuide.h"
#include "data/stores/DataMgr.h"

CGuide& GuideStore() { return DataMgr::GetInstance()->GetGuide(); }

int CGuide::GetCurGuideIndex() { return DataMgr::GetInstance()->GetGuide().guideIndex; }
