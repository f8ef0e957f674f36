#pragma once
#include "engine/Singleton.h"
#include "gameUI/main/improve/Improvements.h"

// Knows what the player could improve right now (Improvements.h), and lights the main menu's button while there is anything.
class CheckImproveMgr : public Singleton<CheckImproveMgr> { // tolua_export
public:
	static CheckImproveMgr* getInstance() { return GetInstance(); } // tolua_export
	static CheckImproveMgr* getInstanceCpy() { return HasInstance() ? GetInstance() : nullptr; } // tolua_export
	static void freeInstance() { FreeInstance(); } // tolua_export

	int Found(Improvement::Kind kind) const;
	bool IsListed(Improvement::Kind kind) const;

	// ---- These also refresh the button.
	void CheckImproveItemByIdx(int kind); // an Improvement::Kind; and the open dialog // tolua_export
	void CheckAllImproveItem(); // but upgrades and medals; not while the player is at work in their windows // tolua_export
	void UpdateMedal(); // tolua_export
	void RemoveMedal(int index); // tolua_export
	void ShowImproveMenu() { SwitchButton(true); } // tolua_export
	void HideImproveMenu() { SwitchButton(false); } // tolua_export
	void RefreshButton(); // by what was found before

	// ---- For scripts: one check alone
	void HeroSkill(); // tolua_export
	void LearnHeroSkill() {} // tolua_export
	void UpgradeHeroSkill(); // whatever the hero's level // tolua_export
	void UpgradeEquip() { Run(Improvement::kUpgradeEquip); } // tolua_export
	void XiangqianEquip() { Run(Improvement::kInlayEquip); } // tolua_export
	void StrengthEquip() { Run(Improvement::kStrengthenEquip); } // tolua_export
	void LearnPetSkill() { Run(Improvement::kLearnPetSkill); } // tolua_export
	void UpgradePetSkill() { Run(Improvement::kRaisePetSkill); } // tolua_export
	void StrengthKaijia() { Run(Improvement::kPetArmour); } // tolua_export
	void TransformHorse() { Run(Improvement::kAdvanceMount); } // tolua_export
	void StrengthHorse() { Run(Improvement::kStrengthenMount); } // tolua_export
	void UpgradePet() { Run(Improvement::kPetLevel); } // tolua_export
	void EnfightPet() { Run(Improvement::kFightingPet); } // tolua_export
	void EvolutePet() { Run(Improvement::kEvolvePet); } // tolua_export

	// ---- For scripts: a skill counts as found when the hero can pay for it.
	void _ReadSkillLearnInfo(int skillId, int level); // tolua_export
	void _ReadSkillUpInfo(int skillId, int level); // tolua_export
	void _GetSkillLearnInfo(int potential, int money, int heroLevel); // tolua_export
	void _GetSkillUpInfo(int potential, int money, int heroLevel); // tolua_export

private:
	void Run(Improvement::Kind kind);
	static void SwitchButton(bool on);
}; // tolua_export
