#pragma once
#include "control/LayerEx.h"
#include "control/kit/Items.h"
#include "data/MyPets.h"

class qov_Stream;

// A pet beside what it would be once awakened. It stands in the state page, in place of that page's content.
class PetJueXingPage : public LayerEx {
public:
	static constexpr int kTag = 555; // in the state page
	static PetJueXingPage* create();
	bool init() override;

	void showJueXingInfo(const PetData& pet);
	void DealPetJueXingInfo(int op, qov_Stream& body); // behind the operation

private:
	enum Side {
		kNow,
		kAwakened,
		kSides
	};
	void ShowMonsterUrva(Side side);
	void ReadPreview(int pos, qov_Stream& body);
	void Leave();

	void Awaken();
	void ShowItem();
	void ShowSkill(int button);

	WIDGET(Menu, m_juexingMenu);
	WIDGET(Node, m_costCoinLabel);
	WIDGETS(Label, m_label, 12); // six values of each side
	WIDGETS(Label, m_zizhiLabel, 2);
	WIDGETS(Sprite, m_starSprite, 6);
	WIDGETS(Sprite, m_petTypeSprite, 2);
	WIDGETS(Sprite, m_zhandouliSprite, 2);
	PetRef m_pet;
	PetData m_sides[kSides];
	Material m_material;
	int64_t m_coins = 0;
};
