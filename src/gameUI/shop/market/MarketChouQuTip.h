#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"
#include "engine/script/Handler.h"

// An item is missing: the player can buy it at once, or go where it is to be had.
class MarketChouQuTip : public LayerEx { // tolua_export
public:
	static constexpr WindowPlace kPlace{400, 100};
	static MarketChouQuTip* create(); // tolua_export
	bool init() override;
	static MarketChouQuTip* Offer(int itemId); // one of the market's goods, in place of the tip before; null outside the game

	// The picture is the button that leads there: to a JumpControl::Module, or without one to the open market's goods.
	void loaddata(const std::string& picture, const std::string& first, const std::string& second); // tolua_export
	void loadjumpdata1(const std::string& picture, const std::string& first, const std::string& second, int jumpId); // tolua_export
	void SetJump(int jumpId) { m_jumpId = jumpId; }
	void goBuy(int shopType, int itemId, int num); // what the other button buys // tolua_export

	// Both hear of the jump.
	void SetCallback(const engine::Callback<>& jumped) { m_jumped = jumped; }
	void SetScriptCallback(engine::Node* owner, const engine::ScriptHandler& handler); // nothing without an owner // tolua_export
	void registerScriptTapHandler(const engine::ScriptHandler& handler) { m_scriptJumped = handler; } // tolua_export
	void unregisterScriptTapHandler() { m_scriptJumped = {}; } // tolua_export
	void executeTapScript() { m_scriptJumped(); } // tolua_export
	void Close() { removeFromParent(); } // tolua_export as delete

private:
	void Buy();
	void Jump();

	WIDGET(Menu, m_okmenu);
	WIDGET(Label, m_tipTitle);
	WIDGET(Node, m_Label1); // the place of picture and texts
	WIDGETS(Label, m_fontLabel, 2); // captions of the button: other dialogs use the first

	int m_jumpId = 0;
	int m_buyShopType = 0, m_buyItemId = 0, m_buyCount = 0;
	engine::Callback<> m_jumped;
	engine::ScriptHandler m_scriptJumped;
}; // tolua_export
