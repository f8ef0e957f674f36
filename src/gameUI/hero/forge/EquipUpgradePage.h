#pragma once
#include "gameUI/hero/forge/ComparingPage.h"

// Turns a piece into the next tier of its series, which is the item with the next id.
class EquipUpgradePage : public ComparingPage {
public:
	static EquipUpgradePage* create();
	bool init() override;
	void UpdateLayerItem() override;

private:
	Forge::ListKind Listed() const override { return Forge::ListKind::kToUpgrade; }
	bool Takes(const PItem& piece) const override;
	void PieceChosen(const PItem& piece) override;
	void Clear();
	void ShowValues(const PItem& piece, const PItem& next);
	void UpdateItemNum();

	void ShowMaterialPopup();
	void ShowNextTierPopup();
	void OnCheckBox();
	void OnHelp();
	void Upgrade();

	WIDGET(Menu, m_lanzhuangMenu);
	WIDGETS(Label, m_itemLabel, 3); // the materials' names
	WIDGETS(Label, m_valueLabel, 6); // four bases, and the power on both sides
	WIDGETS(Sprite, m_bkgSprite, 4);
	ForgeSlot m_materialSlot;
	Forge::Recipe m_recipe;
};
