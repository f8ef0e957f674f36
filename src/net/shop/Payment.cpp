/*
 * Sends the requests around real-money purchases and brings the replies into the stores, the price
 * texts and the open pay page, ours or the scripts'. A price list fills MyHero().IsFirstCharge in
 * the order of its products. When a recharge is credited, DealRecharged finds the product by its
 * price and clears the flag at the same position, so both lists must keep one order. The pay
 * server's id waits in Welfare() until a recharge is reported to the channel.
 */
#include "net/shop/Payment.h"
#include "boot/device/CallJava.h"
#include "boot/update/qov_Download.h"
#include "data/Texts.h"
#include "data/stores/CHero.h"
#include "data/stores/CMainMenu.h"
#include "data/stores/CWelfare.h"
#include "data/tables/DataConsts.h"
#include "engine/platform/Platform.h"
#include "gameUI/main/layer/GameLayer.h"
#include "gameUI/main/menu/GameMenu.h"
#include "gameUI/main/menu/MenuButtons.h"
#include "gameUI/shop/recharge/FirstPayPage.h"
#include "gameUI/shop/recharge/IosOfficialPayPage.h"
#include "gameUI/shop/vip/ZhiZunLayer.h"
#include "net/Common.h"
#include "net/Replies.h"
#include "net/ScriptCalls.h"
#include "shell/MsgDealMgr.h"
#include "shell/Recharge.h"
#include "shell/UserConfig.h"
#include "shell/link/AskedOnce.h"
#include "shell/link/Request.h"

enum {
	kTextReceiptRefused = 15406,
	kTextReceiptAccepted = 15407
};

static const int kPriceList = 1; // the only operation of its message
static const int kReportingChannel = 839; // sells by itself, and wants to hear what was credited
static const int kReceiptFrame = 12416;

namespace MsgDealMgr {

// ---- Requests

void QueryPayPriceList() { Request(Msg::kPayPrices).Byte(kPriceList).Send(); }

void QueryPayServerId() {
	// The old id is cleared before asking, so 0 means that the answer is still awaited;
	// DealPayServer fills it in.
	Welfare().paySerId = 0;
	QueryMsgHeader(Msg::kPayServer);
}

void QueryIosPayCheck(int kind) { Request(Msg::kPayCheck).Word(kind).Send(); }

void QueryIosPaySuccessCheck(int kind, const std::string& first, const std::string& second, int extra) {
	// The order of the fields is that of the message. The empty text at the end still takes its
	// place in it.
	RequestOf<kReceiptFrame>(Msg::kPayReceipt).Word(kind).Text(first).Text(second).Word(extra).Text(CallJava_GetNetworkInfo()).Text(DeviceId()).Text(CallJava_PhoneIMIE()).Text("").Send();
}

void QueryMorvPay() { QueryMsgHeader(Msg::kMorvPay); }
void QueryCheckChongzhi() { QueryMsgHeader(Msg::kPayState); }
void QueryZhiGouInfo(int op) { Request(Msg::kDirectOffer).Byte(op).Send(); }
void QueryDebugPay(int, int, const std::string&, const std::string&) {}

// ---- Replies

static IosOfficialPayPage* PayPage() { return FindChild<IosOfficialPayPage>(WindowAt(ZhiZunLayer::kPlace), IosOfficialPayPage::kTag); }

void DealMsgPayPricelist(qov_Stream& body) {
	if (body.ReadByte() != kPriceList) return;
	HeroData& me = MyHero();
	DataConsts* consts = DataConsts::GetInstance();
	std::vector<int> ingots, bonusIngots;
	// The loop only appends to IsFirstCharge, so the flags are reset before it.
	me.ResetIFC(false);
	ReadList(body, body.ReadByte(), [&](int i) {
		int price = int(body.ReadUInt());
		int gift = int(body.ReadUInt());
		int isFirst = body.ReadByte(); // pays double
		ingots.push_back(int(body.ReadUInt()));
		bonusIngots.push_back(int(body.ReadUInt()));
		me.IsFirstCharge.push_back(isFirst);
		// The price texts must end where the gift texts begin. If the gifts began 20 ids later,
		// product 20 would overwrite the first gift. The return comes after all five fields are
		// read, so the stream stays in step, and after the flag is stored, so every product has
		// one.
		if (i >= kTextPayGift - kTextPayPrice) return; // no texts for more
		consts->ResetPayPriceData(kTextPayPrice + i, price);
		consts->ResetPayPriceData(kTextPayGift + i, gift);
	});
	if (IosOfficialPayPage* page = PayPage()) page->reLoadLayerInfo(ingots, bonusIngots);
	if (IsWindowOpen<ZhiZunLayer>()) CallScript("IosOfficialPayPage_DealMsgPayPricelist", ingots, bonusIngots);
}

// The kind is compared with the pay type that UserConfig holds now. An answer to another purchase
// gives an empty string, and its text stays unread.
std::string DealMsgIosPayCheck(qov_Stream& body) {
	int kind = body.ReadWord();
	return kind == UserConfig::GetInstance()->GetPresentPayType() ? body.ReadString() : "";
}

static void DealReceipt(qov_Stream& body) { Tip(body.ReadByte() == Result::kDone ? kTextReceiptAccepted : kTextReceiptRefused); }

// A deadline that is already over counts as no offer: zhiGouEnd stays empty, and the menu flag and
// the button are turned off. The same message thus starts an offer and withdraws it.
static void DealDirectOffer(qov_Stream& body) {
	if (body.ReadByte() != DirectOfferOp::kTime) return;
	const Deadline end = ReadDeadline(body);
	const bool isOffered = !end.IsOver();
	CMainMenu& store = MenuStore();
	store.zhiGouEnd.reset();
	if (isOffered) store.zhiGouEnd = end;
	store.setActive(isOffered, MenuFlag::kDirectPurchase);
	if (GameMenu* menu = FindWindow<GameMenu>()) menu->TurnOnZhiGouButton(isOffered);
}

static void DealPayServer(qov_Stream& body) {
	AskedOnce::Answered(AskedOnce::kPayServer, 0);
	Welfare().paySerId = int(body.ReadUInt());
	// The id is stored first, as this event announces that it is known.
	ReportRole(RoleEvent::PayServerKnown);
}

void DealMsgIosPayCallBack(qov_Stream& body) {
	body.ReadByte();
	const bool isPaid = body.ReadByte() == Result::kDone;
	// Without kDone the page isn't even looked up, so a purchase that isn't paid leaves its button
	// as it was.
	if (FirstPayPage* page = isPaid ? FindWindow<FirstPayPage>() : nullptr) page->ChangeButtonState(true);
}

// A product pays double only once.
static void SpendDoubleAward(int amount) {
	const std::vector<int> prices = DataConsts::GetInstance()->GetPayPriceData();
	// The amount is in units of money, the prices in ingots. If a unit gave 10 ingots, an amount
	// of 6 would look for the price 60. The product is taken in 64 bits so that a large amount
	// can't overflow into another price.
	const auto product = std::find(prices.begin(), prices.end(), int64_t(amount) * IngotsPerUnit());
	std::vector<int>& doubles = MyHero().IsFirstCharge;
	const size_t index = size_t(product - prices.begin());
	// The flags may be fewer than the prices, so the position is checked against both lists. An
	// amount that matches no price changes nothing.
	if (product != prices.end() && index < doubles.size()) doubles[index] = 0;
}

static void ReportToChannel(int isCompleted, int amount) {
	const char* const kCurrency = "RMB";
	const HeroData& me = MyHero();
	CallJava_goHollomarPay("game", "", "", 1, DataConsts::GetInstance()->getChannelName(kReportingChannel), kCurrency, isCompleted, amount);
	// Both calls are made whatever isCompleted says; only the first one passes it on.
	CallJava_goHolloMainPay(me.mid, me.name, Welfare().paySerId, UserConfig::GetInstance()->GetLastSelServerName(), amount, kCurrency);
}

static void DealRecharged(qov_Stream& body) {
	const int isCompleted = body.ReadByte();
	const int amount = int(body.ReadUInt());
	const std::string orderId = body.ReadString();
	if (FindChild<engine::Node>(WindowAt(ZhiZunLayer::kPlace), IosOfficialPayPage::kTag)) { // the scripts' page too
		// The flag is cleared before either page is told, since the pages draw their marks from
		// it. With no pay page open the flags stay as they are until the next price list brings
		// new ones.
		SpendDoubleAward(amount);
		if (IosOfficialPayPage* page = PayPage()) page->UpdateShouChongLogo(MyHero().IsFirstCharge);
		CallScript("IosOfficialPayPage_UpdateShouChongLogo");
	}
	if (qov_Download::IsChannel({kReportingChannel})) ReportToChannel(isCompleted, amount);
	if (isCompleted == 1) engine::platform::reportCharge(orderId);
}

static void DealLackOfIngots(qov_Stream& body) {
	if (GameLayer* layer = body.ReadByte() == 1 ? GameLayer::Current() : nullptr) layer->TipsYuanBao();
}

static const Replies kPayment{
	{Msg::kPayPrices, DealMsgPayPricelist},
	{Msg::kPayReceipt, DealReceipt},
	{Msg::kPayCheck, [](qov_Stream& body) { DealMsgIosPayCheck(body); }}, // only scripts buy in that store
	{Msg::kPayServer, DealPayServer},
	{Msg::kPayState, DealMsgIosPayCallBack},
	{Msg::kDirectOffer, DealDirectOffer},
	{Msg::kRecharged, DealRecharged},
	{Msg::kLackOfIngots, DealLackOfIngots},
};

}
