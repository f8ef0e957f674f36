/*
 * Finds out how this edition takes money, whether it may do so now, and opens the page for it.
 * PayRouteOfEdition picks the route by channel; StartPayment passes MayPay, which includes
 * MayRecharge, and lets OpenPage call the Java side. If the route pauses, m_isPaying then holds
 * back the network messages.
 */
#include "shell/Recharge.h"
#include "boot/device/CallJava.h"
#include "boot/device/SaborSdk.h"
#include "boot/update/qov_Download.h"
#include "control/Page.h"
#include "data/Texts.h"
#include "data/stores/CAccount.h"
#include "data/stores/CWelfare.h"
#include "net/shop/Payment.h"
#include "shell/GameScene.h"
#include "shell/link/AskedOnce.h"

namespace {

constexpr int kTextProductId = 27918; // channel, price
enum {
	kTextRechargeClosed = 15003,
	kTextNoPayServer = 15415
};
constexpr int kPlatformChannel = 233, kPlatformProducts = 239; // it sells the other's
// An amount of 30 gives 300 ingots, or 60 in the TaiWan edition.
constexpr int kIngotsPerUnit = 10, kIngotsPerTaiWanUnit = 2;
constexpr bool kPauses = true;

// Turns a list of channels into a plain function, which the table below can point to.
template <int... Codes> bool Is() { return qov_Download::IsChannel({Codes...}); }

// The first row that fits counts.
const struct {
	// The order of the rows matters: channel 338 gets its pausing route even if an SDK check
	// further down would fit it, too.
	bool (*isThis)();
	PayRoute route;
} kRoutes[] = {
	{Is<839>, {PayRoute::kNone}},
	{Is<kPlatformChannel>, {PayRoute::kPlatformStore}},
	{Is<338>, {PayRoute::kOnline, kPauses}},
	{[] { return Is<331, 332, 334>() && payType != 0; }, {PayRoute::kOnline}},
	{Is<326>, {PayRoute::kChoice, kPauses}},
	{Is<327, 342, 343>, {PayRoute::kChoice}},
	{qov_Download::IsBrelmOfficial, {PayRoute::kOnline}},
	{Is<-1, 311, 313, 318, 320, 321, 325, 335, 339, 340>, {PayRoute::kOnline}},
	{qov_Download::IsTaiWanSdk, {PayRoute::kTaiWan}},
	{qov_Download::IsKoreaSdk, {PayRoute::kKorea}},
	{qov_Download::IsDrovaneSDK, {PayRoute::kDrovane}},
	{Is<3, 4, 5, 7, 10, 16, 18, 20, 21, 22, 25, 26, 29, 30, 31, 32, 33, 35, 36, 37, 307, 312, 314, 316, 337, 341, 601, 709>, {PayRoute::kChannel}},
	{Is<6, 8, 9, 11, 23, 28, 34>, {PayRoute::kChannel, kPauses}},
};

// Widened before multiplying: 300000000 times 10 no longer fits an int.
std::string IngotText(int money) { return std::to_string(int64_t(money) * kIngotsPerUnit) + Str(kTextIngots); }

}

PayRoute PayRouteOfEdition() {
	for (const auto& row : kRoutes)
		if (row.isThis()) return row.route;
	return {};
}

bool MayRecharge() {
	if (Welfare().rechargeOpen != 1) {
		Tip(kTextRechargeClosed);
		return false;
	}
	// On a cross server the player is only asked to go home. The answer is false in any case, and
	// after the new login he has to start the recharge again.
	if (IsCrossServer()) GameScene::sharedGameScene()->AskToGoHome();
	return !IsCrossServer();
}

bool MayPay() {
	if (!MayRecharge()) return false;
	const bool isReported = !Is<kSaborChannel>() || !qov_Download::GetServer("pay_server").empty(); // else that SDK would take the money, and nobody hear of it
	if (Welfare().paySerId != 0 && isReported) return true;
	Tip(kTextNoPayServer);
	// Asking doesn't save this attempt, which ends with the tip; a later one can pass once
	// paySerId is set.
	if (AskedOnce::Add(AskedOnce::kPayServer, 0)) MsgDealMgr::QueryPayServerId(); // its answer was lost, or that server was down
	return false;
}

// False when no page was opened.
static bool OpenPage(PayRoute::Call call, int money, const std::string& productId) {
	const int account = MyAccount().data.gameAccountId, server = Welfare().paySerId;
	switch (call) {
	case PayRoute::kChannel: return CallJava_goSDKPay(account, server, money);
	// An amount of 6 gives "com.ad233.item6".
	case PayRoute::kPlatformStore: return CallJava_goStorePay(account, server, Format("com.ad%d.item%d", kPlatformChannel, money));
	case PayRoute::kOnline: return CallJava_dunsaPay(account, server, money, Str(kTextIngots), IngotText(money));
	case PayRoute::kChatApp: return CallJava_TavloPay(account, server, money, Str(kTextIngots), IngotText(money));
	case PayRoute::kDrovane: return CallJava_goDrovanePay(account, server, money);
	case PayRoute::kKorea: return CallJava_goTaiWanKRBrembPay(account, server, productId, money);
	case PayRoute::kTaiWan:
		// The coins are announced before the page opens, and only the second call decides whether
		// it has opened.
		CallJava_goTaiWanGetStoreCoin(std::to_string(money), int(int64_t(money) * kIngotsPerTaiWanUnit));
		return CallJava_goTaiWanPay(account, server, productId);
	// This call and the next give no result that is looked at, so the page counts as opened.
	case PayRoute::kCardOnline: CallJava_goWendaOnlinePay(account, server); return true;
	case PayRoute::kPointCard: CallJava_goWendaDianKaPay(account, server); return true;
	// A choice is no page: payCallback replaces it by one of the two services before it gets here.
	case PayRoute::kChoice:
	case PayRoute::kNone: break;
	}
	return false;
}

// The end of a payment is told in a later frame (NativeBridge.cpp), so the pause may begin once the page is known to be there.
void StartPayment(PayRoute::Call call, int money, const std::string& productId) {
	// The checks run from left to right, so without an open page nothing is paused. Whether to
	// pause is a matter of the edition, not of the call: on channel 326 it holds for both services
	// of the choice.
	if (MayPay() && OpenPage(call, money, productId) && PayRouteOfEdition().pauses) GameScene::sharedGameScene()->m_isPaying = true;
}

int IngotsPerUnit() { return qov_Download::IsTaiWanSdk() ? kIngotsPerTaiWanUnit : kIngotsPerUnit; }

// The text gets the channel first and the price second: 239 on channel 233, elsewhere the client's
// own code.
std::string StoreProductId(int money) { return Str(kTextProductId, Is<kPlatformChannel>() ? kPlatformProducts : qov_Download::GetClientADCode(), money); }
