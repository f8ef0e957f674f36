/*
 * Turns battle messages into plain structures and shows nothing itself. The fields carry no names
 * or lengths, so the order of the reads is the format: a read that is dropped, added or moved
 * shifts everything behind it, which is why some values are read and thrown away. Small readers
 * for identity, health and hits are combined into those for fighters and actions, and these into
 * ReadLineUp and ReadBattleRound. ParseRewards alone works on text instead of a message.
 */
#include "net/battle/BattleReaders.h"
#include "data/Fields.h"
#include "net/Common.h"
#include "net/Replies.h"
#include <algorithm>

using Record = BattleActionData;

static constexpr int kSkillInParts = 9; // each of its blows is a record of its own

// Only 1 counts as set; the landed bytes further down take any value but 0.
static bool ReadFlag(qov_Stream& body) { return body.ReadByte() == 1; }

// Reads a list that is led by its count in one byte.
template <class T> static std::vector<T> ReadAll(qov_Stream& body, T (*read)(qov_Stream&)) {
	std::vector<T> all;
	ReadList(body, body.ReadByte(), [&](int) { all.push_back(read(body)); });
	return all;
}

// ---- Fighters

static void ReadNameAndLevel(qov_Stream& body, BattleUnitData& unit) {
	unit.m_name = body.ReadString();
	unit.m_level = body.ReadByte();
}

static void ReadIdentity(qov_Stream& body, BattleUnitData& unit) {
	unit.m_slot = body.ReadByte();
	unit.m_id = ReadNumber(body);
	unit.m_scale = ReadNumber(body);
	ReadNameAndLevel(body, unit);
}

static void ReadProfession(qov_Stream& body, BattleUnitData& unit) {
	unit.m_profession = body.ReadByte();
	unit.m_sex = body.ReadByte();
	unit.m_heroExtra = body.ReadByte();
}

static void ReadHp(qov_Stream& body, BattleUnitData& unit) {
	unit.m_maxHp = ReadNumber(body);
	unit.m_hp = ReadNumber(body);
}

static void ReadHpAndAnger(qov_Stream& body, BattleUnitData& unit) {
	ReadHp(body, unit);
	unit.m_maxAnger = ReadNumber(body);
	unit.m_anger = ReadNumber(body);
}

// Of those who are called or summoned, and of holy beasts.
static void ReadShortIdentity(qov_Stream& body, BattleUnitData& unit) {
	unit.m_slot = body.ReadByte();
	unit.m_id = ReadNumber(body);
	ReadNameAndLevel(body, unit);
}

static BattleUnitData ReadHolyBeast(qov_Stream& body) {
	BattleUnitData unit;
	ReadShortIdentity(body, unit);
	body.ReadByte();
	unit.m_scale = ReadNumber(body);
	return unit;
}

static int ReadPetSkill(qov_Stream& body) {
	const int skill = body.ReadByte();
	body.ReadByte();
	return skill;
}

// The fields behind the identity depend on the kind. A kind without a case here is taken to end
// with its identity.
static BattleUnitData ReadFighter(qov_Stream& body) {
	BattleUnitData unit;
	unit.m_kind = body.ReadByte();
	ReadIdentity(body, unit);
	switch (unit.m_kind) {
	case BattleUnitData::kMonster:
		ReadHp(body, unit);
		unit.m_hidden = ReadFlag(body);
		body.ReadByte();
		unit.m_buffMask = body.ReadULongInt();
		unit.m_quality = body.ReadByte();
		break;
	case BattleUnitData::kHero:
		unit.m_speedLimit = body.ReadByte();
		unit.m_fixedSpeed = body.ReadByte();
		ReadProfession(body, unit);
		unit.m_appearance = body.ReadByte();
		ReadHpAndAnger(body, unit);
		unit.m_buffMask = body.ReadULongInt();
		break;
	case BattleUnitData::kPet:
		ReadHpAndAnger(body, unit);
		unit.m_buffMask = body.ReadULongInt();
		unit.m_owner = body.ReadByte();
		unit.m_quality = body.ReadByte();
		unit.m_skills = ReadAll(body, ReadPetSkill);
		break;
	}
	return unit;
}

// Those who join later have a shorter layout than ReadFighter's: a monster has no hidden flag, a
// hero no speed or appearance bytes, and a pet's owner is skipped and its skills are absent. The
// two readers can't be merged.
static BattleUnitData ReadJoiner(qov_Stream& body) {
	BattleUnitData unit;
	unit.m_kind = body.ReadByte();
	// A kind beyond kPet has nothing but its kind byte, unlike in ReadFighter, where the identity
	// follows in any case.
	if (unit.m_kind <= BattleUnitData::kPet) ReadIdentity(body, unit);
	switch (unit.m_kind) {
	case BattleUnitData::kMonster:
		ReadHp(body, unit);
		body.ReadByte();
		unit.m_buffMask = body.ReadULongInt();
		unit.m_quality = body.ReadByte();
		break;
	case BattleUnitData::kHero:
		ReadProfession(body, unit);
		ReadHpAndAnger(body, unit);
		unit.m_buffMask = body.ReadULongInt();
		break;
	case BattleUnitData::kPet:
		ReadHpAndAnger(body, unit);
		unit.m_buffMask = body.ReadULongInt();
		body.ReadByte();
		unit.m_quality = body.ReadByte();
		break;
	}
	return unit;
}

// Here the scale comes behind the health, not within the identity.
static BattleUnitData ReadCalled(qov_Stream& body) {
	BattleUnitData unit;
	unit.m_kind = body.ReadByte();
	ReadShortIdentity(body, unit);
	ReadHp(body, unit);
	unit.m_scale = ReadNumber(body);
	body.ReadString();
	return unit;
}

// Filters only after the whole list is read, since the bytes of an unknown fighter must be
// consumed before the next one can be found.
static std::vector<BattleUnitData> OfKnownKinds(std::vector<BattleUnitData> units) {
	units.erase(std::remove_if(units.begin(), units.end(), [](const BattleUnitData& unit) { return unit.m_kind > BattleUnitData::kPet; }), units.end());
	return units;
}

// ---- The start

void ReadBattleParams(qov_Stream& body, BattleParams& params) {
	body.ReadUInt();
	const int type = body.ReadByte();
	const bool isAuto = ReadFlag(body);
	const bool isLocked = ReadFlag(body);
	const int selectSeconds = body.ReadByte();
	const int runAwayFlag = body.ReadByte();
	const int maxRounds = body.ReadWord();
	const int startRound = body.ReadWord();
	// The order differs from the message: the start round is read last but passed before the
	// limit.
	params.SetBattleType(type, isAuto, isLocked, selectSeconds, startRound, maxRounds, runAwayFlag);
}

static int ReadId(qov_Stream& body) { return body.ReadWord(); }

BattleLineUp ReadLineUp(qov_Stream& body) {
	BattleLineUp lineUp;
	lineUp.beasts = ReadAll(body, ReadHolyBeast);
	lineUp.fighters = OfKnownKinds(ReadAll(body, ReadFighter));
	lineUp.title = body.ReadString();
	lineUp.bossBuffs = ReadAll(body, ReadId);
	return lineUp;
}

// ---- Hits

static void ReadBlow(qov_Stream& body, BattleHit& hit) {
	hit.isCritical = ReadFlag(body);
	hit.damage = ReadNumber(body);
	hit.reviveHp = ReadNumber(body);
	hit.isBlocked = ReadFlag(body);
	hit.isReflected = ReadFlag(body);
	hit.reflectDamage = ReadNumber(body);
	hit.reflectReviveHp = ReadNumber(body);
}

// Whether it has landed.
static bool ReadAnswer(qov_Stream& body, std::vector<BattleHit>& hits) {
	// A dodged strike is added as well, with no fields behind its landed byte, so the list holds
	// one hit for each answer.
	BattleHit& hit = hits.emplace_back();
	hit.landed = body.ReadByte() != 0;
	if (hit.landed) ReadBlow(body, hit);
	return hit.landed;
}

// When the follow-up is dodged, the hit before it bears its mark.
static bool ReadCombo(qov_Stream& body, std::vector<BattleHit>& hits) {
	if (!ReadFlag(body)) return false;
	const bool landed = ReadAnswer(body, hits);
	// The list must already hold the hit that the combo follows. With one hit before, a landed
	// follow-up makes two and marks index 2 - 1 = 1, itself; a dodged one marks index 2 - 2 = 0,
	// the hit before it.
	hits[hits.size() - (landed ? 1 : 2)].isCombo = true;
	return landed;
}

static void ReadCounterAttack(qov_Stream& body, std::vector<BattleHit>& hits) {
	if (ReadAnswer(body, hits)) ReadCombo(body, hits);
}

void ReadStrikeChain(qov_Stream& body, std::vector<BattleHit>& hits) {
	enum FollowUp {
		kCounter = 1,
		kCombo
	};
	// A dodge ends the chain, and nothing more is read. Otherwise the countered flag and the kind
	// of follow-up come next. The longest chain has four hits: the strike, its combo, the
	// counterattack on that and the counterattack's own combo.
	if (!ReadAnswer(body, hits)) return;
	hits.back().isCountered = ReadFlag(body);
	const int followUp = body.ReadByte();
	if (followUp == kCounter) return ReadCounterAttack(body, hits);
	if (followUp != kCombo || !ReadCombo(body, hits)) return;
	// ReadCombo has returned true, so the last hit is the combo itself and the flag belongs to it,
	// not to the first strike.
	hits.back().isCountered = ReadFlag(body);
	if (hits.back().isCountered) ReadCounterAttack(body, hits);
}

// ---- Actions

static BattleTarget& ReadTarget(qov_Stream& body, Record& record) {
	// The reference points into the record's list and holds only until another target is added.
	BattleTarget& target = record.m_targets.emplace_back();
	target.slot = body.ReadByte();
	return target;
}

static BattleTarget& ReadProtectedTarget(qov_Stream& body, Record& record) {
	BattleTarget& target = ReadTarget(body, record);
	target.protector = body.ReadByte();
	target.protectorMask = body.ReadULongInt();
	return target;
}

static void ReadAftermath(qov_Stream& body, BattleTarget& target) {
	target.anger = ReadNumber(body);
	target.mask = body.ReadULongInt();
}

static void ReadAttack(qov_Stream& body, Record& record) {
	record.m_skill = body.ReadWord();
	// ReadFields has already chosen the layout of a plain attack, so the new type changes how the
	// record is labelled, not what is read.
	if (record.m_skill != 0) record.m_type = Record::kSkillAttack;
	BattleTarget& target = ReadProtectedTarget(body, record);
	ReadStrikeChain(body, record.m_hits);
	record.m_tailValue = ReadNumber(body);
	ReadAftermath(body, target);
}

// All parts but the last are queued here.
static void ReadSkillAttack(qov_Stream& body, Record& record, std::vector<Record>& queue) {
	record.m_skill = body.ReadWord();
	ReadProtectedTarget(body, record);
	// Only this skill has a count byte and blows here. For the others no byte is read and the
	// record keeps no hits.
	const int parts = record.m_skill == kSkillInParts ? body.ReadByte() : 0;
	if (parts == 0) record.m_targets[0].protector = 0;
	ReadList(body, parts, [&](int part) {
		// From the second part on, the part before is queued as a copy and the record is emptied
		// for the next blows. With 3 parts, indexes 0 and 1 are queued here, and index 2 stays in
		// the record for ReadActions to queue. Only the first part keeps the protector.
		if (part > 0) {
			queue.push_back(record);
			record.m_hits.clear();
			record.m_targets[0].protector = 0;
		}
		record.m_hitIndex = part;
		record.m_hitCount = parts;
		ReadStrikeChain(body, record.m_hits);
	});
	record.m_hitCount = record.m_hitIndex + 1; // it is the last, also when the message ends early
	// The copies are queued by now, so only the last part bears the tail value, the anger and the
	// mask.
	record.m_tailValue = ReadNumber(body);
	ReadAftermath(body, record.m_targets[0]);
}

static void ReadSkill(qov_Stream& body, Record& record) {
	record.m_skill = body.ReadWord();
	// Each turn adds one target and one hit, so the same index in both lists belongs together.
	ReadList(body, body.ReadByte(), [&](int) {
		BattleTarget& target = ReadProtectedTarget(body, record);
		BattleHit& hit = record.m_hits.emplace_back();
		hit.landed = body.ReadByte() != 0;
		// Read even when the hit has missed, unlike in ReadAnswer; skipping it would shift the
		// next target.
		ReadBlow(body, hit);
		ReadAftermath(body, target);
	});
	record.m_tailValue = ReadNumber(body);
	record.m_angerGain = ReadNumber(body);
}

static void ReadSkillVariant(qov_Stream& body, Record& record) {
	record.m_skill = body.ReadWord();
	BattleTarget& target = ReadTarget(body, record);
	body.ReadByte();
	record.m_hpGain = ReadNumber(body);
	BattleHit& hit = record.m_hits.emplace_back();
	// This layout has no landed byte; the hit counts as landed and brings only its damage.
	hit.landed = true;
	hit.damage = ReadNumber(body);
	ReadAftermath(body, target);
	record.m_angerGain = ReadNumber(body);
}

static void ReadItemUse(qov_Stream& body, Record& record) {
	ReadTarget(body, record);
	record.m_hpGain = ReadNumber(body);
	record.m_angerGain = ReadNumber(body);
}

static bool ReadSummons(qov_Stream& body, Record& record) {
	record.m_succeeded = ReadFlag(body);
	// A failed summons ends with its flag and isn't queued, whereas a failed kCall is still
	// played.
	if (!record.m_succeeded) return false;
	BattleUnitData& unit = record.m_units.emplace_back();
	ReadShortIdentity(body, unit);
	ReadHpAndAnger(body, unit);
	return true;
}

static void ReadCatch(qov_Stream& body, Record& record) {
	// The slot is a word here, not a byte as in ReadTarget.
	record.m_targets.emplace_back().slot = body.ReadWord();
	const int result = body.ReadByte();
	record.m_succeeded = result == 1;
	// A text follows only result 0. Any result but 1 is a failure, and the others have no text.
	if (result == 0) record.m_text = body.ReadString();
}

// Whether the record is played.
static bool ReadFields(qov_Stream& body, Record& record, std::vector<Record>& queue) {
	switch (record.m_type) {
	case Record::kAttack: ReadAttack(body, record); return true;
	case Record::kSkill: ReadSkill(body, record); return true;
	case Record::kItem: ReadItemUse(body, record); return true;
	case Record::kSummon: return ReadSummons(body, record);
	case Record::kCatch: ReadCatch(body, record); return true;
	case Record::kSkillVariant: ReadSkillVariant(body, record); return true;
	case Record::kSkillAttack: ReadSkillAttack(body, record, queue); return true;
	case Record::kDefend:
	case Record::kUnshown:
	case Record::kFlee: record.m_succeeded = ReadFlag(body); return true;
	case Record::kCall:
		record.m_succeeded = ReadFlag(body);
		if (record.m_succeeded) record.m_units = ReadAll(body, ReadCalled);
		return true;
	// Not played, but its value must be consumed so that the next action starts in the right
	// place.
	case Record::kSkipped: body.ReadByte(); return false;
	case Record::kSkippedValue: body.ReadUInt(); return false;
	default: return false;
	}
}

// Types beyond the last one have no fields.
static std::vector<Record> ReadActions(qov_Stream& body, int lastType) {
	// ReadFields gets the queue too, because a skill in parts adds its earlier records itself.
	// They land before the last one, and the queue can grow longer than the count in the message.
	std::vector<Record> queue;
	ReadList(body, body.ReadByte(), [&](int) {
		Record record;
		record.m_actor = body.ReadByte();
		record.m_type = body.ReadByte();
		if (record.m_type <= lastType && ReadFields(body, record, queue)) queue.push_back(std::move(record));
	});
	return queue;
}

// ---- A round. The parts of a braced list are read in their order.

static BattleRound::Tick ReadTick(qov_Stream& body) { return {body.ReadByte(), ReadNumber(body), body.ReadULongInt()}; }
static BattleRound::Anger ReadAnger(qov_Stream& body) { return {body.ReadByte(), ReadNumber(body)}; }
static BattleRound::Buffs ReadBuffs(qov_Stream& body) { return {body.ReadByte(), body.ReadULongInt()}; }
static BattleRound::Speech ReadSpeech(qov_Stream& body) { return {body.ReadByte(), body.ReadString()}; }

BattleRound ReadBattleRound(qov_Stream& body) {
	BattleRound round;
	round.poisons = ReadAll(body, ReadTick);
	round.heals = ReadAll(body, ReadTick);
	// This word is in the message only when there are heals.
	if (!round.heals.empty()) body.ReadWord();
	// Beasts and fighters share the action format but not its range: for beasts, a type above
	// kSkill is dropped without reading any fields.
	round.beastActions = ReadActions(body, Record::kSkill);
	round.actions = ReadActions(body, Record::kCall);
	round.angers = ReadAll(body, ReadAnger);
	round.buffs = ReadAll(body, ReadBuffs);
	round.joiners = OfKnownKinds(ReadAll(body, ReadJoiner));
	round.speeches = ReadAll(body, ReadSpeech);
	return round;
}

BattleChoice ReadBattleChoice(qov_Stream& body) {
	BattleChoice choice;
	choice.slot = body.ReadByte();
	const bool flag = ReadFlag(body);
	choice.skill = body.ReadWord();
	choice.anger = ReadNumber(body);
	// The flag alone is no refusal: together with a skill it leaves the choice valid.
	choice.isRefused = flag && choice.skill == 0;
	return choice;
}

// ---- The end

BattleRewards ReadBattleEnd(qov_Stream& body) {
	BattleRewards rewards;
	body.ReadUInt();
	const bool isWon = ReadFlag(body);
	// A lost battle yields the default rewards, and nothing behind the flag is read.
	if (!isWon) return rewards;
	// The list's order is the order in the message.
	for (int* value : {&rewards.exp, &rewards.eventExp, &rewards.rewardA, &rewards.rewardB, &rewards.rewardC, &rewards.rewardD}) *value = ReadNumber(body);
	rewards.itemIds = ReadAll(body, ReadId);
	return rewards;
}

static bool ReadReward(Fields& fields, RewardInfo& reward) {
	std::string text;
	// An item has three fields ended by commas and a last one ended by a semicolon: behind the
	// type, 501,2,x,3; gives the value 501 and the count text 3.
	if (reward.m_type == RewardInfo::kItem) // behind its id the count, and a text that nobody shows
		return fields.Read(reward.m_value) && fields.Read(text) && fields.Read(text) && fields.ReadUpTo(';', reward.m_countText);
	if (!fields.ReadUpTo(';', text)) return false;
	// The added comma ends the last value like the others: 12,5; is cut to 12,5 and becomes 12,5,
	// so that a kTwoValues reward gets 12 and 5.
	Fields values(text + ',', ',');
	values.Read(reward.m_value);
	if (reward.m_type == RewardInfo::kTwoValues) values.Read(reward.m_second);
	return true;
}

std::vector<RewardInfo> ParseRewards(const std::string& text) {
	std::vector<RewardInfo> rewards;
	Fields fields(text, ',');
	// The reward is reset after each turn, so that a second value or count text can't carry over
	// into the next. The loop ends when no further type can be read.
	for (RewardInfo reward; fields.Read(reward.m_type); reward = {}) {
		const bool isKnown = reward.m_type >= RewardInfo::kTwoValues && reward.m_type <= RewardInfo::kLast;
		// A reward whose text breaks off is left out; those before it are kept.
		if (isKnown && ReadReward(fields, reward)) rewards.push_back(reward);
	}
	return rewards;
}
