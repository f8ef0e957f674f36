#pragma once
#include "control/LayerEx.h"
#include "engine/script/Handler.h"

// The message box: a text, OK and close. It can also offer up to three ways to get what is missing, each a button that takes
// the player there.
class NoteDialog1 : public LayerEx { // tolua_export
public:
	static NoteDialog1* create(); // tolua_export
	bool init() override;

	void SetText(const std::string& title, const std::string& text, int alignment, engine::Color color); // title and alignment have no effect // tolua_export
	void SetMessage(const std::string& text); // an NPC's: OK tells the server // tolua_export
	// Leaves when none of the ways is open to the player now.
	void SetJumpItemInfo(const std::vector<int>& jumps, const std::string& text); // tolua_export
	static std::string getIconName(int jump); // "" for none // tolua_export
	static bool IsSpacialType(int jump); // not from a special scene // tolua_export
	void SetPriority(int priority) { setPriority(priority); } // tolua_export
	void SetTextColor(engine::Color color) { m_Label2->setColor(color); } // tolua_export
	void SetTextPositionY(float up); // tolua_export
	void SetTitleFontFrame(const std::string& title); // an empty one stays as it is // tolua_export
	void SetButtonFont(const std::string& ok); // likewise // tolua_export
	void ChanggeButtonColor(); // a disabled OK turns grey // tolua_export
	void HideCloseButton(); // tolua_export

	bool IsNpcs() const { return m_isNpc; }
	void SetCallBack(const engine::Callback<engine::Node*>& callback) { m_ok = callback; } // gets the button
	// Called when the box closes in any way but the close button's.
	void registerScriptTapHandler(const engine::ScriptHandler& handler) { m_scriptClosed = handler; } // tolua_export
	void unregisterScriptTapHandler() { m_scriptClosed = {}; } // tolua_export
	void setScriptCloseCallback(engine::Node* dialog, const engine::ScriptHandler& handler); // tolua_export
	void executeTapScript() { m_scriptClosed(); } // tolua_export
	void OnTouchMenu(engine::Node* button) { PressButton(button); } // tolua_export

private:
	void ShowText(const std::string& text, engine::Color color, engine::Point place);
	static bool IsOffered(int jump);
	void OnOK();
	void OnJump(int jump);
	void Leave();

	WIDGET(Menu, m_okmenu);
	WIDGET(Label, m_Label2);
	WIDGET(Label, m_tipTitle);
	WIDGET(Label, m_fontLabel);
	WIDGETS(Sprite, posSpr, 3); // where the jumps stand
	engine::Callback<engine::Node*> m_ok;
	engine::ScriptHandler m_scriptClosed;
	std::vector<int> m_jumps;
	bool m_isNpc = false;
}; // tolua_export
