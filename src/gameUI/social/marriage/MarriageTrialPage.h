/*
 * Keeps the rewards and the partner that setData brings, for the taps that come later.
 */
#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"

// The entrance of the dungeon that a couple enters together.
class MarriageTrialPage : public LayerEx {
public:
	static constexpr WindowPlace kPlace{5003, 10};
	static MarriageTrialPage* create();
	bool init() override;

	void setData(const std::string& conditions, const std::vector<int>& rewardItems, int partnerId);

private:
	void Close() { removeFromParent(); }
	void Invite();
	void Enter();
	void ShowItem(engine::Node* slot);

	WIDGET(Label, m_pLabelCondition1);
	WIDGET(Sprite, m_pSprite);
	WIDGETS(MenuItem, m_pMenuItem, 6);
	WIDGET(Menu, m_pMenu);
	// The index is the button's slot in m_pMenuItem; items past the sixth have no button.
	std::vector<int> m_items;
	// 0 while there is nobody to invite.
	int m_partnerId = 0;
};
