#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"
#include "data/records/Item.h"
#include "engine/Label.h"
#include "engine/Menu.h"

// Suggests to wear or to use what the player just got. It takes no touch but those of its buttons.
class ItemOrSkillRecvDialog : public LayerEx {
public:
	static constexpr WindowPlace kPlace{25, 4}; // below all windows
	enum ButtonTag {
		kClose = 100,
		kAct,
		kLook
	};

	static ItemOrSkillRecvDialog* create();
	bool init() override;

	void AddUseItemInfo(int itemId, int count); // to use
	void MSG_DEAL_REWARD(const PItem& item); // to wear
	bool IsToWear() const { return !m_isToUse; }
	void createArrow(); // points at the button

private:
	void ShowItem(int caption);
	void Act();
	void WearAll();
	void Use();
	void Leave() { removeFromParent(); }
	void Look();

	WIDGET(Menu, m_tuisongMenu);
	WIDGET(Label, m_nameLabel);
	WIDGET(Label, text_ok);

	PItem m_item;
	bool m_isToUse = false;
	int m_useCount = 1;
	float m_nameSize = 0; // as the layout has it
};
