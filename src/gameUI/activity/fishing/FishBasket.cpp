/*
 * Opens and runs the two baskets, the player's own and another's. OpenOf closes whichever is open,
 * opens the fitting one above the rod's panel and asks the server for its fish; ShowFish then
 * fills the slots. A tap on a slot sets m_slot, and the button goes through Act to Take, where
 * each basket sends its own request. Find goes by m_owner, so each kind has to set it: the own
 * basket in init, the other in setHeroID.
 */
#include "gameUI/activity/fishing/FishBasket.h"
#include "control/kit/Place.h"
#include "control/lists/ObjScrollView.h"
#include "data/ItemMgr.h"
#include "data/Texts.h"
#include "data/stores/CHero.h"
#include "engine/Touch.h"
#include "gameUI/activity/fishing/FishControlLayer.h"
#include "net/activity/Fishing.h"
#include <algorithm>

using namespace engine;

namespace {

enum Text {
	kTextNoFishOfOther = 19600,
	kTextNoOwnFish = 19601,
	kTextFirstFish = 27759,
	kTextEmptySlot = 27762,
};
constexpr int kFirstFish = 580, kLastFish = 582; // those that have a name
constexpr size_t kSlots = 4;
const Rect kArea{0, 0, 258, 440}, kCloseArea{150, 304, 42, 33};
constexpr Size kSlotSize{234, 92};
constexpr Color kTitleColor = Style::kPale;
constexpr float kMostNameWidth = 190; // up to the button that closes it
constexpr int kShortNameLength = 4;

// Fish 581 gives text 27760; an id outside the range gives an empty name.
std::string FishName(int fish) { return fish >= kFirstFish && fish <= kLastFish ? Str(kTextFirstFish + fish - kFirstFish) : ""; }

ObjScrollCell* MakeSlot(const std::string& picture, const std::string& name) {
	ObjScrollCell* row = ObjScrollCell::spriteWithSize({238, 96});
	AddPanel(row, "bg_3.qelp", kSlotSize, {3, 0, Anchor::kTopLeft});
	Node* frame = AddPicture(row, "wupingkuang.qelp", {50, -45, Anchor::kCentre, 2});
	AddPicture(frame, picture, Middle(frame));
	AddLabel(row, name, {97, -46, Anchor::kLeft, 2});
	return row;
}

// Counts UTF-8 characters, not bytes: a byte whose top bits are 10 continues a character and isn't
// counted, so the cut never splits one. The fifth beginning ends the name: "abcdef" becomes
// "abcd...", while "abcd" comes back whole.
std::string ShortName(const std::string& name) {
	int characters = 0;
	for (size_t at = 0; at < name.size(); ++at) {
		const bool beginsCharacter = (static_cast<unsigned char>(name[at]) & 0xC0) != 0x80;
		if (beginsCharacter && characters++ == kShortNameLength) return name.substr(0, at) + "...";
	}
	return name;
}

// Null where there is no rod's panel.
template <class Basket> Basket* OpenAnew() {
	// Both kinds go first, since the new basket may be of the other kind and only one may be open.
	RemoveWindow<FishSelfBasketLayer>();
	RemoveWindow<FishOtherBasketLayer>();
	const Node* panel = WindowAt(FishControlLayer::kPlace);
	Basket* basket = panel ? OpenWindow<Basket>() : nullptr;
	// With the panel at y 100 and 72 high, the basket is put at 175, leaving a gap of 3.
	if (basket) basket->setPosition(700, panel->position().y + panel->size().height + 3);
	return basket;
}

}

void FishBasket::OpenOwn() { OpenOf(MyHero().id, ""); }

void FishBasket::OpenOf(int playerId, const std::string& name) {
	if (playerId == MyHero().id)
		OpenAnew<FishSelfBasketLayer>();
	else if (auto* basket = OpenAnew<FishOtherBasketLayer>())
		basket->setHeroID(playerId, name);
	AskFishing(FishingOp::kBasket, playerId);
}

FishBasket* FishBasket::Find(int ownerId) {
	for (FishBasket* basket : std::initializer_list<FishBasket*>{FindWindow<FishSelfBasketLayer>(), FindWindow<FishOtherBasketLayer>()})
		if (basket && basket->m_owner == ownerId) return basket;
	return nullptr;
}

bool FishBasket::InitBasket(const std::string& layout, int textNoFish) {
	static const Button<FishBasket> kButtons[] = {{100, &FishBasket::CloseWindow}, {101, &FishBasket::Act}};
	SetClickingButtons("touchcaiquanMenu", kButtons);
	if (!InitMapPanel(layout, kArea)) return false;
	setCoversBelow(true);
	m_textNoFish = textNoFish;
	auto* list = Put(this, ObjScrollView::spriteWithSize({238, 323}), {10, 393, Anchor::kTopLeft, 0, kListTag});
	list->setStaySelEffect(true);
	list->setSelEffectFile("bg_4.qelp");
	list->setSelCellSize(kSlotSize);
	list->setCallBack({this, &FishBasket::Choose});
	FollowPriority(list, 0);
	return true;
}

void FishBasket::ShowFish(std::vector<int> fish) {
	// Remembers the chosen fish by its id before the list is replaced, so that the choice can
	// follow it to another slot; 0 means that none was chosen.
	const int chosen = size_t(m_slot) < m_fish.size() ? m_fish[size_t(m_slot)] : 0;
	m_fish = std::move(fish);
	auto* list = ChildIn<ObjScrollView>(this, kListTag);
	list->ClearAll();
	for (size_t slot = 0; slot < kSlots; ++slot)
		list->addCell(slot < m_fish.size() ? MakeSlot(ItemMgr::PictureFile(m_fish[slot]), FishName(m_fish[slot])) : MakeSlot("diaoyu_wenhao.qelp", Str(kTextEmptySlot)));
	// The old slot is kept if the same fish is still in it, so a second fish of that kind doesn't
	// draw the choice away. Otherwise the choice goes to where the fish is now, or to slot 0. With
	// slot 2 of {580, 581, 582} chosen, a new list {580, 582} gives slot 1.
	if (size_t(m_slot) >= m_fish.size() || m_fish[size_t(m_slot)] != chosen) {
		const auto found = std::find(m_fish.begin(), m_fish.end(), chosen);
		m_slot = found == m_fish.end() ? 0 : int(found - m_fish.begin());
	}
	list->selCell(m_slot, true);
}

// An empty slot can be chosen too, and then gets the tip. The cast makes a negative slot very
// large, so it counts as empty as well.
void FishBasket::Act() { size_t(m_slot) < m_fish.size() ? Take(m_slot) : Tip(m_textNoFish); }

bool FishBasket::touchBegan(const Touch& touch) {
	if (kCloseArea.contains(toNode(touch.location))) CloseWindow();
	return LayerEx::touchBegan(touch);
}

// ---- The own one

FishSelfBasketLayer* FishSelfBasketLayer::create() { return Create<FishSelfBasketLayer>(); }

bool FishSelfBasketLayer::init() {
	if (!InitBasket("ccb/huodong_diaoyu3.ccbi", kTextNoOwnFish)) return false;
	m_owner = MyHero().id;
	text_mybasket->setColor(kTitleColor);
	return true;
}

void FishSelfBasketLayer::Take(int) { AskFishing(FishingOp::kCatch); } // the server knows no slot here

// ---- Another player's

FishOtherBasketLayer* FishOtherBasketLayer::create() { return Create<FishOtherBasketLayer>(); }

bool FishOtherBasketLayer::init() { return InitBasket("ccb/huodong_diaoyu2.ccbi", kTextNoFishOfOther); }

void FishOtherBasketLayer::setHeroID(int id, const std::string& name) {
	m_owner = id;
	m_mingchengLabel->setColor(kTitleColor);
	m_mingchengLabel->setText("【" + name + "】");
	// The width is known only after the text is set, so the full name is written first and
	// measured with its brackets. The shortened name goes without them.
	if (m_mingchengLabel->size().width > kMostNameWidth) m_mingchengLabel->setText(ShortName(name));
}

void FishOtherBasketLayer::Take(int slot) {
	MsgDealMgr::QueryFishingInfo(FishingOp::kOtherBasket, m_owner, slot);
	// Stays last: the basket may be destroyed here, so its members must not be used afterwards.
	removeFromParent();
}
