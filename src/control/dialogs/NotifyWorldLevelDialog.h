#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"

struct WorldLevelData;

// The level of the server's world.
class NotifyWorldLevelDialog : public LayerEx { // tolua_export
public:
	static constexpr WindowPlace kPlace{203, 10};
	static NotifyWorldLevelDialog* create(); // tolua_export
	bool init() override;

	void setData(const WorldLevelData& data); // leaves when there is nothing to show // tolua_export
	void setPriority(int priority) override { LayerEx::setPriority(priority - 3); } // tolua_export
	void close() { Withdraw(); } // tolua_export
	void onTouchMenu(engine::Node* button) { PressButton(button); } // tolua_export

private:
	WIDGET(Label, m_Label1); // where the text stands
	WIDGET(Label, m_Label2);
	WIDGET(Menu, m_okmenu);
}; // tolua_export
