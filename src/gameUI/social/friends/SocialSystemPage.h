#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"

// Help, announcements and a mail to the makers.
class SocialSystemPage : public LayerEx {
public:
	static constexpr WindowPlace kPlace{102, 10};
	static SocialSystemPage* create();
	bool init() override;

	void OnSelItem(int index);

private:
	void CloseWindow() override;

	WIDGET(Menu, m_layerMenu);
	WIDGET(Label, text_title);
};
