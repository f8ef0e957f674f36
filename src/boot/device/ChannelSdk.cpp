/*
 * Passes the game's wishes to the Java classes of the channel's SDK and decides which channel
 * hears of what. The channel is asked for anew on each call, and its package gives the path of the
 * API and activity classes. Payments and extras go straight to CallSdkApi, whose answer tells
 * whether the Java part has the method; the Sabor channel's init, login, exit, payment and role
 * reports branch off to code of their own. Role events run through ReportRole, which gathers
 * account, hero and server from the stores at that moment, so those have to be filled before the
 * event is reported.
 */
#include "boot/device/CallJava.h"
#include "boot/device/JavaSide.h"
#include "boot/device/SaborSdk.h"
#include "boot/update/qov_Download.h"
#include "data/records/Activity.h"
#include "data/stores/CAccount.h"
#include "data/stores/CHero.h"
#include "data/stores/CWelfare.h"
#include "data/stores/CWorld.h"
#include "data/stores/DataMgr.h"
#include "data/tables/DataConsts.h"
#include "engine/Log.h"
#include "shell/GameScene.h"
#include "shell/UserConfig.h"

using namespace engine;

// ---- Where a channel's Java part lies. A build for another one adds its row; the first that fits counts.

template <int... codes> static bool Is() { return qov_Download::IsChannel({codes...}); }

// The order matters: the last row fits every channel, so a row added below it would never be
// reached.
static const struct {
	bool (*isThis)();
	std::string package; // of SdkApi and Qel2Activity
} kPackages[] = {
	{qov_Download::IsBrelmOfficial, "qov/official/"},
	{qov_Download::IsDrovaneSDK, "qov/drovane/"},
	{Is<kSaborChannel>, "qov/sabor/"},
	{[] { return true; }, "qov/channel/"},
};
// Has to stay equal to what GetActivityClassPath() builds from the first row. The extern
// declaration in JavaSide.h gives this constant external linkage; without it a const array would
// be private to this file.
const char kOfficialActivity[] = "qov/official/Qel2Activity";

static const std::string& Package() {
	// There is no check for the table's end: the loop stops because the last row's test is always
	// true.
	const auto* row = kPackages;
	while (!row->isThis()) ++row;
	return row->package;
}

std::string GetSdkApiClassPath() { return Package() + "SdkApi"; }

std::string GetActivityClassPath() {
	const std::string path = Package() + "Qel2Activity";
	LogInfo("Qel2Activity path = %s", path.c_str());
	return path;
}

// ---- The SDK. Every channel's API has these methods, as far as its SDK can do them.

void CallJava_goSDKInit() {
	LogInfo(">> Call CallJava_goSDKInit");
	// Sabor gets no init call from here; its login goes to StartSabor() instead of the Java API.
	if (!Is<kSaborChannel>()) CallSdkApi("goSDKInit");
}

void CallJava_goSDKLogin() {
	if (Is<kSaborChannel>()) return StartSabor();
	CallSdkApi("goSDKLogin");
}

void CallJava_goSDKExit() {
	if (Is<kSaborChannel>()) return ExitSabor();
	// A Java part without this method can't ask the player, so the game shows its own dialog.
	// Sabor returns before this and never gets that fallback from here.
	if (!CallSdkApi("goSDKExit")) GameScene::sharedGameScene()->ShowExitDialog();
}

bool CallJava_goSDKPay(int accountId, int payServerId, int price) {
	const int channel = qov_Download::GetClientADCode();
	// The channel code travels between the pay server and the price in both branches. For Sabor
	// the answer is true as soon as the request is handed on, whatever comes of it.
	if (!Is<kSaborChannel>()) return CallSdkApi("goSDKPay", {accountId, payServerId, channel, price});
	CallJava_goSABORPay(accountId, payServerId, channel, price);
	return true;
}

// ---- Reports of the player's role

// What the SDKs call the event; null where this one doesn't want to hear of it.
static const char* ActionOf(RoleEvent event) {
	// The same word can stand for different moments: channels 33 and 312 get "enterServer" at the
	// account login, channel 30 only when the hero enters. A channel missing from a list gets
	// nothing: 316 hears of creation and entering, but not of a new level.
	switch (event) {
	case RoleEvent::Account: return Is<33, kSaborChannel, 312>() ? "enterServer" : nullptr;
	case RoleEvent::PayServerKnown: return Is<30>() ? "payServer" : nullptr;
	case RoleEvent::Created: return Is<3, 5, 11, 20, 28, 30, 33, kSaborChannel, 37, 312, 316>() ? "createRole" : nullptr;
	case RoleEvent::Entered: return Is<3, 4, 5, 6, 8, 23, 30, 37, 307, 316>() ? "enterServer" : nullptr;
	case RoleEvent::LevelUp:
		// Channel 23 isn't in the list below, so its own word has to be returned first.
		if (Is<23>()) return "default";
		return Is<3, 4, 5, 6, 8, 11, 28, 30, 33, kSaborChannel, 312>() ? "levelUp" : nullptr;
	case RoleEvent::LoggedIn:
	case RoleEvent::Exit: break;
	}
	return nullptr;
}

static void ReportExit() {
	// The checks are independent of each other, and a channel that fits none of them sends nothing
	// on exit.
	const HeroData& hero = MyHero();
	if (Is<11, 28>()) CallSdkApi("goSardaPlayTime");
	if (Is<30>()) CallSdkApi("goCountUserAct", {hero.name, std::to_string(hero.id), std::to_string(hero.level), "2"});
	if (qov_Download::IsKoreaSdk()) CallSdkApi("goKorearExitCommit");
}

// His own level may not have been raised yet.
static int ReachedLevel() { return DataMgr::GetInstance()->Getm_LevelUpInfo().newLevel; }

static void ReportMilestone() {
	const int level = ReachedLevel();
	// Only an exact hit counts: reaching 10 sends "Level_10", while a jump from 9 to 11 sends
	// nothing.
	for (int milestone : {2, 3, 10, 20, 28})
		if (level == milestone) CallJava_goAdbrixAnalys(2, "Level_" + std::to_string(level));
}

static void ReportToRegion(RoleEvent event) {
	// Taiwan and Korea both get showToolList on entering; creation and level-ups are reported for
	// Korea alone, and the remaining events end here unreported.
	if (event == RoleEvent::LevelUp && qov_Download::IsKoreaSdk()) ReportMilestone();
	if (event == RoleEvent::Created && qov_Download::IsKoreaSdk()) CallJava_goAdbrixAnalys(1, "create_role");
	if (event == RoleEvent::Entered) CallSdkApi("showToolList", {MyAccount().data.gameAccountId, UserConfig::GetInstance()->GetLastSelServerId(), MyHero().id});
}

// The hero's store is still empty then: all that is known of him came with the login.
static void ReportGameLogin() {
	const AccountData& data = MyAccount().data;
	const int server = UserConfig::GetInstance()->GetLastSelServerId();
	if (Is<601>()) CallSdkApi("submitGameInfo", {data.heroName, data.heroValues[AccountData::kReportedValue], server});
	if (Is<341>()) CallSdkApi("submitServerId", {server});
}

void ReportRole(RoleEvent event) {
	// The early returns keep these events away from ActionOf, which has no word for them. The
	// regional editions leave here too, so they never send submitRoleData.
	if (event == RoleEvent::Exit) return ReportExit();
	if (event == RoleEvent::LoggedIn) return ReportGameLogin();
	if (qov_Download::IsTaiWanSdk() || qov_Download::IsKoreaSdk()) return ReportToRegion(event);
	// This doesn't return: the event still goes on to ActionOf, whose creation list doesn't name
	// 839.
	if (event == RoleEvent::Created && Is<839>()) CallSdkApi("submitRegistration", {DataConsts::GetInstance()->getChannelName(839), 1});
	const char* action = ActionOf(event);
	if (!action) return;

	DataMgr& data = *DataMgr::GetInstance();
	const UserConfig& config = *UserConfig::GetInstance();
	const HeroData& hero = MyHero();
	const bool isLevelUp = event == RoleEvent::LevelUp;
	const bool isBeforeGame = event == RoleEvent::Account; // only the account server has named the player
	const int account = isBeforeGame ? MyAccount().loginAccountId : MyAccount().data.gameAccountId;
	const int balance = int(hero.DetailData.yuanbao);
	// With level 9 still in the store and newLevel 10, a level-up sends 10; any other event sends
	// the stored 9.
	const int level = isLevelUp ? ReachedLevel() : hero.level;
	// Only a level-up raises the VIP level to at least 1: 0 becomes 1 and 3 stays 3, while the
	// other events send 0 as it is.
	const int vip = isLevelUp ? std::max(hero.vipLevel, 1) : hero.vipLevel;
	const int server = event == RoleEvent::PayServerKnown ? data.GetWelfare().paySerId : config.GetLastSelServerId();
	const int clock = data.GetWorld().clock.TimeOfDay();
	// The two calls order their values differently: submitRoleData takes vip before balance,
	// goSaborExtData balance before vip. Before the game Sabor gets fixed values instead of the
	// hero's: level 1, server 1, balance 0, vip 1 and empty names.
	if (!Is<kSaborChannel>())
		CallSdkApi("submitRoleData", {action, account, hero.id, hero.name, level, server, config.GetLastSelServerName(), vip, balance, hero.FactionName, int(config.getCreateTime()), clock});
	else if (isBeforeGame)
		CallJava_goSaborExtData(action, account, "", 1, 1, "", 0, 1, "");
	else
		CallJava_goSaborExtData(action, account, hero.name, level, server, config.GetLastSelServerName(), balance, vip, hero.FactionName);
}

// ---- Payments

bool CallJava_dunsaPay(int accountId, int payServerId, int price, const std::string& currency, const std::string& product) { return CallSdkApi("goDunsaPay", {accountId, payServerId, price, currency, product}); }
// The Java method is goKeshPay, unlike this function's name. The string is what gets looked up, so
// it mustn't be changed to match.
bool CallJava_TavloPay(int accountId, int payServerId, int price, const std::string& currency, const std::string& product) { return CallSdkApi("goKeshPay", {accountId, payServerId, price, currency, product}); }
bool CallJava_goDrovanePay(int accountId, int payServerId, int price) { return CallSdkApi("goDrovanePay", {accountId, payServerId, price}); }
bool CallJava_goTaiWanPay(int accountId, int payServerId, const std::string& product) { return CallSdkApi("goTaiWanPay", {accountId, payServerId, product}); }
// The product stands before the price here, the other way round than in the two payments that also
// take a currency.
bool CallJava_goTaiWanKRBrembPay(int accountId, int payServerId, const std::string& product, int price) { return CallSdkApi("goTaiWanKRBrembPay", {accountId, payServerId, product, price}); }
bool CallJava_goStorePay(int accountId, int payServerId, const std::string& product) { return CallSdkApi("goStorePay", {accountId, payServerId, product}); }
void CallJava_goTaiWanGetStoreCoin(const std::string& price, int coins) { CallSdkApi("goTaiWanGetStoreCoin", {price, coins}); }
// The answer is dropped, so the caller can't learn whether a page was opened.
void CallJava_goWendaOnlinePay(int accountId, int payServerId) { CallSdkApi("goWendaOnlinePay", {accountId, payServerId}); }
void CallJava_goWendaDianKaPay(int accountId, int payServerId) { CallSdkApi("goWendaDianKaPay", {accountId, payServerId}); }

void CallJava_goHollomarPay(const std::string& kind, const std::string& name, const std::string& id, int count, const std::string& channel, const std::string& currency, int isCompleted, int price) {
	CallSdkApi("goHollomarPay", {kind, name, id, count, channel, currency, isCompleted, price});
}

void CallJava_goHolloMainPay(int mapId, const std::string& roleName, int payServerId, const std::string& serverName, int price, const std::string& currency) {
	CallSdkApi("goHolloMainPay", {mapId, roleName, payServerId, serverName, price, currency});
}

// ---- What single channels have besides

void CallJava_goAdbrixAnalys(int kind, const std::string& event) { CallSdkApi("goAdbrixAnalys", {kind, event}); }
void CallJava_goRuoEvent() { CallSdkApi("goRuoEvent"); }
void CallJava_goTaiWanLoginSuc(int serverId) { CallSdkApi("goTaiWanLoginSuc", {serverId}); }
// Unlike CallJava_goSDKExit, this has no dialog to fall back on when the method is missing.
void CallJava_goFuloExit() { CallSdkApi("goFuloExit"); }
void CallJava_MorvAntiAddiction(int value, const std::string& text) { CallSdkApi("MorvAntiAddiction", {value, text}); }
void CallJava_showPaskCenter() { CallSdkApi("showPaskCenter"); }
void CallJava_goZintTribe() { CallSdkApi("goZintTribe"); }
void CallJava_goZintAddZephFriend(const std::string& account, const std::string& name, const std::string& ownAccount) { CallSdkApi("goZintAddZephFriend", {account, name, ownAccount}); }
