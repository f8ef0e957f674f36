#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"
#include "control/lists/ObjScrollView.h"

// The game's help: the server's topics on the left, the text of one on the right.
class HelpLayer : public LayerEx {
public:
	static constexpr WindowPlace kPlace{60, 10};
	static constexpr int kTitlesTag = 111, kTextTag = 222;
	static HelpLayer* create();
	bool init() override;

	void ReloadTitleData(); // the topics have changed

private:
	void onClickItemList(int index);
	void ReloadTextData(std::string text);
	void WriteToUs();

	WIDGET(Menu, m_dituMenu);
	engine::RefPtr<ObjScrollView> m_titles, m_text;
};
