/*
 * Runs a window of three gifts, where claim button, reward slot, labels and claimed mark share one
 * index from 0 to 2. UPDATE_LAYER_INFO fills all of them from a server message. Claim sends the
 * index of the pressed button, and UpdateLayer marks one gift as claimed without reading a new
 * message.
 */
#include "gameUI/shop/welfare/LoginSerialLayer.h"
#include "control/kit/Items.h"
#include "control/kit/RewardIcon.h"
#include "data/Texts.h"
#include "net/RewardReader.h"
#include "net/shop/Welfare.h"
#include "shell/link/qov_Stream.h"

using namespace engine;

namespace {

enum {
	kClose = 100,
	kFirstClaim = 101,
	kFirstReward = 104
};
constexpr int kPriority = -131;

const RewardLook kLook{{{Reward::kBoundIngots, 3012, kTextIngots}}, RewardLook::kNoCount, RewardLook::kOpensItems, kItemPopupPlace};

}

LoginSerialLayer* LoginSerialLayer::create() { return Create<LoginSerialLayer>(); }

bool LoginSerialLayer::init() {
	// One entry serves the tags 101 to 103; Claim turns them into the gifts 0 to 2.
	static const Button<LoginSerialLayer> kButtons[] = {
		{kClose, &LoginSerialLayer::CloseWindow},
		{kFirstClaim, kFirstClaim + kGifts - 1, &LoginSerialLayer::Claim},
	};
	SetClickingButtons("touchanjianMenu", kButtons);
	if (!InitWindow("ccb/huodong_denglulibao.ccbi", {kPriority})) return false;
	for (Node* mark : m_lingquSprite) mark->setVisible(false);
	return true;
}

void LoginSerialLayer::UPDATE_LAYER_INFO(qov_Stream& body) {
	const int days = body.ReadByte();
	// The message has the three flags first and the three rewards behind them, so the loops can't
	// be joined. With days at 1, gifts 0 and 1 are reached and gift 2 isn't.
	for (int gift = 0; gift < kGifts; ++gift) ShowState(gift, body.ReadByte() == 1, gift <= days);
	for (int gift = 0; gift < kGifts; ++gift) ReadGift(body, gift);
}

void LoginSerialLayer::UpdateLayer(int gift) {
	// ShowState indexes the widgets unchecked, so an index from outside is tested here.
	if (gift >= 0 && gift < kGifts) ShowState(gift, true, true);
}

void LoginSerialLayer::ShowState(int gift, bool isClaimed, bool isReached) {
	m_lingquSprite[gift]->setVisible(isClaimed);
	MenuItem* button = Item(kFirstClaim + gift);
	// A gift not yet reached keeps a visible but dead button; a claimed one loses it.
	button->setEnabled(isReached && !isClaimed);
	button->setVisible(!isClaimed);
}

void LoginSerialLayer::ReadGift(qov_Stream& body, int gift) {
	const Reward reward = ReadReward(body, RewardForms::kLoginGift);
	MenuItem* slot = Item(kFirstReward + gift);
	m_icons[gift] = ShowReward(slot, reward, kLook);
	// OpenReward gets the pressed slot and finds the icon by its parent, which is why m_icons is
	// filled above.
	slot->setCallback({this, &LoginSerialLayer::OpenReward});
	m_label[gift]->setText(RewardName(reward, kLook));
	// A reward without a picture shows no count either.
	m_counts[gift]->setText(RewardPicture(reward, kLook).empty() ? "" : std::to_string(reward.count));
}

void LoginSerialLayer::Claim(int tag) { QueryTakeReward(tag - kFirstClaim); }

void LoginSerialLayer::OpenReward(Node* button) {
	for (const auto& icon : m_icons)
		if (icon && icon->parent() == button) icon->Open();
}

void LoginSerialLayer::QueryTakeReward(int gift) { MsgDealMgr::TakeKaifuAwad(WelfareEvent::kLoginGift, WelfareOp::kTake, gift); }
