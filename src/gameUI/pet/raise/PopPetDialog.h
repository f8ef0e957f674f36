#pragma once
#include "control/LayerEx.h"
#include "control/lists/ObjScrollView.h"
#include "data/MyPets.h"

// A list from which the player picks one pet, or one of the items below the pets. It closes after a pick.
class PopPetDialog : public LayerEx { // tolua_export
public:
	static constexpr int kPet = -1; // for the callback, in place of an item's id
	using Picked = engine::Callback<int, const PetData&>;

	static PopPetDialog* create(); // tolua_export
	bool init() override;
	// Over the page's window. Without anything to pick, a box says where to get pets, and this is null.
	static PopPetDialog* Show(engine::Node* page, const std::vector<PetData>& pets, const std::vector<int>& items, const Picked& picked);

	void setCallBack(const Picked& picked) { m_picked = picked; }
	void SetAsksFirst(bool asks) { m_asksFirst = asks; } // before a pet of quality 3 or more is picked
	void reLoadData(const std::vector<PetData>& pets, const std::vector<int>& items); // the last pet stands on top // tolua_export
	void dealyCreateCell(ObjScrollCell* cell, int row, int /*unused*/) { FillRow(cell, row); } // tolua_export
	void callBack(engine::Node* question); // its OK // tolua_export

private:
	void FillRow(ObjScrollCell* cell, int row);
	void petSelectCallBack(int row);
	void removeSelf() { removeFromParent(); }

	WIDGET(Menu, m_guanbiMenu);
	engine::RefPtr<ObjScrollView> m_list;
	std::vector<PetData> m_pets; // in the order of the rows
	std::vector<PetRef> m_owned; // the same ones, wherever they stand by now
	std::vector<int> m_items;
	PetRef m_waiting;
	Picked m_picked;
	bool m_asksFirst = true;
}; // tolua_export
