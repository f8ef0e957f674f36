#pragma once
#include "control/LayerEx.h"
#include "net/shop/PetDraw.h"

// Where pets are drawn, in the market. It shows CPet::extract.
class MarketExtractPetPage : public LayerEx {
public:
	static constexpr int kTag = -3; // in MarketLayer
	static MarketExtractPetPage* create();
	bool init() override;
	static void SendExtractPetMsg(int op, int kind) { MsgDealMgr::QueryPetDraw(op, kind); }

	// The first two take the store's seconds as counted from now: call them when those have just come.
	void UpdateLayer();
	void ResetCD(int kind); // after a single draw
	void UpdateNotice(); // after ten
	void ShowChongwuchouquRule(const std::string& text);

private:
	// Where the layout shows what a draw for a ticket costs. The draw of ten is never free, and has neither caption nor clock.
	struct Cost {
		engine::Sprite *ground, *icon;
		engine::Label *count, *caption, *clock;
	};
	void AskForState();
	Cost CostOf(int kind) const;
	void PlaceCost(int kind);
	void ShowCosts();
	void ShowShowcase();

	void Press(int button);
	void ShowPet(int slot);
	void TryDraw(int kind);
	void BuyPlainDraw();
	void Draw();
	void OnRestoreMenuTouched();
	void OpenCatalogue();

	WIDGET(Menu, m_chouquMenu);
	WIDGETS(Label, pet_Label, 6);
	WIDGET(Sprite, m_diwengSprite2);
	WIDGET(Sprite, m_diwengSprite3);
	WIDGET(Sprite, m_shiliandiwengSprite3);
	WIDGET(Sprite, m_qianSprite2);
	WIDGET(Sprite, m_qianSprite3);
	WIDGET(Sprite, m_banhao1);
	WIDGET(Sprite, m_timesPos);
	WIDGETS(Label, m_mianfeiLab, 2);
	WIDGET(Label, m_Label8);
	WIDGET(Label, m_Label9);
	WIDGET(Label, m_Label11);
	WIDGET(Label, m_Label12);
	WIDGET(Label, m_shiliancost);
	WIDGET(Label, m_Label13); // ingots
	WIDGET(Label, m_Label14); // says nothing

	int m_drawKind = 0; // the one that is asked for
	bool m_hasState = false;
};
