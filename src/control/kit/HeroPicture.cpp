/*
 * Looks up a hero's picture file; the cut goes as its number, from kWhole 0 to kHead 3.
 */
#include "control/kit/HeroPicture.h"
#include "data/tables/DataConsts.h"

std::string HeroPicture(int profession, int sex, HeroCut cut) { return DataConsts::GetInstance()->GetHeroPicFileName(profession, sex, int(cut)); }
