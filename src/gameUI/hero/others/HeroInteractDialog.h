#pragma once
#include "control/LayerEx.h"
#include "data/records/Hero.h"
#include "engine/script/Handler.h"

// Up to eight things to do with a player. It reports which was chosen; any tap closes it. Native code opens it with
// ShowPlayerMenu (control/kit/PlayerMenu.h).
class HeroInteractDialog : public LayerEx { // tolua_export
public:
	static HeroInteractDialog* create(); // tolua_export
	bool init() override;

	void InitShow(const std::vector<std::string>& texts); // tolua_export
	void reLoadData(const HeroData& player) { m_player = player; } // tolua_export
	void setEnableByVec(const std::vector<int>& enabled); // 1 or not, from the first row on // tolua_export
	// Buttons from that tag on report so much more: a fixed list with a row left out.
	void adjustIdx(int fromTag, int by) { m_shiftFrom = fromTag, m_shift = by; } // tolua_export

	// They get the row and the player.
	void setCallBack(const engine::Callback<int, const HeroData&>& chosen) { m_chosen = chosen; }
	void setScriptTapCallback(engine::Node* dialog, const engine::ScriptHandler& handler); // nothing unless it is one // tolua_export
	void unregisterScriptTapHandler() { m_scriptChosen = {}; }
	void touchMenuCallBack(engine::Node* button); // tolua_export

private:
	void Choose(int tag);
	bool touchBegan(const engine::Touch& touch) override;

	WIDGET(Menu, m_anjianMenu);
	Widget<engine::Label> m_labels[8] = {{this, "m_Label", 3}, {this, "m_Label", 4}, {this, "m_Label", 5}, {this, "m_Label", 6}, {this, "m_Label", 7}, {this, "m_Label", 8}, {this, "m_Label", 9}, {this, "m_Label", 10}};
	HeroData m_player;
	engine::Callback<int, const HeroData&> m_chosen;
	engine::ScriptHandler m_scriptChosen;
	int m_shiftFrom = 200, m_shift = 0;
}; // tolua_export
