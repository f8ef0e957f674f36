#pragma once
#include "control/LayerEx.h"
#include <vector>

struct Reward;
struct RewardLook;

// A row with up to five rewards and a button that claims them.
class ClaimRow : public LayerEx {
public:
	void SetButtonVicible(bool isVisible); // else the mark "claimed" stands in its place

protected:
	bool InitRow(const char* layout);
	void ShowAward(const std::vector<Reward>& rewards, const RewardLook& look, bool isReached, bool isClaimed);
	virtual void SendClaim() = 0;

private:
	WIDGET(Menu, m_anjianMenu);
	WIDGET(Label, text_lingqu);
	WIDGET(Sprite, m_lingquSprite1);
};
