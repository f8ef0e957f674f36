/*
 * Shows the player's footprints in a grid, with a preview, a price or time left for the chosen
 * one, and a button that buys it, puts it on or takes it off. ReLoadData rebuilds the grid from a
 * list, and choosing a cell goes through BagScrollCallBack, which fills in the rest of the page.
 * The choice is looked up in the store's list at each use, so the page shows and acts on what the
 * store holds at that moment.
 */
#include "gameUI/hero/bag/FootBagPage.h"
#include "control/Page.h"
#include "control/kit/Digits.h"
#include "control/kit/Figures.h"
#include "control/kit/Follow.h"
#include "control/kit/Money.h"
#include "control/lists/ObjGridScrollView.h"
#include "control/text/RichText.h"
#include "control/text/TimerLabel.h"
#include "data/Texts.h"
#include "data/stores/CEquip.h"
#include "data/stores/CHero.h"
#include "data/stores/CWelfare.h"
#include "engine/Action.h"
#include "gameUI/hero/bag/BagLayer.h"
#include "gameUI/hero/bag/ItemViews.h"
#include "net/hero/Footprints.h"
#include "world/characters/qov_hero.h"
#include <climits>

using namespace engine;

namespace {

enum {
	kTextTimeLeft = 26902,
	kTextForEver = 28216,
	kTextName = 28217,
	kTextHint = 28218,
};
constexpr int kForSale = 1, kForATime = 2; // states
constexpr int kDescriptionTag = 1111, kFirstPrintTag = 1, kSecondPrintTag = 2;

// The amount held is kept as a function, so that it is read afresh whenever an offer is shown.
struct Currency {
	const char* icon;
	int64_t (*held)();
};
// Price type 1 means ingots and 2 bound ingots; any other value counts as coins.
Currency CurrencyOf(const FootItem& foot) {
	if (foot.priceType == 1) return {"moneyIcon_nor.png", Ingots};
	if (foot.priceType == 2) return {"moneyIcon_lock.png", BoundIngots};
	return {"tbaoIcon_nor.png", Coins};
}

std::vector<FootItem>& Footprints() { return ItemStore().FootItemList; }

Node* CreateItemCell(const FootItem& foot) {
	Node* frame = MakeItemFrame();
	Sprite* icon = AddPicture(frame, Format("footItem/foot_item%d.qelp", foot.id), Middle(frame));
	icon->setScale(0.95f);
	// Footprints that are still to be bought are grey, while the others keep their colours.
	icon->setGrey(foot.state == kForSale);
	return frame;
}

}

FootBagPage* FootBagPage::create() { return Create<FootBagPage>(); }
FootBagPage* FootBagPage::Find() { return FindChild<FootBagPage>(FindWindow<BagLayer>(), kTag); }

bool FootBagPage::init() {
	// One range spans every tag, so all buttons of this menu lead to Act, which decides by the
	// footprint's state.
	static const Button<FootBagPage> kButtons[] = {{INT_MIN, INT_MAX, &FootBagPage::Act}};
	SetButtons("touchRoundButtonMenu", kButtons);
	if (!InitWindow("ccb/foot_bag.ccbi", {-130, false, WindowLook::kLayout, false})) return false;
	m_grid = AddItemGrid(this, {this, &FootBagPage::BagScrollCallBack});
	FollowPriority(m_grid);
	m_pLabelDesc->setVisible(false);
	m_pLabelDesc2->setPosition(m_pLabelDesc2->position() + Point{0, 30});
	m_pSpriteButton->setPicture("UI/foot_equip_button.qelp");
	Label* name = m_pLabelName;
	Follow(Own::kValues, name, [=] { name->setText(MyHero().name); });
	ShowHeroFigure(m_pNode, MyHero(), {10, 10, Anchor::kCentre, 10})->setScale(1.3f);

	// The offer shows the money held and colours the price by it, so it has to follow the player's
	// values.
	Follow(Own::kValues, {this, &FootBagPage::ShowSelectedOffer});
	MsgDealMgr::QueryFoodItemList();
	// The answer to the query comes later; until then the page shows what the store already has.
	ReLoadData(Footprints());
	return true;
}

// ---- The grid

void FootBagPage::ReLoadData(const std::vector<FootItem>& footprints) {
	// The number of cells never falls. With 12 cells and a list of 10, the last two get empty
	// frames.
	m_cellCount = std::max(m_cellCount, int(footprints.size()));
	m_grid->ClearAll();
	for (int index = 0; index < m_cellCount; ++index)
		SetGridCell(m_grid, index, size_t(index) < footprints.size() ? CreateItemCell(footprints[size_t(index)]) : MakeItemFrame());
	// The sign hangs on a cell's frame, so it can be put up only after the new cells are in place.
	ShowWornSign();
	m_grid->setSelectByIndex(m_hasSelected ? m_selected.RowIn(footprints) : 0);
}

void FootBagPage::ShowWornSign() {
	// The old sign goes first, so that at most one frame carries it, and none when nothing is
	// worn.
	if (m_sign) m_sign->removeFromParent();
	const std::vector<FootItem>& footprints = Footprints();
	const auto worn = std::find_if(footprints.begin(), footprints.end(), [](const FootItem& foot) { return foot.equipped; });
	Node* frame = worn != footprints.end() ? GridFrame(m_grid, int(worn - footprints.begin())) : nullptr;
	if (frame) m_sign = AddPicture(frame, "UI/foot_equip_sign.qelp", Middle(frame));
}

// Neither argument is read. The sign and the offer both come from the store, which must hold the
// new state before this is called.
void FootBagPage::equipFoot(int, bool) {
	ShowWornSign();
	ShowSelectedOffer();
}

void FootBagPage::ShowSelectedOffer() {
	if (const FootItem* foot = m_selected.In(Footprints())) ShowOffer(*foot);
}

// ---- The selected one

void FootBagPage::BagScrollCallBack(int index) {
	// The countdown belongs to the former choice. It goes before the early return, or it would
	// stay on when an empty cell is chosen.
	RemoveCountdown();
	m_selected.ChooseRow(Footprints(), index);
	const FootItem* foot = m_selected.In(Footprints());
	// A cell without a footprint clears this flag, and the next ReLoadData then selects the first
	// cell.
	m_hasSelected = foot;
	if (!foot) return;

	m_pLabelItemName->setText(Str(kTextName, foot->name));
	m_pLabelTip->setText(Str(kTextHint));
	// The label itself is hidden since init; it only lends its parent, colour and position to the
	// rich text.
	if (Node* panel = m_pLabelDesc->parent())
		ReplaceText(panel, foot->desc, {450, Style::kSmallSize, m_pLabelDesc->color()}, m_pLabelDesc->position() + Point{0, 10}, 10, kDescriptionTag);
	ShowPreview(*foot);
	ShowOffer(*foot);
	ShowTimeLeft(*foot);
}

void FootBagPage::ShowPreview(const FootItem& foot) {
	const std::string picture = Format("footPrint/foot%d.qelp", foot.id);
	Node* first = AddPicture(m_pNode, picture, {0, 0, Anchor::kCentre, 0, kFirstPrintTag});
	Node* second = AddPicture(m_pNode, picture, {-100, 50, Anchor::kCentre, 0, kSecondPrintTag});
	// The two prints run in opposite phase: for one second the first fades out while the second
	// fades in, then they change over.
	first->runAction(action::repeatForever(action::sequence({action::fadeOut(1), action::fadeIn(1)})));
	second->runAction(action::repeatForever(action::sequence({action::fadeIn(1), action::fadeOut(1)})));
}

void FootBagPage::ShowOffer(const FootItem& foot) {
	const bool isForSale = foot.state == kForSale;
	const Currency currency = CurrencyOf(foot);
	for (const auto& icon : m_pSpriteMoney) icon->setPicture(currency.icon);
	ShowDigits(m_pLabelCost, foot.price, Digits::ForCost(foot.price, currency.held()));
	ShowDigits(m_pLabelTotal, currency.held());
	const std::initializer_list<Node*> price = {m_pLabelCostTitle, m_pLabelHaveTitle, m_pLabelCost, m_pLabelTotal,
		m_pSpriteBG[0], m_pSpriteBG[1], m_pSpriteMoney[0], m_pSpriteMoney[1]};
	// The price parts and the line about time exclude each other: a footprint for sale shows the
	// first, any other the second.
	for (Node* part : price) part->setVisible(isForSale);
	m_pLabelDesc2->setVisible(!isForSale);
	// The picture has to match what Act does in the same state: buy, take off or put on.
	m_pSpriteButton->setPicture(isForSale ? "goumai_baizi.png" : (foot.equipped ? "UI/foot_unequip_button.qelp" : "UI/foot_equip_button.qelp"));
}

void FootBagPage::ShowTimeLeft(const FootItem& foot) {
	// Without an end the footprint lasts for ever. ShowOffer decides whether this line can be
	// seen.
	m_pLabelDesc2->setText(Str(foot.end ? kTextTimeLeft : kTextForEver));
	Node* panel = m_pLabelDesc2->parent();
	// A countdown needs a footprint held for a time, with an end that is still to come. The end is
	// tested for existence before IsOver reads it.
	if (foot.state != kForATime || !foot.end || foot.end->IsOver() || !panel) return;
	TimerLabel* countdown = TimerLabel::CreateTimer(float(foot.end->SecondsLeft()), TimerLabel::kDays, Style::kTextSize, Style::kRed, 0);
	// At zero the countdown takes itself away through the same method that a new choice uses.
	countdown->SetCallBack({this, &FootBagPage::RemoveCountdown});
	countdown->StartTiming(0, 1);
	m_countdown = Put(panel, countdown, m_pLabelDesc2->position() - Point{0, 30});
}

void FootBagPage::RemoveCountdown() {
	// There may be no countdown, as a footprint for sale or one without an end never gets one.
	if (m_countdown) m_countdown->removeFromParent();
}

void FootBagPage::Act() {
	PlayClick();
	const FootItem* foot = m_selected.In(Footprints());
	if (!foot) return;
	if (foot->state == kForSale) {
		// The request goes out only if Begin accepts the purchase; otherwise the tap does nothing
		// more.
		if (Welfare().purchase.Begin(AwaitedAnswer::kLongest)) MsgDealMgr::QueryBuyFoot(foot->id);
		return;
	}
	// Nothing on the page changes here; equipFoot redraws the sign and the button.
	foot->equipped ? MsgDealMgr::QueryUnEquipFoot(foot->id) : MsgDealMgr::QueryEquipFoot(foot->id);
}
