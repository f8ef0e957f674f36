#pragma once
#include "control/LayerEx.h"

class RewardIcon;
class qov_Stream;

// Three gifts for coming back day after day. Nothing in the game opens or feeds it: its event is the scripts'.
class LoginSerialLayer : public LayerEx {
public:
	static LoginSerialLayer* create();
	bool init() override;

	void UPDATE_LAYER_INFO(qov_Stream& body);
	void UpdateLayer(int gift); // it has been claimed
	void QueryTakeReward(int gift);

private:
	static constexpr int kGifts = 3;
	void ShowState(int gift, bool isClaimed, bool isReached);
	void ReadGift(qov_Stream& body, int gift);
	void Claim(int tag);
	void OpenReward(engine::Node* button);

	WIDGET(Menu, m_anjianmenu);
	WIDGETS(Label, m_label, kGifts); // names
	Widget<engine::Label> m_counts[kGifts] = {{this, "m_Label4"}, {this, "m_Label5"}, {this, "m_Label6"}};
	WIDGETS(Sprite, m_lingquSprite, kGifts); // "claimed"
	engine::WeakPtr<RewardIcon> m_icons[kGifts];
};
