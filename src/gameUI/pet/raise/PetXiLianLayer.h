#pragma once
#include "control/kit/Items.h"
#include "gameUI/pet/raise/PetPairPage.h"
#include <optional>

class qov_Stream;

// Refining: for the sub pet and some items, the main pet gets two new skills for its slots 1 and 2, which the player keeps or not.
class PetXiLianLayer : public PetPairPage {
public:
	static PetXiLianLayer* create();
	bool init() override;

	void DealJiChengInfo(qov_Stream& body); // behind the operation

private:
	static constexpr int kSkills = 2;

	void updataUiInfo() override;
	void updateZhuPetInfo(const PetData* pet);
	void updateMateriNum();
	void CountMaterial(); // anew
	void ShowSkill(int button, int skill, const std::string& name);
	void ShowSaveChoose(bool isPending);
	void DealRefined(qov_Stream& body);
	void DealDecided();

	bool MayTouch(const PetData& pet) const override;
	void Refine();
	void ShowHelp();
	void ShowOldSkill(int button);
	void ShowNewSkill(int button);
	void Decide(int button);

	WIDGET(Menu, m_jichengMenu);
	WIDGETS(Label, m_nameLabel, 2); // of the main pet, before and after
	WIDGETS(Label, m_desLabel, 2); // while there is none
	WIDGET(Node, m_needbg);
	WIDGET(Node, m_needlab);
	Material m_material;
	std::optional<PetData> m_refined; // the main pet as it was at the request: the list is renumbered before the choice is made
	int m_newSkills[kSkills] = {};
	bool m_isPending = false; // keep or discard
};
