#pragma once
#include "gameUI/hero/forge/ForgePage.h"
#include "gameUI/hero/forge/ForgeSlot.h"

// A page that shows a piece as it is beside what it would become: strengthening and upgrading.
class ComparingPage : public ForgePage {
protected:
	static constexpr int kPieceSlot = 200;
	// The labels of the two sides, in their rows of widgets.
	enum {
		kMainNow,
		kSecondNow,
		kMainAfter,
		kSecondAfter
	};

	bool InitComparing(const std::string& layout);
	void ClearComparison();
	void ShowAttributeNames(const Forge::Gear& gear, float usualY);
	static void PlaceMainLine(engine::Node* label, const Forge::Gear& gear, float usualY);
	static std::string PowerText(const PItem& piece);

	// The check box: the player lets the server make up for materials that are missing.
	void ToggleCheck();
	bool IsChecked() const { return m_isChecked; }

	WIDGETS(Label, m_itemNameLabel, 2);
	WIDGET(Label, m_moneyLabel);
	ForgeSlot m_pieceSlot, m_resultSlot;

private:
	WIDGETS(Label, m_detailLabel, 6); // the last two are for the power
	WIDGET(Sprite, m_bkgSprite0);
	WIDGET(Sprite, m_OKSprite);
	bool m_isChecked = false;
};
