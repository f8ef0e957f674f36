/*
 * Fills the tables of skills, their levels, unit hits, skill actions and buffs, and answers the
 * DataConsts lookups in them. The loaders return at once when their table has rows, while
 * FillBuffs starts afresh at each call. The .dat readers take the fields in the order in which
 * they are stored, so the order of the reads is the file format. No getter here loads anything:
 * before its loader has run, a table looks as if it knew no id.
 */
#include "data/Texts.h"
#include "data/tables/DataConsts.h"
#include "data/tables/DataFile.h"
#include "data/tables/Tables.h"
#include "engine/platform/Files.h"
#include "shell/helpers/StringHelper.h"

void LoadSkills(Tables& tables) {
	if (!tables.skills.IsEmpty()) return;
	DataFile file("skill_detail.dat");
	// The word at the head of the file is read before Rows starts on the first row.
	file.Rows(file.Word(), [&] {
		SkillDetail skill;
		skill.id = file.Word();
		skill.name = file.Text();
		skill.learnLevel = file.Byte();
		skill.learnProf = file.Byte();
		skill.fraze = file.Byte();
		skill.desc = file.Text();
		tables.skills.Add(skill.id, std::move(skill));
	});
}

void LoadSkillLevels(Tables& tables) {
	if (!tables.skillLevels.IsEmpty()) return;
	DataFile file("skill_levelup.dat");
	file.Rows(file.Word(), [&] {
		SkillLevelUpInfo info;
		info.skillId = file.Word();
		info.level = file.Byte();
		info.skillPoint = file.UInt();
		info.coin = file.UInt();
		// Skill and level share one key: skill 5 at level 3 becomes 5 * 2^32 + 3 = 21474836483.
		// GetSkillLevelUpInfo must build its key the same way.
		tables.skillLevels.Add(LevelId(info.skillId, info.level), info);
	});
}

static void ReadHit(DataFile& file, Table<UnitHitData>& hits) {
	UnitHitData hit;
	hit.id = file.UInt();
	// The first point read goes to points[0], the second to points[3], the third to points[2] and
	// the fourth to points[1].
	for (int point : {0, 3, 2, 1}) hit.points[point] = file.FloatPoint(); // the file's order
	hits.Add(hit.id, hit);
}

void LoadHits(Tables& tables) {
	if (!tables.heroHits.IsEmpty()) return;
	// Hero hits are filled last and decide whether the work is done. A run that got only as far as
	// the monsters is repeated, and without this Clear their rows would be added a second time.
	tables.monsterHits.Clear();
	DataFile monsters("hit_monster.dat");
	if (!monsters) return;
	monsters.Rows(monsters.UInt(), [&] { ReadHit(monsters, tables.monsterHits); });
	for (const char* name : {"hit_m_z.dat", "hit_f_z.dat", "hit_m_f.dat", "hit_f_f.dat", "hit_m_c.dat", "hit_f_c.dat"}) {
		DataFile hero(name);
		// One record is taken from each file. It is found by the id inside the record, not by the
		// file's place in the list.
		hero.Rows(1, [&] { ReadHit(hero, tables.heroHits); });
	}
}

void LoadSkillActions(Tables& tables) {
	if (!tables.skillActions.IsEmpty()) return;
	engine::PropertyList skills = engine::PropertyList::load("ConfigData/BattleSkillXML.xml");
	for (const auto& [id, entry] : skills.entries()) {
		// This entry is no skill; without the check it would be added as a row too.
		if (id == "EndKey") continue;
		// A column that the entry lacks counts as 0, so a short entry yields false flags and zero
		// offsets instead of reading past the end.
		auto column = [&values = entry.items()](size_t i) { return i < values.size() ? StringHelper::StrToInt(values[i].text()) : 0; };
		SkillActionParam action;
		action.skillId = StringHelper::StrToInt(id);
		action.moveKind = column(0);
		action.actionCode = column(1);
		action.damageStep = column(2);
		action.hitStep = column(3);
		action.frameMs = column(4);
		action.ghost = column(5) == 1;
		// Stored in thousandths: 1500 becomes 1.5. Dividing by 1000.0 rather than 1000 keeps the
		// fraction.
		action.ghostValue = float(column(6) / 1000.0);
		action.moveTime = float(column(7) / 1000.0);
		action.aimPoint = column(8);
		action.launchOffset = {float(column(9)), float(column(10))};
		action.destOffset = {float(column(11)), float(column(12))};
		action.preEffect = column(13) == 1;
		action.flies = column(14) == 1;
		tables.skillActions.Add(action.skillId, action);
	}
}

void FillBuffs(Tables& tables) {
	static const struct {
		int id, name, desc;
	} kBuffs[] = {{29, 28243, 28249}, {30, 28244, 28250}, {31, 28248, 28254}, {1001, 28245, 28251}, {1002, 28246, 28252}, {1003, 28247, 28253}};
	// Add lets the first row of an id win, so without Clear a second call would still find the old
	// texts.
	tables.buffs.Clear();
	for (const auto& buff : kBuffs) tables.buffs.Add(buff.id, {buff.id, Str(buff.name), Str(buff.desc)});
}

// The pointer leads into the table's vector: adding rows or clearing the table makes it invalid.
SkillDetail* DataConsts::GetSkillDetail(int skillId) const { return m_tables->skills.Find(skillId); }
const std::vector<SkillDetail>& DataConsts::GetSkillDetailList() const { return m_tables->skills.Rows(); }
const SkillLevelUpInfo* DataConsts::GetSkillLevelUpInfo(int skillId, int level) const { return m_tables->skillLevels.Find(LevelId(skillId, level)); }
const std::vector<SkillLevelUpInfo>& DataConsts::GetSkillLevelUpInfoList() const { return m_tables->skillLevels.Rows(); }
const UnitHitData* DataConsts::GetMonsterHitById(int monsterId) const { return m_tables->monsterHits.Find(monsterId); }
const UnitHitData* DataConsts::GetHeroHitByIdx(int index) const { return m_tables->heroHits.Find(index); }
const SkillActionParam* DataConsts::GetSkillActionParam(int skillId) const { return m_tables->skillActions.Find(skillId); }
// An unknown id gives a default row here, not null as in the lookups above.
const BT_Buff& DataConsts::GetBuffInfoById(int buffId) const { return m_tables->buffs.Get(buffId); }
