#pragma once
#include "control/LayerEx.h"
#include "data/records/Item.h"
#include "gameUI/shop/opening/OpeningLists.h"

// The opening events' page with a festival's packs: a free one that cools down, and two for ingots.
class JieRiLibaoLayer : public LayerEx {
public:
	static constexpr int kTag = 2;
	static JieRiLibaoLayer* create();
	bool init() override;

	void DealMsgJieRiLibao(qov_Stream& body); // the list, behind its operation

private:
	static constexpr int kPacks = 3;
	const JieRiInfo* PackAt(int index) const { return index < int(m_packs.size()) ? &m_packs[size_t(index)] : nullptr; }
	void updateLayer();
	void ShowFreePack(const JieRiInfo& pack);
	void OfferFreePack();
	void ShowPaidPack(int index, const JieRiInfo& pack);
	void ShowButton(int index, const char* picture, bool isEnabled);
	void Take(int tag);
	void Preview(int tag);

	WIDGET(Menu, m_btnMenu);
	WIDGET(Sprite, m_holidayTitle);
	WIDGETS(Label, m_btnTTF, kPacks); // on the buttons
	WIDGETS(Sprite, m_yuanbao, kPacks - 1); // beside the prices
	WIDGETS(Sprite, m_award, kPacks);
	WIDGETS(Label, m_lingQuTtf, kPacks); // how many remain
	WIDGET(Label, m_TimeLabel);

	std::vector<JieRiInfo> m_packs;
	CItem m_previewed; // what the popup takes for an item
};
