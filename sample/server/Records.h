#pragma once
#include "sample/server/Hero.h"

// The records that many messages hold, as net/RecordReaders.h reads them: body.Add(ItemRecord(MakeItem(1001))).
namespace sample {

Body ItemRecord(const PItem& item); // ReadItemData
Body PetRecord(const PetData& pet); // ReadPetInfo
Body HeroBasicRecord(const Hero& hero); // ReadHeroBasicData
Body HeroDetailRecord(const Hero& hero); // ReadHeroDetailData
Body HeroDetailRecord(const Hero& hero, const Body& possessions); // with all from the mount on

}
