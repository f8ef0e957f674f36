/*
 * Asks for the hero's skills and keeps their levels up to date. The server sends just ids and
 * levels; the remaining details come from SkillMgr's tables, and the joined record goes into
 * Heroes().skills. Handlers store first and then tell whatever shows skills: the battle menu, the
 * hero window, the improvement hints and the fight power's store.
 */
#include "net/hero/Skills.h"
#include "control/kit/Follow.h"
#include "data/Lists.h"
#include "data/SkillMgr.h"
#include "data/stores/CBattleNumAni.h"
#include "data/stores/CHero.h"
#include "gameUI/battle/fight/BattleLayer.h"
#include "gameUI/hero/character/HeroLayer.h"
#include "gameUI/hero/character/HeroSkillUpPage.h"
#include "gameUI/main/improve/CheckImproveMgr.h"
#include "gameUI/main/layer/GameLayer.h"
#include "net/Common.h"
#include "net/Replies.h"
#include "shell/MsgDealMgr.h"
#include "shell/link/Request.h"

namespace MsgDealMgr {

// ---- Requests

void QueryHeroSkill() { QueryMsgHeader(Msg::kSkillList); }
void QuerySkillDesc(int skillId) { Request(Msg::kSkillDesc).Word(skillId).Send(); }
void QueryLearnHeroSkill(int skillId) { Request(Msg::kLearnSkill).Word(skillId).Send(); }
void QueryUpdateSkill(int skillId, int part) { Request(Msg::kSkillPart).Word(skillId).Byte(part).Send(); }

// ---- Replies

// One that the tables lack isn't kept.
static void KeepSkill(int id, int level) {
	const SkillMgr& rules = *SkillMgr::GetInstance();
	const SkillDetail* known = rules.getSkillById(id);
	if (!known) return;
	// A copy, so the level is set on it and the table's record isn't touched directly; the copy
	// then goes both to SkillMgr and to the hero's list.
	SkillDetail skill = *known;
	skill.level = level;
	rules.UpdateSkill(skill);
	ReplaceOrAppend(&SkillDetail::id, id, Heroes().skills, skill);
}

void DealMsgHeroSkillList(qov_Stream& body) {
	// Merges rather than replaces: a skill held already but absent from this message stays in the
	// list.
	ReadList(body, body.ReadByte(), [&](int) {
		const int id = body.ReadWord(), level = body.ReadWord();
		KeepSkill(id, level);
	});
	if (BattleLayer* battle = FindWindow<BattleLayer>()) battle->updateMenuHeroSkills();
	OwnChanged(Own::kSteps);
}

void DealMsgUpdateSkill(qov_Stream& body, int& skillId, int& level) {
	skillId = body.ReadWord();
	level = body.ReadWord();
	// A skill already held only changes its level in place; a new one has to be built from the
	// tables. The two out parameters are filled even if the tables lack the id, so the caller can
	// go on with them.
	if (SkillDetail* learnt = Heroes().GetSkillDetailById(skillId))
		learnt->level = level;
	else
		KeepSkill(skillId, level);
	CheckImproveMgr::getInstance()->CheckImproveItemByIdx(Improvement::kRaiseSkill);
}

static void DealSkillUpdate(qov_Stream& body) {
	int skillId = 0, level = 0;
	DealMsgUpdateSkill(body, skillId, level);
	PowerStore().skill.Came();
	GameLayer* layer = GameLayer::Current();
	// Level 1 means just learnt, which earns the animation, but not while the hero himself is at
	// level 1 or a battle is open.
	if (layer && level == 1 && MyHero().level != 1 && !IsWindowOpen<BattleLayer>()) layer->GetSkillAni(skillId);
	if (HeroLayer* window = FindWindow<HeroLayer>()) window->UpdateSkillLayer(skillId, level);
}

static void DealSkillDesc(qov_Stream& body) {
	// Read in a statement of its own, because C++ doesn't fix the order in which a call's
	// arguments are evaluated and the id comes first in the body.
	int skillId = body.ReadWord();
	SkillMgr::GetInstance()->SetSkillDescBySkillId(skillId, body.ReadString());
}

void DealMsgLearnSkill(qov_Stream& body) {
	if (ReadResultAndTip(body) == Result::kFailed) PowerStore().skill.Came(); // else the new level comes by itself
}

static void DealSkillPart(qov_Stream& body) {
	if (body.ReadByte() != 1) return;
	// Declarators are evaluated from left to right, so this follows the order of the body.
	int cost1 = int(body.ReadUInt()), cost2 = int(body.ReadUInt()), level = body.ReadByte();
	if (auto* page = FindChild<HeroSkillUpPage>(FindWindow<HeroLayer>(), HeroSkillUpPage::kTag)) page->UpdateSkillPartInfo(cost1, cost2, level, level);
}

static const Replies kSkills{
	{Msg::kSkillList, DealMsgHeroSkillList},
	{Msg::kSkillUpdate, DealSkillUpdate},
	{Msg::kSkillDesc, DealSkillDesc},
	{Msg::kLearnSkill, DealMsgLearnSkill},
	{Msg::kSkillPart, DealSkillPart},
};

}
