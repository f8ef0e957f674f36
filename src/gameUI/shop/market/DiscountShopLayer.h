#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"
#include "control/kit/Choice.h"
#include "data/records/Shop.h"

// Up to eight boxes at a discount, some only for a time or from a VIP level on.
class DiscountShopLayer : public LayerEx { // tolua_export
public:
	static constexpr WindowPlace kPlace{96, 10};
	static DiscountShopLayer* create(); // tolua_export
	bool init() override;

	void setIsFinishFirstPay(bool isDone); // nothing is sold before it // tolua_export
	void SetShopInfo(discountShopInfo shop);
	void UpdateCountByItemId(int boxId, int leftNum);
	void UpdateLayer();

private:
	static constexpr int kPlaces = 8;
	void ShowPlace(int place, const discountShopData* box); // null leaves it empty
	void ShowBoxPicture(int place, const discountShopData& box);
	void ShowSelection();
	void SelectItem(int button);
	void CheckBoxItemInfo(int button);
	void Buy();
	void OfferPrivileges(int vipLevel);
	void JumpToVip();
	void Recharge();

	WIDGET(Menu, m_Menu);
	WIDGET(Label, myMoney);
	WIDGET(Label, shopDesc);
	WIDGET(Label, shopDesc1);
	WIDGET(Label, shopDescTime);
	WIDGET(Label, boxName);
	WIDGET(Label, boxAmountLeft);
	WIDGET(Label, boxDesc);

	discountShopInfo m_shop;
	Choice<&discountShopData::boxId> m_selected;
	int m_pointsBeforePay = -1; // VIP points: with more he has paid since
	engine::Color m_oldPriceColor; // as the layout has it
}; // tolua_export
