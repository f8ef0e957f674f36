/*
 * Shows the four lines of a piece with the values last drawn for them, and lets the player lock
 * lines, draw again or keep the result. The locks are bits in m_locks and go to the server with
 * the place of the stone. Nothing drawn is worked out here: the new values are read from the piece
 * when UpdateLayerItem runs. UpdateStoneNum keeps m_stone in step with the bag, and Reroll calls
 * it again before it sends.
 */
#include "gameUI/hero/forge/EquipXiLianPage.h"
#include "control/kit/Digits.h"
#include "control/kit/Help.h"
#include "control/kit/Money.h"
#include "data/Texts.h"
#include "data/stores/CBattleNumAni.h"
#include "net/hero/Forge.h"
#include <bitset>

using namespace engine;

namespace {

enum {
	kFirstLock = 1, // a lock's tag is its line's bit
	kLastLock = 8,
	kHelp = 200,
	kPieceSlot = 201,
	kStoneSlot = 202,
	kKeep = 203,
	kReroll = 204
};
// In the layout: of each, four for the piece's lines and then four for the drawn ones. Only the first have locks.
enum {
	kNames = 1,
	kValues = 11,
	kLockPictures = 100,
	kMarks = 111,
	kDrawn = Forge::kLines
};
constexpr int kCostLabel = 1000;
constexpr int kQualityTag = 0; // in a value
enum {
	kTextRules = 16002,
	kTextChooseStone = 16021,
	kTextNoStones = 17603,
	kTextTooFewLocks = 17645,
	kTextStars = 27267,
	kTextNoStoneChosen = 27268
};
constexpr int kUsualStone = 610;
constexpr int kLockItem = 611; // one for each locked line
constexpr int kCost = 5000;

std::vector<Forge::Stack> Stones() { return Forge::StacksOf(Forge::Materials::kRerollStones); }

// A line the piece doesn't have comes back empty, with type 0, which the callers take as nothing
// to show or lock.
ItemXiLianAttr LineOf(const PItem& piece, int line) { return line < piece._addXiLianAttrNum ? piece.m_xiLian[line] : ItemXiLianAttr{}; }

void ShowMark(Sprite* mark, bool isLocked) {
	mark->setPicture(isLocked ? "dz_xl2.qelp" : "dz_xl1.qelp");
	mark->setAnchor(Anchor::kBottomLeft);
}

}

EquipXiLianPage* EquipXiLianPage::create() { return Create<EquipXiLianPage>(); }

bool EquipXiLianPage::init() {
	static const Button<EquipXiLianPage> kButtons[] = {
		{kFirstLock, kLastLock, &EquipXiLianPage::ToggleLock},
		{kHelp, &EquipXiLianPage::OnHelp},
		{kStoneSlot, &EquipXiLianPage::PickStone},
		{kKeep, &EquipXiLianPage::Keep},
		{kReroll, &EquipXiLianPage::Reroll},
	};
	SetButtons("touchDuanzaoMenu", kButtons);
	if (!InitWindow("ccb/duanzao_xilian.ccbi", kLook)) return false;
	for (int line = 0; line < Forge::kLines; ++line) Item(1 << line)->clearPressAnimation();
	m_pieceSlot = ForgeSlot(Item(kPieceSlot));
	m_stoneSlot = ForgeSlot(Item(kStoneSlot));
	return true;
}

// ---- The lines

void EquipXiLianPage::PieceChosen(const PItem& piece) {
	// A new piece starts unlocked. UpdateLayerItem leaves the locks alone, so they hold for the
	// next draw from the same piece.
	m_locks = 0;
	UpdateEquipInfo(piece);
}

void EquipXiLianPage::UpdateLayerItem() {
	if (const PItem* piece = Piece()) UpdateEquipInfo(*piece);
}

void EquipXiLianPage::UpdateEquipInfo(const PItem& piece) {
	text_xl_itemName->setText(ItemName(piece.m_id));
	m_pieceSlot.ShowPiece(piece);
	UpdateStoneNum();
	for (int line = 0; line < Forge::kLines; ++line) {
		const ItemXiLianAttr values = LineOf(piece, line);
		ShowLine(line, {values.type, values.value});
		ShowLine(line + kDrawn, {values.newType, values.newValue});
		const bool canLock = values.type != 0;
		Child<Sprite>(kLockPictures + line)->setVisible(canLock);
		Item(1 << line)->setEnabled(canLock);
		if (!canLock) m_locks &= ~(1 << line);
	}
	// Comes after the loop, which may have removed locks.
	SetLockState(piece);
}

void EquipXiLianPage::ShowLine(int place, const ItemAttr& line) {
	Child<Label>(kNames + place)->setText(Forge::AttributeName(line.type));
	Label* value = Child<Label>(kValues + place);
	// Before the early return, so that an emptied line loses its old quality too.
	value->removeChildByTag(kQualityTag);
	if (line.type == 0) return value->setText("");
	const int quality = Forge::LineQuality(line);
	value->setText(std::to_string(line.value));
	value->setColor(Forge::QualityColor(quality));
	// Measured after the text is set, as the quality stands right behind the number.
	const Spot behind{value->size().width, value->size().height / 2, Anchor::kLeft, 0, kQualityTag};
	AddLabel(value, Format("(%d%s)", quality + 1, Str(kTextStars)), behind, {Style::kTextSize, value->color()});
}

void EquipXiLianPage::SetLockState(const PItem& piece) {
	for (int line = 0; line < Forge::kLines; ++line) {
		const bool isLocked = m_locks & (1 << line);
		Child<Sprite>(kLockPictures + line)->setPicture(isLocked ? "dz_item_lock.qelp" : "dz_item_unlock.qelp");
		ShowMark(Child<Sprite>(kMarks + line), isLocked);
		// The drawn side is marked just where a new value stands.
		ShowMark(Child<Sprite>(kMarks + kDrawn + line), isLocked && LineOf(piece, line).newType != 0);
	}
}

// ---- The stone

// The only stack is taken unasked; among several the player must choose.
void EquipXiLianPage::UpdateStoneNum() {
	// With no stack the usual stone is shown as the one needed, at position -1. With several, an
	// earlier choice stays while its stack is there, and is dropped otherwise.
	const std::vector<Forge::Stack> stacks = Stones();
	if (stacks.empty())
		m_stone = {-1, kUsualStone, 1};
	else if (stacks.size() == 1)
		m_stone = Forge::Stack::At(stacks[0].pos, 1);
	else if (!m_stone.IsThere())
		m_stone = {};
	ShowStone();
}

void EquipXiLianPage::ShowStone() {
	// An id of 0 means that the player still has to choose.
	const bool isChosen = m_stone.id != 0;
	m_AddSprite->setVisible(!isChosen);
	text_xl_itemName1->setText(isChosen ? ItemName(m_stone.id) : Str(kTextNoStoneChosen));
	ShowDigits(Child<Label>(kCostLabel), kCost, Digits::kGold);
	if (isChosen)
		m_stoneSlot.Show({m_stone.id, m_stone.Stock(), m_stone.count});
	else
		m_stoneSlot.Clear();
}

void EquipXiLianPage::GetXiLianNum(int pos, int count) {
	if (count == 0) return;
	// One stone goes into a draw, whatever count was picked.
	m_stone = Forge::Stack::At(pos, 1);
	ShowStone();
}

// ---- Buttons

void EquipXiLianPage::ToggleLock(int bit) {
	const PItem* piece = Piece();
	if (!piece) return;
	// Flips one line: locks 5 with bit 4 become 1, and pressing again gives 5.
	m_locks ^= bit;
	SetLockState(*piece);
}

void EquipXiLianPage::OnHelp() { ShowRules(this, kTextHelp, kTextRules, kHelpPlace); }

void EquipXiLianPage::PickStone() {
	if (!Piece()) return;
	// A picker would have nothing to offer, so the usual stone is explained instead.
	if (Stones().empty())
		ShowItemPopup(this, kUsualStone);
	else
		Pick(Forge::Materials::kRerollStones, {this, &EquipXiLianPage::GetXiLianNum});
}

void EquipXiLianPage::Keep() {
	// Waits on the same answer as Reroll, so the two requests don't overlap.
	if (Piece() && MayWork(PowerStore().forge.refining)) MsgDealMgr::QuerySaveXiLianResult(Place());
}

void EquipXiLianPage::Reroll() {
	static const std::vector<int> kStoneSources = {From::kTrial, From::kMarket}, kLockSources = {From::kFlyingFairies, From::kMarket};
	if (!Piece()) return;
	// Has to be read before UpdateStoneNum, which may put the last remaining stack in place of a
	// vanished one. That press ends in a tip, and the next one can send.
	const bool isShownStoneThere = m_stone.IsThere(); // another one that takes its place now must be seen first
	UpdateStoneNum();
	if (Stones().empty()) return ShowWhereToGet(kTextNoStones, kStoneSources);
	if (!CanPayCoins(kCost)) return;
	// Counts the set bits: locks 5 are two lines and need two lock items.
	const auto locked = int64_t(std::bitset<Forge::kLines>(unsigned(m_locks)).count());
	if (!Material::InBag(kLockItem, locked).IsEnough()) return ShowWhereToGet(kTextTooFewLocks, kLockSources);
	if (!isShownStoneThere) return Tip(kTextChooseStone);
	// Last of the checks, as it starts the wait for the answer.
	if (MayWork(PowerStore().forge.refining)) MsgDealMgr::QueryItemXiLian(Place(), m_locks, m_stone.pos);
}
