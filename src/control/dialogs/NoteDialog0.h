#pragma once
#include "control/LayerEx.h"
#include "engine/NineSlice.h"

// A box with a title and a text, which may be long. Any button closes it. Its opener puts it in its place.
class NoteDialog0 : public LayerEx { // tolua_export
public:
	static NoteDialog0* create(); // tolua_export
	bool init() override;

	void setTitle(const std::string& title); // tolua_export
	void setText(const std::string& text, engine::Align align); // tolua_export
	void setTextColor(engine::Color color) { m_Label2->setColor(color); } // tolua_export
	void setScrollText(const std::string& text); // may hold colours and links // tolua_export
	void reLoadChallengeIntroduce(); // shows the arena's rules // tolua_export
	void MenuCallBack(engine::Node* button) { PressButton(button); } // tolua_export

private:
	WIDGET(Label, m_Label2);
	WIDGET(Label, m_tipTitle);
	WIDGET(NineSlice, m_bgScale9Sprite);
	WIDGET(Menu, m_okmenu);
}; // tolua_export
