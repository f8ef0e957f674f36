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
	// What the open question is about.
	struct Purchase {
		int row = -1, packId = 0, price = 0;
	};
	void ShowOffer(engine::Node* ground, const TaocanInfo& pack);
	void TakeOrBuy(int row);
	void QueryData();
	void QueryTakeReward(int packId);
	void OnEnterBuy();

	WIDGET(NineSlice, m_desLabelBg);
	WIDGET(Label, m_desLabel);
	WIDGET(Label, m_desLabel2);
	Purchase m_asked;
};
