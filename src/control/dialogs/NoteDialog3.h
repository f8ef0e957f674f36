#pragma once
#include "control/LayerEx.h"
#include "engine/Callback.h"

// A tip with a title and a text, or with lines that scroll. With lines it is an NPC's: OK tells the server.
class NoteDialog3 : public LayerEx { // tolua_export
public:
	static NoteDialog3* create(); // tolua_export
	bool init() override;

	void setTitleSprite(const std::string& title) { m_tipTitle->setText(title); } // tolua_export
	void setText(const std::string& text, engine::Align align); // tolua_export
	void seyTextColor(engine::Color color) { m_Label1->setColor(color); } // tolua_export
	void SetTextPositionY(float up); // tolua_export
	void setMessage(const std::vector<std::string>& lines); // tolua_export
	void setMode(int mode); // 0: OK reads as under a plain text // tolua_export
	void setOkCallBack(const engine::Callback<engine::Node*>& callback) { m_ok = callback; } // gets the button
	void AddMovePicture(int mountId); // the player rides it // tolua_export
	void touchOkButton(engine::Node* button) { PressButton(button); } // tolua_export

private:
	enum {
		kText,
		kLines
	};
	void OnOK();

	WIDGET(Menu, m_okmenu);
	WIDGET(Label, m_Label1);
	WIDGET(Label, m_tipTitle);
	WIDGET(Label, m_fontLabel1); // OK, under a text
	WIDGET(Label, m_fontLabel2); // and under lines
	engine::Callback<engine::Node*> m_ok;
	int m_mode = kText;
}; // tolua_export
