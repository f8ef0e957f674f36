#pragma once
#include "control/Window.h"
#include "data/records/Marriage.h"
#include "gameUI/social/marriage/WeddingList.h"

// A wedding, and the button that asks for its card.
class MarriageItemCellView : public LayerEx {
public:
	static constexpr engine::Size kSize{622, 105};
	static constexpr int kApply = 201;
	bool init() override;
	void setData(const MarriageItemData& wedding, bool isChosen);

private:
	void Apply();

	WIDGET(Label, m_pLabelName);
	WIDGET(Label, m_pApplyBtnLabel);
	WIDGET(Menu, m_pMenu);
	WIDGET(Sprite, m_pSpriteSign); // he has asked
	int m_weddingId = 0;
};

// The weddings that are booked.
class MarriageListPage : public LayerEx {
public:
	static constexpr WindowPlace kPlace{5002, 10}; // the applications' too
	static MarriageListPage* create();
	bool init() override;

	void setData(std::vector<MarriageItemData> weddings) { m_weddings.Show(std::move(weddings)); }
	void updateCellData(int weddingId); // its card is asked for

private:
	void Close() { removeFromParent(); }

	WIDGET(Menu, m_pMenu);
	WIDGET(Node, m_pTableView);
	WeddingList<MarriageItemData, MarriageItemCellView> m_weddings;
};
