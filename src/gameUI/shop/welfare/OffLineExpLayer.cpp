/*
 * Offers three ways to claim the experience gathered offline: free, paid and as a VIP. init asks
 * the server for the page, and MSG_UI_INFO hands that reply to ReadOffers or closes the window
 * once a claim is answered. ReadOffers shows the texts and stores the price, which CallShouFei
 * needs before it can ask its question. The claims share one request and differ in the way they
 * name.
 */
#include "gameUI/shop/welfare/OffLineExpLayer.h"
#include "control/kit/Digits.h"
#include "control/kit/Follow.h"
#include "control/text/RichText.h"
#include "data/Texts.h"
#include "data/stores/CHero.h"
#include "gameUI/main/menu/GoTo.h"
#include "gameUI/main/menu/MenuRules.h"
#include "net/shop/OfflineExp.h"
#include "shell/link/qov_Stream.h"
#include <utility>

using namespace engine;

namespace {

enum {
	kFreeButton = 100,
	kPaidButton = 101,
	kVipButton = 102,
	kClose = 103
};
enum {
	kTextAskFree = 18600,
	kTextBeforePrice = 18601,
	kTextBehindPrice = 18602,
	kTextAskVip = 18603,
	kTextFreeOffer = 18604,
	kTextPaidOffer = 18605,
	kTextVipOffer = 18606,
	kTextBecomeVip = 18607,
	kTextVipClaim = 26927
};
// The ways to take it, as the server counts them.
enum {
	// These values go out with a claim and also pick the place and the tag in ShowOffer, so their
	// order is bound to the server and to kOfferPlaces.
	kFree,
	kPaid,
	kAsVip
};
constexpr Point kOfferPlaces[] = {{193, 376}, {404, 376}, {612, 376}};
constexpr float kOfferWidth = 150;
constexpr int kFirstOfferTag = 200;
constexpr Color kTimeColor = Style::kDarkGreen;

struct Offer {
	int percent;
	int64_t experience;
};

// Braces evaluate from left to right, so the word is surely read before the experience; the
// arguments of a plain call have no such order.
Offer ReadOffer(qov_Stream& body) { return {body.ReadWord(), body.ReadUInt()}; }

}

OffLineExpLayer* OffLineExpLayer::create() { return Create<OffLineExpLayer>(); }

bool OffLineExpLayer::init() {
	static const Button<OffLineExpLayer> kButtons[] = {
		{kFreeButton, &OffLineExpLayer::AskFree},
		{kPaidButton, &OffLineExpLayer::CallShouFei},
		{kVipButton, &OffLineExpLayer::AskAsVip},
		{kClose, &OffLineExpLayer::CloseWindow},
	};
	SetClickingButtons("touchguanbiMenu", kButtons, kClose);
	if (!InitWindow("ccb/lixianjingyan_new.ccbi")) return false;
	UpdateVipState();
	// Zeros stand here until the page arrives.
	ShowDigits(m_leijishijianSprite, 0);
	ShowDigits(m_jingyanSprite, 0);
	m_lengthTime->setColor(kTimeColor);
	// With the gate closed nothing is requested, and the window keeps its zeros and shows no
	// offers.
	if (IsOpen(MenuRules::kOfflineExpGate)) MsgDealMgr::QueryOfflineExp(OfflineExpOp::kPage, 0);
	return true;
}

void OffLineExpLayer::UpdateVipState() {
	if (MyVip().vipLevel > 0) m_goumaiSprite->setText(Str(kTextVipClaim));
}

// ---- Replies

void OffLineExpLayer::MSG_UI_INFO(qov_Stream& body) {
	switch (body.ReadByte()) {
	// The operation byte is used up here, so ReadOffers starts at the seconds.
	case OfflineExpOp::kPage: return ReadOffers(body);
	case OfflineExpOp::kTake: return removeFromParent();
	}
}

void OffLineExpLayer::ReadOffers(qov_Stream& body) {
	const int64_t seconds = body.ReadUInt();
	// The reads have to follow the message: free, paid, VIP, then the price.
	const Offer free = ReadOffer(body), paid = ReadOffer(body), vip = ReadOffer(body);
	m_price = body.ReadUInt();
	if (free.percent == 200 || free.percent == 250) m_claimsAtOnce = true;

	// Whole minutes only: 3599 seconds show as 59.
	ShowDigits(m_leijishijianSprite, seconds / 60);
	ShowDigits(m_jingyanSprite, free.experience);
	ShowOffer(kFree, Str(kTextFreeOffer, free.percent, free.experience));
	ShowOffer(kPaid, Str(kTextPaidOffer, paid.percent, paid.experience));
	// The VIP text depends on a level that can change while the window is open, so it is redrawn
	// with the player's values. The offer is captured by value, because the locals are gone by
	// then.
	Follow(Own::kValues, this, [=] {
		ShowOffer(kAsVip, MyVip().vipLevel > 0 ? Str(kTextVipOffer, MyVip().vipLevel, vip.percent, vip.experience) : Str(kTextBecomeVip));
		UpdateVipState();
	});
}

void OffLineExpLayer::ShowOffer(int way, const std::string& text) {
	// The ways 0 to 2 have the tags 200 to 202, so a new text replaces only the one of its own
	// way.
	ReplaceText(this, text, {kOfferWidth}, calPosToUIByOffset(kOfferPlaces[way]), 1, kFirstOfferTag + way);
}

// ---- Claims

void OffLineExpLayer::AskFree() { Ask(Str(kTextAskFree), {this, &OffLineExpLayer::CallMianFei}); }

void OffLineExpLayer::AskAsVip() {
	if (MyVip().vipLevel <= 0) return GoTo::Recharge();
	Ask(Str(kTextAskVip, MyVip().vipLevel), {this, &OffLineExpLayer::CallVip});
	// The flag is cleared as it is read, so only one press claims without waiting for the answer.
	if (std::exchange(m_claimsAtOnce, false)) CallVip();
}

void OffLineExpLayer::CallMianFei() { MsgDealMgr::QueryOfflineExp(OfflineExpOp::kTake, kFree); }
void OffLineExpLayer::CallVip() { MsgDealMgr::QueryOfflineExp(OfflineExpOp::kTake, kAsVip); }

void OffLineExpLayer::CallShouFei() {
	// Without a price the page hasn't been read yet, so it is requested again. A price of 0 counts
	// as known, since the optional tells the two apart.
	if (!m_price) return MsgDealMgr::QueryOfflineExp(OfflineExpOp::kPage, 0);
	const std::string question = Str(kTextBeforePrice) + std::to_string(*m_price) + Str(kTextBehindPrice);
	// A yes calls this method again, and the agreed text then passes. The price is in the text, so
	// a new price makes a new question.
	if (!HasAgreedTo(question)) return void(Ask(question, {this, &OffLineExpLayer::CallShouFei}));
	MsgDealMgr::QueryOfflineExp(OfflineExpOp::kTake, kPaid);
}
