#pragma once
#include "control/LayerEx.h"

struct PetData;

// A pet's details, only to look at: rewards, previews, the catalogue.
class ComPetInfoDialog : public LayerEx { // tolua_export
public:
	static ComPetInfoDialog* create(); // tolua_export
	bool init() override;
	static ComPetInfoDialog* Show(const PetData& pet); // on the in-game layer; null without that

	void reLoadData(const PetData& pet); // it shows the hero's level, not the pet's // tolua_export
	void ShowLevel(int level);

private:
	bool touchBegan(const engine::Touch& touch) override;
	void Close() { removeFromParent(); }

	WIDGET(Menu, m_Menu);
	WIDGETS(Label, m_label, 15); // seven values, then captions
	WIDGET(Label, m_nameLabel);
	WIDGET(Sprite, m_yanseSprite);
	WIDGETS(Sprite, m_starSprite, 3);
}; // tolua_export
