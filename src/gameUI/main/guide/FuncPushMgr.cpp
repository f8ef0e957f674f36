/*
 * Presents a newly opened feature and then hands it over to the menu and its tutorial.
 * createPushEffectByIndex puts a PushShow on the game layer, and its two callbacks do the rest:
 * MakeRoomInMenu when the icon takes off, FpEffectPlayEnd when it has arrived. The latter saves
 * the feature as seen, switches its button on and lets DelayShowGuide follow a moment later.
 * m_pushIndex carries the feature through all these calls, so it must not change before a running
 * presentation is ended.
 */
#include "gameUI/main/guide/FuncPushMgr.h"
#include "control/kit/Screen.h"
#include "data/stores/CGuide.h"
#include "gameUI/main/guide/PushShow.h"
#include "gameUI/main/improve/LevelUpDialog.h"
#include "gameUI/main/layer/GameLayer.h"
#include "gameUI/main/menu/GameMenu.h"
#include "gameUI/main/menu/GoTo.h"
#include "gameUI/main/menu/MenuButtons.h"
#include "net/main/Settings.h"
#include "world/map/GameMap.h"
#include <iterator>

namespace {

// Feature 0 is kept under 48 and feature 11 under 59, just after GuideMgr's setting 47 for the
// running guide.
constexpr int kFirstSeenSetting = 48; // one for each feature
constexpr int kPets = 1, kMounts = 2, kNewSkill = 12; // features; the last has nothing to show
constexpr int kNoButton = 0, kNoGuide = -1;
constexpr float kUntilGuide = 0.2f;

struct Push {
	const char* icon;
	engine::Point home; // in the design
	int button;
	int guide = kNoGuide;
	void (*switchOn)(GameMenu& menu) = nullptr; // else its button is shown
	Destination guidedIn = nullptr; // opens before the guide
};

void SwitchDungeonsOn(GameMenu& menu) { menu.TurnOnCopyButton(true, false); }

// The position of a row is the number of its feature, so a row put in between would shift the
// saved settings too.
const Push kPushes[] = {
	{"jineng_nor.qelp", {835, 61}, MenuButton::kSkills, 16},
	{"MonsterHead7.qelp", {45, 595}, kNoButton, 15},
	{"zuoqiIcon_nor.qelp", {835, 61}, MenuButton::kMounts, 17, nullptr, [] { GoTo::Mounts(); }},
	{"guaji_nor.qelp", {835, 61}, MenuButton::kHook},
	{"jingji.qelp", {730, 600}, MenuButton::kArena, kNoGuide, [](GameMenu& menu) { menu.TurnOnCombatButton(true); }},
	{"fuben.qelp", {730, 600}, MenuButton::kDungeons, kNoGuide, SwitchDungeonsOn},
	{"duanzao.qelp", {905, 201}, MenuButton::kForge, 7},
	{"chongwushengjiIcon_cm_nor.qelp", {45, 595}, kNoButton},
	{"shengjiezhuangbeijiIcon_cm_nor.qelp", {905, 201}, kNoButton},
	{"lookingforpet_button.qelp", {730, 600}, MenuButton::kPetDungeons, 30, SwitchDungeonsOn},
	{"wanfa.qelp", {605, 600}, MenuButton::kDailyActivities, 39, [](GameMenu& menu) { menu.TurnOnWanfaButton(true); }},
	{"fuli.qelp", {915, 507}, kNoButton, kNoGuide, [](GameMenu& menu) { menu.TurnOnFuliButton(); }},
};
static_assert(std::size(kPushes) == kNewSkill);

bool HasRow(int feature) { return feature >= 0 && feature < kNewSkill; }
// An unknown feature falls back on row 0, which keeps the index in range.
const Push& RowOf(int feature) { return kPushes[HasRow(feature) ? feature : 0]; }

PushShow::Icon IconOf(int feature) {
	PushShow::Icon icon{FuncPushMgr::getFpIconNameByIndex(feature), "", FuncPushMgr::getFpIconPosByIndex(feature)};
	if (feature == kPets) { // a file, not a part of a sheet
		icon.picture.insert(0, "MonsterHead/");
		icon.caption = "UI/chongwu_wenzi.qelp";
	}
	return icon;
}

}

std::string FuncPushMgr::getFpIconNameByIndex(int feature) { return RowOf(feature).icon; }
engine::Point FuncPushMgr::getFpIconPosByIndex(int feature) { return OnScreen(RowOf(feature).home); }
int FuncPushMgr::getFpIconTagByIndex(int feature) { return HasRow(feature) ? RowOf(feature).button : kNoButton; }

bool FuncPushMgr::IsPlaying() const { return m_show && m_show->isRunning(); }

// ---- Beginning

void FuncPushMgr::createPushEffectByIndex(int feature) {
	GameLayer* layer = GameLayer::Current();
	// Feature 12 passes although it has no row; it has to be gone before RowOf is asked.
	if (feature < 0 || feature > kNewSkill || !layer) return;
	// There is one place to wait: a second feature in the same battle replaces the first. Outside
	// a battle the note is wiped, so PlayDeferred doesn't play it twice.
	GuideStore().deferredPush = layer->m_battleMode ? feature : CGuide::kNone;
	if (layer->m_battleMode) return;

	RemoveWindow<LevelUpDialog>();
	layer->SetFuncMode();
	if (GameMap* map = FindWindow<GameMap>()) map->StopHeroMove();
	// A new skill only stops the hero and sets the mode; a presentation on screen goes on.
	if (feature == kNewSkill) return;

	// Must come before m_pushIndex changes, since the old presentation saves its setting and shows
	// its button by that index.
	CutShort();
	m_pushIndex = feature;
	if (GameMenu* menu = FindWindow<GameMenu>()) menu->SetBottomMenuHide(feature != kPets && feature != kMounts);
	m_show = PushShow::create(IconOf(feature), {this, &FuncPushMgr::MakeRoomInMenu}, {this, &FuncPushMgr::FpEffectPlayEnd});
	layer->addChild(m_show, PushShow::kZ);
}

void FuncPushMgr::PlayDeferred() {
	createPushEffectByIndex(GuideStore().deferredPush);
}

void FuncPushMgr::MakeRoomInMenu() {
	if (GameMenu* menu = FindWindow<GameMenu>()) menu->PushFuncButton(getFpIconTagByIndex(m_pushIndex));
}

// ---- End

void FuncPushMgr::FpEffectPlayEnd() {
	m_show->removeFromParent();
	MsgDealMgr::DealMsgSaveSettingInfo(kFirstSeenSetting + m_pushIndex, 1); // first: the menu asks for it
	if (GameMenu* menu = FindWindow<GameMenu>()) {
		const Push& push = RowOf(m_pushIndex);
		push.switchOn ? push.switchOn(*menu) : menu->SetButtonVisibleByTag(push.button);
		menu->ReSetMenuPosition();
	}
	GameLayer* layer = GameLayer::Current();
	if (!layer) return;
	layer->SetFuncMode();
	// Runs once, after 0.2 seconds. The timer belongs to the layer and not to the presentation,
	// which is already removed here.
	layer->schedule({this, &FuncPushMgr::DelayShowGuide}, kUntilGuide, 0, kUntilGuide);
}

void FuncPushMgr::DelayShowGuide() {
	const Push& push = RowOf(m_pushIndex);
	GameLayer* layer = GameLayer::Current();
	if (push.guide == kNoGuide || !layer) return;
	// The tutorial's areas lie in this window, so it has to be open first.
	if (push.guidedIn) push.guidedIn();
	layer->CreateGuideByIndex(push.guide);
}

void FuncPushMgr::CutShort() {
	// Ending the presentation schedules its tutorial, so the unschedule has to come second. It
	// also stops the tutorial of one that ended less than 0.2 seconds ago.
	if (IsPlaying()) FpEffectPlayEnd();
	if (GameLayer* layer = GameLayer::Current()) layer->unschedule({this, &FuncPushMgr::DelayShowGuide});
}
