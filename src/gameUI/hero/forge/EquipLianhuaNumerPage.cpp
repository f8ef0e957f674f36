/*
 * Runs the panel for one hole of the piece chosen on the owning page. SetKongData, called after
 * init, brings the page, the hole's index and its line. Picked stones come back through
 * GetLianHuaNum into SetStones, which redraws counts and cost, and the server is asked at once
 * what they would add; Refine then sends the order itself. The page is held weakly and its piece
 * can change, so the buttons that need them ask HasHole first.
 */
#include "gameUI/hero/forge/EquipLianhuaNumerPage.h"
#include "control/kit/Digits.h"
#include "control/kit/Help.h"
#include "control/kit/Money.h"
#include "data/Texts.h"
#include "data/stores/CBattleNumAni.h"
#include "gameUI/hero/forge/EquipCuiLianCell.h"
#include "gameUI/hero/forge/EquipCuiLianPage.h"
#include "net/hero/Forge.h"

using namespace engine;

namespace {

enum {
	kGemPlace = 100,
	kAidSlot = 101,
	kStoneSlot = 102,
	kRefine = 103,
	kHelp = 104
};
enum {
	kTextChooseHole = 16017,
	kTextRules = 16018,
	kTextNoStones = 16019,
	kTextPickStones = 25033,
	kTextStars = 27266 // their number
};
constexpr int kAid = 612; // one for each stone; only the server insists
constexpr int kStars = 10; // with the tags from 1
constexpr int kPlusTag = 333; // on the empty slot of the stones
constexpr Point kPlace{510, 110};

}

EquipLianhuaNumerPage* EquipLianhuaNumerPage::create() { return Create<EquipLianhuaNumerPage>(); }

bool EquipLianhuaNumerPage::init() {
	static const Button<EquipLianhuaNumerPage> kButtons[] = {
		{kAidSlot, &EquipLianhuaNumerPage::ShowAidPopup},
		{kStoneSlot, &EquipLianhuaNumerPage::PickStones},
		{kRefine, &EquipLianhuaNumerPage::Refine},
		{kHelp, &EquipLianhuaNumerPage::OnHelp},
	};
	SetButtons("touchDuanzaoMenu", kButtons);
	if (!InitWindow("ccb/duanzao_mingwen4.ccbi", ForgePage::kLook)) return false;
	adaptPosToUIByOffset(Root(), kPlace);
	m_stoneSlot = ForgeSlot(Item(kStoneSlot));
	// No star has an index of -1 or less, so all ten start gray.
	ShowStars(-1);
	return true;
}

// ---- The hole

void EquipLianhuaNumerPage::SetKongData(EquipCuiLianPage* page, int hole, const ItemAttr& line) {
	m_page = page;
	m_hole = hole;
	const int quality = Forge::LineQuality(line);
	const Color color = Forge::QualityColor(quality);
	const std::string attribute = Forge::AttributeName(line.type);
	m_Label0->setText(EquipCuiLianCell::HoleName(attribute));
	// Quality counts from 0: quality 2 reads as 3 here and lights the stars 0 to 2. The name must
	// be set before this, as its width decides where the label begins.
	AddLabel(m_Label0, Str(kTextStars, quality + 1), {m_Label0->size().width + 4, m_Label0->size().height / 2, Anchor::kLeft}, {Style::kTextSize, color});
	m_Label1->setText(Format("%s+%d", attribute, line.value));
	m_Label1->setColor(color);
	ShowStars(quality);
	m_diseSprite->setPicture(EquipCuiLianCell::kHolePicture);
	AddPicture(this, EquipCuiLianCell::GemPicture(line.type), {calPosToUIByOffset(kPlace + Item(kGemPlace)->position())});

	ForgeSlot(Item(kAidSlot)).ShowIcon(kAid);
	m_Label2->setText(ItemName(kAid));
	m_qianLabel[1]->setText("");
	SetStones({});
}

void EquipLianhuaNumerPage::ShowStars(int quality) {
	for (int star = 0; star < kStars; ++star) Child<Sprite>(star + 1)->setPicture(star <= quality ? "star.qelp" : "star_gray.qelp");
}

// False too once the page is gone or another item lies in the piece's place. PieceSelection uses
// m_page unchecked, so this has to be asked before it.
bool EquipLianhuaNumerPage::HasHole() const { return m_page && m_page->Piece(); }

DZ_SelItemInfo EquipLianhuaNumerPage::PieceSelection() const { return {m_page->Place().kind, m_page->Place().pos, 1}; }

// ---- The stones

void EquipLianhuaNumerPage::SetStones(const Forge::Stack& stones) {
	m_stones = stones;
	const bool areChosen = stones.count > 0;
	Child<Node>(kPlusTag)->setVisible(!areChosen);
	m_stoneSlot.ShowIcon(stones.id);
	m_Label3->setText(areChosen ? ItemName(stones.id) : Str(kTextPickStones));
	m_Label5->setColor(Style::kWhite);
	SetShadowedText(m_Label5, areChosen ? std::to_string(stones.count) : "");

	const Material aid = Material::InBag(kAid, stones.count);
	// The need equals the number of stones, so 5 stones with 3 aids in the bag set 3 against 5.
	// HaveNeed goes first because its text is read back for the shadowed label.
	HaveNeed(m_Label4, aid.have, aid.need);
	SetShadowedText(m_Label4, areChosen ? m_Label4->text() : std::to_string(aid.have));
	ShowDigits(m_qianLabel[0], Forge::RefiningCost(stones.id, stones.count), Digits::kGold);
}

void EquipLianhuaNumerPage::GetLianHuaNum(int pos, int count) {
	// Picking none keeps the earlier stones.
	if (count == 0 || !HasHole()) return;
	// Must precede the query, which takes the id from m_stones.
	SetStones(Forge::Stack::At(pos, count));
	MsgDealMgr::QueryLianhuashiAddVal(PieceSelection(), m_hole, m_stones.id, count);
}

// ---- Buttons

void EquipLianhuaNumerPage::ShowAidPopup() {
	if (HasHole()) ShowItemPopup(this, kAid, {243, 85});
}

void EquipLianhuaNumerPage::PickStones() {
	if (HasHole()) m_page->Pick(Forge::Materials::kRefiningStones, {this, &EquipLianhuaNumerPage::GetLianHuaNum});
}

void EquipLianhuaNumerPage::OnHelp() { ShowHelp(this, kTextHelp, kTextRules, ForgePage::kHelpPlace); }

// It may be sent without chosen stones.
void EquipLianhuaNumerPage::Refine() {
	static const std::vector<int> kStoneSources = {From::kMarket, From::kGemDungeon};
	if (!HasHole()) return Tip(kTextChooseHole);
	// A stack that has left the bag since it was picked is dropped, so that neither the cost nor
	// the request refers to it.
	if (!m_stones.IsThere()) SetStones({});
	if (Forge::StacksOf(Forge::Materials::kRefiningStones).empty()) return ShowWhereToGet(kTextNoStones, kStoneSources);
	// MayWork stands last because it starts the wait for an answer. Asked before the coins, it
	// would leave the page waiting though nothing was sent.
	if (CanPayCoins(Forge::RefiningCost(m_stones.id, m_stones.count)) && m_page->MayWork(PowerStore().forge.refining)) MsgDealMgr::QueryItemCuiLian(PieceSelection(), m_stones.Selection(), m_hole);
}
