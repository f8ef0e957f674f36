/*
 * Lets the player set, upgrade and take out the gems of a fighting position. The list sets
 * m_position and a touched slot becomes m_slot; the drawing methods read both, together with the
 * store's table and the bag. LoadPetList rebuilds the list and then the rest, ScrollListCallBack
 * redraws what belongs to the position, and SetMenu only the frame and the buttons for the slot.
 * Requests go through Send, which changes nothing on the page itself.
 */
#include "gameUI/pet/stance/PetDiamondPage.h"
#include "control/dialogs/BasicDialogLayer.h"
#include "control/kit/Digits.h"
#include "control/kit/Items.h"
#include "control/kit/Popup.h"
#include "data/Texts.h"
#include "data/stores/CBattleNumAni.h"
#include "data/stores/CEquip.h"
#include "data/stores/CPet.h"
#include "data/tables/DataConsts.h"
#include "gameUI/pet/stance/PopDiamond.h"
#include "gameUI/pet/window/PetLook.h"
#include "net/pet/PetGems.h"

using namespace engine;

namespace {

enum {
	kFirstSlot = 100,
	kLastSlot = 104,
	kUpgrade = 105,
	kTakeOut = 106,
	kLights = 107
};
enum {
	kFirstPictureTag = 10,
	kPositionsTag = 111,
	kTotalsTag = 112,
	kFrameTag = 222
};
// The lamps' texts run from 27555 to 27561 and those of locked slots from 27564 to 27568, each
// right up to the next text in use. Neither kGemLights nor kGemSlots can grow without other
// numbers here.
enum {
	kTextLightsTitle = 27554,
	kTextFirstLight = 27555,
	kTextTakeOutQuestion = 27562, // its price
	kTextTotalLevel = 27563,
	kTextFirstLocked = 27564,
	kTextEmptySlot = 27569
};
constexpr int kSlotTextSize = 16, kPositionDigits = 19;
constexpr Point kPopupAt{340, 40};
constexpr Color kUnlit = Style::kGrey;

const std::vector<PetDiamond>& Table() { return PetStore().diamonds; }

ObjScrollCell* CreateCell(int index, const PetDiamond& position) {
	constexpr int kZ = 2; // over the mark of the selected row
	ObjScrollCell* cell = ObjScrollCell::spriteWithSize({210, 98});
	AddPanel(cell, "bg_1.qelp", {210, 93}, {0, 0, Anchor::kTopLeft});
	AddPicture(cell, "diamond_round.qelp", {70, -30, Anchor::kCentre, kZ});
	ShowDigits(cell, index + 1, kPositionDigits, {70, -30, Anchor::kCentre, kZ});
	AddPicture(cell, "pet_cell_zhanwei.qelp", {140, -35, Anchor::kCentre, kZ});
	for (int slot = 0; slot < kGemSlots; ++slot) {
		const Point at{38 + 33 * float(slot), -70};
		const int gem = GemInSlot(position, slot);
		// With 3 open slots and no gems, slots 0 to 2 get the first picture, 3 and 4 the second.
		const char* plain = slot < position.openSlots ? "diamond_sadd.qelp" : "diamond_slock.qelp";
		AddPicture(cell, "diamond_sbg.qelp", {at, Anchor::kCentre, kZ})->setScale(0.75f);
		AddPicture(cell, gem ? ItemPicture(gem) : plain, {at, Anchor::kCentre, kZ, kFirstPictureTag + slot})->setScale(gem ? 0.375f : 0.75f);
	}
	return cell;
}

ObjScrollCell* LightRow(int light, bool isLit) {
	ObjScrollCell* cell = ObjScrollCell::spriteWithNULL();
	const Label* text = AddLabel(cell, Str(kTextFirstLight + light), {50, 0, Anchor::kTopLeft}, {Style::kTextSize, isLit ? Style::kDarkGreen : kUnlit, 225});
	// The text comes first because its height sets that of the row: a text 40 high makes a row of
	// 50, with the lamp centred at -25.
	const float height = text->size().height + 10;
	const Sprite* lamp = AddPicture(cell, isLit ? "diamond_light.qelp" : "diamond_gray.qelp", {0, -height / 2, Anchor::kLeft});
	ShowDigits(cell, LevelOfGemLight(light), Digits::kPlain, {lamp->size().width / 2, -height / 2 + 3});
	cell->setSize({275, height});
	return cell;
}

}

PetDiamondPage* PetDiamondPage::create() { return Create<PetDiamondPage>(); }

bool PetDiamondPage::init() {
	static const Button<PetDiamondPage> kButtons[] = {
		{kFirstSlot, kLastSlot, &PetDiamondPage::ChooseSlot},
		{kUpgrade, &PetDiamondPage::Upgrade},
		{kTakeOut, &PetDiamondPage::AskToTakeOut},
		{kLights, &PetDiamondPage::ShowLights},
	};
	SetButtons("touchKaijiaMenu", kButtons);
	if (!InitPage("ccb/pet_diamond.ccbi")) return false;
	m_positions = AddScrollList({250, 470}, {52, 497}, 1, kPositionsTag);
	m_positions->setStaySelEffect(true);
	m_positions->setSelEffectFile("bg_2.qelp");
	m_positions->setSelCellSize({210, 94});
	m_positions->setCallBack({this, &PetDiamondPage::ScrollListCallBack});
	m_totals = AddScrollList({140, 140}, {730, 440}, 1, kTotalsTag);
	// Draws what the store holds already; the query for all positions goes out afterwards.
	LoadPetList();
	MsgDealMgr::QueryDiamondInfo(GemOp::kAll);
	return true;
}

const PetDiamond& PetDiamondPage::Position() const {
	static const PetDiamond kNone;
	// The table may have no row for the position, so a default record stands in and the drawing
	// methods need no check of their own.
	return size_t(m_position) < Table().size() ? Table()[size_t(m_position)] : kNone;
}

GemSlot PetDiamondPage::StateOf(int slot) const { return StateOfGemSlot(Position(), slot, MyBag()); }

// ---- Drawing

void PetDiamondPage::LoadPetList() {
	// Read before ClearAll, so that the rebuilt list can be put back to where the player had
	// scrolled it.
	const float offset = m_positions->Offset();
	m_positions->ClearAll();
	for (size_t i = 0; i < Table().size(); ++i) m_positions->addCell(CreateCell(int(i), Table()[i]));
	// A selection past the end of the table goes back to the first row, for which no scrolling is
	// restored.
	if (size_t(m_position) >= Table().size()) m_position = 0;
	if (m_position > 0) m_positions->moveByLength(offset, false);
	m_positions->selCell(m_position, true);
	UpdateDiamondShow();
}

void PetDiamondPage::ScrollListCallBack(int row) {
	m_position = row;
	UpdateDiamondShow();
}

void PetDiamondPage::UpdateDiamondShow() {
	for (int slot = 0; slot < kGemSlots; ++slot) ShowSlot(slot);
	m_label0->setText(std::to_string(Position().totalLevel));
	m_label[0]->setText(Format("%d%%", Position().percentA));
	m_label[1]->setText(Format("%d%%", Position().percentB));
	SetProValue();
	SetMenu();
}

void PetDiamondPage::ShowSlot(int slot) {
	const GemSlot state = StateOf(slot);
	const int gem = GemInSlot(Position(), slot);
	struct {
		std::string picture, name, attributes;
	} shown;
	// Only the last case reads the gem itself: StateOfGemSlot gives the two remaining states
	// solely to a slot that has an entry in gems with a kind other than 0.
	if (state == GemSlot::kLocked)
		shown = {"diamond_llock.qelp", Str(kTextFirstLocked + slot), ""};
	else if (state == GemSlot::kEmpty)
		shown = {"diamond_ladd.qelp", Str(kTextEmptySlot), ""};
	else
		shown = {ItemPicture(gem), ItemName(gem), GemAttributes(Position().gems[size_t(slot)], "\n")};

	Sprite* picture = AddPicture(Root(), shown.picture, {Item(kFirstSlot + slot)->position(), Anchor::kCentre, 2, kFirstPictureTag + slot});
	// The arrow hangs on the gem's picture rather than on the root, so it needs no tag of its own.
	if (state == GemSlot::kUpgradable) AddPicture(picture, "pet_lvjiantou.qelp", {70, 5});
	// The first slot has widgets of its own, and the arrays begin with the second: slot 3 uses
	// m_dmTip[2] and m_desc[2].
	Label* name = slot == 0 ? m_dmTip0 : m_dmTip[slot - 1];
	Label* attributes = slot == 0 ? m_desc0 : m_desc[slot - 1];
	name->setFontSize(kSlotTextSize);
	name->setColor(state == GemSlot::kLocked ? Style::kRed : Style::kText);
	name->setText(shown.name);
	attributes->setFontSize(kSlotTextSize);
	attributes->setText(shown.attributes);
}

void PetDiamondPage::SetProValue() {
	m_totals->ClearAll();
	const GemTotals totals = TotalsOfGems(Position());
	for (size_t type = 0; type < totals.size(); ++type) {
		// The index is the type of attribute; a type that sums up to 0 gets no row.
		if (totals[type] == 0) continue;
		ObjScrollCell* row = ObjScrollCell::spriteWithSize({140, 25});
		const Label* name = AddLabel(row, DataConsts::GetInstance()->getDiamondStr(int(type)) + ":", {5, -13, Anchor::kLeft});
		// Values line up at 75 unless the name is wider than 67: a name 80 wide moves its value to
		// 88.
		AddLabel(row, std::to_string(totals[type]), {std::max(75.f, name->size().width + 8), -13, Anchor::kLeft}, {Style::kTextSize, Style::kDarkGreen});
		m_totals->addCell(row);
	}
}

void PetDiamondPage::SetMenu() {
	AddPicture(Root(), "objectFrame_selected.qelp", {Item(kFirstSlot + m_slot)->position(), Anchor::kCentre, 1, kFrameTag});
	const GemSlot state = StateOf(m_slot);
	const bool hasGem = state == GemSlot::kUpgradable || state == GemSlot::kFinal;
	for (int button : {kUpgrade, kTakeOut}) Item(button)->setVisible(hasGem);
	for (const auto& caption : btnfont) caption->setVisible(hasGem);
	// With a gem in the slot the upgrade button is shown in any case, but it can be pressed only
	// while the bag holds two more and the gem is below the highest level.
	Item(kUpgrade)->setEnabled(state == GemSlot::kUpgradable);
}

// ---- The player

// It names a slot alone: what the answer brings there must be seen first.
void PetDiamondPage::Send(int op, int item) {
	// Nothing is sent unless Begin agrees. The message counts positions and slots from 1, so the
	// third slot of the first position goes out as 1 and 3.
	if (PowerStore().gem.Begin(AwaitedAnswer::kLongest)) MsgDealMgr::QueryDiamondXiangQian(op, m_position + 1, m_slot + 1, item);
}

void PetDiamondPage::ChooseSlot(int button) {
	m_slot = button - kFirstSlot;
	SetMenu();
	// Any touched slot is marked and gets its buttons, but only an empty one goes on to the
	// picker; a locked or filled one stops here.
	if (StateOf(m_slot) != GemSlot::kEmpty) return;
	PopDiamond* picker = PopDiamond::create();
	picker->loadData(GemCandidates(Position(), MyBag()), {this, &PetDiamondPage::onClickSelectDiamond});
	ShowPopup(this, picker, kPopupAt);
}

// The picker hands back an item's id alone; the place for it is the slot that ChooseSlot stored in
// m_slot.
void PetDiamondPage::onClickSelectDiamond(int item) { Send(GemOp::kSet, item); }
void PetDiamondPage::Upgrade() { Send(GemOp::kUpgrade); }

void PetDiamondPage::AskToTakeOut() {
	const int gem = GemInSlot(Position(), m_slot);
	const std::vector<int> row = gem ? DataConsts::getDiaInfo(gem) : std::vector<int>();
	// An empty slot, or a gem without a row in the table, has no price to ask about, and back()
	// needs at least one column.
	if (row.empty()) return;
	const std::string question = Str(kTextTakeOutQuestion, row.back());
	// Unless the player has agreed already, this method runs twice: first it asks, then the answer
	// calls it again and the request goes out. The price is part of the question, so a gem with
	// another price makes a different question.
	HasAgreedTo(question) ? Send(GemOp::kTakeOut) : void(Ask(question, {this, &PetDiamondPage::AskToTakeOut}));
}

void PetDiamondPage::ShowLights() {
	BasicDialogLayer* frame = BasicDialogLayer::create();
	if (!frame) return;
	frame->SetTitleVisible(false);
	ShowPopup(this, frame, kPopupAt);
	const int level = Position().totalLevel;
	AddLabel(frame, Str(kTextLightsTitle), {20, 392, Anchor::kLeft}, {Style::kTextSize, Style::kPale});
	AddLabel(frame, Str(kTextTotalLevel, level), {30, 345, Anchor::kLeft}, {Style::kTextSize, {255, 197, 86}});
	for (float y : {365.f, 80.f}) AddPicture(frame, "UI/wuping_line.qelp", {20, y, Anchor::kBottomLeft});

	ObjScrollView* list = ObjScrollView::spriteWithSize({275, 230});
	list->setPosition(25, 315);
	// Set relative to the frame's priority, so that the list and the frame do not share one.
	list->setPriority(frame->priority() - 1);
	frame->addChild(list);
	// Only the highest lamp reached is lit: a total of 27 lights the one for 25 and leaves those
	// for 15 and 20 grey. Below 15 all of them stay grey.
	for (int light = 0; light < kGemLights; ++light) list->addCell(LightRow(light, light == LitGemLight(level)));
}
