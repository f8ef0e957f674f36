#pragma once
#include "control/Window.h"
#include "gameUI/shop/welfare/AwardListWindow.h"

struct TaocanInfo;

// The rewards for reaching levels, a row for each pack of the store (AwardRules.h). The rows come when the server has told
// how long the offers still hold.
class LevelUpRewardLayer : public AwardListWindow {
public:
	static constexpr WindowPlace kPlace{86, 10};
	static LevelUpRewardLayer* create();
	bool init() override;

	void reLoadData();
	void updateReward(int row);

private:
	void ShowOffer(engine::Node* ground, const TaocanInfo& pack);
	void TakeOrBuy(int row);
	void QueryData();
	void QueryTakeReward(int packId);
	void OnEnterBuy() { TakeOrBuy(m_askedRow); }

	WIDGET(NineSlice, m_desLabelBg);
	WIDGET(Label, m_desLabel);
	WIDGET(Label, m_desLabel2);
	int m_askedRow = -1; // of the open question
};
