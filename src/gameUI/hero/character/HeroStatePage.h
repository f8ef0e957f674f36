#pragma once
#include "control/LayerEx.h"
#include "engine/Label.h"
#include "engine/Menu.h"
#include "engine/Sprite.h"

// Who the hero is and his attributes, in the hero window. What he wears (HeroEquipPage) and his medals stand on it.
class HeroStatePage : public LayerEx {
public:
	static constexpr int kTag = -2; // in the hero window, as the other pages

	static HeroStatePage* create();
	static HeroStatePage* Find(); // null unless the hero window shows it
	bool init() override;

	void UpdateState();
	void ShowHeroMedalPage();

private:
	void ShowIdentity();
	void ShowGroup(int tag);
	void AskWorldLevel();
	void Help();

	WIDGET(Menu, m_mainMenu);
	WIDGET(Node, m_basic); // each holds ten labels with the tags 1 to 10
	WIDGET(Node, m_senior);
	WIDGET(Label, m_idLabel);
	WIDGET(Label, m_bangpaiLabel);
	WIDGET(Label, m_tdengjiLabel);
	WIDGET(Label, m_expLabel);
	WIDGET(Label, m_hpLabel);
	WIDGET(Sprite, m_9Sprite1); // the bar of experience
	WIDGET(Sprite, m_Sprite2); // of life
	WIDGET(Label, m_menpai);
	WIDGET(Label, m_xianlv);
	WIDGET(Label, m_jieyi);

	bool m_showsAdvanced = false;
};
