#pragma once
#include "control/LayerEx.h"
#include "data/records/ChiBang.h"
#include <map>

class qov_Stream;

// What a recharge is rewarded with. Its button takes the rewards, or leads to the recharge while they aren't earned.
class PayRewardPage : public LayerEx {
public:
	void ChangeButtonState(bool canClaim);

protected:
	static constexpr engine::Point kFigurePlace{285, 185};
	static constexpr int kFigureTag = 135;

	bool InitRewards(const std::string& layout, int event); // a WelfareEvent
	int ReadState(qov_Stream& body); // shows it, and gives the worth of the rewards

private:
	void ReadRewardInto(qov_Stream& body, int button);
	void ShowWings(engine::Node* button);
	void Claim();
	void OpenDiscountShop();

	WIDGET(Menu, m_anquanMenu);
	WIDGET(Sprite, m_qiangjiangliSprite); // the caption for claiming

	std::map<int, WindsAdditionData> m_wings; // by button
	int m_event = 0;
	bool m_canClaim = false;
};
