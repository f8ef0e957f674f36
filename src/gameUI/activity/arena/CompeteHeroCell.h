#pragma once
#include "control/LayerEx.h"
#include "data/records/Arena.h"
#include "engine/NineSlice.h"

// A card of the rank war. The player's own draws a rival by lot.
class CompeteHeroCell : public LayerEx {
public:
	enum {
		kChallenge = 100,
		kDrawRival = 101,
		kView = 105
	};
	using LayerEx::init;
	bool init(const ArenaWarInfo& player, int index); // in the store's list

private:
	void ShowPlayer();
	void ShowWhose(bool isOwn);
	void Challenge();
	void DrawRival();
	void View();

	WIDGET(Menu, m_Menu);
	WIDGET(Label, ranklabel);
	WIDGET(Label, namelabel);
	WIDGET(Label, lvlabel);
	WIDGET(Label, paiminglabel);
	WIDGET(Sprite, headPosSpr);
	WIDGET(Sprite, zhandouliPosSpr);
	WIDGET(Sprite, m_btnLabel);
	WIDGET(NineSlice, backSprite);
	ArenaWarInfo m_player;
	int m_index = 0;
};
