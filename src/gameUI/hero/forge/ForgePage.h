#pragma once
#include "control/LayerEx.h"
#include "gameUI/hero/forge/ForgeRules.h"
#include "shell/helpers/AwaitedAnswer.h"

class ItemDuanZaoListPage;

// What the pages of the forge share: the piece that was chosen in the window's list, and the choice of a material.
class ForgePage : public LayerEx {
public:
	static constexpr WindowLook kLook{-132, false};
	static constexpr engine::Point kHelpPlace{260, 105};

	// Fills the list, and begins with the piece that was brought, or else as the list's kind says.
	void LoadData(ItemDuanZaoListPage* list, const DZ_ItemInfo& brought);
	void GetItemTouchIndex(int row);
	virtual void UpdateLayerItem() = 0; // after a result

	// Opens the picker, unless it is open. The answer is a position in the bag and a count, which may be 0.
	void Pick(Forge::Materials materials, const engine::Callback<int, int>& picked);

protected:
	virtual Forge::ListKind Listed() const = 0;
	virtual bool Takes(const PItem&) const { return true; } // else the page stays as it is
	virtual void PieceChosen(const PItem& piece) = 0;

	const PItem* Piece() const; // null without one, and once its slot holds something else
	const DZ_ItemInfo& Place() const { return m_place; }
	void ShowPiecePopup();
	void UpdatePieceInList();
	void ChoosePieceAgain(); // in a list that is filled anew, though it may be of the next tier now; nothing once it isn't listed
	// Asks before each piece of work: not while the answer to the last one of its kind is due.
	bool MayWork(AwaitedAnswer& answer) const;

private:
	void Choose(const DZ_ItemInfo& place);
	void ShowAnew(); // behind a repeated login

	engine::WeakPtr<ItemDuanZaoListPage> m_list;
	DZ_ItemInfo m_place;
	int m_pieceId = 0;
	AwaitedAnswer m_values; // of the pieces in the bag
};
