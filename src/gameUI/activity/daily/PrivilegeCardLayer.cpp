/*
 * Shows three cards side by side with the privileges of the chosen one, and lets the player claim
 * an award or pay for a card. init builds the cards, draws them once and sends a query. updateShow
 * then copies the store's record into m_cards, which the drawing and the buttons read from then
 * on. A tap changes only m_chosen and draws again.
 */
#include "gameUI/activity/daily/PrivilegeCardLayer.h"
#include "control/kit/Digits.h"
#include "data/Texts.h"
#include "data/stores/CWelfare.h"
#include "engine/Action.h"
#include "engine/Touch.h"
#include "net/shop/Vip.h"
#include "shell/GameScene.h"
#include "shell/Recharge.h"
#include <iterator>

using namespace engine;

namespace {

constexpr int kClose = 100, kClaim = 101;
constexpr int kTextNothingToClaim = 26119, kTextBuyFor = 27016;
constexpr int kInUseTag = 10, kTimeLeftTag = 11; // on a card
constexpr int kMostPrivileges = 8;

// Texts left out of a row are zero, and ShowPrivileges hides the line of a zero: the first card
// fills four lines, the other four disappear.
const struct {
	const char *picture, *title;
	int name;
	// Where a tap chooses the card, in the window root's coordinates. The areas don't overlap: the
	// first ends at 175 + 202 = 377, the second begins at 380.
	Rect area;
	int privileges[kMostPrivileges]; // texts
} kCards[] = {
	{"prvlg_platinaImg.png", "prvlg_platinaFont.png", 27010, {175, 287, 202, 137}, {26101, 26102, 26103, 26104}},
	{"prvlg_diamondImg.png", "prvlg_diamondFont.png", 27011, {380, 287, 202, 137}, {26105, 26106, 26107, 26108, 26109, 26110, 26111, 28304}},
	{"prvlg_kingImg.png", "prvlg_kingFont.png", 27012, {584, 287, 202, 137}, {26112, 26113, 26114, 26115, 26116, 26117, 26118, 28304}},
};
constexpr int kCardCount = int(std::size(kCards));

}

PrivilegeCardLayer* PrivilegeCardLayer::create() { return Create<PrivilegeCardLayer>(); }

bool PrivilegeCardLayer::init() {
	static const Button<PrivilegeCardLayer> kButtons[] = {{kClose, &PrivilegeCardLayer::CloseWindow}, {kClaim, &PrivilegeCardLayer::Claim}};
	SetClickingButtons("touchanjianMenu", kButtons);
	if (!InitWindow("ccb/privilege_card.ccbi")) return false;
	for (int card = 0; card < kCardCount; ++card) AddCard(card);
	m_buy = AddIdButton(this, "cm_competeBtn.png", {0, 0, Anchor::kCentre, 2, kBuyTag}, priority() - 1, {this, &PrivilegeCardLayer::Buy}, 0);
	FollowPriority(m_buy->parent());
	ShowCards();
	MsgDealMgr::QueryVipInfo(VipOp::kCards);
	return true;
}

void PrivilegeCardLayer::AddCard(int card) {
	// The centres lie 205 apart, at 276, 481 and 686. The tag is how ShowCards finds the card
	// again.
	Node* ground = AddPicture(this, "prvlg_bgNor.png", {calPosToUIByOffset({276 + 205 * float(card), 356}), Anchor::kCentre, 0, kFirstCardTag + card});
	AddPicture(ground, kCards[card].picture, {101, 65})->setScale(0.8f);
	AddPicture(ground, kCards[card].title, {55, 115});
	AddPicture(ground, "prvlg_using.png", {100, 20, Anchor::kCentre, 0, kInUseTag});
	AddLabel(ground, "", {100, 20, Anchor::kCentre, 0, kTimeLeftTag}, {Style::kTextSize, Style::kWhite});
}

// The cast makes a negative index huge, so one comparison refuses both ends. While no prices are
// there, no card is listed.
bool PrivilegeCardLayer::IsListed(int card) const { return size_t(card) < m_cards.prices.size(); }
bool PrivilegeCardLayer::IsOwned(int card) const { return size_t(card) < m_cards.owned.size() && m_cards.owned[size_t(card)] == 1; }

void PrivilegeCardLayer::updateShow() {
	m_cards = Welfare().privilegeCard;
	ShowOwned();
	ShowCards();
}

void PrivilegeCardLayer::ShowCards() {
	for (int card = 0; card < kCardCount; ++card) {
		Node* ground = ChildIn(this, kFirstCardTag + card);
		// Quick taps would otherwise leave an earlier scaling running against the new one.
		ground->stopAllActions();
		ground->runAction(action::scaleTo(0.05f, card == m_chosen ? 1.13f : 1));
		// The chosen card grows to 1.13 and has to lie above its neighbours.
		ground->setZ(card == m_chosen ? 1 : 0);
		ChildIn(ground, kInUseTag)->setVisible(IsOwned(card));
		// The times are a list of their own, which may be shorter than the list of owned cards.
		const bool hasTime = IsOwned(card) && size_t(card) < m_cards.leftTimes.size();
		ChildIn<Label>(ground, kTimeLeftTag)->setText(hasTime ? m_cards.leftTimes[size_t(card)] : "");
	}
	m_buy->setVisible(IsListed(m_chosen) && !IsOwned(m_chosen));
	m_buy->setPosition(ChildIn(this, kFirstCardTag + m_chosen)->position() - Point{0, 45});
	// A visible button means that IsListed has passed, so the price can be read without another
	// check.
	if (m_buy->isVisible()) AddCaption(m_buy, Str(kTextBuyFor, m_cards.prices[size_t(m_chosen)]));
	ShowPrivileges();
}

void PrivilegeCardLayer::ShowPrivileges() {
	prvlg_label[5]->setText(Str(kCards[m_chosen].name));
	for (int line = 0; line < kMostPrivileges; ++line) {
		const int text = kCards[m_chosen].privileges[line];
		prvlg_desc[line]->setText(text ? Str(text) : "");
		desc_title[line]->setVisible(text != 0);
	}
}

// Without a card all stays as the layout has it.
void PrivilegeCardLayer::ShowOwned() {
	std::string names;
	bool ownsAny = false;
	for (int card = 0; card < kCardCount; ++card) {
		if (!IsOwned(card)) continue;
		// The names follow each other in the order of kCards, with nothing put between them.
		names += Str(kCards[card].name);
		ownsAny = true;
	}
	// These three are filled even without a card; only what is shown or hidden waits for one.
	prvlg_label[2]->setText(names);
	prvlg_label[3]->setText(m_cards.text);
	ShowDigits(prvlg_label[4], m_cards.amount);
	if (!ownsAny) return;

	prvlg_advance->setVisible(false);
	for (int label = 0; label < 5; ++label) prvlg_label[label]->setVisible(true);
	ShowAll({prvlg_dialog, prvlg_mbg, prvlg_msp, btn_label, Item(kClaim)}, true);
	// With nothing to claim the button stays and only changes its picture; Claim then answers a
	// press with a tip.
	if (m_cards.canClaim) return;
	SetButtonPicture(Item(kClaim), "uis_btn_ysmall_nor.png");
}

void PrivilegeCardLayer::touchEnded(const Touch& touch) {
	for (int card = 0; card < kCardCount; ++card) {
		// The tap is converted into the coordinates of the root, in which the areas are given. A
		// tap outside them changes nothing.
		if (!kCards[card].area.contains(Root()->toNode(touch.location))) continue;
		m_chosen = card;
		return ShowCards();
	}
}

void PrivilegeCardLayer::Claim() { m_cards.canClaim ? MsgDealMgr::QueryVipInfo(VipOp::kTakeCardAward) : Tip(kTextNothingToClaim); }

void PrivilegeCardLayer::Buy() {
	PlayClick();
	// The price is read by index below, so the check is repeated here and doesn't rely on the
	// button being hidden.
	if (!IsListed(m_chosen)) return;
	const int price = m_cards.prices[size_t(m_chosen)];
	GameScene::sharedGameScene()->IosOfficialPayPage_onTouchMenu(price, StoreProductId(price));
	removeFromParent();
}
