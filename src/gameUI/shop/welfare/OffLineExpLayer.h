#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"
#include <optional>

class qov_Stream;

// Experience for the time that the player was away: some for nothing, more for a price, or as a VIP.
class OffLineExpLayer : public LayerEx {
public:
	static constexpr WindowPlace kPlace{66, 10};
	static OffLineExpLayer* create();
	bool init() override;

	void MSG_UI_INFO(qov_Stream& body); // a whole reply, from its operation on
	void UpdateVipState();

private:
	void ReadOffers(qov_Stream& body);
	void ShowOffer(int way, const std::string& text);
	void AskFree();
	void AskAsVip();
	void CallMianFei();
	void CallShouFei();
	void CallVip();

	WIDGET(Menu, m_gaimingMenu);
	WIDGET(Label, m_leijishijianSprite); // minutes away
	WIDGET(Label, m_jingyanSprite); // the free offer's experience
	WIDGET(Label, m_goumaiSprite); // the VIP button's caption
	WIDGET(Label, m_lengthTime);
	std::optional<int64_t> m_price; // nothing until the server tells it
	bool m_claimsAtOnce = false; // the VIP button's next press doesn't wait for the answer to its question
};
