/*
 * Carries out what a tap on a main-menu button sets off: opening a window, calling a script's
 * function, sending a query or walking the hero to an NPC, in some cases only after a question put
 * through Confirm. The flags that taps flip, such as isHook and isDecorating, live in the stores,
 * where the conditions of MenuTable.cpp read them to choose a picture. Private helpers at the top
 * hold steps that several taps share. Where a window or layer can't be had, the step that needs it
 * is left out.
 */
#include "gameUI/main/menu/MenuTaps.h"
#include "boot/device/CallJava.h"
#include "boot/update/qov_Download.h"
#include "control/dialogs/DialogOKCancel.h"
#include "control/dialogs/NoteDialog1.h"
#include "control/dialogs/NoteDialog3.h"
#include "control/kit/OpenAsking.h"
#include "control/kit/Place.h"
#include "data/Texts.h"
#include "data/stores/CAccount.h"
#include "data/stores/CFaction.h"
#include "data/stores/CJiaYuan.h"
#include "data/stores/CMainMenu.h"
#include "data/stores/CWorld.h"
#include "gameUI/activity/boss/MultiServerBossLayer.h"
#include "gameUI/activity/events/KunLunRoomLayer.h"
#include "gameUI/activity/events/MultiSerBangPaiLayer.h"
#include "gameUI/main/improve/ImproveDialog.h"
#include "gameUI/main/layer/GameLayer.h"
#include "gameUI/main/menu/GameMenu.h"
#include "gameUI/main/menu/GoTo.h"
#include "gameUI/main/menu/MenuRules.h"
#include "gameUI/main/menu/ScoreRankDialog.h"
#include "gameUI/shop/welfare/welfareOnLineAwardLayer.h"
#include "gameUI/social/friends/SocialMainLayer.h"
#include "gameUI/social/team/BangPaiInvitedLayer.h"
#include "net/ScriptCalls.h"
#include "net/activity/AprilFools.h"
#include "net/activity/Escort.h"
#include "net/activity/Fishing.h"
#include "net/activity/LunDao.h"
#include "net/activity/ServerBoss.h"
#include "net/activity/Tournament.h"
#include "net/shop/OpeningEvents.h"
#include "net/shop/Welfare.h"
#include "net/social/Home.h"
#include "net/social/Marriage.h"
#include "shell/GameScene.h"
#include "shell/link/Messages.h"
#include "world/map/GameMap.h"

using namespace engine;
using namespace MenuRules;

namespace {

enum {
	kTextTitle = 11801,
	kTextGoToFairies = 14800,
	kTextNoHookHere = 14804,
	kTextNoHookOnEscort = 14805,
	kTextGoToFlowerFairy = 14813,
	kTextGoToKunLun = 14814,
	kTextNoFishingInTeam = 14815,
	kTextGoFishing = 14816,
	kTextGoToRing = 14817,
	kTextGoToEscort = 14818,
	kTextGoToDemon = 14819,
	kTextMagicFire = 14824,
	kTextGuildBattleRule = 15239, // the first of four
	kTextUnderstood = 16211,
	kTextRules = 26407,
	kTextHomeTooSmall = 28325,
};

constexpr int kEventPage = 2; // the operation that asks for an offer's window
constexpr int kDialogZ = 100;

// Only puts the question; the journey itself is left to the GameMenu callback. AskToo can come
// back with null, and then there is no dialog to set a priority on.
void Confirm(int text, GameMenu& menu, void (GameMenu::*yes)(Node*)) {
	if (DialogOKCancel* dialog = AskToo(Str(text), kDialogZ, {&menu, yes}, {})) dialog->setPriority(-135);
}

void StopHero() {
	if (GameMap* map = FindWindow<GameMap>()) map->StopHeroMove();
}

// A window is about to cover the convoy.
void TurnConvoyRound(GameMenu& menu) {
	// The button itself is the sign of a convoy that can be turned. Without it neither the
	// convoy's state nor the hero's walk is touched, so Social and Mail can call this without
	// asking first.
	if (!menu.FindButton(MenuButton::kAutoConvoy)) return;
	menu.ChangeConvoyBtnState(nullptr);
	StopHero();
}

// The notice is made invisible, not removed. ResetTishiIcon comes after that, so that it works
// from the new visibility, and it runs even when the button isn't there.
void DismissNotice(GameMenu& menu, MenuButton::Tag tag) {
	if (Node* notice = menu.FindButton(tag)) notice->setVisible(false);
	menu.ResetTishiIcon();
}

void ListDungeons(GoTo::DungeonKind kind) {
	// The refusal must come before GuideStep, or the guide would move on though no list opened.
	if (!GoTo::MayListDungeons()) return;
	GuideStep();
	GoTo::Dungeons(kind);
}

// Flips the local flag and sends only the part, 0 for the yard and 1 for the room; the call
// doesn't pass on whether decorating begins or ends.
void Decorate(int part) {
	::Home().isDecorating = !::Home().isDecorating;
	MsgDealMgr::QueryJiaYuanZx(part);
}

int LeavingText(int sceneKind) {
	constexpr int kTextLeaveDungeon = 14812;
	// The first row that matches wins, so each kind belongs here once. Scenes may share a text:
	// the guild battles and their lobbies all give 14829. A scene without a row gets the dungeon's
	// text, 14812, so a new kind needs a row only if that question doesn't fit it.
	static const struct {
		int kind, text;
	} kTexts[] = {
		{1, 14806},
		{CHero::kFishing, 14808},
		{CHero::kDisguised, 14807},
		{CHero::kArena, 14809},
		{CHero::kGuildManor, 14810},
		{CHero::kGuildBattleLobby, 14829},
		{CHero::kGuildBattle, 14829},
		{CHero::kTower, 14811},
		{CHero::kTrial, 14825},
		{CHero::kFlyingFairies, 14826},
		{CHero::kDebate, 27854},
		{CHero::kServerField, 20204},
		{CHero::kServerGuildBattleLobby, 14829},
		{CHero::kServerGuildBattle, 14829},
		{19, 28185},
		{20, 28398},
		{21, 28293},
		{CHero::kHomeYard, 28309},
		{CHero::kHomeRoom, 28309},
		{CHero::kContest, 28309},
	};
	for (const auto& row : kTexts)
		if (row.kind == sceneKind) return row.text;
	return kTextLeaveDungeon;
}

}

namespace Taps {

// ---- The header and the column

void Bag() { GoTo::Bag(0); }
void Forge() { GoTo::Forge(); }
void Portrait() { GoTo::Hero(0); }

void Market() {
	GoTo::Market();
	GuideStep();
}

void Skills() {
	GoTo::Hero(1);
	GuideStep();
}

void Pets() {
	GuideStep();
	GoTo::Pets();
}

void Social(GameMenu& menu) {
	TurnConvoyRound(menu);
	// Mail opens the same window without this mark. OpenWindow can give null, and then there is
	// nothing to mark.
	if (SocialMainLayer* social = OpenWindow<SocialMainLayer>()) social->SetFirstEnter(true);
}

// ---- The bottom row

void Guild() { GoTo::Guild(); }

void FoldBottom(GameMenu& menu) {
	menu.SetBottomMenuHide(!menu.IsBottomFolded());
	GuideStep();
}

void Mounts() {
	GoTo::Mounts();
	GuideStep();
}

void Hook(GameMenu& menu) {
	GameLayer* layer = GameLayer::Current();
	// No current layer counts as a place where hooking is refused, so the lines below can use
	// layer unchecked.
	if (!layer || !layer->CheckCanHook()) return Tip(kTextNoHookHere);
	if (MyHero().ConvoyState != 0) return Tip(kTextNoHookOnEscort);
	// A reference, so that the flip reaches the store. Starting from false, isHook and on become
	// true, the menu is told true, CheckHook gets false and the bottom row folds. Starting from
	// true, CheckHook gets true and the row stays as it is. CheckHook thus takes the state before
	// the tap, not the new one.
	bool& isHook = WorldStore().isHook;
	const bool on = isHook = !isHook;
	menu.SetHookMenuState(on);
	layer->CheckHook(!on);
	if (on) menu.SetBottomMenuHide(true);
}

void Furnish() {
	if (GameLayer* layer = GameLayer::Current()) layer->showHomeBuZhi();
	CallScript("ShowHomeBuZhiLayer");
}

void Home(GameMenu& menu) {
	// Set before CheckHomeDot, so that the check already finds the visit noted.
	MyHero().IsVisitJiaYuan = true;
	menu.CheckHomeDot();
	GoTo::HomeOf(MyHero().id, "ShowJiaYuanLayer");
}

// ---- The top row

void FoldTop(GameMenu& menu) { menu.SetTopMenuHide(); }
void Dungeons() { ListDungeons(GoTo::kHeroDungeons); }
void PetDungeons() { ListDungeons(GoTo::kPetDungeons); }
void Tournament() { MsgDealMgr::QuerySingleImmortalInfo(TournamentOp::kOpen, 0); }
void OwnHome() { GoTo::HomeOf(MyHero().id, "EnterJiaYuan"); }
void DecorateRoom() { Decorate(1); }

// An ordinary scene has nothing to leave. The April Fools scene is given up at once, without a
// question. Any other scene asks with the text for its kind and leaves the exit to
// ExitCopyCallBack.
void Leave(GameMenu& menu) {
	constexpr int kQuestionZ = 10;
	if (IsOrdinaryScene()) return;
	if (InScene({CHero::kAprilFool})) return MsgDealMgr::QueryYuRenJie(AprilFoolsOp::kGiveUp);
	AskToo(Str(LeavingText(MySceneType())), kQuestionZ, {&menu, &GameMenu::ExitCopyCallBack}, {});
}

void MagicFire() {
	Node* layer = InGameLayer();
	// The note is created only when there is a layer to hold it, so the one test below covers both
	// failures.
	NoteDialog1* note = layer ? NoteDialog1::create() : nullptr;
	if (!note) return;
	note->SetText(Str(kTextTitle), Str(kTextMagicFire), 1, Style::kText);
	note->SetButtonFont(Str(kTextUnderstood));
	layer->addChild(note, kDialogZ);
}

void DailyActivities() {
	GoTo::DailyActivities();
	GuideStep();
}

void ServerBoss() { OpenAsking<MultiServerBossLayer>(MsgDealMgr::QueryMsBossInfo); }

void ServerGuildBattle() {
	if (MultiSerBangPaiLayer* window = OpenWindow<MultiSerBangPaiLayer>()) window->loadLayerByIndex(0);
}

void PartnersHome() {
	// Inside this namespace plain Home is the tap above, so the store needs the leading ::. With a
	// coupleId of 0 or less the tap does nothing.
	if (::Home().coupleId > 0) GoTo::HomeOf(::Home().coupleId);
}

void DecorateYard() {
	constexpr int kLevelForYard = 6;
	// Level 5 gets the tip, level 6 may decorate. The test has to come before Decorate, which
	// would already flip the flag.
	if (::Home().level < kLevelForYard) return Tip(kTextHomeTooSmall);
	Decorate(0);
}

// ---- Activities

void Debate() { GoTo::Walk(IsCrossServer() ? GoTo::Npc{70, 2090, 1127, 230} : GoTo::Npc{11, 405, 342, 228}); }
void GuildBattle() { GoTo::Guild(GoTo::kGuildBattle); }
void FlyingFairies(GameMenu& menu) { Confirm(kTextGoToFairies, menu, &GameMenu::FlyFaryFieldCallBack); }
void FlowerFairy(GameMenu& menu) { Confirm(kTextGoToFlowerFairy, menu, &GameMenu::BaiHuaXianZiCallBack); }
void KunLun(GameMenu& menu) { Confirm(kTextGoToKunLun, menu, &GameMenu::KunLunShanCallBack); }
void Ring(GameMenu& menu) { Confirm(kTextGoToRing, menu, &GameMenu::GoLeiTaiCallBack); }
void Demon(GameMenu& menu) { Confirm(kTextGoToDemon, menu, &GameMenu::ChanlengeLingmoCallBack); }
void NextReward(GameMenu& menu) { menu.onClickWingBtn(); }

void Quiz(GameMenu& menu) {
	GoTo::Quiz();
	menu.addEffectToMenuItem(MenuButton::kQuiz, false, MenuButton::kLight);
}

void Fishing(GameMenu& menu) {
	// The scene is tested before the team: a hero who is already there gets the rooms even in a
	// team, while one outside is turned away.
	if (InScene({CHero::kFishing})) return MsgDealMgr::QueryFishingInfo(FishingOp::kRooms, -1, 255);
	if (Heroes().IsTeam()) return Tip(kTextNoFishingInTeam);
	Confirm(kTextGoFishing, menu, &GameMenu::GoFishingCallBack);
}

void ChangeRoom() { KunLunRoomLayer::OpenAndAsk(); }

void Scores() {
	// Each of the two scenes has its own query, and ScoreRankDialog has a reader for each layout.
	// In any other scene no query is sent.
	OpenAsking<ScoreRankDialog>([] {
		if (InScene({CHero::kDebate})) MsgDealMgr::QueryLunDaoInfo(LunDaoOp::kRanking, -1);
		if (InScene({CHero::kServerField})) MsgDealMgr::QueryMsBossRankList();
	});
}

void Escort(GameMenu& menu) {
	// A beast escort asks for the convoy's note, state 0 offers the journey, and any other state
	// leaves the tap without effect.
	if (MyHero().ConvoyState == HeroData::kBeastEscort) MsgDealMgr::QueryConvoyNote();
	if (MyHero().ConvoyState == 0) Confirm(kTextGoToEscort, menu, &GameMenu::GoToConvoyCallBack);
}

void Festival() {
	const ChristmasData& festival = MenuStore().christmas;
	// Walk takes scene, x, y and NPC in this order, so Ginseng's {11, 1600, 1400, 245} leads to
	// NPC 245 at 1600, 1400 in scene 11.
	GoTo::Walk({festival.sceneId, festival.posX, festival.posY, festival.npcId});
}

void AutoEscort(GameMenu& menu) {
	menu.ChangeYunShouBtn();
	// Read after ChangeYunShouBtn, so the branch follows the state which that call leaves behind.
	// AutoConvoy keeps the same order with its own flag.
	if (MyEscort().IsAutoConvoy) return MsgDealMgr::QueryConvoyNote();
	StopHero();
}

void AutoConvoy(GameMenu& menu) {
	menu.ChangeConvoyBtnState(nullptr);
	if (MyEscort().IsMineWaiting) return GameScene::sharedGameScene()->ConvoyMineToNextStep();
	StopHero();
}

void GuildBattleRules() {
	Node* layer = InGameLayer();
	NoteDialog3* rules = layer && InScene({CHero::kGuildBattle, CHero::kServerGuildBattle}) ? NoteDialog3::create() : nullptr;
	if (!rules) return;
	rules->setTitleSprite(Str(kTextRules));
	// The four ids must stay consecutive, 15239 to 15242.
	rules->setMessage({Str(kTextGuildBattleRule), Str(kTextGuildBattleRule + 1), Str(kTextGuildBattleRule + 2), Str(kTextGuildBattleRule + 3)});
	rules->setMode(0);
	layer->addChild(rules, kDialogZ);
}

// ---- The welfare panel

void Welfare(GameMenu& menu) {
	menu.OpenFuLiButton(true);
	MsgDealMgr::QueryKaifuHuodong(WelfareEvent::kOnlineAward, WelfareOp::kState, 0);
	MsgDealMgr::QueryKaifuHuodong(WelfareEvent::kLevelPacks, WelfareOp::kState, 0);
}

void StageGoals() {
	if (GameLayer* layer = GameLayer::Current()) layer->ShowStageGoalLayerFunc();
}

void OnlineGift() {
	OpenAsking<welfareOnLineAwardLayer>([] { MsgDealMgr::QueryKaifuHuodong(WelfareEvent::kOnlineAward, WelfareOp::kState, 0); });
}

void MonthCard() {
	if (GameLayer* layer = GameLayer::Current()) layer->showVipLayerFunc();
}

void ChannelForum() {
	if (qov_Download::IsChannel({kChannelWithForum})) CallJava_goZintTribe();
}

// ---- Notices

void Improve(GameMenu& menu) {
	DismissNotice(menu, MenuButton::kImprove);
	// An open dialog gives null just as a failed opening does, so a further tap dismisses the
	// notice and leaves the dialog alone.
	ImproveDialog* dialog = IsWindowOpen<ImproveDialog>() ? nullptr : OpenWindow<ImproveDialog>();
	if (!dialog) return;
	dialog->setAnchor(Anchor::kCentre);
	dialog->setPosition(375, 188);
	dialog->LoadImproveDialog();
}

void Mail(GameMenu& menu) {
	TurnConvoyRound(menu);
	DismissNotice(menu, MenuButton::kMail);
	OpenWindow<SocialMainLayer>();
}

void DiceBoard(GameMenu& menu) {
	DismissNotice(menu, MenuButton::kDiceBoard);
	GuideStep();
	GoTo::DiceBoard();
}

void GuildInvitations() {
	if (BangPaiInvitedLayer* window = OpenWindow<BangPaiInvitedLayer>()) window->LoadData(Guilds().invitations);
}

void TeamInvitations() {
	if (BangPaiInvitedLayer* window = OpenWindow<BangPaiInvitedLayer>()) window->LoadData(Heroes().applications);
}

void RedPacket(GameMenu& menu) {
	constexpr int kListPackets = 3;
	menu.ShowHongbaoRedPoint(false);
	MsgDealMgr::QueryKaifuHuodong(WelfareEvent::kRedPacket, kListPackets, 0);
}

void LuckyBag(GameMenu& menu) {
	// Operation numbers belong to their event: 4 lists the bags here, but asks for the regional
	// page in FirstPay and for the cards' state in FlipCards. They can't be merged into one
	// constant.
	constexpr int kListBags = 4;
	menu.ShowXingFuBaoDaiRedPoint(false);
	MsgDealMgr::QueryKaifuHuodong(WelfareEvent::kLuckyBag, kListBags, 0);
}

// ---- Events

void SecondPay() { MsgDealMgr::QueryKaifuHuodong(WelfareEvent::kSecondPay, kEventPage, 0); }
void SummerEvents() { MsgDealMgr::QueryTotalRechar(WelfareEvent::kShuQiHuoDong, kEventPage); }
void NewServerEvents() { MsgDealMgr::QueryTotalRechar(WelfareEvent::kXinFuKaiFu, kEventPage); }
void Ginseng() { GoTo::Walk({11, 1600, 1400, 245}); }

void FirstPay() {
	constexpr int kRegionalPage = 4;
	// || binds tighter than ?:, so either of the two SDKs selects page 4, and without them it is
	// 2.
	MsgDealMgr::QueryKaifuHuodong(WelfareEvent::kFirstPay, qov_Download::IsTaiWanSdk() || qov_Download::IsKoreaSdk() ? kRegionalPage : kEventPage, 0);
}

void OpeningEvents() {
	CallScript("ShowWelfareKaiFuLayer");
	MsgDealMgr::QueryWelFareInfo(WelfareEvent::kAll, 0);
}

void FlipCards() {
	constexpr int kCardsState = 4;
	CallScript("ShowFanpaiLayer");
	MsgDealMgr::QueryTotalRechar(WelfareEvent::kFanPai, kCardsState);
}

void WeddingInvite() {
	MsgDealMgr::RequestApplyMarriageCardList();
	// All three wedding taps wait for this same message, though each sends a different request.
	WaitFor(Msg::kMarriage);
}

void WeddingStart() {
	MsgDealMgr::QueryMarriageInfo(MarriageOp::kAskToBegin, 0);
	WaitFor(Msg::kMarriage);
}

void WeddingAsk() {
	MsgDealMgr::RequestMarriageItemList();
	WaitFor(Msg::kMarriage);
}

}
