#pragma once
#include "gameUI/hero/forge/ComparingPage.h"
#include <optional>

// Raises a piece by one level, for stones and coins. Lucky charms make that likelier; the server says how likely.
class EquipStrengthPage : public ComparingPage {
public:
	static EquipStrengthPage* create();
	bool init() override;

	void UpdateEnforceInfo(int successRate, int newMain, int newLife, int cost);
	void UpdateLayerItem() override;

private:
	Forge::ListKind Listed() const override { return Forge::ListKind::kToStrengthen; }
	void PieceChosen(const PItem& piece) override;
	void ShowPiece(const PItem& piece);
	void ShowLevel(int side, int level);
	void ShowValues(const PItem& piece, int side);
	void UpdateStoneNum(const PItem& piece);
	void SetCharms(const Forge::Stack& charms);
	void ListCallBack(int pos, int count);
	void QueryEnforceInfo(); // again when no answer comes
	void ForgetFigures();

	void MenuCallBack(int tag);
	void Strengthen();

	WIDGET(Menu, m_duanzaoMenu);
	WIDGETS(Label, m_valueLabel, 10); // four bases, what is added to each, and the power on both sides
	WIDGET(Label, m_successLabel);
	WIDGET(Label, m_qianghuaLabel); // the stone's name
	WIDGET(Label, m_xingyunLabel); // the charm's
	WIDGETS(Sprite, m_bkgSprite, 3);
	WIDGETS(Sprite, m_shuziSprite, 4); // beside the two levels, and their places
	ForgeSlot m_stoneSlot, m_charmSlot, m_highestSlot;
	Forge::Stack m_stones, m_charms;
	std::optional<int> m_cost; // nothing while the figures are on their way
};
