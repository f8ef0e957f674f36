/*
 * Answers shared questions about pets: what a kind has, how many may fight at a hero level, how
 * lists are split and ordered, and which picture shows a pet. Kinds come from the templates, while
 * the list methods work on the vectors that callers hand in, apart from one that starts from the
 * player's own pets. Entries with a negative id are placeholders that keep a slot free, and
 * several methods throw them out before sorting. The orders are all built on SortBy with a key
 * that ascends.
 */
#include "data/PetDataMgr.h"
#include "data/Lists.h"
#include "data/MyPets.h"
#include "data/records/Map.h"
#include "data/records/Pet.h"
#include "data/stores/DataMgr.h"
#include "data/tables/DataConsts.h"
#include "engine/Sprite.h"
#include "shell/Format.h"
#include "world/UrvaAnim.h"
#include "world/characters/MonsterNode.h"
#include <algorithm>
#include <iterator>
#include <tuple>

using engine::Sprite;

// ---- Kinds

bool PetDataMgr::FindPetDataById(int id, PetData* out) const {
	const PetData* known = DataConsts::GetInstance()->GetPetTemplate(id);
	if (known && out) *out = *known;
	// The pointer turns into a bool, so with a null `out` this merely tells whether the kind
	// exists.
	return known;
}

void PetDataMgr::ReadPetPicId(PetData& pet) const {
	if (const PetData* known = DataConsts::GetInstance()->GetPetTemplate(pet.id)) pet.picId = known->picId;
}

int PetDataMgr::GetSkillLvById(int id, int skillId) const {
	const PetData* known = DataConsts::GetInstance()->GetPetTemplate(id);
	return known && std::count(known->skillIds.begin(), known->skillIds.end(), skillId) > 0;
}

bool PetDataMgr::IsRecomPet(const std::vector<int>& recommended, int id) const {
	return std::count(recommended.begin(), recommended.end(), id) > 0;
}

// ---- How many may fight

static const int kOpenLevels[] = {4, 9, 19, 28, 33};

int PetDataMgr::PetFightPosOpenLevel(int slot) const {
	const int last = int(std::size(kOpenLevels)) - 1;
	// Any slot outside the table gets the last level: slot 0 opens at 4, while slots 4, 9 and -1
	// all give 33.
	return kOpenLevels[slot >= 0 && slot < last ? slot : last];
}

int PetDataMgr::GetMaxFightPetNum(int heroLevel) const {
	// Counts the levels that are not above the hero's: 3 gives 0, 19 gives 3, and 33 or more gives
	// 5. The table must stay ascending for this search.
	return int(std::upper_bound(std::begin(kOpenLevels), std::end(kOpenLevels), heroLevel) - std::begin(kOpenLevels));
}

// ---- Lists

static bool IsPlaceholder(const PetData& pet) { return pet.id < 0; }
static void DropPlaceholders(std::vector<PetData>& pets) { pets.erase(std::remove_if(pets.begin(), pets.end(), IsPlaceholder), pets.end()); }

template <class Order> static void SortBy(std::vector<PetData>& pets, Order order) {
	// Stable, so pets with equal keys keep the order they came in.
	std::stable_sort(pets.begin(), pets.end(), [&](const PetData& a, const PetData& b) { return order(a) < order(b); });
}
// Negated so that the strongest sorts first, and widened before that so the negation can't
// overflow an int.
static int64_t Weakness(const PetData& pet) { return -int64_t(pet.Property.zhandouli); }

int PetDataMgr::GetFightPetBattlePower(const std::vector<PetData>& pets) const {
	int64_t power = 0;
	for (const PetData& pet : pets)
		if (pet.IsFight()) power += pet.Property.zhandouli;
	return int(power);
}

PetData PetDataMgr::GetPetDataByPos(const std::vector<PetData>& pets, int pos) const {
	PetData pet;
	// When nothing stands at that position, the result keeps its default values.
	GetPetIdByPos(pos, pets, pet);
	return pet;
}

bool PetDataMgr::GetPetIdByPos(int pos, const std::vector<PetData>& pets, PetData& out) const {
	const int index = FindBy(&PetData::pos, pos, pets);
	if (index >= 0) out = pets[size_t(index)];
	return index >= 0;
}

void PetDataMgr::GetAllFightPetList(std::vector<PetData>& out, std::vector<PetData>& pets) const {
	for (PetData& pet : out)
		if (pet.id == 0) pet.id = -1; // the only placeholder that a script can make
	// The slots are bounded by both the list handed in and the five that can open, so `fightPos`
	// can index `out` below.
	const int slots = int(std::min(out.size(), std::size(kOpenLevels)));
	const auto moves = [&](const PetData& pet) {
		// A pet moves only into a slot that is still free. If two claim the same one, the first in
		// the list gets it and the second stays in `pets`.
		if (!pet.IsFight() || pet.fightPos < 0 || pet.fightPos >= slots || !IsPlaceholder(out[size_t(pet.fightPos)])) return false;
		out[size_t(pet.fightPos)] = pet;
		return true;
	};
	pets.erase(std::remove_if(pets.begin(), pets.end(), moves), pets.end());
	// This closes the gaps, so from here on an index in `out` need not equal the slot.
	DropPlaceholders(out);
}

void PetDataMgr::GetPetListByPosTypeAndSort(std::vector<PetData>& out, int petType) const {
	std::vector<PetData>& pets = MyPets();
	// Works on the player's own list, not on a copy, so indexes into it may change.
	DropPlaceholders(pets);
	out.clear();
	std::copy_if(pets.begin(), pets.end(), std::back_inserter(out), [&](const PetData& pet) { return pet.petType == petType && pet.curForm < 0 && !pet.isZhuZhan; });
	SortPetListByBattlePower(out);
}

void PetDataMgr::SortPetListByBattlePower(std::vector<PetData>& pets) const { SortBy(pets, Weakness); }

void PetDataMgr::ResetPetListBattlePosPro(std::vector<PetData>& pets) const {
	DropPlaceholders(pets);
	// False sorts before true, hence the negations. A pet in a formation with power 10 still comes
	// before one that only assists with 9000, since power is compared last.
	SortBy(pets, [](const PetData& pet) { return std::make_tuple(!pet.IsFight(), pet.curForm < 0, !pet.isZhuZhan, Weakness(pet)); });
}

void PetDataMgr::ResetPetListByZhuZhan(std::vector<PetData>& pets) const {
	DropPlaceholders(pets);
	SortBy(pets, [](const PetData& pet) { return std::make_tuple(!pet.isZhuZhan, !pet.IsFight(), Weakness(pet)); });
}

void PetDataMgr::ResetPetListBattlePosLater(std::vector<PetData>& pets) const {
	DropPlaceholders(pets);
	SortBy(pets, [](const PetData& pet) { return std::make_tuple(pet.curForm >= 0, Weakness(pet)); });
}

void PetDataMgr::ResetPetListBattlePosPro(std::vector<PetData>& pets, int& count) const {
	ResetPetListBattlePosPro(pets);
	count = int(pets.size());
}

void PetDataMgr::ResetPetListByZhuZhan(std::vector<PetData>& pets, int& count) const {
	ResetPetListByZhuZhan(pets);
	count = int(pets.size());
}

// ---- Pictures

static const int kGlowTag = 666;

Sprite* PetDataMgr::CreatePetHead(int id, float scale, bool holyBeast, bool glows) const {
	// Holy beasts skip the check against the templates; their id goes straight into the file name.
	if (!holyBeast && !FindPetDataById(id, nullptr)) return nullptr;
	Sprite* head = Sprite::create(Format(holyBeast ? "HolyBeastHead/HbHead%d.qelp" : "MonsterHead/MonsterHead%d.qelp", id));
	if (!head) return nullptr;
	head->setScale(scale);
	if (glows) {
		UrvaAnim* glow = UrvaAnim::create();
		glow->initAnimWithName("item/equipLight.qelp", "item/equipLight.ani");
		glow->PlayActionRepeat(0, 0.1f, false);
		glow->setPosition(head->size().width / 2, head->size().height / 2);
		head->addChild(glow, 0, kGlowTag);
	}
	return head;
}

MonsterNode* PetDataMgr::CreateMoveMonsterPet(int id, int face, bool holyBeast) const {
	if (!holyBeast && !FindPetDataById(id, nullptr)) return nullptr;
	MoveMonsterData model;
	model.Id = model.Pic = id;
	model.Face = face;
	return MonsterNode::create(model, {255, 255, 255}, holyBeast);
}
