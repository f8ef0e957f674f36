/*
 * Applies to the live buttons the places that MenuPlaces works out, and animates the folding of
 * the rows. State() takes a snapshot of the menus, the hero and the scene; a MenuPlaces function
 * turns it into a list of tags, positions and looks; Place() or a fold method then carries that
 * out. Arrange() chooses which group is laid out again after a button came or went. Because
 * State() copies m_bottomFolded, that field has to change before the snapshot is taken.
 */
#include "control/kit/Place.h"
#include "control/kit/Screen.h"
#include "data/stores/CGuide.h"
#include "data/stores/CMainMenu.h"
#include "engine/Action.h"
#include "engine/NineSlice.h"
#include "gameUI/activity/events/KunLunMainLayer.h"
#include "gameUI/battle/fight/BattleStatTips.h"
#include "gameUI/main/improve/ImproveDialog.h"
#include "gameUI/main/menu/GameMenu.h"
#include "gameUI/main/menu/MenuChildren.h"
#include "gameUI/main/menu/MenuPlaces.h"
#include "gameUI/main/menu/MenuRules.h"
#include "gameUI/main/menu/MenuTable.h"
#include "gameUI/main/tracker/TaskTrackLayer.h"

// Puts the buttons where MenuPlaces says, and folds the rows.

using namespace engine;
using namespace MenuButton;
using namespace MenuRules;

namespace {

constexpr int kMoveTag = 1; // of the action that takes a button to its place
constexpr float kFadeIn = 0.4f, kFadeOut = 0.2f;
constexpr float kBottomMove = 0.3f, kBottomBlock = 1;
constexpr float kTopMove = 0.4f, kTopBlock = 0.55f;
constexpr float kTurnedRound = 180;

// What a move has left unfinished doesn't count any more.
void Settle(Node* button) {
	// A fade cut off halfway would leave the button half transparent, so stopping it and restoring
	// full opacity belong together.
	button->stopActions(kMoveTag);
	button->setOpacity(255);
}

void Move(Node* button, Action* move) {
	// Two moves at once would both set the position, so the earlier one ends first. Actions
	// without this tag run on.
	button->stopActions(kMoveTag);
	move->setTag(kMoveTag);
	button->runAction(move);
}

Action* Glide(float seconds, Point to) { return action::sineIn(action::moveTo(seconds, to)); }

// The fade starts from the opacity the button has now. A caller that wants it to appear gradually
// sets 0 first, as SetBottomMenuHide does; otherwise an opaque button merely slides.
void ComeOut(Node* button, Point from, Point to, float seconds) {
	button->setPosition(from);
	button->setVisible(true);
	Move(button, action::together({Glide(seconds, to), action::fadeTo(kFadeIn, 255)}));
}

// Each as far beyond the edge as it stood before it.
void SlideAway(Node* button) {
	// Mirrors x at the edge and keeps y: with the edge at 900, a button at 850 goes to 950.
	const float edge = AtRight({900, 0}).x;
	const Point to{2 * edge - button->position().x, button->position().y};
	// Opacity returns to 255 only after the hide, so the button doesn't flash up and the next show
	// finds it opaque.
	Move(button, action::sequence({action::together({Glide(kBottomMove, to), action::fadeTo(kFadeOut, 0)}), action::hide(), action::setOpacity(255)}));
}

}

MenuState GameMenu::State() const {
	MenuState state;
	for (const Menu* menu : Menus())
		for (const Node* button : menu->children()) {
			(button->isVisible() ? state.shown : state.hidden).push_back(button->tag());
		}
	for (size_t i = 0; i < CMainMenu::kFlags; ++i) state.flags[i] = MenuStore().MenuActiveFlags[i];
	state.sceneKind = MySceneType();
	state.isFolded = m_bottomFolded;
	state.mayHaveGuild = MayHaveGuildButton(MyHero().level);
	// A forge presented once stays allowed whatever its gate says now.
	state.wasForgePresented = Was(kForgePresented);
	state.mayForge = state.wasForgePresented || IsOpen(kForgeGate);
	if (const auto* panel = childByTag<KunLunMainLayer>(KunLunMainLayer::kTag)) state.panel = panel->Area();
	return state;
}

// Tags without a button are skipped. A move still running is ended before the position is set, or
// it would carry the button off again.
void GameMenu::Place(const ButtonPlaces& places) {
	for (const ButtonPlace& place : places) {
		Node* button = FindButton(place.tag);
		if (!button) continue;
		Settle(button);
		button->setPosition(place.at);
		if (place.look != ButtonPlace::kAsItIs) button->setVisible(place.look == ButtonPlace::kShown);
	}
}

void GameMenu::Arrange(int arrangement) {
	switch (arrangement) {
	case MenuEntry::kRows: return ReSetMenuPosition();
	case MenuEntry::kActivities: return ResetActiveMenuItem();
	case MenuEntry::kEvents: return RearrangeStaticMenu();
	case MenuEntry::kThirdRow: return RearrangeThirdRowMenu();
	case MenuEntry::kNotices: return ResetTishiIcon();
	}
}

// The three rows share one snapshot, but ResetActiveMenuItem takes its own, since Place may have
// shown or hidden buttons by then.
void GameMenu::ReSetMenuPosition() {
	const MenuState state = State();
	Place(MenuPlaces::BottomRow(state));
	Place(MenuPlaces::Column(state));
	Place(MenuPlaces::TopRow(state));
	ResetActiveMenuItem();

	// The areas are in the order of this list. The pointer moves on even when a button is missing,
	// so the others keep their slots and the missing one keeps its old area.
	FloatRect* area = GuideStore().areas;
	for (Tag tag : {kDungeons, kPetDungeons, kDailyActivities}) {
		if (const Node* button = FindButton(tag)) {
			area->origin = button->position();
			area->size = button->size();
		}
		++area;
	}
}

void GameMenu::ResetActiveMenuItem() {
	const ButtonPlaces activities = MenuPlaces::Activities(State());
	Place(activities);
	// This has to come before the festival is considered: it may add or remove kNextReward, and
	// the festival button is added only where that one is absent.
	OpenWingsIconButton(activities.empty());
	if (!activities.empty()) return OpenChristmasIconButton(false);
	if (MenuStore().christmas.isShown && !FindButton(kNextReward) && IsOrdinaryScene()) OpenChristmasIconButton(true);
	Place(MenuPlaces::WithoutActivities(State()));
}

void GameMenu::RearrangeStaticMenu() { Place(MenuPlaces::Events(State())); }
void GameMenu::ResetTishiIcon() { Place(MenuPlaces::Notices(State())); }

void GameMenu::RearrangeThirdRowMenu() {
	Place(MenuPlaces::ThirdRow(State()));
	RearrangeStaticMenu(); // the events make room for it
}

// Makes room for a button about to be presented. The shifts are relative, so a repeated call
// pushes the neighbours further. For kMounts the button itself is added hidden, in the gap.
void GameMenu::PushFuncButton(int tag) {
	constexpr float kSeconds = 0.4f;
	if (Node* market = tag == kForge ? FindButton(kMarket) : nullptr) Move(market, action::moveBy(kSeconds, {0, 85}));
	if (tag != kMounts) return;
	for (Tag behind : {kWings, kArtifacts, kCards, kSettings, kRanking, kHook})
		if (Node* button = FindButton(behind)) Move(button, action::moveBy(kSeconds, {-84, 0}));
	Add(kMounts, false)->setPosition(850, 48);
}

// ---- Folding

bool GameMenu::BeginFold(float seconds) {
	// Refuses a fold while an earlier one blocks the click. The callers block for longer than they
	// animate: 1 second against 0.3 at the bottom, 0.55 against 0.4 at the top.
	if (!m_clickReady) return false;
	m_clickReady = false;
	scheduleOnce(&GameMenu::ResetClickFrazeCallBack, seconds);
	return true;
}

void GameMenu::ShowFoldMark() {
	m_jiaohaoSprite->setVisible(m_bottomFolded);
	m_chenghaoSprite->setVisible(!m_bottomFolded);
}

void GameMenu::SetBottomMenuHide(bool folded) {
	if (!BeginFold(kBottomBlock) || folded == m_bottomFolded) return;
	m_bottomFolded = folded;
	if (folded)
		CheckShuYeRed();
	else
		UpdateRedDot(kFoldBottom, false);

	// BottomRow must name only tags that have a button, as none is checked here. When unfolding,
	// shown buttons fly out of the fold button and the rest are put in place hidden. When folding,
	// those that stay glide to their new places and the visible others slide away.
	for (const ButtonPlace& place : MenuPlaces::BottomRow(State())) {
		Node* button = FindButton(place.tag);
		const bool isShown = place.look == ButtonPlace::kShown;
		if (!folded && isShown) {
			button->setOpacity(0);
			ComeOut(button, MenuPlaces::FoldButton(), place.at, kBottomMove);
		} else if (!folded) {
			Place({{place.tag, place.at, ButtonPlace::kHidden}});
		} else if (isShown) {
			button->setVisible(true);
			Move(button, Glide(kBottomMove, place.at));
		} else if (button->isVisible()) {
			SlideAway(button);
		}
	}
	if (BattleStatTips* tips = FindWindow<BattleStatTips>()) tips->Clear();
	ShowFoldMark();
}

void GameMenu::SetTopMenuHide() {
	if (!BeginFold(kTopBlock)) return;
	// The store keeps a copy of the fold state, so both are written together.
	MenuStore().isTopMenuHidden = m_topFolded = !m_topFolded;
	Node* handle = FindButton(kFoldTop);
	if (handle) handle->setRotation(m_topFolded ? kTurnedRound : 0);
	for (const ButtonPlace& place : MenuPlaces::TopRow(State())) {
		// The server row doesn't fold with the top row.
		if (IsInMenuGroup(place.tag, MenuEntry::kServerRow)) continue;
		Node* button = FindButton(place.tag);
		if (m_topFolded)
			button->setVisible(false);
		else
			ComeOut(button, handle ? handle->position() : place.at, place.at, kTopMove);
	}
}

// Folds at once, with no click block and no animation, and leaves the store's copy as it is. It
// walks the menu's children, so it needs no snapshot.
void GameMenu::HideTopMenu() {
	m_topFolded = true;
	if (Node* handle = FindButton(kFoldTop)) handle->setRotation(kTurnedRound);
	for (Node* button : m_horMenu->children())
		if (IsInMenuGroup(button->tag(), MenuEntry::kTopRow)) button->setVisible(false);
}

// ---- The welfare panel

void GameMenu::OpenFuLiButton(bool open, int) {
	RemoveWindow<ImproveDialog>();
	HideWelfarePanel();
	if (open) ShowWelfarePanel();
}

void GameMenu::HideWelfarePanel() {
	for (Node* button : m_horMenu->children()) {
		const int tag = button->tag();
		if (IsInMenuGroup(tag, MenuEntry::kWelfarePanel) || tag == MenuChild::kWelfareBackground) button->setVisible(false);
	}
}

void GameMenu::UpdateWelfarePanel() {
	// The background's visibility is the sign that the panel is open. An open panel is rebuilt,
	// since its buttons, and with them its height, may have changed.
	const Node* panel = m_horMenu->childByTag(MenuChild::kWelfareBackground);
	if (!panel || !panel->isVisible()) return;
	HideWelfarePanel();
	ShowWelfarePanel();
}

void GameMenu::ShowWelfarePanel() {
	constexpr int kBackgroundZ = 10, kButtonZ = 1000;
	const ButtonPlaces places = MenuPlaces::WelfarePanel(State());
	Place(places);
	for (const ButtonPlace& place : places) FindButton(place.tag)->setZ(kButtonZ);
	const int priority = m_horMenu->priority();
	m_horMenu->setPriority(priority - 1);
	m_horMenu->setPriority(priority); // who gets a number last is asked first: this panel, before the events behind it

	NineSlice* picture = NineSlice::create("UI/menuback.qelp");
	if (!picture) return;
	const Rect area = MenuPlaces::WelfareBackground(int(places.size()));
	picture->setInsets(16, 32, 16, 32);
	picture->setContentSize({area.width, area.height});
	// The spot is anchored at the top left, hence y plus height. The picture is a menu item, but
	// disabled, so pressing it triggers nothing.
	Put(m_horMenu, MenuItem::create(picture), {area.x, area.y + area.height, Anchor::kTopLeft, kBackgroundZ, MenuChild::kWelfareBackground})->setEnabled(false);
}

// ---- All of it

void GameMenu::HideMenuMenuExceptChatMenu(bool hidden) {
	Root()->setVisible(!hidden);
	for (int tag : {MenuChild::kMapName, MenuChild::kClock, MenuChild::kHeroLevel, MenuChild::kPetLevel, MenuChild::kPower})
		if (Node* child = childByTag(tag)) child->setVisible(!hidden);
	if (TaskTrackLayer* tracker = FindWindow<TaskTrackLayer>()) {
		tracker->SetHide(hidden);
		tracker->setTaskViewVisible(!hidden);
	}
}
