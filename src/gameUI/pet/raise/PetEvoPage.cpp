/*
 * Feeds the selected pet towards its next star or quality. The player's choices change m_food and
 * redraw the food places, the material costs and the experience bar. DealEvoPet sends the chosen
 * food and sets m_animates; the refresh that follows through LoadPetList reaches UpdateStateInfo,
 * which then lets the bar run from its old ratio instead of jumping. m_shownRatio and
 * m_previewRatio have to survive from the request until that refresh, so clearing m_food alone
 * leaves the bar as drawn.
 */
#include "gameUI/pet/raise/PetEvoPage.h"
#include "control/kit/Help.h"
#include "control/kit/Money.h"
#include "data/Texts.h"
#include "data/stores/CBattleNumAni.h"
#include "data/stores/CEquip.h"
#include "data/stores/CGuide.h"
#include "engine/Action.h"
#include "gameUI/pet/raise/PopPetDialog.h"
#include "gameUI/pet/window/PetLook.h"
#include "net/pet/PetOperations.h"
#include <utility>

using namespace engine;

namespace {

// The places must stay consecutive and as many as PetFood::kMostPlaces: AddSinglePet turns a
// button into a place by subtracting kFirstPlace, so 105 is place 2.
enum {
	kHelp = 100,
	kEvolve = 101,
	kAutoFill = 102,
	kFirstPlace = 103,
	kLastPlace = 106, // of an immortal pet it holds the dew
	kEssenceSlot = 107
};
enum LayoutChild {
	kFirstFoodName = 1,
	kFirstFoodTag = 103,
	kEssenceTag = 108, // its count has the next tag
	kDewTag = 110, // likewise
	kFirstHeadTag = 120
};
enum {
	kTextPlacesFull = 17600,
	kTextNothingToFill = 17601,
	kTextNoFood = 17616,
	kTextTooLittleEssence = 17617,
	kTextFinished = 17618,
	kTextPill = 27242,
	kTextPower = 27526
};
constexpr int kEssence = 2370, kDew = 2920; // one for each point of experience; one for three
constexpr int kLowestQuality = 2;
constexpr Point kBarStart{400, 252}, kItemPopupAt{245, 83};
// A sweep from empty to full takes about 50 frames.
constexpr float kBarStep = 0.02f; // in a frame

void ShowCost(Node* root, Point at, const Material& material, int tag) {
	const std::string picture = ItemPicture(material.id);
	AddPicture(root, picture, {at, Anchor::kCentre, 10, tag});
	Label* count = AddLabel(root, "", {at + Point{30, -23}, Anchor::kRight, 10, tag + 1}, {16});
	HaveNeed(count, material.have, material.need, Style::kLink);
	// Where the id has no picture the count is blanked as well. HaveNeed has to run first, because
	// the text is read back from the label it filled.
	SetShadowedText(count, picture.empty() ? "" : count->text());
}

// Directly beside a centred label; -1 is its left.
void PlaceBeside(Label* label, const Label* other, float side) {
	// The centres end up half of both widths apart: labels 40 and 60 wide stand 50 apart, edge to
	// edge. Both texts must be set before, as the widths come from them.
	SetX(label, other->position().x + side * (other->size().width + label->size().width) / 2);
}

}

PetEvoPage* PetEvoPage::create() { return Create<PetEvoPage>(); }

bool PetEvoPage::init() {
	static const Button<PetEvoPage> kButtons[] = {
		{kHelp, &PetEvoPage::ShowHelp},
		{kEvolve, &PetEvoPage::DealEvoPet},
		{kAutoFill, &PetEvoPage::AddMultiplePet},
		{kFirstPlace, kLastPlace, &PetEvoPage::AddSinglePet},
		{kEssenceSlot, &PetEvoPage::ShowEssence},
	};
	SetButtons("touchjinhuaMenu", kButtons);
	if (!InitListPage("ccb/pet_jinhua.ccbi")) return false;
	m_Label4->setColor(Style::kWhite);
	m_Label9->setColor(Style::kWhite);
	m_Label3->setColor(Style::kBlue);
	// The full width and the end piece must be there before LoadPetList, which ends in ShowBars:
	// it multiplies the one by a ratio to place the other.
	m_barWidth = m_Sprite1->textureRect().width;
	m_barEnd = AddPicture(Root(), "exp_end.qelp", {kBarStart, Anchor::kCentre, 1});
	LoadPetList();
	return true;
}

void PetEvoPage::LoadPetList() {
	ListPets(PetsFrom(kLowestQuality), kFightersFirst);
	if (KeepSelection()) m_animates = false;
	UpdateStateInfo();
	if (!GuideStore().isGuiding || !SelectedPet()) return;
	int fullest = 0; // the tutorial points at the pet with the most experience
	for (int row = 1; const PetData* pet = PetInRow(row); ++row)
		if (pet->Property.avoluteExp > PetInRow(fullest)->Property.avoluteExp) fullest = row;
	List()->SetGuideShow(fullest);
}

void PetEvoPage::OnTouchPetList(int row) {
	GuideStep();
	if (!SelectRow(row)) return;
	// The stored ratios belong to the pet shown before, so the bar must not run on from them.
	m_animates = false;
	UpdateStateInfo();
}

// ---- The pet

void PetEvoPage::UpdateStateInfo() {
	const PetData* pet = SelectedPet();
	m_jinhuaMenu->setEnabled(pet);
	m_food = {};
	ShowFood();
	ShowNextStep(pet ? *pet : PetData());
	m_shuziLabel[0]->setText(pet ? Str(kTextPower, pet->Property.zhandouli) : "");
	// Stays blank until SetNextPower brings the answer to the query below; for a finished pet none
	// is sent.
	m_shuziLabel[1]->setText("");
	if (pet && !pet->IsEvoEnd()) MsgDealMgr::QueryPetEvolution(PetOp::kEvolvePreview, pet->pos, {});

	// The exchange uses the flag up, so one request animates at most one refresh. ShowExp is held
	// back in that case, because it would overwrite the old ratios the run starts from;
	// ExpBarUpdate calls it at the end.
	if (std::exchange(m_animates, false))
		schedule(&PetEvoPage::ExpBarUpdate);
	else
		ShowExp();
}

void PetEvoPage::ShowNextStep(const PetData& pet) {
	const int quality = pet.Property.qualityStar, stars = pet.Property.avoluteStar;
	// Below kPetStars the pet gains one star; with all of them it goes up one quality and starts
	// again without stars, unless it has finished. The bools add as 0 or 1, so quality 3 with full
	// stars is shown as 4 afterwards.
	const bool gainsQuality = stars >= kPetStars && !pet.IsEvoEnd(), gainsStar = stars < kPetStars && pet.id > 0;
	ShowPetHead(Root(), pet.id, {m_headSprite[0]->position(), Anchor::kCentre, 1, kFirstHeadTag}, HeadGlows(pet));
	ShowPetHead(Root(), pet.id, {m_headSprite[1]->position(), Anchor::kCentre, 1, kFirstHeadTag + 1}, pet.IsXianLingPet());
	ShowInPetColor(m_Label5, pet.id > 0 ? PetColorName(quality) : "", quality);
	ShowInPetColor(m_Label6, pet.id > 0 ? PetColorName(quality + gainsQuality) : "", quality + gainsQuality);

	ShowStars(m_anSprite, stars);
	ShowStars(m_anSprite, gainsQuality ? 0 : stars + gainsStar, kPetStars);
	for (const auto& star : m_starSprite) {
		star->stopAllActions();
		star->setVisible(false);
	}
	if (!gainsStar) return;
	// The second half of the sprites belongs to the state afterwards: with 1 star now, the sprite
	// at kPetStars + 1 blinks, the second there, which is the one to be gained. gainsStar keeps
	// the index inside that half.
	Sprite* next = m_starSprite[kPetStars + stars];
	next->setVisible(true);
	next->runAction(action::repeatForever(action::blink(10, 10)));
}

// The reply may come when no pet is selected any more or the selected one has finished; the label
// is blank then.
void PetEvoPage::SetNextPower(int64_t power) { m_shuziLabel[1]->setText(SelectedPet() && !SelectedPet()->IsEvoEnd() ? Str(kTextPower, power) : ""); }

// ---- The bar

void PetEvoPage::ShowExp() {
	unschedule(&PetEvoPage::ExpBarUpdate);
	const PetData* pet = SelectedPet();
	// needed is 0 without a pet or for a finished one, which blanks all three labels. With 120 of
	// 200 and food worth 30 they read 120, (+30) and /200.
	const int needed = pet && !pet->IsEvoEnd() ? PetFood::NeededExp(*pet) : 0, exp = pet ? pet->Property.avoluteExp : 0;
	const bool isFed = m_food.Count() > 0;
	ShowBars(Ratio(exp, needed), Ratio(exp + m_food.Exp(), needed));
	m_Label4->setText(needed > 0 ? std::to_string(exp) : "");
	m_Label3->setText(needed > 0 && isFed ? "(+" + std::to_string(m_food.Exp()) + ")" : "");
	m_Label9->setText(needed > 0 ? "/" + std::to_string(needed) : "");
	PlaceBeside(m_Label4, m_Label3, -1);
	PlaceBeside(m_Label9, m_Label3, 1);
}

void PetEvoPage::ShowBars(float now, float preview) {
	m_shownRatio = now;
	m_previewRatio = preview;
	CutBar(m_Sprite2, now);
	CutBar(m_Sprite1, preview);
	// The end piece follows the longer bar: at a ratio of 0.5 and a width of 300 it stands 150 to
	// the right of kBarStart.
	m_barEnd->setPosition(kBarStart + Point{m_barWidth * std::max(now, preview), 0});
}

// The bar runs up to what the food had promised, then shows what has come of it.
void PetEvoPage::ExpBarUpdate() {
	// From 0.50 to 0.55 the bar draws 0.52 and 0.54; the third step would reach 0.56, so ShowExp
	// takes over, stops the schedule and draws the real figures.
	if (m_shownRatio + kBarStep >= m_previewRatio) return ShowExp();
	ShowBars(m_shownRatio + kBarStep, m_previewRatio);
}

// ---- Food

void PetEvoPage::ShowFood() {
	int place = 0;
	// Names the current place, returns its spot and moves on, so the loops below keep pills before
	// pets, as PetFood counts them.
	const auto next = [&](const std::string& name) {
		Child<Label>(kFirstFoodName + place)->setText(name);
		const Spot spot{m_jiaSprite[place]->position(), Anchor::kCentre, 5, kFirstFoodTag + place};
		++place;
		return spot;
	};
	for (int pill : m_food.Pills()) AddPicture(Root(), ItemPicture(pill), next(Str(kTextPill)));
	for (const PetRef& chosen : m_food.Pets())
		if (const PetData* pet = chosen.Get()) ShowPetHead(Root(), pet->id, next(pet->name));
	while (place < PetFood::kMostPlaces) PutNode(Root(), nullptr, next(""));
	// Comes last, because the loop above blanks the name of the place where an immortal pet shows
	// its dew.
	UpdateEvoPillNum();
}

void PetEvoPage::UpdateEvoPillNum() {
	const int64_t exp = m_food.Exp();
	const bool needsDew = SelectedPet() && SelectedPet()->IsXianLingPet();
	ShowCost(Root(), Item(kEssenceSlot)->position(), Material::InBag(kEssence, exp), kEssenceTag);
	// Dew is rounded up: 100 experience needs (100 + 2) / 3 = 34, and 99 needs 33.
	ShowCost(Root(), Item(kLastPlace)->position(), needsDew ? Material::InBag(kDew, (exp + 2) / 3) : Material(), kDewTag);
	if (needsDew) Child<Label>(kFirstFoodName + kLastPlace - kFirstPlace)->setText(ItemName(kDew));
}

const PetData* PetEvoPage::Eater() const {
	const PetData* pet = SelectedPet();
	if (!pet || !pet->IsEvoEnd()) return pet;
	Tip(kTextFinished);
	return nullptr;
}

void PetEvoPage::AddSinglePet(int button) {
	if (button == kLastPlace && SelectedPet() && SelectedPet()->IsXianLingPet()) {
		ShowItemPopup(this, kDew, kItemPopupAt);
		return;
	}
	GuideStep();
	const PetData* eater = Eater();
	if (!eater) return;
	m_place = button - kFirstPlace;
	std::vector<PetData> candidates;
	for (const PetData& pet : MyPets())
		if (m_food.MayEat(*eater, pet)) candidates.push_back(pet);
	PopPetDialog::Show(this, candidates, m_food.PillsLeft(MyBag()), {this, &PetEvoPage::PetSelCallBack});
}

// A refresh may have come while the popup was open, so all is asked again.
void PetEvoPage::PetSelCallBack(int item, const PetData& pet) {
	const PetData* eater = SelectedPet();
	// An immortal pet has one place fewer, so the place picked for may not exist for the pet
	// selected now.
	if (!eater || m_place >= PetFood::PlacesFor(*eater)) return;
	if (item != PopPetDialog::kPet)
		m_food.PutPill(m_place, item);
	else if (pet.IsAtLook())
		return Tip(kTextPetFollowsHero);
	else if (m_food.MayEat(*eater, pet))
		m_food.PutPet(m_place, pet);
	// Done after the pick, so that a pill the bag no longer holds is taken out again.
	m_food.DropWhatIsGone(MyBag());
	ShowFood();
	ShowExp();
}

void PetEvoPage::AddMultiplePet() {
	const PetData* eater = Eater();
	if (!eater) return;
	// Food that is gone would otherwise occupy places and keep Fill from using them.
	m_food.DropWhatIsGone(MyBag());
	if (m_food.Count() >= PetFood::PlacesFor(*eater)) return Tip(kTextPlacesFull);
	m_food.Fill(*eater, MyPets(), MyBag());
	if (m_food.Count() == 0) Tip(kTextNothingToFill);
	ShowFood();
	ShowExp();
}

// With a full bar it needs no food: the request then buys the next star.
void PetEvoPage::DealEvoPet() {
	static const std::vector<int> kEssenceSources = {From::kTower, From::kMarket};
	if (PowerStore().sacrifice.IsDue()) return;
	GuideStep();
	const PetData* eater = Eater();
	if (!eater) return;
	// Dropped and redrawn ahead of the refusals, so the page shows the same food that the checks
	// below judge and the request carries.
	m_food.DropWhatIsGone(MyBag());
	ShowFood();
	ShowExp();
	if (m_food.Count() == 0 && eater->Property.avoluteExp < PetFood::NeededExp(*eater)) return Tip(kTextNoFood);
	if (!Material::InBag(kEssence, m_food.Exp()).IsEnough()) return ShowWhereToGet(kTextTooLittleEssence, kEssenceSources);
	MsgDealMgr::QueryPetEvolution(PetOp::kEvolve, eater->pos, m_food.ForRequest());
	// Used up by the next refresh; a refusal or the choice of another row resets it.
	m_animates = true;
}

void PetEvoPage::OnEatPetLoseCallBack() {
	// Otherwise a later refresh would run the bar for food that was not eaten.
	m_animates = false;
	m_food = {};
	ShowFood();
	ShowExp();
}

void PetEvoPage::ShowHelp() { ShowHelpLines(this, kTextHelp, {17612, 17613, 17614}); }
void PetEvoPage::ShowEssence() { ShowItemPopup(this, kEssence, kItemPopupAt); }
