#pragma once
#include "control/LayerEx.h"
#include "engine/script/Handler.h"

// A question that the player can wave off for the future. Who asks looks first whether that has happened
// (CWorld::noteFlags), under the question's own number.
class NoteDialog4 : public LayerEx { // tolua_export
public:
	static NoteDialog4* create(); // tolua_export
	bool init() override;

	void setText(int question, const std::string& text); // 0 to 15 // tolua_export
	void ChanggeButtonColor(); // disabled buttons turn grey // tolua_export

	// They get the button; scripts the dialog, and with OK whether the player waved the question off.
	void setOkCallBack(const engine::Callback<engine::Node*>& callback) { m_ok = callback; }
	void setCancelCallBack(const engine::Callback<engine::Node*>& callback) { m_cancel = callback; }
	void registerScriptOKHandler(const engine::ScriptHandler& handler) { m_scriptOK = handler; } // tolua_export
	void unregisterScriptOKHandler() { m_scriptOK = {}; } // tolua_export
	void registerScriptCancelHandler(const engine::ScriptHandler& handler) { m_scriptCancel = handler; } // tolua_export
	void unregisterScriptCancelHandler() { m_scriptCancel = {}; } // tolua_export
	void setScriptOKCallback(engine::Node* dialog, const engine::ScriptHandler& handler); // tolua_export
	void setScriptCancelCallback(engine::Node* dialog, const engine::ScriptHandler& handler); // tolua_export
	void executeOKScript(bool isWavedOff) { m_scriptOK(this, isWavedOff); } // tolua_export
	void executeCancelScript() { m_scriptCancel(this); } // tolua_export
	void touchOkButton(engine::Node* button) { PressButton(button); } // tolua_export

private:
	void CloseWindow() override;
	void OnCancel();
	void OnOK();
	void OnCheck();
	void Leave();

	WIDGET(Menu, m_okmenu);
	WIDGET(Sprite, m_OKSprite); // the check mark
	engine::Callback<engine::Node*> m_ok, m_cancel;
	engine::ScriptHandler m_scriptOK, m_scriptCancel;
	int m_question = 0;
}; // tolua_export
