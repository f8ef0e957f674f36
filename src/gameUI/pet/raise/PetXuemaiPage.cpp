/*
 * Draws the selected pet's bloodlines with their levels, bonuses, costs and progress, and asks the
 * server to strengthen the chosen one. Picking a pet or a bloodline ends in UpdateLayerInfo, which
 * redraws the page from the pet's record; m_bloodline tells which one the details are about.
 * Strengthen changes no level itself: it sets m_hasGrown and sends the request, and the next
 * ShowProgress uses up that flag to let the bar run instead of setting it at once. A refusal or a
 * fresh start clears the flag.
 */
#include "gameUI/pet/raise/PetXuemaiPage.h"
#include "control/kit/Digits.h"
#include "control/kit/Items.h"
#include "control/kit/Money.h"
#include "data/Texts.h"
#include "data/records/Config.h"
#include "data/stores/CBattleNumAni.h"
#include "data/stores/CHero.h"
#include "data/tables/DataConsts.h"
#include "gameUI/pet/window/PetLook.h"
#include "net/pet/PetOperations.h"
#include <utility>

using namespace engine;

namespace {

enum {
	kFirstBloodline = 100,
	kLastBloodline = 103,
	kCrystalSlot = 104,
	kPureCrystalSlot = 105,
	kStrengthen = 106
};
enum LayoutChild {
	kFirstLevelPlace = 1,
	kChosenLevelPlace = 5,
	kSkillNow = 6,
	kBonusNow = 7,
	kSkillNext = 8,
	kBonusNext = 9,
	kFirstCount = 10,
	kFirstItemName = 12,
	kCoinsPlace = 14,
	kBar = 200,
	kSkillFrame = 201,
	kMarker = 203,
	kCoinsTag = 332,
	kChosenLevelTag = 333,
	kFirstLevelTag = 334
};
enum {
	kTextNeedsQuality = 17602, // a colour's name
	kTextSkillNow = 17606, // name and level
	kTextBonus = 17607, // twice a name and a value
	kTextTopLevel = 17608,
	kTextNoFourth = 17609,
	kTextSkillNext = 17639,
	kTextTooFewCrystals = 17643,
	kTextFourthOfOtherKind = 17663, // that kind's name
	kTextFirstAttribute = 27518
};
constexpr int kQualityNames[kOwnSkills] = {26211, 26212, 26214, 26213};
// Indexed by the button's distance from kCrystalSlot, and in the order in which CostOf reads the
// two counts.
constexpr int kItems[] = {613, 614}; // crystals, pure crystals
constexpr int kFourth = 3, kAttributes = 4;
constexpr int kSkillIconTag = 1;
constexpr int64_t kCoinsPerCrystal = 250, kMostCoins = 90000;
constexpr float kBarStep = 0.02f; // in a frame

const DataConsts& Consts() { return *DataConsts::GetInstance(); }

struct Cost {
	Material crystals, pureCrystals;
	int64_t coins;
};

// The price of the next step from the bloodline's present level and step. Coins follow the plain
// crystals: 4 crystals cost 4 * 250 = 1000, and from 360 crystals on the price stays at 90000.
Cost CostOf(const PetXueMai& bloodline) {
	const std::pair<int, int> counts = Consts().GetXueMaiCostItem(Consts().FindXmIdx(bloodline.level, bloodline.step));
	return {Material::InBag(kItems[0], counts.first), Material::InBag(kItems[1], counts.second), std::min(counts.first * kCoinsPerCrystal, kMostCoins)};
}

std::string BonusText(int level, int step, int bloodline) {
	// Kinds 1 to 4 map to the texts 27518 to 27521. A kind outside that range gives an empty name,
	// though its value is still passed on.
	const auto name = [](int kind) { return kind >= 1 && kind <= kAttributes ? Str(kTextFirstAttribute + kind - 1) : ""; };
	const XueMaiData::Line& line = Consts().GetXueMaiData(Consts().FindXmIdx(level, step)).lines[bloodline];
	return Str(kTextBonus, name(line.kind1), line.value1, name(line.kind2), line.value2);
}

// A kind without a template doesn't count as lacking the fourth bloodline, whereas MayChoose turns
// such a pet away.
bool LacksFourth(const PetData& pet) {
	const PetData* kind = Consts().GetPetTemplate(pet.id);
	return kind && !kind->fourthXueMai;
}

// If not, a tip says why.
bool MayChoose(const PetData& pet, int bloodline) {
	// A later reason replaces an earlier one. If the quality is too low and the kind also has a
	// successor, the tip for the fourth bloodline names the successor, not the colour.
	std::string refusal;
	if (pet.Property.qualityStar < QualityForSkill(bloodline)) refusal = Str(kTextNeedsQuality, Str(kQualityNames[bloodline]));
	if (bloodline == kFourth) {
		const PetData* kind = Consts().GetPetTemplate(pet.id);
		if (!kind) return false;
		if (kind->nextPetId < 1 && !kind->fourthXueMai) refusal = Str(kTextNoFourth);
		// A kind whose successor is found is refused the fourth bloodline whatever its own
		// fourthXueMai says.
		if (const PetData* next = kind->nextPetId >= 1 ? Consts().GetPetTemplate(kind->nextPetId) : nullptr) refusal = Str(kTextFourthOfOtherKind, next->name);
	}
	if (!refusal.empty()) Tip(refusal);
	return refusal.empty();
}

}

PetXuemaiPage* PetXuemaiPage::create() { return Create<PetXuemaiPage>(); }

bool PetXuemaiPage::init() {
	static const Button<PetXuemaiPage> kButtons[] = {
		{kFirstBloodline, kLastBloodline, &PetXuemaiPage::ChooseBloodline},
		{kCrystalSlot, kPureCrystalSlot, &PetXuemaiPage::ShowItem},
		{kStrengthen, &PetXuemaiPage::Strengthen},
	};
	SetButtons("touchXueMaiMenu", kButtons);
	if (!InitListPage("ccb/pet_xuemai.ccbi")) return false;
	LoadPetList();
	return true;
}

void PetXuemaiPage::LoadPetList() {
	ListPets(PetsFrom(QualityForSkill(0)), kFightersFirst);
	// When KeepSelection returns true, the page goes back to the first bloodline and forgets
	// m_hasGrown. Otherwise both survive the reload, so a strengthening that has been asked for
	// can still move the bar.
	return KeepSelection() ? StartOver() : UpdateLayerInfo();
}

void PetXuemaiPage::OnTouchPetList(int row) {
	if (SelectRow(row)) StartOver();
}

void PetXuemaiPage::StartOver() {
	// Cleared before the redraw, or the bar would run for a pet that hasn't grown.
	m_hasGrown = false;
	m_bloodline = 0;
	UpdateLayerInfo();
}

// ---- Drawing

void PetXuemaiPage::UpdateLayerInfo() {
	const PetData* pet = SelectedPet();
	xuemaiMenu->setEnabled(pet);
	if (!pet) return ShowNobody();
	for (int i = 0; i < kOwnSkills; ++i) {
		// Decides just the look of the circle. Whether a tap is accepted is checked separately in
		// MayChoose.
		const bool isOpen = pet->Property.qualityStar >= QualityForSkill(i) && !(i == kFourth && LacksFourth(*pet));
		Item(kFirstBloodline + i)->setPicture(MenuItem::Normal, isOpen ? "pet_xm_cycle_nor.qelp" : "pet_xm_cycle_gray.qelp");
		ShowDigits(Root(), Bloodline(*pet, i).level, Digits::kPlain, {Child<Node>(kFirstLevelPlace + i)->position(), Anchor::kCentre, 1, kFirstLevelTag + i});
	}
	UpdateSkillInfo(*pet);
	ShowProgress(*pet);
	UpdateMeterialNum(*pet);
}

void PetXuemaiPage::ShowNobody() {
	// Stopped first, or a running bar would go on filling after it has been emptied.
	unschedule(&PetXuemaiPage::OnExpUpdate);
	CutBar(Child<Sprite>(kBar), m_shownRatio = 0);
	for (int label = kSkillNow; label < kFirstCount; ++label) SetShadowedText(Child<Label>(label), "");
	for (int item = 0; item < int(std::size(kItems)); ++item) ShowMaterial(Item(kCrystalSlot + item), {}, {Child<Label>(kFirstItemName + item), Child<Label>(kFirstCount + item)});
	// Relies on the tags being consecutive: the coins, the chosen level, then one for each
	// bloodline.
	for (int digits = kCoinsTag; digits < kFirstLevelTag + kOwnSkills; ++digits) Root()->removeChildByTag(digits);
	Child<Node>(kSkillFrame)->removeChildByTag(kSkillIconTag);
}

void PetXuemaiPage::UpdateSkillInfo(const PetData& pet) {
	const PetXueMai bloodline = Bloodline(pet, m_bloodline);
	const int skill = pet.skills[m_bloodline].id, level = bloodline.level;
	Child<Node>(kMarker)->setPosition(Item(kFirstBloodline + m_bloodline)->position());
	ShowDigits(Root(), level, Digits::kPlain, {Child<Node>(kChosenLevelPlace)->position(), Anchor::kCentre, 1, kChosenLevelTag});
	Node* frame = Child<Node>(kSkillFrame);
	AddPicture(frame, skill ? SkillPicture(skill) : "", {Middle(frame), Anchor::kCentre, 0, kSkillIconTag})->setScale(0.6f);

	// At the top level there is no row to read for the next one, so a fixed text and an empty
	// bonus take its place. Otherwise the preview is for step 0 of the next level.
	const bool hasNext = level < Consts().GetXueMaiMaxLevel();
	Child<Label>(kSkillNow)->setText(Str(kTextSkillNow, SkillName(skill), SkillLevelOfBloodline(level)));
	Child<Label>(kBonusNow)->setText(BonusText(level, bloodline.step, m_bloodline));
	Child<Label>(kSkillNext)->setText(hasNext ? Str(kTextSkillNext, SkillName(skill), SkillLevelOfBloodline(level + 1)) : Str(kTextTopLevel));
	Child<Label>(kBonusNext)->setText(hasNext ? BonusText(level + 1, 0, m_bloodline) : "");
}

void PetXuemaiPage::UpdateMeterialNum(const PetData& pet) {
	// Strengthen uses the same CostOf, so the price on show is the one that is checked.
	const Cost cost = CostOf(Bloodline(pet, m_bloodline));
	ShowMaterial(Item(kCrystalSlot), cost.crystals, {Child<Label>(kFirstItemName), Child<Label>(kFirstCount), Style::kGreen});
	ShowMaterial(Item(kPureCrystalSlot), cost.pureCrystals, {Child<Label>(kFirstItemName + 1), Child<Label>(kFirstCount + 1), Style::kGreen});
	ShowDigits(Root(), cost.coins, Digits::kPlain, {Child<Node>(kCoinsPlace)->position(), Anchor::kLeft, 5, kCoinsTag});
}

void PetXuemaiPage::ShowProgress(const PetData& pet) {
	const PetXueMai bloodline = Bloodline(pet, m_bloodline);
	const int steps = Consts().GetXueMaiExp(bloodline.level - 1);
	// Without steps the bar is full. Otherwise the total is one more than steps: with 4 steps,
	// step 2 is passed as 2 of 5, and step 4 still leaves a gap.
	m_targetRatio = steps == 0 ? 1 : Ratio(bloodline.step, int64_t(steps) + 1);
	if (std::exchange(m_hasGrown, false)) {
		// A bar that is already full starts again from empty; any other goes on from where it
		// stands.
		if (m_shownRatio >= 1) m_shownRatio = 0;
		schedule(&PetXuemaiPage::OnExpUpdate);
	} else {
		unschedule(&PetXuemaiPage::OnExpUpdate);
		CutBar(Child<Sprite>(kBar), m_shownRatio = m_targetRatio);
	}
}

// After a new level the bar runs full, then is empty.
void PetXuemaiPage::OnExpUpdate() {
	// A target of 0 means a new level has just begun, so the bar first runs to 1 and is then
	// emptied. With a target of 0.4 and 0.2 shown, it takes about ten frames and is set to exactly
	// 0.4 at the end.
	const float goal = m_targetRatio > 0 ? m_targetRatio : 1;
	m_shownRatio += kBarStep;
	if (m_shownRatio >= goal) {
		m_shownRatio = goal < 1 ? goal : 0;
		unschedule(&PetXuemaiPage::OnExpUpdate);
	}
	CutBar(Child<Sprite>(kBar), m_shownRatio);
}

// ---- Buttons

void PetXuemaiPage::ChooseBloodline(int button) {
	if (!SelectedPet() || !MayChoose(*SelectedPet(), button - kFirstBloodline)) return;
	// Set after the check, so a refused tap leaves the former choice and its drawing alone.
	m_bloodline = button - kFirstBloodline;
	UpdateLayerInfo();
}

void PetXuemaiPage::ShowItem(int button) { ShowItemPopup(this, kItems[button - kCrystalSlot]); }

// Whether the plain crystals are enough is the server's matter. Bound coins don't count here.
void PetXuemaiPage::Strengthen() {
	static const std::vector<int> kCrystalSources = {From::kTreasureMap, From::kMarket};
	const PetData* pet = SelectedPet();
	if (!pet) return;
	// Checked again because m_bloodline can outlast a reload of the list.
	if (m_bloodline == kFourth && LacksFourth(*pet)) return Tip(kTextNoFourth);
	AwaitedAnswer& answer = PowerStore().bloodline;
	// A second tap while an answer is due does nothing, so one step isn't asked for twice.
	if (answer.IsDue()) return;
	const Cost cost = CostOf(Bloodline(*pet, m_bloodline));
	if (!cost.pureCrystals.IsEnough()) return ShowWhereToGet(kTextTooFewCrystals, kCrystalSources);
	if (MyHero().DetailData.coin < cost.coins) return ShowWhereToGetCoins();
	answer.Await(AwaitedAnswer::kLongest);
	// Set after the checks have passed, or the next redraw would move the bar though nothing was
	// asked for. OnRefused takes it back.
	m_hasGrown = true;
	MsgDealMgr::QueryWeakPetXueMai(pet->pos, m_bloodline);
}
