#pragma once
#include "control/LayerEx.h"
#include "control/Window.h"
#include "data/records/Hero.h"
#include "engine/Label.h"
#include "engine/Menu.h"
#include "engine/NineSlice.h"

class ScrollViewCell;

// Another player: on the left he and his fighting pets, on the right the chosen one (HeroInfoDialog, PetInfoDialog).
class HeroInfoLayer : public LayerEx { // tolua_export
public:
	static constexpr WindowPlace kPlace{52, 101};

	static HeroInfoLayer* CreateWithData(const HeroData& hero); // null without its layout // tolua_export
	using LayerEx::init;
	bool init(const HeroData& hero);

	void SetData(const HeroData& hero); // tolua_export also Init
	void SetPriority(int priority) { setPriority(priority); } // tolua_export
	void TouchPetCallBack(int index, int unused); // tolua_export

private:
	void Close() { removeFromParent(); }
	void ShowHeader();
	void ListPets();
	void ShowHero();

	WIDGET(Menu, touchtaMenu);
	WIDGET(Label, m_namelabel); // shows the level
	WIDGET(Label, m_levellabel); // and this the name
	WIDGET(NineSlice, m_headSprite);
	engine::RefPtr<ScrollViewCell> m_list;

	HeroData m_player;
	std::vector<PetData> m_pets; // as listed
}; // tolua_export
