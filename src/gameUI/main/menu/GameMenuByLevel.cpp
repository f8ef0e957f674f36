/*
 * Decides which buttons the menu starts with, from the hero's level, the kind of scene he is in
 * and what the stores remember. ShowStoredButtons first runs TurnOnButtonByLevel, which splits the
 * work among helpers for everyday, feature, scene and town buttons, and then goes through the
 * switches of the running events. Gates, flags and scene checks come from MenuRules, while
 * ModuleControl and the download channel can withhold a feature whatever the level. Buttons are
 * added before the rows are arranged, so that the arranging finds them.
 */
#include "boot/update/qov_Download.h"
#include "control/kit/Screen.h"
#include "data/ModuleControl.h"
#include "data/stores/CAccount.h"
#include "data/stores/CActivity.h"
#include "data/stores/CFaction.h"
#include "data/stores/CJiaYuan.h"
#include "data/stores/CMainMenu.h"
#include "data/stores/DataMgr.h"
#include "engine/platform/Clock.h"
#include "gameUI/activity/events/KunLunMainLayer.h"
#include "gameUI/main/improve/CheckImproveMgr.h"
#include "gameUI/main/menu/GameMenu.h"
#include "gameUI/main/menu/MenuChildren.h"
#include "gameUI/main/menu/MenuRules.h"
#include "gameUI/social/friends/SocialMainLayer.h"
#include "net/main/MainScreen.h"
#include "net/social/GuildBattle.h"
#include "shell/LuaMgr.h"
#include "shell/UserConfig.h"
#include <algorithm>

// The buttons that the hero's level and his scene decide, and those that the stores remember.

using namespace engine;
using namespace MenuButton;
using namespace MenuRules;

namespace {

// The numbers are what isOpenModule takes, so they must keep their values; the gaps between them
// are modules this menu doesn't ask about.
enum Module {
	kCardsModule = 3,
	kAssistPetsModule = 8,
	kSpiritBeastsModule = 10,
	kTournamentModule = 15,
	kServerBossModule = 16,
	kServerGuildBattleModule = 17,
	kSkyTowerModule = 20,
	kContestModule = 21,
};
// Goes to GetIsBtModuleOpen, not to isOpenModule, and so stays out of the enum above. The assist
// pets need both answers.
constexpr int kAssistPetsSwitch = 5;

bool IsBuiltIn(Module module) { return ModuleControl::getInstance()->isOpenModule(module); }

// On one server the scripts decide about them.
bool HasRankingAndHook() {
	// Elsewhere the script's answer doesn't matter: 0 from the script means false on server 2000
	// but true on server 1999.
	constexpr int kServerWithout = 2000;
	return LuaMgr::GetInstance()->executeReadInt("IS_SHOW_RANK_AND_GUAJI") != 0 || UserConfig::GetInstance()->GetLastSelServerNum() != kServerWithout;
}

bool HasFriendGifts() {
	return !qov_Download::IsCeldraSDK() && !qov_Download::IsTaiWanSdk() && !qov_Download::IsKoreaSdk() && !qov_Download::IsBrelmOfficial() && !qov_Download::IsChannel({233});
}

// Channels 3 and 5 have the card even under the Celdra SDK, which otherwise rules it out. Where
// this is false, AddTownButtons gives the month card instead.
bool HasPrivilegeCard() { return qov_Download::IsChannel({3, 5}) || !qov_Download::IsCeldraSDK(); }

// What special scenes have of their own.
const struct {
	int kind;
	std::vector<Tag> buttons;
	// Added on top of the others, and only when IsInOwnHome agrees, so a visitor doesn't get them.
	std::vector<Tag> ownersButtons = {}; // of a home
	// What to ask the server for the board on the right; 0 asks nothing.
	int guildBattleQuestion = 0;
} kScenes[] = {
	{CHero::kDisguised, {kChangeRoom}},
	{CHero::kGuildManor, {kFoldTop, kManorGuild}},
	{CHero::kGuildBattleLobby, {kGuildBattleTimer}, {}, GuildBattleOp::kTimer},
	{CHero::kGuildBattle, {kFoldTop, kGuildBattleScore, kGuildBattleTimer}, {}, GuildBattleOp::kValue},
	{CHero::kDebate, {kChangeRoom, kScores}},
	{CHero::kServerField, {kChangeRoom, kScores}},
	{CHero::kServerGuildBattleLobby, {kGuildBattleTimer}, {}, GuildBattleOp::kCrossTimer},
	{CHero::kServerGuildBattle, {kFoldTop, kGuildBattleScore, kGuildBattleTimer}, {}, GuildBattleOp::kCrossValue},
	{CHero::kHomeYard, {kFoldTop}, {kOwnHome, kPartnersHome, kDecorateYard}},
	{CHero::kHomeRoom, {kFoldTop}, {kOwnHome, kPartnersHome, kDecorateRoom}},
	{CHero::kContest, {kFoldTop, kContest}},
};

}

// In this order: some make room for others.
void GameMenu::ShowStoredButtons() {
	TurnOnButtonByLevel(MyHero().level);
	TurnOnDailyQuestionButton(IsSet(MenuFlag::kQuiz));
	TurnOnFishingButton(IsSet(MenuFlag::kFishing));
	TurnOnKunLunShanButton(IsSet(MenuFlag::kKunLun));
	TurnOnBaiHuaButton(IsSet(MenuFlag::kFlowerFairy));
	TurnOnLeiTaiButton(IsSet(MenuFlag::kRing));
	TurnOnChuangGuanBtn(IsSet(MenuFlag::kDiceBoard));
	AwaitDiceBoard();
	// On but hidden: the first argument adds the button, the second shows it.
	TurnOnAnimaButton(true, false);
	// A site scene of 0 means that there is no treasure site to go to.
	TurnOnCangbaotuButton(ActivityStore().baoZang.siteScene != 0);
	TurnOnConvoyButton(IsSet(MenuFlag::kEscort));
	TurnOnFirstPayButton(IsSet(MenuFlag::kFirstPay));
	TurnOnDiscountButton(IsSet(MenuFlag::kDiscount));
	TurnOnSecondPayButton(IsSet(MenuFlag::kSecondPay));
	TurnOnKaifuButton(IsSet(MenuFlag::kOpeningEvents));
	TurnOnFanpaiButton(IsSet(MenuFlag::kFlipCards));
	TurnOnXinFuKaiFuButton(IsSet(MenuFlag::kNewServerEvents));
	TurnOnShuQiHuoDongButton(IsSet(MenuFlag::kSummerEvents));
	TurnOnLingMoButton(IsSet(MenuFlag::kDemon));
	TurnOnFlyFaryButton(IsSet(MenuFlag::kFlyingFairies));
	TurnOnRobButton(IsSet(MenuFlag::kGuildRaid));
	TurnOnFactionWarBtn(IsSet(MenuFlag::kGuildBattle));
	// Goes straight through Switch, which adds it hidden.
	Switch(kExchange, IsSet(MenuFlag::kExchange), false);
	TurnOnLundaoBtn(IsSet(MenuFlag::kDebate), 1);
	TurnOnZhiGouButton(IsSet(MenuFlag::kDirectPurchase));
	// TurnOnButtonByLevel has arranged the rows once already, but the switches since then may have
	// added or removed buttons.
	ReSetMenuPosition();
	SetAwardFlag();
	TurnOnMarriageCardBtn(IsSet(MenuFlag::kWeddingInvite));
	TurnOnMarriageStartBtn(IsSet(MenuFlag::kWeddingStart), MenuStore().marriageStart.SecondsLeft());
	TurnOnMarriageCardOtherBtn(IsSet(MenuFlag::kWeddingAsk));
}

// Works with the level it is given, which ShowStoredButtons takes from the hero. At level 0 or
// below the everyday buttons are left out, while the other helpers still run and check their own
// gates. Town buttons need both an ordinary scene and the player's own server.
void GameMenu::TurnOnButtonByLevel(int level) {
	if (level > 0) AddEverydayButtons();
	AddFeatureButtons(level);
	if (!IsOrdinaryScene()) AddSceneButtons();
	if (IsOwnServer()) {
		if (IsOrdinaryScene()) AddTownButtons(level);
		TurnOnCopyButton(true, true);
		TurnOnCombatButton(true);
	}
	ShowConvoyButton(true);
	TurnOnMagicFireButton(Guilds().isMagicFireBurning);
	ReSetMenuPosition();
	ResetTishiIcon();
	RearrangeStaticMenu(); // some events came before the guild battle's board
	UpdateWelfarePanel();
	if (InScene({CHero::kServerField})) MsgDealMgr::QueryLockTime();
}

void GameMenu::AddEverydayButtons() {
	// Added hidden and before the refresh, since what is said of a button that isn't there does
	// nothing.
	Add(kImprove, false);
	CheckImproveMgr::getInstance()->RefreshButton();
	if (HasRankingAndHook()) {
		Add(kHook);
		Add(kRanking);
	}
	if (IsBuiltIn(kCardsModule)) Add(kCards);
	Add(kSettings);
	Add(kFate);
	if (HasFriendGifts()) Add(kFriendGift, false);
	if (IsOwnServer()) {
		Add(kFlowers);
		Add(kSwornBrothers);
		// Not offered where the hero is already in a home or in the guild's manor. CheckHomeDot
		// below then finds no button and changes nothing.
		if (!InScene({CHero::kHomeYard, CHero::kHomeRoom, CHero::kGuildManor})) Add(kHome);
		CheckHomeDot();
		// These wait hidden; CheckCanGetWard puts dots on the last three.
		for (Tag tag : {kOnlineGift, kSevenDays, kLevelRewards, kSignIn}) Add(tag, false);
	}
	Add(kSocial);
	if (SocialMainLayer::HasNews()) addEffectToMenuItem(kSocial, true, kDot);
}

void GameMenu::AddFeatureButtons(int level) {
	DataMgr& data = *DataMgr::GetInstance();
	if (MyHero().ConvoyState == HeroData::kBeastEscort) TurnOnAutoYunshouButton(true);
	// Three conditions at once: the level, the module and the separate switch.
	if (IsOpen(kAssistPetGate, level) && IsBuiltIn(kAssistPetsModule) && ModuleControl::getInstance()->GetIsBtModuleOpen(kAssistPetsSwitch)) Add(kAssistPets);
	if (IsOpen(kSpiritBeastGate, level) && IsBuiltIn(kSpiritBeastsModule)) {
		Add(kSpiritBeasts);
		ChectLingShouRed();
	}
	// Once the mounts have been presented, the button stays whatever the level gate says.
	if (Was(kMountsPresented) || IsOpen(kMountGate, level)) {
		Add(kMounts);
		ChectZuoQiRed();
	}
	if (!MyHero().MyChiBangVec.empty() && IsOpen(kWingsGate, level)) Add(kWings);
	if (IsOpen(kOfflineExpGate, level) && IsOwnServer()) Add(kOfflineExp, false);
	if (IsOpen(kArtifactGate, level)) {
		Add(kArtifacts);
		CheckShenQiRed();
	}
	if (MayHaveGuildButton(level)) Add(kGuild);
	if (!data.GetHero().applications.empty()) TurnOnInviteTeamButton(true);
	if (!data.GetFaction().invitations.empty()) TurnOnInviteBangPaiButton(true);
}

// Of ordinary scenes on the player's own server.
void GameMenu::AddTownButtons(int level) {
	if (Was(kDailyActivitiesPresented) || IsOpen(kDailyActivityGate, level)) TurnOnWanfaButton(true);
	const CActivity& activity = ActivityStore();
	// Length minus the time gone by: a book of 600 seconds begun 200 seconds ago has 400 left. A
	// start that lies in the future would give more than the whole length, which the upper bound
	// below turns away.
	const int64_t skyBookLeft = activity.tianShuLength - (wallSeconds() - activity.tianShuStart);
	if (skyBookLeft > 0 && skyBookLeft <= activity.tianShuLength) TurnOnLingShuButton(true, int(skyBookLeft));
	TurnOnFuliButton();
	Add(kStageGoals, false);
	if (qov_Download::IsChannel({kChannelWithForum})) Add(kChannelForum, false);
	// Exactly one of the two cards is added, never both.
	Add(HasPrivilegeCard() ? kPrivilegeCard : kMonthCard, false);
}

void GameMenu::AddSceneButtons() {
	if (IsCrossServer() && InScene({CHero::kServerWar})) {
		if (IsBuiltIn(kTournamentModule)) Add(kTournament);
		if (IsBuiltIn(kServerBossModule)) Add(kServerBoss);
		if (IsBuiltIn(kServerGuildBattleModule)) Add(kServerGuildBattle);
		if (IsBuiltIn(kSkyTowerModule)) Add(kSkyTower);
		if (IsBuiltIn(kContestModule)) Add(kContest);
		TurnOnKuaFuDuoBao(true);
	}
	const bool isServerEvent = InScene({CHero::kDebate, CHero::kServerField, CHero::kServerGuildBattleLobby, CHero::kServerGuildBattle});
	// Server events can be left although they aren't on the player's own server; on his own server
	// it is only the locked scene that has no way out here.
	if (isServerEvent || (IsOwnServer() && !InScene({CHero::kLocked}))) Add(kLeave);

	for (const auto& scene : kScenes) {
		if (!InScene({scene.kind})) continue;
		for (Tag tag : scene.buttons) Add(tag);
		if (IsInOwnHome(CHero::SceneKind(scene.kind)))
			for (Tag tag : scene.ownersButtons)
				if (tag != kPartnersHome || Home().coupleId > 0) Add(tag);
		// Asked after the scene's buttons are in, so that the board is there when the answer
		// comes.
		if (scene.guildBattleQuestion) MsgDealMgr::QueryFactionBattleInfo(scene.guildBattleQuestion);
	}

	// Created only if no panel is there yet, so that running TurnOnButtonByLevel again in the same
	// scene doesn't stack a second one.
	KunLunMainLayer* panel = InScene({CHero::kDisguised}) && !childByTag(KunLunMainLayer::kTag) ? KunLunMainLayer::create() : nullptr;
	if (!panel) return;
	panel->setPriority(-130);
	addChild(panel, 0, KunLunMainLayer::kTag);
	panel->setPosition(InMiddle({340, 90}));
}
