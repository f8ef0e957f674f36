/*
 * Adds and removes single menu buttons when features, activities and offers begin or end. The work
 * is done by Switch(), which reads the button's table entry for its gates, habits, flag and
 * arrangement, then has Arrange() lay out the group again. The methods around it add what depends
 * on the moment, such as scene, level or time, and decorate the button if Switch() returns one.
 * Null means that it was turned off or refused, so the extras are skipped.
 */
#include "control/kit/Marks.h"
#include "control/kit/Screen.h"
#include "control/text/AysLabel.h"
#include "data/Texts.h"
#include "data/stores/CAccount.h"
#include "data/stores/CActivity.h"
#include "data/stores/CMainMenu.h"
#include "engine/Action.h"
#include "engine/Log.h"
#include "engine/platform/Clock.h"
#include "gameUI/main/improve/ImproveDialog.h"
#include "gameUI/main/menu/GameMenu.h"
#include "gameUI/main/menu/MenuChildren.h"
#include "gameUI/main/menu/MenuRules.h"
#include "gameUI/main/menu/MenuTable.h"
#include "net/activity/Activity.h"
#include "net/activity/LingQi.h"
#include "net/shop/Welfare.h"
#include "shell/LuaMgr.h"

// Single buttons that come and go. Those with a countdown are in GameMenuTimers.cpp.

using namespace engine;
using namespace MenuButton;
using namespace MenuRules;

namespace {

constexpr int kTextDebateSoon = 14830;
constexpr float kCheckInterval = 2;

// Both ends are excluded, and a window of 0 to 0 is never open.
bool IsNowBetween(int64_t start, int64_t end) { return start < wallSeconds() && wallSeconds() < end; }

}

// The tag must have an entry in the menu table, because the result of the lookup is used
// unchecked. Returns the button when it was turned on, otherwise null.
MenuItem* GameMenu::Switch(int tag, bool on, bool shown) {
	const MenuEntry& entry = *FindMenuEntry(tag);
	const MenuEntry::Switching& how = entry.switching;
	// A closed gate blocks both directions, while gateOn blocks only turning on, so a button can
	// still be taken away. A refusal leaves button, flag and layout untouched.
	if ((how.gate && !how.gate()) || (on && how.gateOn && !how.gateOn())) return nullptr;

	// With kAnew an existing button is removed even when turning on, so it is built from scratch.
	if (!on || how.habits & MenuEntry::kAnew) RemoveMenuItemByTag(tag);
	MenuItem* button = on ? Add(tag, shown) : nullptr;
	if (on && how.habits & MenuEntry::kLit) ShowLight(button, true);
	// Folding comes before Arrange, which then lays out by the fold state this leaves.
	if (on && how.habits & MenuEntry::kFolds) SetBottomMenuHide(true);
	// Turning on always sets the flag; turning off clears it unless the entry keeps it.
	if (on || !(how.habits & MenuEntry::kKeepsFlag)) MenuStore().setActive(on, how.flag);
	// With kLeavesGap the neighbours stay put when the button goes.
	if (on || !(how.habits & MenuEntry::kLeavesGap)) Arrange(entry.arrangement);
	return button;
}

// Asked every second, so it does nothing unless something changes.
void GameMenu::SwitchByClock(int tag, bool on, const EventTime& time) {
	const bool isDue = on && IsNowBetween(time.startTime, time.endTime);
	// Compares what is due with what is there. Switching regardless would lay out the group every
	// second and cut off moves still running.
	if (isDue != (FindButton(tag) != nullptr)) Switch(tag, isDue);
}

// ---- The rows

void GameMenu::TurnOnWanfaButton(bool shown) { Switch(kDailyActivities, true, shown); }
void GameMenu::TurnOnMagicFireButton(bool on) { Switch(kMagicFire, on); }
void GameMenu::TurnOnFactionBattleBtn(bool on) { Switch(kServerGuildBattle, on); }
// Takes no wish from the caller: the scene alone decides, so calling it after a change of scene
// also removes the button.
void GameMenu::TurnOnBtnJiaYuan() { Switch(kOwnHome, IsInOwnHome(CHero::kHomeYard)); }
void GameMenu::TuenOnBtnJiaYuanZx(bool on) { Switch(kDecorateYard, on && IsInOwnHome(CHero::kHomeYard)); }
void GameMenu::TurnOnBtnJiaYuanDecorate() { Switch(kDecorateRoom, IsInOwnHome(CHero::kHomeRoom)); }
void GameMenu::TurnOnBtnJiaYuanXianLv(bool on) { Switch(kPartnersHome, on); }
void GameMenu::TurnOnFeiShengXiuLianButton(bool) { Switch(kAscensionTraining, MyHero().level > kLastMortalLevel); }

// These features have no button any more.
void GameMenu::TurnOnAwardStarButton(bool) {}
void GameMenu::TurnOnBossButton(bool) {}
void GameMenu::TurnOnClimbTowerButton(bool, bool) {}

void GameMenu::TurnOnFeiShengButton(bool) {
	constexpr int kAscensionLevel = 110;
	const HeroData& me = MyHero();
	// A hero who isn't isFeiSheng loses the button on any server and at any level. One who is gets
	// it from level 110 on his own server; in other cases it stays as it is.
	if (!me.isFeiSheng || (me.level >= kAscensionLevel && IsOwnServer())) Switch(kAscension, me.isFeiSheng);
}

void GameMenu::TurnOnCombatButton(bool on, bool) {
	if (!Was(kArenaPresented) && !IsOpen(kArenaGate)) return;
	// Outside ordinary scenes the button is only hidden. It isn't switched off, so its flag stays.
	if (IsOrdinaryScene())
		Switch(kArena, on);
	else if (Node* arena = FindButton(kArena))
		arena->setVisible(false);
}

void GameMenu::TurnOnCopyButton(bool on, bool shown) {
	if (!on) {
		// Both go directly, without Switch, so no flag is cleared and no row is arranged here.
		RemoveMenuItemByTag(kDungeons);
		return RemoveMenuItemByTag(kPetDungeons);
	}
	if (!IsOrdinaryScene()) return;
	if (Was(kPetDungeonsPresented) || IsOpen(kPetDungeonGate)) {
		Add(kPetDungeons, shown);
		// The handle for folding the top row comes along with the pet dungeons.
		Add(kFoldTop);
	}
	// Asking with one level less delays the button by a level: with a gate at 20, a hero of 20
	// asks with 19 and a hero of 21 with 20. Once presented, the level no longer matters.
	if (Was(kDungeonsPresented) || IsOpen(kDungeonGate, MyHero().level - 1)) { // at the gate's own level it is presented
		Add(kDungeons, shown);
		SetGamePlayButtonNum(kDungeons);
	}
	schedule(&GameMenu::CheckPetRedDot, kCheckInterval);
}

void GameMenu::TurnOnHookButton(bool shown) {
	const bool isForbidden = InScene({1, CHero::kFishing, CHero::kDisguised, CHero::kArena, CHero::kDebate});
	if (!Switch(kHook, (Was(kHookPresented) || IsOpen(kHookGate)) && !isForbidden, shown)) return;
	Node* offer = FindButton(kFirstPay);
	if (!offer) offer = FindButton(kDiscount);
	// Moved only after Switch, whose layout might otherwise put the offer elsewhere again.
	if (offer) offer->setPosition(OnScreen({826, 507}));
}

// ---- Activities

void GameMenu::TurnOnBaiHuaButton(bool on) { Switch(kFlowerFairy, on); }
void GameMenu::TurnOnConvoyButton(bool on) { Switch(kEscort, on); }
void GameMenu::TurnOnDailyQuestionButton(bool on) { Switch(kQuiz, on); }
void GameMenu::TurnOnFactionWarBtn(bool on) { Switch(kGuildBattle, on); }
void GameMenu::TurnOnFlyFaryButton(bool on) { Switch(kFlyingFairies, on); }
void GameMenu::TurnOnKunLunShanButton(bool on) { Switch(kKunLun, on && !InScene({CHero::kDisguised})); }
void GameMenu::TurnOnLeiTaiButton(bool on) { Switch(kRing, on); }
void GameMenu::TurnOnLingMoButton(bool on) { Switch(kDemon, on); }
void GameMenu::TurnOnRobButton(bool on) { Switch(kGuildRaid, on); }

void GameMenu::TurnOnFishingButton(bool on) {
	if (Node* button = Switch(kFishing, on)) ShowLight(button, IsOrdinaryScene());
}

void GameMenu::TurnOnLundaoBtn(bool on, int state) {
	Node* button = Switch(kDebate, on);
	if (!button) return;
	button->removeChildByTag(MenuChild::kStatus);
	// Only state 0 carries the text. It was removed above, so a change to another state doesn't
	// leave it behind.
	if (state == 0) ReplaceText(button, Str(kTextDebateSoon), {150, Style::kTextSize, Style::kYellow}, {15, 0}, 0, MenuChild::kStatus);
}

// ---- Events

void GameMenu::TurnOnBangDingShouJi(bool) { Switch(kBindPhone, true); }
void GameMenu::TurnOnFanpaiButton(bool on) { Switch(kFlipCards, on); }
void GameMenu::TurnOnKaifuButton(bool on) { Switch(kOpeningEvents, on); }
void GameMenu::TurnOnMarriageCardBtn(bool on) { Switch(kWeddingInvite, on); }
void GameMenu::TurnOnMarriageCardOtherBtn(bool on) { Switch(kWeddingAsk, on); }
void GameMenu::TurnOnShuQiHuoDongButton(bool on) { Switch(kSummerEvents, on); }
void GameMenu::TurnOnXinFuKaiFuButton(bool on) { Switch(kNewServerEvents, on); }
void GameMenu::TurnOnZhongZhiYuan(bool on) { Switch(kPlantation, on); }
void GameMenu::TurnOnRenShenGuo(bool on) { SwitchByClock(kGinseng, on, ActivityStore().renShenGuo); }
void GameMenu::TurnOnTangBaoCiFu(bool on) { SwitchByClock(kDumplings, on, ActivityStore().tangBaoCiFu); }
void GameMenu::TurnOnYaoShiDuoBao(bool on) { SwitchByClock(kKeyTreasure, on, ActivityStore().yaoShiDuoBao); }

void GameMenu::TurnOnChengzhangJiHua(bool on) {
	if (IsCrossServer()) return LogInfo("in MultiSer");
	Switch(kGrowthPlan, on);
}

void GameMenu::TurnOnFuliButton(bool) {
	if (!Switch(kWelfare, true)) return;
	CheckCanGetWard();
	// Asked only when the button has really come.
	MsgDealMgr::QueryKaifuHuodong(WelfareEvent::kOnlineAward, WelfareOp::kState, 0);
}

// The offer for the first payment keeps the other two away.
void GameMenu::TurnOnFirstPayButton(bool on) {
	if (!IsOrdinaryScene()) return;
	// The other two go first. Afterwards their own methods refuse to add them for as long as the
	// first offer is there.
	RemoveMenuItemByTag(kDiscount);
	RemoveMenuItemByTag(kSecondPay);
	Switch(kFirstPay, on);
	// Has to follow the Switch above, because TurnOnDiscountButton looks whether the first offer
	// is gone. The flag tells whether the discount was on.
	if (!on) TurnOnDiscountButton(IsSet(MenuFlag::kDiscount));
}

void GameMenu::TurnOnDiscountButton(bool on) {
	if (!FindButton(kFirstPay)) Switch(kDiscount, on);
}

void GameMenu::TurnOnSecondPayButton(bool on) {
	if (!FindButton(kFirstPay)) Switch(kSecondPay, on);
}

void GameMenu::TurnOnKuaFuDuoBao(bool on) {
	const LuaMgr& scripts = *LuaMgr::GetInstance();
	const bool isRunning = IsNowBetween(scripts.executeReadInt("GVar_KuaFuDuoBao_StartT"), scripts.executeReadInt("GVar_KuaFuDuoBao_EndT"));
	// The check for the next opening starts only once there is a button to carry its countdown.
	if (Switch(kServerTreasure, on && isRunning)) schedule(&GameMenu::CheckKuaFuDuoBaoTimer, kCheckInterval);
}

// ---- Notices

void GameMenu::TurnOnChuangGuanBtn(bool on) { Switch(kDiceBoard, on); }
void GameMenu::TurnOnFahongbaoButton(bool on) { Switch(kRedPacket, on); }
void GameMenu::TurnOnInviteBangPaiButton(bool on) { Switch(kGuildInvitation, on); }
void GameMenu::TurnOnInviteTeamButton(bool on) { Switch(kTeamInvitation, on); }
void GameMenu::TurnOnXingFuDaiButton(bool on) { Switch(kLuckyBag, on); }

void GameMenu::TurnOnEmailButton() {
	Node* button = Switch(kMail, true);
	// Mail may arrive while the button still pulses. Stopping first keeps two scalings from
	// overlapping, and the new one ends at size 1.
	button->stopAllActions();
	button->runAction(action::sequence({action::scaleTo(0.3f, 1.5f), action::scaleTo(0.5f, 1)}));
}

// The button is always there; it is only shown and hidden.
void GameMenu::TurnOnPromoteButton(bool on) {
	if (InScene({CHero::kDungeon}) || !IsOpen(kImproveGate)) return;
	Node* button = FindButton(kImprove);
	if (!on) {
		// Done before the button is looked at, so mark and dialog go even if it is already hidden.
		RemoveFromButton(kImprove, kMarkTag);
		RemoveWindow<ImproveDialog>();
	}
	if (!button || button->isVisible() == on) return;
	button->setVisible(on);
	// This button doesn't pass through Switch, so the notices have to be laid out by hand.
	ResetTishiIcon();
}

// ---- Buttons with a place of their own

void GameMenu::TurnOnAutoYunshouButton(bool on) { Switch(kAutoEscort, on); }
void GameMenu::TurnOnCangbaotuButton(bool on) { Switch(kTreasureMap, on); }
void GameMenu::ShowConvoyButton(bool on) { Switch(kAutoConvoy, on && MyHero().ConvoyState == HeroData::kMineEscort); }

void GameMenu::TurnOnAnimaButton(bool on, bool shown) {
	if (Switch(kDonation, on, shown)) MsgDealMgr::QueryLingQiButton(ActivityOp::kLingQi);
}
