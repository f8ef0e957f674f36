#pragma once
#include "control/LayerEx.h"
#include "engine/Label.h"
#include "engine/Menu.h"
#include "engine/Sprite.h"
#include "gameUI/hero/character/HeroRules.h"
#include <optional>

// The hero's skills, in the hero window: the selected one is described, and learnt or raised.
class HeroSkillUpPage : public LayerEx {
public:
	static constexpr int kTag = -2; // in the hero window, as the other pages
	static constexpr int kFirstSlot = 100, kRaise = 108; // buttons

	static HeroSkillUpPage* create();
	bool init() override;

	void LoadUserData(); // the slots, and what the hero can pay with
	void SelectSkillByIdx(int slot); // a locked one says when it opens
	void UpdateSkill(int skillId, int level); // the store knows it already
	void UpdateSkillPartInfo(int cost1, int cost2, int requiredLevel, int level); // points and coins for the selected skill's next level

private:
	engine::Node* SlotButton(int slot) const; // null when the layout lacks it
	void ShowLevels();
	void FillSlot(int slot);
	void Select(int slot);
	void ShowSelected();
	void ShowCost();
	void Press(int tag);
	void Raise();

	WIDGET(Menu, m_skillMenu1);
	WIDGET(Sprite, shengjiSprite); // the button's caption
	WIDGET(Label, m_Label3); // the skill's level
	WIDGET(Label, m_Label5); // its mana
	WIDGET(Label, m_Label6); // what it does
	WIDGET(Label, m_Label22); // at the next level
	WIDGET(Label, m_Label7); // which needs this hero level
	WIDGET(Label, m_Label8); // points
	WIDGET(Label, m_Label9); // and coins
	WIDGET(Label, m_Label21); // and adds this power
	WIDGET(Label, m_Labe11); // the hero's points
	WIDGET(Label, m_Label12); // and coins
	Widget<engine::Label> m_names[7] = {{this, "m_Label13"}, {this, "m_Label14"}, {this, "m_Label15"}, {this, "m_Label16"}, {this, "m_Label17"}, {this, "m_Label18"}, {this, "m_Label19"}};

	int m_slot = -1, m_skillId = 0;
	int m_level = 0; // of the skill, as its costs are shown
	std::optional<SkillMeans> m_cost; // none where the table has no next level: then the server decides
};
