#pragma once
#include "control/kit/Items.h"
#include "engine/NineSlice.h"
#include "gameUI/pet/window/PetListPage.h"

// Illusion: the selected pet becomes another kind, for up to three other pets and some items.
class PetTransformPage : public PetListPage {
public:
	static constexpr int kTag = -7; // in the pet window
	static PetTransformPage* create();
	bool init() override;

	void LoadPetList() override; // starts over, with the first pet
	void UpdateIllusionInfo(int pos, int formAptitude, int formPower, int item, int count, const std::string& formName); // only that of the selected pet

private:
	static constexpr int kSlots = 3;
	struct Side {
		int kind, aptitude, power;
		std::string name;
	};
	void OnTouchPetList(int row) override;
	void AskForInfo();
	void ClearLayerInfo();
	void ShowSide(int side, const Side& shown, const PetData& pet);
	void ShowMaterials();

	void ChoosePet(int button);
	void PetSelCallBack(int, const PetData& pet);
	void ShowItem();
	void Transform();
	bool HasAllPets();
	void PetHuanHuaSendMsg();
	void PetHuanHuaCancell() {}

	WIDGET(Menu, m_jinhuaMenu);
	WIDGETS(Label, m_shuziLabel, 5);
	WIDGETS(Label, m_nameLabel, 6);
	WIDGET(Sprite, m_leixingZuo); // logos
	WIDGET(Sprite, m_leixingYou);
	WIDGET(Sprite, m_zhandouli_left);
	WIDGET(Sprite, m_zhandouli_right);
	WIDGETS(Sprite, m_ljiahao, kSlots);
	WIDGETS(NineSlice, m_headSprite, 2);

	bool m_hasInfo = false; // of the selected pet
	Material m_cost;
	int m_needed = 0; // pets
	std::vector<PetRef> m_materials;
	int m_slot = 0; // that the open popup picks for
	PetRef m_asked; // whom the open popup or question is about
};
