/*
 * Shows dungeons as cards, either for heroes or for pets, with the details and buttons of the
 * selected one. SetCopyLayerType picks the mode, hides the window and asks the server;
 * LoadCopyList or LoadMineList then fills the grid and makes the window visible. Both end in
 * SelectPreferred, and OnClickCopyCard stores the selection in m_card and redraws the details. The
 * buttons look up their dungeon in DungeonStore through m_card at each press, so the position of a
 * card has to match the position of its dungeon in the store.
 */
#include "gameUI/battle/dungeon/CopyLayer.h"
#include "control/kit/Digits.h"
#include "control/kit/Follow.h"
#include "control/kit/Items.h"
#include "control/kit/Money.h"
#include "control/lists/ObjGridScrollView.h"
#include "control/text/RichText.h"
#include "data/Texts.h"
#include "data/stores/CCopy.h"
#include "data/stores/CGuide.h"
#include "data/stores/CHero.h"
#include "data/stores/CWelfare.h"
#include "gameUI/activity/boss/DailyBossLayer.h"
#include "gameUI/battle/dungeon/AwardIcon.h"
#include "gameUI/battle/dungeon/DungeonCard.h"
#include "gameUI/battle/dungeon/DungeonRules.h"
#include "gameUI/battle/tower/ClimbTowerMonsterLayer.h"
#include "gameUI/main/layer/GameLayer.h"
#include "gameUI/shop/market/MarketChouQuTip.h"
#include "net/battle/Dungeon.h"
#include "net/battle/PetDungeon.h"
#include <algorithm>

using namespace engine;
using namespace DungeonRules;

namespace {

enum {
	kClose = 100,
	kEnter = 101,
	kSweep = 102,
	kEnterPetDungeon = 103,
	kSweepPetDungeon = 104
};
// In both panels of details.
enum {
	kFirstDetail = 6,
	kSecondDetail = 7,
	kSweepCaption = 10
};
namespace OfHeroes {
enum {
	kRounds = 1,
	kCoins = 2,
	kDescriptionPlace = 3,
	kFirstAward = 4,
	kDescription = -3
};
}
namespace OfPets {
enum {
	kDescriptionPlace = 1,
	kSecondPlace = 2,
	kIngots = 4,
	kCoins = 5,
	kDescription = -4,
	kSecondDescription = -5
};
}
constexpr int kDecoration = 8; // in the root, behind the details
constexpr int kGridTag = -2;
constexpr int kAwardSlots = 2, kAwardTag = 0; // in its slot
constexpr int kRoundsTag = 1; // in the caption of the pets' sweep button
constexpr int kRoundDigits = 25;
enum {
	kTextBuyTicket = 17664,
	kTextToCome = 22419,
	kTextTicketMissing = 27379 // behind its name
};
constexpr Size kGridSize{612, 515}, kCardSize{kGridSize.width * 0.25f, kGridSize.height * 0.42f};
constexpr Color kDetailColor{255, 76, 207}, kThirdCardColor = Style::kOrange;

// The dungeon that a running tutorial is about.
constexpr struct {
	// The dungeon is an id, compared with dungeon.id, and not the position of a card. Guides 22
	// and 30 both lead to dungeon 0.
	int guide, dungeon;
} kGuided[] = {{22, 0}, {27, 3}, {30, 0}, {34, 2}};

void LightButton(MenuItem* button, bool isLit) {
	SetButtonPicture(button, isLit ? "uis_btn_y1_sel.qelp" : "uis_btn_y1_nor.qelp");
}

// The other caption has brackets for the number.
void ShowSweepCaption(Sprite* caption, bool showsRounds) { caption->setPicture(showsRounds ? "copy_saodang_kh.qelp" : "copy_saodang.qelp"); }

// The first of so many cards that fits; -1.
template <class Dungeon, class Fits> int FirstCard(const std::vector<Dungeon>& list, int cards, Fits fits) {
	// Both bounds matter: the store may hold more dungeons than the grid has cards, and the grid
	// may have more cards than the list has dungeons.
	for (int card = 0; card < std::min(cards, int(list.size())); ++card)
		if (fits(list[size_t(card)])) return card;
	return -1;
}

}

CopyLayer::CopyLayer() = default;
CopyLayer::~CopyLayer() = default;
CopyLayer* CopyLayer::create() { return Create<CopyLayer>(); }

bool CopyLayer::init() {
	static const Button<CopyLayer> kButtons[] = {
		{kClose, &CopyLayer::Close},
		{kEnter, &CopyLayer::Enter},
		{kSweep, &CopyLayer::Sweep},
		{kEnterPetDungeon, &CopyLayer::EnterPetDungeon},
		{kSweepPetDungeon, &CopyLayer::SweepPetDungeon},
	};
	SetButtons("touchFubenMenu", kButtons);
	if (!InitWindow("ccb/fuben.ccbi")) return false;
	setTakesTouchesWhileHidden(true);
	m_grid = Put(this, ObjGridScrollView::spriteWithData(kGridSize, 2, 4, 1), {calPosToUIByOffset({60, 555}), Anchor::kTopLeft, 1, kGridTag});
	m_grid->setCallBack({this, &CopyLayer::OnClickCopyCard});
	m_grid->setSelEffectFile("UI/fuben_dikuang_sel.qelp");
	m_grid->setSelCellSize(DungeonCard::kFaceSize);
	m_grid->setStaySelEffect(true, 2);
	FollowPriority(m_grid);
	return true;
}

void CopyLayer::Close() {
	PlayClick();
	removeFromParent();
}

// ---- The cards

void CopyLayer::SetCopyLayerType(int type) {
	// 0 means heroes, any other type pets. The panels switched below come from the layout, so init
	// has to have run.
	m_isForPets = type != 0;
	HideUntilFilled(); // it takes the touches all the same
	m_copyNode1->setVisible(!m_isForPets);
	m_copyNode2->setVisible(m_isForPets);
	if (m_isForPets)
		MsgDealMgr::QueryPetCopyList();
	else
		MsgDealMgr::QueryCopyMsg(DungeonOp::kList, 0);
}

void CopyLayer::BeginList() {
	setVisible(true);
	m_grid->ClearAll();
	const CGuide& guide = GuideStore();
	// A running tutorial overrides the dungeon that was preferred before. Without one m_preferred
	// is kept, so a heroes' list that is loaded again comes back to the dungeon last selected.
	for (const auto& guided : kGuided)
		if (guide.isGuiding && guide.guideIndex == guided.guide) m_preferred = guided.dungeon;
}

DungeonCard* CopyLayer::AddCard(int kind) {
	// Before addCell the number of cells is the index of the new card, 0 for the first.
	DungeonCard* card = Create<DungeonCard>(DungeonCard::Kind(kind), m_grid->GetCellNum(), kCardSize);
	m_grid->addCell(card);
	return card;
}

void CopyLayer::LoadCopyList(const std::vector<CopyInfo>& list) {
	BeginList();
	ShowBalance(ChildIn<Label>(m_copyNode1, OfHeroes::kCoins), Coins);
	for (const CopyInfo& dungeon : list) {
		if (m_grid->GetCellNum() == kMostDungeons) break;
		DungeonCard* card = AddCard(DungeonCard::kOfHeroes);
		if (!m_isForPets) card->ShowDungeon(dungeon);
		// Grade 0 means locked; ShowDungeon shows 0 rounds for such a dungeon as well.
		if (dungeon.grade == 0) card->Lock();
	}
	// This card has no dungeon behind it. After 3 dungeons it is card 3, for which Dungeon() finds
	// nothing in the store and returns null. If the store holds more than kMostDungeons, the test
	// of m_card against that limit has the same result.
	DungeonCard* last = AddCard(DungeonCard::kOfHeroes);
	if (!m_isForPets) last->ShowPromise();
	SelectPreferred();
}

void CopyLayer::LoadMineList(const std::vector<MineInfo>& list, int value) {
	BeginList();
	ShowBalance(ChildIn<Label>(m_copyNode2, OfPets::kIngots), Ingots);
	ShowBalance(ChildIn<Label>(m_copyNode2, OfPets::kCoins), Coins);
	for (const MineInfo& dungeon : list) {
		// Dungeons past the last card count here too, which is why the loop goes on with continue
		// and doesn't break. ShowPetDungeon lights the sweep button by this flag, and
		// SweepPetDungeon hands it to PetSweepRefusal.
		m_anyHasRounds = m_anyHasRounds || dungeon.maxCount > 0;
		if (m_grid->GetCellNum() == kMostPetDungeons) continue;
		DungeonCard* card = AddCard(DungeonCard::kOfPets);
		if (m_isForPets) card->ShowPetDungeon(dungeon, value);
		if (dungeon.isLocked) card->Lock();
	}
	SelectPreferred();
}

void CopyLayer::SelectPreferred() {
	const auto isPreferred = [this](const auto& dungeon) { return dungeon.id == m_preferred; };
	const int cards = m_grid->GetCellNum();
	// Card -1 turns into a huge size_t in Dungeon() and PetDungeon(), so both return null and the
	// details are emptied.
	if (cards == 0) return OnClickCopyCard(-1);
	// For heroes, cards - 1 leaves out the last card, the one for what is to come.
	int card = m_isForPets ? FirstCard(DungeonStore().petCopies, cards, isPreferred) : FirstCard(DungeonStore().copies, cards - 1, isPreferred);
	// If no card is preferred, heroes get the first dungeon with rounds left, and failing that
	// card 0. The test is != 0, so a negative number passes as well.
	if (card < 0 && !m_isForPets) card = FirstCard(DungeonStore().copies, cards - 1, [](const CopyInfo& dungeon) { return RoundsLeft(dungeon) != 0; });
	m_grid->setSelectByIndex(std::max(card, 0));
}

void CopyLayer::OnClickCopyCard(int card) {
	m_card = card;
	if (m_isForPets)
		ShowPetDungeon();
	else
		ShowDungeon();
}

// ---- Details

// A label of the layout says where the text stands, and how wide it is.
void CopyLayer::Describe(Node* panel, int place, int tag, const std::string& text) {
	Label* label = ChildIn<Label>(panel, place);
	// The label is emptied but kept, because its place and width are read again for the next card.
	label->setText("");
	ReplaceText(panel, text, {label->area().width}, label->position(), 1, tag);
}

void CopyLayer::ShowDetailTexts(const Node* panel, const std::string& first, const std::string& second, Color color) {
	for (int tag : {kFirstDetail, kSecondDetail}) {
		Label* label = ChildIn<Label>(panel, tag);
		label->setText(tag == kFirstDetail ? first : second);
		label->setColor(color);
	}
	ChildIn<Label>(panel, kSecondDetail)->setFontSize(34);
}

// ---- Dungeons of heroes

const CopyInfo* CopyLayer::Dungeon() const { return m_card < kMostDungeons && size_t(m_card) < DungeonStore().copies.size() ? &DungeonStore().copies[size_t(m_card)] : nullptr; }

void CopyLayer::ShowDungeon() {
	// An empty record stands in where the card has no dungeon, so the lines below clear the
	// details and awards instead of leaving those of the card before.
	static const CopyInfo kNone;
	const CopyInfo* selected = Dungeon();
	const CopyInfo& dungeon = selected ? *selected : kNone;
	if (selected) m_preferred = dungeon.id;
	Describe(m_copyNode1, OfHeroes::kDescriptionPlace, OfHeroes::kDescription, selected ? dungeon.desc : Str(kTextToCome));
	ShowDetailTexts(m_copyNode1, dungeon.detail1, dungeon.detail2, kDetailColor);
	Child<Node>(kDecoration)->setVisible(selected);
	ShowAwards(dungeon.awardIds);

	const CardButtons buttons = ButtonsOf(m_card, selected, MyHero().level);
	Item(kEnter)->setEnabled(buttons.canEnter);
	Item(kSweep)->setEnabled(buttons.canPressSweep);
	Item(kSweep)->setVisible(buttons.showsSweep);
	LightButton(Item(kSweep), buttons.isSweepLit);
	Sprite* caption = ChildIn<Sprite>(m_copyNode1, kSweepCaption);
	caption->setVisible(buttons.showsSweep);
	ShowSweepCaption(caption, buttons.isSweepLit);
	Label* rounds = ChildIn<Label>(m_copyNode1, OfHeroes::kRounds);
	// The number belongs in the brackets of the lit caption, so the two appear together.
	rounds->setVisible(buttons.isSweepLit);
	// A locked dungeon shows 0, and so does one with a negative number of rounds.
	ShowDigits(rounds, dungeon.grade == 0 ? 0 : std::max(RoundsLeft(dungeon), 0), kRoundDigits);
}

void CopyLayer::ShowAwards(std::vector<int> ids) {
	// ids is a copy, so the store keeps its order. {-2, 15, 0, 27} becomes {15, 27, -2, 0}, and
	// the two slots get 15 and 27.
	std::stable_partition(ids.begin(), ids.end(), [](int id) { return id > 0; }); // items before currencies
	m_itemMenu->removeAllChildren();
	for (size_t i = 0; i < kAwardSlots; ++i) {
		Node* slot = ChildIn<Node>(m_copyNode1, OfHeroes::kFirstAward + int(i));
		// The menu item stays in m_itemMenu to take the tap, while its picture moves into the
		// slot. Add returns null for an award without a picture, hence the check before icon().
		const AwardIcon* award = i < ids.size() ? AwardIcon::Add(m_itemMenu, ids[i], slot->position()) : nullptr;
		PutNode(slot, award ? award->icon() : nullptr, {Middle(slot), Anchor::kCentre, 1, kAwardTag}); // the slot may be drawn above the menu
	}
}

void CopyLayer::Enter() {
	PlayClick();
	const CopyInfo* dungeon = Dungeon();
	if (!dungeon) return;
	// This card is told by its position and not by the dungeon's id. It opens a layer of its own
	// in place of this window, and no request to enter is sent from here.
	if (m_card == kMaterialCard) {
		GameLayer::Current()->ShowCailiaoFubenLayer();
		return removeFromParent();
	}
	MsgDealMgr::QueryCopyMsg(DungeonOp::kEnter, dungeon->id);
	GuideStep();
}

void CopyLayer::Sweep() {
	PlayClick();
	const CopyInfo* dungeon = Dungeon();
	if (!dungeon) return;
	// A refusal is the number of a text, and 0 means there is none. The one about the sweep level
	// also needs the level to fill in.
	const int refusal = SweepRefusal(*dungeon, MyHero().level, DungeonStore().sweepLevel);
	if (refusal) return Tip(refusal == kTextSweepLevel ? Str(refusal, DungeonStore().sweepLevel) : Str(refusal));
	MsgDealMgr::QueryCopyMsg(DungeonOp::kSweepInfo, dungeon->id);
}

// ---- Dungeons of pets

const MineInfo* CopyLayer::PetDungeon() const { return size_t(m_card) < DungeonStore().petCopies.size() ? &DungeonStore().petCopies[size_t(m_card)] : nullptr; }

void CopyLayer::ShowPetDungeon() {
	constexpr int kCardsWithDetails = 3;
	const MineInfo* dungeon = PetDungeon();
	Describe(m_copyNode2, OfPets::kDescriptionPlace, OfPets::kDescription, dungeon ? dungeon->desc : Str(kTextToCome));
	Describe(m_copyNode2, OfPets::kSecondPlace, OfPets::kSecondDescription, dungeon ? dungeon->desc2 : "");
	// Cards 0 to 2 have the two detail texts and the decoration behind them; for later cards the
	// texts are emptied and the decoration is hidden.
	const bool hasDetails = dungeon && m_card < kCardsWithDetails;
	ShowDetailTexts(m_copyNode2, hasDetails ? dungeon->detail1 : "", hasDetails ? dungeon->detail2 : "", m_card == 2 ? kThirdCardColor : kDetailColor);
	Child<Node>(kDecoration)->setVisible(hasDetails);

	const bool showsSweep = dungeon && IsSweepable(*dungeon);
	const int rounds = showsSweep ? RoundsLeft(*dungeon) : 0;
	Item(kSweepPetDungeon)->setVisible(showsSweep);
	// The light depends on the whole list: one dungeon with a maxCount above 0 lights the button
	// for each card that shows it. The brackets of the caption follow this dungeon's own rounds.
	LightButton(Item(kSweepPetDungeon), m_anyHasRounds);
	Sprite* caption = ChildIn<Sprite>(m_copyNode2, kSweepCaption);
	caption->setVisible(showsSweep);
	ShowSweepCaption(caption, rounds > 0);
	// The digits are a child of the caption and would otherwise stay from the card before, even
	// when this one has no rounds.
	caption->removeChildByTag(kRoundsTag);
	if (rounds > 0) ShowDigits(caption, rounds, kRoundDigits, {117, 26, Anchor::kCentre, 1, kRoundsTag});
}

void CopyLayer::EnterPetDungeon() {
	PlayClick();
	const MineInfo* dungeon = PetDungeon();
	if (!dungeon) return;
	if (const int refusal = PetEnterRefusal(*dungeon)) return Tip(refusal);
	// The tower and the daily boss have windows of their own, which take the place of this one.
	// Other dungeons are entered through the server, if CanPayFor agrees.
	if (dungeon->id == kTower) {
		OpenWindow<ClimbTowerMonsterLayer>();
		removeFromParent();
	} else if (dungeon->id == kDailyBoss) {
		if (DailyBossLayer* boss = OpenWindow<DailyBossLayer>()) boss->setPriority(-131);
		removeFromParent();
	} else {
		if (CanPayFor(*dungeon)) MsgDealMgr::QueryEnterPetCopy(dungeon->id);
		GuideStep();
	}
}

bool CopyLayer::CanPayFor(const MineInfo& dungeon) {
	constexpr int kOfferZ = 10000, kTicketShop = 1, kTicketJump = 12;
	// The meaning of cost depends on costKind: an amount for coins, but for kCostsItem the id of
	// an item, of which one is needed. Other kinds are let through without a look at the cost.
	if (dungeon.costKind == kCostsCoins) return CanPayCoins(dungeon.cost);
	if (dungeon.costKind != kCostsItem || Material::InBag(dungeon.cost, 1).IsEnough()) return true;
	if (Welfare().purchase.IsDue()) return false; // it may be the ticket
	if (MarketChouQuTip* offer = MarketChouQuTip::create()) {
		InGameLayer()->addChild(offer, kOfferZ);
		offer->loadjumpdata1("shangcheng.qelp", ItemName(dungeon.cost) + Str(kTextTicketMissing), Str(kTextBuyTicket), kTicketJump);
		offer->goBuy(kTicketShop, dungeon.cost, 1);
		offer->SetCallback({this, &CopyLayer::RemoveXunChongLayer});
	}
	// The answer is false even when the offer is shown, so no request to enter goes out on this
	// press.
	return false;
}

void CopyLayer::SweepPetDungeon() {
	PlayClick();
	const MineInfo* dungeon = PetDungeon();
	if (!dungeon) return;
	if (const int refusal = PetSweepRefusal(*dungeon, m_anyHasRounds)) return Tip(refusal);
	// The request carries the dungeon's id and needs nothing more from this window, which closes
	// right after it. Sweep, for heroes, leaves the window open.
	MsgDealMgr::QueryPetCopySweep(PetDungeonOp::kSweepInfo, dungeon->id, 0);
	removeFromParent();
}
