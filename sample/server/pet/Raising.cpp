// Levels, evolution, illusion, awakening, bloodlines, skills, inheritance and refining.
#include "data/records/Config.h"
#include "data/tables/DataConsts.h"
#include "gameUI/pet/raise/PetFood.h"
#include "net/Common.h"
#include "net/pet/PetOperations.h"
#include "sample/server/Records.h"
#include "sample/server/pet/Pets.h"
#include <algorithm>
#include <utility>

namespace sample {

static constexpr int kLevelPill = 834, kHeavenPill = 3194, kEssence = 2370, kShard = 2371, kDawnStone = 2372, kSeal = 2581, kWater = 3174;
static constexpr int kCrystal = 613, kPureCrystal = 614;
static constexpr int kIngotsForPill = 2, kShards = 3, kDawnStones = 5, kAwakeningCoins = 50000, kAwakenedKind = 8;
// Stands for no pet. In the food list of Evolve it also parts the pets, whose positions lie below
// it, from the items, whose ids lie above.
static constexpr int kNothing = 255;

static const DataConsts& Consts() { return *DataConsts::GetInstance(); }
static void Refuse(Hero& hero, Body head, const char* why) { hero.Send(Msg::kPet, head.Byte(Result::kFailed).Text(why)); }
// The guard for pets that are to be used up or emptied. PetAt has to come before IsInFormation,
// which looks into the list without a check.
static bool IsSpare(Hero& hero, int position, int forPet) { return position != forPet && PetAt(hero, position) && !IsInFormation(hero, position); }

// Growth compares these by index, so their order is also the order in the message.
static std::vector<int> ValuesOf(const PetData& pet) {
	const petProperty& property = pet.Property;
	return {property.zhandouli, std::max(property.ability.ad, property.ability.ap), property.ability.def, property.HPMax, property.ability.speed};
}

static Body Growth(const PetData& before, const PetData& after) {
	const std::vector<int> old = ValuesOf(before), now = ValuesOf(after);
	Body body;
	for (int value : old) body.UInt(value);
	for (int value : now) body.UInt(value);
	// Fifteen numbers go out in all: five old, five new and five gains. A loss is told as a gain
	// of 0: from 120 to 110 gives 0, not -10.
	for (size_t i = 0; i < now.size(); ++i) body.UInt(std::max(now[i] - old[i], 0));
	return body.Word(0); // no new skill
}

// Behind the head: the pets that were used up, the one that remains, and what it has gained.
static void TellSacrifice(Hero& hero, Body head, const std::vector<int>& used, int position, const PetData& after) {
	// The new pet must be stored before UseUpPets, while its position still holds. The after pet
	// must not be a reference into hero.pets, because that list changes here and after is still
	// read below.
	const PetData before = std::exchange(hero.pets[position], after);
	head.Byte(Result::kDone).Byte(int(used.size()));
	// These are the positions from before the removal.
	for (int gone : used) head.Byte(gone);
	// Removes the pets while the message is being built, because the place of the remaining pet is
	// known only then.
	hero.Send(Msg::kPet, head.Byte(UseUpPets(hero, used, position)).Byte(after.fightPos).Add(PetRecord(after)).Add(Growth(before, after)));
	// Removal may have moved pets that stand in a formation, so their positions are told anew.
	TellFormations(hero);
}

// Next works on its own copy, so a preview leaves the pet as it is. The real step uses the same
// function, which keeps the promised power and the later one alike.
template <int Op, PetData (*Next)(PetData)> static void TellNextPower(Hero& hero, qov_Stream& request) {
	const int position = request.ReadByte();
	if (const PetData* pet = PetAt(hero, position)) hero.Send(Msg::kPet, Body().Byte(Op).Byte(position).Byte(Result::kDone).UInt(Next(*pet).Property.zhandouli));
}

// ---- Levels

static PetData NextLevel(PetData pet) {
	++pet.Property.level;
	Reckon(pet);
	return pet;
}

static void Upgrade(Hero& hero, qov_Stream& request) {
	const Body head = Body().Byte(PetOp::kUpgrade);
	const int position = request.ReadByte(), buys = request.ReadByte();
	PetData* pet = PetAt(hero, position);
	if (!pet || pet->Property.level >= hero.level) return Refuse(hero, head, "A pet doesn't outgrow its hero.");
	// The pill depends on the level before the step: 119 still takes 834, 120 takes 3194.
	const int pill = pet->Property.level < 120 ? kLevelPill : kHeavenPill, needed = Consts().GetPetLevelUpPill(pet->Property.level);
	const int missing = std::max(needed - CountItems(hero, pill), 0);
	// Ingots stand in for missing pills: with 8 needed and 5 in the bag, 3 are missing and cost 6
	// ingots. Pay is reached only if the player agreed to buy, and a refusal leaves the pills
	// untouched.
	if (missing > 0 && !(buys && Pay(hero, kIngots, missing * kIngotsForPill))) return Refuse(hero, head, "You have too few pills.");
	TakeItem(hero, pill, needed - missing);
	// The next level is worked out from a copy before the old pet is swapped out, which Growth
	// needs for the comparison.
	const PetData before = std::exchange(*pet, NextLevel(*pet));
	TellPet(hero, position);
	hero.Send(Msg::kPet, Body(head).Byte(Result::kDone).Text("").Byte(position).Add(Growth(before, *pet)));
}

// ---- Evolution

static PetData NextStar(PetData pet) {
	petProperty& property = pet.Property;
	// Stars run from 0 to 3. The fourth step goes back to 0 and raises the quality instead:
	// quality 2 with 3 stars becomes quality 3 with none.
	property.avoluteStar = (property.avoluteStar + 1) % 4;
	property.qualityStar += property.avoluteStar == 0;
	property.zizhi = std::min(property.zizhi + 1, 29);
	Reckon(pet);
	return pet;
}

static void Evolve(Hero& hero, qov_Stream& request) {
	const Body head = Body().Byte(PetOp::kEvolve);
	const int position = request.ReadByte();
	std::vector<int> eaten;
	std::map<int, int> items;
	int exp = 0;
	while (request.Left() > 0) {
		const int food = request.ReadWord();
		if (food == kNothing) continue;
		// The same pet can't be fed twice, as UseUpPets needs distinct positions. An item may be
		// named repeatedly and is counted in the map.
		if (food < kNothing && (!IsSpare(hero, food, position) || std::count(eaten.begin(), eaten.end(), food))) return Refuse(hero, head, "That pet can't be fed.");
		// The new element of the list is also the index here, so a pet is noted as eaten and
		// valued in one step.
		exp += food < kNothing ? Consts().GetPetSplitExp(hero.pets[eaten.emplace_back(food)].Property.zizhi) : Consts().GetPetSplitExpI(food);
		if (food > kNothing) ++items[food];
	}
	// Essence is charged one for one: food worth 120 exp needs 120 of it.
	items[kEssence] = exp;
	if (!PetAt(hero, position) || hero.pets[position].IsEvoEnd()) return Refuse(hero, head, "It can't evolve.");
	// All items are counted before the first is taken, so a refusal never leaves the cost half
	// paid.
	for (const auto& [item, count] : items)
		if (CountItems(hero, item) < count) return Refuse(hero, head, "Something is missing.");
	for (const auto& [item, count] : items) TakeItem(hero, item, count);

	// Works on a copy, since TellSacrifice still needs the unchanged pet in the list to tell the
	// growth.
	PetData pet = hero.pets[position];
	pet.Property.avoluteExp += exp;
	// One request gives at most one star, and the surplus is kept: with 250 gathered and 100
	// needed, 150 remain for the next time.
	if (const int needed = PetFood::NeededExp(pet); pet.Property.avoluteExp >= needed) {
		pet.Property.avoluteExp -= needed;
		pet = NextStar(pet);
	}
	TellSacrifice(hero, head, eaten, position, pet);
}

// ---- Other kinds

static PetData Become(const PetData& pet, int kind) {
	// Builds a new pet of the other kind and carries over only what is set below. The skills are
	// those of the new kind, and so is the name.
	PetData form = TrainedPet(kind, pet.Property.level, pet.Property.qualityStar);
	// State and slot go along, so a fighting pet keeps its place in the formation.
	form.state = pet.state;
	form.fightPos = pet.fightPos;
	form.xueMai = pet.xueMai;
	// TrainedPet may have set this because of the quality; clearing it keeps a changed pet from
	// being awakened.
	form.isCanJueXing = false;
	form.Property.avoluteStar = pet.Property.avoluteStar;
	form.Property.zizhi = std::min(pet.Property.zizhi + 2, 29);
	// Needed once more, because zizhi has changed since TrainedPet reckoned the values.
	Reckon(form);
	return form;
}

static void PreviewIllusion(Hero& hero, qov_Stream& request) {
	const int position = request.ReadByte();
	Body head = Body().Byte(PetOp::kHuanHuaPreview).Byte(position);
	const PetData* pet = PetAt(hero, position);
	if (!pet || pet->Property.TransId == 0) return Refuse(hero, head, "It has no illusion.");
	// The changed pet exists only in this message; neither the list nor the bag is touched.
	hero.Send(Msg::kPet, head.Byte(Result::kDone).Word(kShard).Byte(kShards).Add(PetRecord(Become(*pet, pet->Property.TransId))));
}

static void Transform(Hero& hero, qov_Stream& request) {
	const int position = request.ReadByte();
	const Body head = Body().Byte(PetOp::kHuanHua).Byte(position);
	// Pets that can't be spared and repeated positions are dropped in silence here, where Evolve
	// refuses the whole request. If none is left, the check below refuses.
	std::vector<int> used;
	while (request.Left() > 0)
		if (const int other = request.ReadByte(); IsSpare(hero, other, position) && !std::count(used.begin(), used.end(), other)) used.push_back(other);
	const PetData* pet = PetAt(hero, position);
	// Taking the shards stands last, so they are spent only when all else is in order.
	if (!pet || pet->Property.TransId == 0 || used.empty() || !TakeItem(hero, kShard, kShards)) return Refuse(hero, head, "Something is missing.");
	TellSacrifice(hero, head, used, position, Become(*pet, pet->Property.TransId));
}

template <int Op> static void Awaken(Hero& hero, qov_Stream& request) {
	const int position = request.ReadByte();
	Body head = Body().Byte(Op).Byte(position);
	PetData* pet = PetAt(hero, position);
	if (!pet || !pet->isCanJueXing) return Refuse(hero, head, "It can't be awakened.");
	// Made before the two operations part, so the information shows the very pet that awakening
	// gives.
	const PetData awakened = Become(*pet, kAwakenedKind);
	if (Op == PetOp::kJueXingInfo) return hero.Send(Msg::kPet, head.Byte(Result::kDone).Word(kDawnStone).Byte(kDawnStones).UInt(kAwakeningCoins).Add(PetRecord(awakened)));
	// The stones are counted before the coins are paid, so a hero without enough stones keeps his
	// coins.
	if (CountItems(hero, kDawnStone) < kDawnStones || !Pay(hero, kCoins, kAwakeningCoins)) return Refuse(hero, head, "Something is missing.");
	TakeItem(hero, kDawnStone, kDawnStones);
	*pet = awakened;
	TellPet(hero, position);
	hero.Send(Msg::kPet, head.Byte(Result::kDone));
}

// ---- Bloodlines

static Body BloodlineRecord(const PetXueMai& bloodline, int index) {
	const XueMaiData::Line& line = Consts().GetXueMaiData(Consts().FindXmIdx(bloodline.level, bloodline.step)).lines[index];
	Body body = Body().Byte(bloodline.level).Byte(bloodline.step);
	// Four values go out whatever the line holds, with 0 for a kind it lacks: 30 for kind 2 and 10
	// for kind 4 give 0, 30, 0, 10.
	for (int kind = 1; kind <= 4; ++kind) body.UInt(kind == line.kind1 ? line.value1 : (kind == line.kind2 ? line.value2 : 0));
	return body;
}

static void StrengthenBloodline(Hero& hero, qov_Stream& request) {
	const int position = request.ReadByte(), index = request.ReadByte();
	Body head = Body().Byte(PetOp::kXueMai).Byte(position).Byte(index);
	PetData* pet = PetAt(hero, position);
	// The cast turns a negative index into a huge one, so one comparison covers both ends.
	if (!pet || size_t(index) >= pet->xueMai.size() || pet->xueMai[index].level >= Consts().GetXueMaiMaxLevel()) return Refuse(hero, head, "It can't grow any further.");
	PetXueMai& bloodline = pet->xueMai[index];
	// The price is that of the present step, so it must be read before the step is raised.
	const auto [crystals, pure] = Consts().GetXueMaiCostItem(Consts().FindXmIdx(bloodline.level, bloodline.step));
	// Coins go by the ordinary crystals alone: 4 of them cost 1000. Both kinds are counted before
	// Pay, which makes it the last thing that can fail.
	if (CountItems(hero, kCrystal) < crystals || CountItems(hero, kPureCrystal) < pure || !Pay(hero, kCoins, 250 * crystals)) return Refuse(hero, head, "Something is missing.");
	TakeItem(hero, kCrystal, crystals);
	TakeItem(hero, kPureCrystal, pure);
	// The old record has to be written before the change; the new one follows it at the end of the
	// same message.
	head.Byte(Result::kDone).Add(BloodlineRecord(bloodline, index));
	// The limit itself is still a step of this level: with a limit of 5, steps 0 to 5 are passed
	// through, and the next growth starts the following level at 0.
	if (++bloodline.step > Consts().GetXueMaiExp(bloodline.level - 1)) {
		bloodline.step = 0;
		// A bloodline lifts the skill with the same index to one above its own new level: reaching
		// level 2 sets that skill to 3.
		pet->skills[index].level = ++bloodline.level + 1;
	}
	TellPet(hero, position);
	hero.Send(Msg::kPet, head.Add(BloodlineRecord(bloodline, index)));
}

// ---- Skills

static void UseItem(Hero& hero, qov_Stream& request) {
	const int position = request.ReadByte(), bagSlot = request.ReadByte();
	const uint32_t slot = request.ReadUInt();
	PetData* pet = PetAt(hero, position);
	const PItem* book = BagItem(hero, bagSlot);
	// A skill of 0 covers an empty bag slot as well as an item that teaches nothing.
	const int skill = book ? DataConsts::GetPetSkillIdByBookId(book->m_id) : 0;
	if (!pet || skill == 0 || slot >= uint32_t(pet->Property.maxSkillNum)) return;
	// Comes after the lookup, since book points to what lies in the bag. A skill already in the
	// slot is replaced and starts again at level 1.
	TakeFromSlot(hero, bagSlot);
	pet->skills[slot].id = skill;
	pet->skills[slot].level = 1;
	TellPet(hero, position);
}

static void RaiseSkill(Hero& hero, qov_Stream& request) {
	const int position = request.ReadByte(), id = request.ReadWord();
	PetData* pet = PetAt(hero, position);
	for (int slot = 0; pet && slot < PetData::kSkillSlots; ++slot) {
		SkillDetail& skill = pet->skills[slot];
		// Paying comes last, so coming upon another skill costs nothing. The price follows the
		// present level: from 3 to 4 it is 600. Level 20 is the end.
		if (skill.id != id || skill.level >= 20 || !Pay(hero, kPotential, 200 * skill.level)) continue;
		hero.Send(Msg::kPetSkillList, Body().Byte(position).Byte(1).Byte(slot).Word(id).Byte(++skill.level));
		return hero.Send(Msg::kPetSkill, Body().Byte(PetSkillOp::kRaised).Byte(Result::kDone));
	}
	hero.Send(Msg::kPetSkill, Body().Byte(PetSkillOp::kRaised).Byte(Result::kFailed).Text("You can't raise it now."));
}

// ---- Two pets

static PetData Heir(PetData heir, const PetData& giver) {
	// Each figure becomes the greater of the two: levels 30 and 45 give 45. The stars,
	// avoluteStar, are not among them and stay the heir's own.
	for (int petProperty::*figure : {&petProperty::level, &petProperty::zizhi, &petProperty::qualityStar}) heir.Property.*figure = std::max(heir.Property.*figure, giver.Property.*figure);
	// A stronger bloodline is taken whole, level and step together. With equal levels the heir
	// keeps his, even if the giver's step is higher.
	for (size_t i = 0; i < std::min(heir.xueMai.size(), giver.xueMai.size()); ++i)
		if (giver.xueMai[i].level > heir.xueMai[i].level) heir.xueMai[i] = giver.xueMai[i];
	Reckon(heir);
	return heir;
}

template <int Op> static void Inherit(Hero& hero, qov_Stream& request) {
	const int main = request.ReadByte(), sub = request.ReadByte();
	Body head = Body().Byte(Op).Byte(main).Byte(sub).Byte(request.ReadByte());
	if (!PetAt(hero, main) || !IsSpare(hero, sub, main)) return;
	// Worked out before either pet is changed, for the preview as well as for the real thing.
	const PetData heir = Heir(hero.pets[main], hero.pets[sub]);
	if (Op == PetOp::kJiChengPreview) {
		head.Byte(heir.Property.level).Word(heir.Property.zizhi).Byte(heir.Property.qualityStar).Byte(heir.Property.avoluteStar).Byte(int(heir.xueMai.size()));
		for (const PetXueMai& bloodline : heir.xueMai) head.Byte(bloodline.level).Byte(bloodline.step);
		return hero.Send(Msg::kPet, head);
	}
	if (!TakeItem(hero, kSeal)) return Refuse(hero, head, "You need an heir's seal.");
	hero.pets[main] = heir;
	// The giver isn't removed but begins again as a level 1 pet of its kind. No position shifts,
	// so the formations needn't be told.
	hero.pets[sub] = TrainedPet(hero.pets[sub].id, 1);
	for (int position : {main, sub}) TellPet(hero, position);
	hero.Send(Msg::kPet, head.Byte(Result::kDone).Text(heir.name + " has inherited."));
}

namespace {
// Carries an offer from Refine to Decide: which pet waits for the answer and which two skills it
// was shown. The count of draws runs on from one offer to the next.
struct Refining {
	int position = kNothing;
	int skills[2] = {};
	int draws = 0;
};
}

static Body Step(int step) { return Body().Byte(PetOp::kXiLian).Byte(step); }

static void Refine(Hero& hero, qov_Stream& request) {
	const int main = request.ReadByte(), sub = request.ReadByte();
	if (!PetAt(hero, main) || !IsSpare(hero, sub, main) || !TakeItem(hero, kWater)) return hero.Tip("Something is missing.");
	Refining& refining = hero.State<Refining>();
	// Keeps the position after the removal: main 4 with sub 1 used up is remembered as 3.
	refining.position = UseUpPets(hero, {sub}, main);
	TellFormations(hero);
	Body body = Step(PetXiLianStep::kRefine).Byte(Result::kDone);
	for (int& skill : refining.skills) {
		// Steps of three through the eight skills from 17 to 24: 17, 20, 23, 18 and so on. As 3
		// and 8 share no factor, all eight come up before one returns.
		skill = 17 + 3 * refining.draws++ % 8;
		body.Word(skill).Text(Consts().GetSkillDetail(skill)->name);
	}
	hero.Send(Msg::kPet, body);
}

static void Decide(Hero& hero, qov_Stream& request) {
	Refining& refining = hero.State<Refining>();
	const int keeps = request.ReadByte();
	// The offer is closed whatever the answer, so a second decision finds no waiting pet and
	// changes nothing.
	PetData* pet = PetAt(hero, std::exchange(refining.position, kNothing));
	// The new skills go into slots 1 and 2, slot 0 is left alone. Only the ids change, the levels
	// in those slots stay.
	for (int i = 0; pet && keeps && i < 2; ++i) pet->skills[i + 1].id = refining.skills[i];
	hero.Send(Msg::kPet, Step(PetXiLianStep::kDecide).Byte(keeps).Byte(Result::kDone));
}

static void TellWater(Hero& hero, qov_Stream&) { hero.Send(Msg::kPet, Step(PetXiLianStep::kMaterials).UInt(kWater).UInt(CountItems(hero, kWater)).UInt(1)); }

static const Answers kRaising{
	{Msg::kPet, PetOp::kUpgradePreview, TellNextPower<PetOp::kUpgradePreview, NextLevel>},
	{Msg::kPet, PetOp::kUpgrade, Upgrade},
	{Msg::kPet, PetOp::kEvolvePreview, TellNextPower<PetOp::kEvolvePreview, NextStar>},
	{Msg::kPet, PetOp::kEvolve, Evolve},
	{Msg::kPet, PetOp::kHuanHuaPreview, PreviewIllusion},
	{Msg::kPet, PetOp::kHuanHua, Transform},
	{Msg::kPet, PetOp::kJueXingInfo, Awaken<PetOp::kJueXingInfo>},
	{Msg::kPet, PetOp::kJueXing, Awaken<PetOp::kJueXing>},
	{Msg::kPet, PetOp::kXueMai, StrengthenBloodline},
	{Msg::kPet, PetOp::kUseItem, UseItem},
	{Msg::kPet, PetOp::kLearnSkill, RaiseSkill},
	{Msg::kPet, PetOp::kJiChengPreview, Inherit<PetOp::kJiChengPreview>},
	{Msg::kPet, PetOp::kJiCheng, Inherit<PetOp::kJiCheng>},
	{Msg::kPet, PetOp::kXiLian, PetXiLianStep::kMaterials, TellWater},
	{Msg::kPet, PetOp::kXiLian, PetXiLianStep::kRefine, Refine},
	{Msg::kPet, PetOp::kXiLian, PetXiLianStep::kDecide, Decide},
};

}
