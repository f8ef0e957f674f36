/*
 * Reads a recharge event's state from a stream, fills up to four reward buttons and runs the main
 * button. A derived page calls InitRewards from its init and then ReadState for each answer.
 * m_canClaim, set through ChangeButtonState, decides both how the main button looks and what it
 * does, so look and effect stay in step.
 */
#include "gameUI/shop/recharge/PayRewardPage.h"
#include "control/kit/AnyButton.h"
#include "control/kit/Popup.h"
#include "control/kit/RewardIcon.h"
#include "data/stores/CHero.h"
#include "gameUI/hero/others/WindsInfoDialog.h"
#include "gameUI/shop/market/DiscountShopLayer.h"
#include "net/Replies.h"
#include "net/RewardReader.h"
#include "net/hero/Wings.h"
#include "net/shop/Welfare.h"
#include "shell/GameScene.h"

using namespace engine;

namespace {

enum {
	kClose = 100,
	kClaim = 101,
	kFirstReward = 102,
	kDiscountShop = 130
};
constexpr int kRewardSlots = 4;
constexpr int kClaimOp = 3; // of both events
constexpr Point kItemPlace{243, 80}, kWingsPlace{320, 80};

const RewardForm kForm{
	2,
	{
		{0, 0, RewardForm::kSkipped, 2},
		{1, Reward::kCoins - 1, RewardForm::kCount, 2},
		{Reward::kPet, Reward::kPet, RewardForm::kPet},
		{Reward::kWings, Reward::kWings, RewardForm::kCount}, // their record follows
	},
};

}

bool PayRewardPage::InitRewards(const std::string& layout, int event) {
	static const Button<PayRewardPage> kButtons[] = {
		{kClose, &PayRewardPage::CloseWindow},
		{kClaim, &PayRewardPage::Claim},
		{kDiscountShop, &PayRewardPage::OpenDiscountShop},
	};
	SetButtons(kAnySelector, kButtons);
	if (!InitWindow(layout)) return false;
	m_event = event;
	m_qiangjiangliSprite->setPicture("shouchong_lingqujiangli_new.qelp");
	ChangeButtonState(false);
	return true;
}

int PayRewardPage::ReadState(qov_Stream& body) {
	ChangeButtonState(body.ReadByte() == 1);
	// Not used, but it must be taken off the stream for the worth to be read from the right place.
	body.ReadByte();
	const int worth = int(body.ReadUInt());
	// All four slots are emptied first, since a list of two would leave old rewards in the last
	// two.
	for (int slot = 0; slot < kRewardSlots; ++slot) ShowReward(Item(kFirstReward + slot), {});
	ReadList(body, std::min<int>(body.ReadByte(), kRewardSlots), [&](int slot) { ReadRewardInto(body, kFirstReward + slot); });
	return worth;
}

void PayRewardPage::ReadRewardInto(qov_Stream& body, int button) {
	Reward reward = ReadReward(body, kForm);
	if (reward.id == Reward::kWings) {
		// The wings' record stands right behind their reward. Without reading it here the next
		// reward would start in the middle of it.
		MsgDealMgr::ReadWindsAdditionInfo(m_wings[button], body);
		reward.count = m_wings[button].wingId;
	}
	RewardLook look;
	look.popupPlace = kItemPlace;
	ShowReward(Item(button), reward, look);
	if (reward.id == Reward::kWings) Item(button)->setCallback({this, &PayRewardPage::ShowWings});
}

void PayRewardPage::ShowWings(Node* button) {
	WindsInfoDialog* details = WindsInfoDialog::create();
	if (!details) return;
	HeroData wearer = MyHero();
	// Works because the button's tag is the number its wings were stored under, 102 to 105.
	details->SetWingsInfo(wearer, m_wings[button->tag()]);
	ShowPopup(this, details, kWingsPlace);
}

void PayRewardPage::ChangeButtonState(bool canClaim) {
	m_canClaim = canClaim;
	const char* const kRecharge = "shouchong_honganniu.qelp";
	MenuItem* button = Item(kClaim);
	SetButtonPicture(button, canClaim ? "uis_btn_y1_sel.qelp" : kRecharge);
	button->setPicture(MenuItem::Disabled, canClaim ? "uis_btn_y1_nor.qelp" : kRecharge);
	m_qiangjiangliSprite->setVisible(canClaim);
}

void PayRewardPage::Claim() {
	if (m_canClaim)
		MsgDealMgr::QueryKaifuHuodong(m_event, kClaimOp, 0);
	else
		GameScene::sharedGameScene()->ChongZhi();
	// The page closes after a claim as well as on the way to the recharge, so this comes last.
	removeFromParent();
}

void PayRewardPage::OpenDiscountShop() {
	DiscountShopLayer* shop = OpenWindow<DiscountShopLayer>();
	if (shop && !m_canClaim) shop->setIsFinishFirstPay(false);
}
