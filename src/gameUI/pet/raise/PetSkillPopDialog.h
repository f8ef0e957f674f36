#pragma once
#include "control/LayerEx.h"
#include "data/MyPets.h"

// One skill of a pet. From the skill page it also offers to raise the skill, or to replace it.
class PetSkillPopDialog : public LayerEx {
public:
	static constexpr engine::Point kUsualPlace{320, 83};
	enum Option { // what the callback is told
		kReplace = 0, // with a book: the learnable slots
		kReroll = 1 // the pet's own ones
	};

	static PetSkillPopDialog* create();
	bool init() override;
	// Only to look at, over the opener's window. Null for a slot without a skill.
	static PetSkillPopDialog* Show(engine::Node* opener, const PetData& pet, int slot, engine::Point at = kUsualPlace);

	void SetCallBackFunction(const engine::Callback<int>& chosen) { m_chosen = chosen; }
	void LoadSkillData(const PetData& pet, int skillId, int level, int slot);
	void setNoOption();

private:
	bool touchBegan(const engine::Touch& touch) override;
	void Choose();
	void Raise();

	WIDGET(Menu, m_Menu);
	WIDGET(Sprite, m_skillSprite);
	WIDGET(Node, m_xilian01Sprite); // captions of the buttons
	WIDGET(Node, m_shengjiSprite);
	WIDGET(Label, m_xilian02Sprite);
	WIDGET(Label, m_nameLabel);
	WIDGET(Label, m_levelLabel);
	WIDGET(Label, m_label0);
	WIDGETS(Label, m_label, 5);
	engine::Callback<int> m_chosen;
	PetRef m_pet;
	bool m_isPlaceholder = false;
	int m_skill = 0;
	Option m_option = kReplace;
};
