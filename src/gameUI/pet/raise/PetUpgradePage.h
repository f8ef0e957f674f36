#pragma once
#include "control/LayerEx.h"
#include "control/kit/Items.h"
#include "data/MyPets.h"

// What an upgrade, an evolution or an illusion has brought. Each group is the fight power and four attributes.
struct PetGrowth {
	int before[5] = {}, after[5] = {}, gain[5] = {};
	int pos = 0;
	int newSkill = 0;

	bool IsWorthShowing() const { return gain[0] != 0; }
};

// The same for a bloodline.
struct BloodlineGrowth {
	struct State {
		int level = 0, step = 0;
		int values[4] = {};
	};
	int pos = 0, bloodline = 0;
	State before, after;
};

// A panel over the pet window with two faces: one raises the selected pet's level, the other celebrates a success.
class PetUpgradePage : public LayerEx {
public:
	static constexpr int kTag = -6; // in the pet window
	enum Success {
		kUpgraded, // afterwards the first face is there again
		kEvolved,
		kTransformed
	};

	static PetUpgradePage* create();
	bool init() override;
	static PetUpgradePage* Open(); // a new one in the pet window; null without that

	void UpdateLayerInfo(const PetData& pet);
	void SetNextPower(int64_t power);

	void OprSuccessCallBack(Success success, const PetGrowth& growth);
	void OprSuccessCallBack(const BloodlineGrowth& growth);

private:
	void OnClickMenu(int button);
	void Upgrade();

	// In PetUpgradeSuccess.cpp.
	void ShowSuccess(const char* title, engine::Node* content, bool returns);
	void updateJinhuaSucPop(const PetData& pet, int newSkill);
	void ShowBloodlinePoints(const PetData& pet, const BloodlineGrowth& growth);
	void ShowBloodlineValues(const BloodlineGrowth& growth);

	static constexpr int kFirstSkillButton = 110, kSkillButtons = 3; // of slots 1 to 3, after an evolution
	WIDGET(Menu, shengjiMenu);
	WIDGET(Menu, JinhuaMenu);
	WIDGET(Menu, XueMaiMenu);
	WIDGET(Node, petshengjiNode);
	WIDGET(Node, SuccessMainNode);
	WIDGET(Node, EvoNode);
	WIDGET(Node, TransAndUpgradeNode);
	WIDGET(Node, XueMaiNode);
	WIDGETS(Label, m_label, kSkillButtons);
	WIDGETS(Label, m_petName, 2);
	engine::RefPtr<engine::Sprite> m_tick; // shown: ingots make up for missing material
	engine::RefPtr<engine::SpriteFrame> m_plainCaption; // of the power, as the layout has it
	PetRef m_pet; // of the first face
	PetRef m_grown; // of the second
	Material m_material;
	bool m_returns = false;
};
