#pragma once
#include "control/LayerEx.h"
#include "control/kit/Place.h"
#include "data/records/Activity.h"

class ObjScrollView;

// A task of an apprentice or of a couple. Its button reports the task's kind and whose it is.
class ShituTaskCell : public LayerEx {
public:
	static constexpr int kTag = 100; // in its row
	static constexpr int kButton = 100;
	using Pressed = engine::Callback<int, int>;
	static ShituTaskCell* create();
	static ShituTaskCell* AddTo(ObjScrollView* list, int priority, const Pressed& pressed); // in a new row; null without its layout
	bool init() override;

	void LoadData(const HelpInfo& task, int playerId);
	void LoadCoupleData(const HelpInfo& task, int playerId);
	void Light(bool isLit); // the button

private:
	void Show(const HelpInfo& task, int playerId, const char* picture, const std::string& caption);
	void Report() { m_pressed(m_kind, m_playerId); }

	WIDGET(Menu, m_Menu);
	WIDGET(Label, m_target);
	WIDGET(Label, m_desc);
	WIDGET(Label, btn_font);
	Pressed m_pressed;
	int m_kind = 0, m_playerId = 0;
};

void LightSmallButton(engine::MenuItem* button, bool isLit); // an unlit one can be pressed too
