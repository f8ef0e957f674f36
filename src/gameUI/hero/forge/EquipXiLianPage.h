#pragma once
#include "gameUI/hero/forge/ForgePage.h"
#include "gameUI/hero/forge/ForgeSlot.h"

// Draws new values for the lines of a piece that aren't locked. They stand beside the old ones until the player keeps them.
class EquipXiLianPage : public ForgePage {
public:
	static EquipXiLianPage* create();
	bool init() override;
	void UpdateLayerItem() override;

private:
	Forge::ListKind Listed() const override { return Forge::ListKind::kAllUnchosen; }
	void PieceChosen(const PItem& piece) override;
	void UpdateEquipInfo(const PItem& piece);
	void ShowLine(int place, const ItemAttr& line);
	void SetLockState(const PItem& piece);
	void UpdateStoneNum();
	void ShowStone();
	void GetXiLianNum(int pos, int count);

	void ToggleLock(int bit);
	void OnHelp();
	void PickStone();
	void Keep();
	void Reroll();

	WIDGET(Menu, m_duanzaoMenu);
	WIDGET(Sprite, m_AddSprite); // on the empty slot of the stone
	WIDGET(Label, text_xl_itemName);
	WIDGET(Label, text_xl_itemName1); // the stone's
	ForgeSlot m_pieceSlot, m_stoneSlot;
	Forge::Stack m_stone;
	int m_locks = 0; // a bit for each line
};
