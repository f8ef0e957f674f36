#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"

struct GiftSet;
struct SendGiftData;

// Sells a gift for a friend: two sets of rewards, for real money.
class FriendGavingLayer : public LayerEx {
public:
	static constexpr WindowPlace kPlace{219, 10};
	static constexpr int kPopupTag = 1000; // a child that any touch beside it closes
	static FriendGavingLayer* create();
	bool init() override;

	void updateData(const SendGiftData& gift);

private:
	struct SetPlace;
	void ShowSet(const GiftSet& set, const SetPlace& place);
	bool touchBegan(const engine::Touch& touch) override;
	void Pay();

	WIDGET(Menu, m_Menu);
	WIDGET(Label, m_Label3); // the price
	int m_price = 0; // 0 until it is known
};
