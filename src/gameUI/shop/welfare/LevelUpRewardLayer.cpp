/*
 * Shows the store's level packs, each row either a free reward to claim or an offer to buy. init
 * only prepares the layout and asks for the times; reLoadData sizes the list and draws the rows,
 * and updateReward redraws a single one. The buttons of both kinds lead to TakeOrBuy, which looks
 * the pack up in the store again and then claims it, asks about the price or sends the purchase.
 */
#include "gameUI/shop/welfare/LevelUpRewardLayer.h"
#include "control/kit/Digits.h"
#include "control/kit/Marks.h"
#include "control/text/TimerLabel.h"
#include "data/Texts.h"
#include "data/stores/CHero.h"
#include "data/stores/CWelfare.h"
#include "gameUI/shop/welfare/AwardRules.h"
#include "net/shop/Welfare.h"

using namespace engine;

namespace {

enum {
	kTextLevelTooLow = 18400,
	kTextTitle = 26924,
	kTextAbout = 26925,
	kTextPackLevel = 26926,
	kTextTimeLeft = 28273,
	kTextBuy = 28274 // price and level
};
constexpr int kListTag = 600, kTimerTag = 666;
constexpr int kDiscountDigits = 10;
constexpr float kFootY = 13; // below a row's button
constexpr int kFootSize = 16;

const RewardLook kLook = [] {
	RewardLook look{{{Reward::kBoundIngots, 3012}}, 0, RewardLook::kTipsPets, {243, 100}};
	look.petWidth = 50;
	return look;
}();

const std::vector<TaocanInfo>& Packs() { return Welfare().levelPacks; }
// Null for a row outside the store's packs, which also covers the -1 that m_askedRow starts with.
const TaocanInfo* PackAt(int row) { return row >= 0 && row < int(Packs().size()) ? &Packs()[size_t(row)] : nullptr; }

void AddPrice(Node* parent, int price, Point middle, const TextLook& look) {
	AddPicture(parent, "moneyIcon_nor.qelp", {middle - Point{25, 0}, Anchor::kCentre, 1})->setScale(0.8f);
	AddLabel(parent, std::to_string(price), {middle - Point{5, 0}, Anchor::kLeft, 1}, look);
}

}

LevelUpRewardLayer* LevelUpRewardLayer::create() { return Create<LevelUpRewardLayer>(); }

bool LevelUpRewardLayer::init() {
	// This loads the layout, so it has to come before the widgets below are touched.
	if (!InitList(kTextTitle, kListTag)) return false;
	m_desLabelBg->setContentSize({184, 194});
	SetY(m_desLabelBg, 420);
	m_desLabel->setText(Str(kTextAbout));
	m_desLabel->setPosition(m_desLabel->position() + Point{0, 20});
	m_desLabel2->setVisible(true);
	QueryData();
	return true;
}

// ---- Rows

void LevelUpRewardLayer::reLoadData() {
	// The cells have to exist before the rows are drawn, since ResetRow gives null beyond the
	// list.
	SetRowCount(int(Packs().size()));
	for (int row = 0; row < int(Packs().size()); ++row) updateReward(row);
}

void LevelUpRewardLayer::updateReward(int row) {
	constexpr float kBelowBadge = kRowMiddle - 25;
	const TaocanInfo* pack = PackAt(row);
	if (!pack) return;
	const std::string title = Str(kTextPackLevel, pack->m_needLevel);
	// The free half shows m_awards, the offer m_buyAwards. An offer's title moves down from 48 to
	// 23 to make room for the discount badge.
	Node* ground = pack->m_canClaim ? ResetRow(row, title, pack->m_awards, kLook) : ResetRow(row, title, pack->m_buyAwards, kLook, kBelowBadge);
	if (!ground) return;
	// Below the needed level the claim button is still there, but grey, as only PackState::Free
	// enables it.
	if (pack->m_canClaim)
		AddClaimButton(ground, {this, &LevelUpRewardLayer::TakeOrBuy}, row, StateOf(*pack, MyHero().level) == PackState::Free);
	else
		ShowOffer(ground, *pack);
}

void LevelUpRewardLayer::ShowOffer(Node* ground, const TaocanInfo& pack) {
	Node* badge = AddPicture(ground, "7rilibao_zheKou.qelp", {0, 15, Anchor::kBottomLeft});
	ShowDigits(badge, pack.m_discount, kDiscountDigits, {14, 46})->setRotation(-42);

	// updateReward calls this only when m_canClaim is unset, so Free and TooEarly can't occur and
	// the last branch is OnSale.
	const PackState state = StateOf(pack, MyHero().level);
	if (state == PackState::Bought) {
		AddPicture(ground, "7rilibao_yigoumai.qelp", kActionPlace);
	} else if (state == PackState::Expired) {
		AddPicture(ground, "7rilibao_yishixiao.qelp", kActionPlace);
		AddPrice(ground, pack.m_price, {kActionPlace.x, kFootY + 4}, {kFootSize});
	} else {
		// m_pos reaches TakeOrBuy as a row, so it has to equal the pack's index in Packs().
		Node* button = AddRowButton(ground, {this, &LevelUpRewardLayer::TakeOrBuy}, pack.m_pos);
		AddPrice(button, pack.m_price, Middle(button), kRowText);
		AddLabel(ground, Str(kTextTimeLeft), {393, kFootY, Anchor::kLeft}, {kFootSize});
		const Spot spot{358, kFootY, Anchor::kCentre, 0, kTimerTag};
		AddTimer(ground, pack.m_end, TimerLabel::kRedOrGreen, spot, {this, &LevelUpRewardLayer::QueryData}, {kFootSize, Style::kText, 0})->IsColorChanged(true);
	}
}

// ---- Requests

void LevelUpRewardLayer::TakeOrBuy(int row) {
	PlayClick();
	const TaocanInfo* pack = PackAt(row);
	if (!pack) return;
	// An offer's button isn't disabled below the level, so the level has to be checked here.
	if (MyHero().level < pack->m_needLevel) return Tip(kTextLevelTooLow);
	// A claim names the pack by its m_packId, a purchase by its row.
	if (pack->m_canClaim) return QueryTakeReward(pack->m_packId);
	const std::string question = Str(kTextBuy, pack->m_price, pack->m_needLevel);
	// A purchase comes through here twice: first the question opens, then OnEnterBuy returns with
	// the same row and the agreed text lets it pass. Price and level are part of the text, so a
	// changed offer makes a different question.
	if (HasAgreedTo(question)) return MsgDealMgr::TakeKaifuAwad(WelfareEvent::kLevelPacks, LevelPackOp::kBuy, row);
	// The question's callback carries no row, so it is kept here for OnEnterBuy.
	m_askedRow = row;
	Ask(question, {this, &LevelUpRewardLayer::OnEnterBuy});
}

void LevelUpRewardLayer::QueryData() { MsgDealMgr::QueryKaifuHuodong(WelfareEvent::kLevelPacks, LevelPackOp::kTimes, 0); }
void LevelUpRewardLayer::QueryTakeReward(int packId) { MsgDealMgr::TakeKaifuAwad(WelfareEvent::kLevelPacks, WelfareOp::kTake, packId); }
