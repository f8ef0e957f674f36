#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"

// The VIP card: what it brings, how long it lasts, buying and claiming. The game leaves this window to its scripts, and tells
// only them of news (ToScripts::VipChanged); they may use this one.
class VipLayer : public LayerEx { // tolua_export
public:
	static constexpr WindowPlace kPlace{70, 10};
	static VipLayer* create(); // tolua_export
	bool init() override;

	void reLoadMyVipInfo(); // tolua_export

private:
	void ShowGiftBox(bool holdsIngots);
	void SelectTab(int button);
	void Claim();
	void OpenGiftBox();
	void ShowAward(int button);
	void buyVip();

	WIDGET(Menu, m_anquanMenu);
	WIDGET(Sprite, m_sprite1); // the heading
	WIDGET(Sprite, m_sprite2); // the card
	WIDGET(Sprite, m_sprite4);
	WIDGET(Sprite, m_sprite5); // the gift box's name
	WIDGET(Label, vipLeftTime);
	WIDGET(Label, leftLabel1);
	WIDGET(Label, leftLabel2);
	WIDGET(Node, buyBtn);
	WIDGET(Node, buyTitle);
	WIDGET(Node, getBtn);
	WIDGET(Node, getTitle); // on that button, for the daily gift
	WIDGET(Node, getYuanBaoTitle); // the same for the gift box
	int m_tab = 1; // the card's type
}; // tolua_export
