#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"
#include "engine/EditBox.h"

// Founds a guild: its name, its announcement, and what it costs.
class BangPaiCreateLayer : public LayerEx, public engine::EditBoxDelegate {
public:
	static constexpr WindowPlace kPlace{50, 10};
	static constexpr int kNameTag = 200, kNoticeTag = 300, kCostTag = 1000;
	static BangPaiCreateLayer* create();
	bool init() override;

	void CreateCost(int cost);
	void SetItemMode() { removeChildByTag(kCostTag); } // an item pays for it

private:
	engine::EditBox* AddBox(const InputLook& look, engine::Point corner, int tag);
	void textChanged(engine::EditBox* box, const std::string& text) override;
	void editReturned(engine::EditBox* box) override;
	void Found();

	WIDGET(Menu, m_bangpaiMenu);
	WIDGET(Label, m_bangpaiNameLabel);
	WIDGET(Label, m_contentLabel); // shows what is typed into the announcement's box
	WIDGET(Sprite, m_buttonSprite);
};
