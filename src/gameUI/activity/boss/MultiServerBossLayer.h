/*
 * A window that init builds without bosses and LoadBossList fills, replacing all cards with each
 * message.
 */
#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"
#include "control/lists/ObjGridScrollView.h"
#include "gameUI/activity/HeldSheet.h"

class qov_Stream;

// The three bosses that the players of all servers fight.
class MultiServerBossLayer : public LayerEx {
public:
	static constexpr WindowPlace kPlace{216, 10};
	static MultiServerBossLayer* create();
	bool init() override;

	void LoadBossList(qov_Stream& body);

private:
	// Only declared here, as a reference to it is all that CreateBossCell's declaration needs.
	struct Boss;
	ObjScrollCell* CreateBossCell(int index, const Boss& boss);
	void AddBuffs(engine::Node* card, const std::vector<int>& buffs);
	void onClickBuffBtn(int buff);
	void Join();

	WIDGET(Menu, m_layerMenu);
	WIDGET(Label, text_title);
	HeldSheet m_sheet{"ccb_res/shenjimijing"};
	engine::RefPtr<ObjGridScrollView> m_grid;
};
