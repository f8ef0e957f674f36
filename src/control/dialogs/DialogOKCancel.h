#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"
#include "engine/script/Handler.h"

struct NpcChatData;
class QuestionToPlayer;

// A question with OK, cancel and close. Whoever asks sets what happens; Ask() in control/Page.h does all of it. Without any
// answer set, the question is an NPC's, and the choice goes to the server.
class DialogOKCancel : public LayerEx { // tolua_export
public:
	static constexpr WindowPlace kPlace{10, 1000};
	static DialogOKCancel* create(); // tolua_export
	bool init() override;

	void SetText(const std::string& title, const std::string& text); // the title isn't shown // tolua_export
	void SetPriority(int priority) { setPriority(priority); } // tolua_export
	void SetButtonFont(const std::string& ok, const std::string& cancel); // an empty one stays as it is // tolua_export
	void SetNoOptionMode(); // only the close button // tolua_export
	void ChangeButtonColor(); // disabled buttons look like enabled ones // tolua_export
	void HideCloseButton(); // tolua_export
	void SetPlayer(int id) { m_player = id; } // whom it is about
	int Player() const { return m_player; }
	const std::string& Text() const { return m_text; }
	void SetDelayRemove(bool staysOpen) { m_staysOpen = staysOpen; } // whatever is pressed, except close // tolua_export
	void AssignChatData(const NpcChatData& question); // tolua_export
	// Offers to share what happened in other apps; 0 in editions that have none. The kind comes back when the player has done it.
	int showTavloShare(int kind); // tolua_export

	static bool HasAgreedTo(const std::string& text); // control/Page.h

	// They get the dialog. Without an answer to OK, that of cancel counts for it too.
	void SetOKCallBack(const engine::Callback<engine::Node*>& callback) { m_ok.callback = callback; }
	void SetCancelCallBack(const engine::Callback<engine::Node*>& callback) { m_cancel.callback = callback; }
	void SetCloseCallBack(const engine::Callback<engine::Node*>& callback) { m_close = callback; }

	bool IsNpcs() const { return !m_ok && !m_cancel; }
	bool IsAnsweredBy(const engine::Callback<engine::Node*>& ok) const { return ok && m_ok.callback == ok; }
	bool HasAnswerOf(const DialogOKCancel& other) const { return IsAnsweredBy(other.m_ok.callback) && m_player == other.m_player; }

	void registerScriptTapHandler(const engine::ScriptHandler& handler) { m_ok.script = handler; } // tolua_export
	void unregisterScriptTapHandler() { m_ok.script = {}; } // tolua_export
	void registerScriptCancelHandler(const engine::ScriptHandler& handler) { m_cancel.script = handler; } // tolua_export
	void unregisterScriptCancelHandler() { m_cancel.script = {}; } // tolua_export
	void setScriptOKCallback(engine::Node* dialog, const engine::ScriptHandler& handler); // tolua_export
	void setScriptCancelCallback(engine::Node* dialog, const engine::ScriptHandler& handler); // tolua_export
	void executeTapScript() { m_ok.script(); } // tolua_export
	void executeCancelScript() { m_cancel.script(); } // tolua_export
	void touchOkButton(engine::Node* button) { PressButton(button); } // tolua_export
	void touchBackButton(...) {} // tolua_export

private:
	bool Answer(const engine::Handler<engine::Node*>& answer); // false when there is none
	void OnOK();
	void OnCancel();
	void OnShare(int button);
	void CloseWindow() override;
	void Leave();

	WIDGET(Menu, m_okmenu);
	WIDGET(Label, m_Label2); // where an NPC's question stands
	WIDGET(Label, m_fontLabel1);
	WIDGET(Label, m_fontLabel2);
	engine::Handler<engine::Node*> m_ok, m_cancel;
	engine::Callback<engine::Node*> m_close;
	std::string m_text;
	bool m_staysOpen = false;
	int m_shareKind = -1;
	int m_player = 0;
	engine::RefPtr<QuestionToPlayer> m_open;
}; // tolua_export
