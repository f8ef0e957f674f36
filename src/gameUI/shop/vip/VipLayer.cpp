/*
 * Shows the VIP card and the gifts waiting for the player, and sends the requests for buying and
 * claiming. The display goes mainly through reLoadMyVipInfo, which reads the stores afresh and has
 * to be called again after a change. VipBoxDetailDialog::WaitingGift gives the operation that can
 * be claimed now, or 0, and this one value settles which buttons show and what a claim sends.
 * m_tab holds the card type chosen by the tabs.
 */
#include "gameUI/shop/vip/VipLayer.h"
#include "control/dialogs/VipBoxDetailDialog.h"
#include "control/kit/Items.h"
#include "control/kit/Popup.h"
#include "control/kit/ScrollText.h"
#include "data/Texts.h"
#include "data/stores/CHero.h"
#include "data/stores/CWelfare.h"
#include "data/tables/DataConsts.h"
#include "net/shop/Vip.h"

using namespace engine;

namespace {

enum {
	kClose = 100,
	kClaim,
	kGiftBox,
	kSecondAward,
	kThirdAward,
	kFirstTab,
	kLastTab = 107,
	kBuy
};
enum {
	kTextReallyBuy = 21600,
	kTextReallyExtend = 21603
};
// By tab button: 105 picks type 3, 106 type 2 and 107 type 1. A new row needs another button and a
// new kLastTab.
constexpr struct {
	int type;
	const char *card, *giftBox;
	int text;
} kTabs[] = {
	{3, "bannian_new.qelp", "zhizunlibao_new.qelp", 21604},
	{2, "yuefen_new.qelp", "zuanshilibao_new.qelp", 21605},
	{1, "yizhuo.qelp", "yueka_baijinlibao_new.qelp", 21606},
};
constexpr int kTabTextTag = 120; // in the layout
constexpr int kRightsTag = 111, kGiftPictureTag = 10, kGiftAmountTag = 11;
constexpr int64_t kSecondsOfDay = 86400;

const MCAwardInfo& Card() { return Welfare().monthCard; }

}

VipLayer* VipLayer::create() { return Create<VipLayer>(); }

bool VipLayer::init() {
	static const Button<VipLayer> kButtons[] = {
		{kClose, &VipLayer::CloseWindow},
		{kClaim, &VipLayer::Claim},
		{kGiftBox, &VipLayer::OpenGiftBox},
		{kSecondAward, kThirdAward, &VipLayer::ShowAward},
		{kFirstTab, kLastTab, &VipLayer::SelectTab},
		{kBuy, &VipLayer::buyVip},
	};
	SetClickingButtons("touchguanbiMenu", kButtons);
	if (!InitWindow("ccb/VIP_guibing_new.ccbi")) return false;
	reLoadMyVipInfo();
	return true;
}

void VipLayer::reLoadMyVipInfo() {
	const bool isHeld = MyVip().IsMc();
	const int waiting = VipBoxDetailDialog::WaitingGift();
	// Buying and claiming exclude each other: a waiting gift takes the place of the purchase.
	ShowAll({buyBtn, buyTitle}, !waiting);
	getBtn->setVisible(waiting);
	getYuanBaoTitle->setVisible(waiting == VipOp::kTakeGift);
	getTitle->setVisible(waiting == VipOp::kTakeDailyGift);
	ShowGiftBox(waiting == VipOp::kTakeDailyGift);

	ShowAll({m_sprite1, m_sprite2}, true);
	ShowAll({m_sprite4, m_sprite5}, !isHeld);
	ShowAll({vipLeftTime, leftLabel1, leftLabel2}, isHeld);
	if (isHeld) {
		m_sprite1->setPicture("yueka_wodetequan_font.qelp");
		m_sprite2->setPicture("yueka_baijinVIPyue.qelp");
		// Rounds up to whole days: 86401 seconds give 2, one second still gives 1, and 0 gives 0.
		vipLeftTime->setText(std::to_string((MyVip().mcEnd.SecondsLeft() + kSecondsOfDay - 1) / kSecondsOfDay));
	}

	const Spot spot{calPosToUIByOffset({358, 228}), Anchor::kTopLeft, 0, kRightsTag};
	FollowPriority(AddScrollText(this, Card().Vipright, {430, 120}, spot, {420, Style::kSmallSize}));
}

void VipLayer::ShowGiftBox(bool holdsIngots) {
	MenuItem* box = Item(kGiftBox);
	const Spot middle{Middle(box), Anchor::kCentre, 0, kGiftPictureTag};
	// The amount belongs to the daily ingots alone and would otherwise stay on the box when the
	// picture changes back.
	box->removeChildByTag(kGiftAmountTag);
	if (!holdsIngots) return AddPicture(box, "yueka_libaoanjian.qelp", middle)->setScale(1.4f);
	AddPicture(box, "moneyIcon_lock.qelp", middle);
	AddLabel(box, std::to_string(Card().AwardPerDay), {box->size().width - 10, 15, Anchor::kRight, 2, kGiftAmountTag});
}

// ---- Buttons

void VipLayer::SelectTab(int button) {
	const auto& tab = kTabs[button - kFirstTab];
	if (tab.type == m_tab) return;
	m_tab = tab.type;
	m_sprite2->setPicture(tab.card);
	m_sprite5->setPicture(tab.giftBox);
	Child<Label>(kTabTextTag)->setText(Str(tab.text));
	// Comes after the pictures are set: while a card is held, the reload puts the held card's
	// picture over the tab's.
	reLoadMyVipInfo();
}

void VipLayer::Claim() {
	if (const int operation = VipBoxDetailDialog::WaitingGift()) MsgDealMgr::QueryVipInfo(operation);
}

void VipLayer::OpenGiftBox() {
	VipBoxDetailDialog* dialog = VipBoxDetailDialog::WaitingGift() == VipOp::kTakeDailyGift ? nullptr : VipBoxDetailDialog::create();
	if (!dialog) return;
	dialog->setVipInfo(m_tab);
	dialog->setCallback({this, &VipLayer::buyVip});
	dialog->setPriority(-140);
	ShowPopup(this, dialog);
}

void VipLayer::ShowAward(int button) {
	// Counts from 1, as the buttons show the second and third award: 103 gives index 1, 104 index
	// 2.
	const size_t index = size_t(1 + button - kSecondAward);
	if (index < Card().AwardId.size()) ShowItemPopup(this, Card().AwardId[index]);
}

void VipLayer::buyVip() {
	const std::string name = DataConsts::GetInstance()->GetVipNameByType(m_tab);
	const std::string question = MyVip().IsMc() ? Str(kTextReallyExtend, name) : Str(kTextReallyBuy, Card().CardPrice, name);
	// The first call asks and returns; agreeing calls this method again, which builds the same
	// question, finds it agreed to and sends the request.
	if (!HasAgreedTo(question)) return void(Ask(question, {this, &VipLayer::buyVip}));
	MsgDealMgr::QueryVipInfo(VipOp::kBuyMonthCard);
}
