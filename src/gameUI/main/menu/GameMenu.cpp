/*
 * Builds the main menu, adds and changes its buttons and carries out taps. A tap enters through a
 * layout handler, a button's callback or Tap, goes to the method for its menu, and ends in RunTap,
 * which looks the tag up in the menu table and starts what its entry names. Tags are thus the link
 * between buttons, table and actions. The three menus differ in what they interrupt before the
 * action runs.
 */
#include "gameUI/main/menu/GameMenu.h"
#include "control/effects/SoundMgr.h"
#include "control/kit/Screen.h"
#include "data/stores/CMainMenu.h"
#include "data/stores/CWorld.h"
#include "gameUI/activity/arena/LeiTaiLayer.h"
#include "gameUI/activity/daily/DailyTaskLayer.h"
#include "gameUI/main/improve/CheckImproveMgr.h"
#include "gameUI/main/layer/GameLayer.h"
#include "gameUI/main/menu/MenuChildren.h"
#include "gameUI/main/menu/MenuRules.h"
#include "gameUI/main/menu/MenuTable.h"
#include "net/ScriptCalls.h"
#include "net/activity/Activity.h"
#include "net/activity/BaiHua.h"
#include "net/activity/Fishing.h"
#include "net/activity/KunLun.h"
#include "net/activity/LeiTai.h"
#include "net/battle/Dungeon.h"
#include "net/main/Settings.h"
#include "net/shop/Welfare.h"
#include "net/world/Scenes.h"
#include "world/map/GameMap.h"
#include <climits>

// How the menu is made, how buttons are added, and what every tap does. Its other topics have a file each.

using namespace engine;
using namespace MenuRules;

namespace {

constexpr int kTextNoRingInTeam = 14820;
constexpr int kSoundMenu = 49;
constexpr int kPriority = -129, kPriorityWithAddedButtons = -130;
constexpr int kOpeningMap = 33, kPriorityOnOpeningMap = -110;

}

GameMenu* GameMenu::create() { return Create<GameMenu>(); }

bool GameMenu::init() {
	// One range over the whole of int sends each tag of this menu to the same method; telling the
	// buttons apart is left to the table.
	static const Button<GameMenu> kHorizontal[] = {{INT_MIN, INT_MAX, &GameMenu::TapHorizontal}};
	static const Button<GameMenu> kVertical[] = {{INT_MIN, INT_MAX, &GameMenu::TapVertical}};
	SetButtons("touchHorMenu", kHorizontal);
	SetButtons("touchanjianMenu", kVertical);
	if (!Layer::init() || !LoadLayout("ccb/mainScreen960.ccbi")) return false;

	// This menu is made in code and must exist before a static button is added, since
	// AddMainMenuItem compares against it to choose the callback.
	m_staticMenu = Menu::create();
	Root()->addChild(m_staticMenu);
	for (Menu* menu : Menus()) menu->setPriority(MyHero().mid == kOpeningMap ? kPriorityOnOpeningMap : kPriority);

	InitHeader();
	schedule(&GameMenu::OnSysTimeUpdate, 1);
	// Called once by hand, as the timer's first call would come a second later.
	OnSysTimeUpdate(0);

	CheckEmailButton();
	TurnOnChengzhangJiHua(true);
	MsgDealMgr::QueryKaifuHuodong(WelfareEvent::kForScripts, ScriptsEventOp::kState, 0);
	TurnOnFeiShengButton();
	TurnOnFeiShengXiuLianButton();
	return true;
}

// ---- Buttons

Menu* GameMenu::getMenuByType(int type) const {
	switch (type) {
	case MenuEntry::kHorizontal: return m_horMenu;
	case MenuEntry::kVertical: return m_newanjianMenu;
	case MenuEntry::kStatic: return m_staticMenu;
	default: return nullptr;
	}
}

// The first menu that has the tag wins, and null means that none has it.
MenuItem* GameMenu::FindButton(int tag) const {
	for (const Menu* menu : Menus())
		if (MenuItem* button = menu->item(tag)) return button;
	return nullptr;
}

MenuItem* GameMenu::AddMainMenuItem(Menu* menu, const std::string& picture, Point at, int tag, bool shown) {
	// A button already there is reused: it keeps its callback and takes the new picture,
	// visibility and position. Adding the same tag twice thus makes no double.
	MenuItem* button = menu->item(tag);
	if (!button) {
		button = MenuItem::create();
		button->setCallback({this, menu == m_staticMenu.get() ? &GameMenu::StaticMenuCallBack : &GameMenu::HorMenuCallBack});
		button->setPressAnimation();
		menu->addChild(button, 0, tag);
		// The first added button moves its menu to -130, also on the opening map, where init gave
		// it -110.
		if (menu->priority() != kPriorityWithAddedButtons) menu->setPriority(kPriorityWithAddedButtons);
	}
	button->setPicture(MenuItem::Normal, picture);
	button->setVisible(shown);
	button->setPosition(at);
	// Runs for a reused button as well. With 30 left, the hook button is given 30; with 0 left
	// nothing is called.
	if (const float left = MenuStore().GetManyTimesExpResetTime(); tag == MenuButton::kHook && left > 0) setManyTimesExp(true, left);
	return button;
}

// The second picture has no name and is not used; AddStaticMenuItem treats it the same way.
void GameMenu::AddHrMenuItem(const std::string& normal, const std::string&, Point at, int tag, bool shown) {
	AddMainMenuItem(m_horMenu, normal, at, tag, shown);
}

void GameMenu::AddStaticMenuItem(const std::string& normal, const std::string&, Point at, int tag, bool shown) {
	AddMainMenuItem(m_staticMenu, normal, at, tag, shown);
}

MenuItem* GameMenu::Add(int tag, bool shown) {
	// The entry is used without a test, so the tag must be one from the table.
	const MenuEntry& entry = *FindMenuEntry(tag);
	Menu* menu = entry.Menu() == MenuEntry::kStatic ? m_staticMenu.get() : static_cast<Menu*>(m_horMenu);
	return AddMainMenuItem(menu, entry.picture.Now(), OnScreen(entry.at), tag, shown);
}

void GameMenu::RemoveMenuItemByTag(int tag) {
	if (Node* button = FindButton(tag)) button->removeFromParent();
}

void GameMenu::SetButtonVisibleByTag(int tag) {
	// Goes through the menus to the end, where FindButton stops at the first hit, so buttons that
	// share a tag are shown together.
	for (const Menu* menu : Menus())
		if (Node* button = menu->item(tag)) button->setVisible(true);
}

void GameMenu::RemoveFromButton(int tag, int child) {
	if (Node* button = FindButton(tag)) button->removeChildByTag(child);
}

// ---- Switches

void GameMenu::ShowPicture(Node* button, const char* picture) {
	if (auto* item = dynamic_cast<MenuItem*>(button)) item->setPicture(MenuItem::Normal, picture);
}

void GameMenu::ChangeConvoyBtnState(Node* button) {
	EscortProgress& escort = MyEscort();
	// The old state is saved before the flip: if IsMineWaiting was false, WasMineWaiting becomes
	// false and IsMineWaiting true. In the other order both would end up equal.
	escort.WasMineWaiting = escort.IsMineWaiting;
	escort.IsMineWaiting = !escort.IsMineWaiting;
	// Now() is asked after the flip, so that the picture can follow the new state. A null button
	// means the one found by its tag.
	ShowPicture(button ? button : FindButton(MenuButton::kAutoConvoy), FindMenuEntry(MenuButton::kAutoConvoy)->picture.Now());
}

void GameMenu::ChangeYunShouBtn() {
	MyEscort().IsAutoConvoy = !MyEscort().IsAutoConvoy;
	TurnOnAutoYunshouButton(true);
}

void GameMenu::SetHookMenuState(bool on) {
	const MenuEntry::Picture& picture = FindMenuEntry(MenuButton::kHook)->picture;
	// The picture follows the argument and not Now(), so the caller decides which state is seen.
	ShowPicture(FindButton(MenuButton::kHook), on ? picture.then : picture.usual);
}

void GameMenu::StartHookCallBack(Node*) {
	WorldStore().isHook = true;
	if (GameLayer* layer = GameLayer::Current()) layer->CheckHook(true);
	SetHookMenuState(true);
}

// ---- Taps

void GameMenu::HorMenuCallBack(Node* sender) { TapHorizontal(sender ? sender->tag() : kNoTag); }
void GameMenu::VerMenuCallBack(Node* sender) { TapVertical(sender ? sender->tag() : kNoTag); }
void GameMenu::StaticMenuCallBack(Node* sender) { TapStatic(sender ? sender->tag() : kNoTag); }

void GameMenu::Tap(int tag) {
	// Menu() is the index here, so the rows must keep the order of the values kHorizontal,
	// kVertical and kStatic.
	static void (GameMenu::*const kByMenu[])(int) = {&GameMenu::TapHorizontal, &GameMenu::TapVertical, &GameMenu::TapStatic};
	if (const MenuEntry* entry = FindMenuEntry(tag)) (this->*kByMenu[entry->Menu()])(tag);
}

static void StopUnlessEscorting() {
	GameMap* map = FindWindow<GameMap>();
	// Stopping the hero would break off an escort, hence the test of ConvoyState.
	if (map && MyHero().ConvoyState == 0) map->StopHeroMove();
}

void GameMenu::BeginTap() {
	SoundMgr::GetInstance()->PlayEffect(kSoundMenu);
	OpenFuLiButton(false);
}

void GameMenu::TapHorizontal(int tag) {
	BeginTap();
	RemoveWindow<DailyTaskLayer>();
	// Folding the bottom row starts nothing new, so the hunt and the walk go on. An escort also
	// keeps both from being stopped.
	if (tag != MenuButton::kFoldBottom && MyHero().ConvoyState == 0) {
		MsgDealMgr::QueryCanBattle(Encounter::kStopHunt);
		StopUnlessEscorting();
	}
	RunTap(tag, MenuEntry::kHorizontal);
}

// Closes the daily tasks and stops the walk, but sends no request to end a hunt.
void GameMenu::TapVertical(int tag) {
	BeginTap();
	RemoveWindow<DailyTaskLayer>();
	StopUnlessEscorting();
	RunTap(tag, MenuEntry::kVertical);
}

// Unlike the other two, this leaves the daily task window open.
void GameMenu::TapStatic(int tag) {
	BeginTap();
	StopUnlessEscorting();
	RunTap(tag, MenuEntry::kStatic);
}

void GameMenu::RunTap(int tag, int menu) {
	const MenuEntry* entry = FindMenuEntry(tag);
	// An entry that belongs to another menu is refused, so a tag counts only in the menu that its
	// entry names. The gate is asked last, after the entry is known to fit.
	if (!entry || entry->Menu() != menu || !Passes(entry->tap.gate)) return;
	const MenuEntry::Tap& tap = entry->tap;
	// The three are independent: an entry with more than one runs them in this order, window or
	// walk first and script last.
	if (tap.go) tap.go();
	if (tap.act) tap.act(*this);
	if (tap.script) CallScript(tap.script);
}

// ---- What the player has agreed to

void GameMenu::BaiHuaXianZiCallBack(Node*) { MsgDealMgr::QueryEnterBaihua(); }
void GameMenu::ChanlengeLingmoCallBack(Node*) { MsgDealMgr::QueryChanlengeLingmo(); }
void GameMenu::FlyFaryFieldCallBack(Node*) { GoTo::FlyingFairies(); }
void GameMenu::GoToConvoyCallBack(Node*) { GoTo::Walk({11, 2058, 940, 23}); }
void GameMenu::KunLunShanCallBack(Node*) { MsgDealMgr::QueryEnterKunlun(); }

void GameMenu::GoFishingCallBack(Node*) {
	constexpr int kAnyRoom = 0;
	MsgDealMgr::QueryFishingInfo(FishingOp::kEnter, kAnyRoom, 255);
}

void GameMenu::GoLeiTaiCallBack(Node*) {
	// In a team the player gets a hint and no request is sent.
	if (Heroes().IsTeam()) return Tip(kTextNoRingInTeam);
	MsgDealMgr::QueryLeiTaiInfo(LeiTaiOp::kGoThere);
}

void GameMenu::ExitCopyCallBack(Node*) {
	constexpr int kSceneWithHint = 162;
	// The scene is tested and tidied up before the request to leave goes out, while the hero's
	// data still describe the place he is leaving.
	if (InScene({CHero::kArena})) RemoveWindow<LeiTaiLayer>();
	if (InScene({CHero::kTrial})) removeChildByTag(MenuChild::kTrialBanner);
	if (MyHero().sid == kSceneWithHint) MsgDealMgr::DealMsgSaveSettingInfo(kSettingDungeonCount, 0);
	MsgDealMgr::QueryCopyExit();
}

void GameMenu::CanImproveSchedule(float) {
	// Ends its own schedule first, so the check runs once for each time it is scheduled.
	unschedule(&GameMenu::CanImproveSchedule);
	CheckImproveMgr::getInstance()->CheckAllImproveItem();
}
