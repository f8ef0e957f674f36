#include "data/stores/CGuide.h"
#include "data/stores/DataMgr.h"

int CGuide::GetCurGuideIndex() { return DataMgr::GetInstance()->GetGuide().guideIndex; }
