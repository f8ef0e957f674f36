#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"

class ObjGridScrollView;
struct MCAwardInfo;
struct Reward;

// The privileges of paying players, a page for each VIP level; or, in their place, the recharge page. It shows what was known
// when it opened.
class ZhiZunLayer : public LayerEx { // tolua_export
public:
	static constexpr WindowPlace kPlace{71, 10};
	static constexpr int kGridTag = 111;
	static ZhiZunLayer* create(); // tolua_export
	bool init() override;

	void showPayView(); // in the edition that pays by cards, this window makes way for WendaLayer // tolua_export

private:
	ObjGridScrollView* Grid() const;
	engine::Node* PayView() const;
	void ShowHeader();
	void LoadAwardView();
	void FillPagesAround();
	void FillPage(engine::Node* page, int level, const MCAwardInfo& info);
	void AddAward(engine::Node* page, const Reward& award, engine::Point place);
	void onViewMoveEndCall();
	void TurnPage(int button);
	void TogglePayView();
	void ShowView();

	WIDGET(Menu, m_layerMenu);
	WIDGET(Menu, m_scrollMenu); // the arrows
	WIDGET(Label, m_titleLabel);
}; // tolua_export
