/*
 * Shows a pet beside its awakened form and awakens it for an item and coins. showJueXingInfo fills
 * the first side; the preview's reply fills the second together with the price, and until then
 * Awaken sends nothing. After a successful awakening the page has the parent's list reloaded and
 * removes itself.
 */
#include "gameUI/pet/raise/PetJueXingPage.h"
#include "control/kit/Digits.h"
#include "control/kit/Figures.h"
#include "control/kit/Money.h"
#include "data/Texts.h"
#include "gameUI/pet/raise/PetSkillPopDialog.h"
#include "gameUI/pet/window/PetStatePage.h"
#include "net/Common.h"
#include "net/RecordReaders.h"
#include "net/pet/PetOperations.h"
#include "shell/link/qov_Stream.h"

using namespace engine;

namespace {

enum {
	kAwaken = 100,
	kMaterial = 101,
	kFirstSkill = 102, // four of each side
	kLastSkill = 109
};
enum {
	kCountLabel = 10,
	kFirstModelTag = 500,
	kCoinsTag = 503,
	kFirstPowerTag = 700
};
enum {
	kTextTooFewItems = 17660,
	kTextTooFewCoins = 17661,
	kTextAwakened = 17662 // both names
};
constexpr Point kFeet[] = {{230, 290}, {730, 290}};
constexpr int kValuesOfSide = 6;

}

PetJueXingPage* PetJueXingPage::create() { return Create<PetJueXingPage>(); }

bool PetJueXingPage::init() {
	static const Button<PetJueXingPage> kButtons[] = {
		{kAwaken, &PetJueXingPage::Awaken},
		{kMaterial, &PetJueXingPage::ShowItem},
		{kFirstSkill, kLastSkill, &PetJueXingPage::ShowSkill},
	};
	SetButtons("touchJueXingMenu", kButtons);
	return InitPage("ccb/pet_juexing.ccbi");
}

void PetJueXingPage::showJueXingInfo(const PetData& pet) {
	m_pet = pet;
	m_sides[kNow] = pet;
	ShowMonsterUrva(kNow);
}

void PetJueXingPage::ShowMonsterUrva(Side side) {
	// Draws only from m_sides, so the side has to be filled before. Each side owns a run of
	// labels, stars and skill slots; the values of the second start at label 6.
	const PetData& pet = m_sides[side];
	const petProperty& property = pet.Property;
	const petAbility& ability = property.ability;
	ShowPetLogo(m_petTypeSprite[side], pet);
	ShowDigits(Root(), property.zhandouli, Digits::kPower, {m_zhandouliSprite[side]->position(), Anchor::kLeft, 1, kFirstPowerTag + side});
	ShowPetModel(this, pet.id, property.qualityStar, {calPosToUIByOffset(kFeet[side]), Anchor::kCentre, 1, kFirstModelTag + side});
	ShowStars(m_starSprite, property.avoluteStar, side * kPetStars);
	m_zizhiLabel[side]->setText(AptitudeText(property.zizhi));
	ShowNumbers(m_label, side * kValuesOfSide, {property.level, ability.def, ability.ad, ability.ap, property.HPMax, ability.speed});
	for (int i = 0; i < kOwnSkills; ++i) SkillSlot::Show(Item(kFirstSkill + side * kOwnSkills + i), pet, i);
}

// ---- Replies

void PetJueXingPage::DealPetJueXingInfo(int op, qov_Stream& body) {
	const int pos = body.ReadByte();
	const bool isDone = ReadResult(body);
	// Has to come before the result is acted on: a failed preview of the former pet would
	// otherwise close the page of this one.
	if (op == PetOp::kJueXingInfo && pos != m_sides[kNow].pos) return; // the pet that was looked at before
	if (op == PetOp::kJueXingInfo) return isDone ? ReadPreview(pos, body) : Leave();
	// A failed awakening leaves the page open. On success the names and the parent are used before
	// Leave, which takes the page out of its parent.
	if (!isDone) return;
	Tip(Str(kTextAwakened, m_sides[kNow].name, m_sides[kAwakened].name));
	if (auto* state = dynamic_cast<PetStatePage*>(parent())) state->LoadPetList();
	Leave();
}

void PetJueXingPage::ReadPreview(int pos, qov_Stream& body) {
	// The reads follow the order of the reply: item, its count, coins, then the pet's record.
	const int item = body.ReadWord(), count = body.ReadByte();
	m_material = Material::InBag(item, count);
	m_coins = body.ReadUInt();
	PetData& awakened = m_sides[kAwakened];
	awakened.pos = pos;
	awakened.fightPos = m_sides[kNow].fightPos;
	MsgDealMgr::ReadPetInfo(awakened, body);

	ShowMaterial(Item(kMaterial), m_material, {nullptr, Child<Label>(kCountLabel), Style::kGreen});
	ShowDigits(Root(), m_coins, Digits::kPlain, {m_costCoinLabel->position(), Anchor::kLeft, 5, kCoinsTag});
	ShowMonsterUrva(kAwakened);
}

void PetJueXingPage::Leave() {
	if (auto* state = dynamic_cast<PetStatePage*>(parent())) state->showPetInfo(true);
	// Stays last, since it may free the page; for the same reason callers do nothing more after
	// Leave.
	removeFromParent();
}

// ---- Buttons

void PetJueXingPage::Awaken() {
	if (!m_pet) return Leave();
	if (m_sides[kAwakened].id == 0) return; // nobody has told the price yet
	// Counted again now, because m_material was made when the preview came and the bag may have
	// changed since.
	if (!Material::InBag(m_material.id, m_material.need).IsEnough()) return Tip(kTextTooFewItems);
	if (Coins() < m_coins) return Tip(kTextTooFewCoins);
	MsgDealMgr::QueryJueXingInfo(PetOp::kJueXing, m_pet.Pos());
}

void PetJueXingPage::ShowItem() { ShowItemPopup(this, m_material.id); }

void PetJueXingPage::ShowSkill(int button) {
	// With four skills a side, button 107 gives index 5, which is skill 1 of the second side,
	// counted from 0.
	const int index = button - kFirstSkill;
	PetSkillPopDialog::Show(this, m_sides[index / kOwnSkills], index % kOwnSkills);
}
