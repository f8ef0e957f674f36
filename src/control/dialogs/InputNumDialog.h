#pragma once
#include "control/LayerEx.h"
#include "engine/script/Handler.h"

// A keypad for amounts.
class InputNumDialog : public LayerEx { // tolua_export
public:
	enum Purpose {
		kUse = 0, // the start value counts
		kBid = 1,
		kBuy = 2,
		kPrice = 3, // has a limit of its own
		kOffer = 4
	};
	static InputNumDialog* create(); // tolua_export
	bool init() override;

	void LoadData(int purpose, int maximum, int start); // a maximum below 0 changes nothing // tolua_export
	// They get the purpose and the number once the player has said OK.
	void SetCallFunction(const engine::Callback<int, int>& entered) {
		if (entered) m_entered = entered;
	}
	void SetScriptCallback(engine::Node* owner, const engine::ScriptHandler& handler) { // tolua_export
		if (owner) m_entered = handler;
	}
	void registerScriptTapHandler(const engine::ScriptHandler& handler) { m_entered = handler; } // tolua_export
	void unregisterScriptTapHandler() { m_entered = engine::ScriptHandler(); } // tolua_export
	void executeTapScript(int purpose, int value) { m_entered.script(purpose, value); } // tolua_export

private:
	void OnDigit(int key);
	void OnDelete();
	void OnOK();
	void OnOther(); // only clicks
	void Show(int64_t value);

	WIDGET(Menu, m_shuziMenu);
	WIDGET(Label, m_titleLabel);
	WIDGET(Label, m_content);
	WIDGET(Label, m_inputLabel);
	engine::Handler<int, int> m_entered;
	int m_purpose = kUse;
	int m_value = 0, m_limit = 0;
}; // tolua_export
