/*
 * Shows the sweep window in one of two modes, fixed when it is opened: the hero's, redrawn from
 * the sweep kept in DungeonStore(), or the pets', whose finished rounds come as a list of texts.
 * The buttons send requests through MsgDealMgr, and ReLoadCopyInfo, updatePetSweep and
 * ReLoadPetCopyInfo redraw the window afterwards. Both modes share the list of rounds, the award
 * icons and the chosen number of rounds. The store's sweepButton has to be begun before a start, a
 * stop or a hurry is sent; when Begin refuses, nothing goes out.
 */
#include "gameUI/battle/dungeon/CopySweepLayer.h"
#include "control/dialogs/ListOptionDialog.h"
#include "control/kit/Countdown.h"
#include "control/kit/Digits.h"
#include "control/kit/Follow.h"
#include "control/kit/Items.h"
#include "control/kit/LazyRows.h"
#include "control/kit/Money.h"
#include "control/lists/ObjScrollView.h"
#include "control/text/RichText.h"
#include "data/Fields.h"
#include "data/ItemMgr.h"
#include "data/Lists.h"
#include "data/Texts.h"
#include "data/stores/CCopy.h"
#include "engine/Touch.h"
#include "gameUI/battle/dungeon/AwardIcon.h"
#include "gameUI/battle/dungeon/DungeonRules.h"
#include "net/battle/Dungeon.h"
#include "net/battle/PetDungeon.h"
#include <algorithm>
#include <iterator>
#include <utility>

using namespace engine;

namespace {

enum {
	kClose = 100,
	kStartOrStop = 102,
	kClearCooldown = 105,
	kChooseRounds = 106
};
enum {
	kTextPetExplanation = 14213, // five lines
	kTextNoWait = 14218,
	kTextCostsIngots = 14219,
	kTextCostsCoins = 14220,
	kTextHasIngots = 14221,
	kTextHasCoins = 14222,
	kTextBeforeRound = 26822,
	kTextAfterRound = 26823,
	kTextSweeping = 26824, // the dungeon's title follows
	kTextBePatient = 26825,
	kTextCostsItem = 27390
};
constexpr int kListTag = 111, kTicketTag = -2; // in the root
constexpr int kQuestionZ = 100;
constexpr Size kRowSize{510, 90};
// Taken in order, one for each award id, so ids after the sixth aren't shown.
constexpr Point kAwardPlaces[] = {{670, 420}, {760, 420}, {850, 420}, {558, 220}, {633, 220}, {710, 220}};
constexpr float kAwardNameWidth = 86; // a longer name would touch its neighbour
constexpr int kPetAwardPictures[] = {3502, 3501, 3500}; // by the pet dungeon

const std::string& GetTitleNameByIdx(int dungeon) {
	static const std::pair<int, int> kTitles[] = {{2, 26826}, {3, 26829}, {4, 26830}, {5, 26828}, {101, 26831}, {102, 26827}, {103, 26832}};
	constexpr int kAnyOther = 26802;
	for (const auto& [id, title] : kTitles)
		if (id == dungeon) return Str(title);
	return Str(kAnyOther);
}

// A dungeon that isn't in the store's list costs 0, so the total then reads 0 for whatever rounds
// are chosen.
int64_t CostOfRound() {
	const CopyInfo* dungeon = FindPtrBy(&CopyInfo::id, DungeonStore().sweepCopyId, DungeonStore().copies);
	return dungeon ? dungeon->cost : 0;
}

}

CopySweepLayer::CopySweepLayer() = default;
CopySweepLayer::~CopySweepLayer() = default;
CopySweepLayer* CopySweepLayer::create() { return Create<CopySweepLayer>(); }

CopySweepLayer* CopySweepLayer::OfHero() {
	CopySweepLayer* window = FindWindow<CopySweepLayer>();
	return window && !window->m_isForPets ? window : nullptr;
}

// Ahead of the list of dungeons, and in place of the other kind's window.
CopySweepLayer* CopySweepLayer::Open(bool isForPets) {
	CopySweepLayer* window = FindWindow<CopySweepLayer>();
	if (window && window->m_isForPets != isForPets) window->removeFromParent();
	window = OpenWindow<CopySweepLayer>();
	if (!window) return nullptr;
	// This has to be set before the window is filled or used: the flag decides what the buttons
	// send and whether OptionCallBack changes the cost.
	window->m_isForPets = isForPets;
	window->setPriority(-133);
	return window;
}

CopySweepLayer* CopySweepLayer::OpenForHero() { return Open(false); }
CopySweepLayer* CopySweepLayer::OpenForPets() { return Open(true); }

bool CopySweepLayer::init() {
	static const Button<CopySweepLayer> kButtons[] = {
		{kClose, &CopySweepLayer::CloseWindow},
		{kStartOrStop, &CopySweepLayer::StartOrStop},
		{kClearCooldown, &CopySweepLayer::AskToClearColdTime},
		{kChooseRounds, &CopySweepLayer::ChooseRounds},
	};
	SetClickingButtons("touchsaodangMenu", kButtons);
	if (!InitWindow("ccb/huodong_guajisaodang1.ccbi")) return false;
	m_list = Put(Root(), ObjScrollView::spriteWithSize({520, 450}), {60, 500, Anchor::kTopLeft, 1, kListTag});
	m_list->setDelayCreator({this, &CopySweepLayer::FillRow});
	FollowPriority(m_list);
	return true;
}

// ---- Before it begins

void CopySweepLayer::AskForDetails() { MsgDealMgr::QueryCopyMsg(DungeonOp::kSweepInfo, DungeonStore().sweepCopyId); }

// The option is an index into the list that ChooseRounds makes, which starts at "1": option 4
// means 5 rounds. An option of -1 still gives 1 round. The cost is left alone for pets, as
// ShowPetCost shows it without regard to the rounds.
void CopySweepLayer::OptionCallBack(int option) {
	m_rounds = std::max(option + 1, 1);
	m_Label9->setText(std::to_string(m_rounds));
	if (!m_isForPets) ShowDigits(m_moneyLab1, CostOfRound() * m_rounds);
}

// The icons may hang in m_saodangMenu (hero) or in the window itself (pets), so each is taken off
// whatever parent it has. The names are children of the icons and go with them.
void CopySweepLayer::RemoveAwards() {
	for (Node* award : m_awards) award->removeFromParent();
	m_awards.clear();
}

// Reading stops at the first id that can't be read or when the places run out. An id without an
// icon leaves its place empty; the next id doesn't move up into it.
void CopySweepLayer::ShowSwepAward(const std::string& ids) {
	RemoveAwards();
	Fields fields(ids, '|');
	for (Point place : kAwardPlaces) {
		int id = 0;
		if (!fields.Read(id)) break;
		AwardIcon* award = AwardIcon::Add(m_saodangMenu, id, place, AwardIcon::kGreyFrame);
		if (!award) continue;
		m_awards.push_back(award);
		Label* name = AddLabel(award->icon(), award->name(), {Middle(award->icon()).x, -20}, {Style::kSmallSize});
		// Shrinks long names only: one that is 172 wide is scaled by 86 / 172 = 0.5.
		if (name->size().width > kAwardNameWidth) name->setScale(kAwardNameWidth / name->size().width);
	}
	ShowBalance(m_moneyLab2, Coins);
	ShowDigits(m_moneyLab1, CostOfRound() * m_rounds); // a running sweep has told its rounds before
}

// Hiding the explanation doesn't disable the button for choosing rounds; it keeps the state it
// had.
void CopySweepLayer::ShowExplanation(bool isShown) {
	for (Label* line : m_fontLabel) line->setVisible(isShown);
	if (isShown) Item(kChooseRounds)->setEnabled(true);
}

// ---- The rounds

void CopySweepLayer::ReLoadCopyInfo() {
	// Three states are told apart: without a sweep the explanation stands over an empty list, a
	// finished sweep (isSweeping, but no sweepRounds) shows its texts alone, and a running one
	// adds a row for the round being fought.
	const CCopy& sweep = DungeonStore();
	ShowExplanation(!sweep.isSweeping);
	if (!sweep.isSweeping) {
		ShowRounds({}, false);
		return SetCountdown(0);
	}
	ChangeButtonState(sweep.sweepRounds > 0);
	ShowRounds(sweep.sweepTexts, sweep.sweepRounds > 0);
	// The rounds after the current one in full, plus the rest of the current one: with 60 seconds
	// a round, 3 rounds left and 20 seconds to the end of this one, 60 * 2 + 20 = 140.
	SetCountdown(sweep.sweepRoundTime * (sweep.sweepRounds - 1) + sweep.sweepRoundEnd.SecondsLeft());
}

// The lines are copied into m_lines before rows are added, because FillRow reads them from there.
// A running round adds one row beyond the texts: 3 texts make 4 rows.
void CopySweepLayer::ShowRounds(const std::vector<std::string>& lines, bool isOneRunning) {
	m_list->ClearAll();
	m_lines = lines;
	AddLazyRows(m_list, lines.size() + isOneRunning, kRowSize);
}

// The index counts from 0 and the title from 1. A row past the end of m_lines is the one for the
// running round, which has no text yet.
void CopySweepLayer::FillRow(ObjScrollCell* row, int round) {
	constexpr int kTextZ = 20;
	row->SetDelay(false);
	AddPanel(row, "cm_load_diban.qelp", {507, 86}, {13, -2, Anchor::kTopLeft});
	const std::string title = Format("%s%d%s", Str(kTextBeforeRound), round + 1, Str(kTextAfterRound));
	AddLabel(row, title, {52, -kRowSize.height / 2, Anchor::kCentre, kTextZ}, {Style::kSmallSize});
	if (size_t(round) < m_lines.size()) {
		ReplaceText(row, m_lines[size_t(round)], {390, Style::kSmallSize}, {90, -20}, kTextZ, 0);
	} else {
		AddLabel(row, Str(kTextSweeping) + GetTitleNameByIdx(DungeonStore().sweepCopyId), {110, -45, Anchor::kLeft}, {Style::kSmallSize});
		AddLabel(row, Str(kTextBePatient), {230, -70}, {Style::kSmallSize});
	}
}

void CopySweepLayer::SetCountdown(int seconds) { ShowCountdown(m_timeLabel, Deadline::In(seconds)); }

void CopySweepLayer::ChangeButtonState(bool stops) {
	// Setting the same state again notes no change with touches(); only a switch between starting
	// and stopping does.
	if (std::exchange(m_stops, stops) != stops) touches().noteChange();
	m_buttonSprite1->setPicture(stops ? "saodang_quxiao_btn.qelp" : "saodang_saodang_btn.qelp");
}

// ---- Pet dungeons

void CopySweepLayer::updatePetSweep() {
	// Back to the state before a pet sweep: no rows, and the explanation's five labels take the
	// texts 14213 to 14217 in order.
	ShowRounds({}, false);
	ShowExplanation(true);
	int text = kTextPetExplanation;
	for (Label* line : m_fontLabel) line->setText(Str(text++));
	m_timeLabel->setText(Str(kTextNoWait));
	ShowPetCost();

	RemoveAwards();
	// ShowSwepAward puts its icons into m_saodangMenu at the plain place. Here the parent is the
	// window, so the place is converted first.
	const Point place = calPosToUIByOffset(kAwardPlaces[0]);
	m_awards.push_back(AddPicture(this, "objectFrame.png", {place}));
	const int id = DungeonStore().sweptPetDungeon;
	// As size_t a negative id becomes huge, so this one check covers both ends: ids 0 to 2 get a
	// picture, for others the frame stays empty.
	if (size_t(id) < std::size(kPetAwardPictures)) m_awards.push_back(AddPicture(this, ItemMgr::PictureFile(kPetAwardPictures[id]), {place}));
}

void CopySweepLayer::ShowPetCost() {
	const MineInfo* dungeon = FindPtrBy(&MineInfo::id, DungeonStore().sweptPetDungeon, DungeonStore().petCopies);
	if (!dungeon) return;
	// With kCostsItem the dungeon's cost is an item's id and not an amount, which is why the
	// number is hidden below and the item's picture takes its place.
	const bool costsCoins = dungeon->costKind == DungeonRules::kCostsCoins, costsItem = dungeon->costKind == DungeonRules::kCostsItem;
	m_haveTitle->setText(Str(costsCoins ? kTextHasCoins : kTextHasIngots));
	ShowBalance(m_moneyLab2, costsCoins ? Coins : Ingots);
	m_costTitle->setText(Str(costsItem ? kTextCostsItem : (costsCoins ? kTextCostsCoins : kTextCostsIngots)));
	m_moneyLab1->setVisible(!costsItem);
	ShowDigits(m_moneyLab1, dungeon->cost);
	const Spot ticket{m_moneyLab1->position() + Point{20, 0}, Anchor::kCentre, 1, kTicketTag};
	AddPicture(Root(), costsItem ? ItemPicture(dungeon->cost) : "", ticket)->setScale(0.6f);
}

// These rounds are over when they arrive, so no row for a running one is added.
void CopySweepLayer::ReLoadPetCopyInfo(const std::vector<std::string>& lines) {
	ShowExplanation(false);
	ShowRounds(lines, false);
}

// ---- Buttons

// A finished sweep is closed with it, also one that the game knows nothing of, as it ended while the app was closed: the server may
// refuse the next one until then. One that runs, or may have begun, goes on.
void CopySweepLayer::CloseWindow() {
	const CCopy& sweep = DungeonStore();
	const bool mayRun = sweep.sweepRounds > 0 || sweep.sweepButton.IsComing() || sweep.sweepRound.IsComing();
	if (!m_isForPets && !mayRun) MsgDealMgr::QueryCopy(DungeonOp::kStopSweep);
	LayerEx::CloseWindow();
}

void CopySweepLayer::StartOrStop() {
	if (!DungeonStore().sweepButton.Begin(AwaitedAnswer::kLongest)) return;
	if (m_isForPets)
		MsgDealMgr::QueryPetCopySweep(PetDungeonOp::kSweep, DungeonStore().sweptPetDungeon, m_rounds);
	else if (DungeonStore().IsSweepRunning())
		MsgDealMgr::QueryCopy(DungeonOp::kStopSweep);
	else {
		// The flag is cleared along with the request, so the next press won't stop the old sweep
		// again. The stop has to go out ahead of the new sweep, which the server may refuse
		// otherwise.
		if (std::exchange(DungeonStore().isSweeping, false)) MsgDealMgr::QueryCopy(DungeonOp::kStopSweep); // the finished one
		MsgDealMgr::QueryCopySweep(DungeonOp::kSweep, DungeonStore().sweepCopyId, m_rounds);
	}
}

// Only asks for the price. ShowTipMsg then puts it to the player, and Hurry or OnClearColdTime
// sends the clearing itself.
void CopySweepLayer::AskToClearColdTime() {
	if (!m_isForPets) MsgDealMgr::QueryClearCopyTime(DungeonOp::kCooldownPrice);
}

// The price is for what runs now: a sweep, or the pause before the next one.
void CopySweepLayer::ShowTipMsg(const std::string& price) {
	if (DungeonStore().sweepButton.IsDue()) return;
	// The handler is picked now but runs when the player answers, and the sweep may have ended or
	// begun by then. Both handlers therefore check IsSweepRunning again and do nothing if it no
	// longer fits.
	AskToo(price, kQuestionZ, {this, DungeonStore().IsSweepRunning() ? &CopySweepLayer::Hurry : &CopySweepLayer::OnClearColdTime}, {});
}

void CopySweepLayer::Hurry() {
	if (!DungeonStore().IsSweepRunning() || !DungeonStore().sweepButton.Begin(AwaitedAnswer::kLongest)) return; // a second price may be on its way
	// OnClearColdTime sends the same operation with this flag false; the flag records which of the
	// two was meant.
	DungeonStore().isHurried = true;
	MsgDealMgr::QueryClearCopyTime(DungeonOp::kClearCooldown);
}

void CopySweepLayer::OnClearColdTime() {
	// Only IsDue is asked here, without Begin: StartOrStop begins the button itself and would send
	// no sweep if that were refused. The cooldown is cleared first, so that the sweep follows it.
	if (DungeonStore().IsSweepRunning() || DungeonStore().sweepButton.IsDue()) return;
	DungeonStore().isHurried = false;
	MsgDealMgr::QueryClearCopyTime(DungeonOp::kClearCooldown);
	StartOrStop();
}

// Until SetMaxRound has been called m_mostRounds is 0, so there are no options and no list opens.
void CopySweepLayer::ChooseRounds() {
	std::vector<std::string> options;
	for (int rounds = 1; rounds <= m_mostRounds; ++rounds) options.push_back(std::to_string(rounds));
	if (options.empty()) return;
	ListOptionDialog* choice = ListOptionDialog::spriteWithData(options, 1, Style::kTextSize, {140, 50});
	choice->setCallBack({this, &CopySweepLayer::OptionCallBack});
	choice->setPosition(700, 290);
	Root()->addChild(choice, 10);
	FollowPriority(choice, 2);
}
