#pragma once
#include "gameUI/hero/others/PossessionDialog.h"

struct AdditionInfo;

// A player's mount, artifact or medal.
class OthersInfoDialog : public PossessionDialog { // tolua_export
public:
	static OthersInfoDialog* create(); // tolua_export

	void SetHorseInfo(const HeroData& owner, int mount); // -1: the one he rides // tolua_export
	void SetShenqiInfo(const HeroData& owner, const AdditionInfo& artifact); // tolua_export
	void SetMedalInfo(const HeroData& owner, const AdditionInfo& medal); // tolua_export
	void SetMedalInfo(const HeroData& owner, int medalId, const std::vector<std::string>& cells); // its row of the table // tolua_export

private:
	void ShowOwnerWith(const HeroData& owner, int medalId, int artifactId);
}; // tolua_export
