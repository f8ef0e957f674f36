#pragma once
#include "control/LayerEx.h"

// After a defeat: a text, and up to three ways to grow stronger. It stays until its opener removes it.
class DeathNoteDialog : public LayerEx { // tolua_export
public:
	static DeathNoteDialog* create(); // tolua_export
	bool init() override;

	static constexpr int kTimeout = 101;
	void SetData(const std::vector<int>& choices, const std::string& text); // tolua_export
	void setCallBack(const engine::Callback<engine::Node*, int>& chosen) { m_chosen = chosen; } // the dialog, and the choice or kTimeout
	void SetDelayRemoveSelf(float seconds); // reports the timeout // tolua_export
	static std::string getIconName(int choice); // 1 to 10, others as 1 // tolua_export
	void onTouchMenu(engine::Node* button) { PressButton(button); } // tolua_export

private:
	void Choose(int choice) { m_chosen(this, choice); }
	void OnTimeout() { m_chosen(this, kTimeout); }

	WIDGET(Menu, m_Menu);
	WIDGETS(Sprite, m_sprite, 3); // where the choices stand
	std::vector<int> m_choices;
	engine::Callback<engine::Node*, int> m_chosen;
}; // tolua_export
