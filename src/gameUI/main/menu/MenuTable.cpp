/*
 * Holds one constant table that tells, for the main menu's buttons, where each stands, which
 * picture it shows, what a tap does and when it may come or go. Conditions are plain function
 * pointers, so the table stays fixed while the answers follow the stores and the scene at the
 * moment of asking. FindMenuEntry builds an index by tag on its first call and hands out pointers
 * into the table; MenuEntries gives the whole of it in order. Both need the table to be filled
 * before they are first called.
 */
#include "gameUI/main/menu/MenuTable.h"
#include "data/stores/CAccount.h"
#include "data/stores/CFaction.h"
#include "data/stores/CJiaYuan.h"
#include "data/stores/CWorld.h"
#include "gameUI/activity/boss/DailyBossLayer.h"
#include "gameUI/activity/daily/CangBaotuPage.h"
#include "gameUI/activity/daily/PrivilegeCardLayer.h"
#include "gameUI/activity/games/AnimaDonateLayer.h"
#include "gameUI/activity/games/DailySignInLayer.h"
#include "gameUI/battle/tower/ClimbTowerMonsterLayer.h"
#include "gameUI/main/menu/MenuRules.h"
#include "gameUI/main/menu/MenuTaps.h"
#include "gameUI/main/settings/HelpLayer.h"
#include "gameUI/main/settings/SysSetLayer.h"
#include "gameUI/shop/market/DiscountShopLayer.h"
#include "gameUI/shop/welfare/FriendGavingLayer.h"
#include "gameUI/shop/welfare/LevelUpRewardLayer.h"
#include "gameUI/shop/welfare/OffLineExpLayer.h"
#include "gameUI/shop/welfare/WelFareExchangeLayer.h"
#include "gameUI/social/guild/BangPaiBattleScorePage.h"
#include <unordered_map>

using namespace MenuButton;
using namespace MenuRules;
using GoTo::Open;

namespace {

// ---- Conditions

bool IsHooking() { return WorldStore().isHook; }
// MyEscort() keeps two separate flags: this one belongs to kAutoEscort, IsMineWaiting below to
// kAutoConvoy. Swapping them would show a picture that disagrees with the branch that
// Taps::AutoEscort or Taps::AutoConvoy takes.
bool IsEscortAutomatic() { return MyEscort().IsAutoConvoy; }
bool IsConvoyAutomatic() { return MyEscort().IsMineWaiting; }
bool IsDecorating() { return Home().isDecorating; }
bool IsFishing() { return InScene({CHero::kFishing}); }
bool IsAtServerBoss() { return InScene({CHero::kServerField}); }
bool IsInManor() { return InScene({CHero::kGuildManor}); }
// An id of 0 stands for no guild. kGuildRaid uses this as gateOn, so its button doesn't come for a
// player without a guild, yet can still go.
bool HasGuild() { return Guilds().info.id != 0; }
bool IsDiceBoardReady() { return WorldStore().isRushGateReady; }
// The fishing scene is admitted beside the ordinary ones because the button has a second use
// there: it changes its picture and asks for the rooms instead of offering the trip.
bool MayFish() { return IsOrdinaryScene() || IsFishing(); }
// The parentheses matter, as && binds tighter than ||: without them a cross-server scene would
// pass even during the debate. Both kinds of scene are let in because Taps::Debate knows an NPC
// for each.
bool MayDebate() { return !InScene({CHero::kDebate}) && (IsOrdinaryScene() || IsCrossServer()); }
// Stands as gate and not as gateOn, so in the battle or its lobby the button is left as it is,
// neither added nor taken away.
bool MayJoinServerGuildBattle() { return IsCrossServer() && !InScene({CHero::kServerGuildBattleLobby, CHero::kServerGuildBattle}); }
bool MayHuntServerTreasure() { return IsCrossServer() && InScene({CHero::kServerWar}); }
bool MayHaveWelfare() { return Was(kWelfarePresented) || IsOpen(kWelfareGate); }
// Makes a plain function out of a gate, because Condition is a bare function pointer and can't
// carry the gate along. The gate is a template argument by reference, so it must be an object with
// static storage; Reached<kRingGate> and Reached<kDonationGate> are two different functions.
template <const Gate& gate> bool Reached() { return IsOpen(gate); }

// ---- The buttons

constexpr auto kHorizontal = MenuEntry::kHorizontal, kVertical = MenuEntry::kVertical, kStatic = MenuEntry::kStatic;
// The order of the enumerators counts: the first three, up to kStatic, are menus themselves, and
// Menu() turns any later group into kHorizontal. A button of kTopRow, whose value is 3, therefore
// hangs in the horizontal menu.
constexpr auto kTopRow = MenuEntry::kTopRow, kServerRow = MenuEntry::kServerRow, kHomeRow = MenuEntry::kHomeRow;
constexpr auto kActivityRow = MenuEntry::kActivityRow, kWelfarePanel = MenuEntry::kWelfarePanel;
constexpr auto kNothing = MenuEntry::kNothing, kRows = MenuEntry::kRows, kActivities = MenuEntry::kActivities;
constexpr auto kEvents = MenuEntry::kEvents, kThirdRow = MenuEntry::kThirdRow, kNotices = MenuEntry::kNotices;
// Habits are single bits, joined with | into Switching::habits: kAnew | kFolds is 2 + 4 = 6, kLit
// | kKeepsFlag is 1 + 8 = 9. A new habit needs a free power of two.
constexpr int kLit = MenuEntry::kLit, kAnew = MenuEntry::kAnew, kFolds = MenuEntry::kFolds, kKeepsFlag = MenuEntry::kKeepsFlag, kLeavesGap = MenuEntry::kLeavesGap;

// Null is also the default of both conditions in Switching, so kAlways means the same as leaving
// the condition out. It has to be written where a later field, such as habits or flag, follows.
constexpr MenuEntry::Condition kAlways = nullptr, kOrdinary = IsOrdinaryScene;
// The first two are 915 - 828 = 87 apart on the same height. Many entries share a place, so those
// that stand together rely on their arrangement, such as kEvents, to be spread out.
constexpr engine::Point kFirstEvent{915, 507}, kSecondEvent{828, 507}, kFarEvent{675, 507}, kBesideNotices{585, 138};

// Picture::Now() chooses between the two names at each call: while IsHooking() is false it gives
// guaji_nor.qelp, while it is true guajiclose_nor.qelp. The state must therefore be changed before
// the picture is asked for.
const MenuEntry::Picture kHookPicture{"guaji_nor.qelp", IsHooking, "guajiclose_nor.qelp"};
const MenuEntry::Picture kEscortPicture{"shenshou_hu_start.qelp", IsEscortAutomatic, "shenshou_hu_stop.qelp"};
const MenuEntry::Picture kConvoyPicture{"zidongyunbiaoIcon_nor.qelp", IsConvoyAutomatic, "shoudongyunbiaoIcon_nor.qelp"};
// Shared by kDecorateYard and kDecorateRoom, whose taps also flip the same flag.
const MenuEntry::Picture kDecoratePicture{"jiayuan_zhuanxiu.qelp", IsDecorating, "jiayuan_zhuanxiu_end.qelp"};
// In the fishing scene this is the same image as kChangeRoom's, in step with Taps::Fishing, which
// there asks for the rooms.
const MenuEntry::Picture kFishingPicture{"diaoyu.qelp", IsFishing, "genghuan_roundButton_nor.qelp"};
const MenuEntry::Picture kScoresPicture{"bangpai_war_jifen.qelp", IsAtServerBoss, "hurt_menuButton.qelp"};

// Fields left out at the end of an entry take their defaults. The kind of tap follows from what is
// given: a function without arguments is a destination, one that takes GameMenu& is an act, a
// string names a script's function. Only destinations and scripts can carry a gate, so a handler
// that needs one, like Taps::Guild, must do without the menu. In {kAlways, HasGuild, kLeavesGap}
// the parts are gate, gateOn and habits, in that order. Each tag may stand here once, and moving
// an entry within a named group moves its button.
const std::vector<MenuEntry> kTable = {
	{kBag, kVertical, "", Taps::Bag},
	{kForge, kVertical, "", Taps::Forge},
	{kMarket, kVertical, "", Taps::Market},
	{kFoldBottom, kHorizontal, "", Taps::FoldBottom},
	{kSocial, kHorizontal, "socialIcon_nor.qelp", Taps::Social, kNothing, {30, 138}},
	{kHelp, kHorizontal, "", Open<HelpLayer>},
	{kSkills, kHorizontal, "", Taps::Skills},
	{kAssistPets, kHorizontal, "zhuzhan_Icon.qelp", {"ShowPetAssistLayer", kAssistPetGate}},
	{kSpiritBeasts, kHorizontal, "lingshou_nor.qelp", "ShowLingShowLayer"},
	{kMounts, kHorizontal, "zuoqiIcon_nor.qelp", Taps::Mounts},
	{kWings, kHorizontal, "chibangIcon_sel.qelp", GoTo::Wings},
	{kArtifacts, kHorizontal, "shenqi_nor.qelp", GoTo::Artifacts},
	{kCards, kHorizontal, "xianyuan_Icon.qelp", {"ShowXianYuanLayer", kCardsGate}},
	{kSettings, kHorizontal, "systemIcon_nor.qelp", Open<SysSetLayer>},
	{kRanking, kHorizontal, "mainSc_paihangbang.qelp", GoTo::Ranking},
	{kFlowers, kHorizontal, "xianhua_shop_btn_nor.qelp", "ShowXianHuaSys"},
	{kGuild, kHorizontal, "bangpaiIcon_nor.qelp", {Taps::Guild, kGuildGate}},
	{kPortrait, kHorizontal, "", Taps::Portrait},
	{kMap, kHorizontal, "", GoTo::Map},
	{kVip, kHorizontal, "", GoTo::Recharge},
	{kPets, kHorizontal, "", Taps::Pets},
	{kHook, kHorizontal, kHookPicture, Taps::Hook, kNothing, kFirstEvent},
	{kLeave, kHorizontal, "tuichu_Button_nor.qelp", Taps::Leave},
	{kTower, kTopRow, "", Open<ClimbTowerMonsterLayer>},
	{kArena, kTopRow, "jingji.qelp", GoTo::Arena, kRows},
	{kGuildBattleScore, kTopRow, "bangpai_war_jifen.qelp", Open<BangPaiBattleScorePage>},
	{kDungeons, kTopRow, "fuben.qelp", Taps::Dungeons, kNothing, {675, 600}},
	{kPetDungeons, kTopRow, "lookingforpet_button.qelp", Taps::PetDungeons, kNothing, {675, 600}},
	{kDailyBoss, kTopRow, "", Open<DailyBossLayer>},
	{kManorGuild, kTopRow, "bangpaiIcon_nor.qelp", Taps::Guild},
	{kMagicFire, kTopRow, "bangpaimagicfire_nor.qelp", Taps::MagicFire, kRows, {}, {IsInManor}},
	{kDailyActivities, kTopRow, "wanfa.qelp", Taps::DailyActivities, kRows},
	{kTournament, kServerRow, "weiwoduxian_icon.qelp", Taps::Tournament},
	{kServerBoss, kServerRow, "shenjiemijing_Button.qelp", Taps::ServerBoss},
	{kServerGuildBattle, kServerRow, "weiwoduxian_bangzhan.qelp", Taps::ServerGuildBattle, kRows, {}, {MayJoinServerGuildBattle}},
	{kSkyTower, kServerRow, "jiuxiaota.qelp", "ShowJiuXiaoTaLayer"},
	{kSkyBook, kHomeRow, "tianshu_button.qelp", "Showlingshu", kRows},
	{kOwnHome, kHomeRow, "jiayuan_btn_main.qelp", Taps::OwnHome, kRows},
	{kDecorateYard, kHomeRow, kDecoratePicture, Taps::DecorateYard, kRows},
	{kPartnersHome, kHomeRow, "jiayuan_btn_xianlv.qelp", Taps::PartnersHome, kRows},
	{kDecorateRoom, kHomeRow, kDecoratePicture, Taps::DecorateRoom, kRows},
	{kContest, kServerRow, "xianjiandahui_Icon.qelp", "ShowXianJianDaHuiLayer"},
	{kWelfare, kHorizontal, "fuli.qelp", Taps::Welfare, kEvents, kFirstEvent, {MayHaveWelfare, kAlways, 0, MenuFlag::kWelfare}},
	{kDonation, kHorizontal, "lingqi_nor.qelp", Open<AnimaDonateLayer>, kNothing, {}, {Reached<kDonationGate>}},
	{kFoldTop, kHorizontal, "suohuianjian_nor.qelp", Taps::FoldTop, kNothing, {740, 600}},
	{kDebate, kActivityRow, "lundaoIcon.qelp", Taps::Debate, kActivities, {}, {MayDebate}},
	{kGuildBattle, kActivityRow, "faction_war_button_Icon.qelp", Taps::GuildBattle, kActivities, {}, {kOrdinary}},
	{kGuildRaid, kActivityRow, "cm_bangpai_rob.qelp", Taps::Guild, kActivities, {}, {kAlways, HasGuild, kLeavesGap}},
	{kFlyingFairies, kActivityRow, "mainIcn_feixian.qelp", Taps::FlyingFairies, kRows, {}, {kOrdinary}},
	{kQuiz, kActivityRow, "meiridatiIcon_nor.qelp", Taps::Quiz, kActivities, {}, {kOrdinary, kAlways, kLit}},
	{kFlowerFairy, kActivityRow, "baihuaxianzi.qelp", Taps::FlowerFairy, kActivities, {}, {Reached<kFlowerFairyGate>, kOrdinary}},
	{kKunLun, kActivityRow, "kunlunshan.qelp", Taps::KunLun, kActivities, {}, {kAlways, kOrdinary, kLit}},
	{kFishing, kActivityRow, kFishingPicture, Taps::Fishing, kActivities, {}, {kAlways, MayFish}},
	{kChangeRoom, kActivityRow, "genghuan_roundButton_nor.qelp", Taps::ChangeRoom},
	{kRing, kActivityRow, "gerenleita.qelp", Taps::Ring, kActivities, {}, {Reached<kRingGate>, kOrdinary, kLit}},
	{kEscort, kActivityRow, "husongshenshou.qelp", Taps::Escort, kActivities, {}, {kAlways, kOrdinary}},
	{kBossEvent, kActivityRow, "", Open<DailyBossLayer>},
	{kDemon, kActivityRow, "tiaozhanlingmo_nor.qelp", Taps::Demon, kActivities, {}, {kOrdinary}},
	{kScores, kActivityRow, kScoresPicture, Taps::Scores},
	{kTreasureMap, kHorizontal, "mainIcn_cangbaotu.qelp", Open<CangBaotuPage>, kNotices, kBesideNotices},
	{kStageGoals, kWelfarePanel, "jieduanjiangli.qelp", {Taps::StageGoals, kStageGoalGate}},
	{kSevenDays, kWelfarePanel, "7rjiangli.qelp", {GoTo::SevenDays, kSevenDaysGate}},
	{kLevelRewards, kWelfarePanel, "dengji.qelp", {Open<LevelUpRewardLayer>, kLevelRewardGate}},
	{kExchange, kWelfarePanel, "welfare_change_button.qelp", {Open<WelFareExchangeLayer>, kExchangeGate}},
	{kSignIn, kWelfarePanel, "meirqiandao.qelp", {Open<DailySignInLayer>, kSignInGate}},
	{kOnlineGift, kWelfarePanel, "zaixianjiangli.qelp", Taps::OnlineGift},
	{kMonthCard, kWelfarePanel, "yuekatequan_icon.qelp", Taps::MonthCard},
	{kOfflineExp, kWelfarePanel, "lixianjingyan.qelp", Open<OffLineExpLayer>},
	{kPrivilegeCard, kWelfarePanel, "privilegeCard_icon.qelp", Open<PrivilegeCardLayer>},
	{kFriendGift, kWelfarePanel, "friendgift_Icon.qelp", Open<FriendGavingLayer>},
	{kChannelForum, kWelfarePanel, "zeph_tamvoru.qelp", Taps::ChannelForum},
	{kAutoEscort, kHorizontal, kEscortPicture, Taps::AutoEscort, kNotices, kBesideNotices},
	{kTrial, kHorizontal, "", GoTo::Trial},
	{kImprove, kStatic, "tisheng_nor.qelp", Taps::Improve, kNotices, {290, 120}},
	{kMail, kStatic, "xinyoujian_roundButton.qelp", Taps::Mail, kNotices},
	{kDiceBoard, kStatic, "chuangguan_tubiao_little.qelp", Taps::DiceBoard, kNotices, {}, {kOrdinary, IsDiceBoardReady, kFolds}},
	{kGuildInvitation, kStatic, "bangpaiyaoqingIcon.qelp", Taps::GuildInvitations, kNotices, {}, {kAlways, kAlways, kFolds}},
	{kTeamInvitation, kStatic, "teamyaoqing.qelp", Taps::TeamInvitations, kNotices, {}, {kAlways, kAlways, kFolds}},
	{kRedPacket, kStatic, "fahongbao_icon.qelp", Taps::RedPacket, kNotices, {}, {kAlways, kAlways, kAnew | kFolds}},
	{kLuckyBag, kStatic, "fudai_fudai.qelp", Taps::LuckyBag, kNotices, {}, {kAlways, kAlways, kAnew | kFolds}},
	{kSecondPay, kStatic, "cichong.qelp", Taps::SecondPay, kEvents, kSecondEvent, {kOrdinary, kAlways, kLit}},
	{kFirstPay, kStatic, "shouchong.qelp", Taps::FirstPay, kEvents, kSecondEvent, {kOrdinary, kAlways, kLit}},
	{kDiscount, kStatic, "limitBuyBtn_nor.qelp", Open<DiscountShopLayer>, kEvents, kFirstEvent, {kOrdinary, kAlways, kLit}},
	{kOpeningEvents, kStatic, "xinfu.qelp", Taps::OpeningEvents, kEvents, kFarEvent, {kOrdinary, kAlways, kLit}},
	{kAutoConvoy, kStatic, kConvoyPicture, Taps::AutoConvoy, kNotices, kBesideNotices},
	{kGuildBattleTimer, kStatic, "bangpai_war_timer_button.qelp", Taps::GuildBattleRules, kNothing, {865, 507}},
	{kNextReward, kHorizontal, "windsMainIconBg.qelp", Taps::NextReward, kNothing, {320, 600}},
	{kFestival, kHorizontal, "windsMainIconBg.qelp", Taps::Festival, kNothing, {320, 600}},
	{kDirectPurchase, kStatic, "cmpl_btndk.qelp", "ShowZhiGouLayer", kEvents, kFarEvent, {kOrdinary, kAlways, kAnew}},
	{kWeddingInvite, kStatic, "marriage_send_card_btn.qelp", Taps::WeddingInvite, kEvents, kSecondEvent, {kOrdinary, kAlways, kAnew | kLit}},
	{kWeddingStart, kStatic, "marriage_start_btn.qelp", Taps::WeddingStart, kEvents, kSecondEvent, {kOrdinary, kAlways, kAnew | kLit}},
	{kWeddingAsk, kStatic, "marriage_request_card_btn.qelp", Taps::WeddingAsk, kEvents, kSecondEvent, {kOrdinary, kAlways, kAnew | kLit}},
	{kSwornBrothers, kHorizontal, "jieYi_btn_nor.qelp", {"ShowJieYiSys", kSwornGate}},
	{kSwornRequest, kStatic, "jieYi_btn_nor.qelp", "AskJieYi", kNotices, {}, {kAlways, kAlways, kAnew | kFolds}},
	{kFurnish, kHorizontal, "", Taps::Furnish},
	{kServerTreasure, kHorizontal, "huodong_touzhuduobao_icon.qelp", "ShowShenJieKuaFuDuoBao", kEvents, kFirstEvent,
		{kAlways, MayHuntServerTreasure, kLit, MenuFlag::kServerTreasure}},
	{kGrowthPlan, kHorizontal, "mainicon_chengzhanjihua.qelp", "ShowChengZhanJiHuaLayer", kThirdRow, kFirstEvent,
		{IsOwnServer, kAlways, 0, MenuFlag::kGrowthPlan}},
	{kBindPhone, kHorizontal, "fuli.qelp", {}, kEvents, kFirstEvent, {kAlways, kAlways, 0, MenuFlag::kBindPhone}},
	{kDumplings, kHorizontal, "huodong_tangbao.qelp", "showTangBaoCiFu", kEvents, kFirstEvent, {IsOwnServer, kAlways, kLit, MenuFlag::kDumplings}},
	{kGinseng, kHorizontal, "huodong_tangbao.qelp", Taps::Ginseng, kEvents, kFirstEvent, {kAlways, kAlways, kLit, MenuFlag::kGinseng}},
	{kPlantation, kHorizontal, "mainIcn_zhongzhi.qelp", "ShowZhongZhiYuanLayer", kEvents, kFirstEvent, {IsCrossServer, kAlways, kLit, MenuFlag::kPlantation}},
	{kXianKun, kHorizontal, "", "ShowXianKunLayer"},
	{kAscension, kHorizontal, "feisheng_door.qelp", "ShowZhuanSheng", kRows},
	{kHome, kHorizontal, "jiayuan_btn_main.qelp", Taps::Home},
	{kAscensionTraining, kHorizontal, "feisheng_door.qelp", "ShowFeiShengXiuLianSys", kRows},
	{kFlipCards, kStatic, "huodong_fanpai.qelp", Taps::FlipCards, kEvents, kFirstEvent, {kOrdinary, kAlways, kLit | kKeepsFlag, MenuFlag::kFlipCards}},
	{kKeyTreasure, kHorizontal, "main_yaoshiduobao.qelp", "ShowYaoShiDuoBao", kEvents, kFirstEvent, {IsOwnServer, kAlways, kLit, MenuFlag::kKeyTreasure}},
	{kSummerEvents, kStatic, "huodong_ShuQiHuoDong.qelp", Taps::SummerEvents, kEvents, kFirstEvent,
		{kOrdinary, kAlways, kLit | kKeepsFlag, MenuFlag::kSummerEvents}},
	{kNewServerEvents, kStatic, "huodong_newKaiFu.qelp", Taps::NewServerEvents, kEvents, kFirstEvent,
		{kOrdinary, kAlways, kLit | kKeepsFlag, MenuFlag::kNewServerEvents}},
	{kFate, kHorizontal, "mingge_sys.qelp", "ShowMinggeSys"},
};

}

// Gives the table itself and not a copy, so the address of an entry stays good while the program
// runs. The table is filled during static initialisation; code that runs before then would find it
// empty.
const std::vector<MenuEntry>& MenuEntries() { return kTable; }

const MenuEntry* FindMenuEntry(int tag) {
	// The lambda runs on the first call only, and a second thread arriving meanwhile waits for it.
	// The index isn't renewed afterwards, which is enough for a constant table, and it is kept
	// until the program ends.
	static const auto* entries = [] {
		auto* byTag = new std::unordered_map<int, const MenuEntry*>;
		// The entry has to be taken by reference: its address goes into the index, and that of a
		// loop copy would dangle. emplace keeps what is there, so of two entries with one tag only
		// the first could be found.
		for (const MenuEntry& entry : kTable) byTag->emplace(entry.tag, &entry);
		return byTag;
	}();
	const auto found = entries->find(tag);
	// IsInMenuGroup relies on this null and answers false for it.
	return found == entries->end() ? nullptr : found->second;
}
