/*
 * Shows a piece beside itself one level higher and orders the step from the server. Choosing a
 * piece or changing the charms leads to QueryEnforceInfo, which blanks the figures and asks for
 * new ones; UpdateEnforceInfo fills them in when they arrive. Between the two m_cost is empty, and
 * Strengthen sends nothing. The stones follow from the piece's level and are looked up in the bag,
 * while the charms are the player's choice and stay chosen after an attempt as long as their stack
 * is there.
 */
#include "gameUI/hero/forge/EquipStrengthPage.h"
#include "control/kit/Digits.h"
#include "control/kit/Help.h"
#include "control/kit/Money.h"
#include "data/Texts.h"
#include "data/stores/CBattleNumAni.h"
#include "data/tables/DataConsts.h"
#include "gameUI/main/guide/GuideMgr.h"
#include "net/hero/Forge.h"
#include <algorithm>
#include <climits>

using namespace engine;

namespace {

enum {
	kStoneSlot = 201,
	kCharmSlot = 202,
	kStrengthen = 203,
	kCheckBox = 204,
	kHelp = 205,
	kNextLevelSlot = 206,
	kHighestLevelSlot = 207 // not in every layout
};
enum {
	kTextChoosePiece = 16004,
	kTextTooFewStones = 16005, // their grade
	kTextRules = 16006,
	kTextNoCharm = 25032
};
// In m_valueLabel.
constexpr int kAdded = 4, kPowerNow = 8, kPowerAfter = 9;
constexpr float kMainLineY = 333, kValueGap = 4;
// In m_shuziSprite.
constexpr int kNow = 0, kNext = 1, kLevelPlace = 2;
constexpr int kLevelDigits = 22, kLevelTag = 700;

int StoneFor(const PItem& piece) { return DataConsts::GetInstance()->GetStrenStoneID(piece.m_qhLevel); }

void ShowWhereToGetStone(int id) {
	// The grade is counted from the first id: 853 gives 853 - 851 + 1 = 3. An id outside the range
	// gets neither a text nor a source.
	constexpr IdRange kStones{851, 857};
	if (id < kStones.first || id > kStones.last) return ShowWhereToGet("", {});
	// The least is found in a dungeon, the others are made of it. The market has all.
	ShowWhereToGet(Str(kTextTooFewStones, id - kStones.first + 1), {id == kStones.first ? From::kStoneDungeon : From::kComposing, From::kMarket});
}

}

EquipStrengthPage* EquipStrengthPage::create() { return Create<EquipStrengthPage>(); }

bool EquipStrengthPage::init() {
	// One range takes in all tags, so that MenuCallBack can tell the tutorial about a touch before
	// it sorts out which button it was.
	static const Button<EquipStrengthPage> kButtons[] = {{INT_MIN, INT_MAX, &EquipStrengthPage::MenuCallBack}};
	SetButtons("touchDuanzaoMenu", kButtons);
	if (!InitComparing("ccb/duanzao_qianghua.ccbi")) return false;
	m_stoneSlot = ForgeSlot(Item(kStoneSlot), m_bkgSprite[0]);
	m_charmSlot = ForgeSlot(Item(kCharmSlot), m_bkgSprite[1]);
	m_resultSlot = ForgeSlot(Item(kNextLevelSlot), m_bkgSprite[2]);
	m_highestSlot = ForgeSlot(m_duanzaoMenu->item(kHighestLevelSlot));
	ClearComparison();
	for (Label* label : m_valueLabel) label->setText("");
	for (const auto* label : {&m_successLabel, &m_qianghuaLabel, &m_xingyunLabel}) (*label)->setText("");
	for (Sprite* sprite : m_shuziSprite) sprite->setVisible(false);
	return true;
}

// ---- The piece

void EquipStrengthPage::PieceChosen(const PItem& piece) {
	ShowPiece(piece);
	// The charms of the former piece must go before the query, which sends them along.
	SetCharms({});
	QueryEnforceInfo();
}

void EquipStrengthPage::UpdateLayerItem() {
	const PItem* piece = Piece();
	if (!piece) return;
	ShowPiece(*piece);
	// Otherwise the same charms stay in place for the next attempt. At the highest level there is
	// none.
	if (piece->m_qhLevel >= Forge::kHighestLevel || !m_charms.IsThere()) SetCharms({});
	QueryEnforceInfo();
	UpdatePieceInList();
}

void EquipStrengthPage::ShowPiece(const PItem& piece) {
	const bool hasNext = piece.m_qhLevel < Forge::kHighestLevel;
	for (ForgeSlot* slot : {&m_pieceSlot, &m_resultSlot, &m_highestSlot}) slot->ShowPiece(piece);
	// The loop above has filled this slot as well, so it is emptied afterwards.
	if (!hasNext) m_resultSlot.Clear();
	for (Label* label : m_itemNameLabel) label->setText(ItemName(piece.m_id));
	ShowLevel(kNow, piece.m_qhLevel);
	// At the highest level the -1 hides the number on the right.
	ShowLevel(kNext, hasNext ? piece.m_qhLevel + 1 : -1);
	UpdateStoneNum(piece);
}

// A level below 0 is none.
void EquipStrengthPage::ShowLevel(int side, int level) {
	m_shuziSprite[side]->setVisible(level >= 0);
	const Widget<Sprite>& place = m_shuziSprite[kLevelPlace + side];
	if (!place) return;
	const Point corner = place->position() - Middle(place);
	// A level of -1 still passes through here, drawn as 0 and then hidden. Returning early would
	// leave the former piece's digits on view. The tag differs by side, which keeps the two
	// numbers apart.
	ShowDigits(place->parent(), std::max(level, 0), kLevelDigits, {corner, Anchor::kBottomLeft, 1, kLevelTag + side})->setVisible(level >= 0);
}

// ---- Materials

// Only one stack counts, as the request names only one.
void EquipStrengthPage::UpdateStoneNum(const PItem& piece) {
	const int id = StoneFor(piece);
	const std::string name = ItemName(id);
	// Emptied before the early returns, so that a piece without a next level, or a stone without a
	// name, leaves no stack of the former piece behind.
	m_stones = {};
	m_qianghuaLabel->setText(name);
	if (name.empty()) return m_stoneSlot.Clear();
	if (piece.m_qhLevel >= Forge::kHighestLevel) return m_stoneSlot.ShowIcon(id);
	// The count is what this level needs, not what the stack holds; the slot below sets the stock
	// against it.
	m_stones = {Forge::GetPackageItemById(id, true), id, DataConsts::GetInstance()->GetStrenStoneNum(piece.m_qhLevel)};
	m_stoneSlot.Show({id, m_stones.Stock(), m_stones.count});
}

void EquipStrengthPage::SetCharms(const Forge::Stack& charms) {
	m_charms = charms;
	m_xingyunLabel->setText(charms.count > 0 ? ItemName(charms.id) : Str(kTextNoCharm));
	if (charms.count <= 0) return m_charmSlot.Clear();
	m_charmSlot.ShowIcon(charms.id);
	m_charmSlot.ShowCount(std::to_string(charms.count));
}

void EquipStrengthPage::ListCallBack(int pos, int count) {
	// A count of 0 takes the charms away. Either way the chance changes, so the figures are asked
	// for again.
	SetCharms(Forge::Stack::At(pos, count));
	QueryEnforceInfo();
}

// ---- What it would bring

void EquipStrengthPage::QueryEnforceInfo() {
	const PItem* piece = Piece();
	// This also runs from its own timer, by which time the piece may be gone.
	if (!piece) return;
	// Has to come before ShowValues, as it blanks the labels that ShowValues fills.
	ForgetFigures();
	if (const Forge::Gear* gear = Forge::GearOf(piece->m_type)) {
		ShowAttributeNames(*gear, kMainLineY);
		ShowValues(*piece, kMainNow);
	}
	MsgDealMgr::QueryEnforceInfo(Place(), m_charms.Selection());
	// Repeats the question until UpdateEnforceInfo unschedules it. At the highest level it is
	// asked once, without a repeat.
	if (piece->m_qhLevel < Forge::kHighestLevel) scheduleOnce(&EquipStrengthPage::QueryEnforceInfo, AwaitedAnswer::kUsual + 0.5f);
}

void EquipStrengthPage::ForgetFigures() {
	// Without a cost Strengthen doesn't send, so an outdated price can't be paid.
	m_cost.reset();
	m_successLabel->setText("");
	ShowDigits(m_moneyLabel, -1);
	for (Label* label : m_valueLabel) label->setText("");
}

void EquipStrengthPage::UpdateEnforceInfo(int successRate, int newMain, int newLife, int cost) {
	const PItem* piece = Piece();
	if (!piece) return;
	unschedule(&EquipStrengthPage::QueryEnforceInfo);
	m_successLabel->setText(Format("%d%%", successRate));
	ShowDigits(m_moneyLabel, cost, Digits::kGold);
	m_cost = cost;

	const Forge::Gear* gear = Forge::GearOf(piece->m_type);
	if (!gear) return;
	// The new totals go into a copy, so that ShowValues can work out the additions and the power
	// just as it does for the real piece, which stays untouched.
	PItem after = *piece;
	after.*gear->main->value = newMain;
	if (gear->second) after.*gear->second->value = newLife;
	ShowValues(after, kMainAfter);
}

void EquipStrengthPage::ShowValues(const PItem& piece, int side) {
	// Needs a type that has a Gear; both callers check that first.
	const Forge::Gear& gear = *Forge::GearOf(piece.m_type);
	const auto show = [&](const Forge::Attribute& attribute, int label) {
		const int base = attribute.BaseOf(piece.m_item);
		// A base and its addition lie four labels apart, so the base in label 1 has its addition
		// in label 5. With a base of 100 and a total of 130 they read 100 and +30.
		Label *left = m_valueLabel[label], *added = m_valueLabel[label + kAdded];
		left->setText(std::to_string(base));
		added->setText("+" + std::to_string(int64_t(piece.*attribute.value) - base));
		SetX(added, left->position().x + left->size().width + kValueGap);
	};
	// The main line is placed before its texts are set, because the addition is put behind the
	// base from where that label then stands.
	for (int label : {side, side + kAdded}) PlaceMainLine(m_valueLabel[label], gear, kMainLineY);
	show(*gear.main, side);
	if (gear.second) show(*gear.second, side + 1);
	m_valueLabel[side == kMainNow ? kPowerNow : kPowerAfter]->setText(PowerText(piece));
}

// ---- Buttons

void EquipStrengthPage::MenuCallBack(int tag) {
	const bool isTooEarly = tag == kStrengthen && Piece() && !m_cost; // the tutorial waits for the price, too
	isTooEarly ? GuideMgr::GetInstance()->AllowAnotherTouch() : GuideStep();
	// These three work without a piece; Strengthen answers with a tip then. The slots below need
	// one.
	if (tag == kStrengthen) return Strengthen();
	if (tag == kCheckBox) return ToggleCheck();
	if (tag == kHelp) return ShowHelp(this, kTextHelp, kTextRules, kHelpPlace);

	const PItem* piece = Piece();
	if (!piece) return;
	switch (tag) {
	case kPieceSlot: ShowPiecePopup(); break;
	case kStoneSlot: ShowItemPopup(this, StoneFor(*piece)); break;
	case kCharmSlot: Pick(Forge::Materials::kLuckyCharms, {this, &EquipStrengthPage::ListCallBack}); break;
	// The cap keeps a piece of the highest level from being shown one level above it.
	case kNextLevelSlot: ShowItemPopup(this, Forge::Strengthened(*piece, std::min(piece->m_qhLevel + 1, Forge::kHighestLevel))); break;
	case kHighestLevelSlot: ShowItemPopup(this, Forge::Strengthened(*piece, Forge::kHighestLevel)); break;
	}
}

void EquipStrengthPage::Strengthen() {
	const PItem* piece = Piece();
	if (!piece) return Tip(kTextChoosePiece);
	// The bag may have changed since the piece was shown, so the stones are looked up again.
	UpdateStoneNum(*piece);
	if (m_charms.count > 0 && !m_charms.IsThere()) {
		SetCharms({}); // without them it is less likely than it says
		return QueryEnforceInfo();
	}
	// With the box checked the request may go out without enough stones; the server is told of the
	// box.
	if (!IsChecked() && !m_stones.IsThere()) return ShowWhereToGetStone(StoneFor(*piece));
	if (!m_cost) return;
	// Coins before MayWork, which begins the wait for an answer and so must run just when the
	// request follows.
	if (CanPayCoins(*m_cost) && MayWork(PowerStore().forge.strengthening)) MsgDealMgr::QueryEnforceEquip(Place(), m_stones.Selection(), m_charms.Selection(), IsChecked());
}
