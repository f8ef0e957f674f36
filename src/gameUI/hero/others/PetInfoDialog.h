#pragma once
#include "control/LayerEx.h"
#include "data/records/Hero.h"
#include "engine/Label.h"
#include "engine/Menu.h"
#include "engine/Sprite.h"

class ObjGridScrollView;

// Another player's pet: model, attributes, armour and skills.
class PetInfoDialog : public LayerEx { // tolua_export
public:
	static PetInfoDialog* create(); // tolua_export
	bool init() override;
	void SetPriority(int priority) { setPriority(priority); } // tolua_export

	void SetData(const PetData& pet, const HeroData& owner); // tolua_export
	static std::string getBkgNameByIdx(int quality); // the frame of a piece of armour // tolua_export

private:
	void ShowAttributes();
	void ListSkills();
	void LookAtArmour(int tag);
	void LookAtSkill(int cell);

	WIDGET(Menu, touchtaMenu);
	WIDGET(Label, m_nameLabel);
	WIDGET(Label, m_Labei1); // aptitude
	WIDGET(Label, m_Labei3); // attack
	WIDGET(Label, m_Labei4); // speed
	WIDGET(Label, m_Labei5); // magic
	WIDGET(Label, m_Labei6); // defence
	WIDGET(Label, m_Labei8); // life
	WIDGET(Sprite, m_yanseSprite); // the quality's logo
	WIDGETS(Sprite, m_starSprite, 3);
	WIDGETS(Sprite, m_bkgSprite, 4); // frames of the armour
	WIDGET(Sprite, m_hpbar);
	engine::RefPtr<ObjGridScrollView> m_skills;

	PetData m_pet;
	std::vector<PetKaiJiaInfo> m_armour; // none outside the fighting positions
}; // tolua_export
