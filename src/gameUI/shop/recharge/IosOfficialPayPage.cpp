/*
 * Lays out the ingots for sale as cards in a paged grid and turns a tap into a payment request. A
 * price list enters through reLoadLayerInfo, which makes products of it for ShowProducts; that
 * rebuilds the grid and the prices together and then marks the products that pay double. Product,
 * cell, price and flag share one index, so the four must keep the same order.
 */
#include "gameUI/shop/recharge/IosOfficialPayPage.h"
#include "boot/update/qov_Download.h"
#include "control/kit/Digits.h"
#include "data/ItemMgr.h"
#include "data/stores/CHero.h"
#include "engine/SpriteFrame.h"
#include "shell/Format.h"
#include "shell/GameScene.h"
#include "shell/Recharge.h"

using namespace engine;

namespace {

constexpr const char* kSheet = "ccb_res/huodong_chongzhi3.plist";
constexpr Size kGridSize{850, 475};
constexpr int kRows = 2, kColumns = 4, kPages = 6;
constexpr int kCardTag = 99, kBonusTag = 100, kIngotsTag = 200, kPriceTag = 300, kDoubleTag = 400;
constexpr int kAmountDigits = 20, kBonusDigits = 21;
constexpr int kOnTop = 10;

bool NamesItsProducts() { return qov_Download::IsChannel({211, 213, 214, 216, 217, 218, 233, 238, 700, 702, 704}); }

Point On(const Node* card, float across, float up) { return {card->size().width * across, card->size().height * up}; }

void ShowGift(Node* card, int itemId, int count) {
	const Point middle = On(card, 0.25f, 0.4f);
	AddPicture(card, "chongzhi_zengbg.qelp", {middle, Anchor::kCentre, kOnTop});
	for (const std::string& picture : {std::string("wupingkuang.qelp"), ItemMgr::GetInstance()->GetItemPicFileName(itemId)})
		AddPicture(card, picture, {middle + Point{0, -12}, Anchor::kCentre, kOnTop})->setScale(0.5f);
	ShowDigits(card, count, Digits::kPlain, {middle + Point{15, -22}, Anchor::kRight, kOnTop})->setScale(0.7f);
}

ObjScrollCell* ProductCell(const IosOfficialPayPage::Product& product, int price, int index) {
	ObjScrollCell* cell = ObjScrollCell::spriteWithNULL();
	// Cells hang down from their top left corner, so the card's centre is half a cell right and
	// half a cell down: about 106 and -119 for a cell of 212.5 by 237.5. UpdateShouChongLogo finds
	// the card again by kCardTag.
	Node* card = AddPicture(cell, "chongzhi_newdikuang.qelp", {kGridSize.width / kColumns / 2, -kGridSize.height / kRows / 2, Anchor::kCentre, 0, kCardTag});
	AddPicture(card, Format("picture_%d.qelp", index), On(card, 0.5f, 0.51f));
	if (product.bonus != 0) {
		const Point label = On(card, 0.82f, 0.43f);
		AddPicture(card, "chongzhi_zeng.qelp", {label, Anchor::kCentre, 1});
		ShowDigits(card, product.bonus, kBonusDigits, {label + Point{0, -16}, Anchor::kCentre, 1, kBonusTag});
	}

	AddPicture(card, "chongzhi_money_bg.qelp", On(card, 0.5f, 0.88f))->setScale(1.2f, 1);
	AddPicture(card, "yuanbao2_iocn.qelp", On(card, 0.235f, 0.88f) + Point{0, -1});
	ShowDigits(card, product.ingots, kAmountDigits, {On(card, 0.38f, 0.88f), Anchor::kLeft, 1, kIngotsTag});

	AddPicture(card, "chongzhi_money_bg.qelp", On(card, 0.5f, 0.125f))->setScale(1.4f, 1.7f);
	AddPicture(card, qov_Download::IsTaiWanSdk() ? "chongzhi_tb.png" : "chongzhi_rmb.png", On(card, 0.25f, 0.12f));
	ShowDigits(card, price, kAmountDigits, {On(card, 0.5f, 0.12f), Anchor::kCentre, 1, kPriceTag});

	if (product.giftItem != 0) ShowGift(card, product.giftItem, product.giftCount);
	return cell;
}

}

IosOfficialPayPage* IosOfficialPayPage::create() { return Create<IosOfficialPayPage>(); }

bool IosOfficialPayPage::init() {
	// Comes before anything that can fail, so the removal in the destructor has its counterpart
	// even after a failed InitWindow.
	frames().addSheet(kSheet);
	if (!InitWindow("ccb/huodong_chongzhi3.ccbi", {-130, false, WindowLook::kPage})) return false;
	m_grid = Put(this, ObjGridScrollView::spriteWithData(kGridSize, kRows, kColumns, kPages), {55, 505, Anchor::kTopLeft, 1, kGridTag});
	m_grid->setSelEffectFile("chonghzhi_selectedkuang.qelp");
	m_grid->setCallBack({this, &IosOfficialPayPage::OnClickItemList});
	FollowPriority(m_grid);
	return true;
}

IosOfficialPayPage::~IosOfficialPayPage() { frames().removeSheet(kSheet); }

void IosOfficialPayPage::reLoadLayerInfo(const std::vector<int>& ingots, const std::vector<int>& bonuses) {
	std::vector<Product> products;
	// The ingots lead: a missing bonus counts as 0, which leaves the bonus off the card, and
	// surplus bonuses are ignored.
	for (size_t i = 0; i < ingots.size(); ++i) products.push_back({ingots[i], i < bonuses.size() ? bonuses[i] : 0});
	ShowProducts(products);
}

void IosOfficialPayPage::ShowProducts(const std::vector<Product>& products) {
	m_prices.clear();
	m_grid->ClearAll();
	// The grid has room for 2 * 4 * 6 = 48 cards; products beyond that are dropped.
	for (int i = 0; i < std::min(int(products.size()), kRows * kColumns * kPages); ++i) {
		const Product& product = products[size_t(i)];
		// Whole units only, as the division drops a remainder. OnClickItemList reads this same
		// number, so the price on the card is the one handed to the payment.
		m_prices.push_back(product.ingots / IngotsPerUnit());
		m_grid->addCell(ProductCell(product, m_prices.back(), i));
	}
	m_grid->ReSetPage(true);
	// The rebuilt cards have no marks yet, so they are set again from the hero's flags.
	UpdateShouChongLogo(MyHero().IsFirstCharge);
}

void IosOfficialPayPage::UpdateShouChongLogo(const std::vector<int>& flags) {
	for (int i = 0; i < std::min(int(flags.size()), m_grid->GetCellNum()); ++i) {
		Node* card = ChildIn<Node>(m_grid->getCellByIndex(i), kCardTag);
		// Removing first lets the flags be applied repeatedly without stacking marks, and takes
		// the mark off when a flag is no longer 1.
		card->removeChildByTag(kDoubleTag);
		if (flags[size_t(i)] == 1) AddPicture(card, "chongzhi_doubleaward.png", {On(card, 0.185f, 0.855f), Anchor::kCentre, kOnTop, kDoubleTag});
	}
}

void IosOfficialPayPage::OnClickItemList(int index) {
	const int price = m_prices[size_t(index)];
	GameScene::sharedGameScene()->IosOfficialPayPage_onTouchMenu(price, NamesItsProducts() ? StoreProductId(price) : "");
}
