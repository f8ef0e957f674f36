#pragma once
#include "control/LayerEx.h"
#include "gameUI/hero/forge/ForgeRules.h"
#include "gameUI/hero/forge/ForgeSlot.h"

class EquipCuiLianPage;

// Refines one hole with stones that the player picks. It is made anew for each hole, and is empty until it is given one.
class EquipLianhuaNumerPage : public LayerEx {
public:
	static EquipLianhuaNumerPage* create();
	bool init() override;
	void SetKongData(EquipCuiLianPage* page, int hole, const ItemAttr& line); // of that page's piece

private:
	bool HasHole() const;
	DZ_SelItemInfo PieceSelection() const;
	void ShowStars(int quality);
	void SetStones(const Forge::Stack& stones);
	void GetLianHuaNum(int pos, int count);

	void ShowAidPopup();
	void PickStones();
	void Refine();
	void OnHelp();

	WIDGET(Menu, m_kuangMenu);
	WIDGET(Sprite, m_diseSprite);
	WIDGET(Label, m_Label0); // the hole's name
	WIDGET(Label, m_Label1); // its line
	WIDGET(Label, m_Label2); // the aid's name
	WIDGET(Label, m_Label3); // the stones'
	WIDGET(Label, m_Label4); // the aid's count
	WIDGET(Label, m_Label5); // the stones'
	WIDGETS(Label, m_qianLabel, 2);
	engine::WeakPtr<EquipCuiLianPage> m_page;
	ForgeSlot m_stoneSlot;
	Forge::Stack m_stones;
	int m_hole = -1;
};
