/*
 * Shows a dialog for an item the player lacks, with one button to buy it and a picture that leads
 * elsewhere. A caller fills it after creation: loaddata sets picture and texts, goBuy stores the
 * purchase and SetJump a target. The buttons work from these stored values, and a jump is also
 * reported to both callbacks.
 */
#include "gameUI/shop/market/MarketChouQuTip.h"
#include "control/kit/Items.h"
#include "data/Texts.h"
#include "data/stores/CWelfare.h"
#include "gameUI/main/layer/JumpControl.h"
#include "gameUI/shop/market/MarketLayer.h"
#include "net/shop/Market.h"

using namespace engine;

namespace {

enum {
	kClose = 100,
	kBuy = 101,
	kJump = 102
};
enum {
	kTextTitle = 11801,
	kTextBuyNow = 16216,
	kTextWhereToGet = 17664,
	kTextIsMissing = 27379 // behind the item's name
};
constexpr const char* kSelector = "touchGaimingMenu";
constexpr int kFirstTextTag = 201, kSecondTextTag = 202;

}

MarketChouQuTip* MarketChouQuTip::create() { return Create<MarketChouQuTip>(); }

bool MarketChouQuTip::init() {
	static const Button<MarketChouQuTip> kButtons[] = {
		{kClose, &MarketChouQuTip::Close},
		{kBuy, &MarketChouQuTip::Buy},
		{kJump, &MarketChouQuTip::Jump},
	};
	SetButtons(kSelector, kButtons);
	if (!InitWindow("ccb/tishiScreen4.ccbi", {-140, false})) return false;
	m_tipTitle->setText(Str(kTextTitle));
	m_fontLabel[0]->setVisible(false);
	m_fontLabel[1]->setVisible(true);
	m_fontLabel[1]->setText(Str(kTextBuyNow));
	return true;
}

MarketChouQuTip* MarketChouQuTip::Offer(int itemId) {
	RemoveWindow<MarketChouQuTip>();
	MarketChouQuTip* tip = OpenWindow<MarketChouQuTip>();
	if (!tip) return nullptr;
	tip->loaddata("shangcheng.qelp", ItemName(itemId) + Str(kTextIsMissing), Str(kTextWhereToGet));
	// One piece. No jump is set here, so m_jumpId stays 0 and the picture leads to the market's
	// goods.
	tip->goBuy(ShopType::kIngots, itemId, 1);
	return tip;
}

void MarketChouQuTip::loaddata(const std::string& picture, const std::string& first, const std::string& second) {
	const Point middle = m_Label1->position();
	// Whatever holds this tag goes first, so that a second call leaves no two jump buttons.
	m_okmenu->removeChildByTag(kJump);
	AddButton(m_okmenu, kSelector, kJump, picture, middle + Point{0, -20}, 0);
	AddLabel(Root(), first, {middle + Point{-40, 70}, {0.5f, 1}, 0, kFirstTextTag}, {Style::kTextSize, Style::kRed});
	AddLabel(Root(), second, {middle + Point{140, 70}, Anchor::kTopRight, 0, kSecondTextTag});
}

void MarketChouQuTip::loadjumpdata1(const std::string& picture, const std::string& first, const std::string& second, int jumpId) {
	loaddata(picture, first, second);
	SetJump(jumpId);
}

void MarketChouQuTip::goBuy(int shopType, int itemId, int num) {
	m_buyShopType = shopType;
	m_buyItemId = itemId;
	m_buyCount = num;
}

void MarketChouQuTip::SetScriptCallback(Node* owner, const ScriptHandler& handler) {
	if (owner) registerScriptTapHandler(handler);
}

void MarketChouQuTip::Buy() {
	// Without goBuy both numbers are still 0 and the button merely closes the dialog. If Begin
	// refuses, nothing is sent and the dialog stays open.
	if (m_buyShopType > 0 && m_buyCount > 0) {
		if (!Welfare().purchase.Begin()) return;
		MsgDealMgr::QueryMarketInfo(MarketOp::kBuy, m_buyShopType, m_buyItemId, m_buyCount);
	}
	Close();
}

void MarketChouQuTip::Jump() {
	Close();
	// 0 means no target. If no market is open either, nothing is opened, but both callbacks still
	// hear of it.
	if (m_jumpId != 0)
		JumpControl::getInstance()->FunJumpToModule(m_jumpId);
	else if (MarketLayer* market = FindWindow<MarketLayer>())
		market->SelPageByIndex(MarketLayer::kGoods);
	executeTapScript();
	m_jumped();
}
