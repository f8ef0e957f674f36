#pragma once
#include "engine/NineSlice.h"
#include "gameUI/pet/window/PetCell.h"

// The row of most pet lists. It also shows a fighting position (a pet with a negative `pos`), or a member of the team.
class PetInfoCell : public PetCell { // tolua_export
public:
	static PetInfoCell* create(bool isLazy); // tolua_export
	bool init(bool isLazy); // tolua_export

	void InitRealy(const PetData& pet, bool showsForm, bool showsStars, bool isRecommended, bool showsMarks); // builds a lazy one // tolua_export

	// These do nothing before it is built. With isRecommended the mark says that of its kind, else that it fights.
	void ReloadData(const PetData& pet, bool showsForm, bool showsStars, bool isRecommended, bool showsMarks) override; // tolua_export
	void ReloadData(const HeroData& member, bool canMove) override; // tolua_export
	void ClearCell(); // tolua_export
	void LockCell(const std::string& text, bool isLocked) override; // tolua_export
	void hideStar() override; // tolua_export
	void hidePetType() override { m_shuxinSprite->setVisible(false); } // tolua_export
	void SetCrownLevel(int level); // no level has a picture: it only takes a crown away // tolua_export

private:
	using PetCell::init;
	bool Build();
	void RemoveAdded();
	void ShowPosition(int number);
	void ShowMark(const char* picture, int z, int tag);
	void ShowName(const std::string& name, engine::Color color);
	void OnTouchMenu(); // a member's arrow
	engine::Menu* CellMenu() const override { return m_cellMenu; }

	WIDGET(Menu, m_cellMenu);
	WIDGET(Label, m_nameLabel);
	WIDGET(Label, m_levelLabel);
	WIDGETS(Sprite, m_starSprite, 3);
	WIDGET(Sprite, m_sprite_form_a);
	WIDGET(NineSlice, m_headSprite);
	WIDGET(Sprite, m_shuxinSprite);
}; // tolua_export
