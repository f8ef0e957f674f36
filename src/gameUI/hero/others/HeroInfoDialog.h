#pragma once
#include "control/LayerEx.h"
#include "data/records/Hero.h"
#include "engine/Label.h"
#include "engine/Menu.h"
#include "engine/Sprite.h"

class OthersInfoDialog;

// Another player's figure, gear and attributes, with buttons for what else he owns.
class HeroInfoDialog : public LayerEx { // tolua_export
public:
	enum ButtonTag {
		kFirstSlot = 100,
		kLastSlot = 108,
		kRing,
		kMount,
		kArtifact,
		kMedal,
		kMarriage,
		kWings = 120
	};

	static HeroInfoDialog* create(); // tolua_export
	bool init() override;
	void SetPriority(int priority) { setPriority(priority); } // tolua_export

	void ReLoadData(const HeroData& player); // tolua_export

private:
	void ShowGear();
	void ShowAttributes();
	OthersInfoDialog* OpenPossession();

	void LookAtSlot(int tag);
	void LookAtRing();
	void LookAtMount();
	void LookAtArtifact();
	void LookAtMedal();
	void LookAtWings();
	void ToMarriage();

	WIDGET(Menu, touchtaMenu);
	WIDGET(Label, m_nameLabel);
	WIDGETS(Label, m_Labei, 14);
	WIDGET(Sprite, m_xunSprite); // the bar of life

	HeroData m_player;
}; // tolua_export
