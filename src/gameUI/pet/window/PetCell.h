#pragma once
#include "control/lists/ListRow.h"

// What the two rows of pet lists share. A lazy one is only as large as a row until its list asks for it to be filled.
class PetCell : public ListRow { // tolua_export
public:
	static constexpr engine::Size kSize{210, 98};

	bool IsAlreadyInit() const override { return Root(); } // tolua_export
	void SetItemSelected(bool isSelected) override; // tolua_export
	bool IsSelected() const; // tolua_export
	PetData getPetData() const override; // the player's, as it is now // tolua_export

protected:
	bool Build(const char* layout); // once
	static void ShowStar(engine::Sprite* star, bool isLit);
	static void ShowForm(engine::Sprite* mark, int form);
	void ShowAssisting(bool assists);

	int m_pos = 0; // of the pet that it shows

private:
	engine::MenuItem* SelectionButton() const;
	virtual engine::Menu* CellMenu() const = 0; // null before it is built
	void OnButton() {} // taps are its list's matter
}; // tolua_export
