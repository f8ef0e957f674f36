#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"
#include "data/records/Welfare.h"

// Three cards that are bought with real money, and give privileges and a daily reward for a time.
class PrivilegeCardLayer : public LayerEx {
public:
	static constexpr WindowPlace kPlace{209, 10};
	static constexpr int kFirstCardTag = 200, kBuyTag = 300;
	static PrivilegeCardLayer* create();
	bool init() override;

	void updateShow(); // from the store

private:
	bool IsListed(int card) const;
	bool IsOwned(int card) const;
	void AddCard(int card);
	void ShowCards();
	void ShowPrivileges();
	void ShowOwned();
	void Claim();
	void Buy();
	void touchEnded(const engine::Touch& touch) override;

	WIDGET(Menu, m_anjianMenu);
	WIDGETS(Label, prvlg_label, 6); // two captions, the owned cards, a text, today's reward; the chosen card
	WIDGETS(Label, prvlg_desc, 8);
	WIDGETS(Label, desc_title, 8);
	WIDGET(Label, btn_label);
	WIDGET(Sprite, prvlg_advance); // for who owns none
	WIDGET(Sprite, prvlg_msp);
	WIDGET(Sprite, prvlg_dialog);
	WIDGET(Sprite, prvlg_mbg);
	engine::RefPtr<engine::MenuItem> m_buy;
	PrivilegeCard m_cards; // none until the list has come
	int m_chosen = 2;
};
