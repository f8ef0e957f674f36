#pragma once
#include "control/LayerEx.h"

// Chooses a member's post: rows 0 to 2 stand for the posts 2 to 4.
class BangPaiAdjustPostLayer : public LayerEx {
public:
	static BangPaiAdjustPostLayer* create();
	bool init() override;

	void SetCallBackFunction(const engine::Callback<int>& chosen) { m_chosen = chosen; } // gets the row
	void LoadData(int post, int firstOffered); // his post is ticked

private:
	void Tick(int row);
	void OnRow(int button);
	void Confirm();

	WIDGET(Menu, m_Menu);
	WIDGET(Menu, m_zhiweiMenu); // the rows
	WIDGET(Sprite, m_OKSprite); // the tick
	WIDGET(Sprite, m_buttonSprite);
	engine::Callback<int> m_chosen;
	int m_row = 0;
};
