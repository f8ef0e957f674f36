/*
 * Lets the player trade materials for a result, and shows three chests along a progress bar. init
 * prepares an empty list and asks the server; UpdateLayerInfo reads the whole reply into the
 * members before it draws anything. The list has its rows filled by FillRow, which finds an offer
 * by its index, so m_offers and the rows have to change together. Exchange sends an offer's id,
 * while OpenChest judges a chest by m_milestones and m_progress.
 */
#include "gameUI/shop/welfare/WelFareExchangeLayer.h"
#include "control/kit/Help.h"
#include "control/kit/Items.h"
#include "control/kit/LazyRows.h"
#include "control/kit/RewardIcon.h"
#include "control/lists/ObjScrollView.h"
#include "data/Rules.h"
#include "data/stores/CWelfare.h"
#include "gameUI/hero/bag/ItemInfoDialog.h"
#include "gameUI/shop/welfare/TimeLeft.h"
#include "net/Common.h"
#include "net/Replies.h"
#include "net/RewardReader.h"
#include "net/shop/GiftExchange.h"

using namespace engine;

namespace {

constexpr int kClose = 100, kFirstChest = 101, kFirstPrize = 104, kHelp = 107;
constexpr int kChests = 3;
constexpr int kFirstMark = 1; // the labels under the bar
constexpr float kMarks[kChests] = {0.3f, 0.65f, 1};
constexpr int kTextTimesLeft = 26912, kTextExchange = 26913;
constexpr Point kPopupPlace{243, 30};

constexpr Size kListSize{635, 298}, kRowSize{635, 99}, kGroundSize{634, 96};
constexpr float kMiddleY = kRowSize.height / 2; // on a row's ground
constexpr float kFirstIconX = 50, kLastIconX = 430, kIconStep = 150;

const RewardLook& Look() {
	static const RewardLook look = [] {
		RewardLook own{RewardLook::WithoutNumbered()};
		own.currencies.push_back({Reward::kCoins, RewardLook::kUsual, RewardLook::kUsual, 0.75f});
		own.popupPlace = kPopupPlace;
		own.frame = "UI/wupingkuang.qelp";
		return own;
	}();
	return look;
}

// With all bits set, the count isn't shown.
Reward ReadIcon(qov_Stream& body) {
	Reward icon = ReadReward(body, RewardForms::kWidePairs);
	// The mark arrives as 4294967295 and would pass for a huge count; from here on it is -1.
	if (icon.count == UINT32_MAX) icon.count = -1;
	return icon;
}

// material + material = result. Many move closer, to stay clear of the button.
void AddRecipe(Node* ground, const std::vector<Reward>& icons, int priority) {
	// The last icon is the result. The list must not be empty, or the subtraction would wrap
	// round; ReadOffer appends the result even when there are no materials.
	const size_t materials = icons.size() - 1;
	// One or two materials keep the step of 150, as 380 / 2 is 190. Three get 380 / 3, about 127,
	// which puts the result at 430. The max avoids a division by zero when there are none.
	const float step = std::min(kIconStep, (kLastIconX - kFirstIconX) / float(std::max<size_t>(materials, 1)));
	for (size_t i = 0; i < icons.size(); ++i) {
		const float x = kFirstIconX + step * float(i);
		AddReward(ground, icons[i], {x, kMiddleY}, priority, Look());
		// No sign follows the result, nor an icon without a picture.
		if (i == materials || RewardPicture(icons[i], Look()).empty()) continue;
		// The sign stands half a step behind its icon. With two materials at 50 and 200 the plus
		// is at 125, the equals sign at 275 and the result at 350.
		AddPicture(ground, i + 1 == materials ? "welfare_dengyuao.qelp" : "welfare_jiahao.qelp", {x + step / 2, kMiddleY, Anchor::kCentre, 1});
	}
}

void AddTimesLeft(Node* ground, int left, int allowed) {
	constexpr Point kAt{480, kMiddleY + 30};
	Label* caption = AddLabel(ground, "", {kAt, Anchor::kLeft}, {Style::kTextSize, Style::kWhite});
	SetShadowedText(caption, Str(kTextTimesLeft));
	// The number starts where the caption ends, so the caption must have its text before its width
	// is read.
	const Spot behind{kAt.x + caption->size().width, kAt.y, Anchor::kLeft};
	// With 2 of 5 used this shows 3/5 in green; with none left, a red 0.
	AddLabel(ground, left > 0 ? Format("%d/%d", left, allowed) : "0", behind, {Style::kTextSize, left > 0 ? Style::kDarkGreen : Style::kRed});
}

}

WelFareExchangeLayer* WelFareExchangeLayer::create() { return Create<WelFareExchangeLayer>(); }

bool WelFareExchangeLayer::init() {
	static const Button<WelFareExchangeLayer> kButtons[] = {
		{kClose, &WelFareExchangeLayer::CloseWindow},
		{kFirstChest, kFirstChest + kChests - 1, &WelFareExchangeLayer::OpenChest},
		{kHelp, &WelFareExchangeLayer::ShowHelp},
	};
	SetClickingButtons("touchlibaoMenu", kButtons);
	if (!InitWindow("ccb/welfare_exchange.ccbi")) return false;
	auto* list = AddScrollList(kListSize, {163, 503}, 1, kListTag);
	list->setFlashSelEffect(false);
	// Rows are filled through this callback, so UpdateLayerInfo only has to give their number and
	// size.
	list->setDelayCreator({this, &WelFareExchangeLayer::FillRow});
	CutBar(bar, 0);
	MsgDealMgr::QueryExCangeInfo();
	return true;
}

// ---- The list

WelFareExchangeLayer::Offer WelFareExchangeLayer::ReadOffer(qov_Stream& body) {
	Offer offer;
	offer.id = int(body.ReadUInt());
	// The message has the result ahead of the materials, but it is appended behind them, where
	// AddRecipe expects it.
	const Reward result = ReadIcon(body);
	ReadList(body, body.ReadByte(), [&](int) {
		// The material is read even if it is then dropped for having no id, or the reads after it
		// would start at the wrong place.
		if (const Reward material = ReadIcon(body); material.id > 0) offer.icons.push_back(material);
	});
	offer.icons.push_back(result);
	offer.used = body.ReadByte();
	offer.allowed = body.ReadByte();
	return offer;
}

void WelFareExchangeLayer::UpdateLayerInfo(qov_Stream& body) {
	const int figure = body.ReadWord(); // only the server knows what it counts
	// The time left is taken once, when the reply is read; nothing here counts it down.
	const int seconds = ReadDeadline(body).SecondsLeft();
	m_offers.clear();
	ReadList(body, body.ReadByte(), [&](int) { m_offers.push_back(ReadOffer(body)); });
	m_progress = body.ReadByte();
	const int most = body.ReadByte();
	m_milestones.clear();
	ReadList(body, body.ReadByte(), [&](int) {
		Milestone& milestone = m_milestones.emplace_back();
		milestone.needed = body.ReadByte();
		milestone.item = int(body.ReadUInt());
		milestone.isClaimed = body.ReadByte();
	});
	std::vector<Reward> prizes;
	ReadList(body, body.ReadByte(), [&](int) { prizes.push_back(ReadIcon(body)); });
	// Missing prizes are filled up with empty rewards and surplus ones cut off, so the loop at the
	// end can index all three.
	prizes.resize(kChests);

	dath->setText(std::to_string(figure));
	dath->setColor(Style::kDarkGreen);
	// 90061 seconds are 1501 whole minutes, shown as 1 day, 1 hour and 1 minute.
	lasttimeLabel->setText(DaysHoursMinutes(seconds));
	lasttimeLabel->setColor(Style::kDarkGreen);
	// This has to wait until m_offers is complete, since FillRow indexes it without a check.
	if (auto* list = childByTag<ObjScrollView>(kListTag)) ResetLazyRows(list, m_offers.size(), kRowSize);
	ShowProgress(most);
	for (int i = 0; i < kChests; ++i) ShowReward(Item(kFirstPrize + i), prizes[size_t(i)], Look());
}

void WelFareExchangeLayer::FillRow(ObjScrollCell* row, int index) {
	const Offer& offer = m_offers[size_t(index)];
	// Icons and button can share a priority, because AddRecipe ends at x 430 and the button stands
	// at 550.
	const int buttonPriority = priority() - 2;
	row->SetDelay(false);
	Node* ground = AddPanel(row, "cm_load_diban.qelp", kGroundSize, {kRowSize.width / 2, -kRowSize.height / 2});
	AddRecipe(ground, offer.icons, buttonPriority);
	AddTimesLeft(ground, offer.allowed - offer.used, offer.allowed);

	// The button carries the offer's id and not its row, as the id is what the server is asked
	// with.
	MenuItem* button = AddIdButton(ground, "uis_btn_ysmall_sel.qelp", {550, kMiddleY - 15}, buttonPriority, {this, &WelFareExchangeLayer::Exchange}, offer.id);
	button->setPicture(MenuItem::Disabled, "uis_btn_ysmall_nor.qelp");
	// An offer used up to its limit keeps its button, but disabled.
	button->setEnabled(offer.used != offer.allowed);
	AddCaption(button, Str(kTextExchange));
}

void WelFareExchangeLayer::ShowProgress(int most) {
	rateLabel->setText(Format("%d/%d", m_progress, most));
	CutBar(bar, Ratio(m_progress, most));
	for (int i = 0; i < kChests; ++i) {
		Label* mark = Child<Label>(kFirstMark + i);
		// Each mark is a share of the maximum, cut to a whole number: a maximum of 50 gives 15, 32
		// and 50.
		mark->setText(std::to_string(Truncate(float(most) * kMarks[i])));
		mark->setFontSize(Style::kTextSize);
		mark->setColor(Style::kText);
	}
}

// ---- Buttons

void WelFareExchangeLayer::Exchange(int id) {
	PlayClick();
	// The request goes out only if Begin accepts it; otherwise the press has no effect beyond its
	// click.
	if (Welfare().purchase.Begin(AwaitedAnswer::kLongest)) MsgDealMgr::QueryExChangeById(id);
}

void WelFareExchangeLayer::OpenChest(int tag) {
	const size_t index = size_t(tag - kFirstChest);
	// The tags 101 to 103 become 0 to 2. Before the first reply, or with fewer milestones than
	// chests, there is nothing to open.
	if (index >= m_milestones.size()) return;
	const Milestone& milestone = m_milestones[index];
	ItemInfoDialog* popup = ShowItemPopup(this, milestone.item, kPopupPlace);
	// A chest already claimed or not yet reached shows just its item. One that needs 10 goes on
	// from a progress of 10.
	if (!popup || milestone.isClaimed || milestone.needed > m_progress) return;
	const PItem item = popup->GetItem();
	// The same popup is loaded again as a reward, and gets the progress the chest needs, not the
	// chest's index.
	popup->reLoadData(item, -1, ItemInfoDialog::kReward, milestone.needed, -1);
}

void WelFareExchangeLayer::ShowHelp() { ShowHelpLines(this, kTextHelp, {21845, 21846, 21847, 21848, 21849}); }
