#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"

struct MarriageCardData;

// The card that invites to a wedding.
class MarriageCardPage : public LayerEx {
public:
	static constexpr WindowPlace kPlace{5001, 10};
	static MarriageCardPage* create();
	bool init() override;

	void setData(const MarriageCardData& card);

private:
	void Close() { removeFromParent(); }

	WIDGET(Label, m_pLabelHusbandName);
	WIDGET(Label, m_pLabelWifeName);
	WIDGET(Label, m_pLabelTime);
	WIDGETS(Sprite, m_pSpriteHead, 2);
	WIDGET(Menu, m_pMenu);
};
