#pragma once
#include "control/LayerEx.h"
#include "engine/Label.h"
#include "engine/Sprite.h"

struct PetData;

// A pet at its fighting position, for the scripts' lists.
class PetPosCell : public LayerEx { // tolua_export
public:
	static PetPosCell* create(); // tolua_export
	bool init() override;
	void SetPetInfo(const PetData& pet); // tolua_export

private:
	WIDGET(Label, m_label);
	WIDGET(Sprite, m_shuxinSprite); // its type
	WIDGET(Sprite, m_headSprite);
}; // tolua_export
