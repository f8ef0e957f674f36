#pragma once
#include "control/Window.h"
#include "data/records/Marriage.h"
#include "gameUI/social/marriage/WeddingList.h"

struct HeroData;

// A player who would like to come to the wedding.
class ApplyMarriageCardCell : public LayerEx {
public:
	static constexpr engine::Size kSize{622, 105};
	bool init() override;
	void setData(const ApplyMarriageItemData& applicant, bool isChosen);

private:
	void ShowActions();
	void Agree();
	void Reject();

	WIDGET(Label, m_LabelName);
	WIDGET(Label, m_pLabelLevel);
	WIDGET(Sprite, m_pSpriteHead);
	WIDGET(Menu, m_pMenu);
	ApplyMarriageItemData m_applicant;
};

// The couple gives out its cards.
class ApplyMarriageCardListPage : public LayerEx {
public:
	static constexpr WindowPlace kPlace{5002, 10}; // the weddings' too
	static ApplyMarriageCardListPage* create();
	bool init() override;

	void setData(std::vector<ApplyMarriageItemData> applicants) { m_applicants.Show(std::move(applicants)); }
	void removeCell(int playerId); // his first

private:
	void Close() { removeFromParent(); }

	WIDGET(Menu, m_pMenu);
	WIDGET(Node, m_pTableView);
	WeddingList<ApplyMarriageItemData, ApplyMarriageCardCell> m_applicants;
};
