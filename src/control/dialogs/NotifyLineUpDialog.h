#pragma once
#include "control/LayerEx.h"

// The player waits to enter a full server. Its button leaves the queue.
class NotifyLineUpDialog : public LayerEx { // tolua_export
public:
	static NotifyLineUpDialog* create(); // tolua_export
	bool init() override;

	void setData(const std::string& title, const std::string& text); // tolua_export
	void setPriority(int priority) override { LayerEx::setPriority(priority - 3); } // tolua_export
	void onTouchMenu(engine::Node* button) { PressButton(button); } // tolua_export

private:
	void LeaveQueue();

	WIDGETS(Label, m_Label, 5); // the title is the second; the third gives the text's width
	WIDGET(Menu, m_okmenu);
}; // tolua_export
