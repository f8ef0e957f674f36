/*
 * Builds the market window as a row of tabs and decides which page opens first. init() hands the
 * table of tabs to the tab window, which asks MayOpen() before a change and tells PageShown()
 * after it. Three of the tabs share one page class, so PageShown() has to tell that page which
 * shop to show. The orders of kTabs, enum Page and kShops must agree, as a page number stands for
 * the same place in each.
 */
#include "gameUI/shop/market/MarketLayer.h"
#include "boot/account/YouKeSMBDControl.h"
#include "boot/update/qov_Download.h"
#include "control/kit/Follow.h"
#include "control/kit/Gates.h"
#include "control/kit/Money.h"
#include "data/ModuleControl.h"
#include "engine/SpriteFrame.h"
#include "gameUI/shop/market/MarketExtractPetPage.h"
#include "gameUI/shop/market/MarketItemPage.h"
#include "gameUI/shop/market/ShopMysteryLayer.h"
#include "net/shop/Market.h"

using namespace engine;

namespace {

enum {
	kTextPetDraw = 20009,
	kTextGoods = 20010,
	kTextMystery = 20011,
	kTextBoundGoods = 20012,
	kTextMarket = 20013,
	kTextPaidGoods = 20014
};
constexpr int kPaidGoodsModule = 18, kPaidGoodsSwitch = 6; // of the build, and of the scripts
constexpr int kFirstNewChannel = 800;
constexpr const char* kSheet = "ccb_res/WelfareFundRebate.plist"; // has the mark of real money

bool SellsForRealMoney() {
	// Codes 336 to 338 lie between the two ranges, so they need another of these conditions to
	// pass. The module switch counts in any case: while it is closed the answer is false.
	const int code = qov_Download::GetClientADCode();
	const bool isListed = (code >= 312 && code <= 335) || (code >= 339 && code <= 343) || code >= kFirstNewChannel ||
		qov_Download::IsChannel({-1, 3, 4, 5, 6, 8, 9, 10, 11, 18, 23, 26, 28, 29, 31, 32, 34, 200, 207, 302, 307, 309, 310});
	const bool isOfDrovane = (qov_Download::IsDrovaneSDK() && !qov_Download::IsDrovaneKP()) || qov_Download::IsDrovaneIos();
	return (isListed || isOfDrovane) && ModuleControl::getInstance()->isOpenModule(kPaidGoodsModule);
}

}

MarketLayer* MarketLayer::create() { return Create<MarketLayer>(); }

bool MarketLayer::init() {
	static const Tab kTabs[] = {
		Tab{kTextPetDraw, PageOf<MarketExtractPetPage>, kPetDrawGate}.Under(MarketExtractPetPage::kTag),
		Tab{kTextGoods, PageOf<MarketItemPage>}.Under(MarketItemPage::kTag),
		Tab{kTextMystery, PageOf<ShopMysteryLayer>}.Under(ShopMysteryLayer::kTag),
		Tab{kTextBoundGoods, PageOf<MarketItemPage>}.Under(MarketItemPage::kTag),
		Tab{kTextPaidGoods, PageOf<MarketItemPage>, {}, [] { return ModuleControl::getInstance()->GetIsBtModuleOpen(kPaidGoodsSwitch); }}.Under(MarketItemPage::kTag),
	};
	frames().addSheet(kSheet, "ccb_res/WelfareFundRebate.qelp");
	TabLook look;
	look.rootTag = -6;
	look.barTag = -5;
	look.pageAhead = 1;
	look.frameAhead = 2;
	look.repeats = look.closeStepsGuide = true;
	// kPaidGoods is the last page, so its number is also the count of the tabs before it: 4
	// without it, 5 with it.
	if (!InitTabs(kTextMarket, kTabs, SellsForRealMoney() ? kPaidGoods + 1 : kPaidGoods, look)) return false;
	ShowPage(IsOpen(kPetDrawGate) ? kPetDraw : kGoods);
	YouKeSMBDControl::getInstance()->setModuleType(YouKeSMBDControl::kMarket);
	YouKeSMBDControl::getInstance()->ShowShiMingTip();
	return true;
}

MarketLayer::~MarketLayer() { frames().removeSheet(kSheet); }

// Only the draw opens again while it is open: it then asks for its state anew.
bool MarketLayer::MayOpen(int page) {
	if (page < 0 || page >= TabBar()->count() || !TabWindow::MayOpen(page)) return false;
	YouKeSMBDControl::getInstance()->ShowShiMingTip();
	return page == kPetDraw || page != GetSelectedPage();
}

void MarketLayer::PageShown(int page) {
	// Indexed by page; the zeros belong to the pages that aren't a MarketItemPage.
	static const int kShops[] = {0, ShopType::kIngots, 0, ShopType::kBoundIngots, MarketItemPage::kPaidShop};
	if (auto* goods = OpenPage<MarketItemPage>()) goods->SelectShop(kShops[page]);
}

void MarketLayer::UpdateTongBao() { OwnChanged(Own::kValues); }

bool MarketLayer::IsOnShowShiMingTab(int reported) const {
	// The bar counts from the other end: of 5 tabs, reported 3 is page 1, kGoods. The 64 bits keep
	// an extreme value from overflowing the subtraction.
	const int64_t page = int64_t(TabBar()->count()) - 1 - reported;
	return page >= kGoods && page <= kBoundGoods;
}
