/*
 * Keeps, per kind of improvement, the last thing found in the menu store's map, and turns the main
 * menu's button on while at least one kind with a text has a find. Checks come from the table
 * behind RowOf: Run calls one and stores its result, then RefreshButton reads the stored results
 * without searching again. Skill upgrades take their own path, because they also record in
 * checkedSkills how far the search came. Kinds without a check, such as medals and skills to
 * learn, are filled in by other methods here.
 */
#include "gameUI/main/improve/CheckImproveMgr.h"
#include "data/SkillMgr.h"
#include "data/stores/CHero.h"
#include "data/stores/CMainMenu.h"
#include "data/tables/DataConsts.h"
#include "gameUI/hero/forge/DuanZaoLayer.h"
#include "gameUI/main/improve/ImproveDialog.h"
#include "gameUI/main/layer/MountsWindow.h"
#include "gameUI/main/menu/GameMenu.h"
#include "gameUI/pet/stance/PetStanceLayer.h"
#include "gameUI/pet/window/PetLayer.h"

using namespace Improvement;

// The first access to a kind creates its entry as kNothing, so a kind never checked reads as not
// found. The reference points into the store, so assigning to it saves the result.
static int& Slot(Kind kind) { return MenuStore().improvements.try_emplace(RowOf(kind).slot, kNothing).first->second; }
static int SkillCount() { return int(SkillMgr::GetInstance()->GetSkillInfo(MyHero().professional).size()); }

int CheckImproveMgr::Found(Kind kind) const { return Slot(kind); }
bool CheckImproveMgr::IsListed(Kind kind) const { return RowOf(kind).text != kNoText && Found(kind) != kNothing; }

// ---- Checks

void CheckImproveMgr::Run(Kind kind) {
	const Row& row = RowOf(kind);
	// A closed gate wipes an earlier find. The old value goes into the check because some checks
	// hand it back when they have nothing to judge.
	if (row.check) Slot(kind) = IsOpen(row.gate) ? row.check(Slot(kind)) : kNothing;
}

void CheckImproveMgr::CheckImproveItemByIdx(int kind) {
	if (kind == kRaiseSkill && IsOpen(RowOf(kRaiseSkill).gate)) UpgradeHeroSkill();
	// Kinds outside the range run no check but still refresh the button and the dialog.
	if (kind > kRaiseSkill && kind < kKinds) Run(Kind(kind));
	RefreshButton();
	if (ImproveDialog* dialog = FindWindow<ImproveDialog>()) dialog->LoadImproveDialog();
}

void CheckImproveMgr::CheckAllImproveItem() {
	MenuStore().checkedSkills = 0;
	if (IsWindowOpen<DuanZaoLayer>() || IsWindowOpen<PetLayer>() || IsWindowOpen<PetStanceLayer>() || IsWindowOpen<MountsWindow>()) return;
	HeroSkill();
	for (int kind = kInlayEquip; kind < kKinds; ++kind) Run(Kind(kind));
	RefreshButton();
}

void CheckImproveMgr::RefreshButton() {
	bool isAny = false;
	for (int kind = 0; kind < kKinds; ++kind) isAny |= IsListed(Kind(kind));
	SwitchButton(isAny);
}

void CheckImproveMgr::SwitchButton(bool on) {
	if (GameMenu* menu = FindWindow<GameMenu>()) menu->TurnOnPromoteButton(on);
}

// ---- Medals

void CheckImproveMgr::UpdateMedal() {
	Slot(kMedal) = FindMedal();
	if (!Heroes().medals.empty()) CheckImproveItemByIdx(kMedal);
}

void CheckImproveMgr::RemoveMedal(int index) {
	const std::vector<MedalInfo>& medals = Heroes().medals;
	if (index < 0 || index >= int(medals.size())) return;
	if (medals[size_t(index)].id == Slot(kMedal)) Slot(kMedal) = kNothing;
	CheckImproveItemByIdx(kMedal);
}

// ---- The hero's skills

void CheckImproveMgr::HeroSkill() {
	if (IsOpen(RowOf(kRaiseSkill).gate))
		UpgradeHeroSkill();
	else
		Slot(kRaiseSkill) = Slot(kLearnSkill) = kNothing;
}

void CheckImproveMgr::UpgradeHeroSkill() {
	const int found = Slot(kRaiseSkill) = RowOf(kRaiseSkill).check(kNothing);
	// Holds the place of the skill found, or the full count after a fruitless search: place 3
	// gives 3, none among 8 gives 8. _GetSkillUpInfo stores nothing once the count is reached.
	MenuStore().checkedSkills = found == kNothing ? SkillCount() : found;
}

void CheckImproveMgr::_ReadSkillLearnInfo(int skillId, int level) {
	const SkillLevelUpInfo* cost = DataConsts::GetInstance()->GetSkillLevelUpInfo(skillId, level);
	const SkillDetail* skill = SkillMgr::GetInstance()->getSkillById(skillId);
	if (cost && skill) _GetSkillLearnInfo(cost->skillPoint, cost->coin, skill->learnLevel);
}

void CheckImproveMgr::_ReadSkillUpInfo(int skillId, int level) {
	const SkillMgr& skills = *SkillMgr::GetInstance();
	const SkillLevelUpInfo* cost = DataConsts::GetInstance()->GetSkillLevelUpInfo(skillId, level);
	const SkillDetail* skill = skills.getSkillById(skillId);
	if (cost && skill) _GetSkillUpInfo(cost->skillPoint, cost->coin, skills.SkillUpNeedHeroLevel(skillId, skill->level));
}

void CheckImproveMgr::_GetSkillLearnInfo(int potential, int money, int heroLevel) {
	// Zero differs from kNothing (-1), so it counts as found.
	if (CanPaySkill(potential, money, heroLevel)) Slot(kLearnSkill) = 0;
}

void CheckImproveMgr::_GetSkillUpInfo(int potential, int money, int heroLevel) {
	if (CanPaySkill(potential, money, heroLevel) && MenuStore().checkedSkills < SkillCount()) Slot(kRaiseSkill) = MenuStore().checkedSkills;
}
