/*
 * Shows the discount boxes in eight fixed places, with the selected box's name, description and
 * contents beside them, and sells that box. The server's data comes in through SetShopInfo,
 * setIsFinishFirstPay and UpdateCountByItemId, which only store it; UpdateLayer has to follow for
 * it to be seen. UpdateLayer draws each place and then the selection, and also runs when the
 * player's own values change. Buy checks the selected box against the player's payments, ingots
 * and VIP level before it asks the server.
 */
#include "gameUI/shop/market/DiscountShopLayer.h"
#include "boot/update/qov_Download.h"
#include "control/dialogs/NoteDialog1.h"
#include "control/kit/Countdown.h"
#include "control/kit/Digits.h"
#include "control/kit/Follow.h"
#include "control/kit/Items.h"
#include "control/kit/Money.h"
#include "control/kit/Popup.h"
#include "data/Texts.h"
#include "data/stores/CHero.h"
#include "data/stores/CWelfare.h"
#include "gameUI/main/layer/GameLayer.h"
#include "gameUI/main/menu/GoTo.h"
#include "gameUI/pet/catalogue/ComPetInfoDialog.h"
#include "gameUI/pet/window/PetLook.h"
#include "gameUI/shop/market/MarketRules.h"
#include "net/shop/Market.h"
#include "shell/GameScene.h"

using namespace engine;

namespace {

enum {
	kClose = 100,
	kFirstContent = 101,
	kLastContent = 103,
	kBuy = 104,
	kRecharge = 105,
	kFirstBox = 500
};
// Children of the layout's root, each the first of a row.
enum {
	// A place's part has the tag of its row plus the place, so the discount marks run from 900 to
	// 907. Rows for places lie at least ten apart; with more than ten places the last ones would
	// run into each other.
	kContentCount = 104,
	kBoxPicture = 130,
	kStrike = 300, // through the old price
	kOldPrice = 600,
	kPrice = 800,
	kDiscountMark = 900,
	kSoldOutMark = 910,
	kDiscountDigit = 920
};
enum {
	kTextTitle = 11801,
	kTextBoxNeeds = 16601,
	kTextBeforeBuying = 16602,
	kTextSoldOut = 16603,
	kTextTimedOffer = 16604,
	kTextLastingOffer = 16605,
	kTextPayFirst = 25049,
	kTextNeedsVip = 27715,
	kTextSeePrivileges = 27757,
	kTextOldPrice = 27758
};
constexpr int kSelectionTag = 10005, kIconTag = 10, kCountTag = 11;
constexpr int kFullPrice = 100; // percent
constexpr int kDiscountDigits = 30;
constexpr Point kDetailsPlace{290, 115};

using Content = discountBoxItemsInfo;

std::string TimeLeftText(int seconds) {
	// Hours are not cut at a day: 90061 seconds give 25 hours, 1 minute and 1 second.
	return Format("%02d%s%02d%s%02d%s", seconds / 3600, Str(kTextHours), seconds / 60 % 60, Str(kTextMinutes), seconds % 60, Str(kTextSeconds));
}

std::string PictureOf(const Content& content) {
	switch (content.kind) {
	case Content::kItem: return ItemPicture(content.item.itemId);
	case Content::kPet: return Format("MonsterHead/MonsterHead%d.qelp", content.pet.id);
	case Content::kEgg: return Format("CopyRes/petegg%d.qelp", content.eggId);
	case Content::kSurprise: return "item/equip1817.qelp";
	default: return "";
	}
}

void ShowContent(Node* slot, const Content* content) {
	// What an earlier box left in the slot goes first, so null is enough to empty it.
	slot->removeChildByTag(kIconTag);
	slot->removeChildByTag(kCountTag);
	if (!content) return;
	const Spot middle{Middle(slot), Anchor::kCentre, 1, kIconTag};
	if (content->kind == Content::kPet)
		ShowPetHead(slot, content->pet.id, middle);
	else
		AddPicture(slot, PictureOf(*content), middle)->setScale(content->kind == Content::kEgg ? 0.8f : 1);
	// Pets, eggs and surprises stand without a number.
	if (content->kind != Content::kItem) return;
	const Point corner{slot->size().width / 1.3f, slot->size().height / 4};
	AddLabel(slot, std::to_string(content->item.count), {corner, Anchor::kCentre, 2, kCountTag}, {Style::kTextSize, Style::kWhite});
}

}

DiscountShopLayer* DiscountShopLayer::create() { return Create<DiscountShopLayer>(); }

bool DiscountShopLayer::init() {
	static const Button<DiscountShopLayer> kButtons[] = {
		{kClose, &DiscountShopLayer::CloseWindow},
		{kFirstContent, kLastContent, &DiscountShopLayer::CheckBoxItemInfo},
		{kBuy, &DiscountShopLayer::Buy},
		{kRecharge, &DiscountShopLayer::Recharge},
		{kFirstBox, kFirstBox + kPlaces - 1, &DiscountShopLayer::SelectItem},
	};
	SetButtons("handBtnClick", kButtons);
	if (!InitWindow("ccb/discount_shop.ccbi")) return false;
	shopDescTime->setPosition(shopDescTime->position() + Point{-10, 0});
	// Read before anything is drawn, because ShowPlace may turn this very label red. The colour of
	// the first place then serves for all eight.
	m_oldPriceColor = Child<Label>(kOldPrice)->color();
	Follow(Own::kValues, {this, &DiscountShopLayer::UpdateLayer});
	MsgDealMgr::QueryMarketInfo(MarketOp::kDiscountShop, 0);
	return true;
}

// ---- What is shown

void DiscountShopLayer::SetShopInfo(discountShopInfo shop) {
	m_shop = std::move(shop);
	// The layout has parts and buttons for eight places, so further boxes are dropped.
	if (m_shop.boxes.size() > kPlaces) m_shop.boxes.resize(kPlaces);
}

// While the first payment is missing, the present points become the mark to pass: with 120 of them
// Buy is open from 121 on, without another message. Once it is done, -1 lies below even 0 points.
void DiscountShopLayer::setIsFinishFirstPay(bool isDone) { m_pointsBeforePay = isDone ? -1 : MyVip().vipMoney; }

void DiscountShopLayer::UpdateCountByItemId(int boxId, int leftNum) {
	for (discountShopData& box : m_shop.boxes)
		if (box.boxId == boxId) box.leftNum = leftNum;
}

void DiscountShopLayer::UpdateLayer() {
	shopDesc->setText(Str(m_shop.timed ? kTextTimedOffer : kTextLastingOffer));
	shopDesc1->setVisible(m_shop.timed);
	shopDescTime->setVisible(m_shop.timed);
	ShowCountdown(shopDescTime, m_shop.end, TimeLeftText);
	ShowDigits(myMoney, Ingots());
	// Places beyond the last box get null, which hides whatever stood there.
	for (int place = 0; place < kPlaces; ++place) ShowPlace(place, size_t(place) < m_shop.boxes.size() ? &m_shop.boxes[size_t(place)] : nullptr);
	ShowSelection();
}

void DiscountShopLayer::ShowPlace(int place, const discountShopData* box) {
	// The digit is made anew at each drawing, unlike the layout's own parts, which are merely
	// shown or hidden.
	Root()->removeChildByTag(kDiscountDigit + place);
	// A box makes all its parts visible at first; the steps below hide those that do not apply to
	// it.
	for (int part : {kBoxPicture, kStrike, kOldPrice, kPrice, kDiscountMark, kSoldOutMark}) Child<Node>(part + place)->setVisible(box);
	if (!box) return;
	ShowBoxPicture(place, *box);
	ShowDigits(Child<Label>(kPrice + place), box->price);

	const bool lacksVip = MyVip().vipLevel < box->vipLevel;
	Label* oldPrice = Child<Label>(kOldPrice + place);
	// The label serves two ends: a player below the box's VIP level reads the level he needs, in
	// red and without the strike, others the old price.
	oldPrice->setText(lacksVip ? Str(kTextNeedsVip) + std::to_string(box->vipLevel) : Str(kTextOldPrice) + std::to_string(box->oldPrice));
	oldPrice->setColor(lacksVip ? Style::kRed : m_oldPriceColor);
	Child<Node>(kStrike + place)->setVisible(!lacksVip);

	// The VIP level comes first: a player who lacks it sees no mark for a sold out box, just the
	// level.
	const bool isSoldOut = box->leftNum == 0 && !lacksVip;
	Child<Node>(kSoldOutMark + place)->setVisible(isSoldOut);
	Node* mark = Child<Node>(kDiscountMark + place);
	// A box at 100 percent has no mark, and on a sold out one the other mark takes its place.
	mark->setVisible(box->discount < kFullPrice && !isSoldOut);
	const Point beside{qov_Download::IsKoreaSdk() ? -25.f : -15.f, 0};
	// A single digit stands for tens of percent: 85 / 10 shows 8. It hangs on the root, not on the
	// mark, so it needs its own check.
	if (mark->isVisible()) ShowDigits(Root(), box->discount / 10, kDiscountDigits, {mark->position() + beside, Anchor::kCentre, 100, kDiscountDigit + place});
}

// It looks like the first thing in it.
void DiscountShopLayer::ShowBoxPicture(int place, const discountShopData& box) {
	const Content* first = box.contents.empty() ? nullptr : &box.contents.front();
	const std::string file = first ? PictureOf(*first) : "";
	Sprite* picture = Child<Sprite>(kBoxPicture + place);
	// An empty name never reaches setPicture. The sprite also stays hidden when setPicture returns
	// false, so a picture from an earlier box is not left standing.
	picture->setVisible(!file.empty() && picture->setPicture(file));
}

void DiscountShopLayer::ShowSelection() {
	// The choice goes by boxId and not by place, as a new list may hold the boxes in another
	// order.
	const int place = m_selected.KeepOrFirst(m_shop.boxes);
	const discountShopData* box = m_selected.In(m_shop.boxes);
	boxName->setText(box ? box->name : "");
	boxDesc->setText(box ? box->desc : "");
	boxAmountLeft->setText(box ? std::to_string(box->leftNum) : "");
	for (int slot = 0; slot <= kLastContent - kFirstContent; ++slot) {
		// The layout's own count label is blanked, since ShowContent adds a label of its own
		// inside the slot.
		Child<Label>(kContentCount + slot)->setText("");
		ShowContent(Item(kFirstContent + slot), box && size_t(slot) < box->contents.size() ? &box->contents[size_t(slot)] : nullptr);
	}
	// Removed before the return below, so that an empty shop keeps no frame.
	Root()->removeChildByTag(kSelectionTag);
	if (!box) return;
	const MenuItem* button = Item(kFirstBox + place);
	AddPicture(Root(), "dicountShop_selected.qelp", {button->position(), Anchor::kCentre, button->z(), kSelectionTag});
	// The frame has the button's own height in the drawing order, so the marks are lifted one
	// above it to stay readable.
	for (int mark : {kDiscountMark, kSoldOutMark}) Child<Node>(mark + place)->setZ(button->z() + 1);
}

// ---- Buttons

void DiscountShopLayer::SelectItem(int button) {
	// As an unsigned number a negative index becomes huge, so one comparison refuses both ends.
	// Empty places have buttons too, and land here.
	if (size_t(button - kFirstBox) >= m_shop.boxes.size()) return;
	m_selected.ChooseRow(m_shop.boxes, button - kFirstBox);
	ShowSelection();
}

void DiscountShopLayer::CheckBoxItemInfo(int button) {
	const discountShopData* box = m_selected.In(m_shop.boxes);
	const size_t slot = size_t(button - kFirstContent);
	if (!box || slot >= box->contents.size()) return;
	const Content& content = box->contents[slot];
	// Items and pets have details to show; for an egg or a surprise the press does nothing.
	if (content.kind == Content::kItem) ShowItemPopup(this, content.item.itemId, kDetailsPlace);
	if (ComPetInfoDialog* details = content.kind == Content::kPet ? ComPetInfoDialog::create() : nullptr) {
		details->reLoadData(content.pet);
		ShowPopup(this, details, kDetailsPlace);
	}
}

void DiscountShopLayer::Buy() {
	const discountShopData* box = m_selected.In(m_shop.boxes);
	if (!box) return;
	// The second argument tells whether the first payment is made, by comparing the points with
	// the mark that setIsFinishFirstPay left.
	switch (RefusalOf(*box, MyVip().vipMoney > m_pointsBeforePay, Ingots(), MyVip().vipLevel)) {
	case BoxRefusal::None:
		// The query goes out only if Begin agrees, and it names the box by its id, which holds
		// even if the places have changed.
		if (Welfare().purchase.Begin(AwaitedAnswer::kLongest)) MsgDealMgr::QueryMarketInfo(MarketOp::kBuyDiscountBox, box->boxId);
		return;
	case BoxRefusal::NoFirstPay: return Tip(kTextPayFirst);
	case BoxRefusal::TooFewIngots: CanPayIngots(box->price); return; // offers more
	case BoxRefusal::VipTooLow: return OfferPrivileges(box->vipLevel);
	case BoxRefusal::SoldOut: return Tip(kTextSoldOut);
	}
}

void DiscountShopLayer::OfferPrivileges(int vipLevel) {
	NoteDialog1* note = NoteDialog1::create();
	if (!note) return;
	note->SetButtonFont(Str(kTextSeePrivileges));
	note->ChanggeButtonColor();
	// The tags set off the VIP mark and the level, and nothing else, from the rest of the
	// sentence.
	note->SetText(Str(kTextTitle), Format("%s[c1]%s%d[/c1]%s", Str(kTextBoxNeeds), Str(kTextVipMark), vipLevel, Str(kTextBeforeBuying)), 0, Style::kText);
	note->SetCallBack({this, &DiscountShopLayer::JumpToVip});
	ShowPopup(this, note);
}

void DiscountShopLayer::JumpToVip() { GoTo::Recharge(); }
void DiscountShopLayer::Recharge() { GameScene::sharedGameScene()->ChongZhi(); }
