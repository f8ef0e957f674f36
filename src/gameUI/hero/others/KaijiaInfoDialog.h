#pragma once
#include "control/LayerEx.h"
#include "engine/Label.h"
#include "engine/Menu.h"
#include "engine/Sprite.h"

struct PetKaiJiaInfo;

// A piece of armour of another player's pet.
class KaijiaInfoDialog : public LayerEx { // tolua_export
public:
	static KaijiaInfoDialog* create(); // tolua_export
	bool init() override;
	void SetPriority(int priority) { setPriority(priority); } // tolua_export

	void SetKaijiaInfo(const PetKaiJiaInfo& piece); // tolua_export
	static std::string getNameByIdx(int kind); // its picture // tolua_export

private:
	void Close() { removeFromParent(); }

	WIDGET(Menu, m_Menu);
	WIDGETS(Label, m_Label, 6);
	WIDGET(Sprite, m_Sprite1);
	WIDGET(Sprite, m_bkgSprite1);
}; // tolua_export
