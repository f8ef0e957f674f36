/*
 * Shows the armour of one fighting position and sends the request to strengthen a piece. The list
 * sets m_position and the piece buttons set m_piece; both lead to UpdatePetKaiJiaLayer, which
 * redraws from the hero's data. NextStep supplies the price, the preview and the checks before a
 * request, so what is shown and what is checked agree. Strengthen does not touch the armour
 * itself: it marks an answer as awaited and sends the query, while the page follows Own::kSteps to
 * redraw.
 */
#include "gameUI/pet/stance/PetArmourPage.h"
#include "control/kit/Digits.h"
#include "control/kit/Follow.h"
#include "control/kit/Items.h"
#include "control/kit/Money.h"
#include "control/kit/Popup.h"
#include "data/Texts.h"
#include "data/stores/CBattleNumAni.h"
#include "data/stores/CHero.h"
#include "gameUI/pet/stance/PetArmourPopDialog.h"
#include "gameUI/pet/stance/TaoZhuangCell.h"
#include "gameUI/pet/window/PetInfoCell.h"
#include "gameUI/pet/window/PetListPage.h"
#include "gameUI/pet/window/PetLook.h"
#include "net/pet/PetArmour.h"

using namespace engine;

namespace {

enum {
	kFirstPiece = 100,
	kLastPiece = 103,
	kMaterialSlot = 104,
	kAutoUseInfo = 105,
	kAutoUse = 106,
	kStrengthen = 107,
	kSetBonus = 108,
	kOverview = 109
};
enum {
	kRootTag = 10,
	kListTag = 111,
	kTickTag = 400, // on its button
	kPowerTag = 600,
	kNextPowerTag = 700,
	kPlusTag = 710,
	kNextPlusTag = 720
};
enum {
	kTextTopRank = 17622,
	kTextTooLittleMaterial = 17623,
	kTextTooFewStones = 17624
};
constexpr int kAutoUseItem = 2369;
constexpr int kBestSetPicture = 4;
constexpr Point kPopupAt{320, 83};

}

PetArmourPage* PetArmourPage::create() { return Create<PetArmourPage>(); }

bool PetArmourPage::init() {
	static const Button<PetArmourPage> kButtons[] = {
		{kFirstPiece, kLastPiece, &PetArmourPage::ChoosePiece},
		{kMaterialSlot, &PetArmourPage::ShowMaterialInfo},
		{kAutoUseInfo, &PetArmourPage::ShowAutoUseInfo},
		{kAutoUse, &PetArmourPage::ToggleAutoUse},
		{kStrengthen, &PetArmourPage::Strengthen},
		{kSetBonus, &PetArmourPage::ShowSetBonus},
		{kOverview, &PetArmourPage::ShowOverview},
	};
	SetButtons("touchKaijiaMenu", kButtons);
	WindowLook look{-130, false};
	look.tag = kRootTag;
	if (!InitWindow("ccb/pet_kaijia.ccbi", look)) return false;
	// The list must exist before anything is drawn, since SetTaoZhuangBtn looks up a row in it.
	LoadPetList();
	Follow(Own::kSteps, {this, &PetArmourPage::UpdatePetKaiJiaLayer});
	return true;
}

// A pet of a negative position is drawn as that fighting position.
void PetArmourPage::LoadPetList() {
	m_list = ScrollViewCell::createCellList(PetListLook::kSize, ListRow::kPet, ScrollViewCell::kPick);
	m_list->SetCallBack(Callback<int, int>(this, &PetArmourPage::OnTouchPetList));
	adaptPosToUIByOffset(m_list, PetListLook::kPlace);
	addChild(m_list, 1, kListTag);
	FollowPriority(m_list);
	m_list->LoadPetCell(HeroDetailData::kArmourSets, true);
	PetData position;
	position.id = -1;
	// Rows are numbered from 1, while m_position and the hero's sets count from 0: position 0 has
	// row 1 and pos -1.
	for (int number = 1; number <= HeroDetailData::kArmourSets; ++number) {
		position.pos = -number;
		m_list->AddPetCell(number, position, false, false, false);
	}
}

// A view into the hero's store, fetched anew by each caller. m_position is not checked here, so it
// must stay below HeroDetailData::kArmourSets.
const ArmourSet& PetArmourPage::Pieces() const { return MyHero().DetailData.petArmour[m_position]; }

std::optional<ArmourStep> PetArmourPage::NextStep() const {
	// NextArmourStep needs a piece below the top rank. Callers take the empty result as nothing
	// left to buy or to preview.
	if (Piece().quality >= kTopArmourRank) return {};
	return NextArmourStep(Piece().quality, Piece().level);
}

// ---- Drawing

void PetArmourPage::UpdatePetKaiJiaLayer() {
	for (int piece = 0; piece < HeroDetailData::kArmourPieces; ++piece) m_Sprite[piece]->setPicture(ArmourFrame(Pieces()[piece].quality));
	m_Sprite9->setPicture(ArmourFrame(Piece().quality));
	m_Sprite10->setPicture(PieceOfArmour(m_piece).picture);
	m_Sprite9->setVisible(true);
	m_Sprite10->setVisible(true);
	SetTaoZhuangBtn();
	UpdateJieStoneNum();
	UpdateDescShowInfo();
}

void PetArmourPage::SetTaoZhuangBtn() {
	// Levels from 4 upwards share picture 4, so a set of level 6 shows pinzhi4, while level 0 has
	// one picture for both states of the button.
	const int level = LevelOfSet(Pieces()).level, picture = std::min(level, kBestSetPicture);
	Item(kSetBonus)->setPicture(MenuItem::Normal, level == 0 ? "pinzhi1_hui.qelp" : Format("pinzhi%d_nor.qelp", picture));
	Item(kSetBonus)->setPicture(MenuItem::Selected, level == 0 ? "pinzhi1_hui.qelp" : Format("pinzhi%d_sel.qelp", picture));
	// Only the row of the current position gets its crown here; without a fitting row this step is
	// left out.
	if (auto* row = dynamic_cast<PetInfoCell*>(m_list->RowTagged(m_position + 1))) row->SetCrownLevel(level);
}

void PetArmourPage::UpdateJieStoneNum() {
	const std::optional<ArmourStep> step = NextStep();
	// At the top rank an empty Material and an empty text take the place of the price.
	ShowMaterial(Item(kMaterialSlot), step ? Material::InBag(step->item, step->count) : Material(), {m_cailiaoLab, m_shuzhiLabel1});
	m_moneyLabel->setText(step ? std::to_string(step->coins) : "");
}

void PetArmourPage::UpdateDescShowInfo() {
	const PetKaiJiaInfo& piece = Piece();
	const std::optional<ArmourStep> step = NextStep();
	std::optional<int> next;
	// The preview keeps the present bonus percent. On a rank-up it reckons with shareAtRankUp, so
	// piece 3 uses 0.6 instead of 0.5.
	if (step) next = ArmourValue(m_piece, step->rank, step->star, piece.bonusPercent, step->isRankUp);
	m_Label1->setText(ArmourLevelText(piece.quality, piece.level));
	m_Label2->setText(step ? ArmourLevelText(step->rank, step->star) : "");
	ShowValue(m_valueLabel1, m_zhandouliSprite1, kPowerTag, kPlusTag, ArmourValue(m_piece, piece.quality, piece.level, piece.bonusPercent));
	ShowValue(m_valueLabel3, m_zhandouliSprite2, kNextPowerTag, kNextPlusTag, next);
}

void PetArmourPage::ShowValue(Label* label, const Node* powerPlace, int tag, int plusTag, std::optional<int> value) {
	label->setText(value ? Str(PieceOfArmour(m_piece).attributeText) + std::to_string(*value) : "");
	// Digits and plus are added anew on each call, so the old pair goes first, even when there is
	// no value to show. The present and the next value have separate tags, so neither call removes
	// the other's pair.
	Root()->removeChildByTag(tag);
	Root()->removeChildByTag(plusTag);
	if (!value) return;
	// With the place at x 100, the digits begin at 157 and the plus is centred on 146.
	const Point at = powerPlace->position() + Point{57, 0};
	ShowDigits(Root(), GetPetBattlePower(*value, m_piece), Digits::kPower, {at, Anchor::kLeft, 0, tag});
	AddPicture(Root(), "pet_jiahao.qelp", {at - Point{11, 0}, Anchor::kCentre, 0, plusTag});
}

// ---- The player

void PetArmourPage::OnTouchPetList(int position, int) {
	// Touching the same row again keeps the chosen piece; another position starts at its first
	// piece, and ChoosePiece does the redrawing.
	if (position == m_position) return;
	m_position = position;
	ChoosePiece(kFirstPiece);
}

void PetArmourPage::ChoosePiece(int button) {
	// Button 100 is piece 0; the range given in init keeps the result within 0 to 3.
	m_piece = button - kFirstPiece;
	UpdatePetKaiJiaLayer();
}

void PetArmourPage::ShowMaterialInfo() {
	if (const std::optional<ArmourStep> step = NextStep()) ShowItemPopup(this, step->item, {245, 83});
}

void PetArmourPage::ShowAutoUseInfo() { ShowItemPopup(this, kAutoUseItem); }
// The flag follows the tick and lasts only as long as the page.
void PetArmourPage::ToggleAutoUse() { m_autoUse = ToggleTick(Item(kAutoUse), kTickTag); }

void PetArmourPage::Strengthen() {
	static const std::vector<int> kMaterialSources = {From::kArmourDungeon, From::kMarket}, kStoneSources = {From::kNowhere, From::kNowhere, From::kMarket};
	const std::optional<ArmourStep> step = NextStep();
	if (!step) return Tip(kTextTopRank);
	AwaitedAnswer& answer = PowerStore().armour;
	// While an earlier answer is due, a press does nothing. Coins are checked before material, so
	// without enough coins the sources of material are not offered.
	if (answer.IsDue() || !CanPayCoins(step->coins)) return;
	// With automatic use ticked, missing material does not hold the request back.
	if (!m_autoUse && !Material::InBag(step->item, step->count).IsEnough())
		return ShowWhereToGet(step->isRankUp ? kTextTooFewStones : kTextTooLittleMaterial, step->isRankUp ? kStoneSources : kMaterialSources);
	// Marked before the query goes out, so that another press stops at IsDue.
	answer.Await(AwaitedAnswer::kLongest);
	MsgDealMgr::QueryPetArmor(m_position, m_piece, m_autoUse);
}

void PetArmourPage::ShowSetBonus() {
	TaoZhuangCell* card = TaoZhuangCell::create();
	if (!card) return;
	const SetLevel set = LevelOfSet(Pieces());
	// Ranks 2, 2, 3 and 4 hand the card level 2, the next level 3 and two pieces above.
	card->getShowText(set.level, set.level + 1, set.piecesAbove);
	ShowPopup(this, card, kPopupAt);
}

void PetArmourPage::ShowOverview() {
	PetArmourPopDialog* overview = PetArmourPopDialog::create();
	if (!overview) return;
	overview->SetArmourInfo(m_position);
	ShowPopup(this, overview, kPopupAt);
}
