// The sample's chain of quests with its tutorials, and then what a newcomer does with its rewards.
#include "control/lists/ObjGridScrollView.h"
#include "control/widgets/RadioButtonConsole.h"
#include "data/stores/CEquip.h"
#include "data/stores/CGuide.h"
#include "data/stores/CWorld.h"
#include "data/stores/DataMgr.h"
#include "desktop/Finger.h"
#include "desktop/Road.h"
#include "engine/Director.h"
#include "engine/EditBox.h"
#include "gameUI/battle/dungeon/Celebration.h"
#include "gameUI/battle/dungeon/CopyAccountDialog.h"
#include "gameUI/battle/dungeon/CopyLayer.h"
#include "gameUI/battle/fight/BattleLayer.h"
#include "gameUI/battle/fight/BattleMainMenu.h"
#include "gameUI/hero/bag/BagLayer.h"
#include "gameUI/hero/bag/HeroBagPage.h"
#include "gameUI/hero/bag/ItemOrSkillRecvDialog.h"
#include "gameUI/hero/forge/DuanZaoLayer.h"
#include "gameUI/main/guide/FuncPushMgr.h"
#include "gameUI/main/guide/GuideMgr.h"
#include "gameUI/main/improve/LevelUpDialog.h"
#include "gameUI/main/menu/GameMenu.h"
#include "gameUI/main/menu/MenuButtons.h"
#include "gameUI/main/menu/MenuRules.h"
#include "gameUI/main/talk/NPCChatTaskDialog.h"
#include "gameUI/main/talk/PlotChatLayer.h"
#include "gameUI/pet/raise/PetUpgradePage.h"
#include "gameUI/pet/window/PetLayer.h"
#include "gameUI/shop/market/MarketLayer.h"
#include "gameUI/social/chat/ChatMiniShowLayer.h"
#include "gameUI/social/chat/ChatPage.h"
#include "world/characters/qov_hero.h"
#include "world/map/GameMap.h"
#include <algorithm>

using namespace engine;

namespace {

// Buttons, by their tags in the layouts.
constexpr int kCloseFrame = 834;
// A tag counts only within its own window, so a number can recur: 101 accepts a quest, upgrades a
// pet and enters a dungeon.
constexpr int kAcceptQuest = 101, kFinishQuest = 102, kSeenLevel = 100;
constexpr int kStrengthen = 203;
constexpr int kOpenUpgrade = 104, kUpgradePet = 101, kSeenUpgrade = 1, kCloseUpgrade = 104;
constexpr int kBuy = 115;
constexpr int kEnterDungeon = 101;

constexpr int kPetsGuide = 15, kForgeGuide = 7;
constexpr WindowPlace kCollectBar{27, 1};
constexpr Point kFirstQuest{100, 420}; // in the tracker
constexpr Point kAnywhere{480, 300};

// ---- What comes by itself

bool Fight() {
	// One tap switches the automatic mode on; later looks find it on and only wait. The result
	// stays true while the battle's layer is there, which holds back the taps that ClearWay's
	// callers would make.
	const BattleLayer* battle = FindWindow<BattleLayer>();
	if (battle && !BattleLayer::Params().GetAutoMode()) finger::tap(finger::middle(battle->GetBattleMainMenu()->GetAutoModeBtn()));
	return battle;
}

bool FollowGuide() {
	const GuideMgr& guide = *GuideMgr::GetInstance();
	if (guide.IsRunning()) finger::tap(finger::middle(guide.Area()));
	return guide.IsRunning();
}

bool ReadOn() {
	const bool isShown = FuncPushMgr::GetInstance()->IsPlaying() || FindWindow<PlotChatLayer>();
	if (isShown) finger::tap(kAnywhere);
	return isShown;
}

// The second dialog is tried only if the first took no tap, so a look spends one tap at most here.
bool Dismiss() { return finger::tap(FindWindow<LevelUpDialog>(), kSeenLevel) || finger::tap(FindWindow<ItemOrSkillRecvDialog>(), ItemOrSkillRecvDialog::kClose); }

// True: something was in the way, and has got this look's tap.
bool ClearWay() { return Fight() || FollowGuide() || ReadOn() || Dismiss(); }

// ---- Quests

void FollowQuests() {
	// One step for each look, the most urgent first: what is in the way, then a button of the
	// quest dialog, then the tracker.
	if (ClearWay()) return;
	const Node* page = FindWindow<NPCChatTaskDialog>();
	if (finger::tap(page, kAcceptQuest) || finger::tap(page, kFinishQuest)) return;
	// A hero on the way or busy collecting is left alone; the tracker is tapped again only when
	// neither is going on.
	if (!GameMap::MyHeroNode()->IsPathMoving() && !WindowAt(kCollectBar)) finger::tap(kFirstQuest);
}

// To its last step: one that gives up leaves its number in the setting.
bool WasGuidedThrough(int guide) {
	DataMgr& data = *DataMgr::GetInstance();
	// The match is exact: once guideIndex has moved on to another guide, this one no longer counts
	// as done.
	return data.GetGuide().guideIndex == guide && data.GetWorld().settings[GuideMgr::kRunningGuideSetting] == 0;
}

// ---- Windows

// One that an earlier station has left open. False: there is none.
bool CloseAnother(const Node* wanted) {
	static const struct {
		WindowPlace place;
		int close;
	} kWindows[] = {
		{BagLayer::kPlace, kCloseFrame},
		{DuanZaoLayer::kPlace, kCloseFrame},
		{PetLayer::kPlace, kCloseFrame},
		{ChatPage::kPlace, ChatPage::kClose},
		{MarketLayer::kPlace, kCloseFrame},
	};
	// The upgrade popup is dealt with before the windows in the table, and is left alone if its
	// parent is the window we want. It offers either of two buttons, so both tags are tried.
	if (const Node* popup = PetLayer::Page<PetUpgradePage>(); popup && popup->parent() != wanted) return finger::tap(popup, kCloseUpgrade) || finger::tap(popup, kSeenUpgrade);
	// With no wanted window open, `wanted` is null and equals what an empty place gives, so such
	// places are skipped.
	for (const auto& [place, close] : kWindows)
		if (WindowAt(place) != wanted && finger::tap(WindowAt(place), close)) return true;
	return false;
}

// The window, once it is open and nothing is in the way. Until then, a tap towards that.
template <class Window, class Opener = GameMenu> Window* Visit(int button) {
	// This takes several looks: one for each thing in the way, one for the opener's button, and a
	// later one that finds the window. Callers must take null as "not yet" and simply try again at
	// the next look.
	Window* window = FindWindow<Window>();
	if (ClearWay() || CloseAnother(window)) return nullptr;
	if (!window) finger::tap(FindWindow<Opener>(), button);
	return window;
}

// Likewise for a page of it.
template <class Window> const Node* VisitPage(int button, int page) {
	// `page` serves both as the number of the selected page and as the index of its radio button,
	// so the two orders must agree. The look that taps the button still returns null.
	const Window* window = Visit<Window>(button);
	if (!window) return nullptr;
	if (window->GetSelectedPage() == page) return window->OpenPage();
	finger::tap(finger::middle(finger::findBelow<RadioButtonConsole>(window)->getSpriteByIdx(page)));
	return nullptr;
}

// False: the page's grid has no such cell yet.
bool TapCell(const Node* page, int index) {
	const auto* grid = finger::findBelow<ObjGridScrollView>(page);
	const Node* cell = grid ? grid->getCellByIndex(index) : nullptr;
	if (cell) finger::tap(finger::middle(cell->childAt(0)));
	return cell;
}

}

bool Road::TakeQuest() {
	// Success is read from the stock taken before this call, so the look that taps returns false
	// and a later one sees the longer list.
	if (m_now.quests > m_before.quests) return true;
	FollowQuests();
	return false;
}

bool Road::LearnPets() {
	if (WasGuidedThrough(kPetsGuide)) return true;
	FollowQuests();
	return false;
}

bool Road::LearnForge() {
	// The guide's end alone isn't enough: a piece must also have gained a level since this station
	// was set out for.
	if (WasGuidedThrough(kForgeGuide) && m_now.strengthenings > m_before.strengthenings) return true;
	FollowQuests();
	return false;
}

// Only a victory brings experience.
bool Road::WinBattle() {
	// Experience is looked at only after a battle has been seen and its layer has gone. After a
	// defeat the flag stays set, and FollowQuests goes on until experience has come.
	if (FindWindow<BattleLayer>())
		m_isHalfWay = true;
	else if (m_isHalfWay && HasGainedExp())
		return true;
	FollowQuests();
	return false;
}

bool Road::FinishQuest() {
	// A shorter list doesn't tell why a quest has left it, so experience must have come as well.
	if (m_now.quests < m_before.quests && HasGainedExp()) return true;
	FollowQuests();
	return false;
}

bool Road::WearItem() {
	if (m_now.worn > m_before.worn) return true;
	const std::vector<PItem>& bag = DataMgr::GetInstance()->GetEquip().packageList;
	// The position in packageList is used as the cell's index below, which holds as long as the
	// grid shows the bag in the list's order.
	const auto piece = std::find_if(bag.begin(), bag.end(), [](const PItem& item) { return item.IsEquip(); });
	const Node* page = VisitPage<BagLayer>(MenuButton::kBag, BagLayer::kItems);
	if (page && TapCell(page, int(piece - bag.begin()))) finger::tap(page, HeroBagPage::kUse);
	return false;
}

bool Road::Strengthen() {
	if (m_now.strengthenings > m_before.strengthenings) return true;
	finger::tap(VisitPage<DuanZaoLayer>(MenuButton::kForge, DuanZaoLayer::kStrengthen), kStrengthen);
	return false;
}

bool Road::RaisePet() {
	if (m_now.petLevels > m_before.petLevels) return true;
	// The popup's own button goes first. Only if that takes no tap does the look go towards the
	// pets' window and the button that opens the popup.
	if (!finger::tap(PetLayer::Page<PetUpgradePage>(), kUpgradePet)) finger::tap(VisitPage<PetLayer>(MenuButton::kPets, PetLayer::kState), kOpenUpgrade);
	return false;
}

// A line counts when the server has sent it back.
bool Road::Chat() {
	if (m_now.linesSaid > m_before.linesSaid) return true;
	// This window is opened from the small chat display, not from the game menu. If the line isn't
	// back by the next look, it is typed and sent once more.
	if (const ChatPage* chat = Visit<ChatPage, ChatMiniShowLayer>(ChatMiniShowLayer::kChat)) {
		finger::type(finger::findBelow<EditBox>(chat), "The wolves are gone.");
		finger::tap(chat, ChatPage::kSend);
	}
	return false;
}

bool Road::Buy() {
	// Both must have changed: a reward alone would add things to the bag without costing ingots.
	if (m_now.carried > m_before.carried && m_now.ingots < m_before.ingots) return true;
	const Node* page = VisitPage<MarketLayer>(MenuButton::kMarket, MarketLayer::kGoods);
	if (page && TapCell(page, 0)) finger::tap(page, kBuy);
	return false;
}

// In, through its battle, and out by the settlement's button.
bool Road::VisitDungeon() {
	// Four cases: the settlement is shown, so note it and close it; it has been seen, so wait for
	// an ordinary scene; nothing has begun, so open the dungeons and enter; or the hero is inside,
	// where ClearWay handles the battle. The flag tells the first ordinary scene from the last.
	if (const Node* settlement = FindWindow<CopyAccountDialog>()) {
		m_isHalfWay = true;
		if (!ClearWay()) finger::tap(settlement, Celebration::kClose);
	} else if (m_isHalfWay) {
		return MenuRules::IsOrdinaryScene();
	} else if (MenuRules::IsOrdinaryScene()) {
		finger::tap(Visit<CopyLayer>(MenuButton::kDungeons), kEnterDungeon);
	} else {
		ClearWay();
	}
	return false;
}
