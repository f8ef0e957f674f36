#pragma once
#include "control/LayerEx.h"
#include "control/kit/RewardIcon.h"
#include "control/lists/ObjGridScrollView.h"

// What the level packs and the seven days share: the layout, and a list whose rows have a title, rewards, and at the right
// a button or a mark.
class AwardListWindow : public LayerEx {
protected:
	static constexpr TextLook kRowText{Style::kSmallSize};
	static constexpr float kRowMiddle = 48;
	static constexpr engine::Point kActionPlace{383, kRowMiddle};

	bool InitList(int title, int listTag);
	void SetRowCount(int count); // as many as before stay scrolled as they are

	// Draws the row anew, with nothing at its right. Gives its ground, for what else it shows; null beyond the list.
	engine::Node* ResetRow(int row, const std::string& title, const std::vector<Reward>& rewards, const RewardLook& look, float titleY = kRowMiddle);
	engine::MenuItem* AddRowButton(engine::Node* ground, const engine::Callback<int>& pressed, int row);
	void AddClaimButton(engine::Node* ground, const engine::Callback<int>& pressed, int row, bool isEnabled);

private:
	WIDGET(Menu, m_libaoMenu);
	WIDGET(Label, m_titleLab);
	WIDGET(Sprite, m_npc);
	engine::RefPtr<ObjGridScrollView> m_list;
};
