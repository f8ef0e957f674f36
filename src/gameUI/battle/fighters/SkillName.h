#pragma once

class BattleUnitNode;

// A skill announces itself with its name, in one of three styles. Answers in how many seconds it begins.
float ShowSkillName(BattleUnitNode& caster, int skill, bool isLaterPart);
