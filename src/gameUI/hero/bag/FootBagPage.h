#pragma once
#include "control/LayerEx.h"
#include "control/kit/Choice.h"
#include "data/records/Item.h"
#include "engine/Label.h"
#include "engine/Menu.h"
#include "engine/Sprite.h"

class ObjGridScrollView;

// The footprints that the hero can leave, in the bag window: bought, worn and taken off with one button.
class FootBagPage : public LayerEx {
public:
	static constexpr int kTag = -2; // in the bag window, as the other pages

	static FootBagPage* create();
	static FootBagPage* Find(); // null unless the bag window shows it
	bool init() override;

	void ReLoadData(const std::vector<FootItem>& footprints);
	void equipFoot(int id, bool isWorn); // the store knows it already

private:
	void BagScrollCallBack(int index);
	void ShowWornSign();
	void ShowPreview(const FootItem& foot);
	void ShowSelectedOffer();
	void ShowOffer(const FootItem& foot);
	void ShowTimeLeft(const FootItem& foot);
	void RemoveCountdown();
	void Act();

	WIDGET(Menu, m_roundButtonMenu);
	WIDGET(Label, m_pLabelItemName);
	WIDGET(Label, m_pLabelDesc); // gives place and colour
	WIDGET(Label, m_pLabelName); // the hero's
	WIDGET(Label, m_pLabelCostTitle);
	WIDGET(Label, m_pLabelHaveTitle);
	WIDGET(Label, m_pLabelCost);
	WIDGET(Label, m_pLabelTotal);
	WIDGET(Label, m_pLabelDesc2); // how long it lasts
	WIDGET(Label, m_pLabelTip);
	WIDGETS(Sprite, m_pSpriteMoney, 2);
	WIDGETS(Sprite, m_pSpriteBG, 2);
	WIDGET(Sprite, m_pSpriteButton);
	WIDGET(Node, m_pNode); // where the hero stands
	engine::RefPtr<ObjGridScrollView> m_grid;
	engine::WeakPtr<engine::Node> m_sign, m_countdown;

	Choice<&FootItem::id> m_selected;
	bool m_hasSelected = false;
	int m_cellCount = 24; // never fewer than before
};
