#pragma once
#include "data/records/Pet.h"
#include "shell/helpers/AwaitedAnswer.h"
#include <set>
#include <vector>

class CPet { // tolua_export
public:
	std::vector<PetData> pets;
	ExtractLayerInfo extract; // the draw's page
	AwaitedAnswer draw; // the next one, of whatever kind, would be paid unseen
	int drawKind = 0; // that was asked for last
	std::vector<PetShowInfo> showPets; // what was drawn or won last
	FormationInfo formation;
	int64_t formationTold = 0, assistantsTold = 0, sacrificeAsked = 0; // steady milliseconds. Told are only places that were new
	PetRef refiningMaterial; // only the next list tells whether it has left
	std::vector<int> recommended; // kinds
	std::vector<PetDiamond> diamonds; // by fighting position
	std::set<int> spiritBeasts; // that he has

	std::vector<PetData>& Getpetlist() { return pets; } // tolua_export
	ExtractLayerInfo& GetextractLayerInfo() { return extract; } // tolua_export
	std::vector<PetShowInfo>& GetpetExtractInfo() { return showPets; } // tolua_export
	FormationInfo& GetPetFormation() { return formation; } // tolua_export
	std::vector<int>& GetrecomList() { return recommended; } // tolua_export
}; // tolua_export

CPet& PetStore();
