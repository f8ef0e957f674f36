#pragma once
#include "control/LayerEx.h"
#include "engine/script/Handler.h"

// What the month card's gift box holds, to be claimed by whom it is for.
class VipBoxDetailDialog : public LayerEx { // tolua_export
public:
	static VipBoxDetailDialog* create(); // tolua_export
	bool init() override;
	static int WaitingGift(); // the VipOp that claims it; 0 when none waits, or without a card

	void setVipInfo(int kind); // 1 to 3: its title // tolua_export
	void checkItemInfo(int slot); // shows the item // tolua_export
	void setCallback(const engine::Callback<>& claimed) { m_claimed = claimed; }
	void registerScriptTapHandler(const engine::ScriptHandler& handler) { m_scriptClaimed = handler; } // gets the dialog // tolua_export
	void unregisterScriptTapHandler() { m_scriptClaimed = {}; } // tolua_export
	void setScriptCallback(engine::Node* dialog, const engine::ScriptHandler& handler); // nothing unless it is one // tolua_export
	void executeTapScript() { m_scriptClaimed(this); } // tolua_export
	void onTouchMenu(engine::Node* button) { PressButton(button); } // tolua_export

private:
	void Close() { removeFromParent(); }
	void OnClaim();
	void OnItem(int button);
	void OnShowVip();
	void HideButton(int button, engine::Label* caption);

	WIDGET(Label, m_tishiLabel);
	WIDGET(Menu, m_Menu);
	WIDGET(Label, m_fontLabel1); // on "claim"
	WIDGET(Label, m_fontLabel2); // on "to the VIP page"
	engine::Callback<> m_claimed;
	engine::ScriptHandler m_scriptClaimed;
}; // tolua_export
