#pragma once
#include "engine/Singleton.h"
#include <optional>
#include <string>
#include <vector>

struct SkillDetail;

// A place of the hero's skill page.
struct HeroSkillSlot { // tolua_export
	int skillId = 0; // tolua_export
	int openLevel = 0; // of the hero // tolua_export
}; // tolua_export

// The numbers that scripts put into a skill's description.
struct SkillDescFormulaData { // tolua_export
	int count = 0; // tolua_export
	int step = 0; // tolua_export
	double rate = 0; // tolua_export
	float value = 0; // tolua_export
	float factor = 0; // tolua_export
	double secondRate = 0; // tolua_export
	float base = 0; // tolua_export
	int mode = 0; // tolua_export
	int spare = 0; // tolua_export
}; // tolua_export

// Costs, targets and power of skills.
class SkillMgr : public Singleton<SkillMgr> { // tolua_export
public:
	static SkillMgr* GetInstance() { return Singleton::GetInstance(); } // tolua_export as getInstance
	static void FreeInstance() { Singleton::FreeInstance(); } // tolua_export as freeInstance

	SkillDetail* getSkillById(int id) const; // of the configuration; null // tolua_export

	// ---- Descriptions are asked from the server once
	void QuerySkillDescBySkillId(int id) const; // tolua_export
	void SetSkillDescBySkillId(int id, const std::string& text) const; // tolua_export

	// ---- Costs and targets
	void UpdateSkill(SkillDetail& skill) const; // those of a learnt skill at its level; asks for its description, too // tolua_export
	void GetSkillManaAndTarNum(int id, int level, int& mana, int& targets) const; // in battle: other numbers than above // tolua_export
	int GetSkillTargetById(int id) const; // 1 or 0 // tolua_export

	// ---- Learning
	int GetSkillJie(int id) const; // its tier, 1 to 4 // tolua_export
	int GetLearnLevelById(int id) const; // 0 // tolua_export
	int GetRealSkillLevel(int id, int level) const; // tolua_export
	void GetSkillNextLevelConsume(int id, int level, int& cost, int& secondCost, int& heroLevel) const; // leaves them alone when there is none // tolua_export
	int SkillUpNeedHeroLevel(int id, int level) const; // 0 // tolua_export
	const std::vector<HeroSkillSlot>& GetSkillInfo(int profession) const; // empty for an unknown one
	std::optional<std::vector<HeroSkillSlot>> GetSkillInfo(int profession, int& count) const; // for scripts; the count is always 7 // tolua_export
	bool IsPetBookSkill(int id) const; // tolua_export

	// ---- Fight power
	int GetSkillPowerByIdAndLv(int id, int level) const; // tolua_export
	double GetZhanDouLiByType(int kind, double value) const; // of an attribute // tolua_export

	SkillDescFormulaData getSkillDescFormulaDataWithId(int id, bool single) const; // tolua_export
}; // tolua_export
