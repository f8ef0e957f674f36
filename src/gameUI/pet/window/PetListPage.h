#pragma once
#include "control/LayerEx.h"
#include "control/lists/ScrollViewCell.h"
#include "data/MyPets.h"

struct PetListLook {
	static constexpr engine::Size kSize{250, 470};
	static constexpr engine::Point kPlace{52, 502};
	enum Mark {
		kNone,
		kFighting,
		kRecommended
	};

	int tag = -2; // of the list in its page
	Mark mark = kFighting;
	bool showsForm = true;
	ListRow::Kind kind = ListRow::kPet;
	int priority = -130; // of the page
};

// A page with the player's pets at its left. Rows are built when they are first seen. Rows and selection are PetRefs: they stay
// with their pets whatever happens to the store's list between two refreshes.
class PetListPage : public LayerEx {
public:
	virtual void LoadPetList() = 0; // the refresh: all of the page from the store
	const PetData* SelectedPet() const { return m_selected.Get(); } // null; don't keep it

protected:
	enum Order {
		kAsGiven,
		kFightersFirst,
		kFightersLast
	};

	bool InitListPage(const std::string& layout, const PetListLook& look = {});
	static std::vector<PetData> PetsFrom(int lowestQuality);
	void ListPets(std::vector<PetData> pets, Order order); // the list stays scrolled where it was
	const PetData* PetInRow(int row) const; // null
	int RowOf(int pos) const; // -1
	ScrollViewCell* List() const { return m_list; }

	// The pet that was selected, else the first one, and scrolls to it. True when that is another pet than before.
	bool KeepSelection();
	bool SelectRow(int row); // likewise
	void SelectNobody() { m_selected = {}; }

	virtual void OnTouchPetList(int row) = 0;
	virtual void FillRow(ListRow* row, const PetData& pet);

private:
	void RowTapped(int row, int) { OnTouchPetList(row); }
	void DelayCreatorCallBack(ListRow* cell, int row);

	PetListLook m_look;
	engine::RefPtr<ScrollViewCell> m_list;
	std::vector<PetRef> m_rows;
	PetRef m_selected;
};
