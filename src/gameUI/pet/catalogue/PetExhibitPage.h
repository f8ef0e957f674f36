#pragma once
#include "control/LayerEx.h"
#include "data/records/Pet.h"

// The kinds of one quality, what the selected one can become, and where to get it.
class PetExhibitPage : public LayerEx {
public:
	static PetExhibitPage* create();
	bool init() override;
	static PetData GrownUp(const PetData& kind); // as the catalogue shows it

	void ReloadPetList(const std::vector<PetData>& kinds, int quality); // once

private:
	static constexpr int kPlaces = 12;
	const PetData* Selected() const { return m_selected < m_pets.size() ? &m_pets[m_selected] : nullptr; }
	void ShowPlace(int place);
	void ShowSources(int quality);
	void UpdateStateInfo();

	void SelectPet(int button);
	void callTransformDesert(); // its illusion
	void GoToSource(int button);

	WIDGET(Menu, m_layerMenu);
	WIDGETS(Label, nameLabel, kPlaces);
	WIDGET(Label, petnameLabel);
	WIDGET(Label, zizhiLabel);
	WIDGET(Label, levelLabel);
	WIDGET(Label, defLabel);
	WIDGET(Label, adLabel);
	WIDGET(Label, apLabel);
	WIDGET(Label, hpLabel);
	WIDGET(Label, speedLabel);
	WIDGETS(Sprite, starSpr, 3);
	WIDGET(Sprite, m_yanseSprite);
	WIDGET(Node, fightpowerPos);
	WIDGET(Node, petpos);
	WIDGET(Node, shangSpr); // beside the three sources
	WIDGET(Node, copySpr);
	WIDGET(Node, transformSpr);
	std::vector<PetData> m_pets;
	size_t m_selected = 0;
};
